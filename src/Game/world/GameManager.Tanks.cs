/*
 * Moves tanks between three states, and with each change brings the save, the parked objects below
 * tempGameObjRoot and the chain of followers into line. The boarding panel's choices run through
 * Board, which writes each member's tank, lets OnUpdownTank swap pictures and parked objects, and
 * then settles the towing. Towing adds or removes a follower without an actor at the end of
 * teamFollower, and letting go ends in Park like getting off does. Routines that take time hold
 * the world meanwhile, which also keeps EnsureTeamFollowers from rebuilding the chain halfway.
 */
namespace Vantor;

/// <summary>Tanks on the map: ridden, parked, or towed behind the party. Save, objects and followers say the same.</summary>
public sealed partial class GameManager
{
    /// <summary>Choice of the boarding panel: on foot.</summary>
    const string NoTank = "no";

    /// <summary>
    /// Fetched from SaveManager at each use, and taken for present: the code here needs a loaded
    /// save.
    /// </summary>
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    // ---- Parked tanks ----

    /// <summary>Shows a parked tank; the save is the caller's.</summary>
    public void OnDownFromTank(Vector3 newpos, string tankId, string dipanId, string directionRecord)
    {
        // The old object goes first, so showing a tank again replaces it instead of leaving two
        // with one id.
        DeleteStopTank(tankId);
        if (PrefabUtil.GetStopTankObj()?.Copy(tempGameObjRoot) is not { } parked) return;
        parked.Position = newpos;
        parked.Need<StopTankContorl>().tankId = tankId;
        // With an unknown chassis the tank still stands there and keeps its id, but the picture of
        // the template stays.
        if (!DataUtil.tankConfigDic.TryGetValue(dipanId, out var chassis) || parked.Child(0)?.Get<SpriteRenderer>() is not { } picture) return;
        var frames = directionRecord switch { "Up" => chassis.spriteArrUp, "Left" => chassis.spriteArrLeft, "Right" => chassis.spriteArrRight, _ => chassis.spriteArrDown };
        picture.Sprite = frames.FirstOrDefault();
    }

    /// <summary>Parks a tank in the save and on the map.</summary>
    void Park(string tankId, Vector3 place, string facing)
    {
        OnDownFromTank(place, tankId, StringUtil.GetDipanIdByTankId(tankId) ?? "", facing);
        Save.OnDownFromTank(tankId, activeGameSceneId, place.X, place.Y, place.Z, facing);
    }

    public void DeleteStopTank(string? tankId)
    {
        // This guard matters: a child without StopTankContorl yields null below, so a null id
        // would match and destroy mines and dropped items too.
        if (string.IsNullOrEmpty(tankId)) return;
        // Walks over a copy, because destroying a child may change the list.
        foreach (var parked in tempGameObjRoot.Children.ToArray()) if (parked.Get<StopTankContorl>()?.tankId == tankId) parked.Destroy();
    }
    public void OnDeleteRentTank(string huanTankId) => DeleteStopTank(huanTankId);

    /// <summary>
    /// Puts back what the save has parked on the present map, so activeGameSceneId must already
    /// name that map when this is called.
    /// </summary>
    public void OnChangeGameSceneCreateStopTank()
    {
        foreach (var tank in Save.tanks)
            if (!string.IsNullOrEmpty(tank.locId) && tank.locId == activeGameSceneId)
                OnDownFromTank(new(tank.locX, tank.locY, 0), tank.id, tank.dipanId, tank.directionRecord ?? "Down");
    }

    /// <summary>The parked tanks that a member stands on.</summary>
    /// <param name="i">Place in the party's order.</param>
    public List<string> GetActorStepTank(int i)
    {
        List<string> tanks = [];
        if (MemberObject(i) is { } member)
            foreach (var shape in Space.At(member.Position)) if (shape.Layer == MapLayer.ParkedTank && shape.Get<StopTankContorl>() is { } parked) tanks.Add(parked.tankId);
        return tanks;
    }

    /// <summary>
    /// Party order counts the leader as 0, while teamFollower begins with the second member: place
    /// 2 is teamFollower[1]. A place past the end gives null.
    /// </summary>
    Entity? MemberObject(int i) => i == 0 ? player : teamFollower.ElementAtOrDefault(i - 1);

    /// <summary>A person stands where nobody may board.</summary>
    public bool IsOnTankWall()
    {
        var party = Save.GetTeamOrderList();
        for (int i = 0; i < party.Count; i++)
            if (DataUtil.TryGetActorConfig(party[i].id, out var config) && config.race == ActorRace.People && MemberObject(i) is { } member && TransformUtil.IsMoveToTankWall(member.Position))
                return true;
        return false;
    }

    /// <summary>Walls for tanks stop the party while somebody rides.</summary>
    public void UpdateTankWall()
    {
        // Written both ways, so one call closes or opens the walls. It has to run again after
        // riders or map have changed.
        bool riding = Save.actors.Exists(member => !string.IsNullOrEmpty(member.tankId));
        foreach (var wall in Scenes.ByTag("TankWall")) if (wall.Get<Shape>() is { } shape) shape.Solid = riding;
    }

    // ---- Getting on and off ----

    public void OnUpdownTank(int i, string tankId, string tankIdOld)
    {
        // The member's new tank must already be in the save, as Board sees to: the choice of music
        // below counts the riders there.
        if (tankId == tankIdOld) return;
        if (i == 0) SameScreenAgent.NotifyVehicleChange(tankId, tankIdOld);
        string facing = "Down";
        if (i == 0)
        {
            Leader!.UpdateWalkImage();
            facing = Leader.directionRecord;
        }
        else if (teamFollower.ElementAtOrDefault(i - 1)?.Get<TeamFollowerControl>() is { } follower)
        {
            follower.UpdateTankIdActorId(tankId == NoTank ? null : tankId, Save.GetTeamOrderList()[i].id);
            facing = follower.directionRecord;
        }

        // On foot, the old tank is parked where the member stands. On boarding, the parked object
        // vanishes and the save learns that the tank is taken.
        if (tankId == NoTank) Park(tankIdOld, (MemberObject(i) ?? player!).Position, facing);
        else
        {
            DeleteStopTank(tankId);
            Save.OnUpToTank(tankId, true);
        }
        // A map can have other music for riders. Without restart, a tune that is still the right
        // one plays on.
        ChangeBgmOnChangeGameScene(PrefabUtil.GetGameSceneObj(activeGameSceneId), restart: false);
    }

    public void HandleUpdownResult(List<(string newTankId, string oldTankId, int index)> toHandle, bool hasTankUpdown, string? tempQianyinTankRecordId, float waitTime) =>
        StartRoutine(Board(toHandle, hasTankUpdown, tempQianyinTankRecordId, waitTime));

    IEnumerable<Wait> Board(List<(string newTankId, string oldTankId, int index)> choices, bool anyChange, string? towRecord, float waitTime)
    {
        UpdownPanel.GetInstance()?.Close();
        MenuPanel.GetInstance()?.Close();
        // Lasts across the waits until the routine ends.
        using var hold = Hold();
        var party = Save.GetTeamOrderList();
        foreach (var (tank, old, index) in choices)
        {
            party[index].tankId = tank is "" or NoTank ? "" : tank;
            OnUpdownTank(index, tank, old);
        }
        if (anyChange) AudioSEManager.instance.OnUpdownTank();
        yield return Wait.Seconds(waitTime);

        // Both flags are taken before anything changes, so the sound below compares the wish with
        // the state before it. Wanted and already towed, or neither, changes nothing.
        bool wantsTow = UpdownPanel.GetInstance()?.hasQianyin == true, tows = !string.IsNullOrEmpty(Save.qianyinTankId);
        if (!wantsTow && tows) QianyinOff(Save.qianyinTankId!);
        if (wantsTow && !tows) QianyinOn(Save.qianyinTankId = Save.qianyinTankRecordId ?? "");
        if (wantsTow != tows) AudioSEManager.instance.OnQianyin();

        UpdateTankWall();
        // Comes after the towing, because QianyinOn writes this record itself and would overwrite
        // the caller's value.
        Save.qianyinTankRecordId = towRecord;
        Save.UpdateQianyinTankOriginIds();
        // Last, since it judges the tanks that the members ride by now.
        UpdateTankMoveLimit();
    }

    /// <summary>Everybody gets off, and a towed tank is left behind. For while somebody rides.</summary>
    public void DoAllActorDownTank()
    {
        // Goes through the boarding panel as if the player had confirmed there; its data must be
        // filled before the key press. Without a panel nothing happens.
        if (UpdownPanel.GetInstance() is not { } panel) return;
        panel.InitData();
        panel.OnPressEnter(0.1f);
    }

    /// <summary>A member has lost his tank in battle.</summary>
    public void OnSomeoneDropTank(string actorId, string tankId)
    {
        // The leader is not among the followers, so for him the search below finds nobody and the
        // method ends there.
        if (Leader?.actorStat?.id == actorId) Park(tankId, player!.Position, Leader.directionRecord);
        if (Followers.FirstOrDefault(follower => follower.actorId == actorId) is not { } dropped) return;
        dropped.UpdateTankIdActorId(null, actorId);
        Park(tankId, dropped.Entity.Position, dropped.directionRecord);
    }

    /// <summary>A new tank gets a name; a known one may be towed by whoever rides.</summary>
    public void OnPressAOnStopTank(Entity obj)
    {
        if (obj.Get<StopTankContorl>()?.tankId is not { Length: > 0 } tankId) return;
        // Tanks whose id begins with "taxi" skip the naming and are treated as known.
        if (!Save.nameDic.ContainsKey(tankId) && !tankId.StartsWith("taxi", StringComparison.Ordinal)) HandleNewTank(tankId);
        else if (Save.GetOnTankHumanNum() > 0) StartRoutine(AskQianyinCoroutine(tankId));
        else Tell($"有 {StringUtil.GetTankName(tankId)} \n{(FacesSomething ? "先走开一步，再说话或查看。" : "菜单里的「乘降」能上车。")}");
    }

    /// <summary>Whoever has just got off to talk, or to open a chest, stands on his tank, which takes the button.</summary>
    bool FacesSomething => TransformUtil.GetKeyAFaceObj(player!.Position + MathUtil.Way(Leader!.directionRecord)) != null;

    /// <summary>A narration.</summary>
    internal void Tell(string text, Action? then = null) => AsidePanel.instance.Open(text, () => { }, () =>
    {
        // Closed before the next action runs, since that may open this same panel again, as the
        // offer to drop armour does; closing afterwards would take the new text away.
        AsidePanel.instance.Close();
        then?.Invoke();
    }, true);

    /// <summary>A question with two answers, beside the narration box.</summary>
    internal static void Ask(string question, int cursor, (string Text, Action? Action) first, (string Text, Action? Action) second)
    {
        YesNoPanel.instance.Open([Row(first), Row(second)], cursor, -160);
        AsidePanel.instance.Open(question, () => { }, () => { }, false);

        static ChoiceItem Row((string Text, Action? Action) answer) => new(answer.Text, () =>
        {
            YesNoPanel.instance.Close();
            AsidePanel.instance.Close();
            answer.Action?.Invoke();
        });
    }

    // ---- Towing (牵引) ----

    public IEnumerable<Wait> AskQianyinCoroutine(string tankId)
    {
        AudioSEManager.instance.OnCursorOK();
        // The hold covers only this wait. The panels opened below hold the world themselves.
        using (Hold()) yield return Wait.Seconds(0.1f);
        string name = StringUtil.GetTankName(tankId);
        // The towing starts only when the narration after the "yes" is closed, and a tank towed
        // until then is parked first.
        Ask($"有 {name} \n要牵引 {name} 吗？", 0, ("是", () => Tell($"{name} 被牵引了", () =>
        {
            if (!string.IsNullOrEmpty(Save.qianyinTankId)) QianyinOff(Save.qianyinTankId);
            QianyinOn(tankId);
            AudioSEManager.instance.OnQianyin();
        })), ("不是", null));
    }

    /// <summary>
    /// The empty actorId tells a towed tank from a member who rides. The result is a finished list,
    /// so callers may remove followers while they go through it.
    /// </summary>
    List<Entity> TowFollowers(string tankId) =>
        [.. Followers.Where(follower => follower.Entity.Shown && string.IsNullOrEmpty(follower.actorId) && follower.tankId == tankId).Select(follower => follower.Entity)];

    public void QianyinOn(string tankId)
    {
        // Refuses an empty id, a tank that the save does not have and one that a member rides.
        if (string.IsNullOrEmpty(tankId) || Save.GetTankStatById(tankId) == null || Save.actors.Exists(member => member.tankId == tankId)) return;
        var towed = TowFollowers(tankId);
        if (tankId == Save.qianyinTankId && towed.Count > 0)
        {
            // Already in tow: the first follower stays and only doubles go.
            foreach (var surplus in towed.Skip(1)) RemoveFollower(surplus);
        }
        else
        {
            // Must precede the new id, because QianyinOff ignores a tank that is not the one towed
            // in the save.
            if (!string.IsNullOrEmpty(Save.qianyinTankId) && Save.qianyinTankId != tankId) QianyinOff(Save.qianyinTankId);
            Save.qianyinTankId = Save.qianyinTankRecordId = tankId;
            Save.UpdateQianyinTankOriginIds();
            // Read before AddFollower, or the new follower would itself be the last. It starts on
            // the leader's cell and slides from there to this member.
            var (last, _, facing) = GetTeamFollowerLastMember();
            AddFollower(null, tankId);
            StartRoutine(OnAddTeamFollowerToMoveLastCoroutine(last!, facing));
        }
        DeleteStopTank(tankId);
        Save.OnUpToTank(tankId, false);
    }

    void RemoveFollower(Entity follower)
    {
        teamFollower.Remove(follower);
        follower.Destroy();
    }

    public void QianyinOff(string tankIdOld)
    {
        if (string.IsNullOrEmpty(tankIdOld) || tankIdOld != Save.qianyinTankId) return;
        var towed = TowFollowers(tankIdOld);
        Save.qianyinTankId = "";
        // A tank that is gone from the save cannot be parked; only the towing mark is cleared.
        if (Save.GetTankStatById(tankIdOld) == null) return;
        // Place and facing are taken before the follower is destroyed. Without a follower the tank
        // is left where the leader stands.
        var (place, facing) = towed.Count > 0
            ? (towed[0].Position, towed[0].Need<TeamFollowerControl>().directionRecord)
            : (player!.Position, Leader!.directionRecord);
        foreach (var follower in towed) RemoveFollower(follower);
        Park(tankIdOld, place, facing);
    }

    /// <summary>
    /// Falls back to the leader when nobody follows. AddFollower draws the next one a step behind
    /// the order given here: after 28 comes 27.
    /// </summary>
    public (Entity? member, int order, string directionRecord) GetTeamFollowerLastMember()
    {
        var last = teamFollower.LastOrDefault(follower => follower.Exists());
        return last?.Get<TeamFollowerControl>() is { } follower
            ? (last, follower.spriteRender?.Order ?? 0, follower.directionRecord)
            : (player, Leader?.spriteRender?.Order ?? 0, Leader?.directionRecord ?? "Down");
    }

    /// <summary>The newest follower slides into its place at the end of the party.</summary>
    public IEnumerable<Wait> OnAddTeamFollowerToMoveLastCoroutine(Entity faceteamer, string directionRecord)
    {
        // Takes whoever is last in the list, so it has to start right after AddFollower.
        if (teamFollower.LastOrDefault()?.Get<TeamFollowerControl>() is not { } added) yield break;
        using var hold = Hold();
        added.directionRecord = directionRecord;
        added.UpdateSprite();
        Vector3 from = added.Entity.Position, to = faceteamer.Position;
        // The slide takes about half a second of game time. With a Delta of 0.03, t grows by 0.06
        // and the last step drawn is 0.96, so the reset after the loop covers the rest.
        for (float t = 0; t <= 1; t += 2 * GameTime.Delta)
        {
            // If either one vanishes on the way, the slide stops and the hold ends with it.
            if (!added.Exists() || !added.Entity.Shown || !faceteamer.Exists()) yield break;
            added.Entity.Position = Vector3.Lerp(from, to, t);
            yield return Wait.PhysicsStep;
        }
        if (added.Exists()) added.ResetTrailPosition(to);
    }
}
