/*
 * Plays the battle server by hand against a running game. Frame moves the game and the socket on
 * together and puts each decoded message into _heard; Until, Hear and Say rest on that. Invite
 * points the game at the local socket and hands it an invitation, and Begin goes on from there
 * through join and team to the start of the battle. Messages are taken strictly in the order they
 * came, so a test has to hear the earlier ones before the one it wants. FreePort at the end finds
 * a port for these tests and for those of the real server.
 */
using Vantor.Testing;
using VantorMirrorBattle;
using VantorNet;

namespace Vantor.Tests.battleserver;

/// <summary>A battle that the battle server decides, as this player's game sees it. The test is the server.</summary>
public sealed class ClientTests : IDisposable
{
    const int Me = 1, MateAccount = 2;

    readonly TestGame _game = TestGame.World(PreviewSave.Begin);
    readonly BattleSocket _server = FreePort.Open();
    readonly Queue<object> _heard = [];

    public void Dispose()
    {
        _server.Dispose();
        _game.Dispose();
    }

    void Frame()
    {
        Host.Step();
        _server.Tick();
        // One tick may bring several messages, so each line is emptied before the next frame.
        foreach (var line in _server.Lines) while (line.TryTake(out byte[] bytes)) _heard.Enqueue(Wire.Read(bytes));
    }

    /// <summary>
    /// The condition is asked before each frame and once more after the last, so one that already
    /// holds costs no frame and one that never comes true fails the test here instead of hanging
    /// it.
    /// </summary>
    void Until(Func<bool> test, int frames = 1200)
    {
        for (int i = 0; i < frames && !test(); i++) Frame();
        Assert.True(test());
    }

    T Hear<T>() where T : struct
    {
        Until(() => _heard.Count > 0);
        // The message leaves the queue before its type is judged, and the type must match exactly;
        // an unexpected message fails the test and is not skipped.
        return Assert.IsType<T>(_heard.Dequeue());
    }

    /// <summary>
    /// Single throws unless exactly one line is connected, so something must have been heard from
    /// the game before anything can be said to it.
    /// </summary>
    void Say(object message) => _server.Lines.Single().Send(Wire.Write(message));

    void Invite()
    {
        // Account and address are set before the invitation is posted, because the game uses them
        // when it joins.
        NetSession.AccountId = Me;
        (MirrorBattleProduct.HostOverride, MirrorBattleProduct.PortOverride) = ("127.0.0.1", _server.Port);
        // These values come back from the game: battleId as roomKey, expectPlayers in the join
        // message, enemyGroup in the team snapshot.
        var invitation = new ServerBattleInvitePushMsg { battleId = "b2-1", enemyGroup = "EG_00010", seed = 5, expectPlayers = 2, hostName = "b" };
        Host.Post(() => MirrorBattleProduct.OnPush(new NetMsg { op = MirrorBattleProduct.Invitation, data = WireJson.Write(invitation) }));
    }

    /// <summary>This player has "a0" and what follows, the mate "b0".</summary>
    void Begin()
    {
        Invite();
        // "is var" matches whatever is heard and merely gives it a name, so that three fields can
        // be compared in one expression.
        Assert.Equal(("b2-1", 2, Me), Hear<JoinBattleMsg>() is var join ? (join.roomKey, join.expectPlayers, join.accountId) : default);
        var team = Hear<TeamSnapshotMsg>();
        Assert.Equal("EG_00010", team.enemyGroup);
        int members = SaveManager.GetSavePlayer()!.actors.Count;
        // The roster alternates between the players: three members give a0, b0, a1, b1, a2, b2,
        // where a and b of the same number share a teamIndex. The mate fights with a copy of this
        // player's own team.
        Say(new BattleStartMsg
        {
            battleId = 9, yourUnitId = "a0", enemyUnits = ["e0"],
            roster = [.. Enumerable.Range(0, members).SelectMany(at => new WireUnitRoster[] { new() { unitId = $"a{at}", accountId = Me, teamIndex = at }, new() { unitId = $"b{at}", accountId = MateAccount, teamIndex = at } })],
            allies = [new() { accountId = Me, teamJson = "" }, new() { accountId = MateAccount, name = "b", teamJson = team.teamJson }],
        });
        // Unit ids can be looked up from here on; the tests depend on that right after Begin.
        Until(() => BattleUnitId.Assigned);
    }

    [Fact]
    public void The_player_commands_and_sees_what_the_server_says()
    {
        Begin();
        var battle = BattleManager.instance;
        int members = SaveManager.GetSavePlayer()!.actors.Count;
        Assert.Equal((2 * members, 1), (battle.battlers.Count(unit => unit.battlerTeam == BattlerTeam.Player), battle.GetEnemyCount()));
        Assert.Equal(MateAccount, TeamBattleClient.OwnerOf(BattleUnitId.Lookup("b0")));

        // a1 and b0 are expected, but b0 belongs to the mate, so the menu has to open for a1 and
        // not for a0, the first of the team.
        Say(new TurnStartMsg { turn = 1, expectedUnits = ["a1", "b0"], deadlineMs = 40000 });
        Until(() => BattleMenuPanel.instance.battler == BattleUnitId.Lookup("a1"));
        // The taps move the game alone; the Frame after each one ticks the socket, without which
        // the order would never be heard.
        for (int i = 0; i < 20 && _heard.Count == 0; i++) { TestGame.Tap(Key.A, frames: 10); Frame(); }
        var order = Hear<SubmitCommandMsg>();
        Assert.Equal((1, "a1", "attack", "e0", 1), (order.turn, order.unitId, order.actionKind, order.targetUnitId, order.seq));
        // The order went to the server and must not also wait in the local battle's own list.
        Assert.Empty(battle.commandingBattlers);

        // Good and bad events are mixed. The hit on a0 leaves the 2 of hpAfter, whatever a0 had
        // before; the heal to -1 and the hit on an unknown unit must do no harm.
        Say(new TurnResolveMsg { turn = 1, events =
        [
            new() { kind = (int)BattleEventKind.Act, fromUnit = "e0", actionId = BattleUnitId.Lookup("e0")!.enemyConfig!.enemyActionObj[0]!.Name },
            new() { kind = (int)BattleEventKind.Damage, fromUnit = "e0", toUnit = "a0", value = 3, hpAfter = 2 },
            new() { kind = (int)BattleEventKind.Heal, toUnit = "a1", hpAfter = -1 },
            new() { kind = (int)BattleEventKind.Damage, toUnit = "nobody", value = 3 },
            new() { kind = (int)BattleEventKind.Death, fromUnit = "a1", toUnit = "e0" },
            new() { kind = (int)BattleEventKind.Line, note = "没有人在发呆" },
        ] });
        // The game reports the turn as played after it has gone through the events, so the state
        // can be checked from here.
        Assert.Equal(1, Hear<TurnPlayedMsg>().turn);
        Assert.Equal("没有人在发呆", BattleMsgPanel.LastMsg);
        // Two applied events are the hit on a0 and the death of e0, the two whose effects are
        // checked beside the count.
        Assert.Equal((2, 0, 2), (BattleUnitId.Lookup("a0")!.GetHp(), battle.GetEnemyCount(), MirrorBattleClient.AppliedCount));
        // The attack, its hit and the fall.
        Assert.Equal(3, MirrorBattleClient.VisualPlayed);

        var save = SaveManager.GetSavePlayer()!;
        int gold = save.gold;
        // Three drops in sum: two from "repair00,2", none from the entry without an id, one from
        // the entry without a count.
        Say(new BattleOverMsg { battleId = 9, winner = 1, exp = 30, gold = 50, dropsText = "repair00,2|,3|repair00" });
        Assert.Equal((9, 2, 1), Hear<BattleSettledAckMsg>() is var receipt ? (receipt.battleId, receipt.eventsApplied, receipt.winner) : default);
        Assert.Equal(gold + 50, save.gold);
        Assert.Equal(3, MirrorBattleClient.RewardDrops.Length > 0 ? ServerDrop.Parse(MirrorBattleClient.RewardDrops).Sum(drop => drop.Count) : 0);
        Until(() => !GameManager.instance.BattleSceneBusy() && !GameManager.instance.isPause);
        Assert.False(BattleManager.ViewerMode || MirrorBattleGate.Active);
    }

    [Fact]
    public void Whoever_is_thrown_out_while_he_reads_the_result_fights_the_next_battle_himself()
    {
        Begin();
        Say(new BattleOverMsg { battleId = 9, winner = 1, exp = 30 });
        // The gate closes before viewer mode ends; between the two lies the moment this test
        // needs, and the next line makes sure of it.
        Until(() => !MirrorBattleGate.Active);
        Assert.True(BattleManager.ViewerMode);
        Scenes.Load(SceneID.Title);
        Host.Frames(5);
        Assert.False(BattleManager.ViewerMode);
    }

    /// <summary>Nobody answers; the server refuses; it ends in the middle of the battle.</summary>
    [Theory]
    [InlineData("silence")]
    [InlineData("refusal")]
    [InlineData("end")]
    public void Without_the_server_the_battle_goes_on_here(string what)
    {
        // In "silence" the socket is never ticked, so even the call itself gets no answer. In
        // "refusal" the join is heard and turned down. In "end" the battle has begun before the
        // line is cut.
        if (what == "end") Begin(); else Invite();
        if (what == "refusal") { Hear<JoinBattleMsg>(); Say(new JoinBattleReplyMsg { reason = "战斗服正忙" }); }
        if (what == "end") foreach (var line in _server.Lines) line.End();
        // Waits until the local menu asks a battler for a command and viewer mode is off.
        // GetInstance may still give null while no battle is up.
        for (int i = 0; i < 1800 && !(BattleMenuPanel.GetInstance() is { HasFocus: true, battler: not null } && !BattleManager.ViewerMode); i++) if (what == "silence") Host.Step(); else Frame();
        Assert.True(BattleMenuPanel.instance.HasFocus);
        Assert.False(MirrorBattleGate.Active);
        TestGame.Tap(Key.A, frames: 30);
        // A key must have had some effect: an order queued, a further panel opened or a target
        // asked for.
        Assert.True(BattleManager.instance.commandingBattlers.Count > 0 || BattleMenuPanel.instance.activeUI != null || BattleTargetPanel.instance.Entity.Shown);
    }
}

static class FreePort
{
    /// <summary>Takes calls on a port that nobody else uses.</summary>
    public static BattleSocket Open()
    {
        // Port 0 lets the system choose. The number is read, then the socket is closed before the
        // same port is opened again; the using closes it a second time, which has to be harmless.
        using var free = new BattleSocket(0);
        int port = free.Port;
        free.Dispose();
        return new(port);
    }
}
