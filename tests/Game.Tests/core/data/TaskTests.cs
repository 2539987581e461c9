/*
 * Checks a quest from its first step to its reward, and how gold and quests are kept in the save.
 * Begin registers the quest "q" and makes a fresh save; AddTask starts the quest, and OnTask
 * closes a step and names the next. A next step of "ge" ends it well and "be" ends it badly.
 * Rewards go into the save at once, while the panels that tell of them run over later frames.
 */
namespace Vantor.Tests.core;

public class TaskTests
{
    /// <summary>
    /// Has to run after the test game is made. Changes to the config go through fill, before the
    /// template is registered.
    /// </summary>
    static SavePlayer Begin(Action<TaskConfig>? fill = null)
    {
        var config = new Entity("q").Add<TaskConfig>();
        (config.id, config.taskName) = ("q", "送信");
        config.taskList = [new() { id = "0001", nextId = "0010" }, new() { id = "0010", nextId = "ge" }, new() { id = "0020", nextId = "be" }];
        fill?.Invoke(config);
        Templates.Put("Prefab/Task/q", config.Entity);
        var save = new SavePlayer();
        SaveManager.instance = new(0) { savePlayer = save };
        return save;
    }

    [Fact]
    public void A_quest_goes_from_step_to_step()
    {
        using var game = TestGame.Bare(errorsExpected: true);
        var save = Begin();
        TaskHelper.AddTask("unknown");
        Assert.Equal("找不到任务配置 Prefab/Task/unknown", Log.Lines.Single(line => line.Level == LogLevel.Error).Text);
        // Nothing happens to a quest the player does not have. A step's state is 0 while it is the
        // current one, 1 when done and 2 when not reached.
        TaskHelper.OnTask("q", "0001", null);
        Assert.Equal((TaskStat.NotGet, null, 2), (TaskHelper.GetTaskStat("q"), TaskHelper.GetTaskStatCode("q"), TaskHelper.GetTaskItemStat("q", "0001")));

        TaskHelper.AddTask("q");
        Assert.Equal(("送信", "0001", 0), (save.tasks.Single().taskName, TaskHelper.GetTaskStatCode("q"), TaskHelper.GetTaskItemStat("q", "0001")));
        TaskHelper.OnTask("q", "0010", null);                                   // not reached yet
        // The step given here wins over the nextId of the config, so 0010 is skipped and still
        // reads 2 below.
        TaskHelper.OnTask("q", "0001", "0020");
        TaskHelper.OnTask("q", "0001", "0010");                                 // done already
        Assert.Equal(("0020", 1, 2), (TaskHelper.GetTaskStatCode("q"), TaskHelper.GetTaskItemStat("q", "0001"), TaskHelper.GetTaskItemStat("q", "0010")));

        TaskHelper.OnTask("q", "0020", "0001");                                 // back to the start
        // 0001 is the current step again but still counts as done.
        Assert.Equal(("0001", 1), (TaskHelper.GetTaskStatCode("q"), TaskHelper.GetTaskItemStat("q", "0001")));
        TaskHelper.OnTask("q", "0001", "be");
        // A quest that has ended is not started again, nor entered a second time.
        TaskHelper.AddTask("q");
        Assert.Equal((TaskStat.Failed, 3), (save.tasks.Single().taskStat, save.tasks[0].taskList.Count));
        Assert.Equal(1, Log.ErrorCount);
    }

    [Fact]
    public void A_quiet_end_pays_nothing()
    {
        using var game = TestGame.Bare();
        // The rewards are set on purpose, to show that quietFinish holds them back.
        var save = Begin(config => (config.quietFinish, config.finishGold, config.finishItems) = (true, 9, [new("x", 1)]));
        TaskHelper.AddTask("q");
        TaskHelper.OnTask("q", "0001", "ge");
        Assert.Equal((TaskStat.Finished, 0, 0), (TaskHelper.GetTaskStat("q"), save.gold, save.items.Count));
    }

    [Fact]
    public void The_save_holds_every_reward_before_the_player_reads_of_it()
    {
        using var game = TestGame.World();
        var save = Begin(config =>
        {
            (config.finishGold, config.finishExp, config.renownRewards) = (300, 20, [new("砂原", 2)]);
            // The two lots of potions must end up as one stack of 3, and the entry without an id
            // must be left out.
            config.finishItems = [new("potion", 2), new("gun", 1), new("potion", 1), new("", 5)];
        });
        DataUtil.itemDataDic.Define("potion", data => (data.itemType, data.stack) = (ItemType.HumanRecover, 9));
        DataUtil.itemDataDic.Define("gun", data => data.itemType = ItemType.TankMain);
        // Only members still alive gain experience, so the second one stays at 0.
        save.actors = [new() { hp = 1 }, new() { hp = 0 }];
        TaskHelper.AddTask("q");
        TaskHelper.OnTask("q", "0001", "ge");

        void HoldsAll()
        {
            Assert.Equal((300, 20, 0, 2), (save.gold, save.actors[0].exp, save.actors[1].exp, save.GetRenownValue("砂原")));
            Assert.Equal(("potion", 3, "gun"), (save.items.Single().id, save.items[0].num, save.warehouseList.Single().id));
        }
        // No frame has passed yet, so the rewards cannot depend on the messages being shown or
        // read.
        HoldsAll();
        var music = GameManager.instance.Entity.Need<AudioPlayer>();
        Host.Frames(6 * 60);
        Assert.Equal("完成了「送信」!\n获得了20分经验值！\n300G到手了！\n砂原 声望增加了！", AsidePanel.instance.Entity.Need("Main/Content/Text").Need<Text>().Content);
        Assert.True(GameManager.instance.isPause && music.Mute);
        // Taps only when the panel is up and at rest. The game and the music go on once the last
        // message is closed.
        TestGame.Until(() =>
        {
            if (TaskRewardMsgPanel.instance is { isAniming: false, Entity.Shown: true }) TestGame.Tap(Key.A);
            return !GameManager.instance.isPause;
        });
        Assert.False(AsidePanel.instance.Entity.Shown || TaskRewardMsgPanel.instance.Entity.Shown || music.Mute);
        HoldsAll();                                                             // the messages have not paid again
    }

    [Fact]
    public void Two_quests_that_end_at_once_tell_their_rewards_one_after_the_other()
    {
        using var game = TestGame.World();
        var quest = new Entity("q").Add<TaskConfig>();
        quest.finishItems = [new("hf_0002", 1)];
        // Both endings fall into the same frame, so the second message has to wait for the first.
        for (int i = 0; i < 2; i++) quest.OnFinishTask();
        HashSet<int> told = [];
        TestGame.Until(() =>
        {
            // Frames are collected, not taps, so the count reaches 2 only if messages were closed
            // at two different times.
            if (TaskRewardMsgPanel.instance is { isAniming: false, Entity.Shown: true }) { told.Add(GameTime.Frame); TestGame.Tap(Key.A); }
            return !GameManager.instance.isPause && told.Count == 2;
        }, frames: 2000);
    }

    [Fact]
    public void Gold_that_cannot_be_claimed_stays_owed()
    {
        using var game = TestGame.Bare();
        var save = new SavePlayer { eventDic = { ["income-task-0:q"] = 300, ["income-task-0:r"] = 50, ["door"] = 1 } };
        List<string> claims = [];
        // Refuses 300 at first and takes anything below 100. From the third claim on it takes
        // everything.
        bool Queue(string source, long gold, string[] proofs)
        {
            claims.Add($"{source} {gold} {proofs.Single()}");
            return gold < 100 || claims.Count > 2;
        }
        for (int i = 0; i < 3; i++) TaskIncome.QueueOwed(save, Queue);
        // A refused claim does not hold up the next one and is offered again later. An entry
        // leaves the save only when its claim is taken, and "door" is no income and stays.
        Assert.Equal(["task 300 income-task-0:q", "task 50 income-task-0:r", "task 300 income-task-0:q"], claims);
        Assert.Equal(["door"], save.eventDic.Keys);
    }

    [Fact]
    public void A_full_purse_takes_no_more_gold()
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        save.gold = int.MaxValue - 5;
        // The sum would overflow an int. It stops at the largest value, and the call still counts
        // as a success.
        Assert.True(GoldIncome.Earn("task", 300, ""));
        Assert.Equal(int.MaxValue, save.gold);
    }

    [Fact]
    public void Quests_in_progress_are_listed_first()
    {
        TaskInstance Quest(string id, TaskStat stat) => new() { id = id, taskStat = stat };
        var save = new SavePlayer { tasks = [Quest("1", TaskStat.Finished), Quest("2", TaskStat.Normal), Quest("3", TaskStat.Failed), Quest("4", TaskStat.Normal)] };
        // The two in progress come first in the order of the save, before those that failed or
        // finished.
        Assert.Equal(["2", "4", "3", "1"], save.GetTaskListPage(0, 4).page.Select(task => task.id));
    }
}
