/*
 * Keeps colours row by row in one array and blends, reshapes or exports them. Reading outside the
 * bounds gives transparent black, so loops and neighbour lookups need no clipping. Fill and Draw
 * change the picture itself and return it for chaining; the other operations that return a picture
 * build a new one, usually through Map, which asks a function for each target pixel's colour.
 */
namespace Vantor.ContentTool;

/// <summary>A finished picture, or one that is set pixel by pixel. Places outside are ignored.</summary>
public sealed class Picture(int width, int height)
{
    readonly Color[] _pixels = new Color[width * height];

    public int Width => width;

    public int Height => height;

    public Color this[int x, int y]
    {
        get => Holds(x, y) ? _pixels[y * width + x] : default;
        set { if (Holds(x, y)) _pixels[y * width + x] = value; }
    }

    public Picture Fill(int x, int y, int w, int h, Color color)
    {
        // Replaces pixels without blending, so a transparent colour erases.
        for (int row = y; row < y + h; row++)
            for (int column = x; column < x + w; column++) this[column, row] = color;
        return this;
    }

    /// <summary>Lays another picture over this one.</summary>
    public Picture Draw(Picture other, int x, int y)
    {
        for (int row = 0; row < other.Height; row++)
            for (int column = 0; column < other.Width; column++)
                this[x + column, y + row] = Over(other[column, row], this[x + column, y + row]);
        return this;
    }

    /// <summary>Every empty pixel beside a used one becomes ink. Make room for it: 1 pixel on each side.</summary>
    public Picture Outlined()
    {
        var result = new Picture(width, height).Draw(this, 0, 0);
        // Tests read this picture and ink goes only into the copy; otherwise fresh ink would count
        // as used and spread.
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                if (this[x, y].A == 0 && (this[x - 1, y].A | this[x + 1, y].A | this[x, y - 1].A | this[x, y + 1].A) != 0)
                    result[x, y] = "ink";
        return result;
    }

    public Picture Cut(int x, int y, int w, int h) => Map(w, h, (column, row) => this[x + column, y + row]);

    public Picture Mirrored() => Map(width, height, (x, y) => this[width - 1 - x, y]);

    /// <summary>A quarter to the right.</summary>
    public Picture Turned() => Map(height, width, (x, y) => this[y, height - 1 - x]);

    public Picture Enlarged(int times) => Map(width * times, height * times, (x, y) => this[x / times, y / times]);

    /// <summary>A nine-part picture at another size: the border keeps its own.</summary>
    public Picture Stretched(int w, int h, int border)
    {
        return Map(w, h, (x, y) => this[Source(x, w, width), Source(y, h, height)]);

        // The middle repeats instead of scaling. With own 10, border 3 and size 20, place 8 reads
        // 3 + 5 % 4 = 4, and place 17 reads 7. A middle to fill needs own larger than twice the
        // border, or the remainder divides by zero.
        int Source(int place, int size, int own) =>
            place < border ? place : place >= size - border ? own - size + place : border + (place - border) % (own - 2 * border);
    }

    public byte[] ToBytes() => [.. _pixels.SelectMany(color => new[] { color.R, color.G, color.B, color.A })];

    public static Picture Map(int width, int height, Func<int, int, Color> colorAt)
    {
        var result = new Picture(width, height);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) result[x, y] = colorAt(x, y);
        return result;
    }

    bool Holds(int x, int y) => x >= 0 && y >= 0 && x < width && y < height;

    static Color Over(Color front, Color back)
    {
        if (front.A == 255 || back.A == 0) return front;
        // The back counts only as far as the front lets it through: front alpha 128 over 255 gives
        // behind 127 and all 255. After the early return all is at least 1, so Mix can divide by
        // it.
        int behind = back.A * (255 - front.A) / 255, all = front.A + behind;
        return new Color(Mix(front.R, back.R), Mix(front.G, back.G), Mix(front.B, back.B), (byte)all);

        byte Mix(byte a, byte b) => (byte)((a * front.A + b * behind) / all);
    }
}
