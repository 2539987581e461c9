namespace Vantor;

/// <summary>Maps and their names.</summary>
public sealed partial class GameManager
{
    /// <summary>The town, else the area; empty for neither.</summary>
    [NotBuilt] public string GetMenuAddress() => "";
}
