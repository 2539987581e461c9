/*
 * Plays the Solan chapter against a test server and checks that save and server agree on what was
 * done and paid. Act and Refresh post a call to SolanChapterClient and step until its callback has
 * come. An online test logs in first and then acts or refreshes; the last test never logs in and
 * so sees the offline behaviour. The server comes from the OnlineTests base as _server.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.content;

/// <summary>The Solan chapter between game and server.</summary>
public sealed class SolanClientTests() : OnlineTests(TestGame.World())
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    static bool Act(string action)
    {
        // Null means that no answer has come yet; true or false is the answer itself.
        bool? done = null;
        Host.Post(() => SolanChapterClient.Act(null, action, ok => done = ok));
        // An action may show a text before it reports back. The game is paused meanwhile, and the
        // taps below read the text to its end, after which the pause must be lifted.
        TestServer.Until(() => done != null || AsidePanel.instance.Entity.Shown);
        if (done == null) Assert.True(GameManager.instance.isPause);
        while (done == null) TestGame.Tap(Key.A, frames: 5);
        Assert.False(GameManager.instance.isPause);
        return done.Value;
    }

    static void Refresh()
    {
        bool? done = null;
        Host.Post(() => SolanChapterClient.Refresh(null, ok => done = ok));
        TestServer.Until(() => done != null);
        Assert.True(done);
    }

    [Fact]
    public void A_chest_gives_its_things_once_and_again_to_a_save_that_never_got_them()
    {
        _server.LogIn("a");
        // Logging in is not enough; the chapter is ready after the first Refresh.
        Assert.False(SolanChapterClient.Ready);
        Refresh();
        Assert.True(SolanChapterClient.Ready && SolanChapterClient.CanChallenge("varu"));

        // The second try at chest-8 also reports success, yet the next line finds a single pair of
        // boots.
        Assert.True(Act("chest-8") && Act("chest-6") && Act("chest-8"));
        var boots = Assert.Single(Save.items, item => item.id == "solan_iron_boots");
        Assert.Single(Save.items, item => item.id == "solan_glasses");
        Assert.Equal((1, 1, 0), (Save.GetEventStat("solan-chest-8"), Save.GetEventStat("solan-self-169-6-A"), Save.GetEventStat("solan-sw-37")));

        // The program was killed before this was saved.
        Save.items.Remove(boots);
        // The mark must go along with the boots, for it is what tells the game that this save
        // already has them.
        Save.eventDic!.Remove("solan-applied-chest-8");
        // What the server knows about the chests must outlast its restart.
        _server.Restart();
        NetSession.ServerId = 0;
        _server.LogIn("a");
        Refresh();
        // Chest 8 counts as closed again because this save lacks its things, although the server
        // has it as opened.
        Assert.Equal((1, 0), (SolanChapterClient.Flag("chest-6"), SolanChapterClient.Flag("chest-8")));
        Assert.True(Act("chest-8"));
        // The same instanceId shows that the server hands out the very same boots and does not
        // make new ones.
        Assert.Equal(boots.instanceId, Assert.Single(Save.items, item => item.id == "solan_iron_boots").instanceId);
    }

    [Fact]
    public void The_pump_runs_and_stops_and_nothing_is_paid_before_its_time()
    {
        _server.LogIn("a");
        Assert.True(Act("pump") && Act("henchman-2"));
        // Two actions have raised solan-var-316 to 2; stopping the pump sets both variables back
        // to 0.
        Assert.Equal((1, 2, 1), (Save.GetEventStat("solan-var-317"), Save.GetEventStat("solan-var-316"), Save.GetEventStat("solan-henchman-2")));
        Assert.True(Act("pump-off"));
        Assert.Equal((0, 0), (Save.GetEventStat("solan-var-317"), Save.GetEventStat("solan-var-316")));
        // Two rewards that are not yet earned and an action that does not exist are all refused.
        foreach (string early in (string[])["car-claim", "bounty-claim", "nothing"]) Assert.False(Act(early));
        Assert.False(SolanChapterClient.CarClaimComplete || StoryRuntime.HasTank(SolanChapterClient.Car));
    }

    /// <summary>As the game does after a won battle.</summary>
    static void Beat(string enemy)
    {
        // Opens a run and settles it directly with the server, without a fight in the game. The
        // Refresh at the end brings the victory into the save.
        var run = TestServer.Ask(59, new BattleRunOpenReq { battleNonce = enemy }).Body<BattleRunOpenResult>()!;
        Assert.Equal(0, TestServer.Ask(60, new BattleClientSettleReq { battleId = run.battleId, enemyIds = enemy + "@0" }).code);
        Refresh();
    }

    [Fact]
    public void Who_beats_the_crocodile_gets_a_car_that_the_server_knows()
    {
        _server.LogIn("a");
        TestServer.Fetch();
        Beat("Enemy_SOLAN_CROCODILE");
        // A beaten crocodile is no longer offered, and starting its battle directly is refused
        // too.
        Assert.False(SolanChapterClient.CanChallenge("crocodile") || GameManager.instance.OnBattleForEnemyGroup(SolanChapterContent.Group("EG_SOLAN_CROCODILE")));
        Assert.Equal((3, 1), (Save.GetEventStat("solan-var-316"), Save.GetEventStat("solan-crocodile-won")));

        // The first answer is lost, and a car of an earlier play-through is not this one.
        TestServer.Ask(2602, new SolanChapterActionDto { action = SolanChapterClient.CarClaim });
        Save.tanks.Add(new TankStat(SolanChapterClient.Car, idRandom: false));
        Refresh();
        // Having a car of the same kind is not enough to count as having claimed this one.
        Assert.False(SolanChapterClient.CarClaimComplete);
        Save.tanks.RemoveAll(tank => tank.dipanId == SolanChapterClient.Car);

        // Claiming again must still hand over the car, although the server has seen this claim
        // before.
        Assert.True(Act(SolanChapterClient.CarClaim));
        Assert.True(SolanChapterClient.CarClaimComplete);
        var car = StoryRuntime.FindTankByDipan(SolanChapterClient.Car)!;
        Assert.Equal(SolanChapterClient.CarParts, car.Parts.Select(part => part.id));
        Assert.Equal(("索岚镇", 52.5f, -28.5f, true), (car.locId, car.locX, car.locY, car.IsFullSP()));
        // A further claim succeeds as well but must not add a second car.
        Assert.True(Act(SolanChapterClient.CarClaim));
        Assert.Single(Save.tanks, tank => tank.dipanId == SolanChapterClient.Car);
    }

    [Fact]
    public void Offline_the_save_remembers_and_nothing_new_happens()
    {
        // Without a server the save's own note of the kill decides: varu is closed, mystery is
        // still open, and new actions are refused.
        Save.UpdateEventStat("solan-server-kill:varu", 1);
        Refresh();
        Assert.Equal((true, false, true), (SolanChapterClient.Ready, SolanChapterClient.CanChallenge("varu"), SolanChapterClient.CanChallenge("mystery")));
        Assert.False(Act("pump"));
    }
}
