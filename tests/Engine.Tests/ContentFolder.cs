/*
 * Gives a test real files to read: the constructor writes the texts below a new temporary folder,
 * points the static Files.Content and Files.Data into it, and makes Settings forget what it holds.
 * Dispose puts both paths back and deletes the folder. As the paths are static, folders that
 * overlap in time must be disposed in reverse order.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;
using Vantor.Engine;

namespace Vantor.Engine.Tests;

/// <summary>A content folder of its own for one test, and a folder for the player's data beside it.</summary>
sealed class ContentFolder : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("content-test-").FullName;
    /// <summary>
    /// Read before the constructor's body changes the paths, so Dispose can restore them.
    /// </summary>
    readonly string _contentBefore = Files.Content, _dataBefore = Files.Data;

    public ContentFolder(params (string Path, string Text)[] files)
    {
        Templates.Know(typeof(ContentFolder).Assembly);
        foreach (var (path, text) in files) Write(path, Encoding.UTF8.GetBytes(text));
        Open();
        Files.Data = Path.Combine(_folder, "data");
        Settings.Forget();
    }

    public void Write(string path, byte[] bytes)
    {
        var file = Path.Combine(_folder, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>Shipped files are listed once: call this after adding some.</summary>
    public void Open() => Files.Content = Path.Combine(_folder, "content");

    public void Dispose()
    {
        Files.Content = _contentBefore;
        Files.Data = _dataBefore;
        Settings.Forget();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>A picture of one colour.</summary>
    public static byte[] Png(int width, int height, byte red, byte green, byte blue)
    {
        // A row is a filter byte, 0, then four bytes a pixel. At width 2 it has 9 bytes: index 0
        // is the filter, 1 to 4 the first pixel, 5 to 8 the second; parts divisible by 4 are
        // alpha, 255.
        var rows = new byte[height * (width * 4 + 1)];
        for (int i = 0; i < rows.Length; i++)
            rows[i] = (i % (width * 4 + 1)) switch { 0 => 0, var part => (part % 4) switch { 1 => red, 2 => green, 3 => blue, _ => 255 } };
        using var packed = new MemoryStream();
        // The inner using closes the stream before packed is read; until then the end of the data
        // may still be missing.
        using (var zip = new ZLibStream(packed, CompressionLevel.Fastest)) zip.Write(rows);

        var file = new MemoryStream();
        file.Write([137, 80, 78, 71, 13, 10, 26, 10]);
        byte[] head = [0, 0, 0, 0, 0, 0, 0, 0, 8, 6, 0, 0, 0];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), height);
        Piece("IHDR", head);
        Piece("IDAT", packed.ToArray());
        Piece("IEND", []);
        return file.ToArray();

        void Piece(string kind, byte[] bytes)
        {
            Span<byte> number = stackalloc byte[4];
            BinaryPrimitives.WriteInt32BigEndian(number, bytes.Length);
            file.Write(number);
            file.Write([.. Encoding.ASCII.GetBytes(kind), .. bytes]);
            file.Write(stackalloc byte[4]);         // the reader does not look at the checksum
        }
    }
}
