namespace Vantor;

/// <summary>The end of a round: burning, bleeding and healing, buffs that run out, and legend enemies that rise.</summary>
public sealed partial class BattleManager
{
    /// <summary>True for the first message of a round's end only.</summary>
    public static bool GetClearFlag()
    {
        bool clear = BigTurnEndClearFlag;
        BigTurnEndClearFlag = false;
        return clear;
    }

    /// <param name="checkBuffList">Is empty afterwards.</param>
    [NotBuilt] public void HandleCheckBuff(List<Battler> checkBuffList, Action? onfinish) => onfinish?.Invoke();
    [NotBuilt] public void CheckBuffRemove(BuffRemoveType buffRemoveType, Battler batter) { }
    [NotBuilt] public void CheckLegendLevelUp(Action? onfinish) => onfinish?.Invoke();
    /// <summary>True when the enemy has risen.</summary>
    [NotBuilt] public bool HandleLegendLevelUp(Battler legendOne) => false;
}
