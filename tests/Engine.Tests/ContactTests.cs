/*
 * Tests the messages that components get when shapes begin to overlap, stay together and part.
 * Ear, Stay and Walker write short notes into the shared list Heard: "L+a" means that L heard a
 * come, "L-a" that it left and "belt=crate" that it stayed. Step clears the list, runs frames and
 * joins what was heard into one line to compare. Messages caused directly by a change, outside a
 * frame, must therefore be read from Heard before the next Step.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

/// <summary>What objects hear when shapes begin to overlap and part.</summary>
public sealed class ContactTests : IDisposable
{
    readonly TestGame _game = TestGame.Bare();
    static readonly List<string> Heard = [];

    /// <summary>
    /// The list is static and the test class is created anew for each test, so notes of the
    /// previous test have to go here.
    /// </summary>
    public ContactTests() => Heard.Clear();
    public void Dispose() => _game.Dispose();

    sealed class Ear : Component
    {
        public Action<string, Entity>? React;
        protected internal override void ShapeEntered(Shape mine, Shape other) => Hear("+", other);
        protected internal override void ShapeLeft(Shape mine, Shape other) => Hear("-", other);
        /// <summary>
        /// The note is written before React runs, so it is kept even if React destroys something.
        /// </summary>
        void Hear(string what, Entity other) { Heard.Add(Entity.Name + what + other.Name); React?.Invoke(what, other); }
        void Hear(string what, Shape other) => Hear(what, other.Entity);
    }

    sealed class Stay : Component
    {
        protected internal override void ShapeStays(Shape mine, Shape other) => Heard.Add(Entity.Name + "=" + other.Entity.Name);
    }

    sealed class Walker : Component
    {
        public Vector3 Target;
        bool _walking;
        protected internal override void PhysicsStep()
        {
            // Exact comparison works because the last stride below sets Target itself. "there" is
            // noted in the step that arrives, "arrived" one step later.
            if (Entity.Position == Target)
            {
                if (_walking) Heard.Add("arrived");
                _walking = false;
                return;
            }
            _walking = true;
            Vector3 way = Target - Entity.Position;
            float step = 5 * GameTime.Delta;
            Entity.Position = way.Length() <= step ? Target : Entity.Position + Vector3.Normalize(way) * step;
            if (Entity.Position == Target) Heard.Add("there");
        }
    }

    static Entity Make(string name, float x, bool ear = false, bool solid = false, Entity? parent = null)
    {
        var entity = new Entity(name) { LocalPosition = new(x, 0.5f, 0) };
        entity.Add<BoxShape>().Solid = solid;
        if (ear) entity.Add<Ear>();
        // Shape and listener are added first, so the entity enters the scene complete.
        if (parent != null) parent.Add(entity); else Scenes.Enter(entity);
        return entity;
    }

    static string Step(int frames = 1)
    {
        Heard.Clear();
        Host.Frames(frames);
        return string.Join(" ", Heard);
    }

    [Fact]
    public void Leaves_come_before_enters_and_both_follow_the_order_of_creation()
    {
        Make("a", 0.5f);
        Make("c", 3.5f, ear: true);
        Make("b", 0.5f);
        var leader = Make("L", 0.5f, ear: true);
        Make("d", 3.5f);
        // Pairs follow their older member: a with L, then c with d, then b with L. Only L and c
        // have ears, so a and b meeting is not heard.
        Assert.Equal("L+a c+d L+b", Step());    // a passable shape meets a passable one, and nobody walked
        Assert.Equal("", Step());

        leader.Position += Vector3.UnitX;    // beside the old cell: edges that only touch do not count
        Assert.Equal("L-a L-b", Step());
        leader.Position -= Vector3.UnitX;
        Step();
        leader.Position += 3 * Vector3.UnitX;
        // In the pair of c and L both listen, and c, created earlier, hears first.
        Assert.Equal("L-a L-b c+L L+c L+d", Step());
    }

    [Fact]
    public void The_new_cell_is_known_when_the_arrival_is_handled()
    {
        Make("old", 0.5f);
        Make("new", 1.5f);
        var leader = Make("L", 0.5f, ear: true);
        // Target starts at the leader's own position; left at its default, he would set off for
        // the origin.
        leader.Add<Walker>().Target = new(0.5f, 0.5f, 0);
        Step();
        leader.Need<Walker>().Target = new(1.5f, 0.5f, 0);
        Heard.Clear();
        TestGame.Until(() => Heard.Contains("there"));
        // He overlaps the new cell soon after setting out, but leaves the old one only at 1.5,
        // where the edges merely touch. "L-old" is already there when Until returns, so contacts
        // are worked out after the walker's move in the same frame.
        Assert.Equal(["L+new", "there", "L-old"], Heard);    // within the step that brought him there
        Assert.Equal("arrived", Step());
    }

    [Fact]
    public void Solid_shapes_meet_too_but_never_those_of_one_object()
    {
        var leader = Make("L", 0.5f, ear: true, solid: true);
        leader.Add<CircleShape>();
        var person = Make("p", 2.5f, ear: true, solid: true);
        person.Position = new(1.2f, 0.5f, 0);
        // L's box and circle each meet p's box, which makes two pairs with two listeners. The box
        // and the circle of L overlap as well but tell nothing.
        Assert.Equal("L+p p+L L+p p+L", Step());    // once for each pair of shapes
        Assert.Equal(new Vector3(1.2f, 0.5f, 0), person.Position);    // nothing pushes anything
    }

    [Fact]
    public void Stays_are_told_in_every_step_of_physics()
    {
        var belt = Make("belt", 0.5f);
        belt.Add<Stay>();
        var crate = Make("crate", 0.5f);
        // Three frames give three notes, so the step in which the two first meet already counts as
        // a stay.
        Assert.Equal("belt=crate belt=crate belt=crate", Step(3));
        crate.Position += 5 * Vector3.UnitX;
        Assert.Equal("", Step());
    }

    [Fact]
    public void Whoever_begins_to_listen_hears_of_what_is_there()
    {
        Make("area", 0.5f);
        var leader = Make("L", 0.5f);
        Step();
        leader.Add<Ear>();
        // The touch is older than the listener, which still gets its beginning in the next step.
        Assert.Equal("L+area", Step());
    }

    [Theory]
    [InlineData("hide area")]
    [InlineData("hide leader")]
    [InlineData("hide map")]
    [InlineData("switch off")]
    [InlineData("remove shape")]
    [InlineData("destroy area")]
    [InlineData("destroy leader")]
    public void Both_sides_hear_at_once_when_a_shape_goes(string how)
    {
        var map = Scenes.Enter(new Entity("map"));
        var area = Make("area", 0.5f, ear: true, parent: map);
        var leader = Make("L", 0.5f, ear: true, parent: map);
        Step();
        Heard.Clear();
        switch (how)
        {
            case "hide area": area.Hide(); break;
            case "hide leader": leader.Hide(); break;
            case "hide map": map.Hide(); break;
            case "switch off": area.Need<BoxShape>().On = false; break;
            case "remove shape": area.Need<BoxShape>().Destroy(); break;
            case "destroy area": area.Destroy(); break;
            case "destroy leader": leader.Destroy(); break;
        }
        // Read without a Step in between, because both sides must hear during the change itself.
        // Sorting makes the result independent of who hears first.
        Assert.Equal(["L-area", "area-L"], Heard.Order(StringComparer.Ordinal));
        // The parting must not be told a second time by the following steps.
        Assert.Equal("", Step(2));
        if (how != "hide map") return;

        map.Show();
        Assert.Equal("area+L L+area", Step());
    }

    [Fact]
    public void Whoever_heard_the_beginning_hears_the_end_and_nobody_else()
    {
        var first = Make("a", 0.5f, ear: true);
        Make("b", 0.5f, ear: true);
        var third = Make("c", 0.5f, ear: true);
        // The first to hear of a touch destroys the third, before that one and the others heard of it.
        first.Need<Ear>().React = (_, _) => third.Destroy();
        string heard = Step();
        // The pairs of a and b with c were due in the same step, but c is gone after the first
        // note. As nobody heard it come, nobody may hear it leave.
        Assert.Equal("a+b b+a", heard);
    }

    [Fact]
    public void Objects_of_an_ending_scene_tell_each_other_nothing()
    {
        Scenes.Define("short", () => [Loose("x"), Loose("y")]);
        var lasting = Make("L", 0.5f, ear: true);
        Scenes.LoadOnTop("short");
        Host.Step();
        Step();
        Scenes.Unload("short");
        // x and y overlapped each other too, but both go with their scene, so only the pairs with
        // L remain. These notes come in the step after Unload, since Step clears the list first.
        Assert.Equal("L-x L-y x-L y-L", string.Join(" ", Step().Split(' ').Order(StringComparer.Ordinal)));
        Assert.True(lasting.Exists());

        static Entity Loose(string name)
        {
            var entity = new Entity(name) { LocalPosition = new(0.5f, 0.5f, 0) };
            entity.Add<BoxShape>();
            entity.Add<Ear>();
            return entity;
        }
    }

    [Fact]
    public void An_area_attack_finds_its_targets_after_one_step_of_physics()
    {
        var target = Make("target", 4.5f, ear: true);
        var user = Scenes.Enter(new Entity("user"));
        var overlay = Make("overlay", 0.5f);
        overlay.Hide();
        bool found = false;
        user.Add<Ear>().StartRoutine(Attack());
        Host.Frames(2);
        Assert.True(found);

        IEnumerable<Wait> Attack()
        {
            overlay.Show();
            overlay.Position = target.Position;
            Heard.Clear();
            // The routine must go on only after contacts were worked out for the moved overlay; if
            // it resumed earlier, found would stay false.
            yield return Wait.PhysicsStep;
            found = Heard.Contains("target+overlay");
        }
    }
}
