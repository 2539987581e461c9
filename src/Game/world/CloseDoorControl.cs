namespace Vantor;

/// <summary>A switch in the floor: each step on it swaps two groups of things.</summary>
public sealed class CloseDoorControl : Component
{
    /// <summary>Shown while <see cref="eventStat"/> is 0, and while it is not.</summary>
    public List<Entity> DoorObj0 = [], DoorObj1 = [];
    public int eventStat;

    protected override void Started() => Refresh();

    protected override void ShapeEntered(Shape mine, Shape other)
    {
        if (ConveyerAnim.LeaderOf(other) == null) return;
        AudioSEManager.instance.OnUpdownTank();
        eventStat = eventStat == 0 ? 1 : 0;
        Refresh();
    }

    public void Refresh()
    {
        foreach (var thing in DoorObj0) thing.On = eventStat == 0;
        foreach (var thing in DoorObj1) thing.On = eventStat != 0;
    }
}
