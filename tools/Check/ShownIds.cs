using Vantor.Engine;

namespace Vantor.Check;

/// <summary>What the game shows by an id that it finds in a table or makes from a number.</summary>
static class ShownIds
{
    /// <summary>Without a display name players read the id. Each with the table to which it belongs; the tables must be loaded.</summary>
    public static IEnumerable<(string Table, string Id)> Names() =>
    [
        .. Of("Prefab/Item", DataUtil.itemDataDic.Keys),
        .. Of("Prefab/SkillConfig", DataUtil.skillConfigDic.SelectMany(skill => skill.Value.canLevelUp ? Levels(skill.Key) : [skill.Key])),
        .. Of("Prefab/AffixConfig", DataUtil.affixDic.Keys.SelectMany(Affix)),
        .. Of("Prefab/Buff", Templates.All("Prefab/Buff").Select(buff => buff.Name)),
        .. Of("Prefab/EnemyConfig", DataUtil.enemyConfigDic.Keys),
        .. Of("Prefab/WantedConfig", DataUtil.wantedConfigDic.Keys),
        .. Of("Prefab/ActorConfig", DataUtil.actorConfigDic.Keys),
        .. Of("Prefab/ActorCallConfig", DataUtil.actorCallConfigDic.Keys),
        .. Of("Prefab/TankConfig", DataUtil.tankConfigDic.Keys.SelectMany(Chassis)),
        .. Of("Prefab/RenownConfig", DataUtil.renownConfigDic.Keys),
        .. Of("towns", DataUtil.teleportDic.Keys.Union(DataUtil.teleportDic2.Keys)
            .Union(Templates.All("Prefab/GameScene").Select(map => map.Get<GameSceneControl>()?.townId ?? "").Where(town => town != ""))),
    ];

    static IEnumerable<(string, string)> Of(string table, IEnumerable<string> ids) => ids.Select(id => (table, id));

    static string[] Levels(string skill) => [skill, skill + "L2", skill + "L3", skill + "L4", skill + "L5"];

    /// <summary>The bestiary describes each affix; those of engines have a text made of their numbers.</summary>
    static string[] Affix(string affix) => StringUtil.GetEngineLoadAffixDescription(affix) == null ? [affix, affix + "_des"] : [affix];

    /// <summary>Hired tanks get a name of their own.</summary>
    static string[] Chassis(string chassis) => chassis.StartsWith("taxi", StringComparison.Ordinal) ? [chassis, chassis + "_name"] : [chassis];

    public static IEnumerable<string> Icons() =>
    [
        .. Enum.GetValues<ItemType>().Select(StringUtil.GetIconIdByItemType).Distinct(), "TankAmmoIcon",
        .. Numbered("shuxing0", 0, 6), .. Numbered("shuxingB0", 0, 6), .. Numbered("tankequip", 1, 6), .. Numbered("skillicon", 1, 6),
    ];

    static IEnumerable<string> Numbered(string name, int first, int last) => Enumerable.Range(first, last - first + 1).Select(number => name + number);
}
