/*
 * Turns the plan of the world map into a picture on old paper. The public Draw reads the JSON and
 * passes on a lookup from world tiles to signs. The private Draw colours each pixel by Ink, or by
 * Paper where Ink gives null, and then puts houses, labels and the cross on top. World y grows
 * upwards while picture rows grow downwards, so Place and SignAt both turn it round.
 */
using System.Text.Json;

namespace Vantor.ContentTool;

/// <summary>What the shadow in the hospital had on it: the country round 麦塘 on old paper, drawn after the map itself, and a cross.</summary>
static class TreasureMap
{
    const char Water = '~', Cliff = '#', Road = '=';
    /// <summary>
    /// The picture is 320 x 208 pixels and shows world x 44 to 123 and y 39 down to -12. The plan
    /// has to cover that range, or the lookup throws.
    /// </summary>
    const int Cell = 4, Left = 44, Top = 39, Columns = 80, Rows = 52;
    static readonly (int X, int Y) Cross = (90, 15);
    static readonly (string Name, int X, int Y)[] Towns = [("砂原", 50, -9), ("猎人协会", 78, -1), ("麦塘", 98, 21)];

    /// <param name="content">The game's content folder.</param>
    public static void Draw(Output output, string content)
    {
        using var world = JsonDocument.Parse(File.ReadAllText(Path.Combine(content, "Prefab/GameScene/大地图.json")));
        var map = world.RootElement;
        string[] plan = [.. map.GetProperty("plan").EnumerateArray().Select(row => row.GetString()!)];
        // The first row of the plan has the highest y: a bottom of -20 and 60 rows give a top of
        // 39.
        int left = map.GetProperty("left").GetInt32(), top = map.GetProperty("bottom").GetInt32() + plan.Length - 1;
        output.Picture("WorldBoss/TreasureMap", Draw((x, y) => plan[top - y][x - left]), pixelsPerUnit: Output.Interface);
    }

    static Picture Draw(Func<int, int, char> signAt)
    {
        Picture picture = Picture.Map(Columns * Cell, Rows * Cell, (x, y) => Ink(x, y) is { } ink ? ink : Paper(x, y));
        foreach (var (name, x, y) in Towns)
        {
            var (column, row) = Place(x, y);
            House(picture, column, row);
            var label = new Canvas(17 * name.Length, 20);
            label.Fill(Lettering.Shape(name, 15, 1, 0.35, 1), "bark1");
            // The lowest town has its name above.
            int below = row + 26 < picture.Height ? row + 5 : row - 30;
            // The patch wipes out the map's ink under the name, so the lettering stays readable.
            picture.Fill(column - 14, below, 16 * name.Length, 17, "sand6").Draw(label.Finish(outlined: false), column - 14, below);
        }
        var (middle, line) = Place(Cross.X, Cross.Y);
        for (int i = -7; i <= 7; i++)
            for (int width = 0; width < 3; width++)
            {
                picture[middle + i + width, line + i] = "rust3";
                picture[middle + i + width, line - i] = "rust3";
            }
        return picture;

        string? Ink(int x, int y)
        {
            // The next pixel is in another cell just at a cell's right or lower edge, so a shore
            // is one pixel wide. Past the picture's border SignAt repeats the last cell, and no
            // line appears there.
            char sign = SignAt(x, y), right = SignAt(x + 1, y), below = SignAt(x, y + 1);
            if (Kind(sign) != Kind(right) || Kind(sign) != Kind(below)) return "bark1";
            return sign switch
            {
                Water when (y + (int)(1.6 * Math.Sin(x / 3.0))) % 7 == 0 => "sand3",
                Cliff => (x + y) % 5 == 0 ? "sand2" : "sand4",
                Road when (x / 4 + y / 4) % 2 == 0 => "sand2",
                _ => null,
            };
        }

        // Whatever one can walk on has no shore.
        static char Kind(char sign) => sign is Water or Cliff ? sign : ' ';
        // Undoes Place: pixel (186, 98) lies in cell (46, 24), which is tile (90, 15), the place
        // of the cross.
        char SignAt(int x, int y) => signAt(Left + Math.Min(x / Cell, Columns - 1), Top - Math.Min(y / Cell, Rows - 1));
    }

    static (int X, int Y) Place(int x, int y) => ((x - Left) * Cell + Cell / 2, (Top - y) * Cell + Cell / 2);

    /// <summary>Stained, and torn at its edges.</summary>
    static Color Paper(int x, int y)
    {
        // The first term is the same for a block of 9 x 9 pixels; the weaker second one varies by
        // pixel and roughens the blocks.
        double stain = Noise.Hash(x / 9, y / 9, 3) + 0.3 * Noise.Hash(x, y, 4);
        return stain > 1.12 ? "sand5" : stain > 0.25 ? "sand6" : "sand7";
    }

    static void House(Picture picture, int x, int y)
    {
        picture.Fill(x - 5, y - 3, 11, 7, "bark1").Fill(x - 4, y - 2, 9, 5, "sand7").Fill(x - 1, y, 3, 3, "bark1");
        // Five rows narrow from 15 pixels to 7, centred on x.
        for (int i = 0; i < 5; i++) picture.Fill(x - 7 + i, y - 4 - i, 15 - 2 * i, 1, "rust2");
    }
}
