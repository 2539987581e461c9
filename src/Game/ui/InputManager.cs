namespace Vantor;

/// <summary>Knows the pad in use; a battle has its own.</summary>
public sealed class InputManager : Component
{
    public static InputManager instance = null!;
    public static InputManager? GetInstance() => instance;

    public MyJoystickController? myJoystickController;
}
