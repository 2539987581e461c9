using System.Numerics;
using System.Text.Json;

namespace Vantor.Engine;

/// <summary>
/// The sprites of one picture. They stand in the list beside it, "kit.sheet.json":
/// <c>{ "pixelsPerUnit": 16, "sprites": [ { "name": "down0", "rect": [x, y, width, height], "pivot": [x, y], "border": [left, top, right, bottom] } ] }</c>
/// all in pixels, the pivot from the sprite's own upper left corner. Without a list the whole picture is one sprite without a name.
/// </summary>
sealed class SpriteSheet
{
    static readonly Dictionary<string, SpriteSheet?> _known = [];

    readonly Dictionary<string, Sprite> _sprites = [];

    public IReadOnlyCollection<Sprite> Sprites => _sprites.Values;
    public Sprite? Find(string name) => _sprites.GetValueOrDefault(name);

    /// <summary>None when there is no such picture.</summary>
    public static SpriteSheet? Get(string path)
    {
        if (!_known.TryGetValue(path, out var sheet))
            _known[path] = sheet = Picture.Get(path) is { } picture ? new SpriteSheet(path, picture) : null;
        return sheet;
    }

    internal static void Forget() => _known.Clear();

    SpriteSheet(string path, Picture picture)
    {
        var list = path + ".sheet.json";
        var ownName = path[(path.LastIndexOf('/') + 1)..];
        if (Files.ReadContent(list) is not { } text)
        {
            _sprites[""] = new Sprite(ownName, picture);
            return;
        }
        try
        {
            var file = ContentJson.Parse(text);
            float pixelsPerUnit = file.TryGetProperty("pixelsPerUnit", out var unit) ? unit.GetSingle() : 16;
            if (pixelsPerUnit <= 0) throw new FormatException("pixelsPerUnit must be above 0");
            foreach (var entry in file.Need("sprites").EnumerateArray())
                Add(entry, list, ownName, picture, pixelsPerUnit);
        }
        catch (Exception error) when (ContentJson.IsFormat(error)) { ContentLog.Wrong($"{list}: {error.Message}"); }
    }

    void Add(JsonElement entry, string list, string ownName, Picture picture, float pixelsPerUnit)
    {
        var name = entry.Need("name").GetString() ?? "";
        var (x, y, width, height) = Four(entry.Need("rect"));
        if (x < 0 || y < 0 || width <= 0 || height <= 0 || x + width > picture.Width || y + height > picture.Height)
        {
            ContentLog.Wrong($"{list}, \"{name}\": the rectangle lies outside of the picture, which has {picture.Width} x {picture.Height} pixels");
            return;
        }
        var pivot = entry.TryGetProperty("pivot", out var point)
            ? new Vector2(point[0].GetSingle() / width, 1 - point[1].GetSingle() / height)
            : new Vector2(0.5f);
        var border = entry.TryGetProperty("border", out var edges) ? Four(edges) : default;
        var sprite = new Sprite(name.Length == 0 ? ownName : name, picture, (x, y, width, height), pivot, pixelsPerUnit, border);
        if (!_sprites.TryAdd(name, sprite)) ContentLog.Wrong($"{list}, \"{name}\": the name is used twice");
    }

    static (int, int, int, int) Four(JsonElement numbers) =>
        (numbers[0].GetInt32(), numbers[1].GetInt32(), numbers[2].GetInt32(), numbers[3].GetInt32());
}
