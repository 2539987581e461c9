namespace VantorNet.WorldBoss;

/// <summary>The second weapon of 赤色黎明 in its skin: a burst of six small shells that fly level, and strike side by side.</summary>
public sealed class CrimsonSecondaryPresentation : SkinAttack
{
    static readonly float[] Emit = [0.03f, 0.15f, 0.26f, 0.38f, 0.5f, 0.62f];
    const float Flight = 0.18f, Arrival = 0.8f, End = 1.45f, FrameSeconds = 0.05f;
    const float TracerLength = 0.66f, Spread = 0.36f;

    readonly SpriteRenderer[] _flashes = new SpriteRenderer[Emit.Length], _hits = new SpriteRenderer[Emit.Length];
    readonly LineRenderer[] _tracers = new LineRenderer[Emit.Length];
    readonly Vector3[] _origins = new Vector3[Emit.Length];
    IReadOnlyList<Sprite> _flash = [], _burst = [];

    protected override float LaunchTime => Emit[0];
    protected override float ImpactTime => Arrival;
    protected override float EndTime => End;
    protected override Clip? Sound => Clip.Get("Audio/SE/duanqiang");

    protected override void Build()
    {
        (_flash, _burst) = (Sprite.All("Image/Effect/muzzle_burst"), Sprite.All("Image/Effect/explosion_small"));
        for (int i = 0; i < Emit.Length; i++)
        {
            (_flashes[i], _hits[i]) = (Layer("Muzzle", 100), Layer("Burst", 102));
            _tracers[i] = Entity.Add(new Entity("Tracer")).Add<LineRenderer>();
            (_tracers[i].Order, _tracers[i].StartWidth, _tracers[i].EndWidth) = (99, 0.04f, 0.08f);
            (_tracers[i].StartColor, _tracers[i].EndColor) = (new(1, 0.25f, 0.04f, 0), new(1, 0.91f, 0.53f));
        }
    }

    protected override void Evaluate(float time)
    {
        Vector3 muzzle = Muzzle(0), hit = target.GetDefAnimPos(false);
        int way = hit.X < muzzle.X ? -1 : 1;
        // The gun jumps at each shell.
        float last = Emit.LastOrDefault(shell => shell <= time, -1);
        model?.EvaluateRecoil(1, time, last, 0);
        for (int i = 0; i < Emit.Length; i++)
        {
            float age = time - Emit[i];
            if (age < 0) _origins[i] = muzzle;
            var (start, end) = (_origins[i], new Vector3(hit.X + (i % 3 - 1) * Spread, _origins[i].Y, 0));

            _tracers[i].On = age is >= 0 and < Flight;
            float head = float.Lerp(start.X, end.X, Math.Clamp(age / Flight, 0, 1));
            _tracers[i].Points = [start with { X = head - way * Math.Min(TracerLength, Math.Abs(head - start.X)) }, start with { X = head }];
            Play(_flashes[i], _flash, age, muzzle);
            _flashes[i].FlipX = way > 0;
            Play(_hits[i], _burst, age - Flight, end);
        }
    }

    static void Play(SpriteRenderer layer, IReadOnlyList<Sprite> frames, float age, Vector3 at)
    {
        int frame = (int)MathF.Floor(age / FrameSeconds);
        layer.On = frame >= 0 && frame < frames.Count;
        if (layer.On) (layer.Sprite, layer.Entity.Position) = (frames[frame], at);
    }
}
