/*
 * Puts the tower's entrance on the open-world map, together with two anchors for coming back.
 * Ensure builds it once per map: the component it adds marks the map as done, and registers the
 * stories when it starts. Spot makes a plain box, and Asking gives such a box an interaction that
 * leads through the portal.
 */
namespace Vantor;

/// <summary>The way from the open world into the tower's forecourt, and where one comes back: before the tower, or on the far bank.</summary>
public sealed class GuanghuanWorldEntrance : Component
{
    /// <summary>Other maps stay as they are.</summary>
    public static void Ensure(Entity? map)
    {
        if (map?.Name is not ("大地图" or "大地图(Clone)") || map.Get<GuanghuanWorldEntrance>() != null) return;
        map.Add<GuanghuanWorldEntrance>();
        map.Add(new Entity("ghl-world-return") { Tag = MapAnchors.Tag, Layer = MapLayer.Anchor, LocalPosition = new(151.5f, 209.5f, 0) });
        map.Add(new Entity("ghl-world-next") { Tag = MapAnchors.Tag, Layer = MapLayer.Anchor, LocalPosition = new(147.5f, 208.5f, 0) });

        var entrance = Spot("光环大楼入口", MapLayer.Way, new(151.5f, 210.5f, 0));
        entrance.Tag = "TP_START";
        var way = entrance.Add<TpsiteControl>();
        (way.locId, way.tpId, way.enable) = (GuanghuanTowerMap.Outside, "entry", true);
        // Both spots below share this one portal. Its kind "door" keeps it out of the escape check
        // in Refusal.
        var portal = new GuanghuanPortal { kind = "door", targetMap = GuanghuanTowerMap.Outside, targetAnchor = "entry" };
        entrance.Add(Asking("光环大楼门口交互", MapLayer.Event, default, portal));
        // Placed relative to the entrance, one cell lower: 210.5 - 1 = 209.5, the same place as
        // the anchor "ghl-world-return".
        entrance.Add(Asking("光环大楼步行入口", MapLayer.StepEvent, -Vector3.UnitY, portal));
        map.Add(entrance);
        // Decided once, while the map is built, since later calls of Ensure return early. The two
        // anchors belong to the map and stay on regardless.
        entrance.On = SaveManager.GetSavePlayer() != null && GuanghuanTowerMission.Flag("guanglouhuihuai") == 0;
    }

    static Entity Asking(string name, int layer, Vector3 place, GuanghuanPortal portal)
    {
        var spot = Spot(name, layer, place);
        var asks = spot.Add<GuanghuanInteraction>();
        (asks.kind, asks.portal) = ("portal", portal);
        return spot;
    }

    static Entity Spot(string name, int layer, Vector3 place)
    {
        var spot = new Entity(name) { Layer = layer, LocalPosition = place };
        spot.Add<BoxShape>().Size = new(0.85f);
        return spot;
    }

    protected override void Started() => GuanghuanTowerMission.RegisterContent();
}
