namespace Vantor;

/// <summary>The story of the village without songs (无歌村).</summary>
public static class WugeVillageStory
{
    /// <summary>True when the village has something to say first; it starts the talk again afterwards.</summary>
    [NotBuilt] public static bool ServicePrelude(NpcControl npc) => false;
}
