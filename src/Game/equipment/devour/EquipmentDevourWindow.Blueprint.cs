/*
 * Builds the entity tree of the devour window: a frame with search bar, eight cards and footer,
 * then the overlays for question, details and outcome. Blueprint lays out the frame and hands the
 * repeated or nested pieces to Card, Question, DetailsFrame and StatRows. Many texts start empty;
 * the Show and modal methods fill them later and find them by the names given here, so a renamed
 * box must be renamed there too. Search and Foot share their places with Task and Upgrade, and
 * Show turns on one pair at a time.
 */
namespace Vantor;

public sealed partial class EquipmentDevourWindow
{
    /// <summary>Units that one line of a screen with 720 covers.</summary>
    const float Px = 14 / 9f;
    /// <summary>The cards lie above the middle: the title stands on the frame.</summary>
    const float Raised = 66;
    /// <summary>
    /// Room for the outcome with four stat rows: they start 258 down and take 82 * 4 - 6 = 322, so
    /// 142 remain below them. ShowOutcome takes 318 off when there are no stats.
    /// </summary>
    const float ResultHeight = 722;

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<EquipmentDevourWindow>(shade: true);
        var main = Ui.WideFrame(panel, "Panel", -14, 1056 * Px, 640 * Px);
        Ui.Title(main, "装备吞噬强化");
        Ui.Write(Ui.Box(main, "Count", "TR", -44, -60, 220, 60), size: TextSize.Small, align: Align.Right, color: Palette.Sand7);

        // What to look for: kind, name, and only what has devoured already.
        var search = Ui.Box(main, "Search", "TL", 44, -52, 1300, 76);
        // Tabs stand in the order of Categories, because ShowTargets lights the one whose index
        // equals category.
        Ui.Tabs(Ui.Box(search, "Kinds", "L", 64, 0, 630, 66), 206, Categories);
        Ui.Cap(search, "L", "L", 0, 0);
        Ui.Cap(search, "R", "L", 700, 0);
        Ui.Field(search, "Name", "L", 786, 0, 330, 70, "找名字、词缀", limit: 32);
        Ui.Press(search, "Enhanced", "L", 1128, 0, 168, 70, "已强化", TextSize.Small);

        // The same place says what to do once the piece is chosen.
        var task = Ui.Box(main, "Task", "TL", 44, -52, 1556, 76);
        Ui.Label(task, "选同型号的装备喂给它", "L", 0, 0, 700, 76, TextSize.Row, color: Palette.Stone6);
        Ui.Hints(task, "R", -260, 0, "A 选材料", "X 详情", "Y 取消选择", "B 换主装备");

        for (int i = 0; i < PageSize; i++) Card(main, i);
        Ui.Write(Ui.Box(main, "Nothing", "C", 0, 30, 1000, 90), size: TextSize.Head, align: Align.Center, color: Palette.Stone4);
        Ui.Page(main, "B", 0, 244);

        var foot = Ui.Box(main, "Foot", "B", 0, 34, 1556, 180);
        Ui.Write(Ui.Box(foot, "Stats", "T", 0, -30, 1500, 60), size: TextSize.Small, align: Align.Center, color: Palette.Sand7);
        Ui.Hints(foot, "B", 0, 8, "A 选它", "X 详情", "Y 找名字", "B 关闭");

        var step = Ui.Ground(Ui.Box(main, "Upgrade", "B", 0, 30, 1556, 196), "well");
        Ui.Write(Ui.Box(step, "Step", "TL", 32, -16, 260, 84), size: 64, color: Palette.Rust6);
        Ui.Write(Ui.Box(step, "Hint", "TL", 300, -16, 480, 84), size: TextSize.Row, color: Palette.Stone6);
        Ui.Write(Ui.Box(step, "Cost", "BL", 32, 22, 700, 56), size: TextSize.Small, color: Palette.Sand7);
        // Both keys start without a word; UpgradeKeys writes the chance or the diamond price on
        // them and decides whether they can be used.
        Ui.Press(step, "Normal", "R", -412, 0, 350, 108, "", TextSize.Row);
        Ui.Press(step, "Paid", "R", -32, 0, 364, 108, "", TextSize.Row);

        Question(panel);
        DetailsFrame(panel);
        var result = Ui.Outcome(panel, 860 * Px, ResultHeight);
        StatRows(result.Need("Box"), 4, -258, 1098);
        return panel;
    }

    static void Card(Entity main, int i)
    {
        // Four columns centred on the frame: 252 * (i % 4) - 378 gives -378, -126, 126 and 378,
        // which leaves 14 between cards 238 wide. The rows stand at 77 and -86 before scaling, 15
        // apart. Card 5, for example, is the second of the lower row. CardRow counts on the same
        // four to a row.
        var card = Ui.ItemRow(main, "Card" + i, "C", (252 * (i % 4) - 378) * Px, (77 - 163 * (i / 4)) * Px + Raised, 238 * Px, 148 * Px);
        Ui.Marker(card).Need<Marker>().tip = 16;
        Ui.ItemPicture(card, "Picture", "TL", 22, -84);
        Ui.ItemName(card, "Name", "TL", 22, -14, 326, 60);
        Ui.Write(Ui.Box(card, "Stars", "TL", 114, -84, 150, 75), size: TextSize.Row, color: Palette.Sand7);
        Ui.Write(Ui.Box(card, "Level", "TR", -20, -84, 110, 75), size: TextSize.Head, align: Align.Right, color: Palette.Rust6);
        Ui.Write(Ui.Box(card, "Kind", "BL", 22, 8, 326, 48), size: TextSize.Hint, color: Palette.Stone4);
        // Covers the same bottom edge as Kind, so ShowCard fills one of the two and leaves the
        // other empty or off.
        var badge = Ui.Ground(Ui.Box(card, "Badge", "B", 0, 8, 354, 50), "title");
        Ui.Text(badge, "Text", size: TextSize.Small, align: Align.Center, color: Palette.Stone6);
    }

    /// <summary>What the step takes, above what one has, and what is lost; then the answer. The frame grows with the list.</summary>
    static void Question(Entity panel)
    {
        // The height is just a start value; Confirm sets it anew for the number of material lines.
        var box = Ui.Frame(Ui.Cover(panel, "Modal"), "Box", "C", 0, 0, 868 * Px, 700);
        Ui.Write(Ui.Box(box, "Title", "T", 0, -34, 1240, 84), size: 60, align: Align.Center, color: Palette.Rust6);
        Ui.Write(Ui.Box(box, "Line", "T", 0, -122, 1240, 60), align: Align.Center, color: Palette.Stone6);
        for (int i = 0; i < 4; i++)
        {
            // Four cells 318 apart end at 44 + 954 + 308 = 1306, which leaves the same margin of
            // 44 on the right of a box about 1350 wide.
            var cell = Ui.Ground(Ui.Box(box, "Cost" + i, "TL", 44 + 318 * i, -204, 308, 112), "well");
            Ui.Write(Ui.Box(cell, "Label", "TL", 18, -10, 130, 44), size: TextSize.Hint, color: Palette.Sand6);
            Ui.Write(Ui.Box(cell, "Price", "TR", -18, -8, 200, 54), align: Align.Right);
            Ui.Write(Ui.Box(cell, "Held", "BR", -18, 8, 270, 40), size: TextSize.Hint, align: Align.Right, color: Palette.Stone4);
        }
        Ui.Write(Ui.Box(box, "Eaten", "TL", 44, -334, 620, 48), size: TextSize.Small, color: Palette.Sand6);
        // The pitch makes a line exactly LineHeight tall whatever the text size, and Confirm
        // relies on that when it adds LineHeight per line to the box.
        Ui.Write(Ui.Box(box, "Left", "TL", 44, -382, 620, LineHeight * MostLines), size: TextSize.Small, align: Align.UpperLeft, color: Palette.Stone6, pitch: LineHeight / TextSize.Small);
        Ui.Write(Ui.Box(box, "Right", "TL", 690, -382, 620, LineHeight * MostLines), size: TextSize.Small, align: Align.UpperLeft, color: Palette.Stone6, pitch: LineHeight / TextSize.Small);
        Ui.Write(Ui.Box(box, "Warning", "B", 0, 128, 1240, 48), size: TextSize.Small, align: Align.Center, color: Palette.Rust5);
        Ui.Press(box, "Confirm", "B", -190, 32, 340, 92, "确认强化");
        Ui.Press(box, "Cancel", "B", 190, 32, 340, 92, "取消");
    }

    /// <summary>All that devouring has given a piece, or what the next step could give.</summary>
    static void DetailsFrame(Entity panel)
    {
        var box = Ui.Frame(Ui.Cover(panel, "Details"), "Box", "C", 0, 0, 860 * Px, 900);
        Ui.Write(Ui.Box(box, "Title", "T", 0, -34, 1240, 76), size: TextSize.Head, align: Align.Center, color: Palette.Rust6);
        Ui.Write(Ui.Box(box, "Scope", "T", 0, -108, 1240, 50), size: TextSize.Small, align: Align.Center, color: Palette.Stone4);
        StatRows(box, 7, -172, 1180);
        // Has no word of its own: OpenDetails hides it, and Details shows and labels it when there
        // is a next level to preview.
        Ui.Press(box, "Next", "B", -190, 32, 340, 92, "");
        Ui.Press(box, "Back", "B", 190, 32, 340, 92, "返回");
    }

    /// <summary>With an arrow at each end beyond which there are more.</summary>
    static void StatRows(Entity box, int count, float y, float width)
    {
        // Rows are 82 apart and the last needs no gap, hence the 6 less: 7 rows take 568. Scroll
        // finds them by the prefix "Row", which the arrows beside them must not share.
        var rows = Ui.Box(box, "Stats", "T", 0, y, width, 82 * count - 6);
        for (int i = 0; i < count; i++) Ui.StatRow(rows, "Row" + i, 0, -82 * i, width);
        Ui.Arrow(rows, "Up", "TR/TL", 6, -10);
        Ui.Arrow(rows, "Down", "BR/BL", 6, 10);
    }
}
