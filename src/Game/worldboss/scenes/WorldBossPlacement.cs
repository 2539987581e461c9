namespace Vantor;

/// <summary>Which cells may hold a figure of the event: it must never lock a way.</summary>
public static class WorldBossPlacement
{
    /// <summary>Units between an exit and a figure, and between an exit and whoever talks to it.</summary>
    const float FigureClearance = 1.4f, TalkClearance = 0.4f;

    static readonly Vector3[] Ways = [new(0, 1, 0), new(1, 0, 0), new(0, -1, 0), new(-1, 0, 0)];

    /// <summary>The map whose exits are known.</summary>
    static Entity? cachedMap;
    static (Vector2 Min, Vector2 Max)[] exits = [];

    public static bool AwayFromExit(Entity? map, Vector3 point, float clearance)
    {
        if (map != cachedMap)
        {
            cachedMap = map;
            exits = [.. (map?.GetAll<Shape>() ?? []).Where(shape => shape.Layer == MapLayer.Way || shape.Get<TpsiteControl>() != null).Select(shape => shape.Bounds)];
        }
        var place = new Vector2(point.X, point.Y);
        return map != null && Array.TrueForAll(exits, exit => Vector2.DistanceSquared(place, Vector2.Clamp(place, exit.Min, exit.Max)) >= clearance * clearance);
    }

    /// <summary>Whether the party can come here to talk to a figure beside this cell.</summary>
    public static bool CanApproach(Entity map, Vector3 point, Entity? self) =>
        AwayFromExit(map, point, TalkClearance) && WorldBossPreludeScene.Walkable(map, point, self, ignoreParty: true) && TransformUtil.GetKeyAStepObj(point) == null;

    /// <param name="self">The figure, when it stands on the map already.</param>
    public static bool SafeForNpc(Entity map, Vector3 point, Entity? self) =>
        TransformUtil.GetKeyAStepObj(point) == null && AwayFromExit(map, point, FigureClearance)
        && WorldBossPreludeScene.Walkable(map, point, self, ignoreParty: false) && Array.Exists(Ways, way => CanApproach(map, point + way, self));
}
