namespace Vantor;

/// <summary>Finishes the settlement of a battle after a crash.</summary>
public sealed class BattleSettlementRecovery : Component
{
    /// <summary>The save notes that this drop has arrived.</summary>
    [NotBuilt] public static void MarkReceived(ItemInstance item) { }
}
