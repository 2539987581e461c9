/*
 * Paints each town onto a canvas it is handed, measuring every height up from foot, the ground
 * line at the front. The order of calls is the depth: back wall and yard, then houses from far to
 * near where they overlap, then the front wall. Gateway comes after that wall, and GateFrame
 * follows with the same centre and, where one is given, the same width. Towers, signs, lamps and
 * snow are slotted in where they must cover or be covered. Mill is a part that Maitang calls.
 */
using static Vantor.ContentTool.Shape;
using static Vantor.ContentTool.Skyline;

namespace Vantor.ContentTool;

/// <summary>Towns as they stand in the open land: roofs behind a wall, and one thing each that nobody mistakes.</summary>
static class Towns
{
    /// <summary>The home town: tin, planks and the old water tower.</summary>
    public static void Shayuan(Canvas canvas, double foot)
    {
        // Tower and mast come before the back wall and the houses, which then hide their feet.
        WaterTower(canvas, 82, foot - 34, 54, 3);
        Mast(canvas, 20, foot - 44, 46);
        ScrapWall(canvas, 2, 110, foot - 34, 10, 9);
        // The yard's depth is one more than the back wall's distance, 35 against 34. The other
        // towns with a back wall keep the same rule, so move the two numbers together.
        Yard(canvas, 2, 110, foot, 35);
        House(canvas, 6, foot - 29, 34, 15, 13, "mud", "planks", 3);
        House(canvas, 42, foot - 32, 36, 17, 13, "brick", "tiles", 8);
        House(canvas, 72, foot - 16, 34, 14, 14, "wood", "tin", 5);
        House(canvas, 12, foot - 12, 32, 14, 14, "tin", "tin", 12);
        ScrapWall(canvas, 0, 112, foot, 19, 4);
        Gateway(canvas, 56, foot);
        GateFrame(canvas, 56, foot, "rusty");
        canvas.Put(Block(43, foot - 36, 26, 11, 0.8, 1.5), "rust1-4", shadow: 2);
        // A slash ends a row of the pattern, and its rows are equally long, here six of thirteen
        // characters. It is typed after the sign, or the board would cover it.
        canvas.Type(49, foot - 34, "......1....../..1.......1../.....111...../....11111..../1..1111111..1/...1111111...", "rust6 stone6");
    }

    /// <summary>The town of mills that fills its gorge from wall to wall.</summary>
    public static void Maitang(Canvas canvas, double foot)
    {
        // This town is deeper than most of its neighbours here: a second wall and gateway stand 64
        // rows back, and the drums, mill and house fill the space between.
        Yard(canvas, 0, 112, foot, 65);
        Rampart(canvas, 0, 112, foot - 64, 12, "stone", 5);
        Gateway(canvas, 56, foot - 64, 22, 15);
        Drum(canvas, 4, foot - 26, 18, 34, "steel");
        Drum(canvas, 19, foot - 20, 18, 32, "steel");
        Mill(canvas, 90, foot - 18);
        House(canvas, 34, foot - 22, 40, 16, 14, "mud", "tiles", 9);
        Rampart(canvas, 0, 112, foot, 22, "stone", 3);
        Gateway(canvas, 56, foot);
        GateFrame(canvas, 56, foot, "wood");
        // Hung last, 19 above the ground and 14 long, so they end 5 above it on the face of the 22
        // high wall.
        foreach (int x in new[] { 22, 80 }) Banner(canvas, x, foot - 19, 9, 14, "sand3-7");
    }

    /// <summary>
    /// Builds a windmill around its centre line x, standing on foot: tower, cap, four sails, and
    /// the hub last to cover the point where the spars meet.
    /// </summary>
    public static void Mill(Canvas canvas, double x, double foot)
    {
        // Shade falls from 5 at the left foot to 2 at the right. The darker course every 9 rows is
        // counted on the canvas, not from foot, so it shifts when the mill moves.
        canvas.Fill(Plate([(x - 9, foot), (x - 6, foot - 38), (x + 6, foot - 38), (x + 9, foot)]), "plaster", (px, py) => 5 - (px - x + 9) / 6 + ((int)py % 9 == 0 ? -0.7 : 0), Edge.Ink);
        canvas.Put(Plate([(x - 9, foot - 36), (x, foot - 47), (x + 9, foot - 36)], 0.5, 2), "brick");
        // Four angles a quarter turn apart, about 1.57 radians, starting a little off level.
        foreach (double angle in new[] { 0.5, 2.07, 3.64, 5.21 })
        {
            double dx = Angle.Cos(angle), dy = Angle.Sin(angle);
            // The sail runs from 4 to 21 along its spar, and (-dy, dx) carries its other edge 5 to
            // one side. For an angle of 0 the corners, seen from the hub, are (4, 0), (21, 0),
            // (21, 5) and (4, 5).
            canvas.Put(Plate([(x + dx * 4, foot - 34 + dy * 4), (x + dx * 21, foot - 34 + dy * 21), (x + dx * 21 - dy * 5, foot - 34 + dy * 21 + dx * 5), (x + dx * 4 - dy * 5, foot - 34 + dy * 4 + dx * 5)], 0, 1), "sand3-7");
            canvas.Stroke(x, foot - 34, x + dx * 21, foot - 34 + dy * 21, "bark1");
        }
        canvas.Put(Ball(x, foot - 34, 2.4), "gun");
    }

    /// <summary>Reed roofs on stilts; its right half stands in the lake.</summary>
    public static void Weipo(Canvas canvas, double foot)
    {
        // The ground ends at 74; beyond it the stilts and the deck carry the houses.
        Yard(canvas, 2, 74, foot - 16, 28);
        // Stilts go in before the deck and houses, which cover their upper ends.
        foreach (int x in new[] { 76, 88, 100, 110 }) canvas.Put(Limb(x, foot - 2, 1.4, x, foot - 26, 1.4), "wood");
        foreach (int x in new[] { 66, 84, 106 }) canvas.Put(Limb(x, foot - 32, 1.2, x, foot - 46, 1.2), "wood");
        House(canvas, 2, foot - 18, 32, 20, 13, "wood", "reed", 6);
        House(canvas, 62, foot - 44, 46, 20, 13, "wood", "reed", 2);
        House(canvas, 34, foot - 28, 34, 20, 13, "mud", "reed", 14);
        // Every fifth column is a dark gap between boards. The rest fades from 4.6 at the top edge
        // to about 3 at the bottom. The next house stands on this deck and has to follow it.
        canvas.Fill(Block(66, foot - 22, 46, 5), "wood", (px, py) => (int)px % 5 == 4 ? 2 : 4.6 - (py - foot + 22) / 3, Edge.Ink);
        House(canvas, 74, foot - 20, 36, 18, 13, "wood", "reed", 8);
        Palisade(canvas, 0, 68, foot, 15, 3);
        Gateway(canvas, 56, foot);
        GateFrame(canvas, 56, foot, "wood");
        foreach (int x in new[] { 47, 65 }) canvas.Put(Ball(x, foot - 18, 2.6, 3.2), "rust4-6 stone6");
        // x % 4 gives 0, 3, 2 and 1, so no two reeds are equally tall. Stem and head use the same
        // term, which keeps the head on the tip.
        foreach (int x in new[] { 80, 83, 94, 105 })
        {
            canvas.Stroke(x, foot - 1, x + 1, foot - 6 - x % 4, "olive4");
            canvas.Fill(Block(x, foot - 10 - x % 4, 2, 5), "sand2");
        }
    }

    /// <summary>A painted line runs through this village; on one side the houses are white, on the other red.</summary>
    public static void Village(Canvas canvas, double foot)
    {
        Palisade(canvas, 2, 110, foot - 30, 9, 2);
        Yard(canvas, 2, 110, foot, 31);
        // Centred on 56 like the gate, with mud houses to its left and brick ones to its right.
        // The sign over the gate changes colour at 56 as well.
        canvas.Fill(Block(54, foot - 30, 4, 30), "stone6");
        House(canvas, 18, foot - 24, 34, 14, 13, "mud", "slab", 4);
        House(canvas, 62, foot - 24, 34, 14, 13, "brick", "tiles", 5);
        House(canvas, 4, foot - 9, 32, 14, 14, "mud", "slab", 11);
        House(canvas, 76, foot - 9, 32, 14, 14, "brick", "tiles", 7);
        // Two lengths with a gap from 40 to 72, where other towns run one wall behind the gateway.
        Palisade(canvas, 0, 40, foot, 12, 3);
        Palisade(canvas, 72, 112, foot, 12, 9);
        Gateway(canvas, 56, foot, 24, 20);
        GateFrame(canvas, 56, foot, "steel", 24);
        canvas.Fill(Block(56, foot - 25, 18, 4), "rust3");
        canvas.Fill(Block(39, foot - 25, 17, 4), "stone5");
        // The raised bar of a barrier. Bands four wide push the tone up or down by 2: x = 24 gives
        // 6, even, so up; x = 28 gives 7, so down. The post comes next and covers its lower end.
        canvas.Put(Limb(43, foot - 10, 1.4, 20, foot - 27, 1.2), "rust3-4 stone5-6", texture: (x, _) => (int)x / 4 % 2 == 0 ? 2 : -2);
        canvas.Put(Block(41, foot - 12, 6, 12, bevel: 1), "steel");
    }

    /// <summary>The block over the river: arches below, towers above, the road straight through.</summary>
    public static void Yandu(Canvas canvas, double foot)
    {
        Yard(canvas, 0, 112, foot, 65);
        Rampart(canvas, 0, 112, foot - 64, 12, "stone", 5);
        Gateway(canvas, 56, foot - 64, 22, 15);
        foreach (int x in new[] { 0, 92 }) Tower(x, foot - 50, 24);
        // Building takes the top edge and a height, while House takes its foot. Here foot - 46 and
        // a height of 46 bring the wall down to the ground.
        Building.DrawWall(canvas, 16, foot - 46, 80, 46, "stone", 8);
        Windows(canvas, 24, foot - 40, 3, 2, 4, rowHigh: 12);
        Windows(canvas, 70, foot - 40, 3, 2, 9, rowHigh: 12);
        Rampart(canvas, 16, 96, foot - 42, 8, "stone", 9);
        // The front pair comes after the block and overlaps it by 4 on each side, hiding its ends.
        foreach (int x in new[] { 0, 92 }) Tower(x, foot, 58);
        Gateway(canvas, 56, foot, 24, 22);
        GateFrame(canvas, 56, foot, "gun", 24);
        Banner(canvas, 48, foot - 46, 16, 18, "blue1-4");
        canvas.Type(51, foot - 42, "000000000/0..000..0/0...0...0/0...0...0", "stone6");

        // Draws a tower 20 wide on bottom, with a parapet one wider on each side and a slit 14
        // below the top. x + high seeds the wall, so all four towers differ.
        void Tower(double x, double bottom, int high)
        {
            Building.DrawWall(canvas, x, bottom - high, 20, high, "stone", (int)x + high);
            Rampart(canvas, x - 1, x + 21, bottom - high + 5, 8, "stone", (int)x);
            canvas.Fill(Block(x + 8, bottom - high + 14, 3, 9), "ink");
        }
    }

    /// <summary>The coal town: slate, soot and the wheel of its old shaft.</summary>
    public static void Wuling(Canvas canvas, double foot)
    {
        Rampart(canvas, 2, 110, foot - 34, 8, "brick", 4);
        Yard(canvas, 2, 110, foot, 35);
        Chimney(canvas, 12, foot - 30, 42, "brick");
        Headframe(canvas, 86, foot - 26, 54);
        House(canvas, 4, foot - 26, 34, 16, 13, "brick", "slate", 5);
        House(canvas, 42, foot - 29, 32, 17, 13, "stone", "slate", 7);
        House(canvas, 14, foot - 11, 30, 14, 14, "brick", "slate", 13);
        House(canvas, 70, foot - 11, 32, 14, 14, "stone", "tin", 2);
        Rampart(canvas, 0, 112, foot, 18, "brick", 4);
        Gateway(canvas, 56, foot);
        GateFrame(canvas, 56, foot, "gun");
        // Heaped up after the wall and gate, so the coal lies in front of them.
        Heap(canvas, 96, foot, 30, 15, "ink dusk stone1-2", 6);
        foreach (int x in new[] { 42, 67 }) canvas.Fill(Ball(x + 2, foot - 15, 2.2, 2.6), "rust6", 0, Edge.Ink);
    }

    /// <summary>The last warm windows before the ice.</summary>
    public static void Shuangye(Canvas canvas, double foot)
    {
        // A narrower town: it spans 0 to 80 and its gate is centred on 40, not 56.
        Palisade(canvas, 2, 78, foot - 28, 9, 2);
        Yard(canvas, 2, 78, foot, 29);
        // Each layer of snow follows what it lies on: yard, roofs, palisade, gate frame. Earlier,
        // it would be painted over.
        Snow(canvas, 3, foot - 27, 74, 27, 2);
        Chimney(canvas, 14, foot - 36, 24, "steel");
        SnowyHouse(2, foot - 18, 34, 5);
        SnowyHouse(40, foot - 20, 36, 9);
        Palisade(canvas, 0, 80, foot, 15, 5);
        Snow(canvas, 1, foot - 17, 78, 5, 8);
        Gateway(canvas, 40, foot);
        GateFrame(canvas, 40, foot, "wood");
        Snow(canvas, 22, foot - 27, 36, 6, 3);
        foreach (int x in new[] { 26, 53 }) canvas.Fill(Ball(x + 0.5, foot - 14, 2.2, 2.8), "rust6", 0, Edge.Ink);

        // Snow starts 29 above the house's foot, the sum of the 16 and 13 given to House, and is
        // 10 deep. Change those heights and the 29 must follow.
        void SnowyHouse(double x, double bottom, int wide, int seed)
        {
            House(canvas, x, bottom, wide, 16, 13, "wood", "planks", seed);
            Snow(canvas, x, bottom - 29, wide, 10, seed);
        }
    }

    /// <summary>Bright at night, loud till morning.</summary>
    public static void Dovrin(Canvas canvas, double foot)
    {
        Rampart(canvas, 2, 110, foot - 34, 8, "stone", 4);
        Yard(canvas, 2, 110, foot, 35);
        House(canvas, 2, foot - 24, 34, 16, 24, "mud", "tiles", 5);
        House(canvas, 76, foot - 24, 34, 16, 24, "mud", "tiles", 8);
        Building.Draw(canvas, 34, foot - 72, 44, 18, 44, "brick", "slate", 3);
        Windows(canvas, 40, foot - 49, 4, 1, 6, lit: 1);
        canvas.Put(Block(42, foot - 70, 28, 15, 1, 2), "violet1-4", shadow: 2);
        canvas.Type(50, foot - 68, "...0000000../...0000000../...0.....0../...0.....0../...0.....0../.000...000../0000..0000../.00....00...", "rust6");
        Rampart(canvas, 0, 112, foot, 17, "stone", 6);
        Gateway(canvas, 56, foot);
        GateFrame(canvas, 56, foot, "brass");
        string[] lamps = ["rust5", "teal5", "violet4"];
        // Lamps hang 9.3 apart; 5 and 6, at 51.5 and 60.8, would fall in the gate at 56 and are
        // left out. Each middle one of three hangs 2 lower.
        for (int i = 0; i < 12; i++)
            if (i is not (5 or 6)) canvas.Fill(Ball(5 + i * 9.3, foot - 12 + (i % 3 == 1 ? 2 : 0), 1.8), lamps[i % 3], 0, Edge.Ink);
    }

    /// <summary>Shutters closed, and no bell in the tower.</summary>
    public static void Wuge(Canvas canvas, double foot)
    {
        Palisade(canvas, 2, 110, foot - 28, 9, 2);
        Yard(canvas, 2, 110, foot, 29);
        House(canvas, 4, foot - 20, 34, 17, 13, "concrete", "slate", 5);
        House(canvas, 76, foot - 18, 32, 17, 13, "concrete", "slate", 8);
        Building.DrawWall(canvas, 46, foot - 66, 22, 50, "concrete", 3);
        // And joins shapes: the oval makes the arch, the block its straight sides. The rope is
        // stroked afterwards, and nothing hangs on it.
        canvas.Fill(Ball(57, foot - 54, 6, 8).And(Block(51, foot - 54, 12, 10)), "ink", 0, Edge.Ink);
        canvas.Stroke(57, foot - 61, 57, foot - 52, "stone3");
        canvas.Put(Plate([(42, foot - 65), (57, foot - 82), (72, foot - 65)], 0.5, 3), "ink dusk stone1-3");
        Palisade(canvas, 0, 112, foot, 14, 7);
        // Off centre at 48 and 28 wide; the frame has to repeat both numbers.
        Gateway(canvas, 48, foot, 28);
        GateFrame(canvas, 48, foot, "wood", 28);
    }
}
