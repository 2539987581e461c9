namespace Vantor;

/// <summary>The main menu: two columns of four entries.</summary>
public sealed class MenuPanel : Panel
{
    public static MenuPanel instance = null!;
    public static MenuPanel? GetInstance() => instance;

    [NotBuilt] public void Open((int column, int row) pos) { }
    [NotBuilt] public void Close() { }
    /// <summary>Opens the entry at once.</summary>
    [NotBuilt] public void OnDirectlyToUI((int column, int row) pos) { }
}
