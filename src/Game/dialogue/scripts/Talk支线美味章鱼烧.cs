namespace Vantor;

/// <summary>The cook of the factory's canteen. Once he has eaten he makes octopus balls (章鱼烧) for whoever brings tentacles.</summary>
public sealed class Talk支线美味章鱼烧() : CollectTalk(TaskID.支线美味章鱼烧, "厨师", (Tentacle, 10))
{
    const string Tentacle = "zhangyuxu", OctopusBalls = "hf_zhangyushao";
    const string Served = "t1000", TooFew = "t2000";
    const int Price = 3;

    protected override void Offer()
    {
        Client("好想吃章鱼烧啊。");
        Hero("哪儿有章鱼烧？\n我也想吃。");
        Client("到工厂外头，\n打10根章鱼须回来，\n我做给你吃。");
        Answers(Accept("小事一桩"), Choice("算了", Leave));
        At(Accepted);
        Client("好的，\n快去快回！");
    }

    protected override void Remind()
    {
        Client("10个章鱼须\n找齐了吗？");
        Hero("快了快了...");
    }

    protected override void Report()
    {
        Hero("你要的10个\n章鱼须,\n收集完了。");
        Client("非常感谢！\n这是你的奖励！");
    }

    protected override void Thank()
    {
        Client("需要用章鱼须\n兑换章鱼烧吗？\n三比一。");
        Answers(Choice("兑换", Exchange), Choice("算了", Leave));
        At(Served);
        Client("");
        At(TooFew);
        Client("章鱼须数量不足啊。");
    }

    /// <summary>Cooks as much as the first entry of the bag gives.</summary>
    void Exchange()
    {
        if (Save.items.Find(item => item.id == Tentacle) is not { num: >= Price } tentacles) { HandleTalk(TooFew); return; }
        int portions = tentacles.num / Price;
        tentacles.num %= Price;
        Save.AfterUseItem(tentacles);
        ItemUtil.AddItemInstanceToPlayer(new(OctopusBalls, portions, false, 0, 0));
        talkDic[Served].talkText = $"来，给你{portions}份章鱼烧。";
        HandleTalk(Served);
    }
}
