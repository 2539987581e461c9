namespace Vantor;

/// <summary>A way to another map.</summary>
public sealed class TpsiteControl : Component
{
    /// <summary>The map, and the anchor on it.</summary>
    public string locId = "", tpId = "";
    public bool enable;
}
