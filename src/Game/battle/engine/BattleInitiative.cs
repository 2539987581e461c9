namespace Vantor;

/// <summary>The order in which a round's commands run.</summary>
public static class BattleInitiative
{
    /// <summary>The fastest first. Equal ones draw lots, each unit once for all its entries.</summary>
    [NotBuilt] public static List<(Battler unit, List<BattleCommand?> commands)> Order(List<(Battler unit, List<BattleCommand?> commands)> commands, bool playersFirst, bool randomizeTies) => [.. commands];
    /// <summary>Lower bands come first, however fast the others are.</summary>
    public static int Band(Battler actor, bool playersFirst) => playersFirst && actor.battlerTeam == BattlerTeam.Enemy ? 1 : 0;
}
