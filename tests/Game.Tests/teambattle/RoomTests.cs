/*
 * Runs the game against a test server to check how a battle gets its room, calls a mate, keeps him
 * informed and goes on when a line is lost. The helpers build on each other: MeetMate puts "b"
 * into this player's team, MeetEnemies starts a fight he is called to, and FightTogether has him
 * come in with his party. The mate is only a bare line to the server, so a test speaks for him
 * with Tell and reads what reaches him with Hear. Do brings an action into the game loop, and
 * TestServer.Until waits for what comes of it.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.teambattle;

/// <summary>The game meets enemies online, alone or just when a mate does.</summary>
public sealed class RoomTests : IDisposable
{
    /// <summary>
    /// The request that opens a battle room. When the mate sends it, the battle is his and this
    /// player becomes the guest.
    /// </summary>
    const int Open = 29;

    readonly TestGame _game = TestGame.Rich();
    readonly TestServer _server = new();

    /// <summary>
    /// The field initializers have run by now, so game and server both stand before the login.
    /// </summary>
    public RoomTests() => _server.LogIn("a");
    public void Dispose()
    {
        // Taken down in the reverse order of their making, so the server ends while the game is
        // still there.
        _server.Dispose();
        _game.Dispose();
    }

    /// <summary>
    /// Queues the action and gives the loop one step, so that it runs where game code runs. Answers
    /// of the server have to be awaited separately.
    /// </summary>
    static void Do(Action act)
    {
        Host.Post(act);
        Host.Step();
    }

    [Fact]
    public void A_battle_has_its_room_until_it_ends()
    {
        Do(TeamBattleClient.ReportBattleStart);
        // The request is only on its way after one step; the room may not count as confirmed
        // before the server has answered.
        Assert.False(TeamBattleClient.RoomConfirmed);
        TestServer.Until(() => TeamBattleClient.RoomConfirmed);
        Assert.True(TeamBattleClient.IsHostMode && TeamBattleClient.CurrentRoomId > 0 && !TeamBattleClient.HasRemoteMate);
        Do(TeamBattleClient.ReportBattleEnding);
        // Room and host role are gone right after the ending is reported, without waiting for the
        // server.
        Assert.Equal((0, false), (TeamBattleClient.CurrentRoomId, TeamBattleClient.IsHostMode));
    }

    [Fact]
    public void An_answer_that_comes_after_its_battle_opens_nothing()
    {
        // Holds back the answer to the opening, so that the battle can end before it arrives.
        _server.Delay(Open);
        Do(TeamBattleClient.ReportBattleStart);
        TestServer.Until(() => _server.HadItsMishaps);
        Do(TeamBattleClient.ReportBattleEnding);
        // The order is the point here: the battle is over before the answer is let go.
        _server.SendLate();
        // Without this wait the check below would pass simply because nothing had come in yet.
        TestServer.AwaitArrival();
        Assert.Equal((0, false), (TeamBattleClient.CurrentRoomId, TeamBattleClient.IsHostMode));
    }

    /// <summary>Gives the line of somebody who stands beside this player, in one team with him.</summary>
    Caller MeetMate()
    {
        // Makes the team as two players would: both take a name, the mate comes to this player's
        // place, invites him by name and is accepted.
        var (mate, _) = _server.Enter("b");
        TestServer.Ask(mate, 11, new { name = "b" });
        var cell = GameManager.instance.player!.Position;
        // He is put into the same scene and on the same cell, as the team is made by people who
        // stand together.
        TestServer.Ask(mate, 12, new { locId = GameManager.instance.activeGameSceneId, x = cell.X, y = cell.Y });
        TestServer.Ask(11, new SetDisplayNameReq { name = "a" });
        mate.Send(330, new { data = """{"targetName":"a"}""" });
        // The mate's own answer is awaited first, so that the invitation exists when this player
        // accepts it.
        TestServer.Next(mate, 330);
        // The invitation is accepted with the team id that the server tells the mate. A code other
        // than 0 stops the test here and not in some later wait.
        Assert.Equal(0, TestServer.Ask(331, new NetRawReq { data = $$"""{"teamId":{{TestServer.Tell(mate, 26)["teamId"]}},"accept":true}""" }).code);
        return mate;
    }

    [Fact]
    public void A_player_in_a_team_is_not_alone_before_the_battle_begins()
    {
        _server.FetchScripts();
        var mate = MeetMate();
        TestServer.Until(() => TeamBattleClient.InCompany);
        // What is meant for one player alone must be refused as soon as he is in a team, though no
        // battle has begun.
        Assert.False(new Entity("TEVERIN").Add<TalkTeverin>().TrySoloOnly());
        mate.Send(332);
        TestServer.Until(() => !TeamBattleClient.InCompany);
    }

    [Fact]
    public void Whose_mate_has_left_while_the_line_was_lost_is_alone_when_it_is_back()
    {
        _server.FetchScripts();
        var mate = MeetMate();
        TestServer.Until(() => TeamBattleClient.InCompany);
        var client = NetManager.Instance!.Client;
        // The epoch names the connection that is to be cut, which is the present one.
        Do(() => client.AbortDeadConnection(client.ConnectionEpoch));
        // The mate leaves while this player's line is down. He can have no message of it and must
        // find out for himself when he is connected again.
        TestServer.AskBetweenFrames(mate, 332);
        TestServer.Until(() => !TeamBattleClient.InCompany);
    }

    [Fact]
    public void Whoever_is_thrown_out_of_a_mates_battle_is_led_there_again_by_the_next_login()
    {
        _server.FetchScripts();
        MeetMate().Send(Open);
        TestServer.Until(() => TeamBattleClient.IsGuest);
        // Going to the title takes him out of the battle without his ending it, so the mate's
        // battle is still there when he logs in again.
        Scenes.Load(SceneID.Title);
        Host.Frames(5);
        _server.LogIn("a");
        TestServer.Until(() => TeamBattleClient.RejoinPending);
    }

    /// <summary>
    /// Starts a real encounter with the first random group, while ReportBattleStart alone only
    /// tells the server of one.
    /// </summary>
    static void Fight() => Assert.True(GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj(RandomBattle.Groups[0])!));

    /// <summary>Gives the line of the mate, who is called to it.</summary>
    Caller MeetEnemies(Action? begin = null)
    {
        _server.FetchScripts();
        var mate = MeetMate();
        // A test can begin the battle in its own way, for instance by letting a saved one go on.
        Do(begin ?? Fight);
        TestServer.Until(() => TeamBattleClient.HasRemoteMate);
        return mate;
    }

    /// <summary>
    /// Sends a frame as the guest of the room. A mate who is the host sends his with 32 instead.
    /// </summary>
    static void Tell(Caller mate, int type, string data) => mate.Send(31, new { roomId = TeamBattleClient.CurrentRoomId, type, data });

    /// <summary>Waits for the next one that fits.</summary>
    static T Hear<T>(Caller mate, int type, Func<T, bool> fits) where T : class
    {
        while (true)
            if (TestServer.Read(mate) is { Op: 9403 } push && push["type"] == $"{type}" && WireJson.Read<T>(push["data"]) is { } told && fits(told)) return told;
    }

    /// <summary>The mate comes with his party. Gives his line and one of his drivers.</summary>
    (Caller Mate, Battler Driver) FightTogether(bool isWrapped = false, Action? begin = null)
    {
        // The mate has to be called to the room first, as his hello and his party are sent with
        // its number.
        var mate = MeetEnemies(begin);
        Tell(mate, TeamBattleClient.THello, "2|1|1");
        // The mate brings a copy of this player's own party, which saves making a second one and
        // ensures that there are drivers in it.
        string team = CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer());
        // The party may come bare or wrapped with account and number; the host has to take either.
        Tell(mate, TeamBattleClient.TReady, isWrapped ? WireJson.Write(new TeamSnapshotWrap { accountId = 2, seq = 1, team = team }) : team);
        Battler? driver = null;
        // His people are in the battle only once the host has built them from the snapshot, so the
        // wait ends with the first of them who has a tank.
        TestServer.Until(() => (driver = BattleManager.GetInstance()?.battlers.Find(unit => TeamBattleClient.IsRemoteControlled(unit) && unit.tankStat != null)) != null);
        return (mate, driver!);
    }

    [Fact]
    public void A_mate_who_has_not_heard_that_his_tank_is_wrecked_hears_it_again()
    {
        var (mate, driver) = FightTogether(isWrapped: true);
        // Key and tank are kept before the next line takes the driver off, since the mate's claim
        // needs both.
        var (who, tank) = (TeamBattleClient.WhoOf(driver), driver.tankStat!);
        (driver.tankStat, tank.tankSituation) = (null, TankEquipSituation.Broken);
        // The mate still believes that his driver sits in the tank. The host must not follow him
        // but tell him again, with nothing behind the @, that the driver is on foot.
        Tell(mate, TeamBattleClient.TAct, WireJson.Write(new ActPayload { kind = "updown", arg = $"{who}@{tank.id}" }));
        Assert.Equal(who + "@", Hear<ActPayload>(mate, TeamBattleClient.TAct, act => act.kind == "updown").arg);
        Assert.Null(driver.tankStat);
    }

    /// <summary>He has missed the end of a round, and the host may not send it once more.</summary>
    [Fact]
    public void Nobody_waits_long_for_a_frame_that_is_lost_for_good()
    {
        var (mate, driver) = FightTogether();
        // Sends Quota + 1 frames, one more than the host will send again.
        for (int i = 0; i <= FrameRing.Quota; i++) TeamBattleClient.BroadcastHeal(driver, 1, 1);
        int last = TeamBattleClient.LastSentSeq;
        // Both ends count: from last - Quota to last there are Quota + 1 frames, so this request
        // asks for one too many.
        Tell(mate, TeamBattleClient.TResendReq, $"{last - FrameRing.Quota},{last}");
        double end = GameTime.Real + 1;
        TestServer.Until(() => GameTime.Real > end);
        // The mate reports that he has played all but the last frame, and does so twice. The host
        // must not wait for him in silence but send something new.
        for (int i = 0; i < 2; i++) Tell(mate, TeamBattleClient.TPlayDone, $"seq:{last - 1}");
        TestServer.Until(() => TeamBattleClient.LastSentSeq > last);        // that one shows him that something is missing

        // The uses are set here without any frame, so the mate can learn of the 2 only from the
        // answer to his question.
        driver.actorStat!.skills = [new() { id = "dancer_0002", skillLevel = 1, useTimesLeft = 2 }];
        Tell(mate, TeamBattleClient.TSyncAsk, "all");
        Assert.Equal(2, Hear<CostPayload>(mate, TeamBattleClient.TCost, cost => cost is { full: 1, itemId: "dancer_0002" }).value);

        // Once marked as away, the mate must count as back as soon as a word of his arrives, here
        // that he has played the last frame.
        TeamBattleClient.NoteMateOffline(TeamBattleClient.MateAccount);
        Tell(mate, TeamBattleClient.TPlayDone, $"seq:{last}");
        TestServer.Until(() => !TeamBattleClient.MateGoneAway);
    }

    [Fact]
    public void A_mate_whose_line_was_lost_chooses_anew_for_all_his_people_and_has_the_time_for_it()
    {
        var (mate, driver) = FightTogether();
        TestServer.Until(() => BattleMenuPanel.instance is { battler: not null, HasFocus: true });
        var battle = BattleManager.instance;
        // The mate gives his driver a command, so that there is a choice to be dropped when he
        // comes back.
        Tell(mate, TeamBattleClient.TAct, WireJson.Write(new ActPayload { kind = "auto", arg = WorldBossBreakBenefits.CommandWindowKey, who = TeamBattleClient.WhoOf(driver) }));
        TestServer.Until(() => battle.HasEntry(driver));
        // Lets the countdown run for a while; otherwise a full window at the end could just be the
        // one that had hardly begun.
        Host.Frames(120);
        int last = TeamBattleClient.LastSentSeq;
        TeamBattleClient.NoteMateOffline(TeamBattleClient.MateAccount);
        // He says hello again with a 2 in the second field, where he first came with a 1. His
        // people's choices are then dropped, so that he can make them anew.
        Tell(mate, TeamBattleClient.THello, "2|2|1");
        TestServer.Until(() => !battle.HasEntry(driver));
        Host.Step();
        // The menu must show the whole window again and not what was left of the old one.
        Assert.EndsWith($"{BattleManager.IdleWindowSec()}s", BattleMenuPanel.instance.Entity.Parent!.Find("Countdown")!.Need<Text>().Content);
        // What was sent since he was lost may not exceed the quota, so that all of it can still be
        // sent again.
        Assert.InRange(TeamBattleClient.LastSentSeq, last, last + FrameRing.Quota);     // he misses nothing of what he is told
    }

    [Fact]
    public void A_mate_hears_how_often_his_people_can_still_use_a_skill()
    {
        var (mate, user) = FightTogether();
        string[] skills = ["dancer_0002", "mechanic_0002"];       // a battle cry, and a wrench that flies
        foreach (string id in skills)
        {
            // Two uses are left before the skill is used, so the mate must hear of 1. Two skills
            // of different kinds are tried, as they may reach the count by different ways.
            var command = BattleCommand.NewForSkill(user, new() { id = id, skillLevel = 1, useTimesLeft = 2 });
            command.targets = [BattleManager.instance.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!];
            Do(() => BattleManager.instance.HandleActionPlayer(command));
            Assert.Equal(1, Hear<CostPayload>(mate, TeamBattleClient.TCost, cost => cost.itemId == id).value);
        }
    }

    /// <summary>Who has fallen meanwhile cannot be fed.</summary>
    [Fact]
    public void A_mate_loses_only_the_food_that_was_eaten()
    {
        var (mate, driver) = FightTogether();
        TestServer.Until(() => BattleMenuPanel.GetInstance() is { HasFocus: true });
        var fallen = BattleManager.instance.battlers.Find(unit => TeamBattleClient.IsRemoteControlled(unit) && unit != driver)!;
        // Set without a death in battle, so he is still among the units when the food is handed to
        // him.
        fallen.actorStat!.hp = 0;
        string[] foods = [.. DataUtil.itemDataDic.Where(item => item.Value.Entity.Get<Action_RecoverItem>() != null).Select(item => item.Key).Take(2)];
        // The first food goes to the fallen one, the second to the driver, who can eat it. The
        // driver is the user both times.
        foreach (var (food, eater) in foods.Zip([fallen, driver]))
        {
            var command = TeamBattleRemote.RebuildRemoteCommand(driver, new CmdPayload { type = (int)BattleCommanType.HumanItem, id = food, num = 1 })!;
            command.targets = [eater];
            bool isOver = false;
            Do(() => BattleManager.instance.ExecActionOrFinish(DataUtil.itemDataDic[food].Entity, command, () => isOver = true, ""));
            // The first must be over before the second begins, so that the order of what the mate
            // hears is certain.
            TestServer.Until(() => isOver);
        }
        // Hear stops at the first "used" it meets. If the food for the fallen one had been taken
        // too, foods[0] would come first and the comparison would fail.
        Assert.Equal(foods[1], Hear<ActPayload>(mate, TeamBattleClient.TAct, act => act.kind == "used").arg);
    }

    [Fact]
    public void The_people_of_a_mate_share_his_last_bottle()
    {
        FightTogether();
        TestServer.Until(() => BattleMenuPanel.GetInstance() is { HasFocus: true });
        var battle = BattleManager.instance;
        var party = battle.battlers.FindAll(TeamBattleClient.IsRemoteControlled);
        string bottle = DataUtil.itemDataDic.First(item => item.Value.Entity.Get<ThrowItemAction>() != null).Key;
        // Every unit of the mate orders the same item with a number of 1, as if each had the last
        // bottle for itself.
        foreach (var unit in party) Do(() => TeamBattleRemote.OnFrameCmd(new() { who = TeamBattleClient.WhoOf(unit), type = (int)BattleCommanType.HumanItem, id = bottle, num = 1 }));
        var bottles = battle.commandingBattlers.Where(entry => party.Contains(entry.unit)).Select(entry => entry.commands[0]!.itemInstance).ToArray();
        // Nobody's command is turned down: there are as many as he has people. But they all hold
        // one and the same item, so it is not multiplied by the orders.
        Assert.Equal((party.Count, 1), (bottles.Length, bottles.Distinct().Count()));
    }

    [Fact]
    public void Two_guns_of_a_mate_that_fire_together_hit_whom_he_has_chosen()
    {
        const string volley = "affix_ermenqishe";
        var (_, driver) = FightTogether();
        TestServer.Until(() => BattleMenuPanel.GetInstance() is { HasFocus: true });
        var battle = BattleManager.instance;
        // Two equal guns in the first two holes give the volley something to fire; the computer
        // part chosen below carries the affix that lets them fire together.
        for (int hole = 0; hole < 2; hole++) driver.tankStat!.holes[hole] = new("ta_0001", 1, false, 0, 0);
        driver.tankStat!.computer[0] = new(DataUtil.itemDataDic.First(item => item.Value.computerAffixId == volley).Key, 1, false, 0, 0);
        string enemy = battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!.id;
        // With five more enemies a target chosen by chance or by habit would hardly be the wanted
        // one, least of all for both guns.
        for (int i = 0; i < 5; i++) Do(() => battle.SummonAsGuest(enemy, "another" + i, 0, new(0, i)));
        // The last enemy is chosen, so taking the first in the list would be noticed.
        var chosen = battle.battlers.FindLast(unit => unit.battlerTeam == BattlerTeam.Enemy)!;
        Do(() => TeamBattleRemote.OnFrameCmd(new() { who = TeamBattleClient.WhoOf(driver), type = (int)BattleCommanType.TankComputer, id = volley, targets = TeamBattleClient.WhoOf(chosen) }));
        var shots = battle.commandingBattlers.Find(entry => entry.unit == driver).commands;
        // The one order becomes one command for each gun, and each of them must carry the mate's
        // target.
        Assert.Equal(2, shots.Count);
        Assert.All(shots, shot => Assert.Equal([chosen], shot!.targets!));
    }

    [Fact]
    public void A_mate_sees_no_shot_of_a_gun_that_only_takes_aim()
    {
        var (mate, _) = FightTogether();
        var battle = BattleManager.instance;
        var gunner = battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!;
        gunner.AddBuff(BuffID.jupaoCD, 2);
        var action = HotRes.LoadPrefab("Prefab/Action", "Action_EnemyJupao_x2")!;
        var aim = BattleCommand.NewForEnmeyAction(gunner, action);
        bool isOver = false;
        Do(() =>
        {
            // Announces the act but holds it back, as it is not yet known whether the gun will
            // fire or only take aim.
            TeamBattleClient.BeginDeferredEnemyAct(gunner, aim, "aim", null);
            battle.ExecActionOrFinish(action, aim, () => isOver = true, "");
        });
        TestServer.Until(() => isOver, TestServer.PatientFrame);
        // Shows that the action really took the way of aiming, so a missing shot at the mate's is
        // the right outcome.
        Assert.Equal("巨炮正在瞄准！", BattleMsgPanel.LastMsg);

        // A second act is announced and let go at once, to have something that the mate does hear.
        TeamBattleClient.BeginDeferredEnemyAct(gunner, BattleCommand.NewForEnmeyAction(gunner, action), "shot", null);
        TeamBattleClient.FlushDeferredEnemyActIfAny("");
        // The first enemy act he hears must be "shot". Had the aiming been sent, "aim" would come
        // before it.
        Assert.Equal("shot", Hear<ActPayload>(mate, TeamBattleClient.TAct, act => act.kind == "enemy").arg);
    }

    [Fact]
    public void A_mate_knows_who_comes_to_help_before_he_hears_what_protects_him()
    {
        var (mate, _) = FightTogether();
        Do(() => BattleManager.instance.AddChisun(null));
        // Everything up to the news of the ally is read away here, so a protecting buff sent
        // before it would be lost and the next loop would wait in vain. That is how the order is
        // checked.
        Hear<ActPayload>(mate, TeamBattleClient.TAct, act => act.kind == "ally");
        while (TestServer.Read(mate) is var push && !(push.Op == 9403 && push["type"] == $"{TeamBattleClient.TBuff}" && push["data"].Contains(BuffID.storyYanhu))) { }
    }

    [Fact]
    public void A_mate_hears_whose_blow_is_meant_for_whom()
    {
        var (mate, _) = FightTogether();
        var enemy = BattleManager.instance.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!;
        Do(() => HotRes.LoadPrefab("Prefab/Action", "Action_铁钩")!.Need<Action_AimedBlow>().Excute(new() { user = enemy }, () => { }));
        // The end of the text is compared in full, because its last field is the key of the enemy
        // who strikes. With that the mate can tell whose blow is foretold.
        while (TestServer.Read(mate) is var push && !(push.Op == 9403 && push["type"] == $"{TeamBattleClient.TBuff}"
            && push["data"].EndsWith($"|{BuffID.foretold}|+|2|1|Anim_warningBUFF|{BattleUnitId.KeyOf(enemy)}"))) { }
    }

    [Fact]
    public void Nobody_waits_for_a_mate_who_stays_in_a_shop()
    {
        var mate = MeetEnemies();
        // The mate answers the call with 30 and never says hello, so the battle has to begin
        // without him.
        mate.Send(30, new { roomId = TeamBattleClient.CurrentRoomId });
        HashSet<string> read = [];
        TestServer.Until(() =>
        {
            // Messages are collected at every look, as one that was shown early may no longer be
            // in the list when the menu opens.
            read.UnionWith(BattleMsgPanel.GetInstance()?.msgList ?? []);
            return BattleMenuPanel.GetInstance() is { battler: not null, HasFocus: true };
        });
        Assert.False(TeamBattleClient.HasRemoteMate);
        // The player must be told that his mate cannot come, and not that the mate has lost his
        // line.
        Assert.Contains("队友现在来不了，本场先由你独自迎战", read);
        Assert.DoesNotContain(read, line => line.Contains("掉线"));
    }

    [Fact]
    public void A_mate_who_was_faster_takes_the_encounter()
    {
        var mate = MeetMate();
        mate.Send(Open);
        // Waits for the answer to the mate's request, so the server has surely given him the
        // encounter before this player reports his own.
        while (TestServer.Read(mate) is var answer && answer.Op != Open) { }

        Do(TeamBattleClient.ReportBattleStart);
        // A refusal also ends the waiting: the room counts as confirmed although there is none,
        // and its number stays 0.
        TestServer.Until(() => TeamBattleClient.RoomConfirmed);
        Assert.Equal(0, TeamBattleClient.CurrentRoomId);
        Assert.True(TeamBattleClient.ConsumeEncounterRejected());
        // The refusal can be taken only once, so it cannot stop a later encounter as well.
        Assert.False(TeamBattleClient.ConsumeEncounterRejected());
        Assert.Contains("队友正在开战", TeamBattleClient.EncounterRejectTip);
    }

    [Fact]
    public void When_both_meet_enemies_at_once_they_fight_those_of_the_faster_one()
    {
        _server.FetchScripts();
        var mate = MeetMate();
        // Only posted, not yet run. The mate's opening comes in between, and the step after it
        // lets this player's own fight begin all the same.
        Host.Post(Fight);
        TestServer.AskBetweenFrames(mate, Open);        // the server calls this player before it hears of his own enemies
        Host.Step();
        Assert.True(GameManager.instance.BattleSceneBusy());
        // His own battle has already begun, yet he has to give it up and become the guest of the
        // faster one.
        TestServer.Until(() => TeamBattleClient.IsGuest);
        // The first battle frame that reaches the mate must be the hello of a guest; anything sent
        // as a host before that fails here.
        while (TestServer.Read(mate) is var push) if (push.Op == 9403) { Assert.Equal($"{TeamBattleClient.THello}", push["type"]); break; }
    }

    /// <summary>What he chose meanwhile has not arrived.</summary>
    [Fact]
    public void A_guest_speaks_up_again_when_the_hosts_line_is_back()
    {
        _server.FetchScripts();
        var host = MeetMate();
        host.Send(Open);
        TestServer.Until(() => TeamBattleClient.IsGuest);
        // The mate is the host this time, so his frame goes out with 32. It brings the enemies
        // and, as his party, a copy of this player's own.
        host.Send(32, new
        {
            roomId = TeamBattleClient.CurrentRoomId, type = TeamBattleClient.TSetup,
            data = WireJson.Write(new SetupPayload { accountId = 2, team = CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer()), enemies = "Enemy_0207@0@82@菇A" }),
        });
        // The wait for a state must have begun and ended once already, or the last check could be
        // looking at that first one.
        foreach (bool asks in (bool[])[true, false]) TestServer.Until(() => TeamBattleClient.AwaitsState == asks);      // as he comes in
        // Stands for the server's word that the player with account 2 is back. The guest must then
        // ask for the state again.
        Do(() => TeamBattleClient.OnFrame(TeamBattleClient.TMateBack, TeamBattleClient.CurrentRoomId, "2"));
        Host.Step();
        Assert.True(TeamBattleClient.AwaitsState);
    }

    /// <summary>
    /// Codes 1360 and 1361 decide by themselves. Code 1000 is used for several refusals, so there
    /// the text decides: a battle being started is the team's claim, being busy is one's own room.
    /// Without a connection there is no battle in the way.
    /// </summary>
    [Theory]
    [InlineData(1360, "", TeamBattleClient.BattleRejectOwnRoom)]
    [InlineData(1361, "", TeamBattleClient.BattleRejectTeamClaim)]
    [InlineData(1000, "你或队友正在开战", TeamBattleClient.BattleRejectTeamClaim)]
    [InlineData(1000, "你或队友忙", TeamBattleClient.BattleRejectOwnRoom)]
    [InlineData(-1, "未连接服务器", TeamBattleClient.BattleRejectNone)]
    public void A_refusal_tells_whose_battle_is_in_the_way(int code, string text, int expected) => Assert.Equal(expected, TeamBattleClient.ClassifyBattleReject(code, text));

    /// <summary>Only the host once gave the enemies back their names, and his mate saw nobody.</summary>
    [Fact]
    public void A_mate_who_comes_to_a_battle_that_goes_on_knows_its_enemies()
    {
        // A saved battle with one enemy at 9 hit points. Both the 9 and his being there must reach
        // a mate who joins later.
        var last = new BattleSnapshotDto { hp = [9], names = ["菇B"], battle = new() { units = [new() { enemyId = "Enemy_0207" }] } };
        TestServer.Ask(_server.Enter("c").Line, 41, new { data = WireJson.Write(last) });
        // The pause keeps the saved battle from going on right after the login; it is lifted by
        // the begin action, when the mate is already in the team.
        GameManager.instance.isPause = true;
        _server.LogIn("c");
        var (mate, _) = FightTogether(begin: () => GameManager.instance.isPause = false);
        // The name is the last field of the entry, as in "Enemy_0207@0@82@菇A", where it is 菇A.
        string name = Hear<SetupPayload>(mate, TeamBattleClient.TSetup, _ => true).enemies.Split('@')[^1];
        // The state must name the enemy just as the setup did, with the 9 from the save, or the
        // mate could not match the two.
        Assert.Contains($"|e:{name}@9|", Hear<StatePayload>(mate, TeamBattleClient.TState, _ => true).units);
    }
}
