/*
 * Checks what the chapter puts into the game's shared tables and how it tells its own encounters
 * from others. The first test builds a world, because the enemy tables and prefabs are read from
 * there, then follows two enemies from configuration to action, drops, groups and a fight. The
 * second asks for a verdict on a map and group.
 */
using Vantor.Testing;

namespace Vantor.Tests.content;

/// <summary>Enemies and items that 索岚 adds to the game's tables.</summary>
public class SolanContentTests
{
    [Fact]
    public void Its_enemies_are_like_all_others()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var (rat, man) = (DataUtil.enemyConfigDic["Enemy_SOLAN_RAT"], DataUtil.enemyConfigDic["Enemy_SOLAN_MYSTERY"]);
        Assert.Equal(0.3f, Assert.Single(rat.enemyActionObj).Need<Action_酸>().zhongsuanRate);
        Assert.NotNull(Assert.Single(man.enemyActionObj).Get<SolanMysteryAction>());
        Assert.Equal((false, true, BattlerType.Creature), (rat.isBoss, man.isBoss, man.battlerType));
        // The template keeps another rate, so the 0.3 above belongs to the rat's own action and
        // has not leaked into the shared prefab.
        Assert.NotEqual(0.3f, Templates.Need("Prefab/Action/Action_酸").Need<Action_酸>().zhongsuanRate);

        Assert.Equal(["雷神副炮", "", ""], SolanChapterContent.GetBookDropRows(man.id)!);
        // Drop rows hold display names, so they are turned back into ids; First throws if a name
        // is in no table.
        Assert.Equal(["eb_0006", "ec_0006", "ed_0006"], SolanChapterContent.GetBookDropRows(rat.id)!.Select(name => DataUtil.nameDataDic.Values.First(entry => entry.name == name).id));
        Assert.Null(SolanChapterContent.GetBookDropRows("Enemy_0101"));

        foreach (var group in SolanChapterContent.Definition.groups) Assert.Equal(group.enemies, PrefabUtil.GetEnemyGroupObj(group.id)!.Children.ToArray().Select(unit => unit.Need<Battler>().id));
        Assert.True(new Fighter(new Random(1)).Fight(SolanChapterContent.Group("EG_SOLAN_C")!) > 0);
    }

    [Theory]
    [InlineData("索岚镇周边", "EG_00061", true)]
    [InlineData("大地图", "EG_SOLAN_D", true)]
    [InlineData("大地图", "EG_SOLAN_VARU", false)]
    [InlineData("大地图", "EG_SOLAN_NOBODY", false)]
    [InlineData(null, null, false)]
    public void Legends_stay_away_from_the_town(string? map, string? group, bool areAway)
    {
        using var game = TestGame.World();
        Assert.Equal(areAway, SolanChapterContent.IsSolanEncounter(map, group));
    }
}
