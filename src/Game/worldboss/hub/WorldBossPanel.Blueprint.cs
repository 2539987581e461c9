/*
 * Builds the entity tree of the hub: the frame, a row of tabs, the pages and a status line.
 * Blueprint makes the frame and lets one method per page hang its own box under it. The pages
 * built below start at the same point, 40 from the left and 160 down, so they lie over one
 * another, and nothing here chooses which is seen. Many texts are made without words, and the
 * entity names are the handles for finding them again, as Fight does with Fact2.
 */
namespace Vantor;

public sealed partial class WorldBossPanel
{
    const int RankRows = 10, MostSections = 6;
    /// <summary>
    /// The frame is 1721 wide, which leaves 40 on either side. The columns of the pages add up to
    /// this width, so a change here means new numbers in each of them.
    /// </summary>
    const float Inner = 1641;

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<WorldBossPanel>(shade: true);
        var main = Ui.WideFrame(panel, "Main", -10, 1721, 996);
        Ui.Title(main, "世界BOSS活动");
        Ui.Cap(main, "L", "TL", 26, -72);
        Ui.Cap(main, "R", "TR", -26, -72);
        // Tabs and the gaps of 8 between them share 1537. The division is one of whole numbers:
        // six tabs, for instance, would get 1497 / 6 = 249 each, and the 3 left over stay free at
        // the right end.
        float width = (1537 - 8 * (Tabs.Length - 1)) / Tabs.Length;
        for (int i = 0; i < Tabs.Length; i++)
        {
            var tab = Ui.Ground(Ui.Box(main, "Tab" + i, "TL", 92 + i * (width + 8), -54, width, 88), "tab");
            Ui.Write(Ui.Box(tab, "Text", "S", 8, 4, 8, 8), Tabs[i], TextSize.Small, Align.Center, Color.Black, 1.05f).ShrinkTo = 0.7f;
        }
        Ui.Line(main, "T", 0, -142, 1680, 0);
        Fight(main);
        Guide(main);
        Together(main);
        Personal(main);
        Ranking(main);
        Chests(main);
        // Covers 932 to 976 of the frame's height of 996, just under the tallest pages here, which
        // end at 160 + 760 = 920.
        Ui.Write(Ui.Box(main, "Status", "BL", 40, 20, 1000, 44), size: TextSize.Hint + 2, color: Palette.Rust5);
        Ui.Hints(main, "BR", -44, 22, "Y 刷新", "B 关闭");
        return panel;
    }

    /// <summary>The boss looks at the player; beside him stands what one has to know to meet him.</summary>
    static void Fight(Entity main)
    {
        var fight = Ui.Box(main, "Fight", "TL", 40, -160, Inner, 740);
        var bar = Ui.Bar(fight, "BOSS血条", "T", 0, 0, Inner, 76);
        bar.Filling!.Tint = Palette.Rust3;
        Ui.Write(Ui.Box(bar.Entity, "Left"), align: Align.Center, color: Palette.Stone6).Outline = Palette.Ink;

        var face = Ui.Ground(Ui.Box(fight, "Face", "TL", 0, -92, 400, 558), "inset");
        Ui.Picture(face, "Portrait", "T", 0, -12, 120 * Ui.ArtPixel, 120 * Ui.ArtPixel, Sprite.Need("Image/Portrait/阙文"));
        Ui.Write(Ui.Box(face, "Name", "B", 0, 78, 370, 84), size: TextSize.Head, align: Align.Center, color: Palette.Rust6);
        Ui.Write(Ui.Box(face, "State", "B", 0, 22, 370, 56), size: TextSize.Row, align: Align.Center, color: Palette.Acid2);

        string[] labels = ["真身所在地", "出现时间", "我的累计伤害", "我的宝箱"];
        // Two columns, filled row by row: Fact3 stands at 416 + 617 = 1033 and -92 - 138 = -230,
        // and ends at 1641, the edge of the page.
        for (int i = 0; i < labels.Length; i++)
            Ui.Cell(fight, "Fact" + i, "TL", 416 + 617 * (i % 2), -92 - 138 * (i / 2), 608, 128, labels[i]);
        // Found by number, not by label: if the labels change their order, this line stays with
        // the third cell.
        Ui.Write(Ui.Box(fight.Need("Fact2"), "Shares", "BR", -24, 2, 560, 36), size: TextSize.Hint, align: Align.Right, color: Palette.Stone4);
        // Begins 10 below the second row of facts and ends at 650 like the face, which leaves 10
        // above the two buttons.
        var rules = Ui.Ground(Ui.Box(fight, "Rules", "TL", 416, -368, 1225, 282), "well");
        Ui.Write(Ui.Box(rules, "Text", "S", 28, 20, 28, 16), size: TextSize.Row, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.42f);
        Ui.Press(fight, "Alone", "BL", 416, 0, 608, 80, "单人挑战");
        Ui.Press(fight, "Together", "BL", 1033, 0, 608, 80, "组队挑战");
    }

    static void Guide(Entity main)
    {
        var guide = Ui.Box(main, "Guide", "TL", 40, -160, Inner, 760);
        // Three to a row, each 539 wide with gaps of 12. The second row ends at 66 + 58 = 124,
        // above the body at 140; a seventh section would open a third row at 132 and run into it.
        for (int i = 0; i < MostSections; i++)
        {
            var section = Ui.Ground(Ui.Box(guide, "Section" + i, "TL", 551 * (i % 3), -66 * (i / 3), 539, 58), "tab");
            Ui.Write(Ui.Box(section, "Text", "S", 10, 0, 10, 0), size: TextSize.Hint + 2, align: Align.Center, color: Color.Black);
        }
        var text = Ui.Ground(Ui.Box(guide, "Body", "TL", 0, -140, Inner, 610), "well");
        Ui.Write(Ui.Box(text, "Title", "TL", 32, -16, 1500, 76), size: TextSize.Head, color: Palette.Rust6);
        // The 104 keeps the words below the title, whose box ends at 16 + 76 = 92.
        var words = Ui.Write(Ui.Box(text, "Text", "S", 32, 104, 32, 12), size: TextSize.Row, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.3f);
        words.ShrinkTo = 0.7f;
    }

    /// <summary>How many, and what was in the last ones.</summary>
    static void Chests(Entity main)
    {
        var page = Ui.Box(main, "Chests", "TL", 40, -160, Inner, 760);
        var count = Ui.Ground(Ui.Box(page, "Count", "TL", 0, 0, 500, 600), "inset");
        Ui.Picture(count, "Chest", "C", 0, 90, 48 * Ui.ArtPixel, 48 * Ui.ArtPixel, Sprite.Need("Image/Thing/chest/1"));
        Ui.Write(Ui.Box(count, "Value", "B", 0, 96, 460, 110), size: 84, align: Align.Center, color: Palette.Rust6);
        Ui.Label(count, "我的宝箱", "B", 0, 40, 460, 56, TextSize.Row, Align.Center);
        // Starts 16 beside the count and fills the width: 516 + 1125 = 1641.
        var told = Ui.Ground(Ui.Box(page, "Told", "TL", 516, 0, 1125, 600), "well");
        var words = Ui.Write(Ui.Box(told, "Text", "S", 32, 24, 32, 24), size: TextSize.Row, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.3f);
        words.ShrinkTo = 0.7f;
        // Both buttons cover 624 to 720 of the page's 760, 24 below the two boxes.
        Ui.Press(page, "Key0", "BL", 0, 40, 400, 96, "开1箱");
        Ui.Press(page, "Key1", "BL", 416, 40, 400, 96, "打开10箱");
    }

    /// <summary>The ten of a page, and below them the player himself.</summary>
    static void Ranking(Entity main)
    {
        var list = Ui.Box(main, "Ranking", "TL", 40, -160, Inner, 760);
        // The tenth row ends at 9 * 58 + 54 = 576, and the player's own begins at 588. An eleventh
        // would start at 580 and overlap it, so RankRows cannot grow alone.
        for (int i = 0; i < RankRows; i++)
        {
            var row = Ui.Ground(Ui.Box(list, i.ToString(), "TL", 0, -58 * i, Inner, 54), "well");
            Ui.Write(Ui.Box(row, "Rank", "L", 20, 0, 100, 54), size: TextSize.Row, align: Align.Center);
            Ui.Write(Ui.Box(row, "Name", "L", 150, 0, 600, 54), size: TextSize.Row);
            Ui.Write(Ui.Box(row, "Level", "L", 800, 0, 200, 54), size: TextSize.Small, color: Palette.Sand6);
            Ui.Write(Ui.Box(row, "Damage", "R", -28, 0, 500, 54), size: TextSize.Row, align: Align.Right);
        }
        var own = Ui.Ground(Ui.Box(list, "Own", "TL", 0, -588, Inner, 62), "lit_dim");
        Ui.Write(Ui.Box(own, "Text", "L", 28, 0, 900, 62), size: TextSize.Row, color: Palette.Rust6);
        // Same inset and width as Damage in the rows above, so that the figures stand in one
        // column.
        Ui.Write(Ui.Box(own, "Damage", "R", -28, 0, 500, 62), size: TextSize.Row, align: Align.Right, color: Palette.Rust6);
        Ui.Write(Ui.Box(list, "Event", "BR", -28, 40, 1100, 60), size: TextSize.Small, align: Align.Right, color: Palette.Sand6);
        Ui.Page(list, "BL", 36, 20);
    }
}
