namespace Vantor;

/// <summary>Draws a unit as the boss: the body, which breathes and is torn by hits, the arm with the gun, and the shield round both.</summary>
public sealed class WorldBossAppearance : Component
{
    /// <summary>The size of the body in units.</summary>
    public static readonly Vector2 Size = new(1.9f, 2.9f);
    const float BreathSeconds = 0.3f, DegreesAStep = 8, LongAgo = -100;
    /// <summary>From the feet, in units. The muzzle goes round the shoulder.</summary>
    static readonly Vector2 _shoulder = new(0.08f, 2.1f), _barrel = new(0.78f, -1.52f);

    /// <summary>How far the arm is raised, in degrees: 0 hangs, 62 aims ahead.</summary>
    public float Raised;

    double _hitAt = LongAgo, _shieldHitAt = LongAgo, _shieldFellAt = LongAgo, _shieldRoseAt = LongAgo;
    bool _hadShield, _isGone;
    int _round;
    AttackProperty _element;

    SpriteRenderer Body => Need<SpriteRenderer>();
    SpriteRenderer Arm => WorldBossArt.Layer(Entity, "Arm", 1);
    SpriteRenderer Shield => WorldBossArt.Layer(Entity, "WorldBossShieldLayer", 2);

    /// <summary>A hit has landed.</summary>
    public void Impact(bool onShield)
    {
        if (onShield) _shieldHitAt = GameTime.Now; else _hitAt = GameTime.Now;
    }
    public void SetFlash(bool active) { if (active && !_hadShield) _hitAt = GameTime.Now; }

    /// <summary>1 is all there, 0 is gone.</summary>
    public void SetDissolve(float height)
    {
        _isGone = height < 1;
        Body.Material = Arm.Material = BattleManager.instance.deadBossMat;
        Shield.On = false;
    }

    public Vector3 Muzzle => Entity.Position + new Vector3(_shoulder + Turned(_barrel, Raised), 0);

    /// <summary>The angle at which the gun points there.</summary>
    public float AngleTo(Vector3 target)
    {
        var way = target - Entity.Position - new Vector3(_shoulder, 0);
        return Math.Clamp(Degrees(way.X, way.Y) - Degrees(_barrel.X, _barrel.Y), 0, 9 * DegreesAStep);
    }

    static float Degrees(float x, float y) => MathF.Atan2(y, x) * 180 / MathF.PI;
    static Vector2 Turned(Vector2 way, float degrees) => Vector2.Transform(way, Matrix3x2.CreateRotation(degrees * MathF.PI / 180));

    /// <summary>After the engine's own animation.</summary>
    protected override void LateTick()
    {
        double now = GameTime.Now, sinceHit = now - _hitAt;
        Body.Sprite = sinceHit < WorldBossArt.Seconds("boss/struck") ? WorldBossArt.At("boss/struck", sinceHit) : WorldBossArt.At("boss/body", now, loop: true, BreathSeconds);
        Arm.Sprite = WorldBossArt.At("boss/arm", MathF.Round(Raised / DegreesAStep), frame: 1);
        if (!_isGone) ShowShield(now);
    }

    /// <summary>The round in which it rose, whether it stands, and the element that breaks it.</summary>
    public static (int Round, bool Stands, AttackProperty Element) ShieldOf(Battler unit) => unit.Get<WorldBossRemnant>() is { } remnant ? (remnant.Round, remnant.Shield > 0, remnant.Weakness)
        : WorldBossBattle.Mechanics is { } powers && WorldBossBattle.IsFixed(unit) ? (powers.Round, powers.Shield > 0, powers.Property) : default;

    void ShowShield(double now)
    {
        var (round, stands, element) = ShieldOf(Get<Battler>()!);
        if (stands && (!_hadShield || round != _round)) (_shieldRoseAt, _element, _shieldHitAt) = (now, element, LongAgo);
        if (!stands && _hadShield) _shieldFellAt = now;
        (_hadShield, _round) = (stands, round);

        string sheet = $"shield_{_element switch
        {
            AttackProperty.Ice => "ice", AttackProperty.Electricity => "electricity", AttackProperty.Sound => "sound", AttackProperty.Gas => "gas", AttackProperty.Laser => "laser", _ => "fire",
        }}/";
        var (state, since) = !stands ? ("break", now - _shieldFellAt) : now - _shieldHitAt < WorldBossArt.Seconds(sheet + "hit") ? ("hit", now - _shieldHitAt)
            : now - _shieldRoseAt < WorldBossArt.Seconds(sheet + "release") ? ("release", now - _shieldRoseAt) : ("idle", now);
        Shield.On = stands || since < WorldBossArt.Seconds(sheet + state);
        Shield.Sprite = WorldBossArt.At(sheet + state, since, loop: state == "idle");
    }
}
