using System.Text.Json;

namespace Vantor;

/// <summary>What the people of 无歌村 say, by map and event, in the form in which it was taken over: WugeChapter/Source.</summary>
public sealed class WugeSource
{
    public const int FirstLine = 101, FurtherLine = 401, Route = 209;

    public List<WugeSourceMap> maps = [];
    /// <summary>Drinks of the pub, each a name and its price.</summary>
    public List<JsonElement[]> pub = [];
    /// <summary>What somebody says before his service: map and event, by his id.</summary>
    public Dictionary<string, int[]> serviceDialogues = [];
    public List<WugeMine> mines = [];
    public WugeAnimation mineAnimation = new();
    /// <summary>Of the boat across the river.</summary>
    public List<WugeVoyage> voyages = [];

    public IEnumerable<(string Name, int Price)> Drinks => pub.Select(drink => (drink[0].GetString()!, drink[1].GetInt32()));

    /// <summary>What somebody says as things are now. None for an event that is not there.</summary>
    public List<string>? Lines(int map, int id) =>
        maps.Find(entry => entry.id == map)?.events.Find(entry => entry.id == id)?.pages.FindLast(page => SolanChapterRuntime.Condition(page.condition, map, id))?.commands
            .Where(command => command.code is FirstLine or FurtherLine).Select(command => command.parameters[0].GetString() ?? "")
            .Where(line => !string.IsNullOrWhiteSpace(line)).ToList();
}

public sealed class WugeSourceMap
{
    public int id;
    /// <summary>The map that shows it.</summary>
    public string nativeMap = "";
    public List<WugeSourceEvent> events = [];
}

public sealed class WugeSourceEvent
{
    public int id;
    public string name = "";
    /// <summary>Its cell.</summary>
    public int x, y;
    public List<WugeSourcePage> pages = [];
}

/// <summary>What an event looks like and says while its condition holds. The last such page counts.</summary>
public sealed class WugeSourcePage
{
    public WugePageCondition condition = new();
    public WugePageGraphic graphic = new();
    /// <summary>One can walk through it.</summary>
    public bool through;
    public List<WugeSourceCommand> commands = [];
    /// <summary>What a plain talk shows.</summary>
    public List<string> dialogue = [];
}

/// <summary>Each part counts only when it is valid.</summary>
public sealed class WugePageCondition
{
    public bool switch1_valid, switch2_valid, variable_valid, self_switch_valid;
    public int switch1_id, switch2_id, variable_id, variable_value;
    /// <summary>A letter.</summary>
    public string self_switch_ch = "";
}

public sealed class WugePageGraphic
{
    /// <summary>Above 0 the event is drawn as this tile.</summary>
    public int tile_id;
    /// <summary>Somebody's sheet; with neither the event is not seen.</summary>
    public string character_name = "";
    /// <summary>2 down, 4 left, 6 right, 8 up.</summary>
    public int direction;

    public static Direction Facing(int direction) => direction switch { 8 => Direction.Up, 4 => Direction.Left, 6 => Direction.Right, _ => Direction.Down };
}

public sealed class WugeSourceCommand
{
    public int code;
    public List<JsonElement> parameters = [];

    /// <summary>Of a route, step by step.</summary>
    public List<WugeSourceCommand> Steps => parameters[1].GetProperty("list").Deserialize<List<WugeSourceCommand>>(WireJson.Options)!;
}

public sealed class WugeVoyage
{
    public int id;
    /// <summary>Where the boat comes into sight.</summary>
    public int[] sourceCell = [0, 0];
    public List<WugeSourceCommand> commands = [];
}
