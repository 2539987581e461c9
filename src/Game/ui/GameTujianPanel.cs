namespace Vantor;

/// <summary>The bestiary (图鉴): all enemies, items and affixes met so far.</summary>
public sealed class GameTujianPanel : Panel
{
    public static GameTujianPanel instance = null!;
    public static GameTujianPanel? GetInstance() => instance;

    public BtnAnim leftbtn = null!, rightbtn = null!, pageLeftbtn = null!, pageRightbtn = null!;
    /// <summary>The tab: 0 enemies, 1 items, 2 affixes.</summary>
    public int arrowIndex;
    /// <summary>The row on the page; -1 on an empty one.</summary>
    public int cursorIndex;
    public int pageIndex, curPageMaxCount, pageMax;
    public List<(string id, string name)> lsit = [];
    public (List<(string id, string name)> page, int pageMax, int total) pageRes = ([], 0, 0);
    /// <summary>Entries of a complete tab.</summary>
    public int tujianMax;

    [NotBuilt] public void Open() { }
    public void Close() => Entity.Hide();
    public void RefreshAll() { RefreshTop(); RefreshPage(); }
    [NotBuilt] public void RefreshTop() { }
    [NotBuilt] public void RefreshPage() { }
    [NotBuilt] public void RenderList() { }
    [NotBuilt] public void RefreshCursor() { }
    [NotBuilt] public void RenderContent() { }
    [NotBuilt] public void RenderContentEnemy(string id) { }
    [NotBuilt] public void RenderContentItem(string id) { }
    [NotBuilt] public void RenderContentAffix(string id) { }
    /// <summary>Shows the mark for one resistance.</summary>
    [NotBuilt] public void InitUserAndTarget(Entity parentTrans, int def) { }
    /// <summary>Empty when there are fewer drops.</summary>
    public string GetDropItemName(List<string>? getItemList, int index) => StringUtil.GetNameById(getItemList?.ElementAtOrDefault(index));
    public static int GetEnableIndex(int value) => value switch { >= 512 => 3, >= 256 => 2, <= -512 => 0, <= -256 => 1, _ => -100 };
}
