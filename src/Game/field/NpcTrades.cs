namespace Vantor;

/// <summary>What somebody sells.</summary>
public sealed class NpcShopList : Component
{
    public List<string> itemList = [];

    /// <summary>What lies on the shelves: equipment only where somebody can deliver it.</summary>
    public List<string> GetItemList() => [.. itemList.Where(id => EquipmentGrantClient.Supported || !ItemUtil.IsEquipId(id))];
}

/// <summary>The bounties that an office offers.</summary>
public sealed class NpcVantorService : Component
{
    public List<string> wantedList = [];
}

/// <summary>An innkeeper's beds.</summary>
public sealed class NpcInn : Component
{
    /// <summary>A night, before the town's own prices.</summary>
    public int gold = 10;
    /// <summary>Where the party wakes: the map, and the anchor on it.</summary>
    public string locId = "", tpId = "";
}
