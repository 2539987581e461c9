using System.Text.Json;

namespace VantorNet;

/// <summary>One request is under way at a time, the others wait. Answers carry the number of the operation and nothing else to tell them apart.</summary>
public sealed partial class NetClient
{
    /// <summary>An answer this late is no longer expected.</summary>
    public const double StaleDropWindowSec = 30;
    /// <summary>The server answers in order, so what waits behind a late answer follows it within this time.</summary>
    const double LongestGapSec = 2;
    /// <summary>These travel past the requests, and so do their answers.</summary>
    static readonly int[] _realtimeOps = [12, 13, 14, 31, 32];
    /// <summary>Requests that the server also sends unasked.</summary>
    const int TeamStart = 76, Markers = 82;

    /// <param name="Callback">Without one nobody waits for the answer, and the next request goes out at once.</param>
    /// <param name="Direct">Called on whatever thread the answer arrives.</param>
    sealed record Request(int Op, NetMsg Message, Action<NetMsg>? Callback, long Ticket = 0, bool Priority = false, bool Direct = false);

    /// <summary>Those that wait; the ones with priority stand first.</summary>
    readonly List<Request> _queue = [];
    /// <summary>The one under way.</summary>
    Request? _pending;
    /// <summary>Whose answer the game waits for; 0 for none.</summary>
    public long PendingTicket { get { lock (_lock) return _pending?.Ticket ?? 0; } }
    /// <summary>Of the last request. It stays when the answer is there, so a doubled answer is not taken for a push.</summary>
    int _pendingOp;
    long _ticketSeq;
    /// <summary>Requests that were given up while they were under way; their answers may still come.</summary>
    readonly List<(int Op, DateTime At)> _givenUp = [];
    /// <summary>When an answer was last taken for a late one while a request waited for its own.</summary>
    (long Ticket, DateTime At) _dropped;
    /// <summary>The latest for each operation.</summary>
    readonly Dictionary<int, Request> _realtimeCb = [];

    public static bool IsRealtimeOp(int op) => _realtimeOps.Contains(op);

    /// <param name="payload">A record, or JSON text.</param>
    public static NetMsg BuildMsg(int op, object? payload) => new()
    {
        op = op,
        data = payload switch { null => "", string text => text, _ => WireJson.Write(payload) },
    };
    static NetMsg Failure(int op, string reason) => new() { op = op, code = NetMsg.Failed, msg = reason };

    /// <summary>The server sends the body as text or as it is; here it is always text.</summary>
    public static NetMsg? ParseEnvelope(string json)
    {
        using var document = JsonDocument.Parse(json);
        var all = document.RootElement;
        if (all.ValueKind == JsonValueKind.Null) return null;
        return new NetMsg { op = Number("op"), code = Number("code"), msg = Text("msg"), data = Text("data") };

        int Number(string name) => all.TryGetProperty(name, out var value) ? value.GetInt32() : 0;
        string Text(string name) => !all.TryGetProperty(name, out var value) || value.ValueKind == JsonValueKind.Null ? ""
            : value.ValueKind == JsonValueKind.String ? value.GetString()! : value.GetRawText();
    }

    // ---- out ----
    public void Send(int op, object? payload = null, Action<NetMsg>? onResponse = null) => SendTracked(op, payload, onResponse);

    /// <summary>Gives the ticket; 0 without a line.</summary>
    /// <param name="priority">Before all others that wait.</param>
    public long SendTracked(int op, object? payload, Action<NetMsg>? onResponse, bool priority = false) => Enqueue(op, payload, onResponse, priority, direct: false);

    /// <summary>Waits for the answer on this very thread: for the end of the program, when no frame follows.</summary>
    public NetMsg RequestSync(int op, object? payload, int timeoutMs)
    {
        var answer = new TaskCompletionSource<NetMsg>(TaskCreationOptions.RunContinuationsAsynchronously);
        long ticket = Enqueue(op, payload, reply => answer.TrySetResult(reply), priority: true, direct: true);
        if (answer.Task.Wait(timeoutMs)) return answer.Task.Result;
        CancelPending(ticket);
        return Failure(op, TimedOut);
    }
    internal const string TimedOut = "请求超时，请检查网络后重试", LineGone = "连接已断开";

    long Enqueue(int op, object? payload, Action<NetMsg>? onResponse, bool priority, bool direct)
    {
        var request = new Request(op, BuildMsg(op, payload), onResponse, Priority: priority, Direct: direct);
        lock (_lock)
        {
            if (Connected)
            {
                request = request with { Ticket = ++_ticketSeq };
                _queue.Insert(priority ? _queue.Count(waiting => waiting.Priority) : _queue.Count, request);
                SendNext();
                return request.Ticket;
            }
        }
        Answer(request, Failure(op, "未连接服务器"));
        return 0;
    }

    /// <summary>Under the lock.</summary>
    void SendNext()
    {
        while (_pending == null && _queue.Count > 0 && _line is { } line)
        {
            var next = _queue[0];
            _queue.RemoveAt(0);
            _pendingOp = next.Op;
            if (next.Callback != null) _pending = next;
            line.Send(next.Message);
        }
    }

    /// <summary>Nobody is called back any more. True when the request was under way.</summary>
    public bool CancelPending(long ticket, string reason = "")
    {
        lock (_lock)
        {
            if (_pending == null || _pending.Ticket != ticket)
            {
                _queue.RemoveAll(waiting => waiting.Ticket == ticket);
                return false;
            }
            // Its own answer was dropped then, and the one before is lost. Marked again, it would cost the next request its answer too, and so on.
            if (_dropped.Ticket == ticket && (GameTime.UtcNow - _dropped.At).TotalSeconds > LongestGapSec) _givenUp.Clear();
            else _givenUp.Add((_pending.Op, GameTime.UtcNow));
            (_pending, _pendingOp) = (null, 0);
            SendNext();
            return true;
        }
    }

    /// <summary>False while the late answer to a request that was given up would be taken for that to a new one.</summary>
    public bool CanRetryTimedOutRequest(int op) { lock (_lock) return GivenUp(op) < 0; }

    /// <summary>Where the first of its requests stands whose answer may still come; -1 for none.</summary>
    int GivenUp(int op)
    {
        _givenUp.RemoveAll(request => (GameTime.UtcNow - request.At).TotalSeconds >= StaleDropWindowSec);
        return _givenUp.FindIndex(request => request.Op == op);
    }

    /// <summary>Past the requests that wait.</summary>
    public void SendRealtime(int op, object? payload = null, Action<NetMsg>? onResponse = null)
    {
        var request = new Request(op, BuildMsg(op, payload), onResponse);
        lock (_lock)
        {
            if (_line is { } line)
            {
                if (onResponse != null) _realtimeCb[op] = request;
                line.Send(request.Message);
                return;
            }
        }
        Answer(request, Failure(op, "未连接服务器"));
    }

    // ---- in ----
    /// <summary>On the line's own thread.</summary>
    void Arrived(NetLine line, NetMsg message)
    {
        Request? answered = null;
        lock (_lock)
        {
            if (line != _line) return;
            _isAlive = true;
            int op = message.op;
            bool isPush = op >= NetMsg.FirstPush;
            if (isPush)
            {
                if (op == Kick) _kickedByServer = true;
                Volatile.Write(ref _lastPush, new DateTimeOffset(GameTime.UtcNow).ToUnixTimeMilliseconds());
            }
            else if (GivenUp(op) is >= 0 and var late)
            {
                _givenUp.RemoveAt(late);
                if (op == _pendingOp && _pending != null) _dropped = (_pending.Ticket, GameTime.UtcNow);
            }
            else if (op == _pendingOp)
            {
                _givenUp.Clear();       // whatever was asked before has been answered before
                (answered, _pending) = (_pending, null);
                SendNext();
            }
            else if (IsRealtimeOp(op)) _realtimeCb.Remove(op, out answered);
            else isPush = op is TeamStart or Markers;
            // Its line may have ended by then, as after a kick; but what the next one's server has said is newer.
            if (isPush) Post(() => { if (_line == null || _line == line) Host.Tell(OnServerPush, listener => ((Action<NetMsg>)listener)(message), $"push {op}"); });
        }
        if (answered != null) Answer(answered, message);
        // The server has no more to say, and waits for this.
        if (message.op == Kick) Close(line, isLost: true);
    }

    void Answer(Request request, NetMsg reply)
    {
        if (request.Callback is not { } callback) return;
        if (request.Direct) callback(reply); else RaiseOnMain(() => callback(reply));
    }

    /// <summary>Under the lock: all who wait for an answer, in order. Nothing of them remains.</summary>
    List<Request> TakeAll()
    {
        List<Request> all = [.. _queue, .. _realtimeCb.Values];
        if (_pending != null) all.Insert(0, _pending);
        _pending = null;
        _queue.Clear();
        _realtimeCb.Clear();
        return all;
    }
}
