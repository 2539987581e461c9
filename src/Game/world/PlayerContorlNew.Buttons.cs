namespace Vantor;

/// <summary>The buttons of the field. The pad may be built anew with the world, so what is kept of it can be gone.</summary>
public sealed partial class PlayerContorlNew
{
    const float StickPushed = 0.5f;

    /// <summary>The log has the warning about a lost button.</summary>
    public bool _joyWarned;
    public MyJoystickController? _joy;
    public ButtonExtension? _joyArrowUp, _joyArrowDown, _joyArrowLeft, _joyArrowRight;

    [NotBuilt] protected override void FrameTick()
    {
        if (!moveable || GameManager.instance.isPause || Entity.Position != targetPosition) return;
        if (Input.WentDown('z') || Input.WentDown(Keys.Gamepad)) OnPressKeyA();
    }

    /// <summary>Uses what lies under the leader, or before him.</summary>
    [NotBuilt] public void OnPressKeyA()
    {
        foreach (var shape in Space.At(Entity.Position + Towards(directionRecord)))
            if (shape.Layer == 12 && shape.Get<I_Event>() is { } found) { found.ExcuteEvent(() => { }); return; }
    }
    /// <summary>Getting on and off.</summary>
    [NotBuilt] public void OnPressKeyL() { }
    /// <summary>The fax of a tank.</summary>
    [NotBuilt] public void OnPressKeyR() { }

    [NotBuilt] public MyJoystickController? Joy() => null;
    /// <param name="path">From the pad's object.</param>
    /// <param name="label">For the log.</param>
    [NotBuilt] public ButtonExtension? LiveButton(ButtonExtension? cached, string path, string label) => null;
    public ButtonExtension? ArrowUpBtn() => _joyArrowUp = LiveButton(_joyArrowUp, "Dire/Up", "Dire/Up");
    public ButtonExtension? ArrowDownBtn() => _joyArrowDown = LiveButton(_joyArrowDown, "Dire/Down", "Dire/Down");
    public ButtonExtension? ArrowLeftBtn() => _joyArrowLeft = LiveButton(_joyArrowLeft, "Dire/Left", "Dire/Left");
    public ButtonExtension? ArrowRightBtn() => _joyArrowRight = LiveButton(_joyArrowRight, "Dire/Right", "Dire/Right");
    [NotBuilt] public bool ArrowPress(string direction) => false;

    static string HeldDirection()
    {
        float x = Input.Axis("Horizontal"), y = Input.Axis("Vertical");
        if (Input.IsHeld(Keys.Up) || y >= StickPushed) return "Up";
        if (Input.IsHeld(Keys.Down) || y <= -StickPushed) return "Down";
        if (Input.IsHeld(Keys.Left) || x <= -StickPushed) return "Left";
        return Input.IsHeld(Keys.Right) || x >= StickPushed ? "Right" : "";
    }
}
