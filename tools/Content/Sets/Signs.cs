/*
 * Makes small interface pictures in code and hands them out under fixed names. Draw opens the UI
 * sheet, passes it to the methods that add signs, and then lets the last three write separate
 * pictures straight to the output. Many signs come from Plate, which sets a pictogram from the
 * text table on a bevelled plate; others are computed pixel by pixel with Picture.Map or painted
 * on a canvas through Drawn. Items, elements and party figures are borrowed from other classes,
 * and Toned recolours some of them. The table is only read, so the drawing methods do not depend
 * on one another.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Small signs of the panels: kinds of equipment, skills and attacks, states, marks, and the areas of weapons.</summary>
public static class Signs
{
    /// <summary>Pictograms, # for each pixel.</summary>
    static readonly Dictionary<string, string> Pictograms = new()
    {
        ["main gun"] = "........####../.......######./##############/##############/.......######./........####../......########",
        ["second gun"] = "........####../######.######./.......######./######.######./........####../......########",
        ["special"] = "......##....../.....####...../.....####...../.....#..#...../.....####...../....######..../...########.../...##.##.##.../......##......",
        ["computer"] = "..#.#.#.#../.#########./##.......##/.#.#####.#./##.#####.##/.#.#####.#./##.......##/.#########./..#.#.#.#..",
        ["engine"] = "..##.##.##../..##.##.##../.##########./##........##/##.##.##.###/##........##/.##########./...#....#...",
        ["chassis"] = "....########../..##########../##############/##############/#..#..#..#..##/#..#..#..#..##/.############.",
        ["weapon1"] = "############/############/.####......./.###......../............/.....##...../.....##...../.....##.....",
        ["weapon2"] = "############/############/.####......./.###......../............/...##..##.../...##..##.../...##..##...",
        ["weapon3"] = "############/############/.####......./.###......../............/.##..##..##./.##..##..##./.##..##..##.",
        ["helmet"] = "....######..../..##########../.############./.############./.######......./.#####......../.############./...#########..",
        ["armour"] = ".###....###./.####..####./.##########./.####..####./.####..####./..########../..###..###../.####..####./.##########.",
        ["clothing"] = "....#..#..../..########../############/############/##.######.##/...######.../...######.../...######.../...######...",
        ["gloves"] = "...#.#.#.../...#.#.#.#./...#.#.#.#./...#######./##.#######./##########./.#########./..#######../...#####.../...#####...",
        ["shoes"] = "..#####...../..#####...../..#####...../..#####...../..########../.##########./.###########/............/.###########",
        ["jewellery"] = "....####..../...######.../....####..../.....##...../...######.../..##....##../..##....##../..##....##../...######...",
        ["tank"] = "...######.../..########../.####..####./############/#.##.##.##.#/.#.##.##.##.",
        ["person"] = "...##.../...##.../.######./#..##..#/...##.../..####../..#..#../.##..##.",
        ["cross"] = "...##.../...##.../########/########/...##.../...##...",
        ["wrench"] = ".##...../..##..../#.###.../#######./.#######/.....###/......##",
        ["boot"] = ".####.../.####.../.####.../.######./########/......../########",
        ["ring"] = "..####../.##..##./##....##/##....##/.##..##./..####..",
        ["skull"] = ".######./########/#..##..#/#..##..#/###..###/.######./.#.##.#.",
        ["drop"] = "...##.../...##.../..####../.######./.######./.######./..####..",
        ["small engine"] = ".#.#.#.#./.#.#.#.#./#########/#.......#/#########/.#######.",
        ["small computer"] = "#.#.#.#/#######/#.....#/#.###.#/#.....#/#######/#.#.#.#",
    };

    public static void Draw(Output output)
    {
        Sheet signs = output.Sheet("UI", Output.Interface);
        DrawSlots(signs);
        DrawSkills(signs);
        DrawWares(signs);
        DrawAttackKinds(signs);
        DrawStates(signs);
        DrawMarks(signs);
        DrawFigures(signs);
        DrawAreas(output);
        DrawPoster(output);
        DrawTitles(output);
    }

    static void DrawSlots(Sheet signs)
    {
        // The place in the list makes the number: "main gun" becomes tankequip1 and "chassis"
        // tankequip6. Reordering the list would give the names to other pictures.
        foreach (var (name, number) in new[] { "main gun", "second gun", "special", "computer", "engine", "chassis" }.Select((name, i) => (name, i + 1)))
            signs.Add($"tankequip{number}", Plate(20, 20, "teal2-4", name));
        // The pictogram's key is also part of the sign's name, so renaming a key renames the sign.
        foreach (string name in new[] { "weapon1", "weapon2", "weapon3", "helmet", "armour", "clothing", "gloves", "shoes", "jewellery" })
            signs.Add($"slot_{name}", Plate(20, 20, "sand1-3", name));
    }

    static void DrawSkills(Sheet signs)
    {
        (Ramp Paint, string Name)[] skills = [("sand1-3", "boot"), ("teal2-4", "tank"), ("olive2-4", "wrench"), ("rust2-4", "person"), ("stone1-3", "ring"), ("olive2-4", "cross")];
        // Numbers follow the order of the list, from 1 for the boot to 6 for the cross. Wrench and
        // cross share a paint and differ by pictogram alone.
        for (int i = 0; i < skills.Length; i++) signs.Add($"skillicon{i + 1}", Plate(32, 16, skills[i].Paint, skills[i].Name));
    }

    /// <summary>Painted like the things they stand for.</summary>
    static void DrawWares(Sheet signs)
    {
        // Both lists are read with the same index up to six. A shorter one would throw, and a
        // seventh id would be left out.
        string[] tank = ["ta_0002", "tb_0005", "tc_0004", "td_0011", "te_0003", "tp_0002"], person = ["eb_0003", "ec_0004", "ed_0002", "ee_0002", "ef_0002", "eg_0006"];
        for (int i = 0; i < 6; i++)
        {
            signs.Add($"teicon{i + 1}", Items.Icon(TankItems.All[tank[i]]));
            signs.Add($"humanEquip{i + 1}", Items.Icon(GearIcons.All[person[i]]));
        }
        signs.Add("TankAmmoIcon", Items.Icon(TankItems.All["am_0003"]));
        signs.Add("fist", Items.Icon(Fist));
        signs.Add("battleicon1", Items.OfWeapon("ea_0012"));
        signs.Add("battleicon2", Items.Icon(Supplies.All["hf_0003"]));
        signs.Add("battleicon3", Items.Icon(Supplies.All["hb_0003"]));
        signs.Add("battleicon4", Items.Icon(Supplies.All["repair00"]));
    }

    /// <summary>The weapon of those who have none.</summary>
    static void Fist(Canvas canvas)
    {
        canvas.Put(Block(6, 14, 8, 5, 0.6, 1.6), "teal2-5", 0.2);
        canvas.Put(Lump([(4.4, 7), (15.4, 7), (14.4, 15), (6, 15)], 0.6, 3, 1), "skin1-4", edge: Edge.Soft);
        // Fingers 3 apart with radii of 1.7 and 1.6 overlap slightly and close the fist. The thumb
        // comes last because it lies across them.
        foreach (double x in new[] { 5.2, 8.2, 11.2, 14.2 }) canvas.Put(Limb(x, 5.2, 1.7, x, 9.4, 1.6), "skin1-4", 0.2);
        canvas.Put(Limb(4.4, 11.6, 1.7, 10.6, 12.4, 1.5), "skin1-4", 0.4);
    }

    /// <summary>The plain kind, then the six elements; and all of them once more without colour.</summary>
    static void DrawAttackKinds(Sheet signs)
    {
        // A scratch sheet that is not passed on: it only collects the element signs so they can be
        // picked by name. First throws if a name is missing.
        var kit = new Sheet("", Output.Interface);
        ElementSigns.Draw(kit);
        Picture[] kinds = [Star(), .. new[] { "fire", "ice", "electricity", "sound", "gas", "laser" }.Select(name => kit.Sprites.First(sprite => sprite.Name == $"element_{name}").Picture)];
        for (int i = 0; i < kinds.Length; i++)
        {
            // The star takes 0 and the elements follow from fire as 1 to laser as 6, so the order
            // in kinds decides the names.
            signs.Add($"shuxing0{i}", kinds[i]);
            signs.Add($"shuxingB0{i}", Toned(kinds[i], "stone2 stone4-6"));
        }
    }

    static void DrawStates(Sheet signs)
    {
        signs.Add("stat_dead", Plate(14, 14, "rust1-3", "skull"));
        signs.Add("buff_zhongsuan", Plate(14, 14, "olive1-3", "drop", "acid2"));
        // The small pictograms are needed here: the large engine is 12 wide, while a plate of 13
        // has a face of only 11. Injured parts are dark on bright, broken ones light on dark.
        foreach (string part in new[] { "engine", "computer" })
        {
            signs.Add($"injure_{part}", Plate(13, 13, "rust4-6", $"small {part}", "ink"));
            signs.Add($"broken_{part}", Plate(13, 13, "rust1-3", $"small {part}"));
        }
        // Shape.Plate is written out because the Plate of this class hides the one imported by
        // using static.
        signs.Add("protect", Drawn(10, 10, canvas => canvas.Put(ContentTool.Shape.Plate([(5, 0.8), (8.6, 2), (8, 6), (5, 9), (2, 6), (1.4, 2)], 0.2, 1.4), "rust4-6 stone6")));
        // The limit of 12 trims three pixels from each corner: offsets (3, 1) give 10 and stay,
        // (3, 2) give 13 and go.
        signs.Add("dot", Picture.Map(7, 7, (x, y) => (x - 3) * (x - 3) + (y - 3) * (y - 3) < 12 ? "stone6" : Color.None));
    }

    /// <summary>Verdicts on a ware, and the ticks of lists.</summary>
    static void DrawMarks(Sheet signs)
    {
        signs.Add("compare_1", Arrow("acid2-3"));
        Picture down = Arrow("rust4-5");
        // Row y reads row 17 - y, which turns the arrow upside down. Its light tip, drawn at the
        // top, thus ends at the bottom.
        signs.Add("compare_2", Picture.Map(18, 18, (x, y) => down[x, 17 - y]));
        signs.Add("compare_3", Drawn(18, 18, canvas => canvas.Fill(Limb(3.5, 9, 1.5, 7.5, 13, 1.5).And(Limb(7.5, 13, 1.5, 14.5, 5, 1.5)), "sand6")));
        signs.Add("compare_4", Picture.Map(18, 18, (x, y) =>
        {
            // 8.5 is the middle of pixels 0 to 17. The ring lies between 4.4 and 7, and the slash
            // stops at 6 so that it does not break through the ring's outer side.
            double dx = x - 8.5, dy = y - 8.5, far = Math.Sqrt(dx * dx + dy * dy);
            return far is < 7 and > 4.4 || Math.Abs(dx - dy) < 1.6 && far < 6 ? "stone4" : Color.None;
        }).Outlined());

        signs.Add("tick_picked", Tick("rust5 rust6 stone6", "ink"));
        // The empty name gives a bare plate. Its paint runs from a lighter lower edge to an ink
        // upper edge, which makes the box look sunken.
        signs.Add("tick_open", Plate(16, 16, "stone1 dusk ink", ""));
        signs.Add("tick_done", Tick("stone2-4", "ink"));
    }

    /// <summary>Who somebody is in battle, as an old screen shows it.</summary>
    static void DrawFigures(Sheet signs)
    {
        foreach (var (name, member) in new[] { ("human", "main1"), ("dog", "maindog1") })
        {
            Picture figure = Toned(PartyMembers.All.First(one => one.Id == member).Figure.Walking(View.Left, 0), "teal3-5");
            // Toned leaves dark pixels as they are, so the outline is still ink here and can be
            // found by comparing. If Toned recoloured ink, this would miss it.
            signs.Add(name, Picture.Map(figure.Width, figure.Height, (x, y) => figure[x, y] == (Color)"ink" ? "teal2" : figure[x, y]));
        }
    }

    /// <summary>What a weapon reaches. Whoever shows them stretches the fan and the line.</summary>
    static void DrawAreas(Output output)
    {
        Color area = ((Color)"rust4").Faded(0.3);
        output.Picture("UI/range_circle", Picture.Map(57, 57, (x, y) =>
        {
            double dx = x - 28, dy = y - 28, far = Math.Sqrt(dx * dx + dy * dy);
            // A whole turn becomes 24, and each stretch of 2 is dash up to 1.2: twelve dashes of
            // 18 degrees with gaps of 12. Adding pi keeps the remainder from going negative for
            // angles down to -pi.
            bool isDash = (Angle.Of(dx, dy) + Math.PI) * 12 / Math.PI % 2 < 1.2;
            return far > 28.5 ? Color.None : far > 26 && isDash ? "rust6" : area;
        }), pixelsPerUnit: Output.Battle);
        // Rows 0 to 13 and 46 to 59 carry the dashes, four columns of every six. As 60 divides by
        // 6, the dashes fit together where copies meet. 60 pixels to the unit make the picture one
        // unit wide.
        output.Picture("UI/range_line", Picture.Map(60, 60, (x, y) => y is < 14 or > 45 && x % 6 < 4 ? "rust6" : area), pixelsPerUnit: 60);
        output.Picture("UI/range_sector", Picture.Map(128, 128, (x, y) =>
        {
            // Distance to the nearer slanting side, measured along the row. Row 0 has only its two
            // middle pixels, at the pivot (64, 0), and the fan gains half a pixel per side with
            // each row, which opens it to about 53 degrees. Dividing by 2.0 keeps those halves.
            double inside = (y + 1) / 2.0 - Math.Abs(x - 63.5);
            return inside < 0 ? Color.None : inside < 3 && y % 8 < 6 ? "rust6" : area;
        }), (64, 0), 128);
        output.Picture("UI/big_light", Picture.Map(180, 180, (x, y) =>
        {
            // The sine of six times the angle, made positive, peaks twelve times a turn. Where ray
            // is 0 the white core reaches 0.34 of the radius, where it is 0.3 only 0.04, so twelve
            // points stand out. The tests go from the inside outwards, and the last uses far
            // alone, so the halo stays round.
            double dx = x - 89.5, dy = y - 89.5, far = Math.Sqrt(dx * dx + dy * dy) / 90, ray = Math.Abs(Angle.Sin(Angle.Of(dx, dy) * 6)) * 0.3;
            return far + ray < 0.34 ? "stone6" : far + ray < 0.56 ? ((Color)"rust6").Faded(0.85) : far + ray < 0.78 ? ((Color)"rust5").Faded(0.55) : far < 1 ? ((Color)"rust6").Faded(0.25) : Color.None;
        }), pixelsPerUnit: Output.Battle);
    }

    /// <summary>The paper of wanted posters, and the stamp on it once the money is paid.</summary>
    static void DrawPoster(Output output)
    {
        const int width = 219, height = 325;
        var paper = Picture.Map(width, height, (x, y) =>
        {
            // Distance to the nearest side, frayed by noise. The 4 taken off width and height
            // leaves room at the right and bottom for the shadow, which is shifted by 3: paper at
            // 215 casts it at 218, the last column.
            double torn = 3.4 * Noise.Spots(x, y, 5, 3) + 1.2 * Noise.Hash(x / 2, y / 2, 4), edge = Math.Min(Math.Min(x, width - 4 - x), Math.Min(y, height - 4 - y)) - torn;
            if (edge < 0) return Color.None;
            return edge < 1 ? "sand2" : edge < 2.4 ? "sand5" : Noise.Cloud(x, y, 34, 8) > 0.6 ? "sand6" : "sand7";
        });
        paper.Fill(18, 41, 183, 202, "sand6").Fill(18, 40, 183, 1, "ink").Fill(18, 243, 183, 1, "ink");
        Picture screw = InterfaceKit.Screw();
        foreach (var (x, y) in new[] { (8, 8), (width - 18, 8), (8, height - 18), (width - 18, height - 18) }) paper.Draw(screw, x, y);
        // Taken from the finished paper, so fill and screws must come before it. Near the left and
        // top it asks for coordinates down to -3, which the picture has to answer.
        Picture shadow = Picture.Map(width, height, (x, y) => paper[x - 3, y - 3].A > 0 ? ((Color)"ink").Faded(0.5) : Color.None);
        output.Picture("UI/poster", shadow.Draw(paper, 0, 0), pixelsPerUnit: Output.Interface);

        var stamp = new Canvas(112, 58);
        Shape words = Lettering.Shape("已领赏", 26, 2, 0.5, 1);
        // Each part is turned by 9 degrees around its own corner, so its offset must be turned
        // too: 0.988 and 0.156 are the cosine and sine of 9 degrees. The inner frame's (4, 4)
        // becomes about (4.58, 3.33). A new angle needs new factors.
        foreach (var (part, x, y) in new[] { (Frame(98, 38, 2), 0.0, 0.0), (Frame(90, 30, 1), 4.0, 4.0), (words, 8.0, 4.0) })
            stamp.Fill(part.At(4, 17, -9).Where((_, _) => true).At(x * 0.988 + y * 0.156, y * 0.988 - x * 0.156), "rust3");
        Picture worn = stamp.Finish(outlined: false);
        output.Picture("UI/stamp", Picture.Map(worn.Width, worn.Height, (x, y) => Noise.Spots(x, y, 2.4, 9) > 0.86 ? Color.None : worn[x, y]), pixelsPerUnit: Output.Interface);
    }

    /// <summary>Honours over the names of those who fought the world boss, and a blade that stands beside a word in battle.</summary>
    static void DrawTitles(Output output)
    {
        foreach (var (name, text, paint) in new (string, string, Ramp)[]
            { ("Fisher", "钓鱼佬", "teal1-4 stone6"), ("FinalHit", "最后一击", "rust1-5 stone6"), ("Disaster", "灾难的重组", "violet1-4 stone6") })
            output.Picture($"../WorldBoss/Titles/{name}", Drawn(132, 32, canvas =>
            {
                canvas.Put(ContentTool.Shape.Plate([(8, 3), (124, 3), (130, 16), (124, 29), (8, 29), (2, 16)], 0.4, 3), paint, add: -1.4);
                // Five signs need the smaller size to fit. Each counts as size + 1 wide, and half
                // the total is taken from the middle at 66: three signs start at 30, five at 11.
                double size = text.Length > 4 ? 21 : 23;
                canvas.Put(Lettering.Shape(text, size, 1, 0.4, 1).At(66 - text.Length * (size + 1) / 2, 16 - size * 0.61), "rust6 sand7 stone6", add: 0.4);
                canvas.Rivets(7, 16, 125, 16, 118);
            }));
        output.Picture("../VehicleSkins/DesertWarBlade", Drawn(12, 34, canvas =>
        {
            foreach (var (part, ramp, add) in HandWeapons.All["ea_0013"]) canvas.Put(part.At(5, 24, 90), ramp, add);
        }), pixelsPerUnit: Output.Battle);
    }

    /// <summary>
    /// Keeps the points within line of a side and leaves the inside empty. The test counts from the
    /// block's corner at (0, 0), so move a frame afterwards with At.
    /// </summary>
    static Shape Frame(double width, double height, double line) =>
        Block(0, 0, width, height).Where((x, y) => x < line || y < line || x > width - line || y > height - line);

    /// <summary>A plate with a pictogram on it.</summary>
    /// <param name="paint">Lower edge, face, upper edge.</param>
    static Picture Plate(int width, int height, Ramp paint, string pictogram, string color = "stone6")
    {
        // Later fills cover earlier ones: ink everywhere, the face one pixel in, then its top and
        // bottom rows. The paint needs at least three tones.
        Picture plate = new Picture(width, height).Fill(0, 0, width, height, "ink")
            .Fill(1, 1, width - 2, height - 2, paint[1]).Fill(1, 1, width - 2, 1, paint[2]).Fill(1, height - 2, width - 2, 1, paint[0]);
        foreach (var (x, y) in new[] { (0, 0), (width - 1, 0), (0, height - 1), (width - 1, height - 1) }) plate[x, y] = Color.None;
        // Must come before the lookup, since the empty name is not a key and would throw there.
        if (pictogram.Length == 0) return plate;
        string[] rows = Pictograms[pictogram].Split('/');
        // Centres the pictogram: the main gun, 14 by 7 on a plate of 20, starts at column 3 and
        // row 7. An odd pixel left over goes to the right or above. Each row is centred by its own
        // length, so rows of one pictogram must be equally long.
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < rows[row].Length; column++)
                if (rows[row][column] == '#') plate[(width - rows[row].Length) / 2 + column, (height - rows.Length + 1) / 2 + row] = color;
        return plate;
    }

    static Picture Tick(Ramp paint, Color color)
    {
        Picture plate = Plate(16, 16, paint, "");
        // One height per column from x = 3: down to 11 at the fourth column, then up to 5. Each
        // mark is two pixels high and ends on that row.
        int[] rows = [8, 9, 10, 11, 10, 9, 8, 7, 6, 5];
        for (int i = 0; i < rows.Length; i++) plate.Fill(3 + i, rows[i] - 1, 1, 2, color);
        return plate;
    }

    /// <summary>Points up.</summary>
    static Picture Arrow(Ramp colors)
    {
        var arrow = new Picture(18, 18);
        // Each row is two pixels wider than the last, from 2 to 14, around the middle of the 18.
        // The top two rows take the lighter tone.
        for (int row = 0; row < 7; row++) arrow.Fill(8 - row, 3 + row, 2 * row + 2, 1, colors[row < 2 ? 1 : 0]);
        return arrow.Fill(6, 10, 6, 5, colors[0]).Fill(6, 10, 1, 5, colors[1]).Outlined();
    }

    static Picture Star() => Drawn(20, 20, canvas =>
    {
        (double, double)[] points = [.. Enumerable.Range(0, 16).Select(i =>
        {
            // Sixteen points make eight rays: every fourth point is a long tip, those halfway
            // between are short tips, and the odd ones are notches. The 0.2 tilts the star a
            // little.
            double turn = i * Math.PI / 8 + 0.2, far = i % 4 == 0 ? 8.8 : i % 4 == 2 ? 6.6 : 4.2;
            return (10 + Angle.Cos(turn) * far, 10 + Angle.Sin(turn) * far);
        })];
        canvas.Put(ContentTool.Shape.Plate(points, 0.2, 2.2), "stone2-6", add: 0.2);
        canvas.Fill(Ball(10, 10, 2.4), "ink");
    });

    static Picture Drawn(int width, int height, Action<Canvas> draw) => Projectiles.Draw(width, height, draw);

    /// <summary>The same picture in other colours, by brightness. Its outline stays.</summary>
    static Picture Toned(Picture picture, Ramp tones) => Picture.Map(picture.Width, picture.Height, (x, y) =>
    {
        Color color = picture[x, y];
        double light = (3 * color.R + 6 * color.G + color.B) / 10.0;
        // Clear pixels and those darker than 30 stay, which keeps the outline. The rest spread
        // from 30 to 200 over the tones: 115 lies halfway, at 2 of 4. Brighter light goes past the
        // count, so tones.At has to accept that.
        return color.A == 0 || light < 30 ? color : tones.At((light - 30) / 170 * tones.Count);
    });
}
