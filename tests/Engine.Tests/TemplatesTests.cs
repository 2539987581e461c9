/*
 * Checks how JSON content becomes templates: entities with components, looked up by path and
 * copied into the game. Each test writes its files into a ContentFolder, asks Templates for a path
 * and inspects the entity. Wrong content is collected in Templates.Problems and content that does
 * not exist yet in Templates.Missing, so many tests end by checking that there are no problems.
 * The Thing classes at the top are sample targets whose fields cover the kinds of value that a
 * file can set.
 */
using System.Numerics;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

public enum ThingKind { None, Weapon, Tool }

[Content]
public sealed class ThingChance
{
    /// <summary>
    /// The starting values matter: a field that the JSON does not mention must keep them, and the
    /// tests compare against them.
    /// </summary>
    public int weight = 1, most = 9;
    public Entity? thing;
    public List<ThingChance> inner = [];
}

public sealed class ThingData : Component
{
    public string id = "";
    public ThingKind kind;
    public int attack;
    public float? speed;
    public Vector2 size = Vector2.One;
    public Color tint = Color.White;
    public string[] users = [];
    public List<ThingChance> chances = [];
    /// <summary>
    /// The weight of 5 differs from the class's own 1. A file that sets just "most" must therefore
    /// fill this object and not put a fresh one in its place.
    /// </summary>
    public ThingChance chance = new() { weight = 5 };
    public Entity? next;
    public ThingExtra? extra;
    public Sprite? icon;
}

public sealed class ThingExtra : Component { public int power; public ThingExtra? friend; }

/// <summary>
/// The door has a required reference that no default fills, so a file that leaves the picture out
/// is reported as a problem.
/// </summary>
public sealed class ThingDoor : Component { [Needed] public SpriteRenderer picture = null!; public string keyId = ""; }

public sealed class TemplatesTests
{
    /// <summary>
    /// Goes through the public lookup, so a missing template or component makes the test fail here.
    /// </summary>
    static ThingData Thing(string id) => Templates.Need("Prefab/Thing/" + id).Need<ThingData>();

    [Fact]
    public void Table_rows_become_templates_in_the_order_of_their_files()
    {
        using var game = TestGame.Bare();
        using var content = new ContentFolder(
            ("Prefab/Thing.json", """
                { "component": "ThingData", "rows": [
                    { "id": "b", "kind": "Weapon", "attack": 12, "speed": 1.5, "size": [2, 3], "tint": "#ff0000", "users": ["人", "狗"], "chance": { "most": 3 },
                      "picture": "Image/Thing/b", "ThingExtra": { "power": 3 } },
                    { "id": "a" }, ] }
                """),
            ("Prefab/Thing.tank.json", """{ "component": "ThingData", "rows": [ { "id": "战车" } ] }"""),
            ("Prefab/Thing/single.json", """{ "ThingData": { "attack": 7 } }"""));
        // The entity is called "?", but the template listed below is "made": the name comes from
        // the path.
        Templates.Put("Prefab/Thing/made", new Entity("?"));

        // Rows keep the order of their file, the second table of the same folder follows, and then
        // come the templates with a path of their own.
        Assert.Equal(["b", "a", "战车", "made", "single"], Templates.All("Prefab/Thing").Select(template => template.Name));
        var thing = Thing("b");
        Assert.Equal(("b", ThingKind.Weapon, 12, 1.5f), (thing.id, thing.kind, thing.attack, thing.speed));
        Assert.Equal((new Vector2(2, 3), new Color(1, 0, 0)), (thing.size, thing.tint));
        Assert.Equal(["人", "狗"], thing.users);
        Assert.Equal((5, 3), (thing.chance.weight, thing.chance.most));         // what content leaves out stays as constructed
        // A row may bring further components along; this one is named by its class inside the row.
        Assert.Equal(3, thing.Need<ThingExtra>().power);
        Assert.Equal("b", thing.Need<SpriteRenderer>().Sprite!.Name);           // nobody has drawn it yet: pink, no error
        Assert.Contains(Templates.Missing, missing => missing.Path == "Image/Thing/b");
        Assert.Equal(7, Thing("single").attack);
        // Lookup is exact: another case finds nothing, and neither does a path that goes up and
        // down again.
        Assert.Null(Templates.Get("Prefab/Thing/B"));
        Assert.Null(Templates.Get("Prefab/Thing/../Thing/single"));
        Assert.Empty(Templates.Problems);
    }

    [Fact]
    public void Map_file_places_its_objects_by_signs_and_cells()
    {
        using var game = TestGame.Bare();
        using var content = new ContentFolder(
            ("Prefab/Chest.json", """{ "layer": 12, "ThingData": { "attack": 1, "users": ["x"] }, "objects": [ { "name": "Lid" } ] }"""),
            ("Prefab/Map.json", """
                { "ThingExtra": {}, "left": -4, "bottom": -2,
                  "plan": [ "####",
                            "#.C#",
                            "####" ],
                  "objects": [
                    { "name": "Floor", "TileMap": { "Order": -22, "Legend": [ ".C ground/sand" ] } },
                    { "name": "Own", "TileMap": { "Rows": [ "x" ] } },
                    { "name": "Chest1", "template": "Prefab/Chest", "cell": "C", "ThingData": { "attack": 2 } },
                    { "name": "House", "tag": "TP_END", "layer": 7, "at": [10, 0], "scale": 2, "angle": 90, "hidden": true,
                      "objects": [ { "name": "Cat", "cell": [2, 0] }, { "name": "Dog", "at": [1, 2, 3] } ] } ] }
                """));
        var map = Templates.Need("Prefab/Map");

        // C stands in column 2 of the middle row, which is row 1 from below. The plan begins at
        // (-4, -2), and objects stand in the middle of their cell: -4 + 2 + 0.5 = -1.5 and -2 + 1
        // + 0.5 = -0.5.
        Assert.Equal(("Map", new Vector3(-1.5f, -0.5f, 0)), (map.Name, map.Need("Chest1").Position));
        var (floor, own) = (map.Need("Floor").Need<TileMap>(), map.Need("Own").Need<TileMap>());
        // A tile map without rows takes over the plan and its corner from the file; one with rows
        // of its own keeps them.
        Assert.Equal((3, -4, -2), (floor.Rows.Length, floor.Left, floor.Bottom));
        Assert.Equal(["x"], own.Rows);

        var chest = map.Need("Chest1");
        // The placed chest overrides the attack and inherits the rest, the layer, the users and
        // the lid. The template itself must still say 1 afterwards.
        Assert.Equal((12, 2, 1), (chest.Layer, chest.Need<ThingData>().attack, chest.ChildCount));
        Assert.Equal(["x"], chest.Need<ThingData>().users);
        Assert.Equal(1, Templates.Need("Prefab/Chest").Need<ThingData>().attack);

        var house = map.Need("House");
        Assert.Equal(("TP_END", 7, false, 90f), (house.Tag, house.Layer, house.On, house.AngleZ));
        // A position given by "at" is relative to the parent, unlike a cell.
        Assert.Equal(new Vector3(1, 2, 3), house.Need("Dog").LocalPosition);
        // The house is moved, turned and doubled in size, yet its cat stands in the middle of cell
        // (2, 0) of the map, at (2.5, 0.5). The tolerance takes up the rounding from undoing those
        // three.
        Assert.True((house.Need("Cat").Position - new Vector3(2.5f, 0.5f, 0)).Length() < 1e-4f);   // a cell is one of the map
        Assert.Empty(Templates.Problems);
    }

    [Fact]
    public void References_reach_other_files_and_objects_of_the_same_one()
    {
        using var game = TestGame.Bare();
        using var content = new ContentFolder(
            ("Prefab/Thing.json", """
                { "component": "ThingData", "rows": [
                    { "id": "a", "next": "Prefab/Thing/b", "chances": [ { "thing": "Prefab/Other/c" }, { "thing": "Prefab/Thing/later", "weight": 2 } ] },
                    { "id": "b", "next": "Prefab/Thing/a", "extra": ".", "ThingExtra": {} } ] }
                """),
            ("Prefab/Other/c.json", """
                { "ThingData": { "next": "Prefab/Thing/a", "extra": "Arm/Hand" },
                  "objects": [ { "name": "Arm", "objects": [ { "name": "Hand", "ThingExtra": { "friend": "." } } ] } ], "ThingExtra": {} }
                """),
            ("Prefab/Other/d.json", """{ "objects": [ { "name": "Copy", "template": "Prefab/Other/c" } ] }"""));

        // Asked for first, the copy still finds everything that its template refers to.
        var copy = Templates.Need("Prefab/Other/d").Need("Copy").Need<ThingData>();
        var (a, b, c) = (Thing("a"), Thing("b"), Templates.Need("Prefab/Other/c"));
        // A reference to another template stays shared by the copies.
        Assert.Same(a.Entity, copy.next);
        // References inside the file lead to the copy's own parts, not to those of the template it
        // was made from.
        Assert.Same(copy.Entity.Need("Arm/Hand").Get<ThingExtra>(), copy.extra);
        // The dot stands for the root object of the file, even when it is written on the hand two
        // levels below.
        Assert.Same(copy.Get<ThingExtra>(), copy.extra!.friend);
        // The two rows refer to each other, so loading must cope with a circle and still hand out
        // the same two entities.
        Assert.Equal((b.Entity, a.Entity, b.Get<ThingExtra>()), (a.next, b.next, b.extra));
        Assert.Same(c, a.chances[0].thing);
        // The missing reference becomes null without spoiling its neighbours: the weight in the
        // same entry is still read. It is listed as missing, not as a problem.
        Assert.Equal((2, null), (a.chances[1].weight, a.chances[1].thing));     // nobody has made it yet
        Assert.Contains(new MissingContent("template", "Prefab/Thing/later"), Templates.Missing);
        Assert.Empty(Templates.Problems);
    }

    /// <summary>
    /// Each row breaks one rule and gives the text that must point to it: the object's path in the
    /// file, then the component and field. "bad/Door", for example, is the child Door of the
    /// template "bad".
    /// </summary>
    [Theory]
    [InlineData("""{ "ThingData": { "attack": "12" } }""", "bad: ThingData.attack: \"12\" is no whole number")]
    [InlineData("""{ "ThingData": { "attack": 1.5 } }""", "bad: ThingData.attack: 1.5 is no whole number")]
    [InlineData("""{ "ThingData": { "kind": "Wepon" } }""", "bad: ThingData.kind: \"Wepon\" is no ThingKind")]
    [InlineData("""{ "ThingData": { "tint": "rot" } }""", "bad: ThingData.tint: \"rot\" is no colour")]
    [InlineData("""{ "ThingData": { "atack": 1 } }""", "bad: ThingData has no field \"atack\"")]
    [InlineData("""{ "ThingData": { "chance": { "wait": 1 } } }""", "bad: ThingData.chance: ThingChance has no field \"wait\"")]
    [InlineData("""{ "ThingData": { "extra": "." } }""", "bad: ThingData.extra: \".\" has no ThingExtra")]
    [InlineData("""{ "ThingData": { "next": "Arm" } }""", "bad: ThingData.next: there is no \"Arm\"")]
    [InlineData("""{ "laier": 3 }""", "bad: \"laier\" is neither a setting nor a class")]
    [InlineData("""{ "layer": "x" }""", "bad: layer: ")]
    [InlineData("""{ "objects": [ { "name": "Door", "ThingDoor": {} } ] }""", "bad/Door: ThingDoor.picture must be set")]
    [InlineData("""{ "plan": ["C"], "objects": [ { "name": "Cat", "cell": "D" } ] }""", "bad/Cat: cell: the sign \"D\" is not in the plan")]
    [InlineData("""{ "plan": ["CC"], "objects": [ { "name": "Cat", "cell": "C" } ] }""", "bad/Cat: cell: the sign \"C\" stands in the plan 2 times")]
    [InlineData("""{ "objects": [ { "name": "Me", "template": "Prefab/bad" } ] }""", "built from this file itself")]
    public void Wrong_content_is_named_and_skipped(string json, string problem)
    {
        using var game = TestGame.Bare(errorsExpected: true);
        using var content = new ContentFolder(("Prefab/bad.json", json));
        // A mistake costs the faulty part and not the whole template, which can still be fetched.
        Assert.NotNull(Templates.Get("Prefab/bad"));
        // One mistake must give exactly one report, without others following from it.
        var found = Assert.Single(Templates.Problems);
        Assert.StartsWith("Prefab/bad.json, ", found);
        Assert.Contains(problem, found);
        Assert.Contains(Log.Lines, line => line.Level == LogLevel.Error && line.Text.Contains(found));
    }

    [Fact]
    public void Only_a_table_that_cannot_be_read_ends_the_program()
    {
        using var game = TestGame.Bare(errorsExpected: true);
        using var content = new ContentFolder(
            ("Prefab/Good.json", """{ "component": "ThingData", "rows": [ { "id": "a" }, { "id": 5 }, { "id": "a", "attack": 2 }, { "id": "b", "attack": [] } ] }"""),
            ("Prefab/Broken.json", """{ "component": "ThingData", "rows": [ { "id": "a" """),
            ("Prefab/Half.json", """{ "rows": [] }"""));
        Templates.ReadTable("Prefab/Good");
        // Of four rows two remain. The id 5 is not text and the second "a" is a duplicate, so both
        // are dropped; "b" stays although its attack cannot be read. That makes the three problems
        // counted below.
        Assert.Equal(["a", "b"], Templates.All("Prefab/Good").Select(template => template.Name));
        // The first "a" wins: the duplicate would have set 2.
        Assert.Equal(0, Templates.Need("Prefab/Good/a").Need<ThingData>().attack);
        Assert.Equal(3, Templates.Problems.Count);
        // The three fail for different reasons: the text breaks off, the table names no component,
        // and there is no file at all. The message must name the folder.
        foreach (var folder in new[] { "Prefab/Broken", "Prefab/Half", "Prefab/None" })
            Assert.Contains(folder, Assert.Throws<ContentException>(() => Templates.ReadTable(folder)).Message);
        // An ordinary lookup in the broken table answers null; the exception belongs to ReadTable.
        Assert.Null(Templates.Get("Prefab/Broken/a"));
    }

    [Fact]
    public void Rules_may_write_into_templates_and_the_next_test_does_not_see_it()
    {
        using var game = TestGame.Bare();
        using var content = new ContentFolder(("Prefab/Thing.json", """
            { "component": "ThingData", "rows": [ { "id": "a", "attack": 1, "users": ["x"], "chances": [ { "weight": 2, "thing": "Prefab/Thing/b" } ], "extra": ".", "ThingExtra": {} }, { "id": "b" } ] }
            """));
        // Records the state to return to. It comes before the first change, and before this test
        // has asked for a template.
        Templates.TakeFirst();
        var thing = Thing("a");
        // Keeps the objects themselves, since PutBack must restore these instances and not build
        // equal ones that older references would miss.
        var (template, extra, b) = (thing.Entity, thing.extra, Thing("b").Entity);

        // The changes reach every depth: a plain field, an array element, an object inside a list,
        // the list itself, a reference, and the entity's children, components and tag.
        thing.attack = 99;
        thing.users[0] = "y";
        thing.chances[0].weight = 77;
        thing.chances.Add(new ThingChance());
        thing.extra = null;
        template.Add(new Entity("Child"));
        template.Add<SpriteRenderer>();
        template.Tag = "changed";
        Assert.Equal(99, template.Copy().Need<ThingData>().attack);             // later copies take it over
        // One Put replaces a template that exists and the other adds a new one; both have to be
        // undone.
        Templates.Put("Prefab/Thing/b", new Entity());
        Templates.Put("Prefab/Thing/new", new Entity());
        Templates.PutBack();

        Assert.Same(thing, Thing("a"));
        Assert.Equal((1, "x", 2, 1), (thing.attack, thing.users[0], thing.chances[0].weight, thing.chances.Count));
        Assert.Same(extra, thing.extra);
        // The reference in the list leads to the first "b" again, not to the entity that took its
        // path in between.
        Assert.Same(b, thing.chances[0].thing);
        // Two components are left, ThingData and ThingExtra: the added renderer is gone, as is the
        // child.
        Assert.Equal(("", 0, 2), (template.Tag, template.ChildCount, template.Components.Count));
        Assert.Equal([template, b], Templates.All("Prefab/Thing"));
    }
}
