/*
 * Looks for faults in the map templates under Prefab/GameScene and yields each as a text that
 * starts with the map's name. Faults hands each map to OfMap, which judges the map as a whole,
 * lets Built lay it out if code does that, and passes each object below it to OfThing. OfThing
 * checks place, layer and tag and then adds what OfWays, OfFinds and OfCounters say. The texts are
 * made lazily, while the caller reads them. Since the rules on items, tanks and bounties look into
 * DataUtil's tables, DataUtil.InitData must have run by then.
 */
using Vantor.Engine;

namespace Vantor.Check;

/// <summary>Faults of maps that no message tells of: the thing just does nothing.</summary>
static class MapRules
{
    /// <summary>The quiet fields, where nobody attacks.</summary>
    const string QuietArea = "菜地";
    /// <summary>What finds may name besides items.</summary>
    static readonly string[] NoItems = ["gold", "null"];

    public static IEnumerable<string> Faults() =>
        Templates.All("Prefab/GameScene").SelectMany(map => OfMap(map).Select(fault => $"{map.Name}: {fault}"));

    static IEnumerable<string> OfMap(Entity map)
    {
        // The pattern fails for a map without GameSceneControl as well as for one whose bgm is
        // null, so both get this text.
        if (map.Get<GameSceneControl>() is not { bgm: not null }) yield return "no music, so that of the map before plays on";
        if (!MapAnchors.Of(map).Any()) yield return $"nobody can arrive: no object has the tag {MapAnchors.Tag}";
        // Built fills this list while it works, so it may be read only after the next line. There
        // ToArray fixes the objects, because they are walked twice.
        List<string> unbuilt = [];
        var things = All(Built(map, unbuilt)).ToArray();
        foreach (string fault in unbuilt) yield return fault;
        // The save knows an event by its map and its name, but for those of a town's stories, which have ids.
        foreach (var same in things.Where(thing => thing.Get<I_Event>() is not (null or DovrinInteraction)).GroupBy(thing => thing.Name).Where(same => same.Count() > 1))
            yield return $"{same.Key} is there {same.Count()} times, and they share their state";
        foreach (var thing in things)
            foreach (var fault in OfThing(thing)) yield return $"{thing.Name} {fault}";
    }

    /// <summary>The map as the game shows it: a town has its ways and people only then.</summary>
    static Entity Built(Entity map, List<string> faults)
    {
        // A map without I_LaidOutMap is checked just as it is stored.
        if (map.Get<I_LaidOutMap>() == null) return map;
        var built = map.Loose();
        // Marks where the messages of this build begin: with 12 lines before and 15 after,
        // Skip(12) leaves the three new ones. Errors logged earlier are thus not blamed on this
        // map.
        int before = Log.Lines.Length;
        // A build that ends in InvalidOperationException gives a fault, and what stands by then is
        // still checked. Other exceptions leave the method.
        try { built.Get<I_LaidOutMap>()!.Build(); }
        catch (InvalidOperationException error) { faults.Add(error.Message); }
        faults.AddRange(Log.Lines.Skip(before).Where(line => line.Level == LogLevel.Error).Select(line => line.Text));
        return built;
    }

    /// <summary>
    /// Goes depth first and puts each child before its own descendants. The starting object is left
    /// out, so the map's root is not checked as a thing.
    /// </summary>
    static IEnumerable<Entity> All(Entity thing) => thing.Children.ToArray().SelectMany(child => All(child).Prepend(child));

    static IEnumerable<string> OfThing(Entity thing)
    {
        bool isPerson = thing.Get<NpcControl>() != null, isEvent = thing.Get<I_Event>() != null;
        if ((isPerson || isEvent) && !(IsMiddle(thing.Position.X) && IsMiddle(thing.Position.Y))) yield return "does not stand on the middle of its cell";
        // A person without a Shape fails the last pattern too, just like one whose Shape is not
        // solid.
        if (isPerson && (thing.Layer != MapLayer.Person || thing.Tag != "Npc" || thing.Get<Shape>() is not { Solid: true })) yield return "is a person one cannot speak to";
        // Persons who also carry an event are left out here and in the next rule, since the rule
        // above already sets their layer and shape.
        if (isEvent && !isPerson && thing.Layer is not (MapLayer.Event or MapLayer.TileEvent or MapLayer.StepEvent)) yield return "never reacts on its layer";
        if (isEvent && !isPerson && thing.Get<Shape>() == null) yield return "has no shape and is never found";
        // Compares from the left: (layer is TankWall) != (tag is TankWall). It holds when just one
        // of the two is true; both or neither pass.
        if (thing.Layer == MapLayer.TankWall != (thing.Tag == "TankWall")) yield return "is half a wall for tanks: layer and tag belong together";
        if (Coming(thing) && !thing.On) yield return "is stored hidden, so that it never comes";
        foreach (var fault in OfWays(thing).Concat(OfFinds(thing)).Concat(OfCounters(thing))) yield return fault;
    }

    /// <summary>
    /// The part after the whole number must be 0.5, give or take a thousandth: 3.5 passes, 3.0 does
    /// not. Floor goes down below zero as well, so -2.5 gives -2.5 + 3 - 0.5 = 0 and passes.
    /// </summary>
    static bool IsMiddle(float place) => Math.Abs(place - MathF.Floor(place) - 0.5f) < 0.001f;

    /// <summary>Fields, and roads that somebody has cleared.</summary>
    static bool IsQuiet(AreaConfig area) => area.areaName == QuietArea || area.Entity.Parent is { } road && Coming(road);

    /// <summary>
    /// True if one of the four components is there, whichever it is. The cast gives the chain of
    /// different classes a common type.
    /// </summary>
    static bool Coming(Entity thing) =>
        (thing.Get<SC_ShowForEvent>() ?? thing.Get<SC_HideForEvent>() ?? thing.Get<SC_ShowForTask>() ?? (Component?)thing.Get<SC_HideForTask>()) != null;

    static IEnumerable<string> OfWays(Entity thing)
    {
        if (thing.Get<TpsiteControl>() is { } way)
        {
            if (thing.Layer != MapLayer.Way) yield return "is a way that leads nowhere on its layer";
            // The anchor is sought only in a map that was found, so a way yields one of these two
            // texts at most.
            if (Templates.Get("Prefab/GameScene/" + way.locId) is not { } goal) yield return $"leads to {way.locId}, which does not exist";
            else if (!MapAnchors.Of(goal).Any(end => end.Name == way.tpId)) yield return $"leads to {way.locId}, which has no {way.tpId}";
        }
        // Here a map and an anchor that do not exist share one text. The right side of || runs
        // only once target is set.
        if (thing.Get<DovrinInteraction>()?.portal is { } portal && (Templates.Get("Prefab/GameScene/" + portal.targetMap) is not { } target || !MapAnchors.Of(target).Any(end => end.Name == portal.targetAnchor)))
            yield return $"leads to {portal.targetMap}, {portal.targetAnchor}, which does not exist";
        // && binds before ||: a wrong layer is a fault even for a quiet area, while an empty
        // enemyGroupList is one only where it is not quiet.
        if (thing.Get<AreaConfig>() is { } area && (thing.Layer != MapLayer.Encounter || area.enemyGroupList.Count == 0 && !IsQuiet(area))) yield return "is an area where nobody attacks";
        if (thing.Get<Event_TeamGatherSite>() is { openUp: false, openDown: false, openLeft: false, openRight: false }) yield return "gathers nobody: no side is open";
        if (thing.Get<Event_TpComputerSite>() != null && (thing.Layer != MapLayer.StepEvent || thing.Tag != "TpComputerSite")) yield return "is no booth for the terminal";
    }

    static IEnumerable<string> OfFinds(Entity thing)
    {
        // Components that are not there leave null, which OfType drops. Except takes out the
        // NoItems words and also doubles, so an item named by two components is reported once.
        string?[] items = [thing.Get<MapFind>()?.getItemId, thing.Get<Event_GatherItem>()?.gatherItemId, thing.Get<Event_ICDoor>()?.needItemId];
        foreach (var item in items.OfType<string>().Except(NoItems))
            if (!DataUtil.itemDataDic.ContainsKey(item)) yield return $"holds '{item}', which does not exist";
        if (thing.Get<Event_HideItem>() is { getItemNum: < 1 }) yield return "hides nothing: the detector passes over it";
        if (thing.Layer != MapLayer.TileEvent && (thing.Get<Event_HideItem>() ?? (Component?)thing.Get<Event_HideTank>()) != null) yield return "hides in the open";
        if (thing.Get<Event_HideTank>() is { } tank && !DataUtil.tankConfigDic.ContainsKey(tank.chassisId)) yield return $"hides the tank '{tank.chassisId}', which does not exist";
        if (thing.Get<NpcInfoComputer>() is { } text && (text.talkName == "" || text.talkList.Count == 0)) yield return "has nothing to read";
    }

    static IEnumerable<string> OfCounters(Entity thing)
    {
        foreach (var fault in Unknown("sells", thing.Get<NpcShopList>()?.itemList, DataUtil.itemDataDic.Keys)) yield return fault;
        // The machine keeps goods instead of ids, so its ids are gathered into a list first.
        // Without a machine there is no list to judge, and nothing is yielded.
        if (thing.Get<Event_AutoSeller>() is { } machine)
            foreach (var fault in Unknown("sells", [.. machine.itemSellList.Select(good => good.id)], DataUtil.itemDataDic.Keys)) yield return fault;
        foreach (var fault in Unknown("pays for", thing.Get<NpcVantorService>()?.wantedList, DataUtil.wantedConfigDic.Keys)) yield return fault;
        foreach (var fault in Unknown("lends", thing.Get<TalkTankRenter>()?.rentTankIds, DataUtil.tankConfigDic.Keys)) yield return fault;
    }

    /// <summary>
    /// Null means that the component is not there, which is no fault; an empty list is one.
    /// Otherwise each unknown id gives one text, even if listed twice: a, b, b with only a known
    /// yields b once.
    /// </summary>
    static IEnumerable<string> Unknown(string verb, List<string>? ids, ICollection<string> known) =>
        ids == null ? [] : ids.Count == 0 ? [verb + " nothing"] : ids.Except(known).Select(id => $"{verb} '{id}', which does not exist");
}
