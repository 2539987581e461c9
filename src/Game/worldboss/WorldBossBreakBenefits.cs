namespace Vantor;

/// <summary>What the party gains in a round in which it breaks the boss's shield.</summary>
public static class WorldBossBreakBenefits
{
    /// <summary>None outside the fight.</summary>
    [NotBuilt] public static WorldBossRoundBenefits? State => null;
    /// <summary>This computer runs them.</summary>
    [NotBuilt] public static bool Host => false;
    /// <summary>During an extra action only its unit may choose.</summary>
    [NotBuilt] public static bool CanCommand(Battler actor) => true;

    [NotBuilt] public static void BeforeAction(BattleCommand command) { }
    [NotBuilt] public static void AfterAction(BattleManager bm, BattleCommand command) { }
    [NotBuilt] public static void NoteFrozenSkip(Battler actor, List<BattleCommand?> commands) { }

    [NotBuilt] public static bool IgnoresDefense(BattleCommand? command, Battler target) => false;
    [NotBuilt] public static bool GuaranteedCritical(BattleCommand? command, Battler target) => false;
    [NotBuilt] public static int Amplify(int damage, BattleCommand? command, Battler target) => damage;
}

/// <summary>The benefits of one round.</summary>
public sealed class WorldBossRoundBenefits
{
    [NotBuilt] public bool InExtraAction => false;
    /// <summary>Extra actions still to come.</summary>
    [NotBuilt] public int ExtraCount => 0;
    /// <summary>Gives the key of the unit that acts; empty for none.</summary>
    [NotBuilt] public string BeginExtraAction() => "";
    [NotBuilt] public void FinishExtraAction() { }
}
