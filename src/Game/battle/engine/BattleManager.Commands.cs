namespace Vantor;

/// <summary>The first half of a round: every unit of the party gets its command, and the last one can be taken back.</summary>
public sealed partial class BattleManager
{
    [NotBuilt] public void OnBattleStartPlayerOperation() { }
    [NotBuilt] public void OpenRoundCommandWindow() { }
    [NotBuilt] public void BeginCommandPhase() { }

    /// <summary>Whose menu opens next; none when all have their commands.</summary>
    public Battler? NextCommandBattler() =>
        LockstepWindow ? FirstPlayerBattlerThatNoCommand(false) ?? FirstPlayerBattlerThatNoCommand(true) : GetPlayerBattlerThatNoCommand();
    [NotBuilt] public Battler? GetPlayerBattlerThatNoCommand() => null;
    /// <param name="wantRemote">A team-mate's unit instead of an own one.</param>
    [NotBuilt] public Battler? FirstPlayerBattlerThatNoCommand(bool wantRemote) => null;
    public Battler? GetRemoteBattlerThatNoCommand() => FirstPlayerBattlerThatNoCommand(true);
    [NotBuilt] public void RefreshCommandCounts(bool broadcast) { }

    [NotBuilt] public void OnNewBattleCommand(Battler user, BattleCommand? battleCommand) { }
    /// <summary>Gives the unit that can choose again.</summary>
    [NotBuilt] public Battler? CancelLastPlayerCommond() => null;
    [NotBuilt] public void ClearBattlerCommand(Battler user) { }
    public void OnAddBattleCommandToFirst(Battler user, BattleCommand bc) { bc.user = user; commandingBattlers.Insert(0, (user, [bc])); }
    public void OnAddBattleCommandToLast(Battler user, BattleCommand bc) { bc.user = user; commandingBattlers.Add((user, [bc])); }

    /// <summary>The player has confirmed the whole round. Works once a round.</summary>
    [NotBuilt] public void OnPlayerOkAllCommand() { }

    [NotBuilt] public void ShowDesertRoundTrait() { }
    /// <summary>A menu that fails to open does not stop the round.</summary>
    [NotBuilt] public void OpenCommandMenuSafe(Battler? b) { }
    [NotBuilt] public void HideBattleTip() { }
}
