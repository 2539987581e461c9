/*
 * Builds the small map models, one public method for each vehicle, from a paint and a frame. A
 * method takes its running gear from OnTracks or OnWheels, except that Ship starts from an empty
 * model, then adds body, turret and fittings, and calls Gun for its barrels. Boxes are given by
 * their centre and half their size, in the coordinates of the whole model, and so are the points
 * that the shading functions get. The frame shifts the pattern of treads and tyres and, on some
 * vehicles, a fan or a lamp.
 */
using static Vantor.ContentTool.Solid;

namespace Vantor.ContentTool;

/// <summary>
/// Tanks on the map, made of solids: x to the right, y forward, z up, one unit a pixel. They are about 20 long, 15 wide and 12 high.
/// </summary>
public static class MapTanks
{
    static readonly Ramp Dark = "ink dusk stone1-3", Steel = "steel", Hub = "dusk stone1-2 stone4", Glass = "ink teal1-2 teal4", Red = "rust1-4", Wood = "bark1 sand1-3";

    public static Model Light(Ramp paint, int frame)
    {
        Model tank = OnTracks(frame, 9, 2.8, wheels: 3);
        tank.Add(Box((0, 0, 5.2), (4.8, 8.8, 2)).Cut((0, 1, 1), 10.6), paint);
        tank.Add(Ball((0, -1, 8), (4.4, 4.8, 3.2)), paint, 0.3);
        Gun(tank, 0, 9, 0.9, 3, 13, "gun");
        tank.Add(Cylinder((1.4, -2, 11), Axis.Z, 1.5, 0.5), Steel);
        return tank;
    }

    public static Model Medium(Ramp paint, int frame)
    {
        Model tank = OnTracks(frame, 10, 3);
        tank.Add(Box((0, 0, 5.6), (5, 9.8, 2.2)).Cut((0, 1, 1), 16.3), paint);
        tank.Add(Box((0, -1.5, 9.6), (4.9, 5.2, 2.6), 1.6).Cut((0, 1, 0.8), 12).Cut((0, -1, 0.8), 15.9), paint, 0.4);
        Gun(tank, 0, 9.2, 1.15, 3, 13, paint);
        tank.Add(Cylinder((1.8, -2.6, 12.2), Axis.Z, 1.6, 0.6), Steel);
        tank.Add(Box((-3, -8.4, 8.6), (1.4, 1.2, 1.4)), Red);
        return tank;
    }

    public static Model Heavy(Ramp paint, int frame)
    {
        Model tank = OnTracks(frame, 11, 3.8, x: 7.2, wheels: 5);
        // The cut takes off what lies beyond y + 1.2 * z = 17. At the top, z = 9, the bow ends at
        // y = 6.2 and slopes down to the full 10 at z = 5.8.
        tank.Add(Box((0, 0, 6.4), (5.2, 10, 2.6)).Cut((0, 1, 1.2), 17), paint);
        tank.Add(Box((0, -2, 10.6), (5, 5.4, 2.4), 1.4), paint, 0.4);
        foreach (double x in new[] { -1.8, 1.8 }) Gun(tank, x, 10.6, 1.1, 3, 13.4, "gun");
        // Five spines at -6, -4, -2, 0 and 2. They start at z = 12, one unit below the turret's
        // top at 13, so that no gap shows.
        for (int y = -6; y <= 2; y += 2) tank.Add(Box((0, y, 13.6), (0.7, 0.6, 1.6), 0.2), Steel, 0.8);
        return tank;
    }

    public static Model Square(Ramp paint, int frame)
    {
        Model tank = OnTracks(frame, 10.6, 3, x: 7, wheels: 4);
        tank.Add(Box((0, 0, 5.8), (5.4, 10.2, 2.4)), paint, Stripes);
        tank.Add(Box((0, -2, 10.2), (4.8, 5, 2.6), 0.5), paint, Stripes);
        Gun(tank, 0, 10, 1.2, 2, 13.6, "gun");
        tank.Add(Cylinder((-2, -3.4, 13.2), Axis.Z, 1.6, 0.7), paint, 0.6);
        return tank;

        // The remainder is 0 or 1, so 0.8 just tells even from odd. In the middle, y = 0 gives 60
        // / 1.9, floored 31, a light stripe, and y = 2 gives 32, a dark one. The share of X makes
        // the stripes slant.
        static double Stripes(Point at) => Math.Floor((at.Y + at.X * 0.4 + 60) / 1.9) % 2 < 0.8 ? -1.8 : 0.2;
    }

    public static Model Scaled(Ramp paint, int frame)
    {
        Model tank = OnTracks(frame, 9.6, 2.8);
        // Bands of 2.4 units, shaded in turn, stand for rows of scales. They leave out the frame,
        // because the body does not roll.
        tank.Add(Ball((0, -0.6, 5.6), (6, 10.4, 5.2)), paint, at => Math.Floor((at.Y + 60) / 2.4) % 2 < 1 ? -0.9 : 0.5);
        tank.Add(Ball((0, 0, 10.6), (3.2, 3.6, 2)), paint, 0.6);
        tank.Add(Ball((0, 10.6, 4), (2.4, 3.6, 2.4)), Steel, at => Math.Floor(at.Y + 60) % 2 < 1 ? -1 : 0.4);
        Gun(tank, 0, 10.8, 1.2, 2, 8.4, "gun");
        return tank;
    }

    public static Model Long(Ramp paint, int frame)
    {
        Model tank = OnTracks(frame, 11.4, 2.8, wheels: 5);
        tank.Add(Box((0, 0, 5), (7.6, 11, 1.6), 0.5).Cut((0, 1, 1.6), 17.4), paint, -0.3);
        tank.Add(Box((0, -7.6, 7.6), (4.8, 3.6, 1.6)), paint);
        tank.Add(Box((0, 0.4, 8.4), (4.6, 4.8, 1.8), 1).Cut((0, 1, 1), 12), paint, 0.5);
        Gun(tank, 0, 8.8, 1.2, 4, 14, "gun");
        tank.Add(Cylinder((0, -0.6, 10.4), Axis.Z, 1.7, 0.4), "rust4-6", 0.6);
        return tank;
    }

    public static Model Ship(Ramp paint, int frame)
    {
        Model tank = [];
        // Frame 1 adds a whole band of 1.5, so light and dark change places.
        tank.Add(Box((0, 0, 2.2), (7.4, 10.4, 2.2), 2), Dark, at => Math.Floor((at.Y + 60 + frame * 1.5) / 1.5) % 2 < 1 ? 0.7 : -0.3);
        tank.Add(Box((0, 0, 5.4), (6, 11.4, 2), 0.8).Cut((1, 0.6, 0), 10).Cut((-1, 0.6, 0), 10), paint);
        tank.Add(Box((0, 0, 7.2), (5.2, 10.2, 0.5), 0.3).Cut((1, 0.6, 0), 9).Cut((-1, 0.6, 0), 9), "wood", 1);
        tank.Add(Ball((0, 1, 9), (3.6, 3.8, 2.6)), "teal", 0.2);
        Gun(tank, 0, 9.4, 1.1, 3, 12.6, "gun");
        // The blade is only shading on a disc: upright where x is near 0 in frame 0, level where z
        // is near 10 in frame 1. That 10 is the height of the disc's centre and must follow it.
        tank.Add(Cylinder((0, -9, 10), Axis.Y, 4, 1), Steel, at => Math.Abs(frame == 0 ? at.X : at.Z - 10) < 1 ? 0.8 : -1.6);
        return tank;
    }

    public static Model SixWheels(Ramp paint, int frame)
    {
        Model tank = OnWheels(frame, -7, 0, 7);
        tank.Add(Box((0, 0, 6.4), (5.4, 10.4, 2.6)).Cut((0, 1, 1.2), 17.4), paint);
        tank.Add(Box((0, 7.4, 8.4), (4, 1.4, 0.9), 0.3), Glass);
        tank.Add(Ball((0, -1, 9.8), (4, 4.4, 2.6)), paint, 0.4);
        Gun(tank, 0, 10.2, 1.4, 2, 10.6, "gun");
        tank.Add(Box((0, -7.4, 10), (2.4, 0.9, 1)), "rust6 stone6", 0.4);
        return tank;
    }

    public static Model Jeep(Ramp paint, int frame)
    {
        Model tank = OnWheels(frame, -6.4, 6.4);
        tank.Add(Box((0, 0, 4.8), (4.6, 9.8, 1.5)), paint);
        tank.Add(Box((0, 6.4, 6.4), (4.2, 3.2, 1.4)).Cut((0, 1, 1.4), 16.4), paint, 0.3);
        tank.Add(Box((0, 2.4, 8.2), (3.8, 0.5, 1.7), 0.2), Glass, 0.8);
        foreach (double x in new[] { -2, 2 }) tank.Add(Box((x, -0.6, 6.8), (1.4, 1.3, 1.4)), Wood);
        tank.Add(Cylinder((0, -5.4, 8), Axis.Z, 1.1, 3), Steel);
        tank.Add(Box((0, -4, 11.4), (2.6, 0.5, 1.6), 0.2), paint, 0.6);
        // The barrel starts behind the post at y = -5.4 and passes through the shield at y = -4.
        // Its underside, 10.6, sinks into the post, which ends at 11.
        Gun(tank, 0, 11.6, 1, -6, 3.4, "gun");
        return tank;
    }

    public static Model Ambulance(Ramp paint, int frame)
    {
        Model tank = OnWheels(frame, -6.6, 6.6);
        // Darkens the paint between z = 4 and 5.6, a stripe round the body that needs no solid of
        // its own.
        tank.Add(Box((0, 0, 5.4), (5.2, 10.4, 2.4)), paint, at => at.Z is > 4 and < 5.6 ? -3 : 0);
        tank.Add(Box((0, -2.4, 9.4), (5.1, 7.8, 3.2)).Cut((0, 1, 0.7), 12), paint, 0.2);
        tank.Add(Box((0, 4.8, 9.2), (4.2, 0.8, 1.7), 0.2).Cut((0, 1, 0.6), 11), Glass, 0.4);
        tank.Add(Box((0, -5.6, 12.8), (3, 1, 0.4), 0.1), Red, 1.4);
        tank.Add(Box((0, -5.6, 12.8), (1, 3, 0.4), 0.1), Red, 1.4);
        // The lamp jumps from the left side to the right one with the frame, which makes it flash.
        tank.Add(Box((frame == 0 ? -2 : 2, 2.2, 12.8), (1.3, 0.8, 0.9)), "blue2-4 stone6", 0.6);
        Gun(tank, 0, 13.4, 1, -2, 6.4, "gun");
        return tank;
    }

    public static Model OldCar(Ramp paint, int frame)
    {
        Model tank = OnWheels(frame, -6.6, 6.8);
        // The fenders sit over the wheels, so these y values have to match the places given to
        // OnWheels.
        foreach (int x in new[] { -6, 6 })
            foreach (double y in new[] { -6.6, 6.8 }) tank.Add(Ball((x, y, 5.4), (2.2, 4.2, 2.4)), paint, 0.3);
        tank.Add(Box((0, 5, 6.4), (3.4, 5.6, 2.8), 0.8), paint);
        tank.Add(Box((0, -4, 8.4), (4.8, 5.2, 5)), paint, at => at.Z is > 9.4 and < 11.6 ? -1.4 : 0);
        tank.Add(Box((0, -4, 13.6), (5, 5.6, 0.7), 0.3), Dark, 0.8);
        tank.Add(Box((0, 10.6, 6.2), (2.8, 0.6, 2.6), 0.2), "brass");
        foreach (double x in new[] { -4.4, 4.4 }) tank.Add(Ball((x, 10, 7), (1.5, 1.5, 1.5)), "rust4-6 stone6", 0.4);
        tank.Add(Ball((0, -4, 14.4), (2.4, 2.4, 1.4)), "brass", 0.2);
        Gun(tank, 0, 14.8, 1, -2, 5, "gun");
        return tank;
    }

    public static Model Taxi(Ramp paint, int frame)
    {
        Model tank = OnWheels(frame, -6.4, 6.4);
        // Only points with x beyond 4.6 on either side, near the hull's sides at 5, get the dark
        // squares, each 1.5 long. Without that test the band would run across bow and stern too.
        tank.Add(Box((0, 0, 5), (5, 10.4, 2)), paint, at => at.Z is > 4.4 and < 5.8 && Math.Abs(at.X) > 4.6 && Math.Floor((at.Y + 60) / 1.5) % 2 < 1 ? -4 : 0);
        tank.Add(Box((0, -1, 8.2), (4.5, 5, 2.2)).Cut((0, 1, 0.8), 10).Cut((0, -1, 0.8), 12), Glass, 0.3);
        tank.Add(Box((0, -1, 10), (4, 3.4, 0.6), 0.3), paint, 0.5);
        tank.Add(Box((0, 0.6, 11.2), (2.4, 0.9, 1), 0.3), "rust6 stone6", 0.6);
        tank.Add(Ball((0, -3, 10.8), (2.2, 2.2, 1.6)), paint, -0.4);
        Gun(tank, 0, 11.8, 1, -2, 5.6, "gun");
        return tank;
    }

    /// <summary>
    /// Height is both the centre and half the height of the belt, so that it stands on z = 0. The
    /// hull has to reach inwards to x - 2.2, or a gap opens beside the track.
    /// </summary>
    static Model OnTracks(int frame, double half, double height, double x = 6.8, int wheels = 4)
    {
        Model tank = [];
        foreach (int side in new[] { -1, 1 })
        {
            // Adding 60 keeps the sum positive. C# gives negative numbers a negative remainder,
            // which is below 1 as well, so the rear half would lose its links. The frame moves the
            // pattern by one band of 2 units.
            tank.Add(Box((side * x, 0, height), (2.2, half, height), 2.4), Dark, at => Math.Floor((at.Y + 60) / 2 + frame) % 2 < 1 ? 1.1 : -0.6);
            // Spreads the wheels evenly from 3 - half to half - 3: with half = 10 and four wheels
            // they stand at -7, -2.33, 2.33 and 7. It takes at least two wheels, since one would
            // give 0 / 0.
            for (int i = 0; i < wheels; i++)
                tank.Add(Cylinder((side * (x + 1.9), 3 - half + (2 * half - 6) * i / (wheels - 1), height - 0.4), Axis.X, height - 0.8, 0.7), Hub, 0.5);
        }
        return tank;
    }

    static Model OnWheels(int frame, params double[] places)
    {
        Model tank = [];
        foreach (int side in new[] { -1, 1 })
            foreach (double y in places)
            {
                // Y and Z together make the tread slant across the tyre. The centre lies one
                // radius, 3.3, above the ground.
                tank.Add(Cylinder((side * 6.2, y, 3.3), Axis.X, 3.3, 1.9, 0.6), Dark, at => Math.Floor((at.Y + at.Z + 60) / 1.6 + frame) % 2 < 1 ? 0.9 : 0);
                tank.Add(Cylinder((side * 7.8, y, 3.3), Axis.X, 1.5, 0.7), Hub, 1.2);
            }
        // The floor closes the space between the wheels, whose inner sides are at 4.3; it reaches
        // 4.4.
        tank.Add(Box((0, 0, 3.4), (4.4, 8.6, 1)), "ink dusk");
        return tank;
    }

    /// <summary>Thinner ones vanish.</summary>
    static void Gun(Model tank, double x, double z, double radius, double from, double to, Ramp ramp)
    {
        tank.Add(Cylinder((x, (from + to) / 2, z), Axis.Y, radius, (to - from) / 2), ramp, 0.5);
        // The muzzle ring runs from to - 1.8 to to + 0.6, so a gun ends 0.6 further forward than
        // its caller says.
        tank.Add(Cylinder((x, to - 0.6, z), Axis.Y, radius + 0.45, 1.2), ramp, 0.2);
    }
}
