namespace Vantor;

/// <summary>The fight against the world boss. In all other battles nothing here has an effect.</summary>
public static class WorldBossBattle
{
    public const string RuntimeId = "WORLD_BOSS_RUNTIME";

    /// <summary>None outside the fight.</summary>
    public static WbBattleLedger? Ledger;
    public static WbStart? StartData;
    public static WorldBossMechanics? Mechanics;

    public static bool Active => Ledger != null;
    [NotBuilt] public static string DisplayName => "";
    /// <summary>The boss itself.</summary>
    public static bool IsFixed(Battler? battler) => Active && battler.Exists() && battler.id == RuntimeId;
    [NotBuilt] public static void ApplyFixed(Battler battler) { }

    // ---- Rounds ----
    [NotBuilt] public static void BeginRound(BattleManager bm, int round) { }
    /// <summary>The template of the boss's next action.</summary>
    [NotBuilt] public static Entity? QueuedAction(int index) => null;
    [NotBuilt] public static void RoundEnd(BattleManager bm, int round, Action resume) => resume();
    [NotBuilt] public static void BroadcastMechanics(BattleManager bm) { }
    [NotBuilt] public static bool IsActorFrozen(Battler? actor) => false;
    [NotBuilt] public static bool IsWeaponDisabled(BattleCommand? command) => false;
    /// <summary>The boss does not take this buff.</summary>
    [NotBuilt] public static bool BlocksStatus(Battler? target, string id) => false;

    // ---- Hits ----
    /// <summary>True when the boss has taken the hit; then it calls back.</summary>
    [NotBuilt] public static bool HandleHit(DamageInput hit, Action done) => false;
    public static void NoteDamage(Battler target, Battler? attacker, int damage) { }
    [NotBuilt] public static void BeforeCheckDeath(BattleManager bm) { }

    // ---- The end ----
    /// <summary>True when the fight ends in its own way.</summary>
    [NotBuilt] public static bool Finish(BattleManager bm, bool alive, bool win, string reason) => false;
    [NotBuilt] public static void Clear() { }
}

/// <summary>The damage done to the boss, as the server counts it.</summary>
public sealed class WbBattleLedger
{
    /// <summary>A team fights, and this computer reports for it.</summary>
    public bool Team, Reporter;

    [NotBuilt] public void AbortBeforeCombat() { }
}

/// <summary>The boss's shield and powers.</summary>
public sealed class WorldBossMechanics
{
    /// <summary>1 while it stands.</summary>
    public int Shield { get; set; }
}
