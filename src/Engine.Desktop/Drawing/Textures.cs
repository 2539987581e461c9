/*
 * Keeps one OpenGL texture for each picture, hung on the picture itself and listed here beside a
 * weak reference. Bind copies pixels when the picture's version has moved on, while DrawInto makes
 * the texture a target that the device paints. The list does not keep pictures alive, so
 * FreeUnused can find those that are gone and delete their textures. Calls need the OpenGL context
 * to be current.
 */
using Silk.NET.OpenGL;

namespace Vantor.Engine.Desktop;

/// <summary>The graphics device's copies of pictures: renewed when a picture changes, freed when nobody has the picture any more.</summary>
sealed unsafe class Textures
{
    /// <summary>
    /// Version stays -1 until pixels are copied, which marks a texture that only the device has
    /// painted. A width of 0 means no storage yet, and a Smooth of null that no filter is set.
    /// </summary>
    sealed class Texture(Textures owner)
    {
        /// <summary>
        /// A picture may carry a texture that another Textures made; comparing the owner keeps its
        /// id from being used here.
        /// </summary>
        public readonly Textures Owner = owner;
        public uint Id, FrameBuffer;
        public int Width, Height, Version = -1;
        public bool? Smooth;
    }

    readonly GL _gl;
    readonly List<(WeakReference<Picture> Picture, Texture Texture)> _all = [];
    int _next;
    byte[] _scratch = [];
    readonly Picture _white = new(1, 1, [255, 255, 255, 255]), _clear = new(1, 1, new byte[4]);

    public Textures(GL gl) => _gl = gl;

    /// <summary>No picture is white; one that its camera has not painted yet is clear.</summary>
    public void Bind(in DrawCall call)
    {
        var picture = call.Picture ?? _white;
        bool isCopied = picture.OnDevice is Texture known && known.Owner == this && known.Version == picture.Version;
        var pixels = isCopied ? null : picture.Pixels;
        // Without pixels, a picture that was drawn into keeps its texture; only one that has none
        // at all is replaced by the clear one.
        if (pixels == null && picture.OnDevice == null) (picture, pixels) = (_clear, _clear.Pixels);
        var texture = TextureOf(picture);
        _gl.BindTexture(TextureTarget.Texture2D, texture.Id);
        if (pixels != null) Copy(picture, pixels, texture);
        // Copied pictures choose their own filter. For a view it depends on this call: 1280 by 720
        // shown at that size on whole pixels is not smoothed, shown at 640 by 360 it is.
        SetSmooth(texture, texture.Version >= 0 ? picture.Smooth : !FitsExactly(call, texture));
    }

    /// <summary>Views are never enlarged, only smoothed down. One that falls pixel on pixel looks the same without that, and costs less.</summary>
    static bool FitsExactly(in DrawCall call, Texture view)
    {
        // Corners 0 and 2 lie opposite each other; taking the absolute distance lets mirrored
        // quads count as well.
        var (a, c) = (DrawList.Vertices[call.FirstVertex], DrawList.Vertices[call.FirstVertex + 2]);
        return call.VertexCount == 4 && a.X == MathF.Floor(a.X) && a.Y == MathF.Floor(a.Y)
            && MathF.Abs(c.X - a.X) == view.Width && MathF.Abs(c.Y - a.Y) == view.Height;
    }

    /// <summary>Draws into the picture from now on. It takes the size that the view has, whatever size the picture names.</summary>
    public void DrawInto(Picture picture, int width, int height)
    {
        var texture = TextureOf(picture);
        if ((texture.Width, texture.Height) != (width, height))
        {
            (texture.Width, texture.Height) = (width, height);
            _gl.BindTexture(TextureTarget.Texture2D, texture.Id);
            _gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        }
        // The framebuffer refers to the texture's id, which a new size does not change, so one is
        // enough for the texture's whole life.
        if (texture.FrameBuffer == 0)
        {
            texture.FrameBuffer = _gl.GenFramebuffer();
            _gl.BindFramebuffer(FramebufferTarget.Framebuffer, texture.FrameBuffer);
            _gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture.Id, 0);
        }
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, texture.FrameBuffer);
    }

    Texture TextureOf(Picture picture)
    {
        if (picture.OnDevice is Texture known && known.Owner == this) return known;
        var texture = new Texture(this) { Id = _gl.GenTexture() };
        picture.OnDevice = texture;
        _all.Add((new WeakReference<Picture>(picture), texture));
        _gl.BindTexture(TextureTarget.Texture2D, texture.Id);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        return texture;
    }

    void SetSmooth(Texture texture, bool smooth)
    {
        // Acts on the texture bound at the moment, so the caller binds first. Null equals neither
        // choice, so a new texture gets its filters set at first use; OpenGL's default would ask
        // for mipmaps, which are not made here.
        if (texture.Smooth == smooth) return;
        texture.Smooth = smooth;
        int filter = (int)(smooth ? GLEnum.Linear : GLEnum.Nearest);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, filter);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
    }

    void Copy(Picture picture, byte[] pixels, Texture texture)
    {
        var (left, top, right, bottom) = picture.TakeChanges(texture.Version);
        texture.Version = picture.Version;
        var (width, height) = (Math.Max(0, right - left), Math.Max(0, bottom - top));
        if (_scratch.Length < width * height * 4) _scratch = new byte[width * height * 4];
        bool isSolid = true;
        for (int y = 0; y < height; y++)
            isSolid &= Multiply(pixels.AsSpan(((top + y) * picture.Width + left) * 4, width * 4), _scratch.AsSpan(y * width * 4, width * 4));
        // A part that changed can take solidity away but not give it back: a solid patch of 10 by
        // 10 in a picture of 100 by 100 says nothing about the rest. Only a copy of the whole
        // picture decides alone.
        picture.IsSolid = isSolid && (picture.IsSolid || texture.Width == 0 || (width, height) == (picture.Width, picture.Height));
        fixed (byte* from = _scratch)
        {
            // The first copy sizes the storage by the changed area but records the picture's size,
            // so for version -1 the changes must span the whole picture.
            if (texture.Width == 0)
            {
                (texture.Width, texture.Height) = (picture.Width, picture.Height);
                _gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, from);
            }
            else if (width > 0 && height > 0)
                _gl.TexSubImage2D(TextureTarget.Texture2D, 0, left, top, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, from);
        }
        picture.LetPixelsGo();
    }

    /// <summary>Colours times alpha: smoothed edges then take no colour from the clear pixels beside them.</summary>
    /// <returns>Whether nothing shines through.</returns>
    static bool Multiply(ReadOnlySpan<byte> from, Span<byte> to)
    {
        int least = 255;
        for (int i = 0; i < from.Length; i += 4)
        {
            int alpha = from[i + 3];
            // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255, so 100. A full
            // 255 becomes exactly alpha, and no result exceeds 255.
            to[i] = (byte)((from[i] * alpha + 127) / 255);
            to[i + 1] = (byte)((from[i + 1] * alpha + 127) / 255);
            to[i + 2] = (byte)((from[i + 2] * alpha + 127) / 255);
            to[i + 3] = (byte)alpha;
            least = Math.Min(least, alpha);
        }
        return least == 255;
    }

    /// <summary>Looks at a few copies in each frame.</summary>
    public void FreeUnused()
    {
        for (int looks = Math.Min(8, _all.Count); looks > 0 && _all.Count > 0; looks--)
        {
            // Goes on where the last frame stopped, so 800 textures take about 100 frames to go
            // round. The remainder also brings the index back into range after a removal has
            // shortened the list.
            _next = (_next + 1) % _all.Count;
            if (_all[_next].Picture.TryGetTarget(out _)) continue;
            Free(_all[_next].Texture);
            // Order does not matter in the list, so the last entry fills the gap and nothing has
            // to be shifted.
            _all[_next] = _all[^1];
            _all.RemoveAt(_all.Count - 1);
        }
    }

    void Free(Texture texture)
    {
        if (texture.FrameBuffer != 0) _gl.DeleteFramebuffer(texture.FrameBuffer);
        _gl.DeleteTexture(texture.Id);
    }

    public void FreeAll()
    {
        foreach (var (_, texture) in _all) Free(texture);
        _all.Clear();
    }
}
