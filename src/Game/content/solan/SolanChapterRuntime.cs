using System.Text.Json;

namespace Vantor;

/// <summary>
/// Makes a map of the Solan chapter out of a town: events stand on it and look as the story has it, links lead on, and tiles tell where one may
/// walk and drive. SolanChapter/Manifest names the maps.
/// </summary>
public sealed partial class SolanChapterRuntime : Component
{
    const int Dock = 163, Street = 168, Sewer = 169, Surroundings = 1001;
    const string SewerName = "索岚镇下水道", Drained = "solan-var-317";
    /// <summary>What the server says of them changes who is seen.</summary>
    static readonly string[] DisplayFlags = ["kill:varu", "kill:crocodile", "kill:mystery", "pump", "car-claim", "chest-6", "chest-8"];

    /// <summary>Of the map that is shown.</summary>
    static SolanChapterRuntime? current;
    static SolanVehicleAccess? vehicleAccess;
    public static SolanVehicleAccess VehicleAccess => vehicleAccess ??= DataFile.Read<SolanVehicleAccess>("SolanChapter/VehicleAccess") ?? new();

    DovrinTownMap town = null!;
    int sourceId;
    SolanSourceMap source = null!;
    SolanTileset tiles = null!;
    List<SolanLink> links = [];
    /// <summary>Where the leader was seen last; none before he was.</summary>
    (int X, int Y)? lastCell;
    /// <summary>The party is on its way to another map.</summary>
    bool transferring;
    /// <summary>The sewer as it is without its water.</summary>
    bool drainedLayout;
    /// <summary>A bit for each of the display flags; -1 before they were looked at.</summary>
    int displayedState = -1;

    static GameManager World => GameManager.instance;
    static int Flag(string id) => EventHelper.GetEventStat(id);
    static bool IsDrained => Flag(Drained) > 0;
    static string ActorId(int map, int happening) => $"solan-{map}-{happening}";

    // ---- The map ----

    /// <summary>Puts the chapter's rules on a map of its own. Without its files it stays a plain town.</summary>
    public static void Attach(DovrinTownMap map)
    {
        try
        {
            if (Manifest?.maps.Find(entry => entry.name == map.Layout!.mapId) is not { } entry) return;
            string file = "SolanChapter/Maps/" + entry.id + (entry.id == Sewer && IsDrained ? "-drained" : "");
            var source = DataFile.Read<SolanSourceMap>(file) ?? throw new InvalidOperationException($"{file} is missing");
            var tiles = DataFile.Read<SolanTileset>("SolanChapter/Tileset") ?? throw new InvalidOperationException("SolanChapter/Tileset is missing");
            source.TakeTilesOf(map.Layout!);
            VehicleAccess.maps.Find(rule => rule.map == entry.id)?.Open(source, VehicleAccess.barrierTiles);

            var runtime = map.Entity.Add<SolanChapterRuntime>();
            (runtime.town, runtime.sourceId, runtime.source, runtime.tiles, runtime.links) = (map, entry.id, source, tiles, SolanLink.ReadAll());
            runtime.drainedLayout = entry.id == Sewer && IsDrained;
            // It was switched on before it knew its map.
            current = runtime;
            runtime.Furnish();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException) { Log.Error($"[Solan] {map.Layout!.mapId} has no story: {error.Message}"); }
    }

    static SolanManifest? Manifest => DataFile.Read<SolanManifest>("SolanChapter/Manifest");

    void Furnish()
    {
        AddEvents();
        AddCounters();
        RefreshStory();
        AddEncounters();
        SolanChapterClient.Refresh(town);
    }

    protected override void SwitchedOn() { if (town != null) current = this; }

    protected override void SwitchedOff()
    {
        if (current == this) current = null;
        SolanChapterStory.Cancel(town);
    }

    /// <summary>The layout as the story has it now.</summary>
    public static DovrinLayout ResolveLayout(DovrinLayout layout)
    {
        VehicleAccess.maps.Find(rule => rule.mapName == layout.mapId)?.Open(layout);
        return layout.mapId == SewerName && IsDrained && MapLayout.Read<DovrinLayout>("SolanChapter/Layouts/169-drained") is { } drained ? drained : layout;
    }

    /// <summary>The map that is shown no longer looks as the story has it.</summary>
    public static bool RequiresSceneReload(Entity? scene, string destination) =>
        scene?.Name == destination && scene.Get<SolanChapterRuntime>() is { sourceId: Sewer } runtime && runtime.drainedLayout != IsDrained;

    // ---- While the party walks ----

    protected override void FrameTick()
    {
        if (!World.Exists() || World.Leader is not { } leader || World.activeGameSceneId != town.Layout!.mapId || World.isPause || transferring) return;
        // The party has not quite arrived.
        if (BlackPanel.instance.Entity.Shown) return;
        ShowState();
        SolanChapterClient.Poll(town);
        if (sourceId == Sewer && drainedLayout != IsDrained)
        {
            transferring = World.OnTP(SewerName, "pump-return", needFadeIn: true);
            return;
        }
        if (leader is { isMovingFlag: false, moveable: true, canOperate: true }) Arrive(CellOf(leader.Entity.Position));
    }

    void ShowState()
    {
        int state = DisplayFlags.Index().Sum(flag => SolanChapterClient.Flag(flag.Item) >= 1 ? 1 << flag.Index : 0);
        if (state == displayedState) return;
        displayedState = state;
        RefreshStory();
    }

    /// <summary>A link leads on from a new cell only, never from the one where the party has come in.</summary>
    void Arrive((int X, int Y) cell)
    {
        bool isNew = lastCell != null && lastCell != cell;
        lastCell = cell;
        if (!isNew) return;
        if (sourceId == Surroundings) WugeVillageStory.TryMine(town, cell);
        if (links.Find(link => link.source == sourceId && link.Holds(cell.X, cell.Y)) is { } link) Follow(link, cell);
    }

    public static void OnPlayerArrived(Vector3 position)
    {
        if (current is { } runtime) (runtime.lastCell, runtime.transferring) = (runtime.CellOf(position), false);
    }

    (int X, int Y) CellOf(Vector3 position) => MapLayout.CellOf(Entity.ToLocal(position));
}
