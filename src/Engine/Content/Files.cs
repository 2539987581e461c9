namespace Vantor.Engine;

/// <summary>The two folders of the game, and the one way to write a file that must not be lost.</summary>
public static class Files
{
    /// <summary>Saves, settings and journals of the player.</summary>
    public static string Data { get; set; } = "";
    /// <summary>The shipped content.</summary>
    public static string Content { get; set; } = "";

    /// <summary>A shipped file by its path below the content folder; missing gives none.</summary>
    public static byte[]? ReadContent(string path) => throw new NotImplementedException();
    /// <summary>Writes beside the file, flushes to the device and swaps; with a backup the old file stays as ".bak".</summary>
    public static void Replace(string path, ReadOnlySpan<byte> bytes, bool keepBackup = false) => throw new NotImplementedException();
}
