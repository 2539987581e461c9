namespace Vantor.ContentTool;

/// <summary>What stands in the open throws a shadow to its right.</summary>
static class GroundShadow
{
    /// <summary>Room that <see cref="Below"/> adds on both sides and under the picture.</summary>
    public const int Side = 5, Under = 3;

    static readonly Color Shade = ((Color)"dusk").Faded(0.37);

    /// <summary>A flat round one, as wide as the feet.</summary>
    public static Picture Below(Picture thing)
    {
        var feet = (from x in Enumerable.Range(0, thing.Width) from y in Enumerable.Range(thing.Height - 6, 6) where thing[x, y].A > 0 select (X: x, Y: y)).ToArray();
        return Below(thing, feet.Min(at => at.X), feet.Max(at => at.X), feet.Max(at => at.Y));
    }

    /// <summary>The same size at each step.</summary>
    public static Picture BelowWalker(Picture walker) => Below(walker, walker.Width / 4, walker.Width * 3 / 4 - 1, walker.Height - 1);

    /// <summary>Under a hull, which is as wide above as below: its outline once more, a little farther. The picture keeps its size.</summary>
    public static Picture BelowTank(Picture tank) => Picture.Map(tank.Width, tank.Height, (x, y) =>
        tank[x - 1, y - 1].A + tank[x - 2, y - 2].A + tank[x - 3, y - 2].A > 0 ? Shade : default).Draw(tank, 0, 0);

    static Picture Below(Picture thing, int left, int right, int ground)
    {
        double wide = (right - left) / 2.0 + 2.5, high = Math.Clamp(wide * 0.4, 3, 6), middle = (left + right + 1) / 2.0 + 3;
        return Picture.Map(thing.Width + 2 * Side, thing.Height + Under, (x, y) =>
        {
            double u = (x - Side + 0.5 - middle) / wide, v = (y + 0.5 - ground) / high;
            return u * u + v * v < 1 ? Shade : default;
        }).Draw(thing, Side, 0);
    }

    /// <summary>A strip on the right of a house. It stays low, as what is higher is drawn over people once more.</summary>
    public static Picture Beside(Picture house)
    {
        const int length = 8, high = 28;
        var shadow = new Picture(house.Width + length, house.Height);
        for (int up = 0; up < high; up++)
        {
            int y = house.Height - 1 - up, edge = house.Width - 1;
            while (edge > 0 && house[edge, y].A == 0) edge--;
            for (int x = 1; x <= Math.Min(length, high - up); x++) shadow[edge + x, y] = Shade;
        }
        return shadow.Draw(house, 0, 0);
    }
}
