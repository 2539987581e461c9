namespace Vantor;

/// <summary>An area of the map in which enemies attack.</summary>
public sealed class AreaConfig : Component
{
    public string areaName = "";
    /// <summary>Where areas overlap, the highest counts.</summary>
    public int sort;
    public List<AreaEnemyConfig> enemyGroupList = [];

    /// <summary>The enemies that can be lured (诱敌) here, each once.</summary>
    [NotBuilt] public (List<EnemyListItem> page, int pageMax, int total) GetEnemyListPage(int pageNum, int pageCount) => ([], 0, 0);
    /// <summary>A group of this area that the enemy stands for.</summary>
    [NotBuilt] public string? ChooseLureGroupId(string? enemyId) => null;
}

[Content]
public sealed class AreaEnemyConfig
{
    /// <summary>Chance against the other rows.</summary>
    public int weight = 1;
    public Entity? enemyGroup;
    /// <summary>The row is off while this event flag has that value.</summary>
    public string hideEventId = "";
    public int hideEventValue;

    /// <summary>None when all rows are off.</summary>
    [NotBuilt] public static AreaEnemyConfig? GetRandomByWeight(List<AreaEnemyConfig> rows) => null;
}
