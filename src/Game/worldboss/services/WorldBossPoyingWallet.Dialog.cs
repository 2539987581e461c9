/*
 * Leads the player through the menus for shells. Open asks for the balance, ShowBalance offers
 * what the energy state and the balance allow, and Confirm sends the chosen action through Poying.
 * After an answer or a cancel, Open starts again with a new balance.
 */
namespace Vantor;

/// <summary>Where the player buys shells, exchanges residue for them, and gives them back.</summary>
public static partial class WorldBossPoyingWallet
{
    /// <summary>For one shell.</summary>
    public const int Diamonds = 3;
    const int UsualResidue = 40, MostRefunded = 999;
    static readonly int[] Amounts = [1, 10, 100];

    /// <summary>For one shell.</summary>
    public static int ResidueCost => WorldBossOnlineServices.Current?.Energy?.ammoResidueCost is > 0 and var told ? told : UsualResidue;

    public static void Open(bool refundsOnly)
    {
        // Stays null when the question fails, and then the menu closes instead of showing a
        // balance.
        WbPoyingState? held = null;
        WorldBossMenu.Ask(async service =>
        {
            held = await service.Poying("ammo-state");
            return "";
        }, () => { if (held == null) WorldBossMenu.Close(); else ShowBalance(held, refundsOnly); });
    }

    static void ShowBalance(WbPoyingState held, bool refundsOnly)
    {
        List<(string, Action)> rows = [];
        if (!refundsOnly && WorldBossOnlineServices.Current?.Energy is { ammoUnlocked: true } energy)
        {
            // The end of the campaign takes away buying, while exchanging stays. Refunds below
            // depend on neither the unlocking nor the campaign.
            if (!energy.campaignEnded) rows.AddRange(Amounts.Select(count => ($"买{count}发：{Diamonds * count}钻", Confirm("ammo-buy", Paid, count, refundsOnly))));
            rows.Add(("残念兑换", ShowExchange));
        }
        // One shell, or as many as possible up to 999. With 1500 refundable the rows are 1 and
        // 999; with 1 the two are the same and give one row; with 0 neither passes the test.
        foreach (int count in new[] { 1, Math.Min(MostRefunded, held.refundable) }.Distinct())
            if (count > 0 && count <= held.refundable) rows.Add(($"退{count}发：返{Diamonds * count}钻", Confirm("ammo-refund", Paid, count, refundsOnly)));
        rows.Add(("返回", WorldBossMenu.Close));
        WorldBossMenu.Show($"付费{held.paid}发（可退{held.refundable}发）　残念{held.residue}发\n独立活动弹药，不占战车弹仓。\n付费弹在活动结束后7天内可退还，3钻/发。\n残念弹第二阶段结束清理，不可退钻。", rows);
    }

    /// <summary>
    /// At the usual cost of 40, ten shells are shown at 400.
    /// </summary>
    static void ShowExchange() => WorldBossMenu.Show($"残念破影弹：{ResidueCost}残念/发。",
        Amounts.Select(count => ($"换{count}发：{count * ResidueCost}残念", Confirm("ammo-exchange", Residue, count, false))).Append(("返回", () => Open(false))));

    static Action Confirm(string action, string item, int count, bool refundsOnly) => () => WorldBossMenu.Show(
        action == "ammo-refund" ? $"退还付费破影弹{count}发，返还{Diamonds * count}钻。" : $"确认{(action == "ammo-buy" ? "购买" : "兑换")}{count}发破影弹？",
        ("确认", () => WorldBossMenu.Ask(async service =>
        {
            var state = await service.Poying(action, item, count);
            // An exchange changes more than the shells, so the energy state is read anew before
            // the menu returns.
            if (action == "ammo-exchange") await service.ReadEnergy();
            return WorldBossPanel.Safe(state.message) + (state.refundDiamond > 0 ? $"\n返还钻石：{state.refundDiamond}" : "");
        }, () => Open(refundsOnly))),
        ("取消", () => Open(refundsOnly)));
}
