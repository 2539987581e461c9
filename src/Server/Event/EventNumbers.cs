using VantorNet.WorldBoss;

namespace Vantor.Server;

/// <summary>
/// What the world event asks and pays. The texts of the hub name many of these numbers: see WorldBossActivityGuide and WorldBossPanel in the game.
/// </summary>
static class EventNumbers
{
    /// <summary>Its prizes would buy a beginner a whole region.</summary>
    public const int FromLevel = 36;
    public const long Day = 86_400, Week = 7 * Day;

    // ---- the boss ----
    public const long LifePerPlayer = 150_000;
    public const int MostPlayersCounted = 4;
    public const int RoundsAlone = WorldBossBattle.RoundsAlone, RoundsInTeam = WorldBossBattle.RoundsInTeam, TeamSize = 2, ChestsADay = 20;
    public const int BossDefense = 250;
    public static int Attack(double level) => (int)Math.Max(1, 10 * level - 230);

    // ---- energy ----
    public const long EnergyPerPlayer = 15_000, EnergyOfFight = 300, EnergyOfTalk = 150, ExperienceOfFight = WorldBossOnlineServices.ExperienceOfFight;
    public static readonly long[] Tiers = [1500, 4500, 9000, 14500, 21000];
    public static readonly long[] TierGold = [80_000, 0, 0, 0, 0];
    public const long TierFactors = 1000;
    public static readonly string[] TierNames = ["金币8万", "因子1000", "阿灰汽车", "HU光爆皮肤", "钓鱼佬称号"];
    /// <summary>How many shadows a player has at a time.</summary>
    public const int Shadows = 28;
    /// <summary>For each quarter of the common bar, beside the chests.</summary>
    public static readonly (long Gold, long Factors)[] QuarterPrizes = [(0, 0), (80_000, 0), (80_000, 500), (80_000, 500)];
    public const int QuarterChests = 5;
    public const int WeaponResidue = 160, ShellResidue = 40, LeastResidue = 8, MostResidue = 12;

    /// <summary>Diamonds for a shell, bought or given back, and for the merchant's medicine.</summary>
    public const int ShellDiamonds = WorldBossPoyingWallet.Diamonds, MedicinePrice = 10;
    public const int MedicinesADay = 3, HornsADay = 1, MerchantHour = 3;

    /// <summary>Whoever has done most gets most. The last line is for everybody who took part.</summary>
    public static readonly (int DownTo, long Gold, long Factors, int Stones, int Chests)[] RankPrizes =
    [
        (1, 640_000, 5000, 20, 5), (2, 560_000, 4000, 15, 4), (3, 480_000, 3000, 10, 3), (10, 400_000, 2500, 8, 2), (30, 320_000, 2000, 5, 2),
        (50, 240_000, 1500, 3, 2), (100, 160_000, 1000, 2, 2), (int.MaxValue, 80_000, 500, 1, 1),
    ];
    /// <summary>The skin of the big cannon goes to these.</summary>
    public const int RanksWithSkin = 3;

    /// <summary>What one chest holds, by chance in tenths of a percent. A prize without gold, factors or diamonds is a thing.</summary>
    public static readonly (int Chance, string Item, int Count)[] Chest =
    [
        (300, Gold, 10_000), (80, Gold, 30_000), (20, Gold, 80_000), (120, Factors, 100), (40, Factors, 400), (80, Diamonds, 10), (40, Diamonds, 30), (10, Diamonds, 100),
        (100, "tjs_0001", 2), (30, "tjs_0001", 5), (40, "hf_0006", 3), (30, "qiangtiyao", 2), (10, EventItem.EffectChoice, 1), (100, Equipment, 1),
    ];
    public const string Gold = "gold", Factors = "legend", Diamonds = "diamond", Equipment = "equipment";
    /// <summary>Best gear of the last region, and the cannon that is to be had nowhere else.</summary>
    public static readonly string[] ChestEquipment = ["ta_0012", "tb_0009", "tc_0009", "td_0009", "te_0033", WorldBossRewards.Cannon];
    /// <summary>Chances of 1 to 10 stars, in tenths of a percent.</summary>
    public static readonly int[] ChestStars = [400, 250, 150, 80, 50, 30, 20, 10, 7, 3];
}
