namespace Vantor;

/// <summary>A bar of steps that can be bought and given back: what stays, what comes and what goes have colours of their own.</summary>
public sealed class StepGauge : Widget
{
    const float Rim = 9;

    public int old, now, max;

    readonly Image _step = new();

    protected override void Paint(Painter painter)
    {
        // What cannot be raised at all is an empty bar.
        if (max <= 0) return;
        float width = (painter.Size.X - 2 * Rim) / max;
        for (int i = 0; i < Math.Min(max, Math.Max(old, now)); i++)
        {
            _step.Tint = i >= now ? Palette.Rust2 : i < old ? Palette.Olive4 : Palette.Rust5;
            float left = painter.Min.X + Rim + i * width;
            painter.Draw(_step, new(left, painter.Min.Y + Rim), new(left + width - Ui.ArtPixel, painter.Max.Y - Rim));
        }
    }
}
