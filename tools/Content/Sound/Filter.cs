namespace Vantor.ContentTool.Sound;

/// <summary>What is done to a whole track. Where it says loop, the end of the track goes on at its start.</summary>
internal static class Filter
{
    /// <param name="level">Where the track comes from; for a loop, its last value.</param>
    public static void LowPass(double[] track, double hz, int rate, double level = 0)
    {
        double share = Share(hz, rate);
        for (int i = 0; i < track.Length; i++) track[i] = level += share * (track[i] - level);
    }

    /// <summary>Takes away what lies below the given pitch, and with it any constant offset.</summary>
    public static double[] HighPass(double[] track, double hz, int rate, bool loop)
    {
        double share = Share(hz, rate), level = 0;
        var result = new double[track.Length];
        // A loop is walked twice, so that the filter enters its start in the state that its end leaves.
        for (int round = loop ? 0 : 1; round < 2; round++)
            for (int i = 0; i < track.Length; i++) result[i] = track[i] - (level += share * (track[i] - level));
        return result;
    }

    /// <summary>How far a filter for this pitch follows its input in one sample.</summary>
    static double Share(double hz, int rate) => 1 - Exact.PowerOf2(-9.064720283654388 * hz / rate);   // 2 pi / ln 2

    /// <summary>Adds the echo of a room or a valley.</summary>
    /// <param name="seconds">Until it has died away.</param>
    public static void Echo(double[] track, double strength, double seconds, int rate, bool loop)
    {
        // Four delays of lengths without a common measure go round and lose their edges: many walls at once.
        var echo = new double[track.Length];
        foreach (double ms in new[] { 29.7, 37.1, 41.1, 43.7 })
        {
            var delay = new double[(int)(ms * rate / 1000)];
            double kept = Exact.PowerOf2(-9.97 * ms / 1000 / seconds), level = 0;
            double even = Math.Sqrt(1 - kept * kept);           // a long echo would ring on the notes that fit its walls
            for (int round = loop ? 0 : 1, at = 0; round < 2; round++)      // the first round of a loop leaves the echoes that its start needs
                for (int i = 0; i < track.Length; i++, at = (at + 1) % delay.Length)
                {
                    double back = delay[at];
                    level += .6 * (back - level);
                    delay[at] = track[i] + kept * level;
                    if (round == 1) echo[i] += even * back;
                }
        }
        // Two short ones that only scatter, or the first walls would be heard one by one.
        foreach (double ms in new[] { 5.3, 1.7 })
        {
            var delay = new double[(int)(ms * rate / 1000)];
            for (int round = loop ? 0 : 1, at = 0; round < 2; round++)
                for (int i = 0; i < echo.Length; i++, at = (at + 1) % delay.Length)
                {
                    double back = delay[at], enters = echo[i] + .7 * back;
                    delay[at] = enters;
                    if (round == 1) echo[i] = back - .7 * enters;
                }
        }
        for (int i = 0; i < track.Length; i++) track[i] += strength * echo[i];
    }

    /// <summary>Bends peaks above two thirds of the ceiling, so that nothing reaches it.</summary>
    public static void Limit(double[] track, double ceiling)
    {
        double knee = ceiling * 2 / 3, room = ceiling - knee;
        for (int i = 0; i < track.Length; i++)
        {
            double over = (Math.Abs(track[i]) - knee) / room;
            if (over > 0) track[i] = Math.CopySign(knee + room * over / (1 + over), track[i]);
        }
    }

    /// <summary>
    /// Loudness of the loudest stretch, 1 for a full square wave. The deep end counts less: ears and small speakers drop it.
    /// </summary>
    public static double Loudness(double[] track, double seconds, int rate)
    {
        var heard = HighPass(track, 200, rate, loop: false);
        int window = (int)(seconds * rate), step = Math.Max(1, window / 8);
        double loudest = 0;
        for (int start = 0; start == 0 || start + window <= heard.Length; start += step)
        {
            double sum = 0;
            for (int i = start; i < Math.Min(start + window, heard.Length); i++) sum += heard[i] * heard[i];
            loudest = Math.Max(loudest, sum / window);
        }
        return Math.Sqrt(loudest);
    }
}
