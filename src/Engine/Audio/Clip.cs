namespace Vantor.Engine;

/// <summary>A sound. Its length is known with and without a sound device.</summary>
public sealed class Clip
{
    public string Name { get; }
    public int Rate { get; }
    public short[] Samples { get; }
    public float Length => (float)Samples.Length / Rate;

    public Clip(string name, int rate, short[] samples) { Name = name; Rate = rate; Samples = samples; }

    /// <summary>By path below the content folder, without ending; missing gives none.</summary>
    public static Clip? Get(string path) => throw new NotImplementedException();
}
