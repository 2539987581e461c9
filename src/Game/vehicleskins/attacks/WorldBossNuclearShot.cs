/*
 * Runs charge, flight and explosion one after another on the clock of SkinAttack. Build looks for
 * a bay first, because its opening moves all later times. Evaluate turns the time into a share of
 * each phase for Charge and Fly, and starts the cloud once. The cloud is a component of its own
 * that keeps its own time from then on.
 */
namespace VantorNet.WorldBoss;

/// <summary>
/// The 815 cannon in its skin, and main gun and launcher of 赤色黎明 in theirs: a red core draws in light, a warhead flies, and a cloud rises.
/// </summary>
public sealed class WorldBossNuclearShot : SkinAttack
{
    const float ChargeSeconds = 0.36f, FlightSeconds = 0.55f, RecoilSeconds = 0.08f, Recoil = 0.2f;
    /// <summary>A launcher in the stern first opens its bay.</summary>
    const float BaySeconds = 0.3f;
    const float SpecialArc = 1.85f;
    const int Motes = 8;

    SpriteRenderer _core = null!, _warhead = null!;
    readonly SpriteRenderer[] _motes = new SpriteRenderer[Motes];
    ApprovedVehicleVisual? _bay;
    WorldBossNuclearImpact? _cloud;
    Vector3 _from, _direction;
    float _clearance;
    bool _hasLeft;

    /// <summary>The hit of a cannon with this skin.</summary>
    public static bool Selected(Entity? effect) => effect?.Get<WorldBossNuclearImpact>() != null;

    /// <summary>
    /// Without a bay the warhead leaves at 0.36 and strikes at 0.91; with one, at 0.66 and 1.21.
    /// The value depends on Build having set the bay.
    /// </summary>
    protected override float LaunchTime => ChargeSeconds + (_bay != null ? BaySeconds : 0);
    protected override float ImpactTime => LaunchTime + FlightSeconds;
    protected override float EndTime => ImpactTime + WorldBossNuclearImpact.Seconds;
    public static Clip? Launch => Clip.Get("WorldBoss/NuclearV5/Launch");
    protected override Clip? Sound => Launch;

    protected override void Build()
    {
        _bay = ApprovedVehicleVisual.CrimsonBayFor(command);
        _core = Layer("Core", 90);
        for (int i = 0; i < Motes; i++) _motes[i] = Layer("Mote", 91);
        _warhead = Layer("Warhead", 92);
        if (_bay != null) _bay.StartRoutine(_bay.OpenCrimsonBay());
    }

    protected override void Evaluate(float time)
    {
        // The charge fills the last 0.36 seconds before launch, so with a bay it waits until 0.3.
        // Shares outside 0 to 1 hide the layers.
        Charge((time - LaunchTime + ChargeSeconds) / ChargeSeconds);
        Fly((time - LaunchTime) / FlightSeconds);
        if (_bay == null && !IsOver)
        {
            model?.EvaluateRecoil(category, time, LaunchTime, 0);
            // Set anew in each frame: the push of 0.2 lasts 0.08 seconds and then returns to none.
            if (category == 0) command.user.Offset(time >= LaunchTime && time < LaunchTime + RecoilSeconds ? new(Recoil, 0, 0) : default);
        }
        // The cloud field also guards against a second explosion, as this holds in every later
        // frame.
        if (time >= ImpactTime && _cloud == null) Explode();
    }

    /// <param name="share">0 to 1.</param>
    void Charge(float share)
    {
        _core.On = share is >= 0 and < 1;
        foreach (var mote in _motes) mote.On = _core.On;
        if (!_core.On) return;
        var muzzle = Muzzle(0);
        _core.Entity.Position = muzzle;
        _core.Sprite = Art("core" + (int)(share * 3));
        foreach (var (i, mote) in _motes.Index())
        {
            var (sin, cos) = MathF.SinCos(0.9f * share + i * MathF.Tau / Motes);
            // The motes close in from 1.02 to 0.12 around the muzzle while they turn by 0.9
            // radians.
            float far = 0.9f * (1 - share) + 0.12f;
            mote.Sprite = Art("core0");
            mote.Entity.Position = muzzle + new Vector3(far * cos, 0.65f * far * sin, 0);
        }
    }

    void Fly(float share)
    {
        _warhead.On = share is >= 0 and < 1;
        if (!_warhead.On) return;
        // Must come before the path is worked out: it fixes the start, and with a bay also
        // direction and clearance. A show that begins late passes here too.
        if (!_hasLeft) Leave();
        // Slow at first.
        float way = 0.65f * share + 0.35f * share * share;
        // The clearance stays 0 without a bay, which leaves the straight line or bow. At half the
        // flight time the way is 0.4125.
        var (at, heading) = _clearance > 0 ? ApprovedVehicleVisual.RearLaunchPath(_from, middle, _clearance, way, _direction) : (Bow(way), Bow(way + 0.01f) - Bow(way - 0.01f));
        // The two pictures alternate twelve times in a flight.
        _warhead.Sprite = Art((category == 2 ? "warhead" : "shell") + (int)(share * 12) % 2);
        Aim(_warhead, at, heading);

        Vector3 Bow(float at) => Vector3.Lerp(_from, middle, at) + new Vector3(0, category == 2 ? SpecialArc * 4 * at * (1 - at) : 0, 0);
    }

    void Leave()
    {
        (_hasLeft, _from) = (true, Muzzle(0));
        if (_bay == null) return;
        _direction = _bay.CrimsonLaunchDirection;
        ApprovedVehicleVisual.TryCrimsonRearLaunch(command, out _clearance);
        _bay.CloseCrimsonBayAfterLaunch();
    }

    void Explode()
    {
        _cloud = Entity.Add(new Entity("Cloud") { Position = feet }).Add<WorldBossNuclearImpact>();
        // Nothing waits for this callback, because SkinAttack tells the battle about the hit by
        // its own clock.
        _cloud.AnimStart(() => { });
    }

    protected override void Release()
    {
        // A show broken off during the push would otherwise leave the shooter displaced.
        if (category == 0) command.user.Offset(default);
        base.Release();
    }

    static Sprite Art(string name) => Sprite.Need("VehicleSkins/Effects/nuclear_" + name);
}
