namespace VantorNet.WorldBoss;

/// <summary>The stars of a skin as pictures.</summary>
public static class VehicleSkinStars
{
    [NotBuilt] public static Sprite? SpriteForLevel(int level) => null;
    [NotBuilt] public static Color ToneForLevel(int level) => Color.White;
    /// <summary>The shine that runs over the highest star; none between two runs.</summary>
    [NotBuilt] public static Sprite? GlintAt(double time) => null;
}
