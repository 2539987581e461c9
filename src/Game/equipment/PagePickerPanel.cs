/*
 * Lists, page by page, the items that could fill one equipment slot, under a first row that leaves
 * the slot empty. A concrete picker fetches the page in RefreshAll and passes it to ShowPage,
 * which fills the rows, limits the cursor and calls RefreshCursor. FrameTick turns the arrows into
 * row and page changes, A into OnPressEnter, and X into the detail panel, which finds its way back
 * through the entry made in Created.
 */
namespace Vantor;

/// <summary>What is worn or fitted in one place: pages of what could take its place there, each compared with it. People and tanks choose alike.</summary>
public abstract class PagePickerPanel : ReturningPanel
{
    /// <summary>
    /// Six rows: the one for "不装备" and five items. A page handed to ShowPage must not hold more
    /// than five.
    /// </summary>
    protected const int ItemsPerPage = 5, RowCount = ItemsPerPage + 1;

    public BtnAnim left = null!, right = null!;
    /// <summary>0 is "不装备", 1 to 5 are the items of the page.</summary>
    public int cursorIndex;
    /// <summary>The place that is filled.</summary>
    public int equipIndex;
    public int pageIndex, pageMax;
    /// <summary>Rows on the page, with the first one.</summary>
    public int curPageMaxCount;
    public ItemInstance? nowEquipItem;

    protected abstract ItemDetailPanelOpenType DetailType { get; }
    /// <summary>None in the first row.</summary>
    protected abstract ItemInstance? Chosen { get; }
    protected abstract void ReOpenPicker();
    /// <summary>
    /// Turn changes nothing but pageIndex before calling this, so the implementation has to fetch
    /// that page itself.
    /// </summary>
    public abstract void RefreshAll();
    public abstract void RefreshCursor();
    public abstract void OnPressEnter();

    protected Entity Center => Entity.Need("Center");
    /// <summary>
    /// Row names count from 1: row 0 is "Equip1", and the first item of a page stands in "Equip2".
    /// </summary>
    protected Entity RowAt(int index) => Center.Need("Equip" + (index + 1));

    /// <summary>The row that leaves the place empty, and those of the page.</summary>
    protected void ShowPage<T>(List<T> page, Action<Entity, T> fill)
    {
        // An empty page gives 1, so the row for "不装备" can still be chosen.
        curPageMaxCount = page.Count + 1;
        RowAt(0).Need("Name").Need<Text>().Content = "不装备";
        for (int i = 1; i < RowCount; i++)
        {
            // Row i shows page[i - 1], because row 0 is no item. With two items, rows 1 and 2 are
            // filled and rows 3 to 5 are switched off without calling fill.
            var row = RowAt(i);
            row.Child(0)!.Hide();
            row.On = i < curPageMaxCount;
            if (row.On) fill(row, page[i - 1]);
        }
        // A shorter page may end above the cursor: from row 4, a page of two items has three rows
        // and the cursor lands on row 2. It must happen before RefreshCursor.
        cursorIndex = Math.Min(cursorIndex, curPageMaxCount - 1);
        Entity.Need("Page/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    protected override void Created()
    {
        base.Created();
        // DetailType is the key under which the detail panel finds this picker again, so each
        // picker needs a value of its own.
        ItemDetailPanel.WaysBack[DetailType] = ReOpenPicker;
    }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        // The details answer to these two themselves while they are shown.
        bool free = !ItemDetailPanel.instance.Entity.Shown;
        // Arrows and A work even while the details are shown; B and X need them closed. X does
        // nothing on the first row, where Chosen is null.
        if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.arrowLeftBtn.IsClick()) Turn(left, -1);
        else if (Pad.arrowRightBtn.IsClick()) Turn(right, 1);
        else if (free && Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); GoBack(); }
        else if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnPressEnter(); }
        else if (free && Pad.xBtn.IsClick() && Chosen is { } item) { Sounds.OnCursorOK(); ItemDetailPanel.instance.Open(item, DetailType); }
    }

    void Move(int step)
    {
        // The details belong to the row being left, so they are closed before the cursor moves.
        ItemDetailPanel.instance.Close();
        Sounds.OnCursorMove();
        cursorIndex = Paging.Next(cursorIndex, step, curPageMaxCount);
        RefreshCursor();
    }

    void Turn(BtnAnim arrow, int step)
    {
        ItemDetailPanel.instance.Close();
        Sounds.OnCursorMove();
        arrow.Active();
        // The cursor is left alone here; ShowPage pulls it up if the new page is shorter.
        pageIndex = Paging.Next(pageIndex, step, pageMax);
        RefreshAll();
    }

    // ---- Layout ----

    /// <summary>Covers the panel of the equipment exactly.</summary>
    protected static (T Picker, Entity Center) Layout<T>(string figure) where T : PagePickerPanel, new()
    {
        var panel = Ui.Panel<T>();
        Ui.Ground(Ui.Place(panel, "C", 0, 0, 1280, 1064), "panel");
        var center = Ui.Box(panel, "Center", "C", 0, 0, 1280, 1064);
        var worn = AddCompared(center, "CurEquip", -66);
        Ui.Write(Ui.Box(worn, "FigureTitle", "C", 76, 77, 200, 44), figure, TextSize.Small, Align.Center, Palette.Sand6);
        var preview = AddCompared(center, "ToEquip", -184);
        Ui.Compared(preview.Need("Atk").Need<Text>());
        preview.Need("Icon").Need<Image>().Sprite = Ui.Art("arrow_right_lit");
        for (int i = 0; i < RowCount; i++)
        {
            // Rows are 82 high at steps of 86. The first starts at 318, below the preview, which
            // ends at 184 + 110 = 294; the sixth starts at 318 + 86 * 5 = 748.
            var row = Ui.ItemRow(center, "Equip" + (i + 1), "T", 0, -318 - 86 * i, 1224, 82);
            Ui.MiddleMarker(row);
            Ui.ItemName(row, "Name", "C", -322, 0, 516, 82);
            Ui.Write(Ui.Box(row, "Value", "C", 76, 0, 160, 82), align: Align.Center);
        }
        var picker = panel.Need<T>();
        (picker.left, picker.right) = Ui.Page(panel, "B", 0, 86);
        Ui.Hints(panel, "B", 0, 32, "X 详情");
        return (picker, center);
    }

    /// <summary>Kind and range of the attack, for weapons.</summary>
    protected static void AddRange(Entity center)
    {
        foreach (string name in (string[])["CurEquip", "ToEquip"])
        {
            Ui.Sign(center.Need(name), "Shuxing", "C", -42, 0);
            Ui.Write(Ui.Box(center.Need(name), "Range", "C/L", 230, 0, 370, 110));
        }
        Ui.Write(Ui.Box(center.Need("CurEquip"), "RangeTitle", "C/L", 230, 77, 200, 44), "范围", TextSize.Small, color: Palette.Sand6);
    }

    /// <summary>
    /// Builds the same row for the worn piece and for the preview, so that name and figure stand
    /// exactly below each other.
    /// </summary>
    static Entity AddCompared(Entity center, string name, float y)
    {
        var row = Ui.Ground(Ui.Box(center, name, "T", 0, y, 1224, 110), "well");
        Ui.Sign(row, "Icon", "C", -560, 0);
        Ui.Write(Ui.Box(row, "Name", "C", -302, 0, 436, 110));
        Ui.Write(Ui.Box(row, "Atk", "C", 76, 0, 160, 110), size: TextSize.Big, align: Align.Center);
        return row;
    }
}
