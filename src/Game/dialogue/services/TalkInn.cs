/*
 * Asks the price of a night, takes the gold and puts the party to bed. The price is worked out
 * when the talk begins and compared again at the yes and after the good-night line, since it may
 * change while the player reads.
 */
namespace Vantor;

/// <summary>The innkeeper: a night's sleep for the party.</summary>
public sealed class TalkInn : ServiceTalk
{
    /// <summary>Where the hero has a bed of his own.</summary>
    const string AtHome = "砂原旅馆";

    NpcInn npcInn = null!;
    /// <summary>With the town's prices, and as the player heard it.</summary>
    int baseInnGold, npcInnGold;

    public TalkInn() => nameNpc = "旅馆老板";

    string Question => $"欢迎光临！\n住一晚需要{npcInnGold}G，\n需要住店吗？";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        npcInn = Counter<NpcInn>("InnBoss");
        baseInnGold = MathUtil.RoundInt(World.GetActiveTownConsumeRate() * npcInn.gold);
        npcInnGold = WorldBossFailureEffects.NpcServicePrice(baseInnGold);

        Ask("t0001", Question, Choice("是的！", () => IfPriceStands(() => HandleTalk(Save.gold < npcInnGold ? "t1000" : "t2000"))), Choice("没事！", Leave));
        Say("t1000", "贵客你好，\n你的钱不够哦！", World.activeGameSceneId == AtHome ? "t1001" : Leave);
        Say("t1001", "你姐那张床不要钱。\n我找她谈过涨价，\n没谈成。");
        // If the price has changed by now, the talk returns to t0001, where the next yes also
        // tests the gold against the new price.
        Say("t2000", "好的！\n祝你做个好梦！", () => IfPriceStands(Sleep));
        return startId;
    }

    void IfPriceStands(Action then) { if (PriceStands(baseInnGold, ref npcInnGold)) then(); else GoTo("t0001", Question); }

    void Sleep()
    {
        Save.gold -= npcInnGold;
        Save.restMoney += npcInnGold;
        // Both are read before the talk ends, so the sleep does not depend on npcInn afterwards.
        var (place, bed) = (npcInn.locId, npcInn.tpId);
        HandleTalk(Leave);
        World.SleepInBed(place, bed);
    }
}
