/*
 * Shows the save slots above a menu of four actions and carries out the chosen one. A single
 * cursor is shared by both areas, and topMenuIndex tells which one has it. Confirming in the menu
 * either starts a new game or keeps the action in topMenuType and moves the cursor to the slots,
 * where a second confirm runs Act. RefreshCursor redraws markers, colours and hints from these
 * fields, so it has to follow each change to them. File errors caught in Act appear for a moment
 * in place of the title.
 */
namespace Vantor;

/// <summary>The three save slots, and what can be done with them.</summary>
public sealed class SavePanel : Panel
{
    const string Name = "锈原猎人", NameInLetters = "RUSTLAND HUNTERS";
    const int Slots = 3;
    /// <summary>What the confirm key does to a slot, before it does it: deleting asks nothing.</summary>
    static readonly Dictionary<string, (string Words, Color Tint)> Warnings = new()
    {
        ["continue"] = ("继续这个存档", Palette.Stone4), ["copy"] = ("复制到空档", Palette.Stone4), ["clear"] = ("立即删除，不能恢复", Palette.Rust5),
    };

    public static SavePanel instance = null!;

    /// <summary>The slot under the cursor; -1 while the cursor is in the menu below.</summary>
    public int topMenuIndex = -1;
    /// <summary>The cell of the menu, which has two columns and two rows: new game, continue; clear, copy.</summary>
    public (int x, int y) cursorPosBottom, mapSizeBottom = (2, 2);
    /// <summary>What waits for a slot: "continue", "clear", "copy", or nothing.</summary>
    public string topMenuType = "";

    Entity Rows => Entity.Need("TopMenu");
    Entity Menu => Entity.Need("BottomMenu");

    public void Open()
    {
        (topMenuIndex, cursorPosBottom, topMenuType) = (-1, (0, 1), "");
        // Saves may have changed since the last opening, so the rows are read anew.
        InitTop();
        InitBottom();
        RfreshTitle("", "");
        Entity.Show();
        RefreshCursor();
    }
    public void Close() => Entity.Hide();

    public void InitTop()
    {
        // Rows and saves are paired by order, and Zip ends with the shorter of the two.
        foreach (var (row, (name, level)) in Rows.Children.ToArray().Zip(SaveManager.LoadList()))
        {
            row.Child(0)!.Hide();
            row.Child(1)!.Need<Text>().Content = name;
            row.Child(2)!.Need<Text>().Content = level;
        }
    }

    public void InitBottom() { foreach (var entry in Menu.Children) entry.Child(0)!.Hide(); }

    public void RefreshCursor()
    {
        for (int i = 0; i < Slots; i++) Rows.Child(i)!.Child(0)!.On = i == topMenuIndex;
        // Column first, then row: (1, 0) gives "10", the name that Blueprint gives to the delete
        // entry.
        string chosen = $"{cursorPosBottom.x}{cursorPosBottom.y}";
        foreach (var entry in Menu.Children)
        {
            entry.Child(0)!.On = topMenuIndex < 0 && entry.Name == chosen;
            // While the cursor is among the slots, the red text still shows which action waits for
            // one.
            entry.Child(1)!.Need<Text>().Tint = topMenuIndex >= 0 && entry.Name == chosen ? ConstantSet.selectedRed : Color.Black;
        }
        var hints = Get<HintLine>()!;
        hints.On = topMenuIndex >= 0;
        // OnPressB leaves topMenuType set, so the old words may stay here, but the line is off
        // while the cursor is in the menu.
        if (Warnings.TryGetValue(topMenuType, out var warning)) (hints.words, hints.WordTint) = ([warning.Words, "返回"], warning.Tint);
    }

    /// <summary>Two empty texts give the game's own name.</summary>
    public void RfreshTitle(string title, string subtitle)
    {
        // Both must be empty for this; a single empty text is written as it is.
        if (title + subtitle == "") (title, subtitle) = (Name, NameInLetters);
        Entity.Need("Title").Need<Text>().Content = title;
        Entity.Need("Title").Child(0)!.Need<Text>().Content = subtitle;
    }

    protected override void FrameTick()
    {
        if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnPressA(); }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); OnPressB(); }
        else if (Pad.arrowUpBtn.IsClick()) Move(0, 1);
        else if (Pad.arrowDownBtn.IsClick()) Move(0, -1);
        else if (Pad.arrowLeftBtn.IsClick()) Move(-1, 0);
        else if (Pad.arrowRightBtn.IsClick()) Move(1, 0);
    }

    /// <summary>Rows of the menu count upwards, slots downwards.</summary>
    void Move(int right, int up)
    {
        Sounds.OnCursorMove();
        var (columns, rows) = mapSizeBottom;
        // Slots is added first because % keeps the sign in C#: up from slot 0 gives (0 - 1 + 3) %
        // 3 = 2. Left and right pass up = 0 and leave the slot alone.
        if (topMenuIndex >= 0) topMenuIndex = (topMenuIndex - up + Slots) % Slots;
        else cursorPosBottom = ((cursorPosBottom.x + right + columns) % columns, (cursorPosBottom.y + up + rows) % rows);
        RefreshCursor();
    }

    public void OnPressA()
    {
        if (topMenuIndex >= 0) { Act(topMenuIndex); return; }
        if (cursorPosBottom == (0, 0))
        {
            // With no empty slot the key does nothing more, and the panel stays open.
            if (SaveManager.FindFirstEmptySaveIndex() is not (>= 0 and var slot)) return;
            Close();
            TitleManager.instance.AskNameOfNewGame(slot);
            return;
        }
        // New game has returned above and Move keeps both numbers at 0 or 1, so the last case is
        // only (1, 1).
        topMenuType = cursorPosBottom switch { (0, 1) => "continue", (1, 0) => "clear", _ => "copy" };
        topMenuIndex = 0;
        RefreshCursor();
    }

    public void OnPressB()
    {
        // In the menu this changes nothing, so the cancel key does not close the panel.
        topMenuIndex = -1;
        RefreshCursor();
    }

    void Act(int slot)
    {
        // An empty slot can be chosen, but no action does anything with it.
        if (!SaveManager.IsSaveFileExist(slot)) return;
        try
        {
            if (topMenuType == "continue") { Continue(slot); return; }
            // A copy goes to the first empty slot: with 0 and 2 filled, copying 2 writes 1. With
            // none free, nothing is written.
            if (topMenuType == "clear") SaveManager.Delete(slot);
            else if (SaveManager.FindFirstEmptySaveIndex() is >= 0 and var free) SaveManager.Copy(slot, free);
            // The cursor and the action stay after a deletion or copy, so the next confirm acts on
            // the same slot again.
            InitTop();
            RefreshCursor();
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning("[存档] " + error.Message);
            // Damaged content gets its own words; the two other kinds share one notice. Exceptions
            // of further kinds pass through.
            StartRoutine(ShowNotice(error is InvalidDataException ? "存档损坏" : "读写失败", "SAVE FILE ERROR"));
        }
    }

    void Continue(int slot)
    {
        SaveManager.Load(slot);
        // The version is compared after loading and must be equal, so older and newer saves are
        // both turned away.
        if (Save.saveVersion == ConstantSet.SAVE_VERSION_LIMIT) Scenes.Load(SceneID.Game);
        else StartRoutine(SaveVersionLimitTip());
    }

    public IEnumerable<Wait> SaveVersionLimitTip() => ShowNotice("存档不兼容", "SAVE NOT SUPPORT");

    IEnumerable<Wait> ShowNotice(string title, string subtitle)
    {
        RfreshTitle(title, subtitle);
        // Runs as a routine, so keys are still handled while the notice stands.
        yield return Wait.Seconds(1);
        RfreshTitle("", "");
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<SavePanel>(under: TitleManager.CanvasName, shade: true);
        Ui.Ground(Ui.Place(panel, "C", 0, 0, 1100, 940), "panel");
        Ui.Hints(panel, "B", 0, 292, "A 继续这个存档", "B 返回");

        var title = Ui.Box(panel, "Title", "T", 0, -44, 1000, 84);
        Ui.Write(title, size: TextSize.Big, align: Align.Center, color: Palette.Rust6);
        Ui.Write(Ui.Box(title, "Subtitle", "B", 0, -48, 1000, 40), size: TextSize.Small, align: Align.Center, color: Palette.Sand6);

        var slots = Ui.Box(panel, "TopMenu", "T", 0, -196, 1000, 396);
        for (int i = 0; i < Slots; i++)
        {
            var row = Ui.Row(slots, i.ToString(), "TL", 0, -132 * i, 1000, 124, "well");
            // InitTop and RefreshCursor reach these by index, so marker, name and level must be
            // added in this order.
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Name", "L", 44, 0, 620, 124), size: TextSize.Head);
            Ui.Write(Ui.Box(row, "Level", "R", -44, 0, 260, 124), align: Align.Right, color: Palette.Rust6);
        }

        var menu = Ui.Box(panel, "BottomMenu", "B", 0, 44, 1000, 232);
        foreach (var (cell, x, y, label) in ((string, int, int, string)[])[("01", 0, 1, "继续冒险"), ("11", 1, 1, "复制存档"), ("00", 0, 0, "新的冒险"), ("10", 1, 0, "删除存档")])
        {
            // The steps leave gaps of 8, and the cells fill the box: 504 + 496 = 1000 wide, 120 +
            // 112 = 232 high. Row 1 is the upper one.
            var key = Ui.Key(menu, cell, "BL", 504 * x, 120 * y, 496, 112);
            Ui.Marker(key);
            Ui.KeyText(key, label, TextSize.Head);
        }
        return panel;
    }
}
