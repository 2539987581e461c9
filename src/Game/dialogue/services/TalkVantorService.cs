namespace Vantor;

/// <summary>The bounty office: tells where wanted monsters live, and pays for those that the party has beaten.</summary>
public sealed class TalkVantorService : ServiceTalk
{
    public TalkVantorService() => nameNpc = "猎人事务所";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        // Every office knows those of its region, and whoever is next. Those still at large come first.
        var known = Counter<NpcVantorService>("VantorService").wantedList.Union(NextGoal.Bounty is { } next ? [next] : []).OrderBy(id => Save.GetWantedRecord(id) != null);
        Say("t0900", NextGoal.In(NextGoal.Voice.Office), "t1000");
        Ask("t0001", "这里是猎人事务所，\n有什么事吗？", NextGoalAfter("听情报！", "t0900"), Choice("领赏金！", () => ClaimNext("t2000")), Choice("没事！", Leave));
        Ask("t1000", "要听哪一个情报？", [.. known.Select(id => Choice(StringUtil.GetNameById(id), () => GoTo("t1001", Intel(id)))), Choice("不听了！", startId)]);
        Say("t1001", "", "t1000");
        Say("t2000", "这位猎人，\n你还没有可以领取的赏金哦");
        Say("t3000", "", () => ClaimNext("t4000"));
        Say("t4000", "你的英勇事迹,\n会在镇子传开的！", Save.HasBeatenAllBounties() ? "t4001" : Leave);
        Say("t4001", NextGoal.AfterTheLastBounty(NextGoal.Voice.Office));
        Say("t5000", "赏金还没到账，\n记录先给你留着。\n过会儿再来领吧！");
        return startId;
    }

    static string Intel(string id) => Save.GetWantedRecord(id) != null
        ? $"你说{StringUtil.GetNameById(id)}啊，\n已经被一个叫{Save.nameDic.GetValueOrDefault(ActorStat.HeroId)}\n的猎人消灭了！"
        : DataUtil.wantedConfigDic.GetValueOrDefault(id)?.description ?? "";

    public List<WantedRecord> GetWantedRecordNotReceiveGold() => Save.wantedRecords.FindAll(record => !record.receiveGold);

    /// <summary>One bounty after the other. One that the office does not know stays open and keeps nobody from the others.</summary>
    void ClaimNext(string whenNoneIsLeft)
    {
        var open = GetWantedRecordNotReceiveGold().Find(record => DataUtil.wantedConfigDic.ContainsKey(record.wantedId));
        if (open == null) HandleTalk(whenNoneIsLeft);
        else HandleTalk(HandleWantedGold(open, talkDic["t3000"]) ? "t3000" : "t5000");
    }

    /// <summary>False when the server's books cannot take the claim now: then the bounty stays open.</summary>
    public bool HandleWantedGold(WantedRecord wr, TalkItem talkItemReceiveGold)
    {
        var wanted = DataUtil.wantedConfigDic[wr.wantedId];
        // The server pays only what the save no longer holds open.
        wr.receiveGold = true;
        if (!GoldIncome.Earn("bounty", wanted.gold, "赏金 " + wr.wantedId, () => VerifiedIncomeClient.Queue("bounty", wanted.gold, [$"income-bounty-{Save.gameZhoumu}:{wr.wantedId}"])))
        {
            wr.receiveGold = false;
            Log.Warning("[赏金收益] 赏金尚未同步，请保留存档后重试");
            return false;
        }

        string? renown = Save.OnAddRenown(wanted.renownRewards);
        talkItemReceiveGold.talkText = $"打败{StringUtil.GetNameById(wr.wantedId)}啦！恭喜恭喜！\n赏金{wanted.gold}收好了！"
            + (string.IsNullOrEmpty(renown) ? "" : $"\n{renown} 声望增加了！");
        if (VerifiedIncomeClient.Enabled)
        {
            StoryRuntime.SaveNow();
            CloudSaveManager.PushCheckpointNow();
        }
        return true;
    }
}
