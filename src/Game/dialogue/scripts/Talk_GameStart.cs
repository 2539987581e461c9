/*
 * Tells the waking as one chain of lines without answers, in which the leader turns about after
 * the first line.
 */
namespace Vantor;

/// <summary>The hero's father wakes him from a dream of tanks.</summary>
public sealed class Talk_GameStart : StoryTalk
{
    const string Father = "爸爸";

    protected override void Write()
    {
        var leader = World.player!;
        Says("？？", $"{namePlayer}!\n{namePlayer}!\n你个小兔崽子，给我醒醒！");
        // The hero's reply waits for the turns to end, because calling next is what opens it.
        Then(next => StoryHelper.HandleMovement(leader, [MovementType.FaceLeft, MovementType.FaceUp, MovementType.FaceRight], next));
        Hero("我刚才还开着虎式，\n擦得锃亮。\n就眯了一下。");
        Says(Father, "大白天做梦开战车！\n梦里那辆加过油没有？");
        Hero("等我当了猎人，\n正经活儿多得是。");
        Says(Father, "气死我了——");
        Says(Father, "《机械师的自我修养》，\n没读一百遍，没有晚饭。\n……豆芽在门外喊你，先去。");
    }
}
