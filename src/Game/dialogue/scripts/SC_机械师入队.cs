namespace Vantor;

/// <summary>柯林 begs his grandfather for a tank, and leaves with somebody who has one. Plays until he belongs to the party.</summary>
public sealed class SC_机械师入队 : Component
{
    const string Mechanic = "main2", Grandfather = "爷爷";

    /// <summary>Both as they stand during the scene.</summary>
    [Needed] public Entity storyYeye = null!, storyMain2 = null!;
    /// <summary>The grandfather as he stands afterwards.</summary>
    [Needed] public Entity normalYeye = null!;

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static GameManager World => GameManager.instance;

    protected override void Started()
    {
        bool isAhead = !Save.HasActor(Mechanic);
        SetStage(isAhead);
        // A quest that ends tells so over everything else.
        if (isAhead) StoryHelper.Play(Scene(), afterwards: Talk_MQ002.OnJoined);
    }

    void SetStage(bool isAhead)
    {
        storyYeye.On = storyMain2.On = isAhead;
        normalYeye.On = !isAhead;
    }

    IEnumerable<Wait> Scene()
    {
        yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
        ComeIn();
        yield return StoryHelper.Move(World.player!, MovementType.MoveUp, MovementType.MoveUp, MovementType.MoveUp);

        yield return Boy("爷爷，能不能……\n给我买一辆战车？\n小的就行。");
        yield return Old("你当爷爷是取款机？\n战车！\n一条履带够我吃三年。");
        yield return Boy("那……给点本钱也行。\n我想出去冒险。\n我会记账的。");
        yield return Old("一个人出去？太险了。\n你就会修机器，\n拿扳手跟怪物讲价？");
        yield return StoryHelper.HeroLine("会修机器？\n我正缺个机械师同伴。");
        yield return StoryHelper.Move(storyYeye, MovementType.FaceDown);
        yield return StoryHelper.Move(storyMain2, MovementType.MoveDown, MovementType.FaceLeft);
        yield return StoryHelper.Move(World.player!, MovementType.FaceRight);

        yield return Boy("真的吗？\n请问……您有战车吗？");
        yield return StoryHelper.HeroLine("当然有。\n我是猎人。\n猎人都有战车。");
        yield return StoryHelper.Move(storyMain2, MovementType.FaceUp);
        yield return StoryHelper.Move(World.player!, MovementType.FaceUp);

        yield return Boy("爷爷！\n我找到同伴了！");
        yield return Old("唉……去吧。\n太难就早点回家。\n晚饭不另收钱。");
        yield return StoryHelper.Move(storyMain2, MovementType.FaceLeft);
        yield return StoryHelper.Move(World.player!, MovementType.FaceRight);

        yield return Boy("往后……\n请多多关照！");
        TalkPanel.instance.Close();
        yield return Wait.Done(next => World.HandleNewHumanJoin(Mechanic, null, () =>
        {
            SetStage(isAhead: false);
            next();
        }));
    }

    /// <summary>A game that was closed during the scene goes on inside the room; the scene begins at the door.</summary>
    static void ComeIn()
    {
        var door = World.GetSceneActive()!.Children.ToArray().First(thing => thing.Tag == "TP_END");
        if (Vector2.Distance(new(door.Position.X, door.Position.Y), new(World.player!.Position.X, World.player.Position.Y)) > 0.5f) World.OnTPSameScene(door.Position, "Up");
    }

    static Wait Boy(string text) => StoryHelper.Line(StringUtil.GetNameById(Mechanic), text, SpriteUtil.GetHeadSprite(Mechanic));
    static Wait Old(string text) => StoryHelper.Line(Grandfather, text);
}
