namespace Vantor;

/// <summary>The renown of a town.</summary>
public sealed class RenownConfig : Component
{
    public string id = "";
    /// <summary>At this value it is full.</summary>
    public int maxValue = 10;
    /// <summary>Place in the list.</summary>
    public int sort;
}
