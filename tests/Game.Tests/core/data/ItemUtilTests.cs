/*
 * Follows items on their way into and out of the bag, the cargo of a tank and the warehouse
 * through ItemUtil and ItemGrant. Begin defines a few item kinds and installs a fresh save as the
 * shared one, which the ItemUtil calls then change without being handed it. It must therefore run
 * after TestGame is opened and before the first Item is made, because an item reads its definition
 * on creation. Refusals show up as return values, callbacks or warnings, and Warnings collects the
 * last from the log.
 */
namespace Vantor.Tests.core;

public class ItemUtilTests
{
    static SavePlayer Begin()
    {
        DataUtil.itemDataDic.Define("potion", data => (data.itemType, data.stack) = (ItemType.HumanRecover, 9));
        // No stack size is set for key and sword, and a key then takes a whole entry for each
        // unit, as the Stacks test shows.
        DataUtil.itemDataDic.Define("key", data => data.itemType = ItemType.HumanImportant);
        DataUtil.itemDataDic.Define("sword", data => data.itemType = ItemType.HumanWeapon);
        DataUtil.itemDataDic.Define("shell", data => (data.itemType, data.stack) = (ItemType.TankAmmo, 9));
        DataUtil.itemDataDic.Define("ghl_c4", data => (data.itemType, data.stack) = (ItemType.HumanImportant, 9));
        SaveManager.instance = new(0);
        return SaveManager.instance.savePlayer;
    }
    static ItemInstance Item(string id, int num = 1) => new(id, num, false, 0, 0);
    static string[] Warnings => [.. Log.Lines.Where(line => line.Level == LogLevel.Warning).Select(line => line.Text)];

    /// <summary>
    /// Adding tops up the first entry with room and cuts the rest into new entries of the stack
    /// size. For "7 6" plus 4, two units bring 7 to 9 and the other two form a new entry, while the
    /// 6 stays as it is. An id without a definition has no limit, so 30 remain together.
    /// </summary>
    [Theory]
    [InlineData("potion", "7 9", 5, "9 9 3")]
    [InlineData("potion", "", 20, "9 9 2")]
    [InlineData("potion", "7", 2, "9")]
    [InlineData("potion", "7 6", 4, "9 6 2")]   // only one entry is topped up
    [InlineData("key", "1", 3, "1 1 1 1")]
    [InlineData("gone", "", 30, "30")]
    public void Stacks(string id, string before, int added, string after)
    {
        using var game = TestGame.Bare();
        Begin();
        List<ItemInstance> list = [.. before.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(num => Item(id, int.Parse(num)))];
        var item = Item(id, added);
        ItemUtil.AddItemInstanceToList(list, item);
        Assert.Equal(after, string.Join(' ', list.Select(entry => entry.num)));
        // The entries must be separate objects; if two shared one, using up a unit of the first
        // would lower the second as well.
        Assert.Equal(list.Count, list.Distinct().Count());
        Assert.Equal(added, item.num);                                          // messages still tell how many there were
    }

    /// <summary>
    /// Equipment isn't stacked: the count of 3 is cut to 1 with a warning. The copy carries the
    /// same instanceId and is refused, while a sword without that id goes in.
    /// </summary>
    [Fact]
    public void A_piece_of_equipment_exists_once()
    {
        using var game = TestGame.Bare();
        var save = Begin();
        var sword = Item("sword", 3);
        sword.instanceId = "s1";
        ItemUtil.AddItemInstanceToPlayer(sword);
        ItemUtil.AddItemInstanceToPlayer(sword.Copy());
        ItemUtil.AddItemInstanceToPlayer(Item("sword"));
        Assert.Equal((2, 1), (save.items.Count, sword.num));
        // The bag holds the very object that was handed over, so the caller's reference and the
        // entry change together.
        Assert.Same(sword, save.items[0]);
        Assert.Equal(2, Warnings.Length);
        Assert.Contains("批量数量=3", Warnings[0]);
        Assert.Equal("[装备ID] 拒绝把重复 instanceId 再放入容器：s1（id=sword）", Warnings[1]);
    }

    /// <summary>
    /// Units are taken from the entry passed in, not from the first of that id: the stack of 9
    /// stays whole while the 3 go down to 2 and then vanish.
    /// </summary>
    [Fact]
    public void Taking_items_out()
    {
        using var game = TestGame.Bare();
        var save = Begin();
        ItemInstance potions = Item("potion", 3), charge = Item("ghl_c4");
        save.items = [Item("potion", 9), potions, charge];
        ItemUtil.RemoveItemFromPlayer(potions, 1);
        Assert.Equal((3, 2), (save.items.Count, potions.num));
        ItemUtil.RemoveItemFromPlayer(potions, 2);
        ItemUtil.RemoveItemFromPlayer(charge, 1);                               // the tower's charge stays,
        ItemUtil.AddItemInstanceToPlayer(Item("ghl_c4"));                       // and there is only one
        Assert.Equal([9, 1], save.items.Select(item => item.num));
    }

    /// <summary>
    /// Although a shell stacks up to 9, a second one isn't added to the first: it needs its own
    /// place and is refused. With ignoreLimit the cargo may exceed itemMax, here 2 entries for 1
    /// place.
    /// </summary>
    [Fact]
    public void A_full_cargo_takes_nothing_unless_it_must()
    {
        using var game = TestGame.Bare();
        var save = Begin();
        save.tanks = [new() { id = "t", itemMax = 1 }];
        Assert.True(ItemUtil.AddItemInstanceToTankId(Item("shell"), "t", ignoreLimit: false));
        Assert.False(ItemUtil.AddItemInstanceToTankId(Item("shell"), "t", ignoreLimit: false));
        Assert.True(ItemUtil.AddItemInstanceToTankId(Item("shell"), "t", ignoreLimit: true));
        Assert.Equal(2, save.tanks[0].items.Count);
    }

    /// <summary>
    /// There is no server here, so items that aren't equipment are handed out locally and the sword
    /// is refused with a warning. A null item is refused without one.
    /// </summary>
    [Fact]
    public void Only_a_server_issues_equipment()
    {
        using var game = TestGame.Bare();
        Begin();
        List<string> answers = [];
        void Granted(List<ItemInstance> items) => answers.Add($"{items.Single().id} x{items[0].num}");
        void Failed() => answers.Add("refused");
        var potions = Item("potion", 4);
        // The local path passes on the caller's own object instead of a copy.
        ItemUtil.GrantEquipment("chest", potions, items => { Assert.Same(potions, items.Single()); Granted(items); }, Failed);
        ItemUtil.GrantEquipment("chest", null, Granted, Failed);
        ItemUtil.GrantEquipment("chest", Item("sword"), Granted, Failed);
        ItemUtil.GrantAffixEquipment("wreck", "key", "fire", 10, 1, Granted, Failed);
        ItemUtil.GrantAffixEquipment("wreck", "sword", null, 10, 1, Granted, Failed);
        ItemUtil.GrantBattleDropItem("team", "shell", 6, true, 10, 1, Granted, Failed);
        ItemUtil.GrantBattleDropItem("team", "sword", 6, false, 10, 1, Granted, Failed);
        ItemUtil.GrantDesignEquipment("storylegend", "sword", "fire", 3, null, Failed);
        // The eight calls leave seven answers, as one of the last two adds none; the three
        // warnings all concern the sword.
        Assert.Equal(["potion x4", "refused", "refused", "key x1", "refused", "shell x6", "refused"], answers);
        Assert.Equal(Enumerable.Repeat("[装备签发] 本区不支持服务端签发（未进区/老服务端？）⇒ 拒绝发放：sword", 3), Warnings);
    }

    /// <summary>
    /// A tank item goes to the warehouse and the others to the bag, where two potions share an
    /// entry. The unknown id and the bare grant add nothing.
    /// </summary>
    [Fact]
    public void Rewards_go_to_the_bag_and_those_for_tanks_to_the_warehouse()
    {
        using var game = TestGame.Bare();
        var save = Begin();
        foreach (string id in new[] { "shell", "potion", "potion", "gone" }) ItemUtil.AddItem(id);
        ItemGrant.GrantToBagOrWarehouse(new());
        ItemUtil.AddHumanFangjuOneSuit("fire", 10, 1);
        Assert.Equal("shell", save.warehouseList.Single().id);
        // The suit brings six pieces, eb to eg. Begin doesn't define them, yet they arrive, unlike
        // "gone" through AddItem.
        Assert.Equal(["potion", "eb_0002", "ec_0002", "ed_0002", "ee_0002", "ef_0002", "eg_0002"], save.items.Select(item => item.id));
        Assert.Equal((2, "fire"), (save.items[0].num, save.items[6].affixId));
        // The collection notes the shell although it went to the warehouse, and the affix once for
        // six pieces.
        Assert.Contains("shell", save.tujianItems);
        Assert.Equal(["fire"], save.tujianAffixs);
    }

    /// <summary>
    /// The one refused case needs three things together: online, equipment, and a count above 1.
    /// Offline a stack may be split, and potions don't need to be.
    /// </summary>
    [Theory]
    [InlineData(true, "sword", 2, false)]
    [InlineData(false, "sword", 2, true)]
    [InlineData(true, "sword", 1, true)]
    [InlineData(true, "potion", 2, true)]
    public void An_old_stack_of_equipment_is_not_split_online(bool online, string id, int num, bool expected)
    {
        using var game = TestGame.World();
        Begin();
        SaveManager.OnlineMode = online;
        Assert.Equal(expected, ItemUtil.CanEquipWithoutSplitting(Item(id, num)));
        // A refusal must be visible to the player, and nothing may pop up when equipping is
        // allowed.
        Assert.Equal(!expected, AsidePanel.instance.Entity.Shown);
    }
}
