namespace VantorNet;

public sealed partial class NetManager
{
    /// <summary>The reason of a kick.</summary>
    [NotBuilt] public event Action<string>? OnServerPushMsg { add { } remove { } }
    [NotBuilt] public event Action<string>? OnKicked { add { } remove { } }

    /// <summary>The account was taken over elsewhere: nothing reconnects.</summary>
    [NotBuilt] public void MarkKicked() { }
    /// <summary>A zone was entered anew.</summary>
    [NotBuilt] public void ClearKicked() { }
    /// <summary>The one way back to the login form.</summary>
    [NotBuilt] public static void ReturnToLoginFromKick() { }
    /// <summary>Else the next login would go to the old zone.</summary>
    [NotBuilt] public void CloseConnectionForLogin() { }
}
