/*
 * Feeds the chapter's own items, enemies and enemy groups into the shared game tables, and answers
 * questions about drops and about which maps and groups belong to the chapter. The numbers come
 * from a data file that is read on first use and then kept. RegisterSharedData copies existing
 * templates under new ids and edits the copies: items first, then enemies, then groups, since a
 * group is built only from enemies already in the table. The built groups stay in a static
 * dictionary from which Group serves them. The drop methods read the same definition, so the
 * battle reward and the bestiary rows follow one source.
 */
namespace Vantor;

/// <summary>Items, enemies and groups of the Solan chapter: patterns of the game with values of their own.</summary>
public static class SolanChapterContent
{
    const string EnemyPrefix = "Enemy_SOLAN_", ThunderGun = "tb_shop_thunder";
    const int MysteryMan = 5;

    /// <summary>
    /// Filled by BuildGroup under the group's id and read by Group; a group that was left out has
    /// no entry here.
    /// </summary>
    static readonly Dictionary<string, Entity> groups = [];
    static SolanContentDefinition? definition;

    /// <summary>Without its file there is nothing to fight in the chapter.</summary>
    public static SolanContentDefinition Definition => definition ??= Read();

    /// <summary>
    /// When the file is missing, the empty definition returned here is kept by Definition like a
    /// real one, so the error is logged once and not at each access.
    /// </summary>
    static SolanContentDefinition Read()
    {
        if (DataFile.Read<SolanContentDefinition>("SolanChapter/Content") is { } found) return found;
        Log.Error("[Solan] SolanChapter/Content is missing");
        return new();
    }

    /// <summary>
    /// An id that no group has gives null, and IsSolanEncounter then has no map to test and answers
    /// false.
    /// </summary>
    public static SolanGroupDefinition? DefinitionOf(string? id) => Definition.groups.Find(group => group.id == id);

    public static bool IsGroup(string? id) => id?.StartsWith("EG_SOLAN_", StringComparison.Ordinal) == true;

    /// <summary>Without legend enemies.</summary>
    public static bool IsSolanEncounter(string? mapId, string? groupId) => IsChapterMap(mapId) || IsGroup(groupId) && IsChapterMap(DefinitionOf(groupId)?.mapId);

    /// <summary>
    /// A prefix test: every map whose id begins with the town's id counts, not the town alone. A
    /// null id gives false.
    /// </summary>
    static bool IsChapterMap(string? mapId) => mapId?.StartsWith(SolanChapterAccess.Town, StringComparison.Ordinal) == true;

    /// <summary>Items that only this chapter gives.</summary>
    public static bool IsChapterExclusive(string? id) => id is
        "te_0050" or ThunderGun or "eb_0006" or "ec_0006" or "ed_0006" or "ee_0006" or "ef_0006" or "eg_0006" or "ea_solan_neutron" or "ta_solan_155";

    /// <summary>None for everybody who is no boss of the chapter.</summary>
    public static string? BossKeyForEnemy(string? enemyId) => enemyId switch
    {
        EnemyPrefix + "VARU" => "varu",
        EnemyPrefix + "CROCODILE" => "crocodile",
        EnemyPrefix + "MYSTERY" => "mystery",
        _ => null,
    };

    /// <summary>
    /// Every key other than the first two falls to the thunder gun, "mystery" among them, so pass
    /// only keys that came from BossKeyForEnemy.
    /// </summary>
    public static string BossDrop(string bossKey) => bossKey switch { "varu" => "ee_0006", "crocodile" => "ea_solan_neutron", _ => ThunderGun };

    /// <summary>What a beaten enemy leaves behind. Only the server rolls it.</summary>
    public static string? RollDrop(string enemyId)
    {
        // A boss returns here whatever the dice say: a failed roll gives null and does not go on
        // to the wild pool below.
        if (BossKeyForEnemy(enemyId) is { } boss) return Dice.Next() < Definition.bossDropRate ? BossDrop(boss) : null;
        // An unknown enemy or an empty pool gives null before any dice are rolled. Otherwise one
        // roll decides whether something drops, and a second one picks which entry of the pool.
        return Definition.enemies.Find(enemy => enemy.id == enemyId)?.dropPool is { Count: > 0 } pool && Dice.Next() < Definition.wildDropRate ? pool[Dice.Range(0, pool.Count)] : null;
    }

    /// <summary>What the bestiary shows as the drops of a chapter's enemy; none for all others.</summary>
    public static string[]? GetBookDropRows(string? enemyId)
    {
        if (Definition.enemies.Find(enemy => enemy.id == enemyId) is not { } enemy) return null;
        // The arm order matters: the mystery boss has a fixed text, other bosses show the name of
        // their single drop, and the rest show at most the first three names of their pool.
        string[] names = BossKeyForEnemy(enemyId) switch
        {
            "mystery" => ["雷神副炮"],
            { } boss => [StringUtil.GetNameById(BossDrop(boss))],
            null => [.. enemy.dropPool.Take(3).Select(StringUtil.GetNameById)],
        };
        // The answer has three rows in every case: a boss with one drop gives its name and two
        // empty rows. Take(3) above keeps the repeat count from going below zero.
        return [.. names, .. Enumerable.Repeat("", 3 - names.Length)];
    }

    public static Entity? Group(string? id)
    {
        // InitData comes before the lookup, so that the tables are asked for first. A dictionary
        // throws on a null key, which is why a null id is replaced.
        DataUtil.InitData();
        return groups.GetValueOrDefault(id ?? "");
    }

    // ---- Into the tables ----

    /// <summary>Adds all of it to the tables, so that bags, shops, bestiary and battles know it in every save.</summary>
    public static void RegisterSharedData()
    {
        // Each template named here must already be in itemDataDic, or Item throws and nothing
        // after it is registered.
        Item("tt_solan_medkit", "药箱", "tt_0003", item => (item.gold, item.weight, item.description) = (200, 0, "同伴HP回复。"));
        Item("ea_solan_neutron", "中子炮", "ea_0005", item => (item.gold, item.value) = (2980, 205));
        // Weapons have a second table for battle; the new cannon gets there what ea_0005 uses.
        PrefabUtil.battleWeaponConfigDic["ea_solan_neutron"] = PrefabUtil.GetBattleWeaponConfig("ea_0005");
        Item("ta_solan_155", "155加农炮", "ta_0008", item => (item.weight, item.def, item.gold, item.value, item.ammoNum) = (2.8f, 50, 10600, 540, 32));
        Item("solan_glasses", "眼镜", "eg_0008", item => (item.itemType, item.value, item.description, item.useText) = (ItemType.HumanImportant, 0, "旧时代的眼镜，貌似有什么用", "戴上它，字变大了。\n人还是那个人。"));
        Item("solan_iron_boots", "铁靴", "ef_0003", item => (item.gold, item.value) = (1400, 32));
        // Only a name is written for this id; no item is made here.
        Name("ef_0006", "银靴");
        Name("solan", "索岚");
        DataUtil.teleportDic["solan"] = (SolanChapterAccess.Town, "entry");
        DataUtil.teleportDic2["solan"] = ("索岚镇传送屋", "time-arrival");

        // Enemies go before groups, because BuildGroup leaves out a group with an enemy that is
        // not yet in enemyConfigDic.
        foreach (var enemy in Definition.enemies) Enemy(enemy);
        foreach (var group in Definition.groups) BuildGroup(group);
    }

    /// <summary>
    /// Assigning by index replaces a name already there, where Add would throw.
    /// </summary>
    static void Name(string id, string name) => DataUtil.nameDataDic[id] = new(id, name);

    static void Item(string id, string name, string template, Action<ItemData> edit)
    {
        // An id already in the table is kept as it is, so a second registration neither edits it
        // again nor renames it.
        if (DataUtil.itemDataDic.ContainsKey(id)) return;
        if (!DataUtil.itemDataDic.TryGetValue(template, out var pattern)) throw new InvalidOperationException("Missing item " + template);
        // The fields below are set before edit runs, so an edit may still override them; the item
        // enters the table only when it is complete.
        var item = Copy(pattern, id);
        (item.id, item.upgradeEngineId, item.legendDropFlag) = (id, "", false);
        edit(item);
        DataUtil.itemDataDic[id] = item;
        Name(id, name);
    }

    /// <summary>Outside every scene, as all templates are.</summary>
    static T Copy<T>(T pattern, string name) where T : Component
    {
        // The whole entity that carries the pattern is taken, not the component alone, so what
        // sits beside it, such as a renderer, can be used on the result.
        var copy = pattern.Entity.Loose();
        copy.Name = name;
        return copy.Need<T>();
    }

    /// <summary>What is wrong with one enemy costs the chapter only that enemy and its groups.</summary>
    static void Enemy(SolanEnemyDefinition enemy)
    {
        if (DataUtil.enemyConfigDic.ContainsKey(enemy.id)) return;
        // This check and the next return before anything is stored. The enemy then stays out of
        // the table, and BuildGroup drops the groups that need it.
        if (!DataUtil.enemyConfigDic.TryGetValue(enemy.template, out var pattern)) { Log.Error("Missing source enemy template " + enemy.template); return; }
        if (Sprite.Get("Image/Monster/" + enemy.battlerName) is not { } picture) { Log.Error("Missing original battler " + enemy.battlerName); return; }

        var config = Copy(pattern, enemy.id);
        (config.id, config.hpMax, config.atk, config.def, config.speed, config.exp, config.gold) =
            (enemy.id, enemy.hpMax, enemy.atk, enemy.defense, enemy.speed, enemy.exp, enemy.gold);
        // A level of 0 in the data means that the template's level stays.
        if (enemy.level > 0) config.level = enemy.level;
        config.isBoss = BossKeyForEnemy(enemy.id) != null;
        // They have a pool of their own.
        config.getItemList = [];
        // An empty list keeps the template's actions. What is set here is replaced again below for
        // the mystery man and for enemies with an acid chance.
        if (enemy.actions.Count > 0) config.enemyActionObj = enemy.actions.ConvertAll(action => Templates.Need("Prefab/Action/" + action));
        // The mystery man is tested first, so an acid chance in his data has no effect.
        if (enemy.sourceEnemy == MysteryMan) OnlyDoes(config, Templates.Need("Prefab/Action/Action_SolanMystery"));
        else if (enemy.acidChance > 0)
        {
            // The action is copied before its rate is written, so each acid enemy carries a rate
            // of its own.
            var acid = Copy(Templates.Need("Prefab/Action/Action_酸").Need<Action_酸>(), "Action_酸");
            acid.zhongsuanRate = enemy.acidChance;
            OnlyDoes(config, acid.Entity);
        }
        // Chosen by the enemy's source number; one that is not listed keeps its template's type.
        config.battlerType = enemy.sourceEnemy switch
        {
            30 or 130 or 132 or 152 => BattlerType.Tank,
            117 or 129 or 135 or MysteryMan => BattlerType.Creature,
            _ => config.battlerType,
        };
        config.Need<SpriteRenderer>().Sprite = picture;
        config.spriteArr = [picture];
        DataUtil.enemyConfigDic[enemy.id] = config;
        Name(enemy.id, enemy.name);
    }

    /// <summary>
    /// Replaces the whole action list by this one action and sets commandTimers to 1.
    /// </summary>
    static void OnlyDoes(EnemyConfig enemy, Entity action) => (enemy.enemyActionObj, enemy.commandTimers) = ([action], 1);

    static void BuildGroup(SolanGroupDefinition group)
    {
        // Find gives the first id without an enemy, or null when all are known. One missing enemy
        // leaves out the whole group, not just that member.
        if (group.enemies.Find(id => !DataUtil.enemyConfigDic.ContainsKey(id)) is { } missing)
        {
            Log.Error($"[Solan] {group.id} is left out: there is no enemy {missing}");
            return;
        }
        var made = new Entity(group.id);
        // The group must list at least one enemy, since its first one becomes youdiEnemyId.
        var config = made.Add<EnemyGroupConfig>();
        (config.isBoss, config.youdiEnemyId) = (group.bossKey != "", group.enemies[0]);
        // Up to four enemies stand in two columns, more in three.
        int columns = group.enemies.Count > 4 ? 3 : 2;
        foreach (var (i, id) in group.enemies.Index())
        {
            var unit = BattleManager.MakeEnemy(id).Entity;
            // Remainder gives the column and whole-number division the row. The fifth of five
            // enemies has i = 4 with three columns: column 1, row 1, so x = 2.2 - 1.5 = 0.7 and y
            // = 1.6 - 2.2 = -0.6.
            unit.LocalPosition = new(i % columns * 2.2f - 1.5f, 1.6f - i / columns * 2.2f, 0);
            made.Add(unit);
        }
        groups[group.id] = made;
    }
}
