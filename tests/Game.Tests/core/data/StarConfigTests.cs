/*
 * Checks the star tables of StarConfig: the colours, the factors of legend gear and the coloured
 * names. These tables are static, and two of the tests replace some of them, while the expected
 * values elsewhere are those of the default tables.
 */
namespace Vantor.Tests;

public class StarConfigTests
{
    [Fact]
    public void Colour_lists_are_read_leniently_and_limit_the_stars()
    {
        using var game = TestGame.Bare();
        // A list without any colour returns 0 and leaves the old colours, so star 99 still gets
        // the last of them.
        Assert.Equal(0, StarConfig.ApplyQualityColorsCsv(" , "));
        Assert.Equal("#FF4646", StarConfig.HexOf(99));

        Assert.Equal(2, StarConfig.ApplyQualityColorsCsv("112233, #445566,,"));
        Assert.Equal(["#112233", "#445566"], StarConfig.Colors);
        // Stars start at 0, so two colours make 1 the highest. Stars outside the range take the
        // nearest end, as -3 does below.
        Assert.Equal(1, StarConfig.MaxStar);
        Assert.Equal("#112233", StarConfig.HexOf(-3));
    }

    [Fact]
    public void Legend_factors_go_on_growing_beyond_their_table()
    {
        using var game = TestGame.Bare();
        // The table ends at star 10. Each star beyond it multiplies by 1.25: 66, 82.5, 103.125.
        Assert.Equal([1, 3, 66, 82.5f, 103.125f], new[] { 0, 1, 10, 11, 12 }.Select(StarConfig.HpFactor));

        StarConfig.SetLegendFactors([5], null, [0, 2]);
        // HpFactor(1) is still 3 after the call, while star 2 lies one past the end of [0, 2] and
        // gives 2 × 1.25 = 2.5.
        Assert.Equal(3, StarConfig.HpFactor(1));
        Assert.Equal(2.5f, StarConfig.DefFactor(2));
    }

    [Theory]
    [InlineData("", 10, "")]
    [InlineData("ab", 5, "<color=#FF7EB6>ab</color>")]
    [InlineData("ab", 6, "<b><color=#FF3FB4>ab</color></b>")]
    [InlineData("ab", 10, "<b><color=#FF4646>a</color><color=#FF8A00>b</color></b>")]
    public void Gear_names_of_profiles_show_their_star(string name, int star, string expected) =>
        Assert.Equal(expected, StarConfig.ProfileGearText(name, star));
}
