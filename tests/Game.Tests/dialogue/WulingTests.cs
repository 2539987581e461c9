/*
 * Visits the mountain town and checks its people, its inn and the empty house with the locked
 * chest. Both tests start on the big map beside the town through Arrive and then travel with
 * Player. Map is looked up anew at each use, so after travelling it means the place the party is
 * in now. The story of the house depends on order: wardrobe, then thief, then chest.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.dialogue;

/// <summary>The mountain town (乌岭), by keys alone.</summary>
public class WulingTests
{
    const string MasterKey = "wannengyaoshi";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static Entity Map => GameManager.instance.GetSceneActive()!;

    static TestGame Arrive() => TestGame.World(() =>
    {
        StrongParty.BeginAt("大地图", 102.5f, 122.5f);
        foreach (var member in Save.actors) member.hp = member.hpMax = 99999;
    });

    [Fact]
    public void Everybody_in_town_can_be_spoken_to_and_the_inn_has_a_bed()
    {
        using var game = Arrive();
        Player.TravelTo("乌岭");
        // The children are copied first, so a talk that adds or removes some cannot disturb the
        // loop. People with a ServiceTalk are left out here; some of them are visited by name
        // below.
        foreach (var person in Map.Children.ToArray().Where(thing => thing.Tag == "Npc" && thing.Get<ServiceTalk>() == null))
        {
            var before = TalkManager.instance.nowTalk;
            Player.Use(person.Name);
            Assert.True(TalkManager.instance.nowTalk != before, person.Name + " says nothing");
        }
        Player.Tell("神秘猎人", "算了");
        Player.Tell("VantorService", "领赏金！");
        foreach (string service in (string[])["修理师傅", "全满服务"]) Player.Use(service);
        Player.TravelTo("乌岭旅馆");
        // One hit point makes the healing visible: it has to return to the 99999 set in Arrive.
        Save.actors[0].hp = 1;
        Player.Use("InnBoss");
        Assert.Equal(("乌岭旅馆", 99999), (Player.Map, Save.actors[0].hp));
    }

    [Fact]
    public void The_thief_opens_the_second_door_once_the_wardrobe_is_quiet()
    {
        using var game = Arrive();
        Player.TravelTo("乌岭空屋");
        // Starts the talk directly and reads exactly that many lines. The check for no current
        // talk makes the number part of the test: a longer talk fails here.
        string Hear(int lines)
        {
            TalkManager.GetInstance().StartTalkNotInstantiate(Map.Need("阿四"), null);
            Host.Step();
            string last = "";
            for (int i = 0; i < lines; i++) last = Conversation.Read();
            Assert.Null(TalkBase.Current);
            return last;
        }
        Assert.StartsWith("异形藏在第三间", Hear(2), StringComparison.Ordinal);
        Assert.True(Map.Need("二号门").Shown);
        // The chest cannot be reached while the second door is shown.
        Assert.Throws<InvalidOperationException>(() => Player.Use("chest01"));

        Player.Use("衣柜");
        Player.Use("阿四");
        Assert.False(Map.Need("二号门").Shown);
        int gold = Save.gold;
        Player.Use("chest01");
        Assert.Equal(gold + 500, Save.gold);

        // Leaving and coming back loads the house again, so the open door must have been
        // remembered.
        Player.TravelTo("乌岭");
        Player.TravelTo("乌岭空屋");
        Assert.False(Map.Need("二号门").Shown);
        // The monster had the master key.
        Assert.StartsWith("求你告诉", Hear(2), StringComparison.Ordinal);
        // Without the key the talk shrinks from two lines to one, although it begins the same.
        Save.items.RemoveAll(item => item.id == MasterKey);
        Assert.StartsWith("求你告诉", Hear(1), StringComparison.Ordinal);
    }
}
