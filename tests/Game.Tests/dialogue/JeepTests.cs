/*
 * Plays the quest for the jeep along both of its ways. The right count takes the step straight to
 * 0020; the wrong one to 0010, from where the gardener has to be hired (0011) and brought to the
 * boss (0021). Both ways meet again at the guard, who pays and opens the fence.
 */
using Vantor.Testing;
using Vantor.Tests.world;

namespace Vantor.Tests.dialogue;

public class JeepTests
{
    const string Jeep = "tank_jipu", Gardener = "园艺大叔";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static string? Step => TaskHelper.GetTaskStatCode(TaskID.MQ003);

    static void Begin()
    {
        StrongParty.Begin();
        // Without its name entry the jeep counts as not yet owned.
        Save.nameDic.Remove(Jeep);
        DataUtil.InitTankData(1, Save.GetTankStatById(Jeep)!);
    }

    /// <summary>
    /// The sign chooses the key and the amount the number of presses: 2 gives Up, Up, A and -1
    /// gives Down, A.
    /// </summary>
    static void Ride(int floors) => Player.Use("电梯门", [.. Enumerable.Repeat(floors > 0 ? Key.Up : Key.Down, Math.Abs(floors)), Key.A]);

    [Theory]
    [InlineData("3盆=>4盆", "0020")]
    [InlineData("5盆=>7盆", "0010")]
    public void Whoever_can_count_or_brings_a_gardener_drives_the_jeep_away(string answer, string next)
    {
        using var game = TestGame.World(Begin);
        SmallMaps.Go("大地图", "大地图-回收工厂");
        Player.TravelTo("回收工厂1F");
        Ride(2);
        Assert.Equal("回收工厂3F", Player.Map);
        Player.Use("社长");
        Player.Tell("社长", "我再想想");
        Assert.Equal("0001", Step);
        Player.TravelTo("回收工厂2F");
        // Before the boss has agreed, the guard must leave the fence closed.
        Player.Use("保安");
        Assert.True(Player.Sees("吉普栅栏1"));

        Player.TravelTo("回收工厂3F");
        Player.Tell("社长", answer);
        Assert.Equal(next, Step);
        if (next == "0010") BringGardener();
        Player.TravelTo("回收工厂2F");
        // Starting from nothing, the reward reads as exactly 300, here and after the second talk
        // below, which must pay nothing.
        Save.gold = 0;
        Player.Use("保安");
        Assert.Equal((TaskStat.Finished, 300L), (TaskHelper.GetTaskStat(TaskID.MQ003), (long)Save.gold));
        Player.WalkTo(12.5f, 21.5f);
        TestGame.Tap(Key.A, frames: 30);
        Player.Board();
        Assert.Equal(Jeep, Save.actors[0].tankId);
        Ride(-1);
        Player.TravelTo("大地图");
        Assert.Equal(Jeep, Save.actors[0].tankId);

        SmallMaps.Go("回收工厂2F", "电梯");
        Assert.False(Player.Sees("吉普栅栏1"));
        Player.Use("保安");
        Assert.Equal(300L, (long)Save.gold);
    }

    /// <summary>He works for the full wage only, and is at the factory before the party is.</summary>
    static void BringGardener()
    {
        var person = Templates.Need("Prefab/Npc").Copy();
        (person.Name, person.LocalPosition) = (Gardener, new(2.5f, 0.5f, 0));
        person.Add<Talk_MQ003B>();
        // A small map made for him alone, with an anchor on which the party arrives.
        SmallMaps.Put("湖边", SmallMaps.Anchor("A", 0.5f, 0.5f), person);
        SmallMaps.Go("湖边", "A");
        // One coin short of the wage he stays, although the answer is yes. With 1000 a hesitant
        // answer costs nothing, and only the yes takes it all and moves the step to 0011.
        Save.gold = 999;
        Player.Tell(Gardener, "行吧，给你");
        Save.gold = 1000;
        Player.Tell(Gardener, "你让我想想");
        Assert.Equal(("0010", 1000L), (Step, (long)Save.gold));
        Player.Tell(Gardener, "行吧，给你");
        Assert.Equal(("0011", 0L, false), (Step, (long)Save.gold, Player.Sees(Gardener)));

        SmallMaps.Go("回收工厂3F", "电梯");
        // He must still be at the factory after a restart, before anybody has spoken to the boss.
        Player.Restart();
        Assert.True(Player.Sees(Gardener));
        Player.Use("社长");
        Assert.Equal("0021", Step);
    }
}
