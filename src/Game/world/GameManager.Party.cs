namespace Vantor;

/// <summary>
/// The followers: the party in its order without the leader, then the towed tank. Each takes the cell that the one ahead has left.
/// </summary>
public sealed partial class GameManager
{
    /// <summary>Of the first follower; each next one is drawn behind it.</summary>
    const int FollowerOrder = 28;

    /// <summary>Makes them anew from the save.</summary>
    public void RebuildTeamFollowers()
    {
        RemoveFollowers();
        var save = SaveManager.GetSavePlayer()!;
        foreach (var member in save.GetTeamOrderList().Skip(1)) AddFollower(member.id, string.IsNullOrEmpty(member.tankId) ? null : member.tankId);
        if (!string.IsNullOrEmpty(save.qianyinTankId)) AddFollower(null, save.qianyinTankId);
        HeadNamePlate.AssignLocalTeam();
    }

    void RemoveFollowers()
    {
        foreach (var follower in teamFollower) if (follower.Exists()) follower.Destroy();
        teamFollower.Clear();
    }

    /// <summary>On the leader's cell; he walks out of it with the party.</summary>
    Entity? AddFollower(string? actorId, string? tankId)
    {
        if (teamFollowerPrefab == null) return null;
        var (ahead, order, _) = GetTeamFollowerLastMember();
        var follower = teamFollowerPrefab.Copy(World);
        follower.Position = player!.Position;
        follower.Need<TeamFollowerControl>().Init(ahead, actorId, tankId);
        if (follower.Child(0)?.Get<SpriteRenderer>() is { } picture) picture.Order = teamFollower.Count == 0 ? FollowerOrder : order - 1;
        teamFollower.Add(follower);
        return follower;
    }

    /// <summary>Before a house the tanks stand in the row in which the party has left them. It comes out into the same row, so that all can get on at once.</summary>
    void StandOnParkedTanks()
    {
        var save = SaveManager.GetSavePlayer()!;
        var parked = save.tanks.Where(tank => tank.locId == activeGameSceneId).Select(tank => new Vector2(tank.locX, tank.locY)).ToList();
        var ahead = new Vector2(player!.Position.X, player.Position.Y);
        if (!parked.Exists(tank => Vector2.Distance(tank, ahead) < 0.1f)) return;
        foreach (var (place, follower) in Followers.Index())
        {
            parked.RemoveAll(tank => Vector2.Distance(tank, ahead) < 0.1f);
            int next = place < save.GetHumanAliveCount() - 1 ? parked.FindIndex(tank => Vector2.Distance(tank, ahead) < 1.1f) : -1;
            if (next >= 0) ahead = parked[next];
            follower.ResetTrailPosition(new(ahead.X, ahead.Y, follower.Entity.Position.Z));
            follower.SwitchMoveable(false);
        }
    }

    IEnumerable<TeamFollowerControl> Followers => teamFollower.Where(follower => follower.Exists()).Select(follower => follower!.Get<TeamFollowerControl>()).OfType<TeamFollowerControl>();

    /// <summary>True when they differed from the save and were made anew.</summary>
    public bool EnsureTeamFollowers()
    {
        if (isPause) return false;
        if (!player.Exists() || teamFollowerPrefab == null || SaveManager.GetSavePlayer() is not { actors.Count: > 0 } save) return false;
        List<(string? Actor, string? Tank)> wanted = [.. save.GetTeamOrderList().Skip(1).Select(member => ((string?)member.id, member.tankId))];
        if (!string.IsNullOrEmpty(save.qianyinTankId)) wanted.Add((null, save.qianyinTankId));
        if (teamFollower.Count == wanted.Count && teamFollower.Zip(wanted).All(pair => Shows(pair.First, pair.Second))) return false;
        RebuildTeamFollowers();
        return true;

        static bool Shows(Entity? follower, (string? Actor, string? Tank) wanted) =>
            follower.Exists() && follower.Shown && follower.Get<TeamFollowerControl>() is { } bound
            && (bound.actorId ?? "") == (wanted.Actor ?? "") && (bound.tankId ?? "") == (wanted.Tank ?? "");
    }

    /// <summary>Everybody looks as the save says. True when a person lives.</summary>
    /// <param name="initPlayerPos">The leader walks on from where he stands.</param>
    public bool UpdateTeamWalk(bool initPlayerPos)
    {
        EnsureTeamFollowers();
        var save = SaveManager.GetSavePlayer()!;
        var party = save.GetTeamOrderList();
        if (party.Count > 0 && Leader is { } leader)
        {
            if (initPlayerPos) leader.Init(party[0]); else leader.InitWithNoPos(party[0]);
        }
        for (int i = 1; i < party.Count; i++)
        {
            if (teamFollower.ElementAtOrDefault(i - 1)?.Get<TeamFollowerControl>() is { } follower) follower.UpdateTankIdActorId(party[i].tankId, party[i].id);
            else Log.Warning($"[队伍] 跟随对象缺失（队伍 {party.Count} 人，跟随 {teamFollower.Count} 个），跳过 {party[i].id} 的跟随刷新；队伍与跟随链不同步（常见于全灭复活流程被打断）");
        }
        if (!string.IsNullOrEmpty(save.qianyinTankId))
        {
            if (teamFollower.LastOrDefault()?.Get<TeamFollowerControl>() is { } towed) towed.UpdateTankIdActorId(save.qianyinTankId, null);
            else Log.Warning("[队伍] 有牵引战车但跟随链是空的，跳过牵引刷新（队伍与跟随链不同步）");
        }
        return IsAlive();
    }

    /// <param name="oldPos">The cell that the leader leaves.</param>
    public void OnPlayerMove(Vector3 oldPos)
    {
        if (EnsureTeamFollowers()) return;
        foreach (var follower in Followers) oldPos = follower.MoveToPos(oldPos);
    }
    public void SwitchPlayerMove(bool v) { foreach (var follower in Followers) follower.SwitchMoveable(v); }
    public void OnPlayerMoveEnd() { foreach (var follower in Followers) follower.OnPlayerMoveEnd(); }
    public void UpdateTeamFollowMoveSpeed(float moveSpeed) { foreach (var follower in Followers) follower.moveSpeed = moveSpeed; }

    /// <summary>Everybody walks onto the leader.</summary>
    public void HandleTeamGather(bool isDownTwoStep, Action? onfinish)
    {
        var walking = Followers.ToList();
        int left = walking.Count;
        if (left == 0) { onfinish?.Invoke(); return; }
        // All ways are measured before the first one moves.
        var ways = walking.Select((follower, k) => follower.CalcTeamGatherMovements(k)).ToList();
        foreach (var (follower, way) in walking.Zip(ways))
        {
            if (isDownTwoStep && way[0] == MovementType.MoveDown) way.Add(MovementType.MoveDown);
            follower.HandleTeamGather(way, () => { if (--left == 0) onfinish?.Invoke(); });
        }
    }

    /// <summary>The leader was made anew.</summary>
    public void OnPlayerCreate()
    {
        RebuildTeamFollowers();
        LoginSanityCheck.RunOnce();
    }
}
