namespace Vantor;

public enum BattleEventKind { Damage = 1, Heal, Miss, Buff, Death, Summon, Escape, Auto, Window, Act, Shot, Line }

/// <summary>Something that happened in a battle. Units are named by their keys.</summary>
public struct BattleEvent
{
    public BattleEventKind kind;
    public int turn;
    public string? fromUnit, toUnit;
    public int value, hpAfter;
    /// <summary>The SP of whoever sits in a tank.</summary>
    public int? armorAfter;
    public List<string>? shotTargets;
    public bool isCrit, isShieldBroken, isPartBreak;
    public string? note;
    public int actionKind;
    public string? actionId;

    /// <summary>Two computers that saw the same battle print the same lines.</summary>
    public readonly string ToLine() =>
        FormattableString.Invariant($"{(int)kind}|{turn}|{fromUnit}|{toUnit}|{value}|{hpAfter}|{(isCrit ? 'C' : '-')}{(isShieldBroken ? 'S' : '-')}{(isPartBreak ? 'P' : '-')}");
}

/// <summary>What has happened in battles, oldest first. When it is full, new events are lost.</summary>
public static class BattleEventLog
{
    public const int Cap = 4000;
    public static bool Enabled = true;
    /// <summary>This process fights for other games, which hear of every hit.</summary>
    public static bool KeepsHits => VantorArenaPreview.UsesEngineProbe || BattleServer.IsRunning;

    static readonly List<BattleEvent> _events = [];
    static readonly Lock _lock = new();

    public static int Count { get { lock (_lock) return _events.Count; } }
    public static void Clear() { lock (_lock) _events.Clear(); }
    public static List<BattleEvent> Snapshot() { lock (_lock) return [.. _events]; }
    public static string Digest() => string.Concat(Snapshot().Select(e => e.ToLine() + "\n"));

    public static void Add(BattleEvent e)
    {
        if (!Enabled) return;
        lock (_lock) if (_events.Count < Cap) _events.Add(e);
    }

    /// <summary>A line of the message box. What announces an act is read before it.</summary>
    public static void AddLine(string text, bool clear)
    {
        if (!Enabled) return;
        lock (_lock)
            if (_events.Count < Cap) _events.Insert(_events is [.., { kind: BattleEventKind.Act }] ? _events.Count - 1 : _events.Count, new() { kind = BattleEventKind.Line, value = clear ? 1 : 0, note = text });
    }

    /// <summary>A command is about to run.</summary>
    public static void AddAct(BattleCommand? bc)
    {
        if (bc == null) return;
        string who = BattleUnitId.KeyOf(bc.user), target = BattleUnitId.KeyOf(bc.targets?.FirstOrDefault()), id = bc.enemyActionObj?.Name ?? bc.originId ?? "";
        if (who == "") who = bc.user?.battlerName ?? "";
        Add(new() { kind = BattleEventKind.Act, fromUnit = who, toUnit = target, hpAfter = -1, note = "act", actionKind = (int)bc.originType, actionId = id });
        Log.Info($"[BattleEvent] AddAct who={who} kind={(int)bc.originType} id=\"{id}\" 目标={target}（客户端照这条复播动作演出）");
    }

    public static void AddHeal(Battler? who, int hpAfter, int delta, string? note)
    {
        if (who == null) return;
        var key = BattleUnitId.KeyOf(who);
        Add(new() { kind = BattleEventKind.Heal, turn = BattleManager.GetInstance()?.turnNum ?? 0, fromUnit = key, toUnit = key, value = delta, hpAfter = hpAfter, note = note ?? "" });
    }
}
