/*
 * Tests the layout, drawing order and pixel positions of canvas elements, using the scene and
 * helpers of CanvasScene. A test changes elements, then either reads Rect values at once or calls
 * Window or Names for a new frame. Canvas coordinates start in the middle with y upwards, window
 * pixels at the top left with y downwards. Unless a test changes the fit, the canvas is 1120 units
 * high, so in the 720-pixel window one unit is 9/14 of a pixel and 280 units are 180 pixels.
 */
using System.Numerics;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

/// <summary>Where elements lie, in which order they are drawn, and on which pixels.</summary>
public sealed class CanvasTests : CanvasScene
{
    /// <summary>
    /// Height keeps the design height: 1280 * 1120 / 720 = 1991.11. Whole takes the smaller scale,
    /// so 1024 / 1280 = 0.8 gives 768 / 0.8 = 960. Between takes the geometric mean of both: for
    /// 1600 x 400 that is the root of 1 * 0.444, or 0.667, which gives 2400 x 600.
    /// </summary>
    [Theory]
    [InlineData(CanvasFit.Height, 2080, 1120, 1280, 720, 1991.11f, 1120)]
    [InlineData(CanvasFit.Height, 2080, 1120, 1024, 768, 1493.33f, 1120)]
    [InlineData(CanvasFit.Whole, 1280, 720, 1024, 768, 1280, 960)]
    [InlineData(CanvasFit.Whole, 1280, 720, 2000, 720, 2000, 720)]
    [InlineData(CanvasFit.Between, 1920, 1080, 1280, 720, 1920, 1080)]
    [InlineData(CanvasFit.Between, 1600, 900, 1600, 400, 2400, 600)]   // a third of it from each side
    public void Canvases_follow_the_window(CanvasFit fit, float designWidth, float designHeight, int width, int height, float expectedWidth, float expectedHeight)
    {
        (Canvas.Fit, Canvas.Design) = (fit, new(designWidth, designHeight));
        GameWindow.Resize(width, height);
        Near(new(expectedWidth, expectedHeight), Canvas.Size);
        // The top right corner of the window is half the canvas size to the right and up.
        Near(new(expectedWidth / 2, expectedHeight / 2), Canvas.FromWindow(new(width, 0)));
        Near(new(width, 0), Canvas.ToWindow(new(expectedWidth / 2, expectedHeight / 2)));
    }

    [Fact]
    public void Every_value_is_right_directly_after_a_change()
    {
        var panel = Box(Root, "panel", 0, 0, 400, 200).Need<Rect>();
        var inside = Box(panel.Entity, "inside", 0, 0, 0, 0).Need<Rect>().Fill(left: 10, top: 20, right: 30, bottom: 40);
        var corner = Box(inside.Entity, "corner", 0, 0, 50, 50).Need<Rect>();
        corner.AnchorMin = corner.AnchorMax = corner.Pivot = Vector2.One;
        Near(new(360, 140), inside.Size);
        // The panel's right edge is at 200 and its top at 100; less the margins of 30 and 20 this
        // gives 170 and 80. Anchors and pivot at One put the corner element's own top right there.
        Near(new(170, 80), corner.Area.Max);

        panel.Width = 600;
        panel.Place = new(100, 0);
        Near(new(560, 140), inside.Size);
        Near(new(370, 80), corner.Area.Max);
        panel.Entity.Scale = new(0.5f);
        // Scaling works about the panel's middle at x = 100: 100 + (370 - 100) / 2 = 235.
        Near(new(235, 40), corner.Area.Max);
        Near(new(235, 40), new(corner.Entity.Position.X, corner.Entity.Position.Y));

        corner.Width = 80;
        Assert.Equal((Vector2.One, 80), (corner.AnchorMin, corner.Size.X));
        corner.Entity.LocalPosition = new(0, 0, 3);
        // Place counts from the anchor, LocalPosition from the middle of the parent. The anchor is
        // the top right of a 560 x 140 parent, so the middle is at -280, -70.
        Near(new(-280, -70), corner.Place);
        Assert.Equal(3, corner.Entity.LocalPosition.Z);

        panel.Entity.Scale = Vector3.One;
        panel.Fill();
        GameWindow.Resize(1120, 1120);
        Near(new(560, 560), panel.Area.Max);
        // The panel now fills the canvas of 1120 x 1120, less margins of 40 across and 60 down.
        Near(new(1080, 1060), inside.Size);
    }

    [Fact]
    public void A_copy_takes_over_how_an_element_stretches()
    {
        var row = Box(Root, "row", 0, 0, 300, 100);
        Box(row, "inside", 0, 0, 0, 0).Need<Rect>().Fill(5, 5, 5, 5);
        var copy = row.Loose();
        copy.Need<Rect>().Size = new(1000, 80);
        Root.Add(copy);
        // The margins must be copied, not the size they gave: 1000 - 10 and 80 - 10, where the old
        // row had 290 x 90.
        Near(new(990, 70), copy.Need("inside").Need<Rect>().Size);
    }

    [Fact]
    public void Content_files_set_elements_and_copies_take_them_over()
    {
        using var content = new ContentFolder(("Prefab/Sign.json", """
            { "Rect": { "AnchorMin": [0, 0], "AnchorMax": [1, 0], "Added": [-20, 60] },
              "Text": { "Content": "出口", "FontSize": 34, "Outline": "#1a1423", "Align": "Center" } }
            """));
        var sign = Templates.Need("Prefab/Sign").Copy(Box(Root, "wall", 0, 0, 500, 300));
        var text = sign.Need<Text>();
        // Added is put on top of what the anchors span: 500 - 20 across, and 0 + 60 down because
        // both anchors have the same height.
        Near(new(480, 60), sign.Need<Rect>().Size);
        Assert.Equal(("出口", 34f, Align.Center, "#1a1423"), (text.Content, text.FontSize, text.Align, text.Outline is { } ink ? $"#{ink.Packed & 0xFF:x2}{ink.Packed >> 8 & 0xFF:x2}{ink.Packed >> 16 & 0xFF:x2}" : ""));
        Assert.Empty(Templates.Problems);
    }

    [Fact]
    public void Canvases_by_order_elements_in_the_order_of_the_tree()
    {
        Entity Show(Entity parent, string name) { var box = Box(parent, name, 0, 0, 50, 50); Plate(box, Blank(name)); return box; }
        var panel = Show(Root, "panel");
        Show(panel, "key");
        var hidden = Show(panel, "hidden");
        hidden.Hide();
        Show(Root, "box");
        // An own order takes an element out of the tree's order: tip at 300 goes over box, ground
        // at -1 goes under its own parent.
        Show(panel, "tip").Add<OwnOrder>().Order = 300;
        Show(panel, "ground").Add<OwnOrder>().Order = -1;

        var front = new Entity("front");
        front.Add<Canvas>().Order = 40000;
        Scenes.Enter(front);
        Show(front, "cover");
        Assert.Equal("ground panel key box tip cover", Names());
        front.Need<Canvas>().Order = -1;
        // Now panel comes after box in the tree and takes key and hidden along, while ground and
        // tip stay where their own order puts them.
        panel.Index = 1;
        hidden.Show();
        Assert.Equal("cover ground box panel key hidden tip", Names());
    }

    [Theory]
    [InlineData(720, 2)]
    [InlineData(1080, 3)]
    [InlineData(1440, 4)]
    public void A_pixel_of_the_art_covers_whole_pixels_of_the_window(int height, int pixels)
    {
        GameWindow.Resize(height * 16 / 9, height);
        // The broken positions and sizes force rounding. The icon's 75 units are 48.2 pixels at a
        // height of 720, and have to become 24 * 2 = 48.
        Plate(Box(Root, "plate", 33.3f, 7.7f, 407, 205), Blank("plate", 12, 12), (3, 3, 3, 3));
        Plate(Box(Root, "icon", 11.1f, 300, 75, 75), Blank("icon", 24, 24));
        var calls = Window().Calls;
        Assert.Equal(["plate", "icon"], calls.Select(call => call.Picture!.Name));
        Assert.All(calls, call => Assert.Null(call.Material));

        var parts = Quads(calls[0]);
        // A border on all four sides cuts the plate into nine parts. The first and last are
        // corners, whose 3 pixels of art must grow by the whole factor too.
        Assert.Equal(9, parts.Count);
        Assert.Equal((3 * pixels, 3 * pixels), (parts[0].Right - parts[0].Left, parts[0].Bottom - parts[0].Top));
        Assert.Equal((3 * pixels, 3 * pixels), (parts[8].Right - parts[8].Left, parts[8].Bottom - parts[8].Top));
        var (left, top, right, bottom) = Whole(calls[1]);
        Assert.Equal((24 * pixels, 24 * pixels), (right - left, bottom - top));
    }

    [Fact]
    public void Edges_lie_on_whole_pixels_and_neighbours_meet_in_every_window()
    {
        GameWindow.Resize(1333, 777);
        // At 777 / 1120 a strip is about 25.9 pixels wide and 0.76 high, so its edges miss whole
        // pixels. Without pictures all eight strips share the first call.
        for (int i = 0; i < 8; i++) Plate(Box(Root, "strip", 37.3f * i, 0, 37.3f, 1.1f));
        var strips = Quads(Window().Calls[0]);
        for (int i = 0; i < 8; i++)
        {
            Assert.Equal(MathF.Floor(strips[i].Left), strips[i].Left);
            Assert.Equal(1, strips[i].Bottom - strips[i].Top);   // thinner than a pixel, but it must not vanish
            if (i > 0) Assert.Equal(strips[i - 1].Right, strips[i].Left);
        }
    }

    [Fact]
    public void Images_fill_keep_their_shape_and_leave_their_middle_empty()
    {
        var image = Plate(Box(Root, "image", 0, 0, 280, 140), Blank("image", 30, 30), (10, 10, 10, 10));   // 180 x 90 pixels
        image.Fill = 0.25f;
        // A quarter of 180 pixels is 45, kept from the left: 550 to 595.
        Assert.Equal((550, 315, 595, 405), Whole(Window().Calls[0]));
        image.Fill = 1;
        image.Hollow = true;
        // Nine parts without the middle one.
        Assert.Equal(8, Quads(Window().Calls[0]).Count);
        image.Sliced = false;
        image.KeepShape = true;
        // The square picture becomes 90 x 90, the largest square that fits, and sits in the middle
        // of the 180 pixels.
        Assert.Equal((595, 315, 685, 405), Whole(Window().Calls[0]));
        image.Fill = 0;
        Assert.Empty(Window().Calls);
    }

    [Fact]
    public void Clippers_cut_their_children_and_opacity_reaches_all_below()
    {
        var window = Box(Root, "window", 0, 0, 280, 280);   // 180 pixels
        window.Add<Clipper>();
        window.Need<Rect>().Opacity = 0.5f;
        var child = Box(window, "child", 100, 0, 400, 28);
        Plate(child).Tint = Color.White.With(0.5f);
        Plate(Box(window, "outside", 1000, 0, 100, 100));
        var call = Assert.Single(Window().Calls);
        // The child reaches past the right edge, and the call carries the clip rectangle for it.
        // The element at x = 1000 lies wholly outside and adds no vertices, which is why only 4
        // are expected.
        Assert.Equal((550, 270, 730, 450), call.Clip);
        Assert.Equal(4, call.VertexCount);
        // Alpha is the top byte: 0.5 from the tint times 0.5 from the parent is 0.25 * 255,
        // rounded to 64.
        Assert.Equal(64u, DrawList.Vertices[call.FirstVertex].Color >> 24);
    }

    [Fact]
    public void A_picture_view_shows_a_part_of_any_picture()
    {
        var view = Box(Root, "view", 0, 0, 100, 100).Add<PictureView>();
        Assert.Empty(Window().Calls);
        view.Picture = Picture.Target(1280, 1120);
        (view.CropMin, view.CropMax) = (new(0, 0.5f), new(0.25f, 1));
        var call = Assert.Single(Window().Calls);
        Vertex first = DrawList.Vertices[call.FirstVertex], last = DrawList.Vertices[call.FirstVertex + 2];
        // The crop counts from the bottom and V from the top, so the upper half, 0.5 to 1, becomes
        // V from 0 to 0.5.
        Assert.Equal((0, 0, 0.25f, 0.5f), (first.U, first.V, last.U, last.V));
    }

    /// <summary>A frame with a title, drawn by one component.</summary>
    sealed class Framed : Widget
    {
        /// <summary>
        /// Held by the widget and never added to an entity, so that painting can reuse them and the
        /// panel stays without children.
        /// </summary>
        readonly Image _plate = new();
        readonly Text _title = new() { Content = "名声", FontSize = 40, Align = Align.Center };

        protected internal override void Paint(Painter painter)
        {
            painter.Draw(_plate, painter.Min, painter.Max);
            painter.Draw(_title, new(-100, painter.Max.Y), new(100, painter.Max.Y + 50));
        }
    }

    [Fact]
    public void Decorations_are_drawn_without_a_child()
    {
        var panel = Box(Root, "panel", 0, 0, 280, 280);
        panel.Add<Framed>();
        var calls = Window().Calls;
        Assert.Equal((550, 270, 730, 450), Whole(calls[0]));
        Assert.Equal(2, Quads(calls[1]).Count);
        // The title's box reaches from the panel's top edge at pixel 270 up by 50 units, about 32
        // pixels, to 238.
        Assert.InRange(Whole(calls[1]).Item4, 238, 270);
        Assert.Equal(0, panel.ChildCount);
    }

    /// <summary>
    /// Throws in the middle of drawing. The frame must go on to the next widget and log one line
    /// with the path of the element and the message.
    /// </summary>
    sealed class Broken : Widget { protected internal override void Paint(Painter painter) => throw new InvalidOperationException("torn"); }

    [Fact]
    public void A_widget_that_fails_is_the_only_one_missing()
    {
        Box(Root, "poster", 0, 0, 50, 50).Add<Broken>();
        Plate(Box(Root, "key", 0, 0, 50, 50), Blank("key"));
        Assert.Equal("key", Names());
        Assert.Contains("canvas/poster, drawing: torn", Assert.Single(Log.Lines).Text);
        Log.Clear();
    }

    [Fact]
    public void A_still_frame_lays_nothing_out_again_and_allocates_nothing()
    {
        var list = Box(Root, "list", 0, 0, 800, 800);
        list.Add<GridLayout>().Columns = 4;
        var texts = new List<Text>();
        for (int i = 0; i < 12; i++)
        {
            texts.Add(Write(Box(list, "row", 0, 0, 10, 10), "背<b>包</b>" + i));
            texts[i].ShrinkTo = 0.75f;
        }
        // Layout and buffers settle in these frames. Afterwards an unchanged Layout.Version shows
        // that no text was laid out again.
        Host.Frames(3);
        var versions = texts.Select(text => text.Layout.Version).ToArray();
        int quads = DrawList.VertexCount;
        Assert.Equal(0, TestGame.Allocated(() => Host.Frames(10)));
        Assert.Equal(versions, texts.Select(text => text.Layout.Version));
        Assert.Equal(quads, DrawList.VertexCount);
    }
}
