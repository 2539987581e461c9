/*
 * Moves the guides, the father and the daughter over the map in routines that run beside the game.
 * GuideDeparture sends a guide along a searched path to her exit, while StartEscape, called by
 * RefreshMission, picks the escape walk for the map that is shown. MoveActor does the walking for
 * all of them, one straight leg at a time. The fields set here tell RefreshMission whom to keep
 * visible and FrameTick when the blast may come.
 */
namespace Vantor;

/// <summary>Figures of the tower who walk by themselves.</summary>
public sealed partial class GuanghuanTowerMap
{
    const float Speed = 3.5f, Near = 0.05f;

    /// <summary>A guide has told what she knows, and goes ahead.</summary>
    public void GuideDeparture(int step)
    {
        string kind = "guide" + step;
        if (!_actors.TryGetValue(kind, out var guide)) return;
        // Set before the routine starts, so that a refresh during the walk does not hide her.
        _movingGuide = kind;
        StartRoutine(RunGuideDeparture(kind, guide));
    }

    IEnumerable<Wait> RunGuideDeparture(string kind, Entity guide)
    {
        guide.Need<BoxShape>().On = false;
        string exit = Layout!.actors.Find(actor => actor.kind == kind)!.exitPortal;
        // Without a matching exit or a path to it she takes no step and vanishes where she stands.
        if (Layout.portals.Find(portal => portal.id == exit) is { } way)
            foreach (var (col, row) in Path(MapLayout.CellOf(guide.LocalPosition), (way.col, way.row))) yield return Wait.For(MoveActor(guide, col, row));
        _movingGuide = null;
        guide.Hide();
    }

    /// <summary>Empty when there is none.</summary>
    List<(int Col, int Row)> Path((int Col, int Row) start, (int Col, int Row) goal)
    {
        var before = MapLayout.Search([start], cell => Layout!.IsWalkable(cell.Col, cell.Row));
        List<(int Col, int Row)> path = [];
        // Follows the predecessors back from the goal and inserts each in front: with (3,1)
        // reached from (2,1) and that from the start (1,1), the result is (2,1), (3,1). The start
        // itself is left out.
        if (before.ContainsKey(goal))
            for (var cell = goal; cell != start; cell = before[cell]) path.Insert(0, cell);
        return path;
    }

    static IEnumerable<Wait> MoveActor(Entity actor, int col, int row)
    {
        // Keeps the figure's own Z, so that walking changes its place on the map but not its
        // depth.
        var goal = MapLayout.At(col, row) with { Z = actor.LocalPosition.Z };
        while (actor.Exists() && Vector3.Distance(actor.LocalPosition, goal) > Near)
        {
            actor.LocalPosition = GameManager.Towards(actor.LocalPosition, goal, Speed * GameTime.Delta);
            yield return Wait.Frame;
        }
        if (actor.Exists()) actor.LocalPosition = goal;
    }

    void StartEscape(string map)
    {
        _escapeStarted = true;
        // The party fell upstairs and comes from the doctor's, or ran ahead: he had time enough.
        if (map == Outside) GuanghuanTowerMission.MarkChargesPlanted();
        if (map == Top && _actors.TryGetValue("zima", out var zima)) StartRoutine(RunUpstairsEscape(zima));
        if (map == Outside && _actors.TryGetValue("zima_after", out var father) && _actors.TryGetValue("daughter", out var daughter)) StartRoutine(RunOutsideEscape(father, daughter));
        if (map != Ground || Flag("ghl-planted") == 1 || !_actors.TryGetValue("zima_exit", out zima)) return;
        _insideEscapeRunning = true;
        StartRoutine(RunInsideEscape(zima));
    }

    static void StandUp(Entity actor)
    {
        actor.Child(0)!.AngleZ = 0;
        // Without its shape the figure neither blocks the leader nor is a target for his use while
        // it walks.
        actor.Need<BoxShape>().On = false;
    }

    static IEnumerable<Wait> RunUpstairsEscape(Entity zima)
    {
        StandUp(zima);
        yield return Wait.For(MoveActor(zima, 9, 5));
        yield return Wait.Seconds(0.4f);
        zima.Hide();
    }

    IEnumerable<Wait> RunInsideEscape(Entity zima)
    {
        StandUp(zima);
        yield return Wait.For(MoveActor(zima, 10, 5));
        yield return Wait.Seconds(0.5f);
        // The charges count from here on, before he has left; _insideEscapeRunning keeps him
        // visible for the rest of the way.
        GuanghuanTowerMission.MarkChargesPlanted();
        // MoveActor searches no path, so the corners are spelled out; each leg runs along a row or
        // a column.
        foreach (var (col, row) in new[] { (6, 5), (6, 14), (8, 14), (8, 16) }) yield return Wait.For(MoveActor(zima, col, row));
        _insideEscapeRunning = false;
        zima.Hide();
    }

    IEnumerable<Wait> RunOutsideEscape(Entity father, Entity daughter)
    {
        yield return Wait.Seconds(0.4f);
        foreach (var (hers, his) in new[] { ((13, 36), (13, 36)), ((13, 38), (13, 38)), ((12, 39), (14, 39)) })
        {
            // She walks beside him in her own routine, and the next leg waits for his arrival
            // alone. The last legs are equally long, so both end together.
            StartRoutine(MoveActor(daughter, hers.Item1, hers.Item2));
            yield return Wait.For(MoveActor(father, his.Item1, his.Item2));
        }
        _escapeReady = true;
    }
}
