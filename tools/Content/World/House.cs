/*
 * Draws the houses of a town, each from its measures in cells and a few names for wall, roof and
 * extras. DrawTown gives every house its own seed, has Draw paint it, adds the shadow on the right
 * and puts the picture out with its Pivot. Draw works from back to front: building, door, windows,
 * awning, chimney, fan and sign. All of them share the pixel layout set by the constants, which
 * Pivot relies on as well.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>A house as a map needs it: whole cells wide and deep, its door on a cell of the front row.</summary>
/// <param name="Door">Column of the door, counted from 0.</param>
/// <param name="Gate">Cells that the door is wide; above 1 it is a gate for tanks.</param>
sealed record House(int Wide, int Deep, string Wall, string Roof, int Door, string Sign = "", int Gate = 1, int Chimney = 0, int Fan = 0, string Awning = "")
{
    /// <summary>
    /// The wall takes 28 pixels of the depth and the roof gets the rest, so Deep has to be 2 or
    /// more: 2 * 16 - 28 leaves 4, while 1 would leave -12. Above is the room into which the
    /// chimney rises.
    /// </summary>
    const int Cell = 16, Side = 2, Above = 10, WallHigh = 28;

    /// <summary>What the plates beside the doors show, whatever the town.</summary>
    public static readonly Dictionary<string, (string Color, string Pixels)> Signs = new()
    {
        ["gun"] = ("rust", ".........\noooooooo.\nooooooooo\n..ooo.o..\n..oo.....\n..oo....."),
        ["car"] = ("rust", "..ooooo..\n.o.oo.oo.\nooooooooo\nooooooooo\n.oo...oo."),
        ["stamp"] = ("violet", "...ooo...\n...ooo...\n....o....\n.ooooooo.\n.ooooooo.\n.........\nooooooooo"),
        ["bed"] = ("blue", "o........\no.ooo....\nooooooooo\nooooooooo\no.......o"),
        ["wrench"] = ("olive", ".oo...oo.\noo.....oo\noooooooo.\noo.....oo\n.oo...oo."),
        ["cup"] = ("teal", "ooooooo..\nooooooooo\nooooooo.o\nooooooooo\n.ooooo..."),
        ["cross"] = ("blue", "...ooo...\n...ooo...\nooooooooo\nooooooooo\n...ooo...\n...ooo..."),
        ["gear"] = ("rust", "o..oo..o.\n.oooooo..\noo.oo.oo.\noo.oo.oo.\n.oooooo..\no..oo..o."),
        ["star"] = ("violet", "....o....\n...ooo...\nooooooooo\n..ooooo..\n..oo.oo.."),
        ["bag"] = ("olive", "...ooo...\n...o.o...\n.ooooooo.\n.ooooooo.\n.ooooooo."),
        ["wave"] = ("teal", ".oo...oo.\no..o.o..o\n....o....\n.oo...oo.\no..o.o..o"),
    };

    /// <summary>
    /// The middle of the leftmost cell in the front row, wherever the door is. For Deep 3 that is
    /// 10, 50. The shadow adds width only on the right, so it doesn't move this point.
    /// </summary>
    public (double X, double Y) Pivot => (Side + Cell / 2, Above + Deep * Cell - Cell / 2);

    /// <summary>All houses of a town, by the map behind their door.</summary>
    public static void DrawTown(Output output, int seed, Dictionary<string, House> houses)
    {
        // The seed grows by 4 per house, so the look of a house depends on its place in the
        // dictionary.
        foreach (var (map, house) in houses) output.Picture("House/" + map, GroundShadow.Beside(house.Draw(seed += 4)), house.Pivot);
    }

    Picture Draw(int seed)
    {
        int width = Wide * Cell, high = Deep * Cell, roofHigh = high - WallHigh, wallTop = Above + roofHigh;
        var canvas = new Canvas(width + 2 * Side, Above + high + 1);
        Building.Draw(canvas, Side, Above, width, roofHigh, WallHigh, Wall, Roof, seed);

        // The door keeps 1 pixel free on both sides of its cells: Door 1 with Gate 1 gives 14
        // pixels from 19, within the cell from 18 to 33.
        int doorX = Side + Door * Cell + 1, doorWide = Gate * Cell - 2, bottom = wallTop + WallHigh;
        DrawDoor(canvas, doorX, bottom - 20, doorWide);
        // A window every 16 pixels, left out where it would touch the door. The counter i also
        // runs over the places left out, so which window is lit depends on its place alone.
        for (int x = Side + 7, i = 0; x + 11 < Side + width - 5; x += 16, i++)
            if (x + 12 < doorX || x > doorX + doorWide + 1) DrawWindow(canvas, x, wallTop + 8, Noise.Hash(i, seed, 3) > 0.7);
        // Adding 20 keeps the number positive left of the door, where rounding towards zero would
        // make one stripe too wide.
        if (Awning != "")
            canvas.Fill(Plate([(doorX - 3, wallTop - 1), (doorX + doorWide + 3, wallTop - 1), (doorX + doorWide + 5, wallTop + 8), (doorX - 5, wallTop + 8)]),
                Awning + "2-4", (x, y) => ((int)(x - doorX + 20) / 4 % 2 == 0 ? 2.5 : 0.5) - (y > wallTop + 6 ? 0.5 : 0), Edge.Ink);
        if (Chimney > 0)
        {
            canvas.Put(Limb(Side + Chimney, Above + 8, 2.4, Side + Chimney, 5, 2.4), "rusty", shadow: 2);
            canvas.Put(Block(Side + Chimney - 4, 2, 8, 3, bevel: 1.5), "steel");
        }
        if (Fan > 0)
        {
            canvas.Put(Block(Side + Fan, Above + 6, 14, 9, 0.5, 1.5), "steel", shadow: 3);
            canvas.Put(Ball(Side + Fan + 7, Above + 10.5, 3.4), "gun", add: -1);
        }
        // An empty Sign ends here; a name that Signs lacks throws.
        if (Sign == "") return canvas.Finish();
        var (color, pixels) = Signs[Sign];
        int signX = doorX + doorWide / 2 - 9, signY = wallTop - 9;
        canvas.Put(Block(signX, signY, 18, 11, 0.8, 1.5), color + "1-4", shadow: 2);
        var picture = canvas.Finish();
        // The pixels go on the finished picture, so they must follow Finish. The plate has room
        // for 9 columns and 7 rows.
        new Slots { ["o"] = "stone6" }.Draw(picture, signX + 5, signY + 3, pixels);
        return picture;
    }

    /// <summary>
    /// A gate has level slats, shaded by row; a door has upright planks, shaded by column, and a
    /// handle.
    /// </summary>
    void DrawDoor(Canvas canvas, int x, int y, int wide)
    {
        bool gate = Gate > 1;
        canvas.Fill(Block(x, y, wide, 19), gate ? "steel" : "wood", (px, py) => gate
            ? 3 + ((int)(py - y) % 4 == 3 ? -1.6 : (int)(py - y) % 4 == 0 ? 0.8 : 0)
            : 2.8 + ((int)(px - x) % 4 == 3 ? -1.6 : 0), Edge.Ink);
        if (!gate) canvas.Stroke(x + wide - 3, y + 10, x + wide - 3, y + 11, "rust6");
    }

    /// <summary>
    /// Both ramps have four colours, so the same two tones serve a lit and a dark pane.
    /// </summary>
    static void DrawWindow(Canvas canvas, int x, int y, bool lit)
    {
        canvas.Fill(Block(x, y, 11, 10), "wood", 3.4, Edge.Ink);
        canvas.Fill(Block(x + 2, y + 2, 7, 6), lit ? "rust4-6 stone6" : "teal1-4", (px, py) => px - x + py - y < 8 ? 2.2 : 1.2, Edge.Ink);
        canvas.Stroke(x + 5, y + 2, x + 5, y + 7, "sand1");
    }
}
