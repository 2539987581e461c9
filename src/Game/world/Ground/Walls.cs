using static Vantor.GroundColors;
using static Vantor.GroundMarks;

namespace Vantor;

/// <summary>
/// Ground that nobody can enter. Natural walls show their face on their lowest rows; in rooms the map says where a face is
/// seen (a back wall, best two cells high) and where only the wall's top.
/// </summary>
static class Walls
{
    const int Side = GroundArea.Side;

    /// <param name="Face">From dark to light.</param>
    /// <param name="Deep">What lies further from any way than a lamp reaches; 0 under the sky.</param>
    readonly record struct Rocks(uint[] Face, uint Top, uint Patch, uint Lip, uint LipBelow, uint Dark, uint Outline, int High, uint Deep = 0);

    static readonly Rocks Mesa = new([Bark, Sand1, Sand2, Sand3, Sand4], Sand3, Sand4, Sand6, Sand5, Sand2, Bark, 18);
    static readonly Rocks CaveWall = new([Ink, Dusk, Stone1, Stone2, Stone3], Dusk, Bark, Stone3, Stone2, Ink, Ink, 20, Deep: Ink);
    static readonly Rocks Frozen = new([Dusk, Stone1, Stone2, Stone3, Stone4], Stone5, Stone6, Stone6, Stone6, Stone3, Dusk, 18);

    public static void Cliff(GroundArea area, GroundLayer layer)
    {
        Raise(area, layer, Mesa);
        area.Scatter(layer, 73, 8, 0.4f, Cracks, Sand2, on: Sand3);
        area.Scatter(layer, 74, 12, 0.5f, Stones, Sand4, Sand6, Sand1, on: Sand3);
    }

    public static void Rock(GroundArea area, GroundLayer layer)
    {
        Raise(area, layer, CaveWall);
        area.Scatter(layer, 97, 11, 0.5f, Cracks, Stone1, on: Dusk);
        area.Scatter(layer, 112, 17, 0.3f, Cracks, Dusk, on: Ink);
    }

    public static void IceCliff(GroundArea area, GroundLayer layer)
    {
        Raise(area, layer, Frozen);
        area.Scatter(layer, 98, 10, 0.4f, Ripples, Stone4, on: Stone5);
    }

    static void Raise(GroundArea area, GroundLayer layer, Rocks look)
    {
        // A thin wall keeps at least this much top.
        const int lip = 5;
        float[] spots = area.Cloud(20, 72, look.Deep == 0 ? 1.6 : 1), rough = area.Spots((7, 71, 0.4f)), grain = area.Grain;
        int[] above = Run(area, layer, -1, lip), below = Run(area, layer, 1, look.High);
        // The light ends unevenly, some pixels from the edge.
        bool[][] night = look.Deep == 0 ? [] : [layer.Core(8), layer.Core(12), layer.Core(16), layer.Core(20)];
        var box = layer.Box.Within(GroundArea.Reach);
        for (int y = box.Top; y < box.Bottom; y++)
            for (int x = box.Left; x < box.Right; x++)
            {
                int i = y * Side + x;
                if (!layer.Inside[i])
                {
                    bool touches = layer.Inside[i - 1] || layer.Inside[i + 1] || layer.Inside[i - Side] || layer.Inside[i + Side];
                    bool shaded = layer.Inside[i - 2 * Side - 3] || layer.Inside[i - 4] || layer.Inside[i - Side - 1];
                    if (touches) area.Colors[i] = look.Outline; else if (shaded) area.Colors[i] = Shaded(area.Colors[i]);
                }
                else if (IsFace(i))
                {
                    float depth = 1 - below[i] / (float)look.High;
                    float column = Pillar(area.Left + x) * 0.6f + rough[i];
                    bool first = !IsFace(i - Side);
                    area.Colors[i] = look.Face[(int)Math.Clamp(2.7f + (column - 0.5f) * 3.2f - depth * 1.3f - (first ? 1 : 0), 0, 4)];
                }
                else if (IsFace(i + Side) || layer.Ends(i, -1, 0)) area.Colors[i] = look.Lip;
                else if (layer.Ends(i, 1, 0)) area.Colors[i] = look.Dark;
                else if (layer.Ends(i, 0, -1) || IsFace(i + 2 * Side) && grain[i] > 0.4f) area.Colors[i] = look.LipBelow;
                else if (night.Length > 0) area.Colors[i] = night[0][i] && spots[i] > 0.62f || night[1][i] && spots[i] > 0.48f || night[2][i] && spots[i] > 0.34f || night[3][i] ? look.Deep : look.Top;
                else area.Colors[i] = spots[i] > 0.62f ? look.Patch : look.Top;
            }

        bool IsFace(int i) => layer.Inside[i] && below[i] < look.High && above[i] >= lip;
    }

    /// <summary>Pixels of the layer in a row above or below each one, counted up to a number.</summary>
    static int[] Run(GroundArea area, GroundLayer layer, int down, int most)
    {
        int[] result = area.Take<int>();
        int first = down < 0 ? 1 : Side - 2;
        // The area's own rim goes on as it ends.
        for (int x = 0; x < Side; x++) result[(first + down) * Side + x] = most;
        for (int y = first; y >= 0 && y < Side; y -= down)
            for (int x = 0; x < Side; x++)
            {
                int next = (y + down) * Side + x;
                result[y * Side + x] = layer.Inside[next] ? Math.Min(most, result[next] + 1) : 0;
            }
        return result;
    }

    /// <summary>Upright pillars about three pixels wide: they depend on the column alone.</summary>
    static float Pillar(int x)
    {
        int column = (int)Math.Floor(x / 3.0);
        float from = GroundNoise.Chance(column, 0, 70), to = GroundNoise.Chance(column + 1, 0, 70), at = (x - column * 3) / 3f;
        return from + (to - from) * at;
    }

    /// <summary>Walls seen from above: a band of stone along each room, nothing behind it.</summary>
    public static void Top(GroundArea area, GroundLayer layer)
    {
        const int band = 8, shadow = 3;
        float[] spots = area.Spots((6, 78, 1));
        bool[] core = layer.Core(band);
        layer.Fill((i, _, _) =>
        {
            if (core[i]) return Ink;
            if (layer.Ends(i, 1, 0) || layer.Ends(i, -1, 0) || layer.Ends(i, 0, 1) || layer.Ends(i, 0, -1)) return Ink;
            if (layer.Ends(i, -2, 0) || layer.Ends(i, 0, -2)) return Stone3;
            if (layer.Ends(i, 2, 0) || layer.Ends(i, 0, 2) || core[i + 1] || core[i + Side]) return Stone1;
            return spots[i] > 0.80f ? Stone1 : Stone2;
        });
        for (int i = shadow * Side; i < GroundArea.Pixels; i++)
            if (!layer.Inside[i] && (layer.Inside[i - 1] || layer.Inside[i - 2] || layer.Inside[i - shadow])) area.Colors[i] = Shaded(area.Colors[i]);
    }

    /// <summary>Painted boards over a wooden panel. Each town has its own colour.</summary>
    public static Action<GroundArea, GroundLayer> Papered(uint low, uint high) => (area, layer) =>
    {
        float[] worn = area.Spots((9, 5, 1));
        Face(area, layer, (i, x, _) => worn[i] > 0.72f || (x & 7) == 7 ? low : high, Panels);
    };

    public static void Brick(GroundArea area, GroundLayer layer) => Face(area, layer, (_, x, y) =>
    {
        int row = y >> 2, moved = x + (row & 1) * 4;
        if ((y & 3) == 3 || (moved & 7) == 7) return Bark;
        return GroundNoise.Chance(moved >> 3, row, 79) switch { < 0.3f => Rust2, > 0.85f => Sand3, _ => Sand2 };
    }, null);

    public static void Steel(GroundArea area, GroundLayer layer)
    {
        float[] rust = area.Spots((9, 99, 0.6f), (3, 100, 0.4f));
        Face(area, layer, (i, x, _) =>
        {
            if (rust[i] > 0.70f) return Sand1;
            return (x & 3) switch { 0 => Stone4, 3 => Stone1, _ => Stone2 };
        }, (x, y) => y == 0 ? Ink : (x + y & 15) < 8 ? Rust5 : Dusk);
    }

    public static void Tiled(GroundArea area, GroundLayer layer)
    {
        float[] stains = area.Spots((14, 104, 1));
        Face(area, layer, (i, x, y) => (x & 7) == 7 || (y & 7) == 7 ? Stone3 : stains[i] > 0.78f ? Stone4 : Stone5,
            (x, y) => y == 0 ? Teal1 : (x & 7) == 7 || y == 5 ? Teal2 : Teal3);
    }

    static uint Panels(int x, int y)
    {
        if (y == 0) return Sand5;
        if (y == 1) return Sand1;
        int board = (int)Math.Floor(x / 5.0), inX = x - board * 5;
        return inX == 4 ? Bark : inX == 0 ? Sand3 : GroundNoise.Chance(board, 0, 105) > 0.6f ? Sand1 : Sand2;
    }

    /// <summary>The back wall of a room: its top, the wall, a lower part where it has one, and a shadow on the floor.</summary>
    static void Face(GroundArea area, GroundLayer layer, Func<int, int, int, uint> wall, Func<int, int, uint>? lower)
    {
        const int top = 5, lowerHigh = 11, high = 20;
        int[] above = Run(area, layer, -1, high), below = Run(area, layer, 1, high);
        var box = layer.Box.Within(GroundArea.Reach);
        for (int y = box.Top; y < box.Bottom; y++)
            for (int x = box.Left; x < box.Right; x++)
            {
                int i = y * Side + x;
                if (!layer.Inside[i])
                {
                    if (layer.Inside[i - Side] || layer.Inside[i - 2 * Side] || layer.Inside[i - 3 * Side]) area.Colors[i] = Shaded(area.Colors[i]);
                    continue;
                }
                int up = above[i], down = below[i];
                // Below a wall's top it needs none of its own.
                if (up < top + 3 && y > up && area.At(x, y - up - 1)?.Name == "wall") up += top;
                // On a wall of one cell the lower part is lower.
                int boards = above[i] + down < high ? 6 : lowerHigh;
                area.Colors[i] = up switch
                {
                    0 => Ink,
                    1 => Stone3,
                    < top => Stone2,
                    top => Ink,
                    _ when down == 0 || IsCorner(i, x, y, -1) || IsCorner(i, x, y, 1) => Ink,
                    _ when lower != null && down < boards => lower(area.Left + x, boards - 1 - down),
                    < top + 3 => Darker(wall(i, area.Left + x, area.Top + y)),
                    _ => wall(i, area.Left + x, area.Top + y),
                };
            }

        // Where a passage begins; else pale tiles would run on into the floor.
        bool IsCorner(int i, int x, int y, int right) => layer.Ends(i, right, 0) && area.At(x + right, y)?.Name != "wall";
    }
}
