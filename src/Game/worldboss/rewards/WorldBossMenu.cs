namespace Vantor;

/// <summary>The menus of the event: a text in the narration box, and choices beside it.</summary>
public static class WorldBossMenu
{
    static bool _isAsking;

    /// <param name="choices">The last one is the way back.</param>
    public static void Show(string text, params IEnumerable<(string Word, Action Act)> choices)
    {
        MenuPanel.instance.activeUI = null;
        AsidePanel.instance.OpenImmediate(text);
        ChoicePanel.instance.Open([.. choices.Select(choice => new ChoiceItem(choice.Word, () => { ChoicePanel.instance.Close(); choice.Act(); }))], 0);
    }

    const int PageSize = 4;

    /// <summary>A list that may be longer than the screen.</summary>
    public static void ShowPages(string text, List<(string Word, Action Act)> choices, Action back, int page = 0)
    {
        var (rows, pages) = choices.Page(page, PageSize);
        if (pages > 1) rows.Add(("下一页", () => ShowPages(text, choices, back, Paging.Next(page, 1, pages))));
        Show(pages > 1 ? $"{text}（{page + 1}/{pages}页）" : text, [.. rows, ("返回", back)]);
    }

    /// <summary>To where the menu was opened.</summary>
    public static Action WayBack(Action done) => () =>
    {
        Close();
        done();
    };

    public static void Close()
    {
        ChoicePanel.instance.Close();
        AsidePanel.instance.Close();
    }

    /// <summary>Asks the server, shows what has come of it, and goes on. One question at a time. When somebody else plays by then, the menu is gone.</summary>
    /// <param name="ask">Gives the text for the player; with none the menu goes on at once.</param>
    public static async void Ask(Func<WorldBossOnlineServices, Task<string>> ask, Action next)
    {
        if (_isAsking) return;
        if (WorldBossOnlineServices.Current is not { Live: true } service) { Show("请连接游戏后查看。", ("返回", next)); return; }
        _isAsking = true;
        string answer;
        using (GameManager.instance.Hold())
        {
            try { answer = await ask(service); }
            catch (Exception problem) { answer = WorldBossFeature.ReasonOf(problem); }
        }
        _isAsking = false;
        if (!service.Live) Close();
        else if (answer == "") next();
        else Show(answer, ("返回", next));
    }

    /// <summary>Learns something from the server, and goes on.</summary>
    public static void Read(Func<WorldBossOnlineServices, Task> read, Action next) => Ask(async service =>
    {
        await read(service);
        return "";
    }, next);

    /// <summary>One of the event's small actions.</summary>
    public static void Do(string action, Action next, string target = "", int tier = 0, string item = "") => Ask(async service =>
    {
        await service.TestAction(action, target, 0, tier, item);
        return service.Message;
    }, next);
}
