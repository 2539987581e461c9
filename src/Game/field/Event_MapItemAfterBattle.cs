namespace Vantor;

/// <summary>An item that lies on the map after a battle.</summary>
public sealed class Event_MapItemAfterBattle : Component, I_Event
{
    public string getItemId = "", affixId = "";
    public int enemyLevel, enemyLegend;

    [NotBuilt] public void ExcuteEvent(Action onFinish) => onFinish();
}
