namespace VantorNet.WorldBoss;

/// <summary>A cell of a map, by its lower left corner.</summary>
public sealed class WbEnergyCell
{
    public int x, y;

    public Vector3 Center => new(x + 0.5f, y + 0.5f, 0);
    public bool Same(int gridX, int gridY) => x == gridX && y == gridY;
}

/// <summary>Where one shadow appears and wanders, and what it may leave behind.</summary>
public sealed class WbEnergyRegion
{
    public string id = "", name = "", kind = "", mapId = "";
    public string[] members = [];
    public int respawnSeconds;
    public WbEnergyCell? spawn;
    public WbEnergyCell?[]? roam, hidden;

    public bool Allows(int x, int y) => roam?.Any(cell => cell?.Same(x, y) == true) == true;

    /// <summary>Two different places among the hidden ones; the same for the same seed.</summary>
    public (int, int) SelectHidden(int refreshSeed)
    {
        if (hidden?.Length != WorldBossEnergyLayout.HiddenInRegion) throw new InvalidOperationException("残影隐藏点配置不完整");
        var random = new Random(refreshSeed);
        int a = random.Next(hidden.Length), b = random.Next(hidden.Length - 1);
        return (a, b >= a ? b + 1 : b);
    }

    internal bool IsValid => spawn != null && Allows(spawn.x, spawn.y) && hidden?.Length == WorldBossEnergyLayout.HiddenInRegion
        && hidden.All(cell => cell != null && Allows(cell.x, cell.y)) && hidden.DistinctBy(cell => (cell!.x, cell.y)).Count() == hidden.Length;
}

/// <summary>All regions of the event's shadows. The server names shadows by the same cells.</summary>
public sealed class WorldBossEnergyLayout
{
    const int Regions = 42;
    internal const int HiddenInRegion = 5;

    static WorldBossEnergyLayout? cached;

    public int schemaVersion;
    public WbEnergyRegion[]? regions;

    /// <summary>None without a file.</summary>
    public static WorldBossEnergyLayout? Load()
    {
        if (cached != null || DataFile.Read<WorldBossEnergyLayout>("WorldBoss/EnergyRegions") is not { } layout) return cached;
        if (layout.regions?.Length != Regions || layout.regions.DistinctBy(region => region.id).Count() != Regions) throw new InvalidOperationException("残影区域配置不完整");
        if (Array.Find(layout.regions, region => !region.IsValid) is { } wrong) throw new InvalidOperationException("残影区域点位无效：" + wrong.id);
        return cached = layout;
    }

    public WbEnergyRegion? Find(string mapId, int x, int y) => regions!.FirstOrDefault(region => region.mapId == mapId && region.spawn!.Same(x, y));
}
