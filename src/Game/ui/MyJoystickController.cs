namespace Vantor;

/// <summary>The on-screen pad. Hidden on a desktop, its buttons still answer to keys and gamepad.</summary>
[NotBuilt]
public sealed class MyJoystickController : Component;
