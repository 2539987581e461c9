/*
 * Picks one of two talks when the dialogue opens, by how quest MQ001 stands. While its step 0002
 * reads 0, the hero asks about the shelter and the last line reports that step. Otherwise the
 * mayor answers questions, and each answer offers them again until the player leaves.
 */
namespace Vantor;

/// <summary>Mayor Bas (镇长巴斯). He knows nothing of the shelter, officially.</summary>
public sealed class Talk00001 : StoryTalk
{
    const string Mayor = "镇长巴斯", AskStep = "0002";

    protected override void Write()
    {
        if (TaskHelper.GetTaskItemStat(TaskID.MQ001, AskStep) == 0) AskForShelter(); else Advise();
    }

    void AskForShelter()
    {
        Hero("镇长，\n你听说过404避难所吗？");
        Says(Mayor, "什么？\n我这只耳朵进过沙。");
        Hero("四，零，四，\n避，难，所。");
        Says(Mayor, "没听说过。\n这儿的坑我都认得，\n没有编号的。");
        Hero("那该问谁？");
        Says(Mayor, "问猎人。\n他们去的地方多，\n回来的也有几个。");
        Says(Mayor, "要不就去别的镇子打听。\n别说是我让你去的。");
        Hero("好吧......");
        Meanwhile(() => TaskHelper.OnTask(TaskID.MQ001, AskStep, null));
    }

    void Advise()
    {
        // One list hangs on three lines. At starts t0010 and t0020 as separate chains, each of two
        // lines, so the questions return on t0011 and t0021.
        List<ChoiceItem> questions = [Choice("外边安全吗？", "t0010"), Choice("怎么挣钱？", "t0020"), Choice("没事...", Leave)];
        bool isBoxSeen = TaskHelper.GetTaskStat(TaskID.MQ001) == TaskStat.Finished;
        if (!isBoxSeen) NextGoal.Send();
        Says(Mayor, isBoxSeen ? "我是这里的镇长巴斯，找我有什么事？" : "来了？\n北边悬崖底下有个蓝匣子，\n你替我去看一眼。");
        Answers(questions);
        At("t0010");
        Says(Mayor, "路上还算太平。\n这个月我只挖了两个坑。");
        Says(Mayor, "武器，护具，伤药，\n一样都别落下。\n坑是现成的，不急着用。");
        Answers(questions);
        At("t0020");
        Says(Mayor, "击杀怪物！击杀通缉目标！卖值钱的东西！");
        Says(Mayor, NextGoal.In(NextGoal.Voice.Mayor));
        Answers(questions);
    }
}
