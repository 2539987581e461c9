namespace Vantor;

/// <summary>The blue device below the northern cliff, with a nameplate in it.</summary>
public sealed class Talk_MQ001_01 : StoryTalk
{
    protected override void Write()
    {
        Hero("这就是镇长说的\n那个蓝匣子？");
        Hero("里里外外看了一遍。\n没躺进去。\n差一点。");
        Hero("什么都没有。\n……等等，\n这儿钉着块牌子。");
        Hero($"名字：{namePlayer}\n编号：5124\n机构：404避难所");
        Hero("怎么写着我的名字？\n……回去问问镇长。");
    }

    public override void OnTalkEnd()
    {
        base.OnTalkEnd();
        TaskHelper.OnTask(TaskID.MQ001, "0001", null);
    }
}

/// <summary>
/// A game that begins at the mayor's instead of at home: the hero wakes there and remembers nothing but his name. The father's opening sets the
/// same flag, so whoever has woken there does not wake here again.
/// </summary>
public sealed class SC_MQ001_ShayuanRoom2 : Component
{
    /// <summary>The mayor where the hero wakes, for this scene only.</summary>
    [Needed] public Entity cunzhangStroy = null!;
    /// <summary>The mayor at his usual place.</summary>
    [Needed] public Entity cunzhang = null!;

    static bool IsNew => EventHelper.GetEventStat(SC_GameStart.Played) == 0;

    protected override void Created()
    {
        if (!IsNew) return;
        StoryHelper.OnStart();
        TalkManager.GetInstance().StartTalk(nameof(Talk_MQ001_00), () =>
        {
            EventHelper.UpdateEventStat(SC_GameStart.Played, 1);
            StoryHelper.Play(StoryHelper.Unseen(() => PutMayor(isAtBed: false)));
        });
    }

    protected override void Started() => PutMayor(IsNew);

    void PutMayor(bool isAtBed) => (cunzhangStroy.On, cunzhang.On) = (isAtBed, !isAtBed);
}

/// <summary>The mayor has dug half a grave for nothing.</summary>
public sealed class Talk_MQ001_00 : StoryTalk
{
    const string Mayor = "镇长巴斯";

    protected override void Write()
    {
        var leader = World.player!;
        Says("？？", "醒了！\n躺了这么些天，\n坑我都只敢挖一半。");
        Then(next => StoryHelper.HandleMovement(leader, [MovementType.FaceLeft, MovementType.FaceUp, MovementType.FaceRight, MovementType.FaceDown], next));
        Hero("这是哪儿？\n你是谁？");
        Says(Mayor, "砂原。\n我是镇长巴斯。\n你叫什么？");
        Hero($"我叫......{namePlayer}\n其他的......\n一点都想不起了");
        Says(Mayor, "失忆了。\n去捡到你的地方找找，\n东西一般都在原地。");
        Says(Mayor, "北边悬崖底下，\n你躺在一个蓝匣子里，\n头上流着血。");
        Says(Mayor, "现在不流了。\n我还有活儿要干，\n你到处看看吧。");
    }
}
