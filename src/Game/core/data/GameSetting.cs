namespace Vantor;

/// <summary>Switches for developers, all off in a shipped game, and where and how a new game begins.</summary>
public static class GameSetting
{
    /// <summary>Every battle that may open with a legend enemy does.</summary>
    public static bool MUST_MEET_LEGEND;
    /// <summary>The affix that every legend enemy gets.</summary>
    public static string? LEGEND_AFFIX_ID;
    /// <summary>Above 0: the level that a legend enemy rises to.</summary>
    public static int LEGEND_LEVEL;
    public static string? LEGEND_DROP_ITEM;
    /// <summary>A new game starts at level 30, with more gold and both tanks at hand.</summary>
    public static bool UNLOCK_INIT_DATA;
    public static bool UNLOCK_ALL_TELEPORT;
    /// <summary>Every hit that can be critical is (暴击).</summary>
    public static bool MUST_BAOJI;
    /// <summary>Smithing looks at the star limits only.</summary>
    public static bool LEGEND_SMITH_FLAG;
    /// <summary>The legend challenge is open before all bounties are on record.</summary>
    public static bool WANTED_LIMIT_TALK_TEVERIN;

    public static string START_POS_LOC = "主角家";
    public static float START_POS_X = -4.5f, START_POS_Y = 1.5f;

    /// <summary>What one step on an encounter area adds to the meter, from and to; at 1 a battle begins.</summary>
    public static float STEP_ENEMY_X = 0.025f, STEP_ENEMY_Y = 0.05f;
    /// <summary>The next play-through (周目) is open before all bounties are beaten.</summary>
    public static bool ZHOUMU_WANTED_LIMIT;
}

public static class TeamRules
{
    /// <summary>False: only the leader of an online team may lure enemies.</summary>
    public static bool CanUseLure = true;
}
