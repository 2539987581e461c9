namespace Vantor;

/// <summary>Somebody at a counter, who offers the same services to everybody.</summary>
public abstract class ServiceTalk : TalkBase
{
    public string nameNpc = "";

    protected void Say(string id, string text, string next = Leave) => Add(new(id, nameNpc, text, null, next));
    protected void Say(string id, string text, Action then) => Add(new(id, nameNpc, text, null, then));
    protected void Ask(string id, string text, params List<ChoiceItem> answers) => Add(new(id, nameNpc, text, null, answers));

    /// <summary>An answer that ends the talk, and then opens something.</summary>
    protected ChoiceItem Opening(string text, Action open) => Choice(text, () => { HandleTalk(Leave); open(); });
    /// <summary>An answer that opens a list of what one can sell, from which one comes back here.</summary>
    protected ChoiceItem OpeningToSell(string text, SellPanel list, Action open) => Opening(text, () =>
    {
        open();
        list.ask = Get<NpcControl>() is { } buyer ? buyer.OnStartTalk : null;
    });
    /// <summary>An answer that leads to a line about the next goal.</summary>
    protected ChoiceItem NextGoalAfter(string text, string id) => Choice(text, () =>
    {
        NextGoal.Send();
        HandleTalk(id);
    });
    /// <summary>An answer that nobody can serve yet. The player hears why.</summary>
    protected ChoiceItem Later(string text, string id, string excuse)
    {
        Say(id, excuse);
        return Choice(text, id);
    }
    /// <summary>The answer of somebody who wants to sell.</summary>
    protected ChoiceItem Selling(ChoiceItem sale) =>
        NpcTradeClient.GetInstance() is { Buys: true } ? sale : Later(sale.text, "t8000", "收货的人出去收货了。\n还没收回来。\n这几天只卖不收。");
    protected static List<ChoiceItem> EachTank(List<string> tankIds, Func<string, string, ChoiceItem> answer) => [.. tankIds.Select(id => answer(StringUtil.GetTankName(id), id))];

    /// <summary>Goes to a node whose text is only known now.</summary>
    protected void GoTo(string id, string text)
    {
        talkDic[id].talkText = text;
        HandleTalk(id);
    }

    /// <summary>What the person of that name has on the present map.</summary>
    protected static T Counter<T>(string person) where T : Component =>
        Scenes.ByTag("Npc").Find(npc => npc.Name == person)?.Get<T>() ?? throw new InvalidOperationException(typeof(T).Name + " not found!");

    /// <summary>The tanks that came along: those of the members, then the towed one.</summary>
    public static List<string> GetTankIds() => [.. Save.actors.Select(member => member.tankId).Append(Save.qianyinTankId).OfType<string>().Where(id => id != "")];
    /// <summary>Those of them that a workshop may change.</summary>
    protected static List<string> GetOwnTankIds() => GetTankIds().FindAll(id => Save.GetTankStatById(id) is { isRent: false });

    /// <summary>False when the price has changed since the player heard it; he must hear the new one first.</summary>
    protected static bool PriceStands(int basePrice, ref int shown)
    {
        int now = WorldBossFailureEffects.NpcServicePrice(basePrice), before = shown;
        shown = now;
        return now == before;
    }
}
