namespace Vantor.Check;

/// <summary>What code looks for although it comes with downloaded stories only.</summary>
static class ComesLater
{
    static readonly string[] Beginnings = ["picture Image/Enemy", "picture Image/Talk", "template Prefab/WantedNotice"];

    public static bool Has(string missing) => Array.Exists(Beginnings, begin => missing.StartsWith(begin, StringComparison.Ordinal));
}
