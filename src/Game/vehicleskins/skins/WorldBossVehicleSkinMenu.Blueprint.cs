/*
 * Builds the entity tree of the skin warehouse, which the drawing methods of the class then fill.
 * Blueprint lays out the frame, tabs, foot, merge row and outcome window, and leaves the cards to
 * Card and the window for one skin to Details. Drawing code finds the entities by name or path,
 * such as "Foot/Retry" or "Choice0", so a name changed here must change there too. Foot and Merge
 * share the bottom of the frame, and ShowFoot and ShowPair switch on one and switch off the other.
 */
using VantorNet.WorldBoss;

namespace Vantor;

public sealed partial class WorldBossVehicleSkinMenu
{
    /// <summary>Units that one line of a screen with 720 covers.</summary>
    const float Px = 14 / 9f;
    /// <summary>The cards lie above the middle: the title stands on the frame.</summary>
    const float Raised = 66;
    /// <summary>
    /// KeyStep is the distance between the middles of neighbouring choice keys in Ask. Keys are 300
    /// wide, so 14 stay free between them; five span 4 × 314 + 300 = 1556, which fits the box of
    /// about 1643.
    /// </summary>
    const float KeyStep = 314, KeyHeight = 66;

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<WorldBossVehicleSkinMenu>(shade: true);
        var main = Ui.WideFrame(panel, "Panel", -14, 1056 * Px, 640 * Px);
        Ui.Title(main, "皮肤仓库");
        Ui.Cap(main, "L", "TL", 44, -62);
        // The tabs must keep the order of Families, because Show reaches them by index: child i is
        // switched on for the current family, and child Families.Length + i holds its text.
        Ui.Tabs(Ui.Box(main, "Kinds", "TL", 108, -56, 1136, 66), 224, [.. Families.Select(family => family == "" ? "全部" : WorldBossVehicleSkins.Name(family))]);
        Ui.Cap(main, "R", "TL", 1254, -62);
        Ui.Write(Ui.Box(main, "Count", "TR", -44, -40, 380, 48), size: TextSize.Small, align: Align.Right, color: Palette.Sand7);
        Ui.Write(Ui.Box(main, "Order", "TR", -44, -86, 380, 44), size: TextSize.Hint, align: Align.Right, color: Palette.Stone4);

        // A page's worth of cards is built here and reused for whichever page is open; Show hides
        // those that the page does not fill.
        for (int i = 0; i < PageSize; i++) Card(main, i);
        Ui.Write(Ui.Box(main, "Nothing", "C", 0, 30, 1000, 90), size: TextSize.Head, align: Align.Center, color: Palette.Stone4);

        var foot = Ui.Box(main, "Foot", "B", 0, 34, 1556, 190);
        Ui.Write(Ui.Box(foot, "Message", "T", 0, 0, 1500, 56), size: TextSize.Row, align: Align.Center, color: Palette.Rust6);
        Ui.Page(foot, "T", 0, -66);
        Ui.Press(foot, "Retry", "T", 0, -66, 340, 76, "重试确认", TextSize.Row);
        Ui.Press(foot, "Unlock", "TL", 0, -66, 420, 76, "解锁" + WorldBossVehicleSkins.SkinName("no6"), TextSize.Row);
        Ui.Hints(foot, "B", 0, 4, "A 选来合成", "X 详情", "Y 换排序", "B 关闭");

        // The chance is what one decides by.
        var merge = Ui.Ground(Ui.Box(main, "Merge", "B", 0, 30, 1556, 196), "well");
        Ui.Write(Ui.Box(merge, "Chance", "TL", 32, -14, 250, 104), size: 84, color: Palette.Rust6);
        Ui.Write(Ui.Box(merge, "Line", "TL", 300, -24, 560, 84), size: TextSize.Main, color: Palette.Stone6);
        Ui.Write(Ui.Box(merge, "Hint", "BL", 32, 20, 800, 52), size: TextSize.Small, color: Palette.Rust5);
        Ui.Press(merge, "Start", "R", -352, 0, 330, 108, "开始突破");
        Ui.Press(merge, "Undo", "R", -32, 0, 304, 108, "取消选择");
        Ui.Outcome(panel, 700 * Px, 270 * Px);
        Details(panel);
        return panel;
    }

    static void Card(Entity main, int i)
    {
        // Four columns and two rows, centred on the frame. Card 5 is column 1, row 1: x = (252 -
        // 378) × 14/9 = -196, and y = (77 - 163) × 14/9 + 66, about -68.
        var card = Ui.ItemRow(main, "Card" + i, "C", (252 * (i % 4) - 378) * Px, (77 - 163 * (i / 4)) * Px + Raised, 238 * Px, 148 * Px);
        Ui.Marker(card).Need<Marker>().tip = 16;
        Ui.Picture(card, "Look", "T", 0, -62, 72 * Ui.ArtPixel, 36 * Ui.ArtPixel);
        Ui.ItemName(card, "Name", "TL", 20, -8, 240, 56);
        Ui.Write(Ui.Box(card, "Stars", "TR", -18, -8, 110, 56), align: Align.Right, color: Palette.Rust6);
        Ui.Write(Ui.Box(card, "Note", "B", 0, 8, 340, 48), size: TextSize.Hint, align: Align.Center, color: Palette.Stone4);
        // Badge lies over Note. ShowCard empties the note of a chosen card and hides the badge of
        // the others, so the two texts do not cover each other.
        var badge = Ui.Ground(Ui.Box(card, "Badge", "B", 0, 8, 354, 50), "title");
        Ui.Text(badge, "Text", size: TextSize.Small, align: Align.Center, color: Palette.Stone6);
    }

    /// <summary>The tank in its paint, what that does, and what one can do with the card.</summary>
    static void Details(Entity panel)
    {
        var box = Ui.Title(Ui.WideFrame(Ui.Cover(panel, "Details"), "Box", -14, 1056 * Px, 640 * Px), "皮肤详情");
        Ui.TankView(box, "TL", 40, -56, 520, 360);
        Ui.Write(Ui.Box(box, "Name", "TL", 40, -436, 520, 80), size: TextSize.Main, align: Align.Center, color: Palette.Rust6);
        // The row is placed by its left edge, so half its width comes off 300, the middle of the
        // column that starts at 40 and is 520 wide.
        SkinStarRow.Add(box, "Stars", "TL", 300 - SkinStarRow.Width / 2, -520);
        Ui.Write(Ui.Box(box, "Wearer", "TL", 40, -564, 520, 60), size: TextSize.Row, align: Align.Center, color: Palette.Sand7);
        Ui.Ground(Ui.Box(box, "Ground", "TL", 584, -56, 1018, 740), "well");
        Ui.Write(Ui.Box(box, "Description", "TL", 612, -76, 970, 700), size: TextSize.Small, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.4f);
        // The keys start without a word and in one spot; Ask gives each its text and place and
        // hides the rest.
        for (int i = 0; i < MostChoices; i++) Ui.Press(box, "Choice" + i, "B", 0, KeyHeight, 300, 96, "", TextSize.Row);
        Ui.Hints(box, "B", 0, 16, "A 按下", "B 返回");
    }
}
