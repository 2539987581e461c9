namespace Vantor;

/// <summary>The hero's sister, who keeps a bed ready. It costs nothing.</summary>
public sealed class TalkJiejie : StoryTalk
{
    protected override void Write()
    {
        Says("姐姐", $"{namePlayer}回来啦！\n累了吗？\n休息一下吧。");
        Answers(Choice("好的！", () =>
        {
            HandleTalk(Leave);
            World.SleepInBed("主角家", "Sleep");
        }), Choice("不用！", Leave));
    }
}
