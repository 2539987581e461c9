namespace Vantor;

/// <summary>
/// Maps, and the ways from one to another. A map is named by its location id; a way ends at an anchor, an object tagged "TP_END" that
/// bears the anchor's id.
/// </summary>
public sealed partial class GameManager
{
    /// <summary>People on the map stand a little in front of its things.</summary>
    const float LeaderDepth = -1;

    /// <summary>False when the party stays where it is.</summary>
    public bool OnTP(string locId, string tpId, bool needFadeIn)
    {
        if (_tpBusy && GameTime.Real - _tpBusyAt < TpBusyTimeoutSec)
        {
            Log.Warning($"[地图] 上一次切图还没走完（{_tpBusyTarget}），忽略这次重复请求：{locId}/{tpId}");
            return false;
        }
        if (!CanArrive(locId, tpId)) return false;

        (_tpBusy, _tpBusyAt, _tpBusyTarget) = (true, GameTime.Real, $"{locId}/{tpId}");
        string facing = Leader?.directionRecord ?? "Down";
        Leader?.SwitchMoveable(false);
        if (needFadeIn) BlackPanel.GetInstance()!.FadeInFast(Change); else Change();
        return true;

        void Change()
        {
            try { HandleTpCommon(locId, tpId, facing); }
            finally { _tpBusy = false; }
        }
    }

    public void OnTP(TpsiteControl tpsiteControl)
    {
        AudioSEManager.instance.OnPlayerTp();
        OnTP(tpsiteControl.locId, tpsiteControl.tpId, true);
    }

    /// <summary>Asked before the screen goes dark: a way that leads nowhere leaves the player where he is.</summary>
    bool CanArrive(string locId, string tpId)
    {
        var template = PrefabUtil.GetGameSceneObj(locId);
        if (template == null) { SayMapIsMissing(locId); return false; }
        // A town that is built from its layout makes its anchors only then, and knows which ones.
        if (template.Get<DovrinTownMap>() is { } town)
        {
            try { town.ValidateForArrival(tpId); return true; }
            catch (Exception error) { Log.Error("[地图] 入口校验失败，保留当前地图：" + error.Message); return false; }
        }
        if (MapAnchors.Of(template).Any(anchor => anchor.Name == tpId)) return true;
        if (FindAnchor(Scenes.ByTag(MapAnchors.Tag), tpId) != null && GetSceneActive()?.Name == locId) return true;
        Log.Error("TP_END not found!  tpId：" + tpId);
        return false;
    }

    static Entity? FindAnchor(IEnumerable<Entity> among, string tpId) => among.FirstOrDefault(found => found.Name == tpId && found.Tag == MapAnchors.Tag);

    static void SayMapIsMissing(string locId) => Log.Error(
        $"[地图] 取不到地图 prefab：{locId}（热更地址存在={AssetService.IsLocationValidSafe(locId)} 资源就绪={AssetService.Ready}）" +
        "⇒ **保持当前地图不动**，先别切（查：资源包是否就绪 / 这张图有没有被打进包）");

    /// <summary>The change itself, behind the black cover.</summary>
    /// <param name="dr">The way the leader faces.</param>
    public void HandleTpCommon(string locId, string tpId, string dr)
    {
        var template = PrefabUtil.GetGameSceneObj(locId);
        bool downloaded = AssetService.IsLocationValidSafe(locId);
        Log.Info($"[地图] 切图 locId={locId} tp={tpId} 资源就绪={AssetService.Ready} 热更地址存在={downloaded} 版本={AssetService.PackageVersion} 取到={template?.Name ?? "null"}");
        if (template == null)
        {
            SayMapIsMissing(locId);
            EnsureWorldMoveable("切图失败（取不到地图 prefab）");
            ShowWorldAgain();
            return;
        }
        if (AssetService.Ready && !AssetService.IsEmpty && !downloaded)
            Log.Warning($"[地图] {locId} 在热更包里**没有这个地址** ⇒ 这次用的是**内置**那份；若这张图本来有热更覆盖件（砂原/大地图/白帆港C/猎人协会/村庄/珊瑚村/砂原文博），玩家看到的就是旧版地图 —— 多半是资源包没发全/版本对不上 ✗");

        var before = player.Exists() ? player.Position : default;
        var leader = MakeLeader(before);
        leader.directionRecord = dr;
        leader.iceEndFlag = true;
        isFrozenStep = false;

        if (GetSceneActive() is { } old && (old.Name != locId || SolanChapterRuntime.RequiresSceneReload(old, locId)))
        {
            OnChangeGameSceneDeleteTempObj();
            old.Destroy();
            var map = BuildMap(locId);
            SaveManager.GetSavePlayer()!.OnArriveTown(map.Get<GameSceneControl>()?.townId ?? "");
            OnChangeGameSceneCreateStopTank();
            UpdateTankWall();
        }

        if (ArrivalOn(GetSceneActive(), tpId) is { } anchor) player!.Position = new(anchor.Position.X, anchor.Position.Y, LeaderDepth);
        else Log.Error("TP_END not found!  tpId：" + tpId);
        Arrive();
        BlackPanel.GetInstance()!.FadeOutFast(() => leader.moveable = !_tpBusy);
    }

    /// <summary>Makes the leader anew at another place of the same map.</summary>
    public void OnTPSameScene(Vector3 targetPos, string? dr)
    {
        string facing = string.IsNullOrEmpty(dr) ? Leader?.directionRecord ?? "Down" : dr;
        var leader = MakeLeader(new(targetPos.X, targetPos.Y, LeaderDepth));
        leader.directionRecord = facing;
        Arrive();
        SameScreenAgent.ResetReportedCell();
        leader.moveable = true;
    }

    /// <summary>A new leader who knows the present map, hidden and locked until he has his place. The old one is gone.</summary>
    PlayerContorlNew MakeLeader(Vector3 place)
    {
        if (player.Exists()) player.Destroy();
        // Shown first and hidden then: a copy that starts hidden would not be ready for what follows.
        player = (PrefabUtil.GetPlayerObj() ?? throw new InvalidOperationException("no template Prefab/Player")).Copy(World);
        player.Hide();
        player.Position = place;
        SetCameraFollow(player);
        var leader = player.Need<PlayerContorlNew>();
        leader.moveable = false;
        if (GetSceneActive() is { } map) leader.InitOnNewGameSceneLoad(map);
        return leader;
    }

    /// <summary>Makes a map the present one and lets the leader know it.</summary>
    Entity BuildMap(string locId, Entity? template = null)
    {
        template ??= PrefabUtil.GetGameSceneObj(locId) ?? throw new InvalidOperationException("no map " + locId);
        var map = template.Copy(gameSceneRoot);
        AddEntrances(map);
        activeGameSceneId = map.Name = locId;
        var drawn = gameSceneCamera.Need<CameraFollow>().map = MapSurroundings.Measure(map);
        gameSceneCamera.Need<WorldCamera>().ViewHeight = MapSurroundings.ViewHeight(drawn);
        MapSurroundings.Add(map);
        Leader?.InitOnNewGameSceneLoad(map);
        ChangeBgmOnChangeGameScene(template, restart: false);
        return map;
    }

    /// <summary>Some entrances are added to a map when it is made.</summary>
    public static void AddEntrances(Entity map)
    {
        GuanghuanWorldEntrance.Ensure(map);
        DovrinWorldEntrance.Ensure(map);
    }

    /// <summary>The leader has his place: he shows, and the party lines up behind him.</summary>
    void Arrive()
    {
        var save = SaveManager.GetSavePlayer()!;
        Leader!.Init(save.GetTeamOrderList()[0]);
        player!.Show();
        RebuildTeamFollowers();
        StandOnParkedTanks();
        LoginSanityCheck.RunOnce();
        SolanChapterAccess.RecordTownArrival(save, activeGameSceneId);
        SolanChapterRuntime.OnPlayerArrived(player!.Position);
        // A booth has begun to show the arrival; without one nobody does.
        Event_TpComputerSite.TELEPORTING = false;
        AutoSaveController.KeepSoon(this);
    }

    static Entity? ArrivalOn(Entity? map, string tpId)
    {
        var anchors = Scenes.ByTag(MapAnchors.Tag);
        return FindAnchor(anchors.Where(anchor => IsInside(anchor, map)), tpId) ?? FindAnchor(anchors, tpId);
    }

    static bool IsInside(Entity entity, Entity? root)
    {
        for (var above = entity.Parent; above != null; above = above.Parent) if (above == root) return true;
        return false;
    }

    static void ShowWorldAgain()
    {
        if (BlackPanel.GetInstance() is { } cover && cover.Entity.Shown) cover.FadeOutFast(() => { });
    }

    /// <summary>None while the world is hidden.</summary>
    public Entity? GetSceneActive() => gameSceneRoot.FirstShownChild;
    public void OnChangeGameSceneDeleteTempObj()
    {
        foreach (var old in tempGameObjRoot.Children.ToArray()) old.Destroy();
    }

    /// <summary>Names a thing on the present map for good: event flags are kept under it.</summary>
    public string GetEventId(Entity eventObj) => $"{GetSceneActive()?.Name}-{eventObj.Name}";

    /// <summary>The encounter area under the leader: the highest of several, the oldest of equal ones.</summary>
    public AreaConfig? GetAreaConfigNow()
    {
        AreaConfig? highest = null;
        if (!player.Exists()) return null;
        foreach (var shape in Space.At(player.Position))
            if (shape.Layer == MapLayer.Encounter && shape.Get<AreaConfig>() is { } area && (highest == null || area.sort > highest.sort)) highest = area;
        return highest;
    }

    /// <summary>The town, else the area; empty for neither.</summary>
    public string GetMenuAddress() =>
        GetSceneActive()?.Get<GameSceneControl>()?.townId is { Length: > 0 } town ? StringUtil.GetNameById(town) : GetAreaConfigNow()?.areaName ?? "";

    /// <summary>Factor on all prices of the present town; renown lowers it.</summary>
    public float GetActiveTownConsumeRate() => TownRenown() switch { >= 1 => 0.8f, >= 0.5f => 0.9f, _ => 1 };
    /// <summary>The renown in the present town is full.</summary>
    public bool GetActiveTownIfUnlockHide() => TownRenown() >= 1;

    /// <summary>Share of the most that the present town gives; 0 outside towns.</summary>
    float TownRenown()
    {
        string town = GetGameSceneContorl()?.townId ?? "";
        if (town == "" || !DataUtil.renownConfigDic.TryGetValue(town, out var config)) return 0;
        return (float)SaveManager.GetSavePlayer()!.GetRenownValue(town) / config.maxValue;
    }

    /// <summary>Lays an item where the leader stands.</summary>
    public void OnCreateMapItemAfterBattle(string getItemId, string affixId, int enemyLevel, int enemyLegend)
    {
        if (LayOut("MapItemAfterBattle", player!.Position)?.Get<Event_MapItemAfterBattle>() is not { } dropped) return;
        (dropped.getItemId, dropped.affixId, dropped.enemyLevel, dropped.enemyLegend) = (getItemId, affixId, enemyLevel, enemyLegend);
    }

    public void OnCreateMapMine(int damage, Vector3 originPos)
    {
        var place = TransformUtil.GetRandomMapMinePos(originPos);
        if (place != Vector3.Zero && LayOut("MapMine", place)?.Get<Event_MapMine>() is { } mine) mine.damage = damage;
    }

    Entity? LayOut(string eventObject, Vector3 place)
    {
        var laid = PrefabUtil.GetSceneObj(eventObject)?.Copy(tempGameObjRoot);
        if (laid != null) laid.Position = place;
        return laid;
    }
}
