namespace Vantor;

/// <summary>
/// A counter that buys: the player ticks what goes, of a stack as many pieces as he likes, and sells it all at once. The goods leave his things
/// when the trade was accepted; the gold comes by mail.
/// </summary>
public abstract class SellPanel : CounterPanel
{
    public List<ItemInstance> lsit = [];
    /// <summary>Ticked on any page, and how many pieces of each.</summary>
    public List<(ItemInstance item, int num)> selectedList = [];
    /// <summary>Who leaves stands before the buyer's question again.</summary>
    public Action? ask;

    /// <summary>What the ticked goods should bring; the server has the last word.</summary>
    public long totalMoney => selectedList.Sum(entry => (long)SellPriceOf(entry.item) * entry.num);

    protected override ItemInstance? ItemAtCursor => lsit.ElementAtOrDefault(cursorIndex);
    /// <summary>Whose goods they are, or of what kind.</summary>
    protected abstract string Title { get; }
    protected abstract (List<ItemInstance> page, int pageMax) GetPage();
    /// <summary>Where the goods are taken from.</summary>
    protected abstract List<ItemInstance> Goods { get; }
    protected virtual string ValueOf(ItemInstance item) => item.num.ToString();
    protected virtual long PriceShownFor(ItemInstance item) => SellPriceOf(item);
    /// <summary>The player may keep some of a stack.</summary>
    protected virtual bool SplitsStacks => true;

    protected override string NothingText => "没有能卖的东西。";

    protected static int SellPriceOf(ItemInstance item) => HumanGear.DataOf(item)?.GetSellGold() ?? 0;

    /// <param name="clear">Nothing is ticked yet.</param>
    protected void Open(int cursorIndex, int pageIndex, bool clear)
    {
        if (clear) selectedList.Clear();
        Begin(cursorIndex, pageIndex);
    }

    /// <summary>The same goods again.</summary>
    public abstract void ReOpen(bool clear);
    protected override void AfterDetails() => ReOpen(false);
    protected override void AfterLeaving()
    {
        var question = ask;
        ask = null;
        question?.Invoke();
    }

    // ---- What it shows ----

    public void RenderBottom(long nowMoney) => ShowSums(nowMoney + "G", totalMoney + "G");
    public void RenderResult(string text) => ShowMessage(text == "" ? "交易成功！\n还想再卖点什么？" : text);

    public override void RefreshMoney() => ShowMoney(Save.gold + "G");

    public override void RefreshPage()
    {
        (lsit, int pages) = GetPage();
        // Other goods may fill fewer pages.
        if (pageIndex >= pages)
        {
            pageIndex = 0;
            (lsit, pages) = GetPage();
        }
        Entity.Need("Main/P/Name").Need<Text>().Content = Title;
        ShowRows(lsit, (row, item) =>
        {
            row.Child(1)!.Need<Text>().Content = item.GetShowName();
            row.Child(2)!.Need<Text>().Content = ValueOf(item);
            Tick(row, SelectItemContains(item));
        });
        ShowPage(lsit.Count, pages);
    }

    public override void RefreshCursor()
    {
        base.RefreshCursor();
        if (HasFocus) RenderBottom(ItemAtCursor is { } item ? PriceShownFor(item) : 0);
    }

    // ---- Choosing ----

    public bool SelectItemContains(ItemInstance item) => selectedList.Exists(entry => entry.item == item);
    public void SelectItemRemove(ItemInstance item) => selectedList.RemoveAll(entry => entry.item == item);

    public override void OnPressEnter()
    {
        if (ItemAtCursor is not { } item) return;
        if (SelectItemContains(item)) SelectItemRemove(item);
        else if (item.num > 1 && SplitsStacks)
        {
            AskHowMany(item);
            return;
        }
        else selectedList.Add((item, item.num));
        RefreshPage();
    }

    void AskHowMany(ItemInstance item)
    {
        SelectNumPanel.instance.Open("卖" + item.GetShowName(), SellPriceOf(item), item.num, (isSure, count) =>
        {
            if (isSure) selectedList.Add((item, count));
            TakeFocus(true);
            RefreshPage();
        });
        RefreshCursor();
    }

    // ---- Selling ----

    public override void OnPressConfirm() => Confirm(() => { if (selectedList.Count > 0) Sell(); else Decline(NothingPicked); });

    void Sell()
    {
        (var batch, var goods) = (selectedList.ToList(), Goods);
        NpcSellCommit.Submit(goods, [.. batch.Select(entry => new NpcSellEntry(entry.item, entry.num))], reply => Sold(batch, goods, reply.gold), Refused);
    }

    /// <summary>Paid is paid, whatever has become of the counter in the meantime.</summary>
    void Sold(List<(ItemInstance item, int num)> batch, List<ItemInstance> goods, long gold)
    {
        foreach (var (item, num) in batch)
        {
            item.num -= num;
            if (item.num <= 0) goods.Remove(item);
        }
        selectedList.Clear();
        StoryRuntime.SaveNow();         // the money is in the mail already
        Answer(NpcSellCommit.ComposeSuccessText(batch.Sum(entry => entry.num), gold, 0, true), () =>
        {
            (cursorIndex, pageIndex) = (0, 0);
            ReOpen(true);
        }, seconds: 2);
    }

    void Refused(string reason) => Decline(reason == "" ? "操作失败" : reason, KeepCursor, seconds: 2);

    // ---- Layout ----

    /// <param name="turn">What R changes to.</param>
    /// <param name="price">What the first sum is.</param>
    protected static Entity Layout<T>(string turn, string price = "单价") where T : SellPanel, new()
    {
        var (counter, main, bottom) = Layout<T>("", nameAt: 92, height: 200, "A 勾选", "Y 卖出", "X 详情", "R " + turn);
        AddMoney(main, "所持金");
        AddSums(bottom, price);
        return counter.Entity;
    }
}
