using System.Numerics;

namespace Vantor.Engine;

/// <summary>A layer of tiles. Cell (x, y) covers one unit square of its object, its centre at .5.</summary>
public sealed class TileMap : Component
{
    public int Order;
    public Color Tint = Color.White;
    public bool Drawn = true;

    /// <summary>Rows of signs, upper one first; without rows of its own a layer takes the plan of its map file.</summary>
    public string[] Rows = [];
    /// <summary>Signs, a blank, the picture: ".# ground/sand". A picture with several sprites is animated.</summary>
    public string[] Legend = [];
    /// <summary>The cell of the lower left sign.</summary>
    public int Left, Bottom;

    /// <summary>The cell under a world point.</summary>
    public (int X, int Y) CellOf(Vector2 worldPoint) => throw new NotImplementedException();
    public bool Has(Vector2 worldPoint) => throw new NotImplementedException();
    public Sprite? Get(int x, int y) => throw new NotImplementedException();
    public void Set(int x, int y, Sprite? tile) => throw new NotImplementedException();
    /// <summary>Smallest box of cells that holds all tiles; Width is 0 for an empty map.</summary>
    public (int X, int Y, int Width, int Height) Used => throw new NotImplementedException();
}
