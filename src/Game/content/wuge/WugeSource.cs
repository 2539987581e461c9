using System.Text.Json;

namespace Vantor;

/// <summary>What the people of 无歌村 say, by map and event, in the form in which it was taken over: WugeChapter/Source.</summary>
public sealed class WugeSource
{
    public const int FirstLine = 101, FurtherLine = 401;

    public List<WugeSourceMap> maps = [];
    /// <summary>Drinks of the pub, each a name and its price.</summary>
    public List<JsonElement[]> pub = [];
    /// <summary>What somebody says before his service: map and event, by his id.</summary>
    public Dictionary<string, int[]> serviceDialogues = [];
    public List<WugeMine> mines = [];
    public WugeAnimation mineAnimation = new();

    public IEnumerable<(string Name, int Price)> Drinks => pub.Select(drink => (drink[0].GetString()!, drink[1].GetInt32()));

    /// <summary>None for an event that is not there.</summary>
    public List<string>? Lines(int map, int id, int page) =>
        maps.Find(entry => entry.id == map)?.events.Find(entry => entry.id == id)?.pages.ElementAtOrDefault(page)?.commands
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
    /// <summary>Its cell.</summary>
    public int x, y;
    public List<WugeSourcePage> pages = [];
}

public sealed class WugeSourcePage
{
    public List<WugeSourceCommand> commands = [];
}

public sealed class WugeSourceCommand
{
    public int code;
    public List<JsonElement> parameters = [];
}
