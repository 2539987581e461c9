namespace Vantor.ContentTool.Sound;

/// <summary>Every sound and all music of the game, made from the descriptions beside this file.</summary>
public static class SoundSet
{
    internal static IEnumerable<Clip> Clips => Effects.All.Concat(Music.All);

    /// <summary>Writes all clips below the folder that holds the game's content.</summary>
    public static void Make(string contentDir) =>
        Parallel.ForEach(Clips, clip =>
        {
            string path = WaveFile.PathOf(clip, contentDir);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, WaveFile.Bytes(clip.Render(), clip.Kind.Rate));
        });
}
