namespace Vantor;

/// <summary>What lies on the cell that a step has reached: a way to another map, an event, an area of encounters.</summary>
public sealed partial class PlayerContorlNew
{
    /// <summary>Areas that the leader stands in, the first one entered first. One may stand there twice.</summary>
    public readonly List<Entity> stayTriggerObj = [];

    /// <summary>Those that are shown.</summary>
    [NotBuilt] public List<Entity> GetStayTriggerObj() => [];

    /// <summary>A step begins (true) or is complete (false).</summary>
    [NotBuilt] public void SwithStep(bool v) { }
    [NotBuilt] public void OnStepFinish() { }
    /// <summary>Fills the encounter meter.</summary>
    [NotBuilt] public void HandleStepForEnemyCommon(float increment) { }
    public void InitStepForEnemy() => stepForEnemy = 0;
}
