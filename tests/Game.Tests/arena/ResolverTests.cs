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
    TestGame Begin(string? bag = null)
    {
        var game = TestGame.Rich();
        var team = JsonNode.Parse(VantorArenaPreview.MakeTeamSnapshot(SaveManager.GetSavePlayer()!))!;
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
}
