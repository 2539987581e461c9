/*
 * Runs the skin lottery: one operation shows an account's standing in a pool, the other draws once
 * or ten times. A draw goes through the store's Once under its request id, so a repeat gets the
 * stored prizes. The first time, it checks the request, charges the wallet, picks each prize,
 * stores the counters and mails what is not a card. Skins go straight to SkinArea. The free draws
 * of the day and the diamonds paid per pool are kept for each account, and each answer carries
 * them as they stand after the draw.
 */
using VantorNet.WorldBoss;

namespace Vantor.Server;

/// <summary>The lottery for skins. What a draw costs and what it brings is one: both happen, or neither.</summary>
sealed class LotteryArea(Zone zone, SkinArea skins, Wallet wallet, MailArea mail)
{
    const string Policy = "1";
    const int PolicyChanged = 1592, OneDraw = 35, TenDraws = 315, SureAfter = 1980, FreeADay = 1;

    /// <summary>Chances in tenths of a percent. A prize with stars is a card, and one without a family is of the pool's own.</summary>
    readonly record struct Prize(string Tier, int Chance, string Family = "", int Star = 0, string Item = "", int Count = 0, long Gold = 0, long Factors = 0, long Diamonds = 0);
    /// <summary>
    /// The chances add up to 1000, and have to, because the percentages shown to players are each
    /// chance divided by ten. The first entry must stay the highest prize: the promise hands it out
    /// and the paid counter is reset by it.
    /// </summary>
    static readonly Prize[] Prizes =
    [
        new("特赏", 15, Star: 3), new("大赏", 30, Family: "no6", Star: 2), new("一赏", 80, Star: 1), new("二赏", 200, Item: "tjs_0001", Count: 2),
        new("三赏", 150, Factors: 100), new("四赏", 125, Diamonds: 10), new("五赏", 400, Gold: 10_000),
    ];

    sealed class Drawn
    {
        /// <summary>The day of the last free draw.</summary>
        public string freeOn = "";
        /// <summary>
        /// Free draws used on that day, not those left.
        /// </summary>
        public int free;
        /// <summary>Diamonds for each pool since its highest prize.</summary>
        public Dictionary<string, int> paid = [];
    }

    /// <summary>
    /// A new day resets the free count in the object returned here, but nothing is stored. DrawNow
    /// stores it after a draw, so just looking writes nothing.
    /// </summary>
    Drawn Of(long account)
    {
        var drawn = zone.Store.Get<Drawn>(account) ?? new();
        string today = GameDay.Today;
        if (drawn.freeOn != today) (drawn.freeOn, drawn.free) = (today, 0);
        return drawn;
    }

    [Op(151, "lottery-query")]
    public WbSkinLotteryState Show(Player player, WbSkinLotteryReq ask) => State(player.Account, Known(ask.pool));

    /// <summary>Asked again, the same prizes, and nothing is charged.</summary>
    [Op(151, "lottery-draw")]
    public WbSkinLotteryState Draw(Player player, WbSkinLotteryReq ask)
    {
        // Set inside the callback, so it stays false when Once answers from an earlier request.
        bool isFirst = false;
        var answer = zone.Store.Once(player.Account, ask.reqId, () =>
        {
            isFirst = true;
            return DrawNow(player.Account, ask);
        });
        if (isFirst) return answer;
        // The standing is fresh, while prizes and cost come from the stored answer. The pool is
        // the stored one too, whatever the repeated request names.
        var now = State(player.Account, answer.pool!);
        (now.replay, now.reqId, now.costDiamond, now.results) = (true, answer.reqId, answer.costDiamond, answer.results);
        return now;
    }

    WbSkinLotteryState DrawNow(long account, WbSkinLotteryReq ask)
    {
        string pool = Known(ask.pool);
        if (ask.policyVersion != Policy) throw new Refusal("奖池规则变了，请重新打开", PolicyChanged);
        // A free draw is a single one: no payment together with a count of ten is refused.
        if (ask.count is not (1 or 10) || ask.pay is not (0 or 1) || ask is { pay: 0, count: not 1 }) throw new Refusal("不能这样抽奖");
        var drawn = Of(account);
        int cost = ask.pay == 0 ? 0 : ask.count == 1 ? OneDraw : TenDraws;
        // The count goes up while it is compared: the first free draw sees 0 and passes, the
        // second sees 1 and is refused. Paid draws never reach the increment, and a refusal leaves
        // before anything is stored.
        if (ask.pay == 0 && drawn.free++ >= FreeADay) throw new Refusal("今天的免费抽奖已经用过了");
        wallet.Charge(account, cost);

        var results = new WbSkinLotteryResult[ask.count];
        for (int i = 0; i < ask.count; i++)
        {
            // Splits the price into whole diamonds without losing any: 315 over ten draws gives
            // 31, 32, 31, 32 and so on, which add up to 315 again. The paid sum is read anew in
            // each round because the round before has changed it.
            int charge = cost * (i + 1) / ask.count - cost * i / ask.count, paid = drawn.paid.GetValueOrDefault(pool);
            // The machine promises the prize for so many diamonds, so the draw that reaches them brings it.
            bool isSure = paid + charge >= SureAfter;
            var prize = isSure ? Prizes[0] : Pick();
            // The highest prize resets the count whether it came by promise or by luck, and
            // diamonds beyond the limit are not carried over. At 1950 paid, a draw of 35 reaches
            // 1985, brings the prize and leaves 0.
            drawn.paid[pool] = prize == Prizes[0] ? 0 : paid + charge;
            results[i] = Give(account, pool, prize);
            (results[i].charge, results[i].guaranteed) = (charge, isSure);
        }
        zone.Store.Put(account, drawn);
        Post(account, results);

        // Built after the charge and the Put, since State reads the wallet and the counters again.
        var state = State(account, pool);
        (state.reqId, state.costDiamond, state.results) = (ask.reqId, cost, results);
        return state;
    }

    static Prize Pick()
    {
        int dice = Dice.Range(0, Prizes.Sum(prize => prize.Chance));
        // Walks down the table, taking each chance off the dice until it drops below zero. A 44
        // leaves 29 after the first prize and -1 after the second, so the second is drawn. The
        // dice must stay below the sum, or First finds nothing and throws.
        return Prizes.First(prize => (dice -= prize.Chance) < 0);
    }

    /// <summary>
    /// For a prize without stars this only describes it, and Post delivers it later. A card is
    /// stored here at once.
    /// </summary>
    WbSkinLotteryResult Give(long account, string pool, Prize prize)
    {
        var result = new WbSkinLotteryResult
        {
            tier = prize.Tier, name = NameOf(pool, prize), itemId = prize.Item, num = prize.Count, gold = prize.Gold, legend = prize.Factors, diamond = prize.Diamonds,
        };
        if (prize.Star == 0) return result;
        var skin = skins.Give(account, FamilyOf(pool, prize), prize.Star);
        (result.skinId, result.family, result.num) = (skin.id, skin.family, 1);
        return result;
    }

    /// <summary>Cards are with the account already; the rest comes in one letter.</summary>
    void Post(long account, WbSkinLotteryResult[] results)
    {
        // Only cards have a family in their result, so a draw of nothing but cards sends no
        // letter. Otherwise equal items are put together: two prizes of two pieces become one
        // stack of four.
        if (Array.TrueForAll(results, result => result.family is { Length: > 0 })) return;
        mail.Post(account, new()
        {
            title = "抽奖奖品", gold = results.Sum(result => result.gold), legend = results.Sum(result => result.legend), diamond = results.Sum(result => result.diamond),
            items = [.. results.Where(result => result.itemId is { Length: > 0 }).GroupBy(result => result.itemId!)
                .Select(same => WireJson.Write(new ItemInstance(same.Key, same.Sum(result => result.num), false, 0, 0)))],
        });
    }

    /// <summary>
    /// The odds on show come from the same table that Pick uses, so a change there reaches both.
    /// </summary>
    WbSkinLotteryState State(long account, string pool)
    {
        var drawn = Of(account);
        return new()
        {
            ok = true, enabled = true, version = 1, ownerZone = Zone.Number, ownerAccountId = account, pool = pool, policyVersion = Policy,
            freeLeft = Math.Max(0, FreeADay - drawn.free), paidSinceTop = drawn.paid.GetValueOrDefault(pool), pityDiamond = SureAfter, price1 = OneDraw, price10 = TenDraws,
            diamond = wallet.Of(account), baseTopPercent = Prizes[0].Chance / 10.0, publicity = string.Join('\n', Prizes.Select(prize => $"{prize.Tier}  {NameOf(pool, prize)}  {prize.Chance / 10.0:0.#}%")),
            inventory = skins.All(account),
        };
    }

    /// <summary>
    /// Refuses unknown names before they can become a key in the paid counters.
    /// </summary>
    static string Known(string pool) => pool is "crimson" or "thunder" or "desert" ? pool : throw new Refusal("没有这个奖池");
    static string FamilyOf(string pool, Prize prize) => prize.Family == "" ? pool : prize.Family;
    /// <summary>
    /// The first kind of prize that is set gives the name, and diamonds are what remains when no
    /// other is.
    /// </summary>
    static string NameOf(string pool, Prize prize) =>
        prize.Star > 0 ? WorldBossVehicleSkins.Label(new() { family = FamilyOf(pool, prize), star = prize.Star })
        : prize.Item != "" ? $"{StringUtil.GetNameById(prize.Item)}×{prize.Count}"
        : prize.Gold > 0 ? $"{prize.Gold}G" : prize.Factors > 0 ? $"传说因子×{prize.Factors}" : $"钻石×{prize.Diamonds}";
}
