namespace Vantor;

public static partial class DataUtil
{
    /// <summary>Reads the display names; without their file the ids are shown.</summary>
    [NotBuilt] public static void InitNameData() { }
}

/// <summary>The display name of one id.</summary>
public sealed class NameXmlData(string id, string name)
{
    public string id = id, name = name;
}
