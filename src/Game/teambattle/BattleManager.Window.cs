namespace Vantor;

/// <summary>In a team nobody waits for ever: there is a time for all commands of a round, and then they are chosen. Alone, nothing of it runs.</summary>
public sealed partial class BattleManager
{
    public const float DefaultIdleTimeoutSec = 40;
    const float AutoConfirmWarnSec = 5;

    /// <summary>The team is choosing. What is left counts in seconds of real time.</summary>
    bool _phaseTimerActive;
    float _phaseRemain;
    bool _autoConfirmWarned;
    /// <summary>The round's time has begun anew for a mate who was away.</summary>
    bool _hasMoreTime;
    /// <summary>How often time ran out for a unit, and whose commands are chosen until the end of the battle for that.</summary>
    readonly Dictionary<Battler, int> _idleStreak = [];
    readonly HashSet<Battler> _aiTakeover = [];
    /// <summary>How long the round has been shown, in seconds of the game; none while the team chooses.</summary>
    float? _shownFor;
    Text? _idleTip;

    /// <summary>Time is up: commands are chosen for the rest, here and at the mate's.</summary>
    public bool AutoRestOfPhase { get; private set; }
    /// <summary>All players choose at the same time.</summary>
    public bool LockstepWindow { get; set; }

    /// <summary>Nobody waits for this player.</summary>
    public static bool SoloNoTimeout() =>
        BattleRules.LocalArena || RuntimeTuning.SoloNoTimeoutEnabled && !TeamBattleClient.HasRemoteMate && !TeamBattleClient.RemoteSyncMode;
    public static float IdleWindowSec() => RuntimeTuning.BattleCommandTimeoutSecEnabled ? Math.Clamp(RuntimeTuning.BattleCommandTimeoutSec, 5, 300) : DefaultIdleTimeoutSec;

    /// <summary>All of a round's commands share one time.</summary>
    public void BeginIdleWindow()
    {
        (AutoRestOfPhase, _autoConfirmWarned, _hasMoreTime, _toldProgress) = (false, false, false, "");
        (_phaseTimerActive, _phaseRemain, _shownFor) = (!SoloNoTimeout() && !ViewerMode, IdleWindowSec(), null);
    }

    public void EndCommandPhase()
    {
        (AutoRestOfPhase, _phaseTimerActive) = (false, false);
        _shownFor = SoloNoTimeout() || ViewerMode || _settleStarted ? null : 0;
        ShowIdleTip("");
    }

    void TickIdleTimer()
    {
        if (_shownFor is { } shown)
        {
            _shownFor = shown + GameTime.Delta;
            ShowIdleTip(_settleStarted ? "" : $"行动演出中：{(int)shown}s");
        }
        if (!_phaseTimerActive) return;
        _phaseRemain -= (float)GameTime.UnscaledDelta;
        int left = Math.Max(1, (int)MathF.Ceiling(_phaseRemain));
        bool isWaiting = FirstPlayerBattlerThatNoCommand(false) == null;
        TellProgress();
        if (isWaiting) ShowIdleTip($"等待队友下达指令：{left}s\n我 {Progress(ofMate: false)} · 队友 {Progress(ofMate: true)}");
        else ShowIdleTip($"本队出招倒计时：{left}s", isUrgent: left <= AutoConfirmWarnSec);
        if (_phaseRemain <= 0) OnPhaseTimeout();
        else if (_phaseRemain <= AutoConfirmWarnSec && !isWaiting && !_autoConfirmWarned)
        {
            _autoConfirmWarned = true;
            BattleMsgPanel.instance.OpenAuto($"未选择将自动出招（还有 {left} 秒）", true, null, 1.5f, false);
        }
    }

    // ---- How many units have their commands ----
    /// <summary>What the guest was told last, and what he has heard: "1/3".</summary>
    string _toldProgress = "", _hostsProgress = "";

    string Progress(bool ofMate)
    {
        if (ofMate && TeamBattleClient.RemoteSyncMode) return _hostsProgress;
        var units = battlers.FindAll(unit => IsCommanded(unit) && TeamBattleClient.IsRemoteControlled(unit) == ofMate && WorldBossBreakBenefits.CanCommand(unit));
        return $"{units.Count(unit => HasEntry(unit) || TeamBattleRemote.IsUploadedThisRound(unit))}/{units.Count}";
    }

    /// <summary>The guest cannot see what the host has chosen.</summary>
    void TellProgress()
    {
        if (!LockstepWindow || !TeamBattleClient.IsHostMode || Progress(ofMate: false) is var now && now == _toldProgress) return;
        _toldProgress = now;
        TeamBattleClient.BroadcastCmdWindow("cmdProgress", now);
    }

    public void HearProgress(string ofHost) => _hostsProgress = ofHost;

    /// <summary>The menu's flow goes on by itself from unit to unit.</summary>
    void OnPhaseTimeout()
    {
        _phaseTimerActive = false;
        if (isPause) return;
        AutoRestOfPhase = true;
        if (FirstPlayerBattlerThatNoCommand(false) is { } late)
        {
            int streak = _idleStreak[late] = _idleStreak.GetValueOrDefault(late) + 1;
            bool isTakenOver = streak >= (RuntimeTuning.AutoTakeoverStreak < 1 ? 3 : RuntimeTuning.AutoTakeoverStreak) && _aiTakeover.Add(late);
            BattleMsgPanel.instance.OpenAuto(isTakenOver ? $"{late.GetBattlerName()} 发呆太久，已进入自动战斗！" : "时间到，本队剩余角色自动出招！", true, null, 1.5f, false);
        }
        else if (TeamBattleClient.RemoteSyncMode) ShowIdleTip("等待队友下达指令\n已超时，稍后将自动出招");
        else BattleMsgPanel.instance.OpenAuto("队友超时，已自动出招！", true, null, 1.5f, false);
        BattleMenuPanel.instance.CloseMenus();
        BattleMenuPanel.instance.FlowNextCommand();
    }

    /// <summary>The player sees how long it can take at most.</summary>
    /// <param name="longest">In seconds. May change meanwhile.</param>
    IEnumerable<Wait> WaitForMate(string what, Func<bool> isOver, Func<double> longest)
    {
        double began = GameTime.Unscaled;
        while (!isOver() && began + longest() - GameTime.Unscaled is > 0 and var left)
        {
            ShowIdleTip($"{what}：{(int)Math.Ceiling(left)}s");
            yield return Wait.Frame;
        }
        ShowIdleTip("");
    }

    /// <summary>In the corner, in a team.</summary>
    void ShowIdleTip(string text, bool isUrgent = false)
    {
        if (_idleTip == null && text == "") return;
        _idleTip ??= Ui.Write(Ui.Ground(Ui.Box(BattleMenuPanel.instance.Entity.Parent, "Countdown"), "well"), size: TextSize.Small, align: Align.Center);
        (_idleTip.Content, _idleTip.Tint) = (text, isUrgent ? Palette.Rust4 : Palette.Rust6);
        Ui.Place(_idleTip.Entity, "TR", -30, -24, 480, text.Contains('\n') ? 108 : 66);
        _idleTip.Entity.On = text != "";
    }

    /// <summary>Chooses a command for the unit: its first weapon that works, else it defends.</summary>
    /// <param name="driveFlow">Then the menu goes on.</param>
    public void AutoConfirm(Battler unit, bool driveFlow = true)
    {
        var command = BattleCommand.PickFirstUsableCommand(unit.GetBattleCommandPageAtk(0, 99).page);
        if (command == null)
        {
            command = BattleCommand.NewForFangyu(unit);
            TeamBattleClient.TipSafe($"{unit.GetBattlerName()}：没有可用武器，本回合自动防御");
        }
        if (command.targets != null || command.originType == BattleCommanType.Fangyu) Queue(command.targets);
        else ActionUtil.GetRandomTargetsForBC(command, Queue, null);

        void Queue(List<Battler>? targets)
        {
            command.targets ??= targets;
            OnNewBattleCommand(unit, command);
            if (driveFlow) BattleMenuPanel.instance.OnCommandGetTarget(command, null);
        }
    }

    /// <summary>The unit's commands are chosen for it until the end.</summary>
    public bool IsAiTakeover(Battler unit) => _aiTakeover.Contains(unit) || TeamBattleClient.IsMateOffline(TeamBattleClient.OwnerOf(unit));

    // ---- A mate drops out, and comes back ----
    /// <summary>Nobody waits for the rest of his time.</summary>
    public void ForceRemoteOfflineNow()
    {
        if (_phaseTimerActive && FirstPlayerBattlerThatNoCommand(false) == null) _phaseRemain = 0;
    }

    public void ClearAiTakeoverFor(long account)
    {
        foreach (var unit in battlers) if (TeamBattleClient.OwnerOf(unit) == account && _aiTakeover.Remove(unit)) _idleStreak.Remove(unit);
    }

    /// <summary>He can still choose in the round that is open, and his menu begins with the first of his people again.</summary>
    public void ResendPendingYourTurnFor(long account)
    {
        if (!_phaseTimerActive || !LockstepWindow || GetRemoteBattlerThatNoCommand() == null) return;
        battlers.FindAll(unit => TeamBattleClient.OwnerOf(unit) == account).ForEach(ClearBattlerCommand);
        TeamBattleClient.BroadcastCmdWindow("cmdOpen", "");
        _toldProgress = "";
        // His countdown begins anew, so this one does. Only once, or he could hold up the round for ever.
        if (!_hasMoreTime) (_hasMoreTime, _autoConfirmWarned, _phaseRemain) = (true, false, IdleWindowSec());
    }

    /// <summary>The round has been handed over already.</summary>
    public bool AnyEnemyCommandQueued() =>
        commandingBattlers.Exists(entry => entry.unit is { battlerTeam: BattlerTeam.Enemy } unit && !TeamBattleClient.IsRemoteControlled(unit));

    // ---- The host waits until the mate has seen the round ----
    const double MatePlaybackPatience = 75;

    public bool _matePlaybackWaiting;

    /// <summary>True when it waits; the next round then opens by itself.</summary>
    public bool WaitMatePlaybackBeforeNextRound()
    {
        if (!TeamBattleClient.WaitsForPlayback) return false;
        _matePlaybackWaiting = true;
        StartRoutine(WaitMatePlayback());
        return true;
    }

    IEnumerable<Wait> WaitMatePlayback()
    {
        _shownFor = null;
        yield return Wait.For(WaitForMate("等待队友战斗演出", () => !TeamBattleClient.WaitsForPlayback, () => MatePlaybackPatience));
        _matePlaybackWaiting = false;
        if (TeamBattleClient.WaitsForPlayback) TeamBattleClient.NoteMateOffline(TeamBattleClient.MateAccount);
        OpenRoundCommandWindow();
    }
}
