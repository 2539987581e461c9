namespace Vantor;

/// <summary>The status of a member.</summary>
public sealed class HumanStatPanel : Panel
{
    public static HumanStatPanel instance = null!;
    public static HumanStatPanel? GetInstance() => instance;

    [NotBuilt] public void Open(ActorStat actorStat) { }
    [NotBuilt] public void ReOpen() { }
}
