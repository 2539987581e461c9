namespace Vantor;

/// <summary>How a result comes: a success grows into its place, a failure shakes, and lines burst away from both.</summary>
public sealed class OutcomeMotion : Component
{
    public const float Seconds = 0.85f;
    const int Lines = 12;

    public static readonly Color Won = new(1, 0.82f, 0.25f), Lost = new(1, 0.28f, 0.22f);

    readonly Entity[] _lines = new Entity[Lines];

    protected override void Created()
    {
        for (int i = 0; i < Lines; i++)
        {
            _lines[i] = Ui.Box(Entity, "Burst" + i, "C", 0, 0, 0, 0);
            _lines[i].Add<Image>();
            // Behind the frame.
            _lines[i].Index = 0;
        }
    }

    /// <summary>It goes on while the game is paused, at its own pace.</summary>
    public IEnumerable<Wait> Play(bool success)
    {
        for (float elapsed = 0; elapsed < Seconds; elapsed += GameTime.UnscaledDelta)
        {
            Draw(success, elapsed);
            yield return Wait.Frame;
        }
        Draw(success, Seconds);
    }

    public void Draw(bool success, float elapsed)
    {
        float t = Math.Clamp(elapsed / Seconds, 0, 1), ease = 1 - MathF.Pow(1 - t, 3);
        var box = Entity.Need("Box");
        box.Scale = new(success ? 0.65f + 0.35f * ease : 1);
        box.Need<Rect>().Place = new(success ? 0 : (1 - t) * MathF.Sin(65 * t) * 28, 0);
        for (int i = 0; i < Lines; i++)
        {
            float angle = MathF.Tau * i / Lines, distance = 156 + 373 * ease;
            var rect = _lines[i].Need<Rect>();
            (rect.Size, rect.Place) = (new(success ? 124 : 84, 6), distance * new Vector2(MathF.Cos(angle), MathF.Sin(angle)));
            _lines[i].AngleZ = float.RadiansToDegrees(angle) + (success ? 0 : 40);
            _lines[i].Need<Image>().Tint = (success ? Won : Lost).With(1 - t);
        }
    }
}
