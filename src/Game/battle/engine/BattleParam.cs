namespace Vantor;

/// <summary>
/// What the map and the battle hand each other. Who starts a battle may set the first switches and the callbacks before asking for it.
/// What was earned, and the group, stay as they are after the end: others still ask for them.
/// </summary>
public static class BattleParam
{
    /// <summary>The template of the group that the battle makes.</summary>
    public static Entity? enemyGroupPrefab;
    /// <summary>The group as the map named it when the encounter was accepted.</summary>
    public static Entity? encounterEnemyGroup;
    public static bool isBoss;
    public static bool banEscape;
    /// <summary>Every enemy opens as a legend enemy.</summary>
    public static bool isAllLegend;
    /// <summary>The one member who fights alone; none in all other battles.</summary>
    public static string? storySoloActorId;
    /// <summary>Where the leader stood.</summary>
    public static string? locId;
    public static float locX, locY;
    /// <summary>The region of the map that he was in.</summary>
    public static string? areaName;

    public static int exp, gold;
    /// <summary>Items still to be handed out, by item id; each that the server has issued has a key of its own.</summary>
    public static Dictionary<string, BattleParamGetItem> getItems = [];

    /// <summary>Run before the battle scene is left, and after the map is back.</summary>
    public static Action? onWinBattleAction, onWinBattleActionAfterChangeScene;
    /// <summary>After an escape too.</summary>
    public static Action? onLoseBattleAction;
    /// <summary>A story goes on from this very battle, so it must come to its end here.</summary>
    public static bool HasStory => (onWinBattleAction ?? onWinBattleActionAfterChangeScene ?? onLoseBattleAction) != null;

    public static void UpdatePos(string locIdA, float locXA, float locYA) => (locId, locX, locY) = (locIdA, locXA, locYA);
    /// <summary>No battle is on its way, and the next one must not find what was meant for another.</summary>
    public static void Forget()
    {
        onWinBattleAction = onWinBattleActionAfterChangeScene = onLoseBattleAction = null;
        OnBattleEnd();
    }
    public static void OnBattleEnd() => (storySoloActorId, banEscape, isAllLegend) = (null, false, false);
}

public sealed class BattleParamGetItem
{
    public int num;
    /// <summary>Of the enemy that dropped it, for the roll of its affix.</summary>
    public int enemyLevel, enemyLegend;
    public bool isLegend;
    public string? instanceId, dropToken;
    /// <summary>The item itself, when the server has issued it.</summary>
    public ItemInstance? item;
    /// <summary>The item lies in the save already; only its message is left.</summary>
    public bool isStored;

    public BattleParamGetItem(int num) => this.num = num;
    public BattleParamGetItem(int num, bool isLegend, int enemyLevel, int enemyLegend) : this(num) =>
        (this.isLegend, this.enemyLevel, this.enemyLegend) = (isLegend, enemyLevel, enemyLegend);
}

public sealed class BattleQuickInstance(string skillId)
{
    public string skillId = skillId;
}
