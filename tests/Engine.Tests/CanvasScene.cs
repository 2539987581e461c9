/*
 * Gives canvas tests a running game with one canvas, and turns a drawn frame into names and
 * rectangles that can be compared. A test builds elements with Box and hangs an Image or Text on
 * them with Plate or Write. Window then runs one frame and hands back its last pass, whose calls
 * Names, Quads and Whole read. DrawList is static, so Dispose must switch it off again, and its
 * vertices have to be read before the next frame.
 */
using System.Numerics;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

/// <summary>An empty canvas in a window of 1280 x 720, elements to put on it, and what they look like as numbers.</summary>
public abstract class CanvasScene : IDisposable
{
    /// <summary>
    /// Initializers run in the order of the fields, so the game exists before Root is made.
    /// </summary>
    protected readonly TestGame Game = TestGame.Bare();
    protected readonly Canvas Canvas;
    protected readonly Entity Root = new("canvas");

    protected CanvasScene()
    {
        DrawList.On = true;
        Canvas = Root.Add<Canvas>();
        Scenes.Enter(Root);
    }

    public void Dispose()
    {
        DrawList.On = false;
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>An element in the middle of its parent.</summary>
    protected static Entity Box(Entity parent, string name, float x, float y, float width, float height)
    {
        var element = new Entity(name);
        var rect = element.Add<Rect>();
        (rect.Place, rect.Size) = (new(x, y), new(width, height));
        parent.Add(element);
        return element;
    }

    protected static Image Plate(Entity element, Picture? picture = null, (int, int, int, int) border = default, bool catches = false)
    {
        var image = element.Add<Image>();
        image.Catches = catches;
        // The sprite covers the whole picture, and border is in the picture's pixels. Without a
        // picture the image has no sprite and shows up in Names as "plain".
        if (picture != null) image.Sprite = new Sprite(element.Name, picture, (0, 0, picture.Width, picture.Height), new(0.5f), border: border);
        return image;
    }

    protected static Text Write(Entity element, string content, float size = 40)
    {
        var text = element.Add<Text>();
        (text.Content, text.FontSize) = (content, size);
        return text;
    }

    protected static Picture Blank(string name, int width = 16, int height = 16) => new(width, height, new byte[width * height * 4]) { Name = name };

    /// <summary>The window's part of a new frame.</summary>
    protected static DrawPass Window()
    {
        Host.Step();
        return DrawList.Passes[^1];
    }

    /// <summary>
    /// One name for each draw call, not for each element: elements that share a call appear once,
    /// so tests of order give each element its own Blank.
    /// </summary>
    protected static string Names() => string.Join(" ", Window().Calls.Select(call => call.Picture?.Name ?? "plain"));

    protected static List<(float Left, float Top, float Right, float Bottom)> Quads(DrawCall call)
    {
        var quads = new List<(float, float, float, float)>();
        // Four vertices make one quad. Taking the smallest and largest values makes the result
        // independent of the order of the corners.
        for (int i = call.FirstVertex; i < call.FirstVertex + call.VertexCount; i += 4)
        {
            var corners = DrawList.Vertices.AsSpan(i, 4).ToArray();
            quads.Add((corners.Min(corner => corner.X), corners.Min(corner => corner.Y), corners.Max(corner => corner.X), corners.Max(corner => corner.Y)));
        }
        return quads;
    }

    protected static (float, float, float, float) Whole(DrawCall call)
    {
        // A call without vertices has no smallest value, and Min would throw.
        var quads = Quads(call);
        return (quads.Min(quad => quad.Left), quads.Min(quad => quad.Top), quads.Max(quad => quad.Right), quads.Max(quad => quad.Bottom));
    }

    protected static void Near(Vector2 expected, Vector2 actual) =>
        Assert.True((expected - actual).Length() < 0.01f, $"{actual} instead of {expected}");
}
