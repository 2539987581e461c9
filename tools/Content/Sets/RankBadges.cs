/*
 * Paints one badge for each entry of Metals and puts them row by row into a grid of three by two,
 * which is enlarged and handed over as a single picture. Badge decides by rank alone which
 * ornaments to add, and paints from back to front: wings, plate, inner field, star, crown, stones.
 * The place in Metals is the rank, so reordering that list moves the colours but not the
 * ornaments.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>The six badges of the arena: a hunter's tag that gains wings, a star and at last a crown. The game cuts them out of one picture.</summary>
static class RankBadges
{
    const int Side = 48, Enlarged = 4;
    static readonly string[] Metals = ["dusk stone1-5", "ink teal1-5", "bark1 sand1-5", "ink violet1-4 skin4", "ink rust1-5", "bark1 sand3-5 stone6"];

    public static void Draw(Output output)
    {
        var all = new Picture(3 * Side, 2 * Side);
        // Rank 4 lands in column 1 of row 1, at (48, 48). The grid has room for six.
        for (int rank = 0; rank < Metals.Length; rank++) all.Draw(Badge(rank), rank % 3 * Side, rank / 3 * Side);
        output.Picture("../VantorArena/RankBadges", all.Enlarged(Enlarged));
    }

    static Picture Badge(int rank) => Projectiles.Draw(Side, Side, canvas =>
    {
        Ramp metal = Metals[rank];
        const double middle = 24;
        // Wings: one feather more with every second rank.
        for (int feather = 0; feather < (rank + 1) / 2; feather++)
            foreach (int side in new[] { -1, 1 })
                canvas.Put(Limb(middle + side * 9, 20 + feather * 5, 2.6, middle + side * (21 - feather * 2), 13 + feather * 6, 1.4), metal, add: -0.4 - 0.2 * feather);
        canvas.Put(Plate([(12, 11), (36, 11), (36, 28), (24, 41), (12, 28)], 1.5, 3), metal);
        canvas.Put(Plate([(16, 15), (32, 15), (32, 26), (24, 35), (16, 26)], 1, 1.4), "ink dusk stone1");
        // Rank 0 has three points, ranks 1 to 3 have four, and 4 and 5 have five. The radius grows
        // earlier, at rank 2, so 1 and 2 differ in size only.
        canvas.Put(Star(middle, 23.5, rank < 2 ? 4.2 : 5.6, rank < 1 ? 3 : rank < 4 ? 4 : 5), metal, add: 1);
        if (rank >= 4) canvas.Put(Plate([(15, 10), (15, 3), (19.5, 7), (24, 1.5), (28.5, 7), (33, 3), (33, 10)], 0.3, 1.6), "bark1 sand3-5 stone6", add: 0.5);
        if (rank == 5) foreach (int x in new[] { 15, 24, 33 }) canvas.Put(Ball(x, x == 24 ? 2.5 : 4, 1.7), "rust3-6", add: 1);
    });

    static Shape Star(double x, double y, double radius, int points) => Plate([.. Enumerable.Range(0, points * 2).Select(i =>
    {
        // Corners alternate between the full radius and 0.45 of it. The half taken off turns the
        // first corner straight up, as y grows downwards. Without the cast, i / points would be
        // whole-number division and the corners would collapse onto few directions.
        double turn = Math.PI * (i / (double)points - 0.5), length = i % 2 == 0 ? radius : radius * 0.45;
        return (x + Math.Cos(turn) * length, y + Math.Sin(turn) * length);
    })], 0, 1.2);
}
