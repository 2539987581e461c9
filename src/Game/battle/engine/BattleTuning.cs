using System.Globalization;
using System.Text.Json;

namespace Vantor;

/// <summary>Balance of battles. Downloaded content may change it, within limits that keep battles playable.</summary>
public static class BattleTuning
{
    // ---- Shadow shells (破影), and what a broken shield of the world boss gives ----
    public static bool PoyingEnabled = true;
    public static float PoyingBaseMul = 2.5f, PoyingStarCoef = 0.1f, PoyingCritAdd = 0.3f;
    public static string PoyingAmmoId = "am_wb_shadow";
    public static bool WorldBossBreakBuffsEnabled = true;
    public static int[] WorldBossBreakWeights = [1, 1, 1, 1, 1, 1, 1, 1, 1, 1];

    /// <summary>How much a tank's parts and its chassis bear.</summary>
    public static float TankPartHpScale = 1, TankDipanHpScale = 5;
    /// <summary>On damage to whoever sits in a tank, of the party and of the enemies.</summary>
    public static float PlayerTankDamageScale = 0.2f, EnemyTankDamageScale = 0.2f;
    /// <summary>The share of the damage through a tank that reaches its driver.</summary>
    public static float OverflowToActorRate;
    /// <summary>Less damage through the tank never harms a part; 0 switches that off.</summary>
    public static float PartBreakMinDamage = 500;

    /// <summary>Legend enemies may rise in battle.</summary>
    public static bool EnemyBattleMutate;

    // ---- Numbers over the units; the duration in seconds ----
    public static bool ShowDamageFloat = true;
    public static float FloatSize = 0.05f, FloatRise = 1.2f, FloatDur = 0.9f, FloatCritScale = 1.4f;

    /// <summary>Below this share of its HP a legend enemy may rise, by two levels or by one.</summary>
    public static float MutateHpThresholdRatio = 0.5f, MutateDoubleChance = 0.1f, MutateSingleChance = 0.3f;

    public static float EnemyDropRateScale = 1, LegendDropRateScale = 1;
    /// <summary>What every legend enemy drops; empty for a random item.</summary>
    public static string LegendDropItemId = "";

    public static float AffixWeightShuangdan = 4, AffixWeightZhennv = 0.25f, AffixWeightDongxi = 0.25f, AffixWeightWanmei = 0.25f;

    /// <summary>Above 0: luring costs no use of the skill.</summary>
    public static float BountyNoCost;
    /// <summary>Above 0: percent of success when luring an enemy.</summary>
    public static float BountyHitRate;
    /// <summary>Above 0: the most stars of a new affix.</summary>
    public static int DungeonLootStarMax;

    public static float EnemyPowerScale = 1;
    /// <summary>The rich take more damage: how much, and at most how many percent; 0 for no limit.</summary>
    public static float GoldDamageScale = 1, GoldDamageCapPct;
    /// <summary>The chance that the decisive strike (终战) succeeds.</summary>
    public static float ZhongzhanProcRate = 0.15f;

    /// <summary>What the game is balanced for. Downloaded content comes in the same form.</summary>
    public static BattleTuningDto? ReadShipped()
    {
        if (Files.ReadContent("BattleTuning.json") is not { } text) return null;
        try { if (JsonElement.Parse(text).TryGetProperty("battleTuning", out var tuning)) return tuning.Deserialize<BattleTuningDto>(WireJson.Options); }
        catch (JsonException error) { Log.Error("[BattleTuning] BattleTuning.json: " + error.Message); }
        return null;
    }

    public static void Apply(BattleTuningDto? dto)
    {
        if (dto == null) return;
        ApplyPoying(dto);
        Set(ref TankPartHpScale, dto.tankPartHpScale, 0.05f, 50);
        Set(ref TankDipanHpScale, dto.tankDipanHpScale, 0.05f, 50);
        Set(ref PlayerTankDamageScale, dto.playerTankDamageScale, 0, 10);
        Set(ref EnemyTankDamageScale, dto.enemyTankDamageScale, 0, 10);
        Set(ref OverflowToActorRate, dto.overflowToActorRate, 0, 1);
        Set(ref PartBreakMinDamage, dto.partBreakMinDamage, 0, 100000);
        EnemyBattleMutate = dto.enemyBattleMutate ?? EnemyBattleMutate;
        ShowDamageFloat = dto.showDamageFloat ?? ShowDamageFloat;
        Set(ref FloatSize, dto.floatSize, 0.005f, 1);
        Set(ref FloatRise, dto.floatRise, 0, 20);
        Set(ref FloatDur, dto.floatDur, 0.15f, 5);
        Set(ref FloatCritScale, dto.floatCritScale, 1, 5);
        Set(ref MutateHpThresholdRatio, dto.mutateHpThresholdRatio, 0, 1);
        Set(ref MutateDoubleChance, dto.mutateDoubleChance, 0, 1);
        Set(ref MutateSingleChance, dto.mutateSingleChance, 0, 1);
        ShareMutateChances();
        Set(ref EnemyDropRateScale, dto.enemyDropRateScale, 0, 100);
        Set(ref LegendDropRateScale, dto.legendDropRateScale, 0, 100);
        LegendDropItemId = dto.legendDropItemId?.Trim() ?? LegendDropItemId;
        Set(ref EnemyPowerScale, dto.enemyPowerScale, 0.05f, 50);
        Set(ref GoldDamageScale, dto.goldDamageScale, 0, 100);
        Set(ref GoldDamageCapPct, dto.goldDamageCapPct, 0, 100000);
        Set(ref ZhongzhanProcRate, dto.zhongzhanProcRate, 0, 1);
        Log.Info("[BattleTuning] " + Describe());
    }

    /// <summary>Only the shadow shells and the benefits of the world-boss fight.</summary>
    public static void ApplyPoying(BattleTuningDto dto)
    {
        PoyingEnabled = dto.poyingEnabled ?? PoyingEnabled;
        Set(ref PoyingBaseMul, dto.poyingBaseMul, 1, 10);
        Set(ref PoyingStarCoef, dto.poyingStarCoef, 0, 0.5f);
        Set(ref PoyingCritAdd, dto.poyingCritAdd, 0, 1);
        if (!string.IsNullOrWhiteSpace(dto.poyingAmmoId)) PoyingAmmoId = dto.poyingAmmoId.Trim();
        WorldBossBreakBuffsEnabled = dto.worldBossBreakBuffsEnabled ?? WorldBossBreakBuffsEnabled;
        if (dto.worldBossBreakWeights is not { Length: 10 } given) return;
        int[] weights = [.. given.Select(weight => Math.Clamp(weight, 0, 1000000))];
        if (weights.Sum() > 0) WorldBossBreakWeights = weights;
    }

    static readonly JsonSerializerOptions AnyCase = new(WireJson.Options) { PropertyNameCaseInsensitive = true };

    /// <summary>The same from a text: an object, or a line for each value.</summary>
    public static void ApplyPoyingConfigJson(string? text)
    {
        if (string.IsNullOrWhiteSpace(text)) return;
        if (!text.TrimStart().StartsWith('{')) { ApplyPoying(ReadLines(text)); return; }
        try { if (JsonSerializer.Deserialize<BattleTuningDto>(text, AnyCase) is { } dto) ApplyPoying(dto); }
        catch (JsonException error) { Log.Warning($"[BattleTuning] 配置读不出来，保持原值：{error.Message}"); }
    }

    /// <summary>"key = value" or "key: value"; a number sign or a semicolon begins a remark.</summary>
    static BattleTuningDto ReadLines(string text)
    {
        var dto = new BattleTuningDto();
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries))
        {
            if (line.StartsWith('#') || line.StartsWith(';')) continue;
            int end = line.IndexOf('=');
            if (end < 0) end = line.IndexOf(':');
            if (end < 1) continue;
            var value = line[(end + 1)..].Split('#', ';')[0].Trim();
            switch (line[..end].Trim().TrimStart('\uFEFF'))
            {
                case "poyingEnabled": dto.poyingEnabled = Switch(value); break;
                case "worldBossBreakBuffsEnabled": dto.worldBossBreakBuffsEnabled = Switch(value); break;
                case "poyingBaseMul": dto.poyingBaseMul = Number(value); break;
                case "poyingStarCoef": dto.poyingStarCoef = Number(value); break;
                case "poyingCritAdd": dto.poyingCritAdd = Number(value); break;
                case "poyingAmmoId": dto.poyingAmmoId = value; break;
                case "worldBossBreakWeights": dto.worldBossBreakWeights = Numbers(value); break;
            }
        }
        return dto;
    }

    static bool? Switch(string value) => value switch { "1" => true, "0" => false, _ => bool.TryParse(value, out bool on) ? on : null };
    static float? Number(string value) => float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null;
    static int[]? Numbers(string value)
    {
        var parts = value.Trim('[', ']').Split(',');
        var numbers = new int[parts.Length];
        for (int i = 0; i < parts.Length; i++) if (!int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers;
    }

    static void Set(ref float value, float? given, float low, float high)
    {
        if (given is { } number && Finite(number)) value = Math.Clamp(number, low, high);
    }

    /// <summary>Both together are one roll.</summary>
    static void ShareMutateChances()
    {
        float sum = MutateDoubleChance + MutateSingleChance;
        if (sum <= 1) return;
        MutateDoubleChance /= sum;
        MutateSingleChance /= sum;
        Log.Warning($"[BattleTuning] mutateDoubleChance + mutateSingleChance = {sum:0.###} > 1，已按比例缩放为 {MutateDoubleChance:0.###} / {MutateSingleChance:0.###}");
    }

    public static bool IsPoyingAmmoId(string? id) => !string.IsNullOrEmpty(id) && (id == PoyingAmmoId || id is "am_wb_shadow" or "am_wb_shadow_paid" or "am_wb_shadow_residue");
    public static bool IsPoyingAmmo(string? id) => PoyingEnabled && IsPoyingAmmoId(id);
    public static bool Finite(float v) => float.IsFinite(v);

    public static string Describe()
    {
        var drop = LegendDropItemId == "" ? "随机池" : LegendDropItemId;
        var cap = GoldDamageScale <= 0 ? "（关）" : GoldDamageCapPct > 0 ? $"（封顶+{GoldDamageCapPct:0.#}%）" : "（不封顶）";
        return $"战车：部件耐久×{TankPartHpScale:0.##} 底盘耐久×{TankDipanHpScale:0.##} 乘车减伤×{PlayerTankDamageScale:0.##} 敌车减伤×{EnemyTankDamageScale:0.##}"
            + $" 溢出打人{OverflowToActorRate:0%} 破防门槛{PartBreakMinDamage:0.##}；飘字={ShowDamageFloat}（尺寸 {FloatSize:0.###} 上浮 {FloatRise:0.##} 时长 {FloatDur:0.##}s 暴击×{FloatCritScale:0.##}）"
            + $"；战斗中突变={(EnemyBattleMutate ? "开" : "关")}（血线 {MutateHpThresholdRatio:0%} +2:{MutateDoubleChance:0%} +1:{MutateSingleChance:0%} +0:{Math.Max(0, 1 - MutateDoubleChance - MutateSingleChance):0%}）"
            + $"；爆率：固定掉落表×{EnemyDropRateScale:0.###} 传奇×{LegendDropRateScale:0.###}（掉落物={drop}）；野怪强度×{EnemyPowerScale:0.###} 财富惩罚×{GoldDamageScale:0.###}{cap}；词缀：终战一击{ZhongzhanProcRate:0%}";
    }
}
