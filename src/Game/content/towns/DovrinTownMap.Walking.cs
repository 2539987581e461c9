namespace Vantor;

/// <summary>Where one may walk in a town.</summary>
public sealed partial class DovrinTownMap
{
    public bool IsWalkable(int col, int row) => Layout?.IsWalkable(col, row) == true;
    public bool IsWalkableWorld(Vector3 position)
    {
        var (col, row) = MapLayout.CellOf(Entity.ToLocal(position));
        return IsWalkable(col, row);
    }

    /// <summary>
    /// Who comes back to a cell where one can no longer stand, since the town has changed or somebody is there now, is put on the nearest
    /// one from which he can go on. True when he was moved.
    /// </summary>
    public bool SnapSavedIfInvalid()
    {
        const float still = 0.0001f;
        if (SaveManager.GetSavePlayer() is not { } save || Layout is not { } town || !World.Exists() || !World.player.Exists() || World.activeGameSceneId != town.mapId) return false;
        if (World.Leader is { } leader && (leader.isMovingFlag || Vector3.DistanceSquared(leader.Entity.Position, leader.targetPosition) > still)) return false;

        var place = Entity.ToLocal(World.player.Position);
        var taken = town.portals.Select(portal => (portal.col, portal.row))
            .Concat(town.actors.Where(actor => !actor.walkThrough && _actors.GetValueOrDefault(actor.id) is { Shown: true }).Select(actor => (actor.col, actor.row))).ToHashSet();
        bool IsFree((int Col, int Row) cell) => town.IsWalkable(cell.Col, cell.Row) && !taken.Contains(cell);
        float Far((int Col, int Row) cell) => Vector2.DistanceSquared(new(place.X, place.Y), new(cell.Col + 0.5f, -cell.Row - 0.5f));

        var goal = MapLayout.CellOf(place);
        if (IsFree(goal))
        {
            if (Far(goal) <= still) return false;
        }
        else
        {
            var reached = MapLayout.Search(town.anchors.Select(anchor => (anchor.col, anchor.row)).Where(IsFree), IsFree).Keys;
            if (reached.Count == 0) return false;
            goal = reached.OrderBy(cell => cell.Row).ThenBy(cell => cell.Col).MinBy(Far);
        }
        World.OnTPSameScene(Entity.ToWorld(MapLayout.At(goal.Col, goal.Row)), null);
        PositionSync.Apply(save);
        StoryRuntime.SaveNow();
        return true;
    }
}
