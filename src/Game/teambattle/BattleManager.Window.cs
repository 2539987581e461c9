namespace Vantor;

/// <summary>The time in which commands must be given, and guards against a battle that stands still.</summary>
public sealed partial class BattleManager
{
    public const float DefaultIdleTimeoutSec = 40;

    /// <summary>Whose command the countdown waits for.</summary>
    public Battler? _idleBattler;
    public bool _phaseTimerActive;
    /// <summary>Seconds of real time.</summary>
    public float _phaseRemain;
    /// <summary>The mates' window.</summary>
    public bool _phaseRemoteTurn;
    /// <summary>Unscaled time at which the common window opened.</summary>
    public float _sharedWindowOpenedAt;
    /// <summary>Time is up: commands are chosen for the rest of the own side, and of the mates'.</summary>
    public bool AutoRestOfPhase { get; set; }
    public bool AutoRestRemotePhase { get; set; }
    /// <summary>All players choose at the same time.</summary>
    public bool LockstepWindow { get; set; }
    /// <summary>Commands given and units to command, here and at the mates'.</summary>
    public int _cmdMineDone, _cmdMineTotal, _cmdMateDone, _cmdMateTotal;

    // ---- The text about it in the corner ----
    public bool _tipOn, _tipExecuting, _tipWaitRemote;
    public float _tipExecElapsed;
    [NotBuilt] public void TipShow(bool force) { }
    [NotBuilt] public void HideIdleTip() { }
    [NotBuilt] public void ClearWaitMateTip() { }

    /// <summary>Nobody waits for this player.</summary>
    [NotBuilt] public static bool SoloNoTimeout() => true;
    [NotBuilt] public static float IdleWindowSec() => DefaultIdleTimeoutSec;
    [NotBuilt] public void StartIdleTimer(Battler? b) { }
    [NotBuilt] public void StopIdleTimer() { }
    [NotBuilt] public void EndCommandPhase() { }
    [NotBuilt] public void TickIdleTimer() { }

    /// <summary>Chooses a command for the unit.</summary>
    /// <param name="driveFlow">Then the menu goes on.</param>
    [NotBuilt] public void AutoConfirm(Battler b, bool driveFlow = true) { }
    /// <summary>The unit's commands are chosen for it until the end.</summary>
    [NotBuilt] public bool IsAiTakeover(Battler b) => false;
    /// <summary>The round has been handed over already.</summary>
    public bool AnyEnemyCommandQueued() =>
        commandingBattlers.Exists(entry => entry.unit is { battlerTeam: BattlerTeam.Enemy } unit && !TeamBattleClient.IsRemoteControlled(unit));

    // ---- The host waits until the mates have seen the round ----
    public bool _matePlaybackWaiting, _matePlaybackWaitWarned, _mateGateDiagnosed;
    public float _matePlaybackWaitFrom = -999;
    /// <summary>True when it waits; the next round then opens by itself.</summary>
    [NotBuilt] public bool WaitMatePlaybackBeforeNextRound() => false;

    // ---- Guards ----
    public float _flowStuckSec, _endStuckSec, _settlePanelHoldSec, _tokenMismatchSec, _readyStartSec;
    public int _flowGuardFired;
    public bool _flowGuardToldExhausted, _sawAliveEnemy, _sawAlivePlayer;
    [NotBuilt] public void TickTokenGuard() { }
    [NotBuilt] public void TickSettleGuard() { }
    [NotBuilt] public void NoteFlowBeat() { }
    [NotBuilt] public void LogRosterOnce(string reason) { }
}
