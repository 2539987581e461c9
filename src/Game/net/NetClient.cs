using System.Diagnostics;
using System.Net.Sockets;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace VantorNet;

/// <summary>One line to a game server at a time. Callbacks and events come on the game's thread; its members may be called from any.</summary>
public sealed partial class NetClient
{
    public const int ConnectTimeoutMs = 8000;
    /// <summary>After a first attempt that failed.</summary>
    public const int ConnectRetryCount = 1;
    const int LogOut = 4, Kick = 9001;
    /// <summary>How long the last message may take: a line that is stuck keeps nobody here.</summary>
    static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(0.5);

    /// <summary>Of the program that this client belongs to.</summary>
    readonly CancellationToken _ended = Host.Ended;
    /// <summary>Guards all fields, also those of the requests. Nobody is called back while it is held.</summary>
    readonly Lock _lock = new();
    volatile NetLine? _line;
    /// <summary>Grows with each line, so that the loss of an old one is not told when a new one is there.</summary>
    long _connectionEpoch;
    /// <summary>The newest attempt to connect counts, and closing ends it too.</summary>
    int _attempt;
    volatile bool _manualClose, _kickedByServer;
    /// <summary>Something has arrived.</summary>
    bool _isAlive;
    static long _lastPush;

    public bool Connected => _line != null;
    /// <summary>Counts the lines.</summary>
    public long ConnectionEpoch => Volatile.Read(ref _connectionEpoch);
    /// <summary>The line was closed from here, not lost.</summary>
    public bool IsManualClose => _manualClose;
    /// <summary>The account has signed in elsewhere.</summary>
    public bool KickedByServer { get => _kickedByServer; internal set => _kickedByServer = value; }
    /// <summary>When the latest push arrived, in milliseconds since 1970, UTC.</summary>
    public static long LastPushWireUtcMs => Volatile.Read(ref _lastPush);

    /// <summary>Whether anything has arrived since the last call.</summary>
    public bool TakeSignOfLife() => Interlocked.Exchange(ref _isAlive, false);

    public event Action<NetMsg>? OnServerPush;
    /// <summary>The line was lost, not closed from here.</summary>
    public event Action? OnDisconnected;

    // ---- a new line ----
    public async Task<bool> ConnectAsync(string host, int port)
    {
        if (Connected) return true;
        int attempt = Interlocked.Increment(ref _attempt);
        for (int retry = 0; ; retry++)
        {
            if (await TryConnectOnceAsync(host, port, attempt)) return true;
            if (retry == ConnectRetryCount) return false;
            Log.Info($"[Net] 连接 {host}:{port} 重试第 {retry + 1} 次 ...");
            await Task.Delay(500, _ended);
            if (attempt != _attempt) return false;
        }
    }

    async Task<bool> TryConnectOnceAsync(string host, int port, int attempt)
    {
        var clock = Stopwatch.StartNew();
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(_ended);
        patience.CancelAfter(ConnectTimeoutMs);
        string reason;
        try
        {
            if (!Begin(await NetLine.Open(host, port, patience.Token), attempt)) return false;
            Log.Info($"[Net] 连接 {host}:{port} 成功（耗时 {clock.ElapsedMilliseconds} ms）");
            return true;
        }
        catch (OperationCanceledException) { reason = $"超时（{ConnectTimeoutMs} ms 内没连上）"; }
        catch (SocketException error)
        {
            reason = $"SocketException {error.SocketErrorCode}({error.ErrorCode}) {error.Message}（常见：10061=连接被拒绝 服务器没开/端口不对；10060=超时；10065=主机不可达 网络/防火墙；11001=找不到主机 地址写错）";
        }
        catch (Exception error) { reason = $"{error.GetType().Name}: {error.Message}"; }
        Log.Warning($"[Net] 连接 {host}:{port} 失败（耗时 {clock.ElapsedMilliseconds} ms）→ {reason}");
        return false;
    }

    bool Begin(NetLine line, int attempt)
    {
        lock (_lock)
        {
            if (attempt != _attempt) { line.Dispose(); return false; }
            (_line, _manualClose, _kickedByServer) = (line, false, false);
            _connectionEpoch++;
            // An answer that is late can only come over the line on which it was asked for.
            _givenUp.Clear();
        }
        _ = Task.Run(async () =>
        {
            await line.Run(message => Arrived(line, message)).ConfigureAwait(false);
            Close(line, isLost: true);
        });
        return true;
    }

    // ---- its end ----
    /// <summary>Logs out and closes.</summary>
    public async Task DisconnectAsync()
    {
        if (_line is not { } line) return;
        _manualClose = true;
        await Task.WhenAny(line.SendLast(BuildMsg(LogOut, null)), Task.Delay(LongestFarewell, _ended));
        Close(line, isLost: false);
    }

    /// <summary>For the end of the program. What is being sent goes out first, so that no save is cut in two.</summary>
    public void SendLogoutSync()
    {
        if (_line is not { } line) return;
        _manualClose = true;
        Task.WaitAny([line.SendLast(BuildMsg(LogOut, null))], LongestFarewell);
    }

    public void ForceClose()
    {
        _manualClose = true;
        Interlocked.Increment(ref _attempt);
        Close(_line, isLost: false);
    }

    /// <summary>Closes a line that only looks open, and reports it as lost.</summary>
    /// <param name="epoch">Of that line. Another one may have taken its place while it was looked at.</param>
    public void AbortDeadConnection(long epoch)
    {
        if (epoch != ConnectionEpoch) return;
        _manualClose = false;
        Close(_line, isLost: true);
    }

    /// <summary>Everybody who waits for an answer hears that none will come.</summary>
    void Close(NetLine? line, bool isLost)
    {
        List<Request> failed;
        long epoch;
        lock (_lock)
        {
            if (line == null || line != _line) return;
            _line = null;
            epoch = _connectionEpoch;
            failed = TakeAll();
        }
        line.Dispose();
        foreach (var request in failed) Answer(request, Failure(request.Op, LineGone));
        if (!isLost || _manualClose) return;
        Post(() => { if (!Connected && epoch == _connectionEpoch) Host.Tell(OnDisconnected, listener => ((Action)listener)(), "the loss of the line"); });
    }

    // ---- to the game's thread ----
    /// <summary>At once when already there. What belongs to a program that has ended reaches nobody.</summary>
    void RaiseOnMain(Action call)
    {
        if (Host.OnMainThread) call(); else Post(call);
    }
    void Post(Action call) => Host.Post(() => { if (!_ended.IsCancellationRequested) call(); });
}
