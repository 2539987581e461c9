namespace Vantor;

/// <summary>The town of the chapter. Who has been there can be taken there.</summary>
public static class SolanChapterAccess
{
    public const string Town = "索岚镇", TownVisited = "solan-town-visited";

    public static void RecordTownArrival(SavePlayer save, string mapId)
    {
        if (mapId == Town) save.UpdateEventStat(TownVisited, 1);
    }
}
