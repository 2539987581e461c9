namespace Vantor.ContentTool;

/// <summary>A picture without empty edges, and the point it stands on or hangs by. That may lie outside: under what flies.</summary>
public sealed record Piece(Picture Picture, int X, int Y)
{
    /// <summary>Room on each side of the point while it is being drawn.</summary>
    const int Room = 210;

    /// <param name="point">The piece's own point in the drawing.</param>
    public static Piece Draw(Action<Canvas> draw, double scale = 1, bool mirrored = false, (double X, double Y) point = default)
    {
        var canvas = new Canvas(2 * Room, 2 * Room, scale, mirrored) { Origin = (Math.Round(Room - point.X * scale), Math.Round(Room - point.Y * scale)) };
        draw(canvas);
        return Trimmed(canvas.Finish(), Room, Room);
    }

    /// <summary>Both as one, point on point.</summary>
    public Piece On(Piece below)
    {
        var all = new Picture(2 * Room, 2 * Room);
        foreach (Piece piece in new[] { below, this }) all.Draw(piece.Picture, Room - piece.X, Room - piece.Y);
        return Trimmed(all, Room, Room);
    }

    public Piece Moved(int x, int y) => this with { X = X - x, Y = Y - y };

    public static Piece Trimmed(Picture picture, int x, int y)
    {
        int left = picture.Width, top = picture.Height, right = -1, bottom = -1;
        for (int row = 0; row < picture.Height; row++)
            for (int column = 0; column < picture.Width; column++)
            {
                if (picture[column, row].A == 0) continue;
                (left, top) = (Math.Min(left, column), Math.Min(top, row));
                (right, bottom) = (Math.Max(right, column), Math.Max(bottom, row));
            }
        if (right < 0) throw new ArgumentException("Nothing is drawn.");
        return new(picture.Cut(left, top, right - left + 1, bottom - top + 1), x - left, y - top);
    }
}
