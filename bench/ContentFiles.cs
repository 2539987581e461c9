/*
 * Measures how long templates take to load from JSON that it first writes into a temporary folder.
 * Measure writes a table and two equal maps, points Files.Content at the folder and loads through
 * Templates. The order matters: the maps refer to rows and pictures of the table, and a first load
 * can be timed just once. At the end Files.Content is put back and the folder deleted, even when a
 * load throws.
 */
using System.Diagnostics;
using System.Reflection;
using System.Text;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>Tables, maps and pictures from files. The first load counts: it is what a player waits for.</summary>
public static class ContentFiles
{
    const int Rows = 2000;

    public static void Measure()
    {
        var before = Files.Content;
        var folder = Directory.CreateTempSubdirectory("content-bench-").FullName;
        try
        {
            WriteTable(folder);
            WriteMap(folder);
            // Hands over the assembly that holds BenchItem and BenchAction before the first load
            // meets their names in the JSON.
            Templates.Know(typeof(ContentFiles).Assembly);
            Files.Content = folder;

            Say($"table of {Rows:N0} rows, first load", () => Templates.All("Prefab/Bench"), "150");
            Say("map of 120 x 100 cells and 1,200 objects, first load", () => Templates.Get("Prefab/Map/first"), "40");
            Say("  the next one", () => Templates.Get("Prefab/Map/second"), "40");
            Files.Content = folder;
            Say("the table once more", () => Templates.All("Prefab/Bench"), "");
            ForTests("TakeFirst")();
            // PutBack runs after one call of TakeFirst. The median is in microseconds, hence /
            // 1000 for milliseconds here and * 1000 for nanoseconds in the next row.
            Clock.Say($"{Rows:N0} templates put back", Clock.Median(ForTests("PutBack"), 10) / 1000, "ms", "2");
            Clock.Say("a template by its path", Clock.Median(() => Templates.Get("Prefab/Bench/item1000")) * 1000, "ns");
            Clock.Say("problems", Templates.Problems.Count + Templates.Missing.Count, "");
        }
        finally
        {
            Files.Content = before;
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// Times a single run without warming up, because the unmeasured batch in Clock.Median would
    /// use up the first load.
    /// </summary>
    static void Say(string what, Action load, string goal)
    {
        long start = Stopwatch.GetTimestamp();
        load();
        Clock.Say(what, Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms", goal);
    }

    /// <summary>
    /// Reaches a non-public static method of Templates by its name, so the compiler does not notice
    /// a renaming: the lookup then gives null and this throws. The method must take no arguments
    /// and return nothing to fit Action.
    /// </summary>
    static Action ForTests(string name) =>
        typeof(Templates).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!.CreateDelegate<Action>();

    static void WriteTable(string folder)
    {
        Directory.CreateDirectory(Path.Combine(folder, "Prefab"));
        Directory.CreateDirectory(Path.Combine(folder, "Image", "Item"));
        var text = new StringBuilder("{ \"component\": \"BenchItem\", \"rows\": [\n");
        for (int i = 0; i < Rows; i++)
        {
            File.WriteAllBytes(Path.Combine(folder, "Image", "Item", $"item{i}.png"), SmallPicture);
            // Doubled braces insert a value, single ones are JSON. The "next" paths form a ring:
            // item0 names item1, and item1999 names item0, since (1999 + 1) % 2000 is 0. So no
            // path leads out of the table.
            text.Append(i == 0 ? "" : ",\n").Append($$"""
                { "id": "item{{i}}", "kind": "Two", "name": "物品{{i}}", "attack": {{i}}, "price": {{i * 10}}, "weight": 1.5, "users": ["Vantor", "Nurse"], "numbers": [1, 2, 3, 4, 5], "picture": "Image/Item/item{{i}}", "BenchAction": { "times": 3, "ammo": true, "next": "Prefab/Bench/item{{(i + 1) % Rows}}" } }
                """);
        }
        File.WriteAllText(Path.Combine(folder, "Prefab", "Bench.json"), text.Append("\n] }").ToString());
    }

    static void WriteMap(string folder)
    {
        Directory.CreateDirectory(Path.Combine(folder, "Prefab", "Map"));
        // A fixed seed, so that runs can be compared on the same map.
        var random = new Random(4);
        var text = new StringBuilder("{ \"left\": -60, \"bottom\": -50, \"plan\": [");
        for (int y = 0; y < 100; y++)
            text.Append(y == 0 ? "\n\"" : ",\n\"").Append([.. Enumerable.Range(0, 120).Select(_ => ".gr#"[random.Next(4)])]).Append('"');
        text.Append("""
            ], "objects": [
            { "name": "Floor", "TileMap": { "Order": -22, "Legend": [ ". ground/sand", "g ground/grass", "r ground/road" ] } },
            { "name": "Walls", "layer": 6, "TileShape": { "Solid": true }, "TileMap": { "Order": -20, "Legend": [ "# wall/brick" ] } }
            """);
        // 600 things with one child each make the 1,200 objects of the printed row; Floor and
        // Walls come on top. Cells stay within the plan, x from -60 to 59 and y from -50 to 49,
        // and the item and picture numbers stay below Rows, so WriteTable has written what they
        // name.
        for (int i = 0; i < 600; i++)
            text.Append($$"""
                , { "name": "thing{{i}}", "layer": 12, "cell": [{{random.Next(-60, 60)}}, {{random.Next(-50, 50)}}], "BoxShape": { "Solid": true }, "BenchAction": { "times": 2, "next": "Prefab/Bench/item{{i}}" },
                  "objects": [ { "name": "Picture", "SpriteRenderer": { "Sprite": "Image/Item/item{{i % 50}}", "Order": 5 } } ] }
                """);
        var map = text.Append("] }").ToString();
        File.WriteAllText(Path.Combine(folder, "Prefab", "Map", "first.json"), map);
        // The same text under a second name: the two timed loads differ in their path and in what
        // the first has already loaded.
        File.WriteAllText(Path.Combine(folder, "Prefab", "Map", "second.json"), map);
    }

    /// <summary>Only its size is read: nobody looks at the picture.</summary>
    static readonly byte[] SmallPicture = [137, .. "PNG\r\n\u001a\n"u8, 0, 0, 0, 13, .. "IHDR"u8, 0, 0, 0, 16, 0, 0, 0, 16, 8, 6, 0, 0, 0];

    public enum Kind { One, Two }

    /// <summary>
    /// Field names such as attack, users and numbers recur as keys in WriteTable, and so do the
    /// type's name and the values of Kind. Rename them in both places.
    /// </summary>
    public sealed class BenchItem : Component
    {
        public string id = "", name = "", description = "", effect = "", sound = "", group = "";
        public Kind kind;
        public int attack, defence, price, level, stack, ammo, range, cooldown, star, sort;
        public float weight, speed, chance, share;
        public bool canSell, canDrop, isRare, isLegend;
        public string[] users = [], buffs = [];
        public List<int> numbers = [];
        public Entity? origin;
    }

    /// <summary>
    /// Written inside table rows and inside map objects, so its keys stand in both WriteTable and
    /// WriteMap.
    /// </summary>
    public sealed class BenchAction : Component
    {
        public int times;
        public bool ammo;
        public Entity? next;
    }
}
