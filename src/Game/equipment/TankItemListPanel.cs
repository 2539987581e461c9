namespace Vantor;

/// <summary>The cargo of a tank.</summary>
public sealed class TankItemListPanel : Panel
{
    public static TankItemListPanel instance = null!;
    public static TankItemListPanel? GetInstance() => instance;

    [NotBuilt] public void Open(string tankId, int cursorIndex, int pageIndex) { }
    [NotBuilt] public void Close() { }
}
