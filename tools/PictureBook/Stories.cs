/*
 * Plays a series of separate stories from the game and collects their moments in one picture book.
 * For each entry of All, Play opens a fresh game with the story's Begin, which makes up the party
 * and its save, and then lets the story's Play act as the player while the book watches for the
 * shots. The page is written once all stories are through. The helpers below work on the save of
 * the game that is running, so they only make sense inside Begin or Play.
 */
using Vantor;
using Vantor.Engine;
using Vantor.Testing;
using static Sight;

/// <summary>What happens between the first hour and the far half of the world, each story played by itself.</summary>
static class Stories
{
    /// <summary>
    /// World and Workshop are names of maps, while Jeep and Ambulance are ids of tanks, to be
    /// compared with tankId and looked up in the save.
    /// </summary>
    const string World = "大地图", Workshop = "苇泊工坊", Mechanic = "柯林", Jeep = "tank_jipu", Ambulance = "tank_jiuhuche";

    /// <summary>One game for all its moments.</summary>
    /// <param name="Begin">Where the party stands then.</param>
    sealed record Story(Action Begin, Action Play, Moment[] Moments);

    /// <summary>
    /// Building this array plays nothing, since beginnings, scripts and conditions are all
    /// delegates. Its order is both the order of play and the order in which the book gets the
    /// moments.
    /// </summary>
    static readonly Story[] All =
    [
        new(WakeAtTheMayors, Player.GoOn,
            [new("Whoever does not begin at home wakes at the mayor's, who has dug half a grave.", new Shot(() => Says("坑我都只敢挖一半")), new(() => Says("我是镇长巴斯")), new(() => Says("一点都想不起了")))]),
        new(() => Alone("主角家", 0.5f, -1.5f), () =>
            {
                // Hurt first, so that hp > 1 in the last shot can only come true once the sister's
                // bed has healed him.
                Save.actors[0].hp = 1;
                Tell("姐姐", "好的！");
            },
            [new("The sister keeps a bed ready. It costs nothing.", new Shot(() => Says("休息一下吧"), 20), new(() => IsOn("主角家") && Save.actors[0].hp > 1, 20))]),
        new(DriveTo苇泊, FreeTheMechanic,
            [new("In 苇泊 the mechanic works nights for a debt that he does not have.", new Shot(() => Says("我请他数，一颗不松")), new(() => Says("螺丝也好说话"), 20), new(() => Says("信上写的都是挺好"), 20)),
             new("The hunter who squeezes him can be paid, or beaten.", new Shot(() => Says("信不信我揍你"), 20), new(() => Fights("出现了"), 10), new(() => Says("你嗓门真大"))),
             new("Freed of it, the mechanic comes along.", new Shot(() => Says("昨晚我八点就睡了")), new(() => Says("我可以入队吗"), 20), new(() => IsOn(Workshop) && Save.HasActor("main2"), 20))]),
        new(() => Party(World, 0, 0, forget: Jeep), CountForTheJeep,
            [new("The president of the recycling factory gives his jeep to somebody who can count.", new Shot(() => Says("谁也除不动的数")), new(() => Says("机会只有一次"), 20), new(() => Says("吉普是你的了")), new(() => Says("路给你让开了")))]),
        new(() => Alone("村庄", 0.5f, -10.5f), () => Player.TravelTo("村庄爷爷家"),
            [new("Whoever has left the mechanic in 苇泊 finds him in 界镇, asking his grandfather for a tank.", new Shot(() => Says("小的就行")), new(() => Says("一条履带够我吃三年")), new(() => Says("猎人都有战车")), new(() => Says("请多多关照")))]),
        new(() => Drivers(84.5f, 60.5f, members: 2), () =>
            {
                Player.Use("沙鳍兽");
                Player.Board();
                Player.Use("沙鳍兽残骸/肚子里的人/女战士");
            },
            [new("The sand fin has swallowed more than sand. Doctor Wenbo knows what to do.", new Shot(() => Says("发现你了"), 20), new(() => Fights("沙鳍兽 攻击"), 25), new(() => Says("似乎还没断气")))]),
        new(() => Party("岩渡C", 0.5f, -13.5f, members: 2), () =>
            {
                Player.TravelTo("岩渡CB1");
                Tell("英玲", "是");
            },
            [new("Whoever has not found the fighter there meets her in the bar of 岩渡, where she insults the whole counter.", new Shot(() => Says("喝酒吗"), 20), new(() => Says("应该叫蠢货")), new(() => Says("应声倒地")), new(() => Says("那让我加入吧")))]),
        new(() => Drivers(118.5f, 102.5f, forget: Ambulance), () =>
            {
                // The party begins at x 118.5 and afterwards walks to 116.5. The last shot asks
                // for less than 117, so it cannot be met at the starting place, only after the
                // walk past the beetle.
                Player.Use("甲壳虫");
                Player.WalkTo(116.5f, 102.5f);
            },
            [new("A beetle lives in an ambulance. Without it, that is a tank more.", new Shot(() => IsOn(World), 20), new(() => Says("蹿出一只甲壳虫")), new(() => Fights("甲壳虫 攻击"), 46), new(() => IsOn(World) && Player.Cell.X < 117, 20))]),
        new(() => Party("珊瑚村", 0.5f, -14.5f), () =>
            {
                // Has to be in the bag before the talk: the answer claims to have the dish, and
                // the second shot waits for the line in which he finds it there.
                Save.items.Add(new("hf_zhangyushao", 10, false, 0, 0));
                Tell("流浪食客", "是");
            },
            [new("The gourmet of 珊瑚村 stands in the way until he has eaten.", new Shot(() => Says("你有章鱼烧么"), 20), new(() => Says("你裤兜里居然有章鱼烧")), new(() => IsOn("珊瑚村") && !Player.Sees("流浪食客"), 20))]),
    ];

    /// <summary>
    /// Looked up at each use, because every story has a game of its own. A reference kept from one
    /// story would not be the save of the next.
    /// </summary>
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    public static void Play()
    {
        using var book = new Book("stories", [.. All.SelectMany(story => story.Moments)]);
        // Some of these texts are long.
        Player.ReadingTime = 90;
        foreach (var story in All)
        {
            // Disposed at the end of each round, before the next story opens its own game.
            using var game = TestGame.World(story.Begin);
            book.WatchAgain();
            // The first caption stands for the whole story here, so a story needs at least one
            // moment.
            book.Play(story.Moments[0].Caption, () =>
            {
                Host.Frames(60);
                story.Play();
                // Runs on after the script has returned, so that a condition which comes true late
                // can still be seen.
                Host.Frames(60);
            });
        }
        book.Write("Stories between the first hour and the far half of the world",
            "Before them comes [the first hour](first-hour.md), after them [the far half of the world](journey.md). [How to add a story](content.md#adding-a-story).");
    }

    /// <summary>Gives these answers, each after a look at all of them.</summary>
    static void Tell(string name, params ReadOnlySpan<string> answers)
    {
        Player.Ask(name);
        Host.Frames(60);
        // The answers must be in the order in which the talk asks for them, and no more than it
        // has choices: before each one, A is tapped until a choice is open. Without answers the
        // talk is simply read on.
        foreach (string answer in answers)
        {
            while (ChoicePanel.instance is not { enable: true, Entity.Shown: true }) TestGame.Tap(Key.A, frames: 90);
            Host.Frames(40);
            Player.Answer(answer);
        }
        Player.GoOn();
    }

    /// <param name="forget">A tank that is not theirs yet.</param>
    static void Party(string map, float x, float y, int members = 4, string forget = "")
    {
        StrongParty.BeginAt(map, x, y);
        // Keeps the first members and drops the rest: with members 1 out of four, three are
        // removed from index 1 on. More members than the save has would make the count negative,
        // and RemoveRange throws.
        Save.actors.RemoveRange(members, Save.actors.Count - members);
        if (forget == "") return;
        Save.nameDic.Remove(forget);
        // The tank's stat is still looked up in the save here, so forget has to be the id of a
        // tank that is in it.
        DataUtil.InitTankData(1, Save.GetTankStatById(forget)!);
    }

    /// <summary>In their tanks, against what nobody beats on foot.</summary>
    static void Drivers(float x, float y, int members = 4, string forget = "")
    {
        Party(World, x, y, members, forget);
        string[] tanks = [FirstHour.FirstTank, Jeep, Ambulance];
        // Zip pairs by position and ends with the shorter list, so of four members the last gets
        // no tank here, and two members take the first two. The forgotten tank is filtered out
        // after the pairing: without the ambulance the third member is passed over, and the others
        // keep their places.
        foreach (var (driver, tank) in Save.actors.Zip(tanks).Where(pair => pair.Second != forget)) driver.tankId = tank;
    }

    static void Alone(string map, float x, float y) => Party(map, x, y, members: 1);

    static void WakeAtTheMayors()
    {
        Alone("砂原镇长家", 0.5f, -3.5f);
        // Comes after Alone, which makes the save whose event is set back here.
        Save.UpdateEventStat(SC_GameStart.Played, 0);
    }

    /// <summary>The mechanic only talks to those who have something to mend.</summary>
    static void DriveTo苇泊()
    {
        Alone(World, 114.5f, 40.5f);
        Save.actors[0].tankId = FirstHour.FirstTank;
    }

    static void FreeTheMechanic()
    {
        Player.TravelTo(Workshop);
        // Each talk opens the way to the next: the mechanic tells of the debt, the hunter in 苇泊 is
        // provoked to a fight, and only then does the mechanic ask to join, which the last Tell
        // grants.
        Tell(Mechanic, "赔多少钱？", "让家人帮忙", "他在哪里？", "我来解决");
        Player.TravelTo("苇泊");
        Tell("暴躁猎人", "收手吧", "来吧打一架");
        Player.TravelTo(Workshop);
        Tell(Mechanic, "可以");
    }

    static void CountForTheJeep()
    {
        // Puts the party straight at the lift of the third floor, so the spot where it began on
        // the world map does not matter.
        GameManager.instance.OnTP("回收工厂3F", "电梯", needFadeIn: false);
        Player.Use("社长");
        Tell("社长", "3盆=>4盆");
        Player.TravelTo("回收工厂2F");
        Player.Use("保安");
    }
}
