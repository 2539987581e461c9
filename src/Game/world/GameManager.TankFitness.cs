namespace Vantor;

/// <summary>The party stays where it is while a tank that somebody rides is broken, lacks a part or is too heavy.</summary>
public sealed partial class GameManager
{
    [NotBuilt] public void UpdateTankMoveLimit() { }
    /// <summary>Whether the leader may take a step; if not, the player has been told why.</summary>
    [NotBuilt] public bool CheckTankMoveLimit() => true;
}
