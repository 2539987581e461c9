/*
 * Plays the way through the mine, the snow town and its tower by Player's calls and keys, then
 * checks what the save, the current map and the dialogue manager hold. Both tests begin with
 * Arrive, which puts a strong party on the world map, and go on by map name.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.dialogue;

/// <summary>The way on from 乌岭, by keys alone: its mine, then the snow town (霜野) and its tower house.</summary>
public class ShuangyeTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static Entity Map => GameManager.instance.GetSceneActive()!;

    static TestGame Arrive(float x, float y) => TestGame.World(() =>
    {
        StrongParty.BeginAt("大地图", x, y);
        // The inn check below relies on this maximum: it cuts hp to 1 and expects 99999 back.
        foreach (var member in Save.actors) member.hp = member.hpMax = 99999;
    });

    [Fact]
    public void The_last_train_of_the_mine_stops_once()
    {
        using var game = Arrive(72.5f, 134.5f);
        Player.TravelTo("乌岭矿坑");
        foreach (string beaten in (string[])["Enemy_0553", "Enemy_0512", "Wanted_0008"])
        {
            Player.Use(beaten);
            Assert.Equal(1, Save.GetEventStat(beaten));
        }
        Assert.NotNull(Save.GetWantedRecord("Wanted_0008"));
        Player.Use("hide02");
        Player.Restart();
        // What was beaten has to stay away after the restart.
        Assert.False(Player.Sees("Wanted_0008") || Player.Sees("Enemy_0512"));
        Player.TravelTo("大地图");
    }

    [Fact]
    public void The_snow_town_has_people_beds_and_a_lift_to_its_shops()
    {
        using var game = Arrive(162.5f, 160.5f);
        Player.TravelTo("霜野");
        // Works on a copy of the children, and leaves out those with a ServiceTalk. Each person
        // has to bring a dialogue other than the one before.
        foreach (var person in Map.Children.ToArray().Where(thing => thing.Tag == "Npc" && thing.Get<ServiceTalk>() == null))
        {
            var before = TalkManager.instance.nowTalk;
            Player.Use(person.Name);
            Assert.True(TalkManager.instance.nowTalk != before, person.Name + " says nothing");
        }
        Player.Tell("VantorService", "没事！");
        Player.TravelTo("霜野大楼1F");
        Save.actors[0].hp = 1;
        Player.Use("InnBoss");
        Assert.Equal(("霜野大楼1F", 99999), (Player.Map, Save.actors[0].hp));
        Player.Use("电梯门", Key.Up, Key.Up, Key.Up, Key.Up, Key.A);
        Assert.Equal("霜野大楼5F", Player.Map);
    }
}
