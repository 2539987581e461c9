/*
 * Runs the hub of the world event: its tabs, its keys and the requests behind them. Enter or Open
 * leads to Turn, which starts Load for the tab's data and at once draws with Refresh what is
 * already held. FrameTick turns keys into moves, tab changes and Press, whose actions go through
 * Feature.Run. The event's data lives in Feature, while the panel keeps the cursors, the ranking,
 * the history and the last prizes. A ranking or chest answer is dropped if Feature.generation has
 * changed meanwhile.
 */
namespace Vantor;

/// <summary>The world event at a glance: the boss and how much of him is left, what the event is about, and who has done most.</summary>
public sealed partial class WorldBossPanel : Panel
{
    /// <summary>The server sends twenty places at a time.</summary>
    const int RanksOfAnswer = 20;
    /// <summary>
    /// These numbers are positions in Tabs, and both drawing and keys go by them, so a tab put in
    /// between moves those behind it.
    /// </summary>
    public const int FightTab = 0, PersonalTab = 4;
    const int IntroTab = 1, RewardTab = 2, TogetherTab = 3, RankTab = 5, ChestTab = 6;
    static readonly string[] Tabs = ["讨伐", "活动介绍", "断章之影\n活动奖励一览", "全服能量\n收集进度", "个人能量\n收集进度", "累计伤害\n排行榜", "宝箱"];
    const string Rules = "每回合换一种盾　六种属性的武器都要带\n单人25回合　组队20回合，伤害翻倍　挑战次数不限\n打满回合或提前击败BOSS　每人1个宝箱　每天最多20个\n提前逃跑不给宝箱　已造成的伤害保留";
    /// <summary>For whoever has not heard yet what it is all about.</summary>
    const string Preparation = "先找家酒吧打听怪事，完成衰毒、怒火两次调查。\n回猎人协会总部交差，领取用品，备齐各属性武器。\n追猎残影，收集能量：大家的伤害都会提高，\n每到一个阶段还有奖励。";
    static readonly int[] ChestCounts = [1, 10];
    static readonly string[] Challenges = ["Alone", "Together"];

    public static WorldBossPanel instance = null!;
    public static WorldBossPanel? GetInstance() => instance;
    public static bool IsOpen => instance is { Entity.Shown: true };

    /// <summary>
    /// Cursors, counted from 0: _chestKey points into ChestCounts and _challengeKey into
    /// Challenges, where 1 is the team. _page counts pages of RankRows rows, not the server's
    /// pages.
    /// </summary>
    int _tab, _introSection, _rewardSection, _page, _chestKey, _challengeKey;
    /// <summary>What the last chests held.</summary>
    string _prizes = "";
    WbRank? _ranking;
    /// <summary>Earlier events, the last first; the present one comes before them.</summary>
    WbHistoryItem[] _history = [];
    /// <summary>
    /// 0 is the present event, and n stands for _history[n - 1].
    /// </summary>
    int _event;

    static WorldBossFeature Feature => WorldBossFeature.Instance!;
    /// <summary>
    /// Rounds up, so one row over a full page makes another page, and gives 1 even without a
    /// ranking.
    /// </summary>
    int PageCount => Math.Max(1, ((_ranking?.totalCount ?? 0) + RankRows - 1) / RankRows);

    /// <summary>From the menu. As long as the boss's end is news, it comes first.</summary>
    public void Enter()
    {
        // Open is handed over as the closing step, so the hub follows when the player leaves the
        // settlement.
        if (Feature.epilogue?.State is { eligible: true } ended) WorldBossSettlementView.instance.Open(ended, () => Open());
        else Open();
    }

    public void Open(int tab = FightTab)
    {
        Entity.Show();
        MenuPanel.instance.activeUI = Entity;
        // Nobody in a team may fight him alone.
        _challengeKey = TeamBattleClient.HasTeam ? 1 : 0;
        Turn(tab);
    }

    public void Close()
    {
        // Refuses while Feature.IsStarting holds; Leave does not ask.
        if (!Feature.IsStarting) Leave();
    }

    public static void Leave()
    {
        if (!IsOpen) return;
        instance.Entity.Hide();
        MenuPanel.instance.activeUI = null;
    }

    /// <summary>Somebody else is logged in now, or nobody.</summary>
    public static void Forget()
    {
        // _event has to go back together with _history, or it would point past the emptied list.
        if (!instance.Exists()) return;
        (instance._ranking, instance._prizes, instance._history, instance._event) = (null, "", [], 0);
        if (IsOpen) instance.Close();
    }

    public static void Redraw() { if (IsOpen) instance.Refresh(); }

    public static string Safe(string? text) => StringUtil.WithoutTags(text ?? "");

    public static string Duration(long seconds)
    {
        // Hours take over at 3600: 3599 gives 59 minutes 59 seconds, 5430 gives 1 hour 30 minutes,
        // and anything below zero counts as 0.
        long left = Math.Max(0, seconds);
        return left < 3600 ? $"{left / 60}分{left % 60}秒" : $"{left / 3600}小时{left % 3600 / 60}分";
    }

    void Turn(int tab)
    {
        (_tab, _page, Feature.message) = (tab, 0, "");
        // The prize that waits, if there is one.
        if (tab == PersonalTab) _tier = Enumerable.Range(0, TierCount).FirstOrDefault(CanClaim);
        Load();
        Refresh();
    }

    void Load()
    {
        // The two guide tabs ask for nothing, since their texts come from WorldBossActivityGuide.
        if (_tab is FightTab or ChestTab or TogetherTab or PersonalTab) Feature.Run(Feature.RefreshOverview);
        else if (_tab == RankTab) Feature.Run(LoadRanking);
    }

    async Task LoadRanking()
    {
        if (Feature.api is not { } client) return;
        // Taken before the first wait, because the page and the generation can change while the
        // answer is on its way.
        var (asked, page) = (Feature.generation, _page);
        long now = Feature.activity?.activityId ?? 0, shown = _event > 0 ? _history[_event - 1].activityId : now;
        // The screen pages by RankRows, the server by RanksOfAnswer and from 1. Were RankRows 10,
        // page 3 would begin after 30 places: 30 / 20 + 1 = 2 is asked for, and RefreshRanking
        // starts at 30 % 20 = 10 within it. RankRows has to divide 20, or a page lying across two
        // answers would lack its last rows.
        var answer = await client.Rank(shown, page * RankRows / RanksOfAnswer + 1);
        // The history is asked for only while none is held. The present event is taken out, since
        // _event 0 already stands for it.
        var past = _history.Length > 0 ? _history : [.. ((await client.History(1)).list ?? []).Where(item => item.activityId != now)];
        if (asked == Feature.generation) (_ranking, _history) = (answer, past);
    }

    async Task OpenChests(int count)
    {
        if (Feature.services is not { } services) return;
        int asked = Feature.generation;
        var opened = await services.OpenChests(count);
        // An answer from before the change must not overwrite the chest count and prizes of
        // whoever is there now.
        if (asked != Feature.generation) return;
        if (Feature.personal is { } own) own.chestCount = opened.chestLeft;
        _prizes = "奖励已发到邮箱，请领取。\n\n" + string.Join("\n", PrizesOf(opened));
    }

    /// <summary>What the chests have brought, each kind once.</summary>
    public static IEnumerable<string> PrizesOf(WbChest opened) =>
        (opened.rewardList ?? []).GroupBy(prize => prize.itemId).Select(kind => $"{RewardName(kind.Key)} ×{kind.Sum(prize => prize.count):N0}{(kind.Key == EventItem.EffectChoice ? "（在包裹里）" : "")}");

    static string RewardName(string? id) => id switch
    {
        "gold" => "金币", "diamond" => "钻石", "legend" => "传说因子", "equipment" => "装备", null => "", _ => Safe(StringUtil.GetNameById(id)),
    };

    // ---- What it shows ----
    void Refresh()
    {
        // One page is shown and only that one filled. The introduction and the rewards share
        // Guide, so the last branch serves both.
        var main = Entity.Need("Main");
        for (int i = 0; i < Tabs.Length; i++) Light(main.Need("Tab" + i), i == _tab);
        (main.Need("Fight").On, main.Need("Guide").On, main.Need("Ranking").On, main.Need("Chests").On) =
            (_tab == FightTab, _tab is IntroTab or RewardTab, _tab == RankTab, _tab == ChestTab);
        (main.Need("Together").On, main.Need("Personal").On) = (_tab == TogetherTab, _tab == PersonalTab);
        Say(main, "Status", Feature.error != "" ? Feature.error : Feature.message);
        if (_tab == FightTab) RefreshFight(main.Need("Fight"));
        else if (_tab == RankTab) RefreshRanking(main.Need("Ranking"));
        else if (_tab == ChestTab) RefreshChests(main.Need("Chests"));
        else if (_tab == TogetherTab) RefreshTogether(main.Need("Together"));
        else if (_tab == PersonalTab) RefreshPersonal(main.Need("Personal"));
        else RefreshGuide(main.Need("Guide"));
    }

    static void Light(Entity tab, bool isOn)
    {
        tab.Need<Image>().Sprite = Ui.Art(isOn ? "tab_on" : "tab");
        tab.Need("Text").Need<Text>().Tint = isOn ? ConstantSet.selectedRed : Color.Black;
    }

    /// <summary>
    /// Without a colour the line keeps the tint it had, so a line that changes colour must be given
    /// one each time.
    /// </summary>
    static void Say(Entity on, string path, string text, Color? color = null)
    {
        var line = on.Need(path).Need<Text>();
        line.Content = text;
        if (color is { } tint) line.Tint = tint;
    }

    void RefreshFight(Entity fight)
    {
        var (now, own, markers) = (Feature.activity, Feature.personal, Feature.worldMarkers);
        // Without a positive maxHp his life counts as unknown, which also keeps the division below
        // from a zero.
        bool isKnown = now is { maxHp: > 0 };
        fight.Need("BOSS血条").Need<Bar>().Value = isKnown ? Math.Clamp(now!.curHp / (float)now.maxHp, 0, 1) : 0;
        Say(fight, "BOSS血条/Left", isKnown ? $"BOSS血量　{now!.curHp:N0} / {now.maxHp:N0}" : "BOSS血量　—");
        Say(fight, "Face/Name", isKnown ? Safe(now!.bossName) : WorldBossPhaseTwoQuest.BossName);
        Say(fight, "Face/State", now == null ? "正在读取…" : StateName(now.status));
        // From status 2 on, the place and time of his appearance give way to the deadline for
        // exchange.
        bool isOver = now is { status: > 1 };
        Say(fight, "Fact0/Value", isOver ? "—" : string.IsNullOrEmpty(markers?.town) ? "暂未公布" : Safe(markers.town) + "城外");
        Say(fight, "Fact1/Label", isOver ? "兑换截止" : "出现时间");
        Say(fight, "Fact1/Value", isOver ? LastExchange(now!.endTime) : string.IsNullOrEmpty(markers?.schedule) ? "—" : Safe(markers.schedule));
        Say(fight, "Fact2/Value", own == null ? "—" : $"{own.totalDamage:N0}");
        Say(fight, "Fact2/Shares", own is { soloDamage: > 0, teamDamage: > 0 } ? $"单人 {own.soloDamage:N0}　组队 {own.teamDamage:N0}" : "");
        Say(fight, "Fact3/Value", own == null ? "—" : own.chestCount + " 个");
        Say(fight, "Rules/Text", Feature.IsStillInvestigating ? Preparation : Rules);
        for (int i = 0; i < Challenges.Length; i++) Ui.Usable(fight.Need(Challenges[i]), Feature.CanChallenge(inTeam: i == 1)).Need("Cursor").On = i == _challengeKey;
    }

    /// <summary>A day before all of the event is gone.</summary>
    static string LastExchange(long end)
    {
        // An end at noon on the 8th is told as noon on the 7th.
        var last = GameDay.At(DateTimeOffset.FromUnixTimeSeconds(end).AddDays(-1));
        return $"{last.Month}月{last.Day}日 {last:HH:mm}";
    }

    static string StateName(int status) => status switch { 1 => "讨伐中", 2 => "已击败", 3 => "讨伐失败", 4 => "已中止", _ => "未开启" };

    void RefreshGuide(Entity guide)
    {
        // Each of the two tabs has its own list and remembers its own section. Rows past the end
        // of the list are hidden; a list longer than MostSections would have titles without a row.
        var (sections, shown) = Sections;
        for (int i = 0; i < MostSections; i++)
        {
            var section = guide.Need("Section" + i);
            section.On = i < sections.Length;
            if (!section.On) continue;
            Say(section, "Text", sections[i].Title);
            Light(section, i == shown);
        }
        Say(guide, "Body/Title", sections[shown].Title);
        Say(guide, "Body/Text", sections[shown].Text);
    }

    ((string Title, string Text)[] All, int Shown) Sections =>
        _tab == IntroTab ? (WorldBossActivityGuide.Intro, _introSection) : (WorldBossActivityGuide.Rewards, _rewardSection);

    void RefreshRanking(Entity list)
    {
        var lines = _ranking?.rankList ?? [];
        int first = _page * RankRows % RanksOfAnswer;
        for (int i = 0; i < RankRows; i++)
        {
            var row = list.Need(i.ToString());
            row.On = first + i < lines.Length;
            if (!row.On) continue;
            var line = lines[first + i];
            Say(row, "Rank", line.rank.ToString(), line.rank <= 3 ? Palette.Rust6 : Palette.Sand7);
            Say(row, "Name", Safe(line.name));
            Say(row, "Level", "LV" + line.level);
            Say(row, "Damage", $"{line.damage:N0}");
        }
        // The order matters: no answer yet, then nobody ranked, then the player unranked, which is
        // a rank below 1, and only then his rank.
        Say(list, "Own/Text", _ranking == null ? "正在读取…" : _ranking.totalCount < 1 ? "还没有人上榜" : _ranking.myRank < 1 ? "我的排名：未上榜" : "我的排名：" + _ranking.myRank);
        Say(list, "Own/Damage", _ranking == null ? "" : $"{_ranking.myDamage:N0}");
        Say(list, "Event", _event == 0 ? _history.Length > 0 ? "本期讨伐　（上下键看历届战报）" : "" : ReportOf(_history[_event - 1]));
        list.Need("Page").On = PageCount > 1;
        Say(list, "Page/Page", $"{_page + 1}/{PageCount}");
    }

    static string ReportOf(WbHistoryItem past) =>
        $"#{past.activityId}　{Safe(past.bossName)}　{(past.result == 2 ? "讨伐成功" : "讨伐失败")}　{DateTimeOffset.FromUnixTimeSeconds(past.endTime).ToLocalTime():MM-dd HH:mm}";

    void RefreshChests(Entity page)
    {
        Say(page, "Count/Value", Feature.personal == null ? "—" : Feature.personal.chestCount.ToString());
        // An unconfirmed opening is told before older prizes, so that the player sees which count
        // to ask for again.
        Say(page, "Told/Text", Feature.services is { Working: false, PendingChests: > 0 and var open } ? $"上次开箱结果未确认。\n请先重试开{open}箱，或查询邮件。"
            : _prizes != "" ? _prizes : "每箱必出一件，不会空箱。\n开箱奖励去邮箱领取。");
        // With ten pending, only the key for ten is usable, whatever chestCount says. With none
        // pending and 3 chests, only the key for one is.
        for (int i = 0; i < ChestCounts.Length; i++)
            Ui.Usable(page.Need("Key" + i), CanOpen(ChestCounts[i])).Need("Cursor").On = i == _chestKey;
    }

    /// <summary>As long as nobody knows what became of the last ones, only the same ones can be asked for again.</summary>
    static bool CanOpen(int count) => Feature is { services: { Working: false } services, personal: { } own }
        && (services.PendingChests > 0 ? services.PendingChests == count : own.chestCount >= count);

    // ---- Keys ----
    protected override void FrameTick()
    {
        // One key is handled a frame, the first that matches. The ranking takes up and down for
        // its events before the general branches, which leaves it left and right for pages.
        if (!HasFocus) return;
        if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); GoBack(Close); }
        else if (Pad.yBtn.IsClick()) { Sounds.OnCursorOK(); Load(); }
        else if (Pad.aBtn.IsClick()) Press();
        else if (Pad.lBtn.IsClick()) Choose(() => Turn(Paging.Next(_tab, -1, Tabs.Length)));
        else if (Pad.rBtn.IsClick()) Choose(() => Turn(Paging.Next(_tab, 1, Tabs.Length)));
        else if (_tab == RankTab && Pad.arrowUpBtn.IsClick()) ChooseEvent(-1);
        else if (_tab == RankTab && Pad.arrowDownBtn.IsClick()) ChooseEvent(1);
        else if (Pad.arrowLeftBtn.IsClick() || Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowRightBtn.IsClick() || Pad.arrowDownBtn.IsClick()) Move(1);
    }

    void Press()
    {
        // Makes the same tests as the drawing, so a key that is not usable does nothing, not even
        // a sound.
        int count = ChestCounts[_chestKey];
        bool inTeam = _challengeKey == 1;
        if (_tab == FightTab && Feature.CanChallenge(inTeam)) Begin(() => Feature.Challenge(inTeam));
        else if (_tab == ChestTab && CanOpen(count)) Begin(() => OpenChests(count));
        else if (_tab == PersonalTab && CanClaim(_tier)) Begin(() => Claim(_tier));
    }

    void Begin(Func<Task> action)
    {
        Sounds.OnCursorOK();
        Feature.Run(action);
        Refresh();
    }

    static void Choose(Action change)
    {
        Sounds.OnCursorMove();
        change();
    }

    void ChooseEvent(int step)
    {
        // There is one more choice than past events, because 0 is the present one: with 3 past
        // events _event runs from 0 to 3. Load has to come after the change, since it reads both
        // _event and _page.
        if (_history.Length == 0) return;
        Choose(() => (_event, _page) = (Paging.Next(_event, step, _history.Length + 1), 0));
        Load();
        Refresh();
    }

    /// <summary>To the next section, page or key.</summary>
    void Move(int step)
    {
        // The ranking alone loads after a move, because its rows come from the server in parts;
        // with a single page it makes no sound and asks for nothing.
        if (_tab == FightTab) Choose(() => _challengeKey = Paging.Next(_challengeKey, step, Challenges.Length));
        else if (_tab == IntroTab) Choose(() => _introSection = Paging.Next(_introSection, step, WorldBossActivityGuide.Intro.Length));
        else if (_tab == RewardTab) Choose(() => _rewardSection = Paging.Next(_rewardSection, step, WorldBossActivityGuide.Rewards.Length));
        else if (_tab == RankTab && PageCount > 1) Choose(() => { _page = Paging.Next(_page, step, PageCount); Load(); });
        else if (_tab == PersonalTab) Choose(() => _tier = Paging.Next(_tier, step, TierCount));
        else if (_tab == ChestTab) Choose(() => _chestKey = Paging.Next(_chestKey, step, ChestCounts.Length));
        Refresh();
    }
}
