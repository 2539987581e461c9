namespace Vantor;

/// <summary>Ways from the open world into towns that are built from data.</summary>
public sealed class DovrinWorldEntrance : Component
{
    /// <summary>The only bridge to the far bank, a tile that blocks until the tower has fallen.</summary>
    static readonly Vector2 Bridge = new(138.5f, 210.5f);

    /// <summary>Other maps stay as they are.</summary>
    public static void Ensure(Entity? map)
    {
        if (map?.Name is not ("大地图" or "大地图(Clone)") || map.Get<DovrinWorldEntrance>() != null) return;
        map.Add<DovrinWorldEntrance>();
        AddTown(map, "Dovrin镇", "dovrin-world-return", new(108.5f, 205.5f), ("Dovrin镇入口", new(108.5f, 206.5f)), ("Dovrin黄色入口", new(108.5f, 207.5f)));
        TownRegionWorld.Ensure(map);
    }

    /// <summary>A place before the gate, where the party returns and A leads in as well, and the cells that lead in.</summary>
    internal static void AddTown(Entity map, string town, string anchor, Vector2 before, params (string Name, Vector2 Place)[] gates)
    {
        map.Add(new Entity(anchor) { Tag = MapAnchors.Tag, Layer = MapLayer.Anchor, LocalPosition = new(before, 0) });
        foreach (var (name, place) in gates)
        {
            var gate = Spot(name, place, MapLayer.Way);
            gate.Tag = "TP_START";
            var way = gate.Add<TpsiteControl>();
            (way.locId, way.tpId, way.enable) = (town, "entry", true);
            map.Add(gate);
        }
        var door = Spot(town + "门前确认", before, MapLayer.TileEvent);
        var asks = door.Add<DovrinInteraction>();
        (asks.kind, asks.portal) = ("portal", new() { kind = "door", targetMap = town, targetAnchor = "entry" });
        map.Add(door);
    }

    static Entity Spot(string name, Vector2 place, int layer)
    {
        var spot = new Entity(name) { Layer = layer, LocalPosition = new(place, 0) };
        spot.Add<BoxShape>().Size = new(0.85f);
        return spot;
    }

    protected override void Started()
    {
        DovrinTownMission.RegisterContent();
        if (DovrinTownMission.Prerequisite) OpenBridge();
    }

    void OpenBridge()
    {
        foreach (var walls in Entity.GetAll<TileMap>().Where(walls => walls.Entity.Name == "AirWall"))
        {
            var (x, y) = walls.CellOf(Bridge);
            walls.SetShape(x, y, present: false);
        }
    }
}
