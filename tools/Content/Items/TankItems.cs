/*
 * Maps the id of each tank part, shell and tank tool to an action that paints its icon. Families
 * that differ only by numbers and paint come from factories such as Gun, MachineGun, Engine, Shell
 * and Plates, which return an action holding their arguments; the others are written out as
 * lambdas. Weapons are described pointing left round the origin, as in HandWeapons, and Slanted
 * turns and places them, usually after Mount has painted the stand. Later calls on the canvas
 * cover earlier ones, so stands come before weapons and housings before screens and lamps.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Guns, engines, computers and plates of tanks. A larger calibre has a thicker barrel, a better engine more cylinders.</summary>
public static class TankItems
{
    /// <summary>
    /// Building the table runs the factories but paints nothing. Ramp names passed to a factory are
    /// converted while the table is built, those inside a lambda only when the icon is painted. A
    /// repeated id replaces the earlier entry without an error.
    /// </summary>
    public static readonly Dictionary<string, Action<Canvas>> All = new()
    {
        // Main guns: barrels, thickness, length, paint of the cradle.
        ["ta_0001"] = Gun(1, 1.3, 11, "olive1-5"), // 37毫米炮
        ["ta_0013"] = c => // 土造迫击炮
        {
            // The two legs meet at (9, 9), where the barrel painted next hides the joint. The base
            // board comes last and covers their feet at y 16.
            c.Put(Limb(4, 16, 1, 9, 9, 1).And(Limb(14, 16, 1, 9, 9, 1)), "wood", 0.2);
            c.Put(Limb(13, 13, 3, 5, 3, 3), "rusty", 0.6);
            c.Put(Ball(4.6, 2.6, 2.6, 1.8, 40), "ink");
            c.Put(Block(2, 15.6, 15, 2.6, 0.5, 1), "wood", 0.2);
        },
        ["ta_0002"] = Gun(1, 1.6, 12, "olive1-5", brake: true), // 45毫米炮
        ["ta_0003"] = Gun(1, 1.5, 16, "sand2-6", brake: true), // 57毫米长管
        ["ta_0004"] = Gun(1, 2.1, 12, "sand2-6"), // 75毫米炮
        ["ta_0005"] = Gun(2, 1.4, 13, "olive1-5"), // 双联40炮
        ["ta_0006"] = Gun(1, 2.3, 14, "bark1 rust1-4", brake: true), // 88毫米炮
        ["ta_0007"] = Gun(3, 1.2, 13, "bark1 rust1-4"), // 三联速射炮
        ["ta_0008"] = Gun(1, 2.6, 14, "ink teal1-4", brake: true, sleeve: true), // 105毫米炮
        ["ta_0009"] = Gun(2, 1.9, 14, "ink teal1-4", brake: true), // 105连装炮
        ["ta_0010"] = Gun(1, 2.9, 15, "ink blue1-3", sleeve: true), // 120滑膛炮
        ["ta_0011"] = Gun(3, 1.6, 14, "blue2-4 stone6"), // 霜野旋炮
        ["ta_shop_125"] = Gun(1, 3, 16, "rust2-6", brake: true, sleeve: true), // 125加农炮
        ["ta_0012"] = Gun(1, 3.3, 16, "violet1-4", brake: true, sleeve: true), // 140毫米炮
        ["lqc_pao815"] = Gun(1, 3.6, 16, "rust1-6", brake: true, sleeve: true, glow: "rust5-6 stone6"), // 815炮
        ["ta_wb_residue_electric"] = Gun(1, 2.8, 15, "ink violet1-3", sleeve: true, glow: "violet3-4 stone6"), // 残念雷击炮

        // Second guns.
        ["tb_0001"] = MachineGun(1, 0.9, "gun"), // 7毫米机枪
        ["tb_0002"] = MachineGun(1, 1.2, "olive1-5"), // 12毫米机枪
        ["tb_0011"] = c => { MachineGun(1, 2, "ink blue1-3")(c); c.Put(Limb(13, 17, 0.8, 18, 18, 0.8), "rust2-4", 0.2); }, // 水冷机枪
        ["tb_0003"] = MachineGun(1, 1.5, "sand2-6"), // 20毫米机炮
        ["tb_0005"] = MachineGun(2, 1.2, "sand2-6"), // 25毫米机炮
        ["tb_0007"] = MachineGun(2, 1.5, "ink teal1-4"), // 30毫米机炮
        ["tb_0008"] = MachineGun(2, 1.8, "bark1 rust1-4"), // 40毫米扫射炮
        ["tb_0009"] = MachineGun(4, 1, "violet1-4"), // 加特林二号
        ["tb_0010"] = c => Slanted(c, [.. HandWeapons.All["ea_0014"].Take(4)]), // 车载弩
        ["tb_0004"] = c => { Mount(c, "ink teal1-4"); Slanted(c, [Harpoon(-2.6), Tip(-2.6), Harpoon(2.6), Tip(2.6)]); }, // 双管鱼枪
        ["tb_0006"] = c => // 车载火焰枪
        {
            Mount(c, "bark1 rust1-4");
            // The parts run from tank to nozzle to flame, each painted over the end of the one
            // before. All are given along y 0, and Slanted turns them together, so the flame stays
            // in line with the nozzle.
            Slanted(c, [(Limb(4, 0, 2.4, -6, 0, 1.6), "rust1-5", 0.2), (Block(-9, -2.4, 3, 4.8, 0.3, 1), "gun", 0.6), (Lump([(-9, -1.6), (-13, -2.8), (-17, 0), (-13, 2.6), (-9, 1.6)], 0.4, 2, 1), "rust4-6 stone6", 0)]);
        },
        ["tb_0012"] = c => // 激光点射器
        {
            Mount(c, "ink blue1-3");
            // The beam is a limb only 0.6 thick that starts at x -9, inside the lens at -8 with
            // its radius of 2.2, so it seems to come out of the glass.
            Slanted(c, [(Limb(5, 0, 2.6, -6, 0, 2), "stone3-6", 0), (Ball(-8, 0, 2.2), "rust3-6 stone6", 0.6), (Limb(-9, 0, 0.6, -16, 0, 0.5), "rust4 rust6", 1)]);
        },
        ["tb_shop_thunder"] = c => // 雷神副炮
        {
            Mount(c, "violet1-3");
            // The cast to Ramp is needed because Select has no target type: without it the tuple
            // would hold a string and could not be spread into this array. The three coils sit 3
            // units apart along the rod, and the ball covers the rod's end.
            Slanted(c, [(Limb(4, 0, 1.2, -9, 0, 1.2), "gun", 0.6), .. new[] { -7, -4, -1 }.Select(x => (Block(x, -3, 1.6, 6, 0.6, 1), (Ramp)"brass", 0.4)), (Ball(-11, 0, 3), "blue3-4 stone6", 0.4), (HandWeapons.Spark(-14, -4, 2.4), "rust6 stone6", 0.6)]);
        },
        ["tb_wb_sonic"] = c => // 定向高分贝喇叭
        {
            Mount(c, "gun");
            Slanted(c, [(Plate([(5, -2), (-5, -7), (-7, -6), (-7, 6), (-5, 7), (5, 2)], 0.4, 3), "violet1-4", 0.2), (Ball(-6, 0, 2), "violet4 stone6", 0.4)]);
        },

        // Special weapons.
        ["tc_0010"] = c => // 二踢脚发射筒
        {
            Mount(c, "wood");
            // The tube further right and lower is painted second and stands in front. Its fuse is
            // painted in the same pass, so each fuse belongs to the depth of its own tube.
            foreach (var (x, y) in new[] { (7, 4), (12, 6) })
            {
                c.Put(Limb(x, y, 2.2, x + 3, y + 9, 2.2), "rust1-5", 0.2);
                c.Put(Limb(x - 0.4, y - 2, 0.6, x - 1.6, y - 5, 0.5), "sand6-7");
            }
        },
        ["tc_0002"] = c => // 喷火管
        {
            c.Put(Limb(14, 8, 3.4, 14, 15, 3.4), "rust1-5", 0.2);
            c.Put(Limb(11, 12, 1.2, 4, 8, 1.4), "steel", 0.4);
            c.Put(Lump([(4, 6), (1, 3), (-2, 4), (-2, 8), (2, 9.4)], 0.6, 2.4, 1), "rust4-6 stone6");
        },
        ["tc_0001"] = c => { Mount(c, "olive1-5"); Missile(c, 9, 8, 1.15, "stone3-6"); }, // ATM
        ["tc_0006"] = c => { Mount(c, "ink teal1-4"); Missile(c, 12, 6, 0.95, "stone3-6"); Missile(c, 8, 11, 0.95, "stone3-6"); }, // 双联ATM
        ["tc_0004"] = c => // 犀牛导弹
        {
            Mount(c, "sand2-6");
            // The same missile as in the other launchers, but enlarged to 1.4. The horn that
            // follows is given in canvas coordinates, so it does not move or grow with the missile
            // and has to be adjusted by hand if these numbers change.
            Missile(c, 9, 8, 1.4, "dusk stone1-4");
            c.Put(Plate([(4, 0), (7, 4), (3.6, 4.6)], 0.3, 1.2), "bone", 0.6);
        },
        ["tc_0009"] = c => // 全套烟花
        {
            Box(c, "rust1-5");
            // Each rocket has a stick from y + 5 up to y and a star one unit above it. For (4, 6)
            // the stick ends at y 11, just below the top of the box at y 10; painted after the
            // box, it stands before its edge.
            foreach (var (x, y, color) in new[] { (4, 6, "rust6"), (10, 3, "acid2"), (16, 6, "violet4") })
            {
                c.Put(Limb(x, y + 5, 0.6, x, y, 0.6), "sand5-6");
                c.Put(HandWeapons.Spark(x, y - 1, 2.6), color, 0);
            }
        },
        ["tc_0003"] = c => // 电光炮
        {
            Mount(c, "ink blue1-3");
            c.Put(Limb(10, 14, 1.4, 10, 6, 1.4), "steel", 0.4);
            // The rings are painted after the rod and before the ball, so they go round the rod
            // while the ball caps its upper end.
            foreach (int y in new[] { 8, 11 }) c.Put(Block(6.6, y, 7, 1.8, 0.8, 1), "brass", 0.4);
            c.Put(Ball(10, 4, 3.4), "blue2-4 stone6", 0.4);
        },
        ["tc_0008"] = c => // 激光切割头
        {
            Mount(c, "rust3-6");
            c.Put(Block(6, 4, 11, 8, 0.8, 2.4), "stone3-6", 0);
            c.Put(Limb(6, 8, 2.6, 3, 8, 1.6), "gun", 0.6);
            c.Put(Limb(1, 8, 0.7, -3, 8, 0.5), "rust4 rust6 stone6", 0.8);
            c.Fill(Block(9, 6, 5, 2), "rust4");
        },
        ["tc_0011"] = c => // 广场舞音箱
        {
            c.Put(Block(2, 1, 16, 18, 0.8, 2), "wood", 0);
            // A disc capped at 1.4 forms the frame of the speaker, and the small uncapped ball in
            // it the cone. The upper speaker has a frame only.
            c.Put(Ball(10, 13, 4.6).AtMost(1.4), "gun", 0.6);
            c.Put(Ball(10, 13, 1.8), "violet3-4", 0.4);
            c.Put(Ball(10, 5, 2.6).AtMost(1), "gun", 0.6);
        },
        ["tc_0005"] = c => // 毒气桶发射器
        {
            Mount(c, "olive1-5");
            c.Put(Limb(8, 6, 4.4, 13, 10, 4.4), "ink acid1-3", 0);
            c.Put(Limb(8.6, 2, 0.8, 4, 8.6, 0.8), "gun", 0.8);
            c.Type(9, 7, "1.1/.../.1.", "ink ink");
        },
        ["tc_0007"] = c => // 制冷炮
        {
            Mount(c, "stone2-5");
            // The funnel's narrow edge at x -3 reaches from -2 to 2, inside the tank's end of
            // radius 2.6, so the two join without a gap. The spark lies beyond the wide mouth at x
            // -8.
            Slanted(c, [(Limb(5, 0, 3.4, -3, 0, 2.6), "blue2-4 stone6", 0), (Plate([(-3, -2), (-8, -4.4), (-8, 4.4), (-3, 2)], 0.4, 2), "steel", 0.4), (HandWeapons.Spark(-11, 0, 3), "blue4 stone6", 0.8)]);
        },
        ["tc_0012"] = c => // 液氮喷罐
        {
            c.Put(Limb(7, 6, 3.6, 7, 15, 3.6), "stone3-6", 0);
            c.Put(Limb(14, 6, 3.6, 14, 15, 3.6), "blue2-4 stone6", 0);
            c.Put(Limb(7, 2, 0.9, 14, 2, 0.9), "brass", 0.4);
            c.Put(HandWeapons.Spark(10.5, 10, 2.4), "blue4 stone6", 0.8);
        },
        ["se_wb_residue_ice"] = c => // 残念冷凝器
        {
            Mount(c, "ink violet1-3");
            c.Put(Block(4, 3, 13, 10, 1, 2.4), "violet1-4", 0);
            c.Put(HandWeapons.Spark(10.5, 8, 3.6), "blue4 stone6", 0.8);
        },
        ["se_wb_old_laser"] = c => // 陈旧的激光发射器
        {
            Mount(c, "rusty");
            c.Put(Limb(15, 10, 3, 6, 6, 2.4), "rusty", 0.6);
            c.Put(Ball(4, 5, 2.4), "teal4-5 stone6", 0.4);
        },

        // Engines: cylinders, paint.
        ["te_0010"] = Engine(1, "rust1-5"), ["te_0001"] = Engine(1, "olive2-5"), ["te_0002"] = Engine(2, "gun", isBent: true), ["te_0003"] = Engine(2, "rust1-5"),
        ["te_0004"] = Engine(3, "rust1-5"), ["te_0005"] = Engine(3, "ink teal1-4", turbo: true), ["te_0011"] = Engine(1, "acid1-3"), ["te_0012"] = Engine(2, "rust2-5", turbo: true),
        ["te_0013"] = Engine(3, "ink blue1-3", turbo: true), ["te_0031"] = Engine(4, "olive1-5"), ["te_0032"] = Engine(4, "bark1 rust1-4", turbo: true), ["te_0033"] = Engine(4, "ink dusk stone1-3", turbo: true),
        ["te_0040"] = Engine(2, "blue1-4"), ["te_0041"] = Engine(3, "rust3-6 sand7", isBent: true, turbo: true), ["te_0042"] = Engine(2, "sand2-6", isBent: true), ["te_0050"] = Engine(3, "stone2-6", turbo: true),
        ["te_0051"] = Engine(4, "stone2-6", turbo: true, glow: "blue4"), ["te_0052"] = Engine(4, "stone2-6", turbo: true, glow: "rust6"),

        // Computers: whatever can count.
        ["td_0010"] = c => // 算盘
        {
            c.Put(Block(1, 3, 18, 14, 0.4, 1.6), "wood", 0.2);
            c.Fill(Block(3, 5, 14, 10), "bark1");
            foreach (int x in new[] { 5, 9, 13 })
            {
                // The rod is painted before its beads, which would otherwise have a line across
                // them.
                c.Stroke(x, 5, x, 14, "sand5");
                // The remainder of x by 4 is 1 for 5, 9 and 13, so the top bead lies at y 7 on
                // each rod. The half added to x centres the bead on a stroke one pixel wide.
                foreach (int y in new[] { 6 + x % 4, 10, 13 }) c.Put(Ball(x + 0.5, y, 1.6, 1.2), "rust2-5", 0.4);
            }
        },
        ["td_0001"] = c => // 旧收音机
        {
            c.Put(Limb(15, 5, 0.5, 18, -2, 0.5), "steel", 1);
            c.Put(Block(1, 5, 18, 12, 1.4, 2), "wood", 0.2);
            c.Put(Ball(6.6, 11, 3.6).AtMost(1), "sand4-6", 0.2);
            c.Put(Block(12, 7, 5, 3, 0.2, 0.6), "rust5-6");
            c.Put(Ball(14.4, 13.4, 1.6), "brass", 0.4);
        },
        ["td_0002"] = c => // 出租车计价器
        {
            Housing(c, "dusk stone1-3");
            c.Fill(Block(3, 5, 14, 5), "ink");
            c.Type(4, 6, "1.11.111/1.1..1.1/1.11.111", "rust4");
            c.Put(Block(4, 12, 4, 3, 0.3, 0.8), "rust2-5");
            c.Put(Block(11, 12, 4, 3, 0.3, 0.8), "olive3-5");
        },
        ["td_0003"] = c => // 点钞机
        {
            // The banknotes reach down to y 8, but the housing starts at y 3 and is painted over
            // them, so only a strip sticks out at the top. The call to Housing has to stay second.
            c.Put(Plate([(5, 1), (15, 1), (16, 8), (4, 8)], 0.2, 1), "olive4-6 sand7", 0.2);
            Housing(c, "blue1-4");
            c.Fill(Block(4, 8, 12, 2), "ink");
            c.Type(5, 12, "111.11", "rust6");
        },
        ["td_0004"] = c => { Housing(c, "olive1-5"); Screen(c, "acid1-2"); }, // 军用计算机
        ["td_0011"] = Board("olive1-4", "rust4"), // 售货机主板
        ["td_0005"] = c => // 二门控制器
        {
            Housing(c, "bark1 rust1-4");
            // Each dial is finished, disc and then lit button, before the next one starts. They
            // lie at equal distances from the middle of the housing at x 10.
            foreach (int x in new[] { 6, 14 }) { c.Put(Ball(x, 10, 2.8).AtMost(1), "steel", 0.4); c.Put(Ball(x, 10, 1.2), "rust6 stone6", 0.4); }
        },
        ["td_0006"] = c => // 雷达站残件
        {
            c.Put(Plate([(8, 12), (12, 12), (14, 19), (6, 19)], 0.4, 1.4), "gun", 0.4);
            // A flattened ball turned by -24 degrees and capped at 2.4 gives a tilted dish. It
            // covers the top of the foot, and the feed painted next starts at its centre.
            c.Put(Ball(10, 8, 9, 6, -24).AtMost(2.4), "stone3-6", 0);
            c.Put(Limb(10, 8, 0.7, 14, 1, 0.6), "rust3-5", 0.6);
        },
        ["td_0007"] = c => { Housing(c, "ink blue1-3"); Screen(c, "teal1-2"); c.Put(HandWeapons.Spark(10, 8.6, 3.4), "rust6 stone6", 0.6); }, // 导航星
        ["td_0012"] = c => // 占卜机
        {
            c.Put(Plate([(4, 13), (16, 13), (18, 18), (2, 18)], 0.4, 1.6), "wood", 0.2);
            c.Put(Ball(10, 7.4, 6.6), "violet1-4 stone6", 0);
            c.Put(HandWeapons.Spark(8.4, 6, 1.8), "violet4 stone6", 0.8);
        },
        ["td_0008"] = c => // 双门总控
        {
            Housing(c, "violet1-3");
            // The middle lever, at x 10, gets the red paint. Lamps then adds the same row of
            // lights that Screen uses, without a screen above it.
            foreach (int x in new[] { 5, 10, 15 }) c.Put(Limb(x, 6, 1, x, 10, 1), x == 10 ? "rust4-6" : "steel", 0.4);
            Lamps(c);
        },
        ["td_0009"] = c => // 会叹气的主脑
        {
            c.Put(Lump([(4, 3), (10, 1), (16, 3), (18, 10), (14, 16), (6, 16), (2, 10)], 0.8, 5, 1), "skin1-4", 0.1);
            c.Seam(10, 2, 10, 15);
            // Each furrow runs 3 to the right and 1 down from its point. The pairs lie on both
            // sides of the long seam at x 10, which parts the two halves.
            foreach (var (x, y) in new[] { (5, 7), (13, 6), (5, 11), (13, 11) }) c.Seam(x, y, x + 3, y + 1);
            c.Put(Block(4, 15, 12, 4, 0.4, 1.4), "gun", 0.6);
            c.Stroke(7, 17, 7, 17, "acid2");
            c.Stroke(12, 17, 12, 17, "rust4");
        },

        // Shells, tools, armour packs.
        ["am_0001"] = Shell("dusk stone1-3", "dusk stone1-3"), ["am_0002"] = Shell("stone3-6", "stone3-6"), ["am_0003"] = Shell("brass", "rust1-5"),
        ["am_0004"] = Shell("brass", "violet1-4"), ["am_0005"] = Shell("rust2-5", "rust4-6 stone6"), ["am_0006"] = Shell("steel", "blue2-4 stone6"),
        ["am_wb_shadow"] = Shell("ink dusk stone1", "ink violet1-3"), ["am_wb_shadow_paid"] = Shell("brass", "ink violet1-3"), ["am_wb_shadow_residue"] = Shell("ink violet1-2", "violet2-4 stone6"),
        ["tt_0001"] = c => // 传真机
        {
            // The paper goes down to y 8 and the body begins at y 7, so painting the body second
            // makes the sheet seem to come out of it.
            c.Put(Plate([(5, 1), (15, 1), (15, 8), (5, 8)], 0.2, 0.8), "stone5-6", 0.4);
            c.Put(Plate([(2, 7), (18, 7), (19, 17), (1, 17)], 0.6, 2), "sand4-7", 0);
            c.Fill(Block(5, 9, 10, 1), "ink");
            c.Put(Block(2, 11, 5, 5, 0.6, 1.2), "gun", 0.4);
            c.Type(10, 12, "1.1.1/...../1.1.1", "stone2");
        },
        ["tt_0002"] = c => // 宠物急救箱
        {
            Case(c, "sand4-7");
            c.Put(Ball(10, 12.4, 2.2, 1.8), "rust2-4", 0.2, edge: Edge.None);
            // Four toes in an arc over the pad painted before, together a paw. The 0.4 shifts the
            // whole-number points toward the pixel centres.
            foreach (var (x, y) in new[] { (7, 10), (9, 8), (11, 8), (13, 10) }) c.Fill(Ball(x + 0.4, y + 0.4, 1), "rust3");
        },
        ["tt_0003"] = c => // 露营套装
        {
            c.Put(Plate([(10, 2), (19, 17), (1, 17)], 0.4, 3), "olive1-5", 0.2);
            // The opening shares the tent's ground line at y 17 and is filled with ink over the
            // canvas; nothing is cut out.
            c.Fill(Plate([(10, 7), (13, 17), (7, 17)], 0, 1), "ink");
            c.Put(Limb(10, 1, 0.7, 10, 4, 0.7), "wood", 0.6);
        },
        ["tt_0004"] = c => // 中和剂
        {
            c.Put(Block(4, 6, 12, 12, 1, 2.4), "stone3-6", 0);
            c.Put(Block(7, 2, 6, 4, 0.6, 1.2), "blue1-4", 0.2);
            c.Put(Block(4, 9, 12, 5, 0.1, 0.6), "acid1-3", 0);
            c.Type(8, 10, ".1./111/.1.", "stone6");
        },
        ["tt_shop_shield"] = c => // 护屏
        {
            c.Put(Plate([(10, 1), (17, 4), (16, 12), (10, 18), (4, 12), (3, 4)], 0.6, 2.4), "teal1-5", 0.1);
            c.Put(Plate([(11.4, 4), (7, 10), (9.6, 10), (8.4, 15), (13.4, 8.4), (10.6, 8.4), (12.6, 4)], 0.1, 0.8), "rust5-6 stone6", 0.4);
        },
        ["tp_0001"] = Plates("rusty"), ["tp_0002"] = Plates("dusk stone1-3"), ["tp_0003"] = Plates("olive1-5"), ["tp_0004"] = Plates("ink teal1-4"),
        ["tp_0005"] = Plates("ink blue1-3"), ["tp_0006"] = Plates("violet1-4"), ["tp_0007"] = Plates("stone2-6"),
    };

    /// <summary>Things that point to the left, turned with their muzzle up.</summary>
    public static void Slanted(Canvas canvas, (Shape Shape, Ramp Ramp, double Add)[] parts)
    {
        // Turns each part by 34 degrees about the origin and then moves the origin to (11, 9),
        // just above the top of the post that Mount paints. Since all parts share this turn, they
        // keep their places relative to each other. A muzzle at (-14, 0) ends near (-0.6, 1.2), in
        // the upper left corner. The array order is kept, so it must run from back to front.
        foreach (var (shape, ramp, add) in parts) canvas.Put(shape.At(11, 9, 34), ramp, add);
    }

    /// <summary>
    /// Returns an action that builds a new part list each time it runs, so painting an icon twice
    /// leaves nothing behind. Barrels with their brakes come first, then the sleeve, the cradle and
    /// its bolt, each covering the one before. A glow shows only on a gun with a sleeve, because it
    /// is the sleeve's paint.
    /// </summary>
    static Action<Canvas> Gun(int barrels, double radius, double length, Ramp paint, bool brake = false, bool sleeve = false, Ramp? glow = null) => canvas =>
    {
        List<(Shape, Ramp, double)> parts = [];
        // Counts down so that the lowest barrel is painted first and the top one lies in front.
        for (int barrel = barrels - 1; barrel >= 0; barrel--)
        {
            // Spreads the barrels evenly about y 0 with a gap of 0.7. Two barrels of radius 1.4
            // are 3.5 apart and lie at -1.75 and 1.75; a single one lies at 0. The division has to
            // be by 2.0, since whole-number division would give 0 for two barrels and push the
            // pair off the middle.
            double y = (barrel - (barrels - 1) / 2.0) * (radius * 2 + 0.7);
            parts.Add((Limb(2, y, radius, -length, y, radius * 0.88), "gun", 0.8));
            // The brake reaches from 1.4 beyond the muzzle to 2 behind it and is 1 wider than the
            // barrel on each side. It is added straight after its own barrel because brakes can
            // overlap: on the twin gun with radius 1.9 they are 5.8 high but only 4.5 apart, and
            // the upper one must win.
            if (brake) parts.Add((Block(-length - 1.4, y - radius - 1, 3.4, 2 * radius + 2, 0.3, 1), "gun", 0.4));
        }
        // Sits a little past half the barrel's length and is centred on y 0, so it fits a single
        // barrel. At length 16 it covers x -8.8 to -4.8.
        if (sleeve) parts.Add((Block(-length * 0.55, -radius - 0.8, 4, 2 * radius + 1.6, 0.4, 1.2), glow ?? "steel", 0.4));
        // Half the height of the cradle, which has to be taller than all the barrels together.
        // Three of radius 1.6 give 7, while their outer edge is at 5.5. A thin single barrel such
        // as 1.3 would give only 2.7, so 3.4 is the least.
        double half = Math.Max(3.4, barrels * (radius + 0.4) + 1);
        parts.Add((Plate([(-2, -half), (6, -half - 0.6), (9, -half + 1.4), (9, half), (-2, half)], 0.5, 2.4), paint, 0.1));
        parts.Add((Ball(4, 0, 1.5), "steel", 0.6));
        Slanted(canvas, [.. parts]);
    };

    /// <summary>
    /// Works like Gun but paints a stand first and has barrels of fixed length, so calibre shows
    /// only in their thickness and number. The order is stand, barrels, clamp, body, then the
    /// ammunition box.
    /// </summary>
    static Action<Canvas> MachineGun(int barrels, double radius, Ramp paint) => canvas =>
    {
        Mount(canvas, "gun");
        List<(Shape, Ramp, double)> parts = [];
        // Same spacing rule as in Gun, with a gap of 0.6: four barrels of radius 1 lie at -3.9,
        // -1.3, 1.3 and 3.9, painted from the lowest up.
        for (int barrel = barrels - 1; barrel >= 0; barrel--)
            parts.Add((Limb(0, (barrel - (barrels - 1) / 2.0) * (radius * 2 + 0.6), radius, -13, (barrel - (barrels - 1) / 2.0) * (radius * 2 + 0.6), radius * 0.9), "gun", 1));
        // Only guns with three or more barrels get the clamp. For four of radius 1 it reaches 5.6
        // each way, beyond the outer barrels' edge at 4.9.
        if (barrels > 2) parts.Add((Block(-11, -barrels * (radius + 0.4), 2, 2 * barrels * (radius + 0.4), 0.4, 1), "steel", 0.6));
        // Grows with the barrels but never falls under 2.8: one barrel of radius 0.9 would give
        // 1.6, two of 1.2 give 3.4.
        double half = Math.Max(2.8, barrels * (radius + 0.3) + 0.4);
        parts.Add((Block(-3, -half, 10, 2 * half, 0.6, 1.8), paint, 0.2));
        Slanted(canvas, [.. parts]);
        // Painted straight on the canvas instead of being added to the parts, so the box stays
        // upright while the gun is tilted.
        canvas.Put(Block(3, 13, 5, 4, 0.4, 1.2), "brass", 0.2);
    };

    /// <summary>
    /// The shaft ends at x -10, where Tip begins with the same y. The two are separate because they
    /// have different paint, and the tip must follow its shaft to cover the end.
    /// </summary>
    static (Shape, Ramp, double) Harpoon(double y) => (Limb(6, y, 0.9, -10, y, 0.9), "gun", 0.8);

    /// <summary>
    /// The notch at (-11, y) between the two rear corners makes the barbs. The head is 4.4 high, so
    /// two harpoons at -2.6 and 2.6 leave 0.8 free between them.
    /// </summary>
    static (Shape, Ramp, double) Tip(double y) => (Plate([(-16, y), (-10, y - 2.2), (-11, y), (-10, y + 2.2)], 0.2, 1), "steel", 0.8);

    /// <summary>
    /// Call this before painting the weapon: the post rises to y 11 at x 11, right under the point
    /// where Slanted puts the weapon's origin, and the weapon has to hide its top. The foot covers
    /// the lower end of the post in turn.
    /// </summary>
    static void Mount(Canvas canvas, Ramp ramp)
    {
        canvas.Put(Limb(11, 11, 1.3, 11, 16, 1.3), "gun", 0.4);
        canvas.Put(Plate([(6, 15.6), (16, 15.6), (17.4, 19), (4.6, 19)], 0.3, 1.4), ramp, 0.2);
    }

    /// <summary>
    /// Paints fins, body and nose from back to front, pointing left before the turn. It uses the
    /// same 34 degrees as Slanted but takes its own place and size, so a launcher can carry two
    /// side by side. Unscaled it is 18 long, from -10 to 8; at 1.15 that becomes 20.7.
    /// </summary>
    static void Missile(Canvas canvas, double x, double y, double size, Ramp body)
    {
        foreach (var (shape, ramp, add) in new (Shape, Ramp, double)[]
            { (Plate([(3, 0), (8, -4.4), (8, 4.4)], 0.2, 1), "rust2-5", 0), (Limb(6, 0, 2, -5, 0, 2), body, 0.2), (Plate([(-5, -2), (-10, 0), (-5, 2)], 0.2, 1.6), "rust2-5", 0.2) })
            canvas.Put(shape.At(x, y, 34, size), ramp, add);
    }

    static void Box(Canvas canvas, Ramp ramp) => canvas.Put(Block(2, 10, 16, 8, 0.5, 2), ramp, 0.1);

    /// <summary>
    /// The width follows the number of cylinders and stays centred on x 10: one gives 10 wide from
    /// x 5, four give 19 wide from x 0.5. The cylinders are painted first, then the block over
    /// their lower ends, then ribs, flywheel, pipe and light, all placed from the block's left
    /// edge.
    /// </summary>
    static Action<Canvas> Engine(int cylinders, Ramp paint, bool isBent = false, bool turbo = false, Color? glow = null) => canvas =>
    {
        double width = 7 + cylinders * 3, left = 10 - width / 2;
        for (int i = 0; i < cylinders; i++)
        {
            // Puts each cylinder in the middle of its equal share of the width. Two cylinders give
            // a width of 13 and a left edge of 3.5, so x is 5.3 and 11.3.
            double x = left + (width - 1) * (i + 0.5) / cylinders - 1.2;
            // The head is built about its foot, so At turns it there, at y 8, and the foot stays
            // in the block. Unturned it covers y 3 to 10, of which the block hides the last 2.
            // When bent, even cylinders turn by -18 and odd ones by 18 degrees, which makes a pair
            // lean apart.
            Shape head = Block(0, -5, 3.4, 7, 0.3, 1.2).At(x, 8, isBent ? (i % 2 == 0 ? -18 : 18) : 0);
            canvas.Put(head, paint, 0.2);
            canvas.Stroke(x + 1, 5, x + 2, 5, paint, 0.6);
        }
        canvas.Put(Block(left, 8, width, 9, 0.6, 2), "steel", -0.3);
        // The ribs stop 6 short of the right edge because the flywheel takes up the space from 5
        // before it.
        foreach (int y in new[] { 11, 13, 15 }) canvas.Stroke(left + 2, y, left + width - 6, y, "stone1");
        canvas.Put(Ball(left + width - 1.6, 13.4, 3.4), "gun", 0.2);
        // Glow changes the hub only by being present: the hub then gets the same warm ramp
        // whatever the colour is.
        canvas.Put(Ball(left + width - 1.6, 13.4, 1.3), glow is null ? "steel" : "rust5-6 stone6", 0.4, edge: Edge.None);
        // With a turbo a brass pipe rises on the left to y 8; without one a rusty exhaust goes
        // down to y 17 instead.
        if (turbo) canvas.Put(Limb(left - 0.4, 14, 1.4, left - 2, 8, 1.6), "brass", 0.4);
        else canvas.Put(Limb(left, 14, 1.1, left - 2, 17, 1.1), "rusty", 0.6);
        // Only two lights exist: blue4 stays blue4, and any other glow is painted as rust6. A
        // third colour needs a change here as well as in the table.
        if (glow is { } light) canvas.Fill(Block(left + 1.4, 9, width - 6, 1), light == (Color)"blue4" ? "blue4" : "rust6");
    };

    /// <summary>
    /// Screens, lamps and dials are placed by fixed numbers that assume this block, x 1 to 19 and y
    /// 3 to 17, so changing its size moves them out of place. Paint it before them.
    /// </summary>
    static void Housing(Canvas canvas, Ramp ramp) => canvas.Put(Block(1, 3, 18, 14, 0.8, 2), ramp, 0.1);

    /// <summary>
    /// Expects Housing beneath it. Two strokes in the glass's own ramp, raised by 1, form a bent
    /// trace that meets at (8, 7); the lamps then go in the strip left free below the screen, which
    /// ends at y 12.
    /// </summary>
    static void Screen(Canvas canvas, Ramp glass)
    {
        canvas.Fill(Block(3, 5, 14, 7), glass, 0, Edge.Ink);
        canvas.Stroke(4, 10, 8, 7, glass, 1);
        canvas.Stroke(8, 7, 12, 9, glass, 1);
        Lamps(canvas);
    }

    static void Lamps(Canvas canvas)
    {
        canvas.Stroke(4, 14, 5, 14, "acid2");
        canvas.Stroke(8, 14, 9, 14, "rust6");
        canvas.Stroke(12, 14, 15, 14, "rust4");
    }

    /// <summary>
    /// The long strokes in both directions are painted first, and the board from 3.5 to 16.5 covers
    /// their middle. What remains visible are four contact pins on every side, so the loop has to
    /// come before the board.
    /// </summary>
    static Action<Canvas> Board(Ramp paint, Color lamp) => canvas =>
    {
        foreach (int at in new[] { 5, 8, 11, 14 })
        {
            canvas.Stroke(1, at, 18, at, "sand6");
            canvas.Stroke(at, 1, at, 18, "sand5");
        }
        canvas.Put(Block(3.5, 3.5, 13, 13, 0.2, 1.5), paint, -0.2);
        canvas.Put(Block(7, 7, 6, 6, 0.2, 1), "ink dusk stone1 stone3");
        canvas.Stroke(8, 8, 8, 8, "acid2");
        // The alpha of lamp only decides whether the light is painted; a fully transparent colour
        // leaves it out. The light itself is rust4.
        if (lamp.A > 0) canvas.Stroke(5, 14, 6, 14, "rust4");
    };

    /// <summary>
    /// The shell is laid out pointing right and turned by -45 degrees about its middle, so its head
    /// ends at the upper right of (10, 10). Casing and head meet at x 2 with nearly equal heights,
    /// 3.3 and 3, and the rim comes last because it overlaps the casing's rear end.
    /// </summary>
    static Action<Canvas> Shell(Ramp casing, Ramp head) => canvas =>
    {
        foreach (var (shape, ramp) in new (Shape, Ramp)[]
            { (Plate([(-9, -3.3), (2, -3.3), (2, 3.3), (-9, 3.3)], 0.3, 3), casing), (Plate([(2, -3), (5, -2.8), (9.5, 0), (5, 2.8), (2, 3)], 0.3, 3), head), (Plate([(-9.6, -3.8), (-8, -3.8), (-8, 3.8), (-9.6, 3.8)], 0.2, 1), casing) })
            canvas.Put(shape.At(10, 10, -45), ramp, 0.2);
    };

    /// <summary>
    /// The handle reaches y 6 and the case starts at y 5, so the case must be painted second to
    /// hide the handle's lower edge.
    /// </summary>
    static void Case(Canvas canvas, Ramp ramp)
    {
        canvas.Put(Block(7, 2, 6, 4, 0.3, 1.4), "gun", 0.4);
        canvas.Put(Block(1.6, 5, 17, 12.6, 0.6, 2), ramp, 0);
    }

    static Action<Canvas> Plates(Ramp ramp) => canvas =>
    {
        // Counts down because plate 2 is the rearmost. Each plate gets its rivets before the next
        // is painted, so the plates in front also hide the rivets behind them.
        for (int i = 2; i >= 0; i--)
        {
            // Every step back moves a plate 3.2 right and 2.6 up: the front one starts at (1,
            // 6.4), the last at (7.4, 1.2).
            double x = 1 + i * 3.2, y = 6.4 - i * 2.6;
            // The tone drops by 0.5 for each step back, from 0.2 in front to -0.3 and -0.8, which
            // keeps plates of the same paint apart.
            canvas.Put(Plate([(x, y), (x + 11, y - 1.4), (x + 11, y + 10), (x, y + 11.6)], 0.4, 1.8), ramp, 0.2 - i * 0.5);
            canvas.Rivets(x + 1.4, y + 1.6, x + 1.4, y + 9, 7);
            canvas.Rivets(x + 9.4, y + 0.6, x + 9.4, y + 8, 7);
        }
    };
}
