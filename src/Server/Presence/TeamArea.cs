/*
 * Keeps teams of at most two, read from the store once and then held in memory. Invite may make a
 * team of one, which only memory knows; Answer adds the second member and stores it, and Leave
 * dissolves it. Events from the zone and PresenceArea tell mates who has gone and come back, while
 * MatesNear and CallToBattle choose who fights along.
 */
namespace Vantor.Server;

/// <summary>Who travels together, until one of them leaves.</summary>
sealed class TeamArea
{
    const int News = 9503, BattleServer = 9410;
    const int Invited = 1, Joined = 2, Left = 3;
    /// <summary>A battle has room for two.</summary>
    const int Size = 2;
    /// <summary>In cells.</summary>
    const float Range = 20;

    /// <summary>The first leads.</summary>
    sealed class Team
    {
        public long id;
        /// <summary>
        /// Those asked have not answered yet; Answer takes them out, so each invitation counts
        /// once.
        /// </summary>
        public List<long> members = [], asked = [];
    }

    readonly Zone _zone;
    readonly PresenceArea _places;
    /// <summary>Those whose mates have read that they are away.</summary>
    readonly HashSet<long> _away = [];
    /// <summary>
    /// Null until Teams is first read. After that the store is not asked again, so a change has to
    /// be made in both.
    /// </summary>
    Dictionary<long, Team>? _teams;

    public TeamArea(Zone zone, PresenceArea places)
    {
        (_zone, _places) = (zone, places);
        places.Forgotten += player =>
        {
            // Add is false for someone already away, so mates read it once.
            if (_away.Add(player.Account)) TellMates(player, Left, $"「{player.Name}」下线了，队伍还在。");
        };
        zone.Returned += (player, _) =>
        {
            // Whoever returns before he was forgotten is not in the set, and his mates hear of
            // neither.
            if (_away.Remove(player.Account)) TellMates(player, Joined, $"「{player.Name}」回来了");
        };
    }

    /// <summary>The store is read within operations only.</summary>
    Dictionary<long, Team> Teams => _teams ??= _zone.Store.All<Team>(0).ToDictionary(team => team.id);

    /// <summary>
    /// Relies on an account being in one team at most, which Answer keeps by calling Leave before
    /// it adds.
    /// </summary>
    Team? Of(long account) => Teams.Values.FirstOrDefault(team => team.members.Contains(account));

    /// <summary>The others of his team who are online, and near enough to fight along.</summary>
    public IEnumerable<Player> MatesNear(Player player) => Of(player.Account)?.members
        .Where(account => account != player.Account && Distance(player.Account, account) <= Range)
        .Select(account => _zone.Players.GetValueOrDefault(account)).Where(mate => mate?.Line != null).Select(mate => mate!) ?? [];

    /// <summary>With himself; nobody without a team.</summary>
    public long[] MembersOf(long account) => [.. Of(account)?.members ?? []];

    [Op(26)]
    public TeamStateResult State(Player player)
    {
        if (Of(player.Account) is not { } team) return new() { members = [] };
        return new() { teamId = team.id, members = [.. team.members.Select(account => Describe(player.Account, account, team))] };
    }

    TeamMemberDto Describe(long asker, long account, Team team)
    {
        // A player who has lost his line still has a place for a while, but is shown without one.
        var place = _zone.LineOf(account) == null ? null : _places.Of(account);
        // From (0, 0) to (12, 16) is 20, which is still in range. An endless distance goes out as
        // -1, and inRange asks for the line too, since the place outlasts it.
        float distance = Distance(asker, account);
        return new()
        {
            accountId = account, name = _zone.NameOf(account), isLeader = team.members[0] == account ? 1 : 0, locId = place?.locId ?? "", x = place?.x ?? 0, y = place?.y ?? 0,
            distance = float.IsFinite(distance) ? distance : -1, inRange = distance <= Range && _zone.LineOf(account) != null ? 1 : 0,
        };
    }

    /// <summary>Endless between two maps.</summary>
    float Distance(long one, long other) => _places.Of(one) is { } here && _places.Of(other) is { } there && here.locId == there.locId
        ? MathF.Sqrt((here.x - there.x) * (here.x - there.x) + (here.y - there.y) * (here.y - there.y)) : float.PositiveInfinity;

    [Op(330)]
    public void Invite(Player player, NetRawReq ask)
    {
        string name = Json.Read<TeamInviteReq>(ask.data!).targetName!.Trim();
        if (_zone.Named(name) is not { Line: not null } wanted) throw new Refusal($"「{name}」不在线");
        if (wanted == player) throw new Refusal("不能邀请自己");
        // Whoever has only asked others is still alone.
        if (Of(wanted.Account) is { members.Count: > 1 }) throw new Refusal($"「{name}」已经有队伍了");
        if (Of(player.Account) is not { } team)
        {
            // Not stored yet: a team of one is gone after a restart. Until then Of finds it, and
            // further invitations use the same team.
            team = new() { id = _zone.Store.Count("team"), members = [player.Account] };
            Teams[team.id] = team;
        }
        if (team.members.Count >= Size) throw new Refusal("队伍已经满了");
        // Inviting again sends the push again but lists the account once.
        if (!team.asked.Contains(wanted.Account)) team.asked.Add(wanted.Account);
        _zone.Push(wanted.Line, News, new TeamPushMsg { action = Invited, teamId = team.id, text = "", inviterName = player.Name });
    }

    [Op(331)]
    public void Answer(Player player, NetRawReq ask)
    {
        var answer = Json.Read<TeamRespondReq>(ask.data!);
        // Remove checks the invitation and uses it up in one step, so a second answer is refused.
        if (Teams.GetValueOrDefault(answer.teamId) is not { } team || !team.asked.Remove(player.Account)) throw new Refusal("这个邀请已经失效");
        if (!answer.accept) { Tell(team, Left, $"「{player.Name}」没有接受邀请"); return; }
        // Several may be asked while one place is free: the first to accept gets it, and the next
        // is refused here.
        if (team.members.Count >= Size) throw new Refusal("队伍已经满了");
        // Ends the team he was in, also one of his own that only has invitations out; otherwise Of
        // could find him in two.
        Leave(player);
        team.members.Add(player.Account);
        // Teams belong to no single account, so they lie under 0, where Teams reads them and Leave
        // removes them.
        _zone.Store.Put(0, team, team.id.ToString());
        Tell(team, Joined, $"「{player.Name}」加入了队伍");
    }

    /// <summary>Nobody is a team alone.</summary>
    [Op(332)]
    public void Leave(Player player)
    {
        if (Of(player.Account) is not { } team) return;
        // Told before he is taken out, so he gets the message as well.
        if (team.members.Count > 1) Tell(team, Left, $"「{player.Name}」离开了队伍");
        team.members.Remove(player.Account);
        // With a Size of two, at most one is left here, so the team ends for the other too.
        if (team.members.Count >= 2) return;
        Teams.Remove(team.id);
        _zone.Store.Remove<Team>(0, team.id.ToString());
    }

    /// <summary>Calls the team to a battle on a battle server; without a team, everybody.</summary>
    [Op(56)]
    public ServerBattleOpenResult CallToBattle(Player player, ServerBattleOpenReq ask)
    {
        var team = Of(player.Account)?.members;
        // Without a team the comparison is null != false, which is true, so everybody online is
        // called. With one, only members pass, however far away. One mate called makes
        // expectPlayers 2, as the caller counts too.
        Player[] called = [.. _zone.Players.Values.Where(other => other != player && other.Line != null && team?.Contains(other.Account) != false)];
        _zone.Push(called, BattleServer, new ServerBattleInvitePushMsg
        {
            battleId = ask.battleId, enemyGroup = ask.enemyGroup, seed = ask.seed, isBoss = ask.isBoss, expectPlayers = called.Length + 1, host = "", hostName = player.Name,
        });
        return new() { pushed = called.Length };
    }

    void Tell(Team team, int action, string text) => Tell(team, team.members, action, text);
    void TellMates(Player player, int action, string text)
    {
        if (Of(player.Account) is { } team) Tell(team, team.members.Where(account => account != player.Account), action, text);
    }
    /// <summary>
    /// Members whom the zone does not know come out as null, and OfType drops them.
    /// </summary>
    void Tell(Team team, IEnumerable<long> members, int action, string text) =>
        _zone.Push(members.Select(_zone.Players.GetValueOrDefault).OfType<Player>(), News, new TeamPushMsg { action = action, teamId = team.id, text = text, inviterName = "" });
}
