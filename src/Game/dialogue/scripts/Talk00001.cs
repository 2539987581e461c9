namespace Vantor;

/// <summary>Mayor Bas (镇长巴斯). He knows nothing of the shelter, officially.</summary>
public sealed class Talk00001 : StoryTalk
{
    const string Mayor = "镇长巴斯", AskStep = "0002";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        if (TaskHelper.GetTaskItemStat(TaskID.MQ001, AskStep) == 0) AskForShelter(); else Advise();
        return startId;
    }

    void AskForShelter()
    {
        AddHero("t0001", "镇长，\n你听说过404避难所吗？", "t0002");
        AddOther("t0002", Mayor, "什么？\n我这只耳朵进过沙。", "t0003");
        AddHero("t0003", "四，零，四，\n避，难，所。", "t0004");
        AddOther("t0004", Mayor, "没听说过。\n这儿的坑我都认得，\n没有编号的。", "t0005");
        AddHero("t0005", "那该问谁？", "t0006");
        AddOther("t0006", Mayor, "问猎人。\n他们去的地方多，\n回来的也有几个。", "t0007");
        AddOther("t0007", Mayor, "要不就去别的镇子打听。\n别说是我让你去的。", "t0008");
        Add(new("t0008", namePlayer, "好吧......", headPlayer, () =>
        {
            TaskHelper.OnTask(TaskID.MQ001, AskStep, null);
            HandleTalk("t9999");
        }));
    }

    void Advise()
    {
        List<ChoiceItem> questions = [Choice("外边安全吗？", "t0010"), Choice("怎么挣钱？", "t0020"), Choice("没事...", "t9999")];
        Add(new("t0001", Mayor, "我是这里的镇长巴斯，找我有什么事？", null, questions));
        AddOther("t0010", Mayor, "路上还算太平。\n这个月我只挖了两个坑。", "t0011");
        Add(new("t0011", Mayor, "武器，护具，伤药，\n一样都别落下。\n坑是现成的，不急着用。", null, questions));
        Add(new("t0020", Mayor, "击杀怪物！击杀通缉目标！卖值钱的东西！", null, questions));
    }
}
