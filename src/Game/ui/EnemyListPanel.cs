namespace Vantor;

/// <summary>An enemy that can be lured from an area.</summary>
public sealed class EnemyListItem
{
    public string enemyId = "";
    public string enemyName = "";
    public int enemyLevel;
    /// <summary>Name of the group's template.</summary>
    public string enemyGroupId = "";

    [NotBuilt] public EnemyListItem(EnemyGroupConfig config) => enemyId = config.youdiEnemyId;
}

/// <summary>Scenting (猎物的气息) only looks; luring (诱敌) picks one.</summary>
public enum EnemyLsitOpenType { Liewudeqixi, Youdi }

/// <summary>Enemies near the party, for the skills that scent and lure them. The skill list owns it.</summary>
public sealed class EnemyListPanel : Panel
{
    public BtnAnim pageleft = null!, pageright = null!;
    /// <summary>-1 on an empty page.</summary>
    public int cursorIndex;
    public int pageIndex, curPageMaxCount, pageMax;
    public EnemyLsitOpenType openType;
    public List<EnemyListItem> lsit = [];
    public (List<EnemyListItem> page, int pageMax, int total) pageRes = ([], 0, 0);
    public AreaConfig? areaConfig;
    /// <summary>Who uses the skill.</summary>
    public ActorStat? actorStat;

    [NotBuilt] public void Open(EnemyLsitOpenType openType, (List<EnemyListItem> page, int pageMax, int total) pageRes, AreaConfig areaConfig, ActorStat actorStat, int cursorIndex, int pageIndex) { }
    [NotBuilt] public void Close() => Entity.Hide();
    /// <param name="needRefresh">Asks the area for the page first.</param>
    [NotBuilt] public void RefreshPage(bool needRefresh) { }
    [NotBuilt] public void RenderListItem(Entity item, (List<EnemyListItem> page, int pageMax, int total) pageRes, int i) { }
    [NotBuilt] public void RefreshCursor() { }
    [NotBuilt] public void OnPressEnter() { }
}
