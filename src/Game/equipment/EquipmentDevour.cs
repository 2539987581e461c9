namespace Vantor;

/// <summary>The values of a piece with its devour levels, where those count.</summary>
public static class EquipmentDevourCombat
{
    [NotBuilt] public static bool Active => false;
    [NotBuilt] public static int Level(ItemInstance? item) => item?.devourLevel ?? 0;
    [NotBuilt] public static int Attack(ItemData data, ItemInstance? item) => data.value;
    [NotBuilt] public static int Defense(ItemData data, ItemInstance? item) => data.value;
    [NotBuilt] public static float Weight(ItemData data, ItemInstance? item) => data.weight;
    /// <summary>Shells that it holds.</summary>
    [NotBuilt] public static int Ammo(ItemData data, ItemInstance? item) => data.ammoNum;

    // ---- Added in battle; a difference may be negative ----
    [NotBuilt] public static float Initiative(Battler unit, BattleCommand? command) => 0;
    [NotBuilt] public static float Hit(Battler? attacker, Battler target, BattleCommand? command) => 0;
    [NotBuilt] public static float Crit(Battler? attacker, Battler target, BattleCommand? command) => 0;
    /// <summary>The share of the damage that is taken off.</summary>
    [NotBuilt] public static float Resistance(Battler target, DamageType damageType) => 0;
    /// <summary>A second hit follows. Rolled once a command.</summary>
    [NotBuilt] public static bool TryCombo(DamageInput hit) => false;
}

public static class EquipmentDevourRules
{
    /// <summary>Whether the piece can take devour levels.</summary>
    [NotBuilt] public static bool Supported(ItemInstance? item) => false;
    /// <summary>Each level adds 2.5 percent.</summary>
    public static int DefenseValue(int value, int level) => (int)Math.Round(value * (1 + 0.025m * level), MidpointRounding.AwayFromZero);
}

/// <summary>Levels and stars of progress beside the names of pieces.</summary>
public static class EquipmentDevourPresentation
{
    public static bool Active => EquipmentDevourCombat.Active;
    /// <summary>Rewrites the values in the details of a piece and shows the button to its window.</summary>
    [NotBuilt] public static void Details(Entity content, ItemInstance item) { }
    /// <summary>Exchanges the name of a row for one with stars and level; none takes them away.</summary>
    [NotBuilt] public static void Row(Text label, ItemInstance? item) { }
}

/// <summary>The window in which a piece takes others in.</summary>
public sealed class EquipmentDevourWindow : Panel
{
    [NotBuilt] public static bool Available => false;
    /// <summary>Does nothing while it is not available.</summary>
    [NotBuilt] public static void Open(Action? onClose) { }
}

/// <summary>The devour levels of all gear in a team battle, as the server tells them.</summary>
public static class EquipmentDevourParty
{
    [NotBuilt] public static void Accept(string json) { }
    [NotBuilt] public static void Reset() { }
}
