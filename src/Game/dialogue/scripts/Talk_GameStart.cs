namespace Vantor;

/// <summary>The hero's father wakes him from a dream of tanks.</summary>
public sealed class Talk_GameStart : StoryTalk
{
    const string Father = "爸爸";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        var leader = GameManager.instance.player!;
        Add(new("t0001", "？？", $"{namePlayer}!\n{namePlayer}!\n你个小兔崽子，给我醒醒！", null, () =>
            StoryHelper.HandleMovement(leader, [MovementType.FaceLeft, MovementType.FaceUp, MovementType.FaceRight], () => HandleTalk("t0002"))));
        AddHero("t0002", "我刚才还开着虎式，\n擦得锃亮。\n就眯了一下。", "t0003");
        AddOther("t0003", Father, "大白天做梦开战车！\n梦里那辆加过油没有？", "t0004");
        AddHero("t0004", "等我当了猎人，\n正经活儿多得是。", "t0005");
        AddOther("t0005", Father, "气死我了——", "t0006");
        AddOther("t0006", Father, "《机械师的自我修养》，\n拿去读一百遍。\n读不完没有晚饭。", "t0007");
        return startId;
    }
}
