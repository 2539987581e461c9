namespace Vantor;

/// <summary>Tiles for maps that are drawn like all others, by their number.</summary>
public sealed class NativeTownTileSet
{
    public NativeTownTile[]? tiles;
}

public sealed class NativeTownTile
{
    public NativeTownSprite? foreground, background;
}

public sealed class NativeTownSprite
{
    /// <summary>A terrain ("ground/sand"), which is painted, or a picture of several tiles.</summary>
    public string texture = "";
    /// <summary>The tile's cell in that picture, from the upper left one.</summary>
    public int col, row;
    /// <summary>Pixels a side: 16 or 32.</summary>
    public int size = 32;
}

public static class NativeTownTiles
{
    public static NativeTownTileSet Load(string resource)
    {
        var set = DataFile.Read<NativeTownTileSet>(resource) ?? throw new InvalidOperationException("城镇原图块配置缺失：" + resource);
        return set.tiles != null ? set : throw new InvalidOperationException("城镇图块配置无效：" + resource);
    }

    /// <summary>One cell of the map, however many pixels it has.</summary>
    public static Tile? Create(NativeTownSprite? definition)
    {
        if (definition is not { texture.Length: > 0 }) return null;
        if (MapGround.Paints(definition.texture)) return new(definition.texture);
        var picture = Picture.Get(definition.texture) ?? throw new InvalidOperationException("城镇原图集缺失：" + definition.texture);
        int size = definition.size, x = size * definition.col, y = size * definition.row;
        if (size is not (16 or 32)) throw new InvalidOperationException("城镇原图块尺寸无效");
        if (x < 0 || y < 0 || x + size > picture.Width || y + size > picture.Height) throw new InvalidOperationException("城镇原图块越界：" + definition.texture);
        return new Sprite($"{definition.texture}/{definition.col}-{definition.row}", picture, (x, y, size, size), new(0.5f), size);
    }
}
