/*
 * Drives one battle after another as a state machine fed by the network. Run steps the game and
 * calls Tick, which handles the messages that have come and then lets Go test whether the current
 * stage is over. The usual path is Waiting, Loading, Commands, Fighting, Playback, then Commands
 * again or Receipts, and Leaving back to Waiting. The battle itself calls back through OpenRound
 * and Settle. Commands, Playback and Receipts have limits in real time, so a silent player cannot
 * hold them up for ever.
 */
namespace VantorMirrorBattle;

/// <summary>
/// The game itself fights for others: no window, no player, one battle at a time. The first team to come is the party here, the others stand beside it.
/// Whoever does not choose in time, or has gone, has his commands chosen.
/// </summary>
public sealed class BattleServer : IDisposable
{
    const string LogPrefix = "[MB-SERVER] ", Place = "砂原酒吧";
    const double PlayersPatience = 60, PlaybackPatience = 60, ReceiptPatience = 10, WorldPatience = 30;
    const int TurnMs = 40_000, RestMs = 20, Won = 1, Lost = 2;

    enum Stage { Waiting, Loading, Commands, Fighting, Playback, Receipts, Leaving }

    sealed class Guest(PacketLine line)
    {
        public readonly PacketLine Line = line;
        public JoinBattleMsg Join;
        public TeamSnapshotMsg Team;
        public SavePlayer? Save;
        public Battler[] Units = [];
        public int Played;
        public bool HasReceipt;
    }

    /// <summary>None in a game that somebody plays.</summary>
    public static BattleServer? Instance { get; private set; }
    public static bool IsRunning => Instance != null;

    readonly BattleSocket _socket;
    /// <summary>
    /// The lines that were let in. They stay after the battle until they end, and a known line
    /// cannot join again, so another battle needs a new connection.
    /// </summary>
    readonly Dictionary<PacketLine, Guest> _callers = [];
    /// <summary>
    /// The first is the party whose save is loaded. A guest whose line ends during a battle stays
    /// here, because his units go on fighting.
    /// </summary>
    readonly List<Guest> _guests = [];
    readonly Dictionary<string, SubmitCommandMsg> _orders = [];
    readonly Dictionary<Battler, int> _hpBefore = [];
    string[] _expected = [];
    Stage _stage;
    double _stageAt;
    string _room = "";
    int _battleId, _turn;
    /// <summary>The last one to have been asked for a battle, or to have been left for another.</summary>
    GameManager? _usedWorld;
    BattleManager? _battle;
    /// <summary>None until the battle is decided.</summary>
    bool? _isWon;

    public BattleServer(int port)
    {
        _socket = new(port);
        Instance = this;
        Log.Info($"{LogPrefix}等待组队战斗，端口 {port}");
    }

    /// <summary>Until the program is ended.</summary>
    public static void Run(int port)
    {
        Dice.Seed(Random.Shared.Next());
        GameStart.Prepare();
        DataUtil.InitData();
        using var server = new BattleServer(port);
        while (Host.ExitCode == null)
        {
            Host.Step(GameTime.Step);
            server.Tick();
            if (server._stage is not (Stage.Loading or Stage.Fighting)) Thread.Sleep(RestMs);
        }
    }

    public void Dispose()
    {
        _socket.Dispose();
        Instance = null;
    }

    void Enter(Stage stage) => (_stage, _stageAt) = (stage, GameTime.Real);
    bool IsLate(double patience) => GameTime.Real - _stageAt > patience;
    IEnumerable<Guest> Present => _guests.Where(guest => !guest.Line.HasEnded);
    static void Send(Guest guest, object message) => guest.Line.Send(Wire.Write(message));
    void SendAll(object message) { foreach (var guest in Present) Send(guest, message); }

    public void Tick()
    {
        _socket.Tick();
        // Whatever Wire.Read or Handle throws ends only the line that sent the message; the others
        // and the battle go on.
        foreach (var line in _socket.Lines)
            while (line.TryTake(out byte[] bytes))
                try { Handle(line, Wire.Read(bytes)); }
                catch (Exception error)
                {
                    Log.Warning($"{LogPrefix}消息无效，断开：{error.Message}");
                    line.End();
                }
        // On current .NET, Dictionary.Remove does not break a running enumeration; adding would.
        foreach (var line in _callers.Keys) if (line.HasEnded) _callers.Remove(line);
        // Tested before Go, because All is true for an empty Present and would count as everybody
        // being ready.
        if (_stage != Stage.Waiting && _stage != Stage.Leaving && !Present.Any()) Leave("玩家都已离开");
        Go();
    }

    void Go()
    {
        switch (_stage)
        {
            case Stage.Waiting:
                _guests.RemoveAll(guest => guest.Line.HasEnded);
                // The first guest's expectPlayers counts. If he expects three and two have come
                // with their teams, the battle starts once more than 60 seconds have passed since
                // the first arrival, when Welcome restarted the clock.
                if (_guests.Count > 0 && _guests.TrueForAll(guest => guest.Save != null) && (_guests.Count >= _guests[0].Join.expectPlayers || IsLate(PlayersPatience))) Load();
                break;
            case Stage.Loading when IsLate(WorldPatience): Leave("战斗没有开始"); break;
            case Stage.Loading when GameManager.GetInstance() is { isPause: false } world && world != _usedWorld && world.player.Exists(): Begin(world); break;
            // The party has escaped.
            case Stage.Fighting when !_battle.Exists() || _battle._battleEndStarted: Settle(false); break;
            // All is true for an empty _expected, so a round in which no unit is asked starts at
            // once.
            case Stage.Commands when _expected.All(_orders.ContainsKey) || IsLate(TurnMs / 1000.0): Fight(); break;
            case Stage.Playback when Present.All(guest => guest.Played >= _turn) || IsLate(PlaybackPatience):
                if (_isWon is { } won) End(won); else OpenWindow();
                break;
            case Stage.Receipts when Present.All(guest => guest.HasReceipt) || IsLate(ReceiptPatience): Leave("结算完毕"); break;
            case Stage.Leaving when GameManager.GetInstance() is not { } world || !world.BattleSceneBusy():
                _guests.Clear();
                _battle = null;
                Enter(Stage.Waiting);
                break;
        }
    }

    // ---- Before the battle ----

    void Handle(PacketLine line, object message)
    {
        var guest = _callers.GetValueOrDefault(line);
        switch (message)
        {
            case JoinBattleMsg join when guest == null: Welcome(line, join); break;
            case TeamSnapshotMsg team when guest is { Save: null } && _stage == Stage.Waiting:
                var save = CloudSaveSerializer.DeserializeSave(TeamSnapshotZip.Unpack(team.teamJson ?? ""));
                // Thrown before Save is set, so Tick ends the line and Load does not get an empty
                // party.
                if (save.actors is not { Count: > 0 }) throw new InvalidDataException("队伍为空");
                (guest.Team, guest.Save) = (team, save);
                break;
            case SubmitCommandMsg order when guest != null && _stage == Stage.Commands && order.turn == _turn: Take(guest, order); break;
            case TurnPlayedMsg played when guest != null: guest.Played = played.turn; break;
            case BattleSettledAckMsg when guest != null: guest.HasReceipt = true; break;
        }
    }

    void Welcome(PacketLine line, JoinBattleMsg join)
    {
        string room = join.roomKey ?? "";
        // An empty server takes any room. After that only the same room gets in, up to the first
        // guest's number, and each account once. A refused line is not kept in _callers, so it may
        // ask again.
        bool isFree = _stage == Stage.Waiting && (_guests.Count == 0 || room == _room && _guests.Count < _guests[0].Join.expectPlayers)
            && !_guests.Exists(other => other.Join.accountId == join.accountId);
        var guest = new Guest(line) { Join = join };
        if (isFree)
        {
            if (_guests.Count == 0) { _room = room; Enter(Stage.Waiting); }
            _guests.Add(guest);
            _callers[line] = guest;
        }
        Send(guest, new JoinBattleReplyMsg { ok = isFree, reason = isFree ? "" : "战斗服正忙", roomKey = room, players = _guests.Count, expectPlayers = join.expectPlayers });
    }

    void Load()
    {
        Enter(Stage.Loading);
        (_turn, _isWon) = (0, null);
        // Gold is paid once for each battle, so no number comes again, not even after a new start.
        _battleId = Math.Max(_battleId + 1, (int)(GameTime.UtcNow - new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc)).TotalSeconds);
        SaveManager.New(0);
        var save = SaveManager.instance!.savePlayer = _guests[0].Save!;
        (save.locId, save.locX, save.locY) = (Place, 2.5f, 2.5f);
        save.UpdateEventStat(SC_GameStart.Played, 1);
        BattleParam.UpdatePos("", 0, 0);
        // Until the new scene stands, GetInstance may still give this old world, and Go must not
        // begin a battle in it.
        _usedWorld = GameManager.GetInstance();
        Scenes.Load(SceneID.Game);
    }

    /// <summary>As soon as the party stands on its map.</summary>
    void Begin(GameManager world)
    {
        // Marks the new world as used, or Go would begin the battle again at each tick until the
        // first round opens.
        _usedWorld = world;
        string group = _guests[0].Team.enemyGroup ?? "";
        if (!HotfixBridge.StartBattleByEnemyGroup(group, isBoss: false, "battle-server")) Leave("找不到敌群 " + group);
    }

    // ---- Rounds ----

    /// <summary>The battle has come to its next round.</summary>
    public void OpenRound(BattleManager battle)
    {
        // A battle not seen before is introduced and opens its first window. For a known one this
        // call means that a round is over, so its result is sent; the next window waits for
        // Playback.
        if (_battle != battle) { _battle = battle; Introduce(battle); OpenWindow(); }
        else Tell();
    }

    void Introduce(BattleManager battle)
    {
        foreach (var guest in _guests)
        {
            // Injected units are taken to stand at the end of the list: with 7 units there, a
            // mate's two are at 7 and 8. The first guest comes before any injection, so the player
            // units found then are his.
            int before = battle.battlers.Count;
            if (guest != _guests[0]) battle.InjectRemoteTeam(TeamSnapshotZip.Unpack(guest.Team.teamJson!), guest.Join.accountId, (int)BattlerTeam.Player);
            guest.Units = [.. (guest == _guests[0] ? battle.battlers : battle.battlers.Skip(before)).Where(unit => unit.battlerTeam == BattlerTeam.Player)];
        }
        // Has to follow the injection, so that the mates' units have their keys too before the
        // roster is written.
        BattleUnitId.AssignAll(battle.battlers, "战斗服");
        var enemies = battle.battlers.FindAll(unit => unit.battlerTeam == BattlerTeam.Enemy);
        WireUnitRoster[] roster =
        [
            .. _guests.SelectMany(guest => guest.Units.Select((unit, at) => new WireUnitRoster { unitId = BattleUnitId.KeyOf(unit), accountId = guest.Join.accountId, teamIndex = at, name = guest.Join.displayName })),
            .. enemies.Select((unit, at) => new WireUnitRoster { unitId = BattleUnitId.KeyOf(unit), teamIndex = at, side = 1 }),
        ];
        var units = _guests.SelectMany(guest => guest.Units).ToArray();
        foreach (var guest in Present)
            Send(guest, new BattleStartMsg
            {
                battleId = _battleId, seed = _guests[0].Team.seed, mode = "coop", unitIds = [.. units.Select(BattleUnitId.KeyOf)], unitNames = [.. units.Select(unit => unit.GetBattlerName())],
                enemyUnits = [.. enemies.Select(BattleUnitId.KeyOf)], yourUnitId = BattleUnitId.KeyOf(guest.Units.FirstOrDefault()), turnDeadlineMs = TurnMs, roomKey = _room,
                enemyGroup = _guests[0].Team.enemyGroup, isBoss = BattleParam.isBoss, roster = roster, enemyCount = enemies.Count,
                allies = [.. _guests.Select(other => new WireAllyTeam { accountId = other.Join.accountId, name = other.Join.displayName, teamJson = other.Team.teamJson })],
            });
        Log.Info($"{LogPrefix}开战 battle={_battleId} 房={_room} 队伍={_guests.Count} 单位={units.Length} 敌人={enemies.Count}");
    }

    void OpenWindow()
    {
        Enter(Stage.Commands);
        _turn++;
        _orders.Clear();
        // Fallen units and those of guests who have gone are not waited for; Fight has commands
        // chosen for the living ones among them.
        _expected = [.. Present.SelectMany(guest => guest.Units).Where(unit => unit.GetHp() > 0).Select(BattleUnitId.KeyOf)];
        SendAll(new TurnStartMsg { turn = _turn, expectedUnits = _expected, deadlineMs = TurnMs });
    }

    void Take(Guest guest, SubmitCommandMsg order)
    {
        string key = order.unitId ?? "";
        // TryAdd comes last, so only a wanted key of the guest's own unit is stored, and the first
        // order for a unit stands.
        if (!_expected.Contains(key) || !Array.Exists(guest.Units, unit => BattleUnitId.KeyOf(unit) == key) || !_orders.TryAdd(key, order)) return;
        SendAll(new TurnProgressMsg { turn = _turn, submitted = [.. _orders.Keys], expected = _expected });
    }

    void Fight()
    {
        // Set before the battle moves on, since Tell sends nothing in any other stage.
        Enter(Stage.Fighting);
        var battle = _battle!;
        BattleEventLog.Clear();
        _hpBefore.Clear();
        foreach (var unit in battle.battlers) _hpBefore[unit] = unit.GetHp();
        foreach (var unit in battle.battlers.FindAll(unit => unit.battlerTeam == BattlerTeam.Player && unit.GetHp() > 0))
        {
            bool isGiven = _orders.TryGetValue(BattleUnitId.KeyOf(unit), out var order)
                && battle.ApplyPlayerCommand(unit, order.actionId, order.actionKind, order.targetUnitId, order.actionKey);
            // Reached when no order came or when ApplyPlayerCommand refuses it, for instance
            // because a unit is told to mount while already in its tank.
            if (!isGiven) battle.AutoConfirm(unit, driveFlow: false);
        }
        battle.OnPlayerOkAllCommand();
    }

    /// <summary>What the round has done, to everybody.</summary>
    void Tell()
    {
        // A round is sent once: the stage is Playback afterwards, so a second call through Settle
        // or OpenRound sends nothing.
        if (_stage != Stage.Fighting) return;
        var events = BattleEventLog.Snapshot();
        // Brings the report in line with the real HP where the log does not. A unit last told at
        // 60 that now has 75 gets a Heal event with hpAfter 75. Heal serves for a lower value too,
        // as ApplyServerEvent just writes hpAfter. One that fell from above 0 gets a Death event
        // instead.
        foreach (var (unit, before) in _hpBefore)
        {
            string key = BattleUnitId.KeyOf(unit);
            int hp = Math.Max(0, unit.GetHp()), last = events.FindLastIndex(e => e.toUnit == key && e.kind is BattleEventKind.Damage or BattleEventKind.Heal);
            int told = last >= 0 ? events[last].hpAfter : before;
            if (hp == 0 && before > 0) events.Add(new() { kind = BattleEventKind.Death, toUnit = key });
            else if (hp != told) events.Add(new() { kind = BattleEventKind.Heal, toUnit = key, hpAfter = hp });
        }
        SendAll(new TurnResolveMsg
        {
            turn = _turn, eventCount = events.Count, resultText = $"第 {_turn} 回合",
            events = [.. events.Select(e => new WireBattleEvent
            {
                kind = (int)e.kind, turn = _turn, fromUnit = e.fromUnit, toUnit = e.toUnit, value = e.value, hpAfter = e.hpAfter, isCrit = e.isCrit, isShieldBroken = e.isShieldBroken,
                isPartBreak = e.isPartBreak, note = e.note, actionKind = e.actionKind, actionId = e.actionId,
            })],
        });
        Enter(Stage.Playback);
    }

    // ---- The end ----

    /// <summary>One side has fallen.</summary>
    public void Settle(bool isWin)
    {
        // Go reads this only after Playback, so the players see the last round before they hear
        // the result.
        _isWon = isWin;
        Tell();
    }

    void End(bool isWon)
    {
        // Each guest present gets the same full exp, gold and drops; a lost battle gives none. A
        // drop is written the way ServerDrop.Parse reads it: "id,2,1,5,0" is two of a legend item
        // with enemy level 5, and "|" stands between drops.
        SendAll(new BattleOverMsg
        {
            battleId = _battleId, winner = isWon ? Won : Lost, reason = isWon ? "敌人全灭" : "全体阵亡", exp = isWon ? BattleParam.exp : 0, gold = isWon ? BattleParam.gold : 0,
            dropsText = !isWon ? "" : string.Join('|', BattleParam.getItems.Select(drop => $"{drop.Key},{drop.Value.num},{(drop.Value.isLegend ? 1 : 0)},{drop.Value.enemyLevel},{drop.Value.enemyLegend}")),
        });
        Enter(Stage.Receipts);
    }

    void Leave(string why)
    {
        Log.Info($"{LogPrefix}{why}");
        // The stage changes first, so if ending the battle leads back to OpenRound or Settle, Tell
        // stays silent.
        Enter(Stage.Leaving);
        if (_battle.Exists()) _battle.OnBattleEnd(isAlive: true, isWin: false);
    }
}
