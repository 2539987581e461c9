/*
 * Answers the arena's requests and books the results. Teams lie in the store under account 0, an
 * account's Record under its own number, and the rounds of a running match with ArenaMatches. A
 * player registers, begins a match, then submits orders and asks for the round until a frame
 * carries an outcome, which Settle books into score, daily count and prizes. Most requests go
 * through Settled first, so a match that ended unnoticed is booked before score or limit are read.
 * Whoever changes a Record must also put it back into the store.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Outcome = Vantor.VantorArenaLedger.Outcome;
using Team = Vantor.VantorArenaLedger.Team;

namespace Vantor.Server;

/// <summary>Ranked matches: who has registered, whom one meets, and what becomes of it.</summary>
sealed class ArenaArea
{
    const int Op = 152, ShownTeams = 50;
    /// <summary>Signs; six times what a full party needs. Whoever looks at the board has the server read all teams.</summary>
    const int LongestTeam = 1 << 18;

    readonly Zone _zone;
    readonly SaveArea _saves;
    readonly DevourArea _devour;
    readonly MailArea _mail;
    readonly SkinArea _skins;
    readonly ArenaMatches _matches;

    /// <summary>
    /// One shape for all requests; each operation reads just the fields it needs, such as id, turn
    /// and orders for submit-turn.
    /// </summary>
    public sealed class Ask
    {
        public string id = "", weeklyEnd = "";
        public int tactic, turn;
        public long accountId;
        public VantorArenaEngineProbe.Order?[] orders = [];
    }

    /// <summary>A registered team, in the list of all.</summary>
    sealed class Entry { public Team team = new(); }

    /// <summary>What an account has done in the arena.</summary>
    sealed class Record
    {
        /// <summary>
        /// Null while no match runs. It holds little more than the id; teams, scores and rounds are
        /// read from the match's folder.
        /// </summary>
        public ArenaMatches.Match? match;
        /// <summary>
        /// The latest booked match only. Ended answers from it, so the end can be asked for again
        /// until another match is booked.
        /// </summary>
        public VantorArenaLedger.Result? last;
        /// <summary>The match that was called off, for whoever has not heard of it.</summary>
        public string voided = "";
        /// <summary>
        /// The day to which both lists below belong. On any other day they count as empty.
        /// </summary>
        public string day = "";
        /// <summary>Opponents of that day.</summary>
        public List<long> met = [];
        /// <summary>Those with whom a match could not be fought to its end that day.</summary>
        public List<long> avoided = [];
        public ArenaPrizes.Progress prizes = new();
    }

    Team[]? _house;
    /// <summary>Made when the first player asks: the game's tables are there by then.</summary>
    Team[] House => _house ??= HouseTeams.Make();

    public ArenaArea(Zone zone, SaveArea saves, DevourArea devour, MailArea mail, SkinArea skins, ArenaMatches matches)
    {
        (_zone, _saves, _devour, _mail, _skins, _matches) = (zone, saves, devour, mail, skins, matches);
        zone.Lost += player => Leave(player.Account);
        zone.Renamed += player =>
        {
            // The team carries its own copy of the name, which the board and opponents see, so it
            // has to follow.
            if (TeamOf(player.Account) is not { } team || team.name == player.Name) return;
            team.name = player.Name;
            Put(team);
        };
    }

    /// <summary>
    /// An account without a record gets a new one that is not stored until the caller puts it.
    /// </summary>
    Record Of(long account) => _zone.Store.Get<Record>(account) ?? new();
    /// <summary>
    /// Numbers from FirstAccount on belong to the house teams, which are held in memory and not in
    /// the store.
    /// </summary>
    Team? TeamOf(long account) => account >= HouseTeams.FirstAccount ? Array.Find(House, team => team.id == account) : _zone.Store.Get<Entry>(0, Key(account))?.team;
    IEnumerable<Team> All => _zone.Store.All<Entry>(0).Select(entry => entry.team).Concat(House);
    void Put(Team team) => _zone.Store.Put(0, new Entry { team = team }, Key(team.id));
    /// <summary>
    /// Padded to twelve digits: 42 becomes 000000000042.
    /// </summary>
    static string Key(long account) => $"{account:D12}";
    /// <summary>
    /// Only booked matches are in met. One that was called off goes into avoided and costs nothing
    /// of the daily limit.
    /// </summary>
    static int Remaining(Record record) => VantorArenaLedger.DailyLimit - (record.day == GameDay.Today ? record.met.Count : 0);

    /// <summary>Today. Who is to be avoided comes last.</summary>
    static int TimesMet(Record record, long opponent) =>
        record.day != GameDay.Today ? 0 : record.avoided.Contains(opponent) ? VantorArenaLedger.DailyLimit : record.met.Count(met => met == opponent);
    /// <summary>
    /// Callers pass the day on which the match began, so one that ends on the next day leaves that
    /// day's limit whole.
    /// </summary>
    static void BeginDay(Record record, string day) { if (record.day != day) (record.day, record.met, record.avoided) = (day, [], []); }

    // ---- The board ----
    [Op(Op, "board")]
    public ArenaBoardResult Board(Player player, Ask ask)
    {
        // Must come before TeamOf: booking a finished match changes the team's score.
        var record = Settled(player.Account);
        var own = TeamOf(player.Account);
        // Looking at the board is also how a changed tactic reaches the registered team.
        if (own != null && own.tactic != ask.tactic)
        {
            own.tactic = ask.tactic;
            Put(own);
        }
        int score = own?.score ?? VantorArenaLedger.InitialScore, level = _saves.Of(player.Account)?.level ?? 0;
        PayMonth(player.Account, record, score);
        _zone.Store.Put(player.Account, record);
        var best = All.OrderByDescending(team => team.score).ThenByDescending(team => team.power).ToList();
        // Whoever is far down still finds himself.
        var shown = best.Take(ShownTeams).ToList();
        // His team is in All, so its absence means the list is full. He takes the fiftieth place
        // and the length stays 50.
        if (own != null && !shown.Exists(team => team.id == own.id)) shown[^1] = own;
        return new()
        {
            score = score, remaining = Remaining(record), rewards = ArenaPrizes.Show(record.prizes, score, level),
            teams = [.. shown.Select(team => new ArenaBoardEntry { accountId = team.id, name = team.name, score = team.score, power = team.power })],
        };
    }

    void PayMonth(long account, Record record, int score)
    {
        // BeginMonth clears the month as it pays, so a second call gives 0, provided the record is
        // stored afterwards. A score of 1850 brings 200 diamonds; one below 1200 brings 0 and no
        // mail.
        if (ArenaPrizes.BeginMonth(record.prizes, score) is > 0 and var diamonds) _mail.Post(account, new() { title = "竞技场月度奖励", diamond = diamonds });
    }

    /// <summary>The stored save's party, as it is now. Points stay.</summary>
    [Op(Op, "register")]
    public ArenaBoardResult Register(Player player, Ask ask)
    {
        if (_saves.Of(player.Account) is not { } archive) throw new Refusal("当前阵容还未同步到区服，请稍后重试");
        var save = SaveArea.Read(archive).Save.Deserialize<SavePlayer>(WireJson.Options)!;
        if (!save.actors.Exists(member => member.hp > 0)) throw new Refusal("当前阵容没有可出战的角色");
        string team = VantorArenaPreview.MakeTeamSnapshot(save);
        // Measured before the devour levels and the bag are added below.
        if (team.Length > LongestTeam) throw new Refusal("当前阵容的东西太多，没法保存");
        var snapshot = JsonNode.Parse(team)!;
        var worn = _devour.Worn(player.Account);
        snapshot["arenaDevour"] = JsonNode.Parse(WireJson.Write(new EquipmentDevourOnline.Status
        {
            levels = worn.ToDictionary(piece => piece.Key, piece => piece.Value.level), steps = worn.ToDictionary(piece => piece.Key, piece => piece.Value.steps),
        }));
        // What is used up in a match is used up there only.
        var bag = new JsonObject();
        // Stacks of the same item are added up: 3 and 5 of one id become 8.
        foreach (var stack in save.items.Where(item => item.num > 0 && DataUtil.IsHumanBattleUseItem(item.itemType)).GroupBy(item => item.id)) bag[stack.Key] = stack.Sum(item => item.num);
        snapshot["arenaInventory"] = bag;
        // Replaces the former team under the same key; only its score is carried over.
        Put(new()
        {
            id = player.Account, name = player.Name, snapshot = snapshot.ToJsonString(), power = Math.Max(1, VantorArenaPreview.PowerOf(save)), tactic = ask.tactic, skins = _skins.WornBy([player.Account]),
            score = TeamOf(player.Account)?.score ?? VantorArenaLedger.InitialScore,
        });
        return Board(player, ask);
    }

    /// <summary>
    /// Score, power and tactic are left at their defaults in this answer.
    /// </summary>
    [Op(Op, "team")]
    public Team Look(Player player, Ask ask) => TeamOf(ask.accountId) is { } team ? new() { id = team.id, snapshot = team.snapshot, skins = team.skins } : throw new Refusal("这支队伍已经不在榜上");

    [Op(Op, "report")]
    public ArenaReportResult Report(Player player) => new() { result = Settled(player.Account).last };

    [Op(Op, "claim-weekly")]
    public ArenaRewardResult Claim(Player player, Ask ask)
    {
        var record = Settled(player.Account);
        int score = TeamOf(player.Account)?.score ?? VantorArenaLedger.InitialScore, level = _saves.Of(player.Account)?.level ?? 0;
        // A refusal is thrown before the mail is posted. The week's end sent along must be the
        // current one, so a board left open since last week cannot claim.
        _mail.Post(player.Account, ArenaPrizes.Claim(record.prizes, ask.weeklyEnd, level));
        _zone.Store.Put(player.Account, record);
        return new() { rewards = ArenaPrizes.Show(record.prizes, score, level) };
    }

    // ---- A match ----
    /// <summary>Whoever closed the game in a match goes on with it.</summary>
    [Op(Op, "match")]
    public ArenaMatchResult Begin(Player player)
    {
        var record = Settled(player.Account);
        // A running match is taken up again without looking at the team or the daily limit, which
        // were checked when it began.
        if (record.match == null)
        {
            if (TeamOf(player.Account) is not { } own) throw new Refusal("请先保存当前阵容");
            if (Remaining(record) < 1) throw new Refusal("今日 20 场排位已打完");
            // TimesMet reports an avoided opponent as met DailyLimit times, which puts him behind
            // the others.
            var other = VantorArenaLedger.OpponentOf(own, All, id => TimesMet(record, id)) ?? throw new Refusal("暂时没有实力接近的排位对手");
            record.match = _matches.Begin(own, other);
        }
        // Needed for a resumed match too: Leave has stopped its resolver.
        _matches.Wake(record.match);
        _zone.Store.Put(player.Account, record);
        var job = _matches.JobOf(record.match);
        return new()
        {
            match = new()
            {
                id = job.id, attacker = job.attacker, defender = job.defender, attackerId = job.attackerId, defenderId = job.defenderId,
                opponentName = job.defender!.name, attackerScore = job.attackerScore, defenderScore = job.defenderScore,
            },
            remaining = Remaining(record),
        };
    }

    [Op(Op, "submit-turn")]
    public void Submit(Player player, Ask ask)
    {
        var record = Settled(player.Account);
        // Who has missed the end learns of it when he asks for the round.
        if (record.match is not { } match || match.id != ask.id) return;
        _matches.Submit(match, ask.turn, ask.orders);
        _zone.Store.Put(player.Account, record);
    }

    [Op(Op, "turn-status")]
    public object Status(Player player, Ask ask)
    {
        // Not Settled: that would book the match and clear it here, and the player would get the
        // outcome without the last round's frame.
        var record = Of(player.Account);
        if (record.match is not { } match || match.id != ask.id) return Ended(record, ask.id);
        var frame = _matches.FrameOf(match, ask.turn);
        if (frame?["outcome"] != null || _matches.HasFailed(match))
        {
            Settle(player.Account, record);
            if (frame == null) return Ended(record, ask.id);
            (frame["score"], frame["delta"]) = (record.last!.score, record.last.delta);
            return new { pending = false, frame, outcome = frame["outcome"]!.ToString(), record.last.score, record.last.delta };
        }
        // The round is done and the match goes on.
        if (frame != null) return new { pending = false, frame };
        if (_matches.Rejection(match, ask.turn) is { } why) throw new Refusal(why);
        // False without a frame means that no orders for this round have arrived.
        return new { pending = _matches.IsPending(match, ask.turn) };
    }

    [Op(Op, "forfeit")]
    public object Forfeit(Player player, Ask ask)
    {
        var record = Settled(player.Account);
        // If Settled has just booked the match, its real outcome stands and no loss is added.
        if (record.match?.id == ask.id) Lose(player.Account, record);
        return Ended(record, ask.id);
    }

    static object Ended(Record record, string id) =>
        record.last?.id == id ? new { pending = false, outcome = record.last.outcome.ToString(), record.last.score, record.last.delta }
        : record.voided == id ? new { pending = false, outcome = "Void" } : throw new Refusal("对局不存在");

    // ---- Its end ----
    /// <summary>What the account has done, with a match that has ended meanwhile.</summary>
    Record Settled(long account)
    {
        var record = Of(account);
        if (record.match is not { } match) return record;
        if (_matches.HasFailed(match) || _matches.LastFrame(match)?["outcome"] != null) Settle(account, record);
        return record;
    }

    /// <summary>The match waits for him, however long: nobody else waits for it.</summary>
    void Leave(long account) { if (Of(account).match is { } match) _matches.Rest(match); }

    void Settle(long account, Record record)
    {
        var match = record.match!;
        // An outcome in the last frame counts even if the match also reports a failure. Otherwise
        // it is called off: the score stays, and the opponent is avoided for that day.
        if (_matches.LastFrame(match) is { } frame && Enum.TryParse<Outcome>(frame["outcome"]?.ToString(), out var outcome)) Book(account, record, outcome, frame["report"]?.ToString() ?? "");
        else
        {
            Log.Warning($"match {match.id} was called off: {_matches.Failure(match)}");
            BeginDay(record, match.day);
            record.avoided.Add(match.opponent);
            (record.voided, record.match) = (match.id, null);
            _zone.Store.Put(account, record);
            // The folder must outlast the stored record that still names the match, since without
            // match.json it would count as failed.
            _zone.Store.WhenSafe(() => _matches.End(match));
        }
    }

    void Lose(long account, Record record)
    {
        // Null when he gives up before the first round is resolved.
        string? report = _matches.LastFrame(record.match!)?["report"]?.ToString();
        Book(account, record, Outcome.Loss, string.IsNullOrEmpty(report) ? "主动逃跑" : "主动逃跑\u3000" + report);
    }

    void Book(long account, Record record, Outcome outcome, string report)
    {
        var match = record.match!;
        // A team exists here because Begin refuses without one. The frame may be null after an
        // early forfeit; rounds and damage are then 0.
        var (job, frame, team) = (_matches.JobOf(match), _matches.LastFrame(match), TeamOf(account)!);
        // Reckoned from both scores as they were at the start, kept in the job. Only the
        // attacker's team is changed below.
        int score = VantorArenaLedger.ScoreAfter(job.attackerScore, job.defenderScore, outcome);
        BeginDay(record, match.day);
        record.met.Add(job.defenderId);
        record.last = new()
        {
            id = match.id, day = match.day, opponent = job.defender!.name, report = report, attackerId = account, defenderId = job.defenderId, outcome = outcome,
            score = score, delta = score - job.attackerScore, rounds = (int?)frame?["turn"] ?? 0, damage = (long?)frame?["damage"] ?? 0, received = (long?)frame?["received"] ?? 0,
        };
        // The first match of a month ends the last one.
        PayMonth(account, record, job.attackerScore);
        // Has to follow PayMonth: Count notes the current month only if the field is empty, and
        // PayMonth empties it of a past one.
        ArenaPrizes.Count(record.prizes, outcome == Outcome.Win);
        record.match = null;
        team.score = score;
        Put(team);
        _zone.Store.Put(account, record);
        _zone.Store.WhenSafe(() => _matches.End(match));
    }
}
