namespace Vantor;

/// <summary>What happens on a map of the chapter, and its tiles: one of SolanChapter/Maps.</summary>
public sealed class SolanSourceMap
{
    const int Layers = 3;

    /// <summary>Of the tiles, in cells.</summary>
    public int width, height;
    /// <summary>Row by row, three layers, the lowest first; 0 is no tile. A map without them has those of its plan.</summary>
    public int[] layers = [];
    public List<WugeSourceEvent> events = [];

    public void TakeTilesOf(MapLayout layout)
    {
        if (layers.Length == 0 && layout.uses != null) (width, height, layers) = (layout.width, layout.height, [.. layout.uses]);
    }

    public bool IsInside(int x, int y) => x >= 0 && y >= 0 && x < width && y < height;

    /// <summary>From the top down.</summary>
    public IEnumerable<int> TilesAt(int x, int y)
    {
        for (int layer = Layers - 1; layer >= 0; layer--) yield return layers.ElementAtOrDefault(x + y * width + layer * width * height);
    }

    /// <summary>Takes tiles off a cell.</summary>
    public void Clear(int x, int y, List<int> tiles)
    {
        for (int at = x + y * width; at < layers.Length; at += width * height)
            if (tiles.Contains(layers[at])) layers[at] = 0;
    }
}

/// <summary>The file SolanChapter/Manifest: the maps of the chapter.</summary>
public sealed class SolanManifest
{
    public List<SolanManifestMap> maps = [];
}

public sealed class SolanManifestMap
{
    public string name = "";
    /// <summary>The number under which its events and tiles lie.</summary>
    public int id;
}

/// <summary>The file SolanChapter/Tileset.</summary>
public sealed class SolanTileset
{
    /// <summary>Bits of the sides that a tile closes, and one for a counter.</summary>
    public SolanTileValues passages = new();
    /// <summary>0 for ground; what lies higher hides nothing below it from whoever walks.</summary>
    public SolanTileValues priorities = new();
    /// <summary>1 keeps vehicles out.</summary>
    public SolanTileValues terrain_tags = new();
}

public sealed class SolanTileValues
{
    const int Header = 5;

    public int[] raw = [];

    public int Of(int tile) => raw.ElementAtOrDefault(tile + Header);
}

/// <summary>The file SolanChapter/VehicleAccess.</summary>
public sealed class SolanVehicleAccess
{
    public List<SolanVehicleRule> maps = [];
    /// <summary>Tiles that go from the approaches to garages.</summary>
    public List<int> barrierTiles = [];
    /// <summary>Where one may drive in from the town.</summary>
    public List<int> garageMaps = [];
}

/// <summary>Opens the approaches to the garages of a map. Cells are column and row.</summary>
public sealed class SolanVehicleRule
{
    public int map;
    public string mapName = "";
    public int[][] clearBarriers = [], flattenSteps = [];
    /// <summary>The cells become like this one, and the steps like the other, if there is one.</summary>
    public int[] groundReference = [0, 0];
    public int[]? stepsGroundReference;

    public void Open(SolanSourceMap source, List<int> barriers)
    {
        foreach (var cell in clearBarriers.Concat(flattenSteps)) source.Clear(cell[0], cell[1], barriers);
    }

    public void Open(MapLayout layout)
    {
        Copy(groundReference, clearBarriers);
        Copy(stepsGroundReference ?? groundReference, flattenSteps);

        void Copy(int[] from, int[][] to)
        {
            int pattern = At(from);
            foreach (int at in to.Select(At))
            {
                (layout.cells![at], layout.walkable![at]) = (layout.cells[pattern], layout.walkable[pattern]);
                if (layout.uses != null) layout.uses[at] = layout.uses[pattern];
            }
        }
        int At(int[] cell) => cell[0] + cell[1] * layout.width;
    }
}
