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

    /// <summary>Loads all tables; every later call does nothing.</summary>
    [NotBuilt] public static void InitData() { }

    // ---- Look-ups that log a missing id ----
    [NotBuilt] public static bool TryGetItemData(string? id, [NotNullWhen(true)] out ItemData? itemData) => Find(itemDataDic, id, out itemData);
    [NotBuilt] public static bool TryGetSkillConfig(string? id, [NotNullWhen(true)] out SkillConfig? skillConfig) => Find(skillConfigDic, id, out skillConfig);
    [NotBuilt] public static bool TryGetEnemyConfig(string? id, [NotNullWhen(true)] out EnemyConfig? enemyConfig) => Find(enemyConfigDic, id, out enemyConfig);
    [NotBuilt] public static bool TryGetActorConfig(string? id, [NotNullWhen(true)] out ActorConfig? actorConfig) => Find(actorConfigDic, id, out actorConfig);
    [NotBuilt] public static bool TryGetTankConfig(string? dipanId, [NotNullWhen(true)] out TankConfig? tankConfig) => Find(tankConfigDic, dipanId, out tankConfig);

    // ---- Look-ups for battle: a missing definition borrows the first one of its table ----
    [NotBuilt] public static EnemyConfig? GetEnemyConfigForBattle(string? id) => TryGetEnemyConfig(id, out var config) ? config : null;
    [NotBuilt] public static ActorConfig? GetActorConfigForBattle(string? id) => TryGetActorConfig(id, out var config) ? config : null;
    [NotBuilt] public static TankConfig? GetTankConfigSafe(string? dipanId) => TryGetTankConfig(dipanId, out var config) ? config : null;

    // ---- For developers ----
    [NotBuilt] public static void OutputCsvForEquip() { }
    [NotBuilt] public static void OutputText() { }

    static bool Find<T>(OrderedDictionary<string, T> table, string? id, [NotNullWhen(true)] out T? definition) where T : Component
    {
        definition = null;
        return id != null && table.TryGetValue(id, out definition);
    }
}
