/*
 * Moves a legend's affix to a plain piece in two steps, with selectedItem as the state between
 * them. While it is null the list offers plain pieces with their prices; once it is set, the list,
 * question and hints turn to the legend to be used up. Confirming that second choice runs Compose,
 * which takes the legend away, charges the price and changes the plain piece. Success or a
 * shoulder button leads back to the first step.
 */
namespace Vantor;

/// <summary>Moves the legend of one piece to a plain one of the same kind (合成). The player chooses the plain one first; the other is used up.</summary>
public sealed class LegendComposePanel : LegendWorkPanel
{
    public static LegendComposePanel instance = null!;

    /// <summary>The plain piece; none while it is still to be chosen.</summary>
    public ItemInstance? selectedItem;

    protected override ItemDetailPanelOpenType? DetailType => ItemDetailPanelOpenType.LegendComposePanel;
    protected override void AfterDetails() => ReOpen(false);
    protected override string Question => (selectedItem == null ? "先选择一件非传说装备" : $"再选择一件装备类型为 {StringUtil.GetItemTypeText(selectedItem.itemType)}\n的传说装备") + WornIsMissing;
    protected override (List<(ItemInstance item, string? place)> page, int pageMax) GetPage() => Save.GetLegendItemByPage(pageIndex, RowCount, selectedItem != null, selectedItem);
    protected override string ValueOf(ItemInstance item) => selectedItem == null ? item.GetLegendCompuseNum().ToString() : "";

    /// <param name="clear">No piece is chosen yet.</param>
    public void Open(int cursorIndex, int pageIndex, bool clear)
    {
        if (clear) selectedItem = null;
        Begin(cursorIndex, pageIndex);
    }

    public void ReOpen(bool clear) => Open(cursorIndex, pageIndex, clear);

    public override void RefreshPage()
    {
        Entity.Need("Main/P/Name").Need<Text>().Content = selectedItem == null ? "合成" : "合成：" + selectedItem.GetShowNamePlain();
        Entity.Need("Bottom").Need<HintLine>().buttons = selectedItem == null ? ["A", "X", "B"] : ["A", "X", "B", "R"];
        base.RefreshPage();
    }

    public override void OnPressEnter()
    {
        if (ItemAtCursor is not { } item) return;
        if (selectedItem is { } plain)
        {
            // The whole entry is kept, not just the item, because TakeAway also needs its place.
            var legend = lsit[cursorIndex];
            // Depends on the plain piece alone, so it is the number its row showed in the first
            // step.
            int price = plain.GetLegendCompuseNum();
            Offer("合成只转移词缀，不包含传说等级,\n并且第二件装备会消失", price, "确定要合成吗？", () => Compose(plain, legend, price));
            return;
        }
        (selectedItem, pageIndex) = (item, 0);
        // The second step lists other pieces, hence the return to page 0; the cursor keeps its row
        // if the page has one.
        RefreshPage();
    }

    void Compose(ItemInstance plain, (ItemInstance item, string? place) legend, int price)
    {
        // TakeAway stands last so that the legend is removed only when both pieces are ready. If
        // any test fails, nothing is paid and selectedItem stays.
        if (!EquipmentOperationReporter.Ready(plain) || !EquipmentOperationReporter.Ready(legend.item) || !TakeAway(legend))
        {
            GoOn();
            return;
        }
        // Begun while the plain piece still has its old affix; Complete gets it with the new one.
        var report = EquipmentOperationReporter.Begin("compose", plain);
        Pay(price);
        (plain.affixId, plain.affixStar) = (legend.item.affixId, 1);
        // The star is 1 by now whatever the legend had: a legend of star 3 still gives 1.
        EquipmentOperationReporter.Complete(report, plain, price, price, [legend.item.instanceId]);
        Save.legendComposeNum++;
        // Cleared before Finish, because the question and the list depend on it.
        selectedItem = null;
        Finish("合成成功！\n还想再合成什么？");
    }

    /// <summary>Another plain piece.</summary>
    protected override void OnShoulder(int step)
    {
        Sounds.OnCursorMove();
        // L and R do the same here, as step is ignored.
        ReOpen(true);
    }

    public static Entity Blueprint() => Layout<LegendComposePanel>("合成", "A 选择", "X 详情", "B 离开", "R 重选");
}
