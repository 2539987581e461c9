namespace Vantor;

/// <summary>Attacks in the look of a skin. Each of the three steps is true when a skin shows it; then it calls back, once.</summary>
public static class WorldBossVehicleSkinFx
{
    /// <summary>The skin has shown how this one is hit.</summary>
    static Battler? suppressedLegacyTarget;

    /// <summary>Makes the show of a command; none when the weapon shows itself.</summary>
    static Func<Entity, SkinAttack>? ShowOf(BattleCommand command)
    {
        if (WorldBossVehicleSkins.Selected(command))
            return WorldBossVehicleSkins.For(command.user)!.family != "crimson" ? holder => holder.Add<ThunderAttackPresentation>()
                : WorldBossVehicleSkins.Category(command) == 1 ? holder => holder.Add<CrimsonSecondaryPresentation>() : holder => holder.Add<WorldBossNuclearShot>();
        return WorldBossNuclearShot.Selected(WorldBossRewards.HitEffect(command, null)) ? holder => holder.Add<WorldBossNuclearShot>() : null;
    }

    public static bool TryFire(BattleCommand command, Action done)
    {
        if (ShowOf(command) is not { } show) return false;
        SkinAttack.Fire(show, command, done);
        return true;
    }

    public static bool TryTravel(BattleCommand command, Battler target, Action done)
    {
        if (ShowOf(command) is not { } show) return false;
        SkinAttack.Travel(show, command, target, done);
        return true;
    }

    public static bool TryImpact(BattleCommand command, Battler target, Action done)
    {
        if (ShowOf(command) is not { } show) return false;
        SkinAttack.Impact(show, command, target, done);
        return true;
    }

    /// <summary>The show has sounds of its own: no6 keeps the weapon's shot.</summary>
    public static bool BringsSound(BattleCommand command) => ShowOf(command) != null && WorldBossVehicleSkins.For(command.user)?.family != "no6";

    /// <summary>Runs what a weapon does to its target, without the effect that it would show there.</summary>
    public static IEnumerable<Wait> PreserveOriginalHit(Battler target, IEnumerable<Wait> hit)
    {
        var before = suppressedLegacyTarget;
        suppressedLegacyTarget = target;
        try { yield return Wait.For(hit); }
        finally { suppressedLegacyTarget = before; }
    }

    public static bool SuppressingLegacyImpact(Battler? target) => target != null && target == suppressedLegacyTarget;
}
