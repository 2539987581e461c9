namespace Vantor;

/// <summary>Names, colours and badges that belong to a ranking score.</summary>
public static class VantorArenaRank
{
    public const int InitialScore = VantorArenaLedger.InitialScore, TileSize = 192;

    public sealed class Tier(int tile, int minimum, string name, Color accent)
    {
        public int Minimum => minimum;
        public string Name => name;
        public Color Accent => accent;
        /// <summary>A cell of the badge picture, three in a row; none while that is missing.</summary>
        public Sprite? Icon => field ??= Picture.Get("VantorArena/RankBadges") is { } badges
            ? new(name + "徽章", badges, (tile % 3 * TileSize, tile / 3 * TileSize, TileSize, TileSize), new(0.5f), TileSize) : null;
    }

    public static readonly Tier[] Tiers =
    [
        new(0, 800, "见习", Of(150, 163, 174)), new(1, 1200, "荒野", Of(95, 166, 144)), new(2, 1500, "赏金", Of(207, 155, 87)),
        new(3, 1800, "史诗", Of(166, 130, 210)), new(4, 2100, "王牌", Of(216, 112, 98)), new(5, 2400, "传奇", Of(230, 183, 83)),
    ];

    static Color Of(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);

    public static Tier ForScore(int score) => Array.FindLast(Tiers, tier => score >= tier.Minimum) ?? Tiers[0];
}
