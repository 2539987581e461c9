using System.Text.RegularExpressions;

namespace Vantor;

/// <summary>A way from one map of the chapter to another: a row of SolanChapter/Links. It opens where the leader fulfils all conditions.</summary>
public sealed partial class SolanLink
{
    /// <summary>Numbers of maps.</summary>
    public int source, target;
    /// <summary>Such as "$game_player.x == 3 and not ($game_player.y &lt; 5)".</summary>
    public List<string> conditions = [];
    /// <summary>The map's name, when it is not that of the number.</summary>
    public string targetMap = "";
    public string anchor = "";

    public bool Holds(int x, int y) => conditions.TrueForAll(condition => Evaluate(condition, x, y));

    /// <summary>In their order. One that cannot be read is logged and left out, so that nobody stumbles over it on the map.</summary>
    public static List<SolanLink> ReadAll()
    {
        var links = DataFile.Read<List<SolanLink>>("SolanChapter/Links") ?? [];
        links.RemoveAll(link => !link.IsSound());
        return links;
    }

    bool IsSound()
    {
        try
        {
            // What is wrong with a condition is wrong on every cell.
            foreach (string condition in conditions) Evaluate(condition, 0, 0);
            return true;
        }
        catch (FormatException error)
        {
            Log.Error($"[Solan] a way from {source} to {target} is left out: {error.Message}");
            return false;
        }
    }

    // ---- Conditions ----

    [GeneratedRegex(@"\$game_player\.([xy])\s*(==|>=|<=|>|<)\s*(-?\d{1,9})(?!\d)")] private static partial Regex Comparisons { get; }
    [GeneratedRegex(@"true|false|and|or|not|\(|\)")] private static partial Regex Words { get; }

    /// <summary>"not" binds tightest, then "and", then "or".</summary>
    public static bool Evaluate(string expression, int x, int y)
    {
        string compared = Comparisons.Replace(expression, match => Compare(match.Groups[1].Value == "x" ? x : y, match.Groups[2].Value, int.Parse(match.Groups[3].Value)) ? "true" : "false");
        if (!string.IsNullOrWhiteSpace(Words.Replace(compared, ""))) throw new FormatException("不支持的原地图条件：" + expression);
        var words = new Queue<string>(Words.Matches(compared).Select(match => match.Value));
        bool holds = Or();
        return words.Count == 0 ? holds : throw Wrong();

        bool Or()
        {
            bool any = And();
            while (Takes("or")) any |= And();
            return any;
        }

        bool And()
        {
            bool all = Operand();
            while (Takes("and")) all &= Operand();
            return all;
        }

        bool Operand()
        {
            if (Takes("not")) return !Operand();
            if (!Takes("(")) return words.TryDequeue(out var word) ? word == "true" : throw Wrong();
            bool inner = Or();
            return Takes(")") ? inner : throw Wrong();
        }

        bool Takes(string word) => words.TryPeek(out var next) && next == word && words.TryDequeue(out _);
        FormatException Wrong() => new("原地图条件格式错误：" + expression);
    }

    static bool Compare(int place, string how, int with) => how switch { "==" => place == with, ">=" => place >= with, "<=" => place <= with, ">" => place > with, _ => place < with };
}
