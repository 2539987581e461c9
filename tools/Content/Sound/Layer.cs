namespace Vantor.ContentTool.Sound;

internal enum Wave { Pulse, Square, Triangle, Saw, Sine, Noise, String }

/// <summary>Hz, which may glide by equal ratios. For noise: how many new random values a second.</summary>
internal readonly record struct Pitch(double From, double To)
{
    public static implicit operator Pitch(double hz) => new(hz, hz);
    public static implicit operator Pitch((double From, double To) glide) => new(glide.From, glide.To);
}

/// <summary>
/// One wave with its loudness over time: a short rise, then (1 - t)^<paramref name="Fall"/>.
/// Effects and the notes of all instruments are made of these.
/// </summary>
internal sealed record Layer(Wave Wave, Pitch Pitch, double Ms, double Loud, double Fall)
{
    /// <summary>Start, in ms.</summary>
    public double At { get; init; }
    /// <summary>Time until it is at full loudness, in ms. It ends as softly as it begins.</summary>
    public double Rise { get; init; } = 2;
    /// <summary>The pitch sways by this share, so many times a second.</summary>
    public (double Share, double Hz) Sway { get; init; }
    /// <summary>Above 0: a glide goes in so many steps.</summary>
    public int Steps { get; init; }
    /// <summary>Above 0: Hz from which on the wave is muffled.</summary>
    public double Muffle { get; init; }
    /// <summary>Above 0: Hz below which the wave is thinned, as for hisses.</summary>
    public double Thin { get; init; }

    public static Layer Pulse(Pitch hz, double ms, double loud, double fall, double at = 0) => new(Wave.Pulse, hz, ms, loud, fall) { At = at };
    public static Layer Square(Pitch hz, double ms, double loud, double fall, double at = 0) => new(Wave.Square, hz, ms, loud, fall) { At = at };
    public static Layer Triangle(Pitch hz, double ms, double loud, double fall, double at = 0) => new(Wave.Triangle, hz, ms, loud, fall) { At = at };
    public static Layer Saw(Pitch hz, double ms, double loud, double fall, double at = 0) => new(Wave.Saw, hz, ms, loud, fall) { At = at };
    public static Layer Sine(Pitch hz, double ms, double loud, double fall, double at = 0) => new(Wave.Sine, hz, ms, loud, fall) { At = at };
    public static Layer Noise(Pitch hz, double ms, double loud, double fall, double at = 0) => new(Wave.Noise, hz, ms, loud, fall) { At = at };
    /// <summary>A plucked string; it cannot glide.</summary>
    public static Layer String(double hz, double ms, double loud, double fall, double at = 0) => new(Wave.String, hz, ms, loud, fall) { At = at };

    /// <summary>The same layers several times, <paramref name="every"/> ms apart.</summary>
    public static Layer[] Repeat(int times, double every, params Layer[] layers) =>
        [.. Enumerable.Range(0, times).SelectMany(i => layers.Select(layer => layer with { At = layer.At + i * every }))];

    /// <summary>The layer at several pitches, one after another, <paramref name="every"/> ms apart.</summary>
    public static Layer[] Run(Layer layer, double every, params double[] hz) =>
        [.. hz.Select((pitch, i) => layer with { Pitch = pitch, At = layer.At + i * every })];

    /// <param name="seed">Two noises with the same seed are equal.</param>
    public double[] Render(int rate, int seed)
    {
        var wave = new double[(int)Math.Round(Ms * rate / 1000)];
        if (Wave == Wave.String) Pluck(wave, rate);
        else Oscillate(wave, rate, seed);
        if (Muffle > 0) Filter.LowPass(wave, Muffle, rate);
        if (Thin > 0) wave = Filter.HighPass(wave, Thin, rate, loop: false);

        double rise = Rise * rate / 1000, fall = 1;
        for (int i = 0; i < wave.Length; i++)
        {
            if (i % 8 == 0 && Fall > 0) fall = Exact.Power(1 - (double)i / wave.Length, Fall);
            wave[i] *= Loud * fall * Math.Min(1, i / rise) * Math.Min(1, (wave.Length - 1 - i) / rise);
        }
        return wave;
    }

    void Oscillate(double[] wave, int rate, int seed)
    {
        double glide = Exact.Log2(Pitch.To / Pitch.From), phase = 0, step = Pitch.From / rate;
        for (int i = 0; i < wave.Length; i++)
        {
            if (glide != 0 || Sway.Share > 0)
            {
                double t = (double)i / wave.Length;
                if (Steps > 0) t = Math.Floor(t * Steps) / Steps;
                step = Pitch.From * Exact.PowerOf2(glide * t) * (1 + Sway.Share * Exact.Sine(Sway.Hz * i / rate)) / rate;
            }
            wave[i] = Wave switch
            {
                Wave.Noise => Exact.Random(seed, (int)phase),
                Wave.Sine => Exact.Sine(phase),
                Wave.Triangle => 4 * Math.Abs(phase - Math.Floor(phase) - .5) - 1,
                Wave.Saw => Ramp(phase, step),
                Wave.Square => Ramp(phase, step) - Ramp(phase + .5, step),
                _ => Ramp(phase, step) - Ramp(phase + .75, step),
            };
            phase += step;
        }
    }

    /// <summary>A rising ramp whose jump is rounded over two samples: a bare jump adds whistling tones that are not in the wave.</summary>
    static double Ramp(double phase, double step)
    {
        double p = phase - Math.Floor(phase), value = 2 * p - 1;
        if (p < step) { double x = 1 - p / step; value += x * x; }
        else if (p > 1 - step) { double x = 1 - (1 - p) / step; value -= x * x; }
        return value;
    }

    /// <summary>The string's shape runs round and round and loses its edges on the way.</summary>
    void Pluck(double[] wave, int rate)
    {
        const double finger = .13;                              // where the string is plucked, as a share of its length
        double period = rate / Pitch.From - .5;                 // the averaging below takes half a sample
        int length = (int)(period - .1);
        double tune = (1 - (period - length)) / (1 + (period - length));   // the rest of the period, by a filter that only delays
        var shape = new double[length];
        for (int i = 0; i < length; i++)
        {
            double x = (double)i / length;
            shape[i] = x < finger ? 2 * x / finger - 1 : 1 - 2 * (x - finger) / (1 - finger);
        }
        double lastAverage = 0, lastOut = 0, last = 0;
        for (int i = 0; i < wave.Length; i++)
        {
            double now = shape[i % length], average = .4985 * (now + last);
            last = now;
            wave[i] = now;
            lastOut = tune * (average - lastOut) + lastAverage;
            lastAverage = average;
            shape[i % length] = lastOut;
        }
    }
}
