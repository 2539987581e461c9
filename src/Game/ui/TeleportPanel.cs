namespace Vantor;

/// <summary>Where to? The towns already reached.</summary>
public sealed class TeleportPanel : Panel
{
    public static TeleportPanel instance = null!;
    public static TeleportPanel? GetInstance() => instance;

    public BtnAnim pageleft = null!, pageright = null!;
    public (int x, int y) cursorPos, cursorMax = (3, 6);
    public int pageIndex, curPageMaxCount, pageMax;
    /// <summary>Town, map and arrival point of the choice.</summary>
    public Action<string, string, string>? onfinish;
    public Action? oncancel;
    public List<(string townId, string locId, string tpId)> lsit = [];
    /// <summary>By fax, with the tank; else through the time tunnel.</summary>
    public bool isTankTp;

    [NotBuilt] public void Open(bool isTankTp, Action<string, string, string> onfinish, Action? oncancel) => oncancel?.Invoke();
    [NotBuilt] public void Close(bool isCancel) { }
    [NotBuilt] public void RefreshPage() { }
    [NotBuilt] public void RenderListItem(Entity item, int i) { }
    [NotBuilt] public void RefreshCursor() { }
    public int GetCursorIndex() => cursorPos.x + 3 * cursorPos.y;
}
