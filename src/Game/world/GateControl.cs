namespace Vantor;

/// <summary>A gate that is open while anybody stands in it.</summary>
[NotBuilt]
public sealed class GateControl : Component
{
    /// <summary>Who stands in it.</summary>
    public readonly List<Entity> list = [];
}
