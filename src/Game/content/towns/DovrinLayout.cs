namespace Vantor;

/// <summary>The layout file of a town: besides the ground its ways, people and furniture.</summary>
public sealed class DovrinLayout : MapLayout
{
    /// <summary>Below 0 there is no land around a map whose tiles come from a list. Else what lies at its edge goes on, and this tile fills the gaps.</summary>
    public int backdropTile = -1;
    /// <summary>Columns of that land west of the map that look otherwise, row by row.</summary>
    public int[]? westBackdrop;
    public List<DovrinPortal> portals = [];
    public List<DovrinActor> actors = [];
    public List<DovrinRoomObject> objects = [];

    /// <summary>Fails with what is wrong.</summary>
    /// <param name="file">Names the layout in the message.</param>
    public static void Check(DovrinLayout? layout, string file, Picture? atlas)
    {
        if (layout?.IsWhole(atlas) != true) throw new InvalidOperationException("Dovrin镇地图数据不完整：" + file);
        layout.anchors ??= [];
        layout.portals ??= [];
        layout.actors ??= [];
        layout.objects ??= [];
        if (layout.westBackdrop is { } west && (west.Length % layout.height != 0 || !west.All(tile => tile >= 0 && tile < layout.tileCount)))
            throw new InvalidOperationException("城镇西侧背景索引无效：" + layout.mapId);
        if (!layout.cells!.All(tile => tile >= -1 && tile < layout.tileCount)) throw new InvalidOperationException("Dovrin镇图块索引越界：" + file);
        if (!AreSound(layout.anchors, anchor => anchor.id, anchor => layout.IsWalkable(anchor.col, anchor.row)))
            throw new InvalidOperationException("Dovrin镇落点无效：" + file);
        if (!AreSound(layout.portals, portal => portal.id, portal => portal is { targetMap: not (null or ""), targetAnchor: not (null or "") } && layout.IsWalkable(portal.col, portal.row)))
            throw new InvalidOperationException("Dovrin镇入口无效：" + file);
        if (!AreSound(layout.actors, actor => actor.id, actor => layout.IsInside(actor.col, actor.row)))
            throw new InvalidOperationException("Dovrin镇人物位置无效：" + file);
        if (!layout.IsNative) return;
        if (NativeTownTiles.Load(layout.nativeTileSet).tiles!.Length < layout.tileCount) throw new InvalidOperationException("城镇原图块数量不足：" + layout.mapId);
        if (layout.backdropTile >= layout.tileCount) throw new InvalidOperationException("城镇外围底图索引越界：" + layout.mapId);
    }

    bool IsWhole(Picture? atlas)
    {
        if (string.IsNullOrEmpty(mapId) || width <= 0 || height <= 0 || tileCount <= 0 || atlasColumns <= 0) return false;
        if (cells?.Length != width * height || walkable?.Length != cells.Length) return false;
        if (atlasPadding < 0 || atlasStride < 0 || Stride < TileSide + 2 * atlasPadding) return false;
        int rows = (tileCount + atlasColumns - 1) / atlasColumns;
        return IsNative || atlas != null && atlas.Width >= atlasColumns * Stride && atlas.Height >= rows * Stride;
    }

    /// <summary>Each is there, with an id of its own.</summary>
    static bool AreSound<T>(List<T> entries, Func<T, string?> id, Func<T, bool> isSound) where T : class =>
        entries.All(entry => entry != null && !string.IsNullOrEmpty(id(entry)) && isSound(entry)) && entries.DistinctBy(id).Count() == entries.Count;
}

/// <summary>A way to another map. "world", "window" and "stairs" tell of what kind.</summary>
public sealed class DovrinPortal
{
    public string id = "", targetMap = "", targetAnchor = "", kind = "";
    public int col, row;
}

/// <summary>Somebody in a town.</summary>
public sealed class DovrinActor
{
    public string id = "", name = "";
    /// <summary>A "resident" has his lines, a "service" his counter, a "silent" one does not turn; all others belong to a story. Several may share a kind.</summary>
    public string kind = "";
    /// <summary>A sheet in Image/People, or a picture of the chapter.</summary>
    public string spriteSet = "", spriteTexture = "";
    public bool walkThrough;
    public Direction facing = Direction.Down;
    /// <summary>One of TownRegions/OriginalServices.</summary>
    public string service = "";
    public List<string> talkList = [];
    /// <summary>In Prefab/Talk, for whoever says something else as the story goes on. It wins over the plain lines.</summary>
    public string talkId = "";
    /// <summary>The cell over which one talks to him.</summary>
    public int counterCol = -1, counterRow = -1;
    public int col, row;
}

/// <summary>Furniture, or what else reacts in a room.</summary>
public sealed class DovrinRoomObject
{
    public string id = "";
    /// <summary>"door", "arrival", "computer", "wanted", or furniture to look into: "fridge", "wardrobe", "sink", "stove", else a drawer.</summary>
    public string kind = "";
    public string closedSprite = "", openSprite = "";
    public string wantedId = "", noticeDescription = "", noticeTitle = "", noticeArt = "";
    public int noticeGold;
    /// <summary>A notice behind a counter is read from this row.</summary>
    public int interactionRow = -1;
    /// <summary>The upper cell, and how many there are.</summary>
    public int col, row, height = 1;
    /// <summary>In the furniture.</summary>
    public int gold;
}
