namespace Vantor;

// What the ranked arena answers (operation 152). A team's line-up is a saved team as text.

public sealed class ArenaBoardResult
{
    public int score = VantorArenaLedger.InitialScore, remaining;
    public ArenaRewards? rewards;
    public ArenaBoardEntry[]? teams;
}
public sealed class ArenaBoardEntry { public long accountId; public string? name; public int score; public double power; }

public sealed class ArenaRewards
{
    public int weeklyWins, weeklyTarget;
    public bool weeklyClaimable, weeklyClaimed;
    /// <summary>The day on which the week ends; a claim names it.</summary>
    public string? weeklyEnd;
    public int weeklyGold, weeklyFactors, weeklyStones, weeklyDiamonds;
    public string? monthlyEnd;
    public ArenaTier[]? monthlyTiers;
    /// <summary>What the present score brings.</summary>
    public int monthlyDiamonds;
}
public sealed class ArenaTier { public int score, diamonds; }
public sealed class ArenaRewardResult { public ArenaRewards? rewards; }

public sealed class ArenaMatchResult { public ArenaMatchDto? match; public int remaining; }
public sealed class ArenaMatchDto
{
    public string? id;
    public VantorArenaLedger.Team? attacker, defender;
    public long attackerId, defenderId;
    public string? opponentName;
    public int attackerScore, defenderScore;
}

/// <summary>Without frame and outcome the round waits for orders. "Void" is a match that the server has called off.</summary>
public sealed class ArenaRoundResult { public bool pending; public VantorArenaPreview.RoundFrame? frame; public string? outcome; public int? score, delta; }
public sealed class ArenaReportResult { public VantorArenaLedger.Result? result; }
