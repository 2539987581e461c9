/*
 * Plays the attacks of three skin families from one table of timings. Build looks up the plan by
 * family and category and makes one glow, projectile and hit for each shot. SkinAttack then calls
 * Evaluate with the elapsed time, and ShowShot takes each shot through charge, flight and hit by
 * its own age. Path gives position, heading and exhaust, so the three agree.
 */
namespace VantorNet.WorldBoss;

/// <summary>雷霆裁决, 沙漠之舟 and no6 in their skins: the weapons charge, and lightning, sand or rings of light strike the target.</summary>
public sealed class ThunderAttackPresentation : SkinAttack
{
    /// <param name="Launch">The first shot leaves.</param>
    /// <param name="Gap">From shot to shot.</param>
    /// <param name="Impact">The first shot arrives.</param>
    /// <param name="Fades">How long a hit is seen.</param>
    sealed record Plan(int Shots, float Launch, float Gap, float Impact, float Fades);

    /// <summary>
    /// Each row is indexed by category: main gun, second weapon, special weapon. A family or
    /// category without a plan makes Build throw.
    /// </summary>
    static readonly Dictionary<string, Plan[]> Plans = new()
    {
        ["thunder"] = [new(1, 0.8f, 0, 0.955f, 0.95f), new(3, 0.3f, 0.13f, 0.6f, 0.22f), new(2, 0.4f, 0.18f, 1.35f, 0.95f)],
        ["desert"] = [new(1, 0.8f, 0, 1.12f, 0.95f), new(3, 0.3f, 0.13f, 0.6f, 0.22f), new(2, 0.4f, 0.18f, 1.35f, 0.95f)],
        ["no6"] = [new(1, 0.32f, 0, 0.82f, 0.5f), new(1, 0.32f, 0, 0.82f, 0.3f), new(1, 0.32f, 0, 0.82f, 0.5f)],
    };
    static readonly string[] Weapons = ["Main", "Secondary", "Special"];
    /// <summary>The end of each picture of a large hit.</summary>
    static readonly float[] HitFrames = [0.1f, 0.29f, 0.57f, 0.77f], SparkFrames = [0.07f, 0.13f];
    const float FlashSeconds = 0.12f, GlowFrom = 0.1f, ArcFrom = 0.4f;
    const int TrailPoints = 16;

    string _family = "";
    Plan _plan = null!;
    SpriteRenderer[] _glows = [], _shots = [], _hits = [];
    LineRenderer[] _trails = [];
    SpriteRenderer? _arc;
    Vector3[] _origins = [];

    /// <summary>
    /// The times read the plan, so they are valid only after Build; Create keeps that order.
    /// </summary>
    protected override float LaunchTime => _plan.Launch;
    protected override float ImpactTime => _plan.Impact;
    /// <summary>
    /// Counts to the end of the last hit: three thunder darts give 0.6 + 2 * 0.13 + 0.22 = 1.08
    /// seconds.
    /// </summary>
    protected override float EndTime => _plan.Impact + _plan.Gap * (_plan.Shots - 1) + _plan.Fades;
    protected override Clip? Sound => SoundOf(_family, category);
    protected override float SoundDelay => _family == "thunder" && category == 1 ? 0.255f : 0;

    /// <summary>
    /// For thunder and desert the category must be 0 to 2, as it picks the name of the weapon.
    /// Other families get no clip, and then the show runs on frame time alone.
    /// </summary>
    public static Clip? SoundOf(string family, int category) => family switch
    {
        "thunder" => Clip.Get($"VehicleSkins/Thunder{Weapons[category]}Sequence"),
        "desert" => Clip.Get($"VehicleSkins/Desert{Weapons[category]}Sequence"),
        _ => null,
    };

    Sprite Art(string name) => Sprite.Need($"VehicleSkins/Effects/{_family}_{name}");

    protected override void Build()
    {
        _family = WorldBossVehicleSkins.For(command.user)!.family!;
        _plan = Plans[_family][category];
        _origins = new Vector3[_plan.Shots];
        _glows = Layers("Weapon charge", 84);
        _shots = Layers("Projectile", 86);
        _hits = Layers("Impact", 87);
        if (_family == "thunder" && category == 0) _arc = Layer("Arc", 85);
        if (category == 2 && _family != "no6") _trails = [.. _shots.Select(_ => Trail())];

        SpriteRenderer[] Layers(string name, int order) => [.. Enumerable.Range(0, _plan.Shots).Select(i => Layer(name + i, order))];
    }

    LineRenderer Trail()
    {
        // The first point is at the projectile and the last one farthest behind, so the exhaust
        // thins and fades out backwards.
        var trail = Entity.Add(new Entity("Exhaust")).Add<LineRenderer>();
        (trail.Order, trail.On, trail.StartWidth, trail.EndWidth, trail.Points) = (83, false, 0.08f, 0.01f, new Vector3[TrailPoints]);
        (trail.StartColor, trail.EndColor) = _family == "thunder" ? (new Color(0.25f, 0.8f, 1, 0.55f), new Color(0.05f, 0.4f, 0.9f, 0)) : (new Color(0.92f, 0.45f, 0.14f, 0.7f), new Color(0.52f, 0.25f, 0.1f, 0));
        return trail;
    }

    protected override void Evaluate(float time)
    {
        // Once the battle has gone on, the recoil belongs to the next show, while hits may still
        // fade here.
        if (!IsOver) model?.EvaluateRecoil(category, time, _plan.Launch, _plan.Gap);
        for (int i = 0; i < _plan.Shots; i++) ShowShot(i, time);
        if (_arc != null) ShowArc(time);
    }

    /// <summary>Lightning between the two rails: thin, thick, white.</summary>
    void ShowArc(float time)
    {
        // Runs from 0.4 until the shot leaves at 0.8, with a new picture at 0.55 and at 0.7.
        _arc!.On = time >= ArcFrom && time < _plan.Launch;
        if (!_arc.On) return;
        _arc.Sprite = Art("arc" + (time < 0.55f ? 0 : time < 0.7f ? 1 : 2));
        _arc.Entity.Position = (Muzzle(0) + Muzzle(1)) / 2;
    }

    void ShowShot(int i, float time)
    {
        // The main guns of thunder and desert fire from between two muzzles; others alternate, so
        // three shots use 0, 1, 0. Muzzle limits the index, so a tank with one muzzle works too.
        var muzzle = category == 0 && _family != "no6" ? (Muzzle(0) + Muzzle(1)) / 2 : Muzzle(i % 2);
        // Every shot flies equally long and only its start is shifted. For the third thunder dart
        // at time 0.7, age is 0.7 - 0.3 - 0.26 = 0.14 and struck is 0.14 - 0.3 = -0.16: still in
        // flight.
        float age = time - _plan.Launch - _plan.Gap * i, flight = _plan.Impact - _plan.Launch, struck = age - flight;
        // It leaves from where the muzzle was.
        if (age < 0) _origins[i] = muzzle;

        var glow = _glows[i];
        glow.On = time >= GlowFrom && age < FlashSeconds;
        // The charge has three stages up to this shot's own start: at 0.5 of 0.8 seconds it shows
        // glow1. The limit of 2 keeps rounding from asking for a fourth. From the start on, a
        // flash replaces it for 0.12 seconds.
        if (glow.On) glow.Sprite = age < 0 ? Art("glow" + Math.Min(2, (int)(3 * time / (_plan.Launch + _plan.Gap * i)))) : Art(category == 1 ? "spark1" : "flash0");
        glow.Entity.Position = muzzle;

        float way = Math.Clamp(age / flight, 0, 1);
        var shot = _shots[i];
        shot.On = age >= 0 && struck < 0;
        shot.Sprite = Art((category == 1 ? "dart" : "shot") + (way < 0.5f ? 0 : 1));
        // The heading is the difference between points just ahead and just behind, so the picture
        // turns with the bow.
        Aim(shot, Path(_origins[i], middle, way), Path(_origins[i], middle, way + 0.01f) - Path(_origins[i], middle, way - 0.01f));
        if (_trails.Length > 0)
        {
            // The 16 points lie 0.012 of the way apart, the last 0.18 behind the shot; none goes
            // back past the muzzle.
            _trails[i].On = shot.On;
            for (int point = 0; point < TrailPoints; point++) _trails[i].Points[point] = Path(_origins[i], middle, Math.Max(way - 0.012f * point, 0));
        }

        ShowHit(_hits[i], i, struck);
    }

    void ShowHit(SpriteRenderer layer, int shot, float age)
    {
        layer.On = age >= 0 && age < _plan.Fades;
        if (!layer.On) return;
        bool isSmall = category == 1;
        float scale = _family == "no6" ? 0.55f : 1;
        float[] frames = isSmall ? SparkFrames : HitFrames;
        // The number of ends already passed is the number of the picture. At age 0.2 a large hit
        // shows hit1, but hit2 for no6, whose ends come at 0.55 of the time.
        int frame = frames.Count(end => age >= end * scale);
        layer.Sprite = Art((isSmall ? "spark" : "hit") + frame);
        // Stars stand on the ground; rings and sparks are round.
        layer.Entity.Position = isSmall ? middle + new Vector3(0.25f * (shot - 1), 0.12f * (shot % 2), 0) : _family == "no6" ? middle : feet + new Vector3(0.5f * shot, 0, 0);
    }

    /// <summary>Special weapons shoot in a high bow.</summary>
    Vector3 Path(Vector3 from, Vector3 to, float share)
    {
        // The height is that of the top of the bow, since 4 * share * (1 - share) is 1 halfway and
        // 0 at both ends.
        float height = category != 2 ? 0 : _family == "no6" ? 1.15f : 2.2f;
        return Vector3.Lerp(from, to, share) + new Vector3(0, height * 4 * share * (1 - share), 0);
    }
}
