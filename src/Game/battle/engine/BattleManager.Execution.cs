/*
 * Runs a round as a loop of callbacks over commandingBattlers. ExecuteQueuedCommands starts the
 * turns and sorts the list; HandleBattlerCommand takes the first entry through RunFirstEntry,
 * Dispatch and ExecActionOrFinish; OnFinishOneCommand checks deaths and calls HandleBattlerCommand
 * again, until the list is empty and BeginRoundTail follows. Dispatch numbers each command in
 * _flowCmdSeq, and _flowCmdClosedSeq holds the last number that was ended, which is how a second
 * ending is recognised. An action must call back or throw, or the loop stops.
 */
namespace Vantor;

/// <summary>
/// The second half of a round: one command after the other. Whatever fails ends its command and the round goes on; however many
/// report the end of a command, it ends once.
/// </summary>
public sealed partial class BattleManager
{
    public void ExecuteQueuedCommands()
    {
        _roundExecuting = true;
        if (LockstepWindow) TeamBattleClient.BroadcastCmdWindow("cmdClose", "");
        bool isExtraAction = WorldBossBreakBenefits.State?.InExtraAction == true;
        // An extra action is no new round, so turn starts, and with them fresh enemy actions, are
        // left out. Otherwise they come before the sorting, so that Order gets units with
        // refreshed speeds. The copy allows a turn start to change battlers.
        if (!isExtraAction) foreach (var unit in battlers.ToArray()) BeginTurnOf(unit);
        commandingBattlers = BattleInitiative.Order(commandingBattlers, WorldBossBattle.Active, !isExtraAction);
        foreach (var (unit, commands) in commandingBattlers)
            if (unit.UsesActorBattleRules && commands is [{ } first, ..]) Brace(unit, first.originType);
        HandleBattlerCommand();
    }

    void BeginTurnOf(Battler unit)
    {
        unit.OnBigTurnStart();
        unit.RefreshTurnSpeed();
        if (!IsLocalEnemy(unit)) return;
        // Without a config an enemy starts from 1 action before the two buff functions change the
        // count. The null command below only holds the enemy's place in the order; ChooseActions
        // replaces it when the turn comes.
        unit.actionTimersLeft = BuffUtil.legend_gaosu2(BuffUtil.ciguanhua2(unit.enemyConfig?.commandTimers ?? 1, unit), unit);
        OnNewBattleCommand(unit, null);
    }

    static bool IsLocalEnemy(Battler unit) => unit.battlerTeam == BattlerTeam.Enemy && !TeamBattleClient.IsRemoteControlled(unit);

    /// <summary>Who defends or covers does so before anybody acts.</summary>
    static void Brace(Battler unit, BattleCommanType kind)
    {
        if (kind == BattleCommanType.Fangyu) unit.AddBuff(BuffID.fangyu, 1);
        else if (kind == BattleCommanType.Yanhu) unit.AddBuff(BuffID.yanhu, 1);
    }

    /// <summary>Goes on to the next command, or to the end of the round.</summary>
    public void HandleBattlerCommand()
    {
        // Once the settlement has begun, neither another command nor the round tail may start.
        if (_settleStarted)
        {
            if (commandingBattlers.Count > 0) Log.Info($"[Battle] 本场已在结算 → 丢掉本回合剩余 {commandingBattlers.Count} 条指令（不再派发、也不开新的出招窗）");
            commandingBattlers.Clear();
            return;
        }
        // True means that a command window has just been opened for an extra action, so this pass
        // must not start anything else.
        if (WbAdvanceExtraAction()) return;
        if (commandingBattlers.Count > 0) StartRoutine(RunFirstEntry());
        else BeginRoundTail();
    }

    IEnumerable<Wait> RunFirstEntry()
    {
        // The entry is only looked at here. With commands A and B it is passed three times: A
        // runs, B runs, then the empty list ends the turn and Skip removes the entry.
        var (unit, commands) = commandingBattlers[0];
        if (SkipMessage(unit) is { } message)
        {
            commandingBattlers.RemoveAt(0);
            BattleMsgPanel.instance.Open(message, false, HandleBattlerCommand, false);
            yield break;
        }
        bool isLocalEnemy = IsLocalEnemy(unit);
        if (unit.GetHp() <= 0 || isLocalEnemy && (unit.GetBuffNum(BuffID.beituxi) != null || unit.GetBuffNum(BuffID.sleep) != null)) { Skip(); yield break; }

        if (isLocalEnemy)
        {
            yield return Wait.PhysicsStep;
            // ChooseActions sets actionTimersLeft to 0, so the next pass runs what was chosen and
            // does not choose again.
            if (unit.actionTimersLeft >= 1) { ChooseActions(unit, commands); HandleBattlerCommand(); yield break; }
        }
        if (commands.Count == 0)
        {
            if (!isLocalEnemy) BuffUtil.ClearOnBattlerTurnEnd();
            Skip();
            yield break;
        }
        // The list can change during this step, so Dispatch checks the entry again.
        yield return Wait.PhysicsStep;
        Dispatch(unit, commands, isLocalEnemy);

        void Skip()
        {
            // Entries are matched by their list object, so another entry of the same unit stays.
            commandingBattlers.RemoveAll(entry => entry.commands == commands);
            HandleBattlerCommand();
        }
    }

    /// <summary>Why a unit cannot act at all; none when it can, or has fallen.</summary>
    static string? SkipMessage(Battler unit)
    {
        if (WorldBossBattle.IsActorFrozen(unit))
        {
            // Asking has an effect: the frozen turn is noted, so SkipMessage belongs only where
            // the turn is really skipped.
            WorldBossBreakBenefits.NoteFrozenSkip(unit);
            return unit.GetBattlerName() + "被冻结，无法行动。";
        }
        return unit is { UsesActorBattleRules: true, actorStat: { paralyzed: true, hp: >= 1 } } ? unit.GetPersonName() + "麻痹了，无法行动。" : null;
    }

    /// <summary>An enemy decides when its turn comes. What it chooses last runs first.</summary>
    void ChooseActions(Battler unit, List<BattleCommand?> placeholder)
    {
        commandingBattlers.RemoveAll(entry => entry.commands == placeholder);
        int count = unit.actionTimersLeft;
        unit.actionTimersLeft = 0;
        for (int i = 0; i < count; i++)
        {
            var actions = unit.enemyConfig is { enemyActionObj.Count: > 0 } config ? config.enemyActionObj : DefaultEnemyActions();
            // With 3 actions, i runs 0, 1, 2 and each goes to the front, so the one from i = 2
            // acts first; only that one may be the foretold action. A fixed unit takes its queued
            // actions instead.
            var action = actions == null ? null : WorldBossBattle.IsFixed(unit) ? WorldBossBattle.QueuedAction(i) : Any(actions, mayForetell: i == count - 1 && ForetoldAction.MayOpen(unit));
            if (action != null) OnAddBattleCommandToFirst(unit, BattleCommand.NewForEnmeyAction(unit, action));
            else Log.Warning($"[Battle] 敌方 {unit.GetBattlerName()} 没有可用动作对象（敌群配置缺 enemyActionObj，连兜底招式都读不到）→ 这一发跳过，不让回合卡死");
        }
    }

    /// <summary>What was foretold opens the round, and comes once.</summary>
    static Entity Any(List<Entity> actions, bool mayForetell)
    {
        if (actions.Find(action => action?.Get<ForetoldAction>() != null) is { } foretold)
        {
            if (mayForetell) return foretold;
            // FindAll builds a new list, so the configured one keeps its foretold action.
            actions = actions.FindAll(action => action != foretold);
        }
        return actions[Dice.Range(0, actions.Count)];
    }

    void Dispatch(Battler unit, List<BattleCommand?> commands, bool isLocalEnemy)
    {
        if (commands is not [{ } command, ..] || !commandingBattlers.Exists(entry => entry.commands == commands))
        {
            Log.Warning($"[Battle] {(isLocalEnemy ? "敌方" : "")}指令在等帧期间被清空 → 跳过这条派发、继续流转（原行为=回合协程抛 ArgumentOutOfRange 停摆）");
            commandingBattlers.RemoveAll(entry => entry.commands == commands);
            HandleBattlerCommand();
            return;
        }
        int number = ++_flowCmdSeq;
        bool failed = false;
        try { if (isLocalEnemy) RunEnemyAction(unit, command); else HandleActionPlayer(command); }
        catch (Exception error)
        {
            failed = true;
            Log.Error(isLocalEnemy
                ? $"[Battle] ★敌方指令派发抛异常 → 摘掉这条并继续流转（原行为=整场卡死） who={unit.GetBattlerName()} err={error.Message}"
                : $"[Battle] ★玩家指令派发抛异常 → 摘掉这条并继续流转（原行为=整场卡死） user={command.user?.GetBattlerName() ?? "?"} type={command.originType} err={error.Message}", error);
        }
        // Removed even after a failure, so the command cannot run twice. If the exception came
        // before any ending, its number is still open and the next line ends the command.
        commands.Remove(command);
        if (failed && _flowCmdClosedSeq != number) StartRoutine(OnFinishOneCommand());
    }

    void RunEnemyAction(Battler unit, BattleCommand command)
    {
        var template = command.enemyActionObj;
        var actionName = ActionName(template);
        Log.Info($"[TeamBattle] 主机广播 act 敌方动作对象 {template?.Name ?? "(空)"} who={unit.GetBattlerName()}");
        if (WorldBossBattle.IsFixed(unit)) TeamBattleClient.BroadcastAct(unit, "worldBossAction", template?.Name ?? "", actObj: actionName);
        else TeamBattleClient.BeginDeferredEnemyAct(unit, command, template?.Name ?? "", actionName);
        ExecActionOrFinish(template, command, null, "敌方动作");
    }

    static string ActionName(Entity? template) => template?.Get<I_Action>()?.GetType().Name ?? template?.Name ?? "";

    /// <param name="onDone">None ends the command.</param>
    /// <param name="what">Names the command in the log.</param>
    public void ExecActionOrFinish(Entity? actionObj, BattleCommand bc, Action? onDone, string what)
    {
        onDone ??= () => StartRoutine(OnFinishOneCommand());
        // Kept for OnFinishOneCommand, which hands it to AfterAction, so it must be set before
        // onDone can run.
        _executingCommand = bc;
        BattleEventLog.AddAct(bc);
        if (actionObj?.Get<I_Action>() is not { } action)
        {
            Log.Warning($"[Battle] 动作对象缺失 → 跳过行动演出并直接结束这条指令（防止卡死）：{what} id={bc.itemInstance?.id ?? bc.originId ?? "?"} go={actionObj?.Name ?? "(null)"}"
                + "（该物品多半是热更注册的裸对象，给它配一个带 I_Action 的 prefab 就不会再走这条兜底）");
            onDone();
            return;
        }
        bool ended = false;
        try
        {
            WorldBossBreakBenefits.BeforeAction(bc);
            action.Excute(bc, Once);
        }
        catch (Exception error)
        {
            Log.Error($"[Battle] ★动作执行抛异常 → 收尾这条指令并让回合继续流转（原行为=整场卡死） act={action.GetType().Name} who={bc.user?.GetBattlerName() ?? "?"} err={error.Message}", error);
            Once();
        }

        // The action's callback and the catch share ended. An action that calls back and then
        // throws reaches Once twice, but onDone runs only the first time.
        void Once()
        {
            if (ended) Log.Warning("[Battle] 一条指令被重复收尾（动作脚本既抛了异常、演出协程又回调了一次）→ 忽略后一次");
            else { ended = true; onDone(); }
        }
    }

    public IEnumerable<Wait> OnFinishOneCommand()
    {
        var command = _executingCommand;
        _executingCommand = null;
        // Say command 8 runs while 7 is closed: the first ending sets the closed number to 8, and
        // a second one finds 8 on both sides and stops.
        if (_flowCmdSeq == _flowCmdClosedSeq)
        {
            Log.Warning($"[Battle] 第 {_flowCmdSeq} 号指令被重复收尾 → 只推进一次流转");
            yield break;
        }
        _flowCmdClosedSeq = _flowCmdSeq;
        if (command != null) WorldBossBreakBenefits.AfterAction(this, command);
        NoteFlowBeat();
        // When an action ends at once, this pause lets Dispatch take the command off its list
        // before the next pass reads it.
        yield return Wait.Seconds(0.1f);

        bool goneOn = false;
        // CheckDeath does not call GoOn when the deaths end the battle. If the exception comes
        // from inside GoOn, goneOn is already true and the loop is not started a second time.
        try { CheckDeath(GoOn); }
        catch (Exception error)
        {
            Log.Error($"[Battle] ★死亡结算抛异常 → 继续推进流转（原行为=整场卡死）err={error.Message}", error);
            if (!goneOn) GoOn();
        }

        void GoOn()
        {
            goneOn = true;
            HandleBattlerCommand();
        }
    }

    /// <summary>For enemies that have none of their own.</summary>
    public static List<Entity>? DefaultEnemyActions()
    {
        if (_defaultEnemyActions == null)
        {
            // Set before loading, so a prefab that is not found is not looked for again; the empty
            // list then reads as none. Callers share this list and must not change it.
            _defaultEnemyActions = [];
            if (HotRes.LoadPrefab("Prefab/Action", "Action_EnemyNormalAtk") is { } action) _defaultEnemyActions.Add(action);
        }
        return _defaultEnemyActions.Count > 0 ? _defaultEnemyActions : null;
    }

    /// <summary>True while a benefit of the world-boss fight grants a unit another action. The enemies wait for it.</summary>
    public bool WbAdvanceExtraAction()
    {
        if (!WorldBossBreakBenefits.Host || WorldBossBreakBenefits.State is not { } benefits) return false;
        if (wbHeldEnemyCommands != null)
        {
            // Held enemy commands mean that an extra action is under way. Its own commands run
            // first; after the last one the enemies' list is put back.
            if (commandingBattlers.Count > 0) return false;
            benefits.FinishExtraAction();
            (commandingBattlers, wbHeldEnemyCommands) = (wbHeldEnemyCommands, null);
            WorldBossBattle.BroadcastMechanics();
        }
        // The party finishes its queued commands before an extra action is granted.
        if (commandingBattlers.Exists(entry => entry.unit.battlerTeam == BattlerTeam.Player)) return false;
        while (benefits.ExtraCount > 0 && benefits.BeginExtraAction() is { Length: > 0 } key)
        {
            var unit = battlers.Find(unit => TeamBattleClient.WhoOf(unit) == key);
            // A benefit whose unit is missing, fallen or frozen is finished without a window, and
            // the next one is tried.
            if (unit == null || unit.GetHp() < 1 || WorldBossBattle.IsActorFrozen(unit)) { benefits.FinishExtraAction(); continue; }
            (wbHeldEnemyCommands, commandingBattlers) = (commandingBattlers, []);
            WorldBossBattle.BroadcastMechanics();
            OpenRoundCommandWindow();
            return true;
        }
        return false;
    }

    // ---- The last attack of a member, which the menu offers again ----
    public static void RecordLastAtkBC(string actorId, BattleCommand? battleCommand)
    {
        if (battleCommand == null) lastAtkBCDic.Remove(actorId);
        else lastAtkBCDic[actorId] = battleCommand;
    }
    /// <summary>None when the member can no longer do it.</summary>
    public static BattleCommand? GetLastAtkBC(string actorId)
    {
        if (!lastAtkBCDic.TryGetValue(actorId, out var last) || last.actorStat is not { } member || member.id != actorId) return null;
        var tank = string.IsNullOrEmpty(member.tankId) ? null : SaveManager.GetSavePlayer()?.GetTankStatById(member.tankId);
        // A tank item must still be in the member's present tank, and a human weapon among the
        // first three equipped things. Without a tank both tank cases fail; other kinds need no
        // such check.
        bool stillHeld = last.originType switch
        {
            BattleCommanType.TankComputer => tank?.computer.Contains(last.itemInstance) == true,
            BattleCommanType.TankWeapon => tank?.holes.Contains(last.itemInstance) == true,
            BattleCommanType.HumanWeapon => member.equiped[..3].Contains(last.itemInstance),
            _ => true,
        };
        return stillHeld ? last : null;
    }
}
