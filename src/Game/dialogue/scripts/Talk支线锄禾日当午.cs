namespace Vantor;

/// <summary>A farmer at the radish field gives his reading glass to whoever loosens the soil for him.</summary>
public sealed class Talk支线锄禾日当午() : CollectTalk(TaskID.支线锄禾日当午, "大叔")
{
    public const int Plots = 12;

    protected override void Offer()
    {
        Client("喂，过来过来！\n我这儿有样好东西，\n看不看？");
        Hero("什么好东西？");
        Client("（大叔摊开手，\n手心里是一块镜片。）");
        Hero("这不是您的老花镜吗？");
        Client("什么老花镜，\n这是宝贝！\n要不要？");
        Hero("当然要。\n怎么才能给我？");
        Client("把前头那块萝卜地，\n土给我松一遍，\n宝贝就是你的。");
        Answers(Accept("没问题！"), Choice("算了", Leave));
        At(Accepted);
        Client("哈哈，\n可不能反悔哦。");
    }

    /// <summary>Plots that were loosened before he asked count too.</summary>
    protected override bool IsReady => Save.GetEventStat(Event_Wadi.Loosened) >= Plots;

    protected override void Remind()
    {
        Client("行不行啊，\n没累着吧！");
        Hero("休息一下，\n马上就搞定了");
    }

    protected override void Report()
    {
        Hero($"{Plots}块土\n我全部松完了。");
        Client("不错，不错\n来把宝贝收好了。");
    }

    /// <summary>The quest stays open until the treasure has arrived.</summary>
    protected override void HandIn() => ItemUtil.AddItem("jingpian_baoshi", isGiven => { if (isGiven) base.HandIn(); else HandleTalk(Leave); });

    protected override void Thank()
    {
        Client("还想松土？\n可没有宝贝了。");
        Hero("不了。\n我家着火了，\n得回去看看。");
    }
}
