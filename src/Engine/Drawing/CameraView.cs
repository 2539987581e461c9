using System.Numerics;

namespace Vantor.Engine;

/// <summary>What a camera sees in this frame, and how places in the world become pixels of its picture.</summary>
internal readonly struct CameraView
{
    /// <summary>The box of the world that is seen.</summary>
    public readonly Vector2 Min, Max;
    /// <summary>Pixels a world unit.</summary>
    public readonly float Scale;
    readonly uint _layers;
    /// <summary>Where the world's origin falls. Always on a whole pixel: the art then lies on the picture's own grid.</summary>
    readonly float _originX, _originY;

    public CameraView(Vector3 middle, float scale, int width, int height, uint layers)
    {
        Scale = scale;
        _layers = layers;
        _originX = width / 2 - Whole(middle.X * scale);
        _originY = height / 2 + Whole(middle.Y * scale);
        Min = new Vector2(-_originX, _originY - height) / scale;
        Max = new Vector2(width - _originX, _originY) / scale;
    }

    public bool Sees(Entity entity) => (_layers >> entity.Layer & 1) != 0;
    public bool Sees(Vector3 min, Vector3 max) => min.X < Max.X && max.X > Min.X && min.Y < Max.Y && max.Y > Min.Y;

    /// <summary>The exact place in the picture, from its upper left corner.</summary>
    public Vector2 ToPixel(float x, float y) => new(_originX + x * Scale, _originY - y * Scale);

    /// <summary>
    /// The nearest whole pixel. Things that stand still relative to the camera keep their pixel, since the camera's own place is rounded the same way;
    /// and no edge of a sprite falls into the middle of a pixel, where its neighbour in the sheet would shine through.
    /// </summary>
    public Vector2 ToWholePixel(float x, float y) => new(_originX + Whole(x * Scale), _originY - Whole(y * Scale));

    /// <summary>Draws a sprite between two corners given on an object, the first one at the sprite's lower left.</summary>
    public void DrawSprite(Sprite sprite, in Matrix4x4 world, Vector2 from, Vector2 to, uint color, Material? material = null, MaterialValues? values = null)
    {
        var (picture, area) = (sprite.Picture, sprite.Area);
        float left = area.X / (float)picture.Width, right = (area.X + area.Width) / (float)picture.Width;
        float top = area.Y / (float)picture.Height, bottom = (area.Y + area.Height) / (float)picture.Height;
        if (world.M12 == 0 && world.M21 == 0)
        {
            var at = ToWholePixel(world.M41, world.M42);
            float wide = world.M11 * Scale, high = world.M22 * Scale;
            float x = at.X + Whole(from.X * wide), y = at.Y - Whole(from.Y * high);
            DrawList.Box(picture, x, y, x + (to.X - from.X) * wide, y - (to.Y - from.Y) * high, left, bottom, right, top, color, material, values);
            return;
        }
        var quad = DrawList.Quad(picture, material, values);
        quad[0] = Corner(world, from.X, from.Y, left, bottom, color);
        quad[1] = Corner(world, to.X, from.Y, right, bottom, color);
        quad[2] = Corner(world, to.X, to.Y, right, top, color);
        quad[3] = Corner(world, from.X, to.Y, left, top, color);
    }

    Vertex Corner(in Matrix4x4 world, float x, float y, float u, float v, uint color)
    {
        var at = ToPixel(x * world.M11 + y * world.M21 + world.M41, x * world.M12 + y * world.M22 + world.M42);
        return new Vertex { X = at.X, Y = at.Y, U = u, V = v, Color = color };
    }

    public static float Whole(float pixels) => MathF.Floor(pixels + 0.5f);
}
