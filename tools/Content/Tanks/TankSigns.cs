namespace Vantor.ContentTool;

/// <summary>A tank on the panels, small and whole.</summary>
public static class TankSigns
{
    /// <summary>As large as it fits, with its main gun alone: more would be a blur.</summary>
    public static Picture Small(Chassis chassis, int width, int height)
    {
        Picture full = Tank(1);
        for (double scale = Math.Min((double)width / full.Width, (double)height / full.Height) + 0.02;; scale -= 0.01)
        {
            Picture tank = Tank(scale);
            if (tank.Width <= width && tank.Height <= height)
                return new Picture(width, height).Draw(tank, (width - tank.Width) / 2, height - tank.Height);
        }

        Picture Tank(double scale) => new TankPictures("", chassis with { Armed = 1 }, scale).Assembled().Picture;
    }

    /// <summary>As an old screen shows it. The screen is dark, so the ink round the tank is left out.</summary>
    public static Picture OnScreen(Chassis chassis, int width, int height)
    {
        Picture tank = Small(chassis with { HullMarks = null, TurretMarks = null }, width, height);
        Ramp teal = "teal2-5";
        return Picture.Map(tank.Width, tank.Height, (x, y) =>
        {
            Color color = tank[x, y];
            if (color.A == 0) return default;
            if (color == (Color)"ink") return IsAtEdge(tank, x, y) ? Color.None : "teal1";
            return teal.At(Brightness(color) * 5.4 - 0.6);
        });
    }

    /// <summary>A drawing of its lines, every pixel doubled.</summary>
    public static Picture Lines(Picture tank) => Picture.Map(tank.Width, tank.Height, (x, y) =>
    {
        Color color = tank[x, y];
        if (color.A == 0) return default;
        return (Color)(color == (Color)"ink" ? "teal4" : Brightness(color) > 0.62 ? "teal2" : "teal1");
    }).Enlarged(2);

    static bool IsAtEdge(Picture tank, int x, int y) =>
        tank[x - 1, y].A == 0 || tank[x + 1, y].A == 0 || tank[x, y - 1].A == 0 || tank[x, y + 1].A == 0;

    static double Brightness(Color color) => (0.3 * color.R + 0.59 * color.G + 0.11 * color.B) / 255;
}
