namespace Vantor;

/// <summary>
/// 英玲 drinks in the bar of 岩渡, insults the whole counter in the hero's name, and fights beside him. 赤隼, who came for the quiet, has the
/// last word. The dialogue stays open during the battle.
/// </summary>
public sealed class Talk女战士剧情 : StoryTalk
{
    const string Fighter = "main3", Drunk = "流氓", Falcon = "赤隼";
    /// <summary>The event flag that it has taken place.</summary>
    internal const string Brawl = "nvzhanshiruduidajia";
    /// <summary>Who fights beside the party before she belongs to it.</summary>
    const string StoryCopy = "main3Story";
    const int CopyLevel = 20;

    SC_岩渡女战士 _bar = null!;
    Vector3 _seat;
    string _name = "";

    protected override void Write()
    {
        _bar = World.GetSceneActive()!.Need<SC_岩渡女战士>();
        (_seat, _name) = (Entity.Position, StringUtil.GetNameById(Fighter));
        List<ChoiceItem> answers = [Choice("是", "t1000"), Choice("否", Leave)];
        // She does not think much of people who come alone.
        if (Save.actors.Count == 1) answers.RemoveAt(0);
        She("喝酒吗？小孩儿？");
        Answers(answers);
        WriteInsult();
        WritePunishment();
        WriteOffer();
    }

    void WriteInsult()
    {
        At("t1000");
        She("太好啦！");
        Then(next =>
        {
            World.SetCameraFollow(Entity);
            StoryHelper.HandleMovement(Entity, [MovementType.MoveDown, MovementType.MoveDown, MovementType.FaceLeft], next);
        });
        She("喂！\n柜台边上喝酒的那几个！");
        She("这小孩儿说，\n你们是笨蛋，是白痴。");
        She("我跟他讲了，\n这么说不对。");
        She("应该叫蠢货。");
        Meanwhile(() => _bar.SetTroubleDirectionRight());
        Then("t2000");

        At("t2000");
        Says(Drunk, "说什么！想打架吗？");
        She("总算听懂了。\n当兵的脸，\n就是让你们喝没的。");
        She("出去打。\n桌子没惹谁。");
        Says(Drunk, "混蛋！");
        Then(Fight);
    }

    void WritePunishment()
    {
        At("t3000");
        She("就这？\n这么多人，\n凑不出一个能打的。");
        She("我还以为，\n今天能好好打一架。");
        Then(next => StoryHelper.HandleMovement(_bar.chisun!, [MovementType.MoveLeft, MovementType.FaceLeft], next));
        Says(Falcon, "我讨厌乱叫的狗。");
        Says(Falcon, "你吵到我想事情了。");
        Says(Falcon, "这是罚你的。");
        Says(Narrator, $"赤隼狠狠的给了{_name}一拳，\n{_name}应声倒地。");
        Then(FallDown);
        Then("t4000");
    }

    void WriteOffer()
    {
        At("t4000");
        She("疼疼疼……\n我都看见我奶奶了。\n她让我再等等。");
        Then(next => StoryHelper.HandleMovement(Entity,
            [MovementType.FaceLeft, MovementType.FaceRight, MovementType.FaceLeft, MovementType.FaceRight, MovementType.FaceUp],
            () => StoryHelper.HandleMovement(World.player!, [MovementType.FaceDown], next)));
        She("你挺能打的。\n帮我找赤隼报仇，\n怎么样？");
        Hero("找赤隼报仇，\n得赔上好几条命。\n我就一条。");
        She("咱们一块儿练，\n再把他从战车里骗出来。\n简单。");
        Hero("一块儿练可以。\n我正好缺个战士。");
        Hero("但是报仇就免了。");
        She("......\n也行，那让我加入吧。");
        Then(() => World.HandleNewHumanJoin(Fighter, null, Join));
    }

    void She(string text) => Says(_name, text, SpriteUtil.GetHeadSprite(Fighter));

    void Fight()
    {
        CleanupStoryCopy();
        Save.actors.Add(new(StoryCopy, CopyLevel) { isGuest = true });
        Save.nameDic[StoryCopy] = _name;
        if (!World.Fight(PrefabUtil.GetEnemyGroupObj("EG_10003"), banEscape: true, Win, GoOn, GiveUp)) GiveUp();
    }

    /// <summary>The battle is still shown.</summary>
    void Win()
    {
        CleanupStoryCopy();
        _bar.SetTroubleEnable(false);
        foreach (var member in Save.actors) member.hp = Math.Max(1, member.hp);
        Need<NpcControl>().SetDirection(Direction.Right);
        World.Leader!.canOperate = false;
        if (_bar.chisun!.Get<NpcStep>() is { } idle) idle.On = false;
    }

    /// <summary>The bar is back, and the world would go on.</summary>
    void GoOn()
    {
        StoryHelper.OnStart();
        StoryHelper.Wait(0.5f, () => HandleTalk("t3000"));
    }

    /// <summary>Nobody has won. She sits down again, and can be asked once more.</summary>
    void GiveUp()
    {
        CleanupStoryCopy();
        Entity.Position = _seat;
        World.SetCameraFollow(World.player);
        HandleTalk(Leave);
    }

    /// <summary>She lies on her back until he is up the stairs.</summary>
    void FallDown(Action onGone)
    {
        var (figure, falcon) = (Entity.Child(0)!, _bar.chisun!);
        figure.AngleZ = 90;
        StoryHelper.HandleMovement(falcon, [.. Enumerable.Repeat(MovementType.MoveRight, 6), .. Enumerable.Repeat(MovementType.MoveUp, 4)], () =>
        {
            falcon.Hide();
            figure.AngleZ = 0;
            onGone();
        });
    }

    void Join()
    {
        // Not before: a game closed between the fight and here must find her in the bar.
        Save.PlusEventStat(Brawl, 1);
        World.SetCameraFollow(World.player);
        World.Leader!.canOperate = true;
        StoryHelper.OnEnd();
        Entity.Hide();
        HandleTalk(Leave);
    }

    /// <summary>Sends her copies home, also those of a fight that was cut short.</summary>
    public static void CleanupStoryCopy()
    {
        if (SaveManager.GetSavePlayer() is not { } save) return;
        int count = save.actors?.RemoveAll(member => member?.id == StoryCopy) ?? 0;
        save.nameDic?.Remove(StoryCopy);
        if (count > 1) Log.Warning($"[女战士剧情] 队伍里竟有 {count} 份剧情临时副本 main3Story（上次流程被打断留下的），已一次性清理");
        else if (count == 1) Log.Info($"[女战士剧情] 已清理剧情临时副本 main3Story（剩余队伍 {save.actors!.Count} 人）");
    }
}
