namespace Vantor;

/// <summary>How stories take quests, finish their steps and ask for their state.</summary>
public static class TaskHelper
{
    public static TaskInstance? GetTaskInstance(string id) => SaveManager.GetSavePlayer()?.tasks.Find(task => task.id == id);
    /// <summary>A quest that was ever taken is not taken again.</summary>
    public static void AddTask(string taskId) => Add(taskId, TaskStat.Normal);
    /// <summary>Takes the quest as already finished, without a reward.</summary>
    public static void AddFinishTask(string taskId) => Add(taskId, TaskStat.Finished);
    static void Add(string taskId, TaskStat stat)
    {
        if (GetTaskInstance(taskId) != null || PrefabUtil.GetTaskData(taskId) is not { } config) return;
        SaveManager.GetSavePlayer()!.tasks.Add(new()
        {
            id = taskId,
            taskName = config.taskName,
            taskList = [.. config.taskList.Take(1).Select(step => new TaskItemInstance { id = step.id })],
            taskStat = stat,
        });
    }

    /// <summary>Finishes a step. Branching quests name the next one.</summary>
    public static void OnTask(string taskId, string taskChildId, string? nextId)
    {
        if (GetTaskInstance(taskId) is not { taskStat: TaskStat.Normal } task) return;
        if (task.taskList.Find(step => step.id == taskChildId && !step.isFinished) is not { } step) return;
        // Without its definition the quest would lose its way, so the step waits until that is back.
        if (PrefabUtil.GetTaskData(taskId) is not { } config) return;
        step.isFinished = true;
        config.OnFinishChildId(task, taskChildId, nextId);
    }

    public static TaskStat GetTaskStat(string taskId) => GetTaskInstance(taskId)?.taskStat ?? TaskStat.NotGet;
    /// <summary>The present step.</summary>
    public static string? GetTaskStatCode(string taskId) => GetTaskInstance(taskId)?.taskList.FirstOrDefault()?.id;
    /// <summary>0 reached, 1 finished, 2 never reached. Of a step reached again the first time counts.</summary>
    public static int GetTaskItemStat(string taskId, string taskChildId) => GetTaskInstance(taskId)?.taskList.FindLast(step => step.id == taskChildId) switch
    {
        null => 2,
        { isFinished: true } => 1,
        _ => 0,
    };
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
