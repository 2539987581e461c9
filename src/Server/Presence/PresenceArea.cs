namespace Vantor.Server;

/// <summary>Who stands where, and who sees whom. Nothing of it is stored: after a restart everybody reports anew.</summary>
sealed class PresenceArea
{
    const int Push = 9200, NoPlace = 1309;
    const string Outdated = "位置已过期";
    /// <summary>More than any party has.</summary>
    const int MostFollowers = 12;
    const int Here = 1, Moved = 2, Changed = 3, Gone = 4, Left = 5;
    /// <summary>Whoever has lost his connection stands there for a while.</summary>
    static readonly TimeSpan Farewell = TimeSpan.FromSeconds(30);

    readonly Zone _zone;
    readonly Dictionary<long, ScenePlayerInfo> _places = [];
    readonly Queue<(DateTime When, Player Player)> _lost = [];

    public PresenceArea(Zone zone)
    {
        _zone = zone;
        zone.Lost += player =>
        {
            if (_places.TryGetValue(player.Account, out var place)) Tell(player, Left, place);
            _lost.Enqueue((GameTime.UtcNow + Farewell, player));
        };
        zone.Beaten += ForgetTheLost;
        zone.Renamed += player =>
        {
            if (!_places.TryGetValue(player.Account, out var place)) return;
            (place.name, place.titleId) = (player.Name, TitleOf(player.Account));
            Tell(player, Changed, place);
        };
    }

    public Func<long, string> TitleOf = _ => "";

    /// <summary>Somebody has lost his connection and has not come back in time.</summary>
    public event Action<Player>? Forgotten;

    public ScenePlayerInfo? Of(long account) => _places.GetValueOrDefault(account);

    /// <summary>A map, or another place on it than the next cell. Gives those who are there.</summary>
    [Op(12)]
    public EnterSceneResult Enter(Player player, EnterSceneReq ask)
    {
        Check(ask.x + ask.y);
        if (_places.TryGetValue(player.Account, out var old) && old.locId != ask.locId) Tell(player, Gone, old);
        var place = _places[player.Account] = new()
        {
            accountId = player.Account, name = player.Name, titleId = TitleOf(player.Account), locId = ask.locId, x = ask.x, y = ask.y, dir = ask.dir, state = ask.state,
            vehicleId = ask.vehicleId, unitId = ask.unitId, followers = Seen(ask.followers!), skinId = ask.skinId,
        };
        Tell(player, Here, place);
        return new() { players = [.. Others(player, place).Select(other => _places[other.Account])] };
    }

    /// <summary>Steps may come late and twice.</summary>
    [Op(13)]
    public void Move(Player player, SceneMoveReq step)
    {
        if (!_places.TryGetValue(player.Account, out var place)) throw new Refusal(Outdated, NoPlace);
        Check(step.x + step.y + step.ts);
        if (step.seq <= place.seq) return;
        (place.x, place.y, place.dir, place.seq, place.ts, place.skinId) = (step.x, step.y, step.dir, step.seq, step.ts, step.skinId);
        Tell(player, Moved, place);
    }

    /// <summary>A number that is too large is read as an endless one, and nobody could be told of it.</summary>
    static void Check(float sum)
    {
        if (!float.IsFinite(sum)) throw new Refusal(Outdated, NoPlace);
    }

    /// <summary>Everybody on the map draws them.</summary>
    static FollowerWrap[] Seen(FollowerWrap?[] followers) => [.. followers.OfType<FollowerWrap>().Take(MostFollowers)];

    [Op(14, Answered = false)]
    public void Change(Player player, SceneStateReq state)
    {
        if (!_places.TryGetValue(player.Account, out var place)) return;
        (place.state, place.vehicleId, place.followers, place.skinId) = (state.state, state.vehicleId, Seen(state.followers!), state.skinId);
        Tell(player, Changed, place);
    }

    void ForgetTheLost()
    {
        while (_lost.TryPeek(out var first) && first.When < GameTime.UtcNow)
        {
            _lost.Dequeue();
            if (first.Player.Line == null && _zone.Players.GetValueOrDefault(first.Player.Account) == first.Player && _places.Remove(first.Player.Account, out var place))
            {
                Tell(first.Player, Gone, place);
                Forgotten?.Invoke(first.Player);
            }
        }
    }

    void Tell(Player player, int action, ScenePlayerInfo place) => _zone.Push(Others(player, place), Push, new ScenePushMsg { action = action, player = place });

    IEnumerable<Player> Others(Player player, ScenePlayerInfo place) =>
        _zone.Players.Values.Where(other => other != player && _places.GetValueOrDefault(other.Account)?.locId == place.locId);
}
