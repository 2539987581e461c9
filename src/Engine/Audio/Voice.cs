namespace Vantor.Engine;

/// <summary>
/// One sound being played. The game's clock moves <see cref="Position"/>, so that rules and tests see the same with and without a
/// sound device; the device reads the samples at its own pace, a few hundredths of a second later.
/// </summary>
sealed class Voice(AudioPlayer player, Clip clip, float volume, bool once)
{
    public readonly AudioPlayer Player = player;
    public readonly Clip Clip = clip;
    /// <summary>Played over the player's main clip; never repeats.</summary>
    public readonly bool Once = once;
    readonly float _volume = volume;

    /// <summary>In samples.</summary>
    public double Position { get; private set; }
    public bool Paused { get; set; }
    /// <summary>Began in this frame, whose time has already passed.</summary>
    bool _fresh = true;

    // What the sound thread reads. Single values, written whole: a mix that sees the old one is only a moment late.
    float _gain, _speed = 1;
    bool _repeats, _stopped;
    // What the sound thread alone writes, except for a jump, which the mixer's lock covers.
    double _heardAt;
    float _heardGain = -1;

    /// <summary>Takes over what the player asks for now.</summary>
    public void Refresh()
    {
        _speed = Math.Clamp(Player.Pitch, 0.01f, 3);
        _repeats = Player.Loop && !Once;
        _gain = Player.Mute ? 0 : Math.Max(0, Player.Volume * _volume * Audio.Volume);
    }

    /// <summary>Moves it by the frame's time; false when it is over.</summary>
    public bool Advance(float seconds)
    {
        Refresh();
        if (_fresh) { _fresh = false; return true; }
        if (Paused) return true;
        Position += seconds * Clip.Rate * _speed;
        if (Position < Clip.Samples.Length) return true;
        if (_repeats) Position %= Clip.Samples.Length;
        return _repeats;
    }

    public void JumpTo(int position) => Position = _heardAt = Math.Clamp(position, 0, Clip.Samples.Length - 1);

    /// <summary>The device fades it out at once instead of cutting it, which would click.</summary>
    public void Stop() => _stopped = true;

    /// <summary>Adds its next samples to the mix; false when nothing more will come. Called by the sound thread.</summary>
    public bool Mix(Span<float> mix)
    {
        float target = _stopped || Paused ? 0 : _gain;
        // The first samples sound at full strength; later changes glide over the length of one mix.
        float gain = _heardGain < 0 ? target : _heardGain, change = (target - gain) / mix.Length;
        _heardGain = target;
        if (gain == 0 && target == 0 && (_stopped || Paused)) return !_stopped;

        var samples = Clip.Samples;
        double step = (double)Clip.Rate / AudioMixer.Rate * _speed, at = _heardAt;
        for (int i = 0; i < mix.Length; i++)
        {
            if (at >= samples.Length)
            {
                if (!_repeats) return false;
                at %= samples.Length;
            }
            int index = (int)at;
            mix[i] += gain / 32768 * Between(samples, index, (float)(at - index));
            gain += change;
            at += step;
        }
        _heardAt = at;
        return true;
    }

    /// <summary>A smooth curve through four neighbouring samples: straight lines would make music of a low rate hiss.</summary>
    float Between(short[] samples, int index, float share)
    {
        if (share == 0) return samples[index];
        float a = Sample(samples, index - 1), b = samples[index], c = Sample(samples, index + 1), d = Sample(samples, index + 2);
        float linear = (c - a) / 2, square = a - 2.5f * b + 2 * c - d / 2, cube = (d - a + 3 * (b - c)) / 2;
        return ((cube * share + square) * share + linear) * share + b;
    }

    float Sample(short[] samples, int index) =>
        (uint)index < (uint)samples.Length ? samples[index] : _repeats ? samples[(index + samples.Length) % samples.Length] : 0;
}
