namespace VantorNet;

/// <summary>The root of everything online: the line to the server, and who hears of what comes over it.</summary>
public sealed partial class NetManager : Component
{
    public static NetManager? Instance;

    public readonly NetClient Client = new();
    /// <summary>Of the account server.</summary>
    public string ServerHost = "";
    public int ServerPort;
    /// <summary>The host that has answered.</summary>
    public string? ConnectedHost { get; private set; }
    public bool Connected => Client.Connected;

    /// <summary>A line is there, or is gone.</summary>
    [NotBuilt] public event Action<bool>? OnConnectionChanged { add { } remove { } }
    /// <summary>Each line of the log, without its tag.</summary>
    [NotBuilt] public event Action<string>? OnLog { add { } remove { } }

    /// <summary>Gives the answer, or a message with code -1 when none came in time.</summary>
    [NotBuilt] public Task<NetMsg> RequestAsync(int op, object? payload, int timeoutMs, bool priority = false) =>
        Task.FromResult(new NetMsg { op = op, code = NetMsg.Failed, msg = "未连接服务器" });
    /// <summary>To the account server.</summary>
    [NotBuilt] public Task<bool> EnsureConnectedAsync() => Task.FromResult(false);
    [NotBuilt] public Task<bool> ConnectToZoneAsync(string host, int port) => Task.FromResult(false);
    /// <summary>Tells the server the hero's name when it has changed.</summary>
    [NotBuilt] public void EnsureDisplayNameReported() { }
}
