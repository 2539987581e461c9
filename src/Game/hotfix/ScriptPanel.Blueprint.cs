/*
 * Builds a panel of rows, a text page, a purse, a line of input and a prompt for a key, and fits
 * it to what a feature needs. Blueprint comes first: it makes the lasting pieces once and keeps
 * those that change in fields. Lay then moves or hides them and builds the tabs anew, so it can
 * run again with other arguments.
 */
namespace Vantor;

public sealed partial class ScriptPanel : Panel
{
    /// <summary>Rows below tabs; without tabs there is room for one more.</summary>
    public const int RowCount = 10;
    /// <summary>
    /// BelowTabs less BelowTitle is 78, just one Pitch: a list without tabs and purse moves up by a
    /// whole row. Change the three together.
    /// </summary>
    const float Left = 34, Width = 1372, ListWidth = 640, Gap = 24, Pitch = 78, BelowTabs = 134, BelowTitle = 56, Foot = 112, InputHeight = 82, SmallPicture = 240, LargePicture = 380;

    /// <summary>
    /// Null until Blueprint has set them, so Lay can't run before it.
    /// </summary>
    public Entity list = null!, page = null!, input = null!, purse = null!, asksKey = null!;

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<ScriptPanel>(shade: true);
        var screen = panel.Need<ScriptPanel>();
        var main = Ui.Frame(panel, "Main", "C", 0, -14, 1440, 1036);
        Ui.NamePlate(main, "Title", "TL", 56, 32, 72, 200);

        var purse = screen.purse = Ui.Ground(Ui.Box(main, "Purse", "TR", -Left, -44, 330, 62), "well");
        Ui.Write(Ui.Box(purse, "Label", "L", 18, 0, 120, 62), size: TextSize.Small, color: Palette.Sand6);
        Ui.Write(Ui.Box(purse, "Value", "R", -18, 0, 212, 62), align: Align.Right, color: Palette.Rust6);

        // Names may be coloured by quality, so rows are those of items.
        var list = screen.list = Ui.Box(main, "List", "TL", Left, -BelowTabs, ListWidth, Pitch * RowCount);
        // Makes eleven rows, 0 to 10. The last starts at 780, where the list's own height ends,
        // and fits only when Lay moves the list up.
        for (int i = 0; i <= RowCount; i++)
        {
            var row = Ui.ItemRow(list, i.ToString(), "TL", 0, -Pitch * i, ListWidth, Pitch - 6);
            Ui.Marker(row);
            Ui.ItemName(row, "Name", "L", 24, 0, 400, Pitch - 6);
            Ui.Write(Ui.Box(row, "Value", "R", -22, 0, 200, Pitch - 6), size: TextSize.Small, align: Align.Right, color: Palette.Sand7);
        }
        Ui.Page(main, "BL", Left + 60, 36);

        // Neither the page nor its Content has a place yet; Lay gives them one.
        var page = screen.page = Ui.Ground(Ui.Box(main, "Text"), "well");
        Ui.Picture(page, "Picture", "BR", -36, 36, SmallPicture, SmallPicture);
        Ui.Write(Ui.Box(page, "Head", "TL", 32, -20, 640, 70), size: TextSize.Head, color: Palette.Stone6);
        Ui.Write(Ui.Box(page, "Note", "TL", 32, -92, 640, 44), size: TextSize.Small, color: Palette.Sand6);
        Ui.Write(Ui.Box(page, "Content"), size: TextSize.Row, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.42f);

        // Eight less than InputHeight, which leaves a gap below the page when Lay raises its foot
        // from 112 to 194.
        screen.input = Ui.Field(main, "Input", "BL", Left, Foot, Width, InputHeight - 8, limit: 200).Entity;
        screen.Line.Finished += screen.Say;
        Ui.Hints(main, "BR", -40, 42, "A 选择", "B 返回");

        screen.asksKey = Ui.Box(panel, "AsksKey");
        screen.asksKey.Add<Shade>();
        var ask = Ui.Frame(screen.asksKey, "Frame", "C", 0, 0, 760, 300);
        Ui.Write(Ui.Box(ask, "Name", "T", 0, -44, 680, 70), size: TextSize.Head, align: Align.Center, color: Palette.Rust6);
        Ui.Label(ask, "按下新的键或手柄按钮", "T", 0, -132, 680, 56, TextSize.Row, Align.Center, Palette.Stone6);
        Ui.Label(ask, "五秒不按，就不改", "T", 0, -204, 680, 44, TextSize.Hint, Align.Center, Palette.Stone4);
        screen.asksKey.Hide();
        return panel;
    }

    /// <summary>Gives each piece that a feature uses its room.</summary>
    public void Lay(string[] tabs, bool hasPurse, bool hasRows, bool hasHead, bool hasInput)
    {
        var main = Entity.Need("Main");
        float top = tabs.Length > 0 || hasPurse ? BelowTabs : BelowTitle, foot = Foot + (hasInput ? InputHeight : 0);
        main.Find("Tabs")?.Destroy();
        if (tabs.Length > 0)
        {
            // Few tabs are no wider than those of a book.
            float width = MathF.Min(214, 880 / tabs.Length - 4), all = tabs.Length * (width + 4);
            // Each tab takes 4 more than its width: five are 172 wide and fill 880, while up to
            // four stay at 214.
            var bar = Ui.Box(main, "Tabs", "TL", 98, -46, all, 66);
            Ui.Tabs(Ui.Box(bar, "Titles"), width, tabs);
            for (int i = 0; i < tabs.Length; i++) bar.Need("Titles").Child(i)!.On = i == _screen.tab;
            Ui.Cap(bar, "L", "TL", Left - 98, -6);
            Ui.Cap(bar, "R", "TL", 6 + all, -6);
        }
        (list.On, input.On) = (hasRows, hasInput);
        list.Need<Rect>().Place = new(Left, -top);
        // Beside rows the page starts at 34 + 640 + 24 = 698, without them at 34.
        Ui.Place(page, "S", Left + (hasRows ? ListWidth + Gap : 0), top, Left, foot);
        // Head and Note reach down to 136, so text below them starts at 152.
        Ui.Place(page.Need("Content"), "S", 32, hasHead ? 152 : 24, 32, 24);
        // What is said last stands next to the line in which one answers.
        page.Need("Content").Need<Text>().Align = hasInput && !hasRows ? Align.LowerLeft : Align.UpperLeft;
    }
}
