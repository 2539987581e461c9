namespace Vantor;

/// <summary>The window in which a piece of equipment devours others: first one chooses the piece, then what it eats.</summary>
public sealed partial class EquipmentDevourWindow : Panel
{
    public static EquipmentDevourWindow instance = null!;

    public static bool Available => EquipmentDevourOnline.Active;
    public static bool IsOpen => instance.Exists() && instance.Entity.Shown;

    /// <summary>The piece that devours; none while it is being chosen.</summary>
    ItemInstance? main;
    readonly HashSet<ItemInstance> selected = [];
    /// <summary>0 all, 1 for people, 2 for tanks.</summary>
    int category;
    string searchText = "";
    /// <summary>Lists only what has devoured before.</summary>
    bool enhancedOnly;
    int page;
    /// <summary>Stands in place of the progress until the selection changes.</summary>
    string? message;
    /// <summary>The server has not answered yet.</summary>
    bool submitting;
    /// <summary>What B does; none while it must wait.</summary>
    Action? cancel;

    Action? _onClose;
    bool _pauseBefore;
    Entity? _focusBefore;

    Entity Screen => Entity.Need("Panel");
    TextField SearchField => Screen.Need("Search/Name").Need<TextField>();

    /// <summary>Does nothing while it is not available.</summary>
    public static void Open(Action? onClose)
    {
        if (Available && !IsOpen) instance.Begin(onClose);
    }

    /// <summary>Shows what one piece has grown, and nothing else.</summary>
    public static void Inspect(ItemInstance item)
    {
        if (!Available || IsOpen) return;
        instance.Begin(null);
        instance.Screen.Hide();
        instance.Details(item, instance.Close);
    }

    void Begin(Action? onClose)
    {
        (_onClose, _pauseBefore, _focusBefore) = (onClose, GameManager.instance.isPause, MenuPanel.instance.activeUI);
        (category, searchText, enhancedOnly, SearchField.Content) = (0, "", false, "");
        GameManager.instance.isPause = true;
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        ChooseMain();
    }

    public void Close()
    {
        Entity.Hide();
        GameManager.instance.isPause = _pauseBefore;
        MenuPanel.instance.activeUI = _focusBefore;
        _onClose?.Invoke();
    }

    protected override void Created()
    {
        base.Created();
        SearchField.Changed += text =>
        {
            (searchText, page) = (text, 0);
            ShowTargets();
        };
        // The buttons of these directions walk over the cards first.
        foreach (var (arrow, step) in new[] { ("Page/Left", -1), ("Page/Right", 1) })
        {
            Screen.Need(arrow).Need<ClickPresses>().On = false;
            Screen.Need(arrow).Add<Button>().Clicked += () => TurnPage(step);
        }
    }

    // ---- The cursor walks over cards and keys alike ----

    /// <summary>Row by row, each with what A does there.</summary>
    (Entity Key, Action Press)[][] _stops = [];
    int _row, _column;

    (Entity Key, Action Press)? Stop => _stops.ElementAtOrDefault(_row)?.ElementAtOrDefault(_column) is { Key: not null } stop ? stop : null;

    /// <summary>Other things than before, or the same drawn anew: then the cursor stays.</summary>
    void Walk(params (Entity, Action)[][] stops)
    {
        Mark(false);
        _stops = [.. stops.Where(row => row.Length > 0)];
        MoveTo(_row, _column);
    }

    void MoveTo(int row, int column)
    {
        Mark(false);
        _row = Math.Clamp(row, 0, Math.Max(0, _stops.Length - 1));
        _column = Math.Clamp(column, 0, Math.Max(0, (_stops.ElementAtOrDefault(_row)?.Length ?? 0) - 1));
        Mark(true);
        ShowChosen();
    }

    void Mark(bool isChosen) { if (Stop is { } stop) stop.Key.Need("Cursor").On = isChosen; }

    void Move(int right, int down)
    {
        if (_stops.Length == 0) return;
        Sounds.OnCursorMove();
        if (down != 0 && _stats.Count > 0) { Scroll(down); return; }
        int column = _column + right, last = _stops[_row].Length - 1;
        if (right != 0 && (column < 0 || column > last))
        {
            if (IsCard(_stops[_row][0].Key) && _pages > 1) TurnPage(right);
            column = right > 0 ? 0 : int.MaxValue;
        }
        // Below the cards the first key is the next in reading order.
        int row = Paging.Next(_row, down, _stops.Length);
        MoveTo(row, down != 0 && !IsCard(_stops[row][0].Key) ? 0 : column);
    }

    protected override void FrameTick()
    {
        if (!HasFocus || SearchField.HasFocus) return;
        if (Pad.bBtn.IsClick())
        {
            if (cancel is not { } back) return;
            Sounds.OnCursorCancel();
            back();
        }
        else if (Pad.aBtn.IsClick())
        {
            if (Stop is not { } stop) return;
            Sounds.OnCursorOK();
            stop.Press();
        }
        else if (Pad.arrowUpBtn.IsClick()) Move(0, -1);
        else if (Pad.arrowDownBtn.IsClick()) Move(0, 1);
        else if (Pad.arrowLeftBtn.IsClick()) Move(-1, 0);
        else if (Pad.arrowRightBtn.IsClick()) Move(1, 0);
        else if (!_asks) ReadMoreButtons();
    }

    /// <summary>They belong to the cards, not to a question above these.</summary>
    void ReadMoreButtons()
    {
        if (Pad.xBtn.IsClick() && ItemAtCursor is { } item) { Sounds.OnCursorOK(); Details(item, Show); }
        else if (Pad.yBtn.IsClick() && main == null) SearchField.Focus();
        else if (Pad.yBtn.IsClick() && selected.Count > 0) { Sounds.OnCursorCancel(); ClearSelection(); Show(); }
        else if (main == null && (Pad.lBtn.IsClick() ? -1 : Pad.rBtn.IsClick() ? 1 : 0) is not 0 and var step)
        {
            Sounds.OnCursorMove();
            (category, page) = (Paging.Next(category, step, Categories.Length), 0);
            Show();
        }
    }
}
