/*
 * Runs the account form of the title screen: its fields and keys, the cursor, registration and the
 * line of tips. Blueprint builds the parts, Started wires their events, and Open shows the form
 * and must run before each use. FrameTick turns pad presses into cursor moves and button clicks,
 * and the clicks start login, registration, recovery or offline play. Requests share _busy, which
 * holds back a second one, and _attempt, by which a late answer knows that it no longer counts.
 */
namespace VantorNet;

/// <summary>The account screen of the title: login, registration, the zones, and the way round all of that into an offline game.</summary>
public sealed partial class LoginPanel : Panel
{
    const string PPKeyUsername = "login_username", PPKeyPassword = "login_password", ZONE_KEY = "last_zone_id";
    const int ShortestName = 3, ShortestPassword = 6;
    const float TipSeconds = 4;
    static readonly Color Wrong = new(1, 0.5f, 0.45f);

    public static LoginPanel instance = null!;
    public static event Action<LoginResult>? OnLoggedIn;

    /// <summary>There is a game server to log in to.</summary>
    public static bool HasServer => ServerConfig.ServerHost != "";

    /// <summary>
    /// Blueprint fills these and the fields below; Started already relies on them.
    /// </summary>
    public Entity loginRoot = null!, ServerSelectRoot = null!, inviteRoot = null!, tipRoot = null!;
    public Text tip = null!;
    public TextField accountInput = null!, passwordInput = null!, inviteInput = null!;
    public ServerSelectPanel ServerSelectPanel = null!;
    /// <summary>A login or registration is under way.</summary>
    bool _busy;
    /// <summary>Counts them; the newest one counts.</summary>
    int _attempt;
    /// <summary>Why the last game has ended, for whoever opens the form after it.</summary>
    public static string Farewell = "";
    /// <summary>
    /// The routine that will hide the present tip; none when the tip was shown while the panel was
    /// hidden.
    /// </summary>
    Routine? _tipCo;

    Entity Frame => loginRoot.Need("Frame");
    bool IsRegistering => inviteRoot.On;

    // ---- The cursor walks over fields and keys alike ----

    /// <summary>Which of <see cref="Stops"/>.</summary>
    int _cursor;
    /// <summary>
    /// In the order the cursor walks. An index means something only together with IsRegistering: 2
    /// is the invite field while registering and the login key otherwise. The account and password
    /// are 0 and 1 in both, which Open relies on.
    /// </summary>
    IEnumerable<Entity> Stops => IsRegistering
        ? [accountInput.Entity, passwordInput.Entity, inviteInput.Entity, Frame.Need("newBtn2"), Frame.Need("back")]
        : [accountInput.Entity, passwordInput.Entity, Frame.Need("login"), Frame.Need("newBtn"), loginRoot.Need("Recovery"), loginRoot.Need("Offline")];

    protected override void Started()
    {
        // These events are static and outlive the panel, so Destroyed must take off the same three
        // handlers, or a destroyed panel would still be called.
        ServerSelectLogic.OnZoneEnter += HandleZoneEnter;
        ServerSelectLogic.OnZoneEnterFailed += HandleZoneEnterFailed;
        ServerSelectLogic.OnZoneCancel += HandleZoneCancel;
        foreach (var (key, act) in new (Entity, Action)[]
        {
            (Frame.Need("login"), OnLoginClick), (Frame.Need("newBtn"), OnRegister1Click), (Frame.Need("newBtn2"), OnRegister2Click),
            (Frame.Need("back"), OnBackClick), (loginRoot.Need("Recovery"), OnRecoveryClick),
            (loginRoot.Need("Offline"), PlayOffline),
        })
            key.Need<Button>().Clicked += act;
        // Enter goes on to the next line, and from the last one it does what the form is for.
        accountInput.Finished += _ => (accountInput.Content == "" ? accountInput : passwordInput).Focus();
        // The same password field serves login and registration, so what Enter does is decided
        // when it is pressed.
        passwordInput.Finished += _ => { if (IsRegistering) inviteInput.Focus(); else OnLoginClick(); };
        inviteInput.Finished += _ => OnRegister2Click();
        foreach (var field in (TextField[])[accountInput, passwordInput, inviteInput])
            field.Passed += by =>
            {
                Move(by);
                // Get gives null for a key, so only a field takes the focus.
                Stops.ElementAt(_cursor).Get<TextField>()?.Focus();
            };
    }

    protected override void Destroyed()
    {
        ServerSelectLogic.OnZoneEnter -= HandleZoneEnter;
        ServerSelectLogic.OnZoneEnterFailed -= HandleZoneEnterFailed;
        ServerSelectLogic.OnZoneCancel -= HandleZoneCancel;
    }

    public void Open()
    {
        // Comes before ShowTip, which starts no hiding routine while the panel is hidden.
        Entity.Show();
        ShowForm();
        if (Farewell != "") ShowTip(Farewell, true); else HideTip();
        // Emptied once read, so the reason is shown at one opening only.
        Farewell = "";
        PurgeLegacyPlaintextPassword();
        accountInput.Content = Settings.GetText(PPKeyUsername);
        // Must follow ShowForm, which sets the cursor to 0. A remembered account puts it on the
        // password, at 1.
        _cursor = accountInput.Content == "" ? 0 : 1;
        RefreshCursor();
        (accountInput.Content == "" ? accountInput : passwordInput).Focus();
    }

    /// <summary>
    /// Back to plain login with the zones hidden. The tip is left alone, so callers may set it
    /// before or after.
    /// </summary>
    void ShowForm()
    {
        loginRoot.Show();
        ServerSelectRoot.Hide();
        SetRegViewActive(false);
    }

    /// <summary>
    /// IsRegistering reads inviteRoot.On, so this also swaps the list of Stops. The old cursor
    /// index could then mean another stop, or none: there are five while registering and six
    /// otherwise. Hence the return to 0.
    /// </summary>
    void SetRegViewActive(bool on)
    {
        foreach (var part in (Entity[])[inviteRoot, Frame.Need("newBtn2"), Frame.Need("back")]) part.On = on;
        _cursor = 0;
        RefreshCursor();
    }

    void RefreshCursor()
    {
        foreach (var (i, stop) in Stops.Index()) if (stop.Find("Cursor") is { } marker) marker.On = i == _cursor;
    }

    protected override void FrameTick()
    {
        // The keys belong to another screen while the zones, the recovery panel or the update
        // panel are in front.
        if (!loginRoot.Shown || SaveRecoveryPanel.IsOpen || !HotfixUpdatePanel.IsClosed) return;
        // While a request runs, B is the only key that counts.
        if (_busy)
        {
            if (Pad.bBtn.IsClick()) GiveUp();
            return;
        }
        // A field with the focus gets the keys itself, and the cursor only follows it, for
        // instance when it was focused without a cursor move. With no such field FirstOrDefault
        // gives a pair whose Item is null, which the pattern rejects.
        if (Stops.Index().FirstOrDefault(stop => stop.Item.Get<TextField>() is { HasFocus: true }) is { Item: not null } typing)
        {
            if (_cursor != typing.Index) { _cursor = typing.Index; RefreshCursor(); }
            return;
        }
        if (Pad.arrowDownBtn.IsClick() || Pad.arrowRightBtn.IsClick()) Move(1);
        else if (Pad.arrowUpBtn.IsClick() || Pad.arrowLeftBtn.IsClick()) Move(-1);
        else if (Pad.aBtn.IsClick()) Press(Stops.ElementAt(_cursor));
        else if (Pad.bBtn.IsClick() && IsRegistering) OnBackClick();
    }

    void Move(int by)
    {
        Sounds.OnCursorMove();
        _cursor = Paging.Next(_cursor, by, Stops.Count());
        RefreshCursor();
    }

    static void Press(Entity stop)
    {
        Sounds.OnCursorOK();
        if (stop.Get<TextField>() is { } field) field.Focus(); else stop.Need<Button>().Click();
    }

    void OnRecoveryClick() { if (!_busy) SaveRecoveryPanel.Open(); }

    /// <summary>Everything as without a server: the save slots, or a new game when there is none.</summary>
    void PlayOffline()
    {
        if (_busy) return;
        Entity.Hide();
        TitleManager.instance.canPressKey = false;
        TitleManager.instance.PlayOffline();
    }

    // ---- The line that tells what happens ----

    public void ShowTip(string text, bool isError = false)
    {
        Log.Info("[LoginPanel] " + text);
        (tip.Content, tip.Tint) = (text, isError ? Wrong : Color.White);
        tipRoot.Show();
        // An older routine must stop first, or it would hide the new text when its own time is up.
        _tipCo?.Stop();
        // An error stays until the next key, other tips for TipSeconds. In a hidden panel no
        // routine starts, and the tip stays until it is replaced or hidden.
        _tipCo = Entity.Shown ? StartRoutine(isError ? HideAtNextKey() : HideLater()) : null;
    }
    /// <summary>Who has looked away meanwhile still reads what went wrong.</summary>
    IEnumerable<Wait> HideAtNextKey()
    {
        bool typed = false;
        void Note() => typed = true;
        void NoteText(string text) => Note();
        void NoteEdit(TextEdit edit) => Note();
        // One frame passes first, so that the press that led to the error, such as Enter after a
        // short password, does not hide it at once.
        yield return Wait.Frame;
        TextInput.Typed += NoteText;
        TextInput.Edited += NoteEdit;
        // Typing and editing count as well as a key going down. The finally takes the handlers off
        // the static events even when the routine is disposed before any key came.
        try { yield return Wait.Until(() => typed || Input.AnyWentDown); }
        finally
        {
            TextInput.Typed -= NoteText;
            TextInput.Edited -= NoteEdit;
        }
        tipRoot.Hide();
    }
    IEnumerable<Wait> HideLater()
    {
        yield return Wait.Seconds(TipSeconds);
        tipRoot.Hide();
    }
    /// <summary>What the player waits for stands there until the next line, or until it is hidden.</summary>
    void ShowWait(string text)
    {
        ShowTip(text);
        // ShowTip has just started the routine that would hide the line after four seconds;
        // stopping it lets the line stand.
        _tipCo?.Stop();
    }
    public void HideTip()
    {
        _tipCo?.Stop();
        tipRoot.Hide();
    }

    // ---- Remembered ----

    /// <summary>Older builds kept the password.</summary>
    static void PurgeLegacyPlaintextPassword()
    {
        // Settings are written only when there was something to delete, not at each opening.
        if (!Settings.Has(PPKeyPassword)) return;
        Settings.Delete(PPKeyPassword);
        Settings.Write();
    }
    static void SaveRememberedLogin(string username)
    {
        Settings.SetText(PPKeyUsername, username);
        // A failed write costs only the remembered name; the way into the game goes on.
        if (!Settings.Write()) Log.Warning("[Login] 记住账号失败（已忽略）");
    }

    // ---- Registration ----

    void OnRegister1Click()
    {
        if (_busy) return;
        inviteInput.Content = "";
        SetRegViewActive(true);
        ShowTip("邀请码选填：没有就留空，直接点【注册】");
        accountInput.Focus();
    }
    void OnBackClick()
    {
        if (_busy) return;
        HideTip();
        SetRegViewActive(false);
    }

    /// <summary>
    /// Makes the account but does not log in. Account and password stay in their fields, so that
    /// one press on the login key is enough afterwards.
    /// </summary>
    async void OnRegister2Click()
    {
        const int badInvite = 1004;
        if (_busy) return;
        if (!IsFilled("请输入账号（3 位以上）", "请输入密码（6 位以上，含字母和数字）")) return;
        string name = accountInput.Content.Trim(), password = passwordInput.Content;
        var isStill = Begin("注册中...");
        try
        {
            if (await ConnectAsync(isStill) is not { } net) return;
            var reply = await net.RequestAsync(1, new RegisterReq { username = name, password = password, inviteCode = inviteInput.Content.Trim(), version = ClientVersion, deviceId = "" }, 8000);
            if (!isStill()) return;
            // The invite code goes when it was used or is wrong. After any other error, such as a
            // refused account name, it stays for the next try.
            if (reply.code is 0 or badInvite) inviteInput.Content = "";
            if (reply.code == badInvite) ShowTip("邀请码无效（可留空不填），请重新输入或清空", true);
            else if (reply.code != 0) ShowTip(reply.msg, true);
            else
            {
                // Must come before the search below: the login key is among the Stops only when
                // not registering, and IndexOf would give -1. Now it finds 2.
                SetRegViewActive(false);
                _cursor = Stops.ToList().IndexOf(Frame.Need("login"));
                RefreshCursor();
                ShowTip("注册成功！账号密码已保留，直接点【登录】进入");
            }
        }
        catch (Exception error) { if (isStill()) ShowTip("注册异常：" + error.Message, true); }
        finally { if (isStill()) _busy = false; }
    }

    /// <summary>Otherwise the first line that is too short asks for more, and is ready to be typed in.</summary>
    bool IsFilled(string askForName, string askForPassword)
    {
        // The account counts without outer blanks, as it is sent, so " ab " has 2 characters and
        // is refused. The password counts as typed.
        bool hasName = accountInput.Content.Trim().Length >= ShortestName;
        if (hasName && passwordInput.Content.Length >= ShortestPassword) return true;
        ShowTip(hasName ? askForPassword : askForName, true);
        (hasName ? passwordInput : accountInput).Focus();
        return false;
    }

    /// <summary>None when nobody answers, and the player has been told, or when he has given up.</summary>
    async Task<NetManager?> ConnectAsync(Func<bool> isStill)
    {
        if (NetManager.Instance is not { } net) { ShowTip("网络服务未初始化", true); return null; }
        bool isConnected = await net.EnsureConnectedAsync();
        // Asked before the result is looked at: GiveUp closes the connection, and a player who
        // turned back should not read that connecting failed.
        if (!isStill()) return null;
        if (isConnected) return net;
        ShowTip("连接服务器失败：请确认服务器已启动", true);
        return null;
    }
}
