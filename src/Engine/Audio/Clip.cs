namespace Vantor.Engine;

/// <summary>A sound. Its length is known with and without a sound device.</summary>
public sealed class Clip
{
    static readonly Dictionary<string, Clip?> _known = [];

    public string Name { get; }
    public int Rate { get; }
    /// <summary>One channel.</summary>
    public short[] Samples { get; }

    public Clip(string name, int rate, short[] samples) { Name = name; Rate = rate; Samples = samples; }

    /// <summary>By path below the content folder, without ending; missing gives none. From any thread: sounds load ahead.</summary>
    public static Clip? Get(string path)
    {
        lock (_known)
        {
            if (_known.TryGetValue(path, out var known)) return known;
            Clip? clip = null;
            if (Files.ReadContent(path + ".wav") is { } file)
            {
                clip = WaveFile.Read(path, file);
                if (clip == null) ContentLog.Wrong($"{path}.wav: must be a WAV file with 16 bits and one channel");
            }
            return _known[path] = clip;
        }
    }

    internal static void Forget() { lock (_known) _known.Clear(); }
}
