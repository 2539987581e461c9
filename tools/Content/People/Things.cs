/*
 * Draws carried items as small pixel pictures written out as text, in which each letter stands for
 * a colour. IsThing tells whether a word names an item. An item for the hand is then painted on a
 * picture of its own, outlined, and placed so that its grip row meets the hand; the pack skips
 * these steps and goes straight onto the person's picture, in the version for the view. The two
 * ways share only the letter colours, so changing one of those recolours every item that uses the
 * letter.
 */
namespace Vantor.ContentTool;

/// <summary>What people carry: in the hand, or as a pack on the back.</summary>
public static class Things
{
    /// <summary>
    /// The letters of a key pair with its colours in order: m is stone1, n is stone3, k is stone5.
    /// Case matters, since u and U differ. A dot has no entry and marks an empty pixel. A new
    /// letter in one of the texts below needs an entry here.
    /// </summary>
    static readonly Slots Colors = new()
    {
        ["mnk"] = "stone1 stone3 stone5", ["uUv"] = "bark1 sand2 sand4", ["rR"] = "rust2 rust4", ["Y"] = "rust6", ["w"] = "stone6", ["V"] = "violet2",
        ["t"] = "teal3",
    };

    /// <summary>The text, and its row that lies in the hand.</summary>
    static readonly Dictionary<string, (int Grip, string Pixels)> InHand = new()
    {
        ["staff"] = (7, "U\nv\nU\nU\nU\nU\nU\nU\nU\nU\nU\nu\nU\nu"),
        ["rod"] = (10, "v\nv\nv\nU\nU\nU\nU\nU\nU\nU\nU\nu\nm"),
        ["spade"] = (5, "uUu\n.U.\n.U.\n.U.\n.U.\n.U.\n.U.\nnkn\nnkm\nnnm\n.m."),
        ["broom"] = (6, ".U.\n.U.\n.U.\n.U.\n.U.\n.U.\n.U.\n.U.\n.r.\nvUU\nvUu\nvUu"),
        ["axe"] = (5, "nkU\nnkU\n.nU\n..U\n..U\n..U\n..u"),
        ["rifle"] = (7, "n\nn\nm\nm\nm\nU\nU\nu\nu\nu"),
        ["wrench"] = (5, "k.n\nk.n\nknn\n.n.\n.n.\n.n.\n.m.\n.m."),
        ["lamp"] = (0, ".n.\nnmn\nYYY\nwYY\nnmn"),
        ["basket"] = (0, ".uu.\nu..u\nvUvU\nUvUu\n.uu."),
        ["bucket"] = (0, ".n.\nn.n\nttt\nkkn\nknm"),
        ["bag"] = (0, ".u.\nu.u\nvUU\nUUu\nUuu"),
        ["book"] = (1, "rRR\nrRR\nrRR\nwww"),
        ["paper"] = (1, "www\nwnw\nwww\nwnw"),
        ["umbrella"] = (0, "u\nV\nV\nV\nV\nV\nV\nn"),
        ["bottle"] = (1, ".u\ntt\ntt\ntt"),
        ["radio"] = (2, "...n\n...n\nrRRr\nRkwR\nrrrr"),
        ["box"] = (0, "nnn\nkkk\nRRR\nkkm"),
    };

    /// <summary>From the row of the shoulders on. Drawn behind the person, but for the view from behind.</summary>
    static readonly Layer Pack = """
        .uUUvvvvUUUuu. .........vUU.. ..vvvvvvvUUu..
        .UU........Uu. ........vvUUu. .vvUUUUUUUUuu.
        .UU........Uu. ........vUUUu. .vUUUUUUUUUuu.
        .uu........uu. ........UUUUu. .UuuuuuuuuuuU.
        .UU........Uu. ........uuuuu. .vUUUrRUUUUUu.
        .UU........Uu. ........UUUuu. .UUUUrrUUUUUu.
        ..u........u.. ........UUuu.. ..UUUUUUUUuu..
        .............. .............. ...uuuuuuuu...
        """;

    /// <summary>
    /// "pack" is asked for separately because it has no row in InHand. A true answer for it
    /// therefore doesn't allow a call of DrawInHand, which would throw; it belongs to DrawPack.
    /// </summary>
    public static bool IsThing(string name) => name == "pack" || InHand.ContainsKey(name);

    /// <param name="hand">The pixel of the hand.</param>
    public static void DrawInHand(Picture picture, string name, (int X, int Y) hand, bool mirrored)
    {
        // Throws KeyNotFoundException for a name that isn't in the table, so check the name first.
        var thing = InHand[name];
        string[] rows = thing.Pixels.Split('\n');
        // The width comes from the first row alone, so all rows of a text must be equally long.
        // The extra 2 leaves one free pixel on each side for the outline.
        var held = new Picture(rows[0].Length + 2, rows.Length + 2);
        Colors.Draw(held, 1, 1, thing.Pixels, mirrored);
        // The -1 makes up for the margin, so that row Grip lands on the hand. The staff is 1 by 14
        // with grip 7, held is 3 by 16: for a hand at (20, 30) it goes to (19, 22), and its row 7,
        // at 8 in held, lands on y = 30. An even width can't be centred: the basket's 4 columns
        // run from hand.X - 2 to hand.X + 1. Mirroring flips the pixels but not this position.
        picture.Draw(held.Outlined(), hand.X - held.Width / 2, hand.Y - thing.Grip - 1);
    }

    /// <summary>
    /// The column is fixed at 1 and each version is 14 wide and 8 high, so it takes up columns 1 to
    /// 14 and rows y to y + 7. Unlike things in the hand it gets no outline here. Whether it lies
    /// behind or over the person depends on when the caller draws it.
    /// </summary>
    public static void DrawPack(Picture picture, View view, int y) => Colors.Draw(picture, 1, y, Pack[view]);
}
