namespace Vantor;

/// <summary>For an item that acts on a member: shows the states, or the HP.</summary>
public enum ActorSelectPanelOpenType { UseItem, UseRecover }

/// <summary>On whom is an item used? It stands alone over the map.</summary>
public sealed class ActorSelectPanel : Panel
{
    public static ActorSelectPanel instance = null!;
    public static ActorSelectPanel? GetInstance() => instance;

    [NotBuilt] public void Open(ItemInstance item, ActorSelectPanelOpenType openType) => GameManager.instance.isPause = false;
}
