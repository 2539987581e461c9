namespace Vantor.ContentTool;

/// <summary>What a new part does to the used pixels round it.</summary>
public enum Edge
{
    /// <summary>A line of ink: another part.</summary>
    Ink,

    /// <summary>The darkest tones of what lies there: another piece of the same skin.</summary>
    Soft,

    None,
}

/// <summary>
/// Draws bodies from lit shapes. Each pixel keeps a ramp and a step on it, not a colour: light, shadow, seams and dirt
/// only move the step, so no wrong hue can appear, and another paint is just another ramp.
/// </summary>
/// <param name="scale">Size of the body. The outline stays one pixel wide.</param>
/// <param name="mirrored">The body faces the other way; the light still comes from the upper left.</param>
public sealed class Canvas(int width, int height, double scale = 1, bool mirrored = false)
{
    const double LightX = -0.50, LightY = -0.66, LightZ = 0.56, Ambient = 0.12;

    /// <summary>The pixel corner on which the drawing's zero point lies, counted from the side it is drawn from.</summary>
    public (double X, double Y) Origin { get; init; }

    readonly Ramp?[] _ramps = new Ramp?[width * height];
    readonly double[] _steps = new double[width * height];
    readonly int[] _parts = new int[width * height];

    /// <summary>Number of the newest part. The first is 1.</summary>
    public int LastPart { get; private set; }

    /// <summary>A part, lit by its heights.</summary>
    /// <param name="add">Steps lighter or darker than the light alone makes it.</param>
    /// <param name="gain">Strength of the light. 0.85 keeps large bodies from looking like plastic.</param>
    /// <param name="shadow">How far it throws a shadow on what lies there, to the lower right.</param>
    /// <param name="texture">More steps, by place.</param>
    public void Put(Shape shape, Ramp ramp, double add = 0, double gain = 0.98, Edge edge = Edge.Ink, int shadow = 0,
        Func<double, double, double>? texture = null)
    {
        var area = new Relief(shape, this, shadow);
        Paint(area, ramp, edge, shadow, (x, y) =>
        {
            double slopeX = area.SlopeX(x, y) * scale, slopeY = area.SlopeY(x, y) * scale;
            double light = (LightZ - slopeX * LightX - slopeY * LightY) / Math.Sqrt(1 + slopeX * slopeX + slopeY * slopeY);
            double step = (Ambient + gain * Math.Max(0, light)) * ramp.Count + add;
            return texture == null ? step : step + texture(DrawnX(x), DrawnY(y));
        });
    }

    /// <summary>A part without light of its own: one step of the ramp. With one colour, just that colour.</summary>
    public void Fill(Shape shape, Ramp ramp, double step = 0, Edge edge = Edge.None) => Fill(shape, ramp, (_, _) => step, edge);

    /// <summary>A part whose steps are given by place: barrels, bricks, boards.</summary>
    public void Fill(Shape shape, Ramp ramp, Func<double, double, double> step, Edge edge = Edge.None) =>
        Paint(new Relief(shape, this), ramp, edge, 0, (x, y) => step(DrawnX(x), DrawnY(y)));

    /// <summary>Makes what lies under a shape lighter or darker.</summary>
    public void Shade(Shape shape, double steps)
    {
        foreach (var (x, y) in new Relief(shape, this).Pixels()) Shade(x, y, steps);
    }

    /// <summary>A joint between two sheets of metal: a dark line with a light edge.</summary>
    public void Seam(double x1, double y1, double x2, double y2)
    {
        bool flat = Math.Abs(x2 - x1) >= Math.Abs(y2 - y1);
        foreach (var (x, y) in Line(x1, y1, x2, y2))
        {
            Shade(x, y, -1.6);
            Shade(flat ? x : x + 1, flat ? y + 1 : y, 0.6);
        }
    }

    /// <summary>A row of rivets from one point to the other, <paramref name="gap"/> apart.</summary>
    public void Rivets(double x1, double y1, double x2, double y2, double gap = 4)
    {
        double dx = x2 - x1, dy = y2 - y1;
        int count = Math.Max(1, (int)(Math.Sqrt(dx * dx + dy * dy) / gap));
        for (int i = 0; i <= count; i++) Rivet(x1 + dx * i / count, y1 + dy * i / count);
    }

    public void Rivet(double x, double y)
    {
        var (column, row) = PixelAt(x, y);
        Shade(column, row, 1.1);
        Shade(column, row + 1, -1.2);
    }

    /// <summary>A line one pixel wide: wires, shovels, aerials. With equal ends a single pixel.</summary>
    public void Stroke(double x1, double y1, double x2, double y2, Ramp ramp, double step = 0)
    {
        LastPart++;
        foreach (var (x, y) in Line(x1, y1, x2, y2)) Set(x, y, ramp, step);
    }

    /// <summary>Signs and numbers, pixel by pixel: rows between strokes, a digit for a step of the ramp, a point for nothing.</summary>
    public void Type(double x, double y, string rows, Ramp ramp)
    {
        LastPart++;
        var (left, top) = PixelAt(x, y);
        string[] lines = rows.Split('/');
        for (int row = 0; row < lines.Length; row++)
            for (int column = 0; column < lines[row].Length; column++)
                if (lines[row][column] != '.') Set(left + column, top + row, ramp, lines[row][column] - '0');
    }

    /// <summary>Patches of rust on the parts from <paramref name="firstPart"/> on. Before seams and rivets.</summary>
    /// <param name="above">Less rust with a higher number; 0.68 is usual.</param>
    public void Rust(int seed, double above = 0.68, int firstPart = 1)
    {
        Ramp rusty = "rusty";
        for (int i = 0; i < _ramps.Length; i++)
        {
            int x = i % width, y = i / width;
            // Short ramps are wires, holes and lamps.
            if (_ramps[i] is not { Count: >= 4 } ramp || ramp == rusty || _parts[i] < firstPart) continue;
            if (0.6 * Noise.Spots(x, y, 6, seed) + 0.4 * Noise.Spots(x, y, 2.3, seed + 1) <= above) continue;
            _steps[i] = Math.Clamp(_steps[i] / ramp.Count * rusty.Count - 0.6, 0, rusty.Count - 0.1);
            _ramps[i] = rusty;
        }
    }

    /// <summary>Looks the colours up. Without an outline when more is drawn on the picture first.</summary>
    public Picture Finish(bool outlined = true)
    {
        var picture = Picture.Map(width, height, (x, y) => _ramps[y * width + x]?.At(_steps[y * width + x]) ?? default);
        return outlined ? picture.Outlined() : picture;
    }

    void Paint(Relief area, Ramp ramp, Edge edge, int shadow, Func<int, int, double> stepAt)
    {
        LastPart++;
        foreach (var (x, y) in area.Shadow(shadow)) Shade(x, y, -1.2);
        if (edge != Edge.None)
            foreach (var (x, y) in area.Rim()) DrawEdge(x, y, edge);
        foreach (var (x, y) in area.Pixels()) Set(x, y, ramp, stepAt(x, y));
    }

    void DrawEdge(int x, int y, Edge edge)
    {
        if (!IsInside(x, y) || _ramps[y * width + x] == null) return;
        int i = y * width + x;
        if (edge == Edge.Ink) (_ramps[i], _steps[i]) = ("ink", 0);
        else _steps[i] = Math.Min(_steps[i] - 1.5, 0.9);
    }

    void Set(int x, int y, Ramp ramp, double step)
    {
        if (!IsInside(x, y)) return;
        int i = y * width + x;
        (_ramps[i], _steps[i], _parts[i]) = (ramp, Math.Clamp(step, 0, ramp.Count - 0.01), LastPart);
    }

    void Shade(int x, int y, double steps)
    {
        if (IsInside(x, y)) _steps[y * width + x] += steps;
    }

    bool IsInside(int x, int y) => x >= 0 && y >= 0 && x < width && y < height;

    double DrawnX(int x) => ((mirrored ? width - x - 0.5 : x + 0.5) - Origin.X) / scale;

    double DrawnY(int y) => (y + 0.5 - Origin.Y) / scale;

    (int X, int Y) PixelAt(double x, double y)
    {
        int column = (int)Math.Floor(x * scale + Origin.X);
        return (mirrored ? width - 1 - column : column, (int)Math.Floor(y * scale + Origin.Y));
    }

    IEnumerable<(int X, int Y)> Line(double x1, double y1, double x2, double y2)
    {
        var (fromX, fromY) = PixelAt(x1, y1);
        var (toX, toY) = PixelAt(x2, y2);
        int count = Math.Max(Math.Abs(toX - fromX), Math.Abs(toY - fromY));
        for (int i = 0; i <= count; i++)
            yield return count == 0 ? (fromX, fromY) : (Between(fromX, toX, i, count), Between(fromY, toY, i, count));

        // Whole numbers: a half must not fall to another side on another computer.
        static int Between(int from, int to, int i, int count) => from + (int)Math.Floor((2.0 * (to - from) * i + count) / (2 * count));
    }

    /// <summary>A shape on this canvas's pixels, with room round it for slopes.</summary>
    sealed class Relief
    {
        readonly int _left, _top, _width, _height;
        readonly bool[] _inside;
        readonly double[] _heights;

        public Relief(Shape shape, Canvas canvas, int shadow = 0)
        {
            var (x1, y1) = canvas.PixelAt(shape.Left, shape.Top);
            var (x2, y2) = canvas.PixelAt(shape.Right, shape.Bottom);
            int room = 1 + shape.Blurs + shadow;
            (_left, _top) = (Math.Min(x1, x2) - room, y1 - room);
            (_width, _height) = (Math.Abs(x2 - x1) + 1 + 2 * room, y2 - y1 + 1 + 2 * room);
            _inside = new bool[_width * _height];
            _heights = new double[_width * _height];
            for (int i = 0; i < _heights.Length; i++)
            {
                double found = shape.HeightAt(canvas.DrawnX(_left + i % _width), canvas.DrawnY(_top + i / _width));
                _inside[i] = found >= 0;
                _heights[i] = Math.Max(0, found);
            }
            for (int i = 0; i < shape.Blurs; i++) _heights = Blur();
        }

        public bool Holds(int x, int y) =>
            x >= _left && y >= _top && x < _left + _width && y < _top + _height && _inside[(y - _top) * _width + x - _left];

        public IEnumerable<(int X, int Y)> Pixels()
        {
            for (int i = 0; i < _inside.Length; i++)
                if (_inside[i]) yield return (_left + i % _width, _top + i / _width);
        }

        /// <summary>The pixels that touch the shape from outside.</summary>
        public IEnumerable<(int X, int Y)> Rim() =>
            Outside().Where(at => Holds(at.X - 1, at.Y) || Holds(at.X + 1, at.Y) || Holds(at.X, at.Y - 1) || Holds(at.X, at.Y + 1));

        /// <summary>The pixels on which the shape throws its shadow.</summary>
        public IEnumerable<(int X, int Y)> Shadow(int length) =>
            Outside().Where(at => Enumerable.Range(1, length).Any(far => Holds(at.X - far, at.Y - far)));

        IEnumerable<(int X, int Y)> Outside()
        {
            for (int i = 0; i < _inside.Length; i++)
                if (!_inside[i]) yield return (_left + i % _width, _top + i / _width);
        }

        public double SlopeX(int x, int y) => (HeightAt(x + 1, y) - HeightAt(x - 1, y)) / 2;

        public double SlopeY(int x, int y) => (HeightAt(x, y + 1) - HeightAt(x, y - 1)) / 2;

        double HeightAt(int x, int y) => _heights[(y - _top) * _width + x - _left];

        double[] Blur()
        {
            double[] soft = new double[_heights.Length];
            for (int y = 1; y < _height - 1; y++)
                for (int x = 1; x < _width - 1; x++)
                {
                    int i = y * _width + x;
                    soft[i] = (_heights[i - 1] + _heights[i + 1] + _heights[i - _width] + _heights[i + _width] + 2 * _heights[i]) / 6;
                }
            return soft;
        }
    }
}
