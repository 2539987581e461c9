namespace Vantor;

/// <summary>The hero's double. Whoever has beaten all bounties may fight against legends with him: once, or all bosses in a row (连战).</summary>
public sealed class TalkTeverin : StoryTalk
{
    const string Teverin = "TEVERIN", StatLegendChallenge = "legendChallenge", StatLianzhan = "lianzhan", QuotaUsedUpTalk = "t9000", TeamBanTalk = "t9001";

    protected override void Created()
    {
        if (!Save.HasBeatenAllBounties() && !GameSetting.WANTED_LIMIT_TALK_TEVERIN) Entity.Hide();
    }

    protected override void Write()
    {
        Says("找我有什么事情？");
        List<ChoiceItem> answers = [Challenge("随机传说挑战", StatLegendChallenge, RuntimeTuning.LegendChallengeDailyLimit, "t1000"), Choice("没事", Leave)];
        if (DataUtil.GetLianzhanBossGroup() != null) answers.Insert(1, Challenge("传说BOSS连战", StatLianzhan, RuntimeTuning.LianzhanDailyLimit, "t2000"));
        else Log.Warning("[连战] 敌群池里没有 EG_2 开头的敌群，不提供连战");
        Answers(answers);
        At("t1000");
        Says("当心了！");
        Then(FightLegends);
        At("t2000");
        Says("当心了！");
        Then(() =>
        {
            HandleTalk(Leave);
            HandleLianzhanBattle();
        });
        At(QuotaUsedUpTalk);
        Says("今天的次数用完啦，明天再来吧！");
        At(TeamBanTalk);
        Says("这两个挑战只能自己上，还在队伍里打不了哦～\n先退出队伍再来。");
    }

    void Says(string text) => Says(Teverin, text, headPlayer);

    /// <summary>Counts before the battle: whoever flees has had his try.</summary>
    ChoiceItem Challenge(string text, string statKey, int limit, string next) => Choice(text, () =>
    {
        if (TrySoloOnly() && TryUseDailyQuota(statKey, limit)) HandleTalk(next);
    });

    public bool TrySoloOnly()
    {
        if (!RuntimeTuning.TeverinBanTeam || !RuntimeTuning.InTeamNow) return true;
        HandleTalk(TeamBanTalk);
        return false;
    }

    /// <param name="limit">Below 1: none.</param>
    public bool TryUseDailyQuota(string statKey, int limit)
    {
        if (limit < 1) return true;
        if (Save.GetDailyStat(statKey) >= limit)
        {
            HandleTalk(QuotaUsedUpTalk);
            return false;
        }
        Save.AddDailyStat(statKey);
        return true;
    }

    void FightLegends()
    {
        HandleTalk(Leave);
        // Some enemies never leave their own country. Then others come.
        for (int tries = 0; tries < 10 && !World.Fight(DataUtil.GetRandomEnemyGroup(), banEscape: false, onWin: null, isAllLegend: true); tries++) { }
    }

    /// <summary>One boss after the other; behind the last one waits the reward. A defeat leads back to the first.</summary>
    public static void HandleLianzhanBattle()
    {
        StoryHelper.Wait(0.2f, () =>
        {
            if (DataUtil.GetLianzhanBossGroup() is { } boss) World.Fight(boss, banEscape: true, onWin: null, onReturn: GoOn, isAllLegend: true);
            else StoryHelper.Play(Reward());
        });

        static void GoOn()
        {
            World.lianzhanLegendBoss++;
            HandleLianzhanBattle();
        }
    }

    static IEnumerable<Wait> Reward()
    {
        int reward = RuntimeTuning.LianzhanRewardLegend;
        World.lianzhanLegendBoss = 0;
        // Not after the line: the program can end before it is read.
        Save.legend += reward;
        IncomeReportClient.Report("teverin", 0, reward, "尝试奖励 LianzhanRewardLegend=" + reward);
        yield return StoryHelper.Line(Teverin, $"恭喜你！通关连战！\n奖励你{reward}传说因子！");
        TalkPanel.instance.Close();
    }

    public override void OnTalkEnd()
    {
        base.OnTalkEnd();
        Save.UpdateEventStat("TalkWithTeverin", 1);
    }
}
