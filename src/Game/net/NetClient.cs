namespace VantorNet;

/// <summary>One line to a game server at a time. Callbacks and events come on the game's thread.</summary>
public sealed class NetClient
{
    [NotBuilt] public bool Connected => false;
    /// <summary>The line was closed from here, not lost.</summary>
    [NotBuilt] public bool IsManualClose => true;
    /// <summary>The account has signed in elsewhere.</summary>
    [NotBuilt] public bool KickedByServer { get; internal set; }
    [NotBuilt] public event Action<NetMsg>? OnServerPush { add { } remove { } }
    /// <summary>The line was lost, not closed from here.</summary>
    [NotBuilt] public event Action? OnDisconnected { add { } remove { } }
    /// <summary>When the latest push arrived, in milliseconds since 1970, UTC.</summary>
    [NotBuilt] public static long LastPushWireUtcMs => 0;

    [NotBuilt] public Task<bool> ConnectAsync(string host, int port) => Task.FromResult(false);
    /// <summary>One request is under way at a time, the others wait. Gives the ticket; 0 without a line.</summary>
    [NotBuilt] public long SendTracked(int op, object? payload, Action<NetMsg>? onResponse, bool priority = false) => 0;
    public void Send(int op, object? payload = null, Action<NetMsg>? onResponse = null) => SendTracked(op, payload, onResponse);
    /// <summary>Nobody is called back any more. True when the request was under way.</summary>
    [NotBuilt] public bool CancelPending(long ticket, string reason = "") => false;
    /// <summary>False while the late answer to a request that was given up would be taken for that to a new one.</summary>
    [NotBuilt] public bool CanRetryTimedOutRequest(int op) => true;
    /// <summary>Past the requests that wait.</summary>
    [NotBuilt] public void SendRealtime(int op, object? payload = null, Action<NetMsg>? onResponse = null) { }
    /// <summary>Waits for the answer on this very thread: for the end of the program, when no frame follows.</summary>
    [NotBuilt] public NetMsg RequestSync(int op, object? payload, int timeoutMs) => new() { op = op, code = NetMsg.Failed };

    /// <summary>Logs out and closes.</summary>
    [NotBuilt] public Task DisconnectAsync() => Task.CompletedTask;
    [NotBuilt] public void ForceClose() { }
    /// <summary>Closes a line that only looks open, and reports it as lost.</summary>
    [NotBuilt] public void AbortDeadConnection() { }
    [NotBuilt] public void SendLogoutSync() { }
}
