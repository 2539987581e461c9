namespace Vantor;

// Ways into towns that content files describe. Other maps than the world map stay as they are.

public static class GuanghuanWorldEntrance
{
    [NotBuilt] public static void Ensure(Entity? map) { }
}

public static class DovrinWorldEntrance
{
    [NotBuilt] public static void Ensure(Entity? map) { }
}

/// <summary>Regions of the world map.</summary>
public static class TownRegionWorld
{
    /// <summary>In the surroundings of Dovrin.</summary>
    [NotBuilt] public static bool IsDovrinPosition(string mapId, float x, float y) => false;
}
