/*
 * Checks the errands on which somebody wants a number of things: declined, accepted, short of
 * something, paid, and asked about once more. The things are put straight into Save.items, and
 * each further talk with the person moves the errand on by one stage at most. TwoThings is a small
 * CollectTalk whose three texts tell which of its branches was taken.
 */
using Vantor.Testing;

namespace Vantor.Tests.dialogue;

public class CollectTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    [Theory]
    [InlineData("砂原", "女子", TaskID.支线感冒的男朋友, "huoshangen", 5, "我爸叫我回家吃饭")]
    [InlineData("砂原酒吧", "酒馆老板", TaskID.支线滑溜溜特饮, "hualiuliuxibao", 10, "我姐叫我回家睡觉")]
    public void Things_are_asked_for_brought_and_paid_once(string map, string person, string quest, string thing, int count, string no)
    {
        using var game = TestGame.World(StrongParty.Begin);
        Player.TravelTo(map);
        // Declining must leave the quest untaken, so that the same person can still offer it in
        // the next talk.
        Player.Tell(person, no);
        Assert.Equal(TaskStat.NotGet, TaskHelper.GetTaskStat(quest));
        Player.Use(person);
        Assert.Equal(0, TaskHelper.GetTaskItemStat(quest, "0001"));

        // With a count of 5 these are entries of 4 and 1. The sum is 5, yet the quest stays at
        // Normal and nothing is taken.
        Save.items.AddRange([new() { id = thing, num = count - 1 }, new() { id = thing, num = 1 }]);
        Player.Use(person);                                  // one entry must hold them all
        Assert.Equal((TaskStat.Normal, count), (TaskHelper.GetTaskStat(quest), Save.GetHumanItemsHaveCount(thing)));

        // With a count of 5 the entries now hold 7 and 1. The first pays the 5 and keeps 2, which
        // leaves 3 in all.
        Save.items[0].num = count + 2;
        long gold = Save.gold;
        Player.Use(person);
        int reward = PrefabUtil.GetTaskData(quest)!.finishGold;
        Assert.Equal((TaskStat.Finished, 3, gold + reward), (TaskHelper.GetTaskStat(quest), Save.GetHumanItemsHaveCount(thing), Save.gold));
        // There is enough for a second delivery, 5 and 1, but the quest is finished: things and
        // gold must stay as they are.
        Save.items[0].num = count;
        Player.Use(person);
        Assert.Equal((count + 1, gold + reward), (Save.GetHumanItemsHaveCount(thing), Save.gold));
    }

    [Fact]
    public void The_herbs_put_the_patient_on_his_feet()
    {
        using var game = TestGame.World(StrongParty.Begin);
        const string cured = "小满下床了";
        // Added directly, without the talk that offers it; the patient must still be in bed while
        // the quest is merely open.
        TaskHelper.AddTask(TaskID.支线感冒的男朋友);
        Player.TravelTo("砂原民居1");
        Assert.False(Player.Sees(cured));
        Player.TravelTo("砂原");
        Save.items.Add(new() { id = "huoshangen", num = 5 });
        Player.Use("女子");
        Player.TravelTo("砂原民居1");
        Assert.True(Player.Sees(cured));
    }

    [Fact]
    public void Whoever_has_sold_what_a_quest_wants_can_win_it_anew()
    {
        using var game = TestGame.World();
        var won = DataUtil.enemyConfigDic.Values.SelectMany(enemy => enemy.getItemList).Select(drop => drop.id).ToHashSet();
        // Reflection takes in new subclasses by itself. Each needs a public constructor without
        // parameters, or CreateInstance throws here.
        var quests = typeof(CollectTalk).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(CollectTalk))).Select(type => (CollectTalk)Activator.CreateInstance(type)!);
        Assert.Empty(quests.SelectMany(quest => quest.Wanted).Select(thing => thing.Id).Except(won));
    }

    sealed class TwoThings() : CollectTalk(TaskID.SQ001, "老师", ("wing", 5), ("sting", 5))
    {
        protected override void Offer() => Client("offer");
        protected override void Remind() => Client("remind");
        protected override void Report() => Client("report");
    }

    /// <summary>
    /// With 5 and 4 the stings are one short, so all 9 things stay. With 5 and 6 both lots of five
    /// are taken, and 11 - 10 leaves 1.
    /// </summary>
    [Theory]
    [InlineData(5, 4, "remind", 9)]
    [InlineData(5, 6, "report", 1)]
    public void Whoever_wants_two_things_takes_both_or_none(int wings, int stings, string said, int left)
    {
        using var game = TestGame.World();
        // The task is entered as already taken, so the talk must choose between Remind and Report
        // and not Offer.
        Save.tasks.Add(new() { id = TaskID.SQ001, taskList = [new() { id = "0001" }] });
        Save.items.AddRange([new() { id = "wing", num = wings }, new() { id = "sting", num = stings }]);
        var teacher = new Entity("老师");
        var talk = teacher.Add<TwoThings>();
        GameManager.instance.GetSceneActive()!.Add(teacher);
        TalkManager.GetInstance().StartTalkNotInstantiate(teacher, null);
        Assert.Equal(said, talk.talkDic["t0001"].talkText);
        Conversation.Read();
        Assert.Equal((left, true), (Save.items.Sum(item => item.num), Player.IsFree));
    }
}
