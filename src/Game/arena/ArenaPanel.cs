/*
 * Runs the ranked arena's four pages, of which Turn switches one on and the others off. Refresh
 * then redraws by asking which page is on, taking its data from VantorArenaPreview. FrameTick
 * turns buttons into Back, Press, TurnPage and Move, which change the cursor fields or the page
 * and redraw. OpenRoster must have set the team and its party before the roster or member page is
 * shown, since both read them without a null check.
 */
namespace Vantor;

/// <summary>The ranked arena: who is ahead, what the last match brought, and the key to the next. Teams, members and rewards lie behind.</summary>
public sealed partial class ArenaPanel : Panel
{
    /// <summary>
    /// With five rows to a page, this makes ten pages at most.
    /// </summary>
    const int BoardLimit = 50;
    /// <summary>
    /// Indexed by _key from left to right. Each entry is also the name of a key in the blueprint
    /// and a case in Press.
    /// </summary>
    static readonly string[] BoardKeys = ["Tactic", "Register", "Rewards", "Challenge"];

    public static ArenaPanel instance = null!;
    public static ArenaPanel? GetInstance() => instance;
    /// <summary>
    /// The pattern is false for a null instance too, so Redraw may be called when there is no
    /// panel.
    /// </summary>
    public static bool IsOpen => instance is { Entity.Shown: true };

    public Entity board = null!, roster = null!, member = null!, rewards = null!;

    /// <summary>
    /// All count from zero. _row is a place on the current page, not in the whole ranking, and _key
    /// starts on the last key, the one that begins a match. _member indexes the actors of _party.
    /// </summary>
    int _page, _row, _key = BoardKeys.Length - 1, _member;
    /// <summary>The cursor stands in the list, not on the keys below it.</summary>
    bool _inList;
    /// <summary>
    /// The team being looked at; OpenRoster sets it only once its snapshot has been read, so it
    /// belongs to the same team as _party.
    /// </summary>
    VantorArenaLedger.Team? _team;
    /// <summary>
    /// The save read from that team's snapshot, used for its actors, tanks, names and skins.
    /// </summary>
    SavePlayer? _party;

    static VantorArenaPreview Arena => VantorArenaPreview.GetInstance()!;
    /// <summary>
    /// Sorted and cut anew at each read, so a method that needs the rows more than once should hold
    /// them in a local, as RefreshBoard does.
    /// </summary>
    VantorArenaLedger.Team[] Shown => [.. Teams.Skip(_page * RowCount).Take(RowCount)];
    /// <summary>
    /// Equal scores are ordered by id, so ties do not change places between redraws. The limit
    /// comes after the sort and so keeps the highest scores.
    /// </summary>
    static IEnumerable<VantorArenaLedger.Team> Teams => Arena.BoardTeams.OrderByDescending(team => team.score).ThenBy(team => team.id).Take(BoardLimit);
    /// <summary>
    /// Rounds up: 11 teams give (11 + 4) / 5 = 3 pages. No teams would give 0, which is raised to
    /// 1, because Math.Clamp throws when its upper bound of PageCount - 1 falls below 0.
    /// </summary>
    static int PageCount => Math.Max(1, (Teams.Count() + RowCount - 1) / RowCount);

    public void Open()
    {
        if (!Arena.PrepareBoard()) return;
        Entity.Show();
        MenuPanel.instance.activeUI = Entity;
        // Opening starts at the board whatever page was on before. The cursor fields keep their
        // last values, which RefreshBoard brings back into range.
        Turn(board);
    }

    public void Close()
    {
        Arena.Tell("");
        Entity.Hide();
        MenuPanel.instance.activeUI = null;
    }

    public override void AskAgain()
    {
        // Nothing is asked for while an opponent is being sought.
        if (Arena.matchingOnline) return;
        Arena.Tell("");
        Arena.RefreshOnlineBoard(register: false);
    }

    /// <summary>Something of what the panel shows has changed.</summary>
    public static void Redraw() { if (IsOpen) instance.Refresh(); }

    /// <summary>
    /// The pages must be switched before Refresh, which decides by them what to draw.
    /// </summary>
    void Turn(Entity page)
    {
        foreach (var other in (Entity[])[board, roster, member, rewards]) other.On = other == page;
        Refresh();
    }

    /// <summary>
    /// The member page has no branch: OpenMember fills it once before turning to it, and a Redraw
    /// leaves it as it stands.
    /// </summary>
    void Refresh()
    {
        if (board.On) RefreshBoard();
        else if (roster.On) RefreshRoster();
        else if (rewards.On) RefreshRewards();
    }

    /// <summary>
    /// Without a colour the line keeps its last tint, so a line whose colour depends on state has
    /// to be given one at each call.
    /// </summary>
    static Text Say(Entity on, string path, string text, Color? color = null)
    {
        var line = on.Need(path).Need<Text>();
        line.Content = text;
        if (color is { } tint) line.Tint = tint;
        return line;
    }

    /// <summary>
    /// Needs a badge from the blueprint below the given entity. The word takes the accent a quarter
    /// of the way to white, so a channel of 0.4 becomes 0.55.
    /// </summary>
    static void ShowRank(Entity at, int score)
    {
        var tier = VantorArenaRank.ForScore(score);
        at.Need("Badge/Icon").Need<Image>().Sprite = tier.Icon;
        Say(at, "Badge/Name", tier.Name, Color.Lerp(tier.Accent, Color.White, 0.25f));
    }

    // ---- The board ----
    void RefreshBoard()
    {
        // The ranking may have shrunk since the last draw. The page is put in range first because
        // Shown is cut by it.
        _page = Math.Clamp(_page, 0, PageCount - 1);
        var teams = Shown;
        // A shorter page pulls the cursor to its last row: from row 4 to row 2 when three teams
        // are left.
        if (_row >= teams.Length) _row = Math.Max(0, teams.Length - 1);
        // With nothing to stand on, the cursor goes to the keys, so Press does not reach into an
        // empty list.
        if (teams.Length == 0) _inList = false;
        ShowRank(board, Arena.BoardScore);
        Say(board, "Score", "当前积分  " + Arena.BoardScore);
        // The week's wins take the place of the daily count once online rewards are known.
        Say(board, "Remaining", Arena.onlineRewards is { } prizes ? WeekOf(prizes) : $"今日剩余  {Arena.BoardRemaining} / {VantorArenaLedger.DailyLimit}");
        board.Need("Page").On = PageCount > 1;
        Say(board, "Page/Page", $"{_page + 1}/{PageCount}");
        for (int i = 0; i < RowCount; i++)
        {
            var row = board.Need("List/" + i);
            row.On = i < teams.Length;
            // A hidden row keeps its old texts; they are written again before it is shown.
            if (!row.On) continue;
            var team = teams[i];
            bool isOwn = team.id == Arena.BoardIdentity;
            // Ranks run on across pages: the first row of the third page is 2 * 5 + 0 + 1 = 11.
            Say(row, "Rank", (_page * RowCount + i + 1).ToString(), isOwn ? Palette.Rust6 : Palette.Sand7);
            Say(row, "Name", team.name ?? "", isOwn ? Palette.Rust6 : Color.White);
            Say(row, "Score", team.score.ToString(), isOwn ? Palette.Rust6 : Color.White);
            ShowRank(row, team.score);
            row.Need("Cursor").On = _inList && i == _row;
        }
        RefreshReport();
        Say(board, "Tactic/Text", Arena.tactic == 0 ? "防守优先打战车" : "防守优先打人类");
        Ui.Usable(board.Need("Rewards"), Arena.onlineRewards != null);
        Ui.Usable(board.Need("Challenge"), !Arena.matchingOnline);
        // Together with the rows above this leaves one cursor lit, in the list or on the keys.
        foreach (var (i, key) in BoardKeys.Index()) board.Need(key + "/Cursor").On = !_inList && i == _key;
    }

    void RefreshReport()
    {
        var last = Arena.result;
        // A missing result also takes the last case, but its word goes unused because the lines
        // below test for null themselves.
        var (word, color) = last?.outcome switch
        {
            VantorArenaLedger.Outcome.Win => ("胜利", Palette.Acid2), VantorArenaLedger.Outcome.Loss => ("落败", Palette.Rust4), _ => ("平局", Palette.Stone4),
        };
        // The format gives +12 for a gain, -8 for a loss and a bare 0 without a sign.
        Say(board, "Report/Gain", last == null ? "" : $"{last.delta:+0;-0;0}", color);
        Say(board, "Report/Result", last == null ? (Arena.IsBoardRead ? "还没打过。先保存当前阵容，再开始匹配。" : "正在读取榜单…") : $"对阵 {last.opponent}   {word}   {last.delta:+0;-0;0} 分    {last.rounds} 回合    伤害 {last.damage}    承伤 {last.received}");
        // A current status takes precedence over the last match's report and is told apart by its
        // colour.
        Say(board, "Report/Proc", Arena.status != "" ? Arena.status : last?.report ?? "", Arena.status != "" ? Palette.Rust6 : Palette.Stone4);
    }

    static string WeekOf(ArenaRewards prizes) => $"周胜  {prizes.weeklyWins} / {prizes.weeklyTarget}";

    // ---- A team ----
    async void OpenRoster(VantorArenaLedger.Team team)
    {
        // The player may have closed the panel or left the board during the wait, so both are
        // checked again before the page turns.
        if (!await Arena.FetchOnlineRoster(team) || !IsOpen || !board.On) return;
        // If reading fails, the assignment does not happen: the earlier party stays, the board
        // stays on, and the player gets a text.
        try { _party = VantorNet.CloudSaveSerializer.DeserializeSave(team.snapshot!); }
        catch (Exception error)
        {
            Log.Warning("[VantorArena] 读取榜单队伍阵容失败：" + error.Message);
            Arena.Tell("暂时无法读取该队伍阵容");
            return;
        }
        (_team, _member) = (team, 0);
        Turn(roster);
    }

    void RefreshRoster()
    {
        Say(roster, "Title/Text", _team!.name + " · 防守阵容");
        Say(roster, "Score", "积分  " + _team.score);
        ShowRank(roster, _team.score);
        for (int i = 0; i < MemberCount; i++)
        {
            var row = roster.Need("Member" + i);
            row.On = i < _party!.actors.Count;
            if (!row.On) continue;
            var actor = _party.actors[i];
            var tank = TankOf(actor);
            row.Need("Eyes").Need<Image>().Sprite = ActorSkinResolver.Of(actor.id, _party.actorSkinDic.GetValueOrDefault(actor.id))?.Eye;
            Say(row, "Name", NameOf(actor.id, actor.id));
            Say(row, "Level", "LV" + actor.level);
            // Null for someone on foot as well as for a tank whose configuration is not found;
            // either way the picture is hidden.
            var look = tank == null ? null : DataUtil.GetTankConfigSafe(tank.dipanId)?.lookChu;
            (row.Need("Look").On, row.Need("Look").Need<Image>().Sprite) = (look != null, look);
            // Being unable to fight comes first, so a fallen member is not shown with a tank.
            Say(row, "Tank", actor.hp < 1 ? "无法出战" : tank == null ? "步行" : TankName(tank), actor.hp < 1 ? Palette.Rust4 : Palette.Sand7);
            row.Need("Cursor").On = i == _member;
        }
    }

    /// <summary>
    /// Null when the actor has no tank id, or when the save holds no tank with that id.
    /// </summary>
    TankStat? TankOf(ActorStat actor) => string.IsNullOrEmpty(actor.tankId) ? null : _party!.tanks.Find(tank => tank.id == actor.tankId);
    /// <summary>
    /// A name given by the player wins over the configured one; an empty one counts as none.
    /// </summary>
    string NameOf(string id, string configured) => _party!.nameDic.GetValueOrDefault(id) is { Length: > 0 } name ? name : StringUtil.GetNameById(configured);
    /// <summary>
    /// A result equal to the bare dipanId is no name to show, so a general word replaces it.
    /// </summary>
    string TankName(TankStat tank) => NameOf(tank.id, tank.dipanId) is var name && name != tank.dipanId ? name : "战车";

    /// <summary>
    /// Relies on _member being a valid index, which OpenRoster starts at 0 and Move keeps within
    /// the actors.
    /// </summary>
    void OpenMember()
    {
        var actor = _party!.actors[_member];
        var tank = TankOf(actor);
        Say(member, "Title/Text", NameOf(actor.id, actor.id) + " · 装备详情");
        Say(member, "Vitals", $"等级 {actor.level}    HP {actor.GetHpMax()}");
        for (int i = 0; i < GearCount; i++) ShowGear(member.Need("人物装备/" + i), actor.equiped[i]);
        (member.Need("战车装备").On, member.Need("OnFoot").On) = (tank != null, tank == null);
        if (tank != null)
        {
            Say(member, "战车装备/Head", "战车装备 · " + TankName(tank));
            // Flattens 5 + 2 + 2 parts into rows 0 to 8. Empty places must be present as null
            // entries: with fewer than five holes the devices would move up into the gun rows.
            foreach (var (i, part) in tank.holes.Take(5).Concat(tank.computer.Take(2)).Concat(tank.engine.Take(2)).Index()) ShowGear(member.Need("战车装备/" + i), part);
            var skin = Array.Find(_team!.skins ?? [], skin => skin.tankId == tank.id && skin.family == WorldBossVehicleSkins.Family(tank.dipanId));
            // Zero stands for no skin to show: none found, a star out of range, or a family that
            // cannot be merged. It also clears what the last member left in the two fields below.
            int stars = skin is { star: >= 1 and <= WorldBossVehicleSkins.MostStars } && WorldBossVehicleSkins.CanMerge(skin.family) ? skin.star : 0;
            Say(member, "战车装备/皮肤", stars > 0 ? "皮肤　" + WorldBossVehicleSkins.SkinName(skin!.family) : "");
            member.Need("战车装备/皮肤星级").Need<SkinStarRow>().Show(stars);
        }
        Turn(member);
    }

    /// <summary>
    /// Comparisons on a null item are false, so an empty slot clears the stars and the devour level
    /// without a case of its own.
    /// </summary>
    static void ShowGear(Entity row, ItemInstance? item)
    {
        // An empty name, or one that only repeats the id, counts as unknown.
        string name = item == null ? "未装备" : StringUtil.GetNameById(item.id) is { Length: > 0 } known && known != item.id ? known : "未命名装备";
        if (item?.affixStar > 0) name = StringUtil.GetQualityColorText(StringUtil.GetNameById(item.affixId) + name, item.affixStar);
        Say(row, "Item", name, item == null ? Palette.Stone2 : Color.White);
        Say(row, "Stars", item?.affixStar > 0 ? "★" + item.affixStar : "");
        Say(row, "Devour", item?.devourLevel > 0 ? "+" + item.devourLevel : "");
    }

    // ---- Rewards ----
    void RefreshRewards()
    {
        // The rewards can be gone by the time of a redraw. Turn draws the board itself, so this
        // method must stop here.
        if (Arena.onlineRewards is not { } prizes) { Turn(board); return; }
        Say(rewards, "Week", WeekOf(prizes) + (prizes.weeklyWins >= prizes.weeklyTarget ? "    已达标" : ""));
        Say(rewards, "WeekEnd", prizes.weeklyEnd + " 00:00 截止，未领失效");
        // The divisor is at least 1, so a target of 0 does not divide by zero. Three wins of five
        // give 0.6.
        rewards.Need("Wins").Need<Bar>().Value = prizes.weeklyWins / (float)Math.Max(1, prizes.weeklyTarget);
        int[] counts = [prizes.weeklyFactors, prizes.weeklyStones, prizes.weeklyGold, prizes.weeklyDiamonds];
        foreach (var (i, count) in counts.Index()) Say(rewards, $"Prize{i}/Count", count > 0 ? count.ToString("N0") : "—");
        // Usable hands back the key, so its label is written in the same step. A running claim is
        // named first, then a finished one, then an open one.
        Say(Ui.Usable(rewards.Need("Claim"), prizes.weeklyClaimable && !Arena.weeklyClaimBusy), "Text",
            Arena.weeklyClaimBusy ? "领取中…" : prizes.weeklyClaimed ? "已领取" : prizes.weeklyClaimable ? "领取周胜奖励" : "未达标");
        rewards.Need("Claim/Cursor").On = true;
        Say(rewards, "MonthEnd", prizes.monthlyEnd + " 00:00 月结");
        var tiers = prizes.monthlyTiers ?? [];
        // Takes the first tier whose score is reached, so the tiers must come highest first: with
        // 2000, 1500 and 1000, a score of 1600 gives index 1. It is -1 when none is reached.
        int reached = Array.FindIndex(tiers, tier => Arena.BoardScore >= tier.score);
        for (int i = 0; i < TierCount; i++)
        {
            var row = rewards.Need("Tier" + i);
            row.On = i < tiers.Length;
            if (!row.On) continue;
            ShowRank(row, tiers[i].score);
            Say(row, "Score", tiers[i].score + " 分");
            Say(row, "Diamonds", tiers[i].diamonds + " 钻石");
            row.Need<Image>().Sprite = Ui.Art(i == reached ? "lit_dim" : "well");
        }
        // Only months with a match bring any.
        Say(rewards, "Now", prizes.monthlyDiamonds == 0 && reached >= 0 ? $"这个月还没打过。打一场，月底有 {tiers[reached].diamonds} 钻石。" : $"当前可得 {prizes.monthlyDiamonds} 钻石    奖励通过邮件领取");
    }

    // ---- Keys ----
    protected override void FrameTick()
    {
        // The chain below lets one button act per frame, with B ahead of A and both ahead of the
        // directions.
        if (!HasFocus) return;
        if (Pad.bBtn.IsClick()) Back();
        else if (Pad.aBtn.IsClick()) Press();
        else if (board.On && Pad.lBtn.IsClick()) TurnPage(-1);
        else if (board.On && Pad.rBtn.IsClick()) TurnPage(1);
        else if (Pad.arrowUpBtn.IsClick()) Move(0, -1);
        else if (Pad.arrowDownBtn.IsClick()) Move(0, 1);
        else if (Pad.arrowLeftBtn.IsClick()) Move(-1, 0);
        else if (Pad.arrowRightBtn.IsClick()) Move(1, 0);
    }

    void Back()
    {
        // The match begins as soon as there is an opponent: nobody may walk, talk or trade until then.
        if (Arena.matchingOnline) return;
        Sounds.OnCursorCancel();
        // Each step goes up one level: member to roster, roster or rewards to the board, and from
        // the board out.
        if (board.On) GoBack(Close); else Turn(member.On ? roster : board);
    }

    void Press()
    {
        Sounds.OnCursorOK();
        // The member page has nothing to press and falls into the empty branch. In the list, _row
        // is in range because RefreshBoard has limited it.
        if (roster.On) OpenMember();
        else if (rewards.On) Arena.ClaimWeeklyReward();
        else if (!board.On) { }
        else if (_inList) OpenRoster(Shown[_row]);
        else switch (BoardKeys[_key])
        {
            case "Tactic":
                // Swaps 0 and 1, the two values that RefreshBoard has words for.
                Arena.tactic = 1 - Arena.tactic;
                Refresh();
                break;
            case "Register": Arena.RegisterParty(); break;
            case "Rewards":
                if (Arena.onlineRewards != null) Turn(rewards);
                break;
            default: Arena.Begin(); break;
        }
    }

    /// <summary>
    /// Stops at the first and last page instead of going round. _row is kept, and RefreshBoard
    /// lowers it if the new page is shorter.
    /// </summary>
    void TurnPage(int step)
    {
        int page = Math.Clamp(_page + step, 0, PageCount - 1);
        if (page == _page) return;
        Sounds.OnCursorMove();
        _page = page;
        Refresh();
    }

    /// <summary>The list and the row of keys below it are one column to walk through.</summary>
    void Move(int x, int y)
    {
        // The member and rewards pages have no cursor to move.
        if (!board.On && !roster.On) return;
        Sounds.OnCursorMove();
        int rows = Shown.Length;
        // On the board, sideways turns the page in the list or walks along the keys. With five
        // rows, up from the keys lands on row 4 and down on row 0; stepping past either end
        // returns to the keys. Without rows the cursor stays on the keys.
        if (roster.On) _member = Paging.Next(_member, y, Math.Min(MemberCount, _party!.actors.Count));
        else if (x != 0) { if (_inList) TurnPage(x); else _key = Paging.Next(_key, x, BoardKeys.Length); }
        else if (!_inList && rows > 0) (_inList, _row) = (true, y < 0 ? rows - 1 : 0);
        else if (_row + y < 0 || _row + y >= rows) _inList = false;
        else _row += y;
        Refresh();
    }
}
