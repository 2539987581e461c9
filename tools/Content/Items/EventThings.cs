/*
 * Paints small pictures for a set of item ids, by running the painter that stands under an id in
 * one table. A painter gets a canvas, builds flat shapes with the imported Shape methods and lays
 * them on it from back to front, so the order of its calls decides what covers what. Papers,
 * remnants and medals go through the shared helpers below the table, which take colours or a size
 * where the items differ. Nothing is kept between two paintings; the result is only what lands on
 * the canvas.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What the world event hands out, and what its shadows leave: violet squares, as all that is theirs.</summary>
public static class EventThings
{
    /// <summary>
    /// Written as text and turned into a Ramp at the call that takes it. A change here recolours
    /// all the painters that name it.
    /// </summary>
    const string Shadow = "ink violet1-4", Paper = "sand3-7";

    /// <summary>
    /// Filling the table draws nothing; a painter runs when its entry is called. An id written
    /// twice would silently keep the later painter, since the index setter replaces.
    /// </summary>
    public static readonly Dictionary<string, Action<Canvas>> All = new()
    {
        ["wb_remnant_weak"] = c => Remnant(c, "ink acid1-3", 2), // 无力之残念
        ["wb_remnant_anger"] = c => Remnant(c, "rust1-5", 5), // 愤怒之残念
        ["wb_residue_material"] = c => // 残念
        {
            // Corner and size: the lower two both end at y 17 (10 + 7 and 11 + 6), the third
            // stands above them from y 3 to 9.
            foreach (var (x, y, size) in new[] { (2, 10, 7), (10, 11, 6), (7, 3, 6) }) c.Put(Block(x, y, size, size, 0.3, 1.6), Shadow, 0.6);
        },
        ["wb_shadow_treasure_map"] = c => // 藏宝图
        {
            Sheet(c);
            c.Stroke(5, 14, 9, 11, "sand2");
            c.Stroke(12, 5, 16, 9, "rust4");
            c.Stroke(16, 5, 12, 9, "rust4");
        },
        ["wb_residue_detector"] = c => // 残念探测器
        {
            c.Put(Limb(5, 18, 1.6, 9, 12, 1.4), "wood", 0.4);
            c.Put(Block(6, 6, 9, 8, 0.8, 2), "steel");
            c.Fill(Block(8, 8, 5, 4, 0), "violet4", 0, Edge.Ink);
            c.Put(Limb(13, 6, 0.8, 17, 1, 0.7), "steel", 0.4);
            c.Fill(Ball(17, 1.6, 1.6), "rust5");
        },
        ["wb_phase2_wanted"] = c => // 通缉令
        {
            Sheet(c);
            c.Fill(Block(6, 4, 8, 8, 0), "ink");
            c.Fill(Block(8, 7, 1, 1, 0).And(Block(11, 7, 1, 1, 0)), "rust5");
            c.Stroke(6, 14, 14, 14, "rust3");
        },
        ["wb_phase2_intel"] = c => // 情报
        {
            Sheet(c);
            // The last line stops at x 10 instead of 14, like the end of a paragraph.
            foreach (int y in new[] { 5, 8, 11, 14 }) c.Stroke(6, y, y == 14 ? 10 : 14, y, "sand2");
            c.Fill(Block(10, 7, 3, 3, 0), "violet3");
        },
        ["wb_negative_collector"] = c => // 负面能量收集器
        {
            c.Put(Block(5, 4, 10, 14, 1, 3), "teal2-5 stone6", 0.2);
            c.Put(Block(7, 8, 6, 8, 0.4, 1.6), Shadow, 0.8);
            c.Put(Block(4, 2, 12, 3, 0.4, 1.2).And(Block(4, 16, 12, 3, 0.4, 1.2)), "steel", 0.2);
        },
        ["wb_activity_chest"] = c => // 活动宝箱
        {
            c.Put(Block(2, 9, 16, 9, 0.5, 2), Shadow);
            c.Put(Block(2, 4, 16, 6, 1.6, 2.4), Shadow, 0.6);
            // The strap runs from x 8 to 12. Its left half answers 1 and its right half 0, which
            // fits the two colours of the ramp.
            c.Fill(Block(8, 4, 4, 14, 0), "rust5-6", (x, _) => x < 10 ? 1 : 0, Edge.Ink);
        },
        ["wb_effect_choice"] = c => // 三选一
        {
            c.Put(Ball(6, 7, 4.4), "rust2-6", 0.2);
            c.Put(Ball(14, 7, 4.4), "blue1-4 stone6", 0.2);
            c.Put(Ball(10, 14, 4.4), "violet1-4 stone6", 0.2);
        },
        ["wb_title_fisher"] = c => Medal(c, "teal2-5"), // 钓鱼佬称号
        ["wb_title_final_hit"] = c => Medal(c, "rust2-5"), // 最终一击称号
        ["wb_commemorative_card"] = c => // 活动纪念名片
        {
            c.Put(Block(1, 5, 18, 11, 0.5, 1.6), "stone3-6", 0.6);
            c.Fill(Block(3, 7, 5, 5, 0), "violet3", 0, Edge.Ink);
            foreach (int y in new[] { 8, 11 }) c.Stroke(10, y, 16, y, "stone2");
        },
        ["skin_boss_01"] = c => // 战车皮肤
        {
            c.Put(Block(5, 7, 10, 11, 1, 3), "steel");
            c.Put(Block(5, 10, 10, 6, 0, 1), "rust1-4", 0.4, edge: Edge.None);
            c.Put(Block(8, 3, 4, 4, 0.4, 1), "rust2-5", 0.4);
        },
        ["wb_association_letter"] = c => // 猎人协会的信件
        {
            c.Put(Block(1, 5, 18, 12, 0.4, 1.6), Paper, 0.8);
            c.Stroke(2, 6, 10, 12, "sand2");
            c.Stroke(18, 6, 10, 12, "sand2");
            // The seal sits where the two strokes of the flap meet, at (10, 12), so it has to come
            // after them.
            c.Put(Ball(10, 12, 2.8), "rust2-5", 0.4);
        },
    };

    static void Sheet(Canvas c) => c.Put(Block(3, 1, 14, 17, 0.3, 1.4), Paper, 0.8);

    /// <summary>
    /// Spread is halved as a whole number: 2 moves the corner squares 5 + 1 = 6 out, 5 moves them 5
    /// + 2 = 7, and 4 would look the same as 5.
    /// </summary>
    static void Remnant(Canvas c, Ramp core, int spread)
    {
        c.Put(Ball(10, 11, 6.6), Shadow);
        c.Put(Ball(10, 11, 3.4), core, 0.6);
        foreach (var (x, y) in new[] { (-1, -1), (1, -1), (-1, 1), (1, 1) }) c.Fill(Block(9 + x * (5 + spread / 2), 10 + y * (5 + spread / 2), 3, 3, 0), "violet4", 0, Edge.Ink);
    }

    static void Medal(Canvas c, Ramp ribbon)
    {
        // The two ribbons mirror each other about x 10 and cross; the disc, from y 8 down, then
        // hides their lower ends.
        c.Put(Plate([(4, 1), (9, 1), (12, 9), (8, 10)], 0.2, 1).And(Plate([(16, 1), (11, 1), (8, 9), (12, 10)], 0.2, 1)), ribbon, 0.4);
        c.Put(Ball(10, 13, 5), "rust4-6 stone6", 0.2);
        c.Fill(Block(8, 11, 4, 4, 0), "violet3", 0, Edge.Ink);
    }
}
