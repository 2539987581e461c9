/*
 * Carries the rows of four JSON sections into the DataUtil tables and AffixProc. Each Apply method
 * finds the definition by id or makes a new one, lets Fill set its public fields by reflection,
 * and then converts by hand the fields that Fill was told to leave out. Definitions are changed in
 * place and may be filled again, so lists and pools are built in ways that do not grow with
 * repetition. The numbers returned count accepted rows, including those in which a single field
 * was refused.
 */
using System.Reflection;
using System.Text.Json;

namespace Vantor;

/// <summary>Items, enemies and affixes. An entry sets the fields that it names; a new id begins with a bare definition.</summary>
public static partial class HotContentRegistry
{
    /// <summary>What an enemy drops, does and begins with by itself. The package comes on top of it, however often it is applied.</summary>
    static readonly Dictionary<EnemyConfig, (EnemyGetItem[] Drops, Entity[] Actions, StringIntConfig[] Buffs)> _own = [];

    /// <summary>
    /// The work is done inside the predicate of Count, once per row; false means that the row was
    /// skipped.
    /// </summary>
    static int ApplyItems(JsonElement file) => Rows(file, "items").Count(row =>
    {
        if (IdOf(row) is not { Length: > 0 } id) return false;
        bool isNew = !DataUtil.itemDataDic.ContainsKey(id);
        // Only a JSON string passes, so a bare number counts as missing. A misspelt name does
        // pass, and Fill then keeps the field's default.
        if (isNew && Text(row, "itemType") == "")
        {
            Log.Warning($"[HotContent] 新物品 {id} 没写 itemType，已跳过");
            return false;
        }
        var item = isNew ? DataUtil.itemDataDic[id] = Bare<ItemData>("HotItem_" + id) : DataUtil.itemDataDic[id];
        // The three names left out go to the name table, the picture and the list of professions.
        // The id is not among them, so Fill writes it into a new definition.
        Fill(item, row, "items", id, "name", "icon", "canEquipProp");
        // A missing, empty or unreadable list keeps the professions the item has. An unknown name
        // becomes All, and Distinct joins several of those into one.
        if (row.TryGetProperty("canEquipProp", out var able) && Value<string[]>(able, "items", $", {id}.canEquipProp") is { Length: > 0 } professions)
            item.canEquipProp = [.. professions.Select(name => ParseEnum(name, ActorProfession.All)).Distinct()];
        Name(id, Text(row, "name"));
        Show(item, Picture(Text(row, "icon")));
        // Also when it comes once more.
        if (item.Entity.Name == "HotItem_" + id)
        {
            (item.attackTimes, item.stack, item.legendDropLevel) = (Math.Max(1, item.attackTimes), Math.Max(1, item.stack), Math.Max(1, item.legendDropLevel));
            // Like the minimums above, this follows Fill, so a 0 written in the package also
            // becomes 1.
            if (item.damageFixRate <= 0) item.damageFixRate = 1;
            item.canEquipProp ??= [];
        }
        // A second run fills the same object, and Contains keeps it from standing in the pool
        // twice.
        if (DataUtil.IsEquip(item.itemType) && !DataUtil.legendItemPoolAll.Contains(item)) DataUtil.legendItemPoolAll.Add(item);
        if (DataUtil.IsHumanEquip(item.itemType) && !DataUtil.legendItemPoolHumanEquip.Contains(item)) DataUtil.legendItemPoolHumanEquip.Add(item);
        return true;
    });

    static int ApplyEnemies(JsonElement file) => Rows(file, "enemies").Count(row =>
    {
        if (IdOf(row) is not { Length: > 0 } id) return false;
        if (DataUtil.enemyConfigDic.GetValueOrDefault(id) is not { } enemy) enemy = DataUtil.enemyConfigDic[id] = Bare<EnemyConfig>("HotEnemy_" + id);
        // These four are left out because they hold names or additions that are resolved below.
        Fill(enemy, row, "enemies", id, "sprites", "getItems", "actionObjects", "startBuff");

        // Pictures that are not found drop out. If none remains, the enemy keeps the sprites it
        // had.
        if (List<string>("sprites").Select(Picture).OfType<Sprite>().ToArray() is { Length: > 0 } pictures) Show(enemy, (enemy.spriteArr = pictures)[0]);
        if (enemy.spriteArr.Length == 0) Log.Warning($"[HotContent] 怪物 {id} 没配 sprites，战场上不会有图");
        // Taken once, before the package's entries are joined on. With two drops of its own and
        // one from the package, an enemy has three after every run, where adding to the current
        // list would give four.
        if (!_own.TryGetValue(enemy, out var own)) _own[enemy] = own = ([.. enemy.getItemList], [.. enemy.enemyActionObj], [.. enemy.startBuff]);
        enemy.getItemList = [.. own.Drops, .. List<EnemyGetItem>("getItems").Where(drop => drop.id != "")];
        // A buff without an id is dropped, and one without num counts as 1.
        enemy.startBuff = [.. own.Buffs, .. List<HotBuff>("startBuff").Where(buff => buff.id != "").Select(buff => new StringIntConfig { id = buff.id, num = buff.num })];
        enemy.enemyActionObj = [.. own.Actions, .. List<string>("actionObjects").Select(action =>
        {
            var found = HotRes.LoadPrefab("Prefab/Action", action);
            if (found == null) Log.Warning($"[HotContent] 怪物 {id} 配的动作对象找不到（这只怪会退回兜底普通攻击）：{action}");
            return found;
        }).OfType<Entity>()];
        return true;

        // A missing or unreadable list is empty, which leaves the enemy with its own entries
        // alone.
        T[] List<T>(string name) => row.TryGetProperty(name, out var list) ? Value<T[]>(list, "enemies", $", {id}.{name}") ?? [] : [];
    });

    static int ApplyAffixes(JsonElement file) => Rows(file, "affixes").Count(row =>
    {
        if (IdOf(row) is not { Length: > 0 } id) return false;
        if (DataUtil.affixDic.GetValueOrDefault(id) is not { } affix) affix = DataUtil.affixDic[id] = Bare<AffixConfig>("HotAffix_" + id);
        Fill(affix, row, "affixes", id);
        foreach (var type in Enum.GetValues<ItemType>())
        {
            // Each flag opens its own item types, so an affix with several flags enters several
            // pools. isWeapon covers human and tank weapons alike.
            bool rolls = affix.isWeapon && (type == ItemType.HumanWeapon || DataUtil.IsTankWeapon(type)) || affix.isComputer && type == ItemType.TankComputer
                || affix.isEngine && type == ItemType.TankEngine || affix.isFangju && DataUtil.IsHumanFangju(type);
            if (!rolls) continue;
            // A type without a pool gets one with its first affix.
            if (!DataUtil.affixPool.TryGetValue(type, out var pool)) DataUtil.affixPool[type] = pool = [];
            if (!pool.Contains(id)) pool.Add(id);
        }
        return true;
    });

    /// <summary>They begin with the game's own again.</summary>
    static int ApplyAffixProcs(JsonElement file)
    {
        // Must come before the rows are filled, or it would undo them. It also runs when the
        // section is missing.
        AffixProc.Rebuild();
        return Rows(file, "affixProcs").Count(row =>
        {
            if (IdOf(row) is not { Length: > 0 } id) return false;
            Fill(AffixProc.GetOrCreate(id)!, row, "affixProcs", id);
            return true;
        });
    }

    // ---- Entries ----

    static string Text(JsonElement row, string name) => row.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.String ? value.GetString()! : "";
    /// <summary>
    /// An id must be a JSON string: 12 without quotes gives "", and the callers skip such a row
    /// without a warning.
    /// </summary>
    static string IdOf(JsonElement row) => Text(row, "id");

    /// <summary>Sets the fields of the same name. One with a value that does not fit keeps its own.</summary>
    /// <param name="others">Are read elsewhere.</param>
    static void Fill(object definition, JsonElement row, string section, string id, params string[] others)
    {
        foreach (var entry in row.EnumerateObject())
        {
            // A null is passed over, so a package cannot clear a field with it.
            if (entry.Value.ValueKind == JsonValueKind.Null || others.Contains(entry.Name)) continue;
            // Caught for each entry, so one bad value does not keep the row's other fields from
            // being set.
            try
            {
                // The name must match a public field exactly, letter case included. A misspelt one
                // throws here and is logged below with its place.
                var field = definition.GetType().GetField(entry.Name, BindingFlags.Instance | BindingFlags.Public) ?? throw new FormatException("没有这一项");
                // Enums are read from strings only: "3" is accepted, while a bare 3 makes
                // GetString throw, and the field keeps its value.
                field.SetValue(definition, field.FieldType.IsEnum
                    ? ParseEnum(field.FieldType, entry.Value.GetString(), field.GetValue(definition)!)
                    : entry.Value.Deserialize(field.FieldType, WireJson.Options));
            }
            catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or NotSupportedException)
            {
                Log.Warning($"[HotContent] {Config}.json, {section}, {id}.{entry.Name}: {error.Message}");
            }
        }
    }

    /// <summary>By name, whatever its letter case, or by number. Without a value, or with one that nobody knows, it is the other one.</summary>
    public static T ParseEnum<T>(string? value, T fallback) where T : struct, Enum => (T)ParseEnum(typeof(T), value, fallback);
    static object ParseEnum(Type type, string? value, object fallback)
    {
        if (string.IsNullOrEmpty(value)) return fallback;
        // A number in quotes is accepted even if no member has that value; one too large for the
        // type gives the fallback.
        if (Enum.TryParse(type, value.Trim(), ignoreCase: true, out object? parsed)) return parsed;
        Log.Warning($"[HotContent] 枚举解析失败：{type.Name} = {value}（用默认值）");
        return fallback;
    }

    static T Bare<T>(string name) where T : Component, new()
    {
        var definition = new Entity(name).Add<T>();
        // Switched off, so the definition can hold a picture without drawing it.
        definition.Entity.Add<SpriteRenderer>().On = false;
        return definition;
    }

    /// <summary>Definitions carry their picture, unseen.</summary>
    static void Show(Component definition, Sprite? picture)
    {
        // Without a new picture the earlier one stays.
        if (picture != null) (definition.Get<SpriteRenderer>() ?? definition.Entity.Add<SpriteRenderer>()).Sprite = picture;
    }

    static Sprite? Picture(string location)
    {
        // An empty location means that no picture was asked for, and gives null without a warning.
        var found = location == "" ? null : HotRes.DownloadedSprite(location);
        if (found == null && location != "") Log.Warning("[HotContent] 资源不存在：" + location);
        return found;
    }

    sealed class HotBuff { public string id = ""; public int num = 1; }
}
