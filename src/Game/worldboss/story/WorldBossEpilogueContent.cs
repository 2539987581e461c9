namespace Vantor;

/// <summary>The long texts at the end of the event, and how they are shown.</summary>
public static class WorldBossEpilogueContent
{
    const string Boss = WorldBossPhaseTwoQuest.BossName;
    const int LargestText = 48, SmallestText = 36, Spare = 8, SignHeight = 76;

    public const string Letter = """
        尊敬的猎人：
        经历了调查，追猎与讨伐，我们终于阻止了断章之影对废土造成严重破坏，大家辛苦了。讨伐已经告一段落，但事情似乎还没结束，在砂原镇外新建的广场上有人正在等你，去和他谈谈给这次事件画上完美句号吧！讨伐后满一周，他就走了。
        猎人协会
        """;
    public const string AboutSquare = """
        这里是共创者广场，是为了表彰那些对废土有杰出贡献的猎人修建的，在旁边的共创者雕像下，你还能看到他们对废土的寄语。
        我是共创者代理人，负责帮共创者传递信和打理废土事务。
        """;
    public const string Statue = "从第一盏路灯亮起，就此开启废土的旅途。岁月流转，旧城早已蒙尘，但战车引擎的轰鸣，永远会在热爱之人耳边回响。愿所有猎人，永远保有奔赴未知的勇气。";
    public const string StatueSign = "——首席共创者 " + Boss;
    public const string AboutBoss = $"""
        你好猎人，感谢你在这次断章之影讨伐中做出的贡献。
        这次断章之影吞噬的负面情绪正是来自于共创者{Boss}，但断章之影表现出的并不是故事的全貌。
        废土的日子从来不容易，每天都有数不清的困难等我们去面对，谁都会有坏心情，但生活不止有困难和坏情绪，也有人们相互的帮助，胜利的喜悦，以及重要之人的笑容。
        所以我的朋友，不要像断章之影一样被困在事物不好的一面中。
        就像{Boss}说的要“永远保有奔赴未知的勇气。”
        旁边的箱子里是共创者{Boss}为你准备的礼物，祝你狩猎愉快！
        """;

    /// <summary>Page after page in the narration box.</summary>
    /// <param name="sign">Who has written it; on the last page.</param>
    public static void Show(string content, string sign = "", Action? done = null)
    {
        var box = AsidePanel.instance;
        float width = box.Entity.Need("Main/Content").Child(0)!.Need<Rect>().Width;
        var (pages, size) = Pages(content, width, AsidePanel.CompactHeight - (sign == "" ? 0 : SignHeight));
        Open(0);

        void Open(int page) => box.OpenCompact(pages[page], size, () =>
        {
            if (page + 1 < pages.Length) { Open(page + 1); return; }
            box.Close();
            done?.Invoke();
        }, page + 1 < pages.Length ? "" : sign);
    }

    /// <summary>On one page in large letters, else on two, as large as they can be; a text too long even for that has a page for each paragraph.</summary>
    public static (string[] Pages, int Size) Pages(string content, float width, float height)
    {
        bool Fits(string text, int size) => text != "" && Text.HeightFor(text, size, 1, width) <= height - Spare;

        content = content.ReplaceLineEndings("\n").Trim();
        if (Fits(content, LargestText)) return ([content], LargestText);
        int[] ends = [.. Enumerable.Range(1, content.Length - 1).Where(end => content[end - 1] is '。' or '！' or '？' or '\n')];
        for (int size = LargestText; size >= SmallestText; size -= 2)
        {
            var halves = ends.Select(end => (First: content[..end].Trim(), Second: content[end..].Trim())).Where(cut => Fits(cut.First, size) && Fits(cut.Second, size)).ToArray();
            if (halves.Length == 0) continue;
            var (first, second) = halves.MinBy(cut => Math.Abs(cut.First.Length - cut.Second.Length));
            return ([first, second], size);
        }
        return (content.Split('\n', StringSplitOptions.RemoveEmptyEntries), SmallestText);
    }
}
