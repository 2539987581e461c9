namespace Vantor;

/// <summary>
/// Steps of a battle hand on callbacks. A step that fails between two waits, or whose unit goes in mid-flight, never calls back:
/// after a while without any sign of life the battle goes on without it.
/// </summary>
public sealed partial class BattleManager
{
    const float LongestStep = 8, LongestResult = 90;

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

    int _resultLine;
    float _resultStands;

    /// <summary>
    /// The result is told line by line, and then the party is back on the map. When a line has failed, it still gets there. Online nobody waits for ever
    /// for a player who has gone away; alone he may take his time.
    /// </summary>
    void WatchResult()
    {
        if (!_settleStarted || _battleEndStarted || BattleRules.LocalArena || WorldBossBattle.Active || ViewerMode || ServerDrivenMode) return;
        var message = BattleMsgPanel.instance;
        _resultStands = message.Generation == _resultLine ? _resultStands + GameTime.Delta : 0;
        _resultLine = message.Generation;
        if (_resultStands < LongestResult || message.NeedTipNow && !TeamBattleClient.IsHostMode) return;

        _resultStands = 0;
        if (message.ForceDeliverPending()) return;
        CountBattleSides(out int enemies, out int party);
        Log.Warning($"[Battle] ★结算逃生阀：{LongestResult} 秒没有动静 ⇒ 强制收尾回大地图（活敌={enemies} 可操作我方={party}）");
        OnBattleEnd(isAlive: party > 0, isWin: enemies < 1);
    }
}
