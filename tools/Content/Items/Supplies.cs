/*
 * Maps the id of each consumable, tool, find and keepsake to an action that paints its icon on a
 * Canvas. Nothing is painted until a caller looks up an id and runs the action, and the actions
 * share no state but the canvas handed to them. Put, Fill, Stroke, Seam and Type work on that
 * canvas at once, so a later call covers an earlier one and the order of statements is the order
 * of depth. Objects that come in several kinds are built by helpers such as Tin, Bottle, Grenade,
 * Spray and Key, and an entry adds its own marks after the helper has run.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Food, medicine, things to throw, tools and finds.</summary>
public static class Supplies
{
    /// <summary>
    /// The indexer form lets a repeated id replace the earlier action silently. Most shapes keep
    /// within about 0 to 20 on both axes, with y growing downward, but some go above the top, like
    /// the fuse of hb_0001 at y -1.6, so the canvas must cope with negative coordinates.
    /// </summary>
    public static readonly Dictionary<string, Action<Canvas>> All = new()
    {
        // Recovery.
        ["hf_0001"] = c => // 烤蜥蜴串
        {
            c.Put(Limb(2, 18, 0.8, 18, 2, 0.8), "wood", 0.8);
            c.Put(Lump([(5, 12), (12, 5), (15, 8), (8, 15)], 1, 3, 1), "bark1 sand1-4", 0.4);
            c.Put(Ball(14.6, 5.6, 2.6), "bark1 sand1-4", 0.4);
            // The legs point away from the body, which lies on a diagonal. A start with both x and
            // y below 11 is on the upper left side and goes up and left: (6, 10) ends at (4, 9).
            // The others go down and right: (10, 14) ends at (12, 15).
            foreach (var (x, y) in new[] { (6, 10), (10, 14), (10, 6), (14, 10) })
                c.Put(Limb(x, y, 0.8, x + (x < 11 && y < 11 ? -2 : 2), y + (x < 11 && y < 11 ? -1 : 1), 0.7), "bark1 sand1-3", 0.4);
            c.Stroke(15, 5, 15, 5, "stone6");
        },
        ["hf_0002"] = c => // 硬面包
        {
            c.Put(Lump([(3, 9), (10, 5), (17, 8), (18, 14), (10, 16.6), (2, 14)], 1, 5, 1), "sand1-5", 0.3);
            // Each cut slants from (x, 8) to (x - 2, 11), so the three stay parallel.
            foreach (int x in new[] { 6, 10, 14 }) c.Stroke(x, 8, x - 2, 11, "sand7");
        },
        ["hf_0003"] = c => MedicineBox(c, "stone2 stone4-6", "rust2-4"), // 急救包
        ["hf_0004"] = c => { Tin(c, "olive1-5"); c.Type(7, 9, "11111/1...1/11111", "rust6"); }, // 军用口粮
        ["hf_0005"] = c => { Spray(c, "stone4-6", "teal2-5"); c.Type(8, 11, ".1./111/.1.", "stone6"); }, // 再生喷雾
        ["hf_0006"] = c => // 全套大餐
        {
            c.Put(Ball(10, 14, 9.6, 4), "stone3-6", 0.2);
            c.Put(Lump([(4, 12), (6, 6), (13, 5), (16, 11), (12, 14)], 0.8, 4, 1), "bark1 sand1-5", 0.3);
            c.Put(Limb(14, 7, 1, 18, 3, 1.2), "bone", 0.6);
            c.Put(Ball(4.6, 13, 2), "acid1-3", 0.2);
            c.Put(Ball(14.6, 14, 1.8), "rust2-5", 0.4);
        },
        ["hf_zhangyushao"] = c => // 章鱼烧
        {
            c.Put(Plate([(1, 13), (19, 13), (16.4, 18), (3.6, 18)], 0.4, 1.6), "sand5-7", 0);
            // The ball at the top comes last and overlaps both lower ones, so it seems to lie in
            // front. Reordering the points changes which ball is in front.
            foreach (var (x, y) in new[] { (5.4, 9.6), (14.6, 9.6), (10, 8) })
            {
                c.Put(Ball(x, y, 4), "sand2-6", 0.2);
                // The sauce is filled in the same pass as its ball. In a separate loop afterwards,
                // the sauce of the lower balls would lie over the front one.
                c.Fill(Ball(x, y - 2.4, 2, 0.9), "rust2");
            }
            c.Put(Limb(10, 7, 0.5, 16, -1, 0.5), "sand6-7");
        },
        ["hf_shop_shenwan"] = c => // 参丸
        {
            // Two pills of radius 4 just touch at x 10, and the third overlaps both from above,
            // which makes a small pile. The coordinates are written as 6.0 and so on to make the
            // tuples double.
            foreach (var (x, y) in new[] { (6.0, 13.4), (14.0, 13.4), (10.0, 7.0) }) c.Put(Ball(x, y, 4), "bark1 rust1-4 rust5", 0.2);
        },
        ["qiangtiyao"] = c => // 强体药
        {
            Bottle(c, "rust2-5 stone6");
            // An arrow pointing up: the head spans x 7 to 13 and the shaft 9 to 11. It must follow
            // Bottle, whose glass would cover it.
            c.Put(Plate([(10, 9), (13, 12.4), (11, 12.4), (11, 15.6), (9, 15.6), (9, 12.4), (7, 12.4)], 0, 0.6), "rust6 stone6", 0.4, edge: Edge.None);
        },
        ["dovrin_mabin"] = c => Bottle(c, "violet1-4 stone6"), // 醉药

        // To throw.
        ["hb_0001"] = c => { Tin(c, "rusty"); c.Put(Limb(10, 3, 0.6, 13, -1, 0.6), "sand6-7"); c.Put(Ball(13.6, -1.6, 1.4), "rust5-6 stone6", 0.4); }, // 土手雷
        ["hb_0003"] = c => Grenade(c, "olive1-5"), // 手雷
        ["hb_0005"] = c => // 集束手雷
        {
            c.Put(Limb(10, 2, 1, 10, 18, 1), "wood", 0.4);
            // The four outer grenades come first and the middle one last, so it hides their inner
            // edges. The stick painted before them shows only above, below and between the bodies.
            foreach (var (x, y) in new[] { (5.4, 6.0), (14.6, 6.0), (5.4, 13.0), (14.6, 13.0), (10.0, 9.4) })
                c.Put(Ball(x, y, 3.4, 3.8), "olive1-5", 0.1);
            // The strap goes on after all the grenades, or it would not seem to tie them together.
            c.Put(Block(3, 8.8, 14, 1.6, 0.2, 0.7), "rust2-4", 0.3);
        },
        ["hb_0007"] = c => { Grenade(c, "bark1 rust1-5"); c.Fill(Block(5, 11, 9, 1.6), "rust6"); }, // 高爆手雷
        ["hb_0002"] = c => Firebomb(c, "olive2-5 stone6"), // 汽油瓶
        ["hb_0004"] = c => Firebomb(c, "rust1-5 stone6"), // 火焰瓶
        ["hb_0006"] = c => Firebomb(c, "stone3-6"), // 白磷瓶

        // Tools.
        ["chusuanruye"] = c => // 除酸乳液
        {
            c.Put(Plate([(6, 5), (14, 5), (16, 17), (4, 17)], 0.8, 2.6), "blue3-4 stone6", 0);
            c.Put(Block(7, 1.4, 6, 4, 0.4, 1.2), "blue1-3", 0.4);
            c.Put(Lump([(10, 8), (12.4, 12), (10, 15), (7.6, 12)], 0.3, 2, 0), "acid1-3", 0.4);
        },
        ["repair00"] = c => // 修理工具
        {
            c.Put(Limb(7, 3, 1, 13, 3, 1), "gun", 0.6);
            c.Put(Block(1, 7, 18, 10, 0.5, 2), "rust1-5", 0.1);
            c.Put(Plate([(1, 7), (19, 7), (16, 4), (4, 4)], 0.3, 1.2), "rust1-5", 0.6);
            c.Put(Block(8.4, 8.4, 3.4, 3, 0.2, 0.8), "brass", 0.4);
        },
        ["chanzi"] = c => // 铲子
        {
            c.Put(Limb(17, 3, 1, 8, 12, 1), "wood", 0.6);
            c.Put(Limb(15, 1, 0.9, 19, 5, 0.9), "wood", 0.4);
            c.Put(Lump([(9, 8), (12, 11), (8, 17), (2, 18), (3, 12)], 0.5, 2, 0), "steel", 0.4);
        },
        ["penwu_bidi"] = c => { Spray(c, "olive3-6", "olive1-4"); c.Type(8, 10, "1.1/.1./1.1", "rust3"); }, // 避敌喷雾
        ["penwu_suodi"] = c => { Spray(c, "rust4-6 sand7", "rust1-4"); c.Type(8, 10, ".1./111/.1.", "rust3"); }, // 索敌喷雾
        ["region_detector"] = c => // 探测仪
        {
            c.Put(Limb(15, 2, 1, 7, 13, 1), "gun", 0.6);
            // AtMost caps the ball at 1.2, which leaves a flat coil rather than a dome; the ink
            // ellipse painted next makes its middle look open.
            c.Put(Ball(6.4, 14.6, 6, 3.2).AtMost(1.2), "steel", 0.4);
            c.Fill(Ball(6.4, 14.4, 3, 1.2), "ink");
            c.Put(Block(11, 2, 7, 5.4, 0.6, 1.4), "ink teal1-4", 0.2);
            c.Stroke(13, 4, 15, 4, "acid2");
        },
        ["book_jixieshi"] = c => // 机械师的自我修养
        {
            c.Put(Plate([(4, 3), (16, 2), (17, 16), (5, 18)], 0.4, 2), "stone5-6", 0);
            c.Put(Plate([(3, 2), (15, 1), (16, 15), (4, 17)], 0.4, 1.4), "ink blue1-3", 0.3);
            c.Put(Ball(9.6, 8.6, 3.2).AtMost(1), "brass", 0.6);
            c.Fill(Ball(9.6, 8.6, 1.3), "blue1");
        },

        // Finds.
        ["huoshangen"] = c => // 火山根
        {
            // And joins the root and its branches into one shape that is painted once. Separate
            // Put calls would lay each branch over the last and show the joints.
            c.Put(Limb(10, 7, 3.6, 11, 13, 2.6).And(Limb(11, 13, 2.4, 8, 19, 0.7)).And(Limb(11, 12, 1.6, 16, 16, 0.6)).And(Limb(8, 10, 1.4, 3, 14, 0.6)), "bark1 rust1-5", 0.2);
            c.Put(Limb(10, 4, 1, 6, -1, 1.6).And(Limb(10, 4, 1, 14, -1, 1.6)), "olive2-5", 0.2);
        },
        ["hualiuliuxibao"] = c => // 滑溜溜细胞
        {
            c.Put(Lump([(3, 9), (7, 3), (14, 4), (18, 10), (13, 17), (5, 16)], 1, 6, 1), "acid1-3 stone6", -0.2);
            c.Put(Ball(10, 10.6, 3), "teal2-4", 0.2);
            c.Stroke(6, 6, 8, 5, "stone6");
        },
        ["zhaozehuami"] = c => // 沼泽花蜜
        {
            c.Put(Plate([(5, 7), (15, 7), (17, 11), (15, 18), (5, 18), (3, 11)], 0.8, 3), "rust4-6 stone6", -0.1);
            c.Put(Block(5, 3, 10, 3.6, 0.5, 1.2), "wood", 0.4);
            c.Put(Block(6, 10.6, 8, 4.6, 0.2, 0.6), "stone5-6", 0.2);
            // One petal above the origin is turned about the origin and then moved to (10, 13), so
            // the four land at (10, 11.8), (11.2, 13), (10, 14.2) and (8.8, 13).
            foreach (int turn in new[] { 0, 90, 180, 270 }) c.Fill(Ball(0, -1.2, 0.9).At(10, 13, turn), "violet3");
        },
        ["fengchi"] = c => // 蜂翅
        {
            c.Put(Lump([(3, 17), (3, 8), (10, 1), (18, 2), (16, 9), (8, 15)], 0.6, 4, 1), "teal4-5 blue4 stone6", 0.2);
            c.Stroke(4, 16, 14, 4, "teal3");
            c.Stroke(7, 12, 15, 8, "teal3");
            c.Stroke(6, 13, 7, 5, "teal3");
        },
        ["fengzhen"] = c => // 蜂针
        {
            c.Put(Plate([(18, 18), (4, 8), (8, 4)], 0.4, 2.6), "gun", 0.6);
            // Covers the broad end of the sting, whose corners (4, 8) and (8, 4) both lie within
            // its radius of 4.4, so it has to be painted after the sting and before the seams.
            c.Put(Ball(5.4, 5.4, 4.4), "rust5-6 sand7", -0.2);
            c.Seam(3, 7, 7, 3);
            c.Seam(5, 9, 9, 5);
        },
        ["zhangyuxu"] = c => // 章鱼须
        {
            c.Put(Limb(15, 17, 3.4, 8, 13, 3).And(Limb(8, 13, 3, 6, 7, 2.4)).And(Limb(6, 7, 2.4, 10, 3, 1.8)).And(Limb(10, 3, 1.8, 14, 5, 1)), "rust2-5 skin3", 0);
            foreach (var (x, y) in new[] { (12, 17), (8, 15), (6, 11), (7, 6) }) c.Fill(Ball(x + 1.2, y - 0.6, 1.1), "skin4");
        },
        ["jingpian_baoshi"] = c => // 镜片宝石
        {
            c.Put(Plate([(6, 3), (14, 3), (18.6, 8.4), (10, 18), (1.4, 8.4)], 0.3, 3.4), "teal2-5 stone6", 0.2);
            c.Stroke(2, 8, 17, 8, "stone6");
            c.Stroke(7, 9, 10, 16, "teal5");
        },
        ["ghl_gold_bar"] = c => // 金棒
        {
            c.Put(Plate([(1, 15), (4, 8), (15, 5), (19, 11), (17, 14), (5, 18)], 0.4, 3), "sand2 sand4 rust5-6 stone6", 0);
            c.Seam(5, 12, 17, 8);
        },
        ["ghl_face_mask"] = c => // 面罩
        {
            c.Put(Lump([(3, 4), (10, 2), (17, 4), (16, 13), (10, 18), (4, 13)], 0.6, 5, 1), "stone3-6", 0);
            foreach (double x in new[] { 6.8, 13.2 }) c.Fill(Ball(x, 8.4, 2, 1.2), "ink");
            c.Stroke(8, 14, 12, 14, "rust2");
            c.Stroke(4, 5, 6, 12, "rust3");
        },
        ["tjs_0001"] = c => // 破限石
        {
            c.Put(Plate([(10, 0), (16, 7), (14, 17), (6, 19), (3, 9)], 0.3, 4), "violet1-4 stone6", 0);
            c.Stroke(10, 2, 9, 17, "violet4");
            c.Put(HandWeapons.Spark(15, 4, 2.6), "rust6 stone6", 0.6);
        },

        // Things one keeps.
        ["jiuxianglian"] = c => // 旧项链
        {
            // The side mirrors the chain about x 10: -1 runs from (3, 1) to (8.6, 9.4), 1 from
            // (17, 1) to (11.4, 9.4). Both lower ends lie under the locket painted next.
            foreach (int side in new[] { -1, 1 }) c.Put(Limb(10 + side * 7, 1, 0.6, 10 + side * 1.4, 9.4, 0.6), "brass", 0.2);
            c.Put(Ball(10, 13.6, 4.6, 5), "brass", 0.2);
            c.Fill(Ball(10, 13.4, 2.4, 2.8), "bark1", edge: Edge.None);
            c.Fill(Ball(9.4, 13, 1.2, 1.6), "skin3");
        },
        ["wannengyaoshi"] = c => Key(c, "brass"), // 万能钥匙
        ["cangkuyaoshi"] = c => { c.Put(Ball(5, 15, 4.8).AtMost(1), "steel", 0.4); c.Fill(Ball(5, 15, 3), "ink"); Key(c, "rusty"); }, // 仓库钥匙
        ["ghl_c4"] = c => // C4 炸药
        {
            // Sticks 4.8 wide at steps of 5 leave a gap of 0.2 between neighbours. The block
            // painted next crosses all three, from x 1.4 to 17.4.
            foreach (int x in new[] { 2, 7, 12 }) c.Put(Block(x, 5, 4.8, 13, 0.4, 1.6), "sand4-7", 0);
            c.Put(Block(1.4, 8, 16, 6, 0.4, 1.4), "gun", 0.4);
            // In the pattern a slash starts a new row and a 1 marks a pixel, so this gives three
            // rows of seven, starting at (4, 10).
            c.Type(4, 10, "11.1.11/.1.1.1./11.1.11", "rust4");
            c.Put(Limb(5, 5, 0.6, 9, 1, 0.6).And(Limb(9, 1, 0.6, 14, 5, 0.6)), "rust3-4", 0.4);
        },
    };

    /// <summary>
    /// The handle comes first because the box, whose top is at y 5.5, has to cover the handle's
    /// lower end at y 6.5. The cross is centred on the box: both have their middle at (10, 11.5),
    /// so moving one means moving the other.
    /// </summary>
    public static void MedicineBox(Canvas c, Ramp box, Ramp cross)
    {
        c.Put(Block(7, 2.5, 6, 4, 0.3, 1.4), "steel");
        c.Put(Block(2, 5.5, 16, 12, 0.6, 2), box);
        // The two bars are joined with And before painting, so the cross is one shape without a
        // line where they meet.
        c.Put(Block(8.5, 8, 3, 7, 0, 1).And(Block(6.5, 10, 7, 3, 0, 1)), cross, 0.2, edge: Edge.None);
    }

    /// <summary>
    /// Paints a standing can with a band round it. The band covers y 6.4 to 15 and leaves steel
    /// showing at both ends; callers write on it afterwards.
    /// </summary>
    static void Tin(Canvas c, Ramp ramp)
    {
        // The function gives the tone for a given x, which makes a flat block look round: 4.6 at x
        // 7.5, falling to about 1.2 at x 15. These figures are absolute and so belong to the steel
        // ramp.
        c.Fill(Block(4, 4, 12, 13.4, 0.4), "steel", (x, _) => 4.6 - Math.Abs(x - 7.5) / 2.2, Edge.Ink);
        // Here the tone is scaled by the number of colours, so a ramp of any length is used in the
        // same proportion. With five colours it is 4.5 at x 7.5 and about 1.6 at x 15.
        c.Fill(Block(4, 6.4, 12, 8.6, 0.4), ramp, (x, _) => ramp.Count * (0.9 - Math.Abs(x - 7.5) / 13));
        // The lid reaches 6.4 to each side of x 10 while the can reaches 6, so its rim stands out
        // a little.
        c.Put(Ball(10, 4, 6.4, 2.2).AtMost(0.8), "steel", 0.6);
    }

    /// <summary>
    /// The neck overlaps the body and the cork overlaps the neck by 0.3, so no gap opens between
    /// them. The streak of light is last, at x 7, left of where callers put their marks.
    /// </summary>
    static void Bottle(Canvas c, Ramp glass)
    {
        c.Put(Limb(10, 14, 4.4, 10, 10.4, 4.4), glass);
        c.Put(Block(8, 4, 4, 5, 0.2, 1), glass, 0.2);
        c.Put(Block(7.6, 1.5, 4.8, 2.8, 0.2, 1), "wood", 0.6);
        c.Stroke(7, 9, 7, 14, "stone6");
    }

    /// <summary>
    /// Starts from a complete Bottle, then paints the flame over its cork and the rag over the foot
    /// of the flame. The flame rises to y -4, above the usual top edge.
    /// </summary>
    static void Firebomb(Canvas c, Ramp glass)
    {
        Bottle(c, glass);
        c.Put(Lump([(8, 3), (7, 0), (10, -4), (13, 0), (12, 3)], 0.4, 2.4, 1), "rust4-6 stone6", 0);
        c.Put(Block(8.6, 2, 3, 3, 0.2, 0.8), "stone5-6", 0);
    }

    /// <summary>
    /// The body sits at x 9.5, a little left of the middle, to leave room for the lever, which
    /// reaches x 16.4. The seams follow the body at once, so the neck and lever lie over them.
    /// </summary>
    static void Grenade(Canvas c, Ramp ramp)
    {
        c.Put(Ball(9.5, 12, 5.6, 6.2), ramp);
        c.Seam(7, 7, 7, 17);
        c.Seam(11, 7, 11, 17);
        c.Seam(4, 11, 14, 11);
        c.Put(Block(7.5, 3, 4.5, 3.5, 0.2, 1), "steel");
        c.Put(Plate([(12, 3), (16, 5), (16.4, 11), (14.8, 11), (14, 6.5), (12, 5.5)], 0.2, 1), "steel");
        c.Put(Ball(5, 4, 2.4).AtMost(0.8), "stone3-5", 0.4);
        // The ring is not cut out: its hole is painted in ink over the disc and is therefore
        // opaque. Key does the same.
        c.Fill(Ball(5, 4, 1.2), "ink");
    }

    /// <summary>
    /// Paints can, label, nozzle and mist, in that order. The label covers y 9 to 15, and the
    /// entries write their sign on it after this call.
    /// </summary>
    static void Spray(Canvas c, Ramp can, Ramp label)
    {
        c.Put(Block(5, 6, 10, 12.4, 1.2, 3), can, 0);
        c.Put(Block(5, 9, 10, 6, 0, 0.6), label, 0.2, edge: Edge.None);
        c.Put(Block(7.6, 2.4, 5, 3.4, 0.5, 1.2), "rust2-5", 0.2);
        // The droplets lie left of the nozzle, which begins at x 7.6, so the can sprays to the
        // left. The added 0.5 puts each centre in the middle of its unit square.
        foreach (var (x, y) in new[] { (4, 3), (1, 1), (1, 5) }) c.Fill(Ball(x + 0.5, y + 0.5, 1), "stone6");
    }

    /// <summary>
    /// The shaft runs from the bow at the lower left to the bits at the upper right, and the bow is
    /// painted last to cover the shaft's end. The storehouse key paints its large ring before
    /// calling this, so the key lies on top of it.
    /// </summary>
    static void Key(Canvas c, Ramp metal)
    {
        c.Put(Limb(8, 12, 1.2, 17, 3, 1.2), metal, 0.4);
        c.Put(Limb(14, 6, 1, 17, 9, 1).And(Limb(16, 4, 1, 19, 7, 1)), metal, 0.2);
        c.Put(Ball(6, 14, 4.4).AtMost(1.4), metal, 0.4);
        c.Fill(Ball(6, 14, 1.7), "ink");
    }
}
