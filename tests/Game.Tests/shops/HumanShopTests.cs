/*
 * Tests the shop for human goods: paying for stacks, buying equipment, comparing weapons and
 * turning pages. Shop.Open takes the ids on sale, the cursor and the page. A stack is bought after
 * a number was chosen, equipment after a choice of who gets it, and the keyeper's words tell how
 * it ended. Prices and bag are set up before the shop opens.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;
using static Vantor.Tests.shops.Shopping;

namespace Vantor.Tests.shops;

public class HumanShopTests
{
    static HumanShopBuyPanel Shop => HumanShopBuyPanel.instance;
    static string Talk => TalkOf(Shop);

    [Fact]
    public void A_stack_costs_what_the_town_asks_and_never_more_than_there_is()
    {
        using var game = TestGame.World();
        Save.items.Clear();
        Save.gold = 28;
        Shop.Open([Item("potion", ItemType.HumanRecover, gold: 15).id], 0, 0);
        // Up is pressed twice, but 28 gold pay for only one potion at 15, so the number stays at 1
        // and 13 gold are left.
        TestGame.Taps(Key.A, Key.Up, Key.Up, Key.A);
        Assert.Equal((13, 1, "：交易成功！\n再买点什么吗？"), (Save.gold, Save.GetHumanItemsHaveCount("potion"), Talk));
        TestGame.Tap(Key.A);
        Assert.Equal((13, "钱不够...", true), (Save.gold, Talk, Shop.HasFocus));

        Save.gold = 15;
        // B leaves the choice of a number without buying. The shop itself stays open and closes
        // only with the next B.
        TestGame.Taps(Key.A, Key.B);
        Assert.Equal((15, "：哦豁！\n不买点什么吗？", true), (Save.gold, Talk, Shop.Entity.Shown));
        TestGame.Tap(Key.B);
        Assert.Equal((false, false), (Shop.Entity.Shown, GameManager.instance.isPause));
    }

    [Fact]
    public void What_costs_nothing_is_sold_by_the_99()
    {
        using var game = TestGame.World();
        Save.gold = 0;
        Shop.Open([Item("gift", ItemType.HumanNormal).id], 0, 0);
        TestGame.Tap(Key.A);
        // Gold sets no limit when the price is 0, so the number needs one of its own.
        Assert.Equal(99, SelectNumPanel.instance.maxNum);
    }

    [Fact]
    public void Equipment_that_nobody_delivers_costs_nothing()
    {
        using var game = TestGame.World();
        (Save.gold, Save.nameDic[Hero.id]) = (100, "勇者");
        Shop.Open([Item("sword", ItemType.HumanWeapon, gold: 100).id], 0, 0);
        TestGame.Tap(Key.A);
        Assert.Equal(["勇者", "放包裹", "算了"], ChoicePanel.instance.choiceList.Select(choice => choice.text));
        Assert.False(Shop.HasFocus);
        TestGame.Tap(Key.A);
        // The sword must be delivered before it is paid for: as that fails, all 100 gold are still
        // there.
        Assert.Equal((100, "网络异常，未能取得装备，请稍后再试"), (Save.gold, AsidePanel.instance.contetnAniming));
        // The presses that read the notice buy nothing.
        Read();
        Assert.Equal((true, false, false), (Shop.HasFocus, ChoicePanel.instance.Entity.Shown, AsidePanel.instance.Entity.Shown));
    }

    [Fact]
    public void What_was_worn_goes_into_the_bag()
    {
        using var game = TestGame.World();
        Save.items.Clear();
        // The old weapon claims a count of 3 on purpose. Taken off, it must lie in the bag as a
        // single piece.
        var (old, sword) = (Item("old", ItemType.HumanWeapon, count: 3), Item("sword", ItemType.HumanWeapon));
        Hero.equiped[2] = old;
        HumanShopBuyPanel.PutOn(Hero, 2, [sword]);
        Assert.Equal((sword, old, 1), (Hero.equiped[2], Assert.Single(Save.items), old.num));
    }

    /// <summary>
    /// The sword has an attack of 30. An empty place counts as 0, and the text shows the difference
    /// without a sign: against 45 it is 15, and only the verdict tells that it is worse. Equal
    /// values show nothing, and what cannot be worn gets a verdict without a number.
    /// </summary>
    [Theory]
    [InlineData(null, true, "compare_1", "攻30")]
    [InlineData(20, true, "compare_1", "攻10")]
    [InlineData(45, true, "compare_2", "攻15")]
    [InlineData(30, true, "", "")]
    [InlineData(20, false, "compare_4", "")]
    public void A_weapon_is_compared_with_the_one_in_the_chosen_place(int? worn, bool wearable, string verdict, string text)
    {
        using var game = TestGame.World();
        // The worn weapon lies in equiped[1] while weaponIndex starts at 0, and one press of Y
        // leads to the comparison with it.
        Hero.equiped[1] = worn is { } value ? Item("worn", ItemType.HumanWeapon, value) : null;
        Shop.weaponIndex = 0;
        Shop.Open([Item("sword", ItemType.HumanWeapon, 30, wearable: wearable).id], 0, 0);
        TestGame.Tap(Key.Y);
        AssertCompared(Shop, 1, verdict, text);
    }

    [Fact]
    public void Pages_wrap_and_an_empty_shop_sells_nothing()
    {
        using var game = TestGame.World();
        // Fifteen wares make pages of 7, 7 and 1. Page 9 does not exist and becomes 0, while
        // cursor 5 is kept.
        Shop.Open([.. Enumerable.Range(0, 15).Select(i => Item("ware" + i, ItemType.HumanTool).id)], 5, 9);
        Assert.Equal((0, 5), (Shop.pageIndex, Shop.cursorIndex));
        TestGame.Tap(Key.Left);
        // Left of the first page comes the last. It holds one ware, so the cursor is drawn back
        // from 5 to 0.
        Assert.Equal((2, 0, "ware14"), (Shop.pageIndex, Shop.cursorIndex, Assert.Single(Shop.pageList)));
        TestGame.Tap(Key.Right);
        Assert.Equal((0, 7), (Shop.pageIndex, Shop.curPageMaxCount));

        Shop.Open([], 0, 0);
        TestGame.Taps(Key.A, Key.X, Key.Y, Key.Down, Key.Right);
        // Without wares the cursor is -1, and no key may use it to reach into the list.
        Assert.Equal((true, -1, 0), (Shop.HasFocus, Shop.cursorIndex, Shop.pageMax));
    }
}
