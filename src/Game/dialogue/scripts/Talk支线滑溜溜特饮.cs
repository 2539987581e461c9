namespace Vantor;

/// <summary>The keeper of the bar in the hero's home town works on a new drink. It lacks something slippery.</summary>
public sealed class Talk支线滑溜溜特饮() : CollectTalk(TaskID.支线滑溜溜特饮, "酒馆老板", ("hualiuliuxibao", 10))
{
    protected override void Offer()
    {
        Client("摇，还是不摇，\n这是个问题。");
        Hero("什么问题？");
        Client("我在想一种新特饮。\n料都齐了，\n就是不知道该怎么摇。");
        Hero("大力出奇迹");
        Client("你是说使劲摇，\n摇到分子受不了，\n自己招了？");
        Hero("正是！");
        Client("这倒让我想起来，\n前几天有个猎人，\n在这儿聊过一件事。");
        Client("杀人虫身上有种细胞，\n泡进酒里再摇，\n喝着特别顺，杯子都握不住。");
        Client("帮我找10个滑溜溜细胞。\n报酬从优，\n杯子我自己赔。");
        Answers(Accept("小事一桩"), Choice("我姐叫我回家睡觉", Leave));
        At(Accepted);
        Client("好的，\n我在这里\n等你好消息");
    }

    protected override void Remind()
    {
        Client("10个滑溜溜细胞\n找齐了吗？");
        Hero("快了快了...");
    }

    protected override void Report()
    {
        Hero("你要的10个\n滑溜溜细胞,\n收集完了。");
        Client("非常感谢！\n这是你的奖励！");
    }
}
