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

    /// <summary>Stays between the limits.</summary>
    [Authored]
    public float Value
    {
        get => Math.Clamp(field, Low, Math.Max(Low, High));
        set { field = value; Show(); }
    }

    /// <summary>The limits may have been set after the value.</summary>
    protected internal override void SwitchedOn() => Show();

    void Show()
    {
        if (Filling != null) Filling.Fill = High > Low ? (Value - Low) / (High - Low) : 1;
    }
}
