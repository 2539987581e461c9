namespace Vantor.ContentTool;

/// <summary>The star of a skin. The plain one is grey, for the game gives it its metal; the highest has all colours, and a light runs round it and over it.</summary>
static class SkinStars
{
    const string Shape = "....#..../....#..../...###.../#########/.#######./..#####../..#####../.###.###./.#.....#.";
    const int Size = 9, RimFrames = 8, FaceFrames = 4;
    /// <summary>Over the star from the upper left corner to the lower right one.</summary>
    static readonly string[] Rainbow = ["rust3", "rust5", "rust6", "teal5", "blue4", "violet4"];
    /// <summary>The places of the rim, clockwise from the top.</summary>
    static readonly (int X, int Y)[] Rim = [(4, 0), (5, 2), (8, 3), (6, 5), (7, 8), (4, 6), (1, 8), (2, 5), (0, 3), (3, 2)];

    public static void Draw(Output output)
    {
        var sheet = output.Sheet("../VehicleSkins/Stars", Output.Battle);
        sheet.Add("plain", Star((x, y) => y < 5 ? "stone6" : "stone5").Outlined());
        sheet.Add("rainbow", Star((x, y) => Rainbow[(x + y) * Rainbow.Length / (2 * Size)]).Outlined());
        for (int i = 0; i < RimFrames; i++)
        {
            var light = new Picture(Size + 2, Size + 2);
            foreach (int place in (int[])[i, i + 1]) light[Rim[place % Rim.Length].X + 1, Rim[place % Rim.Length].Y + 1] = "stone6";
            sheet.Add($"glint{i}", light);
        }
        for (int i = 0; i < FaceFrames; i++) sheet.Add($"glint{RimFrames + i}", Star((x, y) => (x + y) / 4 == i ? "stone6" : default(Color)));
    }

    static Picture Star(Func<int, int, Color> colorOf)
    {
        var picture = new Picture(Size + 2, Size + 2);
        string[] rows = Shape.Split('/');
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++) if (rows[y][x] == '#') picture[x + 1, y + 1] = colorOf(x, y);
        return picture;
    }
}
