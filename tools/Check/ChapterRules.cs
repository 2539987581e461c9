/*
 * Yields one text for each fault it finds in the chapter's data. Faults reads the maps and links
 * once; for each map, Forms names the pairs of layout and events, and the local OfMap tests each
 * pair against those shared lists. As an iterator, it reads files only while the caller
 * enumerates.
 */
using Vantor.Engine;

namespace Vantor.Check;

/// <summary>The chapter of 索岚: everybody whom its events show can be spoken to, and every way can be taken and leads somewhere.</summary>
static class ChapterRules
{
    const string Folder = "SolanChapter/";
    /// <summary>One may talk across a counter.</summary>
    const int Reach = 2;

    public static IEnumerable<string> Faults()
    {
        var maps = DataFile.Read<SolanManifest>(Folder + "Manifest")!.maps;
        var links = SolanLink.ReadAll();
        // The loop below picks links by the number of a map, so a link with an unknown source
        // would go unnoticed there.
        foreach (var link in links.Where(link => !maps.Exists(map => map.id == link.source))) yield return $"{Folder}Links: no map has the number {link.source}";
        foreach (var map in maps)
        {
            var layout = Templates.Need("Prefab/GameScene/" + map.name).Need<DovrinTownMap>().layout;
            foreach (var (plan, file) in Forms(layout, map.id))
                foreach (var fault in OfMap(MapLayout.Read<DovrinLayout>(plan)!, DataFile.Read<SolanSourceMap>(file)!, map.id)) yield return $"{file}: {fault}";
        }

        IEnumerable<string> OfMap(DovrinLayout layout, SolanSourceMap source, int id)
        {
            var shown = source.events.Where(entry => layout.actors.Exists(actor => actor.id == $"solan-{id}-{entry.id}") || entry.pages[0].graphic.tile_id > 0).ToArray();
            var taken = shown.Where(entry => !entry.pages[0].through).Select(entry => (entry.x, entry.y)).ToHashSet();
            // The search starts from the anchors and goes around whoever blocks a cell on his
            // first page; both tests of reach below rest on it.
            var open = MapLayout.Search(layout.anchors.Select(anchor => (anchor.col, anchor.row)), cell => layout.IsWalkable(cell.Col, cell.Row) && !taken.Contains(cell)).Keys;
            foreach (var entry in shown)
            {
                // Columns and rows add up: an open cell at (5,7) serves somebody at (5,5), but
                // from (6,7) it is 3, too far.
                if (!open.Any(cell => Math.Abs(cell.Col - entry.x) + Math.Abs(cell.Row - entry.y) <= Reach)) yield return $"nobody gets to {entry.name}, {entry.id}";
                if (layout.actors.Find(actor => actor.id == $"solan-{id}-{entry.id}") is { } actor && (actor.col, actor.row) != (entry.x, entry.y)) yield return $"{actor.id} stands elsewhere in {layout.mapId}";
            }
            foreach (string looks in source.events.SelectMany(entry => entry.pages).Select(page => page.graphic.character_name).Where(name => name != "").Distinct())
                if (Sprite.Get($"Image/People/{looks}/down0") == null) yield return $"{looks} has no pictures";
            foreach (var link in links.Where(link => link.source == id))
            {
                // A name in the link goes before the number; an unknown number leaves the name
                // empty.
                string target = link.targetMap != "" ? link.targetMap : maps.Find(map => map.id == link.target)?.name ?? "";
                if (Templates.Get("Prefab/GameScene/" + target) is not { } goal || !MapAnchors.Of(goal).Any(end => end.Name == link.anchor)) yield return $"a way leads to {target}, {link.anchor}, which does not exist";
                if (!open.Any(cell => link.Holds(cell.Col, cell.Row))) yield return $"nobody gets to the way to {target}, {link.anchor}";
            }
        }
    }

    /// <summary>Layout and events; the sewer has two of each.</summary>
    static IEnumerable<(string Plan, string File)> Forms(string layout, int id)
    {
        yield return (layout, $"{Folder}Maps/{id}");
        // The index lists this file with its ending, while the paths handed on go without.
        if (Files.Index.All.Contains($"{Folder}Maps/{id}-drained.json")) yield return ($"{Folder}Layouts/{id}-drained", $"{Folder}Maps/{id}-drained");
    }
}
