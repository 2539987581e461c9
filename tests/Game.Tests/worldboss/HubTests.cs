/*
 * Plays the boss event from its panel against a test server: what the panel shows, starting a
 * fight alone or with a mate, and opening a chest. A test brings the game to a state with Begin or
 * its own login, then posts panel work to the host and steps frames, or waits with
 * TestServer.Until for the state to show. Ask runs a call and gives back the exception it ended
 * with, so null means success. _server.Lose(op) makes the answer to that op go missing, after
 * which the same call has to work when repeated.
 */
using Vantor.Testing;
using Vantor.Tests.world;
using VantorNet;
using VantorNet.WorldBoss;

namespace Vantor.Tests.worldboss;

public sealed class HubTests : EventTests
{
    /// <summary>
    /// The path starts below the panel's Main node: "Fight/Face/State" is looked up as
    /// "Main/Fight/Face/State".
    /// </summary>
    static string Read(string path) => WorldBossPanel.instance.Entity.Need("Main/" + path).Need<Text>().Content;

    [Fact]
    public void Shows_the_event_as_the_server_has_it_now()
    {
        Begin();
        Host.Post(() => WorldBossPanel.instance.Open());
        Host.Step();
        Assert.Equal(("BOSS血量　150,000 / 150,000", "讨伐中", "麦塘城外"), (Read("Fight/BOSS血条/Left"), Read("Fight/Face/State"), Read("Fight/Fact0/Value")));
        // He has not asked around yet.
        Assert.StartsWith("先找家酒吧打听怪事", Read("Fight/Rules/Text"));
    }

    [Fact]
    public void Tells_a_beginner_when_to_come_back()
    {
        // Logs in directly instead of through Begin: the status expected below is the one for a
        // team under level 36.
        _server.LogIn("a");
        TestServer.Fetch();
        TestServer.Store();
        Host.Post(() => WorldBossPanel.instance.Open());
        TestServer.Until(() => Read("Status") == "队伍还太弱，36级以后再来");
    }

    /// <summary>He looks for a remnant there, and would take one for the other.</summary>
    [Fact]
    public void Nobody_meets_the_boss_before_the_association_knows_who_he_is()
    {
        Begin();
        SmallMaps.Go("大地图", "大地图-麦塘2");
        Host.Frames(30);
        // The marker already stands on the map while the challenge is still closed, so the two
        // must not be tied to one condition.
        Assert.Equal((1, false), (Feature.worldMarkers!.visible, Feature.CanChallenge(inTeam: false)));
        // The boss's body may exist in the scene; what counts is that none is shown.
        Assert.DoesNotContain(GameManager.instance.GetSceneActive()!.GetAll<WorldBossTrueBodyScene>(), body => body.Entity.Shown);
    }

    [Fact]
    public void Leads_into_the_fight_once()
    {
        Begin(isHunter: true);
        Host.Post(() => WorldBossPanel.instance.Open());
        // The challenge opens some time after the panel does, and the press below relies on it.
        TestServer.Until(() => Feature.CanChallenge(inTeam: false));
        TestGame.Taps(Key.A);
        Assert.True(Feature.IsStarting);
        // Closing it now would let the player walk into another battle.
        TestGame.Taps(Key.B);
        Assert.True(WorldBossPanel.IsOpen);
        TestServer.Until(() => WorldBossBattle.Active && BattleManager.GetInstance().Exists());
        // With the fight running, the panel is closed and the start flag cleared. One more
        // Challenge ends without an exception.
        Assert.Equal((false, false, null), (WorldBossPanel.IsOpen, Feature.IsStarting, Ask(() => Feature.Challenge(inTeam: false))));
    }

    [Fact]
    public void A_start_without_an_answer_can_be_tried_again()
    {
        Begin(isHunter: true);
        // Op 75 starts the fight. Its lost answer surfaces as NoAnswer from the first Challenge,
        // and must leave nothing behind that blocks the second.
        _server.Lose(75);
        Assert.Equal(WbException.NoAnswer, Ask(() => Feature.Challenge(inTeam: false))!.Code);
        Assert.Null(Ask(() => Feature.Challenge(inTeam: false)));
        Assert.True(WorldBossBattle.Active);
    }

    [Fact]
    public void Whoever_waits_for_the_answer_to_an_invitation_can_fight_alone()
    {
        Begin(isHunter: true);
        var friend = EventJourney.Register(_server, "b");
        // Op 11 sets the display name, by which the invitation in op 330 finds its target.
        TestServer.Tell(friend, 11, new { name = "b" });
        Assert.Equal(0, TestServer.Ask(330, new NetRawReq { data = """{"targetName":"b"}""" }).code);
        // The friend never replies, so the invitation is still open when the lone fight starts.
        Assert.Null(Ask(() => Feature.Challenge(inTeam: false)));
        Assert.True(WorldBossBattle.Active);
    }

    /// <summary>He may have been in a shop when the leader called first.</summary>
    [Fact]
    public void A_mate_follows_the_last_call()
    {
        Begin(isHunter: true);
        var leader = EventJourney.Register(_server, "b");
        EventJourney.Investigate(leader);
        TestServer.Ask(11, new SetDisplayNameReq { name = "a" });
        TestServer.Tell(leader, 330, new { data = """{"targetName":"a"}""" });
        // The invitation is accepted by team id, which is read from the leader's own answer to op
        // 26.
        Assert.Equal(0, TestServer.Ask(331, new NetRawReq { data = $$"""{"teamId":{{TestServer.Tell(leader, 26)["teamId"]}},"accept":true}""" }).code);
        string Call() => TestServer.Tell(leader, 76, new { activityId = 1, memberIds = new[] { NetSession.AccountId } })["sessionId"];
        // The session of this first call is dropped on purpose. A game that held on to it would
        // never show the id of the second, and the wait below would fail.
        Call();
        string last = Call();
        TestServer.Until(() => WorldBossBattle.Ledger?.SessionId == last);
    }

    [Fact]
    public void Opens_a_chest_once_though_the_answer_is_lost()
    {
        Begin(isHunter: true);
        // Who fights to the last round has a chest.
        Assert.Null(Ask(async () =>
        {
            string id = (await Feature.api!.Solo(Feature.activity!.activityId)).sessionId!;
            // The rounds are reported in order from 1 to 25, each as complete, and op 78 then
            // closes the same session with the same count.
            for (int round = 1; round <= 25; round++) await Feature.api.Call<WbDamage>(77, new { sessionId = id, round, roundComplete = true });
            await Feature.api.Call<WbEnd>(78, new { sessionId = id, rounds = 25 });
            await Services.ReadEnergy();
        }));
        int ChestsInBag() => Save.items.Where(item => item.id == "wb_activity_chest").Sum(item => item.num);
        Assert.Equal(1, ChestsInBag());

        _server.Lose(80);
        Assert.Equal(WbException.NoAnswer, Ask(() => Services.OpenChests(1))!.Code);
        // The count asked for stays pending after the lost answer. Until it is settled, a
        // different count is refused: 10 does not match the pending 1.
        Assert.Equal(1, Services.PendingChests);
        Assert.Equal(WbException.Mismatch, Ask(() => Services.OpenChests(10))!.Code);
        Assert.Null(Ask(Feature.api!.Cooldown));
        // Another program finds it on the disk. The server has no second chest to give.
        WbChest? opened = null;
        // New services over the same save know nothing from the old object's memory, so the
        // pending count has to come from what was stored.
        var later = new WorldBossOnlineServices(Feature.api!, Save);
        Assert.Null(Ask(async () => opened = await later.OpenChests(later.PendingChests)));
        Assert.Equal((0, 1, 0, 0), (opened!.chestLeft, opened.rewardList!.Length, later.PendingChests, ChestsInBag()));
    }
}
