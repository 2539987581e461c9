namespace Vantor;

/// <summary>The teacher of 苇泊 wants to show the children what lives outside, without anybody going there.</summary>
public sealed class Talk支线勤劳的标本() : CollectTalk(TaskID.支线勤劳的标本, "老师", ("fengchi", 5), ("fengzhen", 5))
{
    protected override void Offer()
    {
        Client("怎么办……\n备课资料还没凑齐。");
        Hero("什么备课资料？");
        Client("学校要上公开课，\n《认识危险的世界》。\n下周就上。");
        Hero("这还需要认识吗？");
        Client("孩子们在镇里很安全，\n没见过外头。\n见过的都不来上课了。");
        Client("所以我想用标本讲。\n看得见，摸得着，\n不追人。");
        Client("请猎人帮我到野外，\n找5个蜂翅和5个蜂针。\n不要会动的。");
        Answers(Accept("没问题"), Choice("算了", Leave));
        At(Accepted);
        Client("好的，\n路上小心！");
    }

    protected override void Remind()
    {
        Client("5个蜂翅和5个蜂针\n难倒你了吗？");
        Hero("怎么可能，马上就好了");
    }

    protected override void Report()
    {
        Hero("你要的\n5个蜂翅和5个蜂针,\n收集完了。");
        Client("谢谢你！\n孩子们有标本课上了。\n……刚才那只动了吗？");
    }

    protected override void HandIn()
    {
        // The lesson is held, and the children talk of it.
        Save.UpdateEventStat("biaobenkeshangle", 1);
        base.HandIn();
    }
}
