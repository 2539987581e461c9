/*
 * Paints water, poison, acid, ice, oil and lava over the ground that earlier layers have left.
 * Each method first sets the layer's edge, then chooses one colour a pixel in Fill, and last
 * scatters marks. The three that fill hollows share Pour and differ in their Look and in the
 * bubbles added afterwards. The tests inside each Fill run from the outline inwards, and the first
 * that fits wins.
 */
using static Vantor.GroundColors;
using static Vantor.GroundMarks;

namespace Vantor;

/// <summary>What fills hollows: it has a shore, an upper bank, a line of foam, and is darker where it is deep.</summary>
static class Liquids
{
    readonly record struct Look(uint Shallow, uint Deep, uint Foam, uint Wave, uint Bank, uint BankEdge);

    static readonly Look Lake = new(Teal3, Teal2, Teal5, Teal4, Sand2, Sand3);
    static readonly Look Swill = new(Olive4, Olive3, Acid3, Acid2, Olive2, Olive3);
    static readonly Look Etching = new(Acid2, Acid1, Acid3, Acid3, Olive1, Olive2);

    public static void Water(GroundArea area, GroundLayer layer) => Pour(area, layer, Lake);

    public static void Poison(GroundArea area, GroundLayer layer)
    {
        Pour(area, layer, Swill);
        // Olive3 is the Deep tone of Swill; whoever changes one has to change the other, or the
        // bubbles lose their ground.
        area.Scatter(layer, 66, 13, 0.6f, Bubbles, Acid1, Acid2, on: Olive3);
    }

    /// <summary>Burns whoever walks through it, so it shines.</summary>
    public static void Acid(GroundArea area, GroundLayer layer)
    {
        Pour(area, layer, Etching);
        area.Scatter(layer, 67, 9, 0.6f, Bubbles, Acid2, Acid3, on: Acid1);
    }

    static void Pour(GroundArea area, GroundLayer layer, Look look)
    {
        float[] grain = area.Grain, swell = area.Spots((6, 9, 0.05f));
        layer.Edge(0.36f);
        layer.Edge(0.43f);
        layer.Fill((i, _, _) =>
        {
            float depth = layer.Depth[i];
            // Nearest distance first: a pixel on the upper border would pass the tests for 3 and 4
            // as well. A straight upper shore thus gets one row of edge, two of bank and one of
            // foam.
            if (layer.Ends(i, 0, -1)) return look.BankEdge;
            if (layer.Ends(i, 0, -3)) return look.Bank;
            if (layer.Ends(i, 0, -4) || layer.Ends(i, 1, 0) || layer.Ends(i, -1, 0) || layer.Ends(i, 0, 1)) return look.Foam;
            // Taking swell off the depth bends this narrow band, so that waves do not run level
            // with the shore; grain breaks it into pieces.
            if (depth - swell[i] is > 0.56f and < 0.60f && grain[i] > 0.4f) return look.Wave;
            return depth > 0.72f ? look.Deep : look.Shallow;
        });
        area.Scatter(layer, 60, 10, 0.35f, Waves, look.Shallow, look.Wave, on: look.Deep);
    }

    public static void Ice(GroundArea area, GroundLayer layer)
    {
        layer.Edge(0.42f);
        // The lower border is tested first, so in a lower left corner the dark side wins over the
        // light one.
        layer.Fill((i, _, _) => layer.Ends(i, 0, 2) ? Blue3 : layer.Ends(i, 0, -1) || layer.Ends(i, -1, 0) ? Stone6 : Blue4);
        area.Scatter(layer, 64, 11, 0.6f, Glints, Stone6, on: Blue4);
        area.Scatter(layer, 65, 17, 0.5f, Cracks, Blue3, on: Blue4);
    }

    /// <summary>Spilt oil: black, with a shimmer where the light falls.</summary>
    public static void Oil(GroundArea area, GroundLayer layer)
    {
        float[] swirl = area.Cloud(19, 68, 1.8);
        layer.Edge(0.44f, Stone1, area.Grain);
        layer.Fill((i, _, _) =>
        {
            if (layer.Ends(i, 0, -1) || layer.Ends(i, -1, 0)) return Stone2;
            if (layer.Depth[i] < 0.6f) return Ink;
            // Tested from the highest down: 0.64 fails the first and gives Blue1. The bands lie
            // inside each other, as colours do on a film of oil.
            return swirl[i] switch { > 0.655f => Teal2, > 0.62f => Blue1, > 0.585f => Violet1, _ => Dusk };
        });
        area.Scatter(layer, 69, 15, 0.6f, Glints, Stone3, on: Dusk);
    }

    /// <summary>Glowing rock below a skin of black plates; it lights the ground round it.</summary>
    public static void Lava(GroundArea area, GroundLayer layer)
    {
        float[] crust = area.Cloud(13, 61), grain = area.Grain;
        layer.Edge(0.20f, Rust1, grain);
        layer.Edge(0.32f, Rust2, grain);
        layer.Edge(0.43f, Bark);
        layer.Fill((i, _, _) =>
        {
            if (layer.Ends(i, 0, -1) || layer.Ends(i, 0, -2)) return Ink;
            // Distance from the middle value, so the glow follows the winding lines where crust
            // passes 0.5. A crust of 0.47 gives 0.03 and Rust5; from 0.15 on it is a black plate.
            float heat = Math.Abs(crust[i] - 0.5f);
            // Along the shore the rock glows whatever the crust says, which parts the plates from
            // the bank.
            if (layer.Depth[i] < 0.56f) return Rust5;
            return heat switch { < 0.018f => Rust6, < 0.05f => Rust5, < 0.085f => Rust4, < 0.12f => Rust3, < 0.15f => Rust2, _ => Bark };
        });
        area.Scatter(layer, 62, 8, 0.4f, Dashes, Rust1, on: Bark);
    }
}
