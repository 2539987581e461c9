namespace Vantor;

/// <summary>Touch, or keys and gamepad.</summary>
public static class InputPlatform
{
    public static bool UseTouchControls => GameWindow.IsMobile;

    /// <summary>Start it when the input manager or the world starts, and after each scene load.</summary>
    [NotBuilt] public static IEnumerable<Wait> HideJoystickForPcRoutine() => [];
}

/// <summary>Stands on cameras and does nothing.</summary>
public sealed class CameraFix : Component;
