namespace Vantor;

/// <summary>A dog of war (战狗) lies on the first tank. Whoever attacks it gets help from a stranger, who then has his say about the tank.</summary>
public sealed class Talk_RedDog : MonsterTalk
{
    /// <summary>The event flag that it is beaten.</summary>
    internal const string BeatenFlag = "battleWinRedDog";
    /// <summary>Chisun and his tank, as the battle names them. A tank with a name counts as the player's own.</summary>
    static readonly string[] Guests = ["chisun", "tank_tiezong"];

    // A game that was closed in the battle has kept the names.
    protected override void Started() => ForgetGuests();

    protected override void Write()
    {
        Hero("（好大一条狗。\n它不让路。\n动手吗？）");
        Says("战狗", "呜...，\n汪——汪——");
        Answers(Choice("是", () => Fight(enemyGroup, banEscape: true, Win, onLose: ForgetGuests)), Choice("否", Leave));
    }

    void Win()
    {
        ForgetGuests();
        Entity.Hide();
        Beaten(BeatenFlag);
        SC_ChisunGiveCar.GetInstance()?.StartStory();
    }

    static void ForgetGuests()
    {
        // He only comes while the dog is unbeaten; later names are somebody else's business.
        if (Save.GetEventStat(BeatenFlag) == 0) foreach (string guest in Guests) Save.nameDic.Remove(guest);
    }
}

/// <summary>On the dog's enemy group: Chisun drives into the first battle that is won, and into every one before it.</summary>
public sealed class SC_BattleRedDog : Component
{
    const int ArrivesAfterRound = 1;

    protected override void Started()
    {
        if (BattleManager.GetInstance() is not { } battle) return;
        bool isNeeded = EventHelper.GetEventStat(Talk_RedDog.BeatenFlag) == 0;
        battle.onBigTurnEnd = (round, next) =>
        {
            if (!isNeeded || round != ArrivesAfterRound) { next(); return; }
            AudioSEManager.instance.OnTankMove();
            battle.AddChisun(next);
        };
    }
}

/// <summary>After the battle with the dog: Chisun (赤隼) looks at the tank that it guarded, takes what he can use and leaves the rest.</summary>
public sealed class SC_ChisunGiveCar : Component
{
    static readonly Vector2 LeaderPlace = new(-2.5f, -8.5f), ChisunPlace = new(-2.5f, -9.5f);

    public static SC_ChisunGiveCar? instance;
    public static SC_ChisunGiveCar? GetInstance() => instance;

    [Needed] public Entity chisunObj = null!;
    /// <summary>The red tank that he came in.</summary>
    [Needed] public Entity tankObj = null!;
    public Sprite? spriteNpc;
    public string nameNpc = "赤隼";
    internal Entity? playerObj;

    protected override void Created() => instance = this;
    protected override void Started() => Show(false);

    void Show(bool isThere) => chisunObj.On = tankObj.On = isThere;

    /// <summary>The battle is won but still on the screen, so everybody stands in his place when the map comes back.</summary>
    public void StartStory()
    {
        var world = GameManager.instance;
        var leader = world.Leader!;
        playerObj = leader.Entity;
        leader.OnNewScene(new(LeaderPlace, playerObj.Position.Z));
        (leader.directionRecord, leader.canOperate) = ("Down", false);
        leader.UpdateSprite();
        world.RebuildTeamFollowers();
        chisunObj.Position = new(ChisunPlace, chisunObj.Position.Z);
        Show(true);
        StoryHelper.Play(Scene(leader));
    }

    IEnumerable<Wait> Scene(PlayerContorlNew leader)
    {
        try
        {
            yield return Wait.Until(() => !GameManager.instance.BattleSceneBusy() && !BlackPanel.instance.Entity.Shown);
            yield return Wait.Seconds(0.3f);
            // The return from the battle has let the world go.
            StoryHelper.OnStart();
            yield return Wait.For(Stroy00());
        }
        finally { if (leader.Exists()) leader.canOperate = true; }
    }

    IEnumerable<Wait> Stroy00()
    {
        yield return Says("小子。\n一个人来的？");
        string verdict = "";
        yield return Wait.Done(next =>
        {
            ChoiceItem Answer(string text, string hisVerdict) => new(text, () => { verdict = hisVerdict; next(); });
            YesNoPanel.instance.Open([Answer("是", "胆子比枪大。\n枪该换了。"), Answer("不是", "才这么点大，\n就会撒谎了。")], 0, -160);
        });
        YesNoPanel.instance.Close();
        yield return Says(verdict);
        yield return Wait.For(Stroy01());
    }

    IEnumerable<Wait> Stroy01()
    {
        yield return Says("我路过，顺手。\n这车凭什么给你。\n回家去。");
        yield return StoryHelper.Move(chisunObj, MovementType.MoveLeft, MovementType.MoveLeft, MovementType.MoveLeft, MovementType.MoveUp, MovementType.MoveUp);
        AudioSEManager.instance.OnTankSecondWeapon();
        yield return Wait.For(Stroy02());
    }

    IEnumerable<Wait> Stroy02()
    {
        yield return Says("……废铁一堆。\n那狗守的是什么？");
        yield return Says("副炮我拆走了。\n机枪太小，留着。\n车，随你。");
        yield return StoryHelper.Dark;
        Show(false);
        yield return StoryHelper.Line(StoryTalk.Narrator, "一眨眼的工夫，\n红战车被传送走了。");
        yield return StoryHelper.Light;
    }

    Wait Says(string text) => StoryHelper.Line(nameNpc, text, spriteNpc);
}
