namespace Vantor;

/// <summary>The first half of a round: every unit of the party gets its command, and the last one can be taken back.</summary>
public sealed partial class BattleManager
{
    public void OnBattleStartPlayerOperation()
    {
        if (_matePlaybackWaiting || _settleStarted) return;
        ApplyRestoreAtBattleStart();
        if (turnNum > 0)
        {
            CountBattleSides(out int enemies, out int party);
            if (enemies == 0 && TrySettleBattle(enemies, party)) return;
        }
        turnNum++;
        if (ViewerMode) Log.Info($"[Battle] 观众模式：本机不走大回合出招流程（点名/开窗/读秒都归服务端）turn={turnNum}");
        else if (!WaitMatePlaybackBeforeNextRound()) OpenRoundCommandWindow();
    }

    public void OpenRoundCommandWindow()
    {
        _roundTailPending = false;
        TeamBattleClient.BroadcastTurnStart(turnNum);
        BeginCommandPhase();
        if (BattleRules.LocalArena) { OpenArenaCommandWindow(); return; }
        BattleSnapshotFeature.NoteTurnStart(this);
        if (TeamBattleClient.ConsumeAbortAtTurn() || NextCommandBattler() is not { } unit) return;
        if (TeamBattleClient.IsRemoteControlled(unit)) AskMate(unit);
        else if (IsAiTakeover(unit))
        {
            BattleMsgPanel.instance.Close();
            AutoConfirm(unit, true);
        }
        else AskPlayer(unit);
    }

    void AskPlayer(Battler? unit)
    {
        BattleMenuPanel.instance.Active(unit);
        BattleMsgPanel.instance.Close();
        StartIdleTimer(unit);
    }

    /// <summary>It is a team-mate's turn, here or in the window that all share.</summary>
    public void AskMate(Battler unit)
    {
        var who = TeamBattleClient.WhoOf(unit);
        if (TeamBattleClient.IsMateOffline(TeamBattleClient.OwnerOf(unit)))
        {
            Log.Info($"[TeamBattle] 队友已确认掉线 → 大回合入口直接托管{who}");
            AutoConfirm(unit, true);
        }
        else if (AutoRestRemotePhase) AutoConfirmMate(unit);
        else if (!LockstepWindow)
        {
            TeamBattleClient.BroadcastAct(unit, "yourTurn", "");
            StartIdleTimer(unit);
        }
        else if (GetPlayerBattlerThatNoCommand() is { Entity.Shown: true } own)
        {
            Log.Info($"[TeamBattle] ★锁步共享窗：这一趟轮到的是**队友单位** {who} ⇒ 不就此收手，继续给**本机**开出招菜单：下一位={TeamBattleClient.WhoOf(own)}");
            AskPlayer(own);
        }
        else
        {
            Log.Info($"[TeamBattle] ★锁步共享窗：这一趟轮到队友单位 {who}，而**本机已没有待指挥单位**（都交完/都阵亡）⇒ 保留读秒，等队友出招");
            StartIdleTimer(unit);
        }
    }

    void AutoConfirmMate(Battler unit)
    {
        Log.Info($"[TeamBattle] 队友已超时 → 替队友自动出招（整队）{TeamBattleClient.WhoOf(unit)}");
        AutoConfirm(unit, true);
    }

    public void BeginCommandPhase()
    {
        ShowDesertRoundTrait();
        WorldBossBattle.BeginRound(this, turnNum);
        WorldBossRemnant.BeginRound(this, turnNum);
        LockstepWindow = IsInRoom && TeamBattleClient.HasRemoteMate && TeamBattleClient.RemoteSupportsLockstep;
        _roundExecuting = false;
        TeamBattleClient.FlushDeferredEnemyActIfAny("新大回合开始（cmdOpen 之前，避免旧 act 排在窗口后面）");

        bool hasCountdown = !SoloNoTimeout();
        (_phaseTimerActive, _phaseRemain, _phaseRemoteTurn, _idleBattler) = (hasCountdown, hasCountdown ? IdleWindowSec() : 0, false, null);
        AutoRestOfPhase = AutoRestRemotePhase = false;
        (_tipOn, _tipExecuting, _tipWaitRemote, _tipExecElapsed, _flowStuckSec) = (hasCountdown, false, false, 0, 0);
        if (!hasCountdown)
        {
            ClearWaitMateTip();
            HideIdleTip();
            return;
        }
        TipShow(true);
        TeamBattleClient.BroadcastState();
        if (!LockstepWindow) return;
        TeamBattleClient.BroadcastCmdWindow("cmdOpen", "");
        Log.Info("[TeamBattle] ★锁步收招：本轮开**共享指令窗**（双方同时选招，收齐 N/N 才一次结算）");
        LogRosterOnce("共享指令窗开启");
        _sharedWindowOpenedAt = (float)GameTime.Unscaled;
        RefreshCommandCounts(true);
    }

    static bool IsInRoom => TeamBattleClient.CurrentRoomId != 0;

    // ---- Whose turn it is ----
    /// <summary>Whose menu opens next; none when all have their commands.</summary>
    public Battler? NextCommandBattler() =>
        LockstepWindow ? FirstPlayerBattlerThatNoCommand(false) ?? FirstPlayerBattlerThatNoCommand(true) : GetPlayerBattlerThatNoCommand();
    public Battler? GetPlayerBattlerThatNoCommand() => FirstInOrder(unit => unit.battlerTeam == BattlerTeam.Player);
    /// <param name="wantRemote">A team-mate's unit instead of an own one.</param>
    public Battler? FirstPlayerBattlerThatNoCommand(bool wantRemote) => FirstInOrder(unit =>
        IsCommanded(unit) && TeamBattleClient.IsRemoteControlled(unit) == wantRemote && !TeamBattleRemote.IsUploadedThisRound(unit));
    public Battler? GetRemoteBattlerThatNoCommand() => FirstPlayerBattlerThatNoCommand(true);

    Battler? FirstInOrder(Func<Battler, bool> fits) =>
        battlers.Where(unit => fits(unit) && !HasEntry(unit) && WorldBossBreakBenefits.CanCommand(unit)).MinBy(unit => unit.sort);
    bool HasEntry(Battler unit) => commandingBattlers.Exists(entry => entry.unit == unit);
    static bool IsCommanded(Battler unit) => unit.battlerTeam == BattlerTeam.Player || BattleRules.PvpMode && TeamBattleClient.IsRemoteControlled(unit);

    public void RefreshCommandCounts(bool broadcast)
    {
        _cmdMineDone = _cmdMineTotal = _cmdMateDone = _cmdMateTotal = 0;
        foreach (var unit in battlers)
        {
            if (!IsCommanded(unit) || !WorldBossBreakBenefits.CanCommand(unit)) continue;
            int done = HasEntry(unit) ? 1 : 0;
            if (TeamBattleClient.IsRemoteControlled(unit)) (_cmdMateTotal, _cmdMateDone) = (_cmdMateTotal + 1, _cmdMateDone + done);
            else (_cmdMineTotal, _cmdMineDone) = (_cmdMineTotal + 1, _cmdMineDone + done);
        }
        if (broadcast) TeamBattleClient.BroadcastCmdWindow("cmdProgress", $"{_cmdMineDone}/{_cmdMineTotal}");
    }
    void TellCommandCounts() { if (LockstepWindow && IsInRoom) RefreshCommandCounts(true); }

    // ---- The queue ----
    /// <param name="battleCommand">None for an enemy, which chooses when its turn comes.</param>
    public void OnNewBattleCommand(Battler user, BattleCommand? battleCommand)
    {
        if (!WorldBossBreakBenefits.CanCommand(user) || MirrorBattleProduct.SubmitFromUI(user, battleCommand)) return;
        if (battleCommand != null && TeamBattleRemote.TryUploadCommand(user, battleCommand)) return;
        int entry = commandingBattlers.FindIndex(entry => entry.unit == user);
        if (entry >= 0) commandingBattlers[entry].commands.Add(battleCommand);
        else commandingBattlers.Add((user, [battleCommand]));
        TellCommandCounts();
    }

    /// <summary>Gives the unit that can choose again.</summary>
    public Battler? CancelLastPlayerCommond()
    {
        if (TeamBattleClient.RemoteSyncMode && !IsInRoom && TeamBattleRemote.TryCancelLastUpload(this, out var undone)) return undone;
        int last = commandingBattlers.FindLastIndex(entry => entry.unit.Exists() && !TeamBattleClient.IsRemoteControlled(entry.unit));
        if (last < 0) return null;
        var unit = commandingBattlers[last].unit;
        commandingBattlers.RemoveAt(last);
        TellCommandCounts();
        return unit;
    }

    public void ClearBattlerCommand(Battler user)
    {
        commandingBattlers.RemoveAll(entry => entry.unit == user);
        TellCommandCounts();
    }
    public void OnAddBattleCommandToFirst(Battler user, BattleCommand bc) { bc.user = user; commandingBattlers.Insert(0, (user, [bc])); }
    public void OnAddBattleCommandToLast(Battler user, BattleCommand bc) { bc.user = user; commandingBattlers.Add((user, [bc])); }

    /// <summary>The player has confirmed the whole round. Works once a round.</summary>
    public void OnPlayerOkAllCommand()
    {
        bool isCommandRunning = _flowCmdSeq > 0 && _flowCmdSeq != _flowCmdClosedSeq;
        if (isCommandRunning || AnyEnemyCommandQueued())
        {
            Log.Warning($"[Battle] 这一轮已经开过打/上一轮尚未收尾 → 忽略本次\"再开打\"（防止一轮塞进两套敌人指令 / 重掷速度）〔令牌={_flowCmdClosedSeq}/{_flowCmdSeq} 敌人指令在队={AnyEnemyCommandQueued()}〕");
            return;
        }
        if (!BattleRules.LocalArena) { ExecuteQueuedCommands(); return; }
        if (_roundExecuting) return;
        _roundExecuting = true;
        if (VantorArenaPreview.InOnlineMatch)
            VantorArenaPreview.SubmitOnlineRound(this, [.. commandingBattlers.Where(entry => entry.unit.battlerTeam == BattlerTeam.Player).SelectMany(entry => entry.commands).OfType<BattleCommand>()]);
        else StartRoutine(QueueArenaCommands());
    }

    // ---- Around it ----
    public void ShowDesertRoundTrait()
    {
        if (desertTraitShownTurn >= turnNum) return;
        desertTraitShownTurn = turnNum;
        WorldBossVehicleSkins.ShowDesertRoundTrait(this);
    }
    /// <summary>A menu that fails to open does not stop the round.</summary>
    public void OpenCommandMenuSafe(Battler? b)
    {
        try { BattleMenuPanel.instance.Active(b); }
        catch (Exception error) { Log.Warning($"[Battle] 选招菜单打开失败（已隔离，不影响流转）：{error.Message}"); }
    }
    public void HideBattleTip()
    {
        (_tipOn, _tipExecuting, _tipWaitRemote, _tipExecElapsed, _flowStuckSec) = (false, false, false, 0, 0);
        ClearWaitMateTip();
        HideIdleTip();
    }

    protected override void FrameTick()
    {
        MirrorBattleGate.Tick();
        TickTokenGuard();
        TickSettleGuard();
        TickIdleTimer();
        WatchFlow();
        if (ViewerMode) TickServerDrivenTip();
        TeamBattleClient.BattleTick();
    }
}
