/*
 * Runs a quiz as a chain of lines linked by ids: the offer t0001, one line per question, then the
 * verdict t1004. Right answers raise _right, and only a full score leads to the reward, which
 * stores the flag that makes Started hide him from then on.
 */
namespace Vantor;

/// <summary>The mysterious hunter (神秘猎人). Who answers all his questions may play at the highest speed, in every save of this computer.</summary>
public sealed class Talk加速权限 : ServiceTalk
{
    const string Permission = "jiasu0";

    /// <summary>The first answer is right.</summary>
    static readonly (string Question, string[] Answers)[] Quiz =
    [
        ("砂原的水塔，\n晚上那桶是什么？", ["锈", "水", "酒", "钟"]),
        ("麦塘的会计，\n几条腿？", ["两条", "四条", "八条", "没见过腿"]),
        ("回收工厂放几天假？", ["三天", "七天", "一百零三年", "放到质数为止"]),
        ("文博那台机器，\n他修过几次？", ["三次", "一次", "没修过", "每次都修"]),
    ];

    int _right;

    public Talk加速权限() => nameNpc = "神秘猎人";

    protected override void Started() { if (SaveManager.GetPPValue(Permission) != 0) Entity.Hide(); }

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        _right = 0;
        Ask("t0001", "有没有兴趣回答\n我出的题目？\n有神秘奖励哦！", Choice("好的", "t1000"), Choice("算了", Leave));
        // Question i leads to t100{i + 1}, so the fourth, t1003, runs into the verdict t1004. A
        // fifth entry in Quiz would claim that id too.
        for (int i = 0; i < Quiz.Length; i++) AskQuestion(Quiz[i].Question, Quiz[i].Answers, $"t100{i}", $"t100{i + 1}");
        Say("t1004", "好了，回答完毕，\n让我来看看\n你的回答情况", () => HandleTalk(_right == Quiz.Length ? "t2000" : "t3000"));
        Say("t2000", "不错！全部答对了！\n奖励你本游戏的更高加速权限，\n在主菜单的模式下调整哦", "t2001");
        Say("t2001", "那么，有缘再见了！", () =>
        {
            SaveManager.SetPPValue(Permission, 1);
            Entity.Hide();
            HandleTalk(Leave);
        });
        Say("t3000", "真可惜，\n差一点就全对了！\n再接再厉吧！");
        return startId;
    }

    /// <summary>
    /// The order is shuffled, so the pick is judged by its text against answers[0], not by its
    /// position.
    /// </summary>
    void AskQuestion(string question, string[] answers, string id, string next) =>
        Ask(id, question, DataUtil.RandomSortList(answers.Select(answer => Choice(answer, () =>
        {
            if (answer == answers[0]) _right++;
            HandleTalk(next);
        })).ToList()));
}
