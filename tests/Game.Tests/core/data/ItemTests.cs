/*
 * Covers the rules of a single item: what it takes from its definition, how it is copied, priced,
 * upgraded and named, and how its affix behaves. Most tests open a bare TestGame, put a definition
 * into DataUtil's shared tables and then ask the ItemInstance or its ItemData. The definition has
 * to exist before the item is made, since the item reads its type and ammo from there on creation.
 * Figures that are rounded, cut or capped are chosen to lie where a wrong rule would show.
 */
using System.Reflection;

namespace Vantor.Tests.core;

public class ItemTests
{
    /// <summary>
    /// The definition offers 8 rounds in each case, but a TankMain alone takes them over; the other
    /// types hold -1.
    /// </summary>
    [Theory]
    [InlineData(ItemType.HumanNormal, false, -1)]
    [InlineData(ItemType.HumanBattle, true, -1)]
    [InlineData(ItemType.TankMain, true, 8)]
    [InlineData(ItemType.TankEngine, true, -1)]
    public void A_new_item_takes_over_what_its_definition_says(ItemType type, bool canUseInBattle, int ammo)
    {
        using var game = TestGame.Bare();
        var item = Definitions.Piece("x", data => { data.itemType = type; data.ammoNum = 8; });
        Assert.Equal((type, canUseInBattle, ammo, ""), (item.itemType, item.canUseInBattle, item.ammoNum, item.affixId));
    }

    /// <summary>
    /// The item falls back to HumanNormal and keeps its count of 3. It counts as usable in battle,
    /// unlike a HumanNormal that has a definition, and the engine and legend queries give zero or
    /// false instead of throwing.
    /// </summary>
    [Fact]
    public void An_item_without_a_definition_stays_harmless()
    {
        using var game = TestGame.Bare();
        var item = new ItemInstance("gone", 3, true, 50, 3) { affixStar = 5 };
        Assert.Equal((ItemType.HumanNormal, true, -1, 3), (item.itemType, item.canUseInBattle, item.ammoNum, item.num));
        Assert.Equal((0f, 0, 0, false), (item.GetEngineWeight(), item.GetEngineDef(), item.GetLegendNum(), item.CanLevelUpLegend()));
    }

    /// <summary>
    /// Reflection fills the public fields, so a field added later is tested without a change here,
    /// and one forgotten in Copy fails the test.
    /// </summary>
    [Fact]
    public void A_copy_holds_every_field()
    {
        var item = new ItemInstance();
        var fields = typeof(ItemInstance).GetFields(BindingFlags.Public | BindingFlags.Instance);
        // The value must fit the field's type: 7 also widens into a float, but a field of some
        // other reference type makes SetValue throw until this chain gets a case for it.
        foreach (var field in fields)
            field.SetValue(item, field.FieldType == typeof(string) ? field.Name : field.FieldType == typeof(bool) ? true
                : field.FieldType == typeof(int[][]) ? new int[][] { [1] } : field.FieldType.IsEnum ? Enum.ToObject(field.FieldType, 1) : 7);
        var copy = item.Copy();
        // Arrays are compared by content, so this holds whether Copy shares the array or clones
        // it.
        Assert.All(fields, field => Assert.Equal(field.GetValue(item), field.GetValue(copy)));
    }

    /// <summary>
    /// Buying rounds 2.5 to 2 and 3.5 to 4. The selling prices ignore the rate and fit two fifths
    /// of the gold cut down: 7 gives 2.8 and so 2, 99 gives 39.6 and so 39.
    /// </summary>
    [Theory]
    [InlineData(5, 0.5f, 2, 2)]             // halves go to the even neighbour
    [InlineData(7, 0.5f, 4, 2)]
    [InlineData(99, 1f, 99, 39)]
    public void Prices(int gold, float rate, int buy, int sell)
    {
        using var game = TestGame.Bare();
        var data = DataUtil.itemDataDic.Define("x", data => data.gold = gold);
        Assert.Equal((buy, sell), (data.GetBuyGold(rate), data.GetSellGold()));
    }

    [Theory]
    [InlineData("x", 1, 10, 0.8)]
    [InlineData("x", 2, 10, 0)]             // only for weapons with one shot
    [InlineData("x", 1, 0, 0.3)]
    public void The_double_shot_affix_strikes_by_its_stars(string id, int attackTimes, int star, double share)
    {
        using var game = TestGame.Bare();
        // The fixed seed makes the 4000 throws repeatable.
        Dice.Seed(1);
        var item = Definitions.Piece(id, data => data.attackTimes = attackTimes);
        (item.affixId, item.affixStar) = (BuffID.affix_shuangdan, star);
        var data = DataUtil.itemDataDic[id];
        int struck = 0;
        for (int i = 0; i < 4000; i++)
        {
            int times = data.GetAttackTimes(item, out bool doubled);
            // The out flag and the number must agree on every throw: a doubled single shot gives
            // 2, otherwise the defined number comes back.
            Assert.Equal(doubled ? attackTimes * 2 : attackTimes, times);
            if (doubled) struck++;
        }
        // At a share of 0.8 or 0.3 the spread over 4000 throws is about 0.007, so a margin of 0.03
        // is over four times that and still tells the shares apart.
        Assert.InRange(struck / 4000.0, share - 0.03, share + 0.03);
    }

    /// <summary>
    /// A level adds a twentieth of the defence. For te_0051 four levels would make 140 into 168,
    /// but the result stops at 150, while te_0001 may stand at 300.
    /// </summary>
    [Theory]
    [InlineData("te_0001", 100, 1, 105)]    // not 104
    [InlineData("te_0001", 300, 0, 300)]
    [InlineData("te_0051", 140, 4, 150)]    // the strongest engines are capped
    public void Upgrades_strengthen_an_engine(string id, int def, int level, int expected)
    {
        using var game = TestGame.Bare();
        var engine = Definitions.Piece(id, data => { data.itemType = ItemType.TankEngine; data.def = def; data.weight = 2; });
        engine.engineLevel = level;
        Assert.Equal(expected, engine.GetEngineDef());
        // The weight grows by 0.06 a level from 2, so level 4 weighs 2.24; the cap on defence
        // doesn't hold it back.
        Assert.Equal(2 + 0.06f * level, DataUtil.itemDataDic[id].GetWeight(engine), 0.0001f);
    }

    /// <summary>
    /// A legend of level 49 stops at 5 stars in the first play-through, so 4 may rise and 5 may
    /// not. te_0051 may go from 5 to 6 but no further, even at level 100 and nine play-throughs on.
    /// </summary>
    [Theory]
    [InlineData("x", 100, 0, 10, false)]
    [InlineData("x", 49, 0, 4, true)]
    [InlineData("x", 49, 0, 5, false)]
    [InlineData("x", 49, 1, 9, true)]       // later play-throughs allow more
    [InlineData("te_0051", 1, 0, 5, true)]
    [InlineData("te_0051", 100, 9, 6, false)]
    public void How_far_the_smith_raises_a_legend(string id, int legendLevel, int zhoumu, int star, bool expected)
    {
        using var game = TestGame.Bare();
        // CanLevelUpLegend takes no save as an argument, so the play-through has to be set on the
        // shared SaveManager first.
        SaveManager.instance = new(0) { savePlayer = { gameZhoumu = zhoumu } };
        var item = Definitions.Piece(id, data => data.legendDropLevel = legendLevel);
        item.affixStar = star;
        Assert.Equal(expected, item.CanLevelUpLegend());
    }

    [Fact]
    public void A_new_affix_keeps_to_its_most_stars()
    {
        using var game = TestGame.Bare();
        DataUtil.affixDic.Define("small", affix => affix.maxStar = 3);
        DataUtil.affixDic.Define("large");
        var item = new ItemInstance();
        // The same item gets both affixes in turn: 14 is cut to 3 and then to 10, so the second
        // limit comes from the new affix and not from the stars left by the first.
        foreach (var (affix, expected) in new[] { ("small", 3), ("large", 10) })
        {
            item.SetNewAffix(affix, 14);
            Assert.Equal((affix, expected), (item.affixId, item.affixStar));
        }
    }

    [Fact]
    public void Names_tell_the_affix_and_one_long_name_is_short_in_rows()
    {
        using var game = TestGame.Bare();
        foreach (var (id, name) in new[] { ("lqc_pao815", "815毫米主炮"), ("fire", "烈火") }) DataUtil.nameDataDic[id] = new(id, name);
        var gun = new ItemInstance { id = "lqc_pao815" };
        Assert.Equal("815毫米主炮", gun.GetShowNamePlain());
        Assert.Equal(StringUtil.GetQualityColorText("815炮", 0), gun.GetEquipmentRowName());
        // The affix is set directly and its stars are left alone. The plain name then shows 0
        // stars, whereas the row name uses 1 for both the star text and the colour.
        gun.affixId = "fire";
        Assert.Equal("烈火815毫米主炮" + StringUtil.GetAffixStar(0), gun.GetShowNamePlain());
        Assert.Equal(StringUtil.GetQualityColorText("烈火815炮" + StringUtil.GetAffixStar(1), 1), gun.GetEquipmentRowName());
    }
}
