namespace VantorNet;

/// <summary>What downloaded code may call of the game, and the game of it.</summary>
public static class HotfixBridge
{
    /// <summary>A short message to the player.</summary>
    [NotBuilt] public static void Tip(string text)
    {
        var box = AsidePanel.GetInstance();
        box?.Open(text, null, box.Close, true);
    }

    /// <summary>Asks downloaded code to show something; false when there is none.</summary>
    [NotBuilt] public static bool RequestUi(string kind, string? json) => false;
    /// <summary>Begins a story that was downloaded.</summary>
    [NotBuilt] public static void StartStory(string id) { }
    public static void Log(string message) => Vantor.Engine.Log.Info("[Hotfix] " + message);
    /// <summary>Downloaded code uses such an item itself.</summary>
    [NotBuilt] public static bool IsHotUseItem(string itemId) => false;
    /// <summary>False when there is nobody to use it.</summary>
    [NotBuilt] public static bool RequestUseItem(string itemId, int num) => false;
    /// <summary>It has taken the request.</summary>
    [NotBuilt] public static bool UiRequestTaken => false;
}
