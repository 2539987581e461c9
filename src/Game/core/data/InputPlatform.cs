namespace Vantor;

/// <summary>Touch, or keys and gamepad.</summary>
public static class InputPlatform
{
    public static bool UseTouchControls => GameWindow.IsMobile;

    /// <summary>Start it when the input manager or the world starts, and after each scene load. New pads need a frame to find their buttons.</summary>
    public static IEnumerable<Wait> HideJoystickForPcRoutine()
    {
        yield return Wait.Frame;
        if (UseTouchControls) yield break;
        foreach (var pad in Scenes.All<MyJoystickController>(hiddenToo: true)) pad.Entity.Hide();
    }
}

/// <summary>Stands on cameras and does nothing.</summary>
public sealed class CameraFix : Component;
