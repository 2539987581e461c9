namespace VantorNet.WorldBoss;

/// <summary>The stars of a skin as pictures.</summary>
public static class VehicleSkinStars
{
    const int RimFrames = 8, FaceFrames = 4;
    const double Cycle = 2.56, RimSeconds = 1.48, FaceBegins = 1.6, FaceSeconds = 0.73;
    static readonly Color Iron = new(0.39216f, 0.41961f, 0.46275f), Silver = new(0.81569f, 0.87451f, 0.94118f), Gold = new(1, 0.78039f, 0.16471f);

    public static Sprite? SpriteForLevel(int level) => Get(level == WorldBossVehicleSkins.MostStars ? "rainbow" : "plain");
    public static Color ToneForLevel(int level) => level switch { <= 2 => Iron, <= 4 => Silver, <= 6 => Gold, _ => Color.White };

    /// <summary>The light that runs round the highest star and then over it; none between two runs.</summary>
    public static Sprite? GlintAt(double time)
    {
        double at = time % Cycle, onFace = at - FaceBegins;
        if (at < RimSeconds) return Get($"glint{(int)(at / RimSeconds * RimFrames)}");
        return onFace is >= 0 and < FaceSeconds ? Get($"glint{RimFrames + (int)(onFace / FaceSeconds * FaceFrames)}") : null;
    }

    static Sprite? Get(string name) => Sprite.Get("VehicleSkins/Stars/" + name);
}
