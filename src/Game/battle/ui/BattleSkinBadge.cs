/*
 * Hangs a level number with a star on a tank and, if asked, an animated golden ring beneath it.
 * Show is meant to be called repeatedly: it places all parts from the body's bounds, but redraws
 * number and star sprite only when the level changes. Number and star sit under one root, while
 * the ring hangs on the parent directly and must be hidden by itself. The ring's frames are
 * computed once, on first need, and shared by all badges.
 */
using System.Globalization;

namespace Vantor;

/// <summary>A number and a star at the rear of a tank, and under ships of the desert a golden ring.</summary>
public sealed class BattleSkinBadge
{
    /// <summary>
    /// RemoveInherited finds the entities by these names, so creation and removal must use the same
    /// ones.
    /// </summary>
    public const string BadgeName = "战斗皮肤星级", AuraName = "沙漠之舟增益光环";
    /// <summary>
    /// 20 frames in 1.5 seconds show each for 75 milliseconds. More frames or pixels lengthen the
    /// first build of the ring.
    /// </summary>
    const int RingFrameCount = 20, RingPixels = 128, BadgeOrder = 215;
    const double RingCycleSeconds = 1.5;
    const float NumberHeight = 0.18f, Gap = 0.012f;

    /// <summary>Shared by all tanks.</summary>
    static Sprite[]? desertRingFrames;

    readonly Entity parent, root;
    readonly Text number;
    readonly SpriteRenderer star;
    /// <summary>
    /// Both are made when first needed, so a tank without top level or ring never gets them.
    /// </summary>
    SpriteRenderer? starGlint, ring;
    int shownLevel;

    public BattleSkinBadge(Entity parent)
    {
        this.parent = parent;
        root = Child(BadgeName, parent);
        number = Child("星级数字", root).Add<Text>();
        (number.FontSize, number.Align, number.Wrap, number.Tags, number.Order) = (10, Align.Center, false, false, BadgeOrder);
        (number.Tint, number.Outline, number.OutlineWidth) = (new(1, 0.9607843f, 0.85490197f), Color.Black, 1);
        star = Child("黄色星星", root).Add<SpriteRenderer>();
        star.Order = BadgeOrder;
    }

    /// <summary>A unit that falls loses everything that hangs on it.</summary>
    public bool Exists => root.Exists();

    /// <summary>
    /// Takes the parent's layer, so the new part is drawn with the same layer as the unit.
    /// </summary>
    public static Entity Child(string name, Entity parent) => parent.Add(new Entity(name) { Layer = parent.Layer });

    /// <summary>A unit that was copied does not keep the stars of the other.</summary>
    public static void RemoveInherited(Entity parent)
    {
        foreach (var name in (string[])[BadgeName, AuraName]) parent.Find(name)?.Destroy();
    }

    /// <summary>Place and size are those in the world.</summary>
    public static void Place(Entity node, Entity parent, Vector3 position, Vector3 size)
    {
        node.Position = position;
        // Divides out the parent's scale: under a parent scaled by 2, a size of 1 becomes a local
        // scale of 0.5. The diagonal equals the scale only for a parent without rotation, and none
        // of it may be zero.
        node.Scale = size / new Vector3(parent.World.M11, parent.World.M22, parent.World.M33);
    }

    public void Hide()
    {
        // Either part may have been destroyed with the unit, so each is checked before it is
        // touched.
        if (root.Exists()) root.Hide();
        if (ring.Exists()) ring.Entity.Hide();
    }

    /// <param name="rearOnLeft">For enemies, who look to the right.</param>
    public void Show((Vector3 Min, Vector3 Max) body, int level, bool desert, bool rearOnLeft)
    {
        root.Show();
        // Spares the text and sprite lookup on calls where the level is the same.
        if (level != shownLevel)
        {
            shownLevel = level;
            number.Content = level.ToString(CultureInfo.InvariantCulture);
            star.Sprite = VehicleSkinStars.SpriteForLevel(level);
        }
        star.Tint = VehicleSkinStars.ToneForLevel(level);
        ShowGlint(level == WorldBossVehicleSkins.MostStars);

        Vector3 middle = (body.Min + body.Max) / 2, half = (body.Max - body.Min) / 2;
        var (min, max) = number.Drawn;
        // Scales the number to 0.18 high whatever its font size; the floor of 0.01 prevents
        // division by zero for empty text. The star grows with the level, from 0.24 at level 1 to
        // 0.36 at level 5.
        float scale = NumberHeight / Math.Max(max.Y - min.Y, 0.01f), width = (max.X - min.X) * scale, starSize = 0.24f + 0.03f * (level - 1);
        // Half the width of number, gap and star together. The inset keeps this group within the
        // rear edge, but on a narrow body at most 0.9 of the half width inward.
        float reach = (starSize + width + Gap) / 2, inset = Math.Min(reach + 0.045f, 0.9f * half.X);
        Place(root, parent, new(rearOnLeft ? body.Min.X + inset : body.Max.X - inset, body.Min.Y + 0.145f, body.Min.Z - 0.19f), Vector3.One);
        number.Entity.Scale = new(scale);
        // The number fills the left and the star the right of the span from -reach to reach. With
        // a number 0.2 wide at level 1, reach is 0.226: the number ends at -0.026 and the star
        // begins at -0.014, which leaves the gap of 0.012. The second term removes the offset of
        // the drawn glyphs from the text's own origin.
        number.Entity.LocalPosition = new Vector3(width / 2 - reach, 0, 0) - new Vector3((min + max) / 2 * scale, 0);
        star.Entity.LocalPosition = new(reach - starSize / 2, 0, 0);
        star.Entity.Scale = new(starSize / (star.Sprite?.Size.Y ?? 1));
        ShowRing(desert, middle, half);
    }

    void ShowGlint(bool isHighest)
    {
        if (isHighest && starGlint == null)
        {
            starGlint = Child("高光", star.Entity).Add<SpriteRenderer>();
            starGlint.Order = BadgeOrder + 1;
        }
        // Below the top level the renderer stays but loses its sprite, so it can be used again.
        if (starGlint != null) starGlint.Sprite = isHighest ? VehicleSkinStars.GlintAt(GameTime.Unscaled) : null;
    }

    void ShowRing(bool isShown, Vector3 middle, Vector3 half)
    {
        if (!isShown) { if (ring.Exists()) ring.Entity.Hide(); return; }
        // True both before the first ring and after it was destroyed, so a new one is made in
        // either case.
        if (!ring.Exists())
        {
            ring = Child(AuraName, parent).Add<SpriteRenderer>();
            ring.Order = -1;
        }
        ring.Entity.Show();
        desertRingFrames ??= [.. Enumerable.Range(0, RingFrameCount).Select(i => MakeRing(i * MathF.Tau / RingFrameCount))];
        // At 1.6 seconds the remainder 0.1 gives 0.1 / 1.5 * 20 = 1.33, so frame 1. Min keeps a
        // result rounded up to 20 inside the array.
        ring.Sprite = desertRingFrames[Math.Min((int)(GameTime.Unscaled % RingCycleSeconds / RingCycleSeconds * RingFrameCount), RingFrameCount - 1)];
        // The ring is 1.18 times as wide as the body and lies at its foot. Its height follows the
        // body only between 0.26 and 0.44, so it stays flat under tall tanks and visible under low
        // ones.
        Place(ring.Entity, parent, new(middle.X, middle.Y - half.Y + 0.018f, middle.Z + half.Z + 0.04f), new(half.X * 2.36f, Math.Clamp(half.Y * 0.82f, 0.26f, 0.44f), 1));
    }

    /// <param name="phase">Where the light is that runs round the ring.</param>
    public static Sprite MakeRing(float phase)
    {
        const float Half = RingPixels / 2f;
        var pixels = new byte[RingPixels * RingPixels * 4];
        for (int i = 0; i < RingPixels * RingPixels; i++)
        {
            // The first row of a picture is its upper one.
            float x = i % RingPixels + 0.5f - Half, y = Half - i / RingPixels - 0.5f, radius = MathF.Sqrt(x * x + y * y) / Half;
            // 1 in the direction of phase and 0 opposite. The ninth power keeps the light narrow:
            // a quarter turn away it is 0.5 to the ninth, about 0.002.
            float light = MathF.Pow((MathF.Cos(MathF.Atan2(y, x) - phase) + 1) / 2, 9);
            float rim = Bell(radius, 0.72f, 0.048f), glow = Bell(radius, 0.72f, 0.13f), inner = Bell(radius, 0.49f, 0.033f);
            pixels[i * 4] = 255;
            pixels[i * 4 + 1] = Share(0.54f + 0.29f * rim + 0.14f * light);
            pixels[i * 4 + 2] = Share(0.05f + 0.29f * rim + 0.2f * light);
            // On the rim, alpha is about 0.55 + 0.21 = 0.76 away from the light; in the light the
            // sum reaches 1.33 and Share cuts it to 1.
            pixels[i * 4 + 3] = Share(0.27f * inner + rim * (0.32f * light + 0.55f) + glow * (0.25f * light + 0.21f));
        }
        const string Name = "沙漠之舟金色光环";
        return new(Name, new Picture(RingPixels, RingPixels, pixels) { Name = Name, Smooth = true }, (0, 0, RingPixels, RingPixels), new(0.5f), RingPixels);

        // 1 at middle, falling to about 0.37 one width away on either side.
        static float Bell(float at, float middle, float width) => MathF.Exp(-(at - middle) * (at - middle) / (width * width));
        // The clamp must come before the cast, as a sum above 1 would not fit in a byte.
        static byte Share(float value) => (byte)MathF.Round(Math.Clamp(value, 0, 1) * 255);
    }
}
