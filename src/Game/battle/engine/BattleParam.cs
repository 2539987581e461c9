namespace Vantor;

/// <summary>What the map and the battle hand each other.</summary>
public static class BattleParam
{
    /// <summary>Items still to be handed out, by item id.</summary>
    public static Dictionary<string, BattleParamGetItem> getItems = [];
}

public sealed class BattleParamGetItem
{
    public int num;
    /// <summary>Of the enemy that dropped it, for the roll of its affix.</summary>
    public int enemyLevel, enemyLegend;
    public bool isLegend;
    public string? instanceId, dropToken;
    /// <summary>The item itself, when the server has issued it.</summary>
    public ItemInstance? item;
    /// <summary>The item lies in the save already; only its message is left.</summary>
    public bool isStored;

    public BattleParamGetItem(int num) => this.num = num;
    public BattleParamGetItem(int num, bool isLegend, int enemyLevel, int enemyLegend) : this(num) =>
        (this.isLegend, this.enemyLevel, this.enemyLegend) = (isLegend, enemyLevel, enemyLegend);
}
