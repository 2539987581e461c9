/*
 * Checks the sums and the conditions of a tank: load and SP, repair prices, and how its parts
 * break in battle and recover after it. DefineTank has to run before a TankStat is made, because
 * the constructor takes holes, computer and engine from the tables. In battle, damage goes through
 * OnGetOverDamage to the parts in hidespList. RestoreBattleBrokenParts is static and takes no
 * tank, so what it puts back is remembered outside the test.
 */
namespace Vantor.Tests.core;

public class TankTests
{
    /// <summary>
    /// The engine carries 12. Chassis 4.5, engine 1.5, gun 3 and computer 0.5 weigh 9.5 together,
    /// which leaves 2.5 to spare. The tests below count on these numbers.
    /// </summary>
    static void DefineTank(TankRace race = TankRace.Wheeled)
    {
        DataUtil.itemDataDic.Define("engine", data => { data.itemType = ItemType.TankEngine; data.value = 12; data.weight = 1.5f; data.gold = 999; });
        DataUtil.itemDataDic.Define("gun", data => { data.itemType = ItemType.TankMain; data.weight = 3; data.ammoNum = 8; data.gold = 1000; });
        DataUtil.itemDataDic.Define("computer", data => { data.itemType = ItemType.TankComputer; data.weight = 0.5f; data.hit = 15; data.miss = 4; });
        DataUtil.tankConfigDic.Define("t", config =>
        {
            (config.weight, config.def, config.tankRace, config.initItemMax) = (4.5f, 15, race, 9);
            config.tankWeaponTypes = [TankWeaponType.Main, 0, TankWeaponType.Special, 0, 0];
            (config.holes, config.computer, config.engine) = (["gun", "", "", "", ""], ["computer", ""], ["engine", ""]);
        });
    }

    [Fact]
    public void A_new_tank_turns_its_spare_load_into_SP()
    {
        using var game = TestGame.Bare();
        DefineTank();
        var tank = new TankStat("t", idRandom: false);
        // Each unit of spare load gives 100 SP: 2.5 makes 250.
        Assert.Equal(("t", 250, 9, TankWeaponType.Special), (tank.id, tank.sp, tank.itemMax, tank.holeTypes[2]));
        Assert.Equal(("gun", 8, "computer", "engine"), (tank.holes[0]!.id, tank.holes[0]!.ammoNum, tank.computer[0]!.id, tank.engine[0]!.id));

        tank.items.Add(new("gun", 5, false, 0, 0));         // weighs once, whatever its number
        tank.ammos.Add(new("gun", 5, false, 0, 0));
        Assert.Equal(0, tank.GetSpMax());                   // never below

        tank.items.Clear();
        tank.dipanWeightChange = -1;
        // The chassis is lighter by 1, so 3.5 are spare. The entry in ammos is still there and
        // weighs nothing.
        Assert.Equal(350, tank.GetSpMax());
        // The answer tells whether the tank is full: 250 + 99 is one short of 350. The next call
        // goes beyond it and is cut to 350.
        Assert.False(tank.OnAddSp(99));
        Assert.True(tank.OnAddSp(300));
        Assert.Equal(350, tank.sp);
        // Full SP uses up just what was spare: 8.5 + 3.5 = 12.
        Assert.Equal(12f, tank.GetWeightNow(includeSp: true), 0.001f);
        tank.isRent = true;
        // A rented tank does not profit from the changed chassis weight, so it is back at 9.5 and
        // 250 SP.
        Assert.Equal(250, tank.GetSpMax());
    }

    [Theory]
    [InlineData(TankRace.Wheeled, 13.2f)]
    [InlineData(TankRace.Armored, 12f)]
    public void An_engines_affix_suits_one_kind_of_chassis(TankRace race, float expected)
    {
        using var game = TestGame.Bare();
        DefineTank(race);
        var tank = new TankStat("t", idRandom: false);
        (tank.engine[0]!.affixId, tank.engine[0]!.affixStar) = (BuffID.affix_lunshi, 4);
        // At star 4 the affix adds a tenth, 12 × 1.1 = 13.2, on wheels only; the armoured chassis
        // keeps 12.
        Assert.Equal(expected, tank.GetWeightMax(), 0.0001f);
    }

    [Fact]
    public void Damaged_parts_help_less_and_cost_repairs()
    {
        using var game = TestGame.Bare();
        DefineTank();
        var tank = new TankStat("t", idRandom: false) { dipanDefLevel = 3 };
        tank.holes[2] = new("gun", 1, false, 0, 0);
        Assert.Equal((false, 0, 17, 15), (tank.IsNeedRepair(), tank.GetRepaiGold(1), tank.GetDipanDef(), tank.GetHit()));

        tank.computer[0]!.tankSituation = TankEquipSituation.Injure;
        tank.engine[0]!.tankSituation = TankEquipSituation.Injure;
        tank.holes[0]!.tankSituation = tank.tankSituation = TankEquipSituation.Broken;
        // An injured computer gives half, rounded down: 15 becomes 7 and 4 becomes 2.
        Assert.Equal((7, 2, 0.07f), (tank.GetHit(), tank.GetMiss(), tank.GetComputerHitRate()));
        // The broken gun in hole 0 is passed over, so the one in hole 2 is the first that can
        // fire.
        Assert.Equal((tank.holes[2], 2), tank.GetFirstTankWeaponItemInstance());
        // 300 for the chassis, a tenth of 1000 for the broken gun, and a twentieth of 999 for the
        // injured engine, with the fraction dropped. The computer has no price and adds nothing.
        Assert.Equal(300 + 100 + 49, tank.GetRepaiGold(1));
        Assert.Equal(224, tank.GetRepaiGold(0.5f));         // 224.5

        tank.HandleRepairAll();
        Assert.False(tank.IsNeedRepair());
        tank.holes = new ItemInstance?[5];
        Assert.Equal((null, -1), tank.GetFirstTankWeaponItemInstance());
    }

    /// <summary>
    /// Leaves the gun as the only part that can be hit, so that no other part can take the damage.
    /// It also sets the damage limit to 0; a test that wants another limit must set it after this
    /// call.
    /// </summary>
    static TankEquipHideSp OnlyPart(TankStat tank, int tehp)
    {
        BattleTuning.PartBreakMinDamage = 0;
        var part = new TankEquipHideSp(tank, tank.holes[0]!, 0) { tehp = tehp, tebroken = -10 };
        tank.hidespList = [part];
        return part;
    }

    /// <summary>
    /// The part starts with 10 and breaks at -10. 15 leaves -5, injured; 4 more leaves -9, still
    /// injured; 5 more instead reaches -10, broken.
    /// </summary>
    [Theory]
    [InlineData(new[] { 9 }, TankEquipSituation.OK, TankEquipSituation.OK)]
    [InlineData(new[] { 15 }, TankEquipSituation.Injure, TankEquipSituation.Injure)]
    [InlineData(new[] { 15, 4 }, TankEquipSituation.Injure, TankEquipSituation.Injure)]
    [InlineData(new[] { 15, 5 }, TankEquipSituation.Broken, TankEquipSituation.Injure)]
    [InlineData(new[] { 25 }, TankEquipSituation.Broken, TankEquipSituation.OK)]
    [InlineData(new[] { 25, 25 }, TankEquipSituation.Broken, TankEquipSituation.OK)]
    public void Parts_wear_down_and_broken_ones_come_back_after_the_battle(int[] hits, TankEquipSituation inBattle, TankEquipSituation afterwards)
    {
        using var game = TestGame.Bare();
        DefineTank();
        var tank = new TankStat("t", idRandom: false);
        OnlyPart(tank, tehp: 10);
        foreach (int hit in hits) tank.OnGetOverDamage(hit, forceBreak: false);
        Assert.Equal(inBattle, tank.holes[0]!.tankSituation);
        // Only breaking is undone, back to the condition just before it: injured after 15 and 5,
        // whole after 25. An injury alone stays. A second hit on a broken part must not replace
        // what was remembered.
        TankStat.RestoreBattleBrokenParts();
        Assert.Equal(afterwards, tank.holes[0]!.tankSituation);
    }

    [Fact]
    public void Little_damage_harms_no_part_unless_it_must_break()
    {
        using var game = TestGame.Bare();
        DefineTank();
        var tank = new TankStat("t", idRandom: false);
        var part = OnlyPart(tank, tehp: 10);
        BattleTuning.PartBreakMinDamage = 500;
        Assert.Null(tank.OnGetOverDamage(400, forceBreak: false));
        Assert.Equal(10, part.tehp);
        // A forced break needs neither damage nor the limit, and returns the part it broke.
        Assert.Same(part, tank.OnGetOverDamage(0, forceBreak: true));
        Assert.Equal(TankEquipSituation.Broken, tank.holes[0]!.tankSituation);
        // The only part is broken already, so even a forced hit finds nothing.
        Assert.Null(tank.OnGetOverDamage(9999, forceBreak: true));
    }

    [Fact]
    public void A_save_written_in_battle_holds_the_parts_as_they_were_before()
    {
        using var game = TestGame.Bare();
        DefineTank();
        var tank = new TankStat("t", idRandom: false);
        tank.computer[0]!.tankSituation = TankEquipSituation.Broken;
        tank.InitOnBattleStart(new ActorStat());
        // The computer was broken before and is left out, as are the empty holes. The entry
        // without an item is the chassis.
        Assert.Equal(["gun", "engine", null], tank.hidespList.Select(part => part.itemInstance?.id));
        while (tank.hidespList.Count > 0) tank.OnGetOverDamage(0, forceBreak: true);

        TankEquipSituation[] Conditions() => [tank.tankSituation, tank.holes[0]!.tankSituation, tank.computer[0]!.tankSituation, tank.engine[0]!.tankSituation];
        // The parts are put back just while the delegate runs, and the next line finds them broken
        // again. The computer reads as broken even here, since that happened before the battle.
        Assert.Equal([0, 0, TankEquipSituation.Broken, 0], TankStat.WithPartsAsBeforeBattle(Conditions));
        Assert.All(Conditions(), condition => Assert.Equal(TankEquipSituation.Broken, condition));
        tank.HandleRepairAll();
        // Restoring after a repair must not bring old damage back.
        TankStat.RestoreBattleBrokenParts();
        Assert.False(tank.IsNeedRepair());
    }
}
