/*
 * Checks the rules of feeding by themselves: how many points a piece has at each level, which
 * pieces may be fed or eaten, what a level adds and costs, and how the stats read. The points come
 * from the instance id and the recorded steps alone, so those tests need no world. Tests about the
 * save, the hero or the item data open one with using, because these are static. Piece makes the
 * items here and for the combat and online tests.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

public sealed class DevourRulesTests
{
    /// <summary>A piece with an id of its own.</summary>
    internal static ItemInstance Piece(string id, ItemType type, string instanceId, string affix = "", int stars = 0, int value = 100)
    {
        // With the default value of 100 a bonus in percent can be read straight from the attack:
        // +10 gives 130.
        var item = Item(id, type, value);
        (item.instanceId, item.affixId, item.affixStar) = (instanceId, affix, stars);
        return item;
    }

    [Fact]
    public void A_rented_tank_takes_nothing_along_that_was_fed()
    {
        using var game = TestGame.World();
        var tank = Garage.Tank("mine");
        var cannon = tank.holes[0] = Piece("cannon", ItemType.TankMain, "EQ-cannon");
        // A mounted cannon can be fed like one in the bag.
        Assert.Equal([cannon], EquipmentDevourRules.Targets(Save));
        tank.isRent = true;
        // The same cannon is no target any more once the tank is a rented one.
        Assert.Empty(EquipmentDevourRules.Targets(Save));
    }

    // ---- Growth ----

    [Fact]
    public void The_same_piece_always_has_the_same_points()
    {
        // Pinned numbers: the points of old levels are not stored but worked out from the id. With
        // another hash, existing pieces would have other stats.
        Assert.Equal((440922956u, 3597654729u), (EquipmentDevourGrowth.Seed("abc", 0), EquipmentDevourGrowth.Seed("abc", 71)));
        Assert.Equal((5, 24), (EquipmentDevourGrowth.Seeded("abc", 71, "命中", 0), EquipmentDevourGrowth.Seeded("abc", 71, "命中", 10)));
    }

    [Fact]
    public void Old_levels_went_to_some_stats_only()
    {
        var grown = new Dictionary<ItemType, HashSet<string>>();
        // Many ids, because a single one shows just one of the possible rolls.
        for (int id = 0; id < 200; id++)
            foreach (var type in Enum.GetValues<ItemType>())
                foreach (string stat in EquipmentDevourGrowth.Stats(type))
                {
                    // The same stat of the same piece at +0 and +10, so a difference comes from
                    // the levels alone.
                    int before = EquipmentDevourGrowth.ExistingPoints($"EQ-{id}", type, stat, 0), after = EquipmentDevourGrowth.ExistingPoints($"EQ-{id}", type, stat, 10);
                    Assert.InRange(before, 2, 5);
                    // A stat stands still or has at least 12 points at +10; nothing lies between.
                    Assert.True(after == before || after >= 12);
                    if (after > before) grown.TryAdd(type, []);
                    if (after > before) grown[type].Add(stat);
                }
        // The engine puts its old levels into one stat, cannon and helmet into three each.
        Assert.Equal(["速度"], grown[ItemType.TankEngine]);
        Assert.Equal(["命中", "暴击", "连击"], grown[ItemType.TankMain].Order(StringComparer.Ordinal));
        Assert.Equal(["冰抗", "暴抗", "连抗"], grown[ItemType.HumanHelmet].Order(StringComparer.Ordinal));
    }

    /// <summary>
    /// One step is given, or none, which is passed as null. It needs one number for each stat, four
    /// for an engine, and 100 is accepted where 99 is not. Level 10 without steps is valid, since
    /// old levels have none recorded; level 11 is not, and tank armour fails even at level 0.
    /// </summary>
    [Theory]
    [InlineData(ItemType.TankEngine, 2, true, 100, 300, 200, 150)]
    [InlineData(ItemType.TankEngine, 2, false, 99, 300, 200, 150)]
    [InlineData(ItemType.TankEngine, 2, false, 100, 300, 200)]
    [InlineData(ItemType.HumanArmor, 0, false, 100, 100, 100, 100)]     // more steps than levels
    [InlineData(ItemType.TankArmor, 0, false)]
    [InlineData(ItemType.HumanWeapon, 11, false)]
    [InlineData(ItemType.HumanWeapon, 10, true)]
    public void Only_steps_that_the_server_can_have_rolled_count(ItemType type, int level, bool isValid, params int[] step) =>
        Assert.Equal(isValid, EquipmentDevourGrowth.Valid(type, level, step.Length == 0 ? null : [step]));

    [Fact]
    public void Recorded_steps_are_the_latest_levels()
    {
        // Hundredths of a point. At level 5 two steps belong to levels 4 and 5, and the three
        // before are old ones without a record.
        int[][] steps = [[150, 150, 150], [200, 200, 200]];
        decimal At(int shown) => EquipmentDevourGrowth.Points("abc", ItemType.TankMain, 0, 5, steps, shown);
        int first = EquipmentDevourGrowth.ExistingPoints("abc", ItemType.TankMain, "命中", 3);
        // Level 3 has the old points, 4 adds 1.5 and 5 adds 2 more. Asking for 9 stops at the
        // piece's real level, 5.
        Assert.Equal([first, first + 1.5m, first + 3.5m, first + 3.5m], [At(3), At(4), At(5), At(9)]);
        // Below the recorded steps the old levels are taken off one by one.
        Assert.True(At(2) < first);
    }

    // ---- What eats what ----

    [Fact]
    public void Only_single_pieces_of_equipment_take_part()
    {
        using var game = TestGame.World();
        var gun = Piece("gun", ItemType.TankMain, "1");
        // The others below differ from this one in a single thing: a stack of two, no id of its
        // own, or a type that does not take part.
        Assert.True(EquipmentDevourRules.Supported(gun));
        Assert.False(EquipmentDevourRules.Supported(new(gun) { num = 2 }));
        Assert.False(EquipmentDevourRules.Supported(new(gun) { instanceId = "" }));
        Assert.False(EquipmentDevourRules.Supported(new(gun) { itemType = ItemType.TankSecond }));
        Assert.False(EquipmentDevourRules.Supported(Piece("pack", ItemType.TankArmor, "2")));
    }

    [Fact]
    public void The_cheapest_food_comes_first_and_nothing_worn_is_food()
    {
        using var game = TestGame.World();
        ItemInstance main = Piece("gun", ItemType.HumanWeapon, "main", "a", 5), worn = Piece("gun", ItemType.HumanWeapon, "worn", "a");
        ItemInstance other = Piece("gun", ItemType.HumanWeapon, "other", "b"), fed = Piece("gun", ItemType.HumanWeapon, "fed", "a", 1), stars = Piece("gun", ItemType.HumanWeapon, "stars", "a", 3);
        ItemInstance twin = Piece("gun", ItemType.HumanWeapon, "twin", "a"), stranger = Piece("sword", ItemType.HumanWeapon, "stranger", "a");
        fed.devourLevel = 1;
        Hero.equiped[0] = worn;
        // A copy of twin lies here and twin itself in the warehouse, so one id stands for two
        // pieces.
        Save.items.AddRange([main, other, fed, new(twin), stranger]);
        Save.warehouseList.AddRange([twin, stars]);
        // Food needs the target's id. The same affix goes before another one, and among these an
        // unfed piece before a fed one, even with more stars. The worn piece, the doubled id and
        // the sword are left out.
        Assert.Equal(["stars", "fed", "other"], EquipmentDevourRules.Materials(Save, main).Select(item => item.instanceId));
        // Bag first, then what is worn, then the warehouse, with the doubled id named once.
        Assert.Equal(["main", "other", "fed", "twin", "stranger", "worn", "stars"], EquipmentDevourRules.Targets(Save).Select(item => item.instanceId));
    }

    [Fact]
    public void A_level_adds_to_the_pieces_own_values()
    {
        var data = new ItemData { value = 100, def = 30, ammoNum = -1, weight = 2 };
        // Attack and guard gain 3 % a level: 100 at +5 is 115, and 30 at +1 is 30.9, given as 31.
        // Ammunition of −1 stays −1. Weight falls by 2.5 % a level, so 2 at +4 is 1.8.
        Assert.Equal((115, 31, -1, 1.8f), (EquipmentDevourRules.Attack(data, 5), EquipmentDevourRules.Guard(data, 1), EquipmentDevourRules.Ammo(data, 10), EquipmentDevourRules.Weight(data, 4)));
        // Small values are rounded to whole ones as well: 2 at +10 would be 2.6 and becomes 3.
        Assert.Equal(3, EquipmentDevourRules.DefenseValue(2, 10));
        Assert.Equal(new EquipmentDevourRules.Quote(1_000_000, 40, 4000, 880, 5, 5, 10), EquipmentDevourRules.Cost(10));
    }

    // ---- What the player reads ----

    [Fact]
    public void Each_stat_says_what_it_is_and_by_how_much_it_has_grown()
    {
        using var game = TestGame.World();
        var gun = Piece("gun", ItemType.TankMain, "abc");
        (DataUtil.itemDataDic["gun"].weight, gun.devourLevel, gun.devourSteps) = (2, 3, [[150, 150, 150], [150, 150, 150], [200, 200, 200]]);
        string[] Of(int level, int from, bool step) => [.. EquipmentDevourPresentation.Stats(gun, level, from, step).Select(stat => $"{stat.Name}|{stat.Value}|{stat.Detail}")];
        // With step the detail is the gain of the last level: attack from 106 to 109, weight from
        // 1.9 to 1.85.
        Assert.Equal(["攻击|109|+3", "守备|0|+0", "重量|1.85 吨|−0.05 吨"], Of(3, 2, step: true)[..3]);
        Assert.Equal("攻击|109|原 106　+3", Of(3, 2, step: false)[0]);
        // 5 points at first, then 1.5, 1.5 and 2.
        Assert.Equal("命中|+4%|+0.8%", Of(3, 2, step: true)[3]);
        // Level 4 has not been rolled, so a range is shown. The 10 points so far and 1.5 to 2 more
        // make 11.5 to 12, at 0.4 % each.
        Assert.Equal("命中|4.6% ～ 4.8%|+1.5～2 点", Of(4, 3, step: true)[3]);
    }
}
