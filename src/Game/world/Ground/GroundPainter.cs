namespace Vantor;

/// <summary>
/// Paints the ground of all maps. A map only says which terrain each cell has; here every pixel of a block is chosen, so no
/// grid and no repeat can show, and every two terrains join.
/// </summary>
public static class GroundPainter
{
    /// <summary>Cells a side, cells known beyond each side, both together, and pixels a side.</summary>
    public const int Cells = 16, Margin = 2, Known = Cells + 2 * Margin, Side = Cells * GroundArea.CellPixels;

    /// <param name="terrain">Name of each known cell, row by row from the lower left one; none where there is no ground.</param>
    /// <param name="left">The map's cell in the block's lower left corner.</param>
    /// <param name="pixels">Gets four bytes a pixel, upper row first; clear where nothing is painted.</param>
    public static void Paint(ReadOnlySpan<string?> terrain, int left, int bottom, Span<byte> pixels)
    {
        var cells = new Terrain?[Known * Known];
        for (int i = 0; i < cells.Length; i++)
            if (terrain[i] is { } name) cells[(Known - 1 - i / Known) * Known + i % Known] = Terrain.Named(name);

        using var area = new GroundArea(cells, left, bottom);
        foreach (var kind in cells.OfType<Terrain>().Distinct().OrderBy(kind => kind.Order).ToArray())
        {
            if (area.LayerOf(kind) is { Box.IsEmpty: false } layer) kind.Paint(area, layer);
            area.EndLayer();
        }

        var result = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(pixels);
        for (int row = 0; row < Side; row++)
            area.Colors.AsSpan((row + GroundArea.Rim) * GroundArea.Side + GroundArea.Rim, Side).CopyTo(result[(row * Side)..]);
    }
}
