/*
 * Opens a round and gathers its commands in commandingBattlers. OnBattleStartPlayerOperation
 * counts the turn, and OpenRoundCommandWindow starts the phase and asks the next unit: through a
 * team-mate, automatically or by menu. OnNewBattleCommand files the answer, and a unit with an
 * entry is no longer asked. OnPlayerOkAllCommand hands the queue on to be run, and
 * BeginCommandPhase makes the state ready for the next round.
 */
namespace Vantor;

/// <summary>The first half of a round: every unit of the party gets its command, and the last one can be taken back.</summary>
public sealed partial class BattleManager
{
    public void OnBattleStartPlayerOperation()
    {
        // Leaves before the turn is counted, so a call that comes too early does not use up a
        // round number.
        if (_matePlaybackWaiting || _settleStarted) return;
        ApplyRestoreAtBattleStart();
        // Not checked before the first round. Later, a side without enemies ends the battle here
        // only if settling succeeds.
        if (turnNum > 0)
        {
            CountBattleSides(out int enemies, out int party);
            if (enemies == 0 && TrySettleBattle(enemies, party)) return;
        }
        turnNum++;
        // A viewer counts the turn but opens no window. Otherwise the window opens here only when
        // there is no playback to wait for.
        if (ViewerMode) Log.Info($"[Battle] 观众模式：本机不走大回合出招流程（点名/开窗/读秒都归服务端）turn={turnNum}");
        else if (!WaitMatePlaybackBeforeNextRound()) OpenRoundCommandWindow();
    }

    public void OpenRoundCommandWindow()
    {
        _roundTailPending = false;
        TeamBattleClient.BroadcastTurnStart(turnNum);
        // Comes before the arena branch, so arena rounds get the same start, and before
        // NextCommandBattler, which reads LockstepWindow.
        BeginCommandPhase();
        if (BattleRules.LocalArena) { OpenArenaCommandWindow(); return; }
        BattleSnapshotFeature.NoteTurnStart(this);
        // Nobody left to ask: no menu opens.
        if (NextCommandBattler() is not { } unit) return;
        if (TeamBattleClient.IsRemoteControlled(unit)) AskMate(unit);
        else if (IsAiTakeover(unit))
        {
            BattleMsgPanel.instance.Close();
            AutoConfirm(unit);
        }
        else AskPlayer(unit);
    }

    void AskPlayer(Battler? unit)
    {
        BattleMenuPanel.instance.Active(unit);
        BattleMsgPanel.instance.Close();
    }

    /// <summary>All own units have their commands; those of a mate are still to come.</summary>
    public void AskMate(Battler unit)
    {
        // In lockstep no single call goes out, because cmdOpen has already opened the window for
        // the mate.
        if (AutoRestOfPhase || IsAiTakeover(unit)) AutoConfirm(unit);
        else if (!LockstepWindow) TeamBattleClient.BroadcastAct(unit, "yourTurn", "");
    }

    public void BeginCommandPhase()
    {
        ShowDesertRoundTrait();
        WorldBossBattle.BeginRound(this, turnNum);
        WorldBossRemnant.BeginRound(this, turnNum);
        // Settled anew each round; all three conditions must hold. It decides below whether
        // cmdOpen is sent, and in NextCommandBattler that own units come before a mate's.
        LockstepWindow = TeamBattleClient.IsHostMode && TeamBattleClient.HasRemoteMate && TeamBattleClient.RemoteSupportsLockstep;
        // Lets OnPlayerOkAllCommand start an arena round again.
        _roundExecuting = false;
        // Must precede cmdOpen, or an old act would reach the mate behind the new window.
        TeamBattleClient.FlushDeferredEnemyActIfAny("新大回合开始（cmdOpen 之前，避免旧 act 排在窗口后面）");
        BeginIdleWindow();
        TeamBattleClient.BroadcastState();
        if (LockstepWindow) TeamBattleClient.BroadcastCmdWindow("cmdOpen", "");
        BattleServer.Instance?.OpenRound(this);
    }

    // ---- Whose turn it is ----
    /// <summary>Whose menu opens next; none when all have their commands.</summary>
    public Battler? NextCommandBattler() =>
        LockstepWindow ? FirstPlayerBattlerThatNoCommand(false) ?? FirstPlayerBattlerThatNoCommand(true) : GetPlayerBattlerThatNoCommand();
    public Battler? GetPlayerBattlerThatNoCommand() => FirstInOrder(unit => unit.battlerTeam == BattlerTeam.Player);
    /// <param name="wantRemote">A team-mate's unit instead of an own one.</param>
    public Battler? FirstPlayerBattlerThatNoCommand(bool wantRemote) => FirstInOrder(unit =>
        IsCommanded(unit) && TeamBattleClient.IsRemoteControlled(unit) == wantRemote && !TeamBattleRemote.IsUploadedThisRound(unit));
    public Battler? GetRemoteBattlerThatNoCommand() => FirstPlayerBattlerThatNoCommand(true);

    /// <summary>
    /// The lowest sort among fitting units that have no entry and may command; null when none is
    /// left.
    /// </summary>
    Battler? FirstInOrder(Func<Battler, bool> fits) =>
        battlers.Where(unit => fits(unit) && !HasEntry(unit) && WorldBossBreakBenefits.CanCommand(unit)).MinBy(unit => unit.sort);
    /// <summary>
    /// An entry counts even when its command is null, as for an enemy that has yet to choose.
    /// </summary>
    public bool HasEntry(Battler unit) => commandingBattlers.Exists(entry => entry.unit == unit);
    /// <summary>
    /// The player's team, and in PvP also remote units of the other side.
    /// </summary>
    static bool IsCommanded(Battler unit) => unit.battlerTeam == BattlerTeam.Player || BattleRules.PvpMode && TeamBattleClient.IsRemoteControlled(unit);

    // ---- The queue ----
    /// <param name="battleCommand">None for an enemy, which chooses when its turn comes.</param>
    public void OnNewBattleCommand(Battler user, BattleCommand? battleCommand)
    {
        // The order matters: a unit that may not command is dropped, then the mirror battle and
        // the upload may each take the command. Only what neither takes enters the local queue.
        if (!WorldBossBreakBenefits.CanCommand(user) || MirrorBattleProduct.SubmitFromUI(user, battleCommand)) return;
        if (battleCommand != null && TeamBattleRemote.TryUploadCommand(user, battleCommand)) return;
        // A further command joins the unit's first entry, so it keeps one place in the queue.
        int entry = commandingBattlers.FindIndex(entry => entry.unit == user);
        if (entry >= 0) commandingBattlers[entry].commands.Add(battleCommand);
        else commandingBattlers.Add((user, [battleCommand]));
    }

    /// <summary>Gives the unit that can choose again.</summary>
    public Battler? CancelLastPlayerCommond()
    {
        // An uploaded command is not in the local queue, so it is taken back first; only if that
        // fails is the queue searched.
        if (TeamBattleClient.RemoteSyncMode && TeamBattleRemote.TryCancelLastUpload(out var undone)) return undone;
        // Skips mates' entries and units that are gone. The whole entry is removed, with every
        // command the unit had given.
        int last = commandingBattlers.FindLastIndex(entry => entry.unit.Exists() && !TeamBattleClient.IsRemoteControlled(entry.unit));
        if (last < 0) return null;
        var unit = commandingBattlers[last].unit;
        commandingBattlers.RemoveAt(last);
        return unit;
    }

    /// <summary>
    /// Takes out every entry of the unit, including those put in by the two methods below.
    /// </summary>
    public void ClearBattlerCommand(Battler user)
    {
        commandingBattlers.RemoveAll(entry => entry.unit == user);
    }
    /// <summary>
    /// Makes an entry of its own even if the unit has one, so a unit can stand in the queue more
    /// than once.
    /// </summary>
    public void OnAddBattleCommandToFirst(Battler user, BattleCommand bc) { bc.user = user; commandingBattlers.Insert(0, (user, [bc])); }
    public void OnAddBattleCommandToLast(Battler user, BattleCommand bc) { bc.user = user; commandingBattlers.Add((user, [bc])); }

    /// <summary>The player has confirmed the whole round. Works once a round.</summary>
    public void OnPlayerOkAllCommand()
    {
        // Opened 3 and closed 2 means a round is running; 3 and 3 means it has ended; 0 means none
        // was opened.
        bool isCommandRunning = _flowCmdSeq > 0 && _flowCmdSeq != _flowCmdClosedSeq;
        if (isCommandRunning || AnyEnemyCommandQueued())
        {
            Log.Warning($"[Battle] 这一轮已经开过打/上一轮尚未收尾 → 忽略本次\"再开打\"（防止一轮塞进两套敌人指令 / 重掷速度）〔令牌={_flowCmdClosedSeq}/{_flowCmdSeq} 敌人指令在队={AnyEnemyCommandQueued()}〕");
            return;
        }
        if (!BattleRules.LocalArena) { ExecuteQueuedCommands(); return; }
        // The arena has this second guard, since the round may be sent off or queued by a routine;
        // the flag stays set until the next command phase.
        if (_roundExecuting) return;
        _roundExecuting = true;
        if (VantorArenaPreview.InOnlineMatch)
            VantorArenaPreview.SubmitOnlineRound(this, [.. commandingBattlers.Where(entry => entry.unit.battlerTeam == BattlerTeam.Player).SelectMany(entry => entry.commands).OfType<BattleCommand>()]);
        else StartRoutine(QueueArenaCommands());
    }

    // ---- Around it ----
    public void ShowDesertRoundTrait()
    {
        // Shown at most once for a turn, even if the phase begins again with the same number.
        if (desertTraitShownTurn >= turnNum) return;
        desertTraitShownTurn = turnNum;
        WorldBossVehicleSkins.ShowDesertRoundTrait(this);
    }
    /// <summary>A menu that fails to open does not stop the round.</summary>
    public void OpenCommandMenuSafe(Battler? b)
    {
        // AskPlayer makes the same call without a catch, so there an error reaches the caller.
        try { BattleMenuPanel.instance.Active(b); }
        catch (Exception error) { Log.Warning($"[Battle] 选招菜单打开失败（已隔离，不影响流转）：{error.Message}"); }
    }
    protected override void FrameTick()
    {
        TickIdleTimer();
        WatchFlow();
        WatchResult();
        if (ViewerMode) TickServerDrivenTip();
        TeamBattleClient.BattleTick();
    }
}
