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

public static class AffixProc
{
    /// <summary>None for affixes that do not strike by chance.</summary>
    [NotBuilt] public static AffixProcCfg? Get(string? id) => null;
}
