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
    const int BattleEnded = 12, MateLost = 19;
    const int InBattle = 1;
    /// <summary>So long after an invitation the invited player may meet an enemy of his own and not know of it yet.</summary>
    static readonly TimeSpan Claim = TimeSpan.FromSeconds(5);

    sealed class Room(long id, Player host)
    {
        public long Id => id;
        public Player Host => host;
        public Player? Guest;
        public readonly DateTime Since = GameTime.UtcNow;
        /// <summary>The guest knows how the battle has ended, and looks at it for as long as he likes.</summary>
        public bool HasEnded;
    }

    readonly Zone _zone;
    readonly PresenceArea _places;
    readonly TeamArea _teams;
    /// <summary>By account, of the host and of the guest.</summary>
    readonly Dictionary<long, Room> _rooms = [];

    /// <summary>Everybody in it has to know what the others' things can do.</summary>
    public event Action<long, IReadOnlyCollection<Player>>? Opened;

    public RoomArea(Zone zone, PresenceArea places, TeamArea teams)
    {
        (_zone, _places, _teams) = (zone, places, teams);
        zone.Lost += player => { if (_rooms.GetValueOrDefault(player.Account) is { } room) TellLost(room, player.Account); };
    }

    /// <summary>Each battle has a room, also that of a lone player.</summary>
    [Op(29)]
    public BattleRoomDto Open(Player player)
    {
        if (_rooms.GetValueOrDefault(player.Account) is { HasEnded: false } called && called.Host.Account != player.Account && GameTime.UtcNow - called.Since < Claim)
            throw new Refusal("队友正在开战", MateIsFaster);
        var near = _teams.MatesNear(player).Where(mate => IsFree(mate, player)).ToArray();
        Leave(player);

        var room = _rooms[player.Account] = new(_zone.Store.Next("battle room"), player) { Guest = near.FirstOrDefault() };
        if (room.Guest != null) _rooms[room.Guest.Account] = room;
        Player[] members = room.Guest == null ? [player] : [player, room.Guest];
        var host = Describe(player);
        _zone.Push(room.Guest?.Line, Notice, new BattlePushMsg { action = BattlePushMsg.Invited, roomId = room.Id, text = "", member = host });
        _zone.Push(near.Skip(1), Notice, new BattlePushMsg { action = BattlePushMsg.Note, text = "队伍战斗只能两人参加", member = host });
        Opened?.Invoke(room.Id, members);
        return new() { goldSourceId = $"room-{room.Id}", roomId = room.Id, hostId = player.Account, members = [.. members.Select(Describe)] };
    }

    /// <summary>Whoever still watches the end of the asker's last battle comes along to the next.</summary>
    bool IsFree(Player mate, Player asker) => _rooms.GetValueOrDefault(mate.Account) is { } room ? room.Host.Account == asker.Account : _places.Of(mate.Account)?.state != InBattle;

    static RoomMemberDto Describe(Player player) => new() { accountId = player.Account, name = player.Name };

    /// <summary>Without a room's number, whatever room he is in.</summary>
    [Op(30, Answered = false)]
    public void End(Player player, BattleEndMsg end)
    {
        if (end.roomId == 0 || _rooms.GetValueOrDefault(player.Account)?.Id == end.roomId) Leave(player);
    }

    void Leave(Player player)
    {
        if (!_rooms.Remove(player.Account, out var room)) return;
        if (room.Host.Account != player.Account)
        {
            TellLost(room, player.Account);
            room.Guest = null;
        }
        else if (room.Guest is { } guest && !room.HasEnded)
        {
            _rooms.Remove(guest.Account);
            _zone.Push(guest.Line, Notice, new BattlePushMsg { action = BattlePushMsg.Over, roomId = room.Id, text = "队友的战斗已经结束", member = Describe(player) });
        }
    }

    /// <summary>Else the host would wait for his commands.</summary>
    void TellLost(Room room, long account)
    {
        if (room.Guest?.Account != account || room.HasEnded) return;
        _zone.Push(_zone.Players.GetValueOrDefault(room.Host.Account)?.Line, FramePush, new BattleFrameMsg { roomId = room.Id, type = MateLost, data = account.ToString() });
    }

    [Op(31)]
    public void ToHost(Player player, BattleFrameMsg frame)
    {
        if (RoomFor(player, frame) is { } room && room.Guest?.Account == player.Account) Pass(room.Host, frame);
    }

    [Op(32, Answered = false)]
    public void ToGuest(Player player, BattleFrameMsg frame)
    {
        if (RoomFor(player, frame) is not { Guest: { } guest } room || room.Host.Account != player.Account) return;
        if (frame.type == BattleEnded) room.HasEnded = true;
        Pass(guest, frame);
    }

    Room? RoomFor(Player sender, BattleFrameMsg frame) => _rooms.GetValueOrDefault(sender.Account) is { } room && room.Id == frame.roomId ? room : null;

    /// <summary>He may have come back on another line since the room was opened.</summary>
    void Pass(Player to, BattleFrameMsg frame) => _zone.Push(_zone.Players.GetValueOrDefault(to.Account)?.Line, FramePush, frame);
}
