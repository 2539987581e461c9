/*
 * Walks a person out of the way as a scene run through Play. MoveAside tries the cells from Around
 * in order, asks WayTo for a path to each, and stops at the first walk that completes. Only then
 * does it call moved, so the caller's flag stays unset when nobody could move.
 */
namespace Vantor;

/// <summary>People who stand in the way make room.</summary>
public sealed partial class WugeVillageStory
{
    /// <summary>
    /// Counted in steps along columns and rows: 0 to 3 gives 1 + 4 + 8 + 12 = 25 cells.
    /// </summary>
    const int Farthest = 3;

    void StepAside(string id, (int Col, int Row) to, Action moved, Action finish) => StartRoutine(Play(MoveAside(id, to.Col, to.Row, moved)), finish);

    /// <summary>To the nearest free cell there. Nobody moves when all are taken.</summary>
    IEnumerable<Wait> MoveAside(string id, int x, int y, Action moved)
    {
        var taken = World.teamFollower.Concat(World.tempGameObjRoot.Children.ToArray()).OfType<Entity>().Select(thing => MapLayout.CellOf(map.Entity.ToLocal(thing.Position))).ToHashSet();
        foreach (var cell in Around(x, y).Where(cell => !taken.Contains(cell)))
        {
            // Looked up anew for each cell, since the person may have gone or been hidden during
            // the last walk.
            if (map.GetActor(id) is not { Shown: true } person) yield break;
            if (MapLayout.CellOf(person.LocalPosition) == cell || map.Layout!.portals.Exists(portal => (portal.col, portal.row) == cell) || WayTo(id, cell) is not { } way) continue;
            yield return Wait.For(way);
            if (!map.LastActorMoveCompleted) continue;
            moved();
            yield break;
        }
    }

    /// <summary>In rings, each from its upper row on.</summary>
    static IEnumerable<(int Col, int Row)> Around(int x, int y) =>
        from far in Enumerable.Range(0, Farthest + 1) from dy in Enumerable.Range(-far, 2 * far + 1) from dx in Enumerable.Range(-far, 2 * far + 1)
        where Math.Abs(dx) + Math.Abs(dy) == far select (x + dx, y + dy);

    IEnumerable<Wait>? WayTo(string id, (int Col, int Row) cell)
    {
        // A refusal thrown by this call becomes null, which makes MoveAside try the next cell.
        try { return map.MoveActorTo(id, cell.Col, cell.Row); }
        catch (InvalidOperationException) { return null; }
    }
}
