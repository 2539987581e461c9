using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>A corner of a quad: place in pixels of the target from its upper left corner, place in the picture from 0 to 1, colour.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public float X, Y, U, V;
    public uint Color;
}

/// <summary>Quads in a row that share picture, material and clipping.</summary>
public struct DrawCall
{
    public Picture? Picture;
    public Material? Material;
    public MaterialValues? Values;
    /// <summary>Left, top, right, bottom in target pixels.</summary>
    public (int Left, int Top, int Right, int Bottom)? Clip;
    public int FirstVertex, VertexCount;
}

/// <summary>Everything that goes into one target: the window, or a picture.</summary>
public sealed class DrawPass
{
    public Picture? Target;
    public int Width, Height;
    public Color? Background;
    public readonly List<DrawCall> Calls = [];
}

/// <summary>What a frame looks like, as a list that a window draws in order. Empty while nobody draws.</summary>
public static class DrawList
{
    /// <summary>Somebody wants to see the frame. Without a window nothing is listed.</summary>
    public static bool On { get; set; }
    public static List<DrawPass> Passes { get; private set; } = [];
    public static Vertex[] Vertices = new Vertex[4 * 8192];
    public static int VertexCount;

    static DrawPass? _pass;
    static readonly Stack<DrawPass> _unused = [];
    /// <summary>The frame before.</summary>
    static List<DrawPass> _passesBefore = [];
    static Vertex[] _verticesBefore = new Vertex[4 * 8192];
    static int _same;
    static volatile bool _repainted;

    internal static void Clear()
    {
        (Passes, _passesBefore) = (_passesBefore, Passes);
        (Vertices, _verticesBefore) = (_verticesBefore, Vertices);
        foreach (var pass in Passes) { pass.Calls.Clear(); _unused.Push(pass); }
        Passes.Clear();
        VertexCount = 0;
        _pass = null;
    }

    /// <summary>Something that a list only names looks different now: the pixels of a picture, or the values of a material.</summary>
    internal static void Repainted() => _repainted = true;

    /// <summary>The list is whole.</summary>
    internal static void Compare() => _same = Math.Min(_same, CountSame());

    /// <summary>
    /// How many passes, from the first on, have looked the same in every frame since the last call. Their targets still hold what they would
    /// draw; when it is all of them, so does the window.
    /// </summary>
    internal static int TakeSame()
    {
        int same = Math.Min(_same, Passes.Count);
        _same = int.MaxValue;
        return same;
    }

    /// <summary>Later passes may show the targets of earlier ones, so nothing counts behind the first that differs.</summary>
    static int CountSame()
    {
        bool repainted = _repainted;
        _repainted = false;
        if (repainted || Passes.Count != _passesBefore.Count) return 0;
        int same = 0;
        while (same < Passes.Count && IsSame(Passes[same], _passesBefore[same])) same++;
        return same;
    }

    static bool IsSame(DrawPass pass, DrawPass before)
    {
        if (pass.Target != before.Target || pass.Width != before.Width || pass.Height != before.Height || pass.Background != before.Background || pass.Calls.Count != before.Calls.Count) return false;
        for (int i = 0; i < pass.Calls.Count; i++)
        {
            var (call, other) = (pass.Calls[i], before.Calls[i]);
            if (call.Picture != other.Picture || call.Material != other.Material || call.Values != other.Values || call.Clip != other.Clip || call.VertexCount != other.VertexCount) return false;
            var corners = MemoryMarshal.AsBytes(Vertices.AsSpan(call.FirstVertex, call.VertexCount));
            if (!corners.SequenceEqual(MemoryMarshal.AsBytes(_verticesBefore.AsSpan(other.FirstVertex, call.VertexCount)))) return false;
        }
        return true;
    }

    /// <summary>What follows goes into this target; none is the window.</summary>
    internal static void Begin(Picture? target, int width, int height, Color? background)
    {
        _pass = _unused.Count > 0 ? _unused.Pop() : new DrawPass();
        (_pass.Target, _pass.Width, _pass.Height, _pass.Background) = (target, width, height, background);
        Passes.Add(_pass);
    }

    /// <summary>Room for the four corners of a quad, in order around it. Neighbours that look alike become one call.</summary>
    internal static Span<Vertex> Quad(Picture? picture, Material? material = null, MaterialValues? values = null, (int, int, int, int)? clip = null)
    {
        var calls = CollectionsMarshal.AsSpan(_pass!.Calls);
        if (calls.Length > 0 && calls[^1] is var last && last.Picture == picture && last.Material == material && last.Values == values && last.Clip == clip)
            calls[^1].VertexCount += 4;
        else
            _pass.Calls.Add(new DrawCall { Picture = picture, Material = material, Values = values, Clip = clip, FirstVertex = VertexCount, VertexCount = 4 });
        if (VertexCount + 4 > Vertices.Length) Array.Resize(ref Vertices, Vertices.Length * 2);
        VertexCount += 4;
        return Vertices.AsSpan(VertexCount - 4, 4);
    }

    /// <summary>An upright rectangle from one corner to the opposite one, with the picture's places at these two corners.</summary>
    internal static void Box(Picture? picture, float x0, float y0, float x1, float y1, float u0, float v0, float u1, float v1, uint color,
        Material? material = null, MaterialValues? values = null, (int, int, int, int)? clip = null)
    {
        var quad = Quad(picture, material, values, clip);
        quad[0] = new Vertex { X = x0, Y = y0, U = u0, V = v0, Color = color };
        quad[1] = new Vertex { X = x1, Y = y0, U = u1, V = v0, Color = color };
        quad[2] = new Vertex { X = x1, Y = y1, U = u1, V = v1, Color = color };
        quad[3] = new Vertex { X = x0, Y = y1, U = u0, V = v1, Color = color };
    }

    /// <summary>A triangle is a quad whose last two corners are the same.</summary>
    internal static void Triangle(in Vertex a, in Vertex b, in Vertex c, Material? material, MaterialValues? values)
    {
        var quad = Quad(null, material, values);
        (quad[0], quad[1], quad[2], quad[3]) = (a, b, c, c);
    }
}
