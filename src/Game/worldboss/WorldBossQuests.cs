namespace Vantor;

/// <summary>The quests of the world-boss event.</summary>
public static class WorldBossPhaseTwoQuest
{
    public const string FriendsGift = "WB_FRIENDS_GIFT";
    /// <summary>Whose shape the boss has taken.</summary>
    public const string BossName = "阙文";

    public static bool IsEvent(string? questId) => questId is "WB_DUANZHANG_PHASE1" or "WB_DUANZHANG_PHASE2" or FriendsGift;
}

/// <summary>What the server tells about the days before the event.</summary>
public sealed class WorldBossPreludeNetwork
{
    /// <summary>None while there is no event.</summary>
    public static WorldBossPreludeNetwork? instance;

    [NotBuilt] public bool Live => false;
    /// <summary>There is something new.</summary>
    [NotBuilt] public bool Red => false;
}
