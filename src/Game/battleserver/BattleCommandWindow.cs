namespace VantorMirrorBattle;

/// <summary>The time in which the players of a battle choose their commands. The battle's log tells when it opened and closed, so that one that closes at once is found.</summary>
public static class BattleCommandWindow
{
    static int _closeTurn;

    public static bool IsOpen { get; private set; }
    /// <summary>For which it was opened last.</summary>
    public static int Turn { get; private set; }
    public static int OpensThisTurn { get; private set; }
    public static int ClosesThisTurn { get; private set; }
    /// <summary>Why it was opened last.</summary>
    public static string LastNote { get; private set; } = "";

    public static void Reset() => (IsOpen, Turn, OpensThisTurn, ClosesThisTurn, _closeTurn, LastNote) = (false, 0, 0, 0, 0, "");

    public static void Open(int turn, string note)
    {
        OpensThisTurn = IsOpen && turn == Turn ? OpensThisTurn + 1 : 1;
        (IsOpen, Turn, LastNote) = (true, turn, note);
        if (OpensThisTurn > 1) Log.Warning($"[Battle] ★命令窗口本轮第 {OpensThisTurn} 次打开（turn={turn} note={note}）");
        Tell(turn, 1, note);
    }

    public static void Close(int turn, string note)
    {
        ClosesThisTurn = turn == _closeTurn ? ClosesThisTurn + 1 : 1;
        _closeTurn = turn;
        if (ClosesThisTurn > 1) Log.Warning($"[Battle] ★命令窗口本轮第 {ClosesThisTurn} 次关闭（turn={turn} note={note}）—— 与“开窗即被关”那一族有关，留意");
        else if (!IsOpen) Log.Info($"[Battle] 命令窗口：本轮未开过窗即收尾（turn={turn} note={note}，托管/自动出招时正常）");
        IsOpen = false;
        Tell(turn, 0, note);
    }

    static void Tell(int turn, int isOpen, string note) =>
        BattleEventLog.Add(new() { kind = BattleEventKind.Window, turn = turn, fromUnit = "", toUnit = "", value = isOpen, hpAfter = OpensThisTurn, note = note });
}
