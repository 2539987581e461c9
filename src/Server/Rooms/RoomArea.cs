namespace Vantor.Server;

/// <summary>
/// Rooms in which a team fights. The host's game runs the battle, the guest's follows it; the server opens and ends the room, and passes on what
/// they tell each other.
/// </summary>
sealed class RoomArea
{
    const int Notice = 9402, FramePush = 9403;
    const int MateIsFaster = 1361;
    /// <summary>These frames the server reads or sends itself; all others are the games' own.</summary>
    const int BattleEnded = 12, YouAreHost = 18, MateLost = 19, MateBack = 20, YouAreGuest = 21;
    const int OnMap = 0, InBattle = 1;
    /// <summary>So long after an invitation the invited player may meet an enemy of his own and not know of it yet.</summary>
    static readonly TimeSpan Claim = TimeSpan.FromSeconds(5);
    /// <summary>A host whose line is lost for longer is no host any more.</summary>
    static readonly TimeSpan HostPatience = TimeSpan.FromSeconds(10);

    sealed class Room(long id, Player host)
    {
        public long Id => id;
        public Player Host = host;
        public Player? Guest;
        public DateTime? HostLostAt;
        public readonly DateTime Since = GameTime.UtcNow;
        /// <summary>The guest looks at the end for as long as he likes.</summary>
        public bool HasEnded;
    }

    readonly Zone _zone;
    readonly PresenceArea _places;
    readonly TeamArea _teams;
    /// <summary>By account, of the host and of the guest.</summary>
    readonly Dictionary<long, Room> _rooms = [];
    /// <summary>How the last battle of each guest ended. He may have missed it, and the host be gone or already meet the next enemies.</summary>
    readonly Dictionary<long, BattleFrameMsg> _ends = [];

    /// <summary>Everybody in it has to know what the others' things can do.</summary>
    public event Action<long, IReadOnlyCollection<Player>>? Opened;
    /// <summary>This account runs its team's battle from now on.</summary>
    public event Action<long>? HandedOver;

    public RoomArea(Zone zone, PresenceArea places, TeamArea teams)
    {
        (_zone, _places, _teams) = (zone, places, teams);
        zone.Lost += Lose;
        zone.Returned += Return;
    }

    /// <summary>Each battle has a room, also that of a lone player.</summary>
    [Op(29)]
    public BattleRoomDto Open(Player player)
    {
        if (_rooms.GetValueOrDefault(player.Account) is { HasEnded: false } called && called.Host.Account != player.Account && GameTime.UtcNow - called.Since < Claim)
            throw new Refusal("队友正在开战", MateIsFaster);
        var near = _teams.MatesNear(player).Where(mate => IsFree(mate, player)).ToArray();
        Leave(player);

        var room = _rooms[player.Account] = new(_zone.Store.Count("battle room"), player) { Guest = near.FirstOrDefault() };
        if (room.Guest != null) _rooms[room.Guest.Account] = room;
        Player[] members = room.Guest == null ? [player] : [player, room.Guest];
        var host = Describe(player);
        _zone.Push(room.Guest?.Line, Notice, new BattlePushMsg { action = BattlePushMsg.Invited, roomId = room.Id, text = "", member = host });
        _zone.Push(near.Skip(1), Notice, new BattlePushMsg { action = BattlePushMsg.Note, text = "队伍战斗只能两人参加", member = host });
        Opened?.Invoke(room.Id, members);
        return new() { goldSourceId = GoldSource(room.Id), roomId = room.Id, hostId = player.Account, members = [.. members.Select(Describe)] };
    }

    /// <summary>Whoever still watches the end of the asker's last battle comes along to the next.</summary>
    bool IsFree(Player mate, Player asker) => _rooms.GetValueOrDefault(mate.Account) is { } room ? room.Host.Account == asker.Account : _places.Of(mate.Account)?.state != InBattle;

    /// <summary>Names the gold of a room's battle, also after its end.</summary>
    public static string GoldSource(long room) => room.ToString("x32");

    static RoomMemberDto Describe(Player player) => new() { accountId = player.Account, name = player.Name };

    /// <summary>Without a room's number, whatever room he is in.</summary>
    [Op(30, Answered = false)]
    public void End(Player player, BattleEndMsg end)
    {
        if (end.roomId != 0 && _rooms.GetValueOrDefault(player.Account)?.Id != end.roomId) return;
        Leave(player);
        // His game says so a moment later, and a mate may meet the next enemies before that.
        if (_places.Of(player.Account) is { } place) place.state = OnMap;
    }

    void Leave(Player player)
    {
        if (!_rooms.Remove(player.Account, out var room)) return;
        if (room.Host.Account != player.Account)
        {
            RunArea.Forget(_zone, player.Account);
            TellMate(room, player, MateLost);
            room.Guest = null;
        }
        else if (room.Guest is { } guest && !room.HasEnded)
        {
            _rooms.Remove(guest.Account);
            _zone.Push(_zone.LineOf(guest.Account), Notice, Over(room.Id));
        }
    }

    static BattlePushMsg Over(long room) => new() { action = BattlePushMsg.Over, roomId = room, text = "队友的战斗已经结束" };

    // ---- Lost lines. Nobody waits for the commands of somebody who is gone ----
    void Lose(Player player)
    {
        if (_rooms.GetValueOrDefault(player.Account) is not { } room) return;
        if (room.Host.Account == player.Account) room.HostLostAt = GameTime.UtcNow;
        TellMate(room, player, MateLost);
    }

    void Return(Player player, bool hasRestarted)
    {
        if (_rooms.GetValueOrDefault(player.Account) is not { HasEnded: false } room) return;
        if (room.Host.Account == player.Account)
        {
            room.HostLostAt = null;
            // His battle has gone with his game, and only the guest still has it.
            if (hasRestarted && !HandOver(room)) { Leave(player); return; }
        }
        if (room.Host.Account != player.Account)
        {
            // His place there comes first. His game asks whether he could go on alone before it hears of it.
            if (hasRestarted && _zone.LineOf(room.Host.Account) != null) RunArea.Forget(_zone, player.Account);
            Send(player, room, YouAreGuest, $"{room.Id}|{room.Host.Account}");
        }
        TellMate(room, player, MateBack);
    }

    /// <summary>The guest runs the battle from now on. False when there is none.</summary>
    bool HandOver(Room room)
    {
        if (room.Guest is not { } guest || _zone.LineOf(guest.Account) == null) return false;
        (room.Host, room.Guest, room.HostLostAt) = (guest, room.Host, null);
        RunArea.Forget(_zone, room.Guest.Account);
        HandedOver?.Invoke(guest.Account);
        Send(guest, room, YouAreHost, room.Guest.Account.ToString());
        return true;
    }

    void TellMate(Room room, Player player, int type)
    {
        if (room.HasEnded) return;
        var mate = room.Host.Account == player.Account ? room.Guest : room.Host;
        if (mate != null) Send(mate, room, type, player.Account.ToString());
    }

    void Send(Player to, Room room, int type, string data) => Pass(to, new() { roomId = room.Id, type = type, data = data });

    /// <summary>A guest speaks every few seconds, so it shows here that there is no host or no room any more.</summary>
    [Op(31, IsLong = true)]
    public void ToHost(Player player, BattleFrameMsg frame)
    {
        if (_ends.GetValueOrDefault(player.Account) is { } end && end.roomId == frame.roomId) Pass(player, end);
        else if (RoomFor(player, frame) is not { } room) _zone.Push(player.Line, Notice, Over(frame.roomId));
        else if (room.Guest?.Account != player.Account || IsServersWord(frame)) { }
        else if (room.HostLostAt is { } lost && GameTime.UtcNow - lost >= HostPatience) HandOver(room);
        else Pass(room.Host, frame);
    }

    [Op(32, Answered = false, IsLong = true)]
    public void ToGuest(Player player, BattleFrameMsg frame)
    {
        if (RoomFor(player, frame) is not { Guest: { } guest } room || room.Host.Account != player.Account || IsServersWord(frame)) return;
        if (frame.type == BattleEnded)
        {
            // Told again, it is none of the host's numbered frames any more.
            _ends[guest.Account] = new() { roomId = frame.roomId, type = frame.type, data = frame.data };
            room.HasEnded = true;
            RunArea.Forget(_zone, guest.Account);
        }
        Pass(guest, frame);
    }

    /// <summary>No player may tell another that he is host now, or that his mate is gone.</summary>
    static bool IsServersWord(BattleFrameMsg frame) => frame.type is YouAreHost or MateLost or MateBack or YouAreGuest;

    Room? RoomFor(Player sender, BattleFrameMsg frame) => _rooms.GetValueOrDefault(sender.Account) is { } room && room.Id == frame.roomId ? room : null;

    /// <summary>He may have come back on another line since the room was opened.</summary>
    void Pass(Player to, BattleFrameMsg frame) => _zone.Push(_zone.LineOf(to.Account), FramePush, frame);
}
