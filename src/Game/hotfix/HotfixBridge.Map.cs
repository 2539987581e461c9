namespace VantorNet;

/// <summary>The map and where the leader stands on it, for downloaded code.</summary>
public static partial class HotfixBridge
{
    /// <summary>The ground that one may be moved to goes on that far beyond what is drawn.</summary>
    const int BeyondMap = 2;

    // ---- Where he is ----

    /// <summary>Map and place of the save.</summary>
    public static string GetPlayerLocText() => Live is { } save ? Record(save.locId, save.locX, save.locY) : "";
    /// <summary>Where the leader stands at this moment.</summary>
    public static string GetPlayerPosText() => World?.player is { } leader && leader.Exists() ? Record(leader.Position.X, leader.Position.Y, leader.Position.Z) : "";
    public static bool IsPlayerMoving() => World?.Leader is { } leader && Vector3.DistanceSquared(leader.Entity.Position, leader.targetPosition) >= 1e-10f;
    /// <summary>Whether anybody can walk at all.</summary>
    public static string GetWalkableInfoText(float x, float y) => World is { Leader: not null } world ? Record(world.IsAlive(), "坐标参数目前未被使用（格子级可行走判定暂缺）") : Record(false, "没有在游戏场景里");

    // ---- Things on the map ----

    public static float SnapToCellCenter(float v) => StoryRuntime.SnapToCellCenter(v);
    /// <summary>Something stands there that one cannot walk through. The party itself does not count.</summary>
    public static bool IsCellBlocked(float x, float y)
    {
        foreach (var shape in Space.At(new Vector2(x, y))) if (shape.Solid && shape.Entity.Layer != MapLayer.Player) return true;
        return false;
    }
    public static bool SpawnMapObj(string folder, string id, float x, float y, string objName, string talkId, bool active) =>
        StoryRuntime.SpawnMapObj(folder, id, x, y, objName, talkId, active);
    public static bool SetObjActiveByName(string name, bool on) => StoryRuntime.SetObjActiveByName(name, on);
    /// <summary>Empty when there is no such thing.</summary>
    public static string GetObjPosText(string name) => StoryRuntime.TryGetObjPos(name, out float x, out float y) ? Record(x, y) : "";
    /// <summary>Where a place of the world is on the screen, and how deep.</summary>
    public static string WorldToScreenText(float x, float y, float z) =>
        World is { } world && world.gameSceneCamera.Get<WorldCamera>()?.ToScreen(new(x, y, z)) is { } point ? Record(point.X, point.Y, point.Z) : "";

    // ---- Moving him ----

    /// <summary>"x,y" of a place from which one can go on: the one set for the map, else where its ways arrive.</summary>
    public static string GetMapSafePosText()
    {
        if (HotContentRegistry.TryGetEscapePoint(GetLocId(), out float x, out float y)) return $"{SnapToCellCenter(x)},{SnapToCellCenter(y)}";
        var arrival = GetLocId() == "" ? null
            : Scenes.ByTag(MapAnchors.Tag).OrderBy(anchor => anchor.Name != "传送点").ThenBy(anchor => anchor.Name, StringComparer.Ordinal).FirstOrDefault();
        return arrival == null ? "" : $"{SnapToCellCenter(arrival.Position.X)},{SnapToCellCenter(arrival.Position.Y)}";
    }

    public static bool TeleportToMapSafePos()
    {
        if (GetMapSafePosText().Split(',') is [var x, var y]) return SetPlayerPosition(float.Parse(x), float.Parse(y));
        Log($"脱困失败：当前地图（{GetLocId()}）既没有逃生点配置、也没有传送落点");
        return false;
    }

    /// <summary>Puts the leader on another cell of the same map, even into a wall.</summary>
    public static bool SetPlayerPosition(float x, float y) => Guard("改位置异常（已拦下，不影响游戏）", false, () =>
    {
        if (!float.IsFinite(x) || !float.IsFinite(y)) return Refuse("改位置失败：坐标非法（NaN/Inf）");
        if (IsInBattle()) return Refuse("改位置失败：战斗中不允许瞬移（避免战斗状态错乱）");
        if (World is not { Leader: not null } world) return Refuse("改位置失败：还没进入游戏（GameManager / 玩家对象不存在）");
        var target = new Vector2(SnapToCellCenter(x), SnapToCellCenter(y));
        if (world.GetSceneActive() is { } map && MapSurroundings.Measure(map) is var (min, max)
            && Vector2.Clamp(target, min - new Vector2(BeyondMap), max + new Vector2(BeyondMap)) != target)
            return Refuse($"改位置失败：目标 ({target.X},{target.Y}) 超出当前地图范围 x[{min.X}..{max.X}] y[{min.Y}..{max.Y}]");
        if (IsCellBlocked(target.X, target.Y)) Log($"改位置警告：目标格 ({target.X},{target.Y}) 上有碰撞体，可能站不住（仍按调用方要求执行）");
        world.OnTPSameScene(new(target, 0), null);
        Guard("改位置后写盘失败（坐标已变，只是没存住）", () =>
        {
            PositionSync.Apply(Live);
            SaveManager.Save();
        });
        Log($"改位置成功：到 ({target.X},{target.Y})");
        return true;
    });
    static bool Refuse(string why) { Log(why); return false; }
}
