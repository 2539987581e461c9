/*
 * Hands out what hunters earn in the event: prizes for contribution, weapons for residue,
 * supplies, the merchant's goods, and effects and titles to wear. Requests go through energy.Act
 * with a function that checks, changes the records and returns the text for the player, or throws
 * a Refusal. Goods leave by mail or go into the bag of EventCourse, from which Open turns them
 * into rights or a skin. Change loads and stores those rights, and Fit and Wear decide where an
 * effect or title is shown.
 */
using VantorNet.WorldBoss;
using Ask = Vantor.Server.EnergyArea.ActionReq;

namespace Vantor.Server;

/// <summary>What hunters get for energy and residue, and what of it they wear.</summary>
sealed class PrizeArea(Zone zone, EventCourse course, StoryArea stories, EnergyArea energy, MailArea mail, Wallet wallet, SkinArea skins)
{
    const string Medicine = "qiangtiyao";
    const int GoldTier = 0, FactorTier = 1, CarTier = 2, EffectTier = 3, TitleTier = 4;

    [Op(104, "claim")]
    public WbTestReceipt Claim(Player player, Ask ask) => energy.Act(player, ask, now =>
    {
        var hunt = energy.Of(now, player.Account);
        // Must come before the shift and the table lookup: a shift by 32 would wrap round to tier
        // 0, and the table has only five entries.
        if (ask.tier < 0 || ask.tier >= EventNumbers.Tiers.Length) throw new Refusal("没有这档奖励。");
        // One bit for each tier, and the shift binds tighter than the &. Tier 2 is bit 4, so a
        // claimed of 5 means tiers 0 and 2 are taken.
        if ((hunt.claimed & 1 << ask.tier) != 0) throw new Refusal("这档奖励已经领取。");
        if (hunt.contribution < EventNumbers.Tiers[ask.tier]) throw new Refusal("个人贡献尚未达到这档。");
        string title = EventNumbers.TierNames[ask.tier];
        switch (ask.tier)
        {
            case GoldTier: mail.Post(player.Account, new() { title = title, gold = EventNumbers.TierGold[GoldTier] }); break;
            case FactorTier: mail.Post(player.Account, new() { title = title, legend = EventNumbers.TierFactors }); break;
            // The game parks it beside the player as soon as it hears that the prize is claimed.
            case CarTier: break;
            // With an effect named, it is unlocked at once; otherwise the next case puts a choice
            // into the bag, to be redeemed through Open. An unknown effect throws here, before the
            // tier is marked, so it can still be claimed.
            case EffectTier when ask.itemId != "": Choose(player.Account, ask.itemId); break;
            case EffectTier: course.Give(player.Account, EventItem.EffectChoice, 1); break;
            case TitleTier: course.Give(player.Account, EventItem.Fisher, 1); break;
        }
        // Marked only after the prize is given, so a refusal above does not use up the tier.
        hunt.claimed |= 1 << ask.tier;
        energy.Put(now, player.Account, hunt);
        return ask.tier switch { <= FactorTier => "奖励已发到邮箱，请领取。", CarTier => "阿灰汽车停在你身边了。", _ => "奖励已放入包裹。" };
    });

    // ---- Residue ----

    [Op(104, "exchange")] [Op(104, "guild-exchange")]
    public WbTestReceipt Exchange(Player player, Ask ask) => energy.Act(player, ask, now =>
    {
        if (!EventItem.ForResidue.Contains(ask.itemId)) throw new Refusal("没有这件商品。");
        // Stands between the check and the mail: an unknown item costs no residue, and a refusal
        // while paying sends no weapon.
        energy.Spend(now, player.Account, EventNumbers.WeaponResidue);
        Send(player.Account, "残念兑换", ask.itemId);
        return "兑换成功，武器已发到邮箱。";
    });

    void Send(long account, string title, string item) =>
        mail.Post(account, new() { title = title, items = [WireJson.Write(new ItemInstance(item, 1, false, 0, 0) { instanceId = EquipmentIds.Next() })] });

    [Op(104, "detector")]
    public WbTestReceipt Detector(Player player, Ask ask) => energy.Act(player, ask, now => Supply(now, player.Account, _ => { }, EventItem.Detector));

    [Op(104, "phase2-intro")]
    public WbTestReceipt Introduce(Player player, Ask ask) => energy.Act(player, ask, now =>
        Supply(now, player.Account, story => story.isIntroduced = true, EventItem.Detector, EventItem.Collector, EventItem.Intel, EventItem.Wanted));

    /// <summary>
    /// Shared by Detector and Introduce. Works only once the story is unlocked, and may be called
    /// again without harm to the answer: the text tells whether something was new.
    /// </summary>
    string Supply(EventCourse.Event now, long account, Action<StoryArea.Story> change, params string[] things)
    {
        var story = stories.Of(now, account);
        if (!story.IsUnlocked) throw new Refusal("请先向猎人协会总部提交愤怒之残念。");
        // Has to be worked out before Hold changes what is held. Whoever has only the detector
        // still counts as new for the introduction, because three of its four things are missing.
        bool isNew = things.Except(story.held).Any();
        // Runs even when nothing is new, so the introduction is noted for somebody who already
        // holds it all.
        change(story);
        if (isNew) stories.Hold(story, things);
        stories.Put(now, account, story);
        return isNew ? "讨伐用品已放入包裹。" : "讨伐用品已经领过了。";
    }

    // ---- The merchant ----

    /// <summary>The game takes the gold for the horn by itself.</summary>
    [Op(104, "buy")]
    public WbTestReceipt Buy(Player player, Ask ask) => energy.Act(player, ask, _ =>
    {
        var stock = energy.StockOf(player.Account);
        if (ask.itemId == Medicine && stock.medicines > 0)
        {
            // Charged before the stock goes down: if the charge throws, the day's stock stays as
            // it was stored and no mail goes out.
            wallet.Charge(player.Account, EventNumbers.MedicinePrice);
            stock.medicines--;
        }
        else if (ask.itemId == EventItem.Horn && stock.horns > 0) stock.horns--;
        else throw new Refusal("今天已经卖完了。");
        zone.Store.Put(player.Account, stock);
        if (ask.itemId == EventItem.Horn) mail.Post(player.Account, new() { title = "云游商人", items = [WireJson.Write(StoryArea.NewHorn())] });
        else mail.Post(player.Account, new() { title = "云游商人", items = [WireJson.Write(new ItemInstance(Medicine, 1, false, 0, 0))] });
        return "购买成功，商品已发到邮箱。";
    });

    // ---- Effects and titles ----

    [Op(104, "open-reward")]
    public WbTestReceipt Open(Player player, Ask ask) => energy.Act(player, ask, _ =>
    {
        // The bag holds other things too, such as chests, so the kind is checked as well as the
        // count. Here shadowKey carries the id of the thing to open.
        if (ask.shadowKey is not (EventItem.EffectChoice or EventItem.Fisher or EventItem.FinalHit or EventItem.Card or EventItem.Skin) || course.BagOf(player.Account).things.GetValueOrDefault(ask.shadowKey) < 1) throw new Refusal("未持有这件奖励。");
        if (ask.shadowKey == EventItem.EffectChoice) Choose(player.Account, ask.itemId);
        else if (ask.shadowKey == EventItem.Skin) skins.Give(player.Account, "crimson", star: 1);
        else Change(player.Account, rights => rights.owned = [.. rights.owned.Union([ask.shadowKey])]);
        // Taken away last: a refused choice of effect throws before this, and the player keeps the
        // thing.
        course.Give(player.Account, ask.shadowKey, -1);
        return ask.shadowKey == EventItem.Skin ? "皮肤放进皮肤仓库了。" : "奖励已解锁。";
    });

    /// <summary>
    /// An account has one effect at a time. A new one replaces the old and also resets the weapon,
    /// so it has to be fitted again with Fit.
    /// </summary>
    void Choose(long account, string effect)
    {
        if (WorldBossAttackEffect.Of(effect) == null) throw new Refusal("请选择一种攻击特效。");
        Change(account, rights => (rights.effect, rights.weapon) = (effect, ""));
    }

    [Op(104, "effect-equip")] [Op(104, "effect-unequip")]
    public WbTestReceipt Fit(Player player, Ask ask) => energy.Act(player, ask, _ =>
    {
        // The effect asked for must be the one the account has, for taking off as well as for
        // putting on. The throw leaves Change before it stores.
        Change(player.Account, rights => rights.weapon = rights.effect != "" && rights.effect == ask.itemId ? ask.shadowKey : throw new Refusal("尚未获得这种攻击特效。"));
        return ask.shadowKey == "" ? "已卸下攻击特效。" : "已装备攻击特效。";
    });

    [Op(104, "title-equip")] [Op(104, "title-unequip")]
    public WbTestReceipt WearFisher(Player player, Ask ask) => Wear(player, ask, EventItem.Fisher);

    [Op(104, "final-title-equip")] [Op(104, "final-title-unequip")]
    public WbTestReceipt WearFinalHit(Player player, Ask ask) => Wear(player, ask, EventItem.FinalHit);

    [Op(104, "disaster-title-equip")] [Op(104, "disaster-title-unequip")]
    public WbTestReceipt WearReunion(Player player, Ask ask) => Wear(player, ask, EventItem.Disaster);

    /// <summary>Nobody wears two at once.</summary>
    WbTestReceipt Wear(Player player, Ask ask, string title) => energy.Act(player, ask, _ =>
    {
        Change(player.Account, rights =>
        {
            if (!energy.Owns(player.Account, title)) throw new Refusal("尚未获得这个称号。");
            // Clears the title's old place and whatever title held the new one: if Fisher sits on
            // a key and FinalHit is put on the same key, Fisher goes. The keys are copied first
            // because the loop removes from the dictionary it reads.
            foreach (string other in rights.worn.Keys.Where(other => other == title || rights.worn[other] == ask.shadowKey).ToArray()) rights.worn.Remove(other);
            if (ask.shadowKey != "") rights.worn[title] = ask.shadowKey;
        });
        // Others see it with his name.
        zone.Rename(player, player.Name);
        return ask.shadowKey == "" ? "已卸下称号。" : "已装备称号。";
    });

    /// <summary>
    /// Loads, changes and stores in one go. If the given function throws, the store is not reached,
    /// and the checks inside Fit and Wear rely on that.
    /// </summary>
    void Change(long account, Action<EnergyArea.Rights> change)
    {
        var rights = energy.RightsOf(account);
        change(rights);
        zone.Store.Put(account, rights);
    }
}
