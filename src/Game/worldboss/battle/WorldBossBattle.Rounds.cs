namespace Vantor;

/// <summary>
/// The end of each round, and of the fight: the server hears of it before the fight goes on. When the line is down, the fight waits for it.
/// </summary>
public static partial class WorldBossBattle
{
    const float QuietSeconds = 2;

    /// <summary>The fight waits for the server.</summary>
    public static bool Busy { get; private set; }
    /// <summary>The player has closed the result: now the battle ends like any other.</summary>
    static bool _finishing, _completing;

    public static void BeginRound(BattleManager bm, int round)
    {
        if (!Active) return;
        WorldBossBattleHud.Show();
        if (!IsReporter || !Mechanics!.BeginRound(round)) return;
        foreach (var unit in bm.battlers) if (!IsActorFrozen(unit)) unit.Get<WorldBossFreezeVisual>()?.End();
        BroadcastMechanics();
    }

    /// <summary>The battle goes on when it is called back.</summary>
    public static void RoundEnd(BattleManager bm, int round, Action resume)
    {
        if (Ledger is not { } ledger) { resume(); return; }
        if (ledger.Aborted) { Finish(bm, true, false, ""); return; }
        if (!ledger.Reporter) { resume(); return; }
        Mechanics!.EndRound();
        BroadcastMechanics();
        if (!Busy && !_finishing) bm.StartRoutine(ReportRound(bm, ledger, round, resume));
    }

    static IEnumerable<Wait> ReportRound(BattleManager bm, WbBattleLedger ledger, int round, Action resume)
    {
        Busy = true;
        yield return Wait.For(Answered(_hits!.Drain()));
        if (Ledger != ledger) yield break;
        if (ledger.TakesDamage)
        {
            var report = Client!.CompleteRound(ledger.SessionId, round);
            yield return Wait.For(Answered(report));
            if (Ledger != ledger) yield break;
            try
            {
                if (report.GetAwaiter().GetResult().sessionDamage != ledger.TotalDamage) throw WbException.Mismatched("回合伤害尚未核对");
                ledger.CompleteBoundary(round);
            }
            catch (WbException error)
            {
                ledger.MarkUncertain();
                Log.Warning("[WorldBoss] 上报失败，禁止重放：" + error.Message);
            }
        }
        Busy = false;
        if (_finishing) yield break;
        if (ledger.Uncertain) Finish(bm, true, false, "伤害提交未确认，本次不重复提交，请查询个人记录");
        // Ends the battle, since only the boss is left to fall.
        else if (BossKilled) bm.CheckDeath(() => Finish(bm, true, true, "BOSS已被击败！"));
        else if (ledger.ReachedRoundLimit(round)) Finish(bm, true, false, "已完成挑战回合");
        else resume();
    }

    /// <summary>Tells the player when it takes long.</summary>
    static IEnumerable<Wait> Answered(Task request)
    {
        double since = GameTime.Unscaled;
        for (bool isTold = false; !request.IsCompleted;)
        {
            yield return Wait.Frame;
            if (isTold || GameTime.Unscaled - since < QuietSeconds) continue;
            isTold = true;
            BattleMsgPanel.instance.Open("正在等待服务器确认，请勿关闭游戏……", true, null, false);
        }
    }

    /// <summary>True when the fight ends in its own way: its result is told first.</summary>
    public static bool Finish(BattleManager bm, bool alive, bool win, string reason)
    {
        if (Ledger is not { } ledger || _completing) return false;
        if (_finishing) return true;
        _finishing = bm._settleStarted = true;
        bm.EndCommandPhase();
        bm.StartRoutine(Settle(bm, ledger, win, reason));
        return true;
    }

    static IEnumerable<Wait> Settle(BattleManager bm, WbBattleLedger ledger, bool win, string reason)
    {
        while (Busy) yield return Wait.Frame;
        yield return Wait.For(Answered(_hits!.Drain()));
        if (Ledger != ledger) yield break;

        LastResult = ledger.Reporter ? $"{reason}\n{(ledger.Team ? "两人" : "本场")}有效伤害：{ledger.TotalDamage:N0}" : reason;
        if (!ledger.Reporter)
        {
            var state = Client!.StateOf(ledger.SessionId);
            yield return Wait.For(Answered(state));
            if (Ledger != ledger) yield break;
            LastResult = ToldToMate(state, ledger, reason);
        }
        else if (ledger.BeginEnd())
        {
            var end = Client!.EndWithRecovery(ledger.SessionId, ledger.ReportedRound, ledger.TotalDamage, 0);
            yield return Wait.For(Answered(end));
            if (Ledger != ledger) yield break;
            LastResult += Told(end, ledger);
        }
        if (ledger.Uncertain) LastResult += (_hits.Error is { Length: > 0 } error ? "\n" + error : "") + "\n网络结果未确认，未重发伤害或结算。";
        if (ledger.Aborted) (BossKilled, win, LastResult) = (false, false, reason != "" ? reason : "活动已中止，本次挑战结束\n已提交伤害可在个人记录查询。");

        // Whoever has fallen meanwhile does not come back to the map on his feet.
        bool isWon = win || BossKilled, isAlive = SaveManager.GetSavePlayer()?.HasLivingPartyLeader() == true;
        if (ledger is { Reporter: true, Team: true }) TeamBattleClient.BroadcastEnd(isWon, isAlive);
        foreach (var page in LastResult.Split('\n').Chunk(BattleMsgPanel.MostLines))
        {
            yield return BattleMsgPanel.Line(string.Join('\n', page), clear: true, needTip: true);
            if (Ledger != ledger) yield break;
        }
        _completing = true;
        bm.OnBattleEnd(isAlive, isWon);
    }

    /// <summary>The host has settled the fight; the server knows how it went and what his mate gets.</summary>
    /// <param name="reason">Empty when only the server knows it.</param>
    static string ToldToMate(Task<WbReconnect> request, WbBattleLedger ledger, string reason)
    {
        const string unknown = "\n结算未确认，请查询个人记录和邮件。";
        try
        {
            var state = request.GetAwaiter().GetResult();
            BossKilled |= state.bossCurHp < 1;
            if (reason == "") reason = BossKilled ? "BOSS已被击败！" : ledger.ReachedRoundLimit(state.rounds) ? "已完成挑战回合" : $"队伍在第{state.rounds + 1}回合结束了挑战";
            long damage = state.damageByAccount?.Where(line => line.accountId == NetSession.AccountId).Sum(line => line.damage) ?? 0;
            return $"{reason}\n你的有效伤害：{damage:N0}" + (state.settled ? $"\n本次宝箱：{state.chestGranted}" : unknown);
        }
        catch (WbException error)
        {
            Log.Warning("[WorldBoss] " + error.Message);
            return (reason == "" ? "组队挑战已结束" : reason) + unknown;
        }
    }

    static string Told(Task<WbEnd> request, WbBattleLedger ledger)
    {
        try
        {
            var end = request.GetAwaiter().GetResult();
            BossKilled |= end.isBossKilled;
            return $"　本次宝箱：{end.chestGranted}\n累计单人：{end.soloDamage:N0}　组队：{end.teamDamage:N0}";
        }
        catch (WbException error)
        {
            Log.Warning("[WorldBoss] " + error.Message);
            ledger.MarkUncertain();
            return "\n结算未确认，请查询个人记录和邮件，勿重复领取。";
        }
    }
}
