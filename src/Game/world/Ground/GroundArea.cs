using static Vantor.GroundColors;

namespace Vantor;

/// <summary>
/// A block of ground while it is painted. It reaches some pixels into its neighbours, which paint the same there: so a
/// stone or a shore may lie across the border.
/// </summary>
sealed class GroundArea : IDisposable
{
    public const int CellPixels = 16, Rim = 24, Side = GroundPainter.Side + 2 * Rim, Pixels = Side * Side;

    /// <summary>Pixels that painters may look beyond the one they paint.</summary>
    public const int Reach = 4;

    readonly Terrain?[] _cells;
    readonly GroundValues _values = GroundValues.Borrow();
    GroundBox _box = GroundBox.All;
    readonly Terrain? _foundation;
    readonly float[] _uneven;
    float[]? _drifts, _grain;

    /// <summary>Map pixels of the upper left corner; y grows downwards.</summary>
    public int Left { get; }
    public int Top { get; }

    /// <summary>0 is clear.</summary>
    public uint[] Colors { get; }

    /// <param name="cells">Known cells, upper row first.</param>
    public GroundArea(Terrain?[] cells, int left, int bottom)
    {
        _cells = cells;
        _foundation = cells.Where(cell => cell?.Lies is Lies.Below).MinBy(cell => cell!.Order);
        Left = left * CellPixels - Rim;
        Top = -(bottom + GroundPainter.Cells) * CellPixels - Rim;
        Colors = _values.Keep(Take<uint>());
        _uneven = _values.Keep(Spots((13, 1, 0.34f), (5, 2, 0.22f)));
        for (int i = 0; i < Pixels; i++) _uneven[i] -= 0.28f;
    }

    /// <summary>An empty value for each pixel, until the layer is painted.</summary>
    public T[] Take<T>() => _values.Take<T>();

    /// <summary>The next layer may have what this one took.</summary>
    public void EndLayer() => _values.TakeBack();

    public void Dispose() => _values.Return();

    /// <summary>Where the wind has laid sand, from 0 to 1: the same for all terrains, so drifts run over their borders.</summary>
    public float[] Drifts => _drifts ??= Everywhere(() => Cloud(30, 5, 1.8));

    public float[] Grain => _grain ??= Everywhere(() => Spots((2.2, 3, 1)));

    float[] Everywhere(Func<float[]> chance)
    {
        var box = _box;
        _box = GroundBox.All;
        float[] result = _values.Keep(chance());
        _box = box;
        return result;
    }

    /// <summary>Spots with smaller spots in them. Like <see cref="Spots"/> only where the newest layer lies.</summary>
    public float[] Cloud(double size, int seed, double stretch = 1)
    {
        float[] result = Take<float>();
        new GroundNoise(size, seed, stretch).AddTo(result, Left, Top, Side, _box, 4 / 7f);
        new GroundNoise(size / 2, seed + 11, stretch).AddTo(result, Left, Top, Side, _box, 2 / 7f);
        new GroundNoise(size / 4, seed + 23, stretch).AddTo(result, Left, Top, Side, _box, 1 / 7f);
        return result;
    }

    public float[] Spots(params ReadOnlySpan<(double Size, int Seed, float Weight)> layers)
    {
        float[] result = Take<float>();
        foreach (var (size, seed, weight) in layers) new GroundNoise(size, seed).AddTo(result, Left, Top, Side, _box, weight);
        return result;
    }

    /// <summary>Where a terrain lies.</summary>
    public GroundLayer LayerOf(Terrain terrain)
    {
        var layer = new GroundLayer(this);
        // Squares between the middles of four cells.
        for (int row = 0; row < Side / CellPixels; row++)
            for (int column = 0; column < Side / CellPixels; column++) Lay(layer, terrain, column, row);
        _box = layer.Box;
        return layer;
    }

    void Lay(GroundLayer layer, Terrain terrain, int column, int row)
    {
        Terrain? a = Cell(column, row), b = Cell(column + 1, row), c = Cell(column, row + 1), d = Cell(column + 1, row + 1);
        bool open = a == null || b == null || c == null || d == null, under = terrain == _foundation && !open;
        if (!under && a != terrain && b != terrain && c != terrain && d != terrain) return;

        // The lowest terrain here also lies below the others, so that no gap shows between two uneven edges.
        bool lowest = under || (terrain.Lies is Lies.Below || !open) && !Lower(a) && !Lower(b) && !Lower(c) && !Lower(d);
        float atA = a == terrain ? 1 : 0, atB = b == terrain ? 1 : 0, atC = c == terrain ? 1 : 0, atD = d == terrain ? 1 : 0;
        for (int y = 0; y < CellPixels; y++)
        {
            float down = (y + 0.5f) / CellPixels, left = atA + (atC - atA) * down, right = atB + (atD - atB) * down;
            int i = (row * CellPixels + y) * Side + column * CellPixels;
            for (int x = 0; x < CellPixels; x++, i++)
            {
                if (terrain.Lies is Lies.Floor or Lies.Wall)
                {
                    var own = y < CellPixels / 2 ? x < CellPixels / 2 ? a : b : x < CellPixels / 2 ? c : d;
                    layer.Depth[i] = own == terrain ? 1 : 0;
                    layer.Inside[i] = own == terrain || terrain.Lies is Lies.Floor && lowest && own != null;
                    continue;
                }
                float depth = left + (right - left) * ((x + 0.5f) / CellPixels) + _uneven[i];
                layer.Depth[i] = depth;
                layer.Inside[i] = lowest || depth > 0.5f;
            }
        }
        layer.Box = layer.Box.With(column * CellPixels, row * CellPixels, CellPixels);

        bool Lower(Terrain? other) => other != null && other.Order < terrain.Order;
    }

    /// <summary>
    /// Typed marks, one at most in each square of <paramref name="gap"/> pixels: - is the first colour, + the second, = the third.
    /// A mark stays away where it does not fit on its layer, and where another colour than <paramref name="on"/> lies.
    /// </summary>
    public void Scatter(GroundLayer layer, int seed, int gap, float chance, string[][] marks, uint low, uint high = 0, uint deep = 0, uint on = 0)
    {
        int firstX = (int)Math.Floor(Left / (double)gap), firstY = (int)Math.Floor(Top / (double)gap);
        for (int row = firstY; row * gap < Top + Side; row++)
            for (int column = firstX; column * gap < Left + Side; column++)
            {
                if (GroundNoise.Chance(column, row, seed) >= chance) continue;
                string[] mark = marks[GroundNoise.Dice(column, row, seed + 101) * marks.Length >> 10];
                int x = column * gap - Left + (GroundNoise.Dice(column, row, seed + 102) * gap >> 10);
                int y = row * gap - Top + (GroundNoise.Dice(column, row, seed + 103) * gap >> 10);
                if (Fits(layer, mark, x, y, on)) Set(mark, x, y, low, high == 0 ? low : high, deep == 0 ? low : deep);
            }
    }

    bool Fits(GroundLayer layer, string[] mark, int x, int y, uint on)
    {
        if (x < 0 || y < 0 || y + mark.Length > Side || x + mark[0].Length > Side) return false;
        for (int row = 0; row < mark.Length; row++)
            for (int column = 0; column < mark[row].Length; column++)
            {
                int i = (y + row) * Side + x + column;
                if (!layer.Inside[i] || on != 0 && Colors[i] != on) return false;
            }
        return true;
    }

    void Set(string[] mark, int x, int y, uint low, uint high, uint deep)
    {
        for (int row = 0; row < mark.Length; row++)
            for (int column = 0; column < mark[row].Length; column++)
                if (mark[row][column] is not '.' and var letter)
                    Colors[(y + row) * Side + x + column] = letter switch { '-' => low, '+' => high, _ => deep };
    }

    /// <summary>The terrain of the cell in which a pixel lies.</summary>
    public Terrain? At(int x, int y) => Cell((x + CellPixels / 2) / CellPixels, (y + CellPixels / 2) / CellPixels);

    Terrain? Cell(int column, int row) => _cells[row * GroundPainter.Known + column];
}

/// <summary>Some of an area's pixels; <see cref="Right"/> and <see cref="Bottom"/> are the first ones beyond it.</summary>
readonly record struct GroundBox(int Left, int Top, int Right, int Bottom)
{
    public static readonly GroundBox All = new(0, 0, GroundArea.Side, GroundArea.Side);

    public bool IsEmpty => Right == 0;

    public GroundBox With(int x, int y, int side) => IsEmpty ? new(x, y, x + side, y + side)
        : new(Math.Min(Left, x), Math.Min(Top, y), Math.Max(Right, x + side), Math.Max(Bottom, y + side));

    /// <summary>Without the area's outermost pixels.</summary>
    public GroundBox Within(int rim) =>
        new(Math.Max(Left, rim), Math.Max(Top, rim), Math.Min(Right, GroundArea.Side - rim), Math.Min(Bottom, GroundArea.Side - rim));
}

/// <summary>Where one terrain lies in an area.</summary>
sealed class GroundLayer(GroundArea area)
{
    const int Side = GroundArea.Side;

    public GroundBox Box { get; set; }
    public bool[] Inside { get; } = area.Take<bool>();

    /// <summary>0.5 on the border, more inside: a sixteenth is about a pixel.</summary>
    public float[] Depth { get; } = area.Take<float>();

    /// <summary>Colours every pixel that is inside. <paramref name="colorAt"/> gets its number and its place in the map.</summary>
    public void Fill(Func<int, int, int, uint> colorAt)
    {
        var box = Box.Within(GroundArea.Reach);
        for (int y = box.Top; y < box.Bottom; y++)
            for (int x = box.Left, i = y * Side + x; x < box.Right; x++, i++)
                if (Inside[i]) area.Colors[i] = colorAt(i, area.Left + x, area.Top + y);
    }

    /// <summary>A band outside the border, from this depth on, in a darker tone of what lies there: wet sand, a worn edge.</summary>
    public void Edge(float from, float[]? grain = null)
    {
        for (int i = 0; i < GroundArea.Pixels; i++)
            if (!Inside[i] && Depth[i] > from && (grain == null || grain[i] > 0.45f)) area.Colors[i] = Darker(area.Colors[i]);
    }

    /// <summary>The same in a colour of its own.</summary>
    public void Edge(float from, uint color, float[]? grain = null)
    {
        for (int i = 0; i < GroundArea.Pixels; i++)
            if (!Inside[i] && Depth[i] > from && (grain == null || grain[i] > 0.45f)) area.Colors[i] = color;
    }

    /// <summary>Which pixels lie farther inside than this, counted in both directions.</summary>
    public bool[] Core(int far)
    {
        // First along the rows, then along the columns of what is left.
        return Shrunk(Shrunk(Inside, 1, Side), Side, 1);

        bool[] Shrunk(bool[] from, int step, int line)
        {
            bool[] result = area.Take<bool>();
            for (int l = 0; l < Side; l++)
            {
                int run = far;
                for (int at = 0, i = l * line; at < Side; at++, i += step)
                {
                    run = from[i] ? run + 1 : 0;
                    if (run > 2 * far) result[i - far * step] = true;
                }
                for (int at = Side - far, i = l * line + at * step; at < Side; at++, i += step) result[i] = from[i] && run >= Side - at;
            }
            return result;
        }
    }

    /// <summary>True when the pixel that far away lies outside.</summary>
    public bool Ends(int i, int right, int down) => !Inside[i + down * Side + right];
}
