namespace Vantor;

/// <summary>The story of Dovrin镇, and who may leave a town.</summary>
public static class DovrinTownMission
{
    static GameManager World => GameManager.instance;

    [NotBuilt] public static void RegisterContent() { }
    public static int Flag(string id) => SaveManager.GetSavePlayer() == null ? 0 : EventHelper.GetEventStat(id);
    /// <summary>Shows the people whom the story wants on the map.</summary>
    [NotBuilt] public static void Refresh(DovrinTownMap map) { }
    [NotBuilt] public static void OnMapDisabled(DovrinTownMap map) { }
    [NotBuilt] public static void Talk(string id, DovrinTownMap map, Action onFinish) => onFinish();

    /// <summary>The player can act on the map.</summary>
    public static void OnMapReady(DovrinTownMap map)
    {
        Refresh(map);
        if (Current(map)) map.SnapSavedIfInvalid();
    }

    /// <summary>The party is on this map.</summary>
    static bool Current(DovrinTownMap map) =>
        map.Exists() && map.On && map.Entity.Shown && map.Layout != null && World.Exists() && World.activeGameSceneId == map.Layout.mapId;

    /// <param name="map">None on the open world.</param>
    public static void UsePortal(DovrinPortal portal, DovrinTownMap? map, Action onFinish)
    {
        if (!World.Exists() || World.isPause || World.BattleSceneBusy() || map != null && !Current(map)) onFinish();
        else if (portal.kind != "garage" && IsBuilding(portal.targetMap) && SaveManager.GetSavePlayer()!.GetOnTankHumanNum() > 0)
        {
            World.DoAllActorDownTank();
            onFinish();
        }
        else if (map != null) map.UsePortalWithDoor(portal, onFinish);
        else
        {
            AudioSEManager.instance.OnPlayerTp();
            World.OnTP(portal.targetMap, portal.targetAnchor, needFadeIn: true);
            onFinish();
        }
    }

    static bool IsBuilding(string map) =>
        map is not ("Dovrin镇" or "无歌村") && (map.StartsWith("Dovrin镇", StringComparison.Ordinal) || map.StartsWith("无歌村", StringComparison.Ordinal));
}
