namespace VantorNet;

public sealed partial class NetManager
{
    [NotBuilt] public bool IsReconnecting => false;
    /// <summary>True when it begins, false when it ends, either way.</summary>
    [NotBuilt] public event Action<bool>? OnReconnecting { add { } remove { } }
    [NotBuilt] public event Action? OnReconnected { add { } remove { } }
    /// <summary>With a text for the player.</summary>
    [NotBuilt] public event Action<string>? OnReconnectFailed { add { } remove { } }
}
