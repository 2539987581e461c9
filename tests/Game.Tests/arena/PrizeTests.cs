/*
 * Runs one player's arena progress through a week and a month change on a set clock, with the same
 * Progress object carried from step to step, so the order of the calls matters.
 */
using Vantor.Server;

namespace Vantor.Tests.arena;

public class PrizeTests
{
    [Fact]
    public void Ten_wins_a_week_and_the_score_at_the_end_of_the_month_bring_prizes()
    {
        using var game = TestGame.Rich();
        GameTime.SetUtcNow(new DateTime(2026, 5, 29, 3, 0, 0, DateTimeKind.Utc));            // Friday
        var progress = new ArenaPrizes.Progress();
        ArenaPrizes.Count(progress, isWin: false);
        for (int win = 0; win < 10; win++)
        {
            // Checked before each win is counted, so the claim is refused at 0 through 9 wins and
            // first succeeds at 10.
            Assert.Throws<Refusal>(() => ArenaPrizes.Claim(progress, "2026-06-01", 30));
            ArenaPrizes.Count(progress, isWin: true);
        }
        Assert.Throws<Refusal>(() => ArenaPrizes.Claim(progress, "2026-05-25", 30));
        var mail = ArenaPrizes.Claim(progress, "2026-06-01", 30);
        Assert.Equal((20_000, 150, 60, 1), (mail.gold, mail.legend, mail.diamond, mail.items.Length));
        Assert.Throws<Refusal>(() => ArenaPrizes.Claim(progress, "2026-06-01", 30));
        // No month has ended yet: Show only forecasts the 120 that BeginMonth pays after the
        // change.
        Assert.Equal(0, ArenaPrizes.BeginMonth(progress, 1600));
        Assert.Equal(120, ArenaPrizes.Show(progress, 1600, 30).monthlyDiamonds);

        GameTime.SetUtcNow(new DateTime(2026, 5, 31, 16, 0, 0, DateTimeKind.Utc));           // Monday and June, in UTC+8
        // Show itself rolls the week over, and the tuple reads wins and isClaimed after it.
        Assert.Equal(("2026-06-08", 0, false), (ArenaPrizes.Show(progress, 1600, 30).weeklyEnd, progress.wins, progress.isClaimed));
        Assert.Equal(120, ArenaPrizes.BeginMonth(progress, 1600));
        // Nothing is promised for a month without a match.
        Assert.Equal((0, 0), (ArenaPrizes.BeginMonth(progress, 1600), ArenaPrizes.Show(progress, 1600, 30).monthlyDiamonds));
    }
}
