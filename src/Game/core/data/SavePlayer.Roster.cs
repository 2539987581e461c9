namespace Vantor;

/// <summary>The party and its tanks. The tank id "no" stands for no tank.</summary>
public sealed partial class SavePlayer
{
    public TankStat? GetTankStatById(string? tankid) => tankid == "no" ? null : tanks.Find(tank => tank.id == tankid);
    public ActorStat? GetActorStatById(string? actorId) => actors.Find(actor => actor.id == actorId);
    public bool HasActor(string actorId) => actors.Exists(actor => actor.id == actorId);
    public bool HasTank(string tankId) => tanks.Exists(tank => tank.id == tankId);
    /// <summary>The members' tanks in party order, then the towed one.</summary>
    public List<TankStat> GetTankStatListUsingAndQianyin() =>
        [.. actors.Select(actor => actor.tankId).Append(qianyinTankId).Where(id => !string.IsNullOrEmpty(id)).Select(GetTankStatById).OfType<TankStat>()];

    /// <summary>A person lives who can lead the party; pets cannot. Whoever has no definition counts as a person.</summary>
    public bool HasLivingPartyLeader() =>
        actors?.Exists(actor => IsAlive(actor) && (!DataUtil.TryGetActorConfig(actor.id, out var config) || config.race == ActorRace.People)) == true;
    public int GetHumanAliveCount() => actors.Count(actor => IsAlive(actor) && actor.IsHumanTeamer());
    /// <summary>The living, then the dead: the order in which the party walks and is shown.</summary>
    public List<ActorStat> GetTeamOrderList() => [.. actors.Where(IsAlive), .. actors.Where(actor => !IsAlive(actor))];
    public int GetOnTankHumanNum() => actors.Count(actor => IsAlive(actor) && actor.IsHumanTeamer() && !string.IsNullOrEmpty(actor.tankId));
    /// <summary>The first dead pet.</summary>
    public ActorStat? GetBattlePetActorStatDead() =>
        actors.Find(actor => !IsAlive(actor) && DataUtil.TryGetActorConfig(actor.id, out var config) && config.race != ActorRace.People);
    static bool IsAlive(ActorStat actor) => actor.hp >= 1;

    /// <summary>The member so many places on, wrapping at both ends.</summary>
    public ActorStat GetNextActorStat(ActorStat actorStat, int v) => Wrapped(actors, Math.Max(0, actors.FindIndex(actor => actor.id == actorStat.id)) + v);
    /// <summary>The party's tank so many places on, wrapping at both ends.</summary>
    public string GetNextTankId(string tankId, int v)
    {
        var all = GetTankStatListUsingAndQianyin();
        int index = all.FindIndex(tank => tank.id == tankId);
        return Wrapped(all, (index < 0 ? all.Count : index) + v).id;
    }
    static T Wrapped<T>(List<T> all, int index) => index < 0 ? all[^1] : all[index < all.Count ? index : 0];

    /// <summary>The tank stays parked there.</summary>
    public void OnDownFromTank(string tankId, string sceneId, float x, float y, float z, string directionRecord)
    {
        var tank = GetTankStatById(tankId)!;
        (tank.locId, tank.locX, tank.locY, tank.directionRecord) = (sceneId, x, y, directionRecord);
    }
    /// <summary>The tank goes with the party. With the check, it is no longer remembered as the one to tow.</summary>
    public void OnUpToTank(string tankId, bool checkQianyinRecordId)
    {
        GetTankStatById(tankId)!.locId = null;
        if (checkQianyinRecordId && tankId == qianyinTankRecordId) qianyinTankRecordId = null;
    }
    /// <summary>To be called when towing starts and when others drive.</summary>
    public void UpdateQianyinTankOriginIds()
    {
        qianyinTankOriginIds.Clear();
        if (string.IsNullOrEmpty(qianyinTankRecordId)) return;
        foreach (var actor in actors) if (!string.IsNullOrEmpty(actor.tankId)) qianyinTankOriginIds.Add(actor.tankId);
    }

    // ---- Rented tanks; 还 is to give back ----
    public int GetTankRentedCount() => tanks.Count(tank => tank.isRent);
    public List<TankStat> GetTankRentedList() => tanks.FindAll(tank => tank.isRent);
    /// <summary>The tank waits at that place of the present map.</summary>
    public void OnNewRentTank(float x, float y, float z, TankStat tankStat, string directionRecord)
    {
        (tankStat.isRent, tankStat.sp) = (true, 0);
        tanks.Add(tankStat);
        nameDic[tankStat.id] = StringUtil.GetNameById(tankStat.dipanId + "_name");
        OnDownFromTank(tankStat.id, GameManager.instance.activeGameSceneId, x, y, z, directionRecord);
    }
    /// <summary>Nobody drives or tows it.</summary>
    public bool CanHuanTank(TankStat huanTankStat) => !GetTankStatListUsingAndQianyin().Contains(huanTankStat);
    /// <summary>What the player has loaded into it goes to the warehouse.</summary>
    /// <param name="deleteSceneRentTank">It also disappears from the present map.</param>
    public void OnDeleteRentTank(TankStat huanTankStat, bool deleteSceneRentTank)
    {
        tanks.Remove(huanTankStat);
        if (qianyinTankRecordId == huanTankStat.id) qianyinTankRecordId = null;
        foreach (var load in new[] { huanTankStat.items, huanTankStat.ammos })
        {
            warehouseList.AddRange(load);
            load.Clear();
        }
        if (deleteSceneRentTank) GameManager.instance.OnDeleteRentTank(huanTankStat.id);
    }

    // ---- Recovery: owned tanks that can be brought here for a fee ----
    public List<string> GetRecycleTankList(string locId)
    {
        var present = GetTankStatListUsingAndQianyin();
        return [.. tanks.Where(tank => nameDic.ContainsKey(tank.id) && tank.locId != locId && !present.Contains(tank)
            && !tank.id.StartsWith("taxi", StringComparison.Ordinal)).Select(tank => tank.id)];
    }
    public (List<(string tankId, int price)> page, int pageMax) GetRecycleTankListPage(string locId, int pageNum, int pageCount, float consumeRate)
    {
        var (page, pageMax) = GetRecycleTankList(locId).Page(pageNum, pageCount);
        return ([.. page.Select(id => (id, Math.Max(100, (int)(GetTankStatById(id)!.GetRepaiGold(consumeRate) * 1.1f))))], pageMax);
    }
}
