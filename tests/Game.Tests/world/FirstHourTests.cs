using Vantor.Testing;

namespace Vantor.Tests;

public class FirstHourTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static ActorStat Hero => Save.actors[0];

    /// <summary>From the title to the first boss by keys alone, as a beginner would play it who buys nothing but a slingshot: with many a fight, a few defeats and a tank.</summary>
    [Fact]
    public void The_first_hour_can_be_played()
    {
        using var game = TestGame.Title();
        FirstHour.WakeUp();
        Assert.Contains(Save.items, item => item.id == "hf_0001");
        FirstHour.SeeTheTown();
        FirstHour.FindTheDevice();
        Assert.Equal(TaskStat.Finished, TaskHelper.GetTaskStat(TaskID.MQ001));

        int defeats = FirstHour.LearnToFight();
        Assert.InRange(Hero.level, 2, 5);
        Assert.InRange(defeats, 0, 3);

        FirstHour.FindTheTank();
        FirstHour.MakeAFriend();
        Assert.Equal(["main1", "maindog1"], Save.actors.Select(member => member.id));
        FirstHour.BeatTheBoss();
        FirstHour.PassTheGate();
        PlayOnTomorrow();
    }

    /// <summary>Closes the program in the open and starts it again.</summary>
    static void PlayOnTomorrow()
    {
        var before = (Player.Map, Player.Cell, Save.gold, Hero.level, Hero.tankId, Save.tanks.Count);
        Player.Restart();
        Assert.Equal(before, (Player.Map, Player.Cell, Save.gold, Hero.level, Hero.tankId, Save.tanks.Count));
    }
}
