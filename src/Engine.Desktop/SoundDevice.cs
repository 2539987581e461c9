/*
 * Opens the default playback device for one channel of float samples at the mixer's rate; SDL then
 * calls Feed whenever the stream wants more. Feed lets AudioMixer.Mix fill the one static buffer
 * and puts it into the stream. HasDevice is set before playback resumes and cleared before the
 * stream is destroyed.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine.Desktop;

/// <summary>The computer's loudspeaker. It asks the mixer for samples on a thread of its own; the game goes on without one.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    static readonly float[] Samples = new float[1024];
    SDL_AudioStream* _stream;

    public SoundDevice()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 1, freq = AudioMixer.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
        if (_stream == null) { Log.Warning($"no sound: {SDL_GetError()}"); return; }
        AudioMixer.HasDevice = true;
        SDL_ResumeAudioStreamDevice(_stream);
    }

    public void Dispose()
    {
        if (_stream == null) return;
        AudioMixer.HasDevice = false;
        SDL_DestroyAudioStream(_stream);
        _stream = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint _, SDL_AudioStream* stream, int bytes, int total)
    {
        // Four bytes make a sample: a request for 10000 bytes is 2500 samples, mixed in parts of
        // 1024, 1024 and 452.
        for (int wanted = bytes / sizeof(float); wanted > 0;)
        {
            var part = Samples.AsSpan(0, Math.Min(wanted, Samples.Length));
            AudioMixer.Mix(part);
            fixed (float* start = part) SDL_PutAudioStreamData(stream, (nint)start, part.Length * sizeof(float));
            wanted -= part.Length;
        }
    }
}
