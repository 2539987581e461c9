namespace Vantor;

// The president of the recycling factory (回收工厂) gives his jeep only to somebody who can count, or who brings him somebody for the flowers.

/// <summary>The steps of the president's quest.</summary>
static class JeepQuest
{
    internal const string Puzzle = "0001", WantsGardener = "0010", GardenerHired = "0011", Solved = "0020", GardenerBrought = "0021";

    internal static string? Step => TaskHelper.GetTaskStatCode(TaskID.MQ003);
    internal static bool IsFinished => TaskHelper.GetTaskStat(TaskID.MQ003) == TaskStat.Finished;
    internal static void GoOn(string from, string? to) => TaskHelper.OnTask(TaskID.MQ003, from, to);
}

/// <summary>The president (社长), who counts primes.</summary>
public sealed class Talk_MQ003 : StoryTalk
{
    const string President = "社长", Motto = "除了一和自己，\n谁也除不动。\n";
    const string Rule = "这层楼摆了很多红花。\n挨在一起的算一组，\n每组的盆数都得是质数。";
    const string AskAgain = "t0010", Failed = "t1010", Right = "t2000";

    protected override void Write()
    {
        switch (JeepQuest.Step)
        {
            case null: Introduce(); break;
            case JeepQuest.Puzzle: AskPuzzle(); break;
            case JeepQuest.WantsGardener: Says(President, Motto + "园艺师傅找到了吗？"); break;
            case JeepQuest.GardenerHired: MeetGardener(); break;
            default: Says(President, Motto + "做人也该这样。"); break;
        }
    }

    void Introduce()
    {
        Says(President, "四十一，\n四十三，\n四十七……");
        Says(President, "别出声，我在数质数。\n就是那种，\n谁也除不动的数。");
        Hero("我想要战车。");
        Says(President, "你想要什么？");
        Hero("听说您有辆吉普，\n从来不开。\n能不能给我？");
        Says(President, "那辆吉普？\n给了你，\n我的心就只剩零头了。");
        Says(President, "你非要不可，\n就先解一道题。\n按规矩来，我不小气。");
        Hero("什么题？");
        Says(President, Rule);
        Says(President, "只能挪一盆。该怎么挪？\n去看看，再来回答我。\n机会只有一次。");
        Meanwhile(() => TaskHelper.AddTask(TaskID.MQ003));
    }

    void AskPuzzle()
    {
        Says(President, Rule);
        Then(AskAgain);
        At(AskAgain);
        Says(President, "只能挪一盆。该怎么挪？\n看过了没有？\n机会只有一次。");
        // B takes the last answer, so that nobody spends his one try by accident.
        Answers([.. DataUtil.RandomSortList([Choice("2盆=>4盆", "t1000"), Choice("3盆=>4盆", Right), Choice("4盆=>6盆", "t1001"), Choice("5盆=>7盆", "t1002")]), Choice("我再想想", Leave)]);

        At("t1000");
        Says(President, "两盆的那组，\n就只剩一盆了。\n一不是质数。");
        Then(Failed);
        At("t1001");
        Says(President, "这个挪不了。\n我哪来六盆一组的花？");
        Then(Failed);
        At("t1002");
        Says(President, "差得远。\n挪完了，\n两组都不是质数。");
        Then(Failed);

        At(Failed);
        Says(President, "你也没解出来。\n战车没有你的份。");
        Hero("我真的需要战车。\n还有别的办法吗？");
        Says(President, "你要是还想要……");
        Says(President, "去苇泊，\n给我请一位园艺师傅来。\n人到了，吉普归你。");
        Hero("一言为定。");
        Meanwhile(() => JeepQuest.GoOn(JeepQuest.Puzzle, JeepQuest.WantsGardener));

        At(Right);
        Says(President, "三盆变两盆，\n四盆变五盆……");
        Says(President, "对了。\n去叫我的保安开门。\n吉普是你的了。");
        Meanwhile(() => JeepQuest.GoOn(JeepQuest.Puzzle, JeepQuest.Solved));
    }

    void MeetGardener()
    {
        Hero("园艺师傅请来了。\n战车能给我了吗？");
        Says(President, "师傅一表人才。\n去叫我的保安开门。\n吉普是你的了。");
        Meanwhile(() => JeepQuest.GoOn(JeepQuest.GardenerHired, JeepQuest.GardenerBrought));
    }
}

/// <summary>A gardener (园艺大叔) in the town at the lake. He would rather be asked.</summary>
public sealed class Talk_MQ003B : StoryTalk
{
    const string Gardener = "园艺大叔";
    const int Wage = 1000;

    protected override void Write()
    {
        Says(Gardener, "唉，日子一天接一天，\n总也过不完。");
        if (JeepQuest.IsFinished || JeepQuest.Step != JeepQuest.WantsGardener) return;

        Hero("听说您喜欢摆弄花草。\n我这儿有份园艺的活。");
        Says(Gardener, $"给我{Wage}G，\n我就去看看。");
        Answers(Choice("行吧，给你", () => HandleTalk(Save.gold >= Wage ? "t1100" : "t1000")), Choice("你让我想想", "t1001"));
        At("t1000");
        Hero("拿好，这是……\n……钱没带够。");
        At("t1001");
        Hero("这个……\n我再想想。");
        At("t1100");
        Hero($"{Wage}G，您数数。\n什么时候能走？");
        Says(Gardener, "现在就走。");
        GoesAway(() =>
        {
            Save.gold -= Wage;
            JeepQuest.GoOn(JeepQuest.WantsGardener, JeepQuest.GardenerHired);
        });
    }
}

/// <summary>The guard (保安) before the jeep.</summary>
public sealed class Talk_MQ003A : StoryTalk
{
    const string Watchman = "保安";

    protected override void Write()
    {
        if (!JeepQuest.IsFinished && JeepQuest.Step is JeepQuest.Solved or JeepQuest.GardenerBrought) OpenUp(JeepQuest.Step);
        else
        {
            Says(Watchman, "强者从不抱怨环境。");
            Says(Watchman, "我不是强者。\n所以我抱怨环境，\n也抱怨强者。");
        }
    }

    void OpenUp(string step)
    {
        Says(Watchman, "社长真答应把它给你？\n我看了它六年，\n他没让我坐过一回。");
        Hero("真答应了。");
        Says(Watchman, "车头只架得住机枪。\n想装主炮，\n找猎人协会改底盘的。");
        Says(Watchman, "既然是社长的意思，\n你就去开吧。\n路给你让开了。");
        Then(next =>
        {
            next();
            World.GetSceneActive()?.Get<SC_MQ003>()?.UpdateOnTask(false);
            // Whoever has watched the jeep has something else to tell now.
            Save.UpdateEventStat("jipusongle", 1);
            JeepQuest.GoOn(step, null);
        });
    }
}

/// <summary>On the jeep's map.</summary>
public sealed class SC_MQ003 : Component
{
    /// <summary>What stands in the way. At later visits each decides by itself whether it is there.</summary>
    public List<Entity>? list;

    public void UpdateOnTask(bool show) => list?.ForEach(thing => thing.On = show);
}
