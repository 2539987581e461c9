namespace Vantor;

/// <summary>Finishes the settlement of a battle after a crash.</summary>
public sealed class BattleSettlementRecovery : Component
{
    /// <summary>The save notes that this drop has arrived.</summary>
    [NotBuilt] public static void MarkReceived(ItemInstance item) { }

    /// <summary>The end of a fight against the world boss. It is sent again after a crash, until it is confirmed.</summary>
    [NotBuilt] public static object TrackBoss(string id, int rounds, WbAccountDamage[] damage) =>
        new { sessionId = id, rounds, damageByAccount = damage, reqId = "end-" + id, settlementRecoveryVersion = 1 };
    [NotBuilt] public static void ConfirmBoss(string id) { }
}
