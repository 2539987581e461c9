using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Reads the one kind of sound file that the game ships: WAV, 16 bits, one channel.</summary>
static class WaveFile
{
    /// <summary>None when the file is damaged or of another kind.</summary>
    public static (int Rate, short[] Samples)? Read(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8)) return null;
        int rate = 0;
        for (var rest = file[12..]; rest.Length >= 8;)
        {
            var kind = rest[..4];
            uint length = BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]);
            rest = rest[8..];
            // A recording that was cut off says more than it holds: what is there can still be played.
            var body = rest[..(int)Math.Min(length, (uint)rest.Length)];
            if (kind.SequenceEqual("fmt "u8))
            {
                if (body.Length < 16) return null;
                int format = BinaryPrimitives.ReadUInt16LittleEndian(body), channels = BinaryPrimitives.ReadUInt16LittleEndian(body[2..]);
                int bits = BinaryPrimitives.ReadUInt16LittleEndian(body[14..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(body[4..]);
                if (format != 1 || channels != 1 || bits != 16 || rate <= 0) return null;
            }
            else if (kind.SequenceEqual("data"u8))
                return rate == 0 ? null : (rate, MemoryMarshal.Cast<byte, short>(body).ToArray());
            // Every piece begins at an even place.
            rest = rest[Math.Min(body.Length + (body.Length & 1), rest.Length)..];
        }
        return null;
    }
}
