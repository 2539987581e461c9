/*
 * Shows the zones as rows copied from one template and lets the player choose by click or by pad.
 * While switched on it listens for lists; each new one replaces the rows and sets the cursor to
 * the top. _rows and _zones are filled in the same order, so _cursor is an index into both.
 */
namespace VantorNet;

/// <summary>The zones, one row each; the colour of a name says whether it is open.</summary>
public sealed class ServerSelectPanel : Panel
{
    const float RowHeight = 92;

    /// <summary>What each row is copied from.</summary>
    public Entity m_item = null!;
    readonly List<Entity> _rows = [];
    ZoneInfo[] _zones = [];
    int _cursor;

    protected override void Created() { }
    /// <summary>
    /// The event is static and outlives the panel, so each subscription needs its removal in
    /// SwitchedOff; otherwise Fill would run twice after switching on again.
    /// </summary>
    protected override void SwitchedOn() { base.SwitchedOn(); ServerSelectLogic.OnZonesReady += Fill; }
    protected override void SwitchedOff() { base.SwitchedOff(); ServerSelectLogic.OnZonesReady -= Fill; }

    void Fill(ZoneInfo[]? zones)
    {
        // What was there may still be chosen.
        if (zones == null) { Log.Info("区服列表获取失败"); return; }
        foreach (var row in _rows) row.Destroy();
        _rows.Clear();
        (_zones, _cursor) = (zones, 0);
        foreach (var (i, zone) in _zones.Index())
        {
            var row = m_item.Copy(Entity, hidden: true);
            // Each row lies 92 below the one before: row 2 is moved by -184.
            row.Need<Rect>().Place += new Vector2(0, -RowHeight * i);
            bool isOpen = zone.status == 0;
            if (!Color.TryParse(isOpen ? ConstantSet.TEXT_COLOR_ZONE_OPEN : ConstantSet.TEXT_COLOR_ZONE_MAINTENANCE, out var color)) color = Color.White;
            foreach (var text in row.GetAll<Text>()) text.Tint = color;
            row.Need("Name").Need<Text>().Content = zone.name ?? "";
            row.Need("State").Need<Text>().Content = isOpen ? "畅通" : "维护中";
            row.Show();
            row.Need<Button>().Clicked += () => ServerSelectLogic.SelectZone(zone);
            _rows.Add(row);
        }
        RefreshCursor();
    }

    void RefreshCursor() { foreach (var (i, row) in _rows.Index()) row.Need("Cursor").On = i == _cursor; }

    protected override void FrameTick()
    {
        if (ServerSelectLogic.IsEntering || !HotfixUpdatePanel.IsClosed) return;
        if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); ServerSelectLogic.CancelSelect(); return; }
        // Comes after the cancel button, which thus works without rows, and before the remainder
        // below, which would divide by zero.
        if (_rows.Count == 0) return;
        int by = Pad.arrowDownBtn.IsClick() ? 1 : Pad.arrowUpBtn.IsClick() ? -1 : 0;
        if (by != 0)
        {
            Sounds.OnCursorMove();
            // Adding the count keeps the step up from going negative: with 3 rows, up from 0 gives
            // (0 - 1 + 3) % 3 = 2.
            _cursor = (_cursor + by + _rows.Count) % _rows.Count;
            RefreshCursor();
        }
        else if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); ServerSelectLogic.SelectZone(_zones[_cursor]); }
    }
}
