/*
 * Checks the entity tree without drawing anything. Tree builds small families, and the tests then
 * look up children and components, turn places between local and world values, move entities to
 * new parents, and copy whole trees. Near compares places within a small distance, because turning
 * by angles leaves rounding errors. The copy tests use CrateData and Drop, whose members are of
 * different kinds, to show which values go over and where references point afterwards.
 */
using System.Numerics;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

/// <summary>The tree, places in it, and copies.</summary>
public class EntityTests
{
    static Entity Tree(string name, params Entity[] children)
    {
        // Children are added in the order given, so the first argument becomes Child(0).
        var entity = new Entity(name);
        foreach (var child in children) entity.Add(child);
        return entity;
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 1e-4f, $"{expected} is not {actual}");

    [Fact]
    public void Children_are_found_by_place_name_and_path_and_the_first_of_a_name_counts()
    {
        var list = Tree("List", Tree("Row"), Tree("Row"));
        var panel = Tree("panel", Tree("Main", list), Tree("Main"));
        Assert.Same(list, panel.Find("Main/List"));
        // Both rows have the same name, and the one with the lower index is found. Find answers
        // null for a path that leads nowhere, while Need throws and names the path.
        Assert.Same(list.Child(0), panel.Need("Main/List/Row"));
        Assert.Null(panel.Find("Main/List/Row/Text"));
        Assert.Null(panel.Child(2));
        Assert.Contains("\"Main/Page\"", Assert.Throws<InvalidOperationException>(() => panel.Need("Main/Page")).Message);

        var second = list.Child(1)!;
        // Setting Index moves the entity among its siblings, so the former first row is now
        // second.
        second.Index = 0;
        Assert.Same(second, list.Child(0));
        // Adding an entity that already has a parent takes it away from there, so the list is left
        // with one child.
        panel.Child(1)!.Add(second);
        Assert.Equal((1, "panel/Main/Row"), (list.ChildCount, second.ToString()));
        // An entity cannot hang below its own descendant; the tree would become a ring.
        Assert.Throws<InvalidOperationException>(() => panel.SetParent(second));
    }

    [Fact]
    public void Components_are_found_by_class_base_class_and_interface_here_above_and_below()
    {
        var leaf = Tree("leaf");
        var root = Tree("root", Tree("middle", leaf), Tree("other"));
        var picture = root.Add<SpriteRenderer>();
        var deep = leaf.Add<Button>();
        root.Child(1)!.Add<Button>();
        Assert.Same(picture, root.Get<Drawn>());
        Assert.Same(deep, leaf.Get<IPointer>());
        Assert.Same(picture, leaf.GetAbove<Drawn>());
        // The search goes down each branch before the next: "leaf", two levels below, comes before
        // "other", one level below.
        Assert.Equal(["leaf", "other"], root.GetAll<Button>().Select(button => button.Entity.Name));
        Assert.Same(picture, root.GetOrAdd<SpriteRenderer>());
        // Need looks at the entity itself, so the renderer on the root does not count for the
        // leaf.
        Assert.Throws<InvalidOperationException>(() => leaf.Need<SpriteRenderer>());
    }

    [Fact]
    public void Places_follow_the_parents_and_z_turns_first()
    {
        var child = new Entity("child") { LocalPosition = new(1, 0, 0) };
        var parent = Tree("parent", child);
        parent.Position = new(10, 5, 2);
        parent.Scale = new(2, 2, 1);
        parent.AngleZ = -270;
        Assert.Equal(90, parent.AngleZ, 1e-4f);
        // Scale, then turn, then move: (1, 0, 0) becomes (2, 0, 0), turned by 90 degrees (0, 2,
        // 0), and with the parent's place (10, 7, 2).
        Near(new(10, 7, 2), child.Position);
        Near(new(1, 0, 0), parent.ToLocal(new(10, 7, 2)));
        // A direction is turned but neither scaled nor moved, so its length stays 3.
        Near(new(0, 3, 0), parent.DirectionToWorld(new(3, 0, 0)));
        child.Position = new(0, 0, 0);
        // The way back: (-10, -5, -2) from the parent, turned by -90 degrees (-5, 10, -2), divided
        // by the scale (-2.5, 5, -2).
        Near(new(-2.5f, 5, -2), child.LocalPosition);

        // Turned about z the x axis points up; then the turn about x lifts it towards the viewer's side.
        var tilted = new Entity { Angles = new(90, 0, 90) };
        Near(new(0, 0, 1), tilted.ToWorld(Vector3.UnitX));
    }

    [Fact]
    public void A_new_parent_keeps_the_local_values_or_the_place_in_the_world()
    {
        var parent = new Entity("parent") { LocalPosition = new(3, 0, 0), Scale = new(2, 2, 2), Angles = new(0, 0, 90) };
        var flat = new Entity("flat") { LocalPosition = new(5, 5, 0) };
        var tank = new Entity("tank") { LocalPosition = new(1, 2, 0), Scale = new(-1, 1, 1), Angles = new(20, 30, 40) };
        // The origin and the ends of the three axes settle place, turn, scale and mirroring
        // together, so comparing four points is enough.
        Vector3[] Corners() => [tank.ToWorld(Vector3.UnitX), tank.ToWorld(Vector3.UnitY), tank.ToWorld(Vector3.UnitZ), tank.Position];

        var before = Corners();
        tank.SetParent(flat, keepWorldPlace: true);
        // Compared exactly: a parent with no turn and no scale must leave these values untouched,
        // without rounding.
        Assert.Equal((new Vector3(-1, 1, 1), new Vector3(20, 30, 40)), (tank.Scale, tank.Angles));
        tank.SetParent(parent, keepWorldPlace: true);
        Assert.All(before.Zip(Corners()), pair => Near(pair.First, pair.Second));
        // The parent's scale of 2 is undone by halving, and the mirrored x axis keeps its minus
        // sign.
        Near(new(-0.5f, 0.5f, 0.5f), tank.Scale);

        var local = tank.LocalPosition;
        tank.SetParent(flat);
        // Without keepWorldPlace the local values stay, and the place in the world changes with
        // the parent.
        Near(local, tank.LocalPosition);
    }

    [Fact]
    public void A_copy_takes_authored_fields_over_and_points_into_itself()
    {
        using var game = TestGame.Bare();
        var outside = new Entity("outside");
        var template = Tree("crate", Tree("lid"));
        template.Layer = 12;
        template.Child(0)!.Hide();
        var data = template.Add<CrateData>();
        var lid = template.Child(0)!.Add<SpriteRenderer>();
        (data.price, data.lid, data.lidPicture, data.outside, data.Weight) = (7, template.Child(0), lid, outside, 3);
        data.drops.Add(new Drop { entity = template.Child(0), names = ["a"] });
        // This internal field and the readonly list in the next line are not authored, so the copy
        // must begin with 0 and an empty list.
        data.opened = 5;
        data.seen.Add(1);
        lid.On = false;

        var copy = template.Copy();
        var twin = copy.Need<CrateData>();
        Assert.Equal(("crate(Clone)", 12, false), (copy.Name, copy.Layer, copy.Child(0)!.On));
        Assert.Equal((7, 3), (twin.price, twin.Weight));
        // References to something inside the template lead to its twin inside the copy, in lists
        // and records too; the entity outside the tree stays the same one.
        Assert.Same(copy.Child(0), twin.lid);
        Assert.Same(copy.Child(0)!.Get<SpriteRenderer>(), twin.lidPicture);
        Assert.False(twin.lidPicture!.On);
        Assert.Same(outside, twin.outside);
        Assert.Same(copy.Child(0), twin.drops[0].entity);
        Assert.NotSame(data.drops[0].names, twin.drops[0].names);
        Assert.Equal((0, 0), (twin.opened, twin.seen.Count));
        // Changes to the copy's record and list must not reach the template, which holds if
        // arrays, lists and records are copied in depth.
        twin.drops[0].names[0] = "b";
        twin.drops.Clear();
        Assert.Equal("a", data.drops[0].names[0]);
        Assert.NotEqual(template.Id, copy.Id);
    }

    [Fact]
    public void A_copy_that_starts_hidden_is_created_when_it_is_shown()
    {
        using var game = TestGame.Bare();
        Probe.Diary.Clear();
        var copy = Probe.Loose("ghost").Copy(hidden: true);
        // A hidden copy has had no call at all yet, not even the one for being created.
        Assert.Equal("", Probe.Read());
        copy.Show();
        // Being created and switched on happen within Show; the start waits for a frame. Hidden
        // again before that frame, the probe has still not started, so its start follows after the
        // next Show and step.
        Assert.Equal("created ghost(Clone), on ghost(Clone)", Probe.Read());
        copy.Hide();
        Host.Step();
        Assert.Equal("off ghost(Clone)", Probe.Read());
        copy.Show();
        Host.Step();
        Assert.Equal("on ghost(Clone), started ghost(Clone)", Probe.Read());
    }

    [Fact]
    public void Records_in_a_ring_do_not_end_the_program()
    {
        var template = new Entity("ring");
        var drop = new Drop();
        drop.next = new Drop { next = drop };
        template.Add<CrateData>().drops.Add(drop);
        // The copy follows next without end. This exception can be caught by the caller, whereas a
        // real stack overflow would end the process.
        Assert.Throws<InsufficientExecutionStackException>(template.Loose);
        // With the ring broken the same template can be copied, so the failed attempt left nothing
        // behind that blocks it.
        drop.next.next = null;
        Assert.NotSame(drop.next, template.Loose().Need<CrateData>().drops[0].next);
    }

    [Content]
    public sealed class Drop
    {
        public Drop? next;
        public Entity? entity;
        public string[] names = [];
    }

    /// <summary>
    /// One member for each case of copying: a plain value, references within and outside the tree,
    /// a list of records, a marked property, and two members that stay behind.
    /// </summary>
    sealed class CrateData : Component
    {
        public int price;
        public Entity? lid, outside;
        public SpriteRenderer? lidPicture;
        public List<Drop> drops = [];
        [Authored] public int Weight { get; set; }
        internal int opened;
        public readonly List<int> seen = [];
    }
}
