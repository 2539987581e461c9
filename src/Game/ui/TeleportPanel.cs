namespace Vantor;

/// <summary>Where to teleport.</summary>
public sealed class TeleportPanel : Panel
{
    public static TeleportPanel instance = null!;
    public static TeleportPanel? GetInstance() => instance;

    /// <param name="onfinish">Name shown, map and anchor.</param>
    [NotBuilt] public void Open(bool isTankTp, Action<string, string, string> onfinish, Action? oncancel) => oncancel?.Invoke();
    [NotBuilt] public void Close(bool isCancel) { }
}
