/*
 * Loads the shipped templates, pictures and sounds, runs the checks over them and prints a
 * summary. The steps leave their findings in collections that are kept elsewhere, and the summary
 * reads Log.Lines and Templates.Missing, so it must stay behind all of them. CheckShownIds has to
 * run before the rule classes, because it fills the DataUtil tables that they read. Paths found in
 * the content's texts and in the game's code all end in Follow, which tries to load what they
 * name.
 */
using System.Text.Json;
using Vantor;
using Vantor.Check;
using Vantor.Engine;

// Loads all content as the game does, follows every reference and lists what is wrong or missing. Ends with 1 when anything is.

Files.Content = Files.FindContent();
Templates.Know(typeof(SceneID).Assembly);

int templates = LoadTemplates();
int assets = LoadAssets();
CheckTexts();
CheckShownIds();
foreach (var path in SourceTexts.ContentPaths()) Follow(path);
// MapRules works while this loop reads it, but TableRules gathers its whole list as soon as the
// chain is put together. Both need the tables by then.
foreach (var fault in MapRules.Faults().Concat(ChapterRules.Faults()).Concat(TableRules.Faults())) ContentLog.Wrong(fault);

string[] wrong = [.. Log.Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text).Distinct()];
if (wrong.Length > 0) Console.WriteLine("Wrong:");
foreach (var line in wrong) Console.WriteLine("  " + line);

// The code also looks where only downloaded stories put something.
string[] downloaded = ["picture Image/Enemy", "picture Image/Talk", "template Prefab/WantedNotice"];
// Kind and path are joined to match the entries of downloaded, which are compared as whole
// strings.
string[] missing = [.. Templates.Missing.Select(missing => $"{missing.Kind} {missing.Path}").Except(downloaded).Order(StringComparer.Ordinal)];
if (missing.Length > 0) Console.WriteLine("Missing:\n  " + string.Join("\n  ", missing));

Console.WriteLine($"Content: {templates} templates, {assets} pictures and sounds; {wrong.Length} wrong, {missing.Length} missing");
return wrong.Length + missing.Length > 0 ? 1 : 0;

// Sorted by ordinal, so the order does not hang on the machine's language. The ending .json also
// takes in the .sheet.json files.
static string[] Shipped(string ending) => [.. Files.Index.All.Where(file => file.EndsWith(ending, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];

static int LoadTemplates()
{
    // A set, because both calls below can return the same entity, and the count should hold it
    // once. Prefab/Item/a.json asks for Prefab/Item/a and then for Prefab/Item.
    var found = new HashSet<Entity>();
    foreach (var file in Shipped(".json").Where(file => file.StartsWith("Prefab/")))
    {
        // A table's own rows, and the object files beside it.
        found.UnionWith(Templates.All(file[..file.IndexOf('.')]));
        found.UnionWith(Templates.All(file[..file.LastIndexOf('/')]));
    }
    // The first word of a legend line is skipped and the others are tiles: "a grass road" gives
    // grass and road. A tile is missing only if it is neither painted by MapGround nor found as a
    // sprite or a sheet.
    foreach (var map in found.SelectMany(template => template.GetAll<TileMap>()))
        foreach (var tile in map.Legend.SelectMany(line => line.Split(' ').Skip(1)))
            if (!MapGround.Paints(tile) && Sprite.Get("Image/" + tile) == null && Sprite.All("Image/" + tile).Count == 0) ContentLog.Missing("tile", "Image/" + tile);
    return found.Count;
}

static int LoadAssets()
{
    string[] pictures = Shipped(".png"), sounds = Shipped(".wav");
    // Paths go without their ending; both .png and .wav have four characters.
    Assets.LoadAhead([.. pictures.Concat(sounds).Select(file => file[..^4])]);
    foreach (var picture in pictures) Sprite.All(picture[..^4]);
    foreach (var list in Shipped(".sheet.json"))
        if (!pictures.Contains(list[..^".sheet.json".Length] + ".png")) ContentLog.Wrong($"{list}: its picture is missing");
    // Waits without a time limit until Progress is exactly 1; the later steps do not start before.
    SpinWait.SpinUntil(() => Assets.Progress == 1);
    return pictures.Length + sounds.Length;
}

// What only this check can see: entries written twice, of which the game takes the last, and paths in plain texts.
static void CheckTexts()
{
    // The catch stands inside the loop, so a broken file gives one line and the next ones are
    // still read.
    foreach (var file in Shipped(".json"))
        try { FollowTexts(ContentJson.Parse(Files.ReadContent(file), refuseDoubles: true)); }
        catch (JsonException error) { ContentLog.Wrong($"{file}: {error.Message}"); }
    foreach (var file in Shipped(".xml"))
        try { System.Xml.Linq.XDocument.Load(new MemoryStream(Files.ReadContent(file)!)); }
        catch (System.Xml.XmlException error) { ContentLog.Wrong($"{file}: {error.Message}"); }
}

static void CheckShownIds()
{
    DataUtil.InitData();
    // GetNameById handing back the id itself is taken as having no name.
    foreach (var (table, id) in ShownIds.Names())
        if (StringUtil.GetNameById(id) == id) ContentLog.Missing("name", $"{table}/{id}");
    foreach (var icon in ShownIds.Icons()) Follow("Image/UI/" + icon);
}

static void FollowTexts(JsonElement value)
{
    // Only values are followed, at any depth; the names of properties are not.
    if (value.ValueKind == JsonValueKind.String && SourceTexts.IsContentPath(value.GetString()!)) Follow(value.GetString()!);
    else if (value.ValueKind == JsonValueKind.Array) foreach (var entry in value.EnumerateArray()) FollowTexts(entry);
    else if (value.ValueKind == JsonValueKind.Object) foreach (var entry in value.EnumerateObject()) FollowTexts(entry.Value);
}

// A single thing, a sheet, a table or a folder.
static void Follow(string path)
{
    path = path.TrimEnd('/');
    // The first folder picks the kind, and what is neither Prefab nor Image is treated as a sound.
    // Each kind is tried as a single thing before it is tried as a folder or sheet.
    var (kind, found) = path.Split('/')[0] switch
    {
        "Prefab" => ("template", Templates.Get(path) != null || Templates.All(path).Count > 0),
        "Image" => ("picture", Files.Index.All.Contains(path) || Sprite.Get(path) != null || Sprite.All(path).Count > 0),
        _ => ("sound", Clip.Get(path) != null || Files.Index.Below(path).Any()),
    };
    if (!found) ContentLog.Missing(kind, path);
}
