/*
 * Checks the deal with 花蜜老板, who takes five zhaozehuami for 400 gold and 4 renown a single time,
 * and separately which backdrop a fight in the marsh gets. The deal is tried without the goods,
 * again after a restart, and then twice with them.
 */
namespace Vantor.Tests.dialogue;

public class NectarTests
{
    const string Trader = "Npc/花蜜老板", Nectar = "zhaozehuami";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static int Step => TaskHelper.GetTaskItemStat(TaskID.支线花蜜业务, "0001");

    /// <summary>By keys alone, with the program closed in between.</summary>
    [Fact]
    public void The_trader_pays_once_for_five_portions()
    {
        using var game = TestGame.World();
        Assert.True(GameManager.instance.OnTP("大地图", "大地图-猎人协会", needFadeIn: false));
        Player.TravelTo("猎人协会");
        Save.gold = 10;
        Player.Use(Trader);
        Assert.Equal((0, 10L), (Step, (long)Save.gold));

        Player.Restart();
        Player.Use(Trader);
        Assert.Equal(0, Step);

        Save.items.Add(new(Nectar, 6, false, 0, 0));
        // Six portions less five leave one, and 10 + 400 = 410 gold. The second round expects the
        // same numbers, so nothing may be paid or taken again.
        for (int visit = 0; visit < 2; visit++)
        {
            Player.Use(Trader);
            Assert.Equal((1, 410L, 4), (Step, (long)Save.gold, Save.renownDic["lierenxiehui"]));
            Assert.Equal(1, Save.GetHumanItemsHaveCount(Nectar));
        }
        Player.TravelTo("大地图");
    }

    [Fact]
    public void Whoever_fights_in_the_marsh_sees_the_marsh()
    {
        using var game = TestGame.World();
        Assert.True(GameManager.instance.OnTP("大地图", "大地图-麦塘2", needFadeIn: false));
        Assert.True(GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj("EG_00018")));
        // Backdrops.Of gets only the name of the whole map, so the marsh has to follow from where
        // the hero arrived or whom he fights.
        Assert.Equal(Sprite.Get("Image/Backdrop/麦塘沼泽")!, Backdrops.Of("大地图"));
    }
}
