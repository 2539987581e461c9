/*
 * Plays the chapter's main scenes by talking to actors and waits for the server to confirm
 * progress. The constructor builds a strong party at the dock, logs in and fetches the content,
 * then weakens the chapter's enemies. Speak walks up to an actor and presses A, Choose answers a
 * question, and ReadUntil drives the frames in between until a condition holds. Flags come from
 * the client's view of the server, so a test waits for them instead of reading them at once. Actor
 * ids belong to a map: the same number is somebody else after a move.
 */
using Vantor.Testing;
using Vantor.Tests.dialogue;

namespace Vantor.Tests.content;

/// <summary>The chapter of 索岚 as it is played, with its server.</summary>
public sealed class SolanStoryTests : OnlineTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static GameManager World => GameManager.instance;

    /// <summary>
    /// The world is built by the base call, so the enemy table exists when the body changes it. One
    /// point of health and attack keeps battles short.
    /// </summary>
    public SolanStoryTests() : base(TestGame.World(() => StrongParty.BeginAt("无歌村码头", 5.5f, -16.5f)))
    {
        _server.LogIn("a");
        TestServer.Fetch();
        // What they do in battle is tested elsewhere.
        foreach (var enemy in SolanChapterContent.Definition.enemies.Select(enemy => DataUtil.enemyConfigDic[enemy.id])) (enemy.hpMax, enemy.atk) = (1, 1);
    }

    /// <summary>
    /// Looked up anew at each use, because a move to another map replaces the scene and its
    /// runtime.
    /// </summary>
    static SolanChapterRuntime Map => World.GetSceneActive()!.Need<SolanChapterRuntime>();

    /// <summary>Reads what is said until it holds. Time runs faster than it is, but the server can follow.</summary>
    static void ReadUntil(Func<bool> test)
    {
        // Gives up after 3600 frames and tells the player's state, so that a story that stalls
        // fails instead of hanging.
        for (int frame = 0; !test(); frame++)
        {
            Assert.True(frame < 60 * 60, "nothing follows: " + Player.State);
            // A is pressed just while text is open. Pressed at other times it could start another
            // talk.
            if (AsidePanel.instance.Entity.Shown) TestGame.Tap(Key.A); else Host.Step();
            // The server answers in real time, while frames run as fast as they can; the pause
            // gives replies time to arrive.
            Thread.Sleep(1);
        }
    }

    static void Speak(int id)
    {
        // Talks depend on the chapter's progress, so that must have arrived first.
        TestServer.Until(() => SolanChapterClient.Ready);
        Assert.True(Player.TurnTo(Map.FindActor(id)!), $"nobody gets to {id} from {Player.Map} {Player.Cell}");
        TestGame.Tap(Key.A, frames: 5);
    }

    static void Choose(string answer)
    {
        // What a battle has dropped may be told late, and that text takes the press which was meant for somebody.
        ReadUntil(() => ChoicePanel.instance.Entity.Shown || Player.IsFree);
        // Free without a question means that the first press was used up by such a text, so the
        // actor is spoken to again.
        if (Player.IsFree) TestGame.Tap(Key.A, frames: 5);
        ReadUntil(() => ChoicePanel.instance.Entity.Shown);
        // Posted to run within the host's next step rather than from the test's own call.
        Host.Post(ChoicePanel.instance.choiceList.Find(row => row.text == answer)!.action);
        Host.Step();
    }

    [Fact]
    public void Three_henchmen_call_their_chief_and_his_boatman_serves_whoever_beats_him()
    {
        for (int i = 1; i <= 3; i++)
        {
            Speak(i);
            // Waits until the talk counts before going to the next one, since the chief comes when
            // all three have been spoken to.
            ReadUntil(() => SolanChapterClient.Flag("henchman-" + i) > 0);
        }
        ReadUntil(() => BattleManager.GetInstance() != null);
        Assert.Equal(("EG_SOLAN_VARU", true), (BattleParam.enemyGroupPrefab!.Name, BattleParam.banEscape));
        Player.GoOn();
        // The victory has to reach the map too: the three are gone before the boatman can be
        // looked for at his place.
        ReadUntil(() => Player.IsFree && !Enumerable.Range(1, 3).Any(id => Map.FindActor(id)!.Shown));
        Assert.Equal(MapLayout.At(24, 16), Map.FindActor(8)!.LocalPosition);

        Speak(8);
        Choose("是");
        // The crossing passes through the surroundings map while the voyage is active, and ends at
        // the dock on the far side.
        ReadUntil(() => SolanChapterVoyage.Active && Player.Map == "索岚镇周边");
        ReadUntil(() => Player.Map == "无歌村对岸码头" && Player.IsFree);
        // The player's picture must be visible again once the voyage is over.
        Assert.True(!SolanChapterVoyage.Active && World.player!.Need("Image").Shown);
        Assert.Equal("无歌村对岸码头", Save.locId);
    }

    static void GoTo(string map, string anchor)
    {
        Host.Post(() => World.OnTP(map, anchor, needFadeIn: true));
        ReadUntil(() => Player.Map == map && Player.IsFree);
    }

    [Fact]
    public void Who_drains_the_sewer_finds_the_crocodile_and_earns_a_car()
    {
        GoTo("索岚镇", "entry");
        // Actor 4 makes the request; actor 6 takes the place of actor 4 once the crocodile is
        // dead, as checked further down.
        Assert.Equal((true, false), (Map.FindActor(4)!.Shown, Map.FindActor(6)!.Shown));
        Speak(4);
        Choose("是");
        ReadUntil(() => SolanChapterClient.Flag("car-request") > 0 && Player.IsFree);

        Speak(3);
        ReadUntil(() => Player.Map == "索岚镇下水道" && Player.IsFree);
        // Before the water is drained the crocodile is missing from the map altogether, not merely
        // hidden.
        Assert.Null(Map.FindActor(7));
        Speak(4);
        Choose("启动排水");
        ReadUntil(() => Player.IsFree && Map.FindActor(7) is { Shown: true });
        Speak(8);
        ReadUntil(() => SolanChapterClient.Flag("chest-8") > 0 && Player.IsFree);
        // Single also fails if the chest has given the boots twice.
        Assert.Single(Save.items, item => item.id == "solan_iron_boots");
        Speak(7);
        ReadUntil(() => BattleManager.GetInstance() != null);
        Player.GoOn();
        ReadUntil(() => SolanChapterClient.Flag("kill:crocodile") > 0 && Player.IsFree);
        ReadUntil(() => !Map.FindActor(7)!.Shown);

        GoTo("索岚镇", "entry");
        Assert.Equal((false, true, true), (Map.FindActor(4)!.Shown, Map.FindActor(6)!.Shown, Map.FindActor(7)!.Shown));
        Speak(6);
        // The claim is complete when the server's grant has gone through; then both the giver and
        // the car on the street disappear.
        ReadUntil(() => SolanChapterClient.CarClaimComplete && Player.IsFree);
        Assert.Equal((false, false), (Map.FindActor(6)!.Shown, Map.FindActor(7)!.Shown));
        Assert.Single(Save.tanks, tank => tank.dipanId == SolanChapterClient.Car);
    }

    [Fact]
    public void The_bounty_on_the_mystery_man_is_paid_once()
    {
        GoTo("索岚镇猎人事务所", "索岚镇");
        Speak(7);
        ReadUntil(() => Player.IsFree);
        // Without the kill, talking to the clerk must not claim anything.
        Assert.Equal(0, SolanChapterClient.Flag("bounty-claim"));

        // Starts the battle directly, so this test does not depend on finding the man on a map.
        Host.Post(() => World.OnBattleForEnemyGroup(SolanChapterContent.Group("EG_SOLAN_MYSTERY")));
        ReadUntil(() => BattleManager.GetInstance() != null);
        Player.GoOn();
        ReadUntil(() => SolanChapterClient.Flag("kill:mystery") > 0 && Player.IsFree);
        Speak(7);
        Choose("领取");
        ReadUntil(() => SolanChapterClient.Flag("bounty-claim") > 0 && Player.IsFree);
        Speak(7);
        ReadUntil(() => Player.IsFree);
        // After the claim the talk ends without offering the reward again.
        Assert.False(ChoicePanel.instance.Entity.Shown);
    }
}
