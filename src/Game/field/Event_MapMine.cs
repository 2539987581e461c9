namespace Vantor;

/// <summary>A land mine.</summary>
public sealed class Event_MapMine : Component, I_Event
{
    public int damage;

    [NotBuilt] public void ExcuteEvent(Action onFinish) => onFinish();
}
