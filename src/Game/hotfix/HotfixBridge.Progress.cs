namespace VantorNet;

/// <summary>How far the player has come, for downloaded code: events, quests, stories and the ways that are open.</summary>
public static partial class HotfixBridge
{
    // ---- Events ----

    /// <summary>0 when the save has no such mark.</summary>
    public static int GetEventFlag(string id) => Live?.GetEventStat(id) ?? 0;
    public static void SetEventFlag(string id, int value) { if (id != "") Live?.UpdateEventStat(id, value); }
    public static string GetAllEventFlagsText() =>
        Lines(Live?.eventDic.OrderBy(flag => flag.Key, StringComparer.OrdinalIgnoreCase).Select(flag => Record(flag.Key, flag.Value)) ?? []);

    // ---- Quests ----

    /// <summary>It was taken, whatever became of it.</summary>
    public static bool HasTask(string taskId) => TaskHelper.GetTaskInstance(taskId) != null;
    /// <summary>The present step.</summary>
    public static string GetTaskState(string taskId) => TaskHelper.GetTaskStatCode(taskId) ?? "";
    /// <summary>Id, name, state, present step, and how many steps were reached.</summary>
    public static string GetTaskListText() => Lines(Live?.tasks.Select(task =>
        Record(task.id, GetItemName(task.id), task.taskStat, task.taskList.FirstOrDefault()?.id, task.taskList.Count)) ?? []);
    /// <summary>Each step reached, and whether it is done.</summary>
    public static string GetTaskItemProgressText(string taskId) => Lines(TaskHelper.GetTaskInstance(taskId)?.taskList.Select(step => Record(step.id, step.isFinished)) ?? []);

    // ---- Stories and ways ----

    /// <summary>2 for one that was downloaded, 1 for one of the game, 0 for none.</summary>
    public static string GetStoryReadyText(string talkId) =>
        talkId == "" ? "0" : HotStoryRegistry.Has(talkId) ? "2" : HotRes.LoadPrefab("Prefab/Talk", talkId) != null ? "1" : "0";

    /// <summary>Town, its name, map, arrival point, and whether the player has been there.</summary>
    /// <param name="tunnel">Through the time tunnel; else by fax.</param>
    public static string GetTeleportListText(bool tunnel) => Lines((tunnel ? DataUtil.teleportDic2 : DataUtil.teleportDic).Select(way =>
        Record(way.Key, GetItemName(way.Key), way.Value.locId, way.Value.tpId, Live?.arrivedTownIdList.Contains(way.Key) == true)));
}
