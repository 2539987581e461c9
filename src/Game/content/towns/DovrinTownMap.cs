namespace Vantor;

/// <summary>Builds a town from its layout file when the map is shown, and tells the town's stories when the party can act on it.</summary>
public sealed partial class DovrinTownMap : Component, I_LaidOutMap
{
    /// <summary>So much land is drawn around a town.</summary>
    const int Surroundings = 32;
    const string Tavern = "Dovrin镇酒馆";
    /// <summary>Never shown.</summary>
    static readonly string[] Absent = ["wuge-159-9", "solan-172-5"];

    /// <summary>The file's path, without ending; empty for a town that is made in code, with its layout.</summary>
    public string layout = "";
    /// <summary>The picture from which tiles are cut when the layout names no list of them.</summary>
    public Picture? atlasTexture;

    /// <summary>Everything that was built.</summary>
    Entity? _generated;
    TileMap? _floor;

    /// <summary>None before the first reading.</summary>
    public DovrinLayout? Layout { get; set; }
    MapLayout? I_LaidOutMap.ReadLayout() => ReadLayout();

    bool IsShown => On && Entity.Shown;
    static GameManager World => GameManager.instance;

    protected override void SwitchedOn()
    {
        if (_generated == null) Build();
        if (Layout == null) return;
        // Their fax does not know these places.
        if (Get<GameSceneControl>() is { } scene && (Layout.mapId.StartsWith("Dovrin镇", StringComparison.Ordinal) || Layout.mapId.StartsWith("无歌村", StringComparison.Ordinal)))
            scene.returnLocId = scene.returnTpId = "";
        DovrinTownMission.Refresh(this);
        StartRoutine(TellWhenReady());
    }

    protected override void SwitchedOff() => DovrinTownMission.OnMapDisabled(this);

    public void Build()
    {
        if (_generated != null || layout == "" && Layout == null) return;
        var town = Layout = Checked();
        town.actors.RemoveAll(actor => Absent.Contains(actor.id));
        if (town.mapId == Tavern) OpenPassage(town);

        _generated = Entity.Add(new Entity("Dovrin_Generated"));
        BuildGround(town);
        if (town.mapId == "Dovrin镇") for (int col = 8; col <= 10; col++) Place(TankWall(), col, 19);
        NativeTownObjects.Build(this, _generated);
        foreach (var anchor in town.anchors) Place(new(anchor.id) { Tag = MapAnchors.Tag, Layer = MapLayer.Anchor }, anchor.col, anchor.row);
        foreach (var portal in town.portals) Place(Way(town, portal), portal.col, portal.row);
        foreach (var actor in town.actors)
            if (town.mapId != "无歌村" || actor.kind != "wuge-dock") AddActor(town, actor);
        SolanChapterRuntime.Attach(this);
        WugeVillageStory.Attach(this);
    }

    /// <summary>Fails when the town is not sound or lacks the anchor. Also asked of a template.</summary>
    public void ValidateForArrival(string anchorId)
    {
        Layout = Checked();
        if (!Layout.anchors.Exists(anchor => anchor.id == anchorId)) throw new InvalidOperationException($"城镇落点缺失：{Layout.mapId}/{anchorId}");
    }

    DovrinLayout? ReadLayout() =>
        (layout == "" ? Layout : MapLayout.Read<DovrinLayout>(layout)) is { } read ? SolanChapterRuntime.ResolveLayout(read) : null;

    DovrinLayout Checked()
    {
        var read = ReadLayout();
        DovrinLayout.Check(read, layout, atlasTexture);
        return read!;
    }

    /// <summary>The way behind the bar.</summary>
    static void OpenPassage(DovrinLayout town)
    {
        foreach (int row in new[] { 6, 7 })
        {
            town.cells![3 + row * town.width] = town.cells[3 + 8 * town.width];
            town.walkable![3 + row * town.width] = true;
        }
    }

    void BuildGround(DovrinLayout town)
    {
        var tiles = town.MakeTiles(atlasTexture);
        var grid = new Entity("Grid");
        (_floor, var below, var walls) = (Layer("Floor", -20), Layer("OriginalGround", -21), Layer("Wall", 0));
        Surround(town, tiles, _floor);
        walls.Drawn = false;
        var closed = new Tile("Thing/crate");
        for (int row = -1; row <= town.height; row++)
            for (int col = -1; col <= town.width; col++)
            {
                if (town.IsInside(col, row) && town.cells![col + row * town.width] is >= 0 and var tile)
                {
                    _floor.Set(col, -1 - row, tiles[tile].Ground);
                    below.Set(col, -1 - row, tiles[tile].Below);
                }
                if (!town.IsWalkable(col, row)) walls.Set(col, -1 - row, closed);
            }
        walls.Entity.Layer = MapLayer.Wall;
        walls.Entity.Add<TileShape>().Solid = true;
        // Layers of things in the map's own file are drawn on the same plan.
        foreach (var things in Entity.GetAll<TileMap>())
            if (things.Rows.Length == 0 && things.Legend.Length > 0) (things.Rows, things.Left, things.Bottom) = (town.plan, 0, -town.height);
        _generated!.Add(grid);
        if (Get<GameSceneControl>() is { } scene) scene.flashObjs = [_floor.Entity, below.Entity];

        TileMap Layer(string name, int order)
        {
            var map = grid.Add(new Entity(name)).Add<TileMap>();
            map.Order = order;
            return map;
        }
    }

    /// <summary>
    /// The land around lies on the same layer as the town, so that sand runs into sand. Rivers and ways that reach the edge go on beyond it.
    /// </summary>
    static void Surround(DovrinLayout town, (Tile? Ground, Tile? Below)[] tiles, TileMap ground)
    {
        if ((town.IsNative ? town.backdropTile < 0 ? null : tiles[town.backdropTile].Ground : new("ground/sand")) is not { } land) return;
        for (int row = -Surroundings; row < town.height + Surroundings; row++)
            for (int col = -Surroundings; col < town.width + Surroundings; col++)
            {
                int edge = town.cells![Math.Clamp(col, 0, town.width - 1) + Math.Clamp(row, 0, town.height - 1) * town.width];
                ground.Set(col, -1 - row, edge < 0 ? land : tiles[edge].Ground ?? land);
            }
        if (town.westBackdrop is not { } west) return;
        int wide = west.Length / town.height;
        for (int i = 0; i < west.Length; i++) ground.Set(i % wide - wide, -1 - i / wide, tiles[west[i]].Ground);
    }

    /// <summary>Puts a thing that is complete on a cell.</summary>
    internal void Place(Entity thing, int col, int row)
    {
        thing.LocalPosition = MapLayout.At(col, row);
        _generated!.Add(thing);
    }

    static Entity TankWall()
    {
        var wall = new Entity("TankWall") { Tag = "TankWall", Layer = MapLayer.TankWall };
        wall.Add<BoxShape>().Size = new(0.9f);
        return wall;
    }

    IEnumerable<Wait> TellWhenReady()
    {
        yield return Wait.Frame;
        // One frame alone may lie between two things that hold the player.
        for (int ready = 0; ready < 2; ready = IsWorldReady() ? ready + 1 : 0) yield return Wait.Frame;
        if (Get<GameSceneControl>() is { } scene) SaveManager.GetSavePlayer()?.OnArriveTown(scene.townId);
        DovrinTownMission.OnMapReady(this);
        WugeDockMission.Refresh(this);
        WugeVillageStory.OnReady(this);
    }

    /// <summary>The player can act on this map.</summary>
    bool IsWorldReady() =>
        World is { player.Shown: true, isPause: false } && World.activeGameSceneId == Layout!.mapId
        && World.Leader is { moveable: true, canOperate: true, isMovingFlag: false, actorStat.hp: > 0 }
        && !TeamBattleClient.WorldMoveLocked && !BlackPanel.instance.Entity.Shown;
}
