/*
 * Opens the quest guide, its detail panel and the reward box, works them by keys and clicks, and
 * compares what they display. Texts are read from the panels' entities by path, so the tests
 * depend on those paths. Take gives the save a quest together with the template that describes it,
 * while the events' quest is added to the save alone.
 */
namespace Vantor.Tests.dialogue;

public class TaskPanelTests
{
    static TaskPanel Guide => TaskPanel.instance;
    static string TextAt(Panel panel, string path) => panel.Entity.Need(path).Need<Text>().Content;
    /// <summary>
    /// Markup around the numbers is cut out, leaving plain text such as 1/2.
    /// </summary>
    static string PageOf(Panel panel) => System.Text.RegularExpressions.Regex.Replace(TextAt(panel, "Main/Page/Page"), "<[^>]*>", "");
    /// <summary>
    /// Rows the page does not use are switched off and may not be counted.
    /// </summary>
    static string Titles => string.Join(",", Guide.Entity.Need("Main/List").Children.ToArray().Where(row => row.On).Select(row => row.Need("Title").Need<Text>().Content));

    /// <summary>
    /// Template and save entry are joined by the id. The step's value is the line in the list,
    /// value2 the text of the detail panel.
    /// </summary>
    static void Take(string id, TaskStat stat = TaskStat.Normal, string step = "一二三四五六七八九十甲")
    {
        var template = new Entity(id);
        var config = template.Add<TaskConfig>();
        (config.id, config.taskName) = (id, id);
        config.taskList.Add(new() { id = "0001", value = step, value2 = "all about " + id });
        Templates.Put("Prefab/Task/" + id, template);
        SaveManager.GetSavePlayer()!.tasks.Add(new() { id = id, taskName = id, taskStat = stat, taskList = [new() { id = "0001" }] });
    }

    [Fact]
    public void Quests_in_progress_come_first_and_lead_to_their_steps_and_back()
    {
        using var game = TestGame.World();
        Take("done", TaskStat.Finished);
        Take("failed", TaskStat.Failed);
        foreach (string id in new[] { "a", "b" }) Take(id);
        Take("c", step: "一二三四五六七八九十甲乙");
        TestGame.Tap(Key.X);
        Guide.Open(0, 0);
        Assert.Equal("豆芽在门外喊我。", Guide.advice.Content);   // errands do not lead on
        // Taken as done, failed, a, b, c, but listed with those in progress first, then the failed
        // and last the finished one. Four rows fill a page, so "done" is alone on the second.
        Assert.Equal(("a,b,c,failed", "1/2"), (Titles, PageOf(Guide)));
        Assert.Equal("一二三四五六七八九十甲", TextAt(Guide, "Main/List/0/Description"));
        // Twelve characters get dots behind them; the eleven of the other quests do not.
        Assert.Equal("一二三四五六七八九十甲乙...", TextAt(Guide, "Main/List/2/Description"));

        // Up from the first row goes round to row 3. The next page has no such row, so the cursor
        // has to come back to 0.
        TestGame.Tap(Key.Up);                                // to the last row
        TestGame.Tap(Key.Right);                             // where there is one row only
        Assert.Equal(("done", "2/2", 0), (Titles, PageOf(Guide), Guide.cursorIndex));
        Assert.Equal("已完成", TextAt(Guide, "Main/List/0/Description"));
        // Right from the last page goes round to the first, and Down leads to row 1, which is "b".
        TestGame.Taps(Key.Right, Key.Down, Key.A);
        Assert.True(TaskDetailPanel.instance.HasFocus && Guide.Entity.Shown);
        Assert.True(TaskDetailPanel.instance.Entity.Index > Guide.Entity.Index);   // in front of the guide
        Assert.Equal("all about b", TextAt(TaskDetailPanel.instance, "Main/Description/Text"));
        TestGame.Tap(Key.B);
        Assert.True(Guide.HasFocus && !TaskDetailPanel.instance.Entity.Shown);
        // The guide still stands on the row the details were opened from.
        Assert.Equal(1, Guide.cursorIndex);
        TestGame.Tap(Key.B);
        Assert.True(MenuPanel.instance.HasFocus && !Guide.Entity.Shown);

        TaskHelper.AddTask(TaskID.MQ001);
        Guide.Open(0, 0);
        Assert.Equal("", Guide.advice.Content);              // the quest itself tells
    }

    [Fact]
    public void The_events_quests_have_a_tab_and_need_no_definition()
    {
        using var game = TestGame.World();
        Guide.Open(0, 0);
        Assert.Equal("豆芽在门外喊我。", Guide.advice.Content);   // with nothing to do, he still knows where to go
        TestGame.Taps(Key.Up, Key.Down, Key.Left, Key.A);
        // An empty list has no row to stand on: the cursor is -1, there is still one page, and A
        // opens nothing.
        Assert.Equal(("", "1/1", -1), (Titles, PageOf(Guide), Guide.cursorIndex));
        Assert.True(Guide.HasFocus);

        SaveManager.GetSavePlayer()!.tasks.Add(new() { id = WorldBossPhaseTwoQuest.FriendsGift, taskName = "gift", taskList = [new() { id = "chest" }] });
        // Switches the tab there and back. The events' quest must not appear among the ordinary
        // ones.
        TestGame.Taps(Key.R, Key.L);
        Assert.Equal("", Titles);
        TestGame.Click(Guide.eventTab.Entity);
        Assert.Equal("gift", Titles);
        TestGame.Tap(Key.A);
        Assert.Equal("打开共创者广场宝箱领取礼物", TextAt(TaskDetailPanel.instance, "Main/Description/Text"));
    }

    [Fact]
    public void Rewards_add_up_in_their_box_and_wait_for_a_press_only_when_told()
    {
        using var game = TestGame.World();
        var box = TaskRewardMsgPanel.instance;
        int read = 0;
        box.Open("first", true, () => read++, false);
        // No key is pressed: the first message finishes by itself.
        TestGame.Until(() => read == 1);
        box.Open("second", false, () => read++, true);
        TestGame.Tap(Key.A);                                 // too early
        TestGame.Until(() => !box.isAniming);
        // The early press was not counted, so read is still 1. The second text is added below the
        // first instead of replacing it.
        Assert.Equal((1, "first\nsecond"), (read, box.Entity.Child(0)!.Need<Text>().Content));
        TestGame.Tap(Key.A);
        Assert.Equal(2, read);
        // The callback has run, but the box is still shown at that moment.
        Assert.True(box.Entity.Shown);
    }
}
