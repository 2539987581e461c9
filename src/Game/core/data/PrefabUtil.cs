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

    [NotBuilt] public static BuffConfig? GetBattleBuff(string? id) => HotRes.LoadComponent<BuffConfig>("Prefab/Buff", id, true);
    [NotBuilt] public static Entity? GetAnimObj(string? id) => HotRes.LoadPrefab("Prefab/Anim", id, false);
    public static Entity? GetCursorObj() => Templates.Get("Prefab/UI/Cursor");
    public static Entity? GetStopTankObj() => Templates.Get("Prefab/StopTank");
    public static Entity? GetPlayerObj() => Templates.Get("Prefab/Player");
    /// <summary>The map of a location.</summary>
    [NotBuilt] public static Entity? GetGameSceneObj(string? locId) => HotRes.LoadPrefab("Prefab/GameScene", locId, false);
    /// <summary>The event objects of a location.</summary>
    [NotBuilt] public static Entity? GetSceneObj(string? locId) => HotRes.LoadPrefab("Prefab/EventObj", locId, false);
    [NotBuilt] public static TaskConfig? GetTaskData(string? id) => HotRes.LoadComponent<TaskConfig>("Prefab/Task", id, true);
    [NotBuilt] public static Entity? GetEnemyGroupObj(string? id) => HotRes.LoadPrefab("Prefab/EnemyGroup", id, true);
    [NotBuilt] public static Entity? GetBattleWeaponConfig(string? id) => HotRes.LoadPrefab("Prefab/BattleWeaponConfig", id, true);
}
