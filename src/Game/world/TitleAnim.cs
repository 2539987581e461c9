namespace Vantor;

/// <summary>The opening of the title: its two logos, then the wait for downloads.</summary>
[NotBuilt]
public sealed class TitleAnim : Component
{
    public Image title1 = null!, title2 = null!;
    /// <summary>Where the first logo stops.</summary>
    public float targetY;
    public Entity? loginPanel;
    /// <summary>The number of the players' chat group (群号).</summary>
    public Entity? qunhao;
}
