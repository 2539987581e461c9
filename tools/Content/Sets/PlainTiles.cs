/*
 * Builds three 16 by 16 pictures (boards, bricks and a bookshelf) from plain rectangles and hands
 * them to the output. Later fills cover earlier ones, so each method goes from the ground colour
 * up to the details.
 */
namespace Vantor.ContentTool;

/// <summary>One tile for each kind of ground, for places that nobody has painted.</summary>
static class PlainTiles
{
    const int Size = 16;

    public static void Draw(Output output)
    {
        output.Picture("ground/boards", Boards());
        output.Picture("ground/wall", Bricks());
        output.Picture("tile/shelf", Shelf());
    }

    static Picture Boards()
    {
        var tile = new Picture(Size, Size);
        for (int board = 0; board < 4; board++)
        {
            // Joints alternate between x 3 and x 11, so those of neighbouring boards do not meet.
            // They are three pixels high and stop at the dark line in the board's fourth row.
            int y = board * 4, joint = board % 2 * 8 + 3;
            tile.Fill(0, y, Size, 4, board % 2 == 0 ? "sand2" : "sand3").Fill(0, y + 3, Size, 1, "sand1").Fill(joint, y, 1, 3, "sand1");
        }
        return tile;
    }

    static Picture Bricks()
    {
        // The ground colour stays visible as mortar, since bricks are 7 by 3 in a grid of 8 by 4.
        var tile = new Picture(Size, Size).Fill(0, 0, Size, Size, "stone1");
        // Odd rows are shifted by 4, with bricks at -4, 4 and 12. The first shows its last three
        // columns and the third its first four, which makes one whole brick across the seam of two
        // tiles.
        for (int row = 0; row < 4; row++)
            for (int brick = -1; brick < 2; brick++)
                tile.Fill(brick * 8 + row % 2 * 4, row * 4, 7, 3, "stone3").Fill(brick * 8 + row % 2 * 4, row * 4, 7, 1, "stone4");
        return tile;
    }

    /// <summary>Books of all heights on two boards.</summary>
    static Picture Shelf()
    {
        var tile = new Picture(Size, Size).Fill(0, 0, Size, Size, "bark1").Fill(1, 1, Size - 2, Size - 2, "sand1");
        string[] covers = ["rust3", "teal3", "stone4", "olive4", "rust5", "sand5"];
        for (int board = 0; board < 2; board++)
        {
            for (int book = 0; book < 6; book++)
            {
                // Gives 4, 6, 5, 4, 6, 5. Six is the limit: such a book fills the space up to the
                // frame or the board above.
                int height = 4 + (book * 5 + board * 3) % 3;
                tile.Fill(2 + book * 2, board * 7 + 7 - height, 2, height, covers[(book * 5 + board * 2) % covers.Length]);
            }
            tile.Fill(1, board * 7 + 7, Size - 2, 1, "sand3");
        }
        return tile;
    }
}
