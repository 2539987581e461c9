namespace Vantor;

/// <summary>Values that downloaded code may change while the game runs; a restart brings the defaults back.</summary>
public static class RuntimeTuning
{
    public static float EncounterRateScale = 1;
    public static bool EncounterRateScaleEnabled;

    public static int MaxLevel = 40;
    public static bool MaxLevelEnabled = true;

    /// <summary>Time to give the commands of a round.</summary>
    public static float BattleCommandTimeoutSec = 40;
    public static bool BattleCommandTimeoutSecEnabled = true;
    /// <summary>A battle without a remote team-mate has no countdown.</summary>
    public static bool SoloNoTimeoutEnabled = true;
    /// <summary>So many missed commands in a row put a unit under automatic control.</summary>
    public static int AutoTakeoverStreak = 3;

    /// <summary>Below 1: unlimited, as for <see cref="LianzhanDailyLimit"/>.</summary>
    public static int LegendChallengeDailyLimit = 200;
    /// <summary>Challenges of several battles in a row (连战).</summary>
    public static int LianzhanDailyLimit;
    public static bool InTeamNow => TeamBattleClient.InCompany;
    /// <summary>The legend challenge refuses players in a team.</summary>
    public static bool TeverinBanTeam = true;
    /// <summary>Legend factors for clearing the battles in a row.</summary>
    public static int LianzhanRewardLegend = 1000;

    /// <summary>Frames of team battles are numbered, and missing ones sent again.</summary>
    public static bool ReliableFramesEnabled = true;
    public static int ResendWindowFrames = 16;
    public static int ResendMaxPerRound = 8;
    /// <summary>Waiting frames from which a participant warns and may speed up.</summary>
    public static int QueueWarnDepth = 8;
    public static float CatchUpSpeed = 2;
    public static bool CatchUpEnabled;
    /// <summary>How much faster a participant's battle runs while so many frames wait.</summary>
    public static float CatchUpFactor(int waiting) => CatchUpEnabled && CatchUpSpeed >= 1 && waiting >= Math.Max(2, QueueWarnDepth) ? Math.Min(CatchUpSpeed, 4) : 1;

    /// <summary>The experience at which a member reaches <see cref="MaxLevel"/>.</summary>
    public static int MaxLevelExpCap => MaxLevel < 2 ? 0 : DataUtil.GetExpMax(MaxLevel - 1);

    /// <summary>A save never leaves this computer above the cap, nor comes in above it.</summary>
    public static void ClampSaveToMaxLevel(SavePlayer? save)
    {
        if (!MaxLevelEnabled || save?.actors == null) return;
        foreach (var actor in save.actors)
        {
            actor.level = Math.Min(actor.level, MaxLevel);
            if (actor.level == MaxLevel) actor.exp = Math.Min(actor.exp, MaxLevelExpCap);
        }
    }

    public static string Describe() => string.Join(" ｜ ",
        EncounterRateScaleEnabled ? $"遇敌倍率×{EncounterRateScale:0.###}（启用中）" : "遇敌倍率=原版（未启用覆盖）",
        MaxLevelEnabled ? $"等级上限={MaxLevel} 级" : "等级上限=原版（未启用覆盖）",
        BattleCommandTimeoutSecEnabled ? $"出招窗口={BattleCommandTimeoutSec:0.#}s" : "出招窗口=包内默认",
        SoloNoTimeoutEnabled ? "单人读秒=关" : "单人读秒=开",
        $"托管阈值={AutoTakeoverStreak} 次",
        ReliableFramesEnabled ? $"同战可靠性层=开（窗口{ResendWindowFrames} 配额{ResendMaxPerRound}）" : "同战可靠性层=关",
        CatchUpEnabled ? $"追赶={CatchUpSpeed:0.#}×（水位{QueueWarnDepth}）" : "追赶=关",
        $"每日次数：随机传说={DailyLimitText(LegendChallengeDailyLimit)} 连战={DailyLimitText(LianzhanDailyLimit)}",
        $"组队禁止挑战={(TeverinBanTeam ? "开" : "关")}（当前{(InTeamNow ? "已组队" : "未组队")}）连战通关={LianzhanRewardLegend} 因子");

    public static string DailyLimitText(int limit) => limit < 1 ? "不限" : $"{limit} 次";
}
