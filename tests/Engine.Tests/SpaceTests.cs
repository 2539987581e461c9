/*
 * Checks the spatial queries: which shapes lie at a point, in a circle or in a box, and in what
 * order they are reported. Make builds an object with one shape and puts it into the scene or
 * under a parent; At and Names turn hits into object names, so the tests compare plain text.
 * Nothing has to be stepped between a change and a query, since queries must reflect the state at
 * the moment of the call. The last test alone runs frames, to tell real positions from drawn ones.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

public sealed class SpaceTests : IDisposable
{
    readonly TestGame _game = TestGame.Bare();
    public void Dispose() => _game.Dispose();

    static Entity Make<T>(string name, float x, float y, Action<T>? fill = null, Entity? parent = null) where T : Shape, new()
    {
        var entity = new Entity(name) { LocalPosition = new(x, y, 0) };
        // The shape is filled in before the object enters a scene, so it arrives with its final
        // settings.
        fill?.Invoke(entity.Add<T>());
        if (fill == null) entity.Add<T>();
        if (parent != null) parent.Add(entity); else Scenes.Enter(entity);
        return entity;
    }

    /// <summary>
    /// Keeps the order of the hits; an empty string means that nothing was hit.
    /// </summary>
    static string At(float x, float y) => string.Join(" ", Space.At(new Vector2(x, y)).ToArray().Select(shape => shape.Entity.Name));

    [Fact]
    public void A_query_sees_every_change_made_before_it()
    {
        var map = Scenes.Enter(new Entity("map"));
        var crate = Make<BoxShape>("crate", 3.5f, 2.5f, parent: map);
        Assert.Equal("crate", At(3.5f, 2.5f));

        crate.Position += Vector3.UnitX;
        Assert.Equal("", At(3.5f, 2.5f));
        // Moving the parent carries the crate along from (4.5, 2.5) to (4.5, 12.5), though the
        // crate itself is not touched.
        map.Position = new(0, 10, 0);
        Assert.Equal("crate", At(4.5f, 12.5f));

        map.Hide();
        Assert.Equal("", At(4.5f, 12.5f));
        map.Show();
        var box = crate.Need<BoxShape>();
        box.On = false;
        Assert.Equal("", At(4.5f, 12.5f));
        box.On = true;
        // Three wide around 4.5, the box reaches from 3 to 6 and takes in 5.9. The offset of -2
        // then shifts it to 1 to 4, so 4.5 falls out and 1.1 comes in.
        box.Size = new(3, 1);
        Assert.Equal("crate", At(5.9f, 12.5f));
        box.Offset = new(-2, 0);
        Assert.Equal("", At(4.5f, 12.5f));
        Assert.Equal("crate", At(1.1f, 12.5f));

        crate.Destroy();
        Assert.Equal("", At(1.1f, 12.5f));
    }

    [Fact]
    public void Hits_come_in_order_of_creation_whatever_their_size_and_kind()
    {
        // Constructed first but entered third, and still reported first: the order follows
        // construction, not entry.
        var late = new Entity("area");
        late.Add<BoxShape>().Size = new(300, 300);    // as wide as a whole map
        Make<BoxShape>("wall", 0, 0, box => box.Solid = true);
        Make<CircleShape>("person", 0.2f, 0);
        Scenes.Enter(late);
        Make<PolygonShape>("field", 0, 0, polygon => polygon.Points = [new(-1, -1), new(1, -1), new(0, 2)]);
        // A polygon without points is allowed and is never hit.
        Make<PolygonShape>("nothing yet", 0, 0);

        Assert.Equal("area wall person field", At(0, 0));
        Assert.Equal("area", At(-140, 149));
        // The wall ends at 0.5, which is 0.1 from the circle's centre and out of its reach of
        // 0.05. The field is about 0.67 wide to each side at this height, so it contains the
        // centre.
        Assert.Equal(["area", "person", "field"], Names(Space.InCircle(new(0.6f, 0), 0.05f)));
    }

    static IEnumerable<string> Names(Hits hits) => hits.ToArray().Select(shape => shape.Entity.Name);

    // The shape hangs on an object at (10, 10) that is turned, then stretched along its own axes.
    [Theory]
    [InlineData("box", 0, 1, 1, 10.4f, 10.4f, true)]
    [InlineData("box", 0, 1, 1, 10.6f, 10.4f, false)]
    [InlineData("box", 45, 1, 1, 10.4f, 10.4f, false)]
    [InlineData("box", 45, 1, 1, 10.65f, 10, true)]
    [InlineData("box", 90, 4, 1, 10, 11.9f, true)]
    [InlineData("box", 90, 4, 1, 11.9f, 10, false)]
    [InlineData("circle", 0, 1, 1, 10.4f, 10.4f, false)]
    [InlineData("circle", 0, 4, 15, 11.9f, 10, true)]
    [InlineData("circle", 0, 4, 15, 11.7f, 16, false)]
    [InlineData("circle", 0, 4, 15, 10.5f, 17, true)]
    [InlineData("fan", 0, 4, 15, 13, 24, true)]        // the fan that shows who a shot can hit
    [InlineData("fan", 0, 4, 15, 13, 20, false)]
    [InlineData("fan", 0, -4, 15, 7, 24, true)]
    [InlineData("fan", 180, 4, 15, 7, -4, true)]
    public void Shapes_follow_turn_and_uneven_scale(string kind, float angle, float scaleX, float scaleY, float x, float y, bool inside)
    {
        // Turned by 90 degrees, a box stretched 4 times along its own x stands upright and reaches
        // y = 12. An unevenly scaled circle becomes an ellipse: (11.7, 16) gives 0.72 + 0.64, more
        // than 1, and is outside; (10.5, 17) gives 0.06 + 0.87 and is inside.
        var entity = new Entity { LocalPosition = new(10, 10, 0), Scale = new(scaleX, scaleY, 1), AngleZ = angle };
        Shape shape = kind switch
        {
            "box" => entity.Add<BoxShape>(),
            "circle" => entity.Add<CircleShape>(),
            _ => entity.Add<PolygonShape>(),
        };
        // With scale (4, 15) the fan's edge runs from its tip to (4, 15). Three units to the side
        // it begins 11.25 above the tip, so 14 is inside and 10 is not.
        if (shape is PolygonShape fan) fan.Points = [new(0, 0), new(1, 1), new(-1, 1)];
        Assert.Equal(inside, shape.Contains(new(x, y)));    // also before anybody shows it

        Scenes.Enter(entity);
        // The scene queries must agree with the shape's own test, by point and by a tiny circle.
        Assert.Equal(inside, Space.At(new Vector2(x, y)).Count == 1);
        Assert.Equal(inside, Space.InCircle(new(x, y), 0.01f).Count == 1);
    }

    [Fact]
    public void Neighbours_on_the_grid_do_not_reach_into_each_other()
    {
        Make<BoxShape>("left", 0.5f, 0.5f);
        Make<BoxShape>("right", 1.5f, 0.5f);
        Make<BoxShape>("up", 0.5f, 1.5f);

        // Every point belongs to one cell, corners included.
        Assert.Equal("right", At(1, 0.5f));
        Assert.Equal("up", At(0.5f, 1));
        Assert.Equal(["left"], Names(Space.InBox(new(0.5f, 0.5f), Vector2.One)));
        // The arguments are centre and size: 0.7 wide around 0.7 reaches from 0.35 to 1.05 and so
        // crosses the border at 1.
        Assert.Equal(["left", "right"], Names(Space.InBox(new(0.7f, 0.5f), new(0.7f))));
        Assert.Equal(["left"], Names(Space.InCircle(new(0.5f, 0.5f), 0.5f)));
        Assert.Equal(["left", "right"], Names(Space.InCircle(new(0.8f, 0.5f), 0.28f)));
        // Near the corner the box of the circle reaches into the cell, the circle itself does not.
        Assert.Equal(["right", "up"], Names(Space.InCircle(new(1.25f, 1.25f), 0.28f)));
    }

    [Fact]
    public void Queries_inside_a_walk_leave_its_hits_alone()
    {
        for (int i = 0; i < 20; i++) Make<BoxShape>("a" + i, 0, 0);
        Make<BoxShape>("b", 5, 0);
        int walked = 0;
        foreach (Shape shape in Space.At(Vector2.Zero))
        {
            Assert.Equal("a" + walked++, shape.Entity.Name);
            foreach (Shape inner in Space.At(new Vector2(5, 0))) Assert.Equal("b", inner.Entity.Name);
            // Destroying a shape halfway does not shorten the running walk, which still makes 20
            // rounds; a new query finds 19.
            if (walked == 5) shape.Destroy();
        }
        Assert.Equal(20, walked);
        Assert.Equal(19, Space.At(Vector2.Zero).Count);

        using var hits = Space.At(new Vector2(5, 0));
        // Walking through the hits uses them up. The count can still be read, but reaching for an
        // element must throw.
        foreach (Shape _ in hits) { }
        Assert.Equal(1, hits.Count);
        InvalidOperationException? refused = null;
        try { _ = hits[0]; } catch (InvalidOperationException error) { refused = error; }
        Assert.NotNull(refused);    // and not somebody else's shape
    }

    sealed class Runner : Component
    {
        public bool FoundWhereItIs, FoundWhereItIsDrawn;
        /// <summary>
        /// Moves the real position in the physics step, so that the drawn one lags behind it within
        /// the same frame.
        /// </summary>
        protected internal override void PhysicsStep() => Entity.Position = new(0.9f, 0, 0);
        protected internal override void LateTick()
        {
            // The new height makes the query depend on a change made in this very callback: at y =
            // 0.9 the old box of height 1 would not be hit. Around 0.9 the box covers x from 0.4
            // to 1.4, so 1.3 is in it and 0 is not.
            Need<BoxShape>().Size = new(1, 2);
            FoundWhereItIs = At(1.3f, 0.9f) != "";
            FoundWhereItIsDrawn = At(0, 0.9f) != "";
        }
    }

    [Fact]
    public void Shapes_keep_their_real_places_while_the_drawn_ones_are_shown()
    {
        var runner = Make<BoxShape>("runner", 0, 0).Add<Runner>();
        // One and a half sixtieths of a second, so that with steps of 1/60 s the drawing falls
        // between two of them.
        Host.Step(1.5 / 60);
        Assert.True(runner.FoundWhereItIs);
        Assert.False(runner.FoundWhereItIsDrawn);
    }
}
