namespace Vantor;

/// <summary>
/// The frame of a box into which a text is typed. It is as high as the lines written so far and grows downwards, so its upper edge, on which
/// lists of answers stand, never moves. Draws the picture of its element, which is switched off itself.
/// </summary>
public sealed class TypedFrame : Widget
{
    const float GrowSeconds = 0.06f, AboveText = 10;

    public Text? text;
    /// <summary>The continue marker, in the lower right corner of the frame.</summary>
    public Rect? tip;

    float? _height;

    float Wanted => text is not { } typed || Need<Rect>().Height > TallestText + AboveText
        ? Need<Rect>().Height
        : AsidePanel.GetHeightByRow(TransformUtil.GetTextLineCount(typed)) + AboveText;

    static float TallestText => AsidePanel.GetHeightByRow(int.MaxValue);

    protected override void LateTick()
    {
        float wanted = Wanted, step = TallestText * GameTime.UnscaledDelta / GrowSeconds / 4;
        _height = _height is { } height ? Math.Clamp(wanted, height - step, height + step) : wanted;
        if (tip != null) tip.Place = tip.Place with { Y = Need<Rect>().Height - _height.Value + 22 };
    }

    protected override void SwitchedOff() => _height = null;

    protected override void Paint(Painter painter) =>
        painter.Draw(Need<Image>(), painter.Min with { Y = painter.Max.Y - (_height ?? Wanted) }, painter.Max);
}

/// <summary>Keeps its element as wide as a text.</summary>
public sealed class WidthOfText : Component
{
    public Text text = null!;
    public float margin, least;

    protected override void LateTick() => Need<Rect>().Width = MathF.Max(least, text.PreferredWidth + margin);
}
