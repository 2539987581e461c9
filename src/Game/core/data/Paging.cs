namespace Vantor;

/// <summary>How screens show long lists.</summary>
public static class Paging
{
    /// <summary>The page of that number, from 0, and how many there are: one even for an empty list. A page past the end is empty.</summary>
    public static (List<T> page, int pageMax) Page<T>(this List<T> all, int pageNum, int pageCount) =>
        ([.. all.Skip(pageNum * pageCount).Take(pageCount)], Math.Max(1, (all.Count + pageCount - 1) / pageCount));
    /// <summary>For lists that show "0" pages while they are empty.</summary>
    public static (List<T> page, int pageMax) PageOrNone<T>(this List<T> all, int pageNum, int pageCount) =>
        all.Count == 0 ? ([], 0) : all.Page(pageNum, pageCount);

    /// <summary>The next page or row, and from the last one on to the first. An empty list leaves it where it is.</summary>
    public static int Next(int index, int step, int count) => count == 0 ? index : (index + step + count) % count;
    /// <summary>"2/7" for the second of seven pages.</summary>
    public static string Label(int pageIndex, int pageMax) => StringUtil.GetColorTextGreenNamePage($"{pageIndex + 1}/{pageMax}");
}
