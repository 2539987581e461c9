namespace Vantor;

/// <summary>While a tank fires shadow shells (破影), the unit has their affix.</summary>
public sealed class WorldBossPoyingScope : IDisposable
{
    [NotBuilt] public WorldBossPoyingScope(BattleCommand command, ItemInstance? cannon) { }

    /// <summary>The shells may have changed.</summary>
    [NotBuilt] public void Refresh() { }
    [NotBuilt] public void Dispose() { }

    /// <summary>The command is done.</summary>
    public static void End(BattleCommand command)
    {
        command.wbPoyingScope?.Dispose();
        command.wbPoyingScope = null;
    }
}

/// <summary>Shadow shells that an account holds for the fight.</summary>
public static class WorldBossPoyingWallet
{
    /// <summary>What the unit can fire, together with the shells in its tank.</summary>
    [NotBuilt] public static List<ItemInstance> Available(Battler actor, IEnumerable<ItemInstance> physical) => [.. physical];
}

public static class WorldBossPhaseTwoBag
{
    /// <summary>The event is over: shadow shells do nothing.</summary>
    [NotBuilt] public static bool CampaignEnded => false;
    [NotBuilt] public static bool IsBagItem(string id) => id is "wb_phase2_wanted" or "wb_phase2_intel" or "wb_negative_collector" or "wb_residue_material";
}
