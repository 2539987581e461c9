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
        Assert.True(drawn[BuffID.affix_shuangdan] > 4 * drawn.GetValueOrDefault(BuffID.affix_zhennv));
    }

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
        foreach (string id in Enumerable.Range(0, 200).Select(_ => DataUtil.GetRandomLegendItemId(12, 1)!))
        {
            Assert.True(DataUtil.IsHumanEquip(DataUtil.itemDataDic[id].itemType));
            Assert.InRange(DataUtil.itemDataDic[id].legendDropLevel, 1, 12);
        }
    }
}
