namespace Vantor;

/// <summary>How an affix strikes by chance.</summary>
public sealed class AffixProcCfg
{
    public string id = "";
    public float baseRate, ratePerStar;
    public float procDamageMult = 1, failDamageMult = 1;
    /// <summary>Above 0: a failure heals the target by this share of the damage.</summary>
    public float failHealTargetPct;
    /// <summary>Chance against other affixes when a new item gets one.</summary>
    public float weight = 1;
}

/// <summary>Affixes that strike by chance. Downloaded content adds to them.</summary>
public static class AffixProc
{
    static readonly OrderedDictionary<string, AffixProcCfg> Rows = Fresh();

    public static IReadOnlyList<AffixProcCfg> All => Rows.Values;

    public static AffixProcCfg[] Builtins() => [new() { id = BuffID.affix_shane, baseRate = 0.5f, ratePerStar = 0.02f, procDamageMult = 3, failHealTargetPct = 1 }];

    public static void Rebuild()
    {
        Rows.Clear();
        foreach (var (id, row) in Fresh()) Rows.Add(id, row);
    }

    /// <summary>None for affixes that do not strike by chance.</summary>
    public static AffixProcCfg? Get(string? id) => string.IsNullOrEmpty(id) ? null : Rows.GetValueOrDefault(id);
    public static AffixProcCfg? GetOrCreate(string? id)
    {
        if (string.IsNullOrEmpty(id)) return null;
        if (!Rows.TryGetValue(id, out var row)) Rows.Add(id, row = new() { id = id });
        return row;
    }

    public static float WeightOf(string? id) => Get(id) is { } row ? Math.Max(0, row.weight) : 1;
    public static float RateOf(AffixProcCfg? cfg, int star) => cfg == null ? 0 : Math.Clamp(cfg.baseRate + cfg.ratePerStar * Math.Max(star, 0), 0, 1);

    static OrderedDictionary<string, AffixProcCfg> Fresh() => new(Builtins().Select(row => KeyValuePair.Create(row.id, row)));
}
