namespace Vantor;

/// <summary>The story of the village without songs (无歌村).</summary>
public static class WugeVillageStory
{
    /// <summary>The shop for tanks had other people once.</summary>
    [NotBuilt] public static DovrinLayout FixOldSupplyLayout(DovrinLayout layout) => layout;
    /// <summary>Puts the village's rules on a map of its own.</summary>
    [NotBuilt] public static void Attach(DovrinTownMap map) { }
    /// <summary>The player can act on the map.</summary>
    [NotBuilt] public static void OnReady(DovrinTownMap map) { }
    [NotBuilt] public static void Talk(DovrinTownMap map, string actorId, Action onFinish) => onFinish();
    /// <summary>True when the village has something to say first; it starts the talk again afterwards.</summary>
    [NotBuilt] public static bool ServicePrelude(NpcControl npc) => false;
}

/// <summary>Who holds the landing stage of the village.</summary>
public static class WugeDockMission
{
    [NotBuilt] public static void Refresh(DovrinTownMap map) { }
    [NotBuilt] public static void Talk(DovrinTownMap map, Action onFinish) => onFinish();
}
