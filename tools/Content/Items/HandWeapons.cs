/*
 * Describes each hand weapon and dog-back weapon as a list of painted shapes, looked up by item
 * id. The table is built once when the class is initialised and draws nothing itself; a caller
 * walks the array in order and paints each part over the ones before it. Small helpers supply what
 * many weapons share, such as handles, stocks, grips, teeth, sparks and flames, while Crossbow and
 * Saddle return whole weapons. TankItems also reads the table and calls Spark. In these
 * coordinates x falls toward the muzzle and y grows downward, so a grip has positive y and a sight
 * negative y.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>
/// What people and dogs fight with, by item. All point to the left and are held at the origin, one unit for a pixel beside
/// somebody in battle. Parts stand from back to front: shape, paint, how much lighter.
/// </summary>
public static class HandWeapons
{
    /// <summary>
    /// The order inside an array is the order of painting, so moving a part changes what it hides:
    /// in ea_0015 the three knives come before the box that covers their back ends. Entries are set
    /// through the indexer, so a repeated id replaces the earlier entry without an error.
    /// Weapons.Parts runs while this initialiser runs, so the Weapons class has to be usable by
    /// then. The strings become Ramp values through an implicit conversion.
    /// </summary>
    public static readonly Dictionary<string, (Shape Shape, Ramp Ramp, double Add)[]> All = new()
    {
        // Blades and clubs.
        ["ea_0002"] = [(Limb(6, 0, 1.3, -14, 0, 1.3), "steel", 0.4), (Block(-15, -2, 3, 4, 0.3, 1), "rusty", 0.6)], // 钢管
        ["ea_0004"] = [Handle("wood"), (Plate([(-2, 1.4), (-14, 1.6), (-16, -1), (-13, -3.2), (-2, -1.6)], 0.2, 1.4), "steel", 0.6)], // 砍刀
        ["ea_0011"] = // 电棍
        [
            (Limb(6, 0, 1.6, -7, 0, 1.4), "gun", 0.2), (Block(-2, -2, 2, 4, 0.3, 1), "rust3-5", 0),
            (Limb(-8, -1.4, 0.6, -12, -1.8, 0.6), "brass", 0.8), (Limb(-8, 1.4, 0.6, -12, 1.8, 0.6), "brass", 0.8),
            (Spark(-13, 0, 3), "blue4 stone6", 0.6),
        ],
        ["ea_0013"] = // 军刀
        [
            Handle("gun"), (Plate([(-2, -2.6), (-1, -2.6), (0, 2.6), (-1, 2.8)], 0.5, 1), "brass", 0.6),
            (Plate([(-2, -1.3), (-9, -2), (-17, -5), (-10, 0.4), (-2, 1.3)], 0.2, 1.2), "steel", 1),
        ],
        ["ea_0021"] = // 电锯剑
        [
            (Plate([(-4, -2), (-15, -2), (-17, 0), (-15, 2), (-4, 2)], 0.3, 1.2), "steel", 0.4),
            (Teeth(-15, -4, -2.6, -1).And(Teeth(-15, -4, 2.6, 1)), "stone4-6", 0.4), (Block(-5, -3, 8, 6.4, 0.6, 1.6), "rust1-5", 0.2),
            (Limb(3, -2, 1, 7, 1, 1), "gun", 0.6),
        ],
        ["ea_0024"] = // 陨铁刀
        [
            Handle("gun"), (Block(-2.4, -2.8, 1.8, 5.6, 0.4, 1), "brass", 0.4),
            (Plate([(-2, -1.9), (-13, -2.6), (-18, 0.6), (-12, 2), (-2, 1.7)], 0.2, 1.6), "ink violet1-4", 0.5),
            (Limb(-4, 0, 0.5, -13, -0.4, 0.5), "violet4 stone6", 0.6),
        ],
        ["ea_0030"] = // 沙鳍刀
        [
            Handle("brick"), (Plate([(-1, 1.6), (-14, 1.4), (-17, -5), (-9, -3), (-5, -2), (-1, -1.6)], 0.3, 1.8), "sand2-7", 0),
            (Teeth(-12, -2, 2.2, 1), "bone", 0.6),
        ],
        ["ea_0017"] = // 动力斧
        [
            (Limb(8, 0, 1.1, -10, 0, 1.1), "wood", 0.6), (Plate([(-9, -1), (-7, -8), (-13, -8), (-15, -2), (-14, 3), (-9, 2)], 0.3, 2), "steel", 0.4),
            (Block(-8, -2.4, 6, 4.6, 0.5, 1.4), "rust1-5", 0.2),
        ],
        ["ea_0007"] = // 回旋镖
        [
            (Plate([(6, 5), (-1, -6), (-4, -7), (-13, -2), (-12, 0), (-3, -3), (3, 6)], 0.6, 1.6), "wood", 0.6),
            (Plate([(-9, -4), (-7, -5), (-6, -2.4), (-8, -1.6)], 0.1, 0.6), "rust3-4", 0),
        ],
        ["ea_0009"] = Weapons.Parts("wrench"), // 扳手
        ["ea_0001"] = Weapons.Parts("slingshot"), // 弹弓
        ["ea_0015"] = // 飞刀匣
        [
            (Knife(-4), "steel", 0.6), (Knife(0), "steel", 0.8), (Knife(4), "steel", 0.6), (Block(-4, -6, 9, 12, 0.6, 1.6), "wood", 0),
            (Block(-4, -1.4, 9, 2.8, 0.1, 0.6), "rust2-4", 0),
        ],

        // Guns.
        ["ea_0003"] = // 土火枪
        [
            Stock("wood"), (Limb(0, -0.6, 1.7, -12, -0.6, 1.7), "rusty", 0.6), (Block(-9, -2.8, 2.4, 4.4, 0.3, 0.8), "sand5-7", 0),
            (Limb(1, -3, 0.8, 2.6, -4.6, 0.8), "steel", 0.6),
        ],
        ["ea_0005"] = // 激光笔枪
        [
            Grip("gun"), (Block(-4, -2.4, 9, 4, 0.4, 1.4), "steel", 0.2), (Limb(-4, -0.8, 1, -12, -0.8, 1), "rust2-5", 0.2),
            (Ball(-13, -0.8, 1.5), "rust4 rust6 stone6", 0.6),
        ],
        ["ea_0006"] = // 霰弹枪
        [
            Stock("wood"), (Limb(2, 0.6, 1.2, -14, 0.6, 1.2), "gun", 0.6), (Limb(2, -1.5, 1.2, -14, -1.5, 1.2), "gun", 1),
            (Block(-8, -0.4, 6, 3, 0.4, 1), "wood", 0.2),
        ],
        ["ea_0010"] = // 长枪
        [
            Stock("wood"), (Limb(2, -0.6, 0.9, -18, -0.6, 0.8), "gun", 0.8), (Block(-9, -0.4, 10, 2.4, 0.3, 1), "wood", 0.4),
            (Limb(0, -3, 1.1, -5, -3, 1.1), "brass", 0),
        ],
        ["ea_0012"] = // 突击步枪
        [
            Stock("gun"), (Limb(0, -0.8, 0.9, -15, -0.8, 0.9), "gun", 1), (Plate([(-4, 1), (-1, 1), (-2.6, 7), (-5.6, 6.4)], 0.3, 1.2), "steel", 0),
            Grip("wood"), (Block(-7, -2.6, 10, 4, 0.3, 1.2), "gun", 0.4), (Block(-12, -2.2, 4, 3, 0.2, 1), "wood", 0.4),
        ],
        ["ea_0016"] = // 反器材枪
        [
            Stock("olive1-5"), (Limb(0, -0.6, 1.3, -19, -0.6, 1.2), "gun", 0.8), (Block(-22, -2.6, 4, 4, 0.2, 1), "gun", 0.4),
            (Limb(-11, 1, 0.7, -13, 6, 0.6).And(Limb(-11, 1, 0.7, -8, 6, 0.6)), "gun", 0.6), (Block(-8, -2.2, 11, 4.2, 0.4, 1.4), "olive1-5", 0.2),
            (Limb(1, -4.4, 1.4, -6, -4.4, 1.6), "gun", 0.4), (Ball(-7, -4.4, 1.2), "teal4-5", 0),
        ],
        ["ea_0023"] = // 转管机枪
        [
            (Limb(-3, -2.2, 1, -15, -2.2, 1), "gun", 0.8), (Limb(-3, 2, 1, -15, 2, 1), "gun", 0.2), (Limb(-3, 0, 1.1, -16, 0, 1.1), "gun", 1.2),
            (Block(-13, -3.6, 2, 7.2, 0.4, 1), "steel", 0.6), (Block(-4, -4, 10, 8, 1, 2), "olive1-5", 0.2), (Limb(1, -4, 1, 5, -7, 1), "gun", 0.8),
            (Block(-1, 4, 5, 4, 0.3, 1.2), "rust2-5", 0),
        ],
        ["ea_0020"] = // 磁轨枪
        [
            Stock("gun"), (Block(-18, -3, 18, 2, 0.2, 0.9), "steel", 0.8), (Block(-18, 1, 18, 2, 0.2, 0.9), "steel", 0.2),
            (Limb(-3, 0, 0.8, -17, 0, 0.8), "blue3-4 stone6", 1), (Block(-5, -3.6, 9, 7.2, 0.6, 1.8), "blue1-3", 0),
        ],
        ["ea_0025"] = // 电弧枪
        [
            Grip("gun"), (Block(-4, -3, 9, 6, 0.8, 1.8), "teal1-4", 0.2), (Limb(-4, 0, 1, -13, 0, 1), "steel", 0.6),
            (Ring(-7).And(Ring(-10)), "brass", 0.4), (Ball(-15, 0, 2.6), "blue2-4 stone6", 0.4), (Spark(-16, -4, 2.4), "blue4 stone6", 0.8),
        ],
        ["ea_wb_luminous_pulse"] = // 流光脉冲炮
        [
            Stock("gun"), (Block(-6, -3.6, 11, 7, 1.2, 2), "stone3-6", 0), (Limb(-6, 0, 2.2, -15, 0, 2.8), "teal2-5", 0.4),
            (Ball(-16, 0, 2.4), "teal5 stone6", 0.8), (Limb(-4, -0.6, 0.8, 3, -0.6, 0.8), "teal4-5 stone6", 0.8),
        ],
        ["ea_wb_residue_electric"] = // 残念电击枪
        [
            Grip("gun"), (Block(-4, -3, 9, 6, 0.8, 1.8), "ink violet1-3", 0.2), (Limb(-4, 0, 1, -13, 0, 1), "steel", 0.2),
            (Ring(-7).And(Ring(-10)), "violet3-4", 0.4), (Ball(-15, 0, 2.6), "violet2-4 stone6", 0.4), (Spark(-16, -4, 2.4), "violet4 stone6", 0.8),
        ],

        // Fire, cold, gas and noise.
        ["ea_0008"] = // 喷灯枪
        [
            (Block(-1, 0, 5, 9, 1.2, 2), "blue1-4", 0.2), (Limb(2, -1, 1.4, -8, -1, 1.2), "brass", 0.2), (Block(-10, -3, 3, 4, 0.3, 1), "gun", 0.6),
            (Flame(-11, -1, 5), "rust4-6 stone6", 0),
        ],
        ["ea_0022"] = // 火焰喷射器
        [
            (Limb(6, 3, 2.8, -3, 3, 2.8), "rust1-5", 0.2), (Limb(5, -2, 1.2, -11, -2, 1.2), "gun", 0.6),
            (Plate([(-10, -4.4), (-14, -4.8), (-14, 0.8), (-10, 0.4)], 0.2, 1), "steel", 0.4), (Flame(-14, -2, 8), "rust4-6 stone6", 0),
        ],
        ["ea_0018"] = // 冷气枪
        [
            (Limb(5, 3.4, 2.6, -2, 3.4, 2.6), "blue2-4 stone6", 0), Grip("gun"), (Limb(4, -1, 1.8, -9, -1, 1.8), "stone3-6", 0),
            (Plate([(-9, -3.4), (-14, -4.4), (-14, 2.4), (-9, 1.4)], 0.2, 1.4), "blue2-4", 0.2), (Spark(-16.5, -1, 2.6), "blue4 stone6", 0.8),
        ],
        ["ea_0019"] = // 声纳枪
        [
            Grip("gun"), (Block(-3, -2.4, 8, 5, 0.6, 1.6), "violet1-3", 0.2), (Limb(-3, 0, 1.2, -7, 0, 1.2), "steel", 0.6),
            (Plate([(-6, -2), (-12, -7), (-13, -6), (-13, 6), (-12, 7), (-6, 2)], 0.4, 2.4), "steel", 0.2), (Ball(-12, 0, 1.8), "violet3-4", 0.6),
        ],
        ["ea_0014"] = Crossbow("wood", "acid1-3"), // 毒气弩
        ["ea_wb_residue_gas"] = Crossbow("ink violet1-3", "acid1-3"), // 残念怨毒弩
        ["ea_0026"] = // 肩扛火箭
        [
            (Limb(9, 0, 2, -9, 0, 2), "olive1-5", 0.2), (Plate([(8, -2), (12, -3.6), (12, 3.6), (8, 2)], 0.2, 1.4), "gun", 0.4),
            (Plate([(-9, -2.6), (-13, -3.6), (-18, 0), (-13, 3.6), (-9, 2.6)], 0.4, 2.4), "rust1-5", 0.2), Grip("gun"),
            (Block(-5, -4.6, 3, 2.6, 0.2, 0.8), "gun", 0.8),
        ],

        // On a dog's back.
        ["ea_0101"] = Saddle("sand1-4", [.. Weapons.Parts("slingshot").Select(part => (part.Item1.At(0, -4, 40), part.Item2, part.Item3))]), // 狗用弹弓
        ["ea_0102"] = Saddle("olive1-4", (Limb(0, -4, 1, -14, -4, 1), "gun", 1), (Block(-5, -6.4, 11, 5, 0.4, 1.4), "gun", 0.4)), // 背负机枪
        ["ea_0103"] = Saddle("sand1-4", (Limb(0, -4.4, 1.8, -12, -4.4, 1.8), "gun", 0.8), (Block(-14, -7, 3, 5.2, 0.3, 1), "gun", 0.4), (Block(-4, -8, 10, 7, 1, 2), "olive1-5", 0.2)), // 背负小炮
        ["ea_0104"] = Saddle("olive1-4", (Limb(6, -5, 1.8, -8, -5, 1.8), "stone3-6", 0), (Plate([(-8, -7), (-14, -5), (-8, -3)], 0.2, 1.4), "rust2-5", 0.2), (Plate([(4, -6), (9, -9), (8, -5), (9, -1), (4, -4)], 0.2, 1), "rust2-5", 0)), // 背负导弹
        ["ea_0105"] = Saddle("stone1-4", (Limb(5, -4.6, 3.2, -3, -4.6, 3.2), "blue2-4 stone6", 0), (Limb(-6, -4.6, 1, -11, -4.6, 1.6), "steel", 0.8), (Spark(-14, -4.6, 2.6), "blue4 stone6", 0.8)), // 背负冷气罐
        ["ea_0106"] = Saddle("stone1-4", (Limb(5, -4.6, 3.2, -3, -4.6, 3.2), "rust1-5", 0.2), (Limb(-6, -4.6, 1, -10, -4.6, 1.6), "steel", 0.8), (Flame(-11, -4.6, 6), "rust4-6 stone6", 0)), // 背负喷火罐
        ["ea_0107"] = Saddle("olive1-4", (Limb(0, -6.4, 1.1, -15, -6.4, 1.1), "gun", 1), (Limb(0, -3, 1.1, -15, -3, 1.1), "gun", 0.6), (Block(-13, -8, 2, 6.6, 0.3, 0.8), "steel", 0.6), (Block(-5, -8.4, 11, 8, 0.8, 2), "steel", 0.2)), // 背负机炮
        ["ea_0108"] = Saddle("rust1-4", (Limb(0, -5.4, 2.4, -13, -5.4, 2.2), "gun", 0.8), (Block(-17, -8.6, 4.4, 6.4, 0.3, 1.2), "gun", 0.4), (Block(-5, -10, 12, 9.4, 1.2, 2.4), "teal1-4", 0.2)), // 背负重炮
        ["ea_wb_residue_sonic_dog"] = Saddle("ink violet1-3", (Plate([(2, -6.4), (-9, -11), (-11, -10), (-11, 0), (-9, 1), (2, -3.4)], 0.4, 2.4), "violet1-4", 0.2), (Ball(-10, -5, 1.8), "violet4 stone6", 0.4), (Block(0, -8, 6, 6, 0.6, 1.6), "steel", 0.2)), // 残念兽吼放大器
    };

    /// <summary>
    /// Covers x 6 to -1, so the hand at the origin closes round it. Put it before the blade: the
    /// blades start at x -2 or -1, and painting them later hides the joint.
    /// </summary>
    static (Shape, Ramp, double) Handle(Ramp ramp) => (Limb(6, 0, 1.3, -1, 0, 1.2), ramp, 0.4);

    /// <summary>
    /// Lies wholly behind the hand, from x 1 to 10, and widens from 2.8 high at the front (-1.6 to
    /// 1.2) to 4.8 at the shoulder (-3 to 1.8). Each gun that uses it lists it first, so the barrel
    /// or body painted later covers its front end.
    /// </summary>
    static (Shape, Ramp, double) Stock(Ramp ramp) => (Plate([(10, 1.8), (1, 1.2), (1, -1.6), (10, -3)], 0.3, 1.6), ramp, 0.2);

    /// <summary>
    /// Hangs under the weapon from y 1 down to about 6.4 and leans back toward x 5.4. Its top edge
    /// at y 1 reaches into the usual body or barrel, so no gap shows whichever of the two is
    /// painted first.
    /// </summary>
    static (Shape, Ramp, double) Grip(Ramp ramp) => (Plate([(1, 1), (4, 1), (5.4, 6), (2.6, 6.4)], 0.3, 1.2), ramp, 0.4);

    /// <summary>
    /// The order matters beyond this class: the mounted crossbow in TankItems takes the first four
    /// parts, which are stock, bow, string and tiller, and so leaves off the bolt head and the
    /// poison flask. Keep those four in front when adding parts. The bow is two limbs meeting at
    /// (-13, 0), and the string runs from both tips, (-10, -7) and (-10, 7), back to (-2, 0), which
    /// is the drawn position. Only wood and poison vary between the two crossbows.
    /// </summary>
    static (Shape, Ramp, double)[] Crossbow(Ramp wood, Ramp poison) =>
    [
        Stock(wood), (Limb(-10, -7, 0.8, -13, 0, 1).And(Limb(-13, 0, 1, -10, 7, 0.8)), "steel", 0.6), (Limb(-10, -7, 0.4, -2, 0, 0.4).And(Limb(-10, 7, 0.4, -2, 0, 0.4)), "stone5-6", 0),
        (Limb(2, 0, 1.4, -12, 0, 1.2), wood, 0.4), (Plate([(-12, -1.6), (-18, 0), (-12, 1.6)], 0.2, 1), "steel", 0.8), (Ball(-4, -1, 2.6, 2), poison, 0.4),
    ];

    /// <summary>The load lies on a cloth that hangs down on both sides.</summary>
    static (Shape, Ramp, double)[] Saddle(Ramp cloth, params (Shape, Ramp, double)[] load) =>
        [.. load, (Plate([(-7, -0.8), (7, -0.8), (9, 2), (9.4, 7), (5, 7.4), (3.4, 3.4), (-3.4, 3.4), (-5, 7.4), (-9.4, 7), (-9, 2)], 0.6, 1.8), cloth, 0.3)];

    /// <summary>
    /// The y given is the middle of the blade, which is 2.2 high at its back end. The back at x -3
    /// lies inside the box of ea_0015, which starts at x -4, so about 12 units of blade stay
    /// visible up to the point at x -16.
    /// </summary>
    static Shape Knife(double y) => Plate([(-3, y - 1.1), (-13, y - 1), (-16, y + 0.4), (-3, y + 1.1)], 0.1, 1);

    /// <summary>
    /// Here x is the left edge of the ring, not its middle: Ring(-7) covers -7 to -5.6. It is
    /// centred on y 0 and reaches 2.6 each way, so on a barrel of radius 1 it stands out by 1.6
    /// above and below. It fits only barrels that lie on y 0.
    /// </summary>
    static Shape Ring(double x) => Block(x, -2.6, 1.4, 5.2, 0.5, 1);

    /// <summary>
    /// Sets a row of triangles along the line y, one every 3 units with a base of 2. The sign of
    /// down chooses the side: 1 points them down, -1 up, each 1.6 long. Teeth(-15, -4, -2.6, -1)
    /// gives teeth at -15, -12, -9 and -6 with their points at y -4.2. The result is a single
    /// shape, so the caller paints the whole row with one ramp.
    /// </summary>
    static Shape Teeth(double from, double to, double y, int down)
    {
        // The first tooth is made outside the loop because And needs a shape to start from; there
        // is therefore a tooth even when from is not below to.
        Shape teeth = Plate([(from, y), (from + 2, y), (from + 1, y + down * 1.6)], 0.1, 0.8);
        // The limit applies to where a tooth starts, not where it ends. Teeth(-12, -2, 2.2, 1)
        // still adds one at -3, and that one reaches to -1, past the given end.
        for (double x = from + 3; x < to; x += 3) teeth = teeth.And(Plate([(x, y), (x + 2, y), (x + 1, y + down * 1.6)], 0.1, 0.8));
        return teeth;
    }

    /// <summary>
    /// Built round the origin and moved as a whole by At at the end, so both arms and the core stay
    /// together. Size is the reach of each arm from the middle: 2.4 gives a cross 4.8 wide, before
    /// the thickness of its ends. The core keeps its radius of 1.2 at every size, so a size near
    /// that would hide the arms. It is public because Supplies and TankItems draw it as well.
    /// </summary>
    public static Shape Spark(double x, double y, double size) =>
        Limb(-size, 0, 0.5, size, 0, 0.5).And(Limb(0, -size, 0.5, 0, size, 0.5)).And(Ball(0, 0, 1.2)).At(x, y);

    /// <summary>
    /// The point (x, y) is the mouth of the nozzle, and the flame runs left from there. Length
    /// stretches it only sideways; the height stays about 4.8 at the thickest place. Flame(-14, -2,
    /// 8) starts 2.4 high at x -14, swells near -17 to -18 and ends in a tip at (-22, -2.6). The
    /// tip lies 0.6 above the nozzle, so the flame rises slightly.
    /// </summary>
    static Shape Flame(double x, double y, double length) =>
        Lump([(x, y - 1.2), (x - length * 0.4, y - 2.6), (x - length, y - 0.6), (x - length * 0.5, y + 2.2), (x, y + 1.2)], 0.5, 2, 1);
}
