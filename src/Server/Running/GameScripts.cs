using System.Text;

namespace Vantor.Server;

/// <summary>The code that the game downloads.</summary>
public static class GameScripts
{
    /// <summary>One file a feature; together they are the file that the game loads. The first defines what the others add to.</summary>
    public static byte[] Read()
    {
        var all = new StringBuilder();
        var assembly = typeof(GameScripts).Assembly;
        foreach (string name in assembly.GetManifestResourceNames().Where(name => name.EndsWith(".js", StringComparison.Ordinal))
                     .OrderBy(name => !name.EndsWith("main.js", StringComparison.Ordinal)).ThenBy(name => name, StringComparer.Ordinal))
            all.Append(new StreamReader(assembly.GetManifestResourceStream(name)!).ReadToEnd()).Append('\n');
        return Encoding.UTF8.GetBytes(all.ToString());
    }
}
