namespace VantorNet.WorldBoss;

/// <summary>A cloud like a mushroom over the target. Stones fly, the picture shakes, and shows more to both sides until it is over.</summary>
public sealed class WorldBossNuclearImpact : Component, I_Anim
{
    /// <summary>Until the battle goes on. The smoke has gone by then.</summary>
    public const float Seconds = 1.5f;
    const float ShakeSize = 0.11f, ShakeFades = 8;
    const int Frames = 14, Stones = 16;
    const float Gravity = 14;

    /// <summary>A stone's way over the ground, its first speed upwards, and its birth.</summary>
    readonly (SpriteRenderer Look, float Way, float Rise, float Depth)[] _stones = new (SpriteRenderer, float, float, float)[Stones];
    SpriteRenderer _cloud = null!;
    WorldBossNuclearCamera.Lease? _camera;
    Action? _done;
    float _age = -1;

    public void AnimStart(Action finished)
    {
        _done = finished;
        var unit = Entity.GetAbove<Battler>();
        Entity.Position = unit?.GetDefAnimPos(true) ?? Entity.Position;
        _cloud = Make("Cloud", 95);
        // The same every time.
        var chance = new Random(815);
        for (int i = 0; i < Stones; i++)
        {
            float turn = MathF.Tau * i / Stones;
            _stones[i] = (Make("Stone", MathF.Sin(turn) < 0 ? 96 : 94), MathF.Cos(turn) * (2.5f + 2.5f * chance.NextSingle()), 4 + 5 * chance.NextSingle(), MathF.Sin(turn) * 0.4f);
        }
        _camera = WorldBossNuclearCamera.Acquire(BattleManager.GetInstance()?.battleCamera);
        BattleManager.GetInstance()?.Get<AudioPlayer>()?.PlayOnce(Clip.Get("Audio/SE/explosionBig"));
        _age = 0;
        Show();
    }

    SpriteRenderer Make(string name, int order)
    {
        var layer = Entity.Add(new Entity(name)).Add<SpriteRenderer>();
        layer.Order = order;
        return layer;
    }

    protected override void FrameTick()
    {
        if (_age < 0) return;
        _age += GameTime.Delta;
        if (_age < Seconds) Show();
        else Finish();
    }

    void Show()
    {
        _cloud.Sprite = Sprite.Need("VehicleSkins/Effects/nuclear_cloud" + Math.Min(Frames - 1, (int)(_age / Seconds * Frames)));
        foreach (var (i, (look, way, rise, depth)) in _stones.Index())
        {
            // Each lies still where it has come down.
            float flown = Math.Min(_age, 2 * rise / Gravity);
            look.Sprite = Sprite.Need($"VehicleSkins/Effects/nuclear_rock{(i + (int)(flown * 12)) % 4}");
            look.Entity.LocalPosition = new(way * flown, rise * flown - Gravity / 2 * flown * flown - depth, 0);
        }
        float shake = ShakeSize * MathF.Exp(-ShakeFades * _age);
        _camera?.Apply(new(shake * MathF.Sin(180 * _age), 0.65f * shake * MathF.Cos(150 * _age), 0));
    }

    void Finish()
    {
        _age = -1;
        _camera?.Dispose();
        Interlocked.Exchange(ref _done, null)?.Invoke();
    }

    protected override void SwitchedOff() => Finish();
}
