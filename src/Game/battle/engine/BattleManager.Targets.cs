namespace Vantor;

/// <summary>Whom a command may hit.</summary>
public sealed partial class BattleManager
{
    public List<Battler> GetTargetListByRange(Battler user, AttackRange originRange) => GetTargetListByRangeCore(user, originRange);
    /// <summary>Units that cover others draw the attacks. The fallen are still among them.</summary>
    [NotBuilt] public List<Battler> GetTargetListByRangeCore(Battler user, AttackRange originRange) => [];
    /// <summary>As the menus offer them.</summary>
    [NotBuilt] public List<Battler> GetCommandTargetChoices(Battler user, AttackRange range) => [];
    /// <summary>Tells the team-mates whom a command really hits.</summary>
    [NotBuilt] public void NoteRealHit(Battler? atker, Battler? victim) { }
}
