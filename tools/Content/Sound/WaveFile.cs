/*
 * Builds a mono WAV file in memory from finished samples and names the path it belongs to;
 * SoundSet writes these bytes and SoundCheck compares them with the file on disk, so both must go
 * through here.
 */
namespace Vantor.ContentTool.Sound;

/// <summary>WAV with 16 bits and one channel.</summary>
internal static class WaveFile
{
    public static string PathOf(Clip clip, string contentDir) => Path.Combine(contentDir, clip.Path + ".wav");

    public static byte[] Bytes(short[] samples, int rate)
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);            // writes the low byte first on every computer
        writer.Write("RIFF"u8);
        // Bytes after this field: 4 + 24 + 8 of headers, then two per sample.
        writer.Write(36 + samples.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);                                 // plain samples
        writer.Write((short)1);                                 // one channel
        writer.Write(rate);
        writer.Write(rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        foreach (short sample in samples) writer.Write(sample);
        return stream.ToArray();
    }
}
