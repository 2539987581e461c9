namespace Vantor.ContentTool.Sound;

/// <summary>The layers of one note: its pitch in Hz and how long it is held, in ms.</summary>
internal delegate Layer[] Instrument(double hz, double ms);

/// <param name="Start">In bars, like <paramref name="Length"/>.</param>
/// <param name="Key">12 a octave, 69 is the A of 440 Hz.</param>
/// <param name="Loud">Beside the other notes of its part.</param>
internal readonly record struct Note(double Start, double Length, int Key, double Loud = 1);

/// <summary>What one instrument plays.</summary>
internal sealed record Part(Instrument Instrument, double Loud, Func<Chord[], IEnumerable<Note>> Notes)
{
    /// <summary>Plays only from the first bar to the last, counted from 1.</summary>
    public Part In(int first, int last) => this with { Notes = chords => Notes(chords).Where(note => note.Start >= first - 1 && note.Start < last) };
}

/// <summary>Music in bars of eight eighths, one chord a bar.</summary>
internal sealed record Song(string Path, Kind Kind, double Bpm, string Chords, params Part[] Parts)
    : Clip(Path, Kind, Kind == Kind.Music)
{
    /// <summary>Keys by which everything is played higher.</summary>
    public int Higher { get; init; }
    /// <summary>Strength and seconds of the echo around the players.</summary>
    public (double Strength, double Seconds) Echo { get; init; } = (.08, .7);
    /// <summary>How long a jingle rings after its last bar, in seconds.</summary>
    public double Ring { get; init; } = .6;

    protected override double[] Mix()
    {
        var chords = Chords.Split(' ').Select(Chord.Read).ToArray();
        double barMs = 4 * 60000 / Bpm;
        var track = new double[(int)Math.Round((chords.Length * barMs / 1000 + (Loops ? 0 : Ring)) * Kind.Rate)];
        foreach (var part in Parts)
            foreach (var note in part.Notes(chords))
            {
                double hz = 440 * Exact.PowerOf2((note.Key + Higher - 69) / 12.0);
                foreach (var layer in part.Instrument(hz, note.Length * barMs))
                {
                    int start = (int)Math.Round((note.Start * barMs + layer.At) * Kind.Rate / 1000);
                    var wave = layer.Render(Kind.Rate, seed: 1);
                    for (int i = 0; i < wave.Length; i++)
                    {
                        int at = start + i;
                        if (at >= track.Length) { if (!Loops) break; at %= track.Length; }   // what rings over the end goes on at the start
                        track[at] += part.Loud * note.Loud * wave[i];
                    }
                }
            }
        Filter.Echo(track, Echo.Strength, Echo.Seconds, Kind.Rate, Loops);
        return track;
    }
}
