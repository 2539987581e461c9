namespace VantorNet;

// ---- teams ----
public sealed class TeamInviteReq { public string? targetName; }
public sealed class TeamRespondReq { public long teamId; public bool accept; }
/// <summary>1: somebody invites you; 2: somebody has joined; 3: somebody has left.</summary>
public sealed class TeamPushMsg { public int action; public long teamId; public string? text, inviterName; }
/// <summary>The team is 0 for whoever has none.</summary>
public sealed class TeamStateResult { public long teamId; public TeamMemberDto[]? members; }
/// <summary>Leader and range are 1 for "yes".</summary>
public sealed class TeamMemberDto { public long accountId; public string? name; public int isLeader; public string? locId; public float x, y, distance; public int inRange; }

// ---- battle rooms ----
public sealed class RoomMemberDto { public long accountId; public string? name; }
public sealed class BattleRoomDto { public string? goldSourceId; public long roomId, hostId; public RoomMemberDto[]? members; }
public sealed class BattleEndMsg { public long roomId; }
/// <summary>1: the member, who is the host, invites you; 2: the room is gone; 3: no more than a text.</summary>
public sealed class BattlePushMsg
{
    public const int Invited = 1, Over = 2, Note = 3;
    public int action;
    public long roomId;
    public string? text;
    public RoomMemberDto? member;
}

// ---- battles on a battle server ----
/// <summary>Asks the game's server to invite the team.</summary>
public sealed class ServerBattleOpenReq { public string? battleId, enemyGroup, hostName; public int seed, expectPlayers; public bool isBoss; }
/// <summary>How many have been invited.</summary>
public sealed class ServerBattleOpenResult { public int pushed; }
/// <summary>Action 0 invites.</summary>
public sealed class ServerBattleInvitePushMsg
{
    public int action, seed, expectPlayers, port;
    public string? battleId, enemyGroup, host, hostName;
    public bool isBoss;
}
