namespace Vantor;

/// <summary>A tank with its weapons, as it stands in battle, before a wall.</summary>
public sealed class TankView : Widget
{
    /// <summary>Units that a pixel of the tank covers, and what is left of that when it is too large for the frame.</summary>
    const float Enlarged = Ui.EnlargedPixel, Plain = Ui.ArtPixel;
    const float Rim = 10, FloorHeight = 78, FeetHeight = 30, ShadowHeight = 16;

    readonly Image _picture = new() { Sliced = false }, _ground = new();
    /// <summary>From the rear to the front.</summary>
    List<(Sprite Sprite, Vector2 At, int Order)> _parts = [];
    float _pixel = Enlarged;

    public void Show(TankStat tank) => Show(tank.dipanId, model => TransformUtil.SetTankInstance(model, tank));
    /// <summary>With a weapon of its kind in each hole.</summary>
    public void Show(string chassis, TankWeaponType[] holeTypes) => Show(chassis, model => TransformUtil.SetTankInstance(model, holeTypes));

    void Show(string chassis, Action<Entity> arm)
    {
        if (DiamondTankPresentation.HasLargePicture(chassis) && DiamondTankPresentation.Portrait(DataUtil.GetTankConfigSafe(chassis)) is { } whole)
        {
            // Its weapons belong to the picture, whose pixels are already enlarged.
            (_parts, _pixel) = ([(whole, Vector2.Zero, 0)], DiamondTankPresentation.InterfacePixel(whole));
            return;
        }
        var model = TankModel.Create(new Entity("Preview"), chassis);
        arm(model);
        _parts.Clear();
        Collect(model, Vector2.Zero);
        _parts = [.. _parts.OrderBy(part => part.Order)];
        var room = Need<Rect>().Size - new Vector2(2 * Rim);
        _pixel = _parts.Count > 0 && _parts.Max(part => part.Sprite.Area.Width) * Enlarged > room.X ? Plain : Enlarged;
    }

    void Collect(Entity part, Vector2 at)
    {
        if (part.Get<SpriteRenderer>() is { Sprite: { } sprite } look) _parts.Add((sprite, at, look.Order));
        foreach (var child in part.Children) if (child.On) Collect(child, at + new Vector2(child.LocalPosition.X, child.LocalPosition.Y));
    }

    protected override void Paint(Painter painter)
    {
        Vector2 min = painter.Min + new Vector2(Rim), max = painter.Max - new Vector2(Rim);
        float floor = min.Y + FloorHeight, middle = (min.X + max.X) / 2, feet = min.Y + FeetHeight;
        Cover(Palette.Stone1, min, max);
        Cover(Palette.Dusk, min, new(max.X, floor));
        Cover(Palette.Ink, new(min.X, floor), new(max.X, floor + Ui.ArtPixel));
        if (_parts.Count == 0) return;

        // The hull's pivot need not be its middle.
        var hull = _parts.MaxBy(part => part.Sprite.Area.Width).Sprite;
        float width = hull.Area.Width * _pixel;
        Cover(Palette.Ink.With(0.4f), new(middle - width * 0.46f, feet - ShadowHeight / 2), new(middle + width * 0.46f, feet + ShadowHeight / 2));
        var foot = new Vector2(middle + (hull.Pivot.X - 0.5f) * width, feet + hull.Pivot.Y * hull.Area.Height * _pixel);
        foreach (var (sprite, at, _) in _parts)
        {
            var size = new Vector2(sprite.Area.Width, sprite.Area.Height) * _pixel;
            var corner = foot + at * sprite.PixelsPerUnit * _pixel - sprite.Pivot * size;
            _picture.Sprite = sprite;
            painter.Draw(_picture, corner, corner + size);
        }

        void Cover(Color color, Vector2 from, Vector2 to)
        {
            _ground.Tint = color;
            painter.Draw(_ground, from, to);
        }
    }
}
