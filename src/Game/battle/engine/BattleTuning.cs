namespace Vantor;

/// <summary>Balance of battles; downloaded content may change it.</summary>
public static class BattleTuning
{
    /// <summary>How much a tank's parts and its chassis bear.</summary>
    public static float TankPartHpScale = 1, TankDipanHpScale = 5;
    /// <summary>Less damage through the tank never harms a part; 0 switches that off.</summary>
    public static float PartBreakMinDamage = 500;

    public static float AffixWeightShuangdan = 4, AffixWeightZhennv = 0.25f, AffixWeightDongxi = 0.25f, AffixWeightWanmei = 0.25f;

    /// <summary>Above 0: percent of success when luring an enemy.</summary>
    public static float BountyHitRate;
    /// <summary>Above 0: luring costs no use of the skill.</summary>
    public static float BountyNoCost;
    /// <summary>Above 0: the most stars of a new affix.</summary>
    public static int DungeonLootStarMax;
}
