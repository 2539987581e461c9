/*
 * Gives an actor of a layout the components for the service that its definition names. Attach
 * finds the service by id in the data file, adds the talk component for its kind, and afterwards
 * fills the shop list where goods are due. One reseller's goods are gathered from the shops of
 * another map instead. An id or kind that is not known throws.
 */
namespace Vantor;

/// <summary>What people of layouts offer, by name: TownRegions/OriginalServices.</summary>
public sealed class NativeTownServiceSet
{
    public List<NativeTownService> services = [];
}

public sealed class NativeTownService
{
    public string id = "", kind = "";
    /// <summary>A night.</summary>
    public int innGold;
    /// <summary>On the shelves.</summary>
    public List<string> itemIds = [];
    public List<string> rentTankIds = [];
    /// <summary>The bounties that an office offers.</summary>
    public List<string> wantedIds = [];
}

public static class NativeTownServices
{
    /// <summary>Has the tank equipment of another town instead of goods of its own.</summary>
    const string Reseller = "solan-tank-equipment", Supplier = "霜野大楼5F";

    public static void Attach(Entity actor, DovrinActor definition, DovrinLayout map)
    {
        // Most plain talkers would end here: without a service the actor is left as it was.
        if (string.IsNullOrEmpty(definition.service)) return;
        var set = DataFile.Read<NativeTownServiceSet>("TownRegions/OriginalServices") ?? throw new InvalidOperationException("原城镇服务配置缺失");
        var service = set.services.Find(service => service.id == definition.service) ?? throw new InvalidOperationException("原城镇服务未登记：" + definition.service);
        switch (service.kind)
        {
            case "repair": actor.Add<TalkTankFixer>(); break;
            case "full-service": actor.Add<Talk33333>(); break;
            case "chassis": actor.Add<Talk底盘改造>(); break;
            case "human-shop": actor.Add<TalkHumanItemShop>(); break;
            case "ammo-shop": actor.Add<TalkTankAmmoShop>(); break;
            case "tank-shop": actor.Add<TalkTankItemShop>(); break;
            case "engine": actor.Add<TalkEngineUpgrade>(); break;
            // A list of its own, so that changes to the actor's list do not reach the service's.
            case "rent": actor.Add<TalkTankRenter>().rentTankIds = [.. service.rentTankIds]; break;
            case "inn":
                actor.Name = "InnBoss";
                // The price comes from the service, the place from the layout that is being built.
                var inn = actor.Add<NpcInn>();
                (inn.gold, inn.locId, inn.tpId) = (service.innGold, map.mapId, "inn-rest");
                actor.Add<TalkInn>();
                break;
            case "vantor":
                actor.Name = "VantorService";
                actor.Add<NpcVantorService>().wantedList = [.. service.wantedIds];
                actor.Add<TalkVantorService>();
                // Either component may be missing; only those present are turned to the right.
                if (actor.Get<NpcControl>() is { } talks) talks.defaultDirection = Direction.Right;
                if (actor.Get<NpcStep>() is { } steps) steps.direction = Direction.Right;
                break;
            default: throw new InvalidOperationException("城镇服务类型无效：" + service.kind);
        }
        // The three shops get a list even when it is empty, other kinds only when they have goods:
        // an inn with two items gets one, an inn with none does not. For the reseller its own
        // itemIds are ignored.
        if (service.kind is "human-shop" or "tank-shop" or "ammo-shop" || service.itemIds.Count > 0)
            actor.GetOrAdd<NpcShopList>().itemList = service.id == Reseller ? TankEquipment(Supplier) : [.. service.itemIds];
    }

    /// <summary>
    /// Joins the lists of all shops on that map, names each item once though several shops sell it,
    /// and keeps only the five tank types.
    /// </summary>
    static List<string> TankEquipment(string map) =>
    [
        .. PrefabUtil.GetGameSceneObj(map)!.GetAll<NpcShopList>().SelectMany(shop => shop.itemList).Distinct().Where(id =>
            DataUtil.itemDataDic[id].itemType is ItemType.TankMain or ItemType.TankSecond or ItemType.TankSpecial or ItemType.TankComputer or ItemType.TankEngine),
    ];
}
