/*
 * Describes how each tank is put together and keeps the descriptions in one table, keyed by
 * chassis id. An entry joins a hull, a turret and a map model with paint and weapon holes, and
 * overrides defaults only where the tank departs from them. Hulls and turrets are shared between
 * tanks, so what belongs to one tank alone is added through the two mark delegates, which draw on
 * the canvas given to them. Changing a shared hull therefore changes several tanks, and marks
 * placed by its coordinates may have to follow.
 */
namespace Vantor.ContentTool;

/// <summary>A weapon hole: the spot on the turret or hull, and a weapon for each kind that fits into it.</summary>
/// <param name="Spot">"gun", "gun2" below it, "top", "back" or "deck".</param>
public sealed record Hole(string Spot, params string[] Weapons);

/// <summary>How a tank looks: parts, paint and weapons.</summary>
/// <param name="Map">The same tank on the map.</param>
public sealed record Chassis(string Paint, Hull Hull, Turret Turret, Func<Ramp, int, Model> Map, params Hole[] Holes)
{
    /// <summary>
    /// Entries that leave this out, such as "no5", get 0.65; the table otherwise runs from 0.58 for
    /// "taxi_01" to 0.7 for the heaviest looking ones.
    /// </summary>
    public double Size { get; init; } = 0.65;

    /// <summary>How many holes hold a weapon when the tank is found. The others can be opened later.</summary>
    public int Armed { get; init; } = 5;

    /// <summary>Whose turret is of another colour.</summary>
    public string? TurretPaint { get; init; }

    /// <summary>Stripes and emblems.</summary>
    public Action<Canvas>? HullMarks { get; init; }

    /// <summary>
    /// Null means no marks. The coordinates are those of the turret's own drawing, not of the hull:
    /// the same taxi sign goes to y -14 on a turret and to -52 on a hull.
    /// </summary>
    public Action<Canvas>? TurretMarks { get; init; }

    /// <summary>All tanks, by the id of their chassis.</summary>
    public static readonly Dictionary<string, Chassis> All = new()
    {
        ["tank_wenshi"] = new("olive1-5", TankHulls.Light, TankTurrets.Round, MapTanks.Light,
            new("gun", "gun_needle", "machine_gun"), new("top", "machine_gun"), new("deck", "mortar")) { Size = 0.6, Armed = 2 },
        ["tank_jipu"] = new("ink teal1-4", CarHulls.Jeep, TankTurrets.Shield, MapTanks.Jeep,
            new("gun", "machine_gun", "gun_short"), new("deck", "rockets"), new("back", "harpoon")) { Size = 0.6, Armed = 2 },
        ["tank_jiuhuche"] = new("stone1 stone3-6", CarHulls.Ambulance, TankTurrets.Cupola, MapTanks.Ambulance,
            new("gun", "gun_short"), new("top", "machine_gun"), new("deck", "dish"), new("back", "flame_gun")) { Size = 0.62, Armed = 3 },
        ["tank_tiezong"] = new("bark1 rust1-4", TankHulls.Heavy, TankTurrets.Classic, MapTanks.Heavy,
            new("gun", "gun_heavy"), new("gun2", "gun_long"), new("top", "machine_gun"), new("back", "rockets"))
        {
            Size = 0.7,
            // The iron mane.
            HullMarks = canvas =>
            {
                // Three spikes, at x -50, -42 and -34. Each has a base of 7 in a step of 8, and
                // its tip lies 4 to the left of the base, so they lean forwards.
                for (int x = -50; x <= -34; x += 8) canvas.Put(Shape.Plate([(x, -30), (x + 7, -31), (x - 4, -42)], 0.2, 1.6), "steel", add: 0.4);
            },
            TurretMarks = canvas =>
            {
                // Seven spikes leaning backwards, tallest in the middle. The division is in whole
                // numbers: x -20 gives a tip at -32 + 5 = -27, x 1 gives -32 + 0 = -32, and x 22
                // gives -27 again.
                for (int x = -20; x <= 22; x += 7) canvas.Put(Shape.Plate([(x, -19), (x + 7, -20), (x + 10, -32 + Math.Abs(x) / 4)], 0.2, 1.6), "steel", add: 0.4);
            },
        },
        ["no4"] = new("ink violet1-3", CarHulls.OldCar, TankTurrets.Cupola, MapTanks.OldCar,
            new("gun", "gun_short"), new("top", "machine_gun"), new("deck", "rockets"), new("back", "harpoon")) { Size = 0.62, TurretPaint = "brass", Armed = 3 },
        ["no5"] = new("bark1 sand1-5", TankHulls.Scaled, TankTurrets.Round, MapTanks.Scaled,
            new("gun", "gun_fat"), new("top", "machine_gun"), new("deck", "flame_gun"), new("back", "mortar")) { Armed = 3 },
        ["no6"] = new("sand1-6", TankHulls.Square, TankTurrets.Square, MapTanks.Square,
            new("gun", "gun_heavy"), new("top", "machine_gun"), new("back", "rockets"), new("deck", "mortar"))
        {
            Size = 0.7,
            HullMarks = canvas => Stripes(canvas, -22, 44, 12, -44, -30),
            TurretMarks = canvas => Stripes(canvas, -14, 20, 10, -21, -7),
        },
        ["tank_smzz"] = new("stone2-6", TankHulls.Ship, TankTurrets.Round, MapTanks.Ship,
            new("gun", "gun_long"), new("top", "machine_gun"), new("deck", "rockets"), new("gun2", "gun_short"), new("back", "dish")) { TurretPaint = "teal" },
        ["tank_xslm"] = new("rust1-5", TankHulls.Long, TankTurrets.Sharp, MapTanks.Long,
            new("gun", "gun_heavy"), new("top", "laser"), new("back", "rockets"), new("gun2", "gun_long"), new("deck", "mortar"))
        {
            // The sun that rises.
            TurretMarks = canvas => canvas.Type(10, -11, "..1../.111./11111", "rust5 rust6"),
        },
        ["tank_ltcj"] = new("ink blue1-4", TankHulls.Medium, TankTurrets.Sharp, MapTanks.Medium,
            new("gun", "gun_beam"), new("top", "laser"), new("back", "coil"), new("gun2", "gun_twin"), new("deck", "dish"))
        {
            TurretMarks = canvas => canvas.Type(14, -13, "..11/.11./1111/.11./11..", "rust5 rust6"),
        },
        ["taxi_01"] = new("sand2-4 rust6 sand7", CarHulls.Taxi, TankTurrets.Cupola, MapTanks.Taxi,
            new("gun", "gun_short"), new("top", "machine_gun")) { Size = 0.58 },
        ["taxi_02"] = new("sand2-4 rust6 sand7", CarHulls.SixWheels, TankTurrets.Round, MapTanks.SixWheels,
            new("gun", "gun_fat"), new("top", "machine_gun"))
        {
            Size = 0.62,
            HullMarks = canvas =>
            {
                // SixWheels is a plain hull without taxi marks, so band and sign are added here,
                // unlike for "taxi_01".
                canvas.Checkers(-52, 46, -31);
                // Midway between the two crates that the hull places at x 20 and 28.
                canvas.TaxiSign(24, -52);
            },
        },
        ["taxi_03"] = new("sand2-4 rust6 sand7", TankHulls.Medium, TankTurrets.Classic, MapTanks.Medium,
            new("gun", "gun_long"), new("top", "machine_gun"), new("back", "rockets"))
        {
            HullMarks = canvas => canvas.Checkers(-20, 12, -32),
            TurretMarks = canvas => canvas.TaxiSign(-7, -14),
        },
    };

    /// <summary>
    /// Draws a row of bent stripes, one every gap units from left up to, but not including, right.
    /// With -22, 44 and 12 they start at -22, -10, 2, 14, 26 and 38. A stripe reaches from x - 2 to
    /// x + 4, so a gap of 6 or less makes neighbours touch.
    /// </summary>
    static void Stripes(Canvas canvas, int left, int right, int gap, int top, int bottom)
    {
        // A stripe is 4 wide at the top, bends left at half height and runs out in a point at the
        // bottom. For top -44 and bottom -30 the bend is at -37; an odd sum would be rounded
        // towards zero. Shade gets a step of -3 and no colours.
        for (int x = left; x < right; x += gap)
            canvas.Shade(Shape.Plate([(x, top), (x + 4, top), (x + 1, (top + bottom) / 2), (x + 4, bottom), (x + 1, (top + bottom) / 2 + 2), (x - 2, (top + bottom) / 2)], 0.2), -3);
    }
}
