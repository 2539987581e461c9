/*
 * Drives the bag by key presses and checks the save, the focus and what is shown after each step.
 * Pack fills the bag, the list is opened on one of its parts, and A on a row brings up the item
 * menu, from which an item is equipped, put first or discarded. The panels are shared instances
 * that keep their state, so each test starts a world of its own and the order of the keys matters.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

public class BagTests
{
    static HumanItemListPanel List => HumanItemListPanel.instance;
    static ItemMenuPanel Menu => ItemMenuPanel.instance;

    /// <summary>
    /// Needs the list to have the focus. The first A opens the menu on its first answer and the
    /// last one takes the answer that many rows down: 0 equips, 1 puts first, 2 discards.
    /// </summary>
    static void Choose(int row)
    {
        TestGame.Tap(Key.A);
        for (int i = 0; i < row; i++) TestGame.Tap(Key.Down);
        TestGame.Tap(Key.A);
    }

    [Fact]
    public void An_empty_part_of_the_bag_answers_to_nothing_but_going_back()
    {
        using var game = TestGame.World();
        Pack();
        List.Open(ItemLsitOpenType.BaoguoRecover, 0, 0);
        TestGame.Taps(Key.Up, Key.Down, Key.Left, Key.Right, Key.A, Key.X);
        // No row is chosen, which the list expresses as -1, and A must not open a menu for it.
        Assert.Equal((-1, true, false), (List.cursorIndex, List.HasFocus, Menu.Entity.Shown));
        Assert.Contains("1/1", TextOf(List, "Main/P/Page"));
        TestGame.Tap(Key.B);
        Assert.Equal((false, true), (List.Entity.Shown, BaoguoPanel.instance.HasFocus));
    }

    [Fact]
    public void The_menu_goes_back_to_the_list_or_puts_an_item_first()
    {
        using var game = TestGame.World();
        Pack([.. Enumerable.Range(0, 8).Select(i => Item("thing" + i, ItemType.HumanNormal))]);
        // A page has seven rows, so index 6 is the last row and the eighth thing stands alone on
        // the next page.
        List.Open(ItemLsitOpenType.BaoguoItem, 6, 0);
        TestGame.Tap(Key.A);
        Assert.True(Menu.Entity.Shown && !List.HasFocus);
        TestGame.Tap(Key.B);
        Assert.Equal((false, true, true, 6), (Menu.Entity.Shown, List.Entity.Shown, List.HasFocus, List.cursorIndex));
        TestGame.Tap(Key.Right);
        // The cursor goes from row 6 to row 0, because the second page has no more rows.
        Assert.Equal((1, 0), (List.pageIndex, List.cursorIndex));
        Choose(1);
        // The item is now first in the save, yet the list stays on the page where the player was.
        Assert.Equal(("thing7", 1, true), (Save.items[0].id, List.pageIndex, List.HasFocus));
    }

    [Fact]
    public void Discarding_asks_first_and_takes_the_whole_stack()
    {
        using var game = TestGame.World();
        Pack(Item("scrap", ItemType.HumanNormal, count: 9), Item("other", ItemType.HumanNormal));
        List.Open(ItemLsitOpenType.BaoguoItem, 0, 0);
        Choose(2);
        Assert.Contains("丢弃9个", AsidePanel.instance.contetnAniming);
        TestGame.Tap(Key.A);   // the harmless answer comes first
        Assert.Equal((2, true, false), (Save.items.Count, List.HasFocus, AsidePanel.instance.Entity.Shown));
        Choose(2);
        // Up leads from the harmless answer to the one that discards.
        TestGame.Taps(Key.Up, Key.A);
        Read();
        Assert.Equal("other", Assert.Single(Save.items).id);
        Assert.Equal((true, 1), (List.HasFocus, List.curPageMaxCount));
    }

    [Theory]
    [InlineData("ghl_c4", ItemType.HumanImportant, ItemLsitOpenType.BaoguoItem)]
    [InlineData("ea_wb_luminous_pulse", ItemType.HumanWeapon, ItemLsitOpenType.BaoguoEquip)]
    [InlineData("wb_residue_detector", ItemType.HumanTool, ItemLsitOpenType.BaoguoItem)]
    [InlineData("jiuxianglian", ItemType.HumanImportant, ItemLsitOpenType.BaoguoItem)]
    public void What_a_task_needs_cannot_be_discarded(string id, ItemType type, ItemLsitOpenType part)
    {
        using var game = TestGame.World();
        Pack(Item(id, type));
        List.Open(part, 0, 0);
        Choose(2);
        // The refusal comes before the question: there is a message to read, but no yes or no.
        Assert.False(YesNoPanel.instance.Entity.Shown);
        Read();
        Assert.True(List.HasFocus);
        Assert.Single(Save.items);
    }

    [Fact]
    public void A_weapon_from_the_bag_goes_to_the_chosen_member_and_place()
    {
        using var game = TestGame.World();
        ItemInstance gun = Item("gun", ItemType.HumanWeapon), old = Item("old", ItemType.HumanWeapon, 50);
        Pack(gun);
        var second = new ActorStat { id = "main2", hp = 10, hpMax = 10 };
        // The place that the panel has to reach, filled so that there is something to compare with
        // and to give back.
        second.equiped[2] = old;
        Save.actors.Add(second);
        List.Open(ItemLsitOpenType.BaoguoEquip, 0, 0);
        Choose(0);
        var panel = ItemToWeaponPanel.instance;
        Assert.Equal((true, false), (panel.HasFocus, MenuPanel.instance.Entity.Shown));
        // L changes to the second member, and Up from the first place wraps round to place 2.
        TestGame.Taps(Key.L, Key.Up);
        Assert.Equal((second, 2, ComparisonArrow.Worse), (panel.GetActorStat(), panel.cursorIndex, panel.Entity.Need("Center/ToEquip/Atk").Need<Text>().Tint));
        TestGame.Taps(Key.A, Key.A);
        TestGame.Until(() => List.HasFocus);
        // A swap: the old weapon takes the place of the new one in the bag, and neither is lost.
        Assert.Equal((gun, old), (second.equiped[2], Assert.Single(Save.items)));
        Assert.True(List.Entity.Shown && GameManager.instance.isPause);
    }

    [Fact]
    public void The_menu_is_as_high_as_its_answers()
    {
        using var game = TestGame.World();
        Pack();
        Menu.Open(ItemMenuPanelOpenType.HumanItemList, null);
        float height = Menu.Need<Rect>().Height;
        Menu.Open(ItemMenuPanelOpenType.HumanItemList, null, ["一", "二", "三", "四"]);
        // Four answers need 96 more in height than the usual ones.
        Assert.Equal((height + 96, 4), (Menu.Need<Rect>().Height, Menu.Entity.ChildCount));
        TestGame.Tap(Key.Up);
        Assert.True(Menu.Entity.Child(3)!.Child(0)!.Shown);
        Menu.Open(ItemMenuPanelOpenType.HumanItemList, null);
        // The fourth row is kept but switched off, and the cursor that stood on it is back at 0.
        Assert.Equal((height, false, 0), (Menu.Need<Rect>().Height, Menu.Entity.Child(3)!.On, Menu.cursorIndex));
    }
}
