namespace Vantor;

/// <summary>Effects that stay where they are.</summary>
public abstract class Flash : Component, I_Anim
{
    public Clip? clip;
    public Sprite[] spriteArr = [];
    public float deltaTime = 0.1f, waitTime;

    public void AnimStart(Action onFinish)
    {
        if (!Entity.Shown)
        {
            Log.Warning($"[Anim] {Entity.Name} 不在场 → 动画不播、直接接回调（绝不把调用方挂在这里）");
            onFinish();
            return;
        }
        AudioSEManager.GetInstance()?.PlaySE(clip);
        StartRoutine(Show(), onEnd: onFinish);
    }

    IEnumerable<Wait> Show()
    {
        var picture = Entity.GetOrAdd<SpriteRenderer>();
        picture.On = false;
        if (waitTime > 0) yield return Wait.Seconds(waitTime);
        picture.On = true;
        for (int i = 0; i < spriteArr.Length; i++)
        {
            picture.Sprite = spriteArr[i];
            Reached(i);
            yield return Wait.Seconds(deltaTime);
        }
        picture.Tint = Color.Clear;
    }

    protected virtual void Reached(int frame) { }
}

/// <summary>Fire at a muzzle. The tank jumps back at one frame, and the shell leaves at another (主炮).</summary>
public sealed class AnimZhupao : Flash
{
    public int stage1Index = 1, stage2Index = 2;
    Action? _onfinishStage1, _onfinishStage2;

    public void Init(Action? onfinishStage1, Action? onfinishStage2) => (_onfinishStage1, _onfinishStage2) = (onfinishStage1, onfinishStage2);

    protected override void Reached(int frame)
    {
        if (frame == stage1Index) _onfinishStage1?.Invoke();
        else if (frame == stage2Index) _onfinishStage2?.Invoke();
    }
}

/// <summary>A burst, a flame, a cloud.</summary>
public sealed class AnimSpriteRenderer : Flash
{
    /// <summary>Belongs to a cannon's skin.</summary>
    public bool nuclearSkinImpact;
}

/// <summary>Shows its frames over and over.</summary>
public abstract class FrameLoop : Component
{
    public Sprite[] spriteArr = [];
    public float deltaTime = 0.1f;
    float _time;
    int _index;

    protected override void FrameTick()
    {
        if (spriteArr.Length == 0 || (_time += GameTime.Delta) < deltaTime) return;
        _time = 0;
        _index = (_index + 1) % spriteArr.Length;
        Entity.GetOrAdd<SpriteRenderer>().Sprite = spriteArr[_index];
    }
}

/// <summary>The aura of a buff. The battle takes it away together with the buff.</summary>
public sealed class AnimBuff : FrameLoop, I_Anim
{
    public void AnimStart(Action onFinish) => onFinish();
}

/// <summary>A sign over the head of a unit, or over the guns of its tank, however high they are. Smoke and auras do not count.</summary>
public sealed class AnimMark : FrameLoop, I_Anim
{
    public void AnimStart(Action onFinish)
    {
        var parts = Entity.Parent!.GetAll<SpriteRenderer>().Where(part => part is { On: true, Sprite: not null } && part.Entity.Shown && part.Get<FrameLoop>() == null);
        Entity.Position = Entity.Position with { Y = parts.Select(part => part.Bounds.Max.Y).DefaultIfEmpty(Entity.Position.Y).Max() };
        onFinish();
    }
}

/// <summary>Smoke (冒烟) over what is broken.</summary>
public sealed class AnimMaoyan : FrameLoop;

/// <summary>The headlights of a beetle that is as large as a tank.</summary>
public sealed class JiakechongBigLight : Component
{
    public static JiakechongBigLight instance = null!;
    public static JiakechongBigLight? GetInstance() => instance;

    protected override void Created()
    {
        instance = this;
        Close();
    }

    public void Open(Vector3 pos)
    {
        Entity.Position = pos;
        Entity.Show();
    }
    public void Close() => Entity.Hide();
}
