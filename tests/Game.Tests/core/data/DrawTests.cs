/*
 * Checks the random draws of DataUtil: affixes, stars, legend items and the next boss group. Most
 * tests draw many times and judge the spread or the share, because one draw proves little. Where
 * the game's own data would blur the result, the pool or list is cleared and filled with a few
 * known entries first.
 */
namespace Vantor.Tests.core;

public class DrawTests
{
    [Fact]
    public void Affixes_come_by_weight_and_only_for_gear()
    {
        using var game = TestGame.World();
        Assert.Null(DataUtil.GetRandomAffixId(ItemType.HumanNormal));
        var drawn = Enumerable.Range(0, 3000).Select(_ => DataUtil.GetRandomAffixId(ItemType.TankMain)!).CountBy(id => id).ToDictionary();
        Assert.All(drawn.Keys, id => Assert.True(DataUtil.affixDic[id].isWeapon));
        // The indexer fails if the common affix never came; the rare one may be missing and then
        // counts as 0.
        Assert.True(drawn[BuffID.affix_shuangdan] > 4 * drawn.GetValueOrDefault(BuffID.affix_zhennv));
    }

    /// <summary>
    /// Both ends must turn up within 200 draws, so the highest star has to be reached and not just
    /// respected.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(45, 1, 3)]
    public void Stars_grow_with_the_enemy(int level, int legend, int most)
    {
        using var game = TestGame.World();
        var stars = Enumerable.Range(0, 200).Select(_ => DataUtil.GetRandomAffixStar(level, legend)).ToList();
        Assert.Equal((1, most), (stars.Min(), stars.Max()));
    }

    [Fact]
    public void Legend_drops_fit_the_level_and_whoever_walks_finds_no_guns()
    {
        using var game = TestGame.World();
        foreach (string id in Enumerable.Range(0, 200).Select(_ => DataUtil.GetRandomLegendItemId(12, 1, hasTank: false)!))
        {
            Assert.True(DataUtil.IsHumanEquip(DataUtil.itemDataDic[id].itemType));
            Assert.InRange(DataUtil.itemDataDic[id].legendDropLevel, 1, 12);
        }
    }

    [Fact]
    public void Legend_drops_come_from_below_when_the_level_has_none()
    {
        using var game = TestGame.World();
        // The pool is emptied so that nothing but the four items below can be drawn.
        DataUtil.legendItemPoolHumanEquip.Clear();
        foreach (var (id, level, drops) in new[] { ("low", 5, true), ("fit", 35, true), ("never", 30, false), ("high", 36, true) })
            DataUtil.legendItemPoolHumanEquip.Add(DataUtil.itemDataDic.Define(id, item => (item.id, item.legendDropLevel, item.legendDropFlag) = (id, level, drops)));
        // Level 30 reaches up to 35 but not to 36. The item never has a fitting level, but its
        // drop flag is off.
        Assert.Equal(["fit"], Enumerable.Range(0, 50).Select(_ => DataUtil.GetRandomLegendItemId(30, 2, hasTank: false)).Distinct());
        // One level lower, 35 is out of reach, so the draw falls back to the item of level 5; at
        // level 4 even that is too high and the result is null.
        Assert.Equal("low", DataUtil.GetRandomLegendItemId(29, 2, hasTank: false));
        Assert.Null(DataUtil.GetRandomLegendItemId(4, 0, hasTank: false));
    }

    [Fact]
    public void A_cap_makes_high_stars_rare()
    {
        using var game = TestGame.Bare();
        // A fixed seed makes the shares below the same on each run.
        Dice.Seed(1);
        BattleTuning.DungeonLootStarMax = 10;
        var stars = Enumerable.Range(0, 20000).Select(_ => DataUtil.GetRandomAffixStar(45, 1)).CountBy(star => star).ToDictionary();
        Assert.Equal(3, stars.Count);
        // Of 20000 draws about 400 have three stars, give or take 80, and about 1600 have two.
        Assert.Equal(0.02, stars[3] / 20000.0, 0.004);
        Assert.Equal(0.08, stars[2] / 20000.0, 0.008);
        // With a cap of 1 the same level and legend give one star and no more.
        BattleTuning.DungeonLootStarMax = 1;
        Assert.Equal(1, Enumerable.Range(0, 200).Max(_ => DataUtil.GetRandomAffixStar(45, 1)));
    }

    [Fact]
    public void Bosses_in_a_row_follow_each_other_until_none_is_left()
    {
        using var game = TestGame.World();
        DataUtil.enemyGroupList.Clear();
        DataUtil.enemyGroupList.AddRange([new("EG_20001"), new("EG_00001"), new("EG_20002")]);
        // The number of beaten bosses picks the next group: 0 gives the first, 1 the second, and 2
        // finds none. EG_00001 lies between them and is passed over.
        var bosses = Enumerable.Range(0, 3).Select(beaten => { GameManager.instance.lianzhanLegendBoss = beaten; return DataUtil.GetLianzhanBossGroup()?.Name; });
        Assert.Equal(["EG_20001", "EG_20002", null], bosses);
    }
}
