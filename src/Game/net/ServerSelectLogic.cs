/*
 * Takes a player who has logged in from the list of zones into one of them, and tells the outcome
 * through static events. A refresh fetches the list and passes it on, or null. Choosing a zone
 * raises IsEntering, checks the zone and the session, connects to the zone's host and presents the
 * token there; then either the success or the failure event fires. EnterAsync fills NetSession
 * after the zone has accepted, so a refusal leaves those fields as they were.
 */
namespace VantorNet;

/// <summary>From the login into a zone.</summary>
public static class ServerSelectLogic
{
    const int ZoneList = 5, EnterZone = 6, RequestMs = 6000;

    /// <summary>None when the list could not be fetched.</summary>
    public static event Action<ZoneInfo[]?>? OnZonesReady;
    public static event Action<int, string>? OnZoneEnter;
    /// <summary>Why, and whether only a new login helps.</summary>
    public static event Action<string, bool>? OnZoneEnterFailed;
    public static event Action? OnZoneCancel;

    /// <summary>A zone is opening. Who turned back now would be let in all the same, and nobody would be logged in.</summary>
    public static bool IsEntering { get; private set; }

    public static void NotifyZonesReady(ZoneInfo[]? zones) => OnZonesReady?.Invoke(zones);
    public static void CancelSelect() => OnZoneCancel?.Invoke();

    public static async void RequestRefresh() => NotifyZonesReady(await FetchAsync());

    /// <summary>None without a list.</summary>
    public static async Task<ZoneInfo[]?> FetchAsync()
    {
        if (NetManager.Instance is not { Client.Connected: true } net) return null;
        var reply = await net.RequestAsync(ZoneList, null, RequestMs);
        return reply.code == 0 ? reply.Body<ServerListResult>()?.zones : null;
    }

    /// <summary>One zone at a time; what becomes of it the events tell.</summary>
    public static async void SelectZone(ZoneInfo? zone)
    {
        if (IsEntering) return;
        // Raised before the first await, so a second click returns at the check above. It falls
        // again before the events fire, so their handlers may choose another zone at once.
        IsEntering = true;
        (string Why, bool NeedsLogin)? failure;
        try { failure = await EnterAsync(zone); }
        catch (Exception error)
        {
            Log.Warning("[Login] 进入区服异常：" + error.Message);
            failure = ("进入区服失败，请选择其他区服重试", false);
        }
        finally { IsEntering = false; }
        // Null does not match this pattern, so it leads to the success event. The zone cannot be
        // null there, because EnterAsync answers a null zone with a failure.
        if (failure is var (why, needsLogin)) OnZoneEnterFailed?.Invoke(why, needsLogin);
        else OnZoneEnter?.Invoke(zone!.serverId, zone.name ?? "");
    }

    /// <summary>
    /// Null means entered; otherwise the message and whether a new login is needed. What can be
    /// refused locally is refused before any connection is made.
    /// </summary>
    static async Task<(string, bool)?> EnterAsync(ZoneInfo? zone)
    {
        const string stale = "登录已失效，请重新登录";
        if (zone == null) return ("区服信息无效，请刷新后重试", false);
        if (zone.status != 0) return ("该区服正在维护，请选择其他区服", false);
        if (NetManager.Instance is not { } net) return ("网络服务未初始化", false);
        if (NetSession.Token == "") return (stale, true);
        string host = string.IsNullOrEmpty(zone.host) ? net.ServerHost : zone.host;
        if (!await net.ConnectToZoneAsync(host, zone.port)) return ("无法连接该区服，请检查网络或稍后再试", false);
        var reply = await net.RequestAsync(EnterZone, new EnterZoneReq { token = NetSession.Token }, RequestMs);
        // Stands before the general refusal because only this code asks for a new login.
        if (reply.code == NetMsg.LogInAgain) return (reply.msg == "" ? stale : reply.msg, true);
        if (reply.code != 0) return (reply.msg == "" ? "进入区服失败，请选择其他区服重试" : reply.msg, false);
        var entered = reply.Body<EnterZoneResult>() ?? new();
        (NetSession.ServerId, NetSession.ServerName, NetSession.ZoneHost, NetSession.ZonePort) = (zone.serverId, zone.name ?? "", host, zone.port);
        (NetSession.ResumeToken, NetSession.UdpPort) = (entered.resumeToken ?? "", entered.udpPort);
        RealtimeUdpClient.Start(host, entered.udpPort, NetSession.ResumeToken);
        EquipmentGrantClient.Supported = entered.equipmentGrantSupported;
        ServerBattleDropClient.Supported = entered.dropTokenSupported;
        net.ClearKicked();
        return null;
    }
}
