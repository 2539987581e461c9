namespace Vantor;

/// <summary>A young woman whose boyfriend has a cold. Herbs for it grow in the volcano.</summary>
public sealed class Talk感冒的男朋友() : CollectTalk(TaskID.支线感冒的男朋友, "女子", ("huoshangen", 5))
{
    protected override void Offer()
    {
        Client("唉……\n这可怎么办。");
        Hero("怎么了？");
        Client("你还是个孩子，\n说了你也不懂。");
        Hero("？？？");
        Client("等等，\n你是机械师家那个，\n天天嚷着要当猎人的？");
        Hero("正是！");
        Client("那你也许能接我的委托。\n猎人不就干这个的。");
        Hero("那必须的！");
        Client("我男朋友感冒了。\n南边火山的洞里，\n长着一种草药。");
        Client("叫火山根。\n替我采5个回来。\n四个不够，他喝得多。");
        Answers(Accept("小事一桩"), Choice("我爸叫我回家吃饭", Leave));
        At(Accepted);
        Client("好的，\n那就拜托你啦，\n小勇士。");
    }

    protected override void Remind()
    {
        Client("5个火山根\n找齐了吗，\n小勇士？");
        Hero("一切尽在计划当中...");
    }

    protected override void Report()
    {
        Hero("你要的5个火山根,\n收集完了。");
        Client("太好了！\n水我烧了三天了。\n谢谢你，小勇士！");
    }

    protected override void Thank() => Client("谢谢你，\n小勇士。");

    protected override void HandIn()
    {
        base.HandIn();
        // From now on he is up when one looks in on him.
        Save.UpdateEventStat("ganmaohaole", 1);
    }
}
