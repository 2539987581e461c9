/*
 * Lets the player pick a floor and sends the party there. Open copies one row per floor, then
 * shows the panel; FrameTick moves cursorIndex, which indexes liftItems, and a choice or a cancel
 * ends in OnPressOk, which closes the panel and starts the teleport. Blueprint builds the tree
 * whose children the other methods fetch by position, so its order must match theirs.
 */
namespace Vantor;

/// <summary>The buttons of a lift, floor above floor. Leaving it, too, opens its door on a floor: the one where the party got in.</summary>
public sealed class LiftPanel : Panel
{
    const int MostInColumn = 8;
    const float Width = 208, Height = 88, Gap = 8, Margin = 28;

    public static LiftPanel instance = null!;

    /// <summary>The floor of the party.</summary>
    public string curId = "";
    public List<LiftItem> liftItems = [];
    public int cursorIndex;
    /// <summary>Floors in a column.</summary>
    public int lieMaxCount;

    public void Open(string curId, List<LiftData> liftDatas)
    {
        this.curId = curId;
        MenuPanel.instance.activeUI = Entity;
        RenderList(liftDatas);
        // The rows exist by now; marker and panel follow 0.1 seconds later, though activeUI
        // already points here.
        StoryHelper.Wait(0.1f, () =>
        {
            RefreshCursor();
            Entity.Show();
        });
    }

    void RenderList(List<LiftData> floors)
    {
        var list = Entity.Child(0)!;
        var template = TransformUtil.Clear(list)!;
        (liftItems, cursorIndex, lieMaxCount) = ([], 0, Math.Min(MostInColumn, floors.Count));
        for (int i = 0; i < floors.Count; i++)
        {
            var row = template.Copy(list);
            row.Show();
            var item = row.Need<LiftItem>();
            item.Init(floors[i], i);
            liftItems.Add(item);
            // If no floor matches curId, the cursor stays on the first row.
            if (item.id == curId) cursorIndex = i;
        }
        // Rounds up: 10 floors give 2 columns of at most 8 rows, so the frame is 2 * 216 - 8 + 56
        // = 480 wide and 8 * 96 - 8 + 56 = 816 high.
        int columns = (floors.Count + MostInColumn - 1) / MostInColumn;
        list.Need<Rect>().Size = new(columns * (Width + Gap) - Gap + 2 * Margin, lieMaxCount * (Height + Gap) - Gap + 2 * Margin);
    }

    public void RefreshCursor()
    {
        for (int i = 0; i < liftItems.Count; i++) liftItems[i].Entity.Child(0)!.On = i == cursorIndex;
    }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        // The grid fills upwards, so up raises the index; both ways wrap round the whole list, not
        // the column.
        if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); OnPressOk(curId); }
        else if (Pad.arrowUpBtn.IsClick()) Move((cursorIndex + 1) % liftItems.Count);
        else if (Pad.arrowDownBtn.IsClick()) Move((cursorIndex + liftItems.Count - 1) % liftItems.Count);
        else if (Pad.arrowLeftBtn.IsClick()) Move(OtherColumn(-lieMaxCount));
        else if (Pad.arrowRightBtn.IsClick()) Move(OtherColumn(lieMaxCount));
        else if (Pad.aBtn.IsClick()) OnPressOk(liftItems[cursorIndex].id);
    }

    /// <summary>The same row of the next column, else of the one before; else the cursor stays.</summary>
    int OtherColumn(int rows)
    {
        // With 10 floors, right from 1 gives 9; right from 9 misses 17 and falls back to 1; from 5
        // both 13 and -3 miss, and the cursor stays.
        foreach (int row in (ReadOnlySpan<int>)[cursorIndex + rows, cursorIndex - rows]) if (row >= 0 && row < liftItems.Count) return row;
        return cursorIndex;
    }

    void Move(int row)
    {
        Sounds.OnCursorMove();
        cursorIndex = row;
        RefreshCursor();
    }

    /// <summary>Goes to that floor. A floor that is not in the list only closes the panel.</summary>
    public void OnPressOk(string id)
    {
        Entity.Hide();
        MenuPanel.instance.activeUI = null;
        if (liftItems.Find(item => item.id == id) is { } floor) GameManager.instance.OnTP(floor.locId, floor.tpId, true);
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<LiftPanel>(shade: true);
        var list = Ui.Frame(panel, "List", "C", 0, 0, Width + 2 * Margin, Height + 2 * Margin);
        var grid = list.Add<GridLayout>();
        (grid.Upwards, grid.CellSize, grid.Spacing) = (true, new(Width, Height), new(Gap));
        grid.Left = grid.Top = grid.Right = grid.Bottom = Margin;
        // This row is the template for RenderList. Its marker comes first and its text second, as
        // RefreshCursor takes child 0 and LiftItem.Init child 1.
        var row = Ui.Key(list, "Floor", "TL", 0, 0, Width, Height);
        Ui.Marker(row);
        Ui.KeyText(row);
        row.Add<LiftItem>();
        return panel;
    }
}

/// <summary>The button of one floor.</summary>
public sealed class LiftItem : Component
{
    public string id = "";
    public int index;
    public string locId = "", tpId = "";

    public void Init(LiftData liftData, int index)
    {
        (id, this.index, locId, tpId) = (liftData.id, index, liftData.locId, liftData.tpId);
        Entity.Child(1)!.Need<Text>().Content = id;
    }
}
