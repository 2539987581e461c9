using System.Runtime.CompilerServices;

namespace Vantor;

/// <summary>
/// A monster that is hit recoils and flashes. Copies of its sprites do that, while its own are hidden; the battle never waits for it.
/// A hit asks twice, when it lands and when its damage is applied, and is shown once.
/// </summary>
public sealed partial class BattleHitReaction : Component
{
    public sealed class HitState
    {
        /// <summary>Shown when it landed; the damage is still to come.</summary>
        public bool PendingCommit;
    }

    public struct Pending
    {
        /// <summary>Seconds.</summary>
        public float Wait;
        public float Force;
        /// <summary>Where the attacker stood.</summary>
        public Vector3 From;
    }

    /// <summary>A sprite of the unit and its copies.</summary>
    public sealed class View
    {
        public required Drawn Source, Image, Flash;
        public required Entity Root;
        /// <summary>The sprite was switched off before the reaction began.</summary>
        public bool PriorForceOff;
        /// <summary>The reaction has switched it off.</summary>
        public bool Owned;
    }

    /// <summary>Goes with the hit.</summary>
    public static readonly ConditionalWeakTable<DamageInput, HitState> states = [];

    public readonly List<View> views = [];
    public readonly List<Pending> pending = [];
    public Battler? actor;
    public Material? flashMaterial;
    /// <summary>In world units and degrees; the speeds for a second.</summary>
    public float offset, velocity, angle, angularVelocity;
    public float flashTime, flashPeak;
    /// <summary>Seconds since the last hit, and until the sprites are looked up again.</summary>
    public float age, scanAt;
    public bool playing;

    public int TriggerCount { get; set; }
    public bool IsPlaying => playing || pending.Count > 0;
    public float VisualOffset => offset;
    public float VisualAngle => angle;

    /// <summary>The hit lands.</summary>
    public static void Present(DamageInput? hit)
    {
        if (hit == null || !Valid(hit) || hit.defer.Get<WorldBossAppearance>() != null) return;
        var state = states.GetValue(hit, _ => new());
        if (state.PendingCommit) return;
        bool isNuclear = hit.bc?.itemInstance?.id == "lqc_pao815" && WorldBossNuclearShot.Selected(WorldBossRewards.HitEffect(hit.bc, null));
        state.PendingCommit = Show(hit.defer, hit.atker, hit.isBaoji, isNuclear ? 0.18f : 0);
    }
    /// <summary>Its damage is applied.</summary>
    public static void Commit(DamageInput? hit)
    {
        if (hit == null) return;
        var state = states.GetValue(hit, _ => new());
        if (!state.PendingCommit && Valid(hit)) Show(hit.defer, hit.atker, hit.isBaoji, 0);
        state.PendingCommit = false;
    }

    /// <summary>False when the target does not react.</summary>
    public static bool Show(Battler? target, Battler? attacker, bool critical, float delay)
    {
        if (!Valid(target) || Guarded(target!)) return false;
        target!.Entity.GetOrAdd<BattleHitReaction>().pending.Add(new()
        {
            Wait = Math.Max(0, delay), Force = critical ? 1.55f : 1, From = (attacker.Exists() ? attacker : target).Entity.Position,
        });
        return true;
    }

    public static bool IsMonster(Battler? unit) => unit.Exists() && unit is { battlerTeam: BattlerTeam.Enemy, enemyConfig: not null, actorStat: null };
    public static bool Valid(Battler? unit) => IsMonster(unit) && unit!.Entity.Shown && unit.GetHp() > 0;
    public static bool Valid(DamageInput? hit) => hit is { isMiss: false, damage: >= 1, type: not DamageType.Heal, healTargetPending: <= 0 } && Valid(hit.defer);
    /// <summary>A shield of the world boss stops everything.</summary>
    public static bool Guarded(Battler unit) =>
        unit.Get<WorldBossRemnant>()?.Shield > 0 || WorldBossBattle.IsFixed(unit) && WorldBossBattle.Mechanics?.Shield > 0;
}

/// <summary>On whatever the reaction makes, so that it is not taken for a part of the body.</summary>
public sealed class BattleHitReactionProxy : Component;
