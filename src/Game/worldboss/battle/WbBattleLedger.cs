namespace Vantor;

/// <summary>
/// What the server knows of one fight against the boss: its rounds, its damage, and what is still on the way. Once the two sides may disagree, nothing more is
/// told, so that no damage counts twice.
/// </summary>
public sealed class WbBattleLedger
{
    public string SessionId { get; }
    /// <summary>0 for no limit.</summary>
    public int MaxRounds { get; }
    /// <summary>A team fights, and this computer reports for it.</summary>
    public bool Team, Reporter;

    /// <summary>The last round that the server has closed.</summary>
    public int ReportedRound { get; private set; }
    public long PendingDamage { get; private set; }
    /// <summary>As the server has counted it.</summary>
    public long TotalDamage { get; private set; }
    public bool Uncertain { get; private set; }
    public bool EndAttempted { get; private set; }
    public bool Aborted { get; private set; }

    /// <param name="recovery">For whoever takes over in the middle of a fight.</param>
    public WbBattleLedger(string sessionId, bool team, bool reporter, int maxRounds, WbReconnect? recovery = null)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(maxRounds);
        (SessionId, Team, Reporter, MaxRounds) = (sessionId, team, reporter, maxRounds);
        if (recovery == null) return;
        if (recovery.sessionId != sessionId || recovery.confirmedDamage < 0 || recovery.ackedSeq < 0 || recovery.rounds < 0 || maxRounds > 0 && recovery.rounds > maxRounds)
            throw WbException.Mismatched("接管进度无效");
        (TotalDamage, ReportedRound) = (recovery.confirmedDamage, recovery.rounds);
    }

    bool IsClosed => EndAttempted || Uncertain || Aborted;
    public bool TakesDamage => Reporter && !IsClosed;
    public bool AllowsRound(int round) => round >= 1 && (MaxRounds == 0 || round <= MaxRounds);
    public bool ReachedRoundLimit(int round) => MaxRounds > 0 && round >= MaxRounds;

    public void AddDamage(long damage)
    {
        if (damage > 0 && TakesDamage) PendingDamage = checked(PendingDamage + damage);
    }

    /// <param name="accepted">The boss may have had less left than the hit would have taken.</param>
    public void ConfirmHit(int round, long requested, long accepted)
    {
        if (requested < 0 || accepted < 0 || accepted > requested || requested > PendingDamage || !AllowsRound(round)) throw WbException.Mismatched("伤害确认进度不符");
        (PendingDamage, TotalDamage) = (PendingDamage - requested, checked(TotalDamage + accepted));
    }

    public void CompleteBoundary(int round)
    {
        if (PendingDamage != 0 || Uncertain || !AllowsRound(round)) throw WbException.Mismatched("本回合伤害尚未确认");
        ReportedRound = Math.Max(ReportedRound, round);
    }

    public void MarkUncertain() => Uncertain = true;
    public void AbortBeforeCombat() => Aborted = true;

    /// <summary>True once, for the one who settles.</summary>
    public bool BeginEnd()
    {
        if (!TakesDamage) return false;
        return EndAttempted = true;
    }
}
