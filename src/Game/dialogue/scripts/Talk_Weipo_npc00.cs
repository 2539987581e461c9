namespace Vantor;

/// <summary>A man in 苇泊 who is sure of everything he has heard. On its way here the news has changed.</summary>
public sealed class Talk_Weipo_npc00 : StoryTalk
{
    const string Uncle = "大叔";

    protected override void Write()
    {
        if (!Save.IsFinishWanted("Wanted_0001"))
        {
            Says(Uncle, "要挣大钱就要击败通缉目标，\n要击败通缉目标就要挣大钱");
            return;
        }
        Says(Uncle, $"你认识叫{Save.actors[0].GetCallName()}\n的勇士吗？");
        Says(Uncle, "听说他一个人就把湖怪干翻了");
    }
}
