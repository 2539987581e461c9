using System.Text.Json;

namespace Vantor;

/// <summary>
/// Puts downloaded definitions into the tables: the package's "HotConfig.json" adds to the game's own and changes them, and "Stories.json" brings
/// stories. A wrong entry is logged with its place and left out.
/// </summary>
public static partial class HotContentRegistry
{
    const string Config = "HotConfig", Stories = "Stories";

    static readonly Dictionary<string, Vector2> escapePoints = [];
    static readonly Dictionary<string, string> eventOverrides = [];

    /// <summary>It has been done in this run, or there was nothing to do.</summary>
    public static bool Applied { get; set; }
    /// <summary>How it went.</summary>
    public static string LastMessage { get; private set; } = "";

    /// <summary>Where a party that is stuck on a map comes free.</summary>
    public static bool TryGetEscapePoint(string? mapId, out float x, out float y)
    {
        var point = string.IsNullOrEmpty(mapId) ? default : escapePoints.GetValueOrDefault(mapId);
        (x, y) = (point.X, point.Y);
        return !string.IsNullOrEmpty(mapId) && escapePoints.ContainsKey(mapId);
    }
    /// <summary>A story that takes the place of what an object on a map does.</summary>
    public static bool TryGetEventOverride(string? objectName, out string talkId)
    {
        talkId = string.IsNullOrEmpty(objectName) ? "" : eventOverrides.GetValueOrDefault(objectName, "");
        return talkId != "";
    }

    /// <summary>Waits for the downloads, so many times at most.</summary>
    public static IEnumerable<Wait> ApplyWhenReady(float retryInterval, int maxRetry)
    {
        for (int i = 0; !AssetService.Ready && i < maxRetry; i++) yield return Wait.Seconds(retryInterval);
        Apply(false);
    }

    /// <summary>False when it can be tried again.</summary>
    /// <param name="force">Also when it has been done.</param>
    public static bool Apply(bool force)
    {
        if (Applied && !force) return true;
        if (!AssetService.Ready)
        {
            LastMessage = "热更资源未就绪，稍后再试";
            return false;
        }
        try
        {
            Applied = true;
            LastMessage = Read(Config) is { } file ? ApplyInner(file) : "无热更内容配置（正常，用内置数据）";
            Log.Info("[HotContent] " + LastMessage);
            return true;
        }
        catch (Exception error)
        {
            Applied = false;
            LastMessage = "热更内容注册异常（保留重试机会，本局先用内置数据）：" + error.Message;
            Log.Warning($"[HotContent] {LastMessage}\n{error.StackTrace}");
            return false;
        }
    }

    /// <summary>The rest of the package counts also when its stories cannot be read.</summary>
    static JsonElement? ReadStories()
    {
        try { return Read(Stories); }
        catch (JsonException error)
        {
            Log.Warning($"[HotContent] {Stories}.json: {error.Message}");
            return null;
        }
    }

    static JsonElement? Read(string name) =>
        AssetService.Find(name, ".json") is { } path && Files.ReadContent(path + ".json") is { Length: > 0 } text ? JsonDocument.Parse(text).RootElement : null;

    /// <summary>Stories come before the objects that begin them, and templates last, because they replace what the sections before have made.</summary>
    static string ApplyInner(JsonElement file)
    {
        DataUtil.InitData();
        if (file.ValueKind == JsonValueKind.Null) return "热更内容配置为空";
        StarConfig.ApplyQualityColorsCsv(Value<string>(file, "qualityColors"));
        StarConfig.ApplyRainbowCsv(Value<string>(file, "rainbowColors"));
        if (Value<int>(file, "maxStar") is > 0 and var stars) StarConfig.MaxStar = stars;
        if (Value<int>(file, "legendMaxLevel") is > 0 and var levels) StarConfig.LegendMaxLevel = levels;
        StarConfig.SetLegendFactors(Value<float[]>(file, "legendHpFactor"), Value<float[]>(file, "legendAtkFactor"), Value<float[]>(file, "legendDefFactor"));
        BattleTuning.Apply(Value<BattleTuningDto>(file, "battleTuning"));
        foreach (var (id, name) in Value<Dictionary<string, string>>(file, "names") ?? []) Name(id, name);

        int items = ApplyItems(file), enemies = ApplyEnemies(file), affixes = ApplyAffixes(file), procs = ApplyAffixProcs(file);
        int teleports = Rows<HotTeleport>(file, "teleports").Count(ApplyTeleport);
        escapePoints.Clear();
        int escapes = Rows<HotEscapePoint>(file, "escapePoints").Count(ApplyEscapePoint);
        int stories = ApplyStories(file) + (ReadStories() is { } more ? ApplyStories(more) : 0);
        eventOverrides.Clear();
        int events = Rows<HotEvent>(file, "events").Count(ApplyEvent);
        int templates = ApplyConfigs(Value<HotConfigs>(file, "configs"));
        return $"热更内容已注册：装备/物品 {items} 件、怪物 {enemies} 种、词缀 {affixes} 个、词条触发表 {procs} 条、传送点 {teleports} 个、" +
            $"逃生点 {escapes} 张图、事件覆盖 {events} 条、剧情 {stories} 段、整目录配置 {templates} 份；{StarConfig.Describe()}";
    }

    // ---- The file's values. A wrong one counts as left out ----

    static T? Value<T>(JsonElement file, string name) => file.TryGetProperty(name, out var value) ? Value<T>(value, name, "") : default;
    static T? Value<T>(JsonElement value, string section, string place)
    {
        try { return value.Deserialize<T>(WireJson.Options); }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Log.Warning($"[HotContent] {Config}.json, {section}{place}: {error.Message}");
            return default;
        }
    }
    static IEnumerable<JsonElement> Rows(JsonElement file, string section) =>
        file.TryGetProperty(section, out var rows) && rows.ValueKind == JsonValueKind.Array ? rows.EnumerateArray().Where(row => row.ValueKind == JsonValueKind.Object) : [];
    static IEnumerable<T> Rows<T>(JsonElement file, string section) where T : class =>
        Rows(file, section).Select((row, index) => Value<T>(row, section, $"[{index}]")).OfType<T>();

    // ---- The sections ----

    static void Name(string id, string? name)
    {
        if (string.IsNullOrEmpty(id) || string.IsNullOrEmpty(name)) return;
        if (DataUtil.nameDataDic.GetValueOrDefault(id) is { } known) known.name = name;
        else DataUtil.nameDataDic[id] = new(id, name);
    }

    static bool ApplyTeleport(HotTeleport way)
    {
        if (way.id == "") return false;
        if (way.locId == "")
        {
            Log.Warning($"[HotContent] 传送点 {way.id} 没写 locId（目标地图），已跳过");
            return false;
        }
        DataUtil.AddOrSetTeleport(way.id, way.locId, way.tpId, way.tunnel);
        return true;
    }

    /// <summary>In the middle of its cell.</summary>
    static bool ApplyEscapePoint(HotEscapePoint point)
    {
        if (point.map == "") return false;
        if (point is not { x: { } x, y: { } y } || !float.IsFinite(x) || !float.IsFinite(y))
        {
            Log.Warning($"[HotContent] 逃生点 {point.map} 没写 x/y，已跳过");
            return false;
        }
        escapePoints[point.map] = new(MathF.Floor(x) + 0.5f, MathF.Floor(y) + 0.5f);
        return true;
    }

    static int ApplyStories(JsonElement file) => Rows<StoryDto>(file, "stories").Count(story =>
    {
        if (story.lines is not { Count: > 0 })
        {
            Log.Warning($"[HotContent] 剧情 {story.id} 没有 lines，已跳过");
            return false;
        }
        HotStoryRegistry.Register(story, isDownloaded: true);
        return !string.IsNullOrEmpty(story.id);
    });

    static bool ApplyEvent(HotEvent entry)
    {
        if (entry.objectName == "" || entry.talkId == "") return false;
        if (!HotStoryRegistry.Has(entry.talkId))
        {
            Log.Warning($"[HotContent] 事件覆盖 {entry.objectName} 指向的剧情不存在：{entry.talkId}（该项跳过，机器保持原有行为）");
            return false;
        }
        eventOverrides[entry.objectName] = entry.talkId;
        return true;
    }

    sealed class HotTeleport { public string id = "", locId = "", tpId = ""; public bool tunnel = false; }
    sealed class HotEscapePoint { public string map = ""; public float? x = null, y = null; }
    sealed class HotEvent { public string objectName = "", talkId = ""; }
}
