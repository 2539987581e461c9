namespace Vantor;

/// <summary>What the player has done: flags, bounties, kills, the bestiary, renown and the towns visited.</summary>
public sealed partial class SavePlayer
{
    public int GetEventStat(string id) => eventDic.GetValueOrDefault(id);
    public void UpdateEventStat(string eventId, int eventStat) => eventDic[eventId] = eventStat;
    public void PlusEventStat(string eventId, int eventStat) => eventDic[eventId] = GetEventStat(eventId) + eventStat;

    /// <summary>Begins new counters when the day has changed.</summary>
    [NotBuilt] public void EnsureDailyStat() { }
    [NotBuilt] public int GetDailyStat(string id) => 0;
    /// <summary>Gives the new count.</summary>
    [NotBuilt] public int AddDailyStat(string id) => 0;

    public WantedRecord? GetWantedRecord(string key) => wantedRecords.Find(record => record.wantedId == key);
    public bool IsFinishWanted(string wantedId) => GetWantedRecord(wantedId)?.receiveGold == true;
    [NotBuilt] public void OnKillWanted(string wantedId) { }
    /// <summary>All bounties paid so far.</summary>
    [NotBuilt] public int GetWantedMoney() => 0;

    [NotBuilt] public void OnKillEnemy(int legendLevel, string enemyId) { }
    [NotBuilt] public void OnTujianEnemy(string id) { }
    [NotBuilt] public void OnTujianAffix(string id) { }
    /// <summary>Records the item and its affix.</summary>
    [NotBuilt] public void OnTujianItem(ItemInstance itemInstance) { }
    /// <summary>Entries of a complete tab: 0 enemies, 1 items, 2 affixes.</summary>
    [NotBuilt] public int GetGameTujianMax(int arrowIndex) => 0;
    [NotBuilt] public (List<(string id, string name)> page, int pageMax, int total) GetGameTujianPage(int pageNum, int pageCount, int arrowIndex) => ([], 0, 0);

    public int GetRenownValue(string id) => renownDic.GetValueOrDefault(id);
    /// <summary>Gives the names of the towns, for the message; none without a list.</summary>
    [NotBuilt] public string? OnAddRenown(List<IdValue>? renownRewards) => null;
    [NotBuilt] public (List<(RenownConfig config, int value)> page, int pageMax) GetRenownListPage(int pageNum, int pageCount) => ([], 0);

    [NotBuilt] public void OnArriveTown(string? townId) { }
    [NotBuilt] public bool CanTeleportToTown(string id) => false;
    /// <summary>Destinations: by fax for tanks, and those of the time tunnel.</summary>
    [NotBuilt] public List<(string townId, string locId, string tpId)> GetArrivedTownList(bool isTankTp) => [];
    [NotBuilt] public (List<(string townId, string locId, string tpId)> page, int pageMax) GetArrivedTownListByPage(int pageNum, int pageCount, bool isTankTp) => ([], 1);
}
