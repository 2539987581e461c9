namespace Vantor;

/// <summary>An old notebook at the cave where a tank is said to stand.</summary>
public sealed class TalkToBattle : StoryTalk
{
    const string Notebook = "一本老旧的笔记本";

    protected override void Write()
    {
        Says(Notebook, "到了他们说的山洞。\n要是真有战车，\n就在这底下。");
        Says(Notebook, "得先过那条狗。\n它睡着。\n它睁着一只眼睡。");
    }
}

/// <summary>On what no longer belongs to the map.</summary>
public sealed class Talk22222 : TalkBase
{
    protected override void Created()
    {
        Entity.Hide();
        Entity.Destroy();
    }
}
