namespace Vantor;

/// <summary>A way to another map.</summary>
public sealed class TpsiteControl : Component
{
    /// <summary>The map, and the anchor on it.</summary>
    public string locId = "", tpId = "";
    public bool enable;

    /// <summary>One walks over a closed way and stays on the map.</summary>
    public void SwithEnable(bool flag)
    {
        enable = flag;
        if (Get<Shape>() is { } shape) shape.On = flag;
    }
}
