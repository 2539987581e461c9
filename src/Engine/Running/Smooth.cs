using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Walking is even at every frame rate: what a physics step moved is drawn between its last two places when frames do not fall on the
/// steps. Late ticks and drawing see those places; shapes and all else keep the real ones.
/// </summary>
static class Smooth
{
    static readonly List<Entity> Moved = [];
    static readonly List<(Entity Entity, Vector3 Real)> Shifted = [];
    static float _part;

    /// <summary>A physics step runs: whatever moves now walks or flies.</summary>
    internal static bool InStep { get; private set; }

    internal static void BeginStep()
    {
        foreach (var entity in Moved) entity.BeforeStep = null;
        Moved.Clear();
        InStep = true;
    }

    internal static void EndStep() => InStep = false;

    internal static void Note(Entity entity, Vector3 from)
    {
        if (entity.BeforeStep != null) return;
        entity.BeforeStep = from;
        Moved.Add(entity);
    }

    /// <summary>Puts everything at the place that is drawn in a frame of this length.</summary>
    internal static void Show(float frame)
    {
        float steps = frame / GameTime.Step;
        bool wholeSteps = steps > 0.5f && MathF.Abs(steps - MathF.Round(steps)) < 0.001f;
        if (wholeSteps) return;
        _part = (float)(GameTime.Owed / GameTime.Step);
        Shift();
    }

    static void Shift()
    {
        foreach (var entity in Moved)
        {
            if (entity.BeforeStep is not { } from || entity.Gone) continue;
            var real = entity.LocalPosition;
            // A cell or more in one step is a jump, not a walk.
            if ((real - from).LengthSquared() >= 1) continue;
            Shifted.Add((entity, real));
            entity.DrawAt(Vector3.Lerp(from, real, _part));
        }
    }

    /// <summary>Back to the real places.</summary>
    internal static void Hide()
    {
        foreach (var (entity, real) in Shifted) if (entity.BeforeStep != null) entity.DrawAt(real);
        Shifted.Clear();
    }

    /// <summary>For whoever must measure real places while the drawn ones are shown: <c>using (Smooth.AtRealPlaces()) Measure();</c></summary>
    internal static Break AtRealPlaces()
    {
        bool shown = Shifted.Count > 0;
        if (shown) Hide();
        return new Break(shown);
    }

    internal readonly ref struct Break(bool shown)
    {
        public void Dispose() { if (shown) Shift(); }
    }

    internal static void Reset() { Moved.Clear(); Shifted.Clear(); InStep = false; }
}
