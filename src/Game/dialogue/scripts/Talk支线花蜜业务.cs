/*
 * Hands the CollectTalk base its item and count, 5 zhaozehuami, and the lines around the errand.
 * The texts spell the 5 out, so a new count must be changed there too.
 */
namespace Vantor;

/// <summary>The nectar trader of the hunters' town. He pays well for not going himself.</summary>
public sealed class Talk支线花蜜业务() : CollectTalk(TaskID.支线花蜜业务, "花蜜老板", ("zhaozehuami", 5))
{
    protected override void Offer()
    {
        // Shown again after t2000, so asking why leads back to the same three choices.
        List<ChoiceItem> answers = [Accept("我接了！"), Choice("你为啥不去？", "t2000"), Choice("算了", Leave)];
        Client("这位勇士，\n一看就身手不凡。\n我这儿有个活，专等您。");
        Hero("什么活？");
        Client("麦塘的沼泽里，\n有好些稀奇的花。\n有几朵还会打招呼。");
        Client("您替我采点花蜜。\n5份，400G。\n招呼您替我回一声。");
        Answers(answers);
        At(Accepted);
        Client("好的，\n你快去快回");
        At("t2000");
        Client("老板哪有自己干活的？\n我站起来过一回，\n生意差点黄了。");
        Answers(answers);
    }

    protected override void Remind()
    {
        Client("5份\n沼泽花蜜\n找齐了吗？");
        Hero("快了快了...");
    }

    protected override void Report()
    {
        Hero("你要的5份\n沼泽花蜜,\n收集完了。");
        Client("不愧是你！\n这是你的奖励！");
    }
}
