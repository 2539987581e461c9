using System.Numerics;

namespace Vantor.Engine;

public sealed partial class TileMap : IWorldDrawn
{
    /// <summary>A tile may be larger than its cell and reach this many cells beyond it.</summary>
    const int Overhang = 2;
    /// <summary>How long each picture of an animated tile stands, in seconds of game time.</summary>
    const double FrameTime = 0.25;

    PaintedGround? _ground;

    protected internal override void SwitchedOn() => Drawing.Add(this);
    protected internal override void SwitchedOff() => Drawing.Remove(this);
    /// <summary>Whoever still knows somebody of a map that is gone must not keep its pictures as well.</summary>
    protected internal override void Destroyed() => _ground = null;

    int IWorldDrawn.ShownAt { get; set; }
    bool IWorldDrawn.Seen(in CameraView view, out int layer, out int order)
    {
        (layer, order) = (0, Order);
        return Drawn && Tint.A > 0 && view.Sees(Entity);
    }

    void IWorldDrawn.Draw(in CameraView view)
    {
        ref readonly var world = ref Entity.World;
        if (CellsIn(view, world) is not var (left, bottom, right, top)) return;
        uint color = Tint.Packed;
        bool painted = Ground.Painter != null && (_ground ??= new PaintedGround(this)).Draw(view, world, left, bottom, right, top, color);

        long step = (long)(GameTime.Now / FrameTime);
        // From the top down, so that a tall tile stands before the one behind it.
        for (int y = top + Overhang; y >= bottom - Overhang; y--)
        {
            TileBlock? block = null;
            bool onPainted = false;
            for (int x = left - Overhang; x <= right + Overhang; x++)
            {
                if (block == null || (x & TileBlock.Size - 1) == 0)
                {
                    block = Blocks.GetValueOrDefault(TileBlock.Of(x, y));
                    if (block == null) { x |= TileBlock.Size - 1; continue; }
                    onPainted = painted && _ground!.Covers(TileBlock.Of(x, y));
                }
                if (block.Tiles[TileBlock.Place(x, y)] is not { } tile) continue;
                var frames = tile.Frames;
                if (frames.Length == 0) continue;
                int turn = onPainted && Ground.IsTerrain(tile.Name) ? Ground.TurnOn(x, y, step, frames.Length) : (int)(step % frames.Length);
                if (turn < 0) continue;
                var sprite = frames[turn];
                var from = new Vector2(x + 0.5f, y + 0.5f) - sprite.Pivot * sprite.Size;
                view.DrawSprite(sprite, world, from, from + sprite.Size, color);
            }
        }
    }

    /// <summary>The cells under the view, whatever the map's own place, turn and scale; none when it is scaled to nothing.</summary>
    static (int Left, int Bottom, int Right, int Top)? CellsIn(in CameraView view, in Matrix4x4 world)
    {
        if (!Matrix3x2.Invert(new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42), out var back)) return null;
        var (a, b) = (Vector2.Transform(view.Min, back), Vector2.Transform(view.Max, back));
        var (c, d) = (Vector2.Transform(new(view.Min.X, view.Max.Y), back), Vector2.Transform(new(view.Max.X, view.Min.Y), back));
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return ((int)MathF.Floor(min.X), (int)MathF.Floor(min.Y), (int)MathF.Floor(max.X), (int)MathF.Floor(max.Y));
    }
}
