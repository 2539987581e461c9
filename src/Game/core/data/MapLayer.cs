namespace Vantor;

/// <summary>The layer numbers by which the things on a map are told apart. Map files use the same ones.</summary>
public static class MapLayer
{
    public const int Player = 3, Wall = 6, Person = 7, Way = 10, Anchor = 11, Event = 12, ParkedTank = 13, TankWall = 14, Encounter = 15;
    public const int TileEvent = 17, Counter = 20, StepEvent = 21, Platform = 22, Conveyer = 23, Push = 24;
}
