namespace Vantor;

/// <summary>The party of another player takes its places: beside one's own, or against it.</summary>
public sealed partial class BattleManager
{
    const float RemoteColumnX = 1.6f, RemoteColumnStep = 1.2f, RemoteUnitGap = 1.5f;
    const int MostOnSide = 8;
    const string RemotePrefix = "Remote_";

    /// <summary>Members of other players who are here already: account and member id.</summary>
    public readonly HashSet<string> _injectedRemoteKeys = [];
    /// <summary>Somebody else's people fight here too, or have fallen here.</summary>
    public bool HasOtherPlayers => _injectedRemoteKeys.Count > 0;

    /// <summary>True when at least one member stands there, now or since an earlier call. A dead one is drawn, but does not fight.</summary>
    /// <param name="spJson">A saved team.</param>
    /// <param name="side">0 is the party's.</param>
    public bool InjectRemoteTeam(string spJson, long remoteAcc, int side)
    {
        if (spJson == "") return Fail("快照为空");
        var owner = CloudSaveSerializer.DeserializeSave(spJson);
        if (owner.actors is not { Count: > 0 }) return Fail("反序列化空");
        if (battlerParent.Find("PlayerGroup") is not { ChildCount: > 0 } party) return Fail("PlayerGroup 不存在/空");
        ActorStat[] members = [.. owner.actors.OfType<ActorStat>().Take(MostMembers)];
        if (members.Length == 0) return Fail("远程快照里一个角色都没有");

        var team = (BattlerTeam)side;
        var group = party;
        if (team == BattlerTeam.Enemy)
        {
            group = battlerParent.Find("EnemyGroup") ?? battlerParent.Add(new Entity("EnemyGroup"));
            if (BattleRules.LocalArena) EquipmentDevourOnline.ApplyArenaProgress(owner, spJson);
        }
        int before = battlers.Count(unit => unit.battlerTeam == BattlerTeam.Player && unit.actorStat != null);
        int room = team == BattlerTeam.Enemy ? MostMembers : MostOnSide - before, placed = 0;
        foreach (var (index, member) in members.Take(room).Index())
        {
            if (!_injectedRemoteKeys.Add($"{remoteAcc}:{member.id}")) continue;
            placed++;
            var place = team == BattlerTeam.Enemy ? GetRemoteEnemyInitPos(index, members.Length) : GetRemotePlayerInitPos(index, members.Length);
            AddRemoteUnit(group, member, owner, remoteAcc, team, place, index, index + before);
        }
        if (room < 1) return false;
        BattleMenuPanel.instance.Init();
        Log.Info($"[TeamBattle] Inject 完成 acc={remoteAcc} 注入数={placed}");
        return true;

        bool Fail(string why)
        {
            Log.Warning($"[TeamBattle] Inject 失败：{why}（acc={remoteAcc} len={spJson.Length}）");
            return false;
        }
    }

    void AddRemoteUnit(Entity group, ActorStat member, SavePlayer owner, long account, BattlerTeam team, Vector2 at, int row, int sort)
    {
        var place = PartyPlaceBlueprint(row);
        place.Name = RemotePrefix + member.id;
        group.Add(place);
        place.Position = new(at, 0);
        place.Show();
        var unit = place.Need<Battler>();
        unit.battlerTeam = team;
        unit.InitForRemotePlayer(member, sort, owner);
        TeamBattleClient.RegisterUnit(unit, account);
        if (member.hp < 1) return;
        battlers.Add(unit);
        BattleUnitId.RegisterRemoteControlled(unit);
    }

    // ---- Whoever of the story helps the host ----
    /// <summary>None while nobody helps.</summary>
    Battler? _ally;

    public void TellAlly()
    {
        if (_ally is not { actorStat: { } member } ally || SaveManager.GetSavePlayer() is not { } save) return;
        TeamBattleClient.BroadcastAct(ally, "ally", CloudSaveSerializer.SerializeTeamSnapshot(new() { actors = [member], tanks = ally.tankStat is { } tank ? [tank] : [], nameDic = save.nameDic }));
    }

    /// <summary>He stands behind the host's party, which moves up for him.</summary>
    /// <param name="spJson">A saved team with him alone.</param>
    public void AddHostsAlly(string spJson, long account)
    {
        var owner = CloudSaveSerializer.DeserializeSave(spJson);
        if (owner.actors is not [{ } member, ..] || battlerParent.Find("PlayerGroup") is not { } party || !_injectedRemoteKeys.Add($"{account}:{member.id}")) return;
        Entity[] mates = [.. party.Children.ToArray().Where(place => place.Name.StartsWith(RemotePrefix, StringComparison.Ordinal))];
        foreach (var (index, mate) in mates.Index()) mate.Need<Battler>().TakePlace(new(GetRemotePlayerInitPos(index, mates.Length + 1), 0));
        AddRemoteUnit(party, member, owner, account, BattlerTeam.Player, GetRemotePlayerInitPos(mates.Length, mates.Length + 1), mates.Length, battlers.Count);
        AudioSEManager.instance.OnTankMove();
    }

    /// <summary>Vehicles are wide: every second one stands a little further to the left.</summary>
    public Vector2 GetRemotePlayerInitPos(int index, int remoteCount) => new(RemoteColumnX - index % 2 * RemoteColumnStep, RemoteRow(index, remoteCount));
    public Vector2 GetRemoteEnemyInitPos(int index, int remoteCount) =>
        new(enemyGroupPos.X + RuntimeEnemyGroup.LeftColumnLocalX(remoteCount) - index % 2 * RemoteColumnStep, RemoteRow(index, remoteCount));

    /// <summary>One below the other, around the middle of one's own party.</summary>
    float RemoteRow(int index, int count)
    {
        count = Math.Max(count, 1);
        float middle = (GetPlayerInitPos(0).Y + GetPlayerInitPos(Math.Max(0, playerInitCount - 1)).Y) / 2;
        return middle + ((count - 1) * 0.5f - Math.Clamp(index, 0, count - 1)) * RemoteUnitGap;
    }
}
