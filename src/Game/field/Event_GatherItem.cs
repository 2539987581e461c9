namespace Vantor;

/// <summary>A herb or the like. It goes into the bag, whatever it is, and is gone from the map.</summary>
public sealed class Event_GatherItem : MovingMapEvent
{
    public string gatherItemId = "";
    public int gatherItemNum = 1;

    protected override void Refresh() { if (eventStat != 0) Entity.Hide(); }

    public override void ExcuteEvent(Action onFinish)
    {
        Begin(onFinish);
        string found = "：看了看脚下\n：找到了" + StringUtil.GetNameById(gatherItemId) + (gatherItemNum > 1 ? "x" + gatherItemNum : "") + "！";
        ItemUtil.GrantEquipment("gather", new(gatherItemId, gatherItemNum, false, 0, 0), granted =>
        {
            granted.ForEach(ItemUtil.AddItemInstanceToPlayer);
            Remember(1);
            Tell(found + "\n放进了包裹！");
        }, () => Tell(found + "\n网络异常，未能取得物品，请稍后再试。"));
    }
}
