namespace Vantor;

/// <summary>The message box of a battle. It keeps the last three lines.</summary>
public sealed class BattleMsgPanel : Panel
{
    public static BattleMsgPanel instance = null!;
    public static BattleMsgPanel? GetInstance() => instance;

    /// <param name="clear">Takes the earlier lines away.</param>
    /// <param name="needTip">Waits for a press.</param>
    [NotBuilt] public void Open(string content, bool clear, Action? onfinish, bool needTip) => onfinish?.Invoke();
    [NotBuilt] public void Close() { }

    /// <summary>For routines: goes on when the line is done.</summary>
    public static Wait Line(string content, bool clear = false, bool needTip = false) => Wait.Done(next => instance.Open(content, clear, next, needTip));
}
