/*
 * Visits the counters of the hall one by one. Enter moves the party there, TalkTo starts the talk
 * with a person directly, without walking up to him, and Answer and Read lead through it by keys.
 * WorldGoesOn is the check after a visit: no talk may be left open and the pause must be lifted.
 * BeatAllBounties fulfils the condition on which the legends and the next play-through depend.
 */
using static Vantor.Tests.dialogue.Conversation;

namespace Vantor.Tests.dialogue;

/// <summary>The counters of the hunters' association.</summary>
public class HunterHallTests
{
    const string Hall = "猎人协会";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static GameManager World => GameManager.instance;
    static bool WorldGoesOn => TalkBase.Current == null && !World.isPause;

    /// <summary>
    /// The assertion stops a test at once if the move is refused, before it looks for people on the
    /// wrong map.
    /// </summary>
    static void Enter() => Assert.True(World.OnTP(Hall, "大地图", needFadeIn: false));

    static void TalkTo(string person)
    {
        // A talk is started only once the black panel is gone.
        TestGame.Until(() => !BlackPanel.instance.Entity.Shown);
        TalkManager.GetInstance().StartTalkNotInstantiate(World.GetSceneActive()!.Need("Npc/" + person), null);
    }

    /// <summary>
    /// One record for each configured bounty, so the condition still holds when the configuration
    /// grows.
    /// </summary>
    static void BeatAllBounties() => Save.wantedRecords = [.. DataUtil.wantedConfigDic.Keys.Select(id => new WantedRecord(id, 1))];

    [Fact]
    public void The_trader_of_nectar_explains_himself_as_often_as_one_asks()
    {
        using var game = TestGame.World();
        Enter();
        TalkTo("花蜜老板");
        for (int line = 0; line < 3; line++) Read();
        // The second answer succeeds only if the explanation leads back to the same choices;
        // otherwise the wait inside Answer would not be met.
        for (int time = 0; time < 2; time++) Answer("你为啥不去？");
        TestGame.Until(() => ChoicePanel.instance is { enable: true, Entity.Shown: true });
        // Leaving by B must not count as accepting the quest.
        TestGame.Tap(Key.B, 2);
        Assert.True(WorldGoesOn);
        Assert.Equal(TaskStat.NotGet, TaskHelper.GetTaskStat(TaskID.支线花蜜业务));
    }

    [Fact]
    public void Legends_are_worked_on_at_three_desks_and_the_fourth_is_not_open_yet()
    {
        using var game = TestGame.World();
        Enter();
        foreach (var (work, panel) in new (string, Panel)[] { ("分解", LegendDecomposePanel.instance), ("合成", LegendComposePanel.instance), ("锻造", LegendSmithPanel.instance) })
        {
            TalkTo("传说服务");
            Answer(work);
            // The talk has to end before the panel takes over, yet the world stays paused until B
            // closes the panel.
            Assert.True(TalkBase.Current == null && panel.HasFocus && World.isPause);
            TestGame.Tap(Key.B, 30);
            Assert.True(WorldGoesOn);
        }
        TalkTo("传说服务");
        Answer("一键分解");
        Assert.Contains("还没", Read(), StringComparison.Ordinal);
        Assert.True(WorldGoesOn);
    }

    [Fact]
    public void Where_the_server_allows_it_equipment_devours_its_like()
    {
        using var game = TestGame.World();
        // Comes before Enter, because the save it prepares is the one the hall is entered with.
        PreviewSave.BeginDevour();
        Enter();
        TalkTo("传说服务");
        Answer("吞噬强化");
        Assert.True(EquipmentDevourWindow.IsOpen && World.isPause);
        TestGame.Tap(Key.B, 30);
        Assert.True(WorldGoesOn);
    }

    [Fact]
    public void The_workshop_takes_own_tanks_alone_and_the_towed_one_last()
    {
        using var game = TestGame.Rich();
        Enter();
        (Save.actors[0].tankId, Save.actors[1].tankId, Save.actors[2].tankId, Save.qianyinTankId) = ("tank_jipu", "tank_jiuhuche", "", "tank_wenshi");
        Save.GetTankStatById("tank_jiuhuche")!.isRent = true;
        foreach (var (work, panel) in new (string, Panel)[] { ("穴型改造", DipanXuePanel.instance), ("综合改造", DipanBasePanel.instance) })
        {
            TalkTo("底盘改造");
            Answer(work);
            // The rented tank of the second member is missing from the choices, and the third
            // member has none. The towed tank follows the driven one, and the way out comes last.
            Assert.Equal([StringUtil.GetTankName("tank_jipu"), StringUtil.GetTankName("tank_wenshi"), "算了"], TalkBase.Current!.talkDic["t1000"].choiceList!.Select(answer => answer.text));
            Answer(StringUtil.GetTankName("tank_wenshi"));
            Assert.True(TalkBase.Current == null && panel.Entity.Shown);
            TestGame.Tap(Key.B, 30);
            Assert.True(WorldGoesOn);
        }
        // With nothing but rented tanks there is no list to choose from, only a line.
        foreach (var tank in Save.tanks) tank.isRent = true;
        TalkTo("底盘改造");
        Answer("综合改造");
        Assert.StartsWith("没看到你的战车", Read(), StringComparison.Ordinal);
    }

    /// <summary>
    /// The first two rows break one condition each, the rented tank and the unbeaten bounties, and
    /// the last one meets both.
    /// </summary>
    [Theory]
    [InlineData(true, true, "还有租车没还")]
    [InlineData(false, false, "还有通缉目标没有消灭")]
    [InlineData(false, true, "好的")]
    public void A_new_play_through_begins_at_home_once_everything_is_done(bool isTankRented, bool allBeaten, string expected)
    {
        using var game = TestGame.Rich();
        if (allBeaten) BeatAllBounties(); else Save.wantedRecords.Clear();
        Save.tanks[0].isRent = isTankRented;
        Enter();
        TalkTo("周目员");
        Answer("说明");
        Read();
        Read();
        Answer("下一周目");
        Assert.StartsWith(expected, Read(), StringComparison.Ordinal);
        // Only the accepted case ends the program, which shows as an exit code, and raises the
        // counter to 1. A refusal must leave both alone and give the world back.
        bool begins = expected == "好的";
        Assert.Equal((begins, begins ? 1 : 0), (Host.ExitCode != null, Save.gameZhoumu));
        if (!begins) { Assert.True(WorldGoesOn); return; }

        // Quitting flushes the save once more. This must not write the old game over the new one,
        // so the file has to hold the first member alone at the starting place.
        AutoSaveController.FlushOnQuit();
        SaveManager.Load(0);
        Assert.Equal((1, GameSetting.START_POS_LOC, "main1"), (Save.gameZhoumu, Save.locId, Save.actors.Single().id));
    }

    [Fact]
    public void Legends_are_for_those_who_have_beaten_everybody_else_alone_and_so_many_a_day()
    {
        using var game = TestGame.World();
        Enter();
        Assert.False(World.GetSceneActive()!.Need("Npc/TEVERIN").Shown);
        BeatAllBounties();
        // The hall is left and entered again, since the bounties were beaten while the party was
        // already inside.
        Assert.True(World.OnTP("大地图", "大地图-猎人协会", needFadeIn: false));
        Enter();
        Assert.True(World.GetSceneActive()!.Need("Npc/TEVERIN").Shown);

        (TeamBattleClient.HasTeam, SaveManager.OnlineMode) = (true, true);
        TalkTo("TEVERIN");
        Answer("随机传说挑战");
        Assert.StartsWith("这两个挑战只能自己上", Read(), StringComparison.Ordinal);
        // A refusal must not use up one of the day's attempts.
        Assert.Equal(0, Save.GetDailyStat("legendChallenge"));
        (TeamBattleClient.HasTeam, SaveManager.OnlineMode) = (false, false);
        // 200 attempts are enough to reach the daily limit.
        for (int i = 0; i < 200; i++) Save.AddDailyStat("legendChallenge");
        TalkTo("TEVERIN");
        Answer("随机传说挑战");
        Assert.StartsWith("今天的次数用完啦", Read(), StringComparison.Ordinal);
        Assert.True(WorldGoesOn);

        // A date that is not today's makes the count start over: after this challenge it reads 1
        // and not 201.
        Save.dailyStatDate = "yesterday";
        TalkTo("TEVERIN");
        Answer("随机传说挑战");
        Read();
        Assert.Equal((1, 1, true, true), (Save.GetDailyStat("legendChallenge"), EventHelper.GetEventStat("TalkWithTeverin"), World.BattleSceneBusy(), BattleParam.isAllLegend));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void All_bosses_in_a_row_pay_once_and_a_defeat_leads_back_to_the_first(bool isStrong)
    {
        using var game = TestGame.Rich();
        BeatAllBounties();
        // ToList is needed, because the list is cleared next and a lazy query would then find
        // nothing. Two bosses keep the row short.
        var bosses = DataUtil.enemyGroupList.Where(group => group.Name is "EG_20001" or "EG_20002").ToList();
        DataUtil.enemyGroupList.Clear();
        DataUtil.enemyGroupList.AddRange(bosses);
        Save.legend = 5;
        if (!isStrong)
        {
            Save.actors.RemoveRange(1, Save.actors.Count - 1);
            (Save.actors[0].tankId, Save.actors[0].hp, Save.actors[0].level) = ("", 1, 1);
            // The row starts past its first boss, so that the 0 after the defeat shows a real step
            // back.
            World.lianzhanLegendBoss = 1;
        }
        Enter();
        TalkTo("TEVERIN");
        Answer("传说BOSS连战");
        Read();
        Assert.True(World.isPause);
        // The fixed seed gives the fighter the same random numbers on each run.
        new Fighter(new Random(1)).Finish();
        // The victory pays 1000 once, 5 + 1000 = 1005, and the defeat leaves the 5.
        Assert.Equal((isStrong ? 1005 : 5, 0), (Save.legend, World.lianzhanLegendBoss));
        Assert.True(WorldGoesOn && !BattleParam.isAllLegend);
    }

    /// <summary>
    /// The counter is set beyond any number of bosses, so the row counts as finished without a
    /// fight. The program is closed while the line is still on the panel, and the loaded save must
    /// already hold 5 + 1000. The reward therefore has to be booked before it is told.
    /// </summary>
    [Fact]
    public void Who_ends_the_program_while_he_is_told_of_the_reward_has_it()
    {
        using var game = TestGame.Rich();
        (Save.legend, World.lianzhanLegendBoss) = (5, int.MaxValue);
        TalkTeverin.HandleLianzhanBattle();
        TestGame.Until(() => TalkPanel.instance.Entity.Shown);
        AutoSaveController.FlushOnQuit();
        SaveManager.Load(0);
        Assert.Equal(1005, Save.legend);
    }

    [Fact]
    public void Without_bosses_nobody_is_paid_for_beating_them()
    {
        using var game = TestGame.World();
        BeatAllBounties();
        // An empty row would be won at once, so the choice itself must not be offered.
        DataUtil.enemyGroupList.Clear();
        Enter();
        TalkTo("TEVERIN");
        Assert.DoesNotContain(TalkBase.Current!.talkDic["t0001"].choiceList!, answer => answer.text == "传说BOSS连战");
    }

    [Fact]
    public void Tanks_reach_the_counters_of_the_yard_and_stay_before_the_hall()
    {
        using var game = TestGame.Rich();
        Enter();
        Player.WalkTo(-9.5f, -8.5f);
        Player.WalkTo(6.5f, -8.5f);
        // Still in the tank after both walks through the yard; only the cell before the hall makes
        // the party get off.
        Assert.Equal("tank_wenshi", Save.actors[0].tankId);
        Player.WalkTo(0.5f, 0.5f);
        Assert.Equal("", Save.actors[0].tankId ?? "");
    }

    /// <summary>Later guests of the hall are put on these cells.</summary>
    [Fact]
    public void There_is_room_for_guests()
    {
        using var game = TestGame.World();
        Enter();
        (float X, float Y)[] guests = [(-5.5f, -9.5f), (-4.5f, -9.5f), (-4.5f, -2.5f), (-2.5f, -2.5f), (-0.5f, -2.5f), (-4.5f, -3.5f), (-2.5f, -3.5f), (-0.5f, -3.5f), (-8.5f, -6.5f)];
        // Shapes that are not solid may lie on a cell. Anything solid fails with its name and the
        // cell.
        foreach (var (x, y) in guests)
            foreach (var shape in Space.At(new Vector2(x, y))) Assert.False(shape.Solid, $"{shape.Entity.Name} stands on {x}, {y}");
    }
}
