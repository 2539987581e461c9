namespace Vantor;

/// <summary>The party and its tanks. The tank id "no" stands for no tank.</summary>
public sealed partial class SavePlayer
{
    public TankStat? GetTankStatById(string? tankid) => tankid == "no" ? null : tanks.Find(tank => tank.id == tankid);
    public ActorStat? GetActorStatById(string? actorId) => actors.Find(actor => actor.id == actorId);
    public bool HasActor(string actorId) => actors.Exists(actor => actor.id == actorId);
    public bool HasTank(string tankId) => tanks.Exists(tank => tank.id == tankId);
    /// <summary>The members' tanks in party order, then the towed one.</summary>
    [NotBuilt] public List<TankStat> GetTankStatListUsingAndQianyin() => [];

    [NotBuilt] public bool HasLivingPartyLeader() => false;
    [NotBuilt] public int GetHumanAliveCount() => 0;
    /// <summary>The living, then the dead: the order in which the party walks and is shown.</summary>
    [NotBuilt] public List<ActorStat> GetTeamOrderList() => [.. actors];
    [NotBuilt] public int GetOnTankHumanNum() => 0;
    [NotBuilt] public ActorStat? GetBattlePetActorStatDead() => null;

    /// <summary>The member so many places on, wrapping at both ends.</summary>
    [NotBuilt] public ActorStat GetNextActorStat(ActorStat actorStat, int v) => actorStat;
    /// <summary>The party's tank so many places on, wrapping at both ends.</summary>
    [NotBuilt] public string GetNextTankId(string tankId, int v) => tankId;

    /// <summary>The tank stays parked there.</summary>
    [NotBuilt] public void OnDownFromTank(string tankId, string sceneId, float x, float y, float z, string directionRecord) { }
    [NotBuilt] public void OnUpToTank(string tankId, bool checkQianyinRecordId) { }
    [NotBuilt] public void UpdateQianyinTankOriginIds() { }

    // ---- Rented tanks; 还 is to give back ----
    [NotBuilt] public int GetTankRentedCount() => 0;
    [NotBuilt] public List<TankStat> GetTankRentedList() => [];
    [NotBuilt] public void OnNewRentTank(float x, float y, float z, TankStat tankStat, string directionRecord) { }
    [NotBuilt] public bool CanHuanTank(TankStat huanTankStat) => false;
    [NotBuilt] public void OnDeleteRentTank(TankStat huanTankStat, bool deleteSceneRentTank) { }

    // ---- Recovery: owned tanks that can be brought here for a fee ----
    [NotBuilt] public List<string> GetRecycleTankList(string locId) => [];
    [NotBuilt] public (List<(string tankId, int price)> page, int pageMax) GetRecycleTankListPage(string locId, int pageNum, int pageCount, float consumeRate) => ([], 1);
}
