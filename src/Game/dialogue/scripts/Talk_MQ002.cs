/*
 * Runs quest MQ002 from both sides, with the quest's step code as the state they share. The
 * mechanic's Write picks its branch by that code, and his talk of the debt adds the quest. The
 * hunter's talk moves step 0001 to 0010 when he is paid, or to 0020 or 0030 when he is beaten. All
 * three lead to the offer to join, and OnJoined then ends the quest.
 */
namespace Vantor;

/// <summary>柯林, the mechanic of 苇泊, works off a debt that he does not have. Freed of it, he wants to see the world.</summary>
public sealed class Talk_MQ002 : StoryTalk
{
    const string Mechanic = "main2";

    public Sprite? headPlayer2;
    public string namePlayer2 = "";

    protected override void Write()
    {
        (headPlayer2, namePlayer2) = (SpriteUtil.GetHeadSprite(Mechanic), StringUtil.GetNameById(Mechanic));
        switch (TaskHelper.GetTaskStatCode(TaskID.MQ002))
        {
            // The guarded null has to stand before the plain one, else the debt would be told even
            // with a count of 0.
            case null when Save.GetOnTankHumanNum() < 1: Kelin("您好，这里修战车。\n您把车开过来，\n我就给您看看。"); break;
            case null: TellOfDebt(); break;
            case "0001": Kelin("麻烦您去问问，\n到底是怎么回事。\n不急，我今晚也在。"); break;
            case "0010" or "0020" or "0030": AskToJoin(); break;
        }
    }

    void Kelin(string text) => Says(namePlayer2, text, headPlayer2);

    void TellOfDebt()
    {
        List<ChoiceItem> questions = [Choice("赔多少钱？", "t0010"), Choice("让家人帮忙", "t0011")];
        // The answer changes the very list that the lines share, so the fourth choice is there
        // when t0012 opens. The count of 3 keeps a second press from adding it again.
        questions.Add(Choice("他在哪里？", () =>
        {
            // Whoever knows where to look can offer his help.
            if (questions.Count == 3) questions.Add(Choice("我来解决", "t0100"));
            HandleTalk("t0012");
        }));

        Kelin("您怎么又来了……\n说好宽限几天的。");
        Hero("什么？");
        Kelin("啊，对不起。\n我当您是那个猎人。");
        Hero("哪个猎人？");
        Kelin("他的车在我这儿修的。\n现在他说，\n我拧松了他的螺丝。");
        Kelin("我请他数，一颗不松。\n他不数。\n他要我赔钱。");
        Kelin("所以我天天加班。\n夜里安静，\n螺丝也好说话。");
        Answers(questions);
        At("t0010");
        Kelin("五百G。\n他说这是交情价。");
        Answers(questions);
        // With no At before it, this line becomes t0011 and the next t0012, as the answers expect.
        // A line put in between would shift them.
        Kelin("家里人不在这儿。\n我一个人出来挣饭吃。\n信上写的都是挺好。");
        Answers(questions);
        Kelin("他就在镇上晃。\n我一出门就碰见他。\n所以我不太出门。");
        Answers(questions);
        At("t0100");
        Hero("我去问问他，\n到底怎么回事。");
        Kelin("太麻烦您了。\n……真的，太麻烦您了。");
        Meanwhile(() => TaskHelper.AddTask(TaskID.MQ002));
    }

    void AskToJoin()
    {
        Kelin("那件事，谢谢您。\n昨晚我八点就睡了。\n醒了好几回，不习惯。");
        Kelin("求您一件事。\n让我跟着您走吧。");
        Kelin("我想当个有名的机械师。\n您也缺一个吧？\n我可以入队吗？");
        Answers(Choice("可以", Join), Choice("不可以", "t0010"));
        At("t0010");
        Kelin("没关系。您要是改主意，\n我就在这儿。\n谢谢您听我说完。");
    }

    void Join()
    {
        HandleTalk(Leave);
        World.HandleNewHumanJoin(Mechanic, Entity, OnJoined);
    }

    /// <summary>
    /// He is in the party, from here or from his grandfather's. Nobody waits for him in the workshop then, so the quest ends,
    /// whatever has become of the debt.
    /// </summary>
    public static void OnJoined()
    {
        EventHelper.UpdateEventStat("kelinruodui", 1);
        // Who joins without having taken the quest has no step code, and nothing is reported.
        if (TaskHelper.GetTaskStatCode(TaskID.MQ002) is { } step) TaskHelper.OnTask(TaskID.MQ002, step, "ge");
    }
}

/// <summary>The hunter who squeezes 柯林. He can be paid, or beaten.</summary>
public sealed class Talk_MQ002A : StoryTalk
{
    const string Hunter = "暴躁猎人", AskStep = "0001";
    const int Debt = 500;

    protected override void Write()
    {
        Hero("你认识柯林吗？");
        Says(Hunter, "认识！\n作坊里那个修车的！");
        Hero("他欠你钱？");
        Says(Hunter, "欠！五百G，一个不少！\n你是来替他还的？");
        // The gold is compared when the answer is taken: 499 leads to t8000, 500 to t9000.
        Answers(Choice("是的", () => HandleTalk(Save.gold < Debt ? "t8000" : "t9000")), Choice("收手吧", "t0010"), Choice("怎么回事", "t0020"));

        At("t0010");
        Hero("收手吧。\n欺负一个修车的，不对。");
        Threaten("你说谁不对！\n信不信我揍你！", "0020");

        At("t0020");
        Hero("我刚到镇上。\n就想知道，\n到底怎么回事。");
        Says(Hunter, "听说他好说话！\n我就来捏一把！");
        Says(Hunter, "他不吵，天天加班还钱！\n看他加班，\n比拿钱有意思！");
        Hero("马上收手。");
        Threaten("你还管上了！\n信不信我揍你！", "0030");

        At("t8000");
        Hero("对不起，\n钱没带够。");
        Says(Hunter, "没钱你充什么好人！\n滚！");

        At("t9000");
        Hero("是的，给你500G");
        Says(Hunter, "行！\n就当没这回事！");
        GoesAway(Pay);
    }

    /// <summary>
    /// The given step is reported only after a win, by GiveUp. Backing off or losing leaves the
    /// quest where it was.
    /// </summary>
    void Threaten(string text, string stepWhenBeaten)
    {
        Says(Hunter, text);
        Answers(Choice("来吧打一架", () => Fight(PrefabUtil.GetEnemyGroupObj("EG_00020A"), banEscape: true, onWin: null, () => StoryHelper.Play(GiveUp(stepWhenBeaten)))), Choice("我信我信", Leave));
    }

    /// <summary>
    /// GoesAway calls this in the dark after the last line of t9000, which opens only when the gold
    /// covers the debt.
    /// </summary>
    void Pay()
    {
        Save.gold -= Debt;
        TaskHelper.OnTask(TaskID.MQ002, AskStep, "0010");
    }

    IEnumerable<Wait> GiveUp(string step)
    {
        yield return StoryHelper.Line(Hunter, "别打了，是我不对。\n以后再也不敢了。\n……你嗓门真大。");
        yield return StoryHelper.Dark;
        // Between Dark and Light, so that nobody sees him vanish.
        Entity.Hide();
        TaskHelper.OnTask(TaskID.MQ002, AskStep, step);
        yield return StoryHelper.Light;
    }
}
