using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What hangs on hulls and turrets. Without it a tank looks like a toy.</summary>
public static class TankFittings
{
    /// <summary>A large plate is lighter above its middle and darker below.</summary>
    public static Func<double, double, double> Falling(double middle) => (_, y) => (middle - y) * 0.05;

    public static void Lamp(this Canvas canvas, double x, double y, double radius = 3.4)
    {
        canvas.Put(Ball(x, y, radius), "steel");
        canvas.Put(Ball(x - 0.6, y, radius * 0.68), "rust4-6 stone6", add: 0.3, edge: Edge.None);
    }

    public static void Can(this Canvas canvas, double x, double y, string paint = "rust")
    {
        canvas.Put(Block(x, y, 6, 9, 0.6, 1.5), paint, add: -0.2);
        canvas.Seam(x + 1, y + 3, x + 4, y + 6);
    }

    public static void Crate(this Canvas canvas, double x, double y, double width = 8, double height = 7) =>
        canvas.Put(Block(x, y, width, height, 0.6, 2), "wood", add: 0.3);

    public static void Exhaust(this Canvas canvas, double x1, double y1, double x2, double y2)
    {
        canvas.Put(Limb(x1, y1, 2.2, x2, y2, 2.4), "ink bark1 sand1-4");
        canvas.Fill(Ball(x2, y2, 1.2), "ink");
    }

    public static void Shovel(this Canvas canvas, double x, double y)
    {
        canvas.Stroke(x, y, x + 20, y, "sand2 sand4", 1);
        canvas.Put(Block(x + 20, y - 2, 8, 5, 0.3, 1.4), "steel", add: 0.8);
    }

    /// <summary>A strip of black and white squares.</summary>
    public static void Checkers(this Canvas canvas, double x1, double x2, double y)
    {
        for (double x = x1, i = 0; x < x2; x += 3.08, i++)
            canvas.Type(x, y, i % 2 == 0 ? "00/22" : "22/00", "ink stone1 stone5");
    }

    /// <summary>The sign on a taxi's roof.</summary>
    public static void TaxiSign(this Canvas canvas, double x, double y)
    {
        canvas.Put(Block(x, y, 17, 8, 0.6, 1.5), "sand3 rust5-6 stone6", add: 0.4);
        canvas.Type(x + 3.2, y + 2.4, "0.0.000/0.0.0.0", "ink");
    }
}
