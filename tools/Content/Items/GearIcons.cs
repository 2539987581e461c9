/*
 * Paints the icons of worn things, for people and for dogs, from one table of painters keyed by
 * item id. A painter usually calls a helper for the basic cut, such as a vest, a glove or a
 * collar, and hands it the colours; then it lays its own details on top. The helpers hold fixed
 * coordinates, with y growing downward and most cuts centred on x 10, and the details are placed
 * to match them, so moving a helper's outline also shifts it under the details of the items that
 * use it. The canvas is the only thing painters and helpers share, and what is drawn later covers
 * what came before.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What people and dogs wear. Each kind has one cut; materials and a detail or two make the rest.</summary>
public static class GearIcons
{
    /// <summary>
    /// The start of an id follows the groups below: eb helmets, ec body armour, ed clothing, ee
    /// gloves, ef shoes, eg jewellery. Within ec and eg, the numbers from 0101 to 0107 are for
    /// dogs.
    /// </summary>
    public static readonly Dictionary<string, Action<Canvas>> All = new()
    {
        // Helmets.
        ["eb_0001"] = c => // 铝锅盔
        {
            // The handle comes first, so that the pot and its rim hide the inner end. It runs on
            // to x 22, well past the rim, which ends at 19.
            c.Put(Limb(16, 9, 1, 22, 7, 1.2), "bark1 sand1-3");
            Dome(c, "stone3-6");
            c.Put(Block(1, 13, 18, 2.6, 1, 1), "stone3-6");
        },
        ["eb_0011"] = c => { Brim(c, "sand3-7", 10); Dome(c, "sand3-7", 6, 7); c.Put(Block(4, 11, 12, 2, 0.2, 0.8), "rust2-4"); }, // 草帽
        ["eb_0002"] = c => // 安全帽
        {
            Brim(c, "rust4-6 sand7", 9);
            Dome(c, "rust4-6 sand7", 7);
            c.Put(Block(9, 3, 2.4, 9, 0.6, 1), "rust5-6 sand7", edge: Edge.Soft);
        },
        ["eb_0012"] = c => { Brim(c, "ink teal1-4", 10); Dome(c, "ink teal1-4", 7); c.Put(Block(4, 10, 12, 1.8, 0.2, 0.7), "teal3-5"); }, // 雨帽
        ["eb_0003"] = c => { Dome(c, "bark1 rust1-5", 8.4, 9, 16); Visor(c, "ink teal1-3 blue4"); c.Stroke(6, 4, 12, 3, "rust5"); }, // 摩托盔
        ["eb_0013"] = c => // 消防帽
        {
            Brim(c, "rust1-5", 10);
            Dome(c, "rust1-5", 7.4);
            c.Put(Plate([(7, 6), (13, 6), (13, 10), (10, 13), (7, 10)], 0.2, 1.2), "brass", 0.4);
        },
        ["eb_0004"] = c => { Brim(c, "olive1-4", 9); Dome(c, "olive1-5", 8); c.Seam(4, 10, 16, 10); }, // 钢盔
        ["eb_0014"] = c => Mask(c, "olive1-5", "teal2-5"), // 防毒面具
        ["eb_0005"] = c => // 防暴盔
        {
            Dome(c, "ink blue1-3", 8.4, 9, 16);
            // The shield reaches y 17, one below the shell, which this call of Dome cuts at 16.
            c.Put(Plate([(2, 8), (17, 8), (16, 17), (4, 17)], 0.8, 1.6), "teal3-5 blue4 stone6", add: 0.2);
            c.Stroke(6, 10, 6, 14, "stone6");
        },
        ["eb_0015"] = c => // 隔音耳罩
        {
            // Two limbs meet at (10, 2.4) to make the bow. Their lower ends, at y 10, lie under
            // the ear cups, which cover y 7.6 to 16.4 and so must be drawn afterwards.
            c.Put(Limb(3, 10, 1.4, 10, 2.4, 1.4).And(Limb(10, 2.4, 1.4, 17, 10, 1.4)), "gun", 0.8);
            c.Put(Ball(3.4, 12, 3, 4.4), "rust1-5", 0.2);
            c.Put(Ball(16.6, 12, 3, 4.4), "rust1-5", 0.2);
        },
        ["eb_0007"] = c => // 飞行盔
        {
            Dome(c, "sand1-5", 8, 8.6, 15);
            // The rims are 3 by 2.8 and the glass put on them below is 1.7, which leaves a brass
            // ring a little over 1 wide.
            c.Put(Ball(6.6, 9, 3, 2.8).AtMost(1.4), "brass", 0.2);
            c.Put(Ball(13.2, 9, 3, 2.8).AtMost(1.4), "brass", 0.2);
            c.Fill(Ball(6.6, 9, 1.7), "teal4");
            c.Fill(Ball(13.2, 9, 1.7), "teal4");
            c.Put(Block(14, 13, 4, 5, 1, 1.4), "sand1-4");
        },
        ["eb_0016"] = c => // 毛皮帽
        {
            Dome(c, "bark1 sand1-4", 7.6);
            // The fur goes over the lower edge of the dome, and the ear flaps then cover both of
            // its ends.
            Fur(c, 2, 18, 12);
            c.Put(Lump([(1, 11), (5, 11), (5, 18), (2, 18)], 0.8, 2, 1), "sand5-7 stone6");
            c.Put(Lump([(15, 11), (19, 11), (18, 18), (15, 18)], 0.8, 2, 1), "sand5-7 stone6");
        },
        ["eb_0006"] = c => // 银盔
        {
            Dome(c, "stone2-6", 8, 9, 15);
            Visor(c, "ink dusk stone1-2");
            c.Put(Plate([(9, 1), (11, 1), (11.4, 9), (8.6, 9)], 0.4, 1.2), "blue3-4 stone6", 0.3);
        },
        ["eb_0017"] = c => // 反光盔
        {
            Dome(c, "teal3-5 blue4 stone6", 8.2, 9, 15);
            c.Put(Plate([(3, 8), (16, 8), (15, 12), (4, 12)], 0.5, 1.2), "rust4-6 stone6", 0.4);
            c.Stroke(6, 4, 9, 3, "stone6");
        },
        ["eb_0021"] = c => // 潜水镜
        {
            c.Put(Limb(18, 15, 1.2, 18, 1, 1.2), "rust3-5", 0.4);
            // The point at (8.5, 11.4) between the two corners at y 14 is the notch for the nose.
            // The glass below repeats this outline further in, with its notch at 9.4; change both
            // together to keep the frame even.
            c.Put(Plate([(1, 5), (16, 5), (16, 13), (11, 14), (8.5, 11.4), (6, 14), (1, 13)], 0.8, 1.8), "blue1-4", 0.2);
            c.Fill(Plate([(3.4, 7), (13.8, 7), (13.8, 11), (11, 11.4), (8.5, 9.4), (6, 11.4), (3.4, 11)], 0.4, 1), "teal5", edge: Edge.Ink);
            c.Stroke(4, 10, 7, 7, "stone6");
        },
        ["eb_0022"] = c => // 大灯头盔
        {
            Dome(c, "ink teal1-3", 8, 8.6, 15);
            c.Put(Ball(6.4, 9, 4.4).AtMost(2), "steel", 0.4);
            c.Fill(Ball(6.4, 9, 2.9), "rust6", edge: Edge.Ink);
            // The gleam sits up and to the left of the lamp's middle at (6.4, 9) and stays inside
            // the glass, whose radius is 2.9.
            c.Fill(Ball(5.6, 8, 1.2), "stone6");
            c.Put(Limb(15, 4, 0.6, 18, 0, 0.6), "gun", 1);
        },
        ["eb_0023"] = c => Mask(c, "ink violet1-3", "acid1-3"), // 抗酸面具

        // Body armour.
        ["ec_0001"] = c => // 轮胎护胸
        {
            Vest(c, "sand2-5");
            c.Put(Ball(10, 10, 6.2).AtMost(2.2), "rubber", 0.6);
            c.Fill(Ball(10, 10, 2.8), "sand3", edge: Edge.Ink);
            // Tread marks that follow the round of the tyre. The division is between whole
            // numbers: x 5 and 15 give 5 / 3 = 1 and start at y 5, while x 8 and 12 give 2 / 3 = 0
            // and start at y 4.
            foreach (int x in new[] { 5, 8, 12, 15 }) c.Stroke(x, 4 + Math.Abs(x - 10) / 3, x, 5 + Math.Abs(x - 10) / 3, "stone2");
        },
        ["ec_0011"] = c => { Vest(c, "sand5-7 stone6"); Quilt(c, 4, "sand4"); }, // 棉背心
        ["ec_0002"] = c => { Vest(c, "bark1 sand1-4"); c.Rivets(5, 9, 15, 9, 3); c.Rivets(5, 13, 15, 13, 3); }, // 钉皮甲
        ["ec_0012"] = c => // 橡胶围裙
        {
            c.Put(Limb(6, 1, 0.8, 6, 6, 0.8).And(Limb(14, 1, 0.8, 14, 6, 0.8)), "sand3-5");
            c.Put(Plate([(5, 4), (15, 4), (17, 9), (17, 19), (3, 19), (3, 9)], 0.6, 2), "ink teal1-4", 0.3);
            c.Put(Block(6, 12, 8, 4, 0.3, 1), "ink teal1-4", 0.6);
        },
        ["ec_0003"] = c => // 井盖胸甲
        {
            Vest(c, "sand1-3");
            c.Put(Ball(10, 10.5, 6.6).AtMost(1.6), "rusty", 0.8);
            // Gives seams at y 7, 10 and 13; 16 is already outside the loop.
            for (int y = 7; y < 16; y += 3) c.Seam(6, y, 14, y);
        },
        ["ec_0013"] = c => { Vest(c, "rust3-6"); c.Fill(Block(4, 9, 12, 1.4), "stone6"); c.Fill(Block(4, 13, 12, 1.4), "stone6"); }, // 石棉背心
        ["ec_0004"] = c => { Vest(c, "olive1-5"); Pockets(c, "olive1-6"); }, // 防弹衣
        ["ec_0014"] = c => { Vest(c, "rust4-6 sand7"); c.Put(Ball(10, 10, 3.4).AtMost(1), "ink dusk"); c.Type(8, 8, "1.1/.../.1.", "rust5-6"); }, // 防化背心
        ["ec_0005"] = c => // 陶瓷板甲
        {
            Vest(c, "ink blue1-2");
            // Corners of four plates in a grid. With a size of 4.8 by 4.4 they leave a gap of 1
            // both ways: 4.6 + 4.8 = 9.4 against 10.4, and 6.6 + 4.4 = 11 against 12.
            foreach (var (x, y) in new[] { (4.6, 6.6), (10.4, 6.6), (4.6, 12), (10.4, 12) })
                c.Put(Block(x, y, 4.8, 4.4, 0.4, 1.4), "stone3-6", add: 0.2);
        },
        ["ec_0015"] = c => { Vest(c, "violet1-4"); Quilt(c, 3, "violet1"); }, // 毛毡背心
        ["ec_0007"] = c => // 外骨骼
        {
            Vest(c, "gun");
            c.Put(Limb(10, 3, 1.4, 10, 17, 1.4), "steel", 0.8);
            // Each rib is two limbs that rise from the sides to the spine: for y 7 it goes from
            // (4, 8) up to (10, 7) and down to (16, 8). Drawn after the spine, the ribs cross over
            // it.
            foreach (int y in new[] { 7, 11, 15 }) c.Put(Limb(4, y + 1, 1, 10, y, 1).And(Limb(10, y, 1, 16, y + 1, 1)), "rust3-5", 0.3);
            c.Put(Ball(10, 9, 2), "blue3-4 stone6", 0.5);
        },
        ["ec_0016"] = c => // 羽绒背心
        {
            // Four flat rolls, 4 apart and 6 high, so neighbours overlap by 2 and no gap opens
            // between them. The top one is 6 to each side instead of 8, to narrow the shoulders.
            for (int row = 0; row < 4; row++) c.Put(Ball(10, 5 + row * 4, 8 - (row == 0 ? 2 : 0), 3), "blue2-4 stone6", edge: Edge.Soft);
            c.Seam(10, 3, 10, 18);
        },
        ["ec_0006"] = c => { Vest(c, "stone2-6"); c.Put(Plate([(10, 5), (13.6, 9), (10, 14), (6.4, 9)], 0.3, 1.6), "blue2-4 stone6", 0.4); }, // 银甲
        ["ec_0017"] = c => { Vest(c, "teal3-5 blue4 stone6"); c.Stroke(6, 13, 12, 6, "stone6"); c.Stroke(8, 14, 14, 7, "stone6"); }, // 镜面胸甲
        ["ec_0021"] = c => // 霸花甲
        {
            Vest(c, "olive1-5");
            // Five petals, 360 / 5 = 72 degrees apart. The petal is built around the origin with
            // its middle 3.4 above it, so that the turn swings it around the flower's middle,
            // which is then placed at (10, 10). The yolk on the next line covers the inner ends.
            foreach (int turn in new[] { 0, 72, 144, 216, 288 }) c.Put(Ball(0, -3.4, 2, 2.8).At(10, 10, turn), "violet2-4", 0.2);
            c.Put(Ball(10, 10, 2), "rust5-6", 0.4);
        },
        ["ec_5000"] = c => // 报废护甲
        {
            Vest(c, "rusty");
            c.Fill(Plate([(9, 6), (13, 9), (10, 11), (14, 16), (8, 13), (10, 10)], 0, 1), "ink");
            c.Put(Block(3, 12, 5, 2, 0.3, 0.8).At(0, 0, 8), "sand5-7");
        },

        // For dogs.
        ["ec_0101"] = c => { DogCoat(c, "sand3-6"); c.Stroke(6, 9, 14, 9, "sand2"); }, // 纸箱马甲
        ["ec_0102"] = c => DogCoat(c, "olive2-5"), // 帆布狗衣
        ["ec_0103"] = c => { DogCoat(c, "rubber", 0.5); foreach (int x in new[] { 5, 8, 11, 14 }) c.Stroke(x, 5, x, 11, "ink"); }, // 轮胎狗甲
        ["ec_0104"] = c => { DogCoat(c, "ink blue1-3"); c.Put(Plate([(8, 6), (12, 6), (12, 9), (10, 11), (8, 9)], 0.2, 1), "brass", 0.6); }, // 警犬背心
        ["ec_0105"] = c => { DogCoat(c, "olive1-5"); foreach (int x in new[] { 4, 8, 12 }) c.Put(Block(x, 6, 3.4, 5, 0.3, 1), "olive1-6", 0.4); }, // 防弹狗甲
        ["ec_0106"] = c => // 军犬外骨骼
        {
            DogCoat(c, "gun");
            // The rail along the back goes on before the legs, whose upper ends at y 5 then
            // overlap it.
            c.Put(Limb(3, 5.4, 1.2, 17, 5.4, 1.2), "steel", 0.8);
            foreach (int x in new[] { 5, 10, 15 }) c.Put(Limb(x, 5, 0.9, x, 12, 0.9), "rust3-5", 0.3);
        },
        ["ec_0107"] = c => { DogCoat(c, "stone2-6"); c.Put(Ball(10, 8, 2.2), "blue2-4 stone6", 0.4); }, // 银狗甲

        // Clothing.
        ["ed_0001"] = c => // 旧工装
        {
            Coat(c, "ink blue1-3");
            c.Fill(Block(7, 8, 1.6, 9), "blue1");
            c.Put(Block(9.6, 10, 4, 3.4, 0.2, 0.8), "ink blue1-3", add: 0.8);
        },
        ["ed_0011"] = c => { Coat(c, "sand2-5"); c.Stroke(10, 4, 10, 9, "sand2"); }, // 粗布衣
        ["ed_0002"] = c => { Coat(c, "bark1 sand1-4"); Pockets(c, "sand1-5"); }, // 帆布猎装
        ["ed_0012"] = c => { Coat(c, "rust4-6 sand7", true); c.Put(Lump([(6, 4), (10, 0.6), (14, 4), (10, 6)], 0.6, 2, 1), "rust4-6 sand7"); }, // 雨衣
        ["ed_0003"] = c => { Vest(c, "dusk stone1-3"); for (int y = 6; y < 17; y += 2) c.Stroke(5, y, 15, y, "stone1"); }, // 防刺背心
        ["ed_0013"] = c => { Coat(c, "bark1 rust1-4", true); c.Fill(Block(4, 12, 12, 1.4), "rust6"); c.Fill(Block(4, 15, 12, 1.4), "stone6"); }, // 消防服
        ["ed_0004"] = c => // 军大衣
        {
            Coat(c, "olive1-5", true);
            foreach (int y in new[] { 7, 10, 13 }) c.Put(Ball(8, y, 0.9).And(Ball(12, y, 0.9)), "brass", 0.6, edge: Edge.None);
            c.Put(Block(4, 11, 12, 1.8, 0.1, 0.6), "bark1 sand1-3");
        },
        ["ed_0014"] = c => // 防化服
        {
            Coat(c, "olive4-6 sand7", true);
            // The hood covers the neck opening that Coat leaves at the top, and the window is then
            // filled inside it.
            c.Put(Ball(10, 4, 3.4, 3), "olive4-6 sand7", 0);
            c.Fill(Ball(10, 4.2, 2, 1.6), "teal2", edge: Edge.Ink);
        },
        ["ed_0005"] = c => // 复合作战服
        {
            Coat(c, "ink teal1-3");
            c.Put(Block(6, 6, 8, 5, 0.5, 1.4), "gun", 0.6);
            c.Put(Ball(2.8, 7, 2).And(Ball(17.2, 7, 2)), "gun", 0.8);
        },
        ["ed_0015"] = c => { Coat(c, "dusk stone1-2"); Quilt(c, 3, "ink"); }, // 录音棚吸音服
        ["ed_0007"] = c => { Coat(c, "olive2-5", true); c.Put(Limb(6, 5, 0.8, 13, 17, 0.8), "rust3-5", 0.2); c.Put(Ball(7, 13, 1.8), "steel", 0.6); }, // 抗荷服
        ["ed_0016"] = c => { Coat(c, "rust2-5", true); Fur(c, 5, 15, 4.4); Fur(c, 3, 17, 18); }, // 极地服
        ["ed_0006"] = c => { Coat(c, "stone3-6", true); for (int x = 5; x < 16; x += 3) c.Stroke(x, 8, x, 17, "blue4"); }, // 银丝衣
        ["ed_0017"] = c => { Coat(c, "teal3-5 blue4 stone6", true); c.Fill(Block(4, 10, 12, 1.4), "rust6"); }, // 反光服
        ["ed_0021"] = c => // 紫色裤头
        {
            // The point at (10, 10) parts the two legs. The waistband on the next line overlaps
            // the top edge at y 4.
            c.Put(Plate([(2, 4), (18, 4), (19, 15), (12, 16), (10, 10), (8, 16), (1, 15)], 0.6, 2), "violet1-4", 0.3);
            c.Put(Block(2, 3, 16, 2.6, 0.3, 1), "violet2-4", 0.6);
            c.Type(13, 10, "1.1/.1./1.1", "violet3-4");
        },

        // Gloves.
        ["ee_0001"] = c => Glove(c, "stone4-6", "blue2-4"), // 劳保手套
        ["ee_0011"] = c => Glove(c, "sand5-7 stone6", "sand5-7"), // 线手套
        ["ee_0002"] = c => Glove(c, "bark1 sand1-4", "sand2-5"), // 牛皮手套
        ["ee_0012"] = c => Glove(c, "rust3-6", "rust3-6"), // 橡胶手套
        ["ee_0003"] = c => { Glove(c, "olive2-5", "sand3-6"); c.Type(8, 10, ".1./111/.1.", "violet3-4"); }, // 老园丁手套
        ["ee_0013"] = c => Glove(c, "stone3-6", "rust2-5"), // 隔热手套
        ["ee_0004"] = c => { Glove(c, "gun", "olive2-5"); c.Put(Block(6.4, 7.6, 7, 2.4, 0.6, 1), "steel", 0.4); }, // 战术手套
        ["ee_0014"] = c => Glove(c, "ink acid1-2", "ink acid1-2"), // 防化手套
        ["ee_0005"] = c => // 钢丝手套
        {
            Glove(c, "steel", "gun");
            // A stroke that ends where it starts marks a single spot. With x 7, 9, 11, 13 and y 9,
            // 11, 13 this makes twelve of them, the mesh of the glove.
            for (int y = 9; y < 14; y += 2) for (int x = 7; x < 14; x += 2) c.Stroke(x, y, x, y, "stone1");
        },
        ["ee_0015"] = c => Glove(c, "violet1-4", "violet2-4"), // 静音手套
        ["ee_0007"] = c => // 液压手套
        {
            Glove(c, "steel", "rust2-5");
            c.Put(Limb(14, 8, 1, 15, 16, 1), "brass", 0.4);
            c.Put(Ball(10, 10, 1.8), "blue3-4 stone6", 0.4);
        },
        ["ee_0016"] = c => // 连指手套
        {
            // One lump stands in for the four fingers and the palm of Glove, so that helper isn't
            // called. The thumb and the fur cuff are added by hand.
            c.Put(Lump([(6, 3), (13, 3), (15, 8), (14, 14), (6, 14), (5, 8)], 1, 4, 1), "rust1-5", 0.2);
            c.Put(Limb(5, 11, 1.9, 3, 7.4, 1.7), "rust1-5", 0.2);
            Fur(c, 5, 16, 16);
        },
        ["ee_0006"] = c => Glove(c, "stone2-6", "blue2-4 stone6"), // 银手套
        ["ee_0017"] = c => Glove(c, "teal3-5 blue4 stone6", "rust4-6 stone6"), // 反光手套
        ["ee_0021"] = c => // 沙鳍手套
        {
            Glove(c, "sand2-6", "bone");
            // One fin over a finger, 2 wide at its foot at y 3. The tip lies at y -1, above row 0.
            foreach (int x in new[] { 7, 10, 13 }) c.Put(Plate([(x - 1, 3), (x, -1), (x + 1, 3)], 0.2, 1), "bone", 0.4);
        },

        // Shoes.
        ["ef_0001"] = c => Shoes(c, "olive2-4", "rubber", 7), // 胶鞋
        ["ef_0011"] = c => Shoes(c, "ink blue1-2", "sand5-7", 8), // 布鞋
        ["ef_0002"] = c => Shoes(c, "wood", "gun", 4), // 工装靴
        ["ef_0012"] = c => Shoes(c, "rust4-6 sand7", "rust3-5", 2), // 雨靴
        ["ef_0003"] = c => { Shoes(c, "bark1 sand1-3", "gun", 4); Toe(c, "steel"); }, // 铁头靴
        ["ef_0013"] = c => { Shoes(c, "gun", "rust2-5", 2); c.Fill(Block(5, 7, 5, 1.4), "rust6"); }, // 消防靴
        ["ef_0004"] = c => { Shoes(c, "ink dusk stone1-2", "gun", 2); foreach (int y in new[] { 5, 7, 9 }) c.Stroke(5, y, 8, y, "stone4"); }, // 军靴
        ["ef_0014"] = c => Shoes(c, "ink acid1-2", "olive1-3", 2), // 防化靴
        ["ef_0005"] = c => { Shoes(c, "olive1-4", "steel", 3); c.Put(Block(0.6, 15, 12, 3.4, 0.6, 1.4), "steel", 0.2); }, // 防雷靴
        ["ef_0015"] = c => Shoes(c, "violet1-3", "violet3-4", 7), // 软底靴
        ["ef_0007"] = c => // 磁力靴
        {
            Shoes(c, "steel", "rust2-5", 3);
            // The two poles lie over the sole of the near shoe, which Shoes puts at y 16 to 17.8,
            // with a gap of 2 between them. They must come after Shoes, or the sole would cover
            // them.
            c.Put(Block(1, 15, 4, 3.4, 0.3, 1), "rust2-5", 0.4);
            c.Put(Block(7, 15, 4, 3.4, 0.3, 1), "blue1-4", 0.4);
        },
        ["ef_0016"] = c => { Shoes(c, "sand2-5", "bark1 sand1-2", 4); Fur(c, 4, 10, 4); }, // 雪地靴
        ["ef_0006"] = c => { Shoes(c, "stone2-6", "blue2-4", 2); Toe(c, "stone3-6"); }, // 银靴
        ["ef_0017"] = c => { Shoes(c, "teal3-5 blue4 stone6", "teal1-3", 2); c.Fill(Block(5, 7, 5, 1.4), "rust6"); }, // 反光靴

        // Jewellery.
        ["eg_0001"] = c => { Chain(c, "sand3-5"); c.Put(Ball(10, 14, 4.4).AtMost(1.2), "rust2-5", 0.4); c.Type(9, 13, "11/11", "sand7 stone6"); }, // 瓶盖项链
        ["eg_0011"] = c => // 红绳
        {
            Collar(c, "rust1-4");
            c.Put(Ball(10, 15, 2), "rust3-5", 0.4);
            c.Put(Limb(10, 16, 0.7, 12, 20, 0.7).And(Limb(10, 16, 0.7, 8, 20, 0.7)), "rust3-5", 0.4);
        },
        ["eg_0002"] = c => // 幸运螺母
        {
            Chain(c, "stone3-5");
            c.Put(Plate([(6, 13), (8, 9.4), (12, 9.4), (14, 13), (12, 16.6), (8, 16.6)], 0.4, 1.6), "steel", 0.8);
            c.Fill(Ball(10, 13, 1.7), "ink");
        },
        ["eg_0012"] = c => // 塑料护符
        {
            Chain(c, "rust3-5");
            c.Put(Plate([(7, 9), (13, 9), (13, 17), (7, 17)], 0.8, 1.6), "acid1-3", 0.2);
            c.Type(9, 11, ".1./111/.1./.1.", "acid3 stone6");
        },
        ["eg_0003"] = c => // 别人的军牌
        {
            Chain(c, "steel");
            // The tag behind, a little turned and 3 further right. It's drawn before the straight
            // one so that only its edge shows; the engraved lines belong to the front tag.
            c.Put(Block(8, 9, 7, 9, 1, 1.2).At(0, 0, -6), "steel", 0);
            c.Put(Block(5, 9, 7, 9, 1, 1.2), "steel", 0.8);
            c.Stroke(7, 12, 10, 12, "stone1");
            c.Stroke(7, 14, 9, 14, "stone1");
        },
        ["eg_0013"] = c => // 铜哨
        {
            c.Put(Limb(15, 3, 0.7, 17, 8, 0.7), "rust3-5");
            // The mouthpiece runs to x 13, but the round body put on next starts at 8.4 and
            // swallows that end, so the two read as one piece.
            c.Put(Block(2, 7, 11, 4, 0.6, 1.6), "brass", 0.4);
            c.Put(Ball(13, 11.4, 4.6), "brass", 0.2);
            c.Fill(Block(6, 7, 2.6, 1.8), "ink");
        },
        ["eg_0004"] = c => // 指北针
        {
            Dial(c, "brass", "stone5-6");
            // The two halves of the needle share their foot at y 10 and point 4.4 up and 4.4 down,
            // inside the face of radius 5.8. Without an edge, no line is drawn across the middle
            // where they meet.
            c.Put(Plate([(10, 5.6), (11.4, 10), (8.6, 10)], 0, 0.6), "rust3-4", 0.4, edge: Edge.None);
            c.Put(Plate([(10, 14.4), (11.4, 10), (8.6, 10)], 0, 0.6), "blue2-3", 0.4, edge: Edge.None);
        },
        ["eg_0014"] = c => // 滤芯吊坠
        {
            Chain(c, "olive3-5");
            c.Put(Block(6, 10, 8, 7, 1, 1.6), "olive1-5", 0.2);
            // Slots at x 7, 9, 11 and 13, inside a body that runs from 6 to 14.
            for (int x = 7; x < 14; x += 2) c.Stroke(x, 11, x, 15, "olive1");
        },
        ["eg_0005"] = c => // 停摆怀表
        {
            Dial(c, "brass", "stone5-6");
            c.Stroke(10, 10, 10, 6, "ink");
            c.Stroke(10, 10, 13, 11, "ink");
            c.Put(Ball(10, 1.4, 1.8).AtMost(0.8), "brass", 0.6);
        },
        ["eg_0015"] = c => // 耳塞一对
        {
            // The cord is laid first; the wide lower ends of the plugs then cover where it begins
            // and ends.
            c.Put(Limb(5, 14, 0.6, 10, 17, 0.6).And(Limb(10, 17, 0.6, 15, 14, 0.6)), "stone4-5");
            foreach (int x in new[] { 5, 15 }) { c.Put(Limb(x, 5, 2, x, 12, 3), "rust4-6 sand7", 0.1); c.Seam(x - 2, 9, x + 2, 9); }
        },
        ["eg_0007"] = c => // 辐射计
        {
            c.Put(Block(4, 2, 12, 16, 1, 2), "olive1-5", 0.2);
            c.Put(Block(6, 4.4, 8, 5, 0.2, 0.6), "sand6-7 stone6", 0.4);
            c.Stroke(9, 9, 12, 6, "rust3");
            c.Put(Ball(10, 14, 2), "rust3-5", 0.4);
        },
        ["eg_0016"] = c => // 暖手炉
        {
            c.Put(Ball(10, 11, 8, 6.4), "rust1-4", 0.2);
            c.Put(Block(4, 4, 12, 3, 1, 1.4), "brass", 0.2);
            foreach (int x in new[] { 6, 9, 12 }) c.Fill(Ball(x + 0.5, 11, 1), "rust6");
            c.Put(Limb(4, 3, 0.8, 10, -1, 0.8).And(Limb(10, -1, 0.8, 16, 3, 0.8)), "brass", 0.4);
        },
        ["eg_0006"] = c => { Chain(c, "stone4-6"); c.Put(Lump([(10, 8.6), (13.6, 14), (10, 18.4), (6.4, 14)], 0.6, 3, 0), "blue2-4 stone6", 0.4); }, // 银坠
        ["eg_0017"] = c => // 三棱镜
        {
            c.Put(Plate([(10, 2), (18, 16), (2, 16)], 0.6, 3), "teal3-5 blue4 stone6", 0.2);
            c.Stroke(12, 10, 19, 12, "rust4");
            c.Stroke(12, 12, 19, 14, "rust6");
            c.Stroke(12, 14, 18, 16, "acid2");
        },
        ["eg_0008"] = c => // 墨镜
        {
            c.Put(Limb(1, 7, 0.9, 19, 7, 0.9), "ink dusk stone2", 0.6);
            // The same outline is moved, not mirrored, so both glasses slant the same way. They
            // cover x 1.8 to 9 and 11 to 18.2, and the bar drawn before them bridges the gap of 2.
            foreach (double x in new[] { 5.4, 14.6 })
                c.Put(Lump([(x - 3.6, 7), (x + 3.6, 7), (x + 2.8, 12), (x - 2, 12.6)], 0.6, 2, 0), "ink dusk stone1 stone3", 0.2);
            c.Stroke(4, 8, 6, 8, "blue4");
            c.Stroke(13, 8, 15, 8, "blue4");
        },
        ["eg_0101"] = c => Collar(c, "sand3-6"), // 麻绳项圈
        ["eg_0102"] = c => { Collar(c, "bark1 sand1-3"); c.Put(Ball(10, 15, 3).AtMost(1), "steel", 0.6); c.Fill(Ball(10, 15, 1.3), "ink"); }, // 铁环项圈
        ["eg_0103"] = c => // 带刺项圈
        {
            // Spikes along the front of the collar. A tip is pushed outward by a quarter of its
            // distance from the middle: at x 2.6 it moves by -7.4 * 0.25 = -1.85 to 0.75, at x 10
            // it points straight down. Collar is called afterwards so that it hides the feet of
            // the spikes.
            foreach (var (x, y) in new[] { (2.6, 13), (6, 16), (10, 17), (14, 16), (17.4, 13) })
                c.Put(Plate([(x - 1.4, y - 1), (x + 1.4, y - 1), (x + (x - 10) * 0.25, y + 3)], 0.2, 1), "steel", 0.8);
            Collar(c, "rust1-4");
        },
        ["eg_0104"] = c => { Collar(c, "ink blue1-3"); c.Put(Block(6.4, 12.4, 7.4, 5, 0.5, 1), "brass", 0.6); c.Type(8, 14, "1.11/1.11", "sand2"); }, // 编号项圈
        ["eg_0105"] = c => // 电子项圈
        {
            Collar(c, "gun");
            c.Put(Block(6.4, 12, 7.4, 5.4, 0.6, 1.4), "teal1-4", 0.2);
            c.Stroke(8, 14, 9, 14, "rust4");
            c.Stroke(11, 14, 12, 14, "acid2");
        },
        ["eg_0106"] = c => { Collar(c, "rust2-5"); for (int x = 5; x < 16; x += 3) c.Stroke(x, 13, x + 1, 14, "rust6"); }, // 加热项圈
        ["eg_0107"] = c => { Collar(c, "stone2-6"); c.Put(Ball(10, 15, 2.6), "blue2-4 stone6", 0.4); }, // 银项圈
    };

    /// <summary>
    /// An oval around (10, 11), with the sizes counted from its middle, of which only the part
    /// above foot is kept. By default it runs from y 3 to 13, so it closes in slightly below its
    /// widest row. A higher foot, such as 16, covers the face as well; from 11 + high on, nothing
    /// is cut off at all.
    /// </summary>
    static void Dome(Canvas c, Ramp ramp, double wide = 8, double high = 8, double foot = 13) =>
        c.Put(Ball(10, 11, wide, high).Where((_, y) => y < foot), ramp);

    /// <summary>
    /// A flat oval from y 10.8 to 16; wide is half its width, so 10 reaches from x 0 to 20. Call it
    /// before Dome: the dome then hides the back of the brim and leaves the front standing out
    /// below it.
    /// </summary>
    static void Brim(Canvas c, Ramp ramp, double wide) => c.Put(Ball(10, 13.4, wide, 2.6), ramp, add: -0.3);

    /// <summary>
    /// Reaches from x 1.6 to 13 and not evenly about x 10, which makes the helmet look to the left.
    /// It belongs on top of the shell, so call it after Dome.
    /// </summary>
    static void Visor(Canvas c, Ramp ramp) => c.Put(Plate([(1.6, 8.4), (13, 8.4), (12, 13), (2.4, 13)], 0.4, 1.4), ramp, add: 0.2);

    /// <summary>
    /// The glass is filled with shade 1, so its ramp needs at least two colours.
    /// </summary>
    static void Mask(Canvas c, Ramp skin, Ramp glass)
    {
        c.Put(Lump([(5, 2), (15, 2), (17, 9), (14, 15), (6, 15), (3, 9)], 0.8, 5, 1), skin, add: 0.2);
        // The eyes stand 3.4 to each side of x 10. With rims of radius 3.1 they stay just apart,
        // at 9.7 and 10.3, and the glass of 1.9 leaves a ring of 1.2 around it.
        foreach (double x in new[] { 6.6, 13.4 })
        {
            c.Put(Ball(x, 8, 3.1).AtMost(1), "steel", add: 0.4);
            c.Fill(Ball(x, 8, 1.9), glass, 1, Edge.Ink);
        }
        // The filter spans y 11.8 to 18.2 and so hangs over the chin, which ends at 15. The two
        // dark slits must follow it.
        c.Put(Ball(10, 15, 3.6, 3.2).AtMost(1.6), "gun", add: 0.6);
        c.Stroke(8, 14, 12, 14, "ink");
        c.Stroke(8, 16, 12, 16, "ink");
    }

    static void Vest(Canvas c, Ramp ramp)
    {
        // Five pairs of points mirrored about x 10: the x values of a pair add up to 20, as 4.5
        // and 15.5 do at the armholes. Keep that when moving one. The points at y 6 form the neck,
        // those at 2.5 the shoulders.
        c.Put(Plate([(3, 4), (7, 2.5), (8.5, 6), (11.5, 6), (13, 2.5), (17, 4), (15.5, 9), (16.5, 17.5), (3.5, 17.5), (4.5, 9)], 0.3, 2), ramp, add: -0.1);
    }

    /// <summary>
    /// Made to lie on a cut that is already drawn, and fits both Vest and Coat. The pockets cover x
    /// 5 to 8.6 and 11.4 to 15, evenly to both sides of the seam.
    /// </summary>
    static void Pockets(Canvas c, Ramp ramp)
    {
        c.Seam(10, 7, 10, 17);
        foreach (double x in new[] { 5, 11.4 }) c.Put(Block(x, 11, 3.6, 4, 0.1, 1), ramp, add: 0.3);
    }

    /// <summary>
    /// The gap must be above zero, or the loops would never end. A gap of 4 gives rows at y 7, 11
    /// and 15 and columns at x 7 and 11; a gap of 3 gives four rows and three columns. The lines
    /// stay within the chest, so the cut has to be drawn first.
    /// </summary>
    static void Quilt(Canvas c, int gap, Ramp line)
    {
        for (int y = 7; y < 17; y += gap) c.Stroke(5, y, 14, y, line);
        for (int x = 7; x < 15; x += gap) c.Stroke(x, 7, x, 16, line);
    }

    static void Coat(Canvas c, Ramp ramp, bool isLong = false)
    {
        double foot = isLong ? 19 : 16.5;
        // Sleeves before the body, so that the body covers their upper ends and the shoulders
        // close without a gap.
        c.Put(Limb(4.6, 5.4, 2.2, 2, 13, 2).And(Limb(15.4, 5.4, 2.2, 18, 13, 2)), ramp, add: -0.3);
        c.Put(Plate([(5, 3), (8, 2.4), (10, 4.6), (12, 2.4), (15, 3), (15.6, foot), (4.4, foot)], 0.5, 2), ramp);
        // The seam follows the hem and stops 1 above it: at y 18 for a long coat, at 15.5 for a
        // short one.
        c.Seam(10, 5, 10, foot - 1);
    }

    /// <summary>
    /// Seen from the side, with the neck at the left. The extra add goes to the coat and its neck
    /// band but not to the straps: 0.5 makes 0.6 and 1.1, while the straps keep their 0.2. The
    /// straps come first, so the coat hides their upper ends.
    /// </summary>
    static void DogCoat(Canvas c, Ramp ramp, double add = 0)
    {
        c.Put(Limb(6, 11, 1, 6, 16.4, 1).And(Limb(14, 11, 1, 14, 16.4, 1)), "bark1 sand1-3", add: 0.2);
        c.Put(Lump([(2, 6), (6, 3.4), (15, 4), (18.4, 7), (17, 12), (3, 12)], 0.6, 4, 1), ramp, add: add + 0.1);
        c.Put(Limb(2, 5.6, 1, 3, 12, 1), ramp, add: add + 0.6);
    }

    static void Glove(Canvas c, Ramp skin, Ramp cuff)
    {
        // Four fingers from right to left, 2.4 apart. At a radius of 1.3 they are 2.6 wide and
        // touch their neighbours. They end at y 9, inside the palm that starts at 8.4 and is drawn
        // over them, with a soft edge so that it grows out of the fingers.
        foreach (var (x, top) in new[] { (13.4, 4.4), (11, 2.6), (8.6, 2.2), (6.2, 3.6) }) c.Put(Limb(x, top, 1.3, x - 0.2, 9, 1.4), skin, add: 0.2);
        c.Put(Limb(5.4, 12, 1.6, 2.6, 8.4, 1.4), skin, add: 0.2);
        c.Put(Lump([(5.4, 8.4), (14.2, 8.4), (13.6, 14), (6.4, 14)], 0.6, 3, 1), skin, edge: Edge.Soft);
        // Last, since it covers the lower edge of the palm at y 14.
        c.Put(Block(5, 14, 10, 4.4, 0.6, 1.6), cuff, add: 0.2);
    }

    /// <param name="top">Where the shaft begins: low shoes have a high number.</param>
    static void Shoes(Canvas c, Ramp skin, Ramp sole, double top)
    {
        // The far shoe comes first, 6 to the right, higher up and darker by 0.9; the near one then
        // overlaps it. With top 4 their shafts begin at y 2.6 and 5. Top has to stay under 10.4,
        // where the instep begins, or the outline would fold over itself.
        foreach (var (dx, dy, add) in new[] { (6.0, -1.4, -0.9), (0.0, 1.0, 0.0) })
        {
            c.Put(Plate([(4 + dx, top + dy), (9.4 + dx, top + dy), (9.6 + dx, 15.5 + dy), (1 + dx, 15.5 + dy), (1.4 + dx, 12 + dy), (4 + dx, 10.4 + dy)], 0.4, 2), skin, add: add);
            c.Put(Block(0.6 + dx, 15 + dy, 9.4, 1.8, 0.2, 0.8), sole, add: add + 0.4);
        }
    }

    /// <summary>
    /// Fits the tip of the near shoe only, whose place is fixed whatever its top is. The far shoe
    /// starts at x 7 and isn't touched. Call it after Shoes.
    /// </summary>
    static void Toe(Canvas c, Ramp ramp) => c.Put(Lump([(1.4, 16), (1.6, 13), (4.4, 12.4), (5, 16)], 0.4, 2, 0), ramp, add: 0.6);

    static void Fur(Canvas c, double from, double to, double y)
    {
        // Tufts of radius 2, 2.6 apart, so they overlap into one strip. From 5 to 16 they sit at
        // 5, 7.6, 10.2, 12.8 and 15.4; the last may fall short of the end, and nothing is drawn if
        // from is beyond to. The comparison with from is exact, because on the first round x is
        // that very value; only that tuft gets the ink edge.
        for (double x = from; x <= to; x += 2.6) c.Put(Ball(x, y, 2, 2), "sand6-7 stone6", edge: x == from ? Edge.Ink : Edge.Soft);
    }

    static void Chain(Canvas c, Ramp ramp)
    {
        // Side mirrors one half into the other: from (4, 1.4) to (8.6, 9.6) and from (16, 1.4) to
        // (11.4, 9.6). The gap of 2.8 at the bottom is left for the pendant, which the caller
        // draws afterwards.
        foreach (int side in new[] { -1, 1 }) c.Put(Limb(10 + side * 6, 1.4, 0.6, 10 + side * 1.4, 9.6, 0.6), ramp, add: 0.4);
    }

    /// <summary>
    /// A rim of radius 8 around a face of 5.8 leaves a ring of 2.2. The face is filled with shade
    /// 1, so its ramp needs two colours or more. Hands and needles start from the middle at (10,
    /// 10) and are the caller's to add.
    /// </summary>
    static void Dial(Canvas c, Ramp rim, Ramp face)
    {
        c.Put(Ball(10, 10, 8).AtMost(2), rim, add: 0.3);
        c.Fill(Ball(10, 10, 5.8), face, 1, Edge.Ink);
        foreach (var (x, y) in new[] { (10, 5), (14, 9), (10, 14), (5, 9) }) c.Stroke(x, y, x, y, "stone2");
    }

    static void Collar(Canvas c, Ramp ramp)
    {
        // The far side of the ring, made darker. The ink fill on the next line turns its inside
        // into the opening.
        c.Put(Ball(10, 8.6, 8.4, 5.4).AtMost(1.6), ramp, add: -0.7);
        c.Fill(Ball(10, 7.8, 6.2, 3), "ink");
        // The near side: an oval of which only the part below y 9.4 and outside an inner oval
        // around (10, 7.8) is kept. The divisors are squared half sizes, about 7.1 across and 4
        // down. At x 10, y 11 gives 10.24 / 16 = 0.64 and is dropped, y 13 gives 27.04 / 16 = 1.69
        // and stays, so the band there runs from 11.8 to 15.6. Tags hung near y 15 rely on that.
        c.Put(Ball(10, 9.6, 8.6, 6).Where((x, y) => y > 9.4 && (x - 10) * (x - 10) / 50 + (y - 7.8) * (y - 7.8) / 16 > 1).AtMost(1.6), ramp, add: 0.5);
    }
}
