namespace Vantor.ContentTool.Sound;

/// <param name="Root">0 is C, 11 is B.</param>
/// <param name="Steps">The keys of the chord, counted from the root.</param>
internal sealed record Chord(int Root, int[] Steps)
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["sus"] = [0, 5, 7],
    };

    /// <summary>Reads "Am", "Bb" or "F#m7".</summary>
    public static Chord Read(string name)
    {
        int letters = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        return new(Score.KeyOf(name[..letters]), Kinds[name[letters..]]);
    }

    public bool Has(int key) => Steps.Contains((key - Root + 120) % 12);

    /// <summary>The root at or above a key.</summary>
    public int RootFrom(int key) => key + (Root - key + 120) % 12;

    /// <summary>The chord's notes upwards from a key, octave after octave.</summary>
    public int NoteFrom(int key, int number)
    {
        while (true)
            if (Has(key++) && number-- == 0) return key - 1;
    }
}

/// <summary>Reads the written music.</summary>
internal static class Score
{
    /// <summary>"C" is 0, "A4" is 69.</summary>
    public static int KeyOf(string name)
    {
        int key = "C D EF G A B".IndexOf(name[0]);
        if (name.Contains('#')) key++;
        if (name.Contains('b')) key--;
        return char.IsDigit(name[^1]) ? key + 12 * (name[^1] - '0' + 1) : key;
    }

    /// <summary>
    /// A melody: notes with their length in eighths, "-" for a rest, bars parted by "|".
    /// A note that begins a half of a bar belongs to the chord or leans on it: then the next one is a step away and belongs to it. A slip is reported here.
    /// </summary>
    public static Part Tune(Instrument instrument, double loud, string tune, double held = .95) => new(instrument, loud, chords =>
    {
        var bars = tune.Split('|');
        if (bars.Length != chords.Length) throw new FormatException($"{chords.Length} chords, but {bars.Length} bars: {tune}");
        var notes = new List<Note>();
        for (int bar = 0; bar < bars.Length; bar++)
        {
            var words = bars[bar].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            int eighth = 0;
            for (int i = 0; i < words.Length; i += 2)
            {
                int length = int.Parse(words[i + 1]);
                if (words[i] != "-")
                {
                    int key = KeyOf(words[i]);
                    if (eighth % 4 == 0 && !chords[bar].Has(key) && !Leans(key, i + 2 < words.Length ? words[i + 2] : "-", chords[bar])) throw new FormatException($"{words[i]} does not fit the chord of bar {bar + 1}: {tune}");
                    notes.Add(new(bar + eighth / 8.0, length * held / 8, key));
                }
                eighth += length;
            }
            if (eighth != 8) throw new FormatException($"bar {bar + 1} has {eighth} eighths: {tune}");
        }
        return notes;

        static bool Leans(int key, string next, Chord chord) => next != "-" && chord.Has(KeyOf(next)) && Math.Abs(KeyOf(next) - key) is 1 or 2;
    });

    /// <summary>
    /// Follows the chords. Each sign is an equal share of the bar: r root, f fifth and o octave from the lowest key on;
    /// 1 to 9 the chord's notes upwards from there; * three of them at once; - holds on; . is silent. Bars, parted by "|", take turns.
    /// </summary>
    public static Part Follow(Instrument instrument, double loud, string lowest, string pattern) => new(instrument, loud, chords =>
    {
        int from = KeyOf(lowest);
        var notes = new List<Note>();
        foreach (var (start, length, sign, bar) in Signs(pattern, chords.Length))
        {
            var chord = chords[bar];
            int[] keys = sign switch
            {
                'r' => [chord.RootFrom(from)],
                'f' => [chord.RootFrom(from) + 7],
                'o' => [chord.RootFrom(from) + 12],
                '*' => [chord.NoteFrom(from, 0), chord.NoteFrom(from, 1), chord.NoteFrom(from, 2)],
                _ => [chord.NoteFrom(from, sign - '1')],
            };
            notes.AddRange(keys.Select(key => new Note(start, length, key)));
        }
        return notes;
    });

    /// <summary>A drum: x strikes, o strikes softly, . does not.</summary>
    public static Part Beat(Instrument drum, double loud, string pattern) => new(drum, loud, chords =>
        Signs(pattern, chords.Length).Select(sign => new Note(sign.Start, sign.Length, 69, sign.Sign == 'o' ? .45 : 1)));

    static IEnumerable<(double Start, double Length, char Sign, int Bar)> Signs(string pattern, int count)
    {
        var bars = pattern.Split('|');
        for (int bar = 0; bar < count; bar++)
        {
            string signs = bars[bar % bars.Length];
            for (int i = 0; i < signs.Length; i++)
            {
                if (signs[i] is '.' or '-') continue;
                int end = i + 1;
                while (end < signs.Length && signs[end] == '-') end++;
                yield return (bar + (double)i / signs.Length, (double)(end - i) / signs.Length, signs[i], bar);
            }
        }
    }
}
