/*
 * Picks the pictures and colours for the stars of a skin and shows them in a row that panels can
 * place. SkinStarRow.Add builds the row with as many stars as a skin can have, and Show then
 * lights, spreads and colours them for one level. The light on the stars is a function of the
 * clock alone, so rows on screen together shine in step. It runs at the highest level, where
 * FrameTick renews it; lower levels cost nothing per frame.
 */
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
        // One round lasts 2.56 s: eight rim pictures up to 1.48, a dark gap, four face pictures
        // from 1.6 to 2.33, then dark again. Time 3.4 is 0.84 into its round and gives glint4;
        // time 2.0 is 0.4 into the face and gives glint10.
        double at = time % Cycle, onFace = at - FaceBegins;
        if (at < RimSeconds) return Get($"glint{(int)(at / RimSeconds * RimFrames)}");
        return onFace is >= 0 and < FaceSeconds ? Get($"glint{RimFrames + (int)(onFace / FaceSeconds * FaceFrames)}") : null;
    }

    static Sprite? Get(string name) => Sprite.Get("VehicleSkins/Stars/" + name);
}

/// <summary>The stars of a skin side by side, in panels.</summary>
public sealed class SkinStarRow : Component
{
    const float Size = 11 * Ui.ArtPixel, Step = 12 * Ui.ArtPixel;
    public const float Width = Step * WorldBossVehicleSkins.MostStars;

    bool _isHighest;

    /// <summary>
    /// The stars all start at the same place; Show spreads them.
    /// </summary>
    public static void Add(Entity parent, string name, string at, float x, float y)
    {
        var row = Ui.Box(parent, name, at, x, y, Width, Size);
        row.Add<SkinStarRow>();
        for (int i = 0; i < WorldBossVehicleSkins.MostStars; i++) Ui.Picture(Ui.Picture(row, i.ToString(), "L", 0, 0, Size, Size).Entity, "Glint", "C", 0, 0, Size, Size);
    }

    /// <param name="level">0 for none.</param>
    /// <param name="isCentred">In the middle of its place.</param>
    public void Show(int level, bool isCentred = false)
    {
        _isHighest = level == WorldBossVehicleSkins.MostStars;
        foreach (var (i, star) in Entity.Children.ToArray().Index())
        {
            // Children lie in the order in which Add made them, so the index is the star's number.
            // Level 0 turns all of them off.
            star.On = i < level;
            // Centring shifts by half the room of the missing stars: with two missing, by one
            // whole step.
            star.Need<Rect>().Place = new(Step * (i + (isCentred ? (WorldBossVehicleSkins.MostStars - level) / 2f : 0)), 0);
            (star.Need<Image>().Sprite, star.Need<Image>().Tint) = (VehicleSkinStars.SpriteForLevel(level), VehicleSkinStars.ToneForLevel(level));
        }
        // Needed at lower levels too: FrameTick skips those, so a light left from the highest
        // level would stay on.
        ShowGlint();
    }

    protected override void FrameTick() { if (_isHighest) ShowGlint(); }

    void ShowGlint()
    {
        var light = _isHighest ? VehicleSkinStars.GlintAt(GameTime.Unscaled) : null;
        foreach (var star in Entity.Children)
        {
            var glint = star.Need("Glint");
            (glint.On, glint.Need<Image>().Sprite) = (light != null, light);
        }
    }
}
