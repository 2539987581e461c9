/*
 * Runs the content tool from its command line: it finds the project folder, picks a mode from the
 * arguments and returns 0, or 1 for a refused request or a failed check. Measuring, a scene and a
 * preview each return early, the last two after writing one picture to the temporary folder.
 * Otherwise the chosen sets are drawn in parallel, their sheet paths are compared, and only then
 * are the sheets, the tables and, on a run without arguments, the sounds written.
 */
using System.Diagnostics;
using Vantor.ContentTool;
using Vantor.ContentTool.Sound;

// Draws the game's pictures into content/Image and makes its sounds and music.
//   (nothing)                  all sets and all sounds
//   kit people                 only these sets
//   --sheet kit [enlarged] [parts of the names]
//                              a large preview of one set, in the folder for temporary files
//   --scene land [enlarged]    ground painted as the game does, in the same folder
//   --measure                  checks all sounds by measuring them

string content = Path.Combine(FindProject(), "content");
Dictionary<string, Action<Output>> sets = new()
{
    ["kit"] = InterfaceKit.Draw,
    ["tiles"] = PlainTiles.Draw,
    ["houses"] = Houses.Draw,
    ["things"] = MapThings.Draw,
    ["roadside"] = Roadside.Draw,
    ["harbour"] = Harbour.Draw,
    ["bordertowns"] = BorderTowns.Draw,
    ["hunterhall"] = HunterHall.Draw,
    ["farmtown"] = FarmTown.Draw,
    ["laketown"] = LakeTown.Draw,
    ["coralvillage"] = CoralVillage.Draw,
    ["places"] = Places.Draw,
    ["wuling"] = Wuling.Draw,
    ["coalmine"] = CoalMine.Draw,
    ["snowtown"] = SnowTown.Draw,
    ["coasttown"] = CoastTown.Draw,
    ["halotower"] = HaloTower.Draw,
    ["silentvillage"] = SilentVillage.Draw,
    ["rivertown"] = RiverTown.Draw,
    ["sewer"] = Sewer.Draw,
    ["chapterevents"] = ChapterEvents.Draw,
    ["creatorsquare"] = CreatorSquare.Draw,
    ["ripples"] = Ripples.Draw,
    ["people"] = People.Draw,
    ["tanks"] = Tanks.Draw,
    ["bigtanks"] = BigTanks.Draw,
    ["monsters"] = Monsters.Draw,
    ["gapboss"] = GapBoss.Draw,
    ["treasuremap"] = output => TreasureMap.Draw(output, content),
    ["factory"] = Factory.Draw,
    ["title"] = Title.Draw,
    ["backdrops"] = Backdrops.Draw,
    ["items"] = Items.Draw,
    ["signs"] = Signs.Draw,
    ["badges"] = RankBadges.Draw,
    ["effects"] = BattleEffects.Draw,
    ["skineffects"] = SkinEffects.Draw,
    ["skinstars"] = SkinStars.Draw,
};

if (args is ["--measure"]) return SoundCheck.Measure(content) ? 0 : 1;

if (args is ["--scene", var scene, ..])
{
    string file = Path.Combine(Path.GetTempPath(), scene + ".png");
    var things = new Output();
    // The scene finds its things by path in this one shared Output, so a set whose pictures a
    // scene names must be in this list.
    foreach (string set in new[] { "houses", "things", "places", "people" }) sets[set](things);
    Scenes.Write(scene, things, file, args.Length > 2 ? int.Parse(args[2]) : 2);
    Console.WriteLine(file);
    return 0;
}

bool preview = args is ["--sheet", _, ..];
string[] chosen = preview ? [args[1]] : args.Length > 0 ? args : [.. sets.Keys];
// Options that match no pattern above arrive here as set names: a bare "--scene" or "--measure
// kit" is refused as unknown before anything is drawn.
if (chosen.FirstOrDefault(name => !sets.ContainsKey(name)) is { } unknown)
{
    Console.Error.WriteLine($"There is no set '{unknown}'. Sets: {string.Join(", ", sets.Keys)}");
    return 1;
}

if (preview)
{
    string file = Path.Combine(Path.GetTempPath(), chosen[0] + ".png");
    var output = new Output();
    sets[chosen[0]](output);
    Preview.Write(output, file, args.Length > 2 ? int.Parse(args[2]) : 4, args.Length > 3 ? args[3] : "");
    Console.WriteLine(file);
    return 0;
}

string images = Path.Combine(content, "Image");
// Each set draws into an Output of its own, so the parallel runs share none. AsOrdered keeps the
// results in the order of chosen, though the console lines may come in any order.
Output[] outputs = [.. chosen.AsParallel().AsOrdered().Select(name =>
{
    var time = Stopwatch.StartNew();
    var output = new Output();
    sets[name](output);
    Console.WriteLine($"{name}: {output.Sheets.Sum(sheet => sheet.Sprites.Count)} pictures, {time.ElapsedMilliseconds} ms");
    return output;
})];
Sheet[] sheets = [.. outputs.SelectMany(output => output.Sheets)];
// Sheets with the same path would overwrite each other in the parallel writing below, so the check
// comes first. Naming a set twice, as in "kit kit", ends here too if the set yields a sheet.
if (sheets.GroupBy(sheet => sheet.Path).FirstOrDefault(group => group.Count() > 1) is { } twice)
{
    Console.Error.WriteLine($"Two pictures want the file {twice.Key}.png.");
    return 1;
}
Parallel.ForEach(sheets, sheet => sheet.Write(images));
foreach (var (name, text) in outputs.SelectMany(output => output.Tables)) File.WriteAllText(Path.Combine(images, name), text);
// Naming sets, even all of them, leaves the sounds as they are.
if (args.Length == 0) SoundSet.Make(content);
return 0;

// The tool may be started from any folder of the project.
static string FindProject()
{
    // Climbs from the current folder until one holds the solution file. The root has no parent, so
    // there the loop ends and the exception follows.
    for (DirectoryInfo? folder = new(Environment.CurrentDirectory); folder != null; folder = folder.Parent)
        if (File.Exists(Path.Combine(folder.FullName, "Rustland.slnx"))) return folder.FullName;
    throw new DirectoryNotFoundException("Start the tool inside the project's folder.");
}
