namespace Vantor;

/// <summary>The message box of a battle. It keeps the last three lines.</summary>
public sealed class BattleMsgPanel : Panel
{
    public static BattleMsgPanel instance = null!;
    public static BattleMsgPanel? GetInstance() => instance;

    public static string LastMsg = "";
    /// <summary>The lines shown.</summary>
    public readonly List<string> msgList = [];

    protected override void Created() { instance = this; Entity.Hide(); }

    /// <param name="clear">Takes the earlier lines away.</param>
    /// <param name="needTip">Waits for a press.</param>
    [NotBuilt] public void Open(string content, bool clear, Action? onfinish, bool needTip)
    {
        LastMsg = content;
        if (clear) msgList.Clear();
        msgList.Add(content);
        if (msgList.Count > 3) msgList.RemoveAt(0);
        onfinish?.Invoke();
    }
    [NotBuilt] public void Close() { }

    /// <summary>For routines: goes on when the line is done.</summary>
    public static Wait Line(string content, bool clear = false, bool needTip = false) => Wait.Done(next => instance.Open(content, clear, next, needTip));
}
