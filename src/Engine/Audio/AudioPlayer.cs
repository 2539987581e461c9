namespace Vantor.Engine;

/// <summary>Plays sounds for its object: one main clip, and any number once over it. A missing clip is silent.</summary>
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

    /// <summary>From the start; cuts the last one.</summary>
    public void Play() => throw new NotImplementedException();
    public void PlayOnce(Clip? clip, float volume = 1) => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
    public void Pause(bool paused) => throw new NotImplementedException();
    public bool IsPlaying => throw new NotImplementedException();
    /// <summary>Place in the main clip, in samples.</summary>
    public int Position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}

/// <summary>What all players share.</summary>
public static class Audio
{
    /// <summary>Master volume, 0 to 1.</summary>
    public static float Volume { get; set; } = 1;
}
