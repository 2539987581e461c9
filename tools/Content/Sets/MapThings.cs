namespace Vantor.ContentTool;

/// <summary>What stands on the ground of maps. The pivot is the middle of the lower left cell that a thing covers.</summary>
static class MapThings
{
    public static void Draw(Output output)
    {
        var things = new ThingList(output);
        Outdoors.Draw(things);
        Furniture.Draw(things);
        HomeThings.Draw(things);
        Belongings.Draw(things);
        MapMachines.Draw(things);
        Finds.Draw(things);
        TownThings.Draw(things);
        DungeonThings.Draw(things);
        Ward.Draw(things);
    }
}
