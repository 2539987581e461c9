/*
 * Plays the fight with 战狗 in the hall, in which Chisun joins in the second round, and checks what
 * winning, falling and losing leave behind. Attack goes to the dog and answers its question, Fight
 * presses A until the battle is gone, and the tests read on from there. Chisun and his tank are
 * guests: their entries in nameDic must not outlast the fight, whichever way it ends.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.dialogue;

public class RedDogTests
{
    const string Hall = "砂原南火山B2", Flag = "battleWinRedDog", Chisun = "chisun", HisTank = "tank_tiezong", FirstTank = "tank_wenshi";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>
    /// One name left over is enough to count, so a false result means that both are gone.
    /// </summary>
    static bool KnowsGuests => Save.nameDic.ContainsKey(Chisun) || Save.nameDic.ContainsKey(HisTank);
    static void NameGuests() => (Save.nameDic[Chisun], Save.nameDic[HisTank]) = ("赤隼", "铁鬃");

    static void Attack(int answer)
    {
        // Loading the hall anew also works for a second attempt, whatever map the first one ended
        // on.
        SmallMaps.Go(Hall, "电梯");
        Player.WalkTo(-2.5f, -9.5f);
        TestGame.Tap(Key.Left, 20);
        // First the hero thinks it over.
        TestGame.Tap(Key.A, 60);
        TestGame.Tap(Key.A, 5);
        // The choice is awaited because a key pressed too early would not reach it. The answer is
        // itself a key: A attacks, B lets the dog be.
        TestGame.Until(() => ChoicePanel.instance is { enable: true, Entity.Shown: true });
        TestGame.Tap(answer, 5);
    }

    /// <summary>The rounds in which the hero stood alone, and those in which Chisun was there.</summary>
    static (SortedSet<int> Alone, SortedSet<int> Together) Fight()
    {
        // Several taps fall into the same round, and sets keep each round number once.
        SortedSet<int> alone = [], together = [];
        // Attack returns before the battle is up, so without this wait the loop below could end at
        // once.
        TestGame.Until(() => BattleManager.GetInstance() != null);
        while (BattleManager.GetInstance() is { } battle)
        {
            // Units without an actorStat are passed over. The range check after this line also
            // catches Chisun joining twice.
            int guests = battle.battlers.Count(unit => unit.actorStat?.id == Chisun);
            Assert.InRange(guests, 0, 1);
            (guests == 1 ? together : alone).Add(battle.turnNum);
            TestGame.Tap(Key.A, 5);
        }
        return (alone, together);
    }

    [Theory]
    [InlineData(Key.A, false)]                               // yes, alone
    [InlineData(Key.B, true)]                                // not alone, and that is true
    public void Chisun_helps_against_the_dog_and_leaves_its_tank(int answer, bool withDog)
    {
        using var game = TestGame.World();
        Save.actors[0] = new("main1", 6);
        if (withDog) Save.actors.Add(new("maindog1", 6));
        Save.tanks.AddRange([new(FirstTank, idRandom: false), new(HisTank, idRandom: false)]);
        DataUtil.InitTankData(0, Save.tanks[0]);
        Attack(Key.A);
        var (alone, together) = Fight();
        // He must be missing in round 1 and there in round 2; how long the fight goes on after
        // that is left open.
        Assert.Equal([1], alone);
        Assert.Contains(2, together);

        // He stands there when the map comes back, and nobody walks off.
        TestGame.Until(() => TalkPanel.instance.Entity.Shown);
        Assert.True(Player.Sees("赤隼") && Player.Sees("铁鬃") && !Player.Sees("战狗") && GameManager.instance.isPause);
        Conversation.Read();
        TestGame.Until(() => YesNoPanel.instance.Entity.Shown);
        TestGame.Tap(answer, 5);
        // Waits until the text has stopped running, as a line still being written might lack the
        // word that is looked for.
        TestGame.Until(() => TalkPanel.instance is { isAniming: false, Entity.Shown: true });
        string verdict = TalkPanel.instance.Entity.Need("Main/Content").Child(0)!.Need<Text>().Content;
        Assert.Contains(answer == Key.A ? "胆子" : "撒谎", verdict, StringComparison.Ordinal);
        Player.GoOn();
        Assert.Equal((-2.5f, -8.5f), Player.Cell);
        Assert.Equal("Down", GameManager.instance.Leader!.directionRecord);
        // Hidden followers are left out. With the dog in the party one follower stands on the
        // hero's own cell, and without it there is none.
        Assert.Equal(withDog ? [(-2.5f, -8.5f)] : [], GameManager.instance.teamFollower.Where(member => member!.Shown).Select(member => (member!.Position.X, member.Position.Y)));
        Assert.False(Player.Sees("赤隼") || Player.Sees("铁鬃") || StoryHelper.instance.isStorying);
        Assert.Equal(1, Save.GetEventStat(Flag));
        Assert.False(KnowsGuests);

        // The dog's tank waits here. Boarding it shows that the hero got tank_wenshi and not the
        // one that came with Chisun.
        Player.WalkTo(-5.5f, -6.5f);
        TestGame.Tap(Key.A, 30);
        Player.Board();
        Assert.Equal(FirstTank, Save.actors[0].tankId);
        // Comes back once more, as the dog must stay away by its flag and not just until the map
        // is left.
        SmallMaps.Go("砂原", "大地图");
        SmallMaps.Go(Hall, "电梯");
        Assert.False(Player.Sees("战狗") || Player.Sees("赤隼"));
    }

    [Fact]
    public void A_hero_who_falls_before_Chisun_wins_gets_up_for_him()
    {
        using var game = TestGame.World();
        Save.tanks.AddRange([new(FirstTank, idRandom: false), new(HisTank, idRandom: false)]);
        Save.actors[0] = new("main1", 40);
        Attack(Key.A);
        TestGame.Until(() => BattleManager.GetInstance() != null);
        while (BattleManager.GetInstance() is { } battle)
        {
            // Repeated on every pass, so that the hero is down when Chisun wins. The 1 hp asserted
            // afterwards can then only come from being raised.
            if (battle.battlers.Exists(unit => unit.actorStat?.id == Chisun)) Save.actors[0].hp = 0;
            TestGame.Tap(Key.A, 5);
        }
        Player.GoOn();
        Assert.Equal((Hall, 1, 1), (Player.Map, Save.GetEventStat(Flag), Save.actors[0].hp));
        Assert.False(Player.Sees("赤隼") || StoryHelper.instance.isStorying);
    }

    [Fact]
    public void Whoever_loses_finds_the_dog_again_and_no_names_of_strangers()
    {
        using var game = TestGame.World();
        // Declining starts no battle and leaves him in the hall.
        Attack(Key.B);                                       // rather not
        Player.GoOn();
        Assert.Equal(Hall, Player.Map);

        Save.actors[0].hp = 1;
        Attack(Key.A);
        NameGuests();                                        // as if he had come in time
        Fight();
        Player.GoOn();
        Assert.Equal(("砂原文博", 0), (Player.Map, Save.GetEventStat(Flag)));
        Assert.False(KnowsGuests);
        NameGuests();                                        // or closed the game in the battle
        // No battle has run since the names were put back, so entering the hall has to remove them
        // by itself.
        SmallMaps.Go(Hall, "电梯");
        Assert.True(Player.Sees("战狗") && !KnowsGuests);
    }
}
