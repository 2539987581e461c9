/*
 * Visits two people of the lake town: a teacher who wants two kinds of things at once, and a man
 * whose greeting follows the state of a bounty. Things and records are put directly into the save,
 * and the talks then react to them.
 */
using Vantor.Testing;

namespace Vantor.Tests.dialogue;

public class LakeTownTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    static void Begin() => StrongParty.BeginAt("苇泊", 0.5f, -12.5f);

    [Fact]
    public void The_teacher_takes_wings_and_stings_together()
    {
        using var game = TestGame.World(Begin);
        Player.TravelTo("苇泊学堂");
        Player.Tell("老师", "算了");
        Assert.Equal(TaskStat.NotGet, TaskHelper.GetTaskStat(TaskID.支线勤劳的标本));
        Player.Tell("老师", "没问题");
        // Four of the second kind are one too few, so all 9 things must stay with the party.
        Save.items.AddRange([new() { id = "fengchi", num = 5 }, new() { id = "fengzhen", num = 4 }]);
        Player.Use("老师");
        Assert.Equal((TaskStat.Normal, 9), (TaskHelper.GetTaskStat(TaskID.支线勤劳的标本), Save.items.Sum(item => item.num)));

        // Now 5 and 6: five of each are taken, which leaves a single entry with 1. The second talk
        // must not add another 500.
        Save.items[1].num = 6;
        long gold = Save.gold;
        Player.Use("老师");
        Player.Use("老师");
        Assert.Equal((TaskStat.Finished, gold + 500), (TaskHelper.GetTaskStat(TaskID.支线勤劳的标本), Save.gold));
        Assert.Equal(("fengzhen", 1), (Save.items.Single().id, Save.items[0].num));
        // The boxes are looked at after a fresh entry into the school.
        Player.TravelTo("苇泊");
        Player.TravelTo("苇泊学堂");
        Assert.Equal((true, false), (Player.Sees("标本盒"), Player.Sees("空标本盒")));
    }

    [Fact]
    public void News_of_a_bounty_arrives_when_it_is_paid()
    {
        using var game = TestGame.World(Begin);
        Save.actors[0].call = "call_0001";
        Save.wantedRecords.Clear();
        Save.wantedRecords.Add(new("Wanted_0001", 5));
        Assert.StartsWith("要挣大钱", Greeting());
        // The same record now counts as paid, and this alone changes the greeting.
        Save.wantedRecords[0].receiveGold = true;
        Assert.Equal($"你认识叫{StringUtil.GetNameById("call_0001")}石头\n的勇士吗？", Greeting());
    }

    /// <summary>
    /// The text is put together when he is spoken to, so it is read only after the talk.
    /// </summary>
    static string Greeting()
    {
        Player.Use("大叔");
        return GameManager.instance.GetSceneActive()!.Need("大叔").Need<Talk_Weipo_npc00>().talkDic["t0001"].talkText;
    }
}
