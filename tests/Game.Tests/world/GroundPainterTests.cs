/*
 * Paints two blocks of ground that overlap by a quarter and compares the shared pixels byte by
 * byte.
 */
namespace Vantor.Tests;

/// <summary>The painted ground of maps.</summary>
public sealed class GroundPainterTests
{
    const int Side = GroundPainter.Side, Half = GroundPainter.Cells / 2;

    /// <summary>A shore, a stone or a crack must look the same whichever block it is painted with, else seams show.</summary>
    [Theory]
    [InlineData("sand", "water", "road", "cliff")]
    [InlineData("dunes", "clay", "grass", "pavement")]
    [InlineData("snow", "ice", "marsh", "field")]
    [InlineData("cave", "rock", "lava", "acid")]
    [InlineData("boards", "wall", "backwall", "tiles")]
    public void Blocks_join_without_a_seam(params string[] terrains)
    {
        // The second block lies half a block to the right and up, so the upper right quarter of
        // the first shows the same ground as the lower left quarter of the second. Row 0 is the
        // top row, hence a starts at the right half of row 0 and b at row Side / 2.
        byte[] here = Paint(0, 0), moved = Paint(Half, Half);
        int different = 0;
        for (int y = 0; y < Side / 2; y++)
            for (int x = 0; x < Side / 2; x++)
            {
                int a = (y * Side + x + Side / 2) * 4, b = ((y + Side / 2) * Side + x) * 4;
                if (!here.AsSpan(a, 4).SequenceEqual(moved.AsSpan(b, 4))) different++;
            }
        Assert.Equal(0, different);

        byte[] Paint(int left, int bottom)
        {
            string[] cells = new string[GroundPainter.Known * GroundPainter.Known];
            for (int i = 0; i < cells.Length; i++)
            {
                int x = left + i % GroundPainter.Known, y = bottom + i / GroundPainter.Known;
                // The terrain depends on the map cell alone, not on the block, in patches 3 wide
                // and 4 high: cell (5, 4) gives (1 + 3) % 4 = 0, the first terrain.
                cells[i] = terrains[(x / 3 + y / 4 * 3) % terrains.Length];
            }
            byte[] pixels = new byte[Side * Side * 4];
            GroundPainter.Paint(cells, left, bottom, pixels);
            return pixels;
        }
    }
}
