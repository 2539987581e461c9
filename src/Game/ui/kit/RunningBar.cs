namespace Vantor;

/// <summary>Draws the filled picture of its element, whose length follows a new value within a moment. Whoever asks the picture gets the new value at once.</summary>
public sealed class RunningBar : Widget
{
    const float Seconds = 0.2f;

    float? _length;

    /// <summary>The picture itself is switched off and only drawn here.</summary>
    protected override void Paint(Painter painter)
    {
        var picture = Need<Image>();
        float goal = picture.Fill, step = GameTime.UnscaledDelta / Seconds;
        // What is shown anew stands where it belongs.
        _length = _length is { } length ? Math.Clamp(goal, length - step, length + step) : goal;
        picture.Fill = _length.Value;
        painter.Draw(picture, painter.Min, painter.Max);
        picture.Fill = goal;
    }

    protected override void SwitchedOff() => _length = null;
}
