namespace Vantor;

/// <summary>
/// Which key, gamepad button and stick answer for the game's ten buttons. The player's choices lie in the settings and count from the next
/// question on.
/// </summary>
public static class InputMap
{
    public static readonly string[] Actions = ["Up", "Down", "Left", "Right", "A", "B", "X", "Y", "L", "R"];
    public const float StickDeadZone = 0.5f;
    /// <summary>Seconds until a held stick repeats, and between repeats.</summary>
    const double FirstRepeat = 0.35, NextRepeat = 0.15;
    const int None = -1;

    // The stick is one for all who ask.
    static string _stickHeld = "";
    static double _stickAt, _stickRepeatAt;
    static int _stickFrame = -1;

    public static int DefaultKey(string action) => action switch
    {
        "Up" => Keys.Up, "Down" => Keys.Down, "Left" => Keys.Left, "Right" => Keys.Right,
        "A" => 'z', "B" => 'x', "X" => 'c', "Y" => 'v', "L" => 'q', "R" => 'e', _ => 0,
    };

    /// <summary>-1 for none.</summary>
    public static int DefaultPad(string action) => action switch { "A" => 0, "B" => 1, "X" => 2, "Y" => 3, "L" => 4, "R" => 5, _ => None };

    public static int GetKey(string? action) => string.IsNullOrEmpty(action) ? 0 : Settings.GetInt("key_" + action, DefaultKey(action));
    public static int GetPad(string? action) => string.IsNullOrEmpty(action) ? None : Settings.GetInt("pad_" + action, DefaultPad(action));

    public static void SetKey(string? action, int code)
    {
        if (string.IsNullOrEmpty(action)) return;
        Settings.SetInt("key_" + action, code);
        Settings.Write();
    }

    /// <param name="n">-1 leaves the action without a gamepad button.</param>
    public static void SetPad(string? action, int n)
    {
        if (string.IsNullOrEmpty(action) || n is < None or >= Keys.GamepadButtons) return;
        Settings.SetInt("pad_" + action, n);
        Settings.Write();
    }

    public static void ResetAll()
    {
        foreach (string action in Actions)
        {
            Settings.SetInt("key_" + action, DefaultKey(action));
            Settings.SetInt("pad_" + action, DefaultPad(action));
        }
        Settings.Write();
    }

    public static bool IsDir(string action) => action is "Up" or "Down" or "Left" or "Right";

    public static bool IsPressed(string action) =>
        GetKey(action) is not 0 and var key && Input.IsHeld(key)
        || GetPad(action) is >= 0 and var pad && Input.IsHeld(Keys.Gamepad + pad)
        || IsDir(action) && StickDirection() == action;

    /// <summary>In this frame. A held stick repeats.</summary>
    public static bool IsDown(string action) =>
        GetKey(action) is not 0 and var key && Input.WentDown(key)
        || GetPad(action) is >= 0 and var pad && Input.WentDown(Keys.Gamepad + pad)
        || IsDir(action) && StickDown(action);

    /// <summary>Empty while the stick rests.</summary>
    public static string StickDirection()
    {
        float h = Input.Axis("Horizontal"), v = Input.Axis("Vertical");
        if (MathF.Abs(h) < 0.01f && MathF.Abs(v) < 0.01f) (h, v) = (Input.Axis("Joy X"), Input.Axis("Joy Y"));
        if (MathF.Abs(h) < StickDeadZone && MathF.Abs(v) < StickDeadZone) return "";
        if (MathF.Abs(h) >= MathF.Abs(v)) return h > 0 ? "Right" : "Left";
        return v > 0 ? "Up" : "Down";
    }

    /// <summary>The first push is seen by everybody in its frame, a repeat by the first who asks.</summary>
    public static bool StickDown(string action)
    {
        string direction = StickDirection();
        double now = GameTime.Unscaled;
        if (direction != _stickHeld) (_stickHeld, _stickAt, _stickFrame, _stickRepeatAt) = (direction, now, GameTime.Frame, now);
        if (direction == "" || direction != action) return false;
        if (GameTime.Frame == _stickFrame) return true;
        if (now - _stickAt < FirstRepeat || now - _stickRepeatAt < NextRepeat) return false;
        _stickRepeatAt = now;
        return true;
    }

    /// <summary>A line for each action: its name, the key's name and the gamepad's button, with U+0001 between them.</summary>
    public static string DescribeAll() => string.Join('\n', Actions.Select(action => $"{action}\u0001{Input.KeyName(GetKey(action))}\u0001{GetPad(action)}"));

    public static bool PadConnected() => Input.GamepadNames.Any(name => name != "");

    public static bool AnyPadButtonDown(out int index)
    {
        for (index = 0; index < Keys.GamepadButtons; index++) if (Input.WentDown(Keys.Gamepad + index)) return true;
        index = -1;
        return false;
    }
}

/// <summary>Knows the pad that the panels read now: the field's, or that of a battle. Lives for the whole run.</summary>
public sealed class InputManager : Component
{
    public static InputManager instance = null!;
    public static InputManager? GetInstance() => instance;

    public MyJoystickController myJoystickController = null!;

    /// <summary>When the first scene begins.</summary>
    public static void Boot()
    {
        var input = new Entity(nameof(InputManager));
        input.Add<InputManager>();
        Scenes.KeepForRun(input);
    }

    /// <summary>It hears of the first scene too, so that no pad is ever drawn on a desktop.</summary>
    protected override void Created()
    {
        instance = this;
        Scenes.SceneLoaded += _ => StartRoutine(InputPlatform.HideJoystickForPcRoutine());
    }
}
