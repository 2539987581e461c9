using Req = Vantor.EquipmentGrantClient.Req;
using ReqItem = Vantor.EquipmentGrantClient.ReqItem;
using Resp = Vantor.EquipmentGrantClient.Resp;
using RespItem = Vantor.EquipmentGrantClient.RespItem;

namespace Vantor.Server;

/// <summary>Issues equipment: each piece on its own, with an id.</summary>
sealed class EquipmentArea(Zone zone)
{
    const int MostPieces = 500, PlainStar = 1;

    /// <summary>All or nothing: the game has taken the price for all of it. Asked again, the same pieces.</summary>
    [Op(61)]
    public Resp Issue(Player player, Req ask) => zone.Store.Once(player.Account, ask.reqId, () =>
    {
        if (ask.items.Length == 0 || ask.items.Any(wish => wish.num < 1) || ask.items.Sum(wish => (long)wish.num) > MostPieces) throw new Refusal("一次拿不了这么多");
        return new Resp { granted = [.. ask.items.SelectMany(wish => Enumerable.Range(0, wish.num).Select(_ => Make(wish, isFitted: ask.src == "tank")))] };
    });

    /// <summary>The game has changed the piece itself. Its save shows how, so nothing needs to be noted here.</summary>
    [Op(94)]
    public void HearOfChange(Player player, EquipmentOperationReport report) { }

    /// <param name="isFitted">Parts of a found tank have one star.</param>
    static RespItem Make(ReqItem wish, bool isFitted)
    {
        if (!ItemUtil.IsEquipId(wish.itemId)) throw new Refusal("没有这样的装备");
        if (wish.affixId != "" && !DataUtil.affixDic.ContainsKey(wish.affixId)) throw new Refusal("没有这样的词缀");
        string affix = wish.mode switch
        {
            "roll" => DataUtil.GetRandomAffixId(DataUtil.itemDataDic[wish.itemId].itemType) ?? "",
            "affix" or "design" => wish.affixId,
            _ => "",
        };
        int star = affix == "" ? 0 : wish.mode == "design" ? Math.Clamp(wish.affixStar, 1, ItemInstance.MaxEquipmentStar)
            : isFitted ? PlainStar : Math.Min(DataUtil.GetRandomAffixStar(wish.enemyLevel, wish.enemyLegend), DataUtil.affixDic[affix].maxStar);
        return new() { itemId = wish.itemId, num = 1, instanceId = EquipmentIds.Next(), affixId = affix, affixStar = star };
    }
}
