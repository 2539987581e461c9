namespace Vantor;

/// <summary>The name over a head on the map.</summary>
public sealed class HeadNamePlate : Component
{
    [NotBuilt] public static void AssignLocalTeam() { }
}
