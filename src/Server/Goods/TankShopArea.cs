/*
 * Sells diamond tanks and keeps a Garage of receipts for each account in the store. Buy charges
 * the wallet and adds a receipt with the tank's id and parts, and Purchases lists the receipts.
 * When a stored save holds a tank of that id, its receipt stops being recoverable but stays, so
 * the same goods are never charged again.
 */
using System.Text.Json;
using Catalog = VantorNet.DiamondTankPurchaseState.Catalog;
using Receipt = VantorNet.DiamondTankPurchaseState.Receipt;
using Slot = VantorNet.DiamondTankPurchaseState.Slot;

namespace Vantor.Server;

/// <summary>Sells the tanks that cost diamonds, each once to an account.</summary>
sealed class TankShopArea
{
    const int PartStars = 3;

    readonly Zone _zone;
    readonly Wallet _wallet;

    sealed class Garage { public List<Receipt> receipts = []; }

    public TankShopArea(Zone zone, SaveArea saves, Wallet wallet)
    {
        (_zone, _wallet) = (zone, wallet);
        saves.Stored += (player, save) =>
        {
            // Whoever has driven it home may also give it away: it never comes twice.
            var garage = Of(player.Account);
            // Only receipts still recoverable are looked at, so a tank that later leaves the save
            // changes nothing.
            var arrived = garage.receipts.FindAll(receipt => receipt.recoverable == 1 && Holds(save, receipt.tankId!));
            if (arrived.Count == 0) return;
            foreach (var receipt in arrived) receipt.recoverable = 0;
            zone.Store.Put(player.Account, garage);
        };
    }

    Garage Of(long account) => _zone.Store.Get<Garage>(account) ?? new();

    /// <summary>
    /// A save without a "tanks" array counts as not holding the tank, and the receipt stays
    /// recoverable.
    /// </summary>
    static bool Holds(JsonElement save, string tankId) =>
        save.TryGetProperty("tanks", out var tanks) && tanks.ValueKind == JsonValueKind.Array && tanks.EnumerateArray().Any(tank => EquipmentIds.Text(tank, "id") == tankId);

    [Op(46)]
    public Catalog Purchases(Player player, ChatSendReq ask) => new() { purchases = [.. Of(player.Account).receipts] };

    /// <summary>Asked again, the same tank.</summary>
    [Op(341)]
    public Receipt Buy(Player player, NetRawReq asked)
    {
        var ask = Json.Read<Receipt>(asked.data!);
        var garage = Of(player.Account);
        // This comes before the price check and the charge, so asking again costs nothing even
        // after the price has changed.
        if (garage.receipts.Find(receipt => receipt.goods == ask.goods) is { } bought) return bought;
        if (!DiamondTankPresentation.IsDiamond(ask.goods) || !DataUtil.TryGetTankConfig(ask.goods!, out var config)) throw new Refusal("没有这样的战车");
        if (ask.price != DiamondTankCatalogPanel.Price) throw new Refusal("价格变了，请重新打开图鉴");
        // Throws when the diamonds do not suffice, before a number is drawn or a receipt written.
        _wallet.Charge(player.Account, ask.price);
        long number = _zone.Store.Next("tank");
        var receipt = new Receipt
        {
            goods = ask.goods, tankId = $"{ask.goods}_{number}", receiptId = $"DT-{number}", owned = 1, recoverable = 1, charged = ask.price, price = ask.price,
            slots = [.. Parts("holes", config.holes), .. Parts("computer", config.computer), .. Parts("engine", config.engine)],
        };
        garage.receipts.Add(receipt);
        _zone.Store.Put(player.Account, garage);
        return receipt;
    }

    /// <summary>
    /// Empty places are skipped but the index still counts them: ids "a", "", "b" give slots 0 and
    /// 2.
    /// </summary>
    static IEnumerable<Slot> Parts(string container, string[] ids)
    {
        for (int i = 0; i < ids.Length; i++)
        {
            if (ids[i] == "") continue;
            string affix = DataUtil.TryGetItemData(ids[i], out var data) ? DataUtil.GetRandomAffixId(data.itemType) ?? "" : "";
            // Stars end at the affix's own limit: maxStar 2 gives 2, maxStar 5 gives 3, no affix
            // gives 0.
            yield return new()
            {
                container = container, index = i, id = ids[i], instanceId = EquipmentIds.Next(), affixId = affix,
                affixStar = affix == "" ? 0 : Math.Min(PartStars, DataUtil.affixDic[affix].maxStar),
            };
        }
    }
}
