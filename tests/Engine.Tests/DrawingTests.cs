/*
 * Checks the draw list by its numbers instead of by pixels on a screen. A test puts sprites, lines
 * or cameras into the scene through In and Show, runs a frame through View or Names, and compares
 * the calls and corner positions left in the static DrawList. The first pass is the view of the
 * first camera, the last one puts the result on the window. Since the list is static and filled by
 * a frame, a change to the scene shows there after the next Host.Step.
 */
using System.Numerics;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

/// <summary>What the list of quads holds. The window is as high as the view at 4 pixels an art pixel, so a world unit is 64 pixels.</summary>
public sealed class DrawingTests : IDisposable
{
    const int Unit = 64;
    /// <summary>
    /// Fields are set from top to bottom, so the game exists before the camera enters a scene.
    /// </summary>
    readonly TestGame _game = TestGame.Bare();
    readonly WorldCamera _camera = In<WorldCamera>("camera");

    public DrawingTests()
    {
        // 16 by 14 units make 1024 by 896 pixels. With the camera at the origin, world (0, 0) lies
        // at pixel (512, 448), which the expected values below count from.
        GameWindow.Resize(16 * Unit, 14 * Unit);
        DrawList.On = true;
    }

    public void Dispose()
    {
        DrawList.On = false;
        _game.Dispose();
    }

    static T In<T>(string name = "", float x = 0, float y = 0, float z = 0) where T : Component, new()
    {
        // The place is set before the entity enters the scene, so the component never runs at the
        // origin first.
        var entity = new Entity(name) { Position = new Vector3(x, y, z) };
        entity.Add<T>();
        Scenes.Enter(entity);
        return entity.Need<T>();
    }

    /// <summary>
    /// With no picture given, each call makes a new one, and different pictures are not drawn in
    /// one call. Tests that want sprites to go out together must show the same box again.
    /// </summary>
    static Sprite Box(string name, int width = 16, int height = 16, float pivotX = 0.5f, float pivotY = 0.5f, Picture? picture = null) =>
        new(name, picture ?? new Picture(width, height, new byte[width * height * 4]) { Name = name }, (0, 0, width, height), new Vector2(pivotX, pivotY));

    static SpriteRenderer Show(Sprite sprite, float x = 0, float y = 0, float z = 0)
    {
        var renderer = In<SpriteRenderer>(sprite.Name, x, y, z);
        renderer.Sprite = sprite;
        return renderer;
    }

    /// <summary>The camera's view, drawn anew.</summary>
    static DrawPass View()
    {
        Host.Step();
        return DrawList.Passes[0];
    }

    /// <summary>
    /// One name for each draw call, not for each sprite: neighbours that share a picture would give
    /// a single name. Calling it also runs a frame.
    /// </summary>
    static string Names() => string.Join(" ", View().Calls.Select(call => call.Picture!.Name));

    static (float Left, float Top, float Right, float Bottom) Place(DrawCall call)
    {
        // The box around the call's corners, in pixels with y growing downwards, so Top is the
        // smallest y. It must be read before the next frame fills the list again.
        var corners = DrawList.Vertices[call.FirstVertex..(call.FirstVertex + call.VertexCount)];
        return (corners.Min(corner => corner.X), corners.Min(corner => corner.Y), corners.Max(corner => corner.X), corners.Max(corner => corner.Y));
    }

    [Fact]
    public void Sprites_are_sorted_by_layer_then_order_then_depth_then_age()
    {
        var oldest = Show(Box("oldest"));
        Show(Box("near"), z: -1);
        Show(Box("far"), z: 0.5f);
        Show(Box("ordered")).Order = 300;
        Show(Box("low"), z: -5).Order = -22;
        Show(Box("layered"), z: 9).DrawLayer = 1;
        var youngest = Show(Box("youngest"));
        // DrawLayer outweighs all else, so "layered" comes last in spite of z 9. Then Order
        // counts: -22, 0, 300. Within order 0 the greater z goes first, 0.5 before 0 before -1,
        // and equal depth leaves the older one underneath.
        Assert.Equal("low far oldest youngest near ordered layered", Names());
        // Shown again, it is still the older one.
        oldest.Entity.Hide();
        Assert.Equal("low far youngest near ordered layered", Names());
        youngest.Entity.Hide();
        Assert.Equal("low far near ordered layered", Names());
        oldest.Entity.Show();
        youngest.Entity.Show();
        oldest.Order = 301;
        // 301 is just past the 300 of "ordered", yet still below the higher layer.
        Assert.Equal("low far youngest near ordered oldest layered", Names());
        oldest.Order = 0;
        Assert.Equal("low far oldest youngest near ordered layered", Names());
    }

    [Fact]
    public void Only_what_is_on_and_in_view_is_drawn()
    {
        // The view reaches 8 units sideways and 7 up and down, and a box half a unit from its
        // middle. At x 8.4 the left edge is at 7.9 and still seen; at 8.6 it is at 8.1 and not. In
        // the same way y -7.4 is in and 7.6 is out.
        Show(Box("seen"), x: 8.4f, y: -7.4f);
        Show(Box("right of it"), x: 8.6f);
        Show(Box("above"), y: 7.6f);
        Show(Box("forced off")).ForceOff = true;
        Show(Box("off")).On = false;
        Show(Box("clear")).Tint = Color.Clear;
        Show(Box("other layer")).Entity.Layer = 30;
        Show(Box("hidden")).Entity.Hide();
        var gone = Show(Box("gone"));
        // A frame passes with the sprite in it, so destroying it has to take it out of a list it
        // was already drawn from.
        Host.Step();
        gone.Entity.Destroy();
        Assert.Equal("seen", Names());
        // The right edge of the view moves from 8 to 9, past the box that begins at 8.1.
        _camera.Entity.Position += Vector3.UnitX;
        Assert.Equal("seen right of it", Names());
        // Layers is a mask with one bit a layer: bit 30 lets in the entity on layer 30 and shuts
        // out those on other layers.
        _camera.Layers = 1u << 30;
        Assert.Equal("other layer", Names());
    }

    /// <summary>
    /// The pivot is the picture's lower left corner and sits at pixel (512, 448), so the plain box
    /// spans 512 to 576 and 384 to 448. Flips mirror it about that point. Turning by 90 degrees
    /// makes right into up and up into left, and a scale of -2 reaches 128 pixels to the left.
    /// </summary>
    [Theory]
    [InlineData(false, false, 0, 1, 512, 384, 576, 448)]
    [InlineData(true, false, 0, 1, 448, 384, 512, 448)]
    [InlineData(false, true, 0, 1, 512, 448, 576, 512)]
    [InlineData(false, false, 90, 1, 448, 384, 512, 448)]
    [InlineData(false, false, 0, -2, 384, 384, 512, 448)]
    public void A_sprite_hangs_by_its_pivot(bool flipX, bool flipY, float angle, float scaleX, float left, float top, float right, float bottom)
    {
        var renderer = Show(Box("", pivotX: 0, pivotY: 0));
        (renderer.FlipX, renderer.FlipY) = (flipX, flipY);
        renderer.Entity.AngleZ = angle;
        renderer.Entity.Scale = new Vector3(scaleX, 1, 1);
        var place = Place(View().Calls[0]);
        Assert.Equal([left, top, right, bottom], [place.Left, place.Top, place.Right, place.Bottom], (a, b) => MathF.Abs(a - b) < 0.01f);
        var (min, max) = renderer.Bounds;
        // Bounds are in world units with y upwards, hence the division by 64 and the swapped sign
        // for y: top 384 gives 1.
        Assert.Equal((left - 512) / Unit, min.X, 0.001);
        Assert.Equal((448 - top) / Unit, max.Y, 0.001);
        // The corner on the pivot shows the picture's lower left one, however it is mirrored.
        var pivot = DrawList.Vertices[..4].MinBy(corner => MathF.Abs(corner.X - 512) + MathF.Abs(corner.Y - 448));
        // V grows downwards in the picture, so its lower left corner is (0, 1).
        Assert.Equal((0f, 1f), (pivot.U, pivot.V));
    }

    [Fact]
    public void Neighbours_that_look_alike_go_out_together()
    {
        var (one, other) = (Box("one"), Box("other"));
        var white = new Material("white");
        for (int i = 0; i < 3; i++) Show(one);
        Show(one).Material = white;
        var own = Show(one);
        own.Material = white;
        Show(other);
        // All have the same layer, order and depth, so they stay in the order they were made:
        // three plain ones give 12 corners, two in white 8, and the other picture 4.
        Assert.Equal([12, 8, 4], View().Calls.Select(call => call.VertexCount));
        // A value of its own parts this sprite from the neighbour with the same picture and
        // material: the 8 become 4 and 4.
        own.Values.Set("_HitFlash", 1);
        Assert.Equal([12, 4, 4, 4], View().Calls.Select(call => call.VertexCount));
    }

    /// <summary>
    /// The view is 14 units of 16 art pixels high, 224 in all. 1080 / 224 is 4.8, taken up to 5, so
    /// 1120 pixels high; the width follows the window's shape, 1120 * 16 / 9 = 1991.1, and comes
    /// out as the even 1992.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1594, 896)]     // 3.2 pixels an art pixel: drawn at 4
    [InlineData(1920, 1080, 1992, 1120)]
    [InlineData(1024, 896, 1024, 896)]
    public void The_view_is_drawn_at_a_whole_multiple_of_the_art(int width, int height, int viewWidth, int viewHeight)
    {
        GameWindow.Resize(width, height);
        var view = View();
        Assert.Equal((viewWidth, viewHeight), (view.Width, view.Height));
        var window = DrawList.Passes[^1];
        Assert.Null(window.Target);
        Assert.Equal(view.Target, window.Calls[0].Picture);
        var place = Place(window.Calls[0]);
        // The view may hang over the window's edges by about a pixel but must leave no gap. 1594
        // pixels shrunk by 720 / 896 are 1280.9 on a window of 1280.
        Assert.True(place is { Left: > -1.5f and <= 0, Top: > -1.5f and <= 0 } && place.Right >= width && place.Bottom >= height, place.ToString());
        // Even in both directions: a square stays a square.
        Assert.Equal((place.Bottom - place.Top) / viewHeight, (place.Right - place.Left) / viewWidth, 0.0001);
    }

    /// <summary>
    /// 14 units at 180 / 7 pixels are 360 pixels, and the height is a whole multiple of that: 720
    /// is twice, 1080 three times, and 900, which is 2.5 times, goes up to three. The width keeps
    /// the target's shape: 720 * 1280 / 1120 = 822.9, cut to 822.
    /// </summary>
    [Theory]
    [InlineData(720, 822, 720)]
    [InlineData(1080, 1234, 1080)]
    [InlineData(900, 1234, 1080)]
    public void A_picture_that_a_camera_paints_follows_the_windows_height(int windowHeight, int width, int height)
    {
        GameWindow.Resize(1280, windowHeight);
        _camera.Target = Picture.Target(1280, 1120);
        _camera.PixelsPerUnit = 180 / 7f;
        var view = View();
        Assert.Equal((_camera.Target, width, height), (view.Target, view.Width, view.Height));
        Assert.Empty(DrawList.Passes[^1].Calls);
        // Places are given in pixels of the whole target, not of the smaller part drawn: 1120 / 14
        // is 80 pixels a unit, so 8 units right of the middle is 640 + 640.
        Assert.Equal(new Vector3(1280, 560, 0), _camera.ToScreen(new Vector3(8, 0, 0)));
    }

    [Fact]
    public void Whoever_the_camera_follows_keeps_his_pixel_and_the_ground_moves_evenly()
    {
        GameWindow.Resize(1280, 720);
        var walker = Show(Box("walker", 15, 24, pivotY: 0.125f));
        var ground = Show(Box("ground"), x: 3.5f);
        // Puts the ground into the first call and the walker into the second, which the indexes
        // below rely on.
        ground.Order = -1;
        var walkers = new HashSet<float>();
        var steps = new HashSet<float>();
        float last = 0;
        for (int i = 0; i < 200; i++)
        {
            walker.Entity.Position += new Vector3(5 / 60f, 0, 0);
            _camera.Entity.Position = walker.Entity.Position - new Vector3(0.5f, 0, 0);
            // The ground leaps 5 units every 60 frames, as far as the walker gets in that time, so
            // it stays in view.
            ground.Entity.Position = new Vector3(3.5f + 5 * (i / 60), 0, 0);
            var calls = View().Calls;
            walkers.Add(Place(calls[1]).Left);
            float at = Place(calls[0]).Left;
            // Frames with a leap are left out, and with them frame 0, which has no earlier place
            // to compare.
            if (i % 60 != 0) steps.Add(last - at);
            last = at;
        }
        Assert.Single(walkers);
        // 5 units a second are 5.33 pixels a frame.
        Assert.Equal([5f, 6f], steps.Order());
    }

    [Fact]
    public void Places_turn_into_shares_of_the_view_and_into_pixels()
    {
        _camera.Entity.Position = new Vector3(10, 20, -10);
        // 7 units above the camera is the upper edge, a share of 1. In pixels, 8 units to the left
        // is 0, and the third number is the distance in z from the camera, 0 - -10.
        Assert.Equal(new Vector2(0.5f, 1), _camera.ToView(new Vector3(10, 27, 0)));
        Assert.Equal(new Vector3(0, 448, 10), _camera.ToScreen(new Vector3(2, 20, 0)));
    }

    [Fact]
    public void Cameras_draw_in_their_order()
    {
        var second = In<WorldCamera>("second");
        (second.Background, _camera.Background) = (new Color(1, 0, 0), new Color(0, 1, 0));
        Host.Step();
        // With equal Order the older camera draws first. The black pass at the end is the window's
        // own, which is why two passes remain once one camera is hidden.
        Assert.Equal([_camera.Background, second.Background, Color.Black], DrawList.Passes.Select(pass => pass.Background!.Value));
        _camera.Order = 1;
        Host.Step();
        Assert.Equal([second.Background, _camera.Background, Color.Black], DrawList.Passes.Select(pass => pass.Background!.Value));
        second.Entity.Hide();
        Host.Step();
        Assert.Equal(2, DrawList.Passes.Count);
    }

    [Fact]
    public void A_still_frame_allocates_nothing()
    {
        var sprite = Box("box");
        for (int i = 0; i < 200; i++) Show(sprite, i % 16 - 8, i / 16 - 6);
        // These frames run before the measuring starts, so what is set up once or grows at first
        // is not counted.
        Host.Frames(100);
        Assert.Equal(0, TestGame.Allocated(() => Host.Frames(100)));
        // 200 boxes and the one quad that puts the view on the window, four corners each.
        Assert.Equal(4 * 201, DrawList.VertexCount);
    }

    sealed class Chest : Component
    {
        /// <summary>
        /// Must be set before a chest starts, since Started hands it to the renderer.
        /// </summary>
        public static Sprite? Opened;
        protected internal override void Started() => Need<SpriteRenderer>().Sprite = Opened;
    }

    sealed class Maker : Component
    {
        protected internal override void Started() => StartRoutine(Make());
        IEnumerable<Wait> Make()
        {
            yield return Wait.Frame;
            Show(Box("closed")).Entity.Add<Chest>();
        }
    }

    [Fact]
    public void What_a_routine_makes_has_started_before_it_is_drawn()
    {
        Chest.Opened = Box("opened");
        In<Maker>();
        var seen = new HashSet<string>();
        // The name "closed" would turn up here if a frame drew the new box before the Started of
        // its chest had swapped the sprite.
        for (int i = 0; i < 4; i++) seen.Add(Names());
        Assert.Equal(["", "opened"], seen);
    }

    [Fact]
    public void A_line_keeps_its_width_round_corners_and_never_covers_itself()
    {
        var line = In<LineRenderer>();
        (line.StartWidth, line.EndWidth) = (1, 1);
        // The point given twice has no direction between its two places; it must add neither a gap
        // nor a bulge.
        line.Points = [new(-3, 0, 0), new(0, 0, 0), new(0, 0, 0), new(0, 3, 0), new(3, 3, 0)];
        var view = View();
        Assert.Equal((512 - 3.5f * Unit, 448 - 3.5f * Unit, 512 + 3.5f * Unit, 448 + 0.5f * Unit), Place(Assert.Single(view.Calls)));
        // Three units, three times, one wide, with two half circles at the ends and two rounded corners.
        double corner = 0.25 - Math.PI / 16;
        // Where two strips meet at a right angle they share a square of 0.25, and the round outer
        // side adds a quarter circle of radius 0.5, Math.PI / 16. Each corner thus takes 0.054
        // from the 9, and the ends add a full circle, 0.785: about 9.68.
        Assert.Equal(9 + Math.PI / 4 - 2 * corner, Covered() / Unit / Unit, 0.05);

        line.Points = [new(0, 0, 0), new(2, 0, 0), new(4, 0, 0)];
        line.StartWidth = 0;
        View();
        // The width grows from 0 to 1 over 4 units, a triangle of area 2, and the wide end adds
        // half a circle of radius 0.5.
        Assert.Equal(2 + Math.PI / 8, Covered() / Unit / Unit, 0.05);
    }

    /// <summary>The size of all triangles together: larger than the shape when some lie on others.</summary>
    static double Covered()
    {
        double area = 0;
        // The last four corners belong to the quad on the window and are left out. It reads the
        // latest frame, so View has to run first.
        for (int i = 0; i < DrawList.VertexCount - 4; i += 4)
        {
            var corner = DrawList.Vertices.AsSpan(i, 4);
            area += Triangle(corner[0], corner[1], corner[2]) + Triangle(corner[0], corner[2], corner[3]);
        }
        return area;

        static double Triangle(Vertex a, Vertex b, Vertex c) => Math.Abs((b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X)) / 2;
    }
}
