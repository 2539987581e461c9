namespace Vantor;

/// <summary>An old hunter (老猎人) mourns at a grave beside the hut in the wood, and misses the pendant of his comrade.</summary>
public sealed class Talk_SQ0001 : StoryTalk
{
    const string Stranger = "老人", OldHunter = "老猎人";
    internal const string Dog = "狗";

    protected override void Write()
    {
        switch (TaskHelper.GetTaskStatCode(TaskID.SQ001))
        {
            case null: Ask(); break;
            case "0001": Says(OldHunter, "他归这儿了。\n我归他旁边。\n你归哪儿？"); break;
            case "0002": FindHimDead(); break;
        }
    }

    void Ask()
    {
        Says(Stranger, "年轻人，\n你是猎人吧。");
        Hero("是的");
        Says(Stranger, "我也是。\n跟躺着的这位一块儿，\n当年有点名气。");
        Hero("（老人身边有座坟，\n扫得很干净）");
        Says(OldHunter, "那天怪物围上来，\n打了一夜。\n天亮一数，剩我一个。");
        Says(OldHunter, "他有个吊坠，\n丢在外头了。\n你替我找找。");
        Hero("行。\n上哪儿找？");
        Says(OldHunter, "年头太久，\n就记得三个字。\n……白帆港。");
        Hero("我去看看。");
        Afterwards(() => TaskHelper.AddTask(TaskID.SQ001));
    }

    void FindHimDead()
    {
        Hero("老人家？\n您没事吧？");
        Says(Dog, "汪汪！汪汪！");
        Hero("（摸了摸脉，\n又探了探鼻息）");
        Hero("走了……\n什么时候的事？");
        Says(Dog, "咕呜~咕呜~");
        Hero("先让他入土吧。");
        Says(Dog, "汪汪！");
        Afterwards(() =>
        {
            TaskHelper.OnTask(TaskID.SQ001, "0002", null);
            World.GetSceneActive()!.Need<SC_SQ001_Linjianxiaowu>().HandleEvent();
        });
    }
}

/// <summary>The pendant, on the beach of 白帆港.</summary>
public sealed class Talk_SQ0001A : StoryTalk
{
    protected override void Write()
    {
        Hero("沙里有个吊坠。");
        Hero("老猎人说的，\n会不会是它？\n带回去问问。");
        Afterwards(() =>
        {
            Entity.Hide();
            TaskHelper.OnTask(TaskID.SQ001, "0001", null);
        });
    }
}

/// <summary>The hut in the wood (林间小屋): who is there, and the old man's burial.</summary>
public sealed class SC_SQ001_Linjianxiaowu : Component
{
    const string DogId = "maindog1", BurialStep = "0003";
    static readonly Vector3 BesideTheGrave = new(-4.5f, 10.5f, 0);

    /// <summary>While the old man lives, after his death, and from the burial on.</summary>
    public List<Entity> list01 = [], list2 = [], list3 = [];

    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    protected override void Started()
    {
        string? step = TaskHelper.GetTaskStatCode(TaskID.SQ001);
        if (Save.HasActor(DogId)) ShowOnly(null);
        else if (step is null or "0001") ShowOnly(list01);
        else if (step == "0002") ShowOnly(list2);
        else if (step == BurialStep) ShowOnly(list3);
        // The game was closed at the grave: the old man has his peace, and the hero still gets his due.
        if (step == BurialStep && TaskHelper.GetTaskStat(TaskID.SQ001) == TaskStat.Normal) StartRoutine([Wait.Until(IsQuiet)], FinishQuest);
    }

    void ShowOnly(List<Entity>? shown)
    {
        foreach (var list in new[] { list01, list2, list3 }) foreach (var thing in list) thing.On = list == shown;
    }

    static bool IsQuiet() => GameManager.instance is { isPause: false, Leader.moveable: true } && !BlackPanel.instance.Entity.Shown;
    static void FinishQuest() => TaskHelper.OnTask(TaskID.SQ001, BurialStep, null);

    /// <summary>The reward holds the world again while it is read, so the scene lets go first.</summary>
    public void HandleEvent() => StoryHelper.Play(Bury(), FinishQuest);

    IEnumerable<Wait> Bury()
    {
        yield return Wait.For(StoryHelper.Unseen(() =>
        {
            ShowOnly(list3);
            GameManager.instance.OnTPSameScene(BesideTheGrave, null);
        }));
        yield return StoryHelper.HeroLine("总算忙完了。\n歇着吧，老猎人。");
        yield return Dog("汪！汪汪！");
        yield return StoryHelper.HeroLine("（把吊坠挂在墓碑上）\n那，我走了。");
        yield return Dog("汪！汪！汪！");
        yield return StoryHelper.HeroLine("不让走？\n……还是说，\n你想跟我去冒险？");
        yield return Dog("汪汪汪！");
        TalkPanel.instance.Close();

        static Wait Dog(string text) => StoryHelper.Line(Talk_SQ0001.Dog, text);
    }
}
