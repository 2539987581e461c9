/*
 * Builds a hidden group of enemies from a BattleSpec, or from JSON that is parsed into one. Build
 * finds or registers a definition for each unit, then AddUnit creates the enemy, places it by the
 * formation tables and applies the given name, level and HP. Input that yields no group is logged
 * and gives null. The finished group is kept in LastBuilt, which holds just the latest one, so
 * DestroyLastBuilt has to be called before the next Build replaces the reference.
 */
using System.Text.Json;

namespace Vantor;

/// <summary>Makes groups of enemies from a description. Whoever fights them treats them like groups from content.</summary>
public static class RuntimeEnemyGroup
{
    // Places in the group for one to six enemies: x and y in turn.
    public static readonly float[] Formation1 = [-0.04f, -1.43f];
    public static readonly float[] Formation2 = [-1.56f, 0.76f, 0.94f, 0.76f];
    public static readonly float[] Formation3 = [-1.88f, 0.89f, -0.07f, 0.89f, 1.8f, 0.89f];
    /// <summary>
    /// Two columns of two, filled one column after the other; the order of the pairs is the order
    /// in which units take their places.
    /// </summary>
    public static readonly float[] Formation4 = [-1.75f, -1.25f, -1.75f, 0.25f, 0.39f, -1.25f, 0.39f, 0.25f];
    public static readonly float[] Formation5 = [-1.88f, 0.59f, -1.67f, -2.79f, -0.07f, 0.59f, 0.89f, -2.79f, 1.64f, 0.59f];
    /// <summary>
    /// Two columns of three, with rows 1.5 apart. FormationSlot also uses it for larger groups.
    /// </summary>
    public static readonly float[] Formation6 = [-2, -1.94f, -2, -0.44f, -2, 1.06f, 0, -1.94f, 0, -0.44f, 0, 1.06f];

    /// <summary>To be taken away after its battle.</summary>
    public static Entity? LastBuilt { get; private set; }

    /// <summary>
    /// A group of n stands at index n - 1, which both lookups below rely on.
    /// </summary>
    static float[][] Formations => [Formation1, Formation2, Formation3, Formation4, Formation5, Formation6];

    public static Entity? Build(BattleSpec? spec)
    {
        if (spec?.units is not { Count: > 0 } units) { Log.Warning("[RuntimeEnemyGroup] spec 里没有 units"); return null; }
        if (units.Count > MostUnits) { Log.Warning($"[RuntimeEnemyGroup] spec 解析失败：{units.Count} 个单位，最多 {MostUnits} 个"); return null; }
        // Stays hidden: the battle fights a copy.
        var group = new Entity(nameof(RuntimeEnemyGroup)) { On = false };
        var config = group.Add<EnemyGroupConfig>();
        (config.isBoss, config.youdiEnemyId) = (spec.isBoss, spec.youdiEnemyId ?? "");

        // All ids are resolved before any unit is made: the letters need the total for each id,
        // and MakeEnemy needs the definitions registered here.
        var ids = units.Select((unit, index) => ResolveUnitId(unit, index)).ToArray();
        var seen = new Dictionary<string, int>();
        for (int i = 0; i < units.Count; i++)
        {
            // A skipped unit still counts towards the size of the formation: three units with one
            // unusable take the first two places of Formation3.
            if (string.IsNullOrEmpty(ids[i])) continue;
            int number = seen.GetValueOrDefault(ids[i]!);
            seen[ids[i]!] = number + 1;
            // Only ids that occur more than once get a letter, numbered from 0 in the order of the
            // list.
            AddUnit(group, units[i], ids[i]!, ids.Count(id => id == ids[i]) > 1 ? StringUtil.GetSortName(number) : "", units.Count);
        }
        // LastBuilt is left as it was, and the empty group has not been added to the scene.
        if (group.ChildCount == 0) { Log.Warning("[RuntimeEnemyGroup] 一只单位都没组装成功"); return null; }
        if (GameManager.GetInstance()?.gameSceneRoot is { } root) root.Add(group);
        Log.Info($"[RuntimeEnemyGroup] 已组装敌群 单位数={group.ChildCount} isBoss={spec.isBoss}");
        return LastBuilt = group;
    }

    /// <summary>A line of characters can grow for ever; a battle cannot.</summary>
    const int MostUnits = 12;

    static void AddUnit(Entity group, BattleSpecUnit given, string id, string letter, int count)
    {
        // Read before the unit joins the group, so the first one gets 0, both as its place and as
        // its battleSeq.
        int placed = group.ChildCount;
        // Both coordinates at 0 mean that no place was given; one of them alone may be 0.
        var place = given.x == 0 && given.y == 0 ? FormationSlot(count, placed) : new(given.x, given.y);
        var unit = BattleManager.MakeEnemy(id);
        unit.Entity.LocalPosition = new(place, 0);
        (unit.battlerTeam, unit.battleSeq) = (BattlerTeam.Enemy, placed);
        group.Add(unit.Entity);
        unit.InitForEnemy(false);
        // Name, level and HP are set after InitForEnemy so that the given values have the last
        // word. The letter is appended to a given name too.
        unit.battlerName = (!string.IsNullOrEmpty(given.name) ? given.name : unit.battlerName != "" ? unit.battlerName : id) + letter;
        (unit.givenName, unit.givenHp) = (string.IsNullOrEmpty(given.name) ? "" : given.name, given.hpMax);
        if (given.legendLevel > 0) unit.legendLevel = given.legendLevel;
        // Current and maximum HP change together, so the enemy starts at full health; 0 keeps what
        // it has.
        if (given.hpMax > 0) unit.enemyHp = unit.enemyHpMax = given.hpMax;
    }

    public static Entity? BuildJson(string? specJson)
    {
        if (string.IsNullOrEmpty(specJson)) { Log.Warning("[RuntimeEnemyGroup] spec 为空"); return null; }
        BattleSpec? spec;
        // Only malformed JSON is caught here; a null result goes on to Build, which logs it.
        try { spec = BattleSpec.FromJson(specJson); }
        catch (JsonException error) { Log.Warning("[RuntimeEnemyGroup] spec 解析失败：" + error.Message); return null; }
        return Build(spec);
    }

    /// <summary>The enemy's definition; made and registered for a unit that has none.</summary>
    public static string? ResolveUnitId(BattleSpecUnit? u, int index)
    {
        // A given enemyId is returned without checking that it is known.
        if (u == null || !string.IsNullOrEmpty(u.enemyId)) return u?.enemyId;
        // Without an id, a unit needs a name, a sprite or one of these four values above 0; hit,
        // miss or exp alone do not count.
        if (u is { hpMax: < 1, atk: < 1, def: < 1, speed: < 1 } && string.IsNullOrEmpty(u.name) && u.sprites is not { Count: > 0 }) return null;
        // The id depends on the index alone, so a later group reuses the definition at the same
        // index and overwrites its values.
        var id = "RUNTIME_" + index;
        if (!DataUtil.enemyConfigDic.TryGetValue(id, out var config))
        {
            var made = new Entity("RuntimeEnemy_" + index);
            made.Add<SpriteRenderer>();
            DataUtil.enemyConfigDic[id] = config = made.Add<EnemyConfig>();
        }
        (config.id, config.level, config.missRate, config.baojiRate, config.exp, config.gold) = (id, 1, 0.05f, 0.05f, u.exp, u.gold);
        (config.hpMax, config.atk, config.def, config.speed) = (Or(u.hpMax, 100), Or(u.atk, 10), Or(u.def, 0), Or(u.speed, 50));
        (config.hit, config.miss) = (Or(u.hit, 50), Or(u.miss, 10));
        // Names for which no sprite is found are dropped.
        Sprite[] found = [.. (u.sprites ?? []).Select(name => HotRes.LoadSprite("Image/Enemy", name)).OfType<Sprite>()];
        if (found.Length > 0) config.spriteArr = found;
        return id;

        // Zero and negative numbers count as not given: hpMax 0 becomes 100.
        static int Or(int value, int otherwise) => value > 0 ? value : otherwise;
    }

    /// <summary>Beyond the table's places the row goes on to the right.</summary>
    public static Vector2 FormationSlot(int count, int index)
    {
        // Counts outside 1 to 5, 0 included, use the table for six.
        var places = Formations[count is >= 1 and <= 5 ? count - 1 : 5];
        // With count 8 and index 7, last is 5: the unit takes the sixth place, moved right by 0.9
        // * 2, so x is 1.8 and y 1.06.
        int last = places.Length / 2 - 1, place = Math.Clamp(index, 0, last);
        return new(places[2 * place] + 0.9f * Math.Max(0, index - last), places[2 * place + 1]);
    }
    /// <summary>The place furthest to the left.</summary>
    public static float LeftColumnLocalX(int count) => Formations[Math.Clamp(count, 1, 6) - 1].Where((_, index) => index % 2 == 0).Min();
    /// <summary>
    /// Prefers the first battle sprite, then the one drawn by the template; null for an unknown id.
    /// </summary>
    public static Sprite? GetEnemyBattleSprite(string? id) =>
        DataUtil.TryGetEnemyConfig(id, out var config) ? config.spriteArr.FirstOrDefault() ?? config.GetSprite() : null;

    public static void DestroyLastBuilt()
    {
        LastBuilt?.Destroy();
        // Cleared so that a second call does nothing.
        LastBuilt = null;
    }
}
