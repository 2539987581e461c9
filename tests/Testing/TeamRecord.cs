using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>What two players who fight together tell about each round and each end, and where they disagree.</summary>
/// <param name="comparesLines">A line that gets lost is not sent again.</param>
/// <param name="losesFrames">An attack that the host may not send once more is never seen, and its line with it. All others come in their order.</param>
sealed class TeamRecord(bool comparesLines, bool losesFrames)
{
    const string Leads = "leads", Follows = "follows", Unknown = "?";
    /// <summary>Whose line is lost when he meets enemies fights them alone.</summary>
    const string NoRoom = "0";

    /// <summary>By room, round and who runs the battle. What somebody does alone, while his line is lost, is compared with nothing.</summary>
    readonly Dictionary<(string Place, string Mode), (string Role, List<string> States)> _rounds = [];
    /// <summary>What each has read in a room.</summary>
    readonly Dictionary<(string Role, string Room), List<string>> _lines = [];
    /// <summary>By room.</summary>
    readonly Dictionary<string, string> _ends = [];
    int _alike, _together;

    public List<string> Differences { get; } = [];
    public override string ToString() => $"{_together} battles of both, {_alike} rounds alike, {_ends.Count - _together} battles of one";

    // ---- At a player's ----
    /// <summary>How all units are when a round opens: life, buffs, tanks; and what the guest's units have left to use.</summary>
    public static string RoundOf(string role, BattleManager battle)
    {
        var state = TeamBattleClient.StateOf(battle);
        string supplies = string.Join('|', battle.battlers.Where(unit => unit.battlerTeam == BattlerTeam.Player && TeamBattleClient.IsMyUnit(unit) == TeamBattleClient.RemoteSyncMode).Select(unit =>
            $"{TeamBattleClient.WhoOf(unit)}@{string.Join(',', unit.tankStat?.holes.Select(weapon => weapon?.ammoNum) ?? [])};{unit.tankStat?.ammos.Sum(shell => shell.num)};{string.Concat(unit.tankStat?.Parts.Select(part => (int)part.tankSituation) ?? [])};{unit.actorStat?.skills.Sum(skill => skill.useTimesLeft)}"));
        return $"{role} round {TeamBattleClient.CurrentRoomId}.{battle.turnNum} {(TeamBattleClient.RemoteSyncMode ? Follows : Leads)} {Sorted(state.units)} / {Sorted(state.buffs)} / {Sorted(state.tanks)} / {Sorted(supplies)}";
        static string Sorted(string list) => string.Join('|', list.Split('|').Order());
    }

    /// <summary>In the box, while a round runs.</summary>
    public static string LineOf(string role) => $"{role} reads {TeamBattleClient.CurrentRoomId} {BattleMsgPanel.LastMsg}";

    /// <summary>Whoever is beaten gives experience, gold and drops; each player finds drops of his own.</summary>
    /// <param name="sawAll">A game that began anew does not know of earlier deaths.</param>
    public static string EndOf(string role, long room, bool sawAll)
    {
        var beaten = (GoldBattleFacts.Capture() ?? "").Split('|').Select(enemy => enemy[..Math.Max(0, enemy.LastIndexOf('@'))]).Order();
        return $"{role} end {room} win={BattleResult.IsWin} exp={BattleResult.Exp} gold={BattleResult.Gold} beaten={(sawAll ? string.Join(',', beaten) : Unknown)}";
    }

    // ---- At the referee's ----
    /// <summary>None for any other line.</summary>
    public static (long Room, int Round)? RoundIn(string line, string role) =>
        line.Split(' ', '.') is [var who, "round", var room, var round, ..] && who == role ? (long.Parse(room), int.Parse(round)) : null;

    public void Note(string line)
    {
        if (line.Split(' ', 4) is [_, "end", var room, var end])
        {
            if (room != NoRoom && !_ends.TryAdd(room, end)) NoteSecond(room, end);
            return;
        }
        // A guest who lags behind is told that the host has met the next enemies.
        if (line.Split(' ', 4) is [var reader, "reads", var where, var text] && !text.StartsWith("队友开始了新的一战", StringComparison.Ordinal)) LinesOf(reader, where).Add(text);
        if (line.Split(' ', 5) is not [var role, "round", var place, var mode, var state]) return;
        if (!_rounds.TryGetValue((place, mode), out var known) || known.Role != role) _rounds[(place, mode)] = known = (role, []);
        known.States.Add(state);
    }

    /// <summary>The guest sees each round as it was at some moment at the host's.</summary>
    public void CompareRounds()
    {
        foreach (var ((place, mode), guest) in _rounds)
        {
            if (mode != Follows || !_rounds.TryGetValue((place, Leads), out var host) || host.Role == guest.Role) continue;
            if (host.States.Contains(guest.States[0])) _alike++;
            else Differences.Add($"round {place} at {guest.Role}: {guest.States[0]}\nround {place} at {host.Role}: {string.Join("\nor ", host.States)}");
        }
    }

    List<string> LinesOf(string role, string room) => _lines.TryGetValue((role, room), out var lines) ? lines : _lines[(role, room)] = [];

    public bool HasEnd(bool ofBoth) => ofBoth ? _together > 0 : _ends.Count > 0;

    void NoteSecond(string room, string end)
    {
        _together++;
        string first = _ends[room];
        bool isSame = end.EndsWith(Unknown) || first.EndsWith(Unknown) ? end.Split(" beaten=")[0] == first.Split(" beaten=")[0] : end == first;
        if (!isSame) Differences.Add($"battle {room} ends as\n{first}\n{end}");
        // The guest reads besides who has come, and that the host already meets the next enemies.
        List<string> told = LinesOf(TeamGame.Host, room), read = LinesOf(TeamGame.Guest, room).FindAll(line => !line.StartsWith("队友开始了新的一战", StringComparison.Ordinal));
        bool isAlike = losesFrames ? IsInOrder(read.Where(told.Contains), told) : read.TakeLast(told.Count).SequenceEqual(told);
        if (comparesLines && !isAlike) Differences.Add($"in battle {room} the host reads\n{string.Join('\n', told)}\nand the guest\n{string.Join('\n', read)}");
    }

    static bool IsInOrder(IEnumerable<string> some, List<string> all)
    {
        int next = 0;
        return some.All(line => (next = all.IndexOf(line, next) + 1) > 0);
    }
}
