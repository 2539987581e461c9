using System.Numerics;

namespace Vantor.Engine;

public sealed class Button : Component, IPointer
{
    public bool Usable = true;
    public event Action? Clicked;
    /// <summary>Forgets all actions.</summary>
    public void Clear() => Clicked = null;
    public void Click() { if (Usable) Clicked?.Invoke(); }
    void IPointer.PointerClick(int id) => Click();
}

/// <summary>A value between two limits, shown by an image that fills.</summary>
public sealed class Bar : Component
{
    public float Low, High = 1;
    public Image? Filling;
    public float Value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}

/// <summary>One line to type in. Text still being composed by an input method is shown, but not yet part of <see cref="Content"/>.</summary>
public sealed class TextField : Component, IPointer
{
    public Text? Shows;
    public Text? Placeholder;
    /// <summary>Most signs it takes; 0 for no limit.</summary>
    public int Limit;
    /// <summary>Shows dots.</summary>
    public bool Secret;
    public string Content { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public event Action<string>? Changed { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }
    public event Action<string>? Finished { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }
    public bool HasFocus => throw new NotImplementedException();
    public void Focus() => throw new NotImplementedException();
    public void Leave() => throw new NotImplementedException();
}

/// <summary>Places its shown children in a grid.</summary>
public sealed class GridLayout : Component
{
    public Vector2 CellSize = new(100);
    public Vector2 Spacing;
    /// <summary>0: as many as fit.</summary>
    public int Columns;
    public Align Align;
    /// <summary>Starts in the lower left corner and goes up before it goes right.</summary>
    public bool Upwards;
    public float Left, Top, Right, Bottom;
}

/// <summary>Places its shown children below or beside each other, each in its own size.</summary>
public sealed class RowLayout : Component
{
    public bool Horizontal;
    public float Spacing;
    public float Left, Top, Right, Bottom;
    /// <summary>The element takes the size of its content.</summary>
    public bool FitContent;
}

/// <summary>A clipped window on a taller content; stops at both ends.</summary>
public sealed class ScrollArea : Component
{
    public Rect? Inner;
    public Bar? Bar;
    public float WheelStep = 48;
    /// <summary>0 at the top, 1 at the bottom.</summary>
    public float Position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}
