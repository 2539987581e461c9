namespace Vantor;

/// <summary>The titles that a member may wear.</summary>
public sealed class CallListPanel : Panel
{
    public static CallListPanel instance = null!;
    public static CallListPanel? GetInstance() => instance;

    [NotBuilt] public void Open(ActorStat actorStat) => HumanStatPanel.instance.ReOpen();

    public static Entity Blueprint() => Ui.Panel<CallListPanel>();
}
