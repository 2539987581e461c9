/*
 * Follows quest MQ002 between the workshop, where 柯林 tells of his debt, and 苇泊, where 暴躁猎人 is
 * paid, persuaded or fought. Step reads the quest's code from the save: null before it is taken,
 * 0001 while the debt is open, then a code for the way it was settled. The theory walks the whole
 * road for each settlement, and the facts cover a lost fight and a mechanic who joined elsewhere.
 */
using Vantor.Testing;

namespace Vantor.Tests.dialogue;

public class MechanicTests
{
    const string Workshop = "苇泊工坊", Mechanic = "柯林", Hunter = "暴躁猎人", Tank = "tank_wenshi";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static string? Step => TaskHelper.GetTaskStatCode(TaskID.MQ002);

    /// <summary>The hero alone before the gate of 苇泊, beside his tank.</summary>
    static void Begin(int level)
    {
        StrongParty.BeginAt("大地图", 114.5f, 40.5f);
        // Replaces the party that BeginAt leaves by the hero alone, and at a chosen level, since
        // that decides whether he wins the fight.
        Save.actors = [new("main1", level)];
        var tank = Save.GetTankStatById(Tank)!;
        (tank.locId, tank.locX, tank.locY) = ("大地图", 114.5f, 41.5f);
    }

    /// <summary>
    /// Each row gives the code the quest ends on and the answers that lead to it. The first row
    /// pays, the other two end in a fight but reach it by different words and keep different codes.
    /// </summary>
    [Theory]
    [InlineData("0010", "是的")]
    [InlineData("0020", "收手吧", "来吧打一架")]
    [InlineData("0030", "怎么回事", "来吧打一架")]
    public void The_debt_is_settled_and_the_mechanic_comes_along(string settled, params string[] answers)
    {
        using var game = TestGame.World(() => Begin(level: 40));
        Player.TravelTo(Workshop);
        Player.Use(Mechanic);                                // he only talks to those who have something to mend
        Assert.Null(Step);
        Player.TravelTo("大地图");
        Player.WalkTo(114.5f, 41.5f);
        Player.Board();
        Player.TravelTo(Workshop);
        Assert.Equal(Tank, Save.actors[0].tankId);
        Player.Tell(Mechanic, "赔多少钱？", "让家人帮忙", "他在哪里？", "他在哪里？", "我来解决");
        Assert.Equal(("0001", 4), (Step, ChoicePanel.instance.choiceList.Count));
        Player.Use(Mechanic);

        Player.TravelTo("苇泊");
        // Paying takes 500, so 499 is one short and 是的 must change nothing. Giving in after 收手吧
        // must not settle the debt either.
        Save.gold = 499;
        Player.Tell(Hunter, "是的");
        Player.Tell(Hunter, "收手吧", "我信我信");
        Assert.Equal(("0001", 499L, true), (Step, (long)Save.gold, Player.Sees(Hunter)));
        Save.gold = 700;
        Player.Tell(Hunter, answers);
        Assert.Equal((settled, false), (Step, Player.Sees(Hunter)));
        // Payment leaves 700 - 500 = 200. A won fight may bring gold of its own, so there only the
        // lower bound is certain.
        if (settled == "0010") Assert.Equal(200, Save.gold); else Assert.True(Save.gold >= 700);

        // After a restart the hunter can be absent only because the save says so.
        Player.Restart();
        Assert.False(Player.Sees(Hunter));
        Player.TravelTo(Workshop);
        // A refusal keeps both the step and the mechanic, so that he can be asked again right
        // away.
        Player.Tell(Mechanic, "不可以");
        Assert.Equal((settled, true), (Step, Player.Sees(Mechanic)));
        Player.Tell(Mechanic, "可以");
        Assert.Equal(["main1", "main2"], Save.actors.Select(member => member.id));
        Assert.Equal((TaskStat.Finished, false, 1), (TaskHelper.GetTaskStat(TaskID.MQ002), Player.Sees(Mechanic), Save.GetEventStat("kelinruodui")));
        Player.TravelTo("苇泊");
        Player.TravelTo(Workshop);
        Assert.False(Player.Sees(Mechanic));
    }

    [Fact]
    public void Whoever_loses_may_try_again()
    {
        using var game = TestGame.World(() => Begin(level: 1));
        TaskHelper.AddTask(TaskID.MQ002);
        Player.TravelTo("苇泊");
        Player.Tell(Hunter, "收手吧", "来吧打一架");
        Assert.Equal(("砂原文博", "0001"), (Player.Map, Step));
        // A win action left over from the lost fight could settle the debt after some later,
        // unrelated victory.
        Assert.Null(BattleParam.onWinBattleActionAfterChangeScene);
    }

    /// <summary>He may join at his grandfather's too, and then waits for nobody here.</summary>
    [Fact]
    public void A_quest_whose_mechanic_has_joined_elsewhere_ends()
    {
        using var game = TestGame.World();
        TaskHelper.AddTask(TaskID.MQ002);
        // Called directly while the quest still stands at its beginning, so the end can't come
        // from a visit to the hunter.
        Talk_MQ002.OnJoined();
        Player.GoOn();
        Assert.Equal(TaskStat.Finished, TaskHelper.GetTaskStat(TaskID.MQ002));
    }
}
