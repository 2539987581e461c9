namespace Vantor;

/// <summary>What the server checks the gold of a battle by: who stood there and who fell.</summary>
public static class GoldBattleFacts
{
    [NotBuilt] public static void Reset() { }
    /// <param name="dungeon">The tag under which the battle drops items.</param>
    [NotBuilt] public static void SetOpening(string group, string opening, string dungeon) { }
    /// <summary>The unit is back, and may fall again.</summary>
    [NotBuilt] public static void NewLife(int unitIdentity) { }
    /// <summary>Once a life.</summary>
    [NotBuilt] public static void Record(int unitIdentity, string enemyId, int legend, int hp) { }
    /// <summary>None when something in it cannot be told.</summary>
    [NotBuilt] public static string? Capture() => null;
}
