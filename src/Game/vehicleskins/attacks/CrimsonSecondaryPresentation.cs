/*
 * Draws six tracers with their flashes and bursts from one clock. SkinAttack calls Build once,
 * then Evaluate with the elapsed time. Evaluate takes each shell's age from the table of
 * emissions, and Play turns an age into a picture. The starting points are remembered between
 * frames; the rest is worked out anew.
 */
namespace VantorNet.WorldBoss;

/// <summary>The second weapon of 赤色黎明 in its skin: a burst of six small shells that strike side by side.</summary>
public sealed class CrimsonSecondaryPresentation : SkinAttack
{
    /// <summary>
    /// The last shell leaves at 0.62 and flies for 0.18, so it lands at 0.8, which is Arrival:
    /// change these together.
    /// </summary>
    static readonly float[] Emit = [0.03f, 0.15f, 0.26f, 0.38f, 0.5f, 0.62f];
    const float Flight = 0.18f, Arrival = 0.8f, End = 1.45f, FrameSeconds = 0.05f;
    const float TracerShare = 0.15f, Spread = 0.36f;

    readonly SpriteRenderer[] _flashes = new SpriteRenderer[Emit.Length], _hits = new SpriteRenderer[Emit.Length];
    readonly LineRenderer[] _tracers = new LineRenderer[Emit.Length];
    readonly Vector3[] _origins = new Vector3[Emit.Length];
    IReadOnlyList<Sprite> _flash = [], _burst = [];

    protected override float LaunchTime => Emit[0];
    protected override float ImpactTime => Arrival;
    protected override float EndTime => End;
    public static Clip? Shots => Clip.Get("Audio/SE/duanqiang");
    protected override Clip? Sound => Shots;

    protected override void Build()
    {
        (_flash, _burst) = (Sprite.All("Image/Effect/muzzle_burst"), Sprite.All("Image/Effect/explosion_small"));
        for (int i = 0; i < Emit.Length; i++)
        {
            (_flashes[i], _hits[i]) = (Layer("Muzzle", 100), Layer("Burst", 102));
            // Evaluate puts the tail in the first point and the head in the second, so the thin,
            // transparent start is the tail.
            _tracers[i] = Entity.Add(new Entity("Tracer")).Add<LineRenderer>();
            (_tracers[i].Order, _tracers[i].StartWidth, _tracers[i].EndWidth) = (99, 0.04f, 0.08f);
            (_tracers[i].StartColor, _tracers[i].EndColor) = (new(1, 0.25f, 0.04f, 0), new(1, 0.91f, 0.53f));
        }
    }

    protected override void Evaluate(float time)
    {
        var muzzle = Muzzle(0);
        // The gun jumps at each shell.
        float last = Emit.LastOrDefault(shell => shell <= time, -1);
        if (!IsOver) model?.EvaluateRecoil(1, time, last, 0);
        for (int i = 0; i < Emit.Length; i++)
        {
            float age = time - Emit[i];
            // Follows the muzzle until the shell leaves, then stays, so that recoil does not drag
            // a tracer in flight.
            if (age < 0) _origins[i] = muzzle;
            var (start, end) = (_origins[i], middle + new Vector3((i % 3 - 1) * Spread, 0, 0));

            _tracers[i].On = age is >= 0 and < Flight;
            float head = Math.Clamp(age / Flight, 0, 1);
            // The tail is 0.15 of the way behind: at age 0.09 the line runs from 0.35 to 0.5.
            _tracers[i].Points = [Vector3.Lerp(start, end, Math.Max(0, head - TracerShare)), Vector3.Lerp(start, end, head)];
            Play(_flashes[i], _flash, age, muzzle);
            _flashes[i].FlipX = middle.X > muzzle.X;
            Play(_hits[i], _burst, age - Flight, end);
        }
    }

    static void Play(SpriteRenderer layer, IReadOnlyList<Sprite> frames, float age, Vector3 at)
    {
        // Rounds down, because a plain cast would turn -0.4 into frame 0 and show the picture too
        // early.
        int frame = (int)MathF.Floor(age / FrameSeconds);
        layer.On = frame >= 0 && frame < frames.Count;
        if (layer.On) (layer.Sprite, layer.Entity.Position) = (frames[frame], at);
    }
}
