namespace Vantor;

/// <summary>A white flash over the whole map.</summary>
public sealed class FlashPanel : Component
{
    public static FlashPanel instance = null!;
    public static FlashPanel? GetInstance() => instance;

    /// <summary>Seconds that it still shows.</summary>
    public float timer;

    [NotBuilt] public void OnFlash() { }
}
