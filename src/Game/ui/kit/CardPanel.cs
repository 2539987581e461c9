namespace Vantor;

/// <summary>
/// A window of cards and keys, over which one cursor walks in reading order. Cards are children "Card0" to "Card7", four a row, and details or questions
/// open above them.
/// </summary>
public abstract class CardPanel : Panel
{
    /// <summary>What B does; none while it must wait.</summary>
    protected Action? cancel;

    /// <summary>Row by row, each with what A does there.</summary>
    (Entity Key, Action Press)[][] _stops = [];
    int _row, _column;
    /// <summary>What is open above the cards, and where the cursor stood on these.</summary>
    Entity? _modal;
    (int Row, int Column) _left;

    protected (Entity Key, Action Press)? Stop => _stops.ElementAtOrDefault(_row)?.ElementAtOrDefault(_column) is { Key: not null } stop ? stop : null;
    protected static bool IsCard(Entity key) => key.Name.StartsWith("Card", StringComparison.Ordinal);
    protected static int CardIndex(Entity card) => card.Name[^1] - '0';
    protected bool Asks => _modal != null;

    /// <summary>Draws everything anew; nothing is open above it afterwards.</summary>
    public abstract void Show();
    protected abstract int Pages { get; }
    protected abstract void TurnPage(int step);
    /// <summary>The cursor has moved.</summary>
    protected virtual void ShowChosen() { }
    /// <summary>Up and down belong to a long text or list.</summary>
    protected virtual bool Scrolls(int down) => false;
    protected virtual void ReadMoreButtons() { }

    /// <summary>Other things than before, or the same drawn anew: then the cursor stays.</summary>
    protected void Walk(params (Entity, Action)[][] stops)
    {
        Mark(false);
        _stops = [.. stops.Where(row => row.Length > 0)];
        MoveTo(_row, _column);
    }

    protected void MoveTo(int row, int column)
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
        if (down != 0 && Scrolls(down)) return;
        int column = _column + right, last = _stops[_row].Length - 1;
        if (right != 0 && (column < 0 || column > last))
        {
            if (IsCard(_stops[_row][0].Key) && Pages > 1) TurnPage(right);
            column = right > 0 ? 0 : int.MaxValue;
        }
        // Below the cards the first key is the next in reading order.
        int row = Paging.Next(_row, down, _stops.Length);
        MoveTo(row, down != 0 && !IsCard(_stops[row][0].Key) ? 0 : column);
    }

    /// <summary>Gives the frame of what opens. B leads back to the cards, unless somebody says otherwise.</summary>
    protected Entity OpenModal(string name)
    {
        CloseModal();
        Mark(false);
        (_left, _row, _column) = ((_row, _column), 0, 0);
        cancel = Show;
        _modal = Entity.Need(name);
        _modal.Show();
        return _modal.Need("Box");
    }

    protected virtual void CloseModal()
    {
        if (_modal == null) return;
        _modal.Hide();
        Mark(false);
        (_row, _column) = _left;
        _modal = null;
    }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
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
        else if (!Asks) ReadMoreButtons();
    }

    protected static void Say(Entity at, string path, string text) => at.Need(path).Need<Text>().Content = text;
}
