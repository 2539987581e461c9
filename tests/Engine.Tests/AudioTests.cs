/*
 * Tests clip playback in two ways: by the frame clock alone, and by reading the samples that
 * AudioMixer produces. Player puts an AudioPlayer into the scene and Tone gives it a constant
 * signal, so that one sample from Level shows the product of the volumes. Tests that read the mix
 * set the static AudioMixer.HasDevice and must reset it in a finally block, because it outlives
 * the test. The last test feeds WaveFile bytes built by hand.
 */
using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

public class AudioTests
{
    /// <summary>Every sample the same, so that a mix shows the strength of what it holds.</summary>
    static Clip Tone(float seconds, int rate = 22050, short level = 8192) =>
        new("tone", rate, Enumerable.Repeat(level, (int)(seconds * rate)).ToArray());

    /// <summary>
    /// Runs setUp before the entity enters the scene, so that PlayWhenShown and the clip are
    /// already set when the object is first shown.
    /// </summary>
    static AudioPlayer Player(Action<AudioPlayer>? setUp = null)
    {
        var entity = new Entity("Sound");
        var player = entity.Add<AudioPlayer>();
        setUp?.Invoke(player);
        Scenes.Enter(entity);
        return player;
    }

    [Fact]
    public void Playing_and_position_follow_the_clock_without_a_device()
    {
        using var game = TestGame.Bare();
        var player = Player(p => p.Clip = Tone(1));
        Assert.False(player.IsPlaying);
        player.Play();
        Host.Frames(31);                             // the first one only starts it
        Assert.True(player.IsPlaying);
        // Thirty counted frames are half a second: 0.5 * 22050 = 11025 samples.
        Assert.InRange(player.Position, 11000, 11050);
        player.Position = 20000;
        // One frame is 367.5 samples and 2050 are left after the jump. Three frames reach about
        // 21102, and four more pass the end at 22050, after which the position is back at 0.
        Host.Frames(3);
        Assert.True(player.IsPlaying);
        Host.Frames(4);
        Assert.False(player.IsPlaying);
        Assert.Equal(0, player.Position);
    }

    [Theory]
    [InlineData(2f, false, 0.6f, false)]             // twice as fast: over after half a second
    [InlineData(0.5f, false, 1.5f, true)]
    [InlineData(1f, true, 5.5f, true)]               // repeats for ever
    public void Pitch_and_repetition_change_the_length(float pitch, bool loop, float seconds, bool stillPlaying)
    {
        using var game = TestGame.Bare();
        var player = Player(p => (p.Clip, p.Pitch, p.Loop, p.PlayWhenShown) = (Tone(1), pitch, loop, true));
        Host.Frames((int)(seconds * 60));
        Assert.Equal(stillPlaying, player.IsPlaying);
        // The position wraps at the clip's 22050 samples, so after five and a half rounds it lies
        // near the middle, a frame less for the start.
        if (loop) Assert.InRange(player.Position, 10000, 11500);
    }

    [Fact]
    public void Sounds_played_over_the_main_clip_count_as_playing_and_end_with_their_object()
    {
        using var game = TestGame.Bare();
        var player = Player();
        player.PlayOnce(null);
        player.Play();
        Assert.False(player.IsPlaying);              // missing clips are silent
        player.PlayOnce(Tone(1));
        player.PlayOnce(Tone(0.1f));
        Host.Frames(30);
        Assert.True(player.IsPlaying);
        player.Pause(true);
        // Only half a second of the long tone was left, so sixty frames would have used it up if
        // time went on during the pause.
        Host.Frames(60);
        Assert.False(player.IsPlaying);
        player.Pause(false);
        Assert.True(player.IsPlaying);
        player.Entity.Hide();
        Assert.False(player.IsPlaying);
        // A sound asked for while the object is hidden is dropped, not kept until it is shown
        // again.
        player.PlayOnce(Tone(1));
        player.Entity.Show();
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void The_mix_holds_what_the_players_ask_for()
    {
        using var game = TestGame.Bare();
        AudioMixer.HasDevice = true;
        try
        {
            var player = Player(p => (p.Clip, p.Volume) = (Tone(10), 0.5f));
            Assert.Equal(0, Level());
            player.Play();
            // A sample of 8192 is 8192 / 32768 = 0.25 of full strength, halved by the player's
            // volume.
            Assert.Equal(0.125f, Level(), 3);
            player.PlayOnce(Tone(10, rate: 44100), volume: 0.5f);
            player.PlayOnce(Tone(0.001f));           // over within the next samples
            Level();
            // The volume of a single sound multiplies with that of its player: 0.25 * 0.5 * 0.5 =
            // 0.0625 on top of 0.125. The Level call before this one is thrown away, since its
            // samples may still hold the short tone or a change of strength.
            Assert.Equal(0.1875f, Level(), 3);
            Audio.Volume = 0.5f;
            // A changed volume or mute gets a frame before the mix is read again.
            Host.Step();
            Level();
            Assert.Equal(0.09375f, Level(), 3);
            player.Mute = true;
            Host.Step();
            Level();
            Assert.Equal(0, Level());
            player.Mute = false;
            Host.Step();
            player.Stop();
            Level();
            // Stop ends the sounds from PlayOnce too; the ten-second one alone would leave
            // 0.03125.
            Assert.Equal(0, Level());

            // Many loud sounds at once stay within the limits.
            for (int i = 0; i < 20; i++) player.PlayOnce(Tone(1, level: short.MaxValue));
            // The plain sum would be about 20 * 0.5 * 0.5 = 5, so the mixer has to hold it below
            // 1.
            Assert.InRange(Level(), 0.9f, 1f);
        }
        finally { AudioMixer.HasDevice = false; Audio.Volume = 1; }
    }

    [Theory]
    [InlineData(22050, 1f)]
    [InlineData(44100, 1f)]
    [InlineData(44100, 0.7f)]
    public void A_note_keeps_its_shape_at_every_rate_and_pitch(int rate, float pitch)
    {
        using var game = TestGame.Bare();
        AudioMixer.HasDevice = true;
        try
        {
            // 500 whole waves fit into the one-second clip, so its end joins its beginning. The
            // peak of 16384 is 0.5 in the mix.
            var note = new Clip("note", rate, Enumerable.Range(0, rate).Select(i => (short)(16384 * MathF.Sin(i * 500 * MathF.Tau / rate))).ToArray());
            var player = Player(p => (p.Clip, p.Pitch, p.Loop) = (note, pitch, true));
            player.Play();
            var mix = new float[3 * AudioMixer.Rate];        // past the end: a repeated sound has no seam
            AudioMixer.Mix(mix);
            // The phase is worked out in double and cut to one turn before it becomes a float;
            // otherwise rounding would grow with i and eat into the tolerance of 0.005.
            for (int i = 0; i < mix.Length; i++)
                Assert.InRange(mix[i] - 0.5f * MathF.Sin((float)(i * 500.0 * pitch / AudioMixer.Rate % 1) * MathF.Tau), -0.005f, 0.005f);
        }
        finally { AudioMixer.HasDevice = false; }
    }

    /// <summary>The last sample of the next hundredth of a second.</summary>
    static float Level()
    {
        var mix = new float[441];
        AudioMixer.Mix(mix);
        return mix[^1];
    }

    [Fact]
    public void A_frame_with_playing_sounds_allocates_nothing()
    {
        using var game = TestGame.Bare();
        var player = Player(p => (p.Clip, p.Loop) = (Tone(1), true));
        player.Play();
        // Sixty seconds are long enough that none of these ends while allocations are counted, and
        // the frames below let first-time allocations pass.
        for (int i = 0; i < 5; i++) player.PlayOnce(Tone(60));
        Host.Frames(60);
        Assert.Equal(0, TestGame.Allocated(() => { for (int i = 0; i < 100; i++) { AudioMixer.Step(); _ = player.IsPlaying; } }));
    }

    [Fact]
    public void Only_sound_files_of_the_one_kind_are_read()
    {
        // The note chunk has an odd length of 3 and is followed by a filler byte, which a reader
        // must skip to find the next chunk. The rate bytes 0x22, 0x56 are 0x5622 = 22050.
        byte[] file = [.. "RIFF"u8, 0, 0, 0, 0, .. "WAVE"u8, .. "note"u8, 3, 0, 0, 0, 1, 2, 3, 0, .. "fmt "u8, 16, 0, 0, 0,
            1, 0, 1, 0, 0x22, 0x56, 0, 0, 0x44, 0xAC, 0, 0, 2, 0, 16, 0, .. "data"u8, 4, 0, 0, 0, 1, 0, 0xFF, 0xFF];
        var (rate, samples) = WaveFile.Read(file)!.Value;
        Assert.Equal(22050, rate);
        Assert.Equal([1, -1], samples);

        // The data chunk still promises 4 bytes but only 2 are there, so one sample is read.
        Assert.Single(WaveFile.Read(file[..^2])!.Value.Samples);
        // Cut before the first sample, the file may give null or an empty clip; the comparison is
        // false for both.
        for (int length = 0; length < file.Length - 4; length++) Assert.False(WaveFile.Read(file[..length])?.Samples.Length > 0);
        byte[] stereo = [.. file];
        // Byte 34 is the low byte of the channel count: 12 for the file header, 12 for the note
        // chunk and 10 into the format chunk.
        stereo[34] = 2;
        Assert.Null(WaveFile.Read(stereo));
    }
}
