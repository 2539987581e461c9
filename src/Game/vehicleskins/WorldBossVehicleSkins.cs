namespace VantorNet.WorldBoss;

public sealed class WbVehicleSkin
{
    public string? id, family, theme;
    /// <summary>The tank that wears it.</summary>
    public string? tankId;
    public int star;
    public long ownerAccountId;
}

/// <summary>The stars of a skin as pictures.</summary>
public static class VehicleSkinStars
{
    [NotBuilt] public static Sprite? SpriteForLevel(int level) => null;
    [NotBuilt] public static Color ToneForLevel(int level) => Color.White;
    /// <summary>The shine that runs over the highest star; none between two runs.</summary>
    [NotBuilt] public static Sprite? GlintAt(double time) => null;
}

/// <summary>Looks of a tank that also give it a trait. Without one nothing changes.</summary>
public static class WorldBossVehicleSkins
{
    /// <summary>Worn by every tank of its family, for pictures and tests.</summary>
    public static WbVehicleSkin? sample;

    /// <summary>What the unit's tank wears.</summary>
    [NotBuilt] public static WbVehicleSkin? For(Battler? unit) => VantorArenaPreview.InMatch ? VantorArenaPreview.SkinFor(unit) : sample != null && Family(unit?.tankStat?.dipanId) == sample.family ? sample : null;
    /// <summary>Empty for tanks without skins.</summary>
    public static string Family(string? chassis) => chassis switch { "tank_xslm" => "crimson", "tank_ltcj" => "thunder", "no6" => "no6", "tank_smzz" => "desert", _ => "" };
    /// <summary>Skins of these families have stars.</summary>
    public static bool CanMerge(string? family) => family is "crimson" or "thunder" or "no6" or "desert";

    /// <summary>The command fires a weapon of a tank with a skin.</summary>
    public static bool Selected(BattleCommand command) => command.originType == BattleCommanType.TankWeapon && Category(command) >= 0 && For(command.user) != null;
    /// <summary>0 main gun, 1 second weapon, 2 special weapon; -1 for other commands.</summary>
    public static int Category(BattleCommand? command)
    {
        if (command?.itemInstance is not { } item || command.user?.tankStat?.holes.ElementAtOrDefault(command.holeIndex) is not { } held || held.id != item.id) return -1;
        if (held != item && (string.IsNullOrEmpty(item.instanceId) || item.instanceId != held.instanceId)) return -1;
        return !DataUtil.TryGetItemData(item.id, out var data) ? -1 : data.itemType switch { ItemType.TankMain => 0, ItemType.TankSecond => 1, ItemType.TankSpecial => 2, _ => -1 };
    }

    /// <summary>In percent.</summary>
    [NotBuilt] public static int TraitChance(BattleCommand? command, string family) => 0;
    /// <summary>The decisive strike, by skin or affix.</summary>
    [NotBuilt] public static bool RollDecisive(BattleCommand command) => BuffUtil.rollZhongzhan(command.user);
    /// <summary>The skins of all who fight in a room.</summary>
    [NotBuilt] public static void RoomRights(WbVehicleBattleRights rights) { }
    public static float CriticalDamageBonus(BattleCommand? command) => TraitChance(command, "no6") / 100f;
    [NotBuilt] public static void ApplySuperCritical(DamageInput hit) { }
    [NotBuilt] public static int ApplyDesertDamage(int damage, Battler? attacker, DamageType damageType) => damage;
    [NotBuilt] public static void ShowDesertRoundTrait(BattleManager battle) { }
}

/// <summary>The skin of one cannon.</summary>
public static class WorldBossRewards
{
    [NotBuilt] public static float CriticalBonus(BattleCommand? command) => 0;
    [NotBuilt] public static Entity? HitEffect(BattleCommand command, Entity? current) => current;
}
