/*
 * Keeps one invisible tile event on the world map while the treasure can be dug up. Tick creates
 * it when IsOpen holds and destroys it otherwise, also on leaving that map. Running the event
 * checks for the shovel, then hands the digging to the service.
 */
namespace Vantor;

/// <summary>The place where the treasure map leads. Nothing marks it; whoever has the map may dig there once.</summary>
public sealed class WorldBossTreasure : Component, I_Event
{
    const string World = "大地图";
    public const string Shovel = "chanzi";
    public const int X = 90, Y = 15;

    static Entity? _spot;

    public static void Tick(GameManager world)
    {
        if (world.activeGameSceneId != World || !IsOpen) { _spot?.Destroy(); return; }
        if (_spot.Exists() || world.GetSceneActive() is not { } map) return;
        // The added halves put it in the middle of its cell: 90, 15 becomes 90.5, 15.5.
        _spot = map.Add(new Entity("断章藏宝地点") { Layer = MapLayer.TileEvent, LocalPosition = new(X + 0.5f, Y + 0.5f, 0) });
        _spot.Add<BoxShape>().Size = new(0.6f);
        _spot.Add<WorldBossTreasure>();
    }

    /// <summary>
    /// A treasure reported at other coordinates than X and Y gets no spot.
    /// </summary>
    static bool IsOpen => WorldBossOnlineServices.Current is { Live: true, Treasure: { open: 1, claimed: 0, gridX: X, gridY: Y, mapItemId: { } map } } && IsInBag(map);
    static bool IsInBag(string id) => SaveManager.GetSavePlayer()!.items.Exists(item => item.id == id && item.num > 0);

    /// <summary>The leader stands on it.</summary>
    public void ExcuteEvent(Action onFinish)
    {
        onFinish();
        if (WorldBossOnlineServices.Current is not { } service) return;
        if (!IsInBag(Shovel)) WorldBossPreludeScene.Message("需要一把铲子才能挖掘。");
        else WorldBossFeature.AskOnMap(service.Dig, () => WorldBossPreludeScene.Message(service.Message));
    }
}
