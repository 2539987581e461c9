/*
 * Lets the party store, fetch and sell goods, with the tanks present at the start of the talk
 * deciding which answers open a panel and which only lead to a refusal.
 */
namespace Vantor;

/// <summary>The warehouse keeper (储藏屋).</summary>
public sealed class Talk11111 : ServiceTalk
{
    public Talk11111() => nameNpc = "储藏屋";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        var tankIds = GetTankIds();
        bool hasTank = tankIds.Count > 0;
        // Storing and fetching need a tank, but selling works on the warehouse itself, so it
        // passes null for the tank and is offered without one.
        Ask("t0001", "这里是勇士财产保管处，\n有事吗？",
            Choice("存放", hasTank ? "t1000" : "t4444"),
            hasTank ? Opening("取出", () => WarehouseLoadPanel.instance.Open(0, 0)) : Choice("取出", "t5555"),
            Selling(Opening("出售", () => TankItemSellPanel.instance.Open(TankItemSellType.Warehouse, 0, 0, null, true))),
            Choice("没事", Leave));
        Ask("t1000", "存放哪辆车的货物？", EachTank(tankIds, (name, id) => Opening(name, () => WarehouseSavePanel.instance.Open(id, 0, 0, true))));
        Say("t4444", "没看到你的战车，\n只能存放战车的道具哟。");
        Say("t5555", "没看到你的战车，\n需要战车才放得下哟。");
        return startId;
    }
}
