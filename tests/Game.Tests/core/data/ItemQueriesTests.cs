/*
 * Checks the queries that SavePlayer answers about bag, tank cargo, fitted slots and warehouse.
 * Tests build a save in memory from the small factories Tank, Item and Party, query it, and
 * compare ids with the place reported for them. Places turns such (item, place) pairs into
 * "id@place" strings, so one assertion covers content, origin and order. No game or definition
 * table is set up here: the item types come straight from the factories.
 */
namespace Vantor.Tests.core;

/// <summary>The party drives "a" and "b" and tows "c"; "parked" stands elsewhere.</summary>
public class ItemQueriesTests
{
    static TankStat Tank(string id, params ItemInstance[] cargo) => new() { id = id, items = [.. cargo], itemMax = 2 };
    static ItemInstance Item(string id, ItemType type, int num = 1, string affix = "") => new() { id = id, itemType = type, num = num, affixId = affix };
    /// <summary>
    /// The middle actor has an empty tankId, so the queries must step over a member on foot between
    /// "a" and "b".
    /// </summary>
    static SavePlayer Party(params TankStat[] tanks) => new() { actors = [new() { tankId = "a" }, new() { tankId = "" }, new() { tankId = "b" }], qianyinTankId = "c", tanks = [.. tanks] };
    /// <summary>
    /// A null place prints as nothing after the @, just as an empty one does, so "sword@" means the
    /// bag.
    /// </summary>
    static string[] Places(IEnumerable<(ItemInstance item, string? place)> entries) => [.. entries.Select(entry => $"{entry.item.id}@{entry.place}")];

    /// <summary>
    /// Counts add up over stacks (9 + 2 = 11) and ids are case-sensitive. Pages count from 0, so
    /// page 1 of size 1 holds the second potion; a search without a match still reports one page.
    /// </summary>
    [Fact]
    public void The_bag()
    {
        ItemInstance kit = Item("repair00", ItemType.HumanTool), potion = Item("potion", ItemType.HumanRecover, 9), more = Item("potion", ItemType.HumanRecover, 2);
        var save = new SavePlayer { items = [potion, kit, more] };
        Assert.Equal((11, 0, kit), (save.GetHumanItemsHaveCount("potion"), save.GetHumanItemsHaveCount("Potion"), save.GetRepairItem()));
        var (page, pages, total) = save.GetItemByTypesByPage2(1, 1, [ItemType.HumanRecover]);
        Assert.Equal((more, 2, 2), (page.Single(), pages, total));
        Assert.Equal((0, 1, 0), (save.GetItemByTypesByPage2(0, 7, [ItemType.HumanBattle]) is var none ? none.page.Count : -1, none.pageMax, none.total));

        save.TopItems(more);
        // An item that isn't in the bag must not be slipped in by moving it to the top.
        save.TopItems(Item("foreign", ItemType.HumanTool));
        Assert.Equal([more, potion, kit], save.items);
        // The caller lowers num itself and AfterUseItem clears up: at 2 → 1 the entry stays, at 1
        // → 0 it goes.
        for (int use = 0; use < 2; use++)
        {
            Assert.Contains(more, save.items);
            more.num--;
            save.AfterUseItem(more);
        }
        Assert.Equal([potion, kit], save.items);
    }

    [Fact]
    public void Cargo_is_searched_from_the_given_tank_on()
    {
        ItemInstance Plate(string id) => Item(id, ItemType.TankArmor);
        // The tanks are stored in another order than the party drives them, so the expected lists
        // can't come from storage order.
        var save = Party(Tank("parked", Plate("4")), Tank("c", Plate("1"), Plate("3")), Tank("b", Plate("2"), Item("gun", ItemType.TankMain)), Tank("a", Plate("1")));
        Assert.Equal(["4@parked", "1@a", "2@b", "1@c", "3@c"], Places(save.GetTankEquipByTypesByPage(ItemType.TankArmor, "parked")));
        Assert.Equal(["1@c", "3@c", "1@a", "2@b"], Places(save.GetTankEquipByTypesByPage(ItemType.TankArmor, "c")));
        // The plate "1" on tank a is missing here because c has already supplied that id; this
        // query lists an id once, the one above repeats it.
        Assert.Equal(["1@c", "3@c", "2@b"], Places(save.GetTankArmorPags("c")));
        // With two places a tank, a has one left while b and c are full. The free place on
        // "parked" isn't counted, hence 1 and, once a is filled, null.
        Assert.Equal(("a", 1), (save.GetFirstTankCanTakeItem()?.id, save.GetCanTakeTankItem()));
        save.tanks[3].items.Add(Plate("5"));
        Assert.Null(save.GetFirstTankCanTakeItem());

        // The total sums the rounds, 9 + 2 = 11, while the pages count entries: two at one a page.
        // The tool among the ammo enters neither figure.
        save.tanks[0].ammos = [Item("shell", ItemType.TankAmmo, 9), Item("tool", ItemType.TankTool, 5), Item("shell", ItemType.TankAmmo, 2)];
        Assert.Equal((2, 11), (save.GetTankAmmoList(0, 1, "parked") is var shells ? shells.pageMax : 0, shells.total));
    }

    [Fact]
    public void Fitted_equipment_and_repairs_follow_the_slots()
    {
        var save = Party(Tank("a", Item("spare", ItemType.TankMain)), Tank("b", Item("rented", ItemType.TankMain)), Tank("c"));
        var (first, rented, towed) = (save.tanks[0], save.tanks[1], save.tanks[2]);
        rented.isRent = true;
        (first.holes[3], first.engine[1], first.computer[0]) = (Item("gun", ItemType.TankMain), Item("engine", ItemType.TankEngine), Item("computer", ItemType.TankComputer));
        towed.holes[0] = Item("towed", ItemType.TankMain);
        // Holes come before the engine and the engine before cargo. The rented tank's gun is left
        // out, and so is the computer, whose type wasn't asked for.
        Assert.Equal(["gun@a", "engine@a", "spare@a", "towed@c"], Places(save.GetTankEquipListPage(0, 7, [ItemType.TankMain, ItemType.TankEngine]).page));

        // The spare in the cargo is damaged too, yet the repair list below has just what is
        // fitted. A damaged chassis gets an entry of its own without an item, which is why its id
        // prints empty.
        first.holes[3]!.tankSituation = first.engine[1]!.tankSituation = first.items[0].tankSituation = TankEquipSituation.Injure;
        rented.tankSituation = TankEquipSituation.Broken;
        var (page, _, total) = save.GetRepairListPage(0, 8);
        Assert.Equal(["gun a", "engine a", " b"], page.Select(entry => $"{entry.itemInstance?.id} {entry.tankId}"));
        Assert.Equal((3, true, rented), (total, page[2].isDipan, page[2].tankStat));
    }

    /// <summary>
    /// Legends are pieces with an affix. Given an origin, the list keeps to its type and also drops
    /// ea_wb_luminous_pulse, although that is a HumanWeapon with an affix. Fitted guns, armour
    /// plates and potions stay out.
    /// </summary>
    [Theory]
    [InlineData(true, null, "cannon@a helmet@ ea_wb_luminous_pulse@ rifle@warehouse")]
    [InlineData(true, ItemType.HumanWeapon, "rifle@warehouse")]
    [InlineData(false, null, "plain@c sword@")]
    public void What_the_legend_services_take(bool isLegend, ItemType? origin, string expected)
    {
        var save = Party(Tank("a", Item("cannon", ItemType.TankMain, affix: "x")), Tank("b"), Tank("c", Item("plain", ItemType.TankMain), Item("plate", ItemType.TankArmor)));
        save.tanks[0].holes[0] = Item("fitted", ItemType.TankMain, affix: "x");
        save.items = [Item("helmet", ItemType.HumanHelmet, affix: "x"), Item("ea_wb_luminous_pulse", ItemType.HumanWeapon, affix: "x"), Item("sword", ItemType.HumanWeapon), Item("potion", ItemType.HumanRecover)];
        save.warehouseList = [Item("rifle", ItemType.HumanWeapon, affix: "x")];
        Assert.Equal(expected.Split(' '), Places(save.GetLegendItemByPage(0, 7, isLegend, origin is { } type ? Item("origin", type) : null).page));
    }
}
