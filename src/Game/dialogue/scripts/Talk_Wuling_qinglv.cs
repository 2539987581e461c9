namespace Vantor;

/// <summary>A couple with a riddle. He has told it before.</summary>
public sealed class Talk_Wuling_qinglv : StoryTalk
{
    const string She = "年轻女子", He = "年轻男子";

    protected override void Write()
    {
        Says(She, "萝卜烂在地里，\n牙烂在嘴里，\n他老婆怀上了。");
        Says(She, "为什么呀？");
        Says(He, "为什么呀？");
        Says(She, "问你呢，为什么！");
        Says(He, "拔晚了呀！");
    }
}
