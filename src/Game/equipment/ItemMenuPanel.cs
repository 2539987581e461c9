namespace Vantor;

/// <summary>Over which list the menu is shown: cancelling opens that list again.</summary>
public enum ItemMenuPanelOpenType { HumanItemList, TankItemList, TankEquipPanel }

/// <summary>What can be done with an item: a short column of answers over a list. It reads the buttons while it is shown, without the focus.</summary>
public sealed class ItemMenuPanel : Panel
{
    /// <summary>Rows that the frame is made for.</summary>
    const int OwnRows = 3;

    public static ItemMenuPanel instance = null!;

    /// <summary>How each list comes back in the state in which it was left. Every list adds itself when it is created.</summary>
    public static readonly Dictionary<ItemMenuPanelOpenType, Action> WaysBack = [];

    public int cursorIndex;
    public int maxCount = OwnRows;
    /// <summary>Gets the chosen row.</summary>
    public Action<int>? onClickAction;
    public string[] btnstrArr = [];
    /// <summary>Of the frame, when it was first shown.</summary>
    public Vector2 originalSize;
    public bool measured;
    public ItemMenuPanelOpenType openType;

    public override bool HasFocus => true;

    /// <param name="btnstrArr">None for those of an ordinary item.</param>
    public void Open(ItemMenuPanelOpenType openType, Action<int>? onClickAction, string[]? btnstrArr = null)
    {
        (this.openType, this.onClickAction, this.btnstrArr) = (openType, onClickAction, btnstrArr ?? ["使用", "置顶", "丢弃"]);
        maxCount = this.btnstrArr.Length;
        LayOut();
        cursorIndex = 0;
        RefreshCursor();
        Entity.Show();
    }

    /// <summary>Further rows are copies of the first one and stay for later openings.</summary>
    void LayOut()
    {
        var frame = Need<Rect>();
        if (!measured) (originalSize, measured) = (frame.Size, true);
        Vector2 first = PlaceOf(0), step = PlaceOf(1) - first;
        while (Entity.ChildCount < maxCount)
        {
            var row = Entity.Child(0)!.Copy(Entity);
            row.Need<Rect>().Place = first + step * (Entity.ChildCount - 1);
        }
        frame.Size = originalSize + new Vector2(0, MathF.Abs(step.Y) * Math.Max(0, maxCount - OwnRows));
        for (int i = 0; i < Entity.ChildCount; i++)
        {
            var row = Entity.Child(i)!;
            row.On = i < maxCount;
            if (row.On) row.Need("Name").Need<Text>().Content = btnstrArr[i];
        }
    }

    Vector2 PlaceOf(int row) => Entity.Child(row)!.Need<Rect>().Place;

    public void Close() => Entity.Hide();
    public void RefreshCursor() { for (int i = 0; i < maxCount; i++) Entity.Child(i)!.Child(0)!.On = i == cursorIndex; }

    protected override void FrameTick()
    {
        if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.bBtn.IsClick())
        {
            Sounds.OnCursorCancel();
            WaysBack.GetValueOrDefault(openType)?.Invoke();
            Close();
        }
        else if (Pad.aBtn.IsClick())
        {
            Sounds.OnCursorOK();
            onClickAction?.Invoke(cursorIndex);
            Close();
        }
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        cursorIndex = Paging.Next(cursorIndex, step, maxCount);
        RefreshCursor();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<ItemMenuPanel>();
        Ui.Ground(Ui.Place(panel, "C/TL", 404, 20, 292, 340), "panel");
        for (int i = 0; i < OwnRows; i++)
        {
            var row = Ui.Row(panel, i.ToString(), "T", 0, -30 - 96 * i, 236, 88);
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Name", "L", 34, 0, 190, 88));
        }
        return panel;
    }
}
