namespace Vantor.ContentTool.Sound;

/// <summary>A short sound made of layers. In a loop, layers that do not fall go on without end; their tones must fit into it a whole number of times.</summary>
internal sealed record Effect(string Path, Kind Kind, params Layer[] Layers) : Clip(Path, Kind, false)
{
    /// <summary>Above 0: seconds that big sounds roll on in the open.</summary>
    public double Echo { get; init; }

    protected override double[] Mix()
    {
        double ms = Layers.Max(layer => layer.At + layer.Ms) + Echo * 600;
        var track = new double[(int)Math.Ceiling(ms * Kind.Rate / 1000)];
        for (int n = 0; n < Layers.Length; n++)
        {
            int start = (int)Math.Round(Layers[n].At * Kind.Rate / 1000);
            var wave = Loops && Layers[n].Fall == 0 ? Endless(Layers[n], seed: n + 1) : Layers[n].Render(Kind.Rate, seed: n + 1);
            for (int i = 0; i < wave.Length && start + i < track.Length; i++) track[start + i] += wave[i];
        }
        if (Echo > 0) Filter.Echo(track, .25, Echo, Kind.Rate, loop: false);
        return track;
    }

    double[] Endless(Layer layer, int seed)
    {
        int edge = Kind.Rate / 100, blend = Kind.Rate * 60 / 1000;      // the edges hold the layer's rise and release
        var wave = (layer with { Ms = layer.Ms + 80 }).Render(Kind.Rate, seed);
        var loop = wave.AsSpan(edge, (int)Math.Round(layer.Ms * Kind.Rate / 1000)).ToArray();
        if (layer.Wave == Wave.Noise)
            for (int i = 0; i < blend; i++)
            {
                // Noise never repeats, so what follows its end is blended into its start. The squares of both shares add up to 1: it stays as loud.
                double share = (double)i / blend;
                loop[i] = loop[i] * Math.Sqrt(share) + wave[edge + loop.Length + i] * Math.Sqrt(1 - share);
            }
        return loop;
    }
}
