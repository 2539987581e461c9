/*
 * Checks NextGoal.In, which puts the next open goal into the words of whoever is asked, judging by
 * the flags, quests and bounties in the save. The first test moves the save on step by step and
 * collects what the Office says after each. The second asks the Hero before and after the mechanic
 * joins.
 */
using Vantor.Testing;
using Xunit;

namespace Vantor.Tests.dialogue;

public sealed class NextGoalTests
{
    [Fact]
    public void Whoever_knows_names_the_first_goal_that_is_open()
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        var heard = new List<string>();
        // Keeps just the first line of each answer, so the list compared below holds one entry for
        // each call, in order.
        void Ask() => heard.Add(NextGoal.In(NextGoal.Voice.Office)!.Split('\n')[0]);
        Ask();
        TaskHelper.AddFinishTask(TaskID.MQ001);
        Ask();
        save.UpdateEventStat("battleWinRedDog", 1);
        Ask();
        save.UpdateEventStat("shayuanguanka", 1);
        foreach (string quest in (string[])[TaskID.MQ002, TaskID.MQ003]) TaskHelper.AddFinishTask(quest);
        Ask();
        TaskHelper.AddTask(TaskID.MQ004);
        Ask();
        // Who joined after the brawl in the bar was never swallowed.
        save.tasks.RemoveAll(quest => quest.id == TaskID.MQ004);
        save.UpdateEventStat("nvzhanshiruduidajia", 1);
        Ask();
        Assert.Equal("下一个，沙怪。趴在砂原西南的干湖里。", NextGoal.In(NextGoal.Voice.Hero));
        // Gives every configured bounty a record, after which the Office has none left to name on
        // this side.
        save.wantedRecords = [.. DataUtil.wantedConfigDic.Keys.Select(id => new WantedRecord { wantedId = id })];
        Ask();
        Assert.Equal(["蓝匣子一只，登记过。", "没有车，活儿不派。", "关卡以东，活儿多。", "你队里缺战士。", "捡到活人一名？", "沙怪，在逃。", "剩下的悬赏都在对岸。"], heard);
        save.UpdateEventStat("guanglouhuihuai", 1);
        Ask();
        Assert.Equal("在逃的，零名。", heard[^1]);
    }

    [Fact]
    public void Nobody_is_sent_for_a_mechanic_who_has_joined_without_telling_of_his_debt()
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        TaskHelper.AddFinishTask(TaskID.MQ001);
        foreach (string flag in (string[])["battleWinRedDog", "shayuanguanka"]) save.UpdateEventStat(flag, 1);
        Assert.Equal("苇泊有个会修车的。", NextGoal.In(NextGoal.Voice.Hero));
        // MQ002 is never taken here, so a goal that waited for the quest to be finished would go
        // on sending the hero to 苇泊. It must move on because the mechanic is in the party.
        GameManager.instance.OnTP("村庄爷爷家", "村庄", needFadeIn: false);
        TestGame.Until(() => TalkPanel.instance.Entity.Shown);
        Player.GoOn();
        Assert.Equal("回收工厂那辆吉普……", NextGoal.In(NextGoal.Voice.Hero));
    }
}
