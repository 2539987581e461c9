namespace VantorNet.WorldBoss;

/// <summary>
/// An attack in the look of a skin: one run of time for a shooter and a target, in which the shots leave, arrive and fade. The battle waits
/// for each of the three, and hears of each exactly once, whatever becomes of the two.
/// </summary>
public abstract class SkinAttack : Component
{
    static readonly List<SkinAttack> active = [];

    protected BattleCommand command = null!;
    protected Battler target = null!;
    /// <summary>0 main gun, 1 second weapon, 2 special weapon.</summary>
    protected int category;
    /// <summary>None when the tank has lost its picture.</summary>
    protected I_ArmedModel? model;
    /// <summary>Where the target stands, and its middle. They stay when it falls.</summary>
    protected Vector3 feet, middle;
    float _elapsed;
    Action? _launched, _arrived, _finished;
    bool _isTravelClaimed, _isHeard;
    AudioPlayer? _sound;

    /// <summary>For each further target: its shots are already on their way.</summary>
    float NextSeconds => category == 1 ? 0.15f : 0.3f;
    /// <summary>Of the hit, before the battle goes on. Smoke and sparks may hang there longer.</summary>
    float HitSeconds => category == 1 ? 0.1f : 0.5f;

    /// <summary>In seconds from the beginning: the first shot leaves; the battle goes on to the hit; nothing is left to see.</summary>
    protected abstract float LaunchTime { get; }
    protected abstract float ImpactTime { get; }
    protected abstract float EndTime { get; }
    protected virtual Clip? Sound => null;
    protected virtual float SoundDelay => 0;

    /// <summary>Makes whatever is shown.</summary>
    protected abstract void Build();
    protected abstract void Evaluate(float time);
    /// <summary>The battle has gone on: the shooter belongs to the next show.</summary>
    protected bool IsOver { get; private set; }
    /// <summary>Puts the shooter back as it was.</summary>
    protected virtual void Release() { if (((Component?)model).Exists()) model!.ResetRecoil(); }

    // ---- The three steps ----
    public static void Fire(Func<Entity, SkinAttack> make, BattleCommand command, Action done)
    {
        if (command.targets?.Find(unit => unit.Exists()) is not { } target) { done(); return; }
        var show = Create(make, command, target);
        show.Hear();
        show._launched = done;
    }

    /// <summary>Further targets get a show of their own, which begins in the middle.</summary>
    public static void Travel(Func<Entity, SkinAttack> make, BattleCommand command, Battler target, Action done)
    {
        if (!target.Exists()) { done(); return; }
        var show = Find(command, target);
        if (show is not { _isTravelClaimed: false }) show = Create(make, command, target, late: true);
        (show._isTravelClaimed, show._arrived) = (true, done);
        show.Report();
    }

    public static void Impact(Func<Entity, SkinAttack> make, BattleCommand command, Battler target, Action done)
    {
        if (!target.Exists()) { done(); return; }
        var show = Find(command, target) ?? Create(make, command, target, late: true);
        show._finished = done;
        show.Report();
    }

    static SkinAttack? Find(BattleCommand command, Battler target) => active.FindLast(show => !show.IsOver && show.command == command && show.target == target);

    /// <param name="late">Begins shortly before the shots arrive.</param>
    static SkinAttack Create(Func<Entity, SkinAttack> make, BattleCommand command, Battler target, bool late = false)
    {
        var holder = new Entity("Skinned attack");
        var show = make(holder);
        (show.command, show.target, show.category) = (command, target, WorldBossVehicleSkins.Category(command));
        show.model = command.user.Entity.Find(TankModel.Name)?.Get<I_ArmedModel>();
        show.FindTarget();
        show.Build();
        if (late) show._elapsed = Math.Max(show.LaunchTime, show.ImpactTime - show.NextSeconds);
        BattleManager.instance.Entity.Add(holder);
        active.Add(show);
        show.Evaluate(show._elapsed);
        return show;
    }

    /// <summary>Its sound runs beside it, as loud as the shooter's others.</summary>
    void Hear()
    {
        _sound = Entity.Add<AudioPlayer>();
        _sound.Clip = Sound;
    }

    protected override void FrameTick()
    {
        if (!IsOver && (!command.user.Exists() || !command.user.Entity.Shown || !target.Exists())) { Entity.Destroy(); return; }
        FindTarget();
        float step = GameTime.Delta;
        FollowSound(step);
        _elapsed += step;
        // After a slow frame the sound is ahead.
        if (_sound is { IsPlaying: true, Clip: { } clip }) _elapsed = Math.Max(_elapsed, SoundDelay + (float)_sound.Position / clip.Rate);
        Evaluate(_elapsed);
        Report();
        if (_elapsed >= EndTime) Entity.Destroy();
    }

    void FindTarget() { if (target.Exists()) (feet, middle) = (target.GetDefAnimPos(true), target.GetDefAnimPos(false)); }

    void FollowSound(float step)
    {
        if (_sound?.Clip == null) return;
        if (command.user.Exists() && command.user.Get<AudioPlayer>() is { } shooter) (_sound.Volume, _sound.Mute) = (shooter.Volume, shooter.Mute);
        _sound.Pause(GameTime.Scale == 0);
        _sound.Pitch = Math.Clamp(GameTime.Scale, 0.01f, 3);
        if (_isHeard || _elapsed + step < SoundDelay) return;
        _isHeard = true;
        _sound.Play();
    }

    /// <summary>Tells the battle what has happened by now.</summary>
    void Report()
    {
        if (_elapsed >= LaunchTime) Tell(ref _launched);
        if (_elapsed >= ImpactTime) Tell(ref _arrived);
        // A battle that has not asked yet still finds its show here.
        if (IsOver || _elapsed < (_finished == null ? EndTime : Math.Min(EndTime, ImpactTime + HitSeconds))) return;
        IsOver = true;
        Release();
        Tell(ref _finished);
    }

    static void Tell(ref Action? step) => Interlocked.Exchange(ref step, null)?.Invoke();

    protected override void Destroyed()
    {
        active.Remove(this);
        if (!IsOver && command.user.Exists()) Release();
        IsOver = true;
        Tell(ref _launched);
        Tell(ref _arrived);
        Tell(ref _finished);
    }

    // ---- What is shown ----
    protected SpriteRenderer Layer(string name, int order)
    {
        var layer = Entity.Add(new Entity(name)).Add<SpriteRenderer>();
        (layer.Order, layer.On) = (order, false);
        return layer;
    }

    /// <summary>Such art points to the left.</summary>
    protected static void Aim(SpriteRenderer layer, Vector3 at, Vector3 way)
    {
        layer.Entity.Position = at;
        layer.Entity.AngleZ = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI - 180;
    }

    /// <summary>The first muzzle serves for whatever has none of its own.</summary>
    protected Vector3 Muzzle(int index) => model?.Muzzles(category) is { Length: > 0 } muzzles ? muzzles[Math.Min(index, muzzles.Length - 1)] : command.user.Entity.Position + command.GetTankFirePos();
}
