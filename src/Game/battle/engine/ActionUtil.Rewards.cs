namespace Vantor;

/// <summary>What a won battle or a finished quest gives, one message after another.</summary>
public static partial class ActionUtil
{
    /// <summary>Raises members with enough experience, one message after another.</summary>
    [NotBuilt] public static void HandleLevelUp(Action? onfinish, bool isInBattle) => onfinish?.Invoke();
    /// <summary>The gains of one level.</summary>
    /// <param name="growAP">Empty afterwards: what has been told is taken out.</param>
    [NotBuilt] public static void HandleLevelUpMsg(Action? onfinish, int getindex, ActorProperty growAP, ActorStat actorStat, bool isInBattle) => onfinish?.Invoke();

    /// <summary>Hands out <see cref="BattleParam.getItems"/>, one message after another. What is stored already is only shown.</summary>
    [NotBuilt] public static void HandleBattleWinGetItem(Action? onfinish, int getindex, bool isInBattle) => onfinish?.Invoke();
    public static void GrantGetItem(ItemInstance itemInstance, bool isInBattle) => ItemGrant.GrantToBagOrWarehouse(itemInstance);
}
