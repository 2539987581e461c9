/*
 * Opens the detail panel for different things and checks which view is on and what its rows say.
 * The same panel serves all of them one after another, so much of this is about nothing being left
 * over: a row, a font size or a view from the thing before. Figures and descriptions come from the
 * shared item data, which some tests change between two openings.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

public class DetailTests
{
    static ItemDetailPanel Details => ItemDetailPanel.instance;
    /// <summary>
    /// The rows are found by number, so these tests depend on the order of the properties in each
    /// view.
    /// </summary>
    static string Row(string view, int row) => TextOf(Details, $"{view}/Properties/{row}/Text");

    [Fact]
    public void Each_kind_of_thing_has_its_own_view()
    {
        using var game = TestGame.World();
        ItemInstance cannon = Item("cannon", ItemType.TankMain), engine = Item("engine", ItemType.TankEngine, 5), ring = Item("ring", ItemType.HumanJewelry, wearable: false);
        cannon.ammoNum = 7;
        Details.Open(cannon, ItemDetailPanelOpenType.TankEquip);
        // The item data sets no limit yet, so the 7 rounds in the cannon are not shown.
        Assert.Equal("弹仓：∞", Row("Tank", 7));
        DataUtil.itemDataDic["cannon"].ammoNum = 20;
        Details.Open(cannon, ItemDetailPanelOpenType.TankEquip);
        Assert.Equal("弹仓：7/20", Row("Tank", 7));
        Details.Open(engine, ItemDetailPanelOpenType.TankEquip);
        // Row 7 held the cannon's ammunition a moment ago and must be empty for an engine.
        Assert.Equal(("承载：5.00t", ""), (Row("Tank", 2), Row("Tank", 7)));

        Details.Open(ring, ItemDetailPanelOpenType.HumanEquip);
        Assert.Equal(["HumamFangju"], Details.Entity.Children.ToArray().Where(view => view.On).Select(view => view.Name));
        var figures = Details.Entity.Need("HumamFangju/CanEquip");
        // The ring is not wearable: the first figure is on together with its child, and the second
        // figure stays off.
        Assert.Equal((true, true, false), (figures.Child(0)!.On, figures.Child(0)!.Child(0)!.On, figures.Child(1)!.On));
    }

    [Fact]
    public void An_affix_tells_what_it_does()
    {
        var item = new ItemInstance { id = "x", affixId = "affix" };
        // The affix takes the place of the item's own description; without one the item data
        // speaks.
        Assert.Equal("affix:affix_des", ItemDetailPanel.GetDescription(new ItemData { description = "own" }, item));
        item.affixId = "";
        Assert.Equal("own", ItemDetailPanel.GetDescription(new ItemData { description = "own" }, item));
    }

    [Fact]
    public void A_long_text_leaves_the_view_as_it_was()
    {
        using var game = TestGame.World();
        var text = Details.Entity.Need("Simple/Description").Need<Text>();
        // Taken before anything is opened, as the state that a plain item has to find again.
        var before = (text.FontSize, text.Align, text.Need<Rect>().Added, text.Need<Rect>().Place);
        Details.Open(Item("wb_remnant_weak", ItemType.HumanNormal), ItemDetailPanelOpenType.HumanItemList);
        Assert.Equal(36, text.FontSize);
        Details.Open(Item("plain", ItemType.HumanNormal), ItemDetailPanelOpenType.HumanItemList);
        Assert.Equal(before, (text.FontSize, text.Align, text.Need<Rect>().Added, text.Need<Rect>().Place));

        var gift = Item("ea_wb_luminous_pulse", ItemType.HumanWeapon);
        // Changed in the item data and not in the item, since the text is read from there.
        DataUtil.itemDataDic[gift.id].description = new string('光', 110);
        Details.Open(gift, ItemDetailPanelOpenType.HumanItemList);
        text = Details.Entity.Need("HumamWeapon/Description").Need<Text>();
        Assert.InRange(text.FontSize, 24, 38);
        // Shrinking is not enough by itself: the whole text has to fit into its box.
        Assert.True(text.PreferredHeight <= text.Need<Rect>().Height);
        Details.Close();
        // Closing restores the size as well, not just opening the next item.
        Assert.Equal(TextSize.Row, text.FontSize);
    }

    [Fact]
    public void The_chassis_is_shown_for_a_tanks_equipment_alone()
    {
        using var game = TestGame.World();
        var tank = new TankStat("tank_jipu", idRandom: false);
        Details.Open(tank, ItemDetailPanelOpenType.TankEquip);
        Assert.True(Details.Entity.Need("TankDipan").Shown);
        Assert.Equal($"弹仓：{tank.ammoMax}", Row("TankDipan", 9));
        Details.Open(tank, ItemDetailPanelOpenType.TankItemList);
        // The same tank opened from a list shows no view, and the chassis from before is switched
        // off.
        Assert.DoesNotContain(Details.Entity.Children.ToArray(), view => view.On);
    }
}
