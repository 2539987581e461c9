/*
 * Checks what a battle reports to the outside and draws over its units: the event log, the damage
 * tally, events for the bridge, floating numbers, labels, name tags and skin badges. Data goes in
 * through static classes and is read back as exact text, so a change of format or field order
 * fails here. Things drawn hang as named children under a unit or the canvas, and some are brought
 * up to date only when a frame runs.
 */
using Vantor.Engine;
using Vantor.Testing;
using VantorMirrorBattle;
using VantorNet;
using VantorNet.WorldBoss;

namespace Vantor.Tests;

public class BattleReportTests
{
    [Fact]
    public void The_log_keeps_the_oldest_events_and_prints_a_line_for_each()
    {
        using var game = TestGame.Bare();
        Assert.Equal("", BattleEventLog.Digest());
        BattleEventLog.Add(new() { kind = BattleEventKind.Damage, turn = 3, fromUnit = "A", toUnit = "B", value = 25, hpAfter = 80, isCrit = true, note = "unseen" });
        BattleEventLog.Add(new() { kind = BattleEventKind.Act, hpAfter = -1, isShieldBroken = true, isPartBreak = true });
        // A line holds kind, turn, from, to, value, hp afterwards and three flags for critical,
        // shield and part, with a dash for one not set. The note is left out.
        Assert.Equal("1|3|A|B|25|80|C--\n10|0|||0|-1|-SP\n", BattleEventLog.Digest());

        // Two events are in already, so of these only turns 0 to Cap - 3 find room and the last
        // two are turned away.
        for (int i = 0; i < BattleEventLog.Cap; i++) BattleEventLog.Add(new() { kind = BattleEventKind.Miss, turn = i });
        Assert.Equal((BattleEventLog.Cap, BattleEventLog.Cap - 3), (BattleEventLog.Count, BattleEventLog.Snapshot()[^1].turn));
    }

    [Fact]
    public void Damage_counts_by_account_and_never_for_enemies()
    {
        using var game = TestGame.Bare();
        Assert.Equal("", BattleDamageTally.SnapshotText());
        foreach (var (who, damage) in ((string, int)[])[("2000:dog", 3), ("1001:main1", 10), ("e:ant", 100), ("1001:main2", 5), ("0:main1", 7), ("main1", 9), (":main1", 9), ("x:main1", 9), ("1001:main1", 0), ("", 4)])
            BattleDamageTally.Add(who, damage);
        Assert.Equal("2000\u00013\u00021001\u000115\u00020\u00017", BattleDamageTally.SnapshotText());
        Assert.Equal([(1001, 15), (2000, 3)], BattleDamageTally.SnapshotAccounts().Select(sum => (sum.accountId, sum.damage)));

        // The correction touches this one unit and stops at zero: main2 falls from 5 to 0 and
        // main1 keeps 10. Taken from the sum it would have left 6.
        BattleDamageTally.Correct("1001:main2", -9);
        Assert.Equal([10, 3], BattleDamageTally.SnapshotAccounts().Select(sum => sum.damage));
    }

    [Fact]
    public void Events_are_sound_json_whatever_a_player_has_typed()
    {
        using var game = TestGame.Bare();
        BattleEventHooks.EmitTip("", "#fff", 1);
        BattleEventHooks.EmitTip("a\"\\\n\u0001b", null, 1.005f);
        Assert.Equal("battleTip\u0001{\"text\":\"a\\\"\\\\\\nb\",\"color\":\"\",\"dur\":1.01}", HotfixBridge.PeekEvent(0));

        // With the tip that makes 40 events for 32 places. Here the oldest give way, unlike in the
        // log: the tip and phases 0 to 6 are gone, and 7 comes first.
        for (int i = 0; i < 39; i++) BattleEventHooks.EmitPhase(i.ToString(), null);
        Assert.Equal((32, "battlePhase\u0001{\"phase\":\"7\",\"tag\":\"\"}"), (HotfixBridge.EventCount, HotfixBridge.PeekEvent(0)));
    }

    /// <summary>
    /// Only Broken sets the broken flag; the same negative hp is told in both rows and does not
    /// decide it.
    /// </summary>
    [Theory]
    [InlineData(TankEquipSituation.Injure, "\"situation\":\"Injure\",\"broken\":false,\"hp\":-2,\"hpMin\":-5,")]
    [InlineData(TankEquipSituation.Broken, "\"situation\":\"Broken\",\"broken\":true,\"hp\":-2,\"hpMin\":-5,")]
    public void A_damaged_part_is_told_with_its_condition(TankEquipSituation situation, string expected)
    {
        using var game = TestGame.Bare();
        // The part takes its id from the hull's config, which has to be registered before the part
        // is made.
        DataUtil.tankConfigDic["hull"] = new Entity("hull").Add<TankConfig>();
        var tank = new TankStat { id = "tank1", dipanId = "hull" };
        var part = new TankEquipHideSp(tank, 1) { tehp = -2, tebroken = -5 };
        part.SetTankEquipSituation(situation);
        BattleEventHooks.EmitPartState(tank, part);
        Assert.Contains("\"partId\":\"hull\",\"partName\":\"底盘\",\"isDipan\":true," + expected, HotfixBridge.PeekEvent(0));
    }

    [Fact]
    public void Numbers_are_told_and_drawn_unless_they_are_switched_off()
    {
        using var game = TestGame.Bare();
        var battle = BattleStage.Open();
        battle.battleCanvas = new Entity("Field").Add<PictureView>();
        battle.battleCamera = new Entity("Camera").Add<WorldCamera>();
        battle.Entity.Add(battle.battleCanvas.Entity);
        battle.Entity.Add(battle.battleCamera.Entity);
        var enemy = BattleStage.Enemy("ant");
        enemy.Entity.Position = new(1.5f, 2, 0);

        // A damage of 0 is no number to show, and a miss is silent while the switch is off.
        // Neither may even create the view on the canvas.
        BattleFloatEvent.Emit(enemy, 0, BattleFloatEvent.Kind.Enemy, false);
        BattleTuning.ShowDamageFloat = false;
        BattleFloatEvent.EmitMiss(enemy);
        Assert.Equal((0, null), (HotfixBridge.EventCount, battle.battleCanvas.Entity.Get<ArenaDamageFloat>()));

        BattleTuning.ShowDamageFloat = true;
        BattleTuning.FloatDur = 0.2f;
        BattleFloatEvent.EmitMiss(enemy);
        Assert.Equal("damageFloat\u0001{\"dmg\":0,\"kind\":4,\"crit\":false,\"superCritical\":false,\"x\":1.5,\"y\":2,\"z\":0,\"size\":0.062,\"rise\":1.2,\"dur\":0.2,\"critScale\":1.4}", HotfixBridge.PeekEvent(0));

        // The miss took place 0, so damage 1 to 31 fill the other places of 32. Then the oldest
        // are written over: 32 goes to place 0 and 33 to place 1, while 2 still stands in its own.
        for (int damage = 1; damage <= 33; damage++) BattleFloatEvent.Emit(enemy, damage, BattleFloatEvent.Kind.Enemy, true);
        var numbers = battle.battleCanvas.Entity.Need<ArenaDamageFloat>().numbers;
        Assert.Equal((ArenaDamageFloat.Capacity, "32", "33", "2"), (numbers.Count, numbers[0].Text.Content, numbers[1].Text.Content, numbers[2].Text.Content));
        Assert.Equal(0.75f, numbers[1].Duration);
        // The numbers have to outlive their unit. 0.75 seconds are 45 frames at 60 a second, so
        // one is still seen after 43 and all are gone after 47.
        enemy.Entity.Destroy();
        Host.Frames(43);
        Assert.True(numbers[1].Active);
        Host.Frames(4);
        Assert.DoesNotContain(numbers, number => number.Active || number.Text.Entity.Shown);
    }

    [Fact]
    public void Names_of_effects_stack_while_they_are_seen()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var hero = BattleStage.Member("main1");
        // An unknown affix and these label texts are filtered out, so no name is recorded.
        BattleCombatText.Trigger(hero, "affix_shuangdan_unknown");
        BattleCombatText.ShowLabel(hero, "词条触发 / 电光石火+3 / 电光火石·极");
        Assert.Null(BattleCombatText.Recent(hero));

        BattleCombatText.Trigger(hero, BattleCombatText.HuProc);
        Host.Frames(30);
        // 终战一击 is named again and gets its time anew, not a second line; without that it would be
        // gone at the check 60 frames later. 词条触发 is filtered out once more.
        BattleCombatText.ShowLabel(hero, "终战一击 / 词条触发 / 爆伤");
        Host.Frames(60);
        Assert.Equal("爆伤 / 终战一击", BattleCombatText.Recent(hero));
        Assert.Equal("爆伤\n终战一击", hero.Entity.Need("CombatAffix").Need<Text>().Content);
        Host.Frames(12);
        Assert.Equal("", hero.Entity.Need("CombatAffix").Need<Text>().Content);
        BattleCombatText.SuperCritical(hero);
        BattleCombatText.Trigger(hero, BattleCombatText.DesertWarProc);
        Assert.Equal("超会 / 漠灵垂恩", BattleCombatText.Recent(hero));
        Host.Frames(1);
        Assert.True(hero.Entity.Need("Desert War Blade").On);

        // A fall clears the label at the next frame, long before its time is up.
        hero.actorStat!.hp = 0;
        Host.Frames(1);
        Assert.Equal("", hero.Entity.Need("CombatAffix").Need<Text>().Content);
    }

    [Fact]
    public void Conditions_stand_over_a_unit_and_read_normally_on_a_mirrored_one()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var enemy = BattleStage.Enemy("robot");
        // The negative width mirrors everything under the unit. The text has to turn itself back,
        // seen from the positive M11, and keep its height of 0.8 in world units.
        enemy.Entity.Scale = new(-2, 2, 1);
        enemy.enemyConfig!.battlerType = BattlerType.Mechanical;
        enemy.AddBuffWithIntensity(BuffID.zhongGangdan, 3, 9);
        enemy.AddBuffWithIntensity(BuffID.ningsong, 3, 10);
        Assert.Equal("破防x5\n拧松", BattleCombatText.Status(enemy));
        Host.Frames(1);
        var text = enemy.Entity.Need("CombatStatus").Need<Text>();
        var (min, max) = text.Drawn;
        Assert.True(text.Entity.World.M11 > 0);
        Assert.Equal(0.8f, (max.Y - min.Y) * text.Entity.World.M22, 3);
        enemy.enemyHp = 0;
        Assert.Equal("", BattleCombatText.Status(enemy));
    }

    [Fact]
    public void A_mate_is_named_once_over_the_highest_unit()
    {
        using var game = TestGame.Bare();
        var battle = BattleStage.Open();
        NetSession.AccountId = 1;
        // The name looks like markup on purpose: it has to appear letter by letter, so the text's
        // Tags are off.
        BattleUnitId.SetAccountDisplayName(2, "<b>小石");
        Battler mine = BattleStage.Member("main1"), low = BattleStage.Member("main2"), high = BattleStage.Member("main3"), alike = BattleStage.Member("main4");
        // The player's own unit is the highest at 9 but gets no tag. Of the mate's units two share
        // height 2, and the first of them wins.
        foreach (var (unit, height) in new[] { (mine, 9), (low, 1), (high, 2), (alike, 2) }) unit.Entity.Position = new(0, height, 0);
        foreach (var unit in new[] { low, high, alike }) BattleUnitId.RegisterUnit(unit, 2);

        BattleMateTag.Refresh(battle);
        BattleMateTag.Refresh(battle);
        Assert.Equal("<b>小石", high.Entity.Need("MateNameTag").Need<Text>().Content);
        Assert.False(high.Entity.Need("MateNameTag").Need<Text>().Tags);
        // At height 0 this unit loses the tag to alike, and the old tag must go with it.
        high.Entity.Position = default;
        BattleMateTag.Refresh(battle);
        Assert.Equal([alike], battle.battlers.Where(unit => unit.Entity.Find("MateNameTag") != null));
    }

    [Fact]
    public void Stars_stand_at_the_rear_of_a_tank_with_a_skin()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var hero = BattleStage.Member("main1");
        hero.tankStat = new TankStat { id = "tank1" };
        var model = new Entity(TankModel.Name);
        model.Add<SpriteRenderer>().Sprite = new("hull", new Picture(64, 32, new byte[64 * 32 * 4]), (0, 0, 64, 32), new(0.5f, 0));
        hero.Entity.Add(model);
        var text = BattleCombatText.Watch(hero)!;

        // None of these earns a badge: no skin, no stars, 8 stars, or the family plain. 7 and 2
        // stars do below.
        foreach (var skin in new WbVehicleSkin?[] { null, new() { family = "desert" }, new() { family = "desert", star = 8 }, new() { family = "plain", star = 3 } })
        {
            text.ShowSkin(skin);
            Assert.Null(hero.Entity.Find(BattleSkinBadge.BadgeName));
        }
        text.ShowSkin(new() { family = "desert", star = 7 });
        var badge = hero.Entity.Need(BattleSkinBadge.BadgeName);
        Assert.Equal("7", badge.Need("星级数字").Need<Text>().Content);
        Assert.InRange(badge.Position.X, 1, 2);
        Assert.True(hero.Entity.Need(BattleSkinBadge.AuraName).On);

        // On the enemy side the rear lies the other way, so the same badge moves to a negative x.
        hero.battlerTeam = BattlerTeam.Enemy;
        text.ShowSkin(new() { family = "thunder", star = 2 });
        Assert.InRange(badge.Position.X, -2, -1);
        Assert.False(hero.Entity.Need(BattleSkinBadge.AuraName).On);
        Host.Frames(1);
        Assert.False(badge.On);
    }

    /// <summary>
    /// In the log value is 1 for opening and 0 for closing, and hpAfter carries the count of
    /// openings. That count starts again at 1 when the window opens after a close, while the closes
    /// add up until another turn comes.
    /// </summary>
    [Fact]
    public void The_log_tells_how_often_the_players_could_choose_in_a_round()
    {
        using var game = TestGame.Bare();
        BattleCommandWindow.Open(3, "");
        BattleCommandWindow.Open(3, "again");
        Assert.Equal((true, 2, "again"), (BattleCommandWindow.IsOpen, BattleCommandWindow.OpensThisTurn, BattleCommandWindow.LastNote));
        BattleCommandWindow.Close(3, "");
        BattleCommandWindow.Open(3, "");
        BattleCommandWindow.Close(3, "");
        Assert.Equal((false, 1, 2), (BattleCommandWindow.IsOpen, BattleCommandWindow.OpensThisTurn, BattleCommandWindow.ClosesThisTurn));
        BattleCommandWindow.Close(4, "");
        Assert.Equal(1, BattleCommandWindow.ClosesThisTurn);
        Assert.Equal([(3, 1, 1), (3, 1, 2), (3, 0, 2), (3, 1, 1), (3, 0, 1), (4, 0, 1)], BattleEventLog.Snapshot().Select(e => (e.turn, e.value, e.hpAfter)));
    }
}
