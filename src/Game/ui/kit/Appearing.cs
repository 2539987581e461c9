namespace Vantor;

/// <summary>How a panel comes onto the screen: it fades in and rises a little. It reads the buttons all the while, and goes at once.</summary>
public sealed class Appearing : Component
{
    const float Seconds = 0.08f, Rise = 12;

    /// <summary>The panel or canvas that it lies below.</summary>
    public string under = "";

    float _shown = 1;

    protected override void SwitchedOn() => MoveTo(0);
    protected override void SwitchedOff() => MoveTo(1);
    protected override void LateTick() { if (_shown < 1) MoveTo(MathF.Min(1, _shown + GameTime.UnscaledDelta / Seconds)); }

    void MoveTo(float share)
    {
        var rect = Need<Rect>();
        rect.Place += new Vector2(0, (share - _shown) * Rise);
        rect.Opacity = _shown = share;
    }
}
