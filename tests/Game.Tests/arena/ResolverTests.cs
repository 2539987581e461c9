using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vantor.Tests.arena;

/// <summary>The server's side of a match: orders go in as files, rounds come out.</summary>
public sealed class ResolverTests : IDisposable
{
    const string Id = "0123456789abcdef0123456789abcdef";
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>The party of the test game against the same people.</summary>
    TestGame Begin(string? bag = null, bool errorsExpected = false, Action<TankStat>? equip = null)
    {
        var game = TestGame.World(PreviewSave.Begin, errorsExpected);
        var save = SaveManager.GetSavePlayer()!;
        equip?.Invoke(save.GetTankStatById(save.actors[0].tankId)!);
        var team = JsonNode.Parse(VantorArenaPreview.MakeTeamSnapshot(save))!;
        if (bag != null) team["arenaInventory"] = JsonNode.Parse(bag);
        var side = new VantorArenaLedger.Team { name = "队", power = 1, snapshot = team.ToJsonString() };
        File.WriteAllText(Path.Combine(_folder, "match.json"), WireJson.Write(new VantorArenaEngineProbe.Job { id = Id, attackerId = 1, defenderId = 2, attackerScore = 800, defenderScore = 800, attacker = side, defender = side }));
        VantorArenaPreview.ResolveRounds(new(_folder));
        return game;
    }

    JsonNode? Read(string name) => File.Exists(Path.Combine(_folder, name)) ? JsonNode.Parse(File.ReadAllText(Path.Combine(_folder, name))) : null;

    JsonNode Order(int round, object[] orders, string attempt = "1")
    {
        File.WriteAllText(Path.Combine(_folder, $"turn-{round}.json"), JsonSerializer.Serialize(new { id = Id, turn = round, attempt, orders }));
        TestGame.Until(() => Read($"frame-{round}.json") != null || Read($"rejected-{round}.json")?["attempt"]?.ToString() == attempt || Read("failure.json") != null, frames: 20000);
        Assert.Null(Read("failure.json"));
        return Read($"frame-{round}.json") ?? Read($"rejected-{round}.json")!;
    }

    /// <summary>Everybody who still stands shoots at whoever still stands.</summary>
    static object[] Shots(JsonNode? last)
    {
        string[] Standing(int side) => last == null ? ["main1", "main2", "main3", "maindog1"]
            : [.. last["units"]!.AsArray().Where(unit => (int)unit!["side"]! == side && (int)unit["hp"]! > 0).Select(unit => (string)unit!["actor"]!)];
        return [.. Standing(0).Select(actor =>
        {
            var unit = BattleManager.instance.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player && unit.actorStat!.id == actor)!;
            var page = unit.GetBattleCommandPageAtk(0, 99).page;
            int slot = page.FindIndex(command => command.originType != BattleCommanType.TankComputer && command.CheckCanUse(false));
            return slot < 0 ? (object)new { actor, kind = 5, slot = -1, ability = "", targets = Array.Empty<object>() }
                : new { actor, kind = (int)page[slot].originType, slot, ability = page[slot].originId ?? "", targets = new[] { new { side = 1, actor = Standing(1)[0] } } };
        })];
    }

    string PlayWhole(int idleFrames)
    {
        using var game = Begin();
        TestGame.Until(() => BattleManager.GetInstance() is { } && BattleRules.PvpOppReady, 2000);
        JsonNode? last = null;
        var all = new List<string>();
        for (int round = 1; last?["outcome"] == null; round++)
        {
            Host.Frames(idleFrames);
            last = Order(round, Shots(last));
            all.Add(last.ToJsonString());
            Assert.InRange(round, 1, VantorArenaPreview.MaxRounds);
        }
        Assert.Contains((string)last["outcome"]!, (string[])["Win", "Loss", "Draw"]);
        Assert.True((long)last["damage"]! > 0 && (long)last["received"]! > 0);
        TestGame.Until(() => !GameManager.instance.BattleSceneBusy());
        Assert.False(VantorArenaPreview.SkipSave);
        foreach (string file in Directory.GetFiles(_folder)) File.Delete(file);
        return string.Join('\n', all);
    }

    [Fact]
    public void The_same_orders_give_the_same_match_however_long_one_thinks() => Assert.Equal(PlayWhole(idleFrames: 0), PlayWhole(idleFrames: 77));

    static object Do(string actor, int kind, string ability = "off:", int slot = 0, params object[] targets) => new { actor, kind, slot, ability, targets };
    static object Foe(string actor) => new { side = 1, actor };
    static readonly object[] Defence = [.. new[] { "main1", "main2", "main3", "maindog1" }.Select(actor => Do(actor, 5))];

    [Fact]
    public void A_refused_round_says_why_and_changes_nothing()
    {
        string Frame(bool withRefusals)
        {
            using var game = Begin("""{"hf_0001":1}""");
            TestGame.Until(() => BattleManager.GetInstance() is { } && BattleRules.PvpOppReady, 2000);
            var rest = Defence[1..];
            (string Refusal, object[] Orders)[] cases =
            [
                ("我方尚有单位未指定指令", rest),
                ("不能为该单位指定指令", [.. Defence, Do("nobody", 5)]),
                ("没有可乘坐的登记战车", [Do("main1", 5, "on:"), Do("main1", 5, "off:"), .. rest]),
                ("没有可乘坐的登记战车", [.. Defence[..3], Do("maindog1", 5, "on:")]),
                ("该单位本回合不能多次出招", [.. Defence, Do("main1", 5)]),
                ("当前执行端不支持该指令", [Do("main1", 7), .. rest]),
                ("当前执行端不支持该指令", [Do("main1", 4, "on:hf_0001"), .. rest]),
                ("指令槽位无效", [Do("main1", 0, slot: 50), .. rest]),
                ("武器或技能当前不可用", [Do("main1", 0, "off:nothing", 0, Foe("main1")), .. rest]),
                ("请选择一个有效目标", [Do("maindog1", 0, "off:" + SaveManager.GetSavePlayer()!.actors[3].equiped[0]?.id), .. Defence[..3]]),
                ("目标目前不可选", [Do("maindog1", 0, "off:" + SaveManager.GetSavePlayer()!.actors[3].equiped[0]?.id, 0, Foe("nobody")), .. Defence[..3]]),
                ("本回合使用的道具数量超过剩余数量", [Eat("main1"), Eat("main2"), .. Defence[2..]]),
            ];
            if (withRefusals)
                foreach (var (number, (refusal, orders)) in cases.Index())
                    Assert.Equal($"{number}: {refusal}", $"{number}: {Order(1, orders, attempt: "no" + number)["error"]}");
            if (withRefusals) Assert.Equal(StringUtil.GetNameById("hf_0001"), Order(1, cases[^1].Orders, attempt: "again")["about"]!.ToString());
            string frame = Order(1, [Eat("main1"), .. rest], attempt: "yes").ToJsonString();
            foreach (string file in Directory.GetFiles(_folder)) File.Delete(file);
            return frame;

            static object Eat(string actor) => Do(actor, 4, "off:hf_0001", 0, new { side = 0, actor });
        }
        Assert.Equal(Frame(withRefusals: false), Frame(withRefusals: true));
    }

    /// <summary>The player's game is told by places what is left of each kind.</summary>
    [Fact]
    public void The_last_shell_of_a_kind_keeps_its_place_and_the_next_kind_can_be_fired()
    {
        using var game = Begin(equip: tank => (tank.holes[0], tank.ammos) = (new("ta_0001", 1, false, 0, 0), [new("am_0001", 1, false, 0, 0), new("am_0002", 1, false, 0, 0)]));
        TestGame.Until(() => BattleManager.GetInstance() is { } && BattleRules.PvpOppReady, 2000);
        JsonNode Fire(int round, string shell) => Order(round, [Do("main1", (int)BattleCommanType.TankAmmo, shell, 0, Foe("main1")), .. Defence[1..]]);
        var frame = Fire(1, "am_0001");
        Assert.Equal([0, 1], frame["units"]!.AsArray().First(unit => (int)unit!["side"]! == 0 && (string)unit["actor"]! == "main1")!["ammo"]!.AsArray().Select(left => (int)left!));
        Assert.Null(Fire(2, "am_0002")["error"]);
    }

    [Fact]
    public void Orders_of_another_match_end_this_one()
    {
        using var game = Begin(errorsExpected: true);
        File.WriteAllText(Path.Combine(_folder, "turn-1.json"), """{"id":"another","turn":1,"orders":[]}""");
        TestGame.Until(() => Read("failure.json") != null, 2000);
        Assert.Equal("竞技场回合指令无效", Read("failure.json")!["error"]!.ToString());
    }
}
