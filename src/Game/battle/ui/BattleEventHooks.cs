namespace Vantor;

/// <summary>Tells downloaded code what happens in a battle.</summary>
public static class BattleEventHooks
{
    /// <summary>The condition of a tank's part has changed.</summary>
    [NotBuilt] public static void EmitPartState(TankStat? tankStat, TankEquipHideSp? part) { }
}
