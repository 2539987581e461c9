namespace Vantor;

/// <summary>A couple with a riddle. He has told it before.</summary>
public sealed class Talk_Wuling_qinglv : StoryTalk
{
    const string Woman = "年轻女子", Man = "年轻男子";

    protected override void Write()
    {
        Says(Woman, "萝卜烂在地里，\n牙烂在嘴里，\n他老婆怀上了。");
        Says(Woman, "为什么呀？");
        Says(Man, "为什么呀？");
        Says(Woman, "问你呢，为什么！");
        Says(Man, "拔晚了呀！");
    }
}
