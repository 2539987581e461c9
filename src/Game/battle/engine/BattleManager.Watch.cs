namespace Vantor;

/// <summary>
/// Steps of a battle hand on callbacks. A step that fails between two waits, or whose unit goes in mid-flight, never calls back:
/// after a while without any sign of life the battle goes on without it.
/// </summary>
public sealed partial class BattleManager
{
    const float LongestStep = 8;

    /// <summary>Changes with every step that the battle takes.</summary>
    int _lastSign;
    float _silence;

    /// <summary>A sign of life that no number shows.</summary>
    public void NoteFlowBeat() => _silence = 0;

    void WatchFlow()
    {
        var message = BattleMsgPanel.GetInstance();
        int sign = HashCode.Combine(turnNum, _flowCmdSeq, _flowCmdClosedSeq, commandingBattlers.Count, battlers.Count, message?.Generation);
        // However long the server takes for a ranked round, or to confirm one against the world boss, nothing may go on here by itself.
        bool isBusy = _roundExecuting && !VantorArenaPreview.InOnlineMatch && !WorldBossBattle.Busy && !_settleStarted && !_matePlaybackWaiting && message?.NeedTipNow != true;
        _silence = isBusy && sign == _lastSign ? _silence + GameTime.Delta : 0;
        _lastSign = sign;
        if (_silence < LongestStep) return;

        _silence = 0;
        Log.Error($"[Battle] 第 {turnNum} 回合 {LongestStep} 秒没有动静 → 收尾当前一步并继续（指令 {_flowCmdClosedSeq}/{_flowCmdSeq}，{_executingCommand?.user?.GetBattlerName() ?? "无"}）");
        if (_flowCmdSeq != _flowCmdClosedSeq && _flowCmdSeq > 0) StartRoutine(OnFinishOneCommand());
        else if (!_roundTailPending) HandleBattlerCommand();
        else OnBattleStartPlayerOperation();
    }
}
