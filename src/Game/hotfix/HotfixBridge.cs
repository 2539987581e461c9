namespace VantorNet;

/// <summary>What downloaded code may call of the game, and the game of it.</summary>
public static class HotfixBridge
{
    const int MostEvents = 32;
    static readonly Queue<string> _events = new();
    static readonly Lock _eventLock = new();

    /// <summary>Downloaded code runs.</summary>
    [NotBuilt] public static bool HasScripts => false;

    // ---- What has happened, for downloaded code: its kind, U+0001, and its values. The oldest go first ----
    public static void RequestEvent(string? kind, string? json)
    {
        if (string.IsNullOrEmpty(kind)) return;
        lock (_eventLock)
        {
            while (_events.Count >= MostEvents) _events.Dequeue();
            _events.Enqueue($"{kind}\u0001{json}");
        }
    }
    public static int EventCount { get { lock (_eventLock) return _events.Count; } }
    public static string? PeekEvent(int index) { lock (_eventLock) return _events.ElementAtOrDefault(index); }
    public static void ClearEvents() { lock (_eventLock) _events.Clear(); }

    /// <summary>A short message to the player.</summary>
    [NotBuilt] public static void Tip(string text)
    {
        // Whoever has opened the text that stands there waits for its end, and would do so for ever.
        if (AsidePanel.GetInstance() is { Entity.Shown: true })
        {
            CanvasManager.instance.StartRoutine(TipLater(text));
            return;
        }
        // Else the press that closes it would also speak to whoever stands there.
        if (GameManager.GetInstance() is { isPause: false } world)
        {
            world.isPause = true;
            world.Tell(text);
            return;
        }
        var box = AsidePanel.GetInstance();
        box?.Open(text, () => { }, box.Close, true);
    }
    static IEnumerable<Wait> TipLater(string text)
    {
        yield return Wait.Until(() => !AsidePanel.instance.Entity.Shown);
        Tip(text);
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
    /// <summary>Leaves the lottery of a vending machine to downloaded code; false when there is none.</summary>
    [NotBuilt] public static bool TryRequestLotteryDraw(int count) => false;
    /// <summary>It has taken the request.</summary>
    [NotBuilt] public static bool UiRequestTaken => false;
    /// <summary>Takes the request back.</summary>
    [NotBuilt] public static void ClearUiRequest() { }
}
