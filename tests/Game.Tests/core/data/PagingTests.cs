/*
 * Cuts lists into pages numbered from 0: a partly filled page counts, an empty list still has one,
 * and a page past the end is empty.
 */
namespace Vantor.Tests;

public class PagingTests
{
    [Theory]
    [InlineData(0, 0, 0, 1)]
    [InlineData(14, 1, 7, 2)]
    [InlineData(14, 2, 0, 2)]                                                   // past the end
    [InlineData(15, 2, 1, 3)]
    public void Seven_rows_a_page(int rows, int page, int shown, int pages)
    {
        var result = Enumerable.Range(0, rows).ToList().Page(page, 7);
        Assert.Equal((shown, pages), (result.page.Count, result.pageMax));
    }
}
