/*
 * Plays the whole chapter through the steps in Journey, against a test server. The save begins in
 * the village pub with its henchmen already beaten and a strengthened party. Play logs in, fetches
 * the content and sets the fighter before a journey runs. ComeBack is handed to the journeys as
 * their callback after a step: it uploads the save, logs in again and checks that map and progress
 * survived.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.content;

/// <summary>The chapter of 索岚 from the village without songs to its end, by keys alone and with its server.</summary>
public sealed class SolanJourneyTests() : OnlineTests(TestGame.World(() =>
{
    StrongParty.BeginAt("无歌村酒馆", 5.5f, -7.5f);
    SaveManager.GetSavePlayer()!.UpdateEventStat("wuge-henchmen-won", 1);
    Journey.Strengthen();
}))
{
    [Fact]
    public void From_the_river_to_the_bounty() => Play(() =>
    {
        Journey.CrossTheRiver(_ => { });
        Journey.DrainTheSewer(_ => { });
        Journey.HuntBeyondTheTown(ComeBack);
    });

    [Fact]
    public void The_program_may_be_closed_after_each_step() => Play(() =>
    {
        Journey.CrossTheRiver(ComeBack);
        Journey.DrainTheSewer(ComeBack);
    });

    [Fact]
    public void Whoever_loses_at_the_river_can_try_again() => Play(() =>
    {
        var save = SaveManager.GetSavePlayer()!;
        Player.TravelTo("无歌村");
        Player.TravelTo("索岚镇周边");
        Player.WalkTo(25.5f, -29.5f);
        Player.GoOnUntil(() => Player.Map == "无歌村码头");
        foreach (string henchman in (string[])["大跟班", "二跟班"]) Player.Use(henchman);
        // One point of everything makes sure that the fight which the third henchman sets off is
        // lost.
        foreach (var member in save.actors) (member.hp, member.hpMax, member.strength, member.battleLevel) = (1, 1, 1, 1);
        Player.Use("三跟班");
        Player.GoOnUntil(() => Player.Map == "砂原文博");
        Journey.Strengthen();
        GameManager.instance.OnTP("无歌村码头", "boat-arrival", needFadeIn: true);
        Player.GoOnUntil(() => Player.Map == "无歌村码头");
        // The first two need no second talk: their part outlasted the defeat.
        Player.Use("三跟班");
        Player.GoOnUntil(() => SolanChapterClient.Flag("kill:varu") > 0);
    });

    void Play(Action journey)
    {
        _server.LogIn("a");
        TestServer.Fetch();
        Player.Fighter = new Fighter(new Random(1));
        // The fighter is static, so it is cleared even when a journey fails; otherwise it would
        // reach into later tests.
        try { journey(); }
        finally { Player.Fighter = null; }
    }

    void ComeBack(string step)
    {
        string map = Player.Map;
        // The save has to be on the server before the new login, or the step just played could be
        // missing from what comes back.
        Host.Post(CloudSaveManager.MarkDirtyAndPushSoon);
        // Uploads keep some seconds between them.
        for (int i = 0; i < 10_000 && CloudSaveManager.LocalHasUnsyncedChanges; i++) { Thread.Sleep(2); Host.Step(.01); }
        Assert.False(CloudSaveManager.LocalHasUnsyncedChanges, $"{CloudSaveManager.LastUploadError}, equipment waits: {EquipmentGrantClient.HasPendingFinancialGrant}, gold waits: {VerifiedIncomeClient.HasUnconfirmedReceipt}");
        _server.LogInAgain("a");
        Scenes.Load(SceneID.Game);
        TestServer.Until(() => WayIn.HasArrived && SolanChapterClient.Ready);
        Player.GoOn();
        // Comparing the step with itself proves nothing, but it puts the step's name into the
        // message when the map or the flag is wrong.
        Assert.Equal((map, step, true), (Player.Map, step, SolanChapterClient.Flag(step) > 0));
    }
}
