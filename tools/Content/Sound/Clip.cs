namespace Vantor.ContentTool.Sound;

/// <summary>What a clip is for decides how loud it is, so that no menu beep drowns a cannon.</summary>
/// <param name="Loudness">As <see cref="Filter.Loudness"/> counts it, in dB.</param>
/// <param name="Window">Seconds over which the ear judges it: a bang by its blow, music by its phrases.</param>
/// <param name="Peak">No sample reaches this.</param>
internal sealed record Kind(string Name, double Loudness, double Window, double Peak, int Rate = 44100)
{
    public static readonly Kind
        Faint = new("faint", -31, .05, .3),                     // heard all the time: steps, letters, loops of machines
        Touch = new("touch", -26, .05, .3),                     // the cursor, thousands of times an evening
        Menu = new("menu", -24, .05, .3),
        Field = new("field", -21, .05, .6),
        Hit = new("hit", -17, .05, .6),
        Blast = new("blast", -13, .05, .9),
        Jingle = new("jingle", -20, 1, .7),
        Music = new("music", -24, 3, .7, Rate: 22050);
}

/// <param name="Path">Where the game finds it in the content, without the file ending.</param>
/// <param name="Loops">Its end goes on at its start.</param>
internal abstract record Clip(string Path, Kind Kind, bool Loops)
{
    protected abstract double[] Mix();

    public short[] Render()
    {
        var track = Filter.HighPass(Mix(), 25, Kind.Rate, Loops);
        double gain = Exact.Power(10, Kind.Loudness / 20) / Filter.Loudness(track, Kind.Window, Kind.Rate);
        for (int i = 0; i < track.Length; i++) track[i] *= gain;
        Filter.Limit(track, Kind.Peak);
        if (!Loops) FadeOut(track);
        return [.. track.Select(value => (short)Math.Round(value * short.MaxValue))];
    }

    /// <summary>The filters leave a rest of sound at the end, which would stop with a click.</summary>
    void FadeOut(double[] track)
    {
        int fade = Math.Min(track.Length, Kind.Rate / 200);
        for (int i = 0; i < fade; i++) track[^(i + 1)] *= (double)i / fade;
    }
}
