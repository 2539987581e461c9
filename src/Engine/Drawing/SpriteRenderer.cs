using System.Numerics;

namespace Vantor.Engine;

public sealed class SpriteRenderer : Drawn
{
    public Sprite? Sprite;
    /// <summary>Mirrors the sprite about the point it hangs by.</summary>
    public bool FlipX, FlipY;

    public override (Vector3 Min, Vector3 Max) Bounds
    {
        get
        {
            if (Sprite == null) return BoundsOf(Vector2.Zero, Vector2.Zero);
            var (from, to) = Corners(Sprite);
            return BoundsOf(from, to);
        }
    }

    private protected override bool HasLook => Sprite != null && Tint.A > 0;

    /// <summary>Lower left and upper right corner of the unmirrored picture, on the object.</summary>
    (Vector2 From, Vector2 To) Corners(Sprite sprite)
    {
        var from = -sprite.Pivot * sprite.Size;
        var to = from + sprite.Size;
        if (FlipX) (from.X, to.X) = (-from.X, -to.X);
        if (FlipY) (from.Y, to.Y) = (-from.Y, -to.Y);
        return (from, to);
    }

    private protected override void Draw(in CameraView view)
    {
        var (from, to) = Corners(Sprite!);
        view.DrawSprite(Sprite!, Entity.World, from, to, Tint.Packed, Material, OwnValues);
    }
}
