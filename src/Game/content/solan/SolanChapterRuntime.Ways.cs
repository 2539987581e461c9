namespace Vantor;

/// <summary>Where one may walk and drive on the chapter's maps, and where links lead.</summary>
public sealed partial class SolanChapterRuntime
{
    /// <summary>Sides of a cell that a tile closes.</summary>
    const int Lower = 1, Left = 2, Right = 4, Upper = 8, CounterBit = 0x80;
    /// <summary>Tiles that no vehicle enters, whatever they say.</summary>
    const int FirstWater = 4272, LastWater = 4735;

    static bool IsInTank => SaveManager.GetSavePlayer()?.GetOnTankHumanNum() > 0;

    /// <summary>The topmost tile on the ground decides.</summary>
    public bool Pass(int x, int y, int bit)
    {
        if (!source.IsInside(x, y)) return false;
        foreach (int tile in source.TilesAt(x, y).Where(tile => tile != 0))
        {
            if ((tiles.passages.Of(tile) & bit) != 0) return false;
            if (tiles.priorities.Of(tile) == 0) return true;
        }
        return true;
    }

    public bool VehicleBlocked(int x, int y) =>
        !source.IsInside(x, y) || source.TilesAt(x, y).Any(tile => tile is >= FirstWater and <= LastWater)
        || source.TilesAt(x, y).Select(tiles.terrain_tags.Of).FirstOrDefault(tag => tag > 0) == 1;

    public static bool CanStep(Vector3 from, Vector3 to)
    {
        if (current is not { On: true, Entity.Shown: true } map) return true;
        (from, to) = (map.Entity.ToLocal(from), map.Entity.ToLocal(to));
        var (dx, dy) = ((int)MathF.Round(to.X - from.X), (int)MathF.Round(from.Y - to.Y));
        var cell = MapLayout.CellOf(from);
        if (Math.Abs(dx) + Math.Abs(dy) != 1) return true;
        return !(IsInTank && map.VehicleBlocked(cell.Col + dx, cell.Row + dy)) && map.IsOpen(cell, dx, dy);
    }

    /// <summary>Neither cell closes the side between them.</summary>
    bool IsOpen((int X, int Y) from, int dx, int dy)
    {
        var (leaving, entering) = (dx, dy) switch { (-1, _) => (Left, Right), (1, _) => (Right, Left), (_, -1) => (Upper, Lower), _ => (Lower, Upper) };
        return Pass(from.X, from.Y, leaving) && Pass(from.X + dx, from.Y + dy, entering);
    }

    /// <summary>True when the party has got off instead of taking the step.</summary>
    public static bool DismountBeforeHumanDoor(Vector3 destination)
    {
        if (current is not { On: true, Entity.Shown: true } map || !IsInTank) return false;
        var (x, y) = map.CellOf(destination);
        if (!map.links.Exists(link => map.IsHumanDoor(link) && link.Holds(x, y)))
        {
            if (!map.VehicleBlocked(x, y) || World.Leader is not { } leader) return false;
            var from = map.CellOf(leader.Entity.Position);
            if (Math.Abs(x - from.X) + Math.Abs(y - from.Y) != 1 || !map.IsOpen(from, x - from.X, y - from.Y)) return false;
        }
        World.DoAllActorDownTank();
        return true;
    }

    /// <summary>Houses of the town that are no garages.</summary>
    bool IsHumanDoor(SolanLink link) => sourceId == Street && link.source == Street && link.target != Surroundings && !VehicleAccess.garageMaps.Contains(link.target);

    void Follow(SolanLink link, (int X, int Y) cell)
    {
        if (IsHumanDoor(link))
        {
            // Whoever gets into the tank that stands in the door must not be taken inside.
            if (SaveManager.GetSavePlayer()!.tanks.Exists(tank => tank.locId == town.Layout!.mapId && MapLayout.CellOf(new(tank.locX, tank.locY, 0)) == cell)) return;
            if (IsInTank) { World.DoAllActorDownTank(); return; }
        }
        string? map = link.targetMap != "" ? link.targetMap : Manifest?.maps.Find(entry => entry.id == link.target)?.name;
        transferring = true;
        town.UsePortalWithDoor(new() { id = $"solan-{link.source}-{link.target}", targetMap = map ?? "", targetAnchor = link.anchor, kind = "door" }, () => transferring = false);
    }
}
