/*
 * Registers small stories with HotStoryRegistry, plays them through TalkManager line by line, and
 * checks the flags, gold, items and pause that result. Other tests call the registry's Check and
 * Run, or StoryRuntime, directly to test conditions, actions and things put on the map without a
 * dialogue. Tell starts a story as soon as it is registered, so the flags, templates and server
 * behaviour it depends on have to be set up before. Read goes through the current line and gives
 * back its text.
 */
using static Vantor.Tests.dialogue.Conversation;

namespace Vantor.Tests.dialogue;

public class StoryTests
{
    const string Group = "EG_TEST";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    /// <summary>
    /// The log holds other lines as well, so a part of the text at warning level is enough.
    /// </summary>
    static bool Warned(string text) => Log.Lines.Any(line => line.Level == LogLevel.Warning && line.Text.Contains(text, StringComparison.Ordinal));
    /// <summary>
    /// With no op and no value the condition names the flag alone; the tests use that form with a
    /// flag that was never set, and it fails.
    /// </summary>
    static StoryCondDto Flag(string id, string op = "", int? value = null) => new() { @event = id, op = op, value = value };
    static StoryActionDto SetFlag(string id) => new() { type = "flag", id = id };

    /// <summary>
    /// The same id may be told twice in one test, as the refused gift is; the second call registers
    /// and starts it afresh.
    /// </summary>
    static void Tell(string id, params StoryLineDto[] lines)
    {
        HotStoryRegistry.Register(new() { id = id, speaker = "甲", lines = [.. lines] });
        TalkManager.GetInstance().StartTalk(id, null);
    }

    [Fact]
    public void Lines_and_answers_whose_condition_fails_are_passed_over()
    {
        using var game = TestGame.World();
        Save.UpdateEventStat("met", 1);
        // "met" is 1, so the first line fails its test for 0. Its next is followed all the same,
        // which is why "hello" is heard and the unconditional "skipped" is not. The op is accepted
        // with spaces around it.
        Tell("story",
            new() { text = "never", cond = Flag("met", " == ", 0), next = "hello" },
            new() { text = "skipped" },
            new() { id = "hello", text = "hello", choices = [new() { text = "no", cond = Flag("unknown") }], actions = [SetFlag("greeted")] },
            new()
            {
                text = "well?",
                choices = [new() { text = "unseen", cond = Flag("unknown") }, new() { text = "ask", next = "asked", actions = [SetFlag("asked")] }, new() { text = "leave", next = "end" }],
            },
            new() { id = "asked", text = "too early", cond = Flag("asked", "<", 1) },
            new() { text = "right", next = "end" },
            new() { text = "after the end" });
        Assert.Equal("hello", Read());
        // The only answer of "hello" fails its condition, so the line is read like one without
        // answers and its action still runs.
        Assert.Equal(1, EventHelper.GetEventStat("greeted"));
        TestGame.Until(() => ChoicePanel.instance is { enable: true, Entity.Shown: true });
        // Two of the three answers are left, as the flag "unknown" was never set.
        Assert.Equal(2, ChoicePanel.instance.choiceCount);
        // Takes "ask", the first answer left. Its action sets "asked" to 1 before the line it
        // leads to is tested, so "too early", which wants less than 1, is passed over. That line
        // has no next of its own, so the one below it, "right", follows.
        TestGame.Tap(Key.A, 2);
        Assert.Equal("right", Read());
        Assert.True(TalkBase.Current == null && !GameManager.instance.isPause);
    }

    [Theory]
    [InlineData(false, 100)]
    [InlineData(true, 0)]
    public void A_downloaded_story_pays_nothing_while_a_condition_cannot_be_tested(bool isDownloaded, int gold)
    {
        using var game = TestGame.World();
        Save.gold = 0;
        // Without an item list the condition on the ticket cannot be tested. The line that carries
        // it is shown nevertheless, for a downloaded story as for any other.
        Save.items = null!;
        HotStoryRegistry.Register(new()
        {
            id = "gift",
            lines = [new() { text = "hello", cond = new() { hasItem = "ticket" } }, new() { text = "here", actions = [new() { type = "gold", num = 100 }, SetFlag("met")] }],
        }, isDownloaded);
        TalkManager.GetInstance().StartTalk("gift", null);
        Read();
        Assert.Equal("here", Read());
        // Only the gold depends on where the story came from: 100 or 0. The flag is set in both
        // cases, so the story itself can go on.
        Assert.Equal((gold, 1), (Save.gold, EventHelper.GetEventStat("met")));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(true, true)]                                 // another save was loaded meanwhile
    public void A_story_goes_on_after_a_battle_that_was_won(bool isWin, bool otherSave)
    {
        using var game = TestGame.World();
        var group = new Entity(Group);
        group.Add<EnemyGroupConfig>();
        // The EnemyGroupConfig matters: a group without it cannot be fought, and the story would
        // go on at once, as a later test shows.
        Templates.Put("Prefab/EnemyGroup/" + Group, group);
        Tell("story", new() { text = "fight", actions = [new() { type = "battle", enemyGroup = Group }] }, new() { text = "won" });
        GameManager.instance.battleSceneRequested = true;    // as if the battle was on its way
        Read();
        // The dialogue has ended, but the pause has to outlast it while a battle is requested.
        Assert.True(TalkBase.Current == null && GameManager.instance.isPause);

        GameManager.instance.battleSceneRequested = false;
        // Save is looked up at each use, so the actor joins the new save and not the one the story
        // began in.
        if (otherSave) { SaveManager.New(1); Save.actors.Add(new() { id = "main1" }); }
        TalkData.ResumeAfterBattle(isWin);
        // Of the three cases only a win in the same save leads to "won"; a lost battle or another
        // save leaves no dialogue running.
        bool goesOn = isWin && !otherSave;
        Assert.Equal(goesOn, TalkBase.Current is TalkData);
        if (goesOn) Assert.Equal("won", Read());
        // Emptied in all three cases, also when the story does not go on.
        Assert.Equal("", TalkData.PendingResumeTalkId);
    }

    [Fact]
    public void A_gift_that_the_server_refuses_can_be_asked_for_again()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        server.LogIn("a");
        Save.items.Clear();
        StoryLineDto gift = new() { text = "take it", actions = [new() { type = "gold", num = 7 }, new() { type = "item", id = "ea_0002" }, SetFlag("given")] };
        int gold = Save.gold;

        // Has to come before the story starts, so that the answer to the gift's request is the one
        // held back.
        server.Delay(61);
        Tell("story", gift, new() { text = "farewell" });
        Read();
        TestServer.Until(() => server.HadItsMishaps);
        Assert.True(TalkBase.Current is TalkData && GameManager.instance.isPause);      // waits for the answer
        Host.Step(9);
        TestServer.Until(() => TalkBase.Current == null);
        // The held answer arrives when the dialogue is already over, and must not hand out the
        // gift after all.
        server.SendLate();
        TestGame.Taps(Key.A, Key.A);                                                    // reads why
        // Gold, item and flag belong to one gift: when it is refused none of them is given, and
        // the world is released.
        Assert.Equal((gold, 0, 0, false), (Save.gold, Save.items.Count, EventHelper.GetEventStat("given"), GameManager.instance.isPause));

        Tell("story", gift, new() { text = "farewell" });
        Read();
        TestServer.Until(() => EventHelper.GetEventStat("given") == 1);
        Assert.Equal("farewell", Read());
        // Gold is 7 above the start and not 14, so the first attempt did not count as well. Of the
        // instance id only the first three characters are compared.
        Assert.Equal((gold + 7, "ea_0002", "EQ-"), (Save.gold, Save.items[0]!.id, Save.items[0]!.instanceId[..3]));
    }

    [Fact]
    public void A_battle_that_cannot_be_fought_does_not_let_the_world_go()
    {
        using var game = TestGame.World();
        // This group has no EnemyGroupConfig, so there is nobody to fight. The story passes on to
        // its next line, and the pause must hold in between.
        Templates.Put("Prefab/EnemyGroup/" + Group, new(Group));
        Tell("story", new() { text = "fight", actions = [new() { type = "battle", enemyGroup = Group }] }, new() { text = "nobody came" });
        Read();
        Assert.True(GameManager.instance.isPause);
        Assert.Equal("nobody came", Read());
    }

    [Fact]
    public void Conditions_on_quests_test_each_quest_by_itself()
    {
        using var game = TestGame.World();
        Save.tasks.Add(new() { id = "taken", taskList = [new() { id = "0002" }] });
        // An entry with num 0 satisfies hasItem by itself, but not together with an itemNum of 2.
        Save.items.Add(new() { id = "thing", num = 0 });
        // The conditions set here have to hold together. noTask looks at its own quest, "other",
        // so having "taken" does not disturb it, while naming "taken" in both fails below.
        Assert.True(HotStoryRegistry.Check(new() { hasTask = "taken", noTask = "other", taskChild = "0002", hasItem = "thing", noItem = "none" }));
        Assert.False(HotStoryRegistry.Check(new() { hasTask = "taken", noTask = "taken" }));
        // The quest is there but holds step 0002 only, so asking for 0001 fails.
        Assert.False(HotStoryRegistry.Check(new() { taskId = "taken", taskChild = "0001" }));
        Assert.False(HotStoryRegistry.Check(new() { hasItem = "thing", itemNum = 2 }));
        Assert.False(HotStoryRegistry.Check(new() { minGold = (int)Save.gold + 1 }));
    }

    [Fact]
    public void What_fails_is_logged_and_the_rest_is_done()
    {
        using var game = TestGame.World();
        Save.gold = 300;
        // Each entry but the last goes wrong in its own way: an unknown type (case counts), a
        // null, a flag without id, code that cannot run yet, an anchor nobody answers to, and more
        // gold than is held. None may stop those after it.
        HotStoryRegistry.Run([new() { type = "Flag", id = "a" }, null, new() { type = "flag" }, new() { type = "code", @class = "A", method = "B" },
            new() { type = "spawn", id = "Chest", at = "nobody" }, new() { type = "gold", num = -500 }, SetFlag("done")]);
        // Taking 500 from 300 ends at 0, not at -200.
        Assert.Equal((0L, 1), ((long)Save.gold, EventHelper.GetEventStat("done")));
        Assert.True(Warned("未知动作类型") && Warned("缺 id") && Warned("热更域未就绪") && Warned("找不到锚点对象") && Warned("扣金币不足"));
    }

    [Fact]
    public void Things_are_put_on_cells_beside_the_leader_and_found_by_name()
    {
        using var game = TestGame.World();
        var leader = GameManager.instance.player!.Position;
        // With an anchor, x and y count cells from it; without one they are map coordinates.
        // Either way the thing lands in the middle of a cell: the leader's column plus 1 plus 0.5
        // for "gift", and 3.2 and 7.9 become 3.5 and 7.5 for "far". Spaces around the anchor are
        // ignored.
        HotStoryRegistry.Run([new() { type = "spawn", id = "Chest", name = "gift", at = " @me ", x = 1, active = false }, new() { type = "spawn", id = "Chest", name = "far", x = 3.2f, y = 7.9f }]);
        // "gift" was spawned inactive, and has to be found by name even so.
        Assert.True(StoryRuntime.TryGetObjPos("gift", out float x, out float y));
        Assert.Equal((MathF.Floor(leader.X) + 1.5f, MathF.Floor(leader.Y) + 0.5f), (x, y));
        Assert.True(StoryRuntime.TryGetObjPos("far", out x, out y));
        Assert.Equal((3.5f, 7.5f), (x, y));
        Assert.True(StoryRuntime.SetObjActiveByName("gift", true));
        Assert.True(StoryRuntime.FindObj("gift")!.Shown);
    }

    [Fact]
    public void A_tank_is_parked_named_saved_and_taken_back()
    {
        using var game = TestGame.World();
        string chassis = DataUtil.tankConfigDic.Keys.First();
        // Counts only tanks that are shown, so one that was taken back no longer counts.
        int Parked() => GameManager.instance.tempGameObjRoot.GetAll<StopTankContorl>().Count(tank => tank.Entity.Shown);
        Assert.False(StoryRuntime.SpawnTankOnMap("no such chassis", 0, 0, "", true));
        Assert.Empty(Save.tanks);

        // The place is moved to the middle of its cell, 1.2 and 2.9 to 1.5 and 2.5, and the
        // direction is stored as "Left" whatever its case and spaces.
        Assert.True(StoryRuntime.SpawnTankOnMap(chassis, 1.2f, 2.9f, " LEFT ", named: true));
        var tank = Save.tanks.Single();
        Assert.Equal((GameManager.instance.activeGameSceneId, 1.5f, 2.5f, "Left", 1), (tank.locId, tank.locX, tank.locY, tank.directionRecord, Parked()));
        Assert.Equal(StoryRuntime.TankDisplayName(chassis), Save.nameDic[tank.id]);
        // Nothing here saves by hand: parking the tank has written slot 0.
        Assert.True(SaveManager.IsSaveFileExist(0));

        Assert.False(StoryRuntime.RemoveTankOnMap("nothing"));
        Assert.True(StoryRuntime.RemoveTankOnMap(chassis));
        // Taking it back clears the map and the tank's locId, but the tank stays in the save's
        // list.
        Assert.Equal((0, 1), (Parked(), Save.tanks.Count));
        Assert.True(string.IsNullOrEmpty(tank.locId));
    }
}
