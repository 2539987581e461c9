using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

public sealed partial class Text : IWorldDrawn
{
    /// <summary>Bold letters are written twice, this share of the size apart: so they take no more room and stay sharp.</summary>
    const float Boldness = 0.035f;
    /// <summary>How far a shadow falls in the world, as a share of the size; on a canvas it is half a pixel of the art.</summary>
    const float WorldShadow = 0.035f;

    /// <summary>A sign on its way to the draw list, in pixels of the box.</summary>
    readonly record struct PaintedSign(Picture Page, Vector2 From, Vector2 To, Vector2 PageFrom, Vector2 PageTo, uint Color);

    /// <summary>As long as all this stays, the same signs go to the same pixels.</summary>
    readonly record struct Look(
        int Layout, int Atlas, Vector2 Size, Vector2 PerUnit, float Opacity, Color Tint, Align Align, bool CutBelow,
        Color? Outline, float OutlineWidth, Color? Shadow);

    readonly List<PaintedSign> _painted = [];
    Look _look;

    protected internal override void Paint(Painter painter)
    {
        if (Tint.A <= 0) return;
        var layout = _layout.With(Settings(painter.Size));
        var box = painter.Pixels;
        var look = new Look(layout.Version, GlyphAtlas.Generation, new(box.Width, box.Height), box.PerUnit, box.Opacity, Tint, Align, CutBelow, Outline, OutlineWidth, Shadow);
        if (look != _look)
        {
            _look = look;
            _painted.Clear();
            PaintSigns(layout, box);
        }
        if (layout.NamesKeys) PaintCaps(layout, painter);
        if (Caret != null) PaintTyping(Caret, layout, box); else Show(box, default);
    }

    /// <summary>A cap reaches a little above and below its letters.</summary>
    void PaintCaps(TextLayout layout, Painter painter)
    {
        const float above = 0.96f, below = 0.26f;
        float top = painter.Max.Y - (painter.Size.Y - layout.Height) * DownShare;
        foreach (ref readonly var line in layout.Lines)
        {
            float left = painter.Min.X + (painter.Size.X - line.Width) * RightShare;
            var signs = layout.Signs[line.First..line.End];
            for (int i = 0; i < signs.Length; i++)
            {
                if (!layout.StyleOf(signs[i]).IsKey) continue;
                int first = i;
                while (i + 1 < signs.Length && signs[i + 1].Style == signs[first].Style) i++;
                float size = signs[first].Size, foot = top - line.Foot;
                painter.Draw(TextKeys.Picture, new(left + signs[first].X, foot - below * size), new(left + signs[i].X + signs[i].Advance, foot + above * size));
            }
        }
    }

    void Show(in PixelBox box, Vector2 shift)
    {
        foreach (ref readonly var sign in CollectionsMarshal.AsSpan(_painted))
            box.Draw(sign.Page, sign.From + shift, sign.To + shift, sign.PageFrom, sign.PageTo, sign.Color, Material);
    }

    /// <summary>Shadows lie below all outlines, and these below all letters, whichever sign comes first.</summary>
    void PaintSigns(TextLayout layout, in PixelBox box)
    {
        float outline = Outline is { A: > 0 } ? MathF.Max(0.75f, OutlineWidth * box.PerUnit.Y) : 0;
        if (Shadow is { A: > 0 } shadow)
        {
            float distance = MathF.Max(1, Painter.Whole(box.ArtPixel > 0 ? box.ArtPixel / 2 : FontSize * WorldShadow * box.PerUnit.Y));
            PaintLayer(layout, box, outline, new(distance), shadow);
        }
        if (outline > 0) PaintLayer(layout, box, outline, default, Outline);
        PaintLayer(layout, box, 0, default, null);
    }

    /// <param name="color">None for the colours of the letters themselves.</param>
    void PaintLayer(TextLayout layout, in PixelBox box, float fatter, Vector2 shift, Color? color)
    {
        float down = (box.Height - layout.Height * box.PerUnit.Y) * DownShare;
        // An element may be stretched; signs are drawn for its height.
        float stretch = MathF.Abs(box.PerUnit.X - box.PerUnit.Y) < 0.001f * box.PerUnit.Y ? 1 : box.PerUnit.X / box.PerUnit.Y;
        foreach (ref readonly var line in layout.Lines)
        {
            if (CutBelow && line.Bottom * box.PerUnit.Y > box.Height + 1) return;
            float right = (box.Width - line.Width * box.PerUnit.X) * RightShare;
            float foot = Painter.Whole(down + line.Foot * box.PerUnit.Y);
            foreach (ref readonly var sign in layout.Signs[line.First..line.End])
            {
                if (sign.Glyph is not { IsBlank: false } glyph) continue;
                var style = layout.StyleOf(sign);
                float size = sign.Size * box.PerUnit.Y;
                var drawn = GlyphAtlas.Find(glyph, size, fatter);
                if (drawn.Page is not { } page) continue;
                var at = new Vector2(Painter.Whole(right + sign.X * box.PerUnit.X) + drawn.Left * stretch, foot + drawn.Top) + shift;
                var pageSize = new Vector2(page.Width, page.Height);
                // A colour tag keeps the text's alpha, so that a text fades as a whole.
                var ink = color is { } layer ? layer.With(layer.A * Tint.A) : style.Color is { } own ? own.With(own.A * Tint.A) : Tint;
                var painted = new PaintedSign(page, at, at + new Vector2(drawn.Width * stretch, drawn.Height),
                    new Vector2(drawn.X, drawn.Y) / pageSize, new Vector2(drawn.X + drawn.Width, drawn.Y + drawn.Height) / pageSize, box.Faded(ink));
                _painted.Add(painted);
                if (!style.Bold) continue;
                var again = new Vector2(MathF.Max(1, Painter.Whole(size * Boldness)), 0);
                _painted.Add(painted with { From = painted.From + again, To = painted.To + again });
            }
        }
    }

    // ---- in the world ----

    int IWorldDrawn.ShownAt { get; set; }

    protected internal override void SwitchedOn() { if (!IsOnCanvas) Drawing.Add(this); }
    protected internal override void SwitchedOff() => Drawing.Remove(this);

    bool IsOnCanvas => Entity.GetAbove<Canvas>() != null;

    bool IWorldDrawn.Seen(in CameraView view, out int layer, out int order)
    {
        (layer, order) = (0, Order);
        // It may have been shown in the world first and put on a canvas later.
        if (Content == "" || Tint.A <= 0 || !view.Sees(Entity) || IsOnCanvas) return false;
        var (min, max) = Drawn;
        ref readonly Matrix4x4 world = ref Entity.World;
        Vector3 one = Vector3.Transform(new(min, 0), world), other = Vector3.Transform(new(max, 0), world);
        var margin = new Vector3(Vector3.Distance(one, other) / 2);
        return view.Sees(Vector3.Min(one, other) - margin, Vector3.Max(one, other) + margin);
    }

    void IWorldDrawn.Draw(in CameraView view) => Paint(Painter.On(view, Entity));
}
