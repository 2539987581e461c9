/*
 * Opening or closing these panels draws nothing, as the bodies are empty; only the reward
 * message's Open acts, calling onfinish at once so that whoever waits for it can go on.
 */
namespace Vantor;

/// <summary>The list of quests.</summary>
public sealed class TaskPanel : Panel
{
    public static TaskPanel instance = null!;
    public static TaskPanel? GetInstance() => instance;

    [NotBuilt] public void Open(int cursorIndex, int pageIndex) { }
}

/// <summary>Messages about a quest's reward.</summary>
public sealed class TaskRewardMsgPanel : Panel
{
    public static TaskRewardMsgPanel instance = null!;
    public static TaskRewardMsgPanel? GetInstance() => instance;

    /// <summary>As <see cref="BattleMsgPanel.Open"/>.</summary>
    [NotBuilt] public void Open(string content, bool clear, Action? onfinish, bool needTip) => onfinish?.Invoke();
    [NotBuilt] public void Close() { }
}
