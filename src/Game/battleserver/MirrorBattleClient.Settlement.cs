namespace VantorMirrorBattle;

/// <summary>The server has decided the battle; this player's share goes into his save.</summary>
public static partial class MirrorBattleClient
{
    const double ClaimPause = 2;

    /// <summary>Gold that could not be claimed yet, the battle that it comes from, and whose it is.</summary>
    static (int Gold, int BattleId, Func<bool>? IsSame) _owed;
    static double _claimAt;

    public static bool Ended { get; private set; }
    /// <summary>1 when the players have won; -1 before the end.</summary>
    public static int Winner { get; private set; } = -1;
    public static int RewardExp { get; private set; } = -1;
    public static int RewardGold { get; private set; } = -1;
    public static string RewardDrops { get; private set; } = "";
    public static bool SettlementApplied { get; private set; }
    public static bool SettledAckSent { get; private set; }

    static void ResetSettlement() => (Ended, Winner, RewardExp, RewardGold, RewardDrops, SettlementApplied, SettledAckSent) = (false, -1, -1, -1, "", false, false);

    static void HandleBattleOver(BattleOverMsg over)
    {
        if (Ended) return;
        (Ended, Winner, RewardDrops) = (true, over.winner, over.dropsText ?? "");
        (RewardExp, RewardGold) = (WorldBossFailureEffects.BattleIncome(over.exp), WorldBossFailureEffects.BattleIncome(over.gold));
        Log.Info($"{LogPrefix}← BattleOver winner={Winner}（{over.reason}）exp={RewardExp} gold={RewardGold}");
    }

    public static void ApplySettlementToLocalSave()
    {
        if (!Ended || SettlementApplied || RewardGold < 0 && RewardExp < 0 || SaveManager.GetSavePlayer() == null) return;
        SettlementApplied = true;
        _owed = (Math.Max(0, RewardGold), BattleId, NetSession.Same());
        PayOwedGold();
        if (RewardExp > 0) BattleUnitId.Lookup(MyUnitKey)?.actorStat?.OnAddExp(RewardExp);
        foreach (var drop in ServerDrop.Parse(RewardDrops)) ItemGrant.GrantToBagOrWarehouse(drop.Make());
        BattleResult.OverrideFromServer(Math.Max(0, RewardExp), Math.Max(0, RewardGold), RewardDrops);
        CloudSaveManager.MarkDirtyAndPushSoon();
    }

    /// <summary>While an earlier claim is open the game's server takes no other. All else has been given by then.</summary>
    static void PayOwedGold()
    {
        if (_owed.Gold == 0 || GameTime.Real < _claimAt) return;
        var (gold, battle, isSame) = _owed;
        if (!isSame!()) { _owed = default; return; }
        if (GoldIncome.Earn("battle", gold, "战斗服结算", () => VerifiedIncomeClient.Queue("battle", gold, [$"income-battle-mirror-{battle}"]))) _owed = default;
        else _claimAt = GameTime.Real + ClaimPause;
    }

    public static void SendSettledAck()
    {
        if (SettledAckSent || !Connected) return;
        SettledAckSent = true;
        Send(new BattleSettledAckMsg { battleId = BattleId, eventsApplied = AppliedCount, winner = Winner });
    }
}
