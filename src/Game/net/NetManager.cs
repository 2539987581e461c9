using System.Text.Json;

namespace VantorNet;

/// <summary>The root of everything online: the line to the server, and who hears of what comes over it.</summary>
public sealed partial class NetManager : Component
{
    public const string LabelAuthServer = "账号服";
    const string LabelZone = "区服", LabelZoneAgain = "区服(重连)";
    const int DisplayName = 11;
    /// <summary>Seconds after which a player wonders whether his key was heard.</summary>
    const double UnnoticedWait = 1.5;
    const int Kicked = 9001, ChatLine = 9100, DevourRights = 9152, OthersOnTheMap = 9200, RoomFrame = 9403, Balance = 9423;

    public static NetManager? Instance;

    public readonly NetClient Client = new();
    /// <summary>Of the account server.</summary>
    public string ServerHost = ServerConfig.ServerHost;
    public int ServerPort = ServerConfig.ServerPort;
    /// <summary>The host that has answered.</summary>
    public string? ConnectedHost { get; private set; }
    public bool Connected => Client.Connected;
    /// <summary>What the present line leads to; none without one.</summary>
    string? _connectedLabel;
    /// <summary>The hero's name as the server knows it, and one that it has refused; both of this login.</summary>
    string _reportedName = "", _refusedName = "";

    /// <summary>A line is there, or is gone.</summary>
    public event Action<bool>? OnConnectionChanged;
    /// <summary>Each line of the log, without its tag.</summary>
    public event Action<string>? OnLog;

    protected override void Created()
    {
        if (Instance.Exists()) { Entity.Destroy(); return; }
        Instance = this;
        Client.OnServerPush += HandleServerPush;
        Client.OnDisconnected += HandleOnDisconnected;
        Host.Paused += OnPaused;
        Host.Quitting += Client.SendLogoutSync;
        StartRoutine(TickForEver());
    }

    protected override void Destroyed()
    {
        if (Instance != this) return;
        Instance = null;
        Client.OnServerPush -= HandleServerPush;
        Client.OnDisconnected -= HandleOnDisconnected;
        Host.Paused -= OnPaused;
        Host.Quitting -= Client.SendLogoutSync;
    }

    IEnumerable<Wait> TickForEver()
    {
        while (true)
        {
            yield return Wait.RealSeconds(10);
            try
            {
                AutoSaveController.Tick();
                EnsureDisplayNameReported();
            }
            catch (Exception error) { Vantor.Engine.Log.Warning("[AutoSave] " + error.Message); }
        }
    }

    public void Log(string text)
    {
        Vantor.Engine.Log.Info("[Net] " + text);
        Tell(OnLog, text);
    }

    /// <summary>An error of a listener must not stop what is under way here.</summary>
    static void Tell<T>(Action<T>? listeners, T news) => Host.Tell(listeners, listener => ((Action<T>)listener)(news), "news of the line");

    // ---- requests ----

    /// <summary>Gives the answer, or a message with code -1 and a text for the player. The time counts from now, also while others are served first.</summary>
    public Task<NetMsg> RequestAsync(int op, object? payload, int timeoutMs, bool priority = false)
    {
        var answer = new TaskCompletionSource<NetMsg>();
        long ticket = Client.SendTracked(op, payload, Take, priority);
        if (!answer.Task.IsCompleted) StartRoutine(GiveUpLater());
        return answer.Task;

        // What is sent between a new line and the way back into the session reaches nobody who could decide about it.
        void Take(NetMsg reply) => answer.TrySetResult(IsReconnecting && reply.code == NetMsg.LogInAgain ? new() { op = op, code = NetMsg.Failed, msg = NetClient.LineGone } : reply);

        IEnumerable<Wait> GiveUpLater()
        {
            // By frames, not by a timer of its own: what has arrived while the game was busy counts as in time.
            double start = GameTime.Real, end = start + timeoutMs / 1000.0;
            yield return Wait.Until(() => answer.Task.IsCompleted || GameTime.Real >= Math.Min(end, start + UnnoticedWait));
            if (!answer.Task.IsCompleted && SaveManager.OnlineMode && !IsReconnecting) TipLine.Stand("服务器还没有回应，请稍候……", () => !answer.Task.IsCompleted);
            yield return Wait.Until(() => answer.Task.IsCompleted || GameTime.Real >= end);
            if (answer.Task.IsCompleted) yield break;
            bool wasUnderWay = Client.CancelPending(ticket, "请求超时");
            Vantor.Engine.Log.Warning($"[Net] 请求超时 op={op}（释放在途槽位={wasUnderWay}）");
            answer.TrySetResult(new NetMsg { op = op, code = NetMsg.Failed, msg = NetClient.TimedOut });
            if (SaveManager.OnlineMode && !IsReconnecting) CheckLine();
        }
    }

    // ---- the line ----

    /// <summary>To the account server.</summary>
    public async Task<bool> EnsureConnectedAsync()
    {
        if (Connected && _connectedLabel == LabelAuthServer) return true;
        await ServerAddressConfig.EnsureReadyAsync();
        if (ServerAddressConfig.Active) (ServerHost, ServerPort) = (ServerConfig.ServerHost, ServerConfig.ServerPort);
        return await ConnectToAsync(ServerHost, ServerPort, LabelAuthServer);
    }

    public Task<bool> ConnectToZoneAsync(string host, int port) => ConnectToAsync(host, port, LabelZone);

    /// <summary>Ends the present line first.</summary>
    public async Task<bool> ConnectToAsync(string host, int port, string label)
    {
        // A new login needs no way back to the old one.
        if (label != LabelZoneAgain) StopReconnecting();
        if (Connected)
        {
            StopHeartbeat();
            await Client.DisconnectAsync();
            Tell(OnConnectionChanged, false);
        }
        (_connectedLabel, ConnectedHost) = (null, null);
        host = ServerConfig.PreferredPublicHost(host);
        Log($"正在连接{label} {host}:{port} ...");
        if (await ServerConfig.ConnectWithFallbackAsync(host, port, Client.ConnectAsync) is not { Length: > 0 } answered)
        {
            Log($"连接{label}失败（请确认服务器已启动、地址正确）");
            return false;
        }
        Log("已连接" + label);
        (_connectedLabel, ConnectedHost) = (label, answered);
        if (label == LabelAuthServer) ServerHost = answered;
        StartHeartbeat();
        Tell(OnConnectionChanged, true);
        return true;
    }

    // ---- what the server says unasked ----

    public void HandleServerPush(NetMsg push)
    {
        switch (push.op)
        {
            case Kicked:
                Log("被服务器踢下线：" + push.msg);
                HandleKicked(push.msg);
                break;
            case ChatLine: ChatLogic.HandlePush(push); break;
            case DevourRights: if (push.code == 0) EquipmentDevourParty.Accept(push.data); break;
            case OthersOnTheMap: SameScreenAgent.HandleScenePush(push); break;
            case Balance: EconomyAuthorityClient.Push(push.data); break;
            default:
                if (push.op == RoomFrame) TeamBattleClient.NoteInboundEnvelope(push.data);
                HotfixBootstrap.RelayPush(push.op, push.data);
                break;
        }
    }

    // ---- the hero's name ----

    /// <summary>Tells the server the name when it has changed. What the server makes of it counts.</summary>
    public async void EnsureDisplayNameReported()
    {
        if (!SaveManager.OnlineMode || NetSession.ServerId <= 0 || !Connected || SaveManager.GetSavePlayer() is not { } save) return;
        string name = save.nameDic?.GetValueOrDefault(ActorStat.HeroId) is { Length: > 0 } given ? given : NetSession.Username;
        if (name == _reportedName || name == _refusedName) return;
        var isSame = NetSession.Same();
        var reply = await RequestAsync(DisplayName, new SetDisplayNameReq { name = name }, 5000);
        if (reply.code != 0)
        {
            Vantor.Engine.Log.Warning("[Net] 显示名上报失败: " + reply.msg);
            if (reply.code < 0 || !isSame()) return;
            // As for a save that came back under another account. Nobody else sees a name over him until he has one of his own.
            _refusedName = name;
            HotfixBridge.Tip($"「{name}」在这里是别人的名字。\n按<key=Y>，在「外观」里改名。");
            return;
        }
        _reportedName = name;
        Log("已上报显示名: " + name);
        try
        {
            if (isSame() && reply.Body<SetDisplayNameResult>()?.name is { Length: > 0 } known && known != name) Adopt(save, known, name);
        }
        catch (Exception error) { Vantor.Engine.Log.Warning("[Net] 采纳服务端角色名失败（忽略）：" + error.Message); }
    }

    void Adopt(SavePlayer save, string known, string sent)
    {
        (save.nameDic ??= [])[ActorStat.HeroId] = known;
        SaveManager.Save();
        _reportedName = known;
        Log($"服务端权威角色名与本机不同 → 本机已对齐为: {known}（原 {sent}）");
    }
}
