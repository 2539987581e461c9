namespace Vantor;

/// <summary>An old notebook at the cave where a tank is said to stand.</summary>
public class TalkToBattle : StoryTalk
{
    internal const string Notebook = "一本老旧的笔记本";

    protected override void Write()
    {
        Says(Notebook, "到了他们说的山洞。\n要是真有战车，\n就在这底下。");
        Says(Notebook, "得先过狗那一关。\n它睡着，\n睁着一只眼。");
    }
}

/// <summary>The one that lies in the hall with the tank (军火库).</summary>
public sealed class Talk_CaveJunhuoku_00 : TalkToBattle;

/// <summary>Another one, in the pit below a chest that nobody should have wanted.</summary>
public sealed class Talk_CaveHouhuozi_00 : StoryTalk
{
    protected override void Write()
    {
        Says(TalkToBattle.Notebook, "都怪那个箱子！\n光顾着看它，没看脚下。\n掉下来了。");
        Says(TalkToBattle.Notebook, "爬上去，换条路走。\n又掉下来。\n这回底下有人等我。");
        Says(TalkToBattle.Notebook, "不该惦记那个箱子。\n我要不行了。\n……里头是什么？");
    }
}
