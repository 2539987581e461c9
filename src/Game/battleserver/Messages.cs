namespace VantorMirrorBattle;

// What a player's game and the battle server say to each other. The order of the fields is their order on the line, and a message is known by
// its full name (see Wire), so neither can change without the other side.

// From the player's game.

public struct JoinBattleMsg
{
    public string? token, mode, displayName, roomKey;
    public int expectPlayers;
    public long accountId;
}

public struct TeamSnapshotMsg
{
    /// <summary>As <see cref="TeamSnapshotZip"/> packs it.</summary>
    public string? teamJson;
    public string? enemyGroup;
    public int seed, enemyCount;
}

public struct SubmitCommandMsg
{
    public int turn;
    public string? unitId;
    /// <summary>The command's place on its page.</summary>
    public int actionId;
    /// <summary>The page, or "tankUp" and "tankDown".</summary>
    public string? actionKind;
    public string? actionKey, targetUnitId;
    public int seq;
}

public struct TurnPlayedMsg
{
    public int turn;
}

public struct BattleSettledAckMsg
{
    public int battleId, eventsApplied, winner;
}

// From the battle server.

public struct JoinBattleReplyMsg
{
    public bool ok;
    public string? reason, roomKey;
    public int players, expectPlayers;
}

public struct BattleStartMsg
{
    public int battleId, seed;
    public string? mode;
    public string?[]? unitIds, unitNames, enemyUnits;
    public string? yourUnitId;
    public int turnDeadlineMs;
    public string? roomKey, enemyGroup;
    public bool isBoss;
    public WireUnitRoster[]? roster;
    public WireAllyTeam[]? allies;
    public int enemyCount;
}

public struct WireUnitRoster
{
    public string? unitId;
    public long accountId;
    /// <summary>The unit's place among those of its owner, or among the enemies.</summary>
    public int teamIndex;
    /// <summary>0 the players', 1 the enemies'.</summary>
    public int side;
    public string? name;
}

public struct WireAllyTeam
{
    public long accountId;
    public string? name, teamJson;
}

public struct TurnStartMsg
{
    public int turn;
    public string?[]? expectedUnits;
    public int deadlineMs;
}

public struct TurnProgressMsg
{
    public int turn;
    public string?[]? submitted, expected;
}

public struct TurnResolveMsg
{
    public int turn, eventCount;
    public WireBattleEvent[]? events;
    public string? resultText;
}

/// <summary>A <see cref="BattleEvent"/> on the line.</summary>
public struct WireBattleEvent
{
    public int kind, turn;
    public string? fromUnit, toUnit;
    public int value, hpAfter;
    public bool isCrit, isShieldBroken, isPartBreak;
    public string? note;
    public int actionKind;
    public string? actionId;
}

public struct BattleOverMsg
{
    public int battleId;
    /// <summary>1 when the players have won.</summary>
    public int winner;
    public string? reason;
    public int exp, gold;
    /// <summary>"item,count,legend,level,grade|…"</summary>
    public string? dropsText;
}
