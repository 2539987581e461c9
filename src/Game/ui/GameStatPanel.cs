namespace Vantor;

/// <summary>What the player has done, and who is still wanted.</summary>
public sealed class GameStatPanel : Panel
{
    public static GameStatPanel instance = null!;
    public static GameStatPanel? GetInstance() => instance;

    public BtnAnim leftbtn = null!, rightbtn = null!, pageLeftbtn = null!, pageRightbtn = null!;
    /// <summary>The tab: 0 statistics, 1 bounties.</summary>
    public int arrowIndex;
    public int cursorIndex, pageIndex, curPageMaxCount, pageMax;
    public List<(string first, string? second, string third)> lsit = [];
    public (List<(string first, string? second, string third)> page, int pageMax) pageRes = ([], 0);

    [NotBuilt] public void Open(int cursorIndex) { }
    public void Close() => Entity.Hide();
    public void RefreshAll() { RefreshTop(); RefreshPage(); }
    [NotBuilt] public void RefreshTop() { }
    [NotBuilt] public void RefreshPage() { }
    [NotBuilt] public void RenderList() { }
}
