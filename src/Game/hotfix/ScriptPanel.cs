namespace Vantor;

/// <summary>What a feature of downloaded code wants to show. What it does not name takes no room.</summary>
public sealed class ScriptScreen
{
    public string title = "", head = "", note = "", text = "";
    public string[] tabs = [];
    public int tab;
    public ScriptRow[] rows = [];
    /// <summary>Such as "金币" and how much.</summary>
    public string purse = "", sum = "";
    /// <summary>Stands in the line to type in; with none there is no such line.</summary>
    public string input = "";
    /// <summary>A button and what it does: "X 名字".</summary>
    public string[] keys = [];
    /// <summary>Left and right change the row instead of turning the page.</summary>
    public bool changes;
    /// <summary>The menu that leads to all the others: one goes back to it.</summary>
    public bool isStart;
}

/// <summary>Its text stands beside the list while the cursor is on it.</summary>
public sealed class ScriptRow
{
    public string name = "", value = "", head = "", note = "", text = "";
    /// <summary>Path of a picture for the corner below the text, such as "Image/Item/" and an item's id.</summary>
    public string picture = "";
}

/// <summary>
/// The one screen of all downloaded features: a title, tabs, rows with a right column, a page of text, a line to type in. The feature is told what the
/// player does, and shows the screen anew.
/// </summary>
public sealed partial class ScriptPanel : Panel
{
    public static ScriptPanel instance = null!;
    public static ScriptPanel? GetInstance() => instance;

    /// <summary>Seconds in which the player may press a new key.</summary>
    const float Patience = 5;

    /// <summary>Gets a button, "tab", "say", "less" or "more", the row or tab, and what was typed.</summary>
    Action<string, int, string> _told = (_, _, _) => { };
    Action<int> _keyPressed = _ => { };
    double _asksUntil;
    ScriptScreen _screen = new();
    int _cursor;
    /// <summary>The row of the menu behind which the present screen lies.</summary>
    int _startRow;
    /// <summary>The menu was asked for, and has not come yet.</summary>
    bool _isLeaving;

    public string Title => _screen.title;
    /// <summary>Without tabs and purse there is room for one more; a line below the list covers the last one.</summary>
    int PageRows => RowCount + (_screen.tabs.Length > 0 || _screen.purse != "" ? 0 : 1) - (_screen.input == "" ? 0 : 1);
    int First => _cursor / PageRows * PageRows;
    TextField Line => input.Need<TextField>();

    public void Open(ScriptScreen screen, Action<string, int, string> told)
    {
        bool isNew = !Entity.Shown || screen.title != _screen.title || screen.tab != _screen.tab;
        if (_screen.isStart) _startRow = _cursor;
        else if (!Entity.Shown) _startRow = 0;
        (_screen, _told, _isLeaving) = (screen, told, false);
        _cursor = isNew ? screen.isStart ? Math.Min(_startRow, screen.rows.Length - 1) : 0 : Math.Clamp(_cursor, 0, Math.Max(0, screen.rows.Length - 1));
        Entity.Show();
        MenuPanel.instance.activeUI = Entity;
        if (isNew) asksKey.Hide();
        Lay(screen.tabs, screen.purse != "", screen.rows.Length > 0, screen.head != "" || screen.rows.Any(row => row.head != ""), screen.input != "");
        Refresh();
        // A line that stands below a list was just asked for.
        if (screen.input != "" && screen.rows.Length > 0) Line.Focus();
    }

    public void Close()
    {
        Line.Leave();
        Line.Content = "";
        Entity.Hide();
        MenuPanel.instance.activeUI = null;
    }

    /// <summary>The next press of any key is the answer, and does nothing else. 0 when there is none in time, or it is Escape.</summary>
    public void AskKey(string name, Action<int> pressed)
    {
        asksKey.Need("Frame/Name").Need<Text>().Content = name;
        asksKey.Show();
        (_keyPressed, _asksUntil) = (pressed, GameTime.Unscaled + Patience);
    }

    void WaitForKey()
    {
        int key = Input.LastWentDown;
        if (key == 0 && GameTime.Unscaled < _asksUntil) return;
        asksKey.Hide();
        _keyPressed(key == Keys.Escape ? 0 : key);
    }

    void Refresh()
    {
        var main = Entity.Need("Main");
        main.Need("Title/Text").Need<Text>().Content = _screen.title;
        purse.On = _screen.purse != "";
        purse.Need("Label").Need<Text>().Content = _screen.purse;
        purse.Need("Value").Need<Text>().Content = _screen.sum;
        for (int i = 0; i <= RowCount; i++)
        {
            var row = list.Need(i.ToString());
            row.On = i < PageRows && First + i < _screen.rows.Length;
            if (!row.On) continue;
            row.Need("Name").Need<Text>().Content = _screen.rows[First + i].name;
            row.Need("Value").Need<Text>().Content = _screen.rows[First + i].value;
            row.Need("Cursor").On = First + i == _cursor;
        }
        int pages = (_screen.rows.Length + PageRows - 1) / PageRows;
        main.Need("Page").On = pages > 1;
        main.Need("Page/Page").Need<Text>().Content = Paging.Label(First / PageRows, Math.Max(1, pages));

        var chosen = _screen.rows.ElementAtOrDefault(_cursor);
        page.Need("Head").Need<Text>().Content = chosen?.head is { Length: > 0 } head ? head : _screen.head;
        page.Need("Note").Need<Text>().Content = chosen?.note is { Length: > 0 } note ? note : _screen.note;
        var content = page.Need("Content").Need<Text>();
        content.Content = chosen?.text is { Length: > 0 } text ? text : _screen.text;
        // Of a long talk the oldest lines make room for the last.
        while (content.Align == Align.LowerLeft && content.PreferredHeight > page.Need<Rect>().Height && content.Content.IndexOf('\n') is >= 0 and var end)
            content.Content = content.Content[(end + 1)..];
        ShowPicture(chosen?.picture ?? "");
        Line.Placeholder!.Content = _screen.input;
        var hints = main.Need<HintLine>();
        string[] keys = [.. _screen.keys, "B 返回"];
        (hints.buttons, hints.words) = ([.. keys.Select(key => key[..1])], [.. keys.Select(key => key[2..])]);
    }

    void ShowPicture(string path)
    {
        var image = page.Need("Picture").Need<Image>();
        image.Sprite = Sprite.Get(path);
        image.Entity.On = image.Sprite != null;
        if (image.Sprite?.Size is not { } size) return;
        // A long text leaves it less room. Whole multiples keep its dots square.
        var text = page.Need("Content");
        float room = Math.Clamp(text.Need<Rect>().Height - text.Need<Text>().PreferredHeight, SmallPicture, LargePicture);
        image.Entity.Need<Rect>().Size = size * MathF.Max(1, MathF.Floor(room / MathF.Max(size.X, size.Y)));
    }

    protected override void FrameTick()
    {
        // A letter that is typed, or the new key, does not do what the buttons do.
        Entity.Need("Main").Need<HintLine>().On = !Line.HasFocus && !asksKey.Shown;
        if (!HasFocus || Line.HasFocus) return;
        if (asksKey.Shown) { WaitForKey(); return; }
        int step = Pad.arrowUpBtn.IsClick() ? -1 : Pad.arrowDownBtn.IsClick() ? 1 : Pad.arrowLeftBtn.IsClick() ? -PageRows : Pad.arrowRightBtn.IsClick() ? PageRows : 0;
        int turn = _screen.tabs.Length == 0 ? 0 : Pad.lBtn.IsClick() ? -1 : Pad.rBtn.IsClick() ? 1 : 0;
        if (Pad.bBtn.IsClick()) GoBack();
        else if (_screen.changes && Math.Abs(step) == PageRows) { Sounds.OnCursorMove(); _told(step < 0 ? "less" : "more", _cursor, ""); }
        else if (step != 0 && _screen.rows.Length > 0)
        {
            Sounds.OnCursorMove();
            _cursor = Math.Abs(step) == 1 ? Paging.Next(_cursor, step, _screen.rows.Length) : Math.Clamp(_cursor + step, 0, _screen.rows.Length - 1);
            Refresh();
        }
        else if (turn != 0) { Sounds.OnCursorMove(); _told("tab", Paging.Next(_screen.tab, turn, _screen.tabs.Length), ""); }
        else if (Pad.aBtn.IsClick()) { if (_screen.input != "" && _screen.rows.Length == 0) Line.Focus(); else Press("A"); }
        else if (Pad.xBtn.IsClick()) Press("X");
        else if (Pad.yBtn.IsClick()) Press("Y");
    }

    /// <summary>The menu is asked for anew, since its rows tell what has changed. When it does not come, the next press leads out.</summary>
    void GoBack()
    {
        Sounds.OnCursorCancel();
        if (_screen.isStart || _isLeaving || !HotfixBridge.RequestUi("menu", "")) { _cursor = 0; Close(); }
        else _isLeaving = true;
    }

    void Press(string button)
    {
        if (!_screen.keys.Any(key => key.StartsWith(button, StringComparison.Ordinal))) return;
        Sounds.OnCursorOK();
        _told(button, _cursor, "");
    }

    /// <summary>An empty line gives the buttons back.</summary>
    void Say(string text)
    {
        if (text.Trim() == "") { Line.Leave(); return; }
        Line.Content = "";
        _told("say", _cursor, text);
        Line.Focus();
    }
}
