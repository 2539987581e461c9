using System.Text.Json;

namespace VantorNet;

/// <summary>One request is under way at a time, the others wait. Answers carry the number of the operation and nothing else to tell them apart.</summary>
public sealed partial class NetClient
{
    /// <summary>An answer this late is no longer expected.</summary>
    public const double StaleDropWindowSec = 30;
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
    /// <summary>Of the last request. It stays when the answer is there, so a doubled answer is not taken for a push.</summary>
    int _pendingOp;
    long _ticketSeq;
    /// <summary>Of the last request that was given up while it was under way; its answer may still come.</summary>
    int _staleOp;
    DateTime _staleOpAt;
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
    internal const string TimedOut = "请求超时，请检查网络后重试";

    long Enqueue(int op, object? payload, Action<NetMsg>? onResponse, bool priority, bool direct)
    {
        var request = new Request(op, BuildMsg(op, payload), onResponse, Priority: priority, Direct: direct);
        lock (_lock)
        {
            if (Connected)
            {
                request = request with { Ticket = ++_ticketSeq };
                if (_staleOp != op) _staleOp = 0;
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
            (_staleOp, _staleOpAt) = (_pending.Op, GameTime.UtcNow);
            (_pending, _pendingOp) = (null, 0);
            SendNext();
            return true;
        }
    }

    /// <summary>False while the late answer to a request that was given up would be taken for that to a new one.</summary>
    public bool CanRetryTimedOutRequest(int op) { lock (_lock) return !IsStale(op); }
    bool IsStale(int op) => op == _staleOp && op != 0 && (GameTime.UtcNow - _staleOpAt).TotalSeconds < StaleDropWindowSec;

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
            int op = message.op;
            bool isPush = op >= NetMsg.FirstPush;
            if (isPush)
            {
                if (op == Kick) _kickedByServer = true;
                Volatile.Write(ref _lastPush, new DateTimeOffset(GameTime.UtcNow).ToUnixTimeMilliseconds());
            }
            else if (IsStale(op)) _staleOp = 0;
            else if (op == _pendingOp)
            {
                (answered, _pending) = (_pending, null);
                SendNext();
            }
            else if (IsRealtimeOp(op)) _realtimeCb.Remove(op, out answered);
            else isPush = op is TeamStart or Markers;
            // Its line may have ended by then, as after a kick; but what the next one's server has said is newer.
            if (isPush) Post(() => { if (_line == null || _line == line) Host.Tell(OnServerPush, listener => ((Action<NetMsg>)listener)(message), $"push {op}"); });
        }
        if (answered != null) Answer(answered, message);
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
