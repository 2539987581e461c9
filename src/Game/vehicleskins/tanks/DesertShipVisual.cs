namespace Vantor;

/// <summary>
/// A model whose weapons belong to its picture, as those of 雷霆裁决: they are seen whatever the holes hold. They recoil, and its tracks run.
/// </summary>
public sealed class DesertShipVisual : Component, I_ArmedModel
{
    const float Recoil = 2 / BattleManager.PixelsPerUnit, RecoilRise = 0.045f, RecoilSeconds = 0.22f;
    /// <summary>Whoever moves so far in a frame has been put there.</summary>
    const float Jump = 0.5f;

    /// <summary>A shot that pushes a weapon back.</summary>
    sealed class Shot(Entity part)
    {
        public readonly Entity part = part;
        public readonly Vector3 home = part.LocalPosition;
        public float time;
    }

    /// <summary>In pixels of the weapons' common picture, from its lower middle; one for each hole.</summary>
    static readonly (float X, float Y)[] Ports = [(-56.3f, 42.9f), (-43.8f, 23.4f), (16.6f, 47.6f), (-56.3f, 33.6f), (48.4f, 43.6f)];

    /// <summary>Its weapons are part of the picture.</summary>
    public bool fixedAppearance;
    /// <summary>One for each hole.</summary>
    public Entity[] fixedParts = [];
    public Sprite[] trackFrames = [];
    public SpriteRenderer? tracks;
    /// <summary>Each part cold, glowing and white.</summary>
    Sprite[][] _charged = [];
    readonly List<Shot> shots = [];
    Vector3 previous;
    float phase;

    /// <summary>Leaves tanks alone whose picture has no weapons of its own.</summary>
    public static void ApplyModel(Entity model, string chassis)
    {
        var folder = $"Image/TankBattle/{chassis}/";
        if (Sprite.Get(folder + "part0_0") == null) return;
        var ship = model.Add<DesertShipVisual>();
        ship.tracks = model.Need<SpriteRenderer>();
        ship.trackFrames = [Sprite.Need($"{folder}{chassis}_0"), Sprite.Need($"{folder}{chassis}_1")];
        ship._charged = [.. Enumerable.Range(0, Ports.Length).Select(part => (Sprite[])[.. Enumerable.Range(0, 3).Select(step => Sprite.Need($"{folder}part{part}_{step}"))])];
        ship.fixedParts = [.. Ports.Select((muzzle, i) =>
        {
            var part = model.Add(new Entity("FixedPart" + i) { Layer = model.Layer });
            var look = part.Add<SpriteRenderer>();
            (look.Sprite, look.DrawLayer, look.Order) = (ship._charged[i][0], ship.tracks.DrawLayer, ship.tracks.Order + 1);
            part.Add(new Entity("Muzzle") { LocalPosition = new(muzzle.X / BattleManager.PixelsPerUnit, muzzle.Y / BattleManager.PixelsPerUnit, 0) });
            return part;
        })];
        ship.fixedAppearance = true;
        model.Add<ThunderBattleFrame>();
    }

    /// <summary>What is really drawn for a weapon in a hole.</summary>
    public Entity VisiblePart(Entity part) =>
        fixedAppearance && part.Parent is { } hole && hole.Name.StartsWith("hole", StringComparison.Ordinal) && int.TryParse(hole.Name.AsSpan(4), out int number)
            ? fixedParts.ElementAtOrDefault(number - 1) ?? part : part;

    public Vector3 MuzzleWorld(Entity part)
    {
        var seen = VisiblePart(part);
        if (seen.Find("Muzzle") is not { } muzzle) return seen.Position;
        var place = muzzle.LocalPosition;
        return seen.ToWorld(seen.Get<SpriteRenderer>() is { FlipX: true } ? place with { X = -place.X } : place);
    }

    /// <summary>Recoil; a weapon that still recoils goes on.</summary>
    public void Fire(Entity part)
    {
        var seen = VisiblePart(part);
        if (seen.GetAbove<DesertShipVisual>() == this && !shots.Exists(shot => shot.part == seen)) shots.Add(new(seen));
    }

    // ---- Attacks in its skin ----
    /// <summary>The fixed parts of each kind of weapon.</summary>
    static readonly int[][] PartsOf = [[0, 3], [1], [2, 4]];
    /// <summary>The launchers on its roof turn about these, in pixels as the muzzles.</summary>
    static readonly Dictionary<int, (float X, float Y)> Pivots = new() { [2] = (23.7f, 43.3f), [4] = (55.9f, 38.3f) };
    const float LauncherTilt = -7;

    public Vector3[] Muzzles(int category) => [.. PartsOf[category].Select(part => MuzzleWorld(fixedParts[part]))];

    public void ResetRecoil()
    {
        foreach (var (i, part) in fixedParts.Index())
        {
            Place(part, 0, 0, default);
            part.Need<SpriteRenderer>().Sprite = _charged[i][0];
        }
    }

    public void EvaluateRecoil(int category, float time, float launch, float gap)
    {
        foreach (var (i, number) in PartsOf[category].Index())
        {
            // The second rail follows the first.
            float shot = launch + (category == 0 ? 0.08f : gap) * i, age = time - shot;
            float charge = age < 0 ? Math.Clamp((time - 0.1f) / Math.Max(shot - 0.1f, 0.01f), 0, 1) : Math.Clamp(1 - age / 0.1f, 0, 1);
            float back = category switch
            {
                0 => age < 0 ? -0.02f * charge : 0.14f * LayeredVisual.Kick(time, shot, 0.36f),
                1 => 0.04f * Enumerable.Range(0, 3).Max(n => LayeredVisual.Kick(time, launch + gap * n, 0.12f)),
                _ => 0.06f * LayeredVisual.Kick(time, shot, 0.14f),
            };
            var part = fixedParts[number];
            Place(part, back, category == 2 ? LauncherTilt * charge : 0, Pivots.GetValueOrDefault(number));
            part.Need<SpriteRenderer>().Sprite = _charged[number][charge > 0.66f ? 2 : charge > 0.2f ? 1 : 0];
        }
    }

    /// <param name="back">Units to the rear.</param>
    static void Place(Entity part, float back, float turn, (float X, float Y) pivot)
    {
        int side = part.Need<SpriteRenderer>().FlipX ? -1 : 1;
        var hinge = new Vector3(side * pivot.X, pivot.Y, 0) / BattleManager.PixelsPerUnit;
        part.AngleZ = side * turn;
        part.LocalPosition = new Vector3(side * back, 0, 0) + hinge - Vector3.Transform(hinge, Matrix4x4.CreateRotationZ(side * turn * MathF.PI / 180));
    }

    void ApplyFixedAppearance()
    {
        if (!fixedAppearance) return;
        for (int i = 1; i <= 5; i++)
            foreach (var look in Entity.Find("hole" + i)?.GetAll<SpriteRenderer>() ?? []) look.On = false;
    }

    protected override void SwitchedOn()
    {
        previous = Entity.Position;
        ApplyFixedAppearance();
    }

    protected override void SwitchedOff()
    {
        foreach (var shot in shots) if (shot.part.Exists()) shot.part.LocalPosition = shot.home;
        shots.Clear();
    }

    protected override void LateTick()
    {
        ApplyFixedAppearance();
        var way = Entity.Position - previous;
        previous = Entity.Position;
        float travel = new Vector2(way.X, way.Y).Length();
        Step(GameTime.Delta, travel < Jump ? travel : 0);
    }

    void Step(float seconds, float travel)
    {
        foreach (var shot in shots)
        {
            shot.time += seconds;
            float kick = shot.time < RecoilRise ? shot.time / RecoilRise : Math.Max(0, 1 - (shot.time - RecoilRise) / (RecoilSeconds - RecoilRise));
            int side = shot.part.Get<SpriteRenderer>() is { FlipX: true } ? -1 : 1;
            shot.part.LocalPosition = shot.home + new Vector3(side * kick * Recoil, 0, 0);
        }
        shots.RemoveAll(shot => shot.time >= RecoilSeconds);
        if (tracks == null || trackFrames.Length == 0) return;
        phase += travel * BattleManager.PixelsPerUnit;
        tracks.Sprite = trackFrames[(int)phase % trackFrames.Length];
    }
}
