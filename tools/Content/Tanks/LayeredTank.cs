namespace Vantor.ContentTool;

/// <summary>
/// A chassis that the game shows as one large picture and cuts into hull and weapons while it runs. Where it cuts is fixed, so each
/// weapon is drawn into its own cut, and nothing else may lie there.
/// </summary>
/// <param name="Frame">The whole vehicle in the picture: x, y, width, height, counted from the upper left corner.</param>
/// <param name="Pixel">Pixels of the picture for one pixel of the drawing.</param>
/// <param name="Shift">Moves the drawing in its frame, so that its pixels end where the cuts end.</param>
/// <param name="Hull">Gets the frame of the running gear.</param>
sealed record LayeredTank((int Wide, int High) Picture, (int X, int Y, int Wide, int High) Frame, int Pixel, (int X, int Y) Shift, Action<Canvas, int> Hull, params LayeredTank.Weapon[] Weapons)
{
    /// <param name="Cut">In the picture, as the frame.</param>
    /// <param name="Port">Where its shots leave.</param>
    public sealed record Weapon((int X, int Y, int Wide, int High) Cut, (int X, int Y) Port, Action<Canvas> Draw)
    {
        public bool Outlined { get; init; } = true;
    }

    /// <summary>Pixels for a unit of the drawing, as for all tanks.</summary>
    public const double Size = 0.65;

    /// <summary>So many pixels of the picture may lie on the wrong side of a cut: half a pixel of the outline, which nobody sees.</summary>
    int Sliver => Pixel / 2;

    public (int Wide, int High) Drawn => ((Frame.Wide - Shift.X) / Pixel, (Frame.High - Shift.Y) / Pixel);

    public Picture HullAlone(int frame = 0) => Layer(canvas => Hull(canvas, frame));

    public Picture Alone(Weapon weapon) => Layer(weapon.Draw, weapon.Outlined);

    public Picture Whole(int frame = 0)
    {
        Picture whole = HullAlone(frame);
        foreach (Weapon weapon in Weapons) whole.Draw(Alone(weapon), 0, 0);
        return whole;
    }

    /// <summary>The file that the game loads.</summary>
    public Picture File()
    {
        Check();
        return new Picture(Picture.Wide, Picture.High).Draw(Whole().Enlarged(Pixel), Frame.X + Shift.X, Frame.Y + Shift.Y);
    }

    Picture Layer(Action<Canvas> draw, bool outlined = true)
    {
        var canvas = new Canvas(Drawn.Wide, Drawn.High, Size);
        draw(canvas);
        return canvas.Finish(outlined);
    }

    /// <summary>A weapon outside of its cut stays on the hull when it recoils; a hull inside of one moves with the weapon.</summary>
    void Check()
    {
        Picture hull = HullAlone();
        foreach (Weapon weapon in Weapons)
        {
            Picture alone = Alone(weapon);
            for (int y = 0; y < Drawn.High; y++)
                for (int x = 0; x < Drawn.Wide; x++)
                {
                    int left = Frame.X + Shift.X + x * Pixel - weapon.Cut.X, top = Frame.Y + Shift.Y + y * Pixel - weapon.Cut.Y;
                    bool inside = left >= -Sliver && top >= -Sliver && left + Pixel <= weapon.Cut.Wide + Sliver && top + Pixel <= weapon.Cut.High + Sliver;
                    bool touches = left + Pixel > Sliver && top + Pixel > Sliver && left < weapon.Cut.Wide - Sliver && top < weapon.Cut.High - Sliver;
                    if (alone[x, y].A > 0 && !inside) throw new InvalidDataException($"The weapon at {weapon.Cut} is drawn outside of its cut at {x}, {y}.");
                    if (hull[x, y].A > 0 && touches) throw new InvalidDataException($"The hull lies in the cut {weapon.Cut} at {x}, {y}.");
                }
        }
    }
}
