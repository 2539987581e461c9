namespace Vantor;

/// <summary>How each town thinks of the party.</summary>
public sealed class RenownPanel : Panel
{
    const int RowCount = 6;

    public static RenownPanel instance = null!;

    public BtnAnim pageleft = null!, pageright = null!;
    public int pageIndex, curPageMaxCount, pageMax;
    public List<(RenownConfig config, int value)> list = [];
    /// <summary>Of a bar below half, below full, and full.</summary>
    public Color[] colorArr = [new(1, 0.4892792f, 0.481132f), new(1, 0.9880243f, 0.5377357f), new(0.4794689f, 1, 0.4685534f)];

    public void Open(int pageIndex)
    {
        Entity.Show();
        this.pageIndex = pageIndex;
        MenuPanel.instance.activeUI = Entity;
        RefreshAll();
    }

    public void Close() => Entity.Hide();

    public void RefreshAll()
    {
        (list, pageMax) = Save.GetRenownListPage(pageIndex, RowCount);
        curPageMaxCount = list.Count;
        for (int i = 0; i < RowCount; i++)
        {
            var row = Entity.Need("Main/List").Child(i)!;
            row.On = i < curPageMaxCount;
            if (row.On) RenderListItem(row, list[i]);
        }
        Entity.Need("Main/Page/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
    }

    public void RenderListItem(Entity child, (RenownConfig config, int value) item)
    {
        child.Need("Name").Need<Text>().Content = StringUtil.GetNameById(item.config.id);
        float share = MathF.Min((float)item.value / item.config.maxValue, 1);
        child.Need("Slider").Need<Bar>().Value = share;
        child.Need("Slider/Fill Area/Fill").Need<Image>().Tint = colorArr[share < 0.5f ? 0 : share < 1 ? 1 : 2];
    }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); SettingPanel.instance.ReOpen(); }
        else if (Pad.arrowLeftBtn.IsClick()) Turn(pageleft, -1);
        else if (Pad.arrowRightBtn.IsClick()) Turn(pageright, 1);
    }

    void Turn(BtnAnim button, int step)
    {
        button.Active();
        Sounds.OnCursorMove();
        pageIndex = Paging.Next(pageIndex, step, pageMax);
        RefreshAll();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<RenownPanel>(shade: true);
        var main = Ui.Title(Ui.Frame(panel, "Main", "C", 0, 0, 1040, 744), "声望");
        var rows = Ui.Box(main, "List", "T", 0, -52, 960, 588);
        for (int i = 0; i < RowCount; i++)
        {
            var row = Ui.Ground(Ui.Box(rows, i.ToString(), "TL", 0, -98 * i, 960, 90), "well");
            Ui.Write(Ui.Box(row, "Name", "L", 28, 0, 270, 90));
            Ui.Bar(row, "Slider", "R", -28, 0, 620, 44);
        }
        (panel.Need<RenownPanel>().pageleft, panel.Need<RenownPanel>().pageright) = Ui.Page(main, "B", 0, 26);
        return panel;
    }
}
