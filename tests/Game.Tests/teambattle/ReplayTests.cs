/*
 * Plays the guest's side of a shared battle without a network: a test starts a real battle, then
 * hands the client frames as if a host had sent them. Begin gives the battle once it waits for a
 * command, StartQueue opens the replay queue, and only then are frames fed in, in one go by Play
 * or singly through OnFrame where something short-lived has to be watched. Frames name units by
 * the key from WhoOf, and what they say is worked off over many game steps. The tests therefore
 * let the game run first and compare its units, tanks, sprites or turn number with the frames
 * afterwards.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.teambattle;

/// <summary>A guest's copy of the battle becomes what the host's is.</summary>
public sealed class ReplayTests
{
    /// <summary>
    /// Starts the encounter directly and returns as soon as the battle menu has a unit to command,
    /// because before that the units the tests look up may not stand yet.
    /// </summary>
    static BattleManager Begin(string group = "EG_00018")
    {
        Assert.True(GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj(group)));
        // The condition holds while there is no menu at all and also while the menu has no
        // battler. The limit of 1200 steps keeps a battle that never gets there from hanging the
        // run.
        for (int i = 0; i < 1200 && BattleMenuPanel.instance is not { battler: not null }; i++) Host.Step();
        return BattleManager.instance;
    }

    /// <summary>
    /// Feeds the frames in the order given and then runs 600 frames, since the queue plays them
    /// over time and an assertion right after OnFrame would still see the old battle.
    /// </summary>
    static void Play(params (int Type, object Body)[] frames)
    {
        // A string goes out as it stands, which allows the forms split by bars and also broken
        // text such as "{broken"; anything else is written as JSON.
        foreach (var (type, body) in frames) TeamBattleClient.OnFrame(type, 1, body as string ?? WireJson.Write(body));
        Host.Frames(600);
    }

    [Fact]
    public void A_full_state_mends_what_differs()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        var (hero, enemy) = (battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!, battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!);
        // The host's state is made in this same battle: one hit point less and a buff of 3. It is
        // recorded below and then undone, so one battle serves as both sides.
        hero.SetExternalHp(hero.GetExternalHp() - 1);
        hero.AddBuff(BuffID.chongzhuang, 3);
        var host = TeamBattleClient.StateOf(battle);

        // Leaves three kinds of difference to mend: a value that is off by one, a buff that is
        // missing here and a buff on the enemy that the host does not have.
        hero.SetExternalHp(hero.GetExternalHp() + 1);
        hero.RemoveBuff(BuffID.chongzhuang);
        enemy.AddBuff(BuffID.chongzhuang, 1);
        TeamBattleRemote.StartQueue(battle);
        // Makes sure there is something to mend, or the equality at the end would prove nothing.
        Assert.NotEqual(WireJson.Write(host), WireJson.Write(TeamBattleClient.StateOf(battle)));
        // An empty state goes ahead of the real one. Whatever it does, the full state after it
        // must still bring the battle to the host's.
        Play((TeamBattleClient.TState, new StatePayload()), (TeamBattleClient.TState, host));
        Assert.Equal(WireJson.Write(host), WireJson.Write(TeamBattleClient.StateOf(battle)));
    }

    [Fact]
    public void Hits_heals_and_deaths_follow_the_host()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        var (hero, enemy) = (battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!, battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!);
        // The keys are taken while both units stand in the battle, as the frames further down
        // still need them when the enemy dies.
        string who = TeamBattleClient.WhoOf(enemy), atk = TeamBattleClient.WhoOf(hero);
        TeamBattleRemote.StartQueue(battle);

        // Only the first frame can be used. The second is no JSON and the third names a unit that
        // does not exist; neither may stop the queue or touch the enemy, who stays at the 2 hit
        // points the first one gave him.
        Play((TeamBattleClient.TDamage, new DamagePayload { who = who, atk = atk, dmg = 1, hp = 2 }), (TeamBattleClient.TDamage, "{broken"),
            (TeamBattleClient.TDamage, new DamagePayload { who = "e:nobody", dmg = 1 }));
        Assert.Equal(2, enemy.enemyHp);
        // From 2 hit points the enemy comes to 5, which is the second field of the text and also 2
        // plus the 3 behind it.
        Play((TeamBattleClient.THeal, $"{who}|5|3|"));
        Assert.Equal(5, enemy.enemyHp);
        Play((TeamBattleClient.TTurnStart, new TurnPayload { turnNum = 7 }), (TeamBattleClient.TDead, new DeadPayload { who = who }));
        Assert.Equal(7, battle.turnNum);
        Assert.DoesNotContain(enemy, battle.battlers);

        var other = battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!;
        // Read after the first death, so that only what the second enemy might give is compared.
        int earned = BattleParam.exp;
        // Escape has to be played before the death of the same unit: the unit leaves the battle as
        // any dead one does, but the experience must stay as it was.
        Play((TeamBattleClient.TAct, new ActPayload { kind = "Escape", who = TeamBattleClient.WhoOf(other) }), (TeamBattleClient.TDead, new DeadPayload { who = TeamBattleClient.WhoOf(other) }));
        Assert.DoesNotContain(other, battle.battlers);
        Assert.Equal(earned, BattleParam.exp);      // whoever runs away gives nothing
    }

    [Fact]
    public void A_mate_gets_on_and_off_as_his_own_game_says()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        var mate = battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!;
        // He starts on foot, so a tank that turns up later can only come from a frame.
        mate.tankStat = null;
        string own = TeamBattleClient.WhoOf(mate);
        var tank = new TankStat { id = "his", sp = 50 };
        // The tank is in the list of this owner and not in the battle; the id "his" in the frames
        // refers to it.
        mate.remoteSpOwner = new SavePlayer { tanks = [tank] };
        int hp = mate.GetHp();
        TeamBattleRemote.StartQueue(battle);

        // The text is the unit's key, an @ and the id of the tank he gets on. With nothing behind
        // the @ he gets off.
        Play((TeamBattleClient.TAct, new ActPayload { kind = "updown", arg = $"{own}@his" }));
        Assert.Null(mate.tankStat);         // one's own units are one's own affair
        // The state claims that he sits in the tank with 0 left, while here he is on foot. That 0
        // belongs to the tank, so it must not become his own hit points.
        Play((TeamBattleClient.TState, new StatePayload { units = $"{own}@0", tanks = $"{own}@his" }));
        Assert.Equal(hp, mate.GetHp());     // the host has not heard yet that he got off the wreck
        // Registered under 2 he no longer counts as one of the player's own, so the host's word
        // now holds for him. The key is asked for again because the frames must name him as he is
        // registered now.
        BattleUnitId.RegisterUnit(mate, 2);
        string who = TeamBattleClient.WhoOf(mate);
        // Now the same kind of state is obeyed: he gets on, the 40 replaces the tank's 50, and his
        // own hit points stay as they were.
        Play((TeamBattleClient.TState, new StatePayload { units = $"{who}@40", tanks = $"{who}@his" }));
        Assert.Equal((tank, 40, hp), (mate.tankStat, tank.sp, mate.GetHp()));
        Play((TeamBattleClient.TAct, new ActPayload { kind = "updown", arg = $"{who}@" }));
        Assert.Null(mate.tankStat);
    }

    /// <summary>The guest is told what an attack does; its look must not do it a second time.</summary>
    [Fact]
    public void All_that_enemies_do_can_be_watched_and_changes_nothing()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        var (hero, enemy) = (battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!, battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!);
        // Goes through the templates with an EnemyAction and plays each twice, once without a
        // target list and once with the hero in it, as an action may take another path when it has
        // nobody to aim at.
        foreach (var template in Templates.All("Prefab/Action").Where(template => template.Get<EnemyAction>() != null))
            foreach (List<Battler>? targets in (List<Battler>?[])[null, [hero]])
            {
                // Taken anew for each run, so a difference is the doing of the action just played
                // and not of an earlier one.
                var before = WireJson.Write(TeamBattleClient.StateOf(battle));
                bool isOver = false;
                Assert.True(battle.ReplayEnemyAction(enemy, template.Name, targets, () => isOver = true), template.Name);
                // The comparison has to wait for the callback, since an action may do its work at
                // any moment until it ends.
                TestGame.Until(() => isOver);
                Assert.Equal(before, WireJson.Write(TeamBattleClient.StateOf(battle)));
            }
    }

    [Fact]
    public void A_guest_who_lags_behind_sees_the_battle_run_faster()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        RuntimeTuning.CatchUpEnabled = true;
        // The normal speed is kept for two checks: how far the game sped up, and whether it came
        // back.
        float own = GameTime.Scale, fastest = 0;
        TeamBattleRemote.StartQueue(battle);
        // Ten lines of talk pile up before a single step is run. Play is not used, because its 600
        // frames would pass before anybody could look at the speed.
        for (int i = 0; i < 10; i++) TeamBattleClient.OnFrame(TeamBattleClient.TAct, 1, WireJson.Write(new ActPayload { kind = "say", arg = "……" }));
        for (int i = 0; i < 600; i++)
        {
            Host.Step();
            fastest = Math.Max(fastest, GameTime.Scale);
        }
        // The peak must be exactly twice the normal speed, and once the queue is empty the normal
        // speed must be back.
        Assert.Equal((2 * own, own), (fastest, GameTime.Scale));
    }

    [Fact]
    public void An_enemys_shell_lands_at_the_guests_too()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        var (hero, enemy) = (battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!, battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!);
        // The name of the shell is read from the action's own template, so the test follows if
        // that template gets another effect.
        string shell = Templates.Need("Prefab/Action/Action_EnemyPao").Need<Action_EnemyPao>().defAnimObj!.Name;
        TeamBattleRemote.StartQueue(battle);
        TeamBattleClient.OnFrame(TeamBattleClient.TAct, 1, WireJson.Write(new ActPayload
        {
            kind = "enemy", who = TeamBattleClient.WhoOf(enemy), arg = "Action_EnemyPao", targets = TeamBattleClient.KeysOf([hero]),
        }));
        // Looks among the hero's children, since the shell has to appear at the target and not at
        // the shooter. Comparing only the beginning of the name allows for a suffix on the copy.
        // It is watched step by step because the effect may soon be gone.
        TestGame.Until(() => hero.Entity.Children.ToArray().Any(effect => effect.Name.StartsWith(shell, StringComparison.Ordinal)));
    }

    [Fact]
    public void A_tank_that_is_wrecked_or_lost_at_the_host_is_so_here()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        // The opening party must have at least two units in tanks: one tank is wrecked, the other
        // is rented and lost.
        var drivers = battle.battlers.FindAll(unit => unit is { battlerTeam: BattlerTeam.Player, tankStat: not null });
        var (driver, renter) = (drivers[0], drivers[1]);
        // Both tanks are held on to here, because the units let go of them during the replay.
        var (wreck, rented) = (driver.tankStat!, renter.tankStat!);
        rented.isRent = true;
        TeamBattleRemote.StartQueue(battle);

        // A wreck is told as getting off, with no id behind the @. A lost tank has a kind of its
        // own and names the tank, since it has to leave the save as well as the battle.
        Play((TeamBattleClient.TAct, new ActPayload { kind = "updown", arg = TeamBattleClient.WhoOf(driver) + "@" }),
            (TeamBattleClient.TAct, new ActPayload { kind = "tankgone", arg = $"{TeamBattleClient.WhoOf(renter)}@{rented.id}" }));
        Assert.Null(driver.tankStat);
        Assert.Null(renter.tankStat);
        Assert.DoesNotContain(rented, SaveManager.GetSavePlayer()!.tanks);
        // Posted so that it runs inside the game loop, as a wish of the player himself would. It
        // must not undo what the host has said.
        Host.Post(() => driver.OnChangeUpdown(null));
        Host.Frames(5);
        Assert.Null(driver.tankStat);       // not in this battle
        // The wreck is a matter of this battle only: after the restore the tank may no longer
        // count as Broken.
        TankStat.RestoreBattleBrokenParts();
        Assert.NotEqual(TankEquipSituation.Broken, wreck.tankSituation);
    }

    [Fact]
    public void A_guest_sees_which_affixes_strike_and_what_they_do_to_his_tank()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        var (driver, enemy) = (battle.battlers.Find(unit => unit is { battlerTeam: BattlerTeam.Player, tankStat: not null })!, battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!);
        // The expected text comes from the same function that names affixes in battle, so the test
        // does not depend on the wording.
        string who = TeamBattleClient.WhoOf(driver), proc = BattleCombatText.ProcName(BuffID.affix_fanji);
        // The frame names a part by its place in this list, so host and guest must have the parts
        // in the same order.
        var parts = driver.tankStat!.Parts.ToList();
        var gun = parts.Find(part => part.tankSituation == TankEquipSituation.OK)!;
        TeamBattleRemote.StartQueue(battle);

        // Sent without Play, because the affix text is looked for while it is recent.
        TeamBattleClient.OnFrame(TeamBattleClient.TDamage, 1, WireJson.Write(new DamagePayload { who = who, atk = TeamBattleClient.WhoOf(enemy), dmg = 1, hp = 5, defenderAffixText = proc }));
        TestGame.Until(() => BattleCombatText.Recent(driver) == proc);
        // The three fields are the unit's key, the index of the part and its new condition as a
        // number.
        Play((TeamBattleClient.TAct, new ActPayload { kind = "part", arg = $"{who}@{parts.IndexOf(gun)}@{(int)TankEquipSituation.Broken}" }));
        Assert.Equal(TankEquipSituation.Broken, gun.tankSituation);
        // The restore must bring back a part that was broken by a frame just as it would one
        // broken here.
        TankStat.RestoreBattleBrokenParts();
        Assert.Equal(TankEquipSituation.OK, gun.tankSituation);
    }

    [Fact]
    public void A_guest_sees_a_monster_recoil_and_dive()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin("EG_20004");
        var (hero, shark) = (battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!, battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!);
        // The sprite from before the dive is kept, as it must be exchanged when the buff comes and
        // return when the buff goes.
        var (who, above) = (TeamBattleClient.WhoOf(shark), shark.spriteRenderer!.Sprite);
        TeamBattleRemote.StartQueue(battle);

        TeamBattleClient.OnFrame(TeamBattleClient.TDamage, 1, WireJson.Write(new DamagePayload { who = who, atk = TeamBattleClient.WhoOf(hero), dmg = 200, hp = 1600 }));
        // The recoil is caught while it plays; after a full run of Play it could be over.
        TestGame.Until(() => shark.Get<BattleHitReaction>() is { playing: true });
        // In the text + puts the buff on and - takes it off. The change of sprite has to follow
        // from that alone.
        Play((TeamBattleClient.TBuff, $"{who}|{BuffID.UnderTheGround}|+|1|1||"));
        Assert.NotEqual(above, shark.spriteRenderer.Sprite);
        Play((TeamBattleClient.TBuff, $"{who}|{BuffID.UnderTheGround}|-|0|0||"));
        Assert.Equal(above, shark.spriteRenderer.Sprite);
    }

    /// <summary>A weapon without a limit has a count of -1.</summary>
    [Fact]
    public void Only_shots_that_are_counted_can_run_out()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        var driver = battle.battlers.Find(unit => unit is { battlerTeam: BattlerTeam.Player, tankStat: not null })!;
        var (first, second) = (driver.tankStat!.holes[0]!, driver.tankStat.holes[1]!);
        (first.ammoNum, second.ammoNum) = (5, -1);
        TeamBattleRemote.StartQueue(battle);
        // The value is the number of shots left, not the number fired: 5 becomes 3, where a
        // subtraction would give 2. The weapon with -1 must keep it and not count as empty.
        Play((TeamBattleClient.TCost, Left(first, 0, 3)), (TeamBattleClient.TCost, Left(second, 1, -1)));
        Assert.Equal((3, -1), (first.ammoNum, second.ammoNum));

        // Names the weapon by its item id and by its hole, so that two weapons of one tank can be
        // told apart.
        CostPayload Left(ItemInstance weapon, int hole, int value) => new() { who = TeamBattleClient.WhoOf(driver), kind = "Ammo", itemId = weapon.id, hole = hole, value = value, full = 1 };
    }

    [Fact]
    public void Shields_break_and_enemies_come_as_at_the_host()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        var hero = battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!;
        // The affix marks this very piece of equipment, to show below that breaking it keeps what
        // it carried.
        hero.actorStat!.equiped[4] = new("ec_0001", 1, false, 0, 0) { affixId = "kept" };
        TeamBattleRemote.StartQueue(battle);

        // Behind a lost line the list of all enemies may come before the word of the last one.
        TeamBattleRemote.EnqueueFrame(TeamBattleClient.TSetup, WireJson.Write(new SetupPayload { enemies = "Enemy_0207@2@82@菇Z", enemyPos = "1.50,-1.25" }));
        // The summon names the same enemy as the list before it, so it must find him there and not
        // put a second one beside him.
        Play((TeamBattleClient.TAct, new ActPayload { kind = "shieldbroken", arg = TeamBattleClient.WhoOf(hero) }),
            (TeamBattleClient.TAct, new ActPayload { who = "e:菇Z", kind = "summon", arg = "Enemy_0207|1.50,-1.25|菇Z|2" }));
        Assert.Single(battle.battlers, unit => unit.battlerName == "菇Z");
        // The broken shield is another item, ec_5000, but the affix of the old one has gone over
        // to it.
        Assert.Equal(("ec_5000", "kept"), (hero.actorStat.equiped[4]!.id, hero.actorStat.equiped[4]!.affixId));
        var called = (Battler)BattleUnitId.LegacyFindByWho("e:菇Z")!;
        // Level and place are those from the frames: 2, and 1.50,-1.25 read as numbers with a
        // point whatever the machine's language.
        Assert.Equal((true, 2, new Vector3(1.5f, -1.25f, 0)), (called.Entity.Shown, called.legendLevel, called.Entity.LocalPosition));
    }

    /// <summary>The menu must not open on an old state.</summary>
    [Fact]
    public void A_frame_that_was_lost_is_played_in_its_place()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        TeamBattleRemote.StartQueue(battle);
        // In this test frame n sets the turn to n + 1, so the turn number tells which frame was
        // played last.
        Tell(1, TeamBattleClient.TTurnStart, new TurnPayload { turnNum = 2 });
        Tell(3, TeamBattleClient.TTurnStart, new TurnPayload { turnNum = 4 });
        // Frame 3 has arrived without frame 2. Thirty frames later it must still be held back,
        // with the turn at 2.
        Host.Frames(30);
        Assert.Equal(2, battle.turnNum);
        Tell(2, TeamBattleClient.TTurnStart, new TurnPayload { turnNum = 3 });
        // Ending at 4 shows the order as well: had frame 3 been played before frame 2, the turn
        // would now be 3.
        Host.Frames(5);
        Assert.Equal(4, battle.turnNum);

        // Nobody has it any more.
        Tell(5, TeamBattleClient.TTurnStart, new TurnPayload { turnNum = 6 });
        // Frame 4 never comes. After the wait the queue has to give it up and play frame 5, or the
        // battle would stand still for good.
        Host.Frames(600);
        Assert.Equal(6, battle.turnNum);

        // The host has sent the last one of a round again, so the next one waits for nothing.
        Tell(0, TeamBattleClient.TResendRep, new ResendPayload { t = TeamBattleClient.TTurnStart, s = 6, d = WireJson.Write(new TurnPayload { turnNum = 7 }) });
        // The answer itself travels under number 0; the frame inside it has its own number, 6.
        // With that the gap is closed and frame 7 can follow at once.
        Tell(7, TeamBattleClient.TTurnStart, new TurnPayload { turnNum = 8 });
        Host.Frames(5);
        Assert.Equal(8, battle.turnNum);

        // A menu can open between two full states, and needs the first.
        foreach (int number in (int[])[8, 9]) Tell(number, TeamBattleClient.TState, new StatePayload { turn = number + 1 });
        // Each turn has to be seen in its order. If the later state simply replaced the earlier
        // one, turn 9 would never show and the first wait would fail.
        foreach (int turn in (int[])[9, 10]) TestGame.Until(() => battle.turnNum == turn);

        // Nobody waits for more than the host sends again.
        Tell(10 + FrameRing.Quota + 1, TeamBattleClient.TTurnStart, new TurnPayload { turnNum = 11 });
        // Frame 10 is the next one due, so 10 up to 10 + Quota are missing, which is Quota + 1
        // frames. That is more than can be asked for, so five frames are enough to go on.
        Host.Frames(5);
        Assert.Equal(11, battle.turnNum);

        // The number has to be noted before the frame is handed over, since OnFrame itself is not
        // given one.
        static void Tell(int number, int type, object body)
        {
            TeamBattleClient.NoteInboundEnvelope(WireJson.Write(new BattleFrameMsg { seq = number }));
            TeamBattleClient.OnFrame(type, 1, WireJson.Write(body));
        }
    }

    [Fact]
    public void A_weapon_stays_in_the_hand_until_its_last_shot()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        var (hunter, enemy) = (battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!, battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!);
        // On foot he is offered the weapons he holds himself, not those of a tank.
        hunter.tankStat = null;
        // Looks up the item behind each command and takes the first whose action keeps the weapon
        // in the hand. A command without an item id is looked up under an empty key instead of
        // failing.
        var gun = hunter.GetBattleCommandPageAtk(0, 99).page.Find(command => DataUtil.itemDataDic.GetValueOrDefault(command.originId ?? "")?.Get<BaseAtkAction>() is { holdWeapon: true })!;
        TeamBattleRemote.StartQueue(battle);
        foreach (int left in (int[])[2, 1])
        {
            Play((TeamBattleClient.TAct, new ActPayload { who = TeamBattleClient.WhoOf(hunter), kind = "shot", arg = gun.originId!, actObj = $"{gun.originType}", targets = TeamBattleClient.KeysOf([enemy]), times = left }));
            // With two shots left the weapon must still hang on him after the replay; with one,
            // that shot was the last and the weapon must be gone.
            Assert.Equal(left > 1, hunter.Entity.Find(ActionUtil.HeldWeapon) != null);
        }
    }
}
