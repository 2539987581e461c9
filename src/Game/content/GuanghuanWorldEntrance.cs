namespace Vantor;

/// <summary>
/// Ensure takes a map, or null, and changes nothing.
/// </summary>
public static class GuanghuanWorldEntrance
{
    [NotBuilt] public static void Ensure(Entity? map) { }
}
