namespace Vantor;

/// <summary>A marker that sways to the right and back.</summary>
public sealed class ArrowAnim : Component
{
    public float deltaX;
    public Vector2 pos1;
    public Rect rectTransform = null!;
    /// <summary>On its way to the right.</summary>
    public bool flag = true;

    protected override void Started()
    {
        rectTransform = Need<Rect>();
        pos1 = rectTransform.Place;
    }

    protected override void FrameTick()
    {
        deltaX += flag ? 0.02f : -0.02f;
        if (deltaX >= 10) flag = false; else if (deltaX <= 0) flag = true;
        rectTransform.Place = pos1 + new Vector2(deltaX, 0);
    }
}

/// <summary>A marker that blinks.</summary>
public sealed class TipAnim : Component
{
    public bool enable = true;
    public float timer;

    protected override void FrameTick()
    {
        if ((timer += GameTime.Delta) < 0.5f) return;
        timer = 0;
        Need<Image>().On = enable = !enable;
    }
}

/// <summary>Hides its object half a second after each showing.</summary>
public sealed class ObjFlashAnim : Component
{
    public bool enable = true;
    public float timer;

    protected override void PhysicsStep()
    {
        if (!enable || (timer += GameTime.Delta) < 0.5f) return;
        timer = 0;
        Entity.Hide();
    }
}

/// <summary>A page marker that jumps for a moment.</summary>
public sealed class PageMarkAnim : Component
{
    public Vector3 offsetPos, startPos;
    public bool active;
    public float timer;

    protected override void Started() => startPos = Entity.LocalPosition;

    public void Active()
    {
        (active, timer) = (true, 0);
        Entity.LocalPosition = startPos + offsetPos;
    }

    protected override void FrameTick()
    {
        if (!active || (timer += GameTime.Delta) < 0.1f) return;
        (active, timer) = (false, 0);
        Entity.LocalPosition = startPos;
    }
}

/// <summary>More room between the letters and lines of the text on its object.</summary>
[NotBuilt]
public sealed class TextSpacing : Component
{
    public float spacing_x, spacing_y;
}

/// <summary>Exchanges the picture of its object for one of a few.</summary>
public sealed class SpriteHelper : Component
{
    public Sprite[] sprites = [];

    public void SetImage(int index) => Need<Image>().Sprite = sprites[index];
    public void SetSpriteRenderer(int index) => Need<SpriteRenderer>().Sprite = sprites[index];
}

/// <summary>A bar with its number, for HP or SP.</summary>
public sealed class HpSlider : Component
{
    public void Refresh(int hp, int hpMax)
    {
        // Nothing of nothing is full.
        Entity.Need("sliderFront").Need<Image>().Fill = (float)hp / hpMax is var share && share <= 1 ? share : 1;
        Entity.Need("Value").Need<Text>().Content = hp.ToString();
    }
}

/// <summary>A line of the chat whose links can be clicked.</summary>
public sealed class ChatItemClick : Component
{
    Text? _tmp;
    Action<long, string>? _callback;

    /// <param name="callback">The number that the link names, and its visible text.</param>
    [NotBuilt] public void Bind(Text? tmp, Action<long, string>? callback) => (_tmp, _callback) = (tmp, callback);
}
