namespace Vantor.Engine;

/// <summary>Paints the ground of maps: not tile by tile, but each block as one picture in which terrains run into each other.</summary>
public interface IGroundPainter
{
    /// <summary>Fills the pixels of a block. Runs on other threads, several blocks at a time.</summary>
    void Paint(GroundBlock block);
}

/// <summary>A square of ground that is painted as one picture.</summary>
public sealed class GroundBlock
{
    /// <summary>Cells a side.</summary>
    public const int Size = TileBlock.Size;
    /// <summary>Cells known beyond each side, so that blocks join.</summary>
    public const int Margin = 2;
    public const int CellPixels = 16;
    /// <summary>Pixels a side.</summary>
    public const int Side = Size * CellPixels;
    const int Known = Size + 2 * Margin;

    readonly string?[] _terrain = new string?[Known * Known];

    /// <summary>The map's cell in the lower left corner. Noise that depends on the place in the map shows no seams.</summary>
    public int Left { get; }
    public int Bottom { get; }
    /// <summary>Four bytes a pixel (red, green, blue, alpha), upper row first; clear where nothing is painted.</summary>
    public byte[] Pixels { get; } = new byte[Side * Side * 4];

    /// <summary>What the map's legend calls the terrain of a cell ("ground/sand"), counted from the lower left one, from -2 to 17; none where there is no ground.</summary>
    public string? Terrain(int x, int y) => _terrain[(y + Margin) * Known + x + Margin];

    internal GroundBlock(TileMap map, int left, int bottom)
    {
        (Left, Bottom) = (left, bottom);
        for (int y = -Margin; y < Size + Margin; y++)
            for (int x = -Margin; x < Size + Margin; x++)
                if (map.NameAt(left + x, bottom + y) is { } name && Ground.IsTerrain(name)) _terrain[(y + Margin) * Known + x + Margin] = name;
    }

    /// <summary>The first row with a painted pixel, and the one behind the last.</summary>
    internal (int Top, int Bottom) PaintedRows()
    {
        const int row = Side * 4;
        int top = 0, bottom = Side;
        while (top < bottom - 1 && Pixels.AsSpan(top * row, row).IndexOfAnyExcept((byte)0) < 0) top++;
        while (bottom > top + 1 && Pixels.AsSpan((bottom - 1) * row, row).IndexOfAnyExcept((byte)0) < 0) bottom--;
        return (top, bottom);
    }

    internal bool SameTerrain(GroundBlock other) => _terrain.AsSpan().SequenceEqual(other._terrain);
    internal bool IsEmpty
    {
        get
        {
            for (int y = 0; y < Size; y++)
                for (int x = 0; x < Size; x++)
                    if (Terrain(x, y) != null) return false;
            return true;
        }
    }

    internal volatile bool Painted;
}

/// <summary>Who paints the ground. Without a painter maps show their plain tiles.</summary>
public static class Ground
{
    /// <summary>Tiles whose picture lies in this folder are terrain.</summary>
    const string Folder = "ground/";

    public static IGroundPainter? Painter { get; set; }
    /// <summary>Paints inside the frame that needs it, so that a picture taken of a fixed state is always the same.</summary>
    public static bool AtOnce { get; set; }

    /// <summary>Blocks that have been drawn with their plain tiles, and are being painted.</summary>
    static int _underWay;
    public static bool IsPainting => Volatile.Read(ref _underWay) > 0;

    internal static bool IsTerrain(string tile) => tile.StartsWith(Folder, StringComparison.Ordinal);

    /// <summary>
    /// Which picture of its terrain a painted cell shows; -1 for none. A single one only stands in for the paint. Several are what moves
    /// on it, a ripple say: now here, now there, with a rest three times as long.
    /// </summary>
    internal static int TurnOn(int x, int y, long step, int pictures)
    {
        if (pictures < 2) return -1;
        uint place = (uint)(x * 73856093 ^ y * 19349663);
        int turn = (int)((step + (place ^ place >> 13) % 1009) % (pictures * 4));
        return turn < pictures ? turn : -1;
    }

    internal static void Clear() { Painter = null; AtOnce = false; }

    internal static void Paint(GroundBlock block)
    {
        var painter = Painter!;
        Interlocked.Increment(ref _underWay);
        if (AtOnce) Work(); else ThreadPool.QueueUserWorkItem(static work => work(), Work, preferLocal: false);

        void Work()
        {
            try
            {
                painter.Paint(block);
                block.Painted = true;
            }
            catch (Exception error) { Log.Error($"The ground at {block.Left}, {block.Bottom} keeps its plain tiles", error); }
            finally { Interlocked.Decrement(ref _underWay); }
        }
    }
}
