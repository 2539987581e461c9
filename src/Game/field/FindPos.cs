namespace Vantor;

/// <summary>Marks a place for whoever looks for it; nobody sees it.</summary>
public sealed class FindPos : Component
{
    public string sceneId = "";

    protected override void Created() => Entity.Hide();
}
