/*
 * Shows the attacks of the boss and his remnants as routines that the battle waits for. Play turns
 * the gun, launches a picture or a ray at each target, waits one fixed flight time, removes the
 * shots and leaves holes. It changes no life: Strike deals the damage, and callers run it after
 * Play. WorldBossFreezeVisual stands apart, a component that draws the ice on a unit until End has
 * let it thaw.
 */
namespace Vantor;

/// <summary>The boss raises his gun and fires. What he hits does not burn: it has a hole.</summary>
public static class WorldBossSkillVisual
{
    /// <param name="Shot">What flies, or the pieces of a ray; with the sounds of leaving and arriving.</param>
    public sealed record Skill(string Shot, string Launch, string? Landing, bool OneByOne = false, bool IsRay = false);

    public static readonly Skill Strong = new("ray/strong", "laser", "laserdef", IsRay: true), Beam = new("ray/beam", "dianguangDEF", "normalDef", IsRay: true),
        Freeze = new("Effect/frost", "冰冻", null), Shotgun = new("Effect/bullet", "laser", "normalDef", OneByOne: true),
        Gas = new("Effect/acid", "气体", null), Fire = new("Effect/fire", "huoyanqiang", null);

    /// <summary>What the boss himself does; mates are told the number.</summary>
    public static readonly Skill[] OfBoss = [Strong, Beam, Freeze, Shotgun];

    const float RaiseSeconds = 0.4f, FlightSeconds = 0.24f, LowerSeconds = 0.35f, RecoilDegrees = 8;
    const float PieceLength = 0.25f, GrowthSeconds = 0.1f, FlickerSeconds = 0.05f;
    /// <summary>Over all units.</summary>
    const int Order = 80;

    /// <summary>Goes on when the last shot has arrived; the smoke may still hang there.</summary>
    public static IEnumerable<Wait> Play(Battler shooter, IReadOnlyList<Battler> targets, Skill skill)
    {
        // Without targets or a WorldBossAppearance there is nothing to show, and the caller goes
        // straight on.
        if (targets.Count == 0 || shooter.Get<WorldBossAppearance>() is not { } look) yield break;
        // One by one, three targets make three volleys, each with its own turn and sound.
        // Otherwise a single volley flies at all of them, and the gun points at the first.
        foreach (var volley in skill.OneByOne ? targets.Select(target => new[] { target }) : [[.. targets]])
        {
            // A gun that is already up needs only a third of the time to swing to the next target.
            yield return Wait.For(Turn(look, look.AngleTo(volley[0].GetDefAnimPos(false)), look.Raised > 0 ? RaiseSeconds / 3 : RaiseSeconds));
            Sound(skill.Launch);
            var shots = volley.Select(target => Launch(look.Muzzle, target.GetDefAnimPos(false), skill)).ToArray();
            // The kick is added here and taken off after the flight, so the two must stay paired
            // or the gun would creep upwards with each volley.
            look.Raised += RecoilDegrees;
            yield return Wait.Seconds(FlightSeconds);
            // Removing a ray's entity is also what ends its Reach routine.
            foreach (var shot in shots) shot.Destroy();
            if (!shooter.Exists()) yield break;
            look.Raised -= RecoilDegrees;
            if (skill.Landing != null) Sound(skill.Landing);
            // The routine runs on the target, but the hole hangs on the battle and keeps the place
            // where the target stood at this moment. Frost leaves none.
            if (skill != Freeze) foreach (var target in volley) if (target.Exists()) target.StartRoutine(Hole(target.GetDefAnimPos(false)));
        }
        // Not waited for: the damage can follow while the gun is still sinking.
        look.StartRoutine(Turn(look, 0, LowerSeconds));
    }

    public static List<Battler> LivingParty() => BattleManager.instance.battlers.FindAll(unit => unit.battlerTeam == BattlerTeam.Player && unit.GetHp() > 0);

    /// <summary>What the attack does to its targets, one after the other.</summary>
    public static IEnumerable<Wait> Strike(BattleCommand command, DamageType type, int times = 1)
    {
        foreach (var target in command.targets ?? [])
        {
            BattleManager.instance.NoteFlowBeat();
            var hit = new DamageInput(command, target, type);
            hit.damage *= times;
            // The next target's turn comes only when the handling of this hit has called next.
            yield return Wait.Done(next => ActionUtil.HandleDamageCommon(command.user, target, null, false, hit, next));
        }
    }

    static void Sound(string name) => AudioSEManager.GetInstance()?.PlaySE(Clip.Get("Audio/SE/" + name));

    static IEnumerable<Wait> Turn(WorldBossAppearance look, float to, float seconds)
    {
        float from = look.Raised;
        for (float way = 0; way < 1; way += GameTime.Delta / seconds)
        {
            // Eases in and out: a quarter of the time covers about 16 percent of the way, half of
            // it covers 50.
            look.Raised = float.Lerp(from, to, way * way * (3 - 2 * way));
            yield return Wait.Frame;
        }
        // The loop ends before way reaches 1, so the exact angle is set here.
        look.Raised = to;
    }

    static Entity Launch(Vector3 from, Vector3 to, Skill skill)
    {
        var shot = BattleManager.instance.Entity.Add(new Entity("WorldBossProjectile"));
        if (skill.IsRay)
        {
            // A ray has no picture of its own and does not move; Reach fills it with pieces.
            BattleManager.instance.StartRoutine(Reach(shot, from, to, skill.Shot));
            return shot;
        }
        var picture = shot.Add<SpriteRenderer>();
        (picture.Sprite, picture.Order) = (Sprite.Need($"Image/{skill.Shot}/0"), Order);
        (shot.Position, shot.AngleZ) = (from, MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI - 180);
        picture.StartRoutine(Fly());
        return shot;

        IEnumerable<Wait> Fly()
        {
            // Lasts as long as Play waits before it destroys the shot, so both must use
            // FlightSeconds.
            for (float way = 0; way < 1; way += GameTime.Delta / FlightSeconds)
            {
                shot.Position = Vector3.Lerp(from, to, way);
                yield return Wait.Frame;
            }
        }
    }

    /// <summary>A row of squares that grows up to its target and flickers there until it is taken away.</summary>
    static IEnumerable<Wait> Reach(Entity ray, Vector3 from, Vector3 to, string pieces)
    {
        // A distance of 2 gives 8 pieces. Below one PieceLength it gives 0, and no piece is drawn.
        int length = (int)(Vector3.Distance(from, to) / PieceLength);
        List<SpriteRenderer> row = [];
        for (float age = 0; ray.Exists(); age += GameTime.Delta)
        {
            // Adds as many pieces as the age calls for, however long the frame was: of 8 pieces, 4
            // stand after 0.05 seconds and all after 0.1. The last lies right on the target.
            while (row.Count < length * Math.Min(1, age / GrowthSeconds))
            {
                var piece = ray.Add(new Entity("Piece")).Add<SpriteRenderer>();
                (piece.Entity.Position, piece.Order) = (Vector3.Lerp(from, to, (row.Count + 1f) / length), Order);
                row.Add(piece);
            }
            // Each piece runs one FlickerSeconds ahead of the one before it, so the flicker
            // travels along the ray.
            foreach (var (i, piece) in row.Index()) piece.Sprite = WorldBossArt.At(pieces, age + i * FlickerSeconds, loop: true, FlickerSeconds);
            yield return Wait.Frame;
        }
    }

    static IEnumerable<Wait> Hole(Vector3 at)
    {
        var hole = BattleManager.instance.Entity.Add(new Entity("WorldBossImpact"));
        hole.Position = at;
        var picture = hole.Add<SpriteRenderer>();
        picture.Order = Order;
        for (float age = 0; age < WorldBossArt.Seconds("impact/"); age += GameTime.Delta)
        {
            picture.Sprite = WorldBossArt.At("impact/", age);
            yield return Wait.Frame;
        }
        hole.Destroy();
    }
}

/// <summary>The ice round a frozen unit.</summary>
public sealed class WorldBossFreezeVisual : Component
{
    /// <summary>
    /// Start of the animation now playing; End sets it anew for the thaw.
    /// </summary>
    double _since = GameTime.Now;
    bool _isBreaking;

    public static void Show(Battler unit) => unit.Entity.GetOrAdd<WorldBossFreezeVisual>();

    public void End()
    {
        // A second call must not start the thaw over again.
        if (!_isBreaking) (_isBreaking, _since) = (true, GameTime.Now);
    }

    protected override void LateTick()
    {
        var unit = Need<Battler>();
        string name = $"ice_{(unit.tankStat == null ? "person" : "tank")}/{(_isBreaking ? "thaw" : "freeze")}";
        var ice = WorldBossArt.Layer(Entity, "WorldBossFreeze", 9);
        // Set each frame, so the ice follows its unit.
        ice.Entity.Position = unit.GetDefAnimPos(true);
        ice.Sprite = WorldBossArt.At(name, GameTime.Now - _since);
        // The frozen state has no time limit here. Only after End, and once the thaw has played
        // out, do the layer and this component go.
        if (!_isBreaking || GameTime.Now - _since < WorldBossArt.Seconds(name)) return;
        ice.Entity.Destroy();
        Destroy();
    }
}
