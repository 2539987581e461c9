namespace Vantor;

/// <summary>The mission in the tower (光环大楼).</summary>
public static class GuanghuanTowerMission
{
    /// <summary>The charge: the party holds one at most, and never loses it.</summary>
    public static bool IsProtectedItem(string? itemId) => itemId == "ghl_c4";
    /// <summary>A step of the mission that a story asks for.</summary>
    [NotBuilt] public static void RunAction(string id) { }
}
