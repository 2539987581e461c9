/*
 * Triggers enemies, a haunted chest, a mine and a wreck, and checks what is left of them on the
 * map and in the save. Lay sets up the event, ExcuteEvent starts its battle, and EndBattle
 * finishes it as won or lost. The link between event and battle is the static
 * BattleParam.onWinBattleAction, which EndBattle calls only for a win and then clears, so its
 * content matters from one battle to the next.
 */
using Vantor.Tests.core;
using Vantor.Tests.world;
using static Vantor.Tests.field.Events;

namespace Vantor.Tests.field;

/// <summary>Enemies that stand on the map, mines, and what a battle leaves.</summary>
public class MapEnemyTests
{
    [Fact]
    public void An_enemy_stands_there_until_he_is_beaten_and_his_guns_fall_silent()
    {
        using var game = TestGame.World();
        // The guns listen to the same event id that the enemy carries, so one victory must settle
        // both.
        var guns = new Entity("guns").Add<AreaPaoContorl>();
        guns.controlEventId = "gunner";
        var enemy = Lay<Event_MapEnemy>(enemy => (enemy.eventId, enemy.enemyGroup) = ("gunner", SmallMaps.Group("g")));
        // Lay puts only the anchor and the event on the map, so the guns are added to the live
        // scene by hand.
        World.GetSceneActive()!.Add(guns.Entity);
        enemy.areaPaoContorl = guns;
        Host.Step();

        enemy.ExcuteEvent(() => { });
        Assert.True(World.isPause && BattleParam.banEscape);
        // A lost battle never calls the win action, hence enemy and guns must both remain.
        EndBattle(isWin: false);
        Assert.True(enemy.Entity.Shown && guns.On);

        enemy.ExcuteEvent(() => { });
        EndBattle(isWin: true);
        Assert.False(enemy.Entity.Shown || guns.On);
        Assert.False(Return<Event_MapEnemy>().Entity.Shown);
    }

    [Fact]
    public void A_battle_that_cannot_begin_leaves_nothing_for_the_next_one()
    {
        using var game = TestGame.World();
        // Laid without a group of enemies. The attempt must neither pause the world nor leave a
        // win action behind.
        var enemy = Lay<Event_MapEnemyNormal>();
        enemy.ExcuteEvent(() => { });
        Assert.False(World.isPause);
        Assert.Null(BattleParam.onWinBattleAction);

        // Nor does it take what was meant for the one under way.
        Action meant = () => { };
        Assert.True(World.OnBattleForEnemyGroup(SmallMaps.Group("g")));
        BattleParam.onWinBattleAction = meant;
        enemy.ExcuteEvent(() => { });
        // Compares the reference, so even an equivalent action put in its place would fail.
        Assert.Same(meant, BattleParam.onWinBattleAction);
    }

    [Fact]
    public void One_monster_lives_in_all_chests_of_its_kind()
    {
        using var game = TestGame.World();
        Sprite[] lids = [Definitions.Picture("shut"), Definitions.Picture("open")];
        var chest = Lay<Event_ChestEnemy>(chest => (chest.chestName, chest.enemyId, chest.enemyGroup, chest.spriteArr) = ("柜", "虫", SmallMaps.Group("g"), lids));
        // Defeat comes first and must change nothing, so the monster jumps out again on the second
        // pass. Only after the victory is the chest plainly empty.
        foreach (bool isWin in new[] { false, true })
        {
            chest.ExcuteEvent(() => { });
            // Read comes before EndBattle, which fetches the win action as soon as it is called.
            Assert.Equal("：柜\n虫跳了出来！", Read());
            EndBattle(isWin);
        }
        Assert.Equal("：柜\n：什么都没找到！", Use(chest));
    }

    /// <summary>
    /// The columns are damage, health left to the second actor on foot, armour left to the tank,
    /// and whether the mine stays away after a return. The tank loses a fifth in whole points: 40
    /// costs 8 and leaves 92, 4 costs nothing, 500 costs all 100. Health stops at 0, and the rider
    /// in the tank keeps his 100.
    /// </summary>
    [Theory]
    [InlineData(40, 60, 92, true)]
    [InlineData(4, 96, 100, false)]                                  // a fifth of it is less than one
    [InlineData(500, 0, 0, true)]
    public void A_mine_hurts_everybody_and_is_gone(int damage, int hp, int sp, bool once)
    {
        using var game = TestGame.World();
        Ride(cargo: 1);
        Save.tanks[0].sp = 100;
        Save.actors.Add(new ActorStat { id = "main2", hp = 100, hpMax = 100 });
        var mine = Lay<Event_MapMine>(mine => (mine.damage, mine.eventControl, mine.animObj) = (damage, once, Templates.Need("Prefab/EventObj/Explosion")), layer: 21);
        // The mine lies one cell to the right and goes off by being stepped on, without a call to
        // ExcuteEvent.
        TestGame.Tap(Key.Right, frames: 20);
        Assert.True(World.isPause);
        TestGame.Until(() => !mine.Exists());
        Assert.Equal((100, hp, sp), (Save.actors[0].hp, Save.actors[1].hp, Save.tanks[0].sp));
        Assert.False(World.isPause);
        Assert.Equal(!once, Return<Event_MapMine>().Entity.Shown);
    }

    [Fact]
    public void What_a_battle_leaves_waits_for_room_and_is_given_once()
    {
        using var game = TestGame.World();
        DataUtil.itemDataDic.Define<ItemData>("fax", item => item.itemType = ItemType.TankTool);
        World.OnCreateMapItemAfterBattle("fax", "", 1, 0);
        // The wreck is not part of the laid map but hangs under the root for temporary objects.
        var wreck = World.tempGameObjRoot.Child(0)!.Need<Event_MapItemAfterBattle>();
        Host.Step();
        // Without a tank the find is only announced and the wreck stays, so that it can be used
        // again once Ride has brought room for one item.
        Assert.Equal("从残骸中发现了fax！\n但无战车货仓放置，只好放在了地上！", Use(wreck));
        Ride(cargo: 1);
        Assert.Contains("放到了t1的货仓！", Use(wreck));
        Assert.Single(Save.tanks[0].items);
        Assert.False(wreck.Exists());
    }
}
