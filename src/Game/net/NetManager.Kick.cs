using System.Text.Json;

namespace VantorNet;

/// <summary>The account has signed in elsewhere; and the way back to the login form, for every reason.</summary>
public sealed partial class NetManager
{
    /// <summary>Seconds that downloaded code has to show its own notice.</summary>
    const double LongestWaitForScripts = 6;

    static bool _returningToLogin;
    /// <summary>Nothing reconnects: it would only throw the other one out.</summary>
    bool _kicked;
    bool _kickedHandled;

    /// <summary>The reason of a kick.</summary>
    public event Action<string>? OnServerPushMsg;
    public event Action<string>? OnKicked;

    public void HandleKicked(string reason)
    {
        _kicked = true;
        if (_kickedHandled) return;
        _kickedHandled = true;
        if (reason == "") reason = "账号已在其他设备登录，你被顶下线了";
        Log("被顶下线：" + reason);
        StopReconnecting();
        NetSession.Reset();
        SaveManager.OnlineMode = false;
        // The game behind the notice is over.
        if (GameManager.GetInstance() is { } world && world.Exists()) world.Hold();
        Tell(OnServerPushMsg, reason);
        Tell(OnKicked, reason);
        if (HotfixBridge.RequestUi("kick", WireJson.Write(new { reason }))) StartRoutine(WaitForScripts(reason));
        else ShowBuiltinKickDialog(reason);
    }

    IEnumerable<Wait> WaitForScripts(string reason)
    {
        double end = GameTime.Unscaled + LongestWaitForScripts;
        yield return Wait.Until(() => HotfixBridge.UiRequestTaken || _returningToLogin || GameTime.Unscaled >= end);
        if (HotfixBridge.UiRequestTaken || _returningToLogin) yield break;
        Log("热更层未接手顶号提示（6 秒）→ 用内置提示框兜底");
        HotfixBridge.ClearUiRequest();
        ShowBuiltinKickDialog(reason);
    }

    void ShowBuiltinKickDialog(string reason) => KickNoticeDialog.Show(reason, ReturnToLoginFromKick);

    /// <summary>Without a notice.</summary>
    public void MarkKicked() => _kicked = true;

    /// <summary>A zone was entered anew.</summary>
    public void ClearKicked()
    {
        _kicked = _kickedHandled = Client.KickedByServer = false;
        _reportedName = _refusedName = "";
    }

    /// <summary>The one way back to the login form.</summary>
    public static void ReturnToLoginFromKick() => ReturnToLogin("");

    /// <param name="reason">Shown there: the world that could show it is gone by then.</param>
    static void ReturnToLogin(string reason)
    {
        if (_returningToLogin || Instance is not { } net) return;
        _returningToLogin = true;
        KickNoticeDialog.Close();
        net.StartRoutine(net.BackToLogin(reason));
    }

    IEnumerable<Wait> BackToLogin(string reason)
    {
        yield return Wait.RealSeconds(0.1f);
        _returningToLogin = false;
        CloseConnectionForLogin();
        Scenes.Load(SceneID.Title);
        if (reason == "") yield break;
        LoginPanel.Farewell = reason;
        yield return Wait.Until(() => Scenes.Main?.Name == SceneID.Title && TitleManager.GetInstance().Exists());
        TitleManager.instance.StartRoutine(Explain(TitleManager.instance, reason));
    }

    /// <summary>The title's own tip is gone after a second, and the player may be away. Once he presses a key, the form says it.</summary>
    static IEnumerable<Wait> Explain(TitleManager title, string reason)
    {
        while (title.canPressKey) yield return Wait.For(title.TipCoroutine(reason));
    }

    /// <summary>Else the next login would go to the old zone.</summary>
    public void CloseConnectionForLogin()
    {
        StopReconnecting();
        _connectedLabel = null;
        bool wasConnected = Connected;
        Client.ForceClose();
        if (!wasConnected) return;
        StopHeartbeat();
        Tell(OnConnectionChanged, false);
        Log("回登录界面：已断开残留连接（避免下次登录被发到区服）");
    }
}
