using System.Reflection;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine.Desktop;

/// <summary>Draws the <see cref="DrawList"/> with OpenGL 3.3. The window's context must be the current one in every call.</summary>
public sealed unsafe class Renderer : IDisposable
{
    readonly GL _gl;
    readonly Textures _textures;
    readonly Dictionary<string, Shader> _shaders = [];
    readonly Shader _plain;
    readonly uint _layout, _corners, _order;
    int _quads;
    int _width, _height;

    public Renderer(Func<string, nint> getProcAddress)
    {
        // Where the processor draws, the driver takes some megabytes for each frame and frees them again. The system's C library hands
        // them back each time, and fetches them anew page by page, until it has once seen a block as large as this one freed.
        NativeMemory.Free(NativeMemory.Alloc(16 << 20));
        _gl = GL.GetApi(getProcAddress);
        _textures = new Textures(_gl);
        _plain = _shaders["plain"] = new Shader(_gl, TextOf("plain")!);

        _layout = _gl.GenVertexArray();
        _corners = _gl.GenBuffer();
        _order = _gl.GenBuffer();
        _gl.BindVertexArray(_layout);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _order);
        uint size = (uint)sizeof(Vertex);
        _gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, size, (void*)0);
        _gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, size, (void*)8);
        _gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)16);
        for (uint i = 0; i < 3; i++) _gl.EnableVertexAttribArray(i);
    }

    /// <summary>What the driver calls itself.</summary>
    public string Device => _gl.GetStringS(StringName.Renderer);

    /// <summary>The last frame's view went straight into the window: its own picture still shows an older one.</summary>
    bool _wentStraight;

    /// <summary>Draws the frame into a window of this size in pixels.</summary>
    /// <param name="same">That many passes, from the first on, need not be drawn again.</param>
    public void Draw(int width, int height, int same = 0)
    {
        (_width, _height) = (width, height);
        _gl.BindVertexArray(_layout);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        _gl.Enable(EnableCap.Blend);
        _blends = true;
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        fixed (Vertex* corners = DrawList.Vertices)
            _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(DrawList.VertexCount * sizeof(Vertex)), corners, BufferUsageARB.StreamDraw);
        MakeRoom(DrawList.VertexCount / 4);
        var passes = DrawList.Passes;
        int view = passes.Count - 2;
        // One that stands still behind a moving menu is drawn once into its own picture, and not again with each frame.
        bool isStill = same > view;
        if (_wentStraight) same = Math.Min(same, view);
        _wentStraight = !isStill && GoesStraight(passes);
        for (int i = Math.Max(0, same); i < passes.Count; i++) Draw(passes[i], intoWindow: passes[i].Target == null || _wentStraight && i == view);
        _textures.FreeUnused();
    }

    /// <summary>The last view falls pixel on pixel into the window and covers it, so that it can as well be drawn there.</summary>
    bool GoesStraight(List<DrawPass> passes)
    {
        if (passes is not [.., { Target: { } view } from, { Target: null } window] || (from.Width, from.Height) != (_width, _height)) return false;
        int first = FirstSeen(window);
        return first >= 0 && window.Calls[first] is { VertexCount: 4 } call && call.Picture == view
            && DrawList.Vertices[call.FirstVertex] is { X: 0, Y: 0 } && DrawList.Vertices[call.FirstVertex + 2] is var end && end.X == _width && end.Y == _height;
    }

    /// <summary>The last call that fills the whole target; -1 when none does.</summary>
    static int FirstSeen(DrawPass pass)
    {
        int first = pass.Calls.Count - 1;
        while (first >= 0 && !Fills(pass.Calls[first], pass)) first--;
        return first;
    }

    void Draw(DrawPass pass, bool intoWindow)
    {
        if (intoWindow) _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        else _textures.DrawInto(pass.Target!, pass.Width, pass.Height);
        var (width, height) = intoWindow ? (_width, _height) : (pass.Width, pass.Height);
        _gl.Viewport(0, 0, (uint)width, (uint)height);
        _gl.Disable(EnableCap.ScissorTest);
        var calls = CollectionsMarshal.AsSpan(pass.Calls);
        int first = FirstSeen(pass);
        // What that call would show stands there already.
        if (_wentStraight && pass.Target == null) first++;
        else if (first < 0 && pass.Background is { } color)
        {
            _gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
            _gl.Clear(ClearBufferMask.ColorBufferBit);
        }

        Shader? shader = null;
        (int, int, int, int)? clip = null;
        foreach (ref readonly var call in calls[Math.Max(0, first)..])
        {
            Blend(!IsSolid(call));
            if (call.Clip != clip) Clip(pass, clip = call.Clip, width, height, intoWindow);
            var wanted = call.Material == null ? _plain : ShaderOf(call.Material.Shader);
            if (wanted != shader) (shader = wanted).Use(pass, intoWindow);
            shader.Set(call, _textures);
            // Six numbers of four bytes for each quad of four corners.
            _gl.DrawElements(PrimitiveType.Triangles, (uint)(call.VertexCount / 4 * 6), DrawElementsType.UnsignedInt, (void*)(call.FirstVertex / 4 * 24));
        }
    }

    bool _blends;

    void Blend(bool on)
    {
        if (_blends == on) return;
        _blends = on;
        if (on) _gl.Enable(EnableCap.Blend); else _gl.Disable(EnableCap.Blend);
    }

    /// <summary>Mixing costs more than half of a frame where the processor draws, and what is solid needs none.</summary>
    static bool IsSolid(in DrawCall call)
    {
        if (call.Material != null || call.Values != null || call.Picture is { IsSolid: false }) return false;
        foreach (ref readonly var corner in DrawList.Vertices.AsSpan(call.FirstVertex, call.VertexCount)) if (corner.Color >> 24 != 255) return false;
        return true;
    }

    /// <summary>Whatever was drawn before it can no longer be seen.</summary>
    static bool Fills(in DrawCall call, DrawPass pass)
    {
        if (call.Clip != null || !IsSolid(call)) return false;
        // The fourth corner tells a rectangle from a triangle, which repeats its third.
        var (a, b, c, d) = (DrawList.Vertices[call.FirstVertex], DrawList.Vertices[call.FirstVertex + 1], DrawList.Vertices[call.FirstVertex + 2], DrawList.Vertices[call.FirstVertex + 3]);
        return a.X <= 0 && a.Y <= 0 && b.Y == a.Y && d.X == a.X && b.X == c.X && d.Y == c.Y && c.X >= pass.Width && c.Y >= pass.Height;
    }

    void Clip(DrawPass pass, (int Left, int Top, int Right, int Bottom)? clip, int width, int height, bool intoWindow)
    {
        if (clip is not var (left, top, right, bottom)) { _gl.Disable(EnableCap.ScissorTest); return; }
        _gl.Enable(EnableCap.ScissorTest);
        // The window may have changed its size since the frame was laid out.
        (left, right) = (left * width / pass.Width, right * width / pass.Width);
        (top, bottom) = (top * height / pass.Height, bottom * height / pass.Height);
        _gl.Scissor(left, intoWindow ? height - bottom : top, (uint)Math.Max(0, right - left), (uint)Math.Max(0, bottom - top));
    }

    /// <summary>Each quad is two triangles over its four corners, always in the same order.</summary>
    void MakeRoom(int quads)
    {
        if (quads <= _quads) return;
        _quads = Math.Max(quads, Math.Max(8192, _quads * 2));
        var order = new uint[_quads * 6];
        for (uint i = 0, corner = 0; i < order.Length; i += 6, corner += 4)
        {
            (order[i], order[i + 1], order[i + 2]) = (corner, corner + 1, corner + 2);
            (order[i + 3], order[i + 4], order[i + 5]) = (corner, corner + 2, corner + 3);
        }
        _gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, order, BufferUsageARB.StaticDraw);
    }

    Shader ShaderOf(string name)
    {
        if (_shaders.TryGetValue(name, out var shader)) return shader;
        shader = _plain;
        if (TextOf(name) is not { } text) Log.Warning($"There is no shader \"{name}\": what uses it is drawn plain");
        else
            try { shader = new Shader(_gl, text); }
            catch (InvalidOperationException error) { Log.Error($"The graphics driver refuses the shader \"{name}\": what uses it is drawn plain", error); }
        return _shaders[name] = shader;
    }

    static string? TextOf(string shader)
    {
        using var file = Assembly.GetExecutingAssembly().GetManifestResourceStream(shader);
        if (file == null) return null;
        using var reader = new StreamReader(file);
        return reader.ReadToEnd();
    }

    /// <summary>Waits until the device has drawn everything; for measuring.</summary>
    public void Finish() => _gl.Finish();

    /// <summary>What <see cref="Draw(int, int)"/> drew last, four bytes a pixel, upper row first. To be read before the window shows it.</summary>
    public byte[] ReadPixels()
    {
        var upsideDown = new byte[_width * _height * 4];
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        fixed (byte* to = upsideDown) _gl.ReadPixels(0, 0, (uint)_width, (uint)_height, PixelFormat.Rgba, PixelType.UnsignedByte, to);
        var pixels = new byte[upsideDown.Length];
        int row = _width * 4;
        for (int y = 0; y < _height; y++) upsideDown.AsSpan(y * row, row).CopyTo(pixels.AsSpan((_height - 1 - y) * row));
        for (int i = 3; i < pixels.Length; i += 4) pixels[i] = 255;
        return pixels;
    }

    public void SavePng(string path) => SavePng(path, [ReadPixels()]);

    /// <summary>Several frames of one size as one picture, in rows of up to four.</summary>
    public void SavePng(string path, IReadOnlyList<byte[]> frames)
    {
        int rows = (frames.Count + 3) / 4, columns = (frames.Count + rows - 1) / rows, line = _width * 4;
        var pixels = new byte[columns * rows * _height * line];
        for (int i = 0; i < frames.Count; i++)
            for (int y = 0; y < _height; y++)
                frames[i].AsSpan(y * line, line).CopyTo(pixels.AsSpan(((i / columns * _height + y) * columns + i % columns) * line));
        fixed (byte* first = pixels)
        {
            var picture = SDL_CreateSurfaceFrom(columns * _width, rows * _height, SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888, (nint)first, columns * line);
            bool isSaved = SDL_SavePNG(picture, path);
            SDL_DestroySurface(picture);
            if (!isSaved) throw new IOException($"{path}: {SDL_GetError()}");
        }
    }

    public void Dispose()
    {
        _textures.FreeAll();
        foreach (var shader in _shaders.Values.Distinct()) shader.Free();
        _gl.DeleteBuffer(_corners);
        _gl.DeleteBuffer(_order);
        _gl.DeleteVertexArray(_layout);
        _gl.Dispose();
    }
}
