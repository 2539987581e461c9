/*
 * Turns a layout file into ground, walls, anchors, ways and figures, all held under one generated
 * entity. SwitchedOn builds the map the first time it is shown; later showings find _generated set
 * and go straight on to the refresh. Build checks the file, lays the tiles through BuildGround and
 * then creates the things that stand on them. RefreshMission and the walks later find the figures
 * in _actors by their kind and the ways under _generated by their id.
 */
namespace Vantor;

/// <summary>Builds a map of the tower from its layout file when it is shown. What the story changes on it stands in the other files of this class.</summary>
public sealed partial class GuanghuanTowerMap : Component, I_LaidOutMap
{
    internal const string Outside = "光环大楼外部", Ground = "光环大楼1F", Top = "光环大楼21F";

    /// <summary>The file's path, without ending.</summary>
    public string layout = "";
    /// <summary>The picture of the map, where it has no list of tiles.</summary>
    public Picture? atlasTexture;

    /// <summary>
    /// By kind, so a map can hold one figure of each; a second of the same kind would take the
    /// entry of the first.
    /// </summary>
    readonly Dictionary<string, Entity> _actors = [];
    Entity? _generated;
    TileMap? _floor, _wall;

    /// <summary>None before the map is built.</summary>
    public GuanghuanLayout? Layout { get; private set; }
    MapLayout? I_LaidOutMap.ReadLayout() => MapLayout.Read<GuanghuanLayout>(layout);

    static GameManager World => GameManager.instance;
    /// <summary>
    /// Fills a cell of the wall map, which is not drawn, so the crate is never seen there and the
    /// tile merely closes the cell.
    /// </summary>
    static Tile Closed => new("Thing/crate");

    protected override void SwitchedOn()
    {
        Build();
        // Layout stays null when the file could not be read, and then there is nothing to refresh.
        if (Layout == null || !World.Exists()) return;
        RefreshMission();
        StartRoutine(Begin());
    }

    public void Build()
    {
        if (_generated != null || MapLayout.Read<GuanghuanLayout>(layout) is not { } read) return;
        // Throws before Layout and _generated are set, so a bad file leaves no half-built map
        // behind and the next showing tries again.
        read.Check(layout);
        // Must come before the ways are made, because Way reads the map's id from Layout.
        Layout = read;
        _generated = Entity.Add(new Entity("GHL_Generated"));
        BuildGround(read);
        foreach (var anchor in read.anchors) CreateAt(new(anchor.id) { Tag = MapAnchors.Tag, Layer = MapLayer.Anchor }, anchor.col, anchor.row);
        foreach (var portal in read.portals) CreateAt(Way(portal), portal.col, portal.row);
        foreach (var actor in read.actors) CreateAt(_actors[actor.kind] = CreateActor(actor), actor.col, actor.row);
    }

    void BuildGround(GuanghuanLayout map)
    {
        var tiles = map.MakeTiles(atlasTexture);
        var grid = _generated!.Add(new Entity("Grid"));
        (_floor, _wall) = (CreateTilemap(grid, "Floor", collision: false), CreateTilemap(grid, "Wall", collision: true));
        // Runs one cell past each edge, so that the border can be closed too, while ground is laid
        // only inside.
        for (int row = -1; row <= map.height; row++)
            for (int col = -1; col <= map.width; col++)
            {
                // Rows count downwards in the layout and upwards in the tile map. With a width of
                // 20, column 3 of row 2 is entry 43 and goes to tile row -3.
                if (map.IsInside(col, row)) _floor.Set(col, -1 - row, tiles[map.cells![col + row * map.width]].Ground);
                if (!map.IsWalkable(col, row)) _wall.Set(col, -1 - row, Closed);
            }
        // Layers of things in the map's own file are drawn on the same plan.
        foreach (var things in Entity.GetAll<TileMap>())
            if (things.Rows.Length == 0 && things.Legend.Length > 0) (things.Rows, things.Left, things.Bottom) = (map.plan, 0, -map.height);
        if (Get<GameSceneControl>() is { } scene) scene.flashObjs = [_floor.Entity];
    }

    static TileMap CreateTilemap(Entity parent, string name, bool collision)
    {
        var map = parent.Add(new Entity(name)).Add<TileMap>();
        (map.Order, map.Drawn) = (-20, !collision);
        if (!collision) return map;
        map.Entity.Layer = MapLayer.Wall;
        map.Entity.Add<TileShape>().Solid = true;
        return map;
    }

    void CreateAt(Entity thing, int col, int row)
    {
        thing.LocalPosition = MapLayout.At(col, row);
        _generated!.Add(thing);
    }

    Entity Way(GuanghuanPortal portal)
    {
        // The entity bears the portal's id, by which ShowFallen finds and hides it. The layer sets
        // a lift apart from ways that work on stepping in.
        var way = new Entity(portal.id) { Layer = portal.kind == "lift" ? MapLayer.TileEvent : MapLayer.StepEvent };
        bool isDoor = Layout!.mapId == Outside && portal.id == "portal-4";
        var box = way.Add<BoxShape>();
        // Three cells, two or one, each time 0.15 less, so that the box does not reach into the
        // neighbouring cells.
        box.Size = new(portal.id is "world-return" or "opened-road" ? 2.85f : isDoor ? 1.85f : 0.85f, 0.85f);
        // The door is two cells wide.
        if (isDoor) box.Offset = new(-0.5f, 0);
        var reacts = way.Add<GuanghuanInteraction>();
        (reacts.kind, reacts.map, reacts.portal) = ("portal", this, portal);
        return way;
    }

    Entity CreateActor(GuanghuanActor actor)
    {
        var figure = new Entity(actor.name) { Layer = MapLayer.Event };
        var box = figure.Add<BoxShape>();
        (box.Size, box.Solid) = (new(0.8f), true);
        var reacts = figure.Add<GuanghuanInteraction>();
        (reacts.kind, reacts.map) = (actor.kind, this);
        // Must stay the first child: RefreshMission changes a chest's picture and StandUp turns a
        // figure through Child(0).
        var image = figure.Add(new Entity("Image") { LocalPosition = new(0, 0.0625f, -1) });
        var looks = image.Add<SpriteRenderer>();
        looks.Order = 20;
        // Monsters are drawn from the side only.
        if (actor.spriteSet != "" && Pictures(actor) is var walks) looks.Sprite = walks.spriteArrDown.Concat(walks.spriteArrLeft).FirstOrDefault();
        else if (IsChest(actor)) looks.Sprite = ChestPictures[0];
        // He lies on the floor until he is helped up.
        if (actor.kind == "zima" && GuanghuanTowerMission.Flag("ghl-escape") == 0) image.AngleZ = 90;
        return figure;
    }

    static ActorMoveSpriteSO Pictures(GuanghuanActor actor) => new() { sheet = (actor.kind == "boss" ? "Image/MonsterMap/" : "Image/People/") + actor.spriteSet };
    static bool IsChest(GuanghuanActor actor) => actor.kind.StartsWith("chest_", StringComparison.Ordinal);
    /// <summary>Closed, open.</summary>
    static Sprite[] ChestPictures => Templates.Get("Prefab/EventObj/Chest")!.Need<Event_Chest>().spriteArr;
}
