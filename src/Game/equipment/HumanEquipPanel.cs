namespace Vantor;

/// <summary>The equipment of a member.</summary>
public sealed class HumanEquipPanel : Panel
{
    public static HumanEquipPanel instance = null!;
    public static HumanEquipPanel? GetInstance() => instance;

    [NotBuilt] public void Open(ActorStat actorStat, int cursorIndex) { }
}
