/*
 * Builds the trigger for each way out of a town and carries out the departure. UsePortalWithDoor
 * checks the target map first, then holds the leader still and starts Depart, which may show the
 * tavern door opening before it asks the world to change maps. The flag _leaving spans that whole
 * time, so a second request ends at once. Each path through these two methods calls onFinish,
 * which the caller waits for.
 */
namespace Vantor;

/// <summary>Ways out of a town. The place where one leads is looked at first: whoever cannot arrive stays.</summary>
public sealed partial class DovrinTownMap
{
    /// <summary>Somebody is on his way out.</summary>
    bool _leaving;

    Entity Way(DovrinLayout town, DovrinPortal portal)
    {
        var way = new Entity(portal.id) { Layer = MapLayer.StepEvent };
        var box = way.Add<BoxShape>();
        box.Size = new(0.85f);
        if (portal.targetMap is "Dovrin镇" or "无歌村") Widen(box, town, portal);
        var reacts = way.Add<DovrinInteraction>();
        (reacts.map, reacts.portal, reacts.kind) = (this, portal, "portal");
        return way;
    }

    /// <summary>An opening of two or three cells is one way.</summary>
    static void Widen(BoxShape box, DovrinLayout town, DovrinPortal portal)
    {
        // Counts the walkable cells on both sides of the portal in its own row.
        int left = 0, right = 0;
        while (town.IsWalkable(portal.col - left - 1, portal.row)) left++;
        while (town.IsWalkable(portal.col + right + 1, portal.row)) right++;
        // A wider stretch is open ground, and the box keeps its one cell. With one free cell to
        // the right only, left is 0 and right is 1: the box becomes 1.85 wide and moves 0.5 to the
        // right, covering both cells.
        if (left + 1 + right > 3) return;
        (box.Size, box.Offset) = (new(left + 1 + right - 0.15f, 0.85f), new((right - left) / 2f, 0));
    }

    /// <summary>What a sign over the way would say.</summary>
    public static string PortalCaption(DovrinPortal portal) => portal switch
    {
        { kind: "world" } => "大地图",
        { kind: "window" } => "窗口",
        { kind: "stairs" } => "楼梯",
        { targetMap: "Dovrin镇" or "无歌村" } => "出口",
        _ when portal.targetMap.StartsWith("Dovrin镇", StringComparison.Ordinal) => portal.targetMap["Dovrin镇".Length..],
        _ when portal.targetMap.StartsWith("无歌村", StringComparison.Ordinal) => portal.targetMap,
        _ => "入口",
    };

    public void UsePortalWithDoor(DovrinPortal portal, Action onFinish)
    {
        if (_leaving) { onFinish(); return; }
        try
        {
            // A missing map or a missing anchor throws here, before anything has been locked, so
            // the party simply stays where it is.
            var template = PrefabUtil.GetGameSceneObj(portal.targetMap) ?? throw new InvalidOperationException("地图不存在：" + portal.targetMap);
            template.Get<DovrinTownMap>()?.ValidateForArrival(portal.targetAnchor);
        }
        catch (Exception error)
        {
            Log.Error("[地图] 入口校验失败，保留当前地图：" + error.Message);
            onFinish();
            return;
        }
        // Set before the routine starts; the finally block of Depart clears it.
        _leaving = true;
        World.Leader?.SwitchMoveable(false);
        StartRoutine(Depart(portal, onFinish));
    }

    IEnumerable<Wait> Depart(DovrinPortal portal, Action onFinish)
    {
        bool gone = false;
        try
        {
            if (IsStreetDoor(portal)) yield return Wait.For(OpenDoor(portal));
            AudioSEManager.instance.OnPlayerTp();
            gone = World.OnTP(portal.targetMap, portal.targetAnchor, needFadeIn: true);
        }
        finally
        {
            // Runs after a failure too. If gone is still false, the party remains here and the
            // leader, locked before the routine began, must be able to move again.
            _leaving = false;
            if (!gone) World.EnsureWorldMoveable("房间出口中断");
            onFinish();
        }
    }

    /// <summary>The door of the tavern is drawn on the ground, over two cells.</summary>
    bool IsStreetDoor(DovrinPortal portal) =>
        Layout!.mapId == Tavern && portal is { id: "town-exit", targetMap: "Dovrin镇", col: 10, row: 14 }
        && (TileAt(10, 12), TileAt(10, 13), TileAt(10, 14)) == (49, 68, 73);

    /// <summary>
    /// Cells are stored row by row. Outside the layout the answer is -1, which matches none of the
    /// door's tile numbers.
    /// </summary>
    int TileAt(int col, int row) => Layout!.IsInside(col, row) ? Layout.cells![col + row * Layout.width] : -1;

    IEnumerable<Wait> OpenDoor(DovrinPortal portal)
    {
        // Town rows count downwards and lie at -1 - row on the tile map. For portal row 14, upper
        // is -14, which is town row 13, and lower is -15, row 14 itself. The floor tile is copied
        // from row 12 above them.
        int upper = -portal.row, lower = upper - 1;
        // All three tiles must be known before one is replaced, since the door is drawn again from
        // them afterwards.
        if (_floor!.TileAt(portal.col, upper + 1) is not { } floor || _floor.TileAt(portal.col, upper) is not { } top || _floor.TileAt(portal.col, lower) is not { } foot) yield break;
        _floor.Set(portal.col, upper, floor);
        _floor.Set(portal.col, lower, floor);
        if (Templates.Get("Prefab/EventObj/Gate")?.Get<AudioPlayer>()?.Clip is { } sound) AudioSEManager.instance.PlaySE(sound);
        yield return Wait.RealSeconds(0.1f);
        _floor.Set(portal.col, upper, top);
        _floor.Set(portal.col, lower, foot);
    }
}
