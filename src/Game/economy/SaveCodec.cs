/*
 * Turns text into gzip data written as Base64, and back. Compress packs the UTF-8 bytes in one go,
 * while TryDecompress checks the packed length first and then counts the bytes chunk by chunk, so
 * a small input cannot unfold into an unlimited text. Neither keeps state between calls.
 */
using System.IO.Compression;
using System.Text;

namespace VantorNet;

/// <summary>Packs long texts for the line, and unpacks them without trusting their size.</summary>
public static class SaveCodec
{
    /// <summary>
    /// Counted in UTF-8 bytes, not characters: most Chinese characters take three.
    /// </summary>
    public const int MaxPlainBytes = 8 << 20;
    /// <summary>
    /// Four Base64 characters carry three bytes, so this admits about 3 MB of gzip data.
    /// </summary>
    const int MostPackedCharacters = 4 << 20, Chunk = 1 << 16;

    /// <summary>None for an empty text.</summary>
    public static string? Compress(string? plain)
    {
        if (string.IsNullOrEmpty(plain)) return null;
        byte[] bytes = Encoding.UTF8.GetBytes(plain);
        using var packed = new MemoryStream(Math.Max(1024, bytes.Length / 4));
        // The gzip stream has to be closed before the result is read, as closing writes its last
        // block; leaveOpen keeps the memory stream usable.
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal, leaveOpen: true)) gzip.Write(bytes);
        // The buffer may be longer than what was written, so Length cuts off the unused rest.
        return Convert.ToBase64String(packed.GetBuffer(), 0, (int)packed.Length);
    }

    /// <summary>Gives either the text or what is wrong.</summary>
    public static bool TryDecompress(string? base64, out string? plain, out string? error)
    {
        (plain, error) = (null, null);
        if (string.IsNullOrEmpty(base64)) { error = "压缩存档为空"; return false; }
        if (base64.Length > MostPackedCharacters) { error = $"压缩存档过长({base64.Length} 字符)"; return false; }
        try
        {
            using var gzip = new GZipStream(new MemoryStream(Convert.FromBase64String(base64)), CompressionMode.Decompress);
            using var all = new MemoryStream(Chunk);
            byte[] chunk = new byte[Chunk];
            for (int read; (read = gzip.Read(chunk)) > 0;)
            {
                // Checked before the chunk is stored; exactly 8,388,608 bytes still pass.
                if (all.Length + read > MaxPlainBytes) { error = $"解压后超过 {MaxPlainBytes >> 20}MB 上限"; return false; }
                all.Write(chunk, 0, read);
            }
            plain = Encoding.UTF8.GetString(all.GetBuffer(), 0, (int)all.Length);
            // Empty content is an error too, so success means a text with at least one character.
            if (plain == "") (plain, error) = (null, "解压结果为空");
        }
        catch (Exception broken) when (broken is FormatException or InvalidDataException) { error = "解压失败：" + broken.Message; }
        return plain != null;
    }
}
