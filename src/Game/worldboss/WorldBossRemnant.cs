namespace Vantor;

/// <summary>On the two enemies that the boss has left behind.</summary>
public sealed class WorldBossRemnant : Component
{
    /// <summary>1 while it stands.</summary>
    public int Shield { get; set; }

    [NotBuilt] public static void Attach(Battler b) { }
    [NotBuilt] public static bool IsRemnant(Battler? b) => false;
    [NotBuilt] public static void BeginRound(BattleManager manager, int round) { }
    /// <summary>True when the shield has taken the hit; then it calls back.</summary>
    [NotBuilt] public static bool HandleHit(DamageInput hit, Action done) => false;
}

/// <summary>Draws units with the art of the event.</summary>
public sealed class WorldBossAppearance : Component
{
    /// <summary>1 is all there, 0 is gone.</summary>
    [NotBuilt] public void SetDissolve(float height) { }
    [NotBuilt] public void SetFlash(bool active) { }
}
