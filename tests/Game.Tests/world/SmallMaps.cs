/*
 * Builds maps in memory out of bare entities and moves the leader onto them. A test makes its
 * things with the helpers, hands them to Put, which stores the map as a template, and then calls
 * Go with the same map name and an anchor's name. Put has to come before Go, because the name is
 * the link between the two.
 */
namespace Vantor.Tests.world;

/// <summary>Maps of a few objects for tests, so that redrawing the real ones breaks nothing.</summary>
static class SmallMaps
{
    public static Entity Put(string name, params Entity[] things)
    {
        var map = new Entity(name);
        map.Add<GameSceneControl>();
        foreach (var thing in things) map.Add(thing);
        // The prefix belongs to the stored key only; Go takes the bare name.
        Templates.Put("Prefab/GameScene/" + name, map);
        return map;
    }

    public static Entity Anchor(string name, float x, float y) => new(name) { Tag = "TP_END", LocalPosition = new(x, y, 0) };

    public static Entity Thing(string name, int layer, float x, float y, bool solid = false)
    {
        var thing = new Entity(name) { Layer = layer, LocalPosition = new(x, y, 0) };
        thing.Add<BoxShape>().Solid = solid;
        return thing;
    }

    public static Entity Way(string name, float x, float y, string locId, string tpId)
    {
        var way = Thing(name, 10, x, y);
        var site = way.Add<TpsiteControl>();
        (site.locId, site.tpId) = (locId, tpId);
        return way;
    }

    /// <summary>Ground on which one enemy group attacks.</summary>
    public static Entity Grass(float x, float y, Entity group, int sort = 0, float size = 20)
    {
        var grass = Thing("Grass", 15, x, y);
        grass.Need<BoxShape>().Size = new(size);
        var area = grass.Add<AreaConfig>();
        (area.areaName, area.sort) = ("草地" + sort, sort);
        area.enemyGroupList.Add(new() { enemyGroup = group });
        return grass;
    }

    public static Entity Group(string name)
    {
        var group = new Entity(name);
        group.Add<EnemyGroupConfig>();
        return group;
    }

    /// <summary>Brings the leader to a map and waits until he may walk.</summary>
    public static void Go(string map, string anchor)
    {
        GameManager.instance.OnTP(map, anchor, needFadeIn: false);
        // The move takes frames to finish, so keys belong after this wait, when the leader can
        // obey them.
        TestGame.Until(() => GameManager.instance.Leader!.moveable);
    }
}
