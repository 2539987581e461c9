namespace Vantor;

/// <summary>Commands of a ranked match.</summary>
public static class VantorArenaControls
{
    [NotBuilt] public static void RecordMount(Battler unit, bool mounted, int turn) { }
}
