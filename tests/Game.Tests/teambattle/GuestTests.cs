/*
 * Plays the guest's side of a team battle in one game: Hear hands frames to TeamBattleClient as if
 * the host had sent them. Invite calls the player, Enter goes on to a battle that is ready, and
 * GoBack taps the results away until the world is free again. What is posted with Host.Post runs
 * in a later Host.Step, and much of what a frame causes shows some frames later, so the tests step
 * or wait before they look. The order in which frames, keys and steps come is often the very thing
 * tested.
 */
using System.Runtime.CompilerServices;
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.teambattle;

/// <summary>A mate's battle calls, and this game follows it. Two whole games are played by tools/Teams.</summary>
public sealed class GuestTests
{
    const int Room = 7, HostAccount = 2;

    /// <summary>
    /// A string goes out as it is, anything else as JSON. No sequence number is noted here, so a
    /// test about repeated or missing frames has to call NoteInboundEnvelope itself before each
    /// Hear.
    /// </summary>
    static void Hear(int type, object body) => TeamBattleClient.OnFrame(type, Room, body as string ?? WireJson.Write(body));

    static void Invite()
    {
        // Posted and then stepped once, so the call has been dealt with when Invite returns.
        Host.Post(() => TeamBattleClient.OnInvitedToBattle(Room, HostAccount, "b"));
        Host.Step();
    }

    /// <summary>
    /// An enemy is written as id@level@hp@name, and the name comes last because it may hold an @
    /// itself. Positions follow the same order, and the "x" stands for one that cannot be read. The
    /// own party is sent as the mate's, so each member is there twice and differs only in its
    /// owner.
    /// </summary>
    static BattleManager Enter()
    {
        Invite();
        Assert.True(TeamBattleClient.WorldMoveLocked);
        Hear(TeamBattleClient.TSetup, new SetupPayload
        {
            accountId = HostAccount, enemyPrefab = "made at the host", team = CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer()),
            enemies = "Enemy_0207@0@82@菇A|Enemy_0207@2@300@菇@B", enemyPos = "1.50,-1.25|x",
        });
        // A battler with a remoteSpOwner belongs to the mate, so the copy has been built from the
        // setup once one exists. The further 200 frames let the opening pass before a test gives
        // commands.
        TestGame.Until(() => BattleManager.GetInstance()?.battlers.Exists(unit => unit.remoteSpOwner != null) == true, frames: 1200);
        Host.Frames(200);
        return BattleManager.instance;
    }

    static void GoBack()
    {
        // At most 100 taps, so a battle that hangs fails the check below and does not run on
        // without end. If nothing is open, no key is pressed.
        for (int i = 0; i < 100 && (GameManager.instance.BattleSceneBusy() || GameManager.instance.isPause); i++) TestGame.Tap(Key.A, frames: 30);
        Assert.False(GameManager.instance.BattleSceneBusy() || TeamBattleClient.WorldMoveLocked || TeamBattleClient.RemoteSyncMode);
    }

    [Fact]
    public void The_copy_has_the_hosts_enemies_and_both_parties()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Enter();
        var enemies = battle.battlers.FindAll(unit => unit.battlerTeam == BattlerTeam.Enemy);
        // The second name keeps its @, so the line is split at the first three signs alone.
        Assert.Equal([("菇A", 0, 82), ("菇@B", 2, 300)], enemies.Select(unit => (unit.battlerName, unit.legendLevel, unit.enemyHp)));
        Assert.Equal(1.5f, enemies[0].Entity.LocalPosition.X);
        Assert.Equal(2 * SaveManager.GetSavePlayer()!.actors.Count, battle.battlers.Count - enemies.Count);

        Hear(TeamBattleClient.TAct, new ActPayload { kind = "cmdOpen" });
        Host.Frames(5);
        Assert.True(TeamBattleClient.IsMyUnit(BattleMenuPanel.instance.battler) && BattleMenuPanel.instance.HasFocus);
        // Both commands are given for members of this player. Once they are in, the menu must have
        // moved on to somebody else, and taking back the last one must return the member who was
        // first.
        var (first, second) = (battle.FirstPlayerBattlerThatNoCommand(false)!, BattleCommand.NewForFangyu(BattleMenuPanel.instance.battler!));
        battle.OnNewBattleCommand(first, second);
        BattleMenuPanel.instance.OnCommandGetTarget(second, null);
        Assert.NotEqual(first, BattleMenuPanel.instance.battler);
        Assert.Equal(first, battle.CancelLastPlayerCommond());      // it can choose again
        Assert.Empty(battle.commandingBattlers);                    // nothing of it runs here

        var party = battle.battlers.FindAll(unit => unit.battlerTeam == BattlerTeam.Player && TeamBattleClient.IsMyUnit(unit));
        // Everyone here has chosen, so the own count is full, while the mate's "1/4" is shown just
        // as it was sent.
        party.ForEach(unit => battle.OnNewBattleCommand(unit, BattleCommand.NewForFangyu(unit)));
        Hear(TeamBattleClient.TAct, new ActPayload { kind = "cmdProgress", arg = "1/4" });
        Host.Frames(5);
        Assert.EndsWith($"我 {party.Count}/{party.Count} · 队友 1/4", BattleMenuPanel.instance.Entity.Parent!.Find("Countdown")!.Need<Text>().Content);
    }

    /// <summary>Which room one is in is the server's to say.</summary>
    [Fact]
    public void A_host_who_repeats_a_frame_sends_nobody_into_another_room()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        Enter();
        // The repeated frame carries an order that would count if it came directly. Inside an
        // answer of the host it names another room and has to be ignored.
        Hear(TeamBattleClient.TResendRep, new ResendPayload { t = TeamBattleClient.TYouAreParticipant, s = 1, d = $"{Room + 1}|{HostAccount}" });
        Host.Frames(5);
        Assert.Equal(Room, TeamBattleClient.CurrentRoomId);
    }

    [Fact]
    public void Lines_tell_whose_people_and_tanks_they_mean_and_rows_stay_short()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        // The two heroes need different names, because each owner's hero name is put before the
        // members that both parties share.
        SaveManager.GetSavePlayer()!.nameDic[ActorStat.HeroId] = "a";
        var party = Enter().battlers.FindAll(unit => unit.battlerTeam == BattlerTeam.Player);
        party.Find(unit => unit.remoteSpOwner != null)!.remoteSpOwner!.nameDic[ActorStat.HeroId] = "b";
        Assert.Equal(party.Count, party.Select(unit => unit.GetBattlerName()).Distinct().Count());
        var dogs = party.FindAll(unit => unit.actorStat!.id == "maindog1");
        string name = ActorNameLookup.Of("maindog1");
        Assert.Equal([$"a的{name}", $"b的{name}"], dogs.Select(unit => unit.GetPersonName()).Order());
        // The rows of the menu use the bare name, without the owner, for both dogs.
        Assert.All(dogs, unit => Assert.Equal(name, BattleMenuPanel.BattleNameOf(unit)));
    }

    [Fact]
    public void Only_the_first_end_is_paid()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        Enter();
        int gold = SaveManager.GetSavePlayer()!.gold;
        // The same end arrives twice, and the gold must grow by 40 and not by 80.
        for (int i = 0; i < 2; i++) Hear(TeamBattleClient.TEnd, new EndPayload { isWin = 1, exp = 1, gold = 40 });
        Hear(TeamBattleClient.THeal, "e:菇A|80|3|");       // some heal when the battle is won, and that does not push the result aside
        GoBack();
        Assert.Equal(gold + 40, SaveManager.GetSavePlayer()!.gold);
    }

    /// <summary>The host fled after the last blow, and does not repeat what was lost.</summary>
    [Fact]
    public void Whoever_fell_counts_also_when_the_word_of_his_death_was_lost()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        Enter();
        // The blow leaves hp 0, but no TDead follows it. The hp alone must be enough to count the
        // enemy as fallen.
        Hear(TeamBattleClient.TDamage, new DamagePayload { who = "e:菇A", dmg = 82, hp = 0 });
        Hear(TeamBattleClient.TEnd, new EndPayload { escaped = 1 });
        // The facts name just the one who fell. The second enemy was still standing when the host
        // fled and is not in them.
        TestGame.Until(() => GoldBattleFacts.Capture() == "Enemy_0207@0@82@1");
        GoBack();
    }

    [Fact]
    public void Nothing_remembers_a_battle_that_is_over()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Fight();
        GoBack();
        // The battle gets time to take its scene and panels down before the collection. If it is
        // still alive after that, something lasting holds on to it.
        Host.Frames(120);
        GC.Collect();
        Assert.False(battle.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]      // a variable here would remember it, too
        static WeakReference Fight()
        {
            var battle = new WeakReference(Enter());
            Hear(TeamBattleClient.TEnd, new EndPayload { isWin = 1, exp = 1, gold = 1 });
            return battle;
        }
    }

    [Fact]
    public void Whose_party_has_fallen_learns_nothing_from_the_mates_victory_and_reads_so()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        Enter();
        var party = SaveManager.GetSavePlayer()!.actors;
        // All members are down before the end arrives, so the 500 exp must reach nobody.
        party.ForEach(member => member.hp = 0);
        long known = party.Sum(member => (long)member.exp);
        Hear(TeamBattleClient.TEnd, new EndPayload { isWin = 1, exp = 500, gold = 40 });
        TestGame.Until(() => BattleMsgPanel.instance.msgList.Contains("全队都倒下了，没有得到经验值。"));
        GoBack();
        // The sum of exp is as before, and the party stands in the map to which a fallen party is
        // brought.
        Assert.Equal(("砂原文博", known), (Player.Map, party.Sum(member => (long)member.exp)));
    }

    [Fact]
    public void A_bounty_belongs_to_the_host_and_the_guest_hears_so()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var save = SaveManager.GetSavePlayer()!;
        save.wantedRecords.Clear();
        var battle = Enter();
        // A plain enemy gets the id of a bounty. The records were emptied before, so a record
        // found at the end could come from this battle alone.
        battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!.id = "Wanted_0001";
        Hear(TeamBattleClient.TDead, new DeadPayload { who = "e:菇A" });
        TestGame.Until(() => TipLine.Shown.Contains("悬赏算队友的"));
        Hear(TeamBattleClient.TEnd, new EndPayload { isWin = 1, exp = 1, gold = 40 });
        GoBack();
        Assert.Null(save.GetWantedRecord("Wanted_0001"));
    }

    [Fact]
    public void Whoever_still_reads_the_result_comes_to_the_next_battle()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        Enter();
        int gold = SaveManager.GetSavePlayer()!.gold;
        Hear(TeamBattleClient.TEnd, new EndPayload { isWin = 1, exp = 1, gold = 40 });
        // The next call comes while the result is still on the screen. The game must close it by
        // itself, take the pay along and be locked for the new room.
        Host.Post(() => TeamBattleClient.OnInvitedToBattle(Room + 1, HostAccount, "b"));
        TestGame.Until(() => TeamBattleClient.CurrentRoomId == Room + 1, frames: 1200);        // nobody presses anything
        Assert.True(TeamBattleClient.WorldMoveLocked);
        Assert.Equal(gold + 40, SaveManager.GetSavePlayer()!.gold);
    }

    [Fact]
    public void A_frame_that_arrives_twice_counts_once()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Enter();
        var used = SaveManager.GetSavePlayer()!.items.Find(item => item != null)!;
        int count = used.num = 5;
        // The first 1 uses one thing up and its repeat is dropped. Then 3 overtakes 2, and the
        // late 2 must still count, but its repeat must not: 5 - 2 = 3 are left.
        foreach (int number in (int[])[1, 1, 3, 2, 2])        // the second one is late
        {
            // The number has to be noted before the frame is heard, because it decides whether the
            // frame that follows counts.
            TeamBattleClient.NoteInboundEnvelope(WireJson.Write(new BattleFrameMsg { seq = number }));
            Hear(TeamBattleClient.TAct, number == 3 ? new ActPayload { kind = "cmdClose" }
                : new ActPayload { kind = "used", arg = used.id, who = TeamBattleClient.WhoOf(battle.battlers.Find(TeamBattleClient.IsMyUnit)) });
            Host.Step();
        }
        // What the frames use up may be taken off later than they are heard, so the count is
        // compared after a long wait.
        Host.Frames(600);
        Assert.Equal(count - 2, used.num);
    }

    /// <summary>The call can come while he steps into a door.</summary>
    [Theory, InlineData(0), InlineData(8), InlineData(20), InlineData(40)]
    public void Whoever_goes_through_a_door_fights_along_and_stands_behind_it_afterwards(int framesToTheBeginning)
    {
        using var game = TestGame.World(PreviewSave.Begin);
        Invite();
        // The door has to lead to another map, otherwise the check of the place at the end would
        // prove nothing.
        var door = GameManager.instance.GetSceneActive()!.GetAll<TpsiteControl>().First(way => way.locId != GameManager.instance.activeGameSceneId);
        Host.Post(() => GameManager.instance.OnTP(door));
        // The setup arrives right after the step into the door or up to 40 frames later, so it
        // meets different moments of the passage.
        Host.Frames(1 + framesToTheBeginning);
        Hear(TeamBattleClient.TSetup, new SetupPayload { accountId = HostAccount, team = CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer()), enemies = "Enemy_0207@0@82@菇A" });
        TestGame.Until(() => BattleManager.GetInstance()?.battlers.Exists(unit => unit.remoteSpOwner != null) == true, frames: 1200);
        Host.Frames(200);
        // The arrival behind the door must not show the leader again while the battle is on.
        Assert.False(GameManager.instance.player!.Shown);
        Hear(TeamBattleClient.TEnd, new EndPayload { isWin = 1, exp = 1, gold = 40 });
        GoBack();
        Host.Frames(200);
        Assert.Equal(door.locId, GameManager.instance.activeGameSceneId);
        // The passage must be finished as well: the leader can walk, is visible, and the black
        // screen is gone.
        Assert.True(GameManager.instance.Leader!.IsFree && GameManager.instance.player!.Shown && !BlackPanel.instance.Entity.Shown);
    }

    /// <summary>It would stand before the battle and take its keys.</summary>
    [Fact]
    public void Nobody_opens_the_menu_on_his_way_to_the_mates_battle()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        Invite();
        // The key falls between the call and the setup. It must not leave a menu open that would
        // have the focus when the battle asks for a command.
        TestGame.Tap(Key.X, frames: 3);
        Hear(TeamBattleClient.TSetup, new SetupPayload { accountId = HostAccount, team = CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer()), enemies = "Enemy_0207@0@82@菇A" });
        TestGame.Until(() => BattleManager.GetInstance()?.battlers.Exists(unit => unit.remoteSpOwner != null) == true, frames: 1200);
        Host.Frames(200);
        Hear(TeamBattleClient.TAct, new ActPayload { kind = "cmdOpen" });
        Host.Frames(5);
        Assert.True(BattleMenuPanel.instance.HasFocus && !MenuPanel.instance.Entity.Shown, Player.State);
    }

    [Fact]
    public void Whoever_is_called_in_vain_walks_on()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        Invite();
        // The lock must end in each of three cases: the call is withdrawn, the battle is over
        // before it was entered, or no word comes at all.
        Hear(TeamBattleClient.TNoJoin, "");
        Host.Frames(5);
        GoBack();
        Invite();
        Hear(TeamBattleClient.TEnd, new EndPayload { isWin = 1 });      // it is over before he is there
        Host.Frames(5);
        GoBack();
        Invite();
        // The client has to give up by itself within 1200 frames.
        TestGame.Until(() => !TeamBattleClient.WorldMoveLocked, frames: 20 * 60);       // nobody answers
        GoBack();

        Enter();
        // An abort for another room must not touch this battle. The same request with the right
        // room ends it.
        Host.Post(() => TeamBattleClient.RequestAbort(Room + 1, ""));
        Host.Frames(60);
        Assert.True(TeamBattleClient.RemoteSyncMode);
        Host.Post(() => TeamBattleClient.RequestAbort(Room, ""));
        GoBack();
    }

    [Fact]
    public void When_the_host_is_gone_the_battle_goes_on_here()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Enter();
        // The first enemy falls while the old host still counts. Frames of his that come after the
        // handover are ignored, so the second one must survive the next TDead.
        Hear(TeamBattleClient.TDead, new DeadPayload { who = "e:菇A" });
        Host.Frames(300);
        Hear(TeamBattleClient.TYouAreHost, HostAccount.ToString());
        Hear(TeamBattleClient.TDead, new DeadPayload { who = "e:菇@B" });       // the old host has nothing to say any more
        // The menu opening shows that this game now runs the rounds itself and does not wait for a
        // cmdOpen.
        TestGame.Until(() => TeamBattleClient.IsHostMode && BattleMenuPanel.instance.battler != null, frames: 600);
        Assert.Equal(["菇@B"], battle.battlers.Where(unit => unit.battlerTeam == BattlerTeam.Enemy).Select(unit => unit.battlerName));

        // One hp left lets the fight end soon, and the fixed seed makes it run the same way each
        // time.
        battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!.enemyHp = 1;
        int gold = SaveManager.GetSavePlayer()!.gold;
        new Fighter(new Random(1), () => Host.Step()).Finish();
        GoBack();
        Assert.True(BattleResult.IsWin);
        // No TEnd brings this gold. The new host works it out from the enemy's own data, and it
        // includes the one who fell under the old host.
        Assert.Equal(gold + 4 * DataUtil.enemyConfigDic["Enemy_0207"].gold, SaveManager.GetSavePlayer()!.gold);      // of both enemies, the second a legend
    }

    /// <summary>The new host once waited 75 seconds for him to see what had never been sent.</summary>
    [Fact]
    public void A_host_who_is_back_before_the_next_round_keeps_nobody_waiting()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        server.LogIn("a");
        TestServer.Fetch();
        var battle = Enter();
        // The round opens once he has gone down.
        battle.battlers.Find(unit => unit.battlerName == "菇A")!.enemyHp = 0;
        Hear(TeamBattleClient.TYouAreHost, HostAccount.ToString());
        TestGame.Until(() => TeamBattleClient.IsHostMode);
        Hear(TeamBattleClient.TMateBack, HostAccount.ToString());
        TestGame.Until(() => BattleMenuPanel.instance.battler != null, frames: 600);
        // He must count as present again, or the new host would go on waiting for him.
        Assert.False(TeamBattleClient.MateGoneAway);
    }

    [Fact]
    public void Enemies_that_came_while_the_line_was_lost_are_there_with_the_next_word_of_the_host()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Enter();
        // The copy is changed by hand to show which values a second setup overwrites and which it
        // leaves.
        battle.battlers.Find(unit => unit.battlerName == "菇A")!.enemyHp = 30;
        // The setup is heard twice, and the newcomer must still join just once.
        for (int i = 0; i < 2; i++)
        {
            Hear(TeamBattleClient.TSetup, new SetupPayload { accountId = HostAccount, enemies = "Enemy_0207@1@164@菇A|Enemy_0207@2@300@菇@B|Enemy_0207@0@82@菇C", enemyPos = "1.50,-1.25|x|2.00,1.00" });
            Host.Frames(5);
        }
        // The known enemy takes the new level and the new most of 164, but keeps its 30 hp and is
        // not healed. The newcomer starts with full hp.
        Assert.Equal([("菇A", 1, 30, 164), ("菇@B", 2, 300, 300), ("菇C", 0, 82, 82)],
            battle.battlers.Where(unit => unit.battlerTeam == BattlerTeam.Enemy).Select(unit => (unit.battlerName, unit.legendLevel, unit.enemyHp, unit.enemyHpMax)));
    }

    [Fact]
    public void Whoever_closes_his_game_goes_on_with_the_mate_or_without_him()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        server.LogIn("a");
        TestServer.Fetch();
        TestServer.Store();
        Enter();
        Hear(TeamBattleClient.TTurnStart, new TurnPayload { turnNum = 3 });
        // The client passes the turn on when the battle reaches it, so the test may not log in
        // again before that has arrived at the server.
        TestGame.Until(() => BattleManager.instance.turnNum == 3);      // only then the server is told
        TestServer.AwaitArrival();

        // From here it is as if the game had been started again: a new login, the word that a
        // battle is running, and a freshly loaded scene.
        server.LogInAgain("a");
        Hear(TeamBattleClient.TYouAreParticipant, $"{Room}|{HostAccount}");
        Scenes.Load(SceneID.Game);
        // The answers of the server need real time, so each of the 300 steps sleeps for a
        // millisecond and does not just count a frame.
        for (int i = 0; i < 300; i++) { Thread.Sleep(1); Host.Step(); }
        Assert.True(TeamBattleClient.IsGuest);
        Assert.False(GameManager.instance.BattleSceneBusy());
        // With nobody there to join, the player takes the battle over as host, in turn 3 where it
        // stood.
        Hear(TeamBattleClient.TNoJoin, "");
        Host.Frames(30);
        TestGame.Tap(Key.A);            // he has read that nobody waits for him
        TestServer.Until(() => BattleManager.GetInstance() is { turnNum: 3 });
        Assert.True(TeamBattleClient.IsHostMode);
    }

    [Fact]
    public void Whoever_has_fallen_unseen_is_gone_with_the_next_full_state()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Enter();
        var state = TeamBattleClient.StateOf(battle);
        // The state is this battle's own, with the one entry cut out. A unit that the full state
        // does not name is taken as fallen, without any TDead for it.
        state.units = string.Join('|', state.units.Split('|').Where(unit => !unit.StartsWith("e:菇A", StringComparison.Ordinal)));
        Hear(TeamBattleClient.TState, state);
        Host.Frames(300);
        Assert.DoesNotContain(battle.battlers, unit => unit.battlerName == "菇A");
    }

    [Fact]
    public void After_lost_frames_the_menu_waits_for_the_next_full_state()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        server.LogIn("a");
        var battle = Enter();
        Hear(TeamBattleClient.TState, TeamBattleClient.StateOf(battle));
        Host.Frames(5);
        // The later state differs from the first in the hp of one enemy, 7 in place of 82, so it
        // can be seen that the menu opened with the new numbers.
        var now = TeamBattleClient.StateOf(battle);
        now.units = now.units.Replace("e:菇A@82", "e:菇A@7");
        // While an answer is due, cmdOpen is held back: the menu stays without a battler for the
        // 30 frames and opens once the state has been taken over.
        Host.Post(TeamBattleClient.AskStateSync);
        Hear(TeamBattleClient.TAct, new ActPayload { kind = "cmdOpen" });
        Host.Frames(30);
        Assert.Null(BattleMenuPanel.instance.battler);
        Hear(TeamBattleClient.TState, now);
        Host.Frames(5);
        Assert.NotNull(BattleMenuPanel.instance.battler);
        Assert.Contains(battle.battlers, unit => unit is { battlerName: "菇A", enemyHp: 7 });

        // The wait has an end. If the state never arrives, the menu must open all the same within
        // 300 frames, so that the player is not stuck.
        Host.Post(TeamBattleClient.AskStateSync);       // and no answer comes
        Hear(TeamBattleClient.TAct, new ActPayload { kind = "cmdClose" });
        Hear(TeamBattleClient.TAct, new ActPayload { kind = "cmdOpen" });
        TestGame.Until(() => BattleMenuPanel.instance.battler != null, frames: 300);
    }

    /// <summary>The mate has opened a round at once, and heard only then that this game is back.</summary>
    [Fact]
    public void Whoever_comes_back_chooses_only_when_he_knows_how_often_his_skills_can_be_used()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        server.LogIn("a");
        var save = SaveManager.GetSavePlayer()!;
        // The party needs a skill with a use left, because the mate's count is set one lower than
        // the save's to tell the two apart.
        var member = save.actors.First(member => member.skills.Exists(skill => skill.useTimesLeft > 0));
        var skill = member.skills.Find(skill => skill.useTimesLeft > 0)!;
        int left = skill.useTimesLeft - 1, number = 0;
        // Numbers each frame without a gap, so that none of them looks lost to the client.
        void HearNext(int type, object body)
        {
            TeamBattleClient.NoteInboundEnvelope(WireJson.Write(new BattleFrameMsg { seq = ++number }));
            Hear(type, body);
        }
        var state = new StatePayload { turn = 4, units = string.Join('|', save.actors.Select(member => $"{NetSession.AccountId}:{member.id}@{member.hp}")) + "|e:菇A@82" };

        // The player is back in the room but has no battle yet. The turn, the state and the first
        // cmdOpen therefore arrive before the setup they belong to.
        Hear(TeamBattleClient.TYouAreParticipant, $"{Room}|{HostAccount}");
        Host.Step();
        HearNext(TeamBattleClient.TTurnStart, new TurnPayload { turnNum = 4 });
        HearNext(TeamBattleClient.TState, state);
        HearNext(TeamBattleClient.TAct, new ActPayload { kind = "cmdOpen" });
        Host.Step();
        HearNext(TeamBattleClient.TSetup, new SetupPayload { accountId = HostAccount, team = CloudSaveSerializer.SerializeTeamSnapshot(save), enemies = "Enemy_0207@0@82@菇A", turn = 4 });
        // Eleven counts are sent, and ten are for ids that are no skill of this member. The real
        // one comes last, with i at 0, so it is missed if the menu opens before all have been
        // taken in.
        for (int i = 10; i >= 0; i--)
            HearNext(TeamBattleClient.TCost, new CostPayload { who = $"{NetSession.AccountId}:{member.id}", kind = "Skill", itemId = i == 0 ? skill.id : "other" + i, value = left, full = 1 });
        HearNext(TeamBattleClient.TAct, new ActPayload { kind = "cmdOpen" });
        TestGame.Until(() => TeamBattleClient.AwaitsState, frames: 2400);
        Host.Frames(3);
        // The answer goes through Hear alone and so carries no number. The menu may open after it,
        // and by then the mate's count must stand in the save.
        Hear(TeamBattleClient.TState, state);
        TestGame.Until(() => BattleMenuPanel.GetInstance() is { battler: not null }, frames: 2400);
        Assert.Equal(left, skill.useTimesLeft);
    }

    [Fact]
    public void A_notice_leaves_the_line_alone_that_the_battle_waits_for()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        Enter();
        bool isRead = false;
        // Two lines are put up in turn, and the second has a callback that the battle needs in
        // order to go on.
        BattleMsgPanel.instance.Open("队友超时，已自动出招！", true, null, false);
        Host.Frames(8);
        BattleMsgPanel.instance.Open("阿灰在掩护", true, () => isRead = true, false);
        Host.Frames(8);         // the first line would have been read by now
        // The notice comes while the second line is showing. If it took that line's place, the
        // callback would never run and the battle would stand still.
        TeamBattleClient.TipSafe("队友已回来，出招交还本人");
        Host.Frames(8);
        Assert.True(isRead);
    }

    [Fact]
    public void Nobody_is_torn_out_of_a_talk()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        // The pause stands for any business the player has open. The invitation must then leave
        // the world unlocked and tell him so with a tip.
        GameManager.instance.isPause = true;
        Invite();
        Assert.False(TeamBattleClient.WorldMoveLocked);
        Host.Step();
        Assert.Contains("你正忙着", TipLine.Shown);
    }
}
