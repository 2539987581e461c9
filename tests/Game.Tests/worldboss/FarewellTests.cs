/*
 * Follows a hunter after the boss has been beaten by others: one test walks the quest from the
 * letter to the gift, the other watches the closing film and its result card. Both enter the event
 * on the test server first and then let the boss fall, which opens the settlement view. The quest
 * test closes that view with B before it can go on. Progress is read from the farewell client's
 * state and from the single step of the gift quest, which must agree with what the player sees.
 */
using Vantor.Testing;
using Vantor.Tests.world;
using VantorNet;
using VantorNet.WorldBoss;

namespace Vantor.Tests.worldboss;

/// <summary>After the boss's end: the letter, the talk on the square, the gift.</summary>
public sealed class FarewellTests : EventTests
{
    static WorldBossEpilogueClient Farewell => WorldBossEpilogueClient.Current!;
    /// <summary>
    /// Single also demands that the quest exists exactly once and has exactly one current step.
    /// </summary>
    static string Step => Save.tasks.Single(task => task.id == WorldBossPhaseTwoQuest.FriendsGift).taskList.Single().id;

    [Fact]
    public void Who_has_hit_the_boss_gets_a_letter_and_finds_the_gift_on_the_square()
    {
        // The gift comes by mail, which is downloaded code.
        _server.FetchScripts();
        Begin(isHunter: true);
        EventJourney.LetTheOthersBeatHim();
        TestGame.Taps(Key.B);
        Assert.Contains(Save.items, item => item.id == "wb_association_letter");
        bool isRead = false;
        Host.Post(() => Farewell.ReadLetter(() => isRead = true));
        TestServer.Until(() => AsidePanel.instance.Entity.Shown);
        Player.GoOn();
        Assert.Equal((true, "agent"), (isRead, Step));
        // There is only one, wherever he keeps it.
        var letter = Save.items.Find(item => item.id == EventItem.Letter)!;
        Save.items.Remove(letter);
        Save.warehouseList.Add(letter);
        // A refresh must find the letter in the warehouse too, or it would hand out a second one.
        Assert.Null(Ask(Farewell.Refresh));
        Assert.DoesNotContain(Save.items, item => item.id == EventItem.Letter);

        SmallMaps.Go("共创者广场", "entry");
        Player.Tell("代理人", "关于断章之影·阙文");
        TestServer.Until(() => Farewell.State!.agentTalked);
        Assert.Equal("chest", Step);
        Player.TurnTo(Player.Find("礼物箱"));
        TestGame.Tap(Key.A);
        TestServer.Until(() => AsidePanel.instance.Entity.Shown);
        // Read before GoOn, which closes the panel that holds the text.
        string told = AsidePanel.instance.contetnAniming!;
        Player.GoOn();
        Assert.Equal(("获得流光脉冲炮 ×1", "done"), (told, Step));
        Assert.Contains(Save.items, item => item.id == "ea_wb_luminous_pulse");
        Player.WalkTo(8.5f, -15.5f);
        Player.GoOn();
        Assert.Equal("大地图", Player.Map);
    }

    [Fact]
    public void How_the_boss_fell_shows_itself_until_somebody_has_seen_it()
    {
        Begin(isHunter: true);
        EventJourney.LetTheOthersBeatHim();
        var view = WorldBossSettlementView.instance.Entity;
        // The view is also shown while the film runs, so the card's own switch has to be asked as
        // well.
        bool IsCardShown() => view.Shown && view.Need("SettlementResults").On;
        void Enter()
        {
            Host.Post(HotfixBridge.OpenWorldBoss);
            Host.Frames(2);
        }

        // Whoever leaves in the middle has not seen it, but may go on playing.
        Assert.Equal((true, false), (view.Shown, IsCardShown()));
        TestGame.Taps(Key.B);
        Host.Frames(30);
        // Leaving early closes everything and lifts the pause, but leaves the film unseen, so it
        // plays again on the next visit.
        Assert.False(view.Shown || WorldBossPanel.IsOpen || Farewell.State!.animationSeen || GameManager.instance.isPause);

        Enter();
        // A tip that arrives during the film is held back and must appear once the card is there.
        HotfixBridge.ShowTipLine("有你的信。", 0);
        Host.Frames(60);
        Assert.NotEqual("有你的信。", TipLine.Shown);
        // With the 2 frames of Enter and the 60 above, this comes to 12 frames past the film's
        // length at 60 frames a second.
        Host.Frames((int)(WorldBossVictoryFilm.Seconds * 60) - 50);
        Assert.Equal((true, "有你的信。"), (IsCardShown(), TipLine.Shown));
        Assert.Equal("累计伤害：150,000", view.Need("SettlementResults/SettlementCard/Normal/Damage").Need<Text>().Content);
        TestServer.Until(() => Farewell.State!.animationSeen);
        TestGame.Taps(Key.B);
        // The first B closes only the card's view and leaves the panel behind it open; the second
        // closes the panel.
        Assert.Equal((false, true), (view.Shown, WorldBossPanel.IsOpen));
        TestGame.Taps(Key.B);
        Enter();
        // Once seen, the film is skipped: the card is there within the two frames of Enter.
        Assert.True(IsCardShown());
    }
}
