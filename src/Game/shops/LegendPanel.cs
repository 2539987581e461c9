namespace Vantor;

/// <summary>A counter for equipment with legends (传说). It looks through the tanks' cargo, the bag and the warehouse, and leaves alone what is worn or fitted.</summary>
public abstract class LegendPanel : CounterPanel
{
    /// <summary>Each with the tank on which it lies, "warehouse", or none for the bag.</summary>
    public List<(ItemInstance item, string? place)> lsit = [];

    protected override ItemInstance? ItemAtCursor => lsit.ElementAtOrDefault(cursorIndex).item;
    protected virtual (List<(ItemInstance item, string? place)> page, int pageMax) GetPage() => Save.GetLegendItemByPage(pageIndex, RowCount, isLegend: true, null);
    /// <summary>What a piece brings or costs here.</summary>
    protected abstract string ValueOf(ItemInstance item);

    public override void RefreshMoney() => ShowMoney(Save.legend.ToString());

    public override void RefreshPage()
    {
        (lsit, int pages) = GetPage();
        // The last piece of the last page may just have been used up.
        if (pageIndex >= pages)
        {
            pageIndex = pages - 1;
            (lsit, _) = GetPage();
        }
        ShowRows(lsit, (row, entry) =>
        {
            row.Child(1)!.Need<Text>().Content = entry.item.GetShowName();
            row.Child(2)!.Need<Text>().Content = ValueOf(entry.item);
            row.Need("Place").Need<Text>().Content = StringUtil.GetEquipOriginText(entry.place);
        });
        ShowPage(lsit.Count, pages);
    }

    /// <summary>False when it no longer lies there: nothing may be used up twice.</summary>
    protected static bool TakeAway((ItemInstance item, string? place) entry)
    {
        var things = string.IsNullOrEmpty(entry.place) ? Save.items : entry.place == "warehouse" ? Save.warehouseList : Save.GetTankStatById(entry.place)?.items;
        return things?.Remove(entry.item) == true;
    }

    /// <summary>The player sees at once what has become of his things.</summary>
    protected void Finish(string text, Action? then = null)
    {
        RefreshPage();
        RefreshMoney();
        Answer(text, then);
    }

    protected static (T Panel, Entity Bottom) Layout<T>(string title, bool hasTicks, float height, params string[] hints) where T : LegendPanel, new()
    {
        float nameAt = hasTicks ? 92 : 28;
        var (panel, main, bottom) = Layout<T>(title, nameAt, height, hints);
        AddMoney(main, "传说因子");
        for (int i = 0; i < panel.RowCount; i++)
        {
            var row = panel.RowAt(i);
            Ui.Place(row.Child(1)!, "L", nameAt, 0, 738 - nameAt, 76);
            Ui.Place(row.Child(2)!, "R", -28, 0, 150, 76);
            Ui.Write(Ui.Box(row, "Place", "R", -198, 0, 280, 76), size: TextSize.Small, align: Align.Right, color: Palette.Sand7);
            row.Need("Tick").On = hasTicks;
        }
        return (panel, bottom);
    }
}

/// <summary>Work on legends that costs as much gold as legend factors (传说因子). It names the price, and waits for a yes.</summary>
public abstract class LegendWorkPanel : LegendPanel
{
    /// <summary>Whoever misses his best gun in the list is told why.</summary>
    protected const string WornIsMissing = "\n：穿着的、装着的，先卸下来。";

    public override void RefreshPage()
    {
        base.RefreshPage();
        ShowMessage("");
    }

    static bool CanPay(int price) => Save.legend >= price && Save.gold >= price;

    protected void Offer(string effect, int price, string question, Action work)
    {
        string offer = $"{effect},\n需要消耗{price}传说因子和金币,\n";
        if (!CanPay(price))
        {
            Decline(offer + "您好像没带够资源哦！");
            return;
        }
        TakeFocus(false);
        ShowMessage(offer + question);
        YesNoPanel.instance.Open([new("确定", () => Decide(CanPay(price) ? work : GoOn)), new("算了", () => Decide(GoOn))], 1, -160);
    }

    static void Decide(Action next)
    {
        YesNoPanel.instance.Close();
        next();
    }

    protected static void Pay(int price)
    {
        Save.legend -= price;
        Save.gold -= price;
    }

    protected static Entity Layout<T>(string title, params string[] hints) where T : LegendWorkPanel, new()
    {
        var (panel, bottom) = Layout<T>(title, hasTicks: false, height: 364, hints);
        Ui.Write(Ui.Box(bottom, "Result", "TL", 48, -30, 1194, 304), align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.42f);
        return panel.Entity;
    }
}
