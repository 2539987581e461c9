namespace Vantor;

/// <summary>Steps of cutscenes.</summary>
public sealed class StoryHelper : Component
{
    public static StoryHelper instance = null!;
    public static StoryHelper? GetInstance() => instance;

    /// <summary>A cutscene runs; the main menu stays closed.</summary>
    public bool isStorying;

    protected override void Created() => instance = this;

    /// <summary>Game time.</summary>
    [NotBuilt] public static void Wait(float seconds, Action? onfinish) => onfinish?.Invoke();
}
