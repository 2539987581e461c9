/*
 * Carries a server battle through its rounds, from the first command to the report that a round
 * has been played. A turn start names the units that the server waits for and opens the command
 * window, SubmitCommand then sends one command for each, and a turn resolve closes the window and
 * plays the events in order. TurnPlayedMsg follows when that routine ends, or at once when no
 * battle exists here. _expected and _submitted hold the state of the round; whose unit a key means
 * comes from the roster stored at the battle start.
 */
namespace VantorMirrorBattle;

/// <summary>The rounds: this player's commands go out, what came of all commands comes in and is shown.</summary>
public static partial class MirrorBattleClient
{
    /// <summary>
    /// Unscaled seconds after which the playback goes on, even if an act has not called back.
    /// </summary>
    const double LongestAct = 8;
    const float HitPause = 0.35f;

    static string[] _expected = [];
    static readonly HashSet<string> _submitted = [];
    /// <summary>
    /// _deadlineMs is kept from the turn start, since progress messages carry no deadline.
    /// </summary>
    static int _seq, _deadlineMs, _playedTurn;

    public static int Turn { get; private set; }
    public static int TurnsSeen { get; private set; }
    public static int EventsReceived { get; private set; }
    /// <summary>Those that have changed a unit here.</summary>
    public static int AppliedCount { get; private set; }
    public static int VisualPlayed { get; private set; }

    /// <summary>
    /// _playedTurn has to return to 0, or the new battle's rounds up to the old number would go
    /// unreported.
    /// </summary>
    static void ResetTurns()
    {
        _submitted.Clear();
        BattleCommandWindow.Reset();
        (_expected, _seq, _deadlineMs, _playedTurn, Turn, TurnsSeen, EventsReceived, AppliedCount, VisualPlayed) = ([], 0, 0, 0, 0, 0, 0, 0, 0);
    }

    /// <summary>The unit of this player whose command the server waits for; "" for none.</summary>
    public static string NextUnitToCommand => Array.Find(_expected, key => IsMyUnitKey(key) && !_submitted.Contains(key)) ?? "";

    static void HandleTurnStart(TurnStartMsg start)
    {
        TurnsSeen++;
        (Turn, _expected, _deadlineMs) = (start.turn, Keys(start.expectedUnits), start.deadlineMs);
        _submitted.Clear();
        // Comes before TellProgress, which passes on whether the window is open.
        BattleCommandWindow.Open(Turn, "服务端·TurnStart");
        TellProgress([], _expected);
    }

    /// <summary>False when nobody waits for it. Each unit has one command a round.</summary>
    public static bool SubmitCommand(int actionId, string actionKind, string targetUnitId, string actionKey, string unitId)
    {
        // Add stays last, so that a command refused by an earlier test does not use up the unit's
        // turn. A second command for the same unit fails here.
        if (!InBattle || !Connected || !_expected.Contains(unitId) || !_submitted.Add(unitId)) return false;
        Send(new SubmitCommandMsg { turn = Turn, unitId = unitId, actionId = actionId, actionKind = actionKind, actionKey = actionKey, targetUnitId = targetUnitId, seq = ++_seq });
        return true;
    }

    static void HandleTurnProgress(TurnProgressMsg progress) => TellProgress(Keys(progress.submitted), Keys(progress.expected));

    static void TellProgress(string[] submitted, string[] expected)
    {
        // With a and b mine, c a mate's, and a and c submitted, this tells 1 of 2 and 1 of 1.
        var (mine, mates) = (Array.FindAll(expected, IsMyUnitKey), Array.FindAll(expected, key => !IsMyUnitKey(key)));
        BattleManager.GetInstance()?.NoteServerTurnProgress(mine.Count(submitted.Contains), mine.Length, mates.Count(submitted.Contains), mates.Length, BattleCommandWindow.IsOpen, _deadlineMs);
    }

    static void HandleTurnResolve(TurnResolveMsg round)
    {
        // With nothing expected, SubmitCommand refuses everything until the next turn start.
        _expected = [];
        BattleCommandWindow.Close(round.turn, "服务端·TurnResolve");
        TellProgress([], []);
        var events = round.events ?? [];
        EventsReceived += events.Length;
        if (BattleManager.GetInstance() is { } battle && battle.Exists()) battle.StartRoutine(Play(battle, events), onEnd: () => SendTurnPlayed(round.turn));
        else SendTurnPlayed(round.turn);
    }

    static void SendTurnPlayed(int turn)
    {
        // A round is reported once. Without a connection it is not marked as played either.
        if (!Connected || turn <= _playedTurn) return;
        _playedTurn = turn;
        Send(new TurnPlayedMsg { turn = turn });
    }

    /// <summary>One after the other: a weapon can serve one command at a time.</summary>
    static IEnumerable<Wait> Play(BattleManager battle, WireBattleEvent[] events)
    {
        BattleMenuPanel.GetInstance()?.CloseMenus();
        List<Battler> fallen = [];
        foreach (var (i, e) in events.Index())
        {
            var unit = battle.FindBattlerByUnitKey(e.toUnit);
            // Applied before anything is shown, and with the health that the server states, not
            // with an amount to subtract.
            if (battle.ApplyServerEvent(new() { kind = (BattleEventKind)e.kind, toUnit = e.toUnit, hpAfter = e.hpAfter })) AppliedCount++;
            switch ((BattleEventKind)e.kind)
            {
                case BattleEventKind.Act when battle.FindBattlerByUnitKey(e.fromUnit) is { } actor:
                    // Each event has its own flag, so a late callback from an act that ran out of
                    // time cannot end the wait for a later one.
                    bool isOver = false;
                    // For Act A, Damage A to x, Miss A to y, Act B, the enemy's replay of A gets x
                    // and y as its targets.
                    bool isShown = actor.battlerTeam == BattlerTeam.Enemy ? battle.ReplayEnemyAction(actor, e.actionId ?? "", Struck(i), () => isOver = true)
                        : battle.ReplayActionVisual(actor, e.actionKind, e.actionId, unit, () => isOver = true, null, null, followUp: true);
                    // Leaves only the switch: the hits that follow are still shown.
                    if (!isShown) break;
                    VisualPlayed++;
                    double end = GameTime.Unscaled + LongestAct;
                    yield return Wait.Until(() => isOver || GameTime.Unscaled >= end);
                    battle.EndArenaReplayAction();
                    break;
                case BattleEventKind.Damage when unit != null:
                    battle.TakeDamageAnim(Math.Max(e.hpAfter, 0), unit);
                    // A hit of 0 floats as 1, while a heal below 1 shows nothing.
                    BattleFloatEvent.Emit(unit, Math.Max(e.value, 1), BattleManager.FloatKind(unit, 0), e.isCrit, false);
                    yield return Shown();
                    break;
                case BattleEventKind.Heal when unit != null && e.value >= 1:
                    BattleFloatEvent.Emit(unit, e.value, BattleManager.FloatKind(unit, 0), false, false);
                    yield return Shown();
                    break;
                case BattleEventKind.Miss when unit != null:
                    BattleFloatEvent.EmitMiss(unit);
                    yield return Shown();
                    break;
                case BattleEventKind.Line: yield return BattleMsgPanel.Line(e.note ?? "", clear: e.value > 0); break;
                case BattleEventKind.Death when unit != null: fallen.Add(unit); break;
            }
        }
        // Deaths are gathered during the loop and shown together after the last event.
        VisualPlayed += fallen.Count;
        yield return Wait.Done(next => battle.DeadAnimOnly(fallen, next));

        // An enemy chooses its targets only while it acts.
        List<Battler> Struck(int act) =>
            [.. events.Skip(act + 1).TakeWhile(e => (BattleEventKind)e.kind != BattleEventKind.Act).Where(e => e.fromUnit == events[act].fromUnit && (BattleEventKind)e.kind is BattleEventKind.Damage or BattleEventKind.Miss)
                .Select(e => battle.FindBattlerByUnitKey(e.toUnit)).OfType<Battler>().Distinct()];

        static Wait Shown()
        {
            VisualPlayed++;
            return Wait.Seconds(HitPause);
        }
    }
}
