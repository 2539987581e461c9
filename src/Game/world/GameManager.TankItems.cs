namespace Vantor;

/// <summary>Tank tools that act on the world. Whoever calls has paused it.</summary>
public sealed partial class GameManager
{
    /// <summary>The fax: back to the entrance, or to a base of the player's choice.</summary>
    [NotBuilt] public void OnUseTankTeleport() { }
    /// <summary>Camping (露营): saves the game and gives everybody a rest.</summary>
    /// <param name="tankStat">Carries the item.</param>
    [NotBuilt] public void OnUseTankLuying(ItemInstance itemInstance, TankStat tankStat) { }
}
