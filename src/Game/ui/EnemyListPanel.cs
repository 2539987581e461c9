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

/// <summary>Enemies near the party, for the skills that scent and lure them.</summary>
[NotBuilt]
public sealed class EnemyListPanel : Panel;
