/*
 * Puts the chapter's things on a map and keeps their looks in step with the story. AddEvents makes
 * entities for events drawn as tiles, AddCounters marks counter cells, and AddEncounters lays out
 * the areas where enemies appear. RefreshStory then goes through the events, finds each actor
 * among the town's people or in tileActors, and shows the page that is active now, or hides the
 * actor. It can reach tile events only after AddEvents has stored them. The scenes use Event,
 * FindActor and AddActor to get at the same actors.
 */
namespace Vantor;

/// <summary>What stands on the chapter's maps, and how it looks by the story.</summary>
public sealed partial class SolanChapterRuntime
{
    const string MysteryMan = "EG_SOLAN_MYSTERY", Underfoot = "HatchUnderfoot";

    /// <summary>Events that are drawn as tiles, and who comes in a scene. People stand in the town's layout.</summary>
    readonly Dictionary<int, Entity> tileActors = [];

    void AddEvents()
    {
        // Only the first page decides: an event whose first page has no tile gets no entity here,
        // even if a later page shows one.
        foreach (var happening in source.events.Where(happening => happening.pages is [{ graphic.tile_id: > 0 }, ..]))
        {
            var (page, id) = (happening.pages[0], ActorId(sourceId, happening.id));
            // A hatch opens for whoever stands on it, too.
            bool isHatch = sourceId == Street && happening.id is 2 or 3;
            var thing = new Entity(happening.name) { Layer = MapLayer.Event };
            // A thing blocks the way unless its page lets people through; a hatch never blocks,
            // since one must be able to step on it.
            AddBox(thing, isSolid: !page.through && !isHatch);
            AddReaction(thing, id);
            // The picture sits on a child, while the box and the reaction stay on the thing
            // itself.
            var looks = thing.Add(new Entity("Image")).Add<SpriteRenderer>();
            (looks.Order, looks.Sprite) = (20, TileArt(page.graphic.tile_id));
            if (isHatch)
            {
                // A second box on another layer with the same actor id, so standing on the hatch
                // leads to the same event as looking at it. Show also recognises a hatch by this
                // child.
                var underfoot = thing.Add(new Entity(Underfoot) { Layer = MapLayer.TileEvent });
                AddBox(underfoot, isSolid: false);
                AddReaction(underfoot, id);
            }
            Place(tileActors[happening.id] = thing, happening.x, happening.y);
        }
    }

    void AddCounters()
    {
        for (int y = 0; y < source.height; y++)
            for (int x = 0; x < source.width; x++)
            {
                // One tile with the counter bit among those of a cell is enough, and a cell gets
                // at most one counter however many of its tiles have it.
                if (!source.TilesAt(x, y).Any(tile => (tiles.passages.Of(tile) & CounterBit) != 0)) continue;
                var counter = new Entity("SourceCounter") { Layer = MapLayer.Counter };
                // Not solid: the box only marks the cell and does not itself block the way.
                AddBox(counter, isSolid: false);
                Place(counter, x, y);
            }
    }

    void Place(Entity thing, int x, int y)
    {
        thing.LocalPosition = MapLayout.At(x, y);
        Entity.Add(thing);
    }

    static void AddBox(Entity thing, bool isSolid)
    {
        // Slightly smaller than a cell, which is one unit wide: 0.1 stays free on each side.
        var box = thing.Add<BoxShape>();
        (box.Size, box.Solid) = (new(0.8f), isSolid);
    }

    void AddReaction(Entity thing, string actorId)
    {
        var reacts = thing.Add<DovrinInteraction>();
        (reacts.map, reacts.actorId, reacts.kind) = (town, actorId, "solan-source");
    }

    // ---- Enemies ----

    void AddEncounters()
    {
        // The town must have its layout by now, as the area takes its name from there.
        string name = town.Layout!.mapId;
        var size = (source.width, source.height);
        if (sourceId == Sewer) Entity.Add(Encounters(name, 1000, (0, 0), size, SolanChapterContent.Definition.sewerGroups));
        // Past this point only the surroundings are left; maps other than these two get no
        // encounters.
        if (sourceId != Surroundings) return;
        var groups = SolanChapterContent.Definition.worldGroups;
        Entity.Add(Encounters(name, 1000, (0, 0), size, groups));
        // A smaller area on top of the one for the whole map, with the higher sort of 1001. It has
        // the same groups, plus the mystery man's.
        var corner = Encounters("神秘人出没地带", 1001, (13, 59), (8, 13), groups);
        // His entry alone gets a weight of 3 and is tied to the event value that hides him; the
        // other entries keep the default weight.
        corner.Need<AreaConfig>().enemyGroupList.Add(new() { weight = 3, enemyGroup = SolanChapterContent.Group(MysteryMan), hideEventId = "solan-mystery-hidden", hideEventValue = 1 });
        Entity.Add(corner);
    }

    /// <summary>Each group comes as often as the others.</summary>
    /// <param name="at">The upper left cell.</param>
    static Entity Encounters(string name, int sort, (int X, int Y) at, (int Width, int Height) size, IEnumerable<string> groups)
    {
        // The entity is placed by its middle, and y grows downwards in cells but upwards in the
        // world. The corner at (13, 59) with 8 by 13 cells lies at x = 13 + 4 = 17 and y = -59 -
        // 6.5 = -65.5.
        var area = new Entity(name) { Layer = MapLayer.Encounter, LocalPosition = new(at.X + size.Width / 2f, -at.Y - size.Height / 2f, 0) };
        area.Add<BoxShape>().Size = new(size.Width, size.Height);
        var enemies = area.Add<AreaConfig>();
        (enemies.areaName, enemies.sort) = (name, sort);
        enemies.enemyGroupList = [.. groups.Select(id => new AreaEnemyConfig { enemyGroup = SolanChapterContent.Group(id) })];
        return area;
    }

    // ---- Looks ----

    /// <summary>Shows and hides people and things as the story has it now.</summary>
    public void RefreshStory()
    {
        // Events without an actor are skipped, not created. For one that the story does not have
        // there now, Show gets null and switches the actor off.
        foreach (var happening in source.events)
            if (FindActor(happening.id) is { } actor) Show(actor, SolanChapterStory.IsThere(sourceId, happening.id) ? ActivePage(happening) : null);
        // The pier is free again, and the ferryman waits at its end.
        if (sourceId == Dock && SolanChapterClient.Flag("kill:varu") > 0 && FindActor(8) is { } ferryman) ferryman.LocalPosition = MapLayout.At(24, 16);
    }

    static void Show(Entity actor, WugeSourcePage? page)
    {
        // No page, or a page with neither tile nor character, hides the actor.
        actor.On = page?.graphic is { tile_id: > 0 } or { character_name.Length: > 0 };
        if (!actor.On) return;
        // A tile wins over a character name when a page has both.
        if (page!.graphic.tile_id > 0) actor.GetAll<SpriteRenderer>()[0].Sprite = TileArt(page.graphic.tile_id);
        else if (actor.Get<NpcControl>() is { } person)
        {
            (person.spriteArr, person.defaultDirection) = (CreateArt(page.graphic.character_name), WugePageGraphic.Facing(page.graphic.direction));
            // Comes after the new pictures and direction are set, so that the person turns with
            // the new ones.
            person.SetDirection(person.defaultDirection);
        }
        // Solidity follows the active page, except for hatches, which would otherwise block
        // whoever wants to step on them.
        if (actor.Get<BoxShape>() is { } box && actor.Find(Underfoot) == null) box.Solid = !page.through;
    }

    /// <summary>
    /// Throws for an unknown number, so callers need no null check.
    /// </summary>
    public WugeSourceEvent Event(int id) => source.events.Find(happening => happening.id == id) ?? throw new InvalidOperationException($"the map {sourceId} lacks the event {id}");
    /// <summary>
    /// The town's people are asked first, then the tile things and scene actors; null when neither
    /// knows the number.
    /// </summary>
    public Entity? FindActor(int id) => town.GetActor(ActorId(sourceId, id)) ?? tileActors.GetValueOrDefault(id);

    /// <summary>For an event that shows only in a scene.</summary>
    public Entity AddActor(int id)
    {
        // Event runs first and throws for an unknown number before anything is stored. Once
        // stored, the actor is found by FindActor, so a second request does not make another.
        var (happening, actor) = (Event(id), tileActors[id] = new Entity("SourcePresentation-" + id));
        Place(actor, happening.x, happening.y);
        return actor;
    }

    /// <summary>The walking pictures of somebody, or of a boat.</summary>
    public static ActorMoveSpriteSO CreateArt(string name) => new() { sheet = "Image/People/" + name };
    public static Sprite TileArt(int tile) => Sprite.Need("SolanChapter/Art/EventTiles/" + tile);
}
