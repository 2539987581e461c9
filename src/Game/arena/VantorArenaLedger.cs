/*
 * Registers arena teams, pairs a challenger with an opponent near in score and power, and settles
 * the match into scores and daily counts. Everything lives in one State in memory, read when the
 * ledger is made and written back whole by Save. Start sets pending, which blocks further starts
 * and registrations until Complete settles it or Cancel drops it; a pending match is not written
 * to the file. SaveTeam and Complete change the state first and take the change back when Save
 * throws.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Vantor;

/// <summary>Who has registered for the ranked arena, whom one meets, and what a match changes. Kept in one file.</summary>
public sealed class VantorArenaLedger
{
    /// <summary>Ranked matches of a challenger in a day.</summary>
    public const int DailyLimit = 20;
    /// <summary>Of a new team, and the lowest that any team can have.</summary>
    public const int InitialScore = 800;
    const int WidestGap = 200, MostChange = 24;
    /// <summary>
    /// The stronger power divided by the weaker, the limit itself allowed: 160 against 100 still
    /// fits, 161 does not.
    /// </summary>
    const double WidestPowerGap = 1.6;

    /// <summary>
    /// The stored types consist of public fields, which System.Text.Json leaves out unless
    /// IncludeFields is set.
    /// </summary>
    static readonly JsonSerializerOptions Json = new() { IncludeFields = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// Stored as a number, so the order matters: moving a name would give saved results another
    /// meaning.
    /// </summary>
    public enum Outcome { Draw, Win, Loss }

    public sealed class Team
    {
        public long id;
        public string? name, snapshot;
        public double power;
        public int score, tactic;
        public WbVehicleSkin[]? skins;
    }

    /// <summary>A finished match, as its challenger sees it.</summary>
    public sealed class Result
    {
        public string? id, day, opponent, report;
        public long attackerId, defenderId;
        public int score, delta, rounds;
        public long damage, received;
        public Outcome outcome;
    }

    public sealed class State
    {
        public List<Team> teams = [];
        public List<Result> results = [];
    }

    public sealed record Match(string Day, Team Attacker, Team Defender, int AttackerScore, int DefenderScore, int Tactic)
    {
        public string Id { get; init; } = Guid.NewGuid().ToString("N");
    }

    readonly string file;
    readonly State state;
    readonly Func<DateTimeOffset> clock;
    /// <summary>Begun and neither completed nor cancelled. Whoever drops the ledger drops the match.</summary>
    Match? pending;

    public VantorArenaLedger(string file, Func<DateTimeOffset>? clock = null)
    {
        this.file = file;
        this.clock = clock ?? (() => GameTime.UtcNow);
        state = File.Exists(file) ? JsonSerializer.Deserialize<State>(File.ReadAllText(file), Json)! : new();
        foreach (var team in state.teams) team.score = Math.Max(InitialScore, team.score);
    }

    public string Day => GameDay.Write(GameDay.At(clock()));

    public IReadOnlyList<Team> Teams => state.teams;
    /// <summary>
    /// Counts settled matches only, so a pending or cancelled one costs nothing.
    /// </summary>
    public int Remaining(long id) => DailyLimit - state.results.Count(result => result.attackerId == id && result.day == Day);
    public Result? Latest(long id) => state.results.FindLast(result => result.attackerId == id);

    /// <summary>Whoever registers again keeps his score and his place.</summary>
    public void SaveTeam(Team? team)
    {
        // Power above zero also keeps PowerGap from dividing by zero.
        if (team is not { id: > 0, power: > 0, snapshot.Length: > 0 }) throw new InvalidOperationException("参赛阵容无效");
        // A pending match holds the very Team object from the list; with that entry replaced,
        // Complete would write the score to a team that is no longer stored.
        if (pending != null) throw new InvalidOperationException("对局进行中");
        int place = state.teams.FindIndex(other => other.id == team.id);
        var before = place < 0 ? null : state.teams[place];
        // Whatever score the caller put in is overwritten, so registering cannot set one.
        team.score = before?.score ?? InitialScore;
        if (before == null) state.teams.Add(team); else state.teams[place] = team;
        try { Save(); }
        catch
        {
            if (before == null) state.teams.Remove(team); else state.teams[place] = before;
            throw;
        }
    }

    internal void Save() => Files.Replace(file, JsonSerializer.SerializeToUtf8Bytes(state, Json), ending: ".next");

    public Match Start(long attackerId, int tactic)
    {
        if (pending != null) throw new InvalidOperationException("上一场还在进行中");
        var today = state.results.FindAll(result => result.attackerId == attackerId && result.day == Day);
        if (today.Count >= DailyLimit) throw new InvalidOperationException("今日 20 场排位已打完");
        var attacker = state.teams.Single(team => team.id == attackerId);
        // The fewest meetings today count before closeness: with one team met once and another not
        // yet, the second is chosen even if the first is nearer in power.
        var defender = OpponentOf(attacker, state.teams, id => today.Count(result => result.defenderId == id)) ?? throw new InvalidOperationException("暂时没有实力接近的排位对手");
        // Day and both scores are fixed here, so a match that ends after midnight still counts for
        // the day it began.
        return pending = new(Day, attacker, defender, attacker.score, defender.score, tactic);
    }

    /// <summary>Somebody as strong, whom the challenger has met least today; none when nobody is near enough.</summary>
    public static Team? OpponentOf(Team attacker, IEnumerable<Team> teams, Func<long, int> metToday) => teams
        .Where(team => team.id != attacker.id && Gap(team, attacker) <= WidestGap && PowerGap(team, attacker) <= WidestPowerGap)
        .OrderBy(team => metToday(team.id)).ThenBy(team => Gap(team, attacker) / WidestGap).ThenBy(team => PowerGap(team, attacker))
        .ThenBy(team => Gap(team, attacker)).ThenBy(team => team.id).FirstOrDefault();

    static int Gap(Team a, Team b) => Math.Abs(a.score - b.score);
    internal static double PowerGap(Team a, Team b) => Math.Max(a.power, b.power) / Math.Min(a.power, b.power);

    /// <summary>What the challenger has after a match.</summary>
    public static int ScoreAfter(int attacker, int defender, Outcome outcome)
    {
        // A defender 200 points higher gives 1 / (1 + 10^0.5), about 0.24: a win is then worth 18
        // points, a draw 6 and a loss -6.
        double expected = 1 / (1 + Math.Pow(10, (defender - attacker) / 400.0));
        double actual = outcome switch { Outcome.Win => 1, Outcome.Loss => 0, _ => 0.5 };
        return Math.Max(InitialScore, attacker + (int)Math.Round((actual - expected) * MostChange, MidpointRounding.ToEven));
    }

    /// <summary>Settles the match that was begun. Asked again, the same result.</summary>
    public Result Complete(string id, Outcome outcome, int rounds, long damage, long received, string report)
    {
        // Asked before pending, which the first settlement has cleared. The other arguments of a
        // repeated call are ignored.
        if (state.results.Find(result => result.id == id) is { } known) return known;
        if (pending is not { } match || match.Id != id) throw new InvalidOperationException("对局不存在");
        // The floor shows in delta too: 805 losing to 805 would fall by 12 to 793, is held at 800,
        // and delta becomes -5.
        int score = ScoreAfter(match.AttackerScore, match.DefenderScore, outcome);
        var result = new Result
        {
            id = id, day = match.Day, opponent = match.Defender.name, report = report, attackerId = match.Attacker.id, defenderId = match.Defender.id,
            score = score, delta = score - match.AttackerScore, rounds = rounds, damage = damage, received = received, outcome = outcome,
        };
        state.results.Add(result);
        // The defender's score stays as it is; only challenging moves one's own.
        match.Attacker.score = score;
        try { Save(); }
        catch
        {
            state.results.Remove(result);
            match.Attacker.score = match.AttackerScore;
            throw;
        }
        // Cleared only once the file is written, so after a failed Save the same id can be settled
        // again.
        pending = null;
        return result;
    }

    public void Cancel(string id) { if (pending?.Id == id) pending = null; }
}
