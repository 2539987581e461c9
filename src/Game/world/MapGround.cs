namespace Vantor;

/// <summary>Paints the ground of maps for the engine.</summary>
public sealed class MapGround : IGroundPainter
{
    const string Folder = "ground/";

    /// <summary>Whether a legend may name this picture although no file has it.</summary>
    public static bool Paints(string picture) => picture.StartsWith(Folder, StringComparison.Ordinal) && Terrain.Names.Contains(picture[Folder.Length..]);

    public void Paint(GroundBlock block)
    {
        string?[] terrain = new string?[GroundPainter.Known * GroundPainter.Known];
        for (int i = 0; i < terrain.Length; i++)
            terrain[i] = block.Terrain(i % GroundPainter.Known - GroundPainter.Margin, i / GroundPainter.Known - GroundPainter.Margin)?[Folder.Length..];
        GroundPainter.Paint(terrain, block.Left, block.Bottom, block.Pixels);
    }
}
