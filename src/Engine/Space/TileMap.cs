using System.Numerics;

namespace Vantor.Engine;

/// <summary>A layer of tiles. Cell (x, y) covers one unit square of its object, its centre at .5.</summary>
public sealed partial class TileMap : Component
{
    public int Order;
    public Color Tint = Color.White;
    public bool Drawn = true;

    /// <summary>Rows of signs, upper one first; without rows of its own a layer takes the plan of its map file.</summary>
    public string[] Rows = [];
    /// <summary>
    /// Signs, a blank, the picture below Image: ".# ground/sand". A picture with several sprites is animated.
    /// Of several pictures ("t Thing/pine Thing/pine2") each cell shows one, always the same.
    /// </summary>
    public string[] Legend = [];
    /// <summary>The cell of the lower left sign.</summary>
    public int Left, Bottom;

    readonly Dictionary<(int X, int Y), TileBlock> _blocks = [];
    (int X, int Y, int Width, int Height)? _used;
    bool _filled;

    /// <summary>The cell under a world point.</summary>
    public (int X, int Y) CellOf(Vector2 worldPoint)
    {
        Vector3 local = Entity.ToLocal(new(worldPoint, Entity.Position.Z));
        return ((int)MathF.Floor(local.X), (int)MathF.Floor(local.Y));
    }

    public bool Has(Vector2 worldPoint) { var (x, y) = CellOf(worldPoint); return Has(x, y); }
    public bool Has(int x, int y) => TileAt(x, y) != null;
    public Sprite? Get(int x, int y) => TileAt(x, y)?.Frames.FirstOrDefault();
    /// <summary>The picture's name in the legend, such as "ground/sand"; none for an empty cell.</summary>
    public string? NameAt(int x, int y) => TileAt(x, y)?.Name;

    /// <summary>Cells may share a tile, and whoever fills many of them makes one for all.</summary>
    public void Set(int x, int y, Tile? tile)
    {
        Fill();
        Put(x, y, tile);
        ShapeChanged();
    }

    /// <summary>Whether the tile in this cell counts for the shape of the map. It does until somebody says otherwise; a new tile counts again.</summary>
    public void SetShape(int x, int y, bool present)
    {
        if (BlockAt(x, y) is not { } block) return;
        block.Open[TileBlock.Place(x, y)] = !present;
        ShapeChanged();
    }
    internal bool HasShape(int x, int y) =>
        BlockAt(x, y) is { } block && block.Tiles[TileBlock.Place(x, y)] != null && !block.Open[TileBlock.Place(x, y)];

    /// <summary>Smallest box of cells that holds all tiles; Width is 0 for an empty map.</summary>
    public (int X, int Y, int Width, int Height) Used => _used ??= Measure();

    /// <summary>The tiles in blocks of <see cref="TileBlock.Size"/> cells a side, by the block's own column and row.</summary>
    internal Dictionary<(int X, int Y), TileBlock> Blocks { get { Fill(); return _blocks; } }

    public Tile? TileAt(int x, int y) => BlockAt(x, y)?.Tiles[TileBlock.Place(x, y)];

    TileBlock? BlockAt(int x, int y) => Blocks.GetValueOrDefault(TileBlock.Of(x, y));

    void Put(int x, int y, Tile? tile)
    {
        if (!_blocks.TryGetValue(TileBlock.Of(x, y), out var block))
        {
            if (tile == null) return;
            _blocks[TileBlock.Of(x, y)] = block = new();
        }
        int place = TileBlock.Place(x, y);
        block.Tiles[place] = tile;
        block.Open[place] = false;
        block.Version++;
        _used = null;
    }

    void ShapeChanged() { if (Get<TileShape>() is { } shape) Space.Changed(shape); }

    /// <summary>Reads the rows when somebody first asks, so that a template answers as well.</summary>
    void Fill()
    {
        if (_filled) return;
        _filled = true;
        var tiles = new Dictionary<char, Tile[]>();
        foreach (string line in Legend)
        {
            int blank = line.IndexOf(' ');
            if (blank < 1) { Log.Error($"{Entity}: the legend \"{line}\" needs signs, a blank and a picture"); continue; }
            Tile[] kinds = [.. line[(blank + 1)..].Split(' ').Select(name => new Tile(name))];
            foreach (char sign in line.AsSpan(0, blank)) tiles.TryAdd(sign, kinds);
        }
        for (int row = 0; row < Rows.Length; row++)
            for (int column = 0; column < Rows[row].Length; column++)
                if (tiles.TryGetValue(Rows[row][column], out var kinds)) Put(Left + column, Bottom + Rows.Length - 1 - row, kinds[Kind(column, row, kinds.Length)]);
    }

    /// <summary>By chance, but the same for a cell at all times.</summary>
    static int Kind(int column, int row, int kinds)
    {
        if (kinds == 1) return 0;
        uint n = unchecked((uint)column * 374761393 + (uint)row * 668265263);
        n = unchecked((n ^ (n >> 13)) * 1274126177);
        return (int)((n >> 16) % (uint)kinds);
    }

    (int, int, int, int) Measure()
    {
        int left = int.MaxValue, bottom = int.MaxValue, right = int.MinValue, top = int.MinValue;
        foreach (var ((blockX, blockY), block) in Blocks)
            for (int place = 0; place < block.Tiles.Length; place++)
            {
                if (block.Tiles[place] == null) continue;
                int x = blockX * TileBlock.Size + place % TileBlock.Size, y = blockY * TileBlock.Size + place / TileBlock.Size;
                left = Math.Min(left, x);
                right = Math.Max(right, x);
                bottom = Math.Min(bottom, y);
                top = Math.Max(top, y);
            }
        return left > right ? default : (left, bottom, right - left + 1, top - bottom + 1);
    }
}

/// <summary>What a cell shows: a picture by its name below Image, as in a legend, or a sprite.</summary>
public sealed class Tile
{
    /// <summary>Also names the terrain, for whoever paints the ground.</summary>
    public readonly string Name;
    Sprite[]? _frames;

    /// <summary>Tiles of a terrain that is painted have no picture.</summary>
    public Tile(string name) => Name = name;
    public Tile(Sprite sprite) { Name = sprite.Name; _frames = [sprite]; }
    public static implicit operator Tile?(Sprite? sprite) => sprite == null ? null : new(sprite);

    /// <summary>None while there is no picture; several take turns.</summary>
    public Sprite[] Frames => _frames ??= Load();

    Sprite[] Load()
    {
        string path = "Image/" + Name;
        return Sprite.Get(path) is { } single ? [single] : [.. Sprite.All(path)];
    }
}

/// <summary>A square of cells. Drawing keeps what it made of a block until the version changes.</summary>
sealed class TileBlock
{
    public const int Size = 16;
    public readonly Tile?[] Tiles = new Tile?[Size * Size];
    /// <summary>Cells whose tile is drawn but does not count for the shape.</summary>
    public readonly System.Collections.BitArray Open = new(Size * Size);
    public int Version;

    public static (int X, int Y) Of(int x, int y) => (x >> 4, y >> 4);
    public static int Place(int x, int y) => (y & Size - 1) * Size + (x & Size - 1);
}
