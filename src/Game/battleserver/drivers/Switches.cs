using System.Globalization;

namespace VantorMirrorBattle;

/// <summary>The start options with one hyphen, for whoever tries battles without a player.</summary>
public static class Switches
{
    /// <summary>What stands behind the switch; none without one.</summary>
    public static string Text(string[] arguments, string name, string otherwise = "")
    {
        int at = Array.FindIndex(arguments, argument => argument.Equals(name, StringComparison.OrdinalIgnoreCase));
        return at >= 0 && at + 1 < arguments.Length && arguments[at + 1] != "" ? arguments[at + 1] : otherwise;
    }

    public static int Number(string[] arguments, string name, int otherwise) =>
        int.TryParse(Text(arguments, name), CultureInfo.InvariantCulture, out int number) ? number : otherwise;

    public static float Decimal(string[] arguments, string name, float otherwise) =>
        float.TryParse(Text(arguments, name), CultureInfo.InvariantCulture, out float number) ? number : otherwise;

    public static bool Has(string[] arguments, string name) => arguments.Contains(name, StringComparer.OrdinalIgnoreCase);

    /// <summary>Writes what came of it beside the driver's own data folder.</summary>
    public static void WriteResult(string tag, string file, string text)
    {
        Log.Info($"{tag}=== 结果 ===\n{text}");
        try
        {
            string path = Path.GetFullPath(Path.Combine(Files.Data, "..", file));
            File.WriteAllText(path, text, new System.Text.UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
            Log.Info($"{tag}已写 {path}");
        }
        catch (Exception error) { Log.Warning($"{tag}结果文件写失败：{error.Message}"); }
    }
}
