/*
 * Tests the three panels for legends: one moves the affix of a legend to a plain piece, one turns
 * legends into factors, and one raises a legend by a star. Piece makes the equipment and Own sets
 * factors, gold and bag, both before a panel opens. The panels ask before they take anything or
 * show a message afterwards, so the tests wait for HasFocus before they go on. Many of the presses
 * are repeated on purpose, to show that one deal is paid only once.
 */
using Vantor.Testing;
using Vantor.Tests.equipment;
using static Vantor.Tests.equipment.Wardrobe;
using static Vantor.Tests.shops.Shopping;

namespace Vantor.Tests.shops;

/// <summary>Taking legends apart, moving them and raising them.</summary>
public class LegendTests
{
    static LegendDecomposePanel Apart => LegendDecomposePanel.instance;
    static LegendComposePanel Compose => LegendComposePanel.instance;
    static LegendSmithPanel Smith => LegendSmithPanel.instance;

    /// <summary>A star of it is worth 10 factors.</summary>
    static ItemInstance Piece(string id, ItemType type = ItemType.HumanWeapon, int star = 0)
    {
        var item = Item(id, type);
        // This is the number of factors per star. A piece without stars gets an empty affixId
        // below, which makes it a plain one.
        DataUtil.itemDataDic[id].legendDropLevel = 10;
        (item.affixId, item.affixStar, item.instanceId) = (star > 0 ? "affix_of_" + id : "", star, "eq-" + id);
        return item;
    }

    /// <summary>
    /// Replaces the whole bag, but leaves the warehouse and the tanks as they are.
    /// </summary>
    static void Own(int factors, int gold, params ItemInstance[] bag)
    {
        (Save.legend, Save.gold) = (factors, gold);
        Save.items.Clear();
        Save.items.AddRange(bag);
    }

    // ---- 合成 ----

    [Theory]
    [InlineData("bag")]
    [InlineData("warehouse")]
    [InlineData("tank")]
    public void A_legend_moves_to_the_plain_piece_and_the_other_is_gone_from_its_place(string place)
    {
        using var game = TestGame.World();
        // The helmet is a legend too, but of another type, so it must not be offered for the plain
        // weapon.
        ItemInstance plain = Piece("plain"), legend = Piece("legend", star: 7), helmet = Piece("helmet", ItemType.HumanHelmet, star: 2);
        Own(30, 30, plain, helmet);
        var tank = Garage.Tank("tank");
        var things = place switch { "bag" => Save.items, "warehouse" => Save.warehouseList, _ => tank.items };
        things.Add(legend);
        Compose.Open(0, 0, true);
        // The first list has only plain pieces. Once one is chosen, the same list shows the
        // legends that fit it.
        Assert.Same(plain, Assert.Single(Compose.lsit).item);
        TestGame.Tap(Key.A);
        Assert.Same(legend, Assert.Single(Compose.lsit).item);
        TestGame.Tap(Key.A);
        Assert.EndsWith("需要消耗30传说因子和金币,\n确定要合成吗？", MessageOf(Compose), StringComparison.Ordinal);
        // The question starts on its refusal, so A alone would decline. Up goes to the consent.
        TestGame.Tap(Key.Up);
        // Whoever presses twice pays once.
        for (int press = 0; press < 3; press++) TestGame.Tap(Key.A);
        Assert.Equal(("合成成功！\n还想再合成什么？", false), (MessageOf(Compose), Compose.HasFocus));
        TestGame.Until(() => Compose.HasFocus);
        // The plain piece keeps its id and instanceId and takes over the affix, but it begins at
        // star 1, not at the 7 of the legend.
        Assert.Equal(("plain", "eq-plain", "affix_of_legend", 1), (plain.id, plain.instanceId, plain.affixId, plain.affixStar));
        Assert.DoesNotContain(legend, things);
        // The price of 30 each is taken once and counted once, in spite of three presses.
        Assert.Equal((0, 0, 1), (Save.legend, Save.gold, Save.legendComposeNum));

        // Nothing plain is left.
        Assert.Equal((null, -1, 0), (Compose.selectedItem, Compose.cursorIndex, Compose.lsit.Count));
        TestGame.Taps(Key.X, Key.A);
        Assert.True(Compose.HasFocus);
        TestGame.Tap(Key.B);
        Assert.Equal((false, false), (Compose.Entity.Shown, GameManager.instance.isPause));
    }

    /// <summary>
    /// The price is 30 of each. One short of either must be enough to refuse.
    /// </summary>
    [Theory]
    [InlineData(29, 30)]
    [InlineData(30, 29)]
    public void Who_cannot_pay_keeps_everything(int factors, int gold)
    {
        using var game = TestGame.World();
        ItemInstance plain = Piece("plain"), legend = Piece("legend", star: 3);
        Own(factors, gold, plain, legend);
        Compose.Open(0, 0, true);
        TestGame.Taps(Key.A, Key.A);
        Assert.EndsWith("您好像没带够资源哦！", MessageOf(Compose), StringComparison.Ordinal);
        TestGame.Until(() => Compose.HasFocus);
        Assert.Equal((factors, gold, 2, ""), (Save.legend, Save.gold, Save.items.Count, plain.affixId));
        Assert.Same(plain, Compose.selectedItem);
        // The details keep the choice, R drops it.
        TestGame.Taps(Key.X, Key.B);
        Assert.Same(plain, Compose.selectedItem);
        TestGame.Tap(Key.R);
        Assert.Null(Compose.selectedItem);
    }

    [Fact]
    public void Neither_money_nor_a_legend_is_used_up_when_they_went_before_the_answer()
    {
        using var game = TestGame.World();
        ItemInstance plain = Piece("plain"), legend = Piece("legend", star: 3);
        foreach (bool isLegendGone in new[] { true, false })
        {
            Own(100, 100, plain, legend);
            Compose.Open(0, 0, true);
            TestGame.Taps(Key.A, Key.A);
            // The question is already open when the legend or the gold goes away, so both must be
            // checked again after the consent.
            if (isLegendGone) Save.items.Remove(legend); else Save.gold = 0;
            TestGame.Taps(Key.Up, Key.A);
            // A deal that fails at this point takes nothing: the factors stay at 100 in both
            // rounds, and the plain piece stays plain.
            Assert.Equal((100, isLegendGone ? 100 : 0, "", true), (Save.legend, Save.gold, plain.affixId, Compose.HasFocus));
        }
    }

    // ---- 分解 ----

    [Fact]
    public void One_key_takes_apart_only_what_nobody_will_miss()
    {
        using var game = TestGame.World();
        // Each of the first three has one reason to be spared: it has devoured, it has an engine
        // level, or it would bring no factors. Only the last is ticked and goes.
        ItemInstance grown = Piece("grown", star: 1), engine = Piece("engine", ItemType.TankEngine, star: 1), unique = Piece("unique", star: 1), other = Piece("other", star: 1);
        DataUtil.itemDataDic["unique"].legendDropLevel = 0;
        (grown.devourLevel, engine.engineLevel) = (1, 1);
        Own(0, 0, grown, engine, unique, other);
        Apart.OpenMarked(3);
        TestGame.Tap(Key.Y);
        Assert.Equal([grown, engine, unique], Save.items);
    }

    [Fact]
    public void All_that_is_ticked_on_any_page_and_in_any_place_becomes_factors()
    {
        using var game = TestGame.World();
        var bag = Enumerable.Range(0, 7).Select(i => Piece("gun" + i, star: 1)).ToArray();
        ItemInstance cargo = Piece("cannon", ItemType.TankMain, star: 4), stored = Piece("engine", ItemType.TankEngine, star: 2);
        Own(5, 0, bag);
        var tank = Garage.Tank("tank");
        tank.items.Add(cargo);
        Save.warehouseList.Add(stored);
        Apart.Open(0, 0, true);
        // The list runs from the tank through the bag to the warehouse: cannon, seven guns,
        // engine. A ticks the cannon, the next two tick and untick a gun, and Right keeps the
        // cursor in second place, which on the second page is the engine.
        TestGame.Taps(Key.A, Key.Down, Key.A, Key.A, Key.Right, Key.A);
        // The engine under the cursor is worth 2 x 10 = 20, and with the cannon's 4 x 10 the total
        // is 60.
        Assert.Equal(("20", "60"), (TextOf(Apart, "Bottom/Price/Value"), TextOf(Apart, "Bottom/Total/Value")));
        // Looking at the details and coming back must not lose the ticks.
        TestGame.Taps(Key.X, Key.X);
        for (int press = 0; press < 3; press++) TestGame.Tap(Key.Y);
        Assert.Equal("分解成功！\n还想再分解什么？", MessageOf(Apart));
        TestGame.Until(() => Apart.HasFocus);
        Assert.Equal(bag, Save.items);
        // Three presses pay once: 5 + 60 = 65. The last number counts pieces taken apart, not
        // deals.
        Assert.Equal((0, 0, 65, 2), (tank.items.Count, Save.warehouseList.Count, Save.legend, Save.legendDecomposeNum));
        Assert.Equal((0, 0, 0), (Apart.pageIndex, Apart.cursorIndex, Apart.totalMoney));

        // The ticks went with the pieces, so another press finds nothing to take apart.
        TestGame.Tap(Key.Y);
        Assert.Equal("没有选中任何东西", MessageOf(Apart));
        TestGame.Until(() => Apart.HasFocus);
        Assert.Equal(65, Save.legend);
    }

    [Fact]
    public void The_gift_of_the_event_cannot_be_taken_apart()
    {
        using var game = TestGame.World();
        // It has a star and would bring factors like any other piece, so the refusal comes from
        // its id.
        Own(0, 0, Piece("ea_wb_luminous_pulse", star: 1));
        Apart.Open(0, 0, true);
        TestGame.Tap(Key.A);
        Assert.Equal(("流光脉冲炮不可分解。", 0), (MessageOf(Apart), Apart.selectedList.Count));
    }

    // ---- 锻造 ----

    [Fact]
    public void A_legend_rises_by_a_star_up_to_its_limit()
    {
        using var game = TestGame.World();
        var gun = Piece("gun", star: 1);
        Own(30, 40, gun);
        Smith.Open(0, 0);
        Assert.Equal("30", TextOf(Smith, "Main/0/Value"));
        // The second A answers the question, which starts on its refusal, so nothing is raised or
        // paid.
        TestGame.Taps(Key.A, Key.A);
        Assert.Equal((1, 30, true), (gun.affixStar, Save.legend, Smith.HasFocus));
        TestGame.Taps(Key.A, Key.Up);
        for (int press = 0; press < 3; press++) TestGame.Tap(Key.A);
        // Star 2 is the limit of this gun, so the place of the price now says so.
        Assert.Equal(("锻造成功！\n还想再锻造什么？", "已达上限"), (MessageOf(Smith), TextOf(Smith, "Main/0/Value")));
        TestGame.Until(() => Smith.HasFocus);
        // One star for three presses: 30 factors and 30 of the 40 gold are gone.
        Assert.Equal((2, 0, 10, 1), (gun.affixStar, Save.legend, Save.gold, Save.legendSmithNum));
        TestGame.Tap(Key.A);
        Assert.Equal("该装备传说等级已达上限！", MessageOf(Smith));
        TestGame.Until(() => Smith.HasFocus);
        Assert.Equal(2, gun.affixStar);
    }
}
