namespace Vantor;

public enum TankWeaponType { None, Main, Second, Special }

/// <summary>Computers (C) and engines (E) that a chassis holds.</summary>
public enum TankCEType { CE, CEE, CCE }

public enum TankRace { Airborne, Wheeled, Armored, Light, Medium, Heavy, Biochemical }

/// <summary>The types that a hole may be rebuilt to.</summary>
[Content]
public sealed class TankHoleLimit
{
    public bool main, second, special;
}

/// <summary>The definition of a chassis (底盘) and of what a new tank carries. Its picture is drawn by the template itself.</summary>
public sealed class TankConfig : Component
{
    /// <summary>What each star of an engine's affix adds to its load on the right kind of chassis.</summary>
    public const float EngineLoadRatePerStar = 0.025f;

    public string id = "";
    public int def = 15;
    public int defUpgradeMaxLevel = 20;
    /// <summary>Repairs cost a share of this.</summary>
    public int repairValue = 3000;
    /// <summary>In tonnes.</summary>
    public float weight = 0.08f;
    public int initItemMax = 6;
    public int initAmmoMax = 6;
    public int ammoUpgradeTotalMax = 32;
    public TankWeaponType[] tankWeaponTypes = new TankWeaponType[5];
    public TankHoleLimit[] tankHoleLimits = [new(), new(), new(), new(), new()];
    public int tankHoleMax = 5;
    /// <summary>Item ids, one for each hole; empty for none.</summary>
    public string[] holes = ["", "", "", "", ""];
    /// <summary>Stars of the affixes rolled for those weapons; 0 for no affix.</summary>
    public int[] holesAffixStar = new int[5];
    public string[] computer = ["", ""];
    public string[] engine = ["", ""];
    public TankCEType tankCEType;
    public TankRace tankRace;
    /// <summary>Frames on the map.</summary>
    public Sprite[] spriteArrUp = [], spriteArrDown = [], spriteArrLeft = [], spriteArrRight = [];
    /// <summary>Outline, for the status page.</summary>
    public Sprite? lookLine;
    /// <summary>Portrait.</summary>
    public Sprite? lookChu;

    /// <summary>The kind of chassis on which an engine with this affix carries more.</summary>
    public static TankRace? GetEngineLoadAffixRace(string? affixId) => affixId switch
    {
        BuffID.affix_kongjiang => TankRace.Airborne,
        BuffID.affix_lunshi => TankRace.Wheeled,
        BuffID.affix_zhuangjia => TankRace.Armored,
        _ => null,
    };

    /// <summary>The load of an engine on that chassis, its affix included.</summary>
    public static float GetAffixWeight(string dipanId, float value, string? affixId, int affixStar) =>
        GetEngineLoadAffixRace(affixId) is { } race && DataUtil.GetTankConfigSafe(dipanId)?.tankRace == race
            ? value * (1 + EngineLoadRatePerStar * affixStar)
            : value;
}

/// <summary>On a tank that stands parked on the map (停).</summary>
public sealed class StopTankContorl : Component
{
    public string tankId = "";
}
