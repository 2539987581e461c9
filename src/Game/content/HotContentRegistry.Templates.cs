namespace Vantor;

/// <summary>Whole definitions, each a template of its own.</summary>
public static partial class HotContentRegistry
{
    /// <summary>Chassis that were looked for in the package and are not there.</summary>
    static readonly HashSet<string> _tankMissIds = [];

    sealed class HotConfigs
    {
        public string[]? tanks = null, actors = null, skills = null, wanted = null, profs = null, renown = null, lifts = null, actorCalls = null, enemies = null, items = null, skins = null;
    }

    static int ApplyConfigs(HotConfigs? ids)
    {
        if (ids == null) return 0;
        int count = Register(ids.actors, DataUtil.actorConfigDic, "Prefab/ActorConfig") + Register(ids.skills, DataUtil.skillConfigDic, "Prefab/SkillConfig")
            + Register(ids.wanted, DataUtil.wantedConfigDic, "Prefab/WantedConfig") + Register(ids.profs, DataUtil.profConfigDic, "Prefab/ProfConfig")
            + Register(ids.renown, DataUtil.renownConfigDic, "Prefab/RenownConfig") + Register(ids.lifts, DataUtil.liftConfigDic, "Prefab/LiftConfig")
            + Register(ids.actorCalls, DataUtil.actorCallConfigDic, "Prefab/ActorCallConfig");
        count += Take<TankConfig>(ids.tanks, "hottank_", RegisterTankConfig);
        count += Take<ActorSkinConfig>(ids.skins, "skin_", (id, skin) =>
        {
            if (string.IsNullOrEmpty(skin.id)) skin.id = id;
            DataUtil.RegisterActorSkin(skin);
        });
        int items = Take<ItemData>(ids.items, "hotitem_", (id, item) => DataUtil.itemDataDic[id] = item);
        if (items > 0) DataUtil.RebuildLegendItemPools();
        return count + items + Take<EnemyConfig>(ids.enemies, "hotenemy_", (id, enemy) => DataUtil.enemyConfigDic[id] = enemy);
    }

    /// <summary>Puts the templates of these ids into a table. Returns how many there were.</summary>
    public static int Register<T>(string[]? ids, OrderedDictionary<string, T> table, string builtinFolder) where T : Component =>
        ids?.Count(id => DataUtil.RegisterHotConfig(table, builtinFolder, id)) ?? 0;

    /// <summary>Those of the package only, under their full name or the bare id.</summary>
    static int Take<T>(string[]? ids, string prefix, Action<string, T> take) where T : Component => ids?.Count(id =>
    {
        if (string.IsNullOrEmpty(id)) return false;
        if ((HotRes.Downloaded(prefix + id) ?? HotRes.Downloaded(id)) is not { } template)
        {
            Log.Warning($"[HotContent] {typeof(T).Name} 找不到：{prefix}{id}（也没有裸 id 命名的）");
            return false;
        }
        if (template.Get<T>() is not { } definition)
        {
            Log.Warning($"[HotContent] {template.Name} 上没有 {typeof(T).Name} 组件，已跳过（id={id}）");
            return false;
        }
        take(id, definition);
        return true;
    }) ?? 0;

    /// <summary>The game's own diamond tank keeps its armour and its weapon holes.</summary>
    static void RegisterTankConfig(string id, TankConfig tank)
    {
        if (string.IsNullOrEmpty(tank.id)) tank.id = id;
        if (id == "no4" && DataUtil.tankConfigDic.GetValueOrDefault(id) is { } old)
            (tank.def, tank.defUpgradeMaxLevel, tank.tankHoleMax, tank.tankWeaponTypes, tank.tankHoleLimits) = (old.def, old.defUpgradeMaxLevel, old.tankHoleMax, old.tankWeaponTypes, old.tankHoleLimits);
        DataUtil.tankConfigDic[id] = tank;
    }

    /// <summary>A chassis that is asked for before all others are in.</summary>
    public static bool TryRegisterTankNow(string? id)
    {
        if (string.IsNullOrEmpty(id) || !AssetService.Ready || DataUtil.tankConfigDic.Count == 0 || _tankMissIds.Contains(id)) return false;
        if ((HotRes.Downloaded("hottank_" + id) ?? HotRes.Downloaded(id))?.Get<TankConfig>() is not { } tank) return !_tankMissIds.Add(id);
        RegisterTankConfig(id, tank);
        return true;
    }
}
