/*
 * Checks how battle commands are built from weapons, shells and skills, when they may be used, and
 * where a tank's shot starts. A test first opens a bare game or a world, then the stage, and only
 * then adds members, because they are put into the stage's BattleManager. Define supplies item
 * definitions where a test needs them, and AssertUse compares the answer of CheckCanUse with the
 * message it leaves.
 */
namespace Vantor.Tests;

public class BattleCommandTests
{
    /// <summary>
    /// Puts the definition into the shared dictionary under its id, replacing one that is already
    /// there, and returns it so that a caller can set further fields.
    /// </summary>
    static ItemData Define(string id, ItemType type, int times = 1, AttackRange range = AttackRange.SingleEnemy)
    {
        var data = new Entity(id).Add<ItemData>();
        (data.id, data.itemType, data.attackTimes, data.attackRange) = (id, type, times, range);
        return DataUtil.itemDataDic[id] = data;
    }

    [Fact]
    public void A_weapon_without_a_definition_shoots_once_at_one_enemy()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var hero = BattleStage.Member("main1");
        Define("gun", ItemType.HumanWeapon, 3, AttackRange.AllEnemy).weaponDistanceType = WeaponDistanceType.LongDistance;

        var shot = BattleCommand.NewForHumanWeapon(hero, new ItemInstance { id = "gun" });
        Assert.Equal(("gun", 3, 3, AttackRange.AllEnemy, WeaponDistanceType.LongDistance), (shot.originId, shot.originTimes, shot.originTimesMod, shot.originRange, shot.originDistanceType));
        // Both a missing item and an item whose id has no definition fall back to one near shot at
        // a single enemy; the command still keeps the id "lost".
        foreach (var item in new[] { null, new ItemInstance { id = "lost" } })
        {
            var plain = BattleCommand.NewForHumanWeapon(hero, item);
            Assert.Equal((item?.id, 1, AttackRange.SingleEnemy, WeaponDistanceType.NearDistance), (plain.originId, plain.originTimes, plain.originRange, plain.originDistanceType));
        }
        Assert.Null(BattleCommand.NewForHumanItem(hero, null));
    }

    [Fact]
    public void The_attack_that_the_menu_offers_again_is_made_anew()
    {
        // A whole world is needed here, since the tank is added to the save and the actor refers
        // to it by tankId.
        using var game = TestGame.World();
        BattleStage.Open();
        Define("gun", ItemType.TankMain, 3);
        var hero = BattleStage.Member("main1");
        ItemInstance gun = new() { id = "gun", ammoNum = 5 };
        // The empty first hole is kept as null, so the gun's command must report holeIndex 1.
        var tank = hero.tankStat = new TankStat { id = "tank", holes = [null, gun] };
        SaveManager.GetSavePlayer()!.tanks.Add(tank);
        hero.actorStat!.tankId = "tank";

        var last = hero.GetBattleCommandPageAtk(0, 9).page.Single();
        hero.RecordLastAtkBC(last);
        // Spoils the recorded command only. The one offered again has 3 shots, so it is built from
        // the gun's definition and not handed back as it was.
        last.originTimes = 0;                                                   // it has run out of shells in between
        Assert.Equal((gun, 3, 1), (hero.GetLastAtkBattleCommand()!.itemInstance, hero.GetLastAtkBattleCommand()!.originTimes, hero.GetLastAtkBattleCommand()!.holeIndex));
        // The gun is looked at again on each request: without shells there is nothing to repeat.
        gun.ammoNum = 0;
        Assert.Null(hero.GetLastAtkBattleCommand());
    }

    /// <summary>
    /// A count of -1 does not count as empty, and an injured weapon still fires. The last row has
    /// neither shells nor a working gun and gets the message about damage, so that reason comes
    /// before the missing shells.
    /// </summary>
    [Theory]
    [InlineData(-1, TankEquipSituation.Injure, null)]
    [InlineData(0, TankEquipSituation.OK, "没有弹药")]
    [InlineData(0, TankEquipSituation.Broken, "破坏装备不能使用")]
    public void Tank_weapons_need_shells_and_must_work(int shells, TankEquipSituation situation, string? refusal)
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        AssertUse(refusal, BattleCommand.NewForTankWeapon(BattleStage.Member("main1"), new ItemInstance { id = "gun", ammoNum = shells, tankSituation = situation }, 0));
    }

    /// <summary>
    /// Only a working main gun with one shot per attack takes shells. A gun with two is refused,
    /// and a second gun counts as having no main gun at all.
    /// </summary>
    [Theory]
    [InlineData(ItemType.TankMain, 1, TankEquipSituation.OK, null)]
    [InlineData(ItemType.TankMain, 2, TankEquipSituation.OK, "该主炮不能使用炮弹")]
    [InlineData(ItemType.TankMain, 1, TankEquipSituation.Broken, "主炮破坏，不能使用炮弹")]
    [InlineData(ItemType.TankSecond, 1, TankEquipSituation.OK, "没有主炮，不能使用炮弹")]
    public void Shells_need_a_plain_main_gun(ItemType type, int times, TankEquipSituation situation, string? refusal)
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        Define("gun", type, times);
        var hero = BattleStage.Member("main1");
        // Still on foot, the hero gets the same refusal in every row, whatever the definition
        // says.
        AssertUse("没有主炮，不能使用炮弹", BattleCommand.NewForAmmo(hero, new ItemInstance { id = "shell" }));
        hero.tankStat = new TankStat { holes = [new ItemInstance { id = "gun", itemType = type, tankSituation = situation }] };
        AssertUse(refusal, BattleCommand.NewForAmmo(hero, new ItemInstance { id = "shell" }));
    }

    /// <summary>
    /// Tank skills need a tank and Human skills need the hero on foot, while Recover passes on foot
    /// here. The row with 0 uses stands in the right place, so only the count can refuse it.
    /// </summary>
    [Theory]
    [InlineData(SkillType.Tank, 1, true, null)]
    [InlineData(SkillType.Tank, 1, false, "当前特技无法在未乘坐战车状态下使用")]
    [InlineData(SkillType.Human, 1, true, "当前特技无法在乘坐战车状态下使用")]
    [InlineData(SkillType.Human, 0, false, "特技次数耗尽，无法使用")]
    [InlineData(SkillType.Recover, 1, false, null)]
    public void Skills_are_for_tanks_or_for_people_on_foot(SkillType type, int uses, bool inTank, string? refusal)
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var hero = BattleStage.Member("main1");
        if (inTank) hero.tankStat = new TankStat();
        AssertUse(refusal, BattleCommand.NewForSkill(hero, new SkillInstance { id = "skill", type = type, useTimesLeft = uses }));
    }

    /// <summary>
    /// Asks twice: with false the answer must come without a message, with true the reason must be
    /// shown. LastMsg is static and is emptied first, so text from an earlier check cannot pass for
    /// this one. A null refusal means usable and silent.
    /// </summary>
    static void AssertUse(string? refusal, BattleCommand command)
    {
        BattleMsgPanel.LastMsg = "";
        Assert.Equal(refusal == null, command.CheckCanUse(false));
        Assert.Equal("", BattleMsgPanel.LastMsg);
        command.CheckCanUse(true);
        Assert.Equal(refusal ?? "", BattleMsgPanel.LastMsg);
    }

    [Fact]
    public void The_first_usable_command_is_found_past_broken_ones()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var hero = BattleStage.Member("main1");
        // Without a user the question itself fails.
        var failing = new BattleCommand { originType = BattleCommanType.TankAmmo, itemInstance = new() { num = 1 } };
        var idle = BattleCommand.NewForIdel(hero, "");
        // The search passes over an empty entry, a command whose check throws and a skill command
        // without a skill, then returns the very idle object from the list.
        Assert.Same(idle, BattleCommand.PickFirstUsableCommand([null, failing, BattleCommand.NewForSkill(hero, null), idle]));
        Assert.Null(BattleCommand.PickFirstUsableCommand([failing]));
        Assert.Null(BattleCommand.PickFirstUsableCommand(null));
    }

    [Fact]
    public void Shots_leave_the_muzzle_of_the_weapon_that_is_shown()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var hero = BattleStage.Member("main1");
        hero.Entity.Position = new(4, 1, 0);
        // Without a tank instance below the hero the result is zero, although the hero stands at
        // (4, 1, 0).
        Assert.Equal(Vector3.Zero, new BattleCommand { user = hero, holeIndex = 2 }.GetTankFirePos());

        // Holes are named from one, so holeIndex 2 looks for "hole3".
        var hole = hero.Entity.Add(new Entity("TankInstance")).Add(new Entity("hole3"));
        hole.Add(new Entity("Main") { On = false });
        var second = hole.Add(new Entity("Second") { LocalPosition = new(1, 0, 0) });
        second.Add(new Entity("muzzle") { LocalPosition = new(-3, 0.5f, 0) });
        // The position is relative to the hero: (1, 0) for the weapon plus (-3, 0.5) for the
        // muzzle gives (-2, 0.5), and the hero's own (4, 1) is left out. Main is off, so Second is
        // used.
        Assert.Equal(new Vector3(-2, 0.5f, 0), new BattleCommand { user = hero, holeIndex = 2 }.GetTankFirePos());

        // With both weapons hidden the result is zero again, and the log names the hole and its
        // children.
        second.Hide();
        Assert.Equal(Vector3.Zero, new BattleCommand { user = hero, holeIndex = 2 }.GetTankFirePos());
        Assert.Contains(Log.Lines, line => line.Text.Contains("hole3") && line.Text.Contains("Main,Second"));
    }
}
