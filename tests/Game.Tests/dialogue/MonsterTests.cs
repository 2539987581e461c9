/*
 * Walks the hero up to monsters that talk before they fight, and checks what victory or defeat
 * leaves behind: a flag, an empty place, a tank or a swallowed stranger. Every test starts through
 * Strong, which prepares the save before the game runs and lets the test change it further.
 * Revisit or Restart then loads the map again, so that what is seen comes from the save and not
 * from the scene still in memory.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.dialogue;

/// <summary>The monsters that talk, and whom one of them has swallowed; played by keys alone.</summary>
public class MonsterTests
{
    const string World = "大地图", Ambulance = "tank_jiuhuche", Stranger = "沙鳍兽残骸/肚子里的人/女战士";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>The hero alone, whom nobody beats.</summary>
    static TestGame Strong(string map, float x, float y, Action? more = null) => TestGame.World(() =>
    {
        StrongParty.BeginAt(map, x, y);
        Save.actors.RemoveRange(1, Save.actors.Count - 1);
        var hero = Save.actors[0];
        (hero.hp, hero.hpMax, hero.strength) = (99999, 99999, 99999);
        hero.equiped[0] = new("ea_0024", 1, false, 0, 0);
        Save.wantedRecords.Clear();
        // A name in nameDic marks the ambulance as taken over by the player. It is removed here so
        // that the beetle may leave it, and the driven row below puts one back.
        Save.nameDic.Remove(Ambulance);
        // Runs last, so a test can override the values above, as the lost fight does with 1 hp and
        // no strength.
        more?.Invoke();
    });

    /// <summary>Comes back to the map as if he had been away.</summary>
    static void Revisit(string map, string anchor)
    {
        // The detour over another map forces the wanted one to be loaded anew.
        SmallMaps.Go("主角家", "砂原");
        SmallMaps.Go(map, anchor);
    }

    /// <summary>
    /// The mayFlee column says whether the battle allows escape, and goes whether the monster
    /// vanishes for good. An empty flag means that none is checked: 小花花 is beaten and stays.
    /// </summary>
    [Theory]
    [InlineData(World, "沙鳍兽", 84.5f, 60.5f, true, "killedShaqi", true)]
    [InlineData(World, "甲壳虫", 118.5f, 102.5f, false, "killedJiakechong", true)]
    [InlineData(World, "大象", 138.5f, 143.5f, false, "Wanted_0007", true)]
    [InlineData(World, "小花花", 73.5f, 41.5f, false, "", false)]
    [InlineData("旧军医院B1", "马大夫", 4.5f, -5.5f, true, "killedMadaifu", true)]
    public void A_monster_has_its_say_and_is_gone_when_it_is_beaten(string map, string monster, float x, float y, bool mayFlee, string flag, bool goes)
    {
        using var game = Strong(map, x, y);
        bool? banned = null;
        // The ban has to be read when the battle scene loads, because it is lifted again by the
        // time Use returns, as is asserted below. If no battle came, banned would stay null and
        // match neither expectation.
        Scenes.SceneLoaded += scene => { if (scene == SceneID.Battle) banned = BattleParam.banEscape; };
        int before = Player.Battles;
        Player.Use(monster);
        Assert.Equal((before + 1, !mayFlee), (Player.Battles, banned));
        Assert.Equal(!goes, Player.Sees(monster));
        if (flag != "") Assert.Equal(1, Save.GetEventStat(flag));
        Assert.False(GameManager.instance.isPause || BattleParam.banEscape);
        // An arrival point is needed to come back, and the first one tagged TP_END on this map
        // will do.
        Revisit(map, GameManager.instance.GetSceneActive()!.Children.ToArray().First(thing => thing.Tag == "TP_END").Name);
        Assert.Equal(!goes, Player.Sees(monster));
    }

    [Fact]
    public void Who_loses_to_the_doctor_finds_him_at_work_again()
    {
        using var game = Strong("旧军医院B1", 4.5f, -5.5f, () => (Save.actors[0].hp, Save.actors[0].hpMax, Save.actors[0].strength) = (1, 1, 0));
        Player.Use("马大夫");
        Assert.Equal("砂原文博", Player.Map);
        Assert.Equal(0, Save.GetEventStat("killedMadaifu"));
        SmallMaps.Go("旧军医院B1", "井下");
        Assert.True(Player.Sees("马大夫"));
    }

    [Theory]
    [InlineData("in the list")]
    [InlineData("lost")]
    [InlineData("driven")]
    public void The_beetle_leaves_the_ambulance_and_no_other_tank(string ambulance)
    {
        using var game = Strong(World, 118.5f, 102.5f, () =>
        {
            // The row "in the list" changes nothing, "lost" removes the tank so that it has to be
            // made anew, and "driven" gives it a name, which must keep the beetle from moving it.
            if (ambulance == "lost") Save.tanks.RemoveAll(tank => tank.id == Ambulance);
            if (ambulance == "driven") Save.nameDic[Ambulance] = "白车";
            // With the order turned round, a tank picked by its position in the list instead of
            // its id would be the wrong one.
            Save.tanks.Reverse();
        });
        // Puts id, map and x of the other tanks into one string, so comparing it before and after
        // shows whether one of them was moved, added or dropped.
        string Others() => string.Join(" ", Save.tanks.Where(tank => tank.id != Ambulance).Select(tank => $"{tank.id} {tank.locId} {tank.locX}"));
        string others = Others();
        Player.Use("甲壳虫");
        // Single fails for a missing ambulance as well as for a second one beside the first.
        var tank = Save.tanks.Single(tank => tank.id == Ambulance);
        Assert.Equal(others, Others());
        if (ambulance == "driven")
        {
            Assert.NotEqual(World, tank.locId);
            return;
        }
        Assert.Equal((World, 118.5f, 104.5f, "Left"), (tank.locId, tank.locX, tank.locY, tank.directionRecord));
        Player.WalkTo(118.5f, 104.5f);
        TestGame.Tap(Key.A, frames: 30);                      // it gets a name
        Player.Board();
        Assert.Equal(Ambulance, Save.actors[0].tankId);
    }

    /// <summary>From the shark to the doctor's table, with a night in between.</summary>
    [Fact]
    public void Somebody_from_the_sand_fin_is_brought_to_the_doctor_and_joins()
    {
        using var game = Strong(World, 84.5f, 60.5f);
        Assert.False(Player.Sees(Stranger));
        Player.Use("沙鳍兽");
        Assert.True(Player.Sees(Stranger));
        // The second talk must not add MQ004 again, so the list of tasks still holds one entry.
        for (int i = 0; i < 2; i++) Player.Use(Stranger);
        Assert.Equal(["MQ004"], Save.tasks.Select(task => task.id));

        Player.Restart();
        // Once the game is restarted the remains lie there without the stranger, who is to be
        // found at the doctor's from then on.
        Assert.True(Player.Sees("沙鳍兽残骸") && !Player.Sees(Stranger) && !Player.Sees("沙鳍兽"));

        int gold = Save.gold;
        SmallMaps.Go("砂原文博", "砂原");
        Player.Use("Wenbo");
        Assert.Equal(["main1", "main3"], Save.actors.Select(member => member.id));
        Assert.Equal((TaskStat.Finished, gold + 900), (TaskHelper.GetTaskStat(TaskID.MQ004), Save.gold));
        // A further talk must bring neither the scene nor a third member.
        Player.Use("Wenbo");
        Assert.Equal(2, Save.actors.Count);
    }
}
