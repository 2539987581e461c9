using Vantor.Testing;
using VantorNet;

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
        // His friends sign up for him.
        Hero.hp = 0;
        GameManager.instance.UpdateTeamWalk(true);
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

    /// <summary>When it does not answer, he stays where he is and can ask again.</summary>
    [Fact]
    public void Online_the_server_has_the_old_story_before_the_next_one_begins()
    {
        using var game = TestGame.World(Ending.Begin);
        using var server = new TestServer();
        server.LogIn("a");
        TestServer.Fetch();
        TestServer.Store();
        Save.OnKillWanted(Ending.LastBounty);
        Ending.CollectEverything();
        TestServer.Until(() => !CloudSaveManager.UploadInFlight && !CloudSaveManager.HasChanges, TestServer.PatientFrame);
        int gold = Save.gold;

        server.Lose(7);
        Player.Ask("周目员", "下一周目", "下一周目");
        TestGame.Until(() => { TestGame.Tap(Key.A, Player.ReadingTime); return TipLine.Shown.Contains("正在存档"); });
        TestServer.Until(() =>
        {
            Assert.Equal((false, "猎人协会"), (Player.IsFree, Player.Map));       // nobody wanders off
            return AsidePanel.instance.Entity.Shown;
        }, TestServer.PatientFrame);
        Player.GoOn();
        Assert.Equal((0, "猎人协会"), (Save.gameZhoumu, Player.Map));

        // Later there is no way back, so he waits; but he knows for what.
        Player.Ask("周目员", "下一周目", "下一周目");
        TestGame.Until(() => { TestGame.Tap(Key.A, 1); return CloudSaveManager.UploadInFlight; });
        TestServer.Until(() => Save.gameZhoumu == 1);
        server.Lose(7);
        double begun = GameTime.Real, silent = begun;
        TestServer.Until(() =>
        {
            if (TipLine.Shown != "") silent = GameTime.Real;
            Assert.True(GameTime.Real - silent < 2, "the screen stands still without a word");
            return Host.ExitCode != null;
        }, TestServer.PatientFrame);
        Assert.True(server.HadItsMishaps && GameTime.Real - begun > 8);
        server.LogInAgain("a");
        Assert.Equal((1, "主角家", gold), (Save.gameZhoumu, Save.locId, Save.gold));
    }
}
