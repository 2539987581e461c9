/*
 * Builds three sheets for the chapter: numbered event tiles, a boat with four sides and four
 * frames, and a crocodile with four sides. Most tiles are borrowed from things that other sets
 * draw into a scratch output; the jukebox and a parked car are added after them. The boat is drawn
 * here by Abeam and Ahead, while the crocodile's pictures come from the Bestiary and are stored
 * under new names.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Events of the Solan chapter that are no people: its machines, chests and notices, the boat on the river and the crocodile below.</summary>
static class ChapterEvents
{
    /// <summary>Things that serve as events, by the number of the event tile, from 1 on.</summary>
    static readonly (string Thing, string State)[] Tiles = [("manhole", "0"), ("vending", ""), ("sluicecontrol", ""), ("chest", "0"), ("chest", "1"), ("poster", "")];

    public static void Draw(Output output)
    {
        // Both sets draw into this output only so that pictures can be picked from it. They must
        // run before the loop, since First throws when a sheet or state is not found.
        var things = new Output();
        MapThings.Draw(things);
        Sewer.Draw(things);
        var tiles = output.Sheet("../SolanChapter/Art/EventTiles");
        // Tiles are numbered in the order of adding: the table gives 1 to 6, the jukebox becomes 7
        // and the car 8. A further row in the table would renumber those two.
        foreach (var (thing, state) in Tiles)
        {
            var drawn = things.Sheets.First(sheet => sheet.Path == "Thing/" + thing).Sprites.First(sprite => sprite.Name == state);
            Add(drawn.Picture, drawn.Pivot.Y);
        }
        Add(Jukebox().Finish(), 24);
        var car = Chassis.All["no4"];
        // The 20 at the end repeats the last number given to View; keep the two equal.
        Add(GroundShadow.BelowTank(car.Map(car.Paint, 0).View(Side.Left, 32, 34, 16, 20)), 20);

        // An event stands on one cell, however wide its picture is.
        void Add(Picture picture, double middle) => tiles.Add($"{tiles.Sprites.Count + 1}", picture, (picture.Width / 2.0, middle));

        var boat = output.Sheet("People/交通工具-大船");
        for (int frame = 0; frame < 4; frame++)
        {
            // The bow is drawn pointing right, and the mirror image serves for left. The pivot's
            // 32 is half the canvas width, so both share one point, and the common height of 30
            // keeps the boat level when it turns.
            var side = Abeam(frame).Finish();
            boat.Add("right" + frame, side, (32, 30));
            boat.Add("left" + frame, side.Mirrored(), (32, 30));
            boat.Add("down" + frame, Ahead(frame, bow: true).Finish(), (18, 30));
            boat.Add("up" + frame, Ahead(frame, bow: false).Finish(), (18, 30));
        }

        // Whoever stands in a town has four sides; of the crocodile one only ever sees two.
        var (beast, crocodile) = (new Sheet("", Output.Map), output.Sheet("People/solan-169-7"));
        Bestiary.All["Enemy_SOLAN_CROCODILE"].DrawOnMap(beast);
        // Only the last character of a name is kept as the frame, so "left3" is stored as "left3"
        // and "down3". That works for frames 0 to 9; a second digit would be lost.
        foreach (var sprite in beast.Sprites)
            foreach (string side in sprite.Name.StartsWith("left") ? new[] { "left", "down" } : ["right", "up"]) crocodile.Add(side + sprite.Name[^1], sprite.Picture, sprite.Pivot);
    }

    static Canvas Jukebox()
    {
        var canvas = new Canvas(20, 32);
        canvas.Put(Block(1, 8, 18, 23, 0.6, 2).And(Ball(10, 10, 9, 8)), "bark1 rust1-4");
        canvas.Fill(Block(4, 8, 12, 8, 2), "rust4-6", (x, y) => 2.6 - Math.Abs(x - 9) / 4 - y / 20, Edge.Ink);
        foreach (int x in new[] { 2, 16 }) canvas.Fill(Block(x, 10, 2, 18, 0), "teal3-5", (_, y) => (int)y / 3 % 3);
        for (int y = 20; y < 28; y += 2) canvas.Stroke(5, y, 14, y, "ink");
        canvas.Fill(Ball(10, 18, 1.6), "brass", 4);
        return canvas;
    }

    /// <summary>A flat ferry for people and tanks, with a cabin abaft. Its wake tells that it moves.</summary>
    static Canvas Abeam(int frame)
    {
        var canvas = new Canvas(64, 46);
        canvas.Put(Limb(13, 14, 1.6, 13, 4, 1.6), "gun");
        // The smoke drifts back and swells as the frames pass: from x = 12 and radius 2.4 in frame
        // 0 to x = 9 and 3.6 in frame 3.
        canvas.Put(Ball(12 - frame, 3, 2.4 + frame * 0.4, 2), "stone4-6");
        canvas.Put(Block(5, 14, 17, 14, 0.5, 2), "stone3-6");
        canvas.Fill(Block(3, 11, 21, 4), "rust1-4", 2.4, Edge.Ink);
        foreach (int x in new[] { 8, 15 }) canvas.Fill(Block(x, 18, 4, 5), "teal3-5", 1, Edge.Ink);
        canvas.Fill(Block(24, 25, 32, 3), "wood", 4.2, Edge.Ink);
        canvas.Put(Plate([(1, 27), (50, 27), (62, 23), (56, 40), (6, 40)], 0.6, 5), "ink teal1-4");
        canvas.Fill(Plate([(4, 35), (58, 34), (56, 40), (6, 40)], 0), "rust1-3", (_, y) => y < 37 ? 2 : 1);
        // The wake's bright blocks are four pixels wide and 16 apart. Each frame moves them four
        // pixels to the left, from 16 to 12 in frame 1, so the pattern closes after exactly four
        // frames.
        canvas.Fill(Block(2, 40, 58, 3, 1), "teal2-5", (x, _) => ((int)x / 4 + frame) % 4 == 0 ? 3 : 1);
        return canvas;
    }

    static Canvas Ahead(int frame, bool bow)
    {
        var canvas = new Canvas(36, 46);
        canvas.Put(Limb(18, 12, 1.6, 18, 3, 1.6), "gun");
        canvas.Put(Block(9, 13, 18, 13, 0.5, 2), "stone3-6");
        canvas.Fill(Block(7, 10, 22, 4), "rust1-4", 2.4, Edge.Ink);
        // From astern one sees the cabin door, from ahead two windows; both are centred on x = 18,
        // like the pivot.
        if (!bow) canvas.Fill(Block(15, 16, 6, 10), "ink dusk", 1, Edge.Ink);
        else foreach (int x in new[] { 12, 20 }) canvas.Fill(Block(x, 17, 4, 5), "teal3-5", 1, Edge.Ink);
        canvas.Put(Plate([(2, 24), (34, 24), (29, 40), (7, 40)], 0.6, 5), "ink teal1-4");
        canvas.Fill(Plate([(4, 34), (32, 34), (29, 40), (7, 40)], 0), "rust1-3", (_, y) => y < 37 ? 2 : 1);
        canvas.Fill(Block(3, 40, 30, 3, 1), "teal2-5", (x, _) => ((int)x / 4 + frame) % 4 == 0 ? 3 : 1);
        return canvas;
    }
}
