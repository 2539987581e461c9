/*
 * Drives the hero's equipment screens by key and click and checks the save as well as what the
 * screens show. Each test starts its own TestGame.World(), defines its items through Wardrobe and
 * then works on HumanEquipPanel, its pickers or, without a screen, HumanGear. Where a panel is
 * used, Pack or Wardrobe's definitions come first, since Pack replaces the bag and also opens
 * MenuPanel. Keys are answered according to which panel has the focus, so the steps of a test
 * depend on their order.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

public class HumanEquipTests
{
    static HumanEquipPanel Panel => HumanEquipPanel.instance;
    static HumanEquipWeaponPanel Weapons => HumanEquipWeaponPanel.instance;
    static ItemDetailPanel Details => ItemDetailPanel.instance;

    /// <summary>
    /// The bag holds just the better weapon, yet it is the second row; the first compares as Worse
    /// than the worn one of 20. The last two presses of A must count as one exchange: a second one
    /// could put the old weapon back. Assert.Single shows that it entered the bag once.
    /// </summary>
    [Fact]
    public void A_weapon_is_exchanged_once_however_often_the_button_is_pressed()
    {
        using var game = TestGame.World();
        ItemInstance old = Item("old", ItemType.HumanWeapon, 20), better = Item("better", ItemType.HumanWeapon, 30);
        Pack(better);
        Hero.equiped[0] = old;
        Panel.Open(Hero, 0);
        TestGame.Tap(Key.A);
        Assert.Equal((0, ComparisonArrow.Worse), (Weapons.cursorIndex, Weapons.Entity.Need("Center/ToEquip/Atk").Need<Text>().Tint));
        TestGame.Tap(Key.Down);
        Assert.Equal(ComparisonArrow.Better, Weapons.Entity.Need("Center/ToEquip/Atk").Need<Text>().Tint);
        TestGame.Taps(Key.A, Key.A);
        Assert.Equal((better, old), (Hero.equiped[0], Assert.Single(Save.items)));
        // The focus need not return in the same frame as the press, so the test waits for it
        // before asking whether the picker is hidden.
        TestGame.Until(() => Panel.HasFocus);
        Assert.False(Weapons.Entity.Shown);
    }

    /// <summary>
    /// PutOn takes one piece from the stack of 3, which leaves 2 in the bag and a num of 1 on the
    /// hero. After TakeOff the bag must count 3 again, so that no piece is lost or doubled.
    /// </summary>
    [Fact]
    public void One_piece_leaves_a_stack_and_what_is_taken_off_goes_back()
    {
        using var game = TestGame.World();
        var stack = Item("hat", ItemType.HumanHelmet, count: 3);
        Pack(stack);
        HumanGear.PutOn(Hero, 3, stack);
        Assert.Equal((2, 1), (stack.num, Hero.equiped[3]!.num));
        HumanGear.TakeOff(Hero, 3);
        Assert.Null(Hero.equiped[3]);
        Assert.Equal(3, Save.GetHumanItemsHaveCount("hat"));
    }

    [Fact]
    public void What_the_profession_forbids_is_barred_and_refused()
    {
        using var game = TestGame.World();
        // Without wearable, canEquipProp is null and no profession may put the glove on.
        var forbidden = Item("forbidden", ItemType.HumanGlove, wearable: false);
        Pack(forbidden);
        HumanEquipFangjuPanel.instance.Open(Hero, ItemType.HumanGlove, 1, 0);
        Assert.Equal(6, HumanEquipFangjuPanel.instance.equipIndex);
        Assert.Equal(0.1f, HumanEquipFangjuPanel.instance.Entity.Need("Center/Equip2/Name").Need<Text>().Tint.A);
        TestGame.Tap(Key.A);
        Assert.Contains("不能装备", AsidePanel.instance.contetnAniming);
        Read();
        Assert.True(HumanEquipFangjuPanel.instance.HasFocus);
        Assert.Null(Hero.equiped[6]);
    }

    /// <summary>
    /// The second page has 2 rows, so the cursor can stand no lower than index 1 there. Right on
    /// this last page wraps round to page 0.
    /// </summary>
    [Fact]
    public void The_list_keeps_its_cursor_on_a_shorter_page()
    {
        using var game = TestGame.World();
        Pack([.. Enumerable.Range(0, 6).Select(i => Item("gun" + i, ItemType.HumanWeapon))]);
        Weapons.Open(Hero, 2, 5, 0);
        TestGame.Tap(Key.Right);
        Assert.Equal((1, 1, 2, 2), (Weapons.pageIndex, Weapons.cursorIndex, Weapons.curPageMaxCount, Weapons.pageMax));
        TestGame.Tap(Key.Right);
        Assert.Equal(0, Weapons.pageIndex);
    }

    [Fact]
    public void The_details_follow_the_cursor_and_take_the_press_that_closes_them()
    {
        using var game = TestGame.World();
        Pack();
        (Hero.equiped[0], Hero.equiped[1]) = (Item("first", ItemType.HumanWeapon), Item("second", ItemType.HumanWeapon));
        Panel.Open(Hero, 0);
        TestGame.Tap(Key.X);
        Assert.True(Details.Entity.Shown);
        TestGame.Tap(Key.Down);
        Assert.Equal("second", Details.itemInstance!.id);
        // B closes the details alone; the panel below keeps its cursor at 1 and gets the focus, so
        // one press does not close both.
        TestGame.Tap(Key.B);
        Assert.Equal((false, true, 1), (Details.Entity.Shown, Panel.HasFocus, Panel.cursorIndex));
        TestGame.Taps(Key.X, Key.X);
        Assert.False(Details.Entity.Shown);
        TestGame.Tap(Key.X);
        TestGame.Tap(Key.Down);   // onto an empty place
        Assert.False(Details.Entity.Shown);
        // X opens nothing on an empty place. With no details in the way, the next B closes the
        // panel itself.
        TestGame.Tap(Key.X);
        Assert.False(Details.Entity.Shown);
        TestGame.Tap(Key.B);
        Assert.Equal((false, true), (Panel.Entity.Shown, EquipPanel.instance.HasFocus));
    }

    [Fact]
    public void Bare_hands_hit_with_the_strength_alone()
    {
        using var game = TestGame.World();
        Pack();
        Panel.Open(Hero, 0);
        Assert.Equal(("徒手", Hero.GetStrength().ToString(), "敌单体"),
            (TextOf(Panel, "Main/Center/2/Name"), TextOf(Panel, "Main/Center/2/Atk"), TextOf(Panel, "Main/Center/2/Range")));
        Assert.False(Panel.Entity.Need("Main/Center/3/Name").On);
    }

    [Fact]
    public void A_click_chooses_a_place_unless_the_details_cover_it()
    {
        using var game = TestGame.World();
        Pack();
        Hero.equiped[0] = Item("gun", ItemType.HumanWeapon);
        Panel.Open(Hero, 0);
        Host.Frames(10);
        var center = Panel.Entity.Need("Main/Center");
        TestGame.Click(center.Child(4)!);
        Host.Frames(10);
        Assert.Equal(4, Panel.cursorIndex);
        // X opens the details over place 0, so the click on another row must move neither the
        // cursor nor close them.
        Panel.Open(Hero, 0);
        TestGame.Tap(Key.X);
        TestGame.Click(center.Need("1/Range"));
        Host.Frames(10);
        Assert.Equal((0, true), (Panel.cursorIndex, Details.Entity.Shown));
    }
}
