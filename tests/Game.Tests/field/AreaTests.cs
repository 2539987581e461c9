/*
 * Checks how an area picks enemy groups by weight and flag, and how it lists the enemies that can
 * be lured. Row builds a table row with its own group template, so the tests need no real area
 * data.
 */
namespace Vantor.Tests.field;

public class AreaTests
{
    static AreaEnemyConfig Row(string group, string lured, int weight = 1, string flag = "", int off = 0)
    {
        var template = new Entity(group);
        template.Add<EnemyGroupConfig>().youdiEnemyId = lured;
        return new() { enemyGroup = template, weight = weight, hideEventId = flag, hideEventValue = off };
    }

    [Fact]
    public void Rows_come_by_weight_and_only_while_their_flag_allows()
    {
        using var game = TestGame.World();
        List<AreaEnemyConfig> rows = [Row("a", "x"), Row("b", "y", 3), Row("later", "z", 100, "story", off: 0)];
        var drawn = Enumerable.Range(0, 4000).Select(_ => AreaEnemyConfig.GetRandomByWeight(rows)!.enemyGroup!.Name).CountBy(name => name).ToDictionary();
        Assert.Equal(["a", "b"], drawn.Keys.Order());
        // Weights 1 and 3 give b three quarters of 4000 draws, about 3000; the margin of 200 is
        // wide enough for chance.
        Assert.InRange(drawn["b"], 2800, 3200);
        // The row is hidden while its flag equals hideEventValue, here 0. At 1 it joins with
        // weight 100 of 104.
        SaveManager.GetSavePlayer()!.UpdateEventStat("story", 1);
        Assert.Contains("later", Enumerable.Range(0, 50).Select(_ => AreaEnemyConfig.GetRandomByWeight(rows)!.enemyGroup!.Name));
        Assert.Null(AreaEnemyConfig.GetRandomByWeight([Row("off", "x", 1, "other", off: 0)]));
    }

    [Fact]
    public void Each_enemy_is_lured_once_for_all_its_groups()
    {
        using var game = TestGame.World();
        var area = new Entity("area").Add<AreaConfig>();
        area.enemyGroupList = [Row("a1", "ant"), Row("a2", "ant"), Row("none", ""), Row("b", "bee")];
        // The two ant groups count as one enemy and the row without an enemy is left out, so two
        // pages of one remain. Pages count from 0: page 1 holds the bee.
        var (page, pages, total) = area.GetEnemyListPage(1, 1);
        Assert.Equal(("bee", 2, 2), (page.Single().enemyId, pages, total));
        Assert.Contains(area.ChooseLureGroupId("ant"), (string[])["a1", "a2"]);
        Assert.Null(area.ChooseLureGroupId("cat"));
    }
}
