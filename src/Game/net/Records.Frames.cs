namespace VantorNet;

// What the players of a team battle send each other. The host's computer runs the battle; the others play what it tells. Units go by their keys.

/// <summary>The envelope of all of them. Numbered frames begin at 1; 0 is none.</summary>
public sealed class BattleFrameMsg { public long roomId; public int type; public string data = ""; public int seq, ack; public float ts; }

/// <summary>A frame that was lost on the way: its type, number and body.</summary>
public sealed class ResendPayload { public int t, s; public string d = ""; }

/// <summary>The battle as it begins. Enemies and their places are lists in the same order, parted by "|".</summary>
public sealed class SetupPayload
{
    public long accountId;
    public string enemyPrefab = "";
    public int isBoss;
    public string team = "", enemies = "", enemyPos = "";
    public int turn;
    public long sentUtcMs;
    /// <summary>For the fight against the world boss. Who comes back to it after a crash has no other.</summary>
    public WorldBoss.WbStart? worldBoss;
}

/// <summary>A guest's party as a text of its own. Ours sends it open, with the same two numbers in front.</summary>
public sealed class TeamSnapshotWrap { public long accountId; public int seq; public string team = ""; }

public sealed class TurnPayload { public int turnNum; }

/// <summary>A unit acts, or the command window changes; the latter has no unit.</summary>
public sealed class ActPayload { public string who = "", kind = "", arg = "", targets = ""; public int times = 1, hole; public string actObj = ""; }

/// <summary>The target's HP are those after the hit. The batch tells which act it belongs to.</summary>
public sealed class DamagePayload
{
    public string affixText = "", defenderAffixText = "";
    public bool superCritical, critical;
    public int wbKind, wbShieldHp, wbProperty;
    public string who = "", atk = "";
    public int dmg, hp, miss, batch;
}

/// <summary>How the world boss and his powers stand. The revision rises with each, so an older one that comes late is known.</summary>
public sealed class WbMechanicFrame
{
    public string sessionId = "";
    public int round, shield, property, benefitKind, benefitPhase, benefitRevision;
    public string benefitExtraActor = "";
    /// <summary>What the benefit has given back.</summary>
    public WbBenefitRecovery[] benefitRecovery = [];
    /// <summary>Units that do not act before the next round.</summary>
    public string[] frozen = [];
    /// <summary>The shells that the host has taken from both players.</summary>
    public WorldBoss.WbPoyingState[] ammoWallets = [];
}
/// <summary>SP are -1 for who has no tank.</summary>
public sealed class WbBenefitRecovery { public string who = ""; public int hp, sp; }

public sealed class DeadPayload { public string who = ""; }

/// <summary>The result, the drops, and what the server must know to pay each player's gold.</summary>
public sealed class EndPayload
{
    public string goldSourceId = "";
    public int goldProofVersion;
    public string goldOpening = "", goldGroup = "", goldDungeon = "", goldEnemyIds = "";
    public int goldRentedCount;
    public string nativeSummary = "", nativeSignature = "";
    public int isWin, escaped, exp, gold;
    public DropEntry[] items = [];
}
public sealed class DropEntry { public string id = ""; public int num, isLegend, enemyLevel, enemyLegend; }

/// <summary>The value is what is left. In a full one, for a mate who returns, it may also have risen.</summary>
public sealed class CostPayload { public string who = "", kind = "", itemId = ""; public int value, hole, full; }

/// <summary>A command that a guest has chosen.</summary>
public sealed class CmdPayload
{
    public string skillId = "";
    public int wbRound, wbPhase;
    public string who = "";
    public int type;
    public string id = "", targets = "";
    public int hole;
    public string text = "";
    public int itemType;
    public string affixId = "";
    public int affixStar, num;
    public string itemId = "";
    public int times, timesMod;
}

/// <summary>All units as they are at the host: their HP, buffs and tanks.</summary>
public sealed class StatePayload { public int turn; public string units = "", buffs = "", tanks = ""; }
