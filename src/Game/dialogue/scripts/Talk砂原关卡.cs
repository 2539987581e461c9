namespace Vantor;

/// <summary>The guard of the pass east of the hero's home town. Whoever has a tank may go on.</summary>
public sealed class Talk砂原关卡 : StoryTalk
{
    const string Sentry = "守卫", FirstTank = "tank_wenshi";

    /// <summary>Across the lane. The map leaves it out once the pass is open.</summary>
    [Needed] public Entity barrier = null!;
    public bool hasNo1;

    protected override void Write()
    {
        // A tank has a name from the day on which it was found, wherever it stands now.
        hasNo1 = Save.nameDic.ContainsKey(FirstTank);
        Says(Sentry, "打算从这儿\n往前去吗？");
        Answers(Choice("是", Ask), Choice("否", Leave));
        At("t1000");
        Says(Sentry, "那么过去吧！\n小心点，前面的怪物\n很凶！");
        At("t2000");
        Says(Sentry, "前面的怪物\n很凶\n我劝你不要过去！");
    }

    void Ask()
    {
        if (hasNo1)
        {
            Save.UpdateEventStat("shayuanguanka", 1);
            barrier.Hide();
        }
        HandleTalk(hasNo1 ? "t1000" : "t2000");
    }
}
