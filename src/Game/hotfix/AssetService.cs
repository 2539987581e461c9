namespace VantorRes;

/// <summary>The package of downloaded content.</summary>
public static class AssetService
{
    /// <summary>It is up to date and can be read.</summary>
    [NotBuilt] public static bool Ready => false;
    [NotBuilt] public static string PackageVersion => "";
    /// <summary>The package holds it.</summary>
    [NotBuilt] public static bool IsLocationValidSafe(string location) => false;
}
