/*
 * Puts a skin on a cannon or takes it off, and holds the server's list of skins. Equip checks the
 * wish against a fresh list and writes it to the journal; RefreshSkins sends what the journal
 * holds and then reads the list again. So a change cut off halfway is finished by the next
 * refresh.
 */
namespace Vantor;

/// <summary>The skins of single cannons. Where tanks have skins of their own, nobody asks for them.</summary>
public sealed partial class WorldBossOnlineServices
{
    public WbSkinInventory? Inventory { get; private set; }
    public string PendingSkin => _journal.Content.skin == null ? "" : "皮肤操作结果待确认，请刷新查询";

    /// <summary>A change without an answer goes out again first.</summary>
    public async Task RefreshSkins()
    {
        if (WorldBossVehicleSkins.Enabled) return;
        var journal = _journal.Content;
        if (journal.skin is { } open)
            await Settle(() => open.action == "equip" ? _api.Equip(open.reqId, open.itemId, open.shadowKey) : _api.Unequip(open.reqId, open.itemId), () => journal.skin = null, receipt =>
            {
                if (!receipt.ok) throw WbException.Mismatched("皮肤操作未确认，请刷新查询");
            });
        var all = await _api.Skins();
        Guard();
        Inventory = all;
        WorldBossRewards.ReplaceInventoryFromServer(NetSession.AccountId, all);
    }

    public Task Equip(string skinId, string weaponId, bool unequip) => InTurn(async () =>
    {
        await RefreshSkins();
        if (Inventory is not { open: 1 } all) throw WbException.Mismatched("皮肤功能尚未开放");
        // Exactly one skin must carry this instance id, so none or two are refused. The cannon
        // matters for putting on, not for taking off.
        if (Array.FindAll(all.skins ?? [], skin => skin.skinInstanceId == skinId) is not [{ itemId: EventItem.Skin } skin] || !unequip && all.cannons?.Contains(weaponId) != true)
            throw WbException.Mismatched("皮肤或815炮已变化，请刷新");
        if (unequip && skin.state != 1) throw WbException.Mismatched("这份皮肤尚未装备");
        _journal.Content.skin = new() { reqId = NewId("sk"), action = unequip ? "unequip" : "equip", itemId = skinId, shadowKey = weaponId };
        _journal.Write();
        // This call does the sending: it finds the entry just written.
        await RefreshSkins();
        Message = unequip ? "已卸下皮肤" : "已装备皮肤";
        return true;
    });
}
