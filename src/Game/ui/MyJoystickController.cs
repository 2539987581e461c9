namespace Vantor;

/// <summary>The on-screen pad. Hidden on a desktop, its buttons still answer to keys and gamepad.</summary>
public sealed class MyJoystickController : Component
{
    public ButtonExtension arrowUpBtn = null!, arrowDownBtn = null!, arrowLeftBtn = null!, arrowRightBtn = null!;
    public ButtonExtension xBtn = null!, yBtn = null!, aBtn = null!, bBtn = null!, lBtn = null!, rBtn = null!;

    /// <summary>The four directions.</summary>
    [NotBuilt] public void Release() { }
}
