namespace Vantor;

/// <summary>What a ranked match does differently in the order of a battle.</summary>
public sealed partial class BattleManager
{
    public void OpenArenaCommandWindow()
    {
        if (!BattleRules.PvpOppReady) { VantorArenaPreview.End(this, 0, 0); return; }
        CountBattleSides(out int enemies, out int party);
        if (TrySettleBattle(enemies, party) || VantorArenaPreview.AwaitOrders(turnNum)) return;
        if (VantorArenaPreview.InOnlineMatch) { VantorArenaPreview.OpenOnlineFirstRound(this); return; }
        if (VantorArenaPreview.AutomateCommandsForCheck) { OnPlayerOkAllCommand(); return; }
        BattleMsgPanel.instance.Close();
        BattleMenuPanel.instance.Active(NextCommandBattler());
    }

    /// <summary>Online, once it is known that the round waits for the player.</summary>
    public void OpenOnlineCommandMenu()
    {
        _roundExecuting = false;
        commandingBattlers.Clear();
        BeginCommandPhase();
        BattleMsgPanel.instance.Close();
        if (NextCommandBattler() is { } unit) BattleMenuPanel.instance.Active(unit);
    }

    /// <summary>Whom nobody commands chooses: the first weapon that works, else to defend. Then the round runs.</summary>
    public IEnumerable<Wait> QueueArenaCommands()
    {
        foreach (var unit in battlers.FindAll(unit => (VantorArenaPreview.AutomateCommandsForCheck || unit.battlerTeam == BattlerTeam.Enemy) && unit.UsesActorBattleRules && unit.GetHp() > 0))
        {
            var command = BattleCommand.PickFirstUsableCommand(unit.GetBattleCommandPageAtk(0, 99).page);
            if (command == null) { OnNewBattleCommand(unit, BattleCommand.NewForFangyu(unit)); continue; }
            yield return Wait.Done(next => VantorArenaPreview.ResolveTargets(this, command, targets =>
            {
                command.targets = targets;
                next();
            }, aim: null));
            OnNewBattleCommand(unit, command);
        }
        ExecuteQueuedCommands();
    }

    /// <summary>What the commands of this round have left of an item.</summary>
    public int AvailableArenaItemCount(ItemInstance item) => Math.Max(0, item.num - commandingBattlers
        .Where(entry => entry.unit.battlerTeam == BattlerTeam.Player).SelectMany(entry => entry.commands)
        .Where(command => command?.itemInstance == item).Sum(VantorArenaControls.RequestedItemCount));

    /// <summary>Each side's wide tanks stand a little off their places, inside the picture.</summary>
    public void AlignArenaThunderTanks()
    {
        foreach (var unit in battlers)
        {
            if (unit.tankStat?.dipanId != DiamondTankPresentation.ThunderId || unit.Entity.Find(TankModel.Name) is not { } model) continue;
            model.LocalPosition = model.LocalPosition with { X = unit.battlerTeam == BattlerTeam.Player ? 0.28f : -0.28f };
            model.Get<ThunderBattleFrame>()?.KeepInFrame(battleCamera, 0.005f);
        }
    }
}
