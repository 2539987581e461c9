namespace Vantor;

/// <summary>An area of the map in which enemies attack.</summary>
public sealed class AreaConfig : Component
{
    public string areaName = "";
    /// <summary>Where areas overlap, the highest counts.</summary>
    public int sort;
    public List<AreaEnemyConfig> enemyGroupList = [];

    /// <summary>The enemies that can be lured (诱敌) here, each once. An area without rows has 0 pages.</summary>
    public (List<EnemyListItem> page, int pageMax, int total) GetEnemyListPage(int pageNum, int pageCount)
    {
        var lured = enemyGroupList.Where(row => row.IsOn).Select(row => row.enemyGroup?.Get<EnemyGroupConfig>())
            .OfType<EnemyGroupConfig>().Where(group => !string.IsNullOrEmpty(group.youdiEnemyId))
            .DistinctBy(group => group.youdiEnemyId).Select(group => new EnemyListItem(group)).ToList();
        return ([.. lured.Skip(pageNum * pageCount).Take(pageCount)], (lured.Count + pageCount - 1) / pageCount, lured.Count);
    }

    /// <summary>A group of this area that the enemy stands for.</summary>
    public string? ChooseLureGroupId(string? enemyId)
    {
        if (string.IsNullOrEmpty(enemyId)) return null;
        var rows = enemyGroupList.FindAll(row => row.enemyGroup?.Get<EnemyGroupConfig>()?.youdiEnemyId == enemyId);
        return AreaEnemyConfig.GetRandomByWeight(rows)?.enemyGroup?.Name;
    }
}

[Content]
public sealed class AreaEnemyConfig
{
    /// <summary>Chance against the other rows.</summary>
    public int weight = 1;
    public Entity? enemyGroup;
    /// <summary>The row is off while this event flag has that value. A flag that was never set is 0.</summary>
    public string hideEventId = "";
    public int hideEventValue;

    internal bool IsOn => string.IsNullOrEmpty(hideEventId) || SaveManager.GetSavePlayer() is not { } save || save.GetEventStat(hideEventId) != hideEventValue;

    /// <summary>None when all rows are off.</summary>
    public static AreaEnemyConfig? GetRandomByWeight(List<AreaEnemyConfig> rows)
    {
        var on = rows.FindAll(row => row.IsOn);
        if (on.Count == 0) return null;
        int left = Dice.Range(0, on.Sum(row => row.weight)) + 1;
        return on.Find(row => (left -= row.weight) <= 0) ?? on[0];
    }
}
