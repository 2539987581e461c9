namespace Vantor;

public enum BattleEventKind { Damage = 1, Heal, Miss, Buff, Death, Summon, Escape, Auto, Window, Act, Shot }

/// <summary>Something that happened in a battle. Units are named by their keys.</summary>
public struct BattleEvent
{
    public BattleEventKind kind;
    public int turn;
    public string? fromUnit, toUnit;
    public int value, hpAfter;
    /// <summary>The SP of whoever sits in a tank.</summary>
    public int? armorAfter;
    public List<string>? shotTargets;
    public bool isCrit, isShieldBroken, isPartBreak;
    public string? note;
    public int actionKind;
    public string? actionId;
}

/// <summary>Everything that has happened in the running battle.</summary>
public static class BattleEventLog
{
    [NotBuilt] public static void Clear() { }
    [NotBuilt] public static void Add(BattleEvent e) { }
    /// <summary>A command is about to run.</summary>
    [NotBuilt] public static void AddAct(BattleCommand? bc) { }
}

/// <summary>The damage that each member has done in the running battle.</summary>
public static class BattleDamageTally
{
    [NotBuilt] public static void Reset() { }
    [NotBuilt] public static void Add(string who, int dmg) { }
}
