namespace Vantor.Engine;

/// <summary>A sound. Its length is known with and without a sound device.</summary>
public sealed class Clip
{
    static readonly Dictionary<string, Clip?> _known = [];

    /// <summary>A shipped sound is read when somebody asks for it: the tables name dozens, and a player hears one at a time.</summary>
    readonly Lazy<(int Rate, short[] Samples)> _sound;

    public string Name { get; }
    public int Rate => _sound.Value.Rate;
    /// <summary>One channel. None when the file is damaged.</summary>
    public short[] Samples => _sound.Value.Samples;

    public Clip(string name, int rate, short[] samples) { Name = name; _sound = new((rate, samples)); }
    Clip(string path) { Name = path; _sound = new(() => Read(path + ".wav")); }

    /// <summary>By path below the content folder, without ending; missing gives none. From any thread: sounds load ahead.</summary>
    public static Clip? Get(string path)
    {
        lock (_known)
        {
            if (!_known.TryGetValue(path, out var clip)) _known[path] = clip = Files.Index.Has(path + ".wav") ? new Clip(path) : null;
            return clip;
        }
    }

    internal static void Forget() { lock (_known) _known.Clear(); }

    static (int, short[]) Read(string file)
    {
        if (WaveFile.Read(Files.ReadContent(file)) is { } sound) return sound;
        ContentLog.Wrong($"{file}: must be a WAV file with 16 bits and one channel");
        return (AudioMixer.Rate, []);
    }
}
