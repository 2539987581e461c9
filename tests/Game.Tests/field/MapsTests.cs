/*
 * Enters the shipped maps one after another and gathers faults in a list, so that one run reports
 * them all together. Reachable floods the ground from a map's anchors; the result serves to check
 * where boss shadows roam and tells Walk from which side an exit can be taken. Walk really steps
 * through the exit and floods again at the other end. As that changes the active map, everything
 * about the present map is checked before its exits are tried. A second test checks that roads
 * lose their enemies once their boss is beaten.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.field;

/// <summary>The maps that are shipped, walked as a player walks them.</summary>
public class MapsTests
{
    /// <summary>
    /// A shape on this layer marks a cell as an exit, both for the flood and for choosing where to
    /// step from.
    /// </summary>
    const int WayLayer = 10;
    static readonly List<int> PartyLayers = [3, 5];
    /// <summary>
    /// Pairs each step with the key that makes it, so Walk can turn a direction found on the ground
    /// into a press. No entry has key 0, which is what tells a failed search apart.
    /// </summary>
    static readonly (Vector3 Step, int Key)[] Steps =
        [(Vector3.UnitY, Key.Up), (-Vector3.UnitY, Key.Down), (-Vector3.UnitX, Key.Left), (Vector3.UnitX, Key.Right)];

    static GameManager World => GameManager.instance;

    [Fact]
    public void Every_way_of_every_map_can_be_walked_and_ends_where_one_can_go_on()
    {
        // Errors in the log are allowed while the test runs because they are added to the list of
        // faults at the end.
        using var game = TestGame.World(errorsExpected: true);
        // Nobody is left to join by a scene, which would hold the party up.
        SaveManager.GetSavePlayer()!.actors.Add(new() { id = "main2", level = 1, hp = 1, hpMax = 1 });
        List<string> wrong = [];
        foreach (var map in Templates.All("Prefab/GameScene"))
        {
            var anchors = MapAnchors.Of(map).ToArray();
            // Without an anchor there is no place to enter, so the map is noted and left out.
            if (anchors.Length == 0) { wrong.Add($"{map.Name}: no anchor"); continue; }
            SmallMaps.Go(map.Name, anchors[0].Name);
            var things = World.GetSceneActive()!.Children.ToArray();
            // All anchors start the flood together, so parts of a map that are cut off from one
            // another still count. Z is set to 0 because the set compares whole vectors.
            var reached = Reachable(anchors.Select(anchor => anchor.Position with { Z = 0 }));

            foreach (var region in VantorNet.WorldBoss.WorldBossEnergyLayout.Load()!.regions!.Where(region => region.mapId == map.Name))
                if (region.roam!.Any(cell => !reached.Contains(cell!.Center))) wrong.Add($"{map.Name}: the shadow {region.id} leaves the ground");
            foreach (var person in things.Where(thing => thing.Tag == "Npc"))
                foreach (var shape in Space.At(person.Position))
                    if (shape.Solid && shape.Entity != person) wrong.Add($"{map.Name}: {person.Name} stands in {shape.Entity.Name}");
            foreach (var area in things.Select(thing => thing.Get<AreaConfig>()).OfType<AreaConfig>())
                if (area.enemyGroupList.Exists(row => row.enemyGroup == null)) wrong.Add($"{map.Name}: {area.areaName} lacks a group of enemies");
            // By name: each of them leaves the map, which is made anew for the next one.
            foreach (string way in things.Where(thing => thing.Get<TpsiteControl>() != null).Select(thing => thing.Name).ToArray())
                if (Walk(map.Name, anchors[0].Name, way, reached) is { } fault) wrong.Add($"{map.Name}: {way} {fault}");
        }
        wrong.AddRange(Log.Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text));
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    [Fact]
    public void Who_held_a_road_leaves_it_quiet()
    {
        using var game = TestGame.World();
        // Each row names an event flag and a cell on the road it governs. The unbeaten turn comes
        // first, to prove that there were enemies to lose.
        foreach (var (boss, cell) in (ReadOnlySpan<(string, Vector3)>)[("Wanted_0002", new(105.5f, 33.5f, 0)), ("killedShaqi", new(133.5f, 75.5f, 0)), ("Wanted_0007", new(137.5f, 140.5f, 0))])
            foreach (bool beaten in (ReadOnlySpan<bool>)[false, true])
            {
                if (beaten) SaveManager.GetSavePlayer()!.UpdateEventStat(boss, 1);
                // The detour through another map makes the big map load again, after the flag has
                // been set.
                SmallMaps.Go("麦塘", "大地图南");
                SmallMaps.Go("大地图", "大地图-麦塘");
                World.Leader!.OnNewScene(cell);
                Host.Frames(2);
                // The boss's name is part of the comparison only so that a failure tells which
                // road it was.
                Assert.Equal((boss, beaten), (boss, World.GetAreaConfigNow()!.enemyGroupList.Count == 0));
            }
    }

    /// <summary>Where the party can walk to on foot.</summary>
    static HashSet<Vector3> Reachable(IEnumerable<Vector3> from)
    {
        var reached = from.ToHashSet();
        var next = new Queue<Vector3>(reached);
        while (next.TryDequeue(out var cell))
        {
            // An exit counts as reached but is not walked past, since stepping on it leads away.
            if (IsWay(cell)) continue;
            // Add comes last, so a cell is recorded only after both ground checks, and it returns
            // false for a known cell. Each cell is thus queued once and the loop comes to an end.
            foreach (var (step, _) in Steps)
                if (PlayerContorlNew.IsAuthoredFloor(cell + step) && TransformUtil.CanMove(cell + step, step, PartyLayers) && reached.Add(cell + step)) next.Enqueue(cell + step);
        }
        return reached;
    }

    static bool IsWay(Vector3 cell)
    {
        foreach (var shape in Space.At(cell)) if (shape.Layer == WayLayer) return true;
        return false;
    }

    /// <summary>Takes the last step onto a way, and one more where it ends.</summary>
    static string? Walk(string map, string anchor, string name, HashSet<Vector3> reached)
    {
        // The exit tried before has usually led elsewhere, so the map is entered again.
        if (World.activeGameSceneId != map) SmallMaps.Go(map, anchor);
        var way = World.GetSceneActive()!.Need(name).Need<TpsiteControl>();
        var cell = way.Entity.Position;
        // Looks for a reached neighbour that is not an exit itself. An exit at (5, 3) entered from
        // (5, 2) gives the step up. If there is none, Find returns the default pair with key 0.
        var (step, key) = Array.Find(Steps, step => reached.Contains(cell - step.Step) && !IsWay(cell - step.Step));
        if (key == 0) return "cannot be reached";
        World.Leader!.OnNewScene(cell - step with { Z = -1 });
        // Read before the key is pressed, because the step leaves the map that this exit belongs
        // to.
        var (locId, tpId) = (way.locId, way.tpId);
        TestGame.Tap(key);
        // Gives up after 300 frames, so an exit that leads nowhere is reported instead of hanging
        // the test.
        for (int i = 0; i < 300 && (World.activeGameSceneId != locId || !World.Leader!.moveable); i++) Host.Step();
        if (World.activeGameSceneId != locId) return $"does not lead to {locId}, {tpId}";
        var arrival = World.player!.Position with { Z = 0 };
        // The arrival cell counts too, so at least three more must be open. Arriving on an exit
        // gives just one.
        return Reachable([arrival]).Count > 3 ? null : $"ends where one cannot move, at {locId}, {tpId}";
    }
}
