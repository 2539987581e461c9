using VantorNet.WorldBoss;

namespace Vantor;

/// <summary>Vending machines also give out skins, where there are any.</summary>
public static class VehicleSkinLotteryAccess
{
    /// <summary>False when there are none, or the player wants the machine's own goods. Else it has taken over, and tells when it is done.</summary>
    /// <param name="ownGoods">Opens these.</param>
    public static bool TryOpen(Action? finished, Action ownGoods)
    {
        if (!WorldBossVehicleSkins.Enabled) return false;
        AsidePanel.instance.OpenImmediate("要看哪一台？");
        ChoicePanel.instance.Open([
            .. WorldBossSkinLotteryPanel.Pools.Select(pool => Answer(WorldBossVehicleSkins.SkinName(pool), () => WorldBossSkinLotteryPanel.Open(pool, finished))),
            Answer("自动售货机", ownGoods),
            Answer("离开", finished),
        ], 0);
        return true;

        static ChoiceItem Answer(string text, Action? then) => new(text, () =>
        {
            ChoicePanel.instance.Close();
            AsidePanel.instance.Close();
            then?.Invoke();
        });
    }
}
