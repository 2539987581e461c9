using System.Buffers.Binary;
using System.IO.Compression;
using SDL;

namespace Vantor.Engine.Desktop;

/// <summary>Writes pictures of the game. Pixel art packs best without the filters that photographs need: a third smaller.</summary>
static unsafe class Png
{
    static ReadOnlySpan<byte> Signature => [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    /// <param name="pixels">Four bytes each, of which the last one is left out.</param>
    public static void Write(string path, int width, int height, ReadOnlySpan<byte> pixels)
    {
        const byte eightBits = 8, redGreenBlue = 2;
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        (header[8], header[9]) = (eightBits, redGreenBlue);

        using var file = File.Create(path);
        file.Write(Signature);
        WriteChunk(file, "IHDR"u8, header);
        WriteChunk(file, "IDAT"u8, Pack(width, height, pixels));
        WriteChunk(file, "IEND"u8, []);
    }

    static ReadOnlySpan<byte> Pack(int width, int height, ReadOnlySpan<byte> pixels)
    {
        var packed = new MemoryStream();
        using (var packer = new ZLibStream(packed, CompressionLevel.SmallestSize, leaveOpen: true))
        {
            // Each line begins with the number of its filter: none.
            var line = new byte[1 + width * 3];
            for (int y = 0; y < height; y++)
            {
                for (int x = 0; x < width; x++) pixels.Slice((y * width + x) * 4, 3).CopyTo(line.AsSpan(1 + x * 3));
                packer.Write(line);
            }
        }
        return packed.GetBuffer().AsSpan(0, (int)packed.Length);
    }

    static void WriteChunk(Stream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> content)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, content.Length);
        file.Write(number);
        byte[] chunk = [.. kind, .. content];
        file.Write(chunk);
        fixed (byte* start = chunk) BinaryPrimitives.WriteUInt32BigEndian(number, SDL3.SDL_crc32(0, (nint)start, (nuint)chunk.Length));
        file.Write(number);
    }
}
