/*
 * Drives one battle as a state machine that FrameTick steps once per tick. Boot reads the command
 * line, makes a single kept entity with this component and starts the clocks. Login starts
 * EnterZone without waiting for it, Zone polls NetSession for its success, World waits and, unless
 * the role is "mate", starts the battle, and Battle gives commands until Finish writes the result
 * and quits. Stage and _stageAt change together through Enter, and all waiting is measured in
 * seconds of GameTime.Real.
 */
using System.Globalization;

namespace VantorMirrorBattle;

/// <summary>
/// Plays a battle on the battle server without a player: logs in, begins a new game, calls the others to a battle or waits to be called, fights, writes
/// down how it went and ends the program. Started with "-mbAuto NAME:PASSWORD"; "-mbAuto NAME" takes the password from RUSTLAND_PASSWORD.
/// </summary>
public sealed class MbAutoDriver : Component
{
    const string LogPrefix = "[MB-AUTO] ", ArgFlag = "-mbAuto", ArgNoSubmit = "-mbAutoNoSubmit", PasswordVariable = "RUSTLAND_PASSWORD", Mate = "mate";
    /// <summary>
    /// LoginMs is in milliseconds, unlike the durations below, which are seconds. TimedOut is the
    /// exit code of a run that took too long; a finished battle exits with 0.
    /// </summary>
    const int LogIn = 2, LoginMs = 8000, TimedOut = 2;
    const double MateDelay = 6, BattleDelay = 4, AfterEnd = 4, LongestRun = 240, StatusPause = 2, LoginPatience = 30;

    enum Stage { Login, Zone, World, Battle }

    static bool _booted;

    string _user = "", _pass = "", _role = "", _group = "", _kind = "";
    /// <summary>
    /// Zero in _endedAt and _askedAt means that it has not happened yet.
    /// </summary>
    double _hostDelay, _startedAt, _stageAt, _lastLogAt, _endedAt, _askedAt;
    bool _noSubmit, _isFighting, _hasBegun;
    Stage _stage;

    /// <summary>
    /// Looks only for a value behind the switch, so it is true even for a login that Boot then
    /// refuses.
    /// </summary>
    public static bool IsWanted => Switches.Text(Environment.GetCommandLineArgs(), ArgFlag) != "";
    /// <summary>Somebody sits before the window, and fights when it has come to the battle.</summary>
    public static bool IsForPerson => Switches.Text(Environment.GetCommandLineArgs(), ArgNoSubmit) != "";

    public static void Boot() => Boot(Environment.GetCommandLineArgs());
    public static void Boot(string[] arguments)
    {
        if (_booted || Switches.Text(arguments, ArgFlag) is not { Length: > 0 } login) return;
        // Set before the password is checked, so a refused login is not tried again by a later
        // call.
        _booted = true;
        int colon = login.IndexOf(':');
        // Splits at the first colon, so "ann:a:b" gives the password "a:b". The environment
        // variable is read only without a colon; "ann:" has an empty password and is refused.
        string pass = colon < 0 ? Environment.GetEnvironmentVariable(PasswordVariable) ?? "" : login[(colon + 1)..];
        if (colon == 0 || pass == "") { Log.Warning(LogPrefix + "-mbAuto 格式要 user:pass"); return; }

        var root = new Entity(nameof(MbAutoDriver));
        var driver = root.Add<MbAutoDriver>();
        Scenes.KeepForRun(root);
        (driver._user, driver._pass) = (colon < 0 ? login : login[..colon], pass);
        driver._role = Switches.Text(arguments, "-mbAutoRole", "host");
        driver._group = Switches.Text(arguments, "-mbAutoGroup", "EG_00001");
        driver._kind = Switches.Text(arguments, "-mbAutoKind", "attack");
        // Zero, a negative number or an unreadable one gives 90 as well.
        driver._hostDelay = Switches.Decimal(arguments, "-mbAutoDelay", 90) is > 0 and var delay ? delay : 90;
        // The switch needs a value behind it, as in "-mbAutoNoSubmit 1"; standing last and alone
        // it counts as absent.
        driver._noSubmit = Switches.Text(arguments, ArgNoSubmit) != "";
        driver._startedAt = driver._stageAt = GameTime.Real;
        UseServer(Switches.Text(arguments, "-mbBattleHost"));
        Say($"★全自动联调驱动启动：账号={driver._user} 角色={driver._role} 敌群={driver._group} 战斗服={MirrorBattleProduct.HostOverride}:{MirrorBattleProduct.PortOverride}");
    }

    /// <param name="address">"HOST:PORT", or the host alone.</param>
    public static void UseServer(string address)
    {
        // The last colon parts host and port: "HOST:7000" sets both. Without a colon, or with one
        // in first place, the whole text becomes the host, and a port that is no number leaves
        // PortOverride as it was.
        int colon = address.LastIndexOf(':');
        if (address == "") return;
        MirrorBattleProduct.HostOverride = colon < 1 ? address : address[..colon];
        if (colon > 0 && int.TryParse(address[(colon + 1)..], CultureInfo.InvariantCulture, out int port)) MirrorBattleProduct.PortOverride = port;
    }

    static void Say(string text) => Log.Warning(LogPrefix + text);

    protected override void FrameTick()
    {
        // An exception costs only this tick. The stage stays as it is, so the next tick tries the
        // same step again.
        try
        {
            switch (_stage)
            {
                // The stage changes in the same tick, so each attempt starts one login. The task
                // can be dropped because EnterZone catches its own exceptions.
                case Stage.Login: _ = EnterZone(); Enter(Stage.Zone); break;
                case Stage.Zone: WaitForZone(); break;
                case Stage.World: StageInGame(); break;
                case Stage.Battle: StageReport(); break;
            }
        }
        catch (Exception error) { Say("Tick 异常（继续）：" + error.Message); }
    }

    void Enter(Stage stage) => (_stage, _stageAt) = (stage, GameTime.Real);

    // ---- Into the world ----

    async Task EnterZone()
    {
        // Failures are only logged. WaitForZone notices them by the missing ResumeToken and
        // returns to Login after 30 seconds.
        try
        {
            var net = NetManager.Instance!;
            await net.EnsureConnectedAsync();
            var reply = await net.RequestAsync(LogIn, new LoginReq { username = _user, password = _pass, version = "0.1" }, LoginMs);
            if (reply.code != 0 || reply.Body<LoginResult>() is not { token.Length: > 0 } login) { Say($"登录失败 code={reply.code} msg={reply.msg}"); return; }
            (NetSession.AccountId, NetSession.Username, NetSession.Token) = (login.accountId, login.username ?? "", login.token);
            if (await ServerSelectLogic.FetchAsync() is not { Length: > 0 } zones) { Say("区服列表为空"); return; }
            ServerSelectLogic.SelectZone(zones[0]);
        }
        catch (Exception error) { Say("登录异常：" + error.Message); }
    }

    void WaitForZone()
    {
        if (NetSession.ResumeToken != "")
        {
            Say("进区成功");
            TitleManager.instance.OnStartGame(_user, 0);
            Enter(Stage.World);
        }
        else if (GameTime.Real - _stageAt > LoginPatience) Enter(Stage.Login);
    }

    void StageInGame()
    {
        // Moves the stage's clock along until the player exists, so the delay below counts from
        // that moment and not from the login.
        if (GameManager.GetInstance() is not { } world || !world.player.Exists()) { _stageAt = GameTime.Real; return; }
        if (GameTime.Real - _stageAt < (_role == Mate ? MateDelay : _hostDelay)) return;
        // A mate starts nothing itself; it goes on to the battle stage and waits there to be
        // called.
        if (_role == Mate) { Enter(Stage.Battle); return; }
        if (_askedAt == 0)
        {
            // Noted before the call, so a request that throws is not sent again on the next tick.
            _askedAt = GameTime.Real;
            MirrorBattleProduct.OnEncounterAskTeam(_group, MirrorBattleProduct.MakeSeed(), false);
        }
        // Gives the others time to answer. With the default delay the team is asked 90 seconds
        // after the player appears, and the battle starts at about 94.
        if (GameTime.Real - _askedAt < BattleDelay) return;
        Say($"本机战斗开始 ok={HotfixBridge.StartBattleByEnemyGroup(_group, false, "mb-auto")}");
        // Goes on even when the start reported failure; the time limit then ends the run.
        Enter(Stage.Battle);
    }

    // ---- The battle ----

    void StageReport()
    {
        // Leaves before everything else: with a person playing, the driver gives no commands, logs
        // no status and never ends the program, not even at the time limit.
        if (_noSubmit) return;
        _isFighting = BattleManager.GetInstance().Exists();
        // Stays true once a battle was seen, which tells "over" from "not begun" below.
        _hasBegun |= _isFighting;
        // A unit that the server waits for comes first. The local fight is continued only when
        // there is none and this game is not merely a viewer.
        if (MirrorBattleClient.InBattle && MirrorBattleClient.NextUnitToCommand is { Length: > 0 } key && BattleUnitId.Lookup(key) is { } unit) Command(unit);
        else if (_isFighting && !BattleManager.ViewerMode) FightHere(BattleManager.instance);
        if (GameTime.Real - _lastLogAt > StatusPause)
        {
            _lastLogAt = GameTime.Real;
            Say($"t={GameTime.Real - _startedAt:0}s Gate={MirrorBattleGate.Active} Viewer={BattleManager.ViewerMode} 在战斗={MirrorBattleClient.InBattle} 轮次={MirrorBattleClient.Turn} "
                + $"事件={MirrorBattleClient.EventsReceived} 已落档={MirrorBattleClient.SettlementApplied} 结束={MirrorBattleClient.Ended} 胜负={MirrorBattleClient.Winner}");
        }
        // Keeps the first moment after the battle, so the four seconds of AfterEnd run from there.
        if (_endedAt == 0 && _hasBegun && !_isFighting) _endedAt = GameTime.Real;
        // Counts from Boot, login and delays included, and is checked before the regular end: a
        // battle over at 238 seconds would finish at 242, but ends as a timeout just after 240.
        if (GameTime.Real - _startedAt > LongestRun) Finish("240s 超时", TimedOut);
        else if (_endedAt > 0 && GameTime.Real - _endedAt >= AfterEnd) Finish("战斗结束", 0);
    }

    void Command(Battler unit)
    {
        // Tries the wanted kind, then a plain attack, and falls back to a Fangyu command, so there
        // is something to submit for the unit.
        var command = BattleManager.TakeCommandOfKind(unit, _kind, 0, "") ?? BattleManager.TakeCommandOfKind(unit, "attack", 0, "") ?? BattleCommand.NewForFangyu(unit);
        // A key that finds no unit gives null, and null > 0 is false, so it is passed over like a
        // fallen enemy.
        var enemy = MirrorBattleClient.EnemyUnits.Select(BattleUnitId.Lookup).FirstOrDefault(enemy => enemy?.GetHp() > 0);
        if (enemy != null && command.originType != BattleCommanType.Fangyu) command.targets = [enemy];
        MirrorBattleProduct.SubmitFromUI(unit, command);
    }

    /// <summary>The server has gone, and the game fights on by itself.</summary>
    static void FightHere(BattleManager battle)
    {
        // Repeated on each tick, so player units that join later are marked too.
        foreach (var unit in battle.battlers) if (unit.battlerTeam == BattlerTeam.Player) battle.MarkAiTakeover(unit);
        // A waiting message goes before the menu. The menu is confirmed only outside a running
        // round and for a unit without an entry, so no unit is entered twice.
        if (BattleMsgPanel.GetInstance() is { NeedTipNow: true, IsAnimatingNow: false } message) message.PressEnter();
        else if (BattleMenuPanel.GetInstance() is { HasFocus: true, battler: { } waiting } && !battle._roundExecuting && !battle.HasEntry(waiting)) battle.AutoConfirm(waiting);
    }

    void Finish(string why, int exitCode)
    {
        On = false;
        // The invariant culture writes ELAPSED with a decimal point on any machine, and line ends
        // are always "\n". LOCAL_RESULT stays empty until a result exists.
        Switches.WriteResult(LogPrefix, $"mb-auto-{_user}.txt", string.Create(CultureInfo.InvariantCulture, $"""
            USER={_user}
            ROLE={_role}
            WHY={why}
            GATE_ACTIVE={MirrorBattleGate.Active}
            VIEWER={BattleManager.ViewerMode}
            IN_BATTLE={MirrorBattleClient.InBattle}
            ROOM={MirrorBattleGate.RoomKey}
            TURNS={MirrorBattleClient.TurnsSeen}
            EVENTS={MirrorBattleClient.EventsReceived}
            EVENTS_APPLIED={MirrorBattleClient.AppliedCount}
            VISUAL={MirrorBattleClient.VisualPlayed}
            ALLIES_INJECTED={MirrorBattleClient.AlliesInjected}
            SETTLED={MirrorBattleClient.SettlementApplied}
            SETTLE_ACK={MirrorBattleClient.SettledAckSent}
            GATE_SETTLED={MirrorBattleGate.Settled}
            WINNER={MirrorBattleClient.Winner}
            REWARD_EXP={MirrorBattleClient.RewardExp}
            REWARD_GOLD={MirrorBattleClient.RewardGold}
            LOCAL_RESULT={(BattleResult.Ended ? BattleResult.IsWin ? "win" : "loss" : "")}
            ELAPSED={GameTime.Real - _startedAt:0.0}

            """).ReplaceLineEndings("\n"));
        // Reached also when the file cannot be written, because WriteResult logs that failure
        // instead of throwing it.
        Host.Quit(exitCode);
    }
}
