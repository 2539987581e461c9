namespace Vantor;

/// <summary>The clerk of the play-throughs (周目员): lets whoever has beaten all bounties begin again with the same party.</summary>
public sealed class Talk周目 : ServiceTalk
{
    public Talk周目() => nameNpc = "周目员";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        bool allBeaten = Save.HasBeatenAllBounties() || GameSetting.ZHOUMU_WANTED_LIMIT;
        string decision = Save.GetTankRentedList().Count > 0 ? "t3000" : allBeaten ? "t2000" : "t4000";
        List<ChoiceItem> Menu(string next) => [Choice("说明", "t1000"), Choice("下一周目", next), Choice("没事", Leave)];
        // Nobody loses his stories before he has heard so.
        Ask(startId, "这里是周目员，\n可以在我这里\n进入下一周目", Menu(decision == "t2000" ? "t1000" : decision));
        Say("t1000", "确认进入下一周目，\n除了角色数据、道具、战车数据，\n其他都会清除。", "t1001");
        Say("t1001", "周目越高，\n敌人越强，\n可锻造等级上限也会越高。", "t1002");
        Ask("t1002", "进入新周目前，\n建议备份存档，\n避免一些不可逆的损失。", Menu(decision));
        Say("t2000", "好的，\n游戏将会退出，\n再次读档就会进入新的周目了", BeginAgain);
        Say("t3000", "还有租车没还，\n无法进入\n下一个周目。");
        Say("t4000", "还有通缉目标没有消灭\n无法进入下一个周目。");
        return startId;
    }

    void BeginAgain()
    {
        if (VerifiedIncomeClient.Enabled) { BeginOnline(); return; }
        HandleTalk(Leave);
        Save.OnNewZhoumu();
        Quit();
    }

    /// <summary>The talk holds the world until the server has the old save: nobody wanders off, or into a battle, and is torn out of it.</summary>
    void BeginOnline()
    {
        VerifiedIncomeClient.BeginNewCycle(Quit, reason => StartRoutine(Refuse(reason)));
    }

    IEnumerable<Wait> Refuse(string reason)
    {
        yield return Wait.Until(() => !AsidePanel.instance.Entity.Shown);       // which says that the save was not stored
        HandleTalk(Leave);
        HotfixBridge.Tip(reason);
    }

    /// <summary>The world goes first: the program keeps the leader's place when it ends, and he is to wake up at home.</summary>
    static void Quit()
    {
        Scenes.Load(SceneID.Title);
        Host.Quit();
    }
}
