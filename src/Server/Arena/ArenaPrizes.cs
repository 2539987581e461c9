using System.Globalization;

namespace Vantor.Server;

/// <summary>What ten wins a week and a good place at the end of the month bring.</summary>
static class ArenaPrizes
{
    const int Target = 10, WeeklyDiamonds = 60;

    public sealed class Progress
    {
        /// <summary>The day on which the week ends, and the month in which there was a match.</summary>
        public string week = "", month = "";
        public int wins;
        public bool isClaimed;
    }

    /// <summary>By the level of the save: else a beginner buys a whole region with it.</summary>
    static readonly (int Level, int Gold, int Factors, int Stones)[] Weekly = [(36, 100_000, 400, 4), (28, 20_000, 150, 2), (22, 10_000, 60, 0), (0, 0, 30, 0)];
    static readonly (int Score, int Diamonds)[] Monthly = [(2100, 300), (1800, 200), (1500, 120), (1200, 60)];

    /// <summary>The next Monday.</summary>
    static string WeekEnd => GameDay.Write(GameDay.Now.AddDays(7 - ((int)GameDay.Now.DayOfWeek + 6) % 7));
    static string Month => GameDay.Now.ToString("yyyy-MM", CultureInfo.InvariantCulture);
    static int DiamondsFor(int score) => Array.Find(Monthly, tier => score >= tier.Score).Diamonds;

    static void BeginWeek(Progress progress) { if (progress.week != WeekEnd) (progress.week, progress.wins, progress.isClaimed) = (WeekEnd, 0, false); }

    public static void Count(Progress progress, bool isWin)
    {
        BeginWeek(progress);
        if (isWin) progress.wins++;
        if (progress.month == "") progress.month = Month;
    }

    /// <summary>Diamonds for the last month in which there was a match, once it is over.</summary>
    public static int BeginMonth(Progress progress, int score)
    {
        if (progress.month == "" || progress.month == Month) return 0;
        progress.month = "";
        return DiamondsFor(score);
    }

    public static MailArea.Mail Claim(Progress progress, string week, int level)
    {
        BeginWeek(progress);
        if (week != progress.week) throw new Refusal("新的一周已经开始");
        if (progress.isClaimed) throw new Refusal("本周奖励已经领过了");
        if (progress.wins < Target) throw new Refusal("本周胜场还不够");
        progress.isClaimed = true;
        var prize = For(level);
        return new()
        {
            title = "竞技场周胜奖励", gold = prize.Gold, legend = prize.Factors, diamond = WeeklyDiamonds,
            items = prize.Stones == 0 ? [] : [WireJson.Write(new ItemInstance(EquipmentDevourRules.StoneId, prize.Stones, false, 0, 0))],
        };
    }

    static (int Level, int Gold, int Factors, int Stones) For(int level) => Array.Find(Weekly, prize => level >= prize.Level);

    public static ArenaRewards Show(Progress progress, int score, int level)
    {
        BeginWeek(progress);
        var prize = For(level);
        return new()
        {
            weeklyWins = progress.wins, weeklyTarget = Target, weeklyClaimable = progress.wins >= Target && !progress.isClaimed, weeklyClaimed = progress.isClaimed, weeklyEnd = progress.week,
            weeklyGold = prize.Gold, weeklyFactors = prize.Factors, weeklyStones = prize.Stones, weeklyDiamonds = WeeklyDiamonds,
            monthlyEnd = GameDay.Write(new DateTime(GameDay.Now.Year, GameDay.Now.Month, 1).AddMonths(1)), monthlyDiamonds = progress.month == Month ? DiamondsFor(score) : 0,
            monthlyTiers = [.. Monthly.Select(tier => new ArenaTier { score = tier.Score, diamonds = tier.Diamonds })],
        };
    }
}
