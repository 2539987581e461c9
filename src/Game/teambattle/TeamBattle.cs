namespace Vantor;

/// <summary>Rooms in which players fight together.</summary>
public static class TeamBattleClient
{
    /// <summary>A mate's battle has called; the leader stays where it is.</summary>
    [NotBuilt] public static bool WorldMoveLocked => false;
    /// <summary>The screen is covered already, so the battle opens without its pictures. Asking clears it.</summary>
    [NotBuilt] public static bool ConsumeSkipEntryFx() => false;
}

/// <summary>The side that joins another player's battle.</summary>
public static class TeamBattleRemote
{
    public static bool IsWorldReady() => Scenes.IsLoaded(SceneID.Game);
}

/// <summary>Keeps a picture of the running battle on the server.</summary>
public static class BattleSnapshotFeature
{
    /// <summary>Does not wait and never raises an error.</summary>
    [NotBuilt] public static void FlushOnQuit() { }
}
