/*
 * Builds the arena panel's four pages once, as empty frames that the other half of ArenaPanel
 * fills. Blueprint makes the panel, then Board, Roster, Member and Rewards each lay out a page and
 * return it for the field of that name. The names given to boxes here are the paths that the
 * refresh methods look up, so a renamed box must be renamed there too. Texts that depend on the
 * state of the arena start empty. Offsets count from the named corner or edge, and negative y goes
 * down.
 */
namespace Vantor;

public sealed partial class ArenaPanel
{
    /// <summary>
    /// These counts bound both the rows built here and the loops that fill them, so the two stay in
    /// step. GearCount must equal the length of the slot and sign tables: for a tank, five guns,
    /// two devices and two engines make nine.
    /// </summary>
    const int RowCount = 5, MemberCount = 4, GearCount = 9, TierCount = 4;
    /// <summary>
    /// The page is 1440 wide; less a margin of 34 on both sides, that leaves 1372.
    /// </summary>
    const float Width = 1372;
    static readonly string[] ActorSlots = ["武器一", "武器二", "武器三", "头盔", "护甲", "衣服", "手套", "鞋子", "饰品"];
    /// <summary>
    /// OpenMember joins holes, computer and engine in this same order and writes them by index, so
    /// a changed order here would put parts under the wrong label.
    /// </summary>
    static readonly string[] TankSlots = ["炮位一", "炮位二", "炮位三", "炮位四", "炮位五", "C 装置一", "C 装置二", "发动机一", "发动机二"];
    /// <summary>
    /// Runs parallel to TankSlots: guns three to five share one sign, as do both devices and both
    /// engines.
    /// </summary>
    static readonly string[] TankSigns = ["tankequip1", "tankequip2", "tankequip3", "tankequip3", "tankequip3", "tankequip4", "tankequip4", "tankequip5", "tankequip5"];
    static readonly Color DevourLevel = new(0.34f, 0.91f, 1);

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<ArenaPanel>(shade: true);
        var arena = panel.Need<ArenaPanel>();
        (arena.board, arena.roster, arena.member, arena.rewards) = (Board(panel), Roster(panel), Member(panel), Rewards(panel));
        return panel;
    }

    static Entity Page(Entity panel, string name) => Ui.Frame(panel, name, "C", 0, -14, 1440, 1036);

    /// <summary>The sign of a rank with its word, in the colour of the rank.</summary>
    static void Badge(Entity parent, string at, float x, float y)
    {
        // ShowRank finds the icon and the word by these names. The icon ends at 80 and the word
        // fills 88 to 230, the right edge of the badge.
        var badge = Ui.Box(parent, "Badge", at, x, y, 230, 68);
        // Two units for each of its pixels; smaller ones would lose some. Its rim is empty.
        Ui.Picture(badge, "Icon", "L", -16, 0, 96, 96);
        Ui.Write(Ui.Box(badge, "Name", "L", 88, 0, 142, 68), size: TextSize.Row);
    }

    static Entity Board(Entity panel)
    {
        var page = Ui.Title(Page(panel, "榜单"), "猎人竞技场");
        Badge(page, "TL", 48, -48);
        Ui.Write(Ui.Box(page, "Score", "TL", 290, -48, 460, 68), color: Palette.Rust6);
        Ui.Write(Ui.Box(page, "Remaining", "TR", -48, -48, 460, 68), size: TextSize.Row, align: Align.Right, color: Palette.Sand7);

        var list = Ui.Box(page, "List", "T", 0, -134, Width, 460);
        // Rows are 84 high at steps of 90, so the fifth ends at 444, inside the 460 of the list.
        for (int i = 0; i < RowCount; i++)
        {
            var row = Ui.ItemRow(list, i.ToString(), "TL", 0, -90 * i, Width, 84);
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Rank", "L", 24, 0, 90, 84), size: TextSize.Head, align: Align.Center, color: Palette.Sand7);
            Ui.ItemName(row, "Name", "L", 144, 0, 520, 84, TextSize.Main);
            Badge(row, "L", 700, 0);
            Ui.Write(Ui.Box(row, "Score", "R", -36, 0, 240, 84), align: Align.Right);
        }
        // The list starts at 134 and is 460 high, so the page switch comes right below it, at 594.
        Ui.Page(page, "TR", -100, -594);

        // What the last match brought, then how it went, and what turned it.
        var report = Ui.Ground(Ui.Box(page, "Report", "T", 0, -664, Width, 150), "well");
        Ui.Write(Ui.Box(report, "Gain", "L", 28, 0, 200, 150), size: 84, align: Align.Center);
        Ui.Write(Ui.Box(report, "Result", "TL", 250, -18, 1090, 56), size: TextSize.Row, color: Palette.Stone6);
        Ui.Write(Ui.Box(report, "Proc", "TL", 250, -76, 1090, 48), size: TextSize.Small, color: Palette.Stone4);

        // The names of these four keys must match BoardKeys, whose order is theirs from left to
        // right. Their edges leave gaps of 12: 364 to 376, 676 to 688 and 928 to 940. The label of
        // the first is empty because RefreshBoard writes it from the current tactic.
        Ui.Press(page, "Tactic", "BL", 34, 76, 330, 92, "", TextSize.Small);
        Ui.Press(page, "Register", "BL", 376, 76, 300, 92, "保存当前阵容", TextSize.Small);
        Ui.Press(page, "Rewards", "BL", 688, 76, 240, 92, "竞技奖励", TextSize.Small);
        Ui.Press(page, "Challenge", "BR", -34, 76, 466, 92, "开始匹配");
        Ui.Hints(page, "B", 0, 24, "A 选择", "L 上一页", "R 下一页", "B 关闭");
        return page;
    }

    static Entity Roster(Entity panel)
    {
        var page = Page(panel, "防守阵容");
        Ui.NamePlate(page, "Title", "TL", 56, 32, 72, 300);
        Badge(page, "TL", 48, -48);
        Ui.Write(Ui.Box(page, "Score", "TL", 290, -48, 460, 68), color: Palette.Rust6);
        // Four rows of 186 at steps of 196 end at 908, which leaves the foot of the page to the
        // hints.
        for (int i = 0; i < MemberCount; i++)
        {
            var row = Ui.ItemRow(page, "Member" + i, "T", 0, -134 - 196 * i, Width, 186);
            Ui.Marker(row);
            Ui.EyeStrip(row, "Eyes", "L", 34, 0);
            Ui.ItemName(row, "Name", "L", 260, 24, 400, 80, TextSize.Head);
            Ui.Write(Ui.Box(row, "Level", "L", 260, -44, 300, 60), size: TextSize.Row, color: Palette.Rust6);
            // The tank as it drives, or why there is none.
            Ui.Picture(row, "Look", "L", 700, 0, 96 * Ui.ArtPixel, 48 * Ui.ArtPixel);
            Ui.Write(Ui.Box(row, "Tank", "L", 1020, 0, 320, 100), size: TextSize.Row, color: Palette.Sand7);
        }
        Ui.Hints(page, "B", 0, 30, "A 看装备", "B 返回榜单");
        return page;
    }

    static Entity Member(Entity panel)
    {
        var page = Page(panel, "成员装备详情");
        Ui.NamePlate(page, "Title", "TL", 56, 32, 72, 300);
        Ui.Write(Ui.Box(page, "Vitals", "TL", 34, -46, 674, 60), size: TextSize.Row, align: Align.Right, color: Palette.Rust6);
        Gear(page, "人物装备", 34, ActorSlots, HumanGear.Signs);
        // The first column ends at 714, so the second starts at 726 and ends at 1406, the right
        // margin. Only this one is kept in a variable, because the skin's name and stars go below
        // its rows.
        var tank = Gear(page, "战车装备", 726, TankSlots, TankSigns);
        Ui.Write(Ui.Box(tank, "皮肤", "BL", 12, 0, 270, 44), size: TextSize.Small, color: Palette.Rust6);
        SkinStarRow.Add(tank, "皮肤星级", "BL", 290, 5);
        // Lies over the place of the tank column; OpenMember shows one of the two and hides the
        // other.
        Ui.Write(Ui.Box(page, "OnFoot", "TR", -34, -480, 680, 80), "步行出战", TextSize.Head, Align.Center, Palette.Stone4);
        Ui.Hints(page, "B", 0, 26, "B 返回小队");
        return page;
    }

    /// <summary>
    /// The name serves both as the path of the column and as its first heading. Both arrays need at
    /// least GearCount entries, since they are read by row index.
    /// </summary>
    static Entity Gear(Entity page, string name, float x, string[] slots, string[] signs)
    {
        var column = Ui.Box(page, name, "TL", x, -50, 680, 918);
        Ui.Write(Ui.Box(column, "Head", "TL", 6, 0, 420, 56), name, TextSize.Small, color: Palette.Sand6);
        // The ninth row ends at 60 + 8 * 90 + 84 = 864 of 918, which leaves room for the skin
        // line, 44 high, at the bottom.
        for (int i = 0; i < GearCount; i++)
        {
            var row = Ui.Ground(Ui.Box(column, i.ToString(), "TL", 0, -60 - 90 * i, 680, 84), "well");
            Ui.Sign(row, "Sign", "L", 14, 0, signs[i]);
            Ui.Label(row, slots[i], "L", 84, 0, 120, 84, TextSize.Hint);
            // The boxes of a row do not overlap: the item takes 206 to 516, the stars 518 to 602
            // and the devour level 604 to 668.
            Ui.Write(Ui.Box(row, "Item", "L", 206, 0, 310, 84), size: TextSize.Row).ShrinkTo = 0.7f;
            Ui.Write(Ui.Box(row, "Stars", "R", -78, 0, 84, 84), size: TextSize.Small, align: Align.Right, color: Palette.Rust5);
            Ui.Write(Ui.Box(row, "Devour", "R", -12, 0, 64, 84), size: TextSize.Small, align: Align.Right, color: DevourLevel);
        }
        return column;
    }

    static Entity Rewards(Entity panel)
    {
        var page = Ui.Title(Page(panel, "竞技奖励"), "竞技奖励");
        Ui.Write(Ui.Box(page, "Week", "TL", 48, -50, 600, 70), size: TextSize.Head, color: Palette.Rust6);
        Ui.Write(Ui.Box(page, "WeekEnd", "TR", -48, -56, 640, 56), size: TextSize.Small, align: Align.Right, color: Palette.Stone4);
        Ui.Bar(page, "Wins", "T", 0, -134, Width, 48).Filling!.Tint = Palette.Rust5;
        (string Sign, string Name)[] prizes = [("book_jixieshi", "因子"), (EquipmentDevourRules.StoneId, "破限石"), ("ghl_gold_bar", "金币"), ("jingpian_baoshi", "钻石")];
        // RefreshRewards writes its counts by index into these cells, so the order of prizes must
        // be that of its counts array.
        foreach (var (i, (sign, name)) in prizes.Index())
        {
            // Cells are 228 wide at steps of 236, so the fourth ends at 970, short of the claim
            // key that starts at 986.
            var cell = Ui.Ground(Ui.Box(page, "Prize" + i, "TL", 34 + 236 * i, -198, 228, 106), "well");
            Ui.ItemPicture(cell, "Picture", "L", 14, 0).Sprite = Sprite.Get("Image/Item/" + sign);
            Ui.Write(Ui.Box(cell, "Name", "TL", 98, -10, 122, 40), name, TextSize.Hint, color: Palette.Sand6);
            Ui.Write(Ui.Box(cell, "Count", "BL", 98, 10, 122, 54)).ShrinkTo = 0.7f;
        }
        // Its label stays empty here, because RefreshRewards picks the words from the state of the
        // claim.
        Ui.Press(page, "Claim", "TR", -34, -198, 420, 106, "");
        Ui.Label(page, "排位赛赢一场，周胜加一。等级越高，奖励越多。", "TL", 48, -316, 900, 44, TextSize.Hint, color: Palette.Stone4);

        Ui.Line(page, "T", 0, -376, Width, 0);
        Ui.Label(page, "月结钻石", "TL", 48, -396, 400, 70, TextSize.Head, color: Palette.Rust6);
        Ui.Write(Ui.Box(page, "MonthEnd", "TR", -48, -402, 640, 56), size: TextSize.Small, align: Align.Right, color: Palette.Stone4);
        // Built for the largest number of tiers shown; RefreshRewards hides the rows for which
        // there is no tier.
        for (int i = 0; i < TierCount; i++)
        {
            var row = Ui.Ground(Ui.Box(page, "Tier" + i, "T", 0, -480 - 98 * i, Width, 90), "well");
            Badge(row, "L", 28, 0);
            Ui.Write(Ui.Box(row, "Score", "L", 420, 0, 400, 90), size: TextSize.Row, color: Palette.Sand7);
            Ui.Write(Ui.Box(row, "Diamonds", "R", -36, 0, 400, 90), align: Align.Right, color: Palette.Rust6);
        }
        Ui.Write(Ui.Box(page, "Now", "BL", 48, 74, 1340, 56), size: TextSize.Row, color: Palette.Stone6);
        Ui.Hints(page, "B", 0, 24, "A 领取", "B 返回榜单");
        return page;
    }
}
