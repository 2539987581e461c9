namespace Vantor;

/// <summary>
/// Fights one match for the server, round by round. The server puts the orders of a round into a folder as a file, and finds there what came
/// of them. The same orders give the same rounds on every computer.
/// </summary>
public sealed partial class VantorArenaEngineProbe
{
    /// <summary>The environment variable that names the folder.</summary>
    public const string Variable = "VANTOR_ARENA_ENGINE_PROBE";
    const double RetryPause = 0.15;
    const float LongestAiming = 2;

    /// <summary>"match.json"</summary>
    public sealed class Job
    {
        public string? id;
        public long attackerId, defenderId;
        public int attackerScore, defenderScore;
        public VantorArenaLedger.Team? attacker, defender;
    }

    /// <summary>"turn-3.json"; the client sends its orders in the same form.</summary>
    public sealed class Turn
    {
        public string? id;
        public int turn;
        /// <summary>Another one is another try after a refusal.</summary>
        public string? attempt;
        public Order?[]? orders;
    }

    public sealed class Order
    {
        public string? actor;
        public int kind, slot;
        /// <summary>The weapon, skill or item, with what belongs to it: "on:", "off:" before, "/" and a skill or item behind.</summary>
        public string? ability;
        public Target?[]? targets;
    }

    public sealed class Target
    {
        /// <summary>0 the challenger's, 1 the other.</summary>
        public int side;
        public string? actor;
    }

    readonly string directory;
    int submitted, rejectedRound;
    string? rejectedAttempt;
    double nextRetryCheck, acceptedAt, queuedSeconds;
    bool started, finished, resolving;

    public Job Match { get; }

    public VantorArenaEngineProbe(string directory)
    {
        this.directory = directory;
        Match = Read<Job>("match.json")!;
        if (Match is not { attacker: { } attacker, defender: { } defender } || !Guid.TryParseExact(Match.id, "N", out _)) throw new InvalidDataException("竞技场对局档案无效");
        (attacker.id, defender.id) = (Match.attackerId, Match.defenderId);
    }

    /// <summary>True once.</summary>
    public bool TryStart() => !started && (started = true);

    /// <summary>Nothing happens until the server has written the next orders.</summary>
    public bool IsWaiting => !resolving && AwaitedRound == submitted + 1;
    /// <summary>The battle stands before this round; 0 until it has begun.</summary>
    public int AwaitedRound;
    public bool IsFinished => finished;

    /// <summary>Once a frame while the match runs.</summary>
    public void Tick(BattleManager? battle, long damage, long received, Func<string> report)
    {
        if (finished) return;
        if (File.Exists(PathOf("cancelled"))) { finished = true; return; }
        if (battle == null || !IsWaiting) return;

        int round = AwaitedRound;
        if (submitted > 0 && !File.Exists(PathOf($"frame-{submitted}.json"))) WriteFrame(battle, null, damage, received, report());
        if (round == rejectedRound && GameTime.Real < nextRetryCheck || !File.Exists(PathOf($"turn-{round}.json"))) return;

        var turn = Read<Turn>($"turn-{round}.json");
        if (turn?.orders == null || turn.id != Match.id || turn.turn != round) throw new InvalidDataException("竞技场回合指令无效");
        if (round == rejectedRound && turn.attempt == rejectedAttempt) { nextRetryCheck = GameTime.Real + RetryPause; return; }

        // However long the players think, and whatever was refused before: the round begins with the same throws.
        Dice.Seed(BitConverter.ToInt32(Guid.ParseExact(Match.id!, "N").ToByteArray()) + round);
        var mounts = new OrderedDictionary<Battler, bool>();
        List<BattleCommand> commands;
        try { commands = ValidateOrders(battle, turn.orders, mounts); }
        catch (InvalidDataException refusal)
        {
            (rejectedRound, rejectedAttempt, nextRetryCheck) = (round, turn.attempt, GameTime.Real + RetryPause);
            Publish($"rejected-{round}.json", new { Match.id, turn = round, turn.attempt, error = refusal.Message, about = AboutOf(refusal) }, replaces: true);
            return;
        }
        acceptedAt = GameTime.Real;
        queuedSeconds = Math.Max(0, (DateTime.UtcNow - File.GetLastWriteTimeUtc(PathOf($"turn-{round}.json"))).TotalSeconds);
        resolving = true;
        battle.StartRoutine(QueueTurn(battle, round, commands, mounts), onEnd: () => { if (resolving) Fail(new InvalidOperationException("竞技场回合指令无法执行")); });
    }

    IEnumerable<Wait> QueueTurn(BattleManager battle, int round, List<BattleCommand> commands, OrderedDictionary<Battler, bool> mounts)
    {
        BattleEventLog.Clear();
        foreach (var (unit, mounted) in mounts)
        {
            unit.SetArenaMounted(mounted);
            VantorArenaControls.RecordMount(unit, mounted, round);
        }
        foreach (var command in commands)
        {
            if (command.arenaAim == null || command.originRange is not (AttackRange.SingleEnemy or AttackRange.SectorEnemy or AttackRange.CircleEnemy or AttackRange.ThroughEnemy)) continue;
            List<Battler>? targets = null;
            VantorArenaPreview.ResolveTargets(battle, command, found => targets ??= found, command.arenaAim);
            double since = GameTime.Real;
            while (targets == null && GameTime.Real - since < LongestAiming) yield return Wait.Frame;
            if (targets == null)
            {
                VantorArenaPreview.CloseAreaSelection(command.originRange);
                Log.Warning("[ArenaEngine] 范围判定逾时，保留有效瞄准目标");
            }
            command.targets = targets ?? [command.arenaAim];
        }
        foreach (var command in commands) battle.OnNewBattleCommand(command.user, command);
        (resolving, submitted) = (false, round);
        battle.OnPlayerOkAllCommand();
    }

    /// <summary>The match is decided.</summary>
    public void Complete(BattleManager battle, VantorArenaLedger.Outcome outcome, long damage, long received, string report)
    {
        finished = true;
        if (submitted == 0) throw new InvalidOperationException("竞技场尚未收到可结算的回合");
        WriteFrame(battle, outcome.ToString(), damage, received, report);
    }

    /// <summary>The server learns that nothing more will come.</summary>
    public void Fail(Exception error)
    {
        (finished, resolving) = (true, false);
        Log.Error("[ArenaEngine] " + error.Message, error);
        Publish("failure.json", new { Match.id, error = error.Message }, replaces: true);
    }

    void WriteFrame(BattleManager battle, string? outcome, long damage, long received, string report)
    {
        var events = BattleEventLog.Snapshot();
        if (VantorArenaPreview.ControlsEnabled) events.Add(VantorArenaControls.CaptureInventory(submitted, SaveManager.GetSavePlayer()!));
        Publish($"frame-{submitted}.json", new VantorArenaPreview.RoundFrame
        {
            id = Match.id, turn = submitted, outcome = outcome, damage = damage, received = received, report = report, events = events,
            units = [.. battle.battlers.Where(unit => unit.actorStat != null).Select(VantorArenaPreview.UnitFrame.Of)],
        });
        Log.Info($"[ArenaEngine] 回合 {submitted} 已产帧，读取前 {queuedSeconds:F2} 秒，读取后 {GameTime.Real - acceptedAt:F2} 秒");
    }

    // ---- Files ----
    string PathOf(string name) => Path.Combine(directory, name);

    /// <summary>The server may replace the file meanwhile.</summary>
    T? Read<T>(string name)
    {
        using var file = new StreamReader(new FileStream(PathOf(name), FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        return WireJson.Read<T>(file.ReadToEnd());
    }

    /// <summary>Nobody sees half a file.</summary>
    void Publish(string name, object record, bool replaces = false)
    {
        File.WriteAllText(PathOf(name + ".tmp"), WireJson.Write(record));
        File.Move(PathOf(name + ".tmp"), PathOf(name), replaces);
    }
}
