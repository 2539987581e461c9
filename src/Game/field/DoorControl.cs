namespace Vantor;

/// <summary>A door with a wing, for the free mover.</summary>
public sealed class DoorControl : Component
{
    [NotBuilt] public void OnDoorOpen() { }
}

public sealed class DoorToScene : Component
{
    [NotBuilt] public void OnEnter() { }
}
