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

    // ---- For whoever watches the battle of others ----
    /// <summary>What the unit's weapon in that hole fires; none for an empty hole.</summary>
    public static BattleCommand? ReplayCommand(Battler? actor, int slot) =>
        actor?.tankStat?.holes.ElementAtOrDefault(slot) is { } weapon ? BattleCommand.NewForTankWeapon(actor, weapon, slot) : null;

    /// <summary>One shot on all of them. Nothing happens when the weapon shows itself.</summary>
    /// <param name="struck">Called as the shot reaches each one.</param>
    public static IEnumerable<Wait> Replay(BattleCommand command, List<Battler> targets, Action<Battler>? struck = null)
    {
        command.targets = targets;
        if (ShowOf(command) is not { } show) yield break;
        yield return Wait.Done(next => SkinAttack.Fire(show, command, next));
        foreach (var target in targets)
        {
            if (!target.Exists() || target.GetHp() <= 0) continue;
            yield return Wait.Done(next => SkinAttack.Travel(show, command, target, next));
            if (!target.Exists()) continue;
            struck?.Invoke(target);
            yield return Wait.Done(next => SkinAttack.Impact(show, command, target, next));
        }
    }

    public static bool SuppressingLegacyImpact(Battler? target) => target != null && target == suppressedLegacyTarget;
}
