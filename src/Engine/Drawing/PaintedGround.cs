using System.Numerics;

namespace Vantor.Engine;

/// <summary>The painted blocks of one map. They are painted shortly before the camera reaches them, and again when their tiles change.</summary>
internal sealed class PaintedGround(TileMap map)
{
    /// <summary>Cells beyond the view that are painted ahead.</summary>
    const int Ahead = 8;
    /// <summary>Blocks kept for the way back; beyond this number only those near the camera stay.</summary>
    const int Kept = 64;

    sealed class Piece
    {
        public int Version = -1, Frame;
        public GroundBlock? Latest;
        /// <summary>Stays until a newer one is ready.</summary>
        public Sprite? Shown;
    }

    readonly Dictionary<(int X, int Y), Piece> _pieces = [];

    /// <summary>True when this block needs no plain terrain any more.</summary>
    public bool Covers((int X, int Y) block) => _pieces.TryGetValue(block, out var piece) && piece.Shown != null;

    /// <summary>Draws what is painted between these cells; false when nothing is.</summary>
    public bool Draw(in CameraView view, in Matrix4x4 world, int left, int bottom, int right, int top, uint color)
    {
        bool any = false;
        var (first, last) = (TileBlock.Of(left - Ahead, bottom - Ahead), TileBlock.Of(right + Ahead, top + Ahead));
        for (int y = first.Y; y <= last.Y; y++)
            for (int x = first.X; x <= last.X; x++)
            {
                if (Renew(x, y) is not { } sprite) continue;
                any = true;
                // A block that is painted in part leaves out the clear rows above and below.
                var from = new Vector2(x * GroundBlock.Size, (y + 1) * GroundBlock.Size - (sprite.Area.Y + sprite.Area.Height) / (float)GroundBlock.CellPixels);
                var to = from + sprite.Size;
                if (to.X > left && from.X <= right && to.Y > bottom && from.Y <= top) view.DrawSprite(sprite, world, from, to, color);
            }
        return any;
    }

    Sprite? Renew(int x, int y)
    {
        int version = 0;
        for (int near = 0; near < 9; near++)
            version += map.Blocks.GetValueOrDefault((x + near % 3 - 1, y + near / 3 - 1))?.Version ?? 0;
        if (version == 0) return null;

        if (!_pieces.TryGetValue((x, y), out var piece))
        {
            if (_pieces.Count >= Kept) ForgetFar();
            _pieces[(x, y)] = piece = new Piece();
        }
        piece.Frame = GameTime.Frame;
        if (piece.Version != version)
        {
            piece.Version = version;
            var block = new GroundBlock(map, x * GroundBlock.Size, y * GroundBlock.Size);
            if (piece.Latest == null || !piece.Latest.SameTerrain(block))
            {
                piece.Latest = block;
                if (block.IsEmpty) piece.Shown = null; else Ground.Paint(block);
            }
        }
        if (piece.Latest is { Painted: true } ready && piece.Shown?.Picture.Pixels != ready.Pixels)
        {
            var (top, bottom) = ready.PaintedRows();
            piece.Shown = new Sprite("", new Picture(GroundBlock.Side, GroundBlock.Side, ready.Pixels), (0, top, GroundBlock.Side, bottom - top), Vector2.Zero, GroundBlock.CellPixels);
        }
        return piece.Shown;
    }

    void ForgetFar()
    {
        foreach (var (place, piece) in _pieces)
            if (piece.Frame < GameTime.Frame - 1) _pieces.Remove(place);
    }
}
