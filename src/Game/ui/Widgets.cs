using System.Globalization;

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

/// <summary>More room between the letters and lines of the text on its object, in units of the canvas.</summary>
public sealed class TextSpacing : Component
{
    public float spacing_x, spacing_y;

    /// <summary>What the text has got from here.</summary>
    Vector2 _added;

    protected override void SwitchedOn()
    {
        var text = Need<Text>();
        Add(text, new(spacing_x, spacing_y / (Ui.FontLine * text.FontSize)));
    }

    protected override void SwitchedOff() { if (Get<Text>() is { } text) Add(text, -_added); }

    void Add(Text text, Vector2 more)
    {
        text.LetterSpacing += more.X;
        text.LineSpacing += more.Y;
        _added += more;
    }
}

/// <summary>Exchanges the picture of its object for one of a few.</summary>
public sealed class SpriteHelper : Component
{
    public Sprite[] sprites = [];

    public void SetImage(int index) => Need<Image>().Sprite = sprites[index];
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

/// <summary>A line of the chat whose links can be clicked. A link names what it leads to as "key=number".</summary>
public sealed class ChatItemClick : Component, IPointer
{
    Text? _tmp;
    Action<long, string>? _callback;

    /// <param name="callback">The number that the link names, and its visible text.</param>
    public void Bind(Text? tmp, Action<long, string>? callback)
    {
        (_tmp, _callback) = (tmp, callback);
        if (tmp != null) tmp.Catches = true;
    }

    void IPointer.PointerClick(int id)
    {
        if (!_tmp.Exists() || _callback == null || _tmp.LinkAt(Pointer.Place(id)) is not { } link) return;
        if (link.Id.Split('=') is [_, var number] && long.TryParse(number, CultureInfo.InvariantCulture, out long value)) _callback(value, link.Shown);
    }
}
