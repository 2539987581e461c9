namespace Vantor;

/// <summary>How stories take quests, finish their steps and ask for their state.</summary>
public static class TaskHelper
{
    [NotBuilt] public static TaskInstance? GetTaskInstance(string id) => null;
    /// <summary>A quest that was ever taken is not taken again.</summary>
    [NotBuilt] public static void AddTask(string taskId) { }
    /// <summary>Takes the quest as already finished, without a reward.</summary>
    [NotBuilt] public static void AddFinishTask(string taskId) { }
    /// <summary>Finishes a step. Branching quests name the next one.</summary>
    [NotBuilt] public static void OnTask(string taskId, string taskChildId, string? nextId) { }
    [NotBuilt] public static TaskStat GetTaskStat(string taskId) => TaskStat.NotGet;
    /// <summary>The present step.</summary>
    [NotBuilt] public static string? GetTaskStatCode(string taskId) => null;
    /// <summary>0 reached, 1 finished, 2 never reached.</summary>
    [NotBuilt] public static int GetTaskItemStat(string taskId, string taskChildId) => 2;
}

/// <summary>Event flags of the live save; a missing one is 0.</summary>
public static class EventHelper
{
    public static int GetEventStat(string code) => SaveManager.GetSavePlayer()?.GetEventStat(code) ?? 0;
    public static void UpdateEventStat(string eventId, int eventStat) => SaveManager.GetSavePlayer()?.UpdateEventStat(eventId, eventStat);
}

/// <summary>Quests that scripts name.</summary>
public static class TaskID
{
    public const string test1 = nameof(test1), test2 = nameof(test2);
    public const string MQ001 = nameof(MQ001), SQ001 = nameof(SQ001), MQ002 = nameof(MQ002), MQ003 = nameof(MQ003), MQ004 = nameof(MQ004);
    public const string 支线感冒的男朋友 = nameof(支线感冒的男朋友);
    public const string 支线滑溜溜特饮 = nameof(支线滑溜溜特饮);
    public const string 支线花蜜业务 = nameof(支线花蜜业务);
    public const string 支线锄禾日当午 = nameof(支线锄禾日当午);
    public const string 支线勤劳的标本 = nameof(支线勤劳的标本);
    public const string 支线美味章鱼烧 = nameof(支线美味章鱼烧);
}
