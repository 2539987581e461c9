/*
 * Two menus that lead into each other: one trades residue for weapons, the other fetches or uses
 * the detector that finds more. Both are drawn from the energy the service holds, and do not open
 * while it is missing. A trade asks the server through WorldBossMenu.Do and then opens the same
 * menu again, so the balance is drawn anew.
 */
namespace Vantor;

/// <summary>Where hunters exchange what shadows have left behind, and learn how to find more of it.</summary>
public static class WorldBossActivityRewardMenu
{
    const int UsualCost = 160;

    static WbEnergy? Known => WorldBossOnlineServices.Current is { Live: true, ActivityRulesReady: true } service ? service.Energy : null;

    /// <param name="guildOnly">At the hunters' association.</param>
    public static void Exchange(bool guildOnly)
    {
        if (Known is not { } energy) return;
        if (energy.campaignEnded || !energy.preludeUnlocked)
        {
            WorldBossMenu.Show(energy.campaignEnded ? "本期兑换已结束。" : "请先向猎人协会总部提交愤怒之残念。", ("返回", WorldBossMenu.Close));
            return;
        }
        // A cost of zero or less counts as not told, and 160 is shown. The number is only for the
        // label: the request carries the weapon's id and no price.
        int cost = energy.weaponResidueCost > 0 ? energy.weaponResidueCost : UsualCost;
        List<(string, Action)> rows =
            [.. EventItem.ForResidue.Select(id => ($"{StringUtil.GetNameById(id)}：{cost}残念", (Action)(() => WorldBossMenu.Do(guildOnly ? "guild-exchange" : "exchange", () => Exchange(guildOnly), item: id))))];
        if (energy.ammoUnlocked) rows.Add(($"破影弹：{WorldBossPoyingWallet.ResidueCost}残念 或 3钻", () => WorldBossPoyingWallet.Open(refundsOnly: false)));
        rows.AddRange([("获取残念", () => AcquireResidue(null)), ("返回", WorldBossMenu.Close)]);
        WorldBossMenu.Show($"可兑换残念：{energy.material:N0}\n个人贡献用于领取档位奖励，残念用于兑换。\n残念武器永久保留，可用于普通战斗。", rows);
    }

    public static void AcquireResidue(Action? returned)
    {
        if (Known is not { } energy) return;
        // Only the bag is searched. A detector in the warehouse gives the other help text, which
        // says to take it out first.
        var detector = SaveManager.GetSavePlayer()!.items.Find(item => item is { id: EventItem.Detector, num: > 0 });
        string help = detector != null ? "残影消散后，在附近使用探测器，站到闪光点上按<key=A>，每点获得8～12残念。\n请在闪光点消失前调查。"
            : "向猎人协会总部提交愤怒之残念后，探测器直接进入包裹" + (energy.stage == 1 ? "。" : "；已存仓库的请先取出。") + "\n在消散残影附近使用探测器，站到闪光点上按<key=A>。";
        WorldBossMenu.Show($"可兑换残念：{energy.material:N0}\n{help}",
            detector != null ? ("使用残念探测器", () => Use(detector, returned)) : ("领取探测器用品", () => WorldBossMenu.Do("detector", () => AcquireResidue(returned))),
            ("残念兑换", () => Exchange(guildOnly: false)),
            ("返回", () => Leave(returned)));
    }

    static void Leave(Action? returned)
    {
        WorldBossMenu.Close();
        returned?.Invoke();
    }

    static void Use(ItemInstance detector, Action? returned)
    {
        WorldBossMenu.Close();
        // On false TryUse has not called back, so the way back is taken here; on true it has taken
        // over the callback.
        if (!WorldBossBagActions.TryUse(detector, () => Leave(returned))) Leave(returned);
    }
}
