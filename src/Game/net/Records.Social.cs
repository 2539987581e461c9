namespace VantorNet;

// ---- chat ----
/// <summary>The target is the receiver's name, for a private line.</summary>
public sealed class ChatSendReq { public int channel; public string? target, content; }
public sealed class ChatHistoryReq { public int channel; }
public sealed class ChatHistoryResult { public ChatMessage[]? messages; }
public sealed class ChatMessage { public int channel; public long fromAccountId; public string? fromName, toName, content; public long timeMs; }

/// <summary>Asked for by name; the answer to somebody who has asked goes by account.</summary>
public sealed class FriendReq
{
    public const int Yes = 1, No = 2, End = 3;
    public string? name;
    public long account;
    public int action;
}

// ---- other players on the map ----
public sealed class FollowerWrap { public string? unitId, vehicleId, skinId; }
public sealed class EnterSceneReq
{
    public string? locId;
    public float x, y;
    public string? dir;
    public int state;
    public string? vehicleId, unitId;
    public FollowerWrap[]? followers;
    public string? skinId;
}
public sealed class EnterSceneResult { public ScenePlayerInfo[]? players; }
/// <summary>Moves are counted by seq; ts is the sender's own clock, in seconds.</summary>
public sealed class SceneMoveReq { public float x, y; public string? dir, unitId; public int seq; public float ts; public string? skinId; }
/// <summary>The state is 1 in a battle.</summary>
public sealed class SceneStateReq { public int state; public string? vehicleId, unitId; public FollowerWrap[]? followers; public string? skinId; }
public sealed class ScenePlayerInfo
{
    public long accountId;
    public string? name, titleId, locId;
    public float x, y;
    public string? dir;
    public int state;
    public string? vehicleId, unitId;
    public int left;
    public FollowerWrap[]? followers;
    public int seq;
    public float ts;
    public string? skinId;
}
/// <summary>1 or 3: is here; 2: has moved; 4: is gone; 5: has left the map.</summary>
public sealed class ScenePushMsg { public int action; public ScenePlayerInfo? player; }
