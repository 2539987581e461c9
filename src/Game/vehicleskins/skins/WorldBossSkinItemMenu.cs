/*
 * Lets a player put a skin on one cannon or take it off, as a chain of small menus. Open goes to
 * the tank skin menu where those skins are enabled, and otherwise needs a live service before it
 * loads the inventory. Main shows what the cannon wears and leads to Choose or straight to Change.
 * Change sends the request and goes back through Load, so the next Main works on a freshly read
 * inventory.
 */
using VantorNet.WorldBoss;

namespace Vantor;

/// <summary>The skin of one 815 cannon, from the lists that show it. Where tanks have skins of their own, those.</summary>
public sealed class WorldBossSkinItemMenu
{
    /// <summary>
    /// The instance id, which tells this cannon from others of the same kind.
    /// </summary>
    readonly string _cannon;
    readonly Action _leave;

    WorldBossSkinItemMenu(string cannon, Action leave) => (_cannon, _leave) = (cannon, leave);

    static WorldBossOnlineServices? Services => WorldBossOnlineServices.Current;
    string Place => WorldBossSkinPresentation.Describe(SaveManager.GetSavePlayer()!, _cannon);

    /// <summary>Only a cannon that the server has issued carries skins.</summary>
    public static bool IsCannon(ItemInstance? item) => item is { id: WorldBossRewards.Cannon, instanceId.Length: > 0 };

    /// <summary>
    /// The item should have passed IsCannon; its instance id is taken here without another look.
    /// </summary>
    public static void Open(ItemInstance item, Action onLeave)
    {
        if (WorldBossVehicleSkins.Enabled) { WorldBossVehicleSkinMenu.Open(onLeave); return; }
        var leave = WorldBossMenu.WayBack(onLeave);
        if (Services is not { Live: true }) WorldBossMenu.Show("请先连接活动服务器，再查看皮肤。", ("返回", leave));
        else new WorldBossSkinItemMenu(item.instanceId!, leave).Load();
    }

    /// <summary>Also learns what became of a change without an answer.</summary>
    void Load() => WorldBossMenu.Read(service => service.RefreshSkins(), Main);

    void Main()
    {
        // The server's list decides: a cannon missing from it gets no choices, even if the save
        // holds it.
        if (Services?.Inventory is not { open: 1 } all || all.cannons?.Contains(_cannon) != true)
        {
            WorldBossMenu.Show("这门815炮或皮肤功能尚未同步，请返回后重试。", ("返回", _leave));
            return;
        }
        // No binding means the cannon has its own look. A binding also carries the skin id that
        // taking it off needs.
        var worn = Array.Find(all.bindings ?? [], binding => binding.weaponInstanceId == _cannon);
        WorldBossMenu.Show($"{Place}\n当前皮肤：{(worn == null ? "原装" : "815核爆")}\n逐炮装备，会心一发概率+8%。\n{Services.PendingSkin}",
            ("选择皮肤", () => Choose(all)),
            ("卸下皮肤", () =>
            {
                if (worn == null) WorldBossMenu.Show("这门炮当前使用原装效果。", ("返回", Main));
                else Change(worn.skinInstanceId!, unequip: true);
            }),
            ("返回", _leave));
    }

    void Choose(WbSkinInventory all)
    {
        // State 0 and the right item id make a skin free to wear. The number shown is just its
        // place in this list; the instance id is what gets sent.
        var free = Array.FindAll(all.skins ?? [], skin => skin is { state: 0, itemId: EventItem.Skin });
        if (free.Length == 0) WorldBossMenu.Show("没有未装备的815核爆皮肤。已装备在其他炮上的皮肤，请先从原炮卸下。", ("返回", Main));
        else WorldBossMenu.ShowPages(Place + "\n选择皮肤", [.. free.Select((skin, i) => ($"815核爆皮肤 {i + 1}", (Action)(() => Change(skin.skinInstanceId!, unequip: false))))], Main);
    }

    void Change(string skin, bool unequip) => WorldBossMenu.Ask(async service =>
    {
        await service.Equip(skin, _cannon, unequip);
        return service.Message + "\n" + Place;
    }, Load);
}
