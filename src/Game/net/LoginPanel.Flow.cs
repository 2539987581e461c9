/*
 * Takes the player from the login request to a loaded save or a newly named hero, and back a step
 * when something fails. OnLoginClick fills NetSession and fetches the zones; an entered zone
 * arrives at HandleZoneEnter through an event that Started subscribes to. From there a routine
 * waits for the update check, and EnterGameFlow pulls the cloud save and either loads the game or
 * asks for a name. Failures lead to BackToZones while the session still holds, and to BackToForm
 * when it does not.
 */
namespace VantorNet;

/// <summary>From the pressed key to the hero's first step.</summary>
public sealed partial class LoginPanel
{
    const string ClientVersion = "0.1";
    const int NameTaken = 1308;

    public async void OnLoginClick()
    {
        if (_busy) return;
        if (!IsFilled("请输入账号（3 位以上）", "请输入密码（6 位以上）")) return;
        string name = accountInput.Content.Trim(), password = passwordInput.Content;
        var isStill = Begin("登录中...");
        try
        {
            if (await ConnectAsync(isStill) is not { } net) return;
            var reply = await net.RequestAsync(2, new LoginReq { username = name, password = password, version = ClientVersion }, 8000);
            // The player may have pressed B during the request. A late reply is then dropped
            // before it touches the session or the screen.
            if (!isStill()) return;
            if (reply.code != 0)
            {
                ShowTip(reply.msg, true);
                // Only a positive code empties the password; after a negative one it stays as
                // typed for another try.
                if (reply.code > 0) AskPasswordAgain();
                return;
            }
            // The pattern also demands a token that is not empty, so an incomplete reply leaves
            // NetSession as it was.
            if (reply.Body<LoginResult>() is not { token.Length: > 0 } login) { ShowTip("服务器返回数据异常", true); return; }
            (NetSession.AccountId, NetSession.Username, NetSession.Token) = (login.accountId, login.username ?? "", login.token);
            (NetSession.InviteCode, NetSession.InviteeCount) = (login.inviteCode ?? "", login.inviteeCount);
            SaveManager.BindOnlineAccount(login.accountId);
            CloudSaveManager.ResetSessionState();
            SaveManager.OnlineMode = true;
            ShowWait($"登录成功！{login.username}，正在查询区服...");
            OnLoggedIn?.Invoke(login);
            // With the form hidden, FrameTick returns early, so B no longer reaches GiveUp while
            // the zones are fetched.
            loginRoot.Hide();
            ServerSelectRoot.Show();
            await StartServerSelectFlowAsync();
        }
        catch (Exception error) { if (isStill()) ShowTip("登录异常：" + error.Message, true); }
        finally { if (isStill()) _busy = false; }
    }

    /// <summary>Asks a server that may be silent. What comes of it counts only while the player still waits.</summary>
    Func<bool> Begin(string what)
    {
        // The returned function remembers its own number. Say a login is attempt 1, B raises the
        // counter to 2, and the next login is 3: the first function now gives false, so the old
        // request neither shows its result nor clears the _busy that belongs to attempt 3.
        int attempt = ++_attempt;
        _busy = true;
        foreach (var field in (TextField[])[accountInput, passwordInput, inviteInput]) field.Leave();
        ShowWait(what + "\n按<key=B>返回");
        return () => attempt == _attempt;
    }

    void GiveUp()
    {
        Sounds.OnCursorCancel();
        // Makes the isStill of the running request false, which is why _busy can be released here
        // at once.
        _attempt++;
        _busy = false;
        HideTip();
        NetManager.Instance?.CloseConnectionForLogin();
    }

    /// <summary>Nobody can see what is wrong behind the dots, so he types it anew.</summary>
    void AskPasswordAgain()
    {
        passwordInput.Content = "";
        passwordInput.Focus();
    }

    /// <summary>
    /// Fills the zone list, then enters a zone unasked when the choice is plain; otherwise the
    /// player picks one.
    /// </summary>
    async Task StartServerSelectFlowAsync()
    {
        var zones = await ServerSelectLogic.FetchAsync();
        // He has turned back meanwhile.
        if (!NetSession.IsLoggedIn) return;
        if (zones == null) { ShowTip("获取区服列表失败，请重新登录重试", true); BackToForm(); return; }
        // Always filled: whatever fails later, there is something to choose.
        ServerSelectLogic.NotifyZonesReady(zones);
        if (zones.Length == 0) { ShowTip("暂无可用区服，请稍后刷新重试", true); return; }
        // A single zone with status 0 is taken at once. Otherwise the last zone counts, if its
        // stored id is at least 1 and it still has status 0: with 3 stored and zones 1, 2 and 3
        // open, it is 3; with 3 at another status there is no choice.
        var choice = zones is [{ status: 0 } only] ? only : Settings.GetInt(ZONE_KEY) is >= 1 and var last ? Array.Find(zones, zone => zone.serverId == last && zone.status == 0) : null;
        if (choice == null) { ShowTip("登录成功，请选择区服"); return; }
        ShowWait($"登录成功，正在进入 {(string.IsNullOrEmpty(choice.name) ? choice.serverId + "区" : choice.name)}…");
        ServerSelectLogic.SelectZone(choice);
    }

    void HandleZoneEnter(int serverId, string serverName)
    {
        (NetSession.ServerId, NetSession.ServerName) = (serverId, serverName);
        // StartServerSelectFlowAsync reads this id at the next login.
        Settings.SetInt(ZONE_KEY, serverId);
        Settings.Write();
        // A second press would enter once more, and end the line on which the save comes.
        ServerSelectRoot.Hide();
        ShowWait($"已选择「{serverName}」，正在进入游戏...");
        StartRoutine(EnterGameAfterDelay());
    }
    IEnumerable<Wait> EnterGameAfterDelay()
    {
        yield return Wait.Seconds(0.5f);
        if (!HotfixBootstrap.ReadyForOnlineGame)
        {
            // The server may have been silent when the game started, and is there now.
            ShowWait("正在检查更新...");
            HotfixBootstrap.RetryFailedCheck();
            // Waits for the check to end, whether it went well or not; EnterGameFlow decides what
            // that means.
            yield return Wait.Until(() => HotfixBootstrap.CheckFinished);
        }
        EnterGameFlow();
    }

    async void EnterGameFlow()
    {
        // A finished check may still have failed, so readiness is tested once more before anything
        // is loaded.
        if (!HotfixBootstrap.ReadyForOnlineGame)
        {
            BackToZones("更新尚未完成，请重试更新后进入游戏");
            HotfixUpdatePanel.ShowGate();
            return;
        }
        // In this case BeginFormalTeam takes the place of the cloud save and the name panel, and
        // the method ends here whether it succeeds or throws.
        if (VantorArenaPreview.WaitingForFormalTeam)
        {
            try { await VantorArenaPreview.BeginFormalTeam(); }
            catch (Exception error) { BackToZones(error.Message); }
            return;
        }
        ShowWait("正在同步云存档...");
        var pull = await CloudSaveManager.PullAsync();
        Log.Info($"[Login] Pull 结束 Ok={pull.Ok} Exists={pull.Exists} Msg={pull.Message}");
        // A failed pull must stop here. Further down, a missing save means a new account, and the
        // player would be asked to name a hero although one may exist.
        if (!pull.Ok) { BackToZones("云存档同步失败：" + pull.Message); return; }
        HideTip();
        if (pull.SavePlayer is { } save)
        {
            // The account name is remembered here and in StartGameWithName, so not by a login
            // alone but once it has led to a hero.
            SaveRememberedLogin(NetSession.Username);
            SaveManager.EnterOnlineCloud(save);
            Scenes.Load(SceneID.Game);
        }
        else OpenNamePanel($"新账号「{NetSession.Username}」。账号输错了，就一直退格");
    }

    void BackToZones(string why)
    {
        // HandleZoneEnter has hidden the zones, so they must be shown again before the player can
        // choose.
        ServerSelectRoot.Show();
        ShowTip(why, true);
    }

    // ---- A new hero ----

    /// <summary>Any name makes an account, also one that was mistyped: so there is a way back.</summary>
    GetnamePanel OpenNamePanel(string note, bool isError = false)
    {
        var naming = TitleManager.instance.GetnamePanel;
        naming.Open(ActorStat.HeroId, CheckNameThenStart, turnBack: () =>
        {
            naming.Close();
            ServerSelectLogic.CancelSelect();
        });
        naming.ShowTipOnPanel(note, isError, stays: !isError);
        return naming;
    }

    /// <summary>
    /// Trims the name, checks its length and asks the server whether it is free. Only NameTaken
    /// sends the player back; any other code starts the game, and without a connection the question
    /// is skipped.
    /// </summary>
    async void CheckNameThenStart(string inputName)
    {
        string name = (inputName ?? "").Trim();
        if (name.Length is < 1 or > SetDisplayNameReq.LongestName) { ReopenNamePanel("名字需要 1~16 个字符，请重新取名"); return; }
        if (NetManager.Instance is { Client.Connected: true } net)
        {
            ShowWait("正在检查名字是否可用...");
            var reply = await net.RequestAsync(11, new SetDisplayNameReq { name = name }, 5000);
            HideTip();
            // The offer keeps two characters and adds a number from 10 up: "Hunter" may become
            // "Hu57".
            if (reply.code == NameTaken) { ReopenNamePanel($"「{name}」已经被别人用了，请重新取一个", Numbered(name)); return; }
            // Nobody waits at the door because the list of names is closed; the game asks again later.
            if (reply.code != 0) Log.Warning($"[Login] 取名判重返回 {reply.code}：{reply.msg} → 放行建号（不拦人）");
        }
        StartGameWithName(name);
    }

    /// <summary>Most likely free, and it fits into the four signs of a name.</summary>
    static string Numbered(string name) => $"{name[..Math.Min(name.Length, 2)]}{Dice.Range(10, 100)}";

    void ReopenNamePanel(string reason, string offer = "")
    {
        var naming = OpenNamePanel(reason, isError: true);
        if (offer != "") naming.Offer(offer);
    }

    void StartGameWithName(string name)
    {
        HideTip();
        SaveRememberedLogin(NetSession.Username);
        Entity.Hide();
        TitleManager.instance.OnStartGame(name, 0);
        // Not awaited, so the start of the game does not wait for it. The save is taken as
        // present, which is why this comes after OnStartGame.
        _ = EquipmentDevourOnline.LoadAsync(SaveManager.GetSavePlayer()!);
    }

    // ---- When a zone does not open ----

    async void HandleZoneEnterFailed(string why, bool needRelogin)
    {
        ShowTip($"进入区服失败：{why}{(needRelogin ? "" : "\n可直接选择其他区服，无需重新登录")}", true);
        // Leaves the reason on the screen, since ShowForm does not touch the tip.
        if (needRelogin) BackToForm();
        if (NetManager.Instance is not { } net) return;
        if (!net.Client.Connected) await net.EnsureConnectedAsync();
        // A fresh list is of use only to a player who stays at the zones; after BackToForm there
        // is no session to ask with.
        if (!needRelogin) ServerSelectLogic.RequestRefresh();
    }

    void HandleZoneCancel()
    {
        // Sent without waiting for an answer, and only over a live connection. The session here
        // ends either way.
        if (NetManager.Instance is { Client.Connected: true } net) net.Client.Send(4);
        BackToForm();
        ShowTip("已退出登录，可重新登录其他账号");
    }

    /// <summary>
    /// Undoes the session and online mode that OnLoginClick has set. A zone list still on its way
    /// then finds nobody logged in and is dropped.
    /// </summary>
    void BackToForm()
    {
        NetSession.Reset();
        SaveManager.OnlineMode = false;
        ShowForm();
    }
}
