namespace Vantor;

/// <summary>Steps that many actions share.</summary>
public static class ActionUtil
{
    /// <summary>Raises members with enough experience, one message after another.</summary>
    [NotBuilt] public static void HandleLevelUp(Action? onfinish, bool isInBattle) => onfinish?.Invoke();
    /// <summary>Hands out <see cref="BattleParam.getItems"/>, one message after another. What is stored already is only shown.</summary>
    [NotBuilt] public static void HandleBattleWinGetItem(Action? onfinish, int getindex, bool isInBattle) => onfinish?.Invoke();
}
