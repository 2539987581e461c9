/*
 * Composes sample scenes from letter plans and writes each as an enlarged PNG. Write looks a scene
 * up by name, lets Paint turn each of its plans into a picture, lays these over one another in
 * order, and then draws the things on top from sprites the caller has already drawn. Paint works
 * in square blocks, because GroundPainter takes a fixed grid of terrain names with a margin of
 * neighbours round it. Plans count rows from the top while the painter counts them from the
 * bottom, so Block converts between the two.
 */
namespace Vantor.ContentTool;

/// <summary>Places of the game put together for the eye: ground painted as the game paints it, with things on it.</summary>
static class Scenes
{
    /// <param name="Terrain">Letters of the first plan, then of the walls laid over it: "s sand". A letter without a name is open.</param>
    /// <param name="Things">"Thing/barrel 3 5": path, column and row from the upper left.</param>
    sealed record Scene(string[] Terrain, string[] Things, params string[][] Plans);

    static readonly Dictionary<string, Scene> All = new()
    {
        ["land"] = new(["s sand", "r road", "w water", "^ cliff", "g grass", "c clay", "p pavement", "m marsh", "d dunes", "f field", "e earth", "x poison"], [],
        [
            "^^^^ssssssssssssssggggssssssss",
            "^^^^^sssssssssssssssggssmmmmms",
            "^^^^^ssssppppppppssssssmmmmmmm",
            "^^^sssssspppppppppsssssmmmmmmm",
            "ssssssssspppppppppssssssmmmmss",
            "rrrrrrrrrrrrrrrrrrrrrrrrrrrrrr",
            "sssssssssssssrssssssssssssssss",
            "ssccccsssssssrsswwwwwsss^^sssd",
            "scccccccsssssrswwwwwwwss^^sddd",
            "scccccccsssssrsswwwwwwssssdddd",
            "ssccccssssssssssssswwwwssddddd",
            "ssssssssffffffsssssssssssddddd",
            "eeeeeessffffffssssxxxxsssddddd",
            "eeeeeessffffffsssxxxxxxssddddd",
            "eeeeeesssssssssssssxxxssddddds",
            "ssssssssssssssssssssssssdddsss",
        ]),
        ["world"] = new(["s sand", "r road", "w water", "^ cliff", "g grass", "c clay", "d dunes", "n snow"],
            ["Place/砂原 4 10", "Place/猎人协会 16 8", "Place/苇泊 24 14", "Place/砂原南火山1F 13 20", "Place/旧军医院1F 21 21", "Place/林间小屋 2 16", "Place/麦塘 32 8",
             "People/main1/down0 6 11", "People/main1/down0 18 9", "People/main1/down0 26 15", "Thing/tree 12 14", "Thing/cactus 1 12", "Thing/wreck 20 12", "Thing/rock 11 6"],
        [
            "ssssssssssssssssssssssssssss^^^^^^^^^^^^^",
            "sssssssssggggsssssssssssssss^^^^^^^^^^^^^",
            "ssssssssssggggssssssssssssss^^^^^^^^^^^^^",
            "ssssssssssssssssssssssssssss^^^^^^^^^^^^^",
            "ssssssssssssssssssssssssssss^^^^^^^^^^^^^",
            "ssssssssssssssssssssssssssss^^^^^^^^^^^^^",
            "ssssssssssssssssssssssssssss^^^^^^^^^^^^^",
            "ssssssssssssssssssssssssssss^^^^^^^^^^^^^",
            "ssssssssssssssssssssssssssss^^^^^^^^^^^^^",
            "ssssssssssssssssssrsssssssssssssssrssssss",
            "ssssssssssssssssssrsssssssssssssssrssssss",
            "ssssssrssssssssssrrsssssssssssssssrssssss",
            "rrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrssssss",
            "sssssggsssssrssssssssssssswwwwwwwwwwsssss",
            "ssssgggsssssrsssssssssssssswwwwwwwwwwssss",
            "gggggssssssrrssssssssssssssswwwwwwwwwwsss",
            "gggggsssssssrsssssssssssssssswwwwwwwwssss",
            "ssssssssssssrssssssssssssssssssssssssssss",
            "ssssssssssssrssssssssssssssssssssssssssss",
            "sssssssssssssssssssssssssssssssssssssssss",
            "sssssssssssssssssssssssssssssssssssssssss",
            "sssssssssssssssrsssssssssssssssssssssssss",
            "sssssssssssssssrrrrrrrrrrrrrrrsssssssssss",
            "sssssssssssssssssssssssssssssssssssssssss",
        ]),
        ["cold"] = new(["s snow", "r road", "w water", "^ icecliff", "i ice", "# cliff"], [],
        [
            "^^^^^ssssssssssssss^^",
            "^^^^^ssssssssssssss^^",
            "^^^ssssssiiiiisssssss",
            "sssssssssiiiiiisssww",
            "rrrrrrrrrrrrsssswwwww",
            "sssssssssssrssswwwwww",
            "sssssssssssrsssswwwww",
        ]),
        ["cave"] = new(["c cave", "# rock", "l lava", "a acid", "o oil", "w water", "t steel", "b belt"], [],
        [
            "######################",
            "######################",
            "#####ccccccc####cccc##",
            "###cccccccccc##cccccc#",
            "###cccclllccccccccccc#",
            "##ccccllllcccccaaacc##",
            "##cccccllccccccaaaacc#",
            "###ccccccccccccaaaccc#",
            "####ccc#cccccccccccc##",
            "##ttttttttbbbbbccooo##",
            "##ttttttttbbbbbcooooo#",
            "##ttttttttttttttcoooo#",
            "######ccc#############",
            "######################",
        ]),
        ["room"] = new(["b boards", "t tiles", "s steel", "# wall", "W backwall", "B brickwall", "S steelwall", "T tilewall"], [],
        [
            "##########################",
            "#WWWWWWWW#TTTTTTT#SSSSSSS#",
            "#WWWWWWWW#TTTTTTT#SSSSSSS#",
            "#bbbbbbbb#ttttttt#sssssss#",
            "#bbbbbbbb#ttttttt#sssssss#",
            "#bbbbbbbbbttttttt#sssssss#",
            "#bbbbbbbb#ttttttt#sssssss#",
            "#bbbbbbbb#ttttttt#sssssss#",
            "####bb#######tt#####ss####",
            "#BBBbbBBBBBBBttBBBBBssBBB#",
            "#bbbbbbbbbbbbbbbbbbbbbbbb#",
            "#bbbbbbbbbbbbbbbbbbbbbbbb#",
            "##########################",
        ]),
    };

    /// <summary>
    /// The name must be a key of All and each thing must be among the sheets passed in; otherwise
    /// the lookup throws and no file is written.
    /// </summary>
    public static void Write(string name, Output things, string file, int scale)
    {
        var scene = All[name];
        // The first character is the letter and the name starts at the third, so "s sand" gives
        // 's' and "sand". A letter listed twice in one scene makes ToDictionary throw.
        var names = scene.Terrain.ToDictionary(text => text[0], text => text[2..]);
        string[] first = scene.Plans[0];
        // A cell is 16 pixels wide and high. The first row of the first plan sets the width:
        // "cold", with 21 letters and 7 rows, becomes 336 by 112 pixels.
        var picture = new Picture(first[0].Length * 16, first.Length * 16);
        foreach (string[] plan in scene.Plans) picture.Draw(Paint(plan, names), 0, 0);
        foreach (string thing in scene.Things)
        {
            string[] parts = thing.Split(' ');
            // A sprite without a name would leave a slash at the end of its path, which TrimEnd
            // removes so that the sheet's path alone finds it. First throws if nothing matches.
            var (sprite, sheet) = (from s in things.Sheets from p in s.Sprites where $"{s.Path}/{p.Name}".TrimEnd('/') == parts[0] select (p, s)).First();
            // Puts the sprite's pivot on the middle of its cell. For "Thing/rock 11 6" that is
            // pixel (184, 104); a pivot of (8, 14) would put the upper left corner at (176, 90).
            picture.Draw(sprite.Picture, int.Parse(parts[1]) * 16 + 8 - (int)sprite.Pivot.X, int.Parse(parts[2]) * 16 + 8 - (int)sprite.Pivot.Y);
        }
        Sheet.WritePng(picture.Enlarged(scale), file);
    }

    /// <summary>A plan as the game paints it. Terrain goes on beyond its edge.</summary>
    public static Picture Paint(string[] plan, IReadOnlyDictionary<char, string> names)
    {
        // The longest row sets the width. The plan needs at least one row and each row at least
        // one letter, or Max and the clamping in Block throw.
        int width = plan.Max(row => row.Length), height = plan.Length;
        var picture = new Picture(width * 16, height * 16);
        // Blocks are whole even where the plan's size is no multiple of Cells; the last ones then
        // reach past its right and bottom edges.
        for (int top = 0; top < height; top += GroundPainter.Cells)
            for (int left = 0; left < width; left += GroundPainter.Cells) picture.Draw(Block(left, top), left * 16, top * 16);
        return picture;

        Picture Block(int left, int top)
        {
            string?[] terrain = new string?[GroundPainter.Known * GroundPainter.Known];
            for (int i = 0; i < terrain.Length; i++)
            {
                // Entry 0 is the lower left corner of the known grid, Margin cells outside the
                // block, and the rows go upwards from there. If Cells were 16 and Margin 2, entry
                // 0 of the first block would be column -2, row 17.
                int column = left + i % GroundPainter.Known - GroundPainter.Margin, row = top + GroundPainter.Cells - 1 + GroundPainter.Margin - i / GroundPainter.Known;
                string line = plan[Math.Clamp(row, 0, height - 1)];
                // Clamping repeats the outermost letters beyond the plan, and a short row goes on
                // with its own last letter. A letter without a name gives null.
                terrain[i] = names.GetValueOrDefault(line[Math.Clamp(column, 0, line.Length - 1)]);
            }
            byte[] pixels = new byte[GroundPainter.Side * GroundPainter.Side * 4];
            // The same flip as for the rows: the block's lower edge, counted upwards from the
            // plan's top. With 16 cells, the first row of blocks starts at -16 and the second at
            // -32.
            GroundPainter.Paint(terrain, left, -top - GroundPainter.Cells, pixels);
            return Picture.Map(GroundPainter.Side, GroundPainter.Side, (x, y) =>
            {
                // Four bytes a pixel, row after row. Here y is not flipped: the pixels are read
                // from the top row down, although the terrain went in from the bottom row up.
                int at = (y * GroundPainter.Side + x) * 4;
                return new Color(pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]);
            });
        }
    }
}
