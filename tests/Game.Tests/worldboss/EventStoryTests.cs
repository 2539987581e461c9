using System.Numerics;
using Vantor.Engine;
using Vantor.Testing;
using Xunit;

namespace Vantor.Tests.worldboss;

/// <summary>The story before the boss, played by keys against the server.</summary>
public sealed class EventStoryTests() : EventTests(TestGame.World(() => StrongParty.BeginAt("砂原酒吧", 0.5f, -1.5f)))
{
    const string Administrator = "猎人协会总部管理员", Fire = "ea_0106", Ice = "ea_0105";

    static GameManager World => GameManager.instance;
    static WorldBossPreludeNetwork Story => WorldBossPreludeNetwork.Current!;

    static void Arm(string weapon)
    {
        Journey.Strengthen();
        foreach (var member in Save.actors) member.equiped[0] = new(weapon, 1, false, 0, 0);
    }

    /// <summary>Reads and fights until the leader is free. The server needs real time, a battle does not.</summary>
    static void ReadOn()
    {
        int free = 0;
        TestServer.Until(() =>
        {
            if (World.BattleSceneBusy()) Player.GoOn();
            free = Player.IsFree ? free + 1 : 0;
            return Read(until: free > 0) && free > 20;
        });
    }

    /// <summary>Presses A now and then, while there is something to read. Later it would begin the next talk.</summary>
    static bool Read(bool until)
    {
        if (!until && GameTime.Frame % 4 == 0 && Player.OpenPanels.Any()) Input.Press(Key.A); else Input.Release(Key.A);
        return until;
    }

    static void GoTo(string map, float? x = null, float y = 0)
    {
        if (Player.Map != map) World.OnTP(map, MapAnchors.Of(PrefabUtil.GetGameSceneObj(map)!).First().Name, true);
        TestServer.Until(() => Player.IsFree && Player.Map == map);
        if (x is { } column) World.OnTPSameScene(new(column, y, 0), null);
        ReadOn();
    }

    static void Talk(string person, params string[] answers)
    {
        Assert.True(Player.TurnTo(Player.Find(person)));
        TestGame.Tap(Key.A, frames: 20);
        foreach (string answer in answers)
        {
            TestServer.Until(() => Read(until: ChoicePanel.instance is { Entity.Shown: true, enable: true }));
            int row = ChoicePanel.instance.choiceList.FindIndex(choice => choice.text == answer);
            Assert.True(row >= 0, $"{answer} is not among {string.Join("，", ChoicePanel.instance.choiceList.Select(choice => choice.text))}");
            while (ChoicePanel.instance.curCursorIndex != row) TestGame.Tap(Key.Down, frames: 2);
            TestGame.Tap(Key.A);
        }
        ReadOn();
    }

    /// <summary>What a fight has brought comes when the map is back.</summary>
    static void Reaches(WbPreludeStep step)
    {
        try { TestServer.Until(() => Story.Step == step); }
        catch (Exception e) { throw new Exception(Player.State + Player.Cell + string.Join("\n", Log.Lines.TakeLast(40).Select(l => l.Text)), e); }
        ReadOn();
    }

    /// <summary>From the tavern over the office into the marsh.</summary>
    static void FollowTheFirstRumour()
    {
        TestServer.Until(() => Story.Active);
        Talk("酒保", "打听怪事");
        Reaches(WbPreludeStep.Association);
        GoTo("砂原猎人事务所");
        Talk("VantorService", "神秘事件调查");
        Reaches(WbPreludeStep.Swamp);
        GoTo("大地图", 83.5f, 28.5f);
    }

    [Fact]
    public void The_story_leads_from_the_first_rumour_to_the_hunt()
    {
        Begin();
        FollowTheFirstRumour();
        Arm(Fire);
        Talk("阙文残影·衰毒");
        Reaches(WbPreludeStep.SwampReport);
        GoTo("砂原猎人事务所");
        Talk("VantorService", "神秘事件调查", "提交「无力之残念」");
        Reaches(WbPreludeStep.RockTavern);
        GoTo("乌岭旅馆");
        Talk("酒保", "打听怪事");
        Reaches(WbPreludeStep.Hospital);
        GoTo("旧军医院B1");
        Arm(Ice);
        Talk("阙文残影·怒火");
        Reaches(WbPreludeStep.HospitalReport);
        GoTo("猎人协会");
        Talk(Administrator, "神秘事件调查", "提交「愤怒之残念」");
        Reaches(WbPreludeStep.CollectElements);
        Talk(Administrator, "讨伐断章之影", "返回", "返回");
        var owned = Save.items.Concat(Save.warehouseList).Select(item => item.id).ToHashSet();
        Assert.Subset(owned, new HashSet<string> { "wb_residue_detector", "wb_negative_collector", "wb_phase2_intel", "wb_phase2_wanted", "tb_wb_sonic", "wb_shadow_treasure_map" });
        // People at the counters also send a newcomer to the blue device.
        Assert.Equal(["8", "0"], Save.tasks.Where(quest => quest.id != TaskID.MQ001).Select(quest => quest.taskList[0].id));

        GoTo("大地图", 90.5f, 15.5f);
        TestGame.Tap(Key.A);
        ReadOn();
        Assert.Contains(Save.items, item => item.id == "wb_shadow_treasure_map");       // without a shovel
        Save.items.Add(new("chanzi", 1, false, 0, 0));
        TestGame.Tap(Key.A);
        ReadOn();
        Assert.DoesNotContain(Save.items, item => item.id is "wb_shadow_treasure_map" or "chanzi");
    }

    /// <summary>The program is killed in the middle of a fight, and again after a won one whose answer is lost.</summary>
    [Fact]
    public void A_fight_counts_once_however_the_program_ends()
    {
        Begin();
        foreach (var member in Save.actors) member.level = 40;
        TestServer.Fetch();
        TestServer.Store();
        FollowTheFirstRumour();
        Assert.True(Player.TurnTo(Player.Find("阙文残影·衰毒")));
        TestGame.Tap(Key.A, frames: 20);
        TestServer.Until(() => Read(until: BattleManager.GetInstance() != null));
        Restart();
        Assert.Equal(WbPreludeStep.Swamp, Story.Step);

        GoTo("大地图", 83.5f, 28.5f);
        Arm(Fire);
        _server.Lose(90);
        Talk("阙文残影·衰毒");
        Restart();
        Reaches(WbPreludeStep.SwampReport);
        Assert.Single(Save.items, item => item.id == "wb_remnant_weak");
    }

    /// <summary>The player hears of it, and no new fight begins before the last one is settled.</summary>
    [Fact]
    public void A_victory_without_an_answer_is_not_lost()
    {
        Begin();
        FollowTheFirstRumour();
        Arm(Fire);
        _server.Lose(90);
        Assert.True(Player.TurnTo(Player.Find("阙文残影·衰毒")));
        TestGame.Tap(Key.A, frames: 20);
        Hear("调查战结算未确认");
        int battles = Player.Battles;
        Assert.True(Player.TurnTo(Player.Find("阙文残影·衰毒")));
        TestGame.Tap(Key.A, frames: 20);
        Hear("获得「无力之残念」×1");
        Assert.Equal(battles, Player.Battles);
        Reaches(WbPreludeStep.SwampReport);
    }

    /// <summary>Fights and reads on until somebody has said it. After a lost answer the game waits a while before it asks again.</summary>
    static void Hear(string text)
    {
        TestServer.Until(() =>
        {
            if (World.BattleSceneBusy()) Player.GoOn();
            return AsidePanel.instance is { Entity.Shown: true, contetnAniming: { } told } && told.Contains(text) || Read(until: false);
        }, TestServer.PatientFrame);
        while (AsidePanel.instance.Entity.Shown) TestGame.Tap(Key.A);
    }

    void Restart()
    {
        _server.LogInAgain("a");
        Scenes.Load(SceneID.Game);
        TestServer.Until(() => Story?.Active == true);
        ReadOn();
    }
}
