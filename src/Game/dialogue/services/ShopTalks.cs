/*
 * Builds the menus of three shops and of the engine workshop. OnTalkInit looks at the stock and
 * the tanks once, and the nodes keep that picture for the whole talk. Buying and selling happen in
 * panels: Opening ends the talk before it opens one, and OpeningToSell also gives the sell panel a
 * way back to the counter. Selling swaps the sell answer for an excuse while nobody buys.
 */
namespace Vantor;

/// <summary>The shop for people (人类用品店).</summary>
public sealed class TalkHumanItemShop : ServiceTalk
{
    public TalkHumanItemShop() => nameNpc = "人类用品店";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        Ask("t0001", "欢迎光临！\n这里经营着人类道具和装备！",
            Opening("买什么！", () => HumanShopBuyPanel.instance.Open(NpcControl.shopList, 0, 0)), Selling(Choice("卖什么！", "t1000")), Choice("没事！", Leave));
        // Reached only through the sell answer above. When Selling replaces that answer, this node
        // is still added but nothing leads to it.
        Ask("t1000", "卖哪一种？", Sell("道具", HumanItemSellType.Normal), Sell("回复", HumanItemSellType.Recover), Sell("战具", HumanItemSellType.Battle), Sell("装备", HumanItemSellType.Equip));
        return startId;
    }

    ChoiceItem Sell(string text, HumanItemSellType type) => OpeningToSell(text, HumanItemSellPanel.instance, () => HumanItemSellPanel.instance.Open(type, 0, 0, true));
}

/// <summary>The shop for tanks (战车用品店). Shells have a row of their own.</summary>
public sealed class TalkTankItemShop : ServiceTalk
{
    public TalkTankItemShop() => nameNpc = "战车用品店";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        var tankIds = GetTankIds();
        // Splits the stock with the same test that the general buy answer negates, so an item is
        // listed in one of the two panels and not in both.
        var ammoStock = NpcControl.shopList.FindAll(IsShell);
        List<ChoiceItem> menu =
        [
            Opening("买什么！", () => TankShopBuyPanel.instance.Open(NpcControl.shopList.FindAll(id => !IsShell(id)), 0, 0)),
            Selling(Choice("卖什么！", tankIds.Count == 0 ? "t1000" : "t2000")),
            Choice("没事！", Leave),
        ];
        // Index 1 puts the shells between buying and selling: buy, shells, sell, leave. Without
        // shells in stock the row is left out, so their panel is not opened with an empty list.
        if (ammoStock.Count > 0) menu.Insert(1, Opening("买炮弹", () => TankAmmoBuyPanel.instance.Open(ammoStock, 0, 0)));
        Ask("t0001", "欢迎光临！\n这里经营着战车道具和装备！", menu);
        Say("t1000", "没看到你的战车哟！");
        Ask("t2000", "卖哪个战车的道具？", EachTank(tankIds, (name, id) => OpeningToSell(name, TankItemSellPanel.instance, () => TankItemSellPanel.instance.Open(TankItemSellType.TankItem, 0, 0, id, true))));
        return startId;
    }

    /// <summary>
    /// An id without item data is no shell and therefore stays in the general list.
    /// </summary>
    static bool IsShell(string id) => DataUtil.TryGetItemData(id, out var data) && data.itemType == ItemType.TankAmmo;
}

/// <summary>The shop for special shells (特殊炮弹店).</summary>
public sealed class TalkTankAmmoShop : ServiceTalk
{
    public TalkTankAmmoShop() => nameNpc = "特殊炮弹店";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        // With no tanks, t2000 below would have no answers at all, so the sell answer leads to
        // t1000 instead.
        var tankIds = GetTankIds();
        Ask("t0001", "欢迎光临！\n这里经营着战车的特殊炮弹！",
            Opening("买什么！", () => TankAmmoBuyPanel.instance.Open(NpcControl.shopList, 0, 0)), Selling(Choice("卖什么！", tankIds.Count == 0 ? "t1000" : "t2000")), Choice("没事！", Leave));
        Say("t1000", "没看到你的战车哟！");
        Ask("t2000", "卖哪个战车的炮弹？", EachTank(tankIds, (name, id) => OpeningToSell(name, TankAmmoSellPanel.instance, () => TankAmmoSellPanel.instance.Open(id, 0, 0))));
        return startId;
    }
}

/// <summary>The engine workshop (引擎改造). Rented tanks stay as they are.</summary>
public sealed class TalkEngineUpgrade : ServiceTalk
{
    public TalkEngineUpgrade() => nameNpc = "引擎改造";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        // A party with nothing but rented tanks counts as having none here. Then t0001 is a plain
        // line that ends the talk, and the workshop panel cannot be reached.
        if (GetOwnTankIds().Count == 0) Say("t0001", "没有看到可改造的战车。\n请把自有战车开进来。");
        else Ask("t0001", "这里是战车引擎改造中心，\n有事吗？", Opening("改造", () => TankEquipListPanel.instance.Open(TankEquipListPanelOpenType.Engine, 0, 0)), Choice("没事", Leave));
        return startId;
    }

    public override void OnTalkEnd()
    {
        base.OnTalkEnd();
        CanvasManager.instance.ShowMoney(false);
    }
}
