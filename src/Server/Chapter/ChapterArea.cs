/*
 * Keeps an account's progress through the chapter and hands out what its actions bring. Beaten
 * turns fallen enemies into kill flags, Act has Rule name the flag it needs before it sets its
 * own, and Show and Act both answer through Tell. Beaten and Act load a Progress with Of, change
 * it and store it again with Keep; a refusal in Act comes before Keep, so it leaves nothing
 * behind.
 */
namespace Vantor.Server;

/// <summary>The Solan chapter: who is beaten, what is opened and claimed. Each play-through begins anew.</summary>
sealed class ChapterArea(Zone zone, SaveArea saves, Wallet wallet)
{
    static readonly string[] Bosses = ["varu", "crocodile", "mystery"];

    sealed class Progress
    {
        public Dictionary<string, int> flags = [];
        /// <summary>What an action has brought. Asked again, it brings the same pieces, which the game takes once.</summary>
        public Dictionary<string, List<SolanChapterReward>> given = [];
        public bool Is(string flag) => flags.GetValueOrDefault(flag) > 0;
    }

    /// <summary>
    /// An account without a save counts as play-through 0. Progress of an earlier number stays
    /// stored under that number and is not read.
    /// </summary>
    string PlayThrough(long account) => $"{saves.Of(account)?.playThrough ?? 0}";
    Progress Of(long account) => zone.Store.Get<Progress>(account, PlayThrough(account)) ?? new();
    void Keep(long account, Progress progress) => zone.Store.Put(account, progress, PlayThrough(account));

    /// <summary>After a battle, with the ids of all who fell in it.</summary>
    public void Beaten(long account, IEnumerable<string> enemies)
    {
        // RunArea splits "id@level" at both signs, so levels arrive here among the ids. Whatever
        // has no boss key gives null, and OfType drops it.
        string[] bosses = [.. enemies.Select(SolanChapterContent.BossKeyForEnemy).OfType<string>()];
        if (bosses.Length == 0) return;
        var progress = Of(account);
        foreach (string boss in bosses) progress.flags["kill:" + boss] = 1;
        Keep(account, progress);
    }

    [Op(2601)]
    public SolanChapterStateDto Show(Player player) => Tell(Of(player.Account));

    static SolanChapterStateDto Tell(Progress progress) => new() { flags = progress.flags, canChallenge = Bosses.ToDictionary(boss => boss, boss => !progress.Is("kill:" + boss)) };

    [Op(2602)]
    public SolanChapterStateDto Act(Player player, SolanChapterActionDto ask)
    {
        var progress = Of(player.Account);
        // Only the flag falls. The pump can be started again, which passes Rule as at first and
        // brings nothing.
        if (ask.action == "pump-off") progress.flags["pump"] = 0;
        else
        {
            var (needs, brings) = Rule(ask.action);
            if (needs != "" && !progress.Is(needs)) throw new Refusal("还没到时候");
            // A repeat skips this block and gets the stored pieces, with their old instance ids.
            // The bounty's diamonds go to the wallet here and do not show among the rewards.
            if (!progress.Is(ask.action))
            {
                progress.given[ask.action] = [.. brings.Select(Issue)];
                if (ask.action == "bounty-claim") wallet.Give(player.Account, SolanChapterContent.Definition.mysteryBountyDiamonds);
            }
            progress.flags[ask.action] = 1;
        }
        Keep(player.Account, progress);
        var answer = Tell(progress);
        answer.rewards = progress.given.GetValueOrDefault(ask.action) ?? [];
        if (ask.action == SolanChapterClient.CarClaim) answer.tankId = SolanChapterClient.Car;
        return answer;
    }

    /// <summary>What must have happened before, and the items that come of it.</summary>
    static (string Needs, string[] Brings) Rule(string action) => action switch
    {
        "henchman-1" or "henchman-2" or "henchman-3" or "pump" or "car-request" => ("", []),
        SolanChapterClient.CarClaim => ("kill:crocodile", SolanChapterClient.CarParts),
        "chest-6" => ("", ["solan_glasses"]),
        "chest-8" => ("", ["solan_iron_boots"]),
        "bounty-claim" => ("kill:mystery", []),
        _ => throw new Refusal("没有这样的事"),
    };

    /// <summary>
    /// Plain items need just a number; equipment gets its affix, instance id and token here, before
    /// Act stores it.
    /// </summary>
    static SolanChapterReward Issue(string item) => !ItemUtil.IsEquipId(item) ? new() { itemId = item, num = 1 } : new()
    {
        itemId = item, num = 1, star = 1, affixId = DataUtil.GetRandomAffixId(DataUtil.itemDataDic[item].itemType)!,
        instanceId = EquipmentIds.Next(), dropToken = Guid.NewGuid().ToString("N"),
    };
}
