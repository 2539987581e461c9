namespace Vantor;

/// <summary>What the battle asks the arena, and tells it.</summary>
public sealed partial class VantorArenaPreview
{
    const int LongestReport = 6;

    /// <summary>Taken by the opponent's units, and by one's own.</summary>
    long damage, received;
    /// <summary>How often each effect struck, by side and name.</summary>
    readonly OrderedDictionary<string, int> procCounts = [];

    public static bool InMatch => instance?.match != null;
    public static bool InOnlineMatch => InMatch && instance!.online && !UsesEngineProbe;
    /// <summary>The player may give commands, items among them.</summary>
    public static bool ControlsEnabled => InMatch && instance!.controlsEnabled;
    /// <summary>This process only resolves rounds for the server.</summary>
    public static bool UsesEngineProbe => instance?.engineProbe != null;
    /// <summary>True when the orders of the round come from the server, not from a player.</summary>
    public static bool AwaitOrders(int round)
    {
        if (instance?.engineProbe is not { } probe) return false;
        probe.AwaitedRound = round;
        return true;
    }

    /// <summary>The arena's panel is open.</summary>
    public static bool BlocksWorldInput => ArenaPanel.IsOpen;

    // ---- The report ----
    public static void RecordHit(Battler target, int amount)
    {
        if (!InMatch || amount <= 0) return;
        if (target.battlerTeam == BattlerTeam.Player) instance!.received += amount; else instance!.damage += amount;
    }

    /// <summary>An effect has struck, for the report of the match.</summary>
    public static void RecordProc(Battler actor, string label)
    {
        if (!InMatch) return;
        string key = (actor.battlerTeam == BattlerTeam.Player ? "我方 " : "对手 ") + label;
        instance!.procCounts[key] = instance.procCounts.GetValueOrDefault(key) + 1;
    }

    string ReportText() => string.Join('\u3000', procCounts.OrderByDescending(proc => proc.Value).Take(LongestReport).Select(proc => $"{proc.Key}×{proc.Value}"));

    // ---- Skins and targets ----
    /// <summary>The skin of the unit's tank in this match.</summary>
    public static WbVehicleSkin? SkinFor(Battler? unit)
    {
        if (!InMatch || unit?.tankStat is not { } tank) return null;
        var team = unit.battlerTeam == BattlerTeam.Enemy ? instance!.match!.Defender : instance!.match!.Attacker;
        return Array.Find(team.skins ?? [], skin => skin.tankId == tank.id && skin.family == WorldBossVehicleSkins.Family(tank.dipanId));
    }

    /// <summary>Whom a command hits that nobody aims by hand.</summary>
    /// <param name="resolved">Called once; for areas after the next physics step.</param>
    /// <param name="aim">Stays the target when it can be hit.</param>
    public static void ResolveTargets(BattleManager battle, BattleCommand command, Action<List<Battler>> resolved, Battler? aim)
    {
        var (user, range) = (command.user, command.originRange);
        var choices = battle.GetTargetListByRange(user, range).FindAll(unit => unit.GetHp() > 0);
        if (choices.Count == 0 || range is AttackRange.AllEnemy or AttackRange.Self or AttackRange.AllFriend) { resolved(choices); return; }
        if (aim == null || !choices.Contains(aim))
        {
            bool tanksFirst = (user.battlerTeam == BattlerTeam.Enemy ? instance!.match!.Defender.tactic : instance!.match!.Tactic) == 0;
            aim = choices.OrderBy(unit => unit.tankStat != null != tanksFirst).ThenBy(unit => unit.GetHp()).First();
        }
        var (from, to) = (user.Entity.Position, aim.GetRangeAimPos());
        switch (range)
        {
            case AttackRange.SectorEnemy: RangeSelectSector.instance.Open(choices, from, to, false, Take); break;
            case AttackRange.CircleEnemy: RangeSelectCircle.instance.Open(choices, to, false, Take); break;
            case AttackRange.ThroughEnemy: RangeSelectLine.instance.Open(choices, from, to, false, Take); break;
            default: resolved([aim]); break;
        }

        void Take(List<Battler> hit)
        {
            CloseAreaSelection(range);
            if (!hit.Contains(aim)) hit.Insert(0, aim);
            resolved(hit);
        }
    }

    public static void CloseAreaSelection(AttackRange range)
    {
        RangeSelect? area = range switch
        {
            AttackRange.SectorEnemy => RangeSelectSector.GetInstance(),
            AttackRange.CircleEnemy => RangeSelectCircle.GetInstance(),
            AttackRange.ThroughEnemy => RangeSelectLine.GetInstance(),
            _ => null,
        };
        area?.Close();
    }
}
