namespace Vantor;

/// <summary>The side that joins another player's battle.</summary>
public static partial class TeamBattleRemote
{
    public static bool IsWorldReady() => Scenes.IsLoaded(SceneID.Game);
}

/// <summary>Plays what the host tells.</summary>
public static class BattleFxReplay
{
    /// <summary>Above 1 while there is much to catch up.</summary>
    public static float PresentationSpeed = 1;
}
