/*
 * Adds a sparkling child sprite to an entity. Attach does this once per target and loads the
 * frames; FrameTick then picks the frame and pulses the opacity by unscaled time.
 */
namespace Vantor;

/// <summary>A sparkle on the ground, below something that the player should notice.</summary>
public sealed class WorldBossMapMarker : Component
{
    const float FramesPerSecond = 8;

    SpriteRenderer? mark;
    IReadOnlyList<Sprite> frames = [];

    public static void Attach(Entity target)
    {
        if (target.Get<WorldBossMapMarker>() != null) return;
        var marker = target.Add<WorldBossMapMarker>();
        marker.frames = Sprite.All("Image/StarPoint");
        var sparkle = target.Add(new Entity("GroundSparkle") { LocalPosition = new(0, 0, -0.15f) });
        marker.mark = sparkle.Add<SpriteRenderer>();
        (marker.mark.Order, marker.mark.Sprite) = (45, marker.frames.FirstOrDefault());
    }

    protected override void FrameTick()
    {
        if (mark == null || frames.Count == 0) return;
        double time = GameTime.Unscaled;
        // With four frames, 1.3 seconds gives step 10 and so index 2.
        mark.Sprite = frames[(int)(time * FramesPerSecond) % frames.Count];
        // The sine moves the opacity between 0.6 and 1.
        mark.Tint = new(1, 1, 0.75f, 0.8f + 0.2f * (float)Math.Sin(5 * time));
    }
}
