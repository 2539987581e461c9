/*
 * Builds one panel that shows the interface parts side by side with fixed sample texts, each in
 * several states such as plain, marked, red and faded. Blueprint lays everything out once, and
 * Open takes the focus and gives the sliders and bars their sample fillings. It reads neither
 * buttons nor the save, so the markers stay where Blueprint put them.
 */
namespace Vantor;
public sealed class KitSheetPanel : Panel
{
    public static KitSheetPanel instance = null!;
    /// <summary>
    /// Blueprint sets no amounts, so they are filled in here by type: each HpSlider stands at 730
    /// of 1000, each Bar at 0.6. A slider or bar added to the sheet is picked up without further
    /// code.
    /// </summary>
    public void Open() { MenuPanel.instance.activeUI = Entity; Entity.Show(); foreach (var s in Entity.GetAll<HpSlider>()) s.Refresh(730, 1000); foreach (var b in Entity.GetAll<Bar>()) b.Value = 0.6f; }
    public static Entity Blueprint()
    {
        var panel = Ui.Panel<KitSheetPanel>(shade: true);
        var main = Ui.Title(Ui.Frame(panel, "Main", "C", 0, 0, 1440, 1064), "菜单");
        string[] k = ["背包", "装备", "特技", "炮弹"];
        for (int i = 0; i < 4; i++)
        {
            // Two columns filled row by row: i = 3 gives column 1, row 1, thus x 208 and y -156.
            var key = Ui.Key(main, "k" + i, "TL", 28 + 180 * (i % 2), -60 - 96 * (i / 2), 172, 88);
            var t = Ui.KeyText(key, k[i]); var m = Ui.Marker(key);
            // Key 1 appears as chosen with the focus, key 2 in the red that other panels give a
            // chosen row while something else reads the buttons.
            if (i == 1) m.Show(); if (i == 2) t.Tint = ConstantSet.selectedRed;
        }
        string[] r = ["急救包", "155加农炮", "协会老式战车声波副炮", "雷神副炮（已破坏）"];
        for (int i = 0; i < 4; i++)
        {
            var row = Ui.Row(main, "r" + i, "TL", 28, -270 - 86 * i, 440, 82); var m = Ui.Marker(row);
            // A null colour leaves the choice to Ui.Write, as for the first two rows.
            var t = Ui.Write(Ui.Box(row, "Name", "L", 28, 0, 380, 82), r[i], TextSize.Row, color: i == 2 ? ConstantSet.selectedRed : i == 3 ? Palette.Off : null);
            if (i == 1) m.Show();
        }
        for (int i = 0; i < 4; i++)
        {
            var row = Ui.ItemRow(main, "i" + i, "TL", 520, -60 - 86 * i, 860, 78); var m = Ui.Marker(row);
            Ui.Ground(Ui.Box(row, "Pic", "L", 2, 0, 75, 75), "bed");
            // The colour sits in the text as a tag, while the states below change Tint, so rows 2
            // and 3 show how a tint acts on tagged text.
            var t = Ui.ItemName(row, "Name", "L", 90, 0, 560, 78); t.Content = $"<color=#3FA9FF>{r[i]}</color>";
            Ui.Write(Ui.Box(row, "N", "R", -20, 0, 150, 78), "24", TextSize.Row, Align.Right, Palette.Sand7);
            if (i == 1) m.Show(); if (i == 2) t.Tint = ConstantSet.selectedRed; if (i == 3) { t.Tint = Color.White.With(.1f); }
        }
        Ui.Tabs(Ui.Box(main, "Top", "TL", 600, -430, 654, 66), 214, "怪物", "道具", "词缀");
        // Child counts from zero: the second and third children are hidden and the first stays.
        main.Need("Top").Child(1)!.Hide(); main.Need("Top").Child(2)!.Hide();
        Ui.Cap(main, "L", "TL", 530, -436); Ui.Cap(main, "R", "TL", 1260, -436);
        // A zero height makes the first line horizontal, a zero width the second vertical. The
        // latter, at x 490, runs between the left rows, which end at 468, and the right ones,
        // which begin at 520.
        Ui.Line(main, "TL", 520, -510, 860, 0); Ui.Line(main, "TL", 490, -40, 0, 900);
        Ui.ValueBar(main, "hp", "TL", 530, -540, "HP", Palette.Acid2, "bar_hp"); Ui.ValueBar(main, "sp", "TL", 730, -540, "SP", Palette.Blue4, "bar_sp");
        var bar = Ui.Bar(main, "Slider", "TL", 530, -620, 620, 44); bar.Filling!.Tint = Palette.Rust5;
        Ui.Portrait(main, "Look", "TL", 536, -700).Sprite = Sprite.Get("Image/ActorHead/main1");
        Ui.Page(main, "B", 200, 90);
        Ui.Hints(main, "B", 0, 26, "A 选字", "B 退格", "L 换页");
        Ui.Ground(Ui.Box(main, "w", "TL", 760, -700, 200, 90), "well"); Ui.Write(main.Need("w"), "460", align: Align.Center);
        Ui.Ground(Ui.Box(main, "b", "TL", 980, -700, 200, 90), "box"); Ui.Write(main.Need("b"), "砂原", align: Align.Center);
        Ui.Ground(Ui.Box(main, "m", "TL", 1200, -700, 90, 90), "mark"); Ui.Write(main.Need("m"), "红", align: Align.Center);
        Ui.Arrow(main, "Up", "TL", 760, -820, true); Ui.Arrow(main, "Left", "TL", 830, -820, true); Ui.Arrow(main, "Right", "TL", 900, -820);
        return panel;
    }
}
