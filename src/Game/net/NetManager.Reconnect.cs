/*
 * Notices a dead line and leads the player back into the zone, or to the login form when that
 * fails. Beat sends heartbeats and, after a silence, has ResumeHealthCheckRoutine probe the line;
 * coming back to the window does the same. Two failed probes close the line as lost, which raises
 * the client's OnDisconnected. HandleOnDisconnected decides whether ReconnectLoop may run; that
 * connects anew and sends the resume token until it is accepted, has expired or the time is up.
 * IsReconnecting and _resumeChecking keep a second loop or probe from starting beside the first.
 */
using System.Globalization;

namespace VantorNet;

/// <summary>Signs of life, and the way back after a line was lost.</summary>
public sealed partial class NetManager
{
    const int Heartbeat = 3, Resume = 33, TokenExpired = 1203;
    const float HeartbeatPause = 10;
    /// <summary>
    /// Counted in beats: 6 pauses of 10 seconds make about one push to the cloud a minute.
    /// </summary>
    const int HeartbeatsToCloudSave = 6;
    /// <summary>
    /// Seconds within which an attempt may begin. One begun just before the end still runs its
    /// course, so the whole can take longer.
    /// </summary>
    const double LongestReconnect = 150;
    const string LineLost = "与服务器失去连接，请重新登录。\n断线以后的进度不算数";
    /// <summary>Seconds before each attempt; the last one stays.</summary>
    static readonly int[] ReconnectWaits = [0, 1, 1, 2, 2, 3, 3, 4, 5];

    Routine? _heartbeat, _reconnect;
    /// <summary>
    /// Negative infinity lets the first check through the one-second limit in HandleResume.
    /// </summary>
    double _pausedAtRealtime, _lastResumeCheck = double.NegativeInfinity;
    bool _resumeChecking;

    /// <summary>True when it begins, false when it ends, either way.</summary>
    public event Action<bool>? OnReconnecting;
    public event Action? OnReconnected;
    /// <summary>With a text for the player.</summary>
    public event Action<string>? OnReconnectFailed;
    public bool IsReconnecting { get; private set; }

    // ---- signs of life ----

    public void StartHeartbeat()
    {
        // Two routines side by side would take each other's sign of life and see silence on a
        // healthy line.
        StopHeartbeat();
        _heartbeat = StartRoutine(Beat());
    }
    public void StopHeartbeat()
    {
        _heartbeat?.Stop();
        _heartbeat = null;
    }

    IEnumerable<Wait> Beat()
    {
        // The first round skips the check for silence, since no heartbeat of this routine has gone
        // out yet.
        for (int beats = 1; Connected; beats++)
        {
            yield return Wait.RealSeconds(HeartbeatPause);
            if (!Connected) yield break;
            // The server answers each of them, so it has had ten seconds for a word.
            if (beats > 1 && !Client.TakeSignOfLife()) CheckLine();
            // Sent past the queue, so a request still waiting for its answer does not hold it up.
            // No callback is needed: whatever arrives sets the sign of life that the next round
            // takes.
            Client.SendRealtime(Heartbeat, new HeartbeatReq { clientTime = new DateTimeOffset(GameTime.UtcNow).ToUnixTimeMilliseconds() });
            if (beats % HeartbeatsToCloudSave != 0) continue;
            _ = CloudSaveManager.TryAutoPushAsync();
            EquipmentDevourOnline.LoadIfMissing();
        }
    }

    // ---- a lost line ----

    public void HandleOnDisconnected()
    {
        StopHeartbeat();
        Log("与服务器断开连接");
        Tell(OnConnectionChanged, false);
        // The first case that fits decides. Kicks are asked about before the online mode because
        // HandleKicked switches that mode off; once it has run, _kicked ends the matter here.
        if (Client.IsManualClose) Log("不重连：我方主动断开（登出/切服）");
        else if (_kicked) Log("不重连：已被顶号（重连也会被踢）");
        else if (Client.KickedByServer) HandleKicked("");
        else if (!SaveManager.OnlineMode) Log("不重连：当前不在联机游戏中（OnlineMode=false）　");
        else if (NetSession.ServerId <= 0) Log("不重连：没有区服 ID（本局没进过区）");
        else if (NetSession.ResumeToken == "")
        {
            Log("没有恢复令牌，无法自动重连 → 回登录界面重新登录");
            LeaveGame();
        }
        else if (!IsReconnecting) _reconnect = StartRoutine(ReconnectLoop());
    }

    IEnumerable<Wait> ReconnectLoop()
    {
        SetReconnecting(true);
        // Resumed and the failure path have already reported the end by then; SetReconnecting
        // ignores the repetition, so listeners hear it once.
        try { yield return Wait.For(TryToReconnect()); }
        finally { SetReconnecting(false); }
    }

    IEnumerable<Wait> TryToReconnect()
    {
        Log("网络断开，开始自动重连…");
        TipLine.Stand("网络断开，正在重连…连上之前的进度可能不算数", () => IsReconnecting);
        int attempts = 0;
        for (double deadline = GameTime.Real + LongestReconnect; GameTime.Real < deadline;)
        {
            // Attempt 1 takes index 0 and waits 0 seconds, attempt 9 takes index 8 and waits 5;
            // from attempt 10 on the index stays at 8.
            int wait = ReconnectWaits[Math.Min(attempts++, ReconnectWaits.Length - 1)];
            if (wait > 0) yield return Wait.Seconds(wait);

            var (host, port) = (NetSession.ZoneHost == "" ? ServerHost : NetSession.ZoneHost, NetSession.ZonePort);
            var connecting = ConnectToAsync(host, port, LabelZoneAgain);
            yield return Wait.Until(() => connecting.IsCompleted);
            // Success is asked first, because Result would throw for an attempt that failed with
            // an exception or was cancelled.
            if (!connecting.IsCompletedSuccessfully || !connecting.Result)
            {
                Log($"重连第 {attempts} 次失败（连不上 {host}:{port}）");
                continue;
            }
            var resuming = RequestAsync(Resume, new ResumeZoneReq { resumeToken = NetSession.ResumeToken }, 6000);
            yield return Wait.Until(() => resuming.IsCompleted);
            var reply = resuming.Result;
            // The line may be lost again between the answer and this frame. HandleOnDisconnected
            // starts no second loop meanwhile, so this one has to go on.
            if (reply.code == 0 && Connected)
            {
                Resumed();
                yield break;
            }
            // Further attempts would send the same token. The break leads to the same ending as a
            // deadline that has passed.
            if (reply.code == TokenExpired)
            {
                Log("恢复令牌已过期，需重新登录：" + reply.msg);
                break;
            }
            Log("重连握手失败：" + reply.msg);
        }
        // Listeners hear that the reconnecting is over before they hear that it failed.
        // LeaveGame's way back waits a moment before it stops this routine, which leaves time for
        // the last call.
        SetReconnecting(false);
        Log($"自动重连失败（已重试 {attempts} 次），请重新登录");
        LeaveGame();
        Tell(OnReconnectFailed, LineLost);
    }

    void Resumed()
    {
        Log($"重连成功，已恢复会话（区服 {NetSession.ServerId}）");
        SameScreenAgent.OnReconnected();
        TeamBattleClient.OnReconnected();
        CloudSaveManager.OnReconnected();
        SetReconnecting(false);
        HotfixBridge.Tip("已重新连接");
        HotfixBridge.RequestEvent("reconnected", "");
        // Requests that waited when the line went were answered with a failure, so the panels on
        // show ask anew.
        if (CanvasManager.instance.Exists()) foreach (var panel in CanvasManager.instance.Entity.GetAll<Panel>().Where(panel => panel.Entity.Shown)) panel.AskAgain();
        Host.Tell(OnReconnected, listener => ((Action)listener)(), "the return of the line");
    }

    void SetReconnecting(bool isReconnecting)
    {
        if (IsReconnecting == isReconnecting) return;
        IsReconnecting = isReconnecting;
        Tell(OnReconnecting, isReconnecting);
    }

    /// <summary>Else it would tear down the line of the next login.</summary>
    void StopReconnecting() => _reconnect?.Stop();

    /// <summary>Only a new login leads back into the zone.</summary>
    static void LeaveGame()
    {
        // With the online mode off, a later loss of the line starts no reconnecting from the login
        // form.
        NetSession.Reset();
        SaveManager.OnlineMode = false;
        ReturnToLogin(LineLost);
    }

    // ---- the player was away ----

    void OnPaused(bool isAway)
    {
        if (!isAway)
        {
            Trace("RESUME 回到前台");
            HandleResume("恢复窗口");
            return;
        }
        // A save that fails must not keep the time and the trace below from being written.
        try { AutoSaveController.FlushOnPause(); }
        catch (Exception error) { Vantor.Engine.Log.Warning("[AutoSave] 后台检查点保存失败：" + error.Message); }
        _pausedAtRealtime = GameTime.Real;
        Trace("PAUSE 进入后台");
        Log("App 切到后台（暂停，心跳会停）");
    }

    protected override void FocusChanged(bool focused) { if (focused) HandleResume("窗口重新获得焦点"); }

    /// <summary>The line may have died meanwhile, though it looks open.</summary>
    void HandleResume(string from)
    {
        // Coming back and getting the focus are one thing for the player.
        if (!SaveManager.OnlineMode && !Connected || GameTime.Real - _lastResumeCheck < 1) return;
        _lastResumeCheck = GameTime.Real;
        Log(string.Create(CultureInfo.InvariantCulture, $"{from}：回到前台（后台待了 {GameTime.Real - _pausedAtRealtime:F1} 秒）→ 检查连接"));
        CheckLine();
    }

    /// <summary>A line that has died without a word stays open for many minutes, and everything asked over it fails.</summary>
    void CheckLine() { if (!_resumeChecking) StartRoutine(ResumeHealthCheckRoutine()); }

    IEnumerable<Wait> ResumeHealthCheckRoutine()
    {
        if (!Connected)
        {
            Log("检查连接：连接已断开 → 交给自动重连");
            // Calling this again for the same loss is harmless to a running loop: IsReconnecting
            // turns a second one away.
            HandleOnDisconnected();
            yield break;
        }
        _resumeChecking = true;
        // Remembered before the probes, which take time: if another line has replaced this one by
        // then, AbortDeadConnection leaves it alone.
        long epoch = Client.ConnectionEpoch;
        try
        {
            for (int probe = 1; probe <= 2; probe++)
            {
                var beat = RequestAsync(Heartbeat, null, 6000, priority: true);
                yield return Wait.Until(() => beat.IsCompleted);
                // Any other code counts as no answer, a timeout included.
                if (beat.Result.code == 0)
                {
                    Log("检查连接：连接正常（心跳 OK）");
                    EconomyAuthorityClient.Resume();
                    yield break;
                }
                Log($"检查连接：探活第 {probe} 次无响应（再试一次，不急着断线）");
            }
            Log("检查连接：探活两次都无响应 → 判定连接已死，作废连接并自动重连");
            Client.AbortDeadConnection(epoch);
        }
        finally { _resumeChecking = false; }
    }

    // ---- the trace that a crash in the background leaves ----

    static bool _traceChecked;
    static string TracePath => Path.Combine(Files.Data, "vantor_trace.txt");

    static void Trace(string text)
    {
        try
        {
            // Must come before the append, or this run's entry would be shown and deleted as the
            // last run's. If reading fails, the flag stays false and the next call tries again.
            if (!_traceChecked) ShowLastTrace();
            _traceChecked = true;
            File.AppendAllText(TracePath, GameTime.UtcNow.ToLocalTime().ToString("MM-dd HH:mm:ss", CultureInfo.InvariantCulture) + $"  {text}\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Vantor.Engine.Log.Info($"[Trace] {error.Message}"); }
    }

    static void ShowLastTrace()
    {
        if (!File.Exists(TracePath)) return;
        string[] lines = File.ReadAllText(TracePath).Trim().Split('\n');
        File.Delete(TracePath);
        // An empty file still splits into one empty string, so the last index exists and nothing
        // is shown. Of 8 lines, 3 to 8 appear.
        if (lines[^1] != "") Vantor.Engine.Log.Info("[Trace] 上次运行尾部记录（若最后一行是 PAUSE 且无 RESUME = 后台崩溃）：" + string.Concat(lines.TakeLast(6).Select(line => "\n    " + line.Trim())));
    }
}
