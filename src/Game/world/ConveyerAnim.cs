namespace Vantor;

public enum ConveyerType { None, LeftRight, UpDown }

/// <summary>A cell of a conveyor belt.</summary>
public sealed class ConveyerAnim : Component
{
    /// <summary>The sides from which one may enter.</summary>
    public bool openUp, openLeft, openRight, openDown;
    /// <summary>The switch that drives this belt.</summary>
    public ConveyerControl? conveyerControl;
    public ConveyerSpriteSO? spriteSO;
    /// <summary>Above 0 the belt runs right or up while its switch is positive, else the other way.</summary>
    public int dire = 1;
    public ConveyerType conveyerType2;
    public SpriteRenderer? spriteRenderer;
    public float timer;
    /// <summary>The frame shown.</summary>
    public int index;

    /// <summary>Whether somebody walking that way may enter.</summary>
    public bool CanMove(Vector2 direction) =>
        direction == -Vector2.UnitY && openUp || direction == -Vector2.UnitX && openRight
        || direction == Vector2.UnitX && openLeft || direction == Vector2.UnitY && openDown;
    [NotBuilt] public void ChangeIndex() { }
    /// <summary>Where it carries the leader; none while it stands.</summary>
    [NotBuilt] public string? GetMoveDire() => null;
}

/// <summary>The frames that the cells of a belt share.</summary>
public sealed class ConveyerSpriteSO : Component
{
    public Sprite[] spriteArr = [];
}

/// <summary>The switch of one or more belts.</summary>
public sealed class ConveyerControl : Component
{
    /// <summary>0 stops the belts, a negative value turns them round.</summary>
    public int curValue;

    public void OnClickBtn(int value)
    {
        AudioSEManager.instance.OnUpdownTank();
        curValue = value;
    }
}

/// <summary>A button in the floor that sets the switch of its parent.</summary>
[NotBuilt]
public sealed class ConveyerControlItem : Component
{
    public int value;
    public ConveyerControl? conveyerControl;
    /// <summary>Pressed; the leader must look away before it can be pressed again.</summary>
    public bool hasUp;
}
