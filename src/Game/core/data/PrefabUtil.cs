namespace Vantor;

/// <summary>Templates by id, downloaded ones first. What is missing gives none.</summary>
public static class PrefabUtil
{
    // Each id is looked up once a run, also when nothing was found.
    public static readonly Dictionary<string, BuffConfig?> battleBuffDic = [];
    public static readonly Dictionary<string, Entity?> animObjDic = [];
    public static readonly Dictionary<string, TaskConfig?> taskDataDic = [];
    public static readonly Dictionary<string, Entity?> enemyGroupDic = [];
    public static readonly Dictionary<string, Entity?> battleWeaponConfigDic = [];

    public static BuffConfig? GetBattleBuff(string? id) => Once(battleBuffDic, id, key => HotRes.LoadComponent<BuffConfig>("Prefab/Buff", key));
    public static Entity? GetAnimObj(string? id) => Once(animObjDic, id, key => HotRes.LoadPrefab("Prefab/Anim", key));
    public static Entity? GetCursorObj() => Templates.Get("Prefab/UI/Cursor");
    public static Entity? GetStopTankObj() => Templates.Get("Prefab/StopTank");
    public static Entity? GetPlayerObj() => Templates.Get("Prefab/Player");
    /// <summary>The map of a location. The trial of the world-boss event has headquarters of its own.</summary>
    public static Entity? GetGameSceneObj(string? locId) =>
        WorldBossLocalTest.Active && locId == "猎人协会" && Templates.Get("WorldBoss/LocalTestAssets")?.Get<WorldBossLocalTestAssets>()?.headquarters is { } headquarters
            ? headquarters : HotRes.LoadPrefab("Prefab/GameScene", locId);
    /// <summary>The event objects of a location.</summary>
    public static Entity? GetSceneObj(string? locId) => HotRes.LoadPrefab("Prefab/EventObj", locId);
    /// <summary>Stories cannot go on without their quest, so a missing one is an error.</summary>
    public static TaskConfig? GetTaskData(string? id)
    {
        var task = Once(taskDataDic, id, key => HotRes.LoadComponent<TaskConfig>("Prefab/Task", key));
        if (task == null) Log.Error("找不到任务配置 Prefab/Task/" + id);
        return task;
    }
    public static Entity? GetBattleWeaponConfig(string? id) => Once(battleWeaponConfigDic, id, key => HotRes.LoadPrefab("Prefab/BattleWeaponConfig", key));

    /// <summary>The Solan chapter makes its own groups.</summary>
    public static Entity? GetEnemyGroupObj(string? id) =>
        SolanChapterContent.IsGroup(id)
            ? SolanChapterContent.Group(id)
            : Once(enemyGroupDic, id, key => HotRes.LoadPrefab("Prefab/EnemyGroup", key));

    /// <summary>While no downloaded package has been asked, a miss says nothing about the next call.</summary>
    internal static T? Once<T>(Dictionary<string, T?> known, string? id, Func<string, T?> load) where T : class
    {
        if (known.TryGetValue(id ?? "", out var found)) return found;
        found = string.IsNullOrEmpty(id) ? null : load(id);
        if (found != null || AssetService.Ready) known[id ?? ""] = found;
        return found;
    }
}
