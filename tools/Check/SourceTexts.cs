using System.Text.RegularExpressions;
using Vantor.Engine;

namespace Vantor.Check;

/// <summary>What the game's own code says about content.</summary>
static partial class SourceTexts
{
    public static bool IsContentPath(string text) => ContentPath().IsMatch($"\"{text}\"");

    /// <summary>Paths below content/ that the game names in its code. Of a path with an inserted value only the folder before it is known.</summary>
    public static IEnumerable<string> ContentPaths() =>
        Lines().SelectMany(line => ContentPath().Matches(line))
            .Select(match => match.Groups[1].Value is var path && match.Value.EndsWith('{') ? path[..path.LastIndexOf('/')] : path).Distinct();

    /// <summary>All lines of code without those that only hold a comment.</summary>
    static IEnumerable<string> Lines()
    {
        var game = Path.GetFullPath(Path.Combine(Files.Content, "../src/Game"));
        foreach (var file in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            if (Path.GetRelativePath(game, file).Split(Path.DirectorySeparatorChar)[0] is "obj" or "bin") continue;
            foreach (var line in File.ReadLines(file))
                if (!line.TrimStart().StartsWith("//", StringComparison.Ordinal)) yield return line;
        }
    }

    [GeneratedRegex("\"((?:Prefab|Image|Audio)/[^\"{]*)[\"{]")]
    private static partial Regex ContentPath();
}
