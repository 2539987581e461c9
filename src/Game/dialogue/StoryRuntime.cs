namespace Vantor;

/// <summary>
/// What stories do on the map: find and show things, park tanks and take them back, save. Whatever fails is logged, and the story goes on.
/// </summary>
public static class StoryRuntime
{
    static SavePlayer? Save => SaveManager.GetSavePlayer();
    static GameManager? World => GameManager.GetInstance();

    // ---- Things on the map ----

    /// <summary>Shown things first, then hidden ones of the map, of its parked tanks and finds, and of the leader.</summary>
    public static Entity? FindObj(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        return Scenes.FindShown(name) ?? (World is { } world ? FindIn(world.gameSceneRoot, name) ?? FindIn(world.tempGameObjRoot, name) ?? FindIn(world.player, name) : null);
    }

    public static Entity? FindIn(Entity? root, string name)
    {
        if (!root.Exists()) return null;
        if (root.Name == name) return root;
        foreach (var child in root.Children) if (FindIn(child, name) is { } found) return found;
        return null;
    }

    public static bool TryGetObjPos(string? name, out float x, out float y)
    {
        var found = FindObj(name);
        (x, y) = found == null ? (0, 0) : (found.Position.X, found.Position.Y);
        return found != null;
    }

    public static bool SetObjActiveByName(string? name, bool on) => Guarded("显示/隐藏异常", () =>
    {
        if (string.IsNullOrEmpty(name)) return Refuse("显示/隐藏失败：名字为空");
        if (FindObj(name) is not { } found) return Refuse("显示/隐藏失败：找不到对象 " + name);
        found.On = on;
        return Tell($"{(on ? "显示" : "隐藏")}对象：{name}");
    });

    /// <param name="folder">Of the template; "Prefab/EventObj" when empty.</param>
    /// <param name="talkId">What the person says, if it is one.</param>
    public static bool SpawnMapObj(string? folder, string? id, float x, float y, string? objName, string? talkId, bool active) => Guarded("生成对象异常", () =>
    {
        if (string.IsNullOrEmpty(id)) return Refuse("生成对象失败：id 为空");
        string place = folder?.Trim() is { Length: > 0 } given ? given : "Prefab/EventObj";
        if ((HotRes.LoadPrefab(place, id) ?? PrefabUtil.GetSceneObj(id)) is not { } template) return Refuse($"生成对象失败：找不到 prefab {place}/{id}");
        if (World is not { } world) return false;
        // It comes to life when it stands in its place and knows what to say.
        var made = template.Copy(world.tempGameObjRoot, hidden: true);
        if (!string.IsNullOrEmpty(objName)) made.Name = objName;
        made.Position = new(SnapToCellCenter(x), SnapToCellCenter(y), made.Position.Z);
        if (!string.IsNullOrEmpty(talkId))
        {
            if (made.GetAll<NpcControl>().FirstOrDefault() is { } person) person.talkId = talkId;
            else Log.Warning("[StoryRuntime] 生成物没有 NpcControl，talkId 注入失败：" + id);
        }
        made.On = active;
        return Tell($"生成对象 {made.Name}（{place}/{id}）@ {made.Position.X},{made.Position.Y}");
    });

    // ---- Tanks ----

    public static TankStat? FindTankByDipan(string? chassisId) => string.IsNullOrEmpty(chassisId) ? null : Save?.tanks.Find(tank => tank.dipanId == chassisId);
    public static bool HasTank(string? chassisId) => FindTankByDipan(chassisId) != null;

    /// <summary>A new tank of the player, parked on the present map.</summary>
    /// <param name="named">It counts as his own at once; else he takes and names it there.</param>
    public static bool SpawnTankOnMap(string? chassisId, float x, float y, string? dir, bool named) => Guarded("生成战车异常", () =>
    {
        if (string.IsNullOrEmpty(chassisId)) return Refuse("生成战车失败：底盘 id 为空");
        if (!DataUtil.TryGetTankConfig(chassisId, out _))
            return Refuse($"生成战车失败：没有这个底盘配置 {chassisId}（新底盘要先注册：内置 Resources/Prefab/TankConfig 或 HotConfig.configs.tanks）");
        if (Save is not { } save || World is not { } world) return false;

        var tank = new TankStat(chassisId, idRandom: true);
        var place = new Vector3(SnapToCellCenter(x), SnapToCellCenter(y), 0);
        save.tanks.Add(tank);
        save.OnDownFromTank(tank.id, world.activeGameSceneId, place.X, place.Y, 0, NormDir(dir));
        if (named) EnsureTankName(tank.id, chassisId);
        world.OnDownFromTank(place, tank.id, chassisId, tank.directionRecord);
        SaveNow();
        return Tell($"生成战车 {chassisId} id={tank.id} @ {world.activeGameSceneId}({place.X},{place.Y}){(named ? " 已登记名字（菜单上下车面板可直接开）" : " 未命名（按 A 领取）")}");
    });

    /// <summary>Parked where the leader stands.</summary>
    public static bool GiveTankToPlayer(string? chassisId, bool named) => Guarded("给战车异常", () =>
    {
        var place = World?.player is { } leader && leader.Exists() ? leader.Position : default;
        return SpawnTankOnMap(chassisId, place.X, place.Y, "Down", named);
    });

    /// <summary>The tank stays the player's, but stands on no map any more.</summary>
    /// <param name="id">Of the tank, or of a chassis: then the first one.</param>
    public static bool RemoveTankOnMap(string? id) => Guarded("收回战车异常", () =>
    {
        if (string.IsNullOrEmpty(id) || Save is not { } save || World is not { } world) return false;
        if ((save.tanks.Find(tank => tank.id == id) ?? FindTankByDipan(id)) is not { } tank) return Refuse("收回战车失败：找不到 " + id);
        world.DeleteStopTank(tank.id);
        save.OnUpToTank(tank.id, false);
        SaveNow();
        return Tell($"收回战车 {tank.id}（地图位置已清空，下次进图不再生成）");
    });

    /// <summary>A name that the player gave stays.</summary>
    public static void EnsureTankName(string tankId, string chassisId) => Save?.nameDic.TryAdd(tankId, TankDisplayName(chassisId));

    public static string TankDisplayName(string? chassisId)
    {
        if (string.IsNullOrEmpty(chassisId)) return "";
        string key = chassisId + "_name", name = StringUtil.GetNameById(key);
        return name == key ? StringUtil.GetNameById(chassisId) : name;
    }

    // ---- Small things ----

    /// <summary>For steps of the game: the player hears of a save that fails, and the step is done all the same.</summary>
    public static void SaveNow()
    {
        try { SaveManager.Save(); }
        catch (Exception error) { Log.Warning("[StoryRuntime] 立即存档失败：" + error.Message); }
    }

    /// <summary>A step of a story: the game goes on here, and the server has it at once.</summary>
    public static void SaveProgress()
    {
        PositionSync.Apply(Save);
        SaveNow();
        CloudSaveManager.PushCheckpointNow();
    }

    public static string NormDir(string? dir) => dir?.Trim().ToLowerInvariant() switch { "up" => "Up", "left" => "Left", "right" => "Right", _ => "Down" };
    public static float SnapToCellCenter(float v) => MathF.Floor(v) + 0.5f;

    static bool Tell(string done) { Log.Info("[StoryRuntime] " + done); return true; }
    static bool Refuse(string why) { Log.Warning("[StoryRuntime] " + why); return false; }

    static bool Guarded(string complaint, Func<bool> work)
    {
        try { return work(); }
        catch (Exception error) { return Refuse($"{complaint}：{error.Message}"); }
    }
}
