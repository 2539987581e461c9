namespace Vantor;

/// <summary>A couple by the pond, for now.</summary>
public sealed class Talk_Shayuan_qinglv : StoryTalk
{
    const string She = "年轻女子", He = "年轻男子";

    protected override void Write()
    {
        Says(She, "不管我变成什么，\n你都会爱我吗？");
        Says(He, "当然！");
        Says(She, "那我要是变成\n你的前女友呢？");
        Says(He, "！！！！！！");
        Says(She, "分手！");
    }
}
