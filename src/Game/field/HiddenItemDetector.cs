namespace Vantor;

/// <summary>Tells how many hidden things the region still has.</summary>
public static class HiddenItemDetector
{
    [NotBuilt] public static string Scan() => "没有探测到任何东西。";
}
