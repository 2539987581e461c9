using static Vantor.BattleEventHooks;

namespace Vantor;

/// <summary>Numbers that float over the units. Downloaded code hears of them too.</summary>
public static class BattleFloatEvent
{
    /// <summary>SP of a tank, what went through it, HP of a member or an enemy, or a miss.</summary>
    public enum Kind { TankArmor, TankPart, ActorHp, Enemy, Miss }

    const float MissFloatSize = 0.062f;

    public static void Emit(Battler? target, int dmg, Kind kind, bool crit) => Emit(target, dmg, kind, crit, false);
    public static void Emit(Battler? target, int dmg, Kind kind, bool crit, bool superCritical)
    {
        if (target.Exists() && dmg > 0 && BattleTuning.ShowDamageFloat) Send(target, dmg, kind, crit, BattleTuning.FloatSize, superCritical);
    }

    public static void EmitMiss(Battler? target)
    {
        if (target.Exists() && BattleTuning.ShowDamageFloat) Send(target, 0, Kind.Miss, false, MissFloatSize, false);
    }

    public static void Send(Battler target, int dmg, Kind kind, bool crit, float size, bool superCritical)
    {
        ArenaDamageFloat.Show(target, dmg, kind, crit, superCritical, size);
        if (BattleRules.LocalArena) return;
        var at = target.Entity.Position + DiamondTankPresentation.BattleModelOffset(target);
        BattleEventHooks.Send("damageFloat", new
        {
            dmg, kind = (int)kind, crit, superCritical, x = Rounded(at.X, 3), y = Rounded(at.Y, 3), z = Rounded(at.Z, 3), size = Rounded(size, 4),
            rise = Rounded(BattleTuning.FloatRise, 3), dur = Rounded(BattleTuning.FloatDur, 3), critScale = Rounded(BattleTuning.FloatCritScale, 3),
        });
    }
}
