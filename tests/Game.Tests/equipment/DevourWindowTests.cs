/*
 * Works the upgrade window as a player does, with keys, clicks and typed text, and reads the
 * answers from its texts and from what is shown. The constructor prepares a rich save with
 * PreviewSave before a window is opened. The cursor and the chosen food stay from one tap to the
 * next, so the order of the taps in a test matters.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

public sealed class DevourWindowTests : IDisposable
{
    readonly TestGame _game = TestGame.Rich();

    public DevourWindowTests() => PreviewSave.BeginDevour();
    public void Dispose() => _game.Dispose();

    static Entity Window => EquipmentDevourWindow.instance.Entity;
    static string Told(string path) => TextOf(EquipmentDevourWindow.instance, path);
    /// <summary>
    /// The cards in view, at most eight on a page, as kind and badge in one text. Hidden cards are
    /// left out, so the length tells how full the page is.
    /// </summary>
    static string[] Cards => [.. Enumerable.Range(0, 8).Select(i => Window.Need("Panel/Card" + i)).Where(card => card.Shown).Select(card => card.Need("Kind").Need<Text>().Content + card.Need("Badge/Text").Need<Text>().Content)];

    [Fact]
    public void A_piece_takes_as_much_as_the_step_needs()
    {
        EquipmentDevourWindow.Open(null);
        TestGame.Tap(Key.A);
        // From +2 to +3: two portions, so two pieces with its affix, or six others.
        Assert.Equal(("主装备", "材料 0 / 2 份"), (Cards[0], Told("Panel/Upgrade/Hint")));
        // Two pieces with the same affix, each worth a whole portion.
        TestGame.Taps(Key.A, Key.Right, Key.A);
        Assert.Equal("材料 2 / 2 份", Told("Panel/Upgrade/Hint"));
        TestGame.Taps(Key.Right, Key.A);
        // A third piece is refused, and the hint says that there is enough.
        Assert.Equal("材料已足够", Told("Panel/Upgrade/Hint"));
        TestGame.Taps(Key.Left, Key.A, Key.Down, Key.A);
        // One of the two is given back, and a piece of the other sort adds a third of a portion: 2
        // − 1 + 1/3.
        Assert.Equal("材料 1 又 1/3 / 2 份", Told("Panel/Upgrade/Hint"));
        TestGame.Tap(Key.Y);
        Assert.Equal("材料 0 / 2 份", Told("Panel/Upgrade/Hint"));
        // Without food the keys ask nothing.
        TestGame.Taps(Key.Down, Key.A);
        Assert.False(Window.Need("Modal").Shown);
    }

    [Fact]
    public void Each_page_of_food_has_the_piece_in_front()
    {
        // Leaves so little food that the second page is nearly empty; the tanks' bags and the
        // warehouse are cleared because food comes from there as well.
        Save.items.RemoveAll(item => item.id == "lqc_pao815" && int.Parse(item.instanceId[3..]) > 8);
        foreach (var tank in Save.tanks) tank.items.Clear();
        Save.warehouseList.Clear();
        EquipmentDevourWindow.Open(null);
        TestGame.Tap(Key.A);
        // The piece itself takes the first card, so a full page has room for seven pieces of food.
        Assert.Equal((8, "主装备"), (Cards.Length, Cards[0]));
        TestGame.Taps(Key.Right, Key.Right, Key.Right);
        // One piece of food is left for the second page, and the target stands in front of it
        // again.
        Assert.Equal((2, "主装备"), (Cards.Length, Cards[0]));
    }

    [Fact]
    public void The_list_follows_what_one_types()
    {
        EquipmentDevourWindow.Open(null);
        // The click has to move the cursor to the card, so that keys go on from there.
        TestGame.Click(Window.Need("Panel/Card6"));
        Host.Frames(10);
        Assert.True(Window.Need("Panel/Card6/Cursor").Shown);
        TestGame.Click(Window.Need("Panel/Page/Right"));
        Assert.Contains(">2/", Told("Panel/Page/Page"), StringComparison.Ordinal);
        TestGame.Tap(Key.Y);
        TextInput.Type("815");
        Host.Step();
        // The list is filtered while one types, without a key to confirm.
        Assert.Equal("共 19 件", Told("Panel/Count"));
        TestGame.Tap(Key.A);                    // a letter now, no button
        Assert.True(Window.Need("Panel/Search").Shown);
        // Added to the 815 already typed, so nothing can match.
        TextInput.Type("没有");
        Host.Step();
        Assert.Equal("没找到符合条件的装备", Told("Panel/Nothing"));
    }

    [Fact]
    public void The_details_of_an_item_lead_to_its_growth_and_back()
    {
        Pack(Save.items[0]);
        var menu = MenuPanel.instance.activeUI;
        ItemDetailPanel.instance.Open(Save.items[0], ItemDetailPanelOpenType.HumanItemList);
        TestGame.Tap(Key.Y);
        // From an item's page just the details open, without the list behind them and without the
        // way on to an upgrade.
        Assert.Equal((true, false, false), (Window.Need("Details").Shown, Window.Need("Panel").Shown, Window.Need("Details/Box/Next").Shown));
        TestGame.Tap(Key.B);
        // Back means the item's page again, with the menu page that was active before.
        Assert.Equal((false, true, menu), (EquipmentDevourWindow.IsOpen, ItemDetailPanel.instance.Entity.Shown, MenuPanel.instance.activeUI));

        EquipmentDevourWindow.Open(null);
        TestGame.Taps(Key.X, Key.A);
        // X shows the details of the current piece, which is at +2, and A leads on to the preview
        // of its next level.
        Assert.Equal("强化 +3　属性预览", Told("Details/Box/Title"));
        TestGame.Taps(Key.B, Key.B, Key.B);
        Assert.False(EquipmentDevourWindow.IsOpen);
    }

    [Fact]
    public void The_system_page_opens_it_and_comes_back()
    {
        MenuPanel.instance.Open((0, 0));
        SettingPanel.instance.Open((1, 0));
        TestGame.Tap(Key.A);
        // The window must take the focus from the page below, or one key would work in both.
        Assert.True(EquipmentDevourWindow.IsOpen && !SettingPanel.instance.HasFocus);
        TestGame.Tap(Key.B);
        // Closing it gives the focus back, and the game stays paused because the menu is still
        // open.
        Assert.True(!EquipmentDevourWindow.IsOpen && SettingPanel.instance.HasFocus && GameManager.instance.isPause);
    }
}
