using Vantor.Testing;

namespace Vantor.Tests;

public class NextPlayThroughTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static ActorStat Hero => Save.actors[0];
    static (string id, string? weapon) Kit(ActorStat member) => (member.id, member.equiped[0]?.id);
    static (string id, string? gun) Gun(TankStat tank) => (tank.id, tank.holes[0]?.id);

    /// <summary>Whoever has beaten everybody begins again at home, with all that he had; the stories are new, friends and tanks must be found again.</summary>
    [Fact]
    public void The_story_can_be_played_again_with_the_same_party()
    {
        using var game = TestGame.World(Ending.Begin);
        Ending.BeatTheLast();
        Ending.CollectEverything();
        var before = Save.actors.Select(Kit).ToArray();
        var tanks = Save.tanks.Select(Gun).ToArray();
        int gold = Save.gold;
        Ending.SignUpForMore();
        Player.Restart();
        Assert.Equal((1, "主角家", gold), (Save.gameZhoumu, Player.Map, Save.gold));
        Player.Use("姐姐");
        FirstHour.SeeTheTown();
        FirstHour.FindTheDevice();
        Assert.Equal(TaskStat.Finished, TaskHelper.GetTaskStat(TaskID.MQ001));
        FirstHour.FindTheTank();
        FirstHour.MakeAFriend();
        FirstHour.BeatTheBoss();
        FirstHour.PassTheGate();
        // Both have waited for him with what they had.
        Assert.Equal(before.Where(member => member.id is "main1" or "maindog1"), Save.actors.Select(Kit));
        Assert.Equal(tanks[0], Gun(Save.GetTankStatById(Hero.tankId)!));
    }
}
