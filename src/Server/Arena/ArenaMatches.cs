using System.Diagnostics;
using System.Text.Json.Nodes;
using Job = Vantor.VantorArenaEngineProbe.Job;
using Order = Vantor.VantorArenaEngineProbe.Order;
using Team = Vantor.VantorArenaLedger.Team;
using Turn = Vantor.VantorArenaEngineProbe.Turn;

namespace Vantor.Server;

/// <summary>
/// The matches that run, each in a folder of its own with everything that has happened in it. So a match outlives the server: the same orders
/// give the same rounds again.
/// </summary>
/// <param name="program">What starts a resolver.</param>
sealed class ArenaMatches(string folder, Func<string[]> program) : IDisposable
{
    public sealed class Match
    {
        public string id = "", day = "";
        public long opponent;
    }

    /// <summary>A resolver that ends without a word is started again so often: whoever ends the server may have ended it first.</summary>
    const int MostDeaths = 3;

    readonly Dictionary<string, Process> _resolvers = [];
    readonly Dictionary<string, int> _deaths = [];

    string PathOf(Match match, string name = "") => Path.Combine(folder, match.id, name);
    JsonNode? Read(Match match, string name) => File.Exists(PathOf(match, name)) ? JsonNode.Parse(File.ReadAllText(PathOf(match, name))) : null;

    public Match Begin(Team attacker, Team defender)
    {
        var match = new Match { id = Guid.NewGuid().ToString("N"), day = GameDay.Today, opponent = defender.id };
        Directory.CreateDirectory(PathOf(match));
        Write(match, "match.json", new Job { id = match.id, attackerId = attacker.id, defenderId = defender.id, attackerScore = attacker.score, defenderScore = defender.score, attacker = attacker, defender = defender });
        return match;
    }

    public Job JobOf(Match match) => WireJson.Read<Job>(File.ReadAllText(PathOf(match, "match.json")))!;

    /// <summary>Starts the match's resolver, best while the player still thinks. A server that has started again has none yet.</summary>
    public void Wake(Match match)
    {
        if (_resolvers.TryGetValue(match.id, out var resolver))
        {
            if (!resolver.HasExited || !MayStartAgain(match)) return;
            _deaths[match.id] = _deaths.GetValueOrDefault(match.id) + 1;
            Rest(match);
        }
        _resolvers[match.id] = ArenaResolver.Start(program(), PathOf(match));
    }
    bool MayStartAgain(Match match) => _deaths.GetValueOrDefault(match.id) < MostDeaths;

    public void Submit(Match match, int round, Order?[] orders)
    {
        if (round < 1 || round > 1 && FrameOf(match, round - 1) == null) throw new Refusal("这一回合还没有开始");
        // Sent twice, because an answer was lost.
        if (FrameOf(match, round) != null || IsPending(match, round)) return;
        Write(match, $"turn-{round}.json", new Turn { id = match.id, turn = round, attempt = Guid.NewGuid().ToString("N"), orders = orders });
        Wake(match);
    }

    public JsonNode? FrameOf(Match match, int round) => Read(match, $"frame-{round}.json");
    public JsonNode? LastFrame(Match match)
    {
        int round = VantorArenaPreview.MaxRounds;
        while (round > 0 && !File.Exists(PathOf(match, $"frame-{round}.json"))) round--;
        return round == 0 ? null : FrameOf(match, round);
    }

    /// <summary>The orders are there, and nothing has come of them yet.</summary>
    public bool IsPending(Match match, int round)
    {
        if (!File.Exists(PathOf(match, $"turn-{round}.json")) || Rejection(match, round) != null) return false;
        Wake(match);
        return true;
    }

    /// <summary>Why the last orders were not allowed, and what was meant.</summary>
    public string? Rejection(Match match, int round)
    {
        if (Read(match, $"rejected-{round}.json") is not { } rejected || rejected["attempt"]?.ToString() != Read(match, $"turn-{round}.json")?["attempt"]?.ToString()) return null;
        return rejected["error"]! + (rejected["about"]?.ToString() is { Length: > 0 } about ? "：" + about : "");
    }

    public bool HasFailed(Match match) => Failure(match) != null;
    public string? Failure(Match match) => !File.Exists(PathOf(match, "match.json")) ? "its folder is gone"
        : Read(match, "failure.json")?["error"]?.ToString() ?? (_resolvers.TryGetValue(match.id, out var resolver) && resolver.HasExited && !MayStartAgain(match) && LastFrame(match)?["outcome"] == null ? "its resolver has ended" : null);

    /// <summary>Nobody waits for its rounds. It needs no program until somebody does again.</summary>
    public void Rest(Match match) { if (_resolvers.Remove(match.id, out var resolver)) Stop(resolver); }

    public void End(Match match)
    {
        Rest(match);
        _deaths.Remove(match.id);
        if (Directory.Exists(PathOf(match))) Directory.Delete(PathOf(match), recursive: true);
    }

    static void Stop(Process resolver)
    {
        if (!resolver.HasExited) resolver.Kill();
        resolver.WaitForExit();
        resolver.Dispose();
    }

    public void Dispose()
    {
        foreach (var resolver in _resolvers.Values) Stop(resolver);
        _resolvers.Clear();
    }

    void Write(Match match, string name, object record)
    {
        File.WriteAllText(PathOf(match, name + ".tmp"), WireJson.Write(record));
        File.Move(PathOf(match, name + ".tmp"), PathOf(match, name), overwrite: true);
    }
}
