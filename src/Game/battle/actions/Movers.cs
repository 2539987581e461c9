namespace Vantor;

/// <summary>Something that flies over the field. Its picture looks to the left, and is turned round for a flight to the right.</summary>
public abstract class Mover : Component, I_Anim
{
    protected Vector3 startPos, targetPos;
    protected float speednum;
    protected SpriteRenderer spriteRenderer = null!;

    /// <summary>The share of the way that a physics step covers.</summary>
    protected float Step => ConstantSet.deltaTime * speednum;
    protected bool FliesRight => targetPos.X > startPos.X;

    public virtual void Init(Vector3 startPos, Vector3 targetPos, float speednum) => (this.startPos, this.targetPos, this.speednum) = (startPos, targetPos, speednum);

    public void AnimStart(Action onFinish)
    {
        spriteRenderer = Entity.GetOrAdd<SpriteRenderer>();
        StartRoutine(Fly(), onEnd: onFinish);
    }
    protected abstract IEnumerable<Wait> Fly();

    /// <summary>Straight from one place to another, with a step of rest at the end.</summary>
    protected IEnumerable<Wait> Straight(Vector3 from, Vector3 to, Action? eachStep = null)
    {
        for (float share = Step; ; share += Step)
        {
            eachStep?.Invoke();
            Entity.Position = Vector3.Lerp(from, to, Math.Min(1, share));
            yield return Wait.PhysicsStep;
            if (share >= 1) yield break;
        }
    }

    /// <summary>0 to 180 degrees.</summary>
    protected static float AngleToRight(Vector3 way)
    {
        float length = MathF.Sqrt(way.X * way.X + way.Y * way.Y);
        return length < 1e-6f ? 0 : MathF.Acos(Math.Clamp(way.X / length, -1, 1)) * 180 / MathF.PI;
    }
}

/// <summary>Frames that are shown one after the other while something flies.</summary>
sealed class FrameStrip
{
    public Sprite[] frames = [];
    public float seconds = 0.1f;
    float _time;
    public int Next { get; private set; }

    /// <param name="loops">Else the last frame stays.</param>
    public void Tick(SpriteRenderer on, bool loops)
    {
        if ((_time += GameTime.Delta) < seconds || frames.Length == 0) return;
        _time = 0;
        if (loops || Next < frames.Length) on.Sprite = frames[Next++ % frames.Length];
    }
}

/// <summary>Flies straight.</summary>
public sealed class AnimMove : Mover
{
    protected override IEnumerable<Wait> Fly()
    {
        spriteRenderer.FlipX = FliesRight;
        return Straight(startPos, targetPos);
    }
}

/// <summary>Flies straight and throws its case off on the way.</summary>
public sealed class AnimMoveWithShell : Mover
{
    public Sprite[] shellArr = [];
    public float deltaTime = 0.1f;

    protected override IEnumerable<Wait> Fly()
    {
        var shell = Entity.Child(0)?.Get<SpriteRenderer>();
        spriteRenderer.FlipX = FliesRight;
        if (shell != null) shell.FlipX = FliesRight;
        var strip = new FrameStrip { frames = shellArr, seconds = deltaTime };
        return Straight(startPos, targetPos, () =>
        {
            if (shell == null || !shell.Entity.Shown) return;
            strip.Tick(shell, loops: false);
            if (strip.Next == shellArr.Length) shell.Entity.Hide();
        });
    }
}

/// <summary>Flies straight and moves as it flies.</summary>
public sealed class AnimMoveChangeSprite : Mover
{
    public Sprite[] spriteMoveArr = [];
    public float deltaTime = 0.1f;
    /// <summary>Above 0 it leaves a launcher in the stern, and must climb so far to clear the roof.</summary>
    float rearRise;
    Vector3 rearDirection;

    public void RiseFromRear(float rise, Vector3 direction) => (rearRise, rearDirection) = (rise, direction);

    protected override IEnumerable<Wait> Fly()
    {
        spriteRenderer.FlipX = FliesRight;
        var strip = new FrameStrip { frames = spriteMoveArr, seconds = deltaTime };
        return rearRise > 0 ? Climb(strip) : Straight(startPos, targetPos, () => strip.Tick(spriteRenderer, loops: true));
    }

    IEnumerable<Wait> Climb(FrameStrip strip)
    {
        for (float share = 0; ; share += Step)
        {
            strip.Tick(spriteRenderer, loops: true);
            var (place, heading) = ApprovedVehicleVisual.RearLaunchPath(startPos, targetPos, rearRise, Math.Min(1, share), rearDirection);
            Entity.Position = place;
            Entity.AngleZ = MathF.Atan2(heading.Y, heading.X) * 180 / MathF.PI - (FliesRight ? 0 : 180);
            yield return Wait.PhysicsStep;
            if (share >= 1) yield break;
        }
    }
}

/// <summary>Flies to its target and back into the hand (回旋镖).</summary>
public sealed class AnimHuixuanbiao : Mover
{
    public Sprite[] spriteMoveArr = [];
    public float deltaTime = 0.1f;
    public Action? onArriveEnemyPos;

    protected override IEnumerable<Wait> Fly()
    {
        spriteRenderer.FlipX = FliesRight;
        var strip = new FrameStrip { frames = spriteMoveArr, seconds = deltaTime };
        yield return Wait.For(Straight(startPos, targetPos, () => strip.Tick(spriteRenderer, loops: true)));
        onArriveEnemyPos?.Invoke();
        yield return Wait.For(Straight(targetPos, startPos, () => strip.Tick(spriteRenderer, loops: true)));
    }
}

/// <summary>Spins up at the muzzle, then flies (陀螺).</summary>
public sealed class AnimTuolu : Mover
{
    public Sprite[] spriteMoveArr = [];
    public float deltaTime = 0.1f;
    /// <summary>The last frame of the wind-up.</summary>
    public int waitIndex = 5;

    protected override IEnumerable<Wait> Fly()
    {
        var strip = new FrameStrip { frames = spriteMoveArr, seconds = deltaTime };
        Entity.Position = startPos;
        spriteRenderer.FlipX = FliesRight;
        while (strip.Next <= waitIndex && strip.Next < spriteMoveArr.Length)
        {
            strip.Tick(spriteRenderer, loops: false);
            yield return Wait.PhysicsStep;
        }
        var way = FliesRight ? targetPos - startPos : startPos - targetPos;
        Entity.AngleZ = way.Y < 0 ? -AngleToRight(way) : AngleToRight(way);
        yield return Wait.For(Straight(startPos, targetPos, () => strip.Tick(spriteRenderer, loops: false)));
    }
}

/// <summary>Is lobbed in a high curve.</summary>
public sealed class AnimParabola : Mover
{
    const int Behind = -5, InFront = 5;

    /// <summary>Direction of the curve's top, seen from the thrower.</summary>
    public float angle = 90;
    public Vector3 handlePos;

    public override void Init(Vector3 startPos, Vector3 targetPos, float speednum)
    {
        base.Init(startPos, targetPos, speednum);
        handlePos = GetHandlePos();
    }

    /// <summary>Half the distance away.</summary>
    public Vector3 GetHandlePos()
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return startPos + new Vector3(cos, sin, 0) * Vector3.Distance(startPos, targetPos) * 0.5f;
    }

    public static Vector2 GetPoint(Vector2 p0, Vector2 p1, Vector2 p2, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return Vector2.Lerp(Vector2.Lerp(p0, p1, t), Vector2.Lerp(p1, p2, t), t);
    }

    protected override IEnumerable<Wait> Fly()
    {
        int order = spriteRenderer.Order;
        spriteRenderer.Order = order + Behind;
        Entity.Position = startPos;
        yield return Wait.PhysicsStep;
        spriteRenderer.Order = order + InFront;
        var before = startPos;
        for (float share = Step; ; share += Step)
        {
            var here = new Vector3(GetPoint(Flat(startPos), Flat(handlePos), Flat(targetPos), share), 0);
            Entity.Position = here;
            Entity.AngleZ = here.Y > before.Y ? -AngleToRight(here - before) : AngleToRight(here - before);
            before = here;
            yield return Wait.PhysicsStep;
            if (share >= 1) yield break;
        }
    }
    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
}

/// <summary>Climbs out of sight and comes down on its target.</summary>
public sealed class Anim导弹蛙 : Mover
{
    /// <summary>On the way down.</summary>
    public Sprite? sprite;

    /// <summary>Above the middle of the field.</summary>
    public static Vector3 GetHandlePos() => new(0, 10, 0);

    protected override IEnumerable<Wait> Fly()
    {
        Entity.Position = startPos;
        yield return Wait.PhysicsStep;
        speednum *= 2;
        yield return Wait.For(Straight(startPos, GetHandlePos()));
        if (sprite != null) spriteRenderer.Sprite = sprite;
        yield return Wait.For(Straight(GetHandlePos(), targetPos));
    }
}
