namespace Vantor;

/// <summary>What the player has done: flags, bounties, kills, the bestiary, renown and the towns visited.</summary>
public sealed partial class SavePlayer
{
    public int GetEventStat(string id) => eventDic.GetValueOrDefault(id);
    public void UpdateEventStat(string eventId, int eventStat) => eventDic[eventId] = eventStat;
    public void PlusEventStat(string eventId, int eventStat) => eventDic[eventId] = GetEventStat(eventId) + eventStat;

    /// <summary>Begins new counters when the day has changed.</summary>
    public void EnsureDailyStat()
    {
        string today = GameDay.Today;
        if (dailyStatDic != null && dailyStatDate == today) return;
        dailyStatDic = [];
        dailyStatDate = today;
    }
    public int GetDailyStat(string id)
    {
        EnsureDailyStat();
        return dailyStatDic.GetValueOrDefault(id);
    }
    /// <summary>Gives the new count.</summary>
    public int AddDailyStat(string id)
    {
        EnsureDailyStat();
        return dailyStatDic[id] = dailyStatDic.GetValueOrDefault(id) + 1;
    }

    public WantedRecord? GetWantedRecord(string key) => wantedRecords.Find(record => record.wantedId == key);
    public bool IsFinishWanted(string wantedId) => GetWantedRecord(wantedId)?.receiveGold == true;
    /// <summary>Counts the first time only. A flag that a story has set already stays.</summary>
    public void OnKillWanted(string wantedId)
    {
        if (GetWantedRecord(wantedId) != null) return;
        wantedRecords.Add(new(wantedId, GetMainLevel()));
        eventDic.TryAdd(wantedId, 1);
    }
    /// <summary>Nobody is left on the list. Now the hunters' hall has work of another kind.</summary>
    public bool HasBeatenAllBounties() => DataUtil.wantedConfigDic.Keys.All(id => GetWantedRecord(id) != null);
    /// <summary>All bounties paid so far.</summary>
    public int GetWantedMoney() => DataUtil.wantedConfigDic.Where(wanted => IsFinishWanted(wanted.Key)).Sum(wanted => wanted.Value.gold);

    /// <param name="legendLevel">Stars of a legend enemy, 0 for any other.</param>
    public void OnKillEnemy(int legendLevel, string enemyId)
    {
        killedEnmeyNum++;
        if (legendLevel == 1) killedLegendEnmeyNum1++;
        if (legendLevel == 2) killedLegendEnmeyNum2++;
        if (legendLevel == 3) killedLegendEnmeyNum3++;
        if (legendLevel >= 1)
        {
            killedLegendEnmeyNumByStar ??= [];
            while (killedLegendEnmeyNumByStar.Count < legendLevel) killedLegendEnmeyNumByStar.Add(0);
            killedLegendEnmeyNumByStar[legendLevel - 1]++;
        }
        OnTujianEnemy(enemyId);
    }

    public void OnTujianEnemy(string id) => Record(tujianEnemys, id);
    public void OnTujianAffix(string id) => Record(tujianAffixs, id);
    /// <summary>Records the item and its affix.</summary>
    public void OnTujianItem(ItemInstance itemInstance)
    {
        Record(tujianItems, itemInstance.id);
        if (!string.IsNullOrEmpty(itemInstance.affixId)) OnTujianAffix(itemInstance.affixId);
    }
    static void Record(List<string> tujian, string id)
    {
        if (tujian.Contains(id)) return;
        tujian.Add(id);
        tujian.Sort(StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>Entries of a complete tab: 0 enemies, 1 items, 2 affixes.</summary>
    public int GetGameTujianMax(int arrowIndex) => arrowIndex switch
    {
        0 => DataUtil.enemyConfigDic.Count,
        1 => DataUtil.itemDataDic.Count,
        2 => DataUtil.affixNumMax,
        _ => 100,
    };
    /// <summary>What has lost its definition is left out. The total counts what the player has recorded.</summary>
    public (List<(string id, string name)> page, int pageMax, int total) GetGameTujianPage(int pageNum, int pageCount, int arrowIndex)
    {
        (List<string> recorded, Func<string, bool> isDefined) = arrowIndex switch
        {
            0 => (tujianEnemys, DataUtil.enemyConfigDic.ContainsKey),
            1 => (tujianItems, DataUtil.itemDataDic.ContainsKey),
            _ => (tujianAffixs, (Func<string, bool>)DataUtil.affixDic.ContainsKey),
        };
        List<string> ids = [.. recorded.Where(id => !string.IsNullOrEmpty(id) && isDefined(id)).Distinct()];
        int total = ids.Count;
        if (arrowIndex == 2)
        {
            // Everybody may read about these two.
            ids = [.. ids.Union(new[] { BuffID.affix_xuli, BuffID.affix_tanxu }.Where(isDefined)).Order(StringComparer.OrdinalIgnoreCase)];
        }
        int lastPage = Math.Max(0, (ids.Count - 1) / pageCount);
        var (page, pageMax) = ids.PageOrNone(Math.Clamp(pageNum, 0, lastPage), pageCount);
        return ([.. page.Select(id => (id, StringUtil.GetNameById(id)))], pageMax, total);
    }

    public int GetRenownValue(string id) => renownDic.GetValueOrDefault(id);
    /// <summary>Gives the names of the towns, for the message; none without a list.</summary>
    public string? OnAddRenown(List<IdValue>? renownRewards)
    {
        if (renownRewards == null) return null;
        foreach (var reward in renownRewards) renownDic[reward.id] = GetRenownValue(reward.id) + reward.value;
        return string.Join(",", renownRewards.Select(reward => StringUtil.GetNameById(reward.id)));
    }
    public (List<(RenownConfig config, int value)> page, int pageMax) GetRenownListPage(int pageNum, int pageCount)
    {
        var (page, pageMax) = DataUtil.renownConfigList.PageOrNone(pageNum, pageCount);
        return ([.. page.Select(config => (config, GetRenownValue(config.id)))], pageMax);
    }

    public void OnArriveTown(string? townId)
    {
        if (!string.IsNullOrEmpty(townId) && !arrivedTownIdList.Contains(townId)) arrivedTownIdList.Add(townId);
    }
    public bool CanTeleportToTown(string id)
    {
        if (id == "solan") return GetEventStat(SolanChapterAccess.TownVisited) > 0;
        return GameSetting.UNLOCK_ALL_TELEPORT || arrivedTownIdList.Contains(id);
    }
    /// <summary>Destinations: by fax for tanks, and those of the time tunnel.</summary>
    public List<(string townId, string locId, string tpId)> GetArrivedTownList(bool isTankTp) =>
        [.. (isTankTp ? DataUtil.teleportDic.Concat(DataUtil.teleportDic2) : DataUtil.teleportDic2)
            .Where(town => CanTeleportToTown(town.Key)).Select(town => (town.Key, town.Value.locId, town.Value.tpId))];
    public (List<(string townId, string locId, string tpId)> page, int pageMax) GetArrivedTownListByPage(int pageNum, int pageCount, bool isTankTp) =>
        GetArrivedTownList(isTankTp).Page(pageNum, pageCount);
}
