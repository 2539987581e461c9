/*
 * Plays the brawl in the bar through the running game. Enter comes first, because it replaces the
 * actors in the save and ends in the bar; Drink then opens the talk by keys and stops at the fight
 * or when the talk is over. A test can therefore change the save between talk and fight, before
 * Player.GoOn carries the story to its end. Each test also calls IsAsBefore, which checks that
 * nothing the story borrowed is left behind.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.dialogue;

/// <summary>英玲 picks a fight in the bar of 岩渡, and joins.</summary>
public class BrawlTests
{
    /// <summary>
    /// She fights under the id Copy and joins under the id Fighter, so the party shows which stage
    /// the story has reached. Over is the event that reads 1 after a victory and stays 0 after a
    /// defeat.
    /// </summary>
    const string Fighter = "main3", Copy = "main3Story", Over = "nvzhanshiruduidajia", Bar = "岩渡CB1", Group = "EG_10003";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static GameManager World => GameManager.instance;
    static string[] Party => [.. Save.actors.Select(member => member.id!)];

    /// <summary>From the southern gate of 岩渡 into the bar.</summary>
    static void Enter(int level, params string[] party)
    {
        Save.actors = [.. party.Select(id => new ActorStat(id, level))];
        foreach (string id in party) Save.nameDic[id] = StringUtil.GetNameById(id);
        SmallMaps.Go("岩渡C", "大地图南");
        Player.TravelTo(Bar);
    }

    /// <summary>Drinks with her, and reads on until the fight begins.</summary>
    static void Drink()
    {
        Player.WalkTo(1.5f, 4.5f);
        TestGame.Tap(Key.Down, frames: 20);
        TestGame.Tap(Key.A);
        // At most 300 taps. Running out of them raises no error here; the assertions of the caller
        // have to notice it.
        for (int i = 0; i < 300 && !World.BattleSceneBusy() && TalkBase.Current != null; i++) TestGame.Tap(Key.A, frames: 6);
    }

    /// <summary>
    /// Talk, pause, camera target, party and name dictionary are all things the story may have
    /// changed, and a leftover in one of them would outlive the fight.
    /// </summary>
    static void IsAsBefore()
    {
        Assert.Null(TalkBase.Current);
        Assert.False(World.isPause || StoryHelper.instance.isStorying);
        Assert.Equal(World.player, World.gameSceneCamera.Need<CameraFollow>().target);
        Assert.DoesNotContain(Copy, Party);
        Assert.False(Save.nameDic.ContainsKey(Copy));
    }

    [Fact]
    public void She_fights_beside_the_party_is_knocked_down_and_joins()
    {
        using var game = TestGame.World();
        Enter(40, "main1", "main2");
        (Save.actors[0].hpMax, Save.actors[0].hp, Save.actors[0].strength, Save.actors[1].hp) = (9999, 9999, 999, 0);
        // The first member can win alone with strength 999, while the second goes in with 0 hp.
        // That he has more than 0 afterwards shows that the ending puts him on his feet.
        Drink();
        Assert.Equal(["main1", "main2", Copy], Party);

        // Who closes the program now finds her in the bar, not in his party.
        AutoSaveController.FlushOnQuit();
        Assert.Equal(["main1", "main2"], SaveFile.Read(SaveManager.GetSaveFile(0)).actors.Select(member => member.id));
        // Flushing leaves her out of the file only; the party in memory must still have three, or
        // she would be missing from the fight.
        Assert.Equal(3, Party.Length);

        Player.GoOn();
        Assert.Equal(["main1", "main2", Fighter], Party);
        Assert.True(Save.actors[1].hp > 0);
        Assert.Equal(1, Save.GetEventStat(Over));
        IsAsBefore();

        Player.TravelTo("岩渡C");
        Player.TravelTo(Bar);
        foreach (string guest in (string[])["英玲", "赤隼", "流氓1", "流氓2", "流氓3"]) Assert.False(Player.Sees(guest));
    }

    [Fact]
    public void A_lost_fight_can_be_fought_again()
    {
        using var game = TestGame.World();
        Enter(1, "main1", "main2");
        Drink();
        // Set after the talk, so that everybody in the party at that moment goes into the fight
        // with 1 hp and loses it.
        Save.actors.ForEach(member => member.hp = 1);
        Player.GoOn();
        Assert.Equal(("砂原文博", 0), (Player.Map, Save.GetEventStat(Over)));
        IsAsBefore();
    }

    [Fact]
    public void Without_a_fight_she_sits_down_again()
    {
        using var game = TestGame.World();
        Enter(1, "main1", "main2");
        var seat = Player.Find("英玲").Position;
        // An entity with the group's name and nothing added takes the place of the enemy group, so
        // no fight comes about. It has to be there before Drink, and the seat has to be noted
        // before she gets up.
        Templates.Put("Prefab/EnemyGroup/" + Group, new Entity(Group));
        Drink();
        Player.GoOn();
        Assert.Equal(seat, Player.Find("英玲").Position);
        IsAsBefore();
    }

    [Fact]
    public void She_does_not_drink_with_people_who_come_alone()
    {
        using var game = TestGame.World();
        Enter(40, "main1");
        Player.Use("英玲");
        Assert.Equal(0, Save.GetEventStat(Over));
        Assert.Equal(["main1"], Party);
        IsAsBefore();
    }
}
