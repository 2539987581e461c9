namespace Vantor;

/// <summary>What lies on a cell of the map, and whether somebody may step there.</summary>
public static partial class TransformUtil
{
    /// <summary>For walkers of the party: solid things, and the open sides of platforms and belts.</summary>
    public static bool CanMove(Vector3 pos, Vector3 direction, List<int>? ignoreLayer = null)
    {
        if (!SolanChapterRuntime.CanStep(pos - direction, pos)) return false;
        var way = new Vector2(direction.X, direction.Y);
        foreach (var shape in Space.At(pos))
        {
            if (ignoreLayer?.Contains(shape.Layer) == true) continue;
            if (shape.Layer == MapLayer.Conveyer && shape.Get<ConveyerAnim>() is { } belt && !belt.CanMove(way)) return false;
            if (!shape.Solid) continue;
            if (shape.Layer != MapLayer.Platform || shape.Get<PlatformControl>()?.CanMove(way) != true) return false;
        }
        return true;
    }

    /// <summary>For a chasing figure, which stops before the player only.</summary>
    public static bool CanMoveNpcChaser(Vector3 pos)
    {
        foreach (var shape in Space.At(pos)) if (shape.Solid && (shape.Layer != MapLayer.Player || shape.Tag == "Player")) return false;
        return true;
    }

    /// <summary>For a wandering figure.</summary>
    public static bool CanMoveForMoveArround(Vector3 pos, Vector3 direction, List<int>? ignoreLayer = null)
    {
        foreach (var shape in Space.At(pos)) if (shape.Solid && ignoreLayer?.Contains(shape.Layer) != true) return false;
        return true;
    }

    public static (bool isConveyer, bool isDown) IsDownConveyer(Vector3 pos) => First(pos, MapLayer.Conveyer) is { } belt ? (true, belt.Name == "DOWN") : (false, false);
    public static Entity? GetMovePushEvent(Vector3 pos) => First(pos, MapLayer.Push);
    public static bool IsMoveToTankWall(Vector3 pos) => First(pos, MapLayer.TankWall) != null;

    /// <summary>Some halls are closed to tanks: one that stood in there would never get out.</summary>
    public static bool CanTankLeave(Vector3 pos)
    {
        bool hasExit = false;
        MapLayout.Search([MapLayout.CellOf(pos)], cell =>
        {
            var place = MapLayout.At(cell.Col, cell.Row);
            hasExit |= First(place, MapLayer.Way) != null || First(place, MapLayer.StepEvent)?.Get<DovrinInteraction>()?.portal is { } portal && !DovrinTownMission.IsForFeet(portal);
            return !hasExit && !IsMoveToTankWall(place) && CanMoveForMoveArround(place, default, [MapLayer.Player, MapLayer.Person]);
        });
        return hasExit;
    }

    public static bool CanSetMapMine(Vector3 pos)
    {
        foreach (var shape in Space.At(pos)) if (shape.Layer != MapLayer.Encounter) return false;
        return true;
    }

    /// <summary>What the leader stands on when A is pressed.</summary>
    public static Entity? GetKeyAStepObj(Vector3 pos) => First(pos, MapLayer.ParkedTank, MapLayer.TileEvent);
    /// <summary>What the leader faces when A is pressed.</summary>
    public static Entity? GetKeyAFaceObj(Vector3 pos) => First(pos, MapLayer.Person, MapLayer.Event, MapLayer.Counter) ?? WorldBossEnergyRoam.MovingTalkTarget(pos);

    static Entity? First(Vector3 pos, params ReadOnlySpan<int> layers)
    {
        foreach (var shape in Space.At(pos)) if (layers.Contains(shape.Layer)) return shape.Entity;
        return null;
    }

    public static Vector3 GetRandomCoordinateAround(Vector3 center, int maxOffset) =>
        center + new Vector3(Dice.Range(-maxOffset, maxOffset + 1), Dice.Range(-maxOffset, maxOffset + 1), 0);
    public static Vector3 GetPlayerAroundRandomPos() => GetRandomCoordinateAround(MathUtil.FormatPos(GameManager.instance.player!.Position), 3);

    /// <summary>A free cell near that place; zero when there is none.</summary>
    public static Vector3 GetRandomMapMinePos(Vector3 origin)
    {
        List<Vector3> cells =
        [
            .. new (int X, int Y)[] { (1, 0), (2, 0), (-1, 0), (-2, 0), (0, 1), (0, 2), (0, -1), (0, -2), (1, 1), (-1, -1), (1, -1), (-1, 1) }
                .Select(offset => new Vector3(origin.X + offset.X, origin.Y + offset.Y, 0)),
        ];
        return DataUtil.RandomSortList(cells).Find(CanSetMapMine);
    }
}
