namespace Vantor;

/// <summary>
/// Getting on and off, parking and towing (牵引). A tank is ridden by a member, parked on a map, or towed as the last follower;
/// the save, the things on the map and the followers must agree on that.
/// </summary>
public sealed partial class GameManager
{
    // ---- Parked tanks ----
    /// <summary>Shows a parked tank, once only. The save is not touched.</summary>
    [NotBuilt] public void OnDownFromTank(Vector3 newpos, string tankId, string dipanId, string directionRecord) { }
    [NotBuilt] public void DeleteStopTank(string? tankId) { }
    /// <summary>The save is not touched.</summary>
    public void OnDeleteRentTank(string huanTankId) => DeleteStopTank(huanTankId);
    /// <summary>Shows the tanks that are parked on the present map.</summary>
    [NotBuilt] public void OnChangeGameSceneCreateStopTank() { }
    /// <summary>Parked tanks under a member; 0 is the leader.</summary>
    [NotBuilt] public List<string> GetActorStepTank(int i) => [];
    /// <summary>The leader pressed A on a parked tank.</summary>
    [NotBuilt] public void OnPressAOnStopTank(Entity obj) { }

    // ---- Getting on and off ----
    /// <summary>A member stands where no tank may be.</summary>
    [NotBuilt] public bool IsOnTankWall() => false;
    /// <summary>One member's choice; "no" is no tank.</summary>
    [NotBuilt] public void OnUpdownTank(int i, string tankId, string tankIdOld) { }
    /// <param name="toHandle">New tank id or "no", old tank id, place in the party.</param>
    [NotBuilt] public void HandleUpdownResult(List<(string newTankId, string oldTankId, int index)> toHandle, bool hasTankUpdown, string? tempQianyinTankRecordId, float waitTime) { }
    [NotBuilt] public void DoAllActorDownTank() { }
    /// <summary>A member who fell in battle leaves the tank where he stands.</summary>
    [NotBuilt] public void OnSomeoneDropTank(string actorId, string tankId) { }
    /// <summary>Walls against tanks stop the party only while somebody rides.</summary>
    [NotBuilt] public void UpdateTankWall() { }

    // ---- Towing ----
    [NotBuilt] public IEnumerable<Wait> AskQianyinCoroutine(string tankId) => [];
    [NotBuilt] public void QianyinOn(string tankId) { }
    [NotBuilt] public void QianyinOff(string tankIdOld) { }
    /// <summary>The last one who walks, or the leader.</summary>
    [NotBuilt] public (Entity? member, int order, string directionRecord) GetTeamFollowerLastMember() => (player, 0, "Down");
    /// <summary>A new last follower slides into its place.</summary>
    [NotBuilt] public IEnumerable<Wait> OnAddTeamFollowerToMoveLastCoroutine(Entity faceteamer, string directionRecord) => [];
}
