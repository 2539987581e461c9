namespace Vantor.Engine;

/// <summary>Reads pictures and sounds on other threads before a scene needs them. Without it they are read when they are first used.</summary>
public static class Assets
{
    static int _asked, _ready;

    /// <summary>0 to 1: how much of what was asked for is ready.</summary>
    public static float Progress => Volatile.Read(ref _asked) is > 0 and var asked ? (float)Volatile.Read(ref _ready) / asked : 1;

    /// <summary>Pictures, sheets, sounds and whole folders, by path below the content folder and without ending. Missing ones are skipped.</summary>
    public static void LoadAhead(params IEnumerable<string> paths)
    {
        if (Progress == 1) _asked = _ready = 0;
        var work = new List<Action>();
        foreach (var path in paths)
        {
            Add(path + ".png");
            Add(path + ".wav");
            foreach (var file in Files.Index.Below(path)) Add(file);
        }
        Interlocked.Add(ref _asked, work.Count);
        foreach (var step in work)
            Task.Run(() =>
            {
                try { step(); }
                finally { Interlocked.Increment(ref _ready); }
            });

        void Add(string file)
        {
            if (!Files.Index.Has(file)) return;
            var path = file[..^4];
            if (file.EndsWith(".png", StringComparison.Ordinal) && Picture.Get(path) is { } picture) work.Add(() => _ = picture.Pixels);
            else if (file.EndsWith(".wav", StringComparison.Ordinal)) work.Add(() => _ = Clip.Get(path)?.Samples);
        }
    }

    internal static void Forget()
    {
        Picture.Forget();
        SpriteSheet.Forget();
        Sprite.Forget();
        Clip.Forget();
    }
}
