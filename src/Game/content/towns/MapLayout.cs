namespace Vantor;

/// <summary>The layout file of a map that is built from data: its ground and where one arrives. Cells count from the upper left one, rows downwards.</summary>
public class MapLayout
{
    /// <summary>Pixels a side of a tile in an atlas.</summary>
    protected const int TileSide = 32;
    /// <summary>The order in which ways are searched.</summary>
    static readonly (int Col, int Row)[] Steps = [(0, 1), (0, -1), (-1, 0), (1, 0)];
    /// <summary>"closed" to everybody, a "counter" one talks across, "onfoot" closed to tanks.</summary>
    static readonly string[] Uses = ["closed", "counter", "onfoot"];

    public string mapId = "";
    /// <summary>The map in signs, upper row first. A file that has it names neither size, tiles, cells nor where one may walk.</summary>
    public string[] plan = [];
    /// <summary>Signs, a blank and the number of their tile; a third word tells who is kept out (<see cref="Uses"/>): "#~ 3 closed".</summary>
    public string[] legend = [];
    public int width, height, tileCount, atlasColumns, atlasStride, atlasPadding;
    /// <summary>A list of tiles (<see cref="NativeTownTileSet"/>). Without it they are cut from one picture.</summary>
    public string nativeTileSet = "";
    /// <summary>Tiles row by row, -1 for none, and whether one may stand there.</summary>
    public int[]? cells;
    public bool[]? walkable;
    /// <summary>What a plan says of each cell: 1 open, then the words of <see cref="Uses"/>. A chapter map without tiles of its own takes these.</summary>
    public int[]? uses;
    public List<DovrinAnchor> anchors = [];

    public bool IsNative => nativeTileSet != "";
    public int Stride => atlasStride == 0 ? TileSide : atlasStride;

    /// <summary>The middle of a cell, from the map's own point.</summary>
    public static Vector3 At(int col, int row) => new(col + 0.5f, -row - 0.5f, 0);
    public static (int Col, int Row) CellOf(Vector3 place) => ((int)MathF.Floor(place.X), (int)MathF.Floor(-place.Y));

    public bool IsInside(int col, int row) => col >= 0 && row >= 0 && col < width && row < height;
    public bool IsWalkable(int col, int row) => IsInside(col, row) && walkable != null && walkable[col + row * width];

    /// <summary>Every cell that can be reached, with the one before it.</summary>
    public static Dictionary<(int Col, int Row), (int Col, int Row)> Search(IEnumerable<(int Col, int Row)> from, Predicate<(int Col, int Row)> isFree)
    {
        var before = new Dictionary<(int Col, int Row), (int Col, int Row)>();
        foreach (var cell in from) before.TryAdd(cell, cell);
        var next = new Queue<(int Col, int Row)>(before.Keys);
        while (next.TryDequeue(out var cell))
            foreach (var (col, row) in Steps)
                if ((cell.Col + col, cell.Row + row) is var beside && isFree(beside) && before.TryAdd(beside, cell)) next.Enqueue(beside);
        return before;
    }

    /// <summary>By the path of the file, without ending; missing gives none.</summary>
    public static T? Read<T>(string path) where T : MapLayout
    {
        var layout = DataFile.Read<T>(path);
        if (layout is { plan.Length: > 0 }) layout.FollowPlan();
        return layout;
    }

    void FollowPlan()
    {
        var tiles = new Dictionary<char, (int Tile, int Use)>();
        foreach (string line in legend)
        {
            if (line.Split(' ') is not [var signs, var number, .. var rest] || !int.TryParse(number, out int tile) || rest.Length > 1 || rest is [var word] && !Uses.Contains(word))
                throw new InvalidOperationException($"{mapId}: the legend \"{line}\" needs signs, a blank and a number");
            foreach (char sign in signs) tiles.TryAdd(sign, (tile, rest.Length == 0 ? 1 : 2 + Array.IndexOf(Uses, rest[0])));
        }
        var all = plan.SelectMany(row => row).Select(sign => tiles.TryGetValue(sign, out var found) ? found
            : throw new InvalidOperationException($"{mapId}: the legend lacks the sign \"{sign}\"")).ToArray();
        (width, height) = (plan[0].Length, plan.Length);
        (cells, uses) = ([.. all.Select(cell => cell.Tile)], [.. all.Select(cell => cell.Use)]);
        walkable = [.. uses.Select(use => use is 1 or 4)];
        if (IsNative) (tileCount, atlasColumns) = (NativeTownTiles.Load(nativeTileSet).tiles!.Length, 1);
        // One picture shows the whole map.
        else (cells, tileCount, atlasColumns) = ([.. Enumerable.Range(0, all.Length)], all.Length, width);
    }

    /// <summary>Every tile by its number: what lies on the ground, and what is seen below it.</summary>
    public (Tile? Ground, Tile? Below)[] MakeTiles(Picture? atlas)
    {
        if (IsNative) return [.. NativeTownTiles.Load(nativeTileSet).tiles!.Take(tileCount).Select(tile => (NativeTownTiles.Create(tile.foreground), NativeTownTiles.Create(tile.background)))];
        return [.. Enumerable.Range(0, tileCount).Select(i => (Cut(atlas!, i), (Tile?)null))];
    }

    Tile? Cut(Picture atlas, int tile)
    {
        var area = (atlasPadding + Stride * (tile % atlasColumns), atlasPadding + Stride * (tile / atlasColumns), TileSide, TileSide);
        return new Sprite($"{atlas.Name}/{tile}", atlas, area, new(0.5f), TileSide);
    }
}

/// <summary>Where one arrives.</summary>
public sealed class DovrinAnchor
{
    public string id = "";
    public int col, row;
}
