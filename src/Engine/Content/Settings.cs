namespace Vantor.Engine;

/// <summary>Values of the player's computer: keys, window, sound. Not part of a saved game.</summary>
public static class Settings
{
    public static bool Has(string key) => throw new NotImplementedException();
    public static int GetInt(string key, int otherwise = 0) => throw new NotImplementedException();
    public static void SetInt(string key, int value) => throw new NotImplementedException();
    public static string GetText(string key, string otherwise = "") => throw new NotImplementedException();
    public static void SetText(string key, string value) => throw new NotImplementedException();
    public static void Delete(string key) => throw new NotImplementedException();
    /// <summary>Also happens when the program ends. False when the file could not be written.</summary>
    public static bool Write() => throw new NotImplementedException();
}
