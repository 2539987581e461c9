namespace Vantor.Engine;

/// <summary>All sounds being played. The game's clock ends them; a sound device, where there is one, asks for their samples.</summary>
static class AudioMixer
{
    /// <summary>Samples a second that <see cref="Mix"/> gives.</summary>
    public const int Rate = 44100;

    static readonly List<Voice> _playing = [];
    static readonly List<Voice> _heard = [];
    /// <summary>Guards <see cref="_heard"/> and jumps: the device asks from a thread of its own.</summary>
    static readonly Lock _lock = new();

    /// <summary>A device asks for samples. Without one nothing is kept for it.</summary>
    public static bool HasDevice { get; set; }
    /// <summary>Sounds that the device has not finished.</summary>
    internal static int HeardCount { get { lock (_lock) return _heard.Count; } }

    public static Voice Start(AudioPlayer player, Clip clip, float volume, bool once)
    {
        var voice = new Voice(player, clip, volume, once);
        voice.Refresh();
        _playing.Add(voice);
        if (HasDevice) lock (_lock) _heard.Add(voice);
        return voice;
    }

    public static bool IsPlaying(AudioPlayer player)
    {
        foreach (var voice in _playing) if (voice.Player == player && !voice.Paused) return true;
        return false;
    }

    /// <summary>Whether the voice has neither ended nor been stopped.</summary>
    public static bool Contains(Voice voice) => _playing.Contains(voice);

    public static void Stop(Voice voice) { if (_playing.Remove(voice)) voice.Stop(); }

    public static void Stop(AudioPlayer player)
    {
        for (int i = _playing.Count - 1; i >= 0; i--)
            if (_playing[i].Player == player) Stop(_playing[i]);
    }

    public static void Pause(AudioPlayer player, bool paused)
    {
        foreach (var voice in _playing) if (voice.Player == player) voice.Paused = paused;
    }

    public static void Jump(Voice voice, int position) { lock (_lock) voice.JumpTo(position); }

    /// <summary>Late in each frame: takes over volumes and pitches, and ends what is over.</summary>
    internal static void Step()
    {
        for (int i = _playing.Count - 1; i >= 0; i--)
            if (!_playing[i].Advance(GameTime.UnscaledDelta)) _playing.RemoveAt(i);
    }

    /// <summary>Fills the array with the next samples, from -1 to 1. Called by the sound thread.</summary>
    internal static void Mix(Span<float> mix)
    {
        mix.Clear();
        lock (_lock)
            for (int i = _heard.Count - 1; i >= 0; i--)
                if (!_heard[i].Mix(mix)) _heard.RemoveAt(i);
        foreach (ref float sample in mix) sample = Soften(sample);
    }

    internal static void Reset()
    {
        _playing.Clear();
        lock (_lock) _heard.Clear();
    }

    /// <summary>Ten explosions at once grow dense instead of crackling.</summary>
    static float Soften(float sample)
    {
        const float Free = 0.8f;
        float over = Math.Abs(sample) - Free;
        return over <= 0 ? sample : MathF.CopySign(Free + (1 - Free) * MathF.Tanh(over / (1 - Free)), sample);
    }
}
