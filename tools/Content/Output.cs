using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using StbImageWriteSharp;

namespace Vantor.ContentTool;

/// <summary>The pictures of one set. Files are written when the whole set is drawn.</summary>
public sealed class Output
{
    /// <summary>Pixels a unit: the map and battles count in world units, the interface in canvas units.</summary>
    public const double Map = 16, Battle = 180.0 / 7, Interface = 9.0 / 28;

    /// <summary>Whoever walks on the map is placed on the middle of his cell, and stands this many pixels below it.</summary>
    public const int FeetBelowMiddle = 5;

    readonly List<Sheet> _sheets = [];

    public IReadOnlyList<Sheet> Sheets => _sheets;

    /// <param name="path">Below content/Image, without an ending: "UI/kit".</param>
    public Sheet Sheet(string path, double pixelsPerUnit = Map)
    {
        var sheet = new Sheet(path, pixelsPerUnit);
        _sheets.Add(sheet);
        return sheet;
    }

    /// <summary>Tables for those who use the pictures, by file name.</summary>
    public Dictionary<string, string> Tables { get; } = [];

    /// <summary>A picture of its own file.</summary>
    public void Picture(string path, Picture picture, (double X, double Y)? pivot = null, double pixelsPerUnit = Map, int border = 0) =>
        Sheet(path, pixelsPerUnit).Add("", picture, pivot, border);
}

public sealed record Sprite(string Name, Picture Picture, (double X, double Y) Pivot, int Border);

/// <summary>Many sprites in one picture, with a list of them beside it.</summary>
public sealed class Sheet(string path, double pixelsPerUnit)
{
    readonly List<Sprite> _sprites = [];

    public string Path => path;

    public IReadOnlyList<Sprite> Sprites => _sprites;

    /// <param name="pivot">From the upper left corner; without it, the middle.</param>
    /// <param name="border">Of a nine-part picture: how much of each side keeps its size.</param>
    public void Add(string name, Picture picture, (double X, double Y)? pivot = null, int border = 0)
    {
        if (_sprites.Exists(sprite => sprite.Name == name)) throw new ArgumentException($"{path} has two sprites '{name}'.");
        _sprites.Add(new(name, picture, pivot ?? (picture.Width / 2.0, picture.Height / 2.0), border));
    }

    public void Write(string folder)
    {
        string file = System.IO.Path.Combine(folder, path);
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(file)!);
        var (picture, places) = Pack(_sprites);
        WritePng(picture, file + ".png");
        // The list of an earlier drawing would cut this one wrongly.
        if (IsPlain) File.Delete(file + ".sheet.json"); else File.WriteAllText(file + ".sheet.json", List(places));
    }

    public static void WritePng(Picture picture, string file)
    {
        using var stream = File.Create(file);
        new ImageWriter().WritePng(picture.ToBytes(), picture.Width, picture.Height, ColorComponents.RedGreenBlueAlpha, stream);
    }

    /// <summary>Row by row, in the order of adding.</summary>
    public static (Picture Picture, (int X, int Y)[] Places) Pack(IReadOnlyList<Sprite> sprites, int widest = int.MaxValue)
    {
        if (sprites is [{ Name: "" } single]) return (single.Picture, [(0, 0)]);

        // An empty pixel between them keeps neighbours out of smoothed edges.
        const int gap = 1;
        int area = sprites.Sum(sprite => (sprite.Picture.Width + gap) * (sprite.Picture.Height + gap));
        int width = 64;
        while ((width * width < area && width < widest) || width < sprites.Max(sprite => sprite.Picture.Width)) width *= 2;

        var places = new (int X, int Y)[sprites.Count];
        int x = 0, y = 0, rowHeight = 0;
        for (int i = 0; i < sprites.Count; i++)
        {
            Picture picture = sprites[i].Picture;
            if (x + picture.Width > width) (x, y, rowHeight) = (0, y + rowHeight + gap, 0);
            places[i] = (x, y);
            x += picture.Width + gap;
            rowHeight = Math.Max(rowHeight, picture.Height);
        }
        var sheet = new Picture(width, y + rowHeight);
        for (int i = 0; i < sprites.Count; i++) sheet.Draw(sprites[i].Picture, places[i].X, places[i].Y);
        return (sheet, places);
    }

    /// <summary>The game needs no list for a single picture with the usual pivot and size.</summary>
    bool IsPlain => pixelsPerUnit == Output.Map && _sprites is [{ Name: "", Border: 0 } single]
        && single.Pivot == (single.Picture.Width / 2.0, single.Picture.Height / 2.0);

    string List((int X, int Y)[] places)
    {
        var text = new StringBuilder($"{{ \"pixelsPerUnit\": {Number(pixelsPerUnit)}, \"sprites\": [\n");
        for (int i = 0; i < places.Length; i++)
        {
            var (name, picture, pivot, border) = _sprites[i];
            text.Append($"  {{ \"name\": \"{JavaScriptEncoder.UnsafeRelaxedJsonEscaping.Encode(name)}\"");
            text.Append($", \"rect\": [{places[i].X}, {places[i].Y}, {picture.Width}, {picture.Height}]");
            text.Append($", \"pivot\": [{Number(pivot.X)}, {Number(pivot.Y)}]");
            if (border > 0) text.Append($", \"border\": [{border}, {border}, {border}, {border}]");
            text.Append(i < places.Length - 1 ? " },\n" : " }\n");
        }
        return text.Append("] }\n").ToString();
    }

    static string Number(double value) => Math.Round(value, 7).ToString(CultureInfo.InvariantCulture);
}
