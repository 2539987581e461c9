using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.teambattle;

/// <summary>The game meets enemies online, alone or just when a mate does.</summary>
public sealed class RoomTests : IDisposable
{
    const int Open = 29;

    readonly TestGame _game = TestGame.Rich();
    readonly TestServer _server = new();

    public RoomTests() => _server.LogIn("a");
    public void Dispose()
    {
        _server.Dispose();
        _game.Dispose();
    }

    static void Do(Action act)
    {
        Host.Post(act);
        Host.Step();
    }

    [Fact]
    public void A_battle_has_its_room_until_it_ends()
    {
        Do(TeamBattleClient.ReportBattleStart);
        Assert.False(TeamBattleClient.RoomConfirmed);
        TestServer.Until(() => TeamBattleClient.RoomConfirmed);
        Assert.True(TeamBattleClient.IsHostMode && TeamBattleClient.CurrentRoomId > 0 && !TeamBattleClient.HasRemoteMate);
        Do(TeamBattleClient.ReportBattleEnding);
        Assert.Equal((0, false), (TeamBattleClient.CurrentRoomId, TeamBattleClient.IsHostMode));
    }

    [Fact]
    public void An_answer_that_comes_after_its_battle_opens_nothing()
    {
        _server.Delay(Open);
        Do(TeamBattleClient.ReportBattleStart);
        TestServer.Until(() => _server.HadItsMishaps);
        Do(TeamBattleClient.ReportBattleEnding);
        _server.SendLate();
        bool isAnswered = false;
        Do(async () => { await NetManager.Instance!.RequestAsync(300, null, 5000); isAnswered = true; });
        TestServer.Until(() => isAnswered);
        Assert.Equal((0, false), (TeamBattleClient.CurrentRoomId, TeamBattleClient.IsHostMode));
    }

    /// <summary>Gives the line of somebody who stands beside this player, in one team with him.</summary>
    Caller MeetMate()
    {
        var (mate, _) = _server.Enter("b");
        TestServer.Ask(mate, 11, new { name = "b" });
        var cell = GameManager.instance.player!.Position;
        TestServer.Ask(mate, 12, new { locId = GameManager.instance.activeGameSceneId, x = cell.X, y = cell.Y });
        bool isNamed = false, isIn = false;
        Do(async () => isNamed = await NetManager.Instance!.RequestAsync(11, new SetDisplayNameReq { name = "a" }, 5000) != null);
        TestServer.Until(() => isNamed);
        mate.Send(330, new { data = """{"targetName":"a"}""" });
        while (TestServer.Read(mate) is var answer && answer.Op != 330) { }
        Do(async () => isIn = (await NetManager.Instance!.RequestAsync(331, new NetRawReq { data = """{"teamId":1,"accept":true}""" }, 5000)).code == 0);
        TestServer.Until(() => isIn);
        return mate;
    }

    /// <summary>Gives the line of the mate, who is called to it.</summary>
    Caller MeetEnemies()
    {
        // What the server says about rooms comes through a script.
        ServerConfig.Use("127.0.0.1", _server.GamePort, _server.ContentPort);
        Do(HotfixBootstrap.BeginCheck);
        TestServer.Until(() => HotfixBootstrap.ReadyForOnlineGame);
        var mate = MeetMate();
        Do(() => Assert.True(GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj(RandomBattle.Groups[0])!)));
        TestServer.Until(() => TeamBattleClient.HasRemoteMate);
        return mate;
    }

    [Fact]
    public void A_mate_who_has_not_heard_that_his_tank_is_wrecked_hears_it_again()
    {
        var mate = MeetEnemies();
        Tell(TeamBattleClient.THello, "2|1|1");
        Tell(TeamBattleClient.TReady, CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer()));
        Battler? driver = null;
        TestServer.Until(() => (driver = BattleManager.GetInstance()?.battlers.Find(unit => TeamBattleClient.IsRemoteControlled(unit) && unit.tankStat != null)) != null);
        var (who, tank) = (TeamBattleClient.WhoOf(driver), driver!.tankStat!);
        (driver.tankStat, tank.tankSituation) = (null, TankEquipSituation.Broken);
        Tell(TeamBattleClient.TAct, WireJson.Write(new ActPayload { kind = "updown", arg = $"{who}@{tank.id}" }));
        while (TestServer.Read(mate) is var push)
            if (push.Op == 9403 && push["type"] == $"{TeamBattleClient.TAct}" && WireJson.Read<ActPayload>(push["data"]) is { kind: "updown" } told) { Assert.Equal(who + "@", told.arg); break; }
        Assert.Null(driver.tankStat);

        void Tell(int type, string data) => mate.Send(31, new { roomId = TeamBattleClient.CurrentRoomId, type, data });
    }

    [Fact]
    public void Nobody_waits_for_a_mate_who_stays_in_a_shop()
    {
        var mate = MeetEnemies();
        mate.Send(30, new { roomId = TeamBattleClient.CurrentRoomId });
        HashSet<string> read = [];
        TestServer.Until(() =>
        {
            read.UnionWith(BattleMsgPanel.GetInstance()?.msgList ?? []);
            return BattleMenuPanel.GetInstance() is { battler: not null, HasFocus: true };
        });
        Assert.False(TeamBattleClient.HasRemoteMate);
        Assert.Contains("队友已离开本场，本场不再等他入场", read);
        Assert.DoesNotContain(read, line => line.Contains("掉线"));
    }

    [Fact]
    public void A_mate_who_was_faster_takes_the_encounter()
    {
        var mate = MeetMate();
        mate.Send(Open);
        while (TestServer.Read(mate) is var answer && answer.Op != Open) { }

        Do(TeamBattleClient.ReportBattleStart);
        TestServer.Until(() => TeamBattleClient.RoomConfirmed);
        Assert.Equal(0, TeamBattleClient.CurrentRoomId);
        Assert.True(TeamBattleClient.ConsumeEncounterRejected());
        Assert.False(TeamBattleClient.ConsumeEncounterRejected());
        Assert.Contains("队友正在开战", TeamBattleClient.EncounterRejectTip);
    }

    [Theory]
    [InlineData(1360, "", TeamBattleClient.BattleRejectOwnRoom)]
    [InlineData(1361, "", TeamBattleClient.BattleRejectTeamClaim)]
    [InlineData(1000, "你或队友正在开战", TeamBattleClient.BattleRejectTeamClaim)]
    [InlineData(1000, "你或队友忙", TeamBattleClient.BattleRejectOwnRoom)]
    [InlineData(-1, "未连接服务器", TeamBattleClient.BattleRejectNone)]
    public void A_refusal_tells_whose_battle_is_in_the_way(int code, string text, int expected) => Assert.Equal(expected, TeamBattleClient.ClassifyBattleReject(code, text));
}
