namespace Vantor;

/// <summary>Getting on and off, parking and towing (牵引).</summary>
public sealed partial class GameManager
{
    /// <summary>Shows a parked tank, once only.</summary>
    [NotBuilt] public void OnDownFromTank(Vector3 newpos, string tankId, string dipanId, string directionRecord) { }
    /// <summary>The save is not touched.</summary>
    [NotBuilt] public void OnDeleteRentTank(string huanTankId) { }
    [NotBuilt] public void QianyinOn(string tankId) { }
    [NotBuilt] public void QianyinOff(string tankId) { }
    /// <summary>A member stands where no tank may be.</summary>
    [NotBuilt] public bool IsOnTankWall() => false;
    /// <summary>Parked tanks under a member; 0 is the leader.</summary>
    [NotBuilt] public List<string> GetActorStepTank(int i) => [];
    /// <param name="toHandle">New tank id or "no", old tank id, place in the party.</param>
    [NotBuilt] public void HandleUpdownResult(List<(string newTankId, string oldTankId, int index)> toHandle, bool hasTankUpdown, string? tempQianyinTankRecordId, float waitTime) { }
    [NotBuilt] public void DoAllActorDownTank() { }
    /// <summary>Whether the party's tanks are fit to drive.</summary>
    [NotBuilt] public void UpdateTankMoveLimit() { }
}
