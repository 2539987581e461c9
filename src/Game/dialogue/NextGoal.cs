namespace Vantor;

/// <summary>Where the story goes on: the first goal that is still open. Those who know say it in their own words, the hero to himself.</summary>
public static class NextGoal
{
    public enum Voice { Father, Mayor, Office, Hero }

    sealed record Goal(Func<bool> IsReached, params string[] Said);

    static readonly Goal[] Story =
    [
        new(() => IsDone(TaskID.MQ001), "镇长那个蓝匣子？\n北边，悬崖底下。\n……看完回来吃饭。", "先去看蓝匣子。\n北边悬崖底下。\n我腿疼，一提它就疼。", "蓝匣子一只，登记过。\n北边悬崖底下。\n不咬人，没有赏金。", "豆芽在门外喊我。"),
        new(() => HasFlag(Talk_RedDog.BeatenFlag), "南边火山底下有辆车。\n狗看着，我没敢拆。", "要挣钱，先要有车。\n南边火山最底下有一辆。\n坑我先不挖。", "没有车，活儿不派。\n南边火山最底下，\n登记车一辆，狗一条。", "南边火山底下有辆车！"),
        new(() => HasFlag("shayuanguanka"), "有车了还在家里转！\n东边关卡，守卫认车。\n坏了我去拖。", "东边关卡只放有车的。\n你有了。\n那头的坑不归我挖。", "关卡以东，活儿多。\n走着过去的，\n没有一张回执。", "有车了！去东边关卡。"),
        new(() => HasMechanic, "光会开，不会修！\n苇泊有个小机械师，\n跟人家学学。", "信差说苇泊有个孩子，\n夜夜修车不睡觉。\n去看看，趁他还站着。", "你队里缺机械师。\n苇泊工坊有一名。\n欠款五百G，人没毛病。", "苇泊有个会修车的。"),
        new(() => IsDone(TaskID.MQ003), "回收工厂有辆吉普，\n擦得比你脸干净。\n去问，别去偷。", "回收工厂的社长，\n一辈子没送过东西。\n你去破个例。", "回收工厂，吉普一辆。\n不卖，送给会数数的。\n我们去过，没数对。", "回收工厂那辆吉普……"),
        // She is found in the bar or in the sand fin, never in both.
        new(() => HasFighter || IsTaken(TaskID.MQ004), "岩渡酒馆有个女兵，\n拳头比扳手硬。\n……别学她喝酒。", "岩渡酒馆坐着个女兵。\n有她在，\n我少挖几个坑。", "你队里缺战士。\n岩渡酒馆有一名，\n先骂人，后打架。", "岩渡酒馆，有人能打。"),
        new(() => HasFighter || IsDone(TaskID.MQ004), "捡着人了还有空看我！\n先送文博！", "沙里捡的那位归文博。\n过了夜才归我。", "捡到活人一名？\n文博收，不开票。\n我们只收怪。", "捡来的人，先送文博。"),
        // The last bounties live beyond the tower, which becomes the bridge to them.
        new(() => HasFlag("guanglouhuihuai") || !IsBeaten("Wanted_0010"), "霜野北边有栋亮楼。\n门口有个孩子等她爸。\n……你也早点回来。", "霜野北边那栋楼，\n倒了就是桥。\n那坑我填不了，别找我。", "剩下的悬赏都在对岸。\n霜野北边那栋楼倒了，\n才有路。去问门口的孩子。", "霜野北边，那栋亮楼。"),
    ];
    /// <summary>{0} is the bounty's name, {1} where it is, as its notice begins.</summary>
    static readonly string[] NextBounty = ["{0}还在外头晃！\n车开来，\n我先看一眼。", "{0}还没放倒。\n放倒了，\n我少挖几个坑。", "{0}，在逃。\n在哪儿，怎么打，\n下头都写着。", "下一个，{0}。{1}。"];

    static readonly string[] NobodyLeft = ["都放倒了还在外头晃！\n饭热了三回。\n……坐下。", "一个都不剩？\n坑我先留着。\n万一呢。", "在逃的，零名。\n协会大厅的周目员找你。\n两只袖子不一样的那个。", "都放倒了。回家吃饭。"];

    static Goal? Next => Array.Find(Story, goal => !goal.IsReached());

    /// <summary>The wanted monster that is the next goal; none while the story has another one.</summary>
    public static string? Bounty =>
        Next != null ? null : DataUtil.wantedConfigDic.Values.OrderBy(wanted => wanted.sort).FirstOrDefault(wanted => !IsBeaten(wanted.id))?.id;

    /// <summary>For whoever has been told of the first goal: nobody finds the blue device before he was sent there.</summary>
    public static void Send() => TaskHelper.AddTask(TaskID.MQ001);

    public static string In(Voice voice) =>
        Next is { } next ? next.Said[(int)voice]
        : Bounty is { } bounty ? string.Format(NextBounty[(int)voice], StringUtil.GetNameById(bounty), DataUtil.wantedConfigDic[bounty].description.Split('，', '。', '\n')[0])
        : AfterTheLastBounty(voice);

    public static string AfterTheLastBounty(Voice voice) => NobodyLeft[(int)voice];

    public static bool IsOver => Next == null && Bounty == null;

    /// <summary>Whoever meets him at his grandfather's may never have heard of the debt.</summary>
    static bool HasMechanic => IsDone(TaskID.MQ002) || SaveManager.GetSavePlayer()!.HasActor("main2");
    static bool HasFighter => HasFlag(Talk女战士剧情.Brawl) || SaveManager.GetSavePlayer()!.HasActor("main3");
    static bool IsTaken(string quest) => TaskHelper.GetTaskStatCode(quest) != null;
    static bool IsDone(string quest) => TaskHelper.GetTaskStat(quest) == TaskStat.Finished;
    static bool IsBeaten(string bounty) => SaveManager.GetSavePlayer()!.GetWantedRecord(bounty) != null;
    static bool HasFlag(string flag) => EventHelper.GetEventStat(flag) > 0;
}
