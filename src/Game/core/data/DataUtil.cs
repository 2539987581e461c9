using System.Diagnostics.CodeAnalysis;

namespace Vantor;

/// <summary>
/// The definitions that the game is made of, loaded once at the title. Every table keeps the order in which its ids came;
/// replacing a definition keeps its place.
/// </summary>
public static partial class DataUtil
{
    /// <summary>The display names.</summary>
    public static readonly OrderedDictionary<string, NameXmlData> nameDataDic = [];
    public static readonly OrderedDictionary<string, LiftConfig> liftConfigDic = [];
    public static readonly OrderedDictionary<string, ActorCallConfig> actorCallConfigDic = [];
    public static readonly OrderedDictionary<string, RenownConfig> renownConfigDic = [];
    /// <summary>The shipped ones, by <see cref="RenownConfig.sort"/>.</summary>
    public static readonly List<RenownConfig> renownConfigList = [];
    public static readonly OrderedDictionary<string, ActorConfig> actorConfigDic = [];
    /// <summary>The shipped ones.</summary>
    public static readonly List<ActorConfig> actorConfigList = [];
    public static readonly OrderedDictionary<string, ActorSkinConfig> actorSkinDic = [];
    /// <summary>By member id, each list by skin id.</summary>
    public static readonly OrderedDictionary<string, List<ActorSkinConfig>> actorSkinsByActor = [];
    /// <summary>By the name of the <see cref="ActorProfession"/>.</summary>
    public static readonly OrderedDictionary<string, ProfConfig> profConfigDic = [];
    public static readonly OrderedDictionary<string, WantedConfig> wantedConfigDic = [];
    /// <summary>The group templates themselves.</summary>
    public static readonly List<Entity> enemyGroupList = [];
    public static readonly OrderedDictionary<string, EnemyConfig> enemyConfigDic = [];
    /// <summary>By chassis id.</summary>
    public static readonly OrderedDictionary<string, TankConfig> tankConfigDic = [];
    /// <summary>Where a tank is sent by fax: from a town's key to a point on a map.</summary>
    public static readonly OrderedDictionary<string, (string locId, string tpId)> teleportDic = [];
    /// <summary>Where the time tunnel leads.</summary>
    public static readonly OrderedDictionary<string, (string locId, string tpId)> teleportDic2 = [];
    /// <summary>Ids of the affixes that an item of a type may get. Types of one family share a list.</summary>
    public static readonly OrderedDictionary<ItemType, List<string>> affixPool = [];
    public static readonly OrderedDictionary<string, AffixConfig> affixDic = [];
    /// <summary>The number of shipped affixes.</summary>
    public static int affixNumMax;
    public static readonly OrderedDictionary<string, SkillConfig> skillConfigDic = [];
    public static readonly OrderedDictionary<string, ItemData> itemDataDic = [];
    /// <summary>All equipment; whether a piece may drop is asked at the draw.</summary>
    public static readonly List<ItemData> legendItemPoolAll = [];
    public static readonly List<ItemData> legendItemPoolHumanEquip = [];
    /// <summary>What a legend enemy may take on when it rises in battle.</summary>
    public static readonly List<string> legendAffixIds = [];

    static bool _inited;

    /// <summary>Loads all tables; every later call does nothing.</summary>
    public static void InitData()
    {
        if (_inited) return;
        _inited = true;
        // The tables need none of these, so other threads read them in the meantime.
        var names = Task.Run(InitNameData);
        var chapter = Task.Run(() => SolanChapterContent.Definition);
        var tuning = chapter.ContinueWith(_ => BattleTuning.ReadShipped(), TaskScheduler.Default);
        // A lift is known by the name of its template.
        LoadTable(liftConfigDic, "Prefab/LiftConfig", lift => lift.id = lift.Entity.Name);
        legendAffixIds.AddRange([BuffID.legend_gaosu, BuffID.legend_pohuai, BuffID.legend_tiegu, BuffID.legend_xuexing, BuffID.legend_bumie, BuffID.legend_lianyu, BuffID.affix_jichou]);
        LoadTable(actorCallConfigDic, "Prefab/ActorCallConfig", call => call.id);
        LoadTable(renownConfigDic, "Prefab/RenownConfig", renown => renown.id);
        renownConfigList.AddRange(renownConfigDic.Values.OrderBy(renown => renown.sort));
        LoadTable(enemyConfigDic, "Prefab/EnemyConfig", enemy => enemy.id);
        // Groups that only stories call.
        enemyGroupList.AddRange(Templates.All("Prefab/EnemyGroup").Where(group => group.Name is not ("EG_10001" or "EG_REGION_VARU")));
        LoadTable(tankConfigDic, "Prefab/TankConfig", tank => tank.id);
        LoadTable(skillConfigDic, "Prefab/SkillConfig", skill => skill.id);
        LoadTable(actorConfigDic, "Prefab/ActorConfig", actor => actor.id);
        actorConfigList.AddRange(actorConfigDic.Values);
        LoadTable(itemDataDic, "Prefab/Item", item => item.id);
        RebuildLegendItemPools();
        names.GetAwaiter().GetResult();
        LoadTable(profConfigDic, "Prefab/ProfConfig", prof => prof.prof.ToString());
        LoadTable(wantedConfigDic, "Prefab/WantedConfig", wanted => wanted.id);
        InitTeleportData();
        LoadTable(affixDic, "Prefab/AffixConfig", affix => affix.id);
        affixNumMax = affixDic.Count;
        InitAffixPool();
        chapter.GetAwaiter().GetResult();
        SolanChapterContent.RegisterSharedData();
        BattleTuning.Apply(tuning.GetAwaiter().GetResult());
    }

    /// <summary>What is wrong in one template costs the game only that template.</summary>
    static void LoadTable<T>(OrderedDictionary<string, T> table, string folder, Func<T, string?> idOf) where T : Component
    {
        foreach (var template in Templates.All(folder))
        {
            if (template.Get<T>() is not { } definition || idOf(definition) is not { Length: > 0 } id)
                Log.Error($"[DataUtil] {folder}/{template.Name} 上没有带 id 的 {typeof(T).Name}，已跳过");
            else if (!table.TryAdd(id, definition))
                Log.Error($"[DataUtil] {folder}/{template.Name} 的 id {id} 已被占用，已跳过");
        }
    }

    /// <summary>An affix belongs to the first family that it names.</summary>
    static void InitAffixPool()
    {
        List<string> weapon = [], computer = [], fangju = [], engine = [];
        foreach (var (id, affix) in affixDic)
            (affix.isWeapon ? weapon : affix.isComputer ? computer : affix.isFangju ? fangju : affix.isEngine ? engine : null)?.Add(id);
        foreach (var type in Enum.GetValues<ItemType>())
            if (type == ItemType.HumanWeapon || IsTankWeapon(type)) affixPool[type] = weapon;
            else if (IsHumanFangju(type)) affixPool[type] = fangju;
        affixPool[ItemType.TankComputer] = computer;
        affixPool[ItemType.TankEngine] = engine;
    }

    // ---- Look-ups that log a missing id ----
    public static bool TryGetItemData(string? id, [NotNullWhen(true)] out ItemData? itemData) =>
        Find(itemDataDic, id, out itemData) || Missing(id, $"[DataUtil] 缺少物品配置 id={id}（两端热更内容版本不一致？）→ 调用方按缺失降级");
    public static bool TryGetSkillConfig(string? id, [NotNullWhen(true)] out SkillConfig? skillConfig) =>
        Find(skillConfigDic, id, out skillConfig) || Missing(id, $"[DataUtil] 缺少技能配置 id={id}（两端热更内容版本不一致？）→ 调用方按缺失降级");
    public static bool TryGetEnemyConfig(string? id, [NotNullWhen(true)] out EnemyConfig? enemyConfig) =>
        Find(enemyConfigDic, id, out enemyConfig) || Missing(id, $"[DataUtil] 缺少敌人配置 id={id} → 调用方按缺失降级");
    public static bool TryGetActorConfig(string? id, [NotNullWhen(true)] out ActorConfig? actorConfig) =>
        Find(actorConfigDic, id, out actorConfig) || Missing(id, $"[DataUtil] 缺少角色配置 id={id} → 调用方按缺失降级");
    /// <summary>Also finds a downloaded chassis that is not in its table yet.</summary>
    public static bool TryGetTankConfig(string? dipanId, [NotNullWhen(true)] out TankConfig? tankConfig) =>
        Find(tankConfigDic, dipanId, out tankConfig)
        || !string.IsNullOrEmpty(dipanId) && HotContentRegistry.TryRegisterTankNow(dipanId) && Find(tankConfigDic, dipanId, out tankConfig)
        || Missing(dipanId, $"[DataUtil] 缺少底盘配置 id={dipanId} → 调用方按缺失降级");

    static bool Find<T>(OrderedDictionary<string, T> table, string? id, [NotNullWhen(true)] out T? definition) where T : Component
    {
        definition = null;
        return !string.IsNullOrEmpty(id) && table.TryGetValue(id, out definition);
    }

    /// <summary>An empty id is an empty slot and no fault.</summary>
    static bool Missing(string? id, string warning)
    {
        if (!string.IsNullOrEmpty(id)) Log.Warning(warning);
        return false;
    }

    // ---- Look-ups for battle: a missing definition borrows the first one of its table ----
    public static EnemyConfig? GetEnemyConfigForBattle(string? id) => TryGetEnemyConfig(id, out var config) ? config : Borrow(enemyConfigDic,
        name => $"[DataUtil] ★敌人 {id} 无配置 → 借用 {name} 的模型/数值继续（不抛）",
        $"[DataUtil] enemyConfigDic 整本为空（资源配置没加载？）→ 敌人 {id} 无可用配置");
    public static ActorConfig? GetActorConfigForBattle(string? id) => TryGetActorConfig(id, out var config) ? config : Borrow(actorConfigDic,
        name => $"[DataUtil] ★角色 {id} 无配置 → 借用 {name} 的立绘/种族继续战斗（不抛，避免协程链被杀）",
        $"[DataUtil] actorConfigDic 整本为空（资源配置没加载？）→ 角色 {id} 只能按空配置走");
    /// <summary>All hired tanks may share one definition.</summary>
    public static TankConfig? GetTankConfigSafe(string? dipanId)
    {
        if (TryGetTankConfig(dipanId, out var config)) return config;
        if (dipanId?.StartsWith("taxi_", StringComparison.Ordinal) == true && Find(tankConfigDic, "taxi_01", out var taxi)) return taxi;
        return Borrow(tankConfigDic,
            name => $"[DataUtil] ★底盘 {dipanId} 无配置 → 借用 {name} 的数值继续（不抛）",
            $"[DataUtil] tankConfigDic 整本为空（资源配置没加载？）→ 底盘 {dipanId} 按 0 数值走");
    }

    static T? Borrow<T>(OrderedDictionary<string, T> table, Func<string, string> warning, string error) where T : Component
    {
        var first = table.Values.FirstOrDefault(definition => definition.Exists());
        if (first != null) Log.Warning(warning(first.Entity.Name)); else Log.Error(error);
        return first;
    }
}
