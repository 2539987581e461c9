namespace Vantor;

/// <summary>Numbers that float over the units.</summary>
public static class BattleFloatEvent
{
    /// <summary>SP of a tank, what went through it, HP of a member or an enemy, or a miss.</summary>
    public enum Kind { TankArmor, TankPart, ActorHp, Enemy, Miss }

    public static void Emit(Battler? target, int dmg, Kind kind, bool crit) => Emit(target, dmg, kind, crit, false);
    [NotBuilt] public static void Emit(Battler? target, int dmg, Kind kind, bool crit, bool superCritical) { }
    [NotBuilt] public static void EmitMiss(Battler? target) { }
}
