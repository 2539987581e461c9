namespace Vantor;

/// <summary>On what no longer belongs to the map.</summary>
public sealed class Talk22222 : TalkBase
{
    protected override void Created()
    {
        Entity.Hide();
        Entity.Destroy();
    }
}
