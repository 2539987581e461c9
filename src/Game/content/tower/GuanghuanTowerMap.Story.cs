/*
 * Brings the figures, ways and tiles of a tower map into line with the flags of the story.
 * RefreshMission sets what is visible and, once for each showing of the map, starts the escape
 * walks through StartEscape. Begin refreshes again two frames after the map is shown and then
 * moves a stranded leader back to walkable ground. When the walk outside has ended, FrameTick
 * watches for the leader in the safe place and asks for the blast. Build must have run before,
 * since Layout, _actors and the tile maps come from it.
 */
namespace Vantor;

/// <summary>What the story shows, hides and opens on a map of the tower.</summary>
public sealed partial class GuanghuanTowerMap
{
    /// <summary>The tower's place outside, and the road that is left over it.</summary>
    const int TowerLeft = 4, TowerRight = 21, TowerFoot = 33, RoadLeft = 12, RoadRight = 14;

    /// <summary>The guide who walks away.</summary>
    string? _movingGuide;
    /// <summary>
    /// _escapeStarted keeps a second refresh from starting the walks again, _escapeReady arms
    /// FrameTick, and _insideEscapeRunning keeps "zima_exit" in sight after the charges count as
    /// planted. _rubbleApplied is not reset in SwitchedOff, because the painted tiles stay as well.
    /// </summary>
    bool _escapeStarted, _escapeReady, _insideEscapeRunning, _rubbleApplied;
    /// <summary>The leader stands where the blast is watched from.</summary>
    bool _isSafe;

    static int Flag(string id) => GuanghuanTowerMission.Flag(id);
    bool IsHere => World.Exists() && World.player.Exists() && World.activeGameSceneId == Layout!.mapId;

    public void RefreshMission()
    {
        if (Layout is not { } map || !World.Exists()) return;
        GuanghuanTowerMission.RegisterContent();
        bool entered = Flag("ghl-entry") == 1, escapes = Flag("ghl-escape") == 1, isClear = Flag("ghl-clear") == 1;
        // A guide waits only at her own step: guideStep 2 needs ghl-guide at 2. _movingGuide keeps
        // her in sight while she walks off, whatever that flag says by then. Kinds without a rule,
        // such as "zima", stay as they are.
        foreach (var actor in map.actors)
        {
            var figure = _actors[actor.kind];
            if (IsChest(actor)) figure.Child(0)!.Need<SpriteRenderer>().Sprite = ChestPictures[Flag(GuanghuanTowerMission.ChestFlag(actor.kind)) == 1 ? 1 : 0];
            else figure.On = actor.kind switch
            {
                "daughter" => !entered || escapes || isClear,
                "zima_exit" => escapes && !isClear && (Flag("ghl-planted") == 0 || _insideEscapeRunning),
                "zima_after" => escapes || isClear,
                "boss" => Flag("ghl-zima") == 1 && Flag("ghl-boss") == 0 && !isClear,
                _ when actor.kind.StartsWith("guide", StringComparison.Ordinal) =>
                    actor.kind == _movingGuide || entered && Flag("ghl-guide") == actor.guideStep && Flag("ghl-power") == 0 && !isClear,
                _ => figure.On,
            };
        }
        if (Entity.Find("电梯门")?.Get<SpriteRenderer>() is { } lift) lift.Sprite = Sprite.Need(GuanghuanTowerMission.HasPower ? "Image/Thing/towerlift" : "Image/Thing/towerlift-dark");
        if (map.mapId == Outside && isClear) ShowFallen(map);
        if (escapes && !isClear && !_escapeStarted) StartEscape(map.mapId);
    }

    void ShowFallen(GuanghuanLayout map)
    {
        // These are the cells where RunOutsideEscape ends, set on every refresh, so the two stand
        // there even if the walk was not played in this showing.
        if (_actors.TryGetValue("zima_after", out var father)) father.LocalPosition = MapLayout.At(14, 39);
        if (_actors.TryGetValue("daughter", out var daughter)) daughter.LocalPosition = MapLayout.At(12, 39);
        if (_rubbleApplied) return;
        _rubbleApplied = true;
        var rubble = _floor!.TileAt(map.rubbleSampleCol, -1 - map.rubbleSampleRow);
        var road = _floor.TileAt(map.roadSampleCol, -1 - map.roadSampleRow);
        for (int row = 0; row <= TowerFoot; row++)
            for (int col = TowerLeft; col <= TowerRight; col++)
            {
                // Columns 12 to 14 become open road, the others rubble with a closed cell. This
                // changes the tiles but not the walkable cells of the layout.
                bool isRoad = col is >= RoadLeft and <= RoadRight;
                _floor.Set(col, -1 - row, isRoad ? road : rubble);
                _wall!.Set(col, -1 - row, isRoad ? null : Closed);
            }
        foreach (var portal in map.portals.Where(portal => GuanghuanTowerMission.IsFloor(portal.targetMap))) _generated!.Need(portal.id).Hide();
        foreach (var thing in Entity.GetAll<SC_HideForEvent>().ToArray()) thing.Look();
    }

    IEnumerable<Wait> Begin()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        RefreshMission();
        RestoreOutsideFloorPosition();
        if (Layout!.mapId == Ground) yield return Wait.For(GuanghuanTowerMission.PlayIntroduction());
    }

    /// <summary>Who was saved where one can no longer stand outside is put on the nearest cell from which he can go on. True when he was moved.</summary>
    public bool RestoreOutsideFloorPosition()
    {
        // After the fall the layout still describes the standing tower, so its walkable cells
        // would call the new road closed; the check is therefore left out.
        if (Layout is not { mapId: Outside } map || Flag("ghl-clear") == 1 || !IsHere) return false;
        var place = Entity.ToLocal(World.player!.Position);
        var (col, row) = MapLayout.CellOf(place);
        if (map.IsWalkable(col, row)) return false;
        var taken = map.portals.Select(portal => (portal.col, portal.row)).Concat(map.actors.Select(actor => (actor.col, actor.row))).ToHashSet();
        bool IsFree((int Col, int Row) cell) => map.IsWalkable(cell.Col, cell.Row) && !taken.Contains(cell);
        // The search spreads from the free anchors over free cells, so a walkable pocket cut off
        // from them is not chosen.
        var reached = MapLayout.Search(map.anchors.Select(anchor => (anchor.col, anchor.row)).Where(IsFree), IsFree).Keys;
        if (reached.Count == 0) return false;
        // MinBy keeps the first of equals, so the sorting settles ties: the upper cell wins, then
        // the left one.
        var goal = reached.OrderBy(cell => cell.Row).ThenBy(cell => cell.Col).MinBy(cell => Vector2.DistanceSquared(new(place.X, place.Y), new(cell.Col + 0.5f, -cell.Row - 0.5f)));
        World.OnTPSameScene(Entity.ToWorld(MapLayout.At(goal.Col, goal.Row)), null);
        PositionSync.Apply(SaveManager.GetSavePlayer()!);
        StoryRuntime.SaveNow();
        return true;
    }

    protected override void FrameTick()
    {
        if (!_escapeReady || Flag("ghl-clear") == 1 || !IsHere || World.isPause) return;
        var place = Entity.ToLocal(World.player!.Position);
        bool wasSafe = _isSafe;
        // A leader at the centre of row 38 has Y = -38.5 and just counts.
        _isSafe = place.Y <= -38.5f && place.X is >= 10 and <= 16;
        // Once for each time he comes: a blast that cannot be shown must not hold him there.
        if (_isSafe && !wasSafe) GuanghuanTowerMission.TriggerBlastOutside();
    }

    protected override void SwitchedOff() => (_movingGuide, _escapeStarted, _escapeReady, _insideEscapeRunning, _isSafe) = (null, false, false, false, false);
}
