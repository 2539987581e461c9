namespace Vantor;

/// <summary>Shows an action that was decided elsewhere: it hits nobody and uses nothing up.</summary>
public sealed partial class BattleManager
{
    /// <summary>False when a newer one has taken its place.</summary>
    public static bool IsCurrentArenaReplay(BattleCommand command) => _replayOnly && instance._executingCommand == command;
    public static bool IsArenaVisualReplay => _replayOnly && VantorArenaPreview.InOnlineMatch;

    /// <summary>False when there is nothing to show; then nobody calls back.</summary>
    /// <param name="recordedShots">None for as many as the weapon fires.</param>
    /// <param name="followUp">An earlier shot of the same action has been shown.</param>
    /// <param name="goesOn">A later one will be.</param>
    public bool ReplayActionVisual(Battler actor, int actionKind, string? actionId, Battler? target, Action completed, List<Battler>? recordedTargets, int? recordedShots, bool followUp, bool goesOn = false)
    {
        var (kind, isUnarmed) = ((BattleCommanType)actionKind, actionId == "");
        if ((isUnarmed ? playerEmptyAction?.Get<I_Action>() : DataUtil.itemDataDic.GetValueOrDefault(actionId ?? "")?.Get<I_Action>()) is not { } action) return false;
        var command = kind switch
        {
            // What is thrown or loaded belongs to its owner, or is used up already.
            BattleCommanType.HumanItem or BattleCommanType.HumanSkill => BattleCommand.NewForHumanItem(actor, new(actionId!, 1, false, 0, 0)),
            BattleCommanType.TankAmmo => BattleCommand.NewForAmmo(actor, new(actionId!, 1, false, 0, 0)),
            _ when isUnarmed => BattleCommand.NewForHumanWeapon(actor, null),
            _ => actor.GetBattleCommandPageAtk(0, 99).page.Find(command => command.originId == actionId),
        };
        if (command == null)
        {
            Log.Warning($"[Battle][Replay] 建不出这条指令（id={actionId}：缺少回放所用的装备）");
            return false;
        }
        (command.arenaReplay, command.arenaReplayShotCount, command.arenaReplayFollowUp, command.arenaReplayGoesOn) = (true, recordedShots, followUp, goesOn);
        command.itemInstance = command.itemInstance?.Copy();
        command.targets = recordedTargets ?? (target == null ? command.targets : [target]);
        return Replay(action, command, completed);
    }

    /// <summary>The same for what an enemy does.</summary>
    public bool ReplayEnemyAction(Battler enemy, string actionName, List<Battler>? targets, Action completed)
    {
        var template = enemy.enemyConfig?.enemyActionObj.Find(own => own?.Name == actionName) ?? HotRes.LoadPrefab("Prefab/Action", actionName);
        if (template?.Get<I_Action>() is not EnemyAction action) return false;
        var command = BattleCommand.NewForEnmeyAction(enemy, template);
        (command.arenaReplay, command.targets) = (true, BattleCommand.FilterTargets(targets));
        return Replay(action, command, completed);
    }

    bool Replay(I_Action action, BattleCommand command, Action completed)
    {
        _executingCommand = command;
        try { action.Excute(command, () => { if (_executingCommand == command) { EndArenaReplayAction(); completed(); } }); }
        catch (Exception error)
        {
            EndArenaReplayAction();
            Log.Warning("[Battle][Replay] 动作复播抛异常（已隔离）：" + error.Message);
            return false;
        }
        return true;
    }

    public void EndArenaReplayAction() => _executingCommand = null;
}
