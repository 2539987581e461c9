/*
 * Raises the star of one legendary piece at a time, for equal amounts of legend factors and gold.
 * OnPressEnter reads the price and hands Smith to Offer, which runs it only after a yes and a
 * second look at the balance. Smith then checks the piece again, pays, adds the star and shows the
 * result.
 */
namespace Vantor;

/// <summary>Raises legends by a star (锻造).</summary>
public sealed class LegendSmithPanel : LegendWorkPanel
{
    const string AtItsLimit = "该装备传说等级已达上限！";

    public static LegendSmithPanel instance = null!;

    protected override ItemDetailPanelOpenType? DetailType => ItemDetailPanelOpenType.LegendSmithPanel;
    protected override void AfterDetails() => ReOpen();
    protected override string Question => "：要锻造哪件？\n：右边的数，因子和金币各收一份。" + WornIsMissing;
    protected override string ValueOf(ItemInstance item) => item.CanLevelUpLegend() ? item.GetLegendNumForLevelUp().ToString() : "已达上限";

    public void Open(int cursorIndex, int pageIndex) => Begin(cursorIndex, pageIndex);
    public void ReOpen() => Open(cursorIndex, pageIndex);

    public override void OnPressEnter()
    {
        if (ItemAtCursor is not { } item) return;
        // The closure below keeps this number, so the price named in the question is the price
        // paid.
        int price = item.GetLegendNumForLevelUp();
        if (item.CanLevelUpLegend()) Offer("锻造会使装备星级+1", price, "确定要锻造吗？", () => Smith(item, price));
        else Decline(AtItsLimit);
    }

    void Smith(ItemInstance item, int price)
    {
        // Checked a second time because the question stood open in between; nothing has been paid
        // yet when this declines.
        if (!item.CanLevelUpLegend())
        {
            Decline(AtItsLimit);
            return;
        }
        if (!EquipmentOperationReporter.Ready(item))
        {
            GoOn();
            return;
        }
        // Begun before the star changes and completed after, so the report spans both states of
        // the piece.
        var report = EquipmentOperationReporter.Begin("smith", item);
        // Taken from both purses: a price of 30 costs 30 factors and 30 gold.
        Pay(price);
        item.affixStar++;
        EquipmentOperationReporter.Complete(report, item, price, price, null);
        Save.legendSmithNum++;
        Finish("锻造成功！\n还想再锻造什么？");
    }

    public static Entity Blueprint() => Layout<LegendSmithPanel>("锻造", "A 选择", "X 详情", "B 离开");
}
