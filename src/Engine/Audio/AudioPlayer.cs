namespace Vantor.Engine;

/// <summary>Plays sounds for its object: one main clip, and any number once over it. A missing clip is silent, and so is a hidden object.</summary>
public sealed class AudioPlayer : Component
{
    public Clip? Clip;
    public bool Loop;
    public float Volume = 1;
    /// <summary>0.01 to 3.</summary>
    public float Pitch = 1;
    public bool Mute;
    /// <summary>Plays <see cref="Clip"/> as soon as the object is shown.</summary>
    public bool PlayWhenShown;

    Voice? _main;

    /// <summary>From the start; cuts the last one.</summary>
    public void Play()
    {
        if (_main != null) AudioMixer.Stop(_main);
        _main = Begin(Clip, 1, once: false);
    }

    public void PlayOnce(Clip? clip, float volume = 1) => Begin(clip, volume, once: true);

    /// <summary>Ends the main clip and everything played over it.</summary>
    public void Stop() => AudioMixer.Stop(this);

    public void Pause(bool paused) => AudioMixer.Pause(this, paused);

    /// <summary>The main clip or one over it.</summary>
    public bool IsPlaying => AudioMixer.IsPlaying(this);

    /// <summary>Place in the main clip, in samples; 0 while it does not play.</summary>
    public int Position
    {
        get => Main is { } voice ? (int)voice.Position : 0;
        set { if (Main is { } voice) AudioMixer.Jump(voice, value); }
    }

    protected internal override void SwitchedOn() { if (PlayWhenShown) Play(); }
    protected internal override void SwitchedOff() => Stop();

    Voice? Main => _main != null && AudioMixer.Contains(_main) ? _main : null;

    Voice? Begin(Clip? clip, float volume, bool once) =>
        clip is { Samples.Length: > 0 } && On && Entity.Shown ? AudioMixer.Start(this, clip, volume, once) : null;
}

/// <summary>What all players share.</summary>
public static class Audio
{
    /// <summary>Master volume, 0 to 1.</summary>
    public static float Volume { get; set; } = 1;
}
