/*
 * Turns the object list of a town layout into entities under a given parent. Build checks an
 * entry's cells, lets its kind pick a maker, then names and places the result, so the makers leave
 * both alone. Doors, arrivals, computers and furniture start from templates, while posters are put
 * together here. Bad data throws, and what was added before stays.
 */
namespace Vantor;

/// <summary>Furniture and other things of a layout that react.</summary>
public static class NativeTownObjects
{
    public static void Build(DovrinTownMap map, Entity parent)
    {
        if (map.Layout is not { } town) return;
        foreach (var thing in town.objects)
        {
            // A thing is one column wide and reaches downwards. In a town of 10 rows, height 2
            // fits at row 8 (8 + 2 = 10) but throws at row 9.
            if (thing == null || thing.col < 0 || thing.row < 0 || thing.col >= town.width || thing.height < 1 || thing.row + thing.height > town.height)
                throw new InvalidOperationException("城镇交互位置无效：" + town.mapId);
            var made = thing.kind switch
            {
                "door" => Copy("Gate"),
                "arrival" => Copy("Booth"),
                "computer" => Computer(),
                "wanted" => Poster(thing),
                _ => Furniture(thing, town),
            };
            made.Name = thing.id;
            // The middle of all its rows: column 3, row 4, height 2 gives (3.5, -5).
            made.LocalPosition = new(thing.col + 0.5f, -thing.row - thing.height * 0.5f, 0);
            parent.Add(made);
        }
    }

    static Entity Copy(string template) => Templates.Need("Prefab/EventObj/" + template).Loose();

    /// <summary>The town's own picture shows it.</summary>
    static Entity Computer()
    {
        var computer = Copy("TpComputer");
        if (computer.Get<SpriteRenderer>() is { } picture) picture.On = false;
        return computer;
    }

    static Entity Poster(DovrinRoomObject thing)
    {
        var poster = Notice(thing, 0.5f, solid: true);
        if (thing.interactionRow < 0 || thing.interactionRow == thing.row) return poster;
        // A second, passable notice for a poster that is read from another row. Its place is
        // relative to the poster: row 2 read from row 4 gives -2, two cells below.
        var before = Notice(thing, 0.8f, solid: false);
        (before.Name, before.LocalPosition) = ("CounterNotice", new(0, thing.row - thing.interactionRow, 0));
        poster.Add(before);
        return poster;
    }

    static Entity Notice(DovrinRoomObject thing, float size, bool solid)
    {
        var notice = new Entity { Layer = MapLayer.Event };
        var box = notice.Add<BoxShape>();
        (box.Size, box.Solid) = (new(size), solid);
        var text = notice.Add<Event_WantedImage>();
        (text.wantedId, text.noticeTitle, text.noticeDescription, text.noticeArt, text.noticeGold) =
            (thing.wantedId, thing.noticeTitle, thing.noticeDescription, thing.noticeArt, thing.noticeGold);
        return notice;
    }

    static Entity Furniture(DovrinRoomObject thing, DovrinLayout town)
    {
        if (Sprite.Get(thing.closedSprite ?? "") is not { } closed || Sprite.Get(thing.openSprite ?? "") is not { } open)
            throw new InvalidOperationException($"原家具开关图片缺失：{town.mapId}/{thing.id}");
        var furniture = Copy("Chest");
        var find = furniture.Need<Event_Chest>();
        // Kinds that Build does not know end here too and get the last text.
        find.chestName = thing.kind switch { "fridge" => "打开了冰箱", "wardrobe" => "检查了衣柜", "sink" => "检查了洗手柜", "stove" => "检查了灶台柜", _ => "打开了抽屉" };
        (find.getItemId, find.getItemNum) = thing.gold > 0 ? ("gold", thing.gold) : ("null", 1);
        (find.spriteArr, furniture.Need<SpriteRenderer>().Sprite) = ([closed, open], closed);
        // A little smaller than its cells: height 2 gives 0.9 by 1.9.
        furniture.Need<BoxShape>().Size = new(0.9f, thing.height - 0.1f);
        return furniture;
    }
}
