/*
 * Adds encounter areas and a village entrance to the open world, and tells whether a point lies
 * near Dovrin. Ensure puts the component on the world once; Created then makes one polygon entity
 * for each area of the data file and a further strip along the road from the snow. Definitions is
 * shared by the building of areas and by IsDovrinPosition, which tests its polygons with Contains.
 */
namespace Vantor;

/// <summary>The land beyond the tower: who attacks there, and the village without songs.</summary>
public sealed class TownRegionWorld : Component
{
    const string File = "TownRegions/WorldRegions", Village = "无歌村";

    /// <summary>The file, read once.</summary>
    public static TownRegionAreas Definitions => _definitions ??= DataFile.Read<TownRegionAreas>(File) ?? throw new InvalidOperationException("新区域遇敌范围缺失");
    /// <summary>
    /// Stays null when reading fails, so the next access tries again.
    /// </summary>
    static TownRegionAreas? _definitions;

    public static void Ensure(Entity world)
    {
        // The component itself marks the world as done: a second call adds neither areas nor
        // gates.
        if (world.Get<TownRegionWorld>() != null) return;
        world.Add<TownRegionWorld>();
        // Its gates come with the village.
        if (PrefabUtil.GetGameSceneObj(Village) != null)
            DovrinWorldEntrance.AddTown(world, Village, "wuge-world-return", new(88.5f, 167.5f), ("无歌村入口", new(88.5f, 168.5f)), ("无歌黄色入口", new(87.5f, 168.5f)));
    }

    /// <summary>In the surroundings of Dovrin.</summary>
    public static bool IsDovrinPosition(string mapId, float x, float y) =>
        mapId == "大地图" && Definitions.areas.Exists(area => area.name == "Dovrin周边" && Contains(area.points, x, y));

    protected override void Created()
    {
        foreach (var area in Definitions.areas) AddArea(Entity, area);
        AddFliRoad();
    }

    public static void AddArea(Entity parent, TownRegionArea area)
    {
        // Fewer than three corners enclose nothing, and without a group nobody could attack.
        if (area is not { points.Length: >= 3, groups.Count: >= 1 }) throw new InvalidOperationException("新区域遇敌配置无效：" + area.name);
        // One row for each group, all with the area's flag: three groups give three rows that fall
        // quiet together at value 1.
        AddArea(parent, area.name, area.name, area.priority, area.points, [.. area.groups.Select(group => new AreaEnemyConfig
        {
            enemyGroup = Templates.Get("Prefab/EnemyGroup/" + group) ?? throw new InvalidOperationException("新区域敌群缺失：" + group),
            hideEventId = area.hideEventId, hideEventValue = 1,
        })]);
    }

    /// <summary>Nobody walks from the snow to the tower in peace.</summary>
    void AddFliRoad()
    {
        const string snow = "霜野周边";
        // The strip borrows the enemies of the snow, so a shown area of that name with at least
        // one group must exist already.
        var rows = Entity.GetAll<AreaConfig>().Find(area => area.Entity.Shown && area.areaName == snow && area.enemyGroupList.Count > 0)?.enemyGroupList
            ?? throw new InvalidOperationException("原霜野周边编队缺失");
        // A rectangle from x 149 to 174 and y 180 to 212. Its -1 is below the default priority of
        // 500, so such an area wins where both overlap.
        AddArea(Entity, "霜野光环沿途遇敌", snow, -1, [[149, 180], [174, 180], [174, 212], [149, 212]], [.. rows]);
    }

    static void AddArea(Entity parent, string name, string areaName, int sort, float[][] points, List<AreaEnemyConfig> rows)
    {
        var made = new Entity(name) { Layer = MapLayer.Encounter };
        made.Add<PolygonShape>().Points = [.. points.Select(corner => new Vector2(corner[0], corner[1]))];
        var area = made.Add<AreaConfig>();
        (area.areaName, area.sort, area.enemyGroupList) = (areaName, sort, rows);
        parent.Add(made);
    }

    /// <summary>By the even-odd rule.</summary>
    public static bool Contains(float[][] polygon, float x, float y)
    {
        bool inside = false;
        // j is the corner before i and starts at the last one, which closes the polygon.
        for (int i = 0, j = polygon.Length - 1; i < polygon.Length; j = i++)
        {
            float xi = polygon[i][0], yi = polygon[i][1], xj = polygon[j][0], yj = polygon[j][1];
            // Counts the edges to the right of the point. In a square from (0, 0) to (4, 4), the
            // point (2, 1) has only the edge at x = 4 there, so it is inside; (5, 1) has none. A
            // level edge fails the first test, which keeps the division from a zero.
            if (y < yj != y < yi && x < xi + (y - yi) * (xj - xi) / (yj - yi)) inside = !inside;
        }
        return inside;
    }
}

public sealed class TownRegionAreas
{
    public List<TownRegionArea> areas = [];
}

public sealed class TownRegionArea
{
    public string name = "";
    /// <summary>An event flag that makes the area quiet.</summary>
    public string hideEventId = "";
    /// <summary>Where areas overlap, the highest counts.</summary>
    public int priority = 500;
    /// <summary>Corners in order, x and y.</summary>
    public float[][] points = [];
    public List<string> groups = [];
}
