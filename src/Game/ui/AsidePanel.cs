namespace Vantor;

/// <summary>The narration box.</summary>
public sealed class AsidePanel : Panel
{
    public static AsidePanel instance = null!;
    public static AsidePanel? GetInstance() => instance;

    /// <param name="onFinishAnim">When the typing ends.</param>
    /// <param name="onFinishTalk">When the player dismisses the box.</param>
    /// <param name="needtip">Shows the sign that a press goes on.</param>
    [NotBuilt] public void Open(string content, Action? onFinishAnim, Action? onFinishTalk, bool needtip) { onFinishAnim?.Invoke(); onFinishTalk?.Invoke(); }
    [NotBuilt] public void Close() { }
}
