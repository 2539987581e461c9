/*
 * Changes the open world's sea, walls and free ground from cell lists when it is created. FillSea
 * writes into the existing water layer, ClearSoilCollision frees cells in the existing wall
 * layers, and AddTerrainWalls builds boxes under a new entity that is attached last. The sea list
 * must exist, the other two files may be missing. The save is asked only at these moments, for the
 * gate and for whether vehicle walls are solid.
 */
namespace Vantor;

/// <summary>Completes the surface of the open world from lists of cells: sea with a gate in it that the story opens, cliffs, woods, and ground set free.</summary>
public sealed class WorldSurfaceCompletion : Component
{
    /// <summary>The way past the tower, open once it has fallen.</summary>
    static readonly (int X, int Y) Gate = (148, 208);
    static readonly Tile Sea = new("ground/water");

    protected override void Created()
    {
        var fill = DataFile.Read<WorldSeaFill>("TownRegions/WorldSeaFill") ?? throw new InvalidOperationException("大地图海水补图配置缺失");
        FillSea(fill, Entity.GetAll<TileMap>());
        var grid = new Entity("WorldSeaCompletion");
        if (DataFile.Read<WorldVehicleCliffs>("TownRegions/DovrinCoastTankWalls") is { } cliffs) AddTerrainWalls(grid, "DovrinCoastVehicleCliffs", cliffs.cells, vehicleOnly: true);
        if (DataFile.Read<WorldTerrainWalls>("TownRegions/WorldTerrainWalls") is { } terrain)
        {
            ClearSoilCollision(terrain.walkableSoilCells);
            ClearSoilCollision(terrain.walkableGrassCells);
            AddTerrainWalls(grid, "NativeTerrainWalls", terrain.solidCells, vehicleOnly: false);
            AddTerrainWalls(grid, "NativeVehicleWoods", terrain.vehicleCells, vehicleOnly: true);
        }
        Entity.Add(grid);
    }

    /// <summary>Into the map's own sea, which blocks, and in which no seam is seen.</summary>
    static void FillSea(WorldSeaFill fill, List<TileMap> maps)
    {
        var water = maps.Find(map => map.Entity.Name == "Water") ?? throw new InvalidOperationException("大地图原海水图层缺失");
        var decoration = maps.Find(map => map.Entity.Name == "FloorDecorate");
        // Without a save the comparison is false and the gate stays shut.
        bool isOpen = SaveManager.GetSavePlayer()?.GetEventStat("guanglouhuihuai") == 1;
        // Both ends count: [208, 146, 150] fills five cells, or four once the gate at (148, 208)
        // is open. Cells with the named decoration are left alone; without a decoration layer none
        // is spared on that account.
        foreach (int[] span in fill.spans)
            for (int y = span[0], x = span[1]; x <= span[2]; x++)
                if (decoration?.NameAt(x, y) != "gnd_world_8 - Copy" && !(isOpen && (x, y) == Gate)) water.Set(x, y, Sea);
    }

    /// <summary>One shape for each rectangle of cells.</summary>
    /// <param name="vehicleOnly">People walk through.</param>
    public static void AddTerrainWalls(Entity grid, string name, List<int[]> cells, bool vehicleOnly)
    {
        var walls = new Entity(name);
        // Walls for vehicles are solid only if some member has a tank at this moment; other walls
        // always are.
        bool isSolid = !vehicleOnly || SaveManager.GetSavePlayer()?.actors.Exists(member => !string.IsNullOrEmpty(member.tankId)) == true;
        foreach (var (left, bottom, right, top) in Merge(cells))
        {
            // Right and top are the last cells inside, hence the 1: columns 3 to 5 and rows 7 to 8
            // give the middle (4.5, 8) and the size 3 by 2.
            var wall = new Entity("Span_" + walls.ChildCount) { LocalPosition = new((left + right + 1) / 2f, (bottom + top + 1) / 2f, 0) };
            if (vehicleOnly) (wall.Layer, wall.Tag) = (MapLayer.TankWall, "TankWall");
            var box = wall.Add<BoxShape>();
            (box.Size, box.Solid) = (new(right - left + 1, top - bottom + 1), isSolid);
            walls.Add(wall);
        }
        grid.Add(walls);
    }

    static List<(int Left, int Bottom, int Right, int Top)> Merge(List<int[]> cells)
    {
        List<(int Left, int Bottom, int Right, int Top)> merged = [];
        // Rows must come upwards, since a run can only join a box that ends one row below. Doubles
        // are dropped because a repeated column would break a run in two.
        foreach (var row in cells.Select(cell => (X: cell[0], Y: cell[1])).Distinct().GroupBy(cell => cell.Y).OrderBy(row => row.Key))
        {
            int[] columns = [.. row.Select(cell => cell.X).Order()];
            for (int from = 0, to; from < columns.Length; from = to)
            {
                for (to = from + 1; to < columns.Length && columns[to] == columns[to - 1] + 1;) to++;
                var (left, right) = (columns[from], columns[to - 1]);
                // Only a run with the same ends raises a box. Columns 3 and 4 in rows 7 and 8
                // become one box; a cell at column 6 in row 8 gets its own.
                int below = merged.FindLastIndex(box => (box.Left, box.Right, box.Top) == (left, right, row.Key - 1));
                if (below < 0) merged.Add((left, row.Key, right, row.Key)); else merged[below] = merged[below] with { Top = row.Key };
            }
        }
        return merged;
    }

    /// <summary>What is drawn there stays, but no longer blocks.</summary>
    public void ClearSoilCollision(List<int[]> cells)
    {
        foreach (var walls in Entity.GetAll<TileMap>().Where(map => map.Entity.Name == "TankWall" || map.Entity.Name.StartsWith("AirWall", StringComparison.Ordinal)))
            foreach (int[] cell in cells)
            {
                // Goes by the middle of the cell through world space, as a layer may have another
                // origin than this entity.
                var (x, y) = walls.CellOf(Entity.ToWorld(new(cell[0] + 0.5f, cell[1] + 0.5f, 0)) is var place ? new(place.X, place.Y) : default);
                // A drawn layer keeps its tile and loses only the shape; in one that is not drawn
                // the tile itself is taken out.
                if (walls.Drawn) walls.SetShape(x, y, present: false); else if (walls.Has(x, y)) walls.Set(x, y, null);
            }
    }
}

public sealed class WorldSeaFill
{
    /// <summary>Row, first and last column.</summary>
    public List<int[]> spans = [];
}

public sealed class WorldVehicleCliffs
{
    public List<int[]> cells = [];
}

public sealed class WorldTerrainWalls
{
    public List<int[]> solidCells = [], vehicleCells = [], walkableSoilCells = [], walkableGrassCells = [];
}
