namespace Vantor.ContentTool.Sound;

/// <summary>Listens by measuring.</summary>
public static class SoundCheck
{
    /// <summary>Prints a line for each clip. False when one clips, clicks, is not as loud as its kind, or differs from its file.</summary>
    public static bool Measure(string contentDir)
    {
        bool good = true;
        long bytes = 0;
        Console.WriteLine("kind    seconds  peak  loudness  edge  clip");
        foreach (var (clip, samples) in SoundSet.Clips.AsParallel().AsOrdered().Select(clip => (clip, clip.Render())))
        {
            int rate = clip.Kind.Rate;
            var track = samples.Select(sample => sample / (double)short.MaxValue).ToArray();
            double peak = track.Max(Math.Abs), loudness = 20 * Math.Log10(Filter.Loudness(track, clip.Kind.Window, rate));
            double edge = clip.Loops ? Join(track) : track[..(rate / 2000)].Concat(track[^(rate / 2000)..]).Max(Math.Abs) / peak;
            byte[] file = WaveFile.Bytes(samples, rate);
            string path = WaveFile.PathOf(clip, contentDir);
            bytes += file.Length;

            string fault = "";
            if (!(Math.Abs(loudness - clip.Kind.Loudness) < 1)) fault += $"; clips: at {clip.Kind.Loudness} dB its peaks are too high for its kind";
            if (!(edge < (clip.Loops ? 1 : .3))) fault += clip.Loops ? "; the loop clicks" : "; starts or ends with a click";
            if (!File.Exists(path) || !file.AsSpan().SequenceEqual(File.ReadAllBytes(path))) fault += "; differs from its file, make the sounds again";
            good &= fault == "";
            Console.WriteLine($"{clip.Kind.Name,-6} {(double)samples.Length / rate,8:0.00} {peak,5:0.00} {loudness,9:0.0} {edge,5:0.00}  {clip.Path}{fault}");
        }
        Console.WriteLine($"{bytes / 1e6:0.0} MB");
        return good;
    }

    /// <summary>The step from the last sample to the first, beside the largest step around it: above 1 it can be heard.</summary>
    static double Join(double[] track)
    {
        double Step(int i) => Math.Abs(track[(i + track.Length) % track.Length] - track[(i - 1 + track.Length) % track.Length]);
        return Step(0) / Enumerable.Range(1, 500).Max(i => Math.Max(Step(i), Step(-i)));
    }
}
