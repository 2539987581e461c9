namespace Vantor;

/// <summary>The on-screen pad: directions, four buttons, two shoulders. Hidden on a desktop, its buttons still answer to keys and gamepad.</summary>
public sealed class MyJoystickController : Component
{
    public ButtonExtension arrowUpBtn = null!, arrowDownBtn = null!, arrowLeftBtn = null!, arrowRightBtn = null!;
    public ButtonExtension xBtn = null!, yBtn = null!, aBtn = null!, bBtn = null!, lBtn = null!, rBtn = null!;

    /// <summary>Settings of the layout: opacity in percent, scale in tenths, then the places of directions and buttons.</summary>
    internal static readonly string[] LayoutKeys = ["joy_alpha", "joy_scale", "joy_arrowX", "joy_arrowY", "joy_btnX", "joy_btnY"];
    public static readonly int[] normalValueArr = [80, 10, 200, 200, 200, 200];
    /// <summary>The opacity that older versions began with: on telephones nobody saw the pad.</summary>
    public const int LegacyAlphaDefault = 5;

    protected override void Started()
    {
        (arrowUpBtn, arrowDownBtn, arrowLeftBtn, arrowRightBtn) = (Button("Dire/Up"), Button("Dire/Down"), Button("Dire/Left"), Button("Dire/Right"));
        (xBtn, yBtn, aBtn, bBtn) = (Button("Btn/X"), Button("Btn/Y"), Button("Btn/A"), Button("Btn/B"));
        (lBtn, rBtn) = (Button("L"), Button("R"));
        CheckDefault();
        Refresh();
    }

    ButtonExtension Button(string path) => Entity.Need(path).Need<ButtonExtension>();

    /// <summary>Something on the screen stands for a button of the pad that is read now, and was clicked.</summary>
    public static void Click(string action) => CurrentButton(action)?.ClickFor();

    /// <summary>Of the pad that is read now.</summary>
    internal static ButtonExtension? CurrentButton(string action) =>
        InputManager.GetInstance()?.myJoystickController is { } pad && pad.Exists() ? pad.Entity.GetAll<ButtonExtension>().Find(button => button.Entity.Name == action) : null;

    public static int GetValue(int i) => i >= 0 && i < LayoutKeys.Length ? Settings.GetInt(LayoutKeys[i]) : 0;

    public static void ResetValue() { for (int i = 0; i < LayoutKeys.Length; i++) Settings.SetInt(LayoutKeys[i], normalValueArr[i]); }

    /// <summary>Lays the pad out where nothing is stored, and corrects the old opacity once.</summary>
    public void CheckDefault()
    {
        if (GetValue(0) == 0) { ResetValue(); return; }
        if (Settings.Has("joy_alpha_fix1")) return;
        if (GetValue(0) == LegacyAlphaDefault)
        {
            Settings.SetInt(LayoutKeys[0], normalValueArr[0]);
            Log.Info($"[Joystick] 摇杆透明度默认值从 {LegacyAlphaDefault}% 修正为 {normalValueArr[0]}%（老默认值手机上几乎不可见）");
        }
        Settings.SetInt("joy_alpha_fix1", 1);
        Settings.Write();
    }

    public void Refresh()
    {
        var tint = Color.White.With(GetValue(0) / 100f);
        foreach (var part in Entity.Children) part.Scale = new(GetValue(1) / 10f);
        Entity dire = Entity.Need("Dire"), btn = Entity.Need("Btn");
        dire.Need<Rect>().Place = new(GetValue(2), GetValue(3));
        btn.Need<Rect>().Place = new(-GetValue(4), GetValue(5));
        foreach (var button in (Entity[])[.. dire.Children.ToArray(), .. btn.Children.ToArray(), Entity.Need("L"), Entity.Need("R")])
            if (button.Get<Image>() is { } image) image.Tint = tint;
    }

    /// <summary>Lets go of the directions.</summary>
    public void Release()
    {
        foreach (var button in (ButtonExtension[])[arrowUpBtn, arrowDownBtn, arrowLeftBtn, arrowRightBtn]) button.Release();
    }

    public static Entity Blueprint(string name)
    {
        var pad = Ui.Box(null, name);
        pad.Add<MyJoystickController>();
        var dire = Ui.Box(pad, "Dire", "BL/C", 200, 200, 300, 300);
        Button(dire, "Up", "pad_up", "C", 0, 90);
        Button(dire, "Down", "pad_down", "C", 0, -90);
        Button(dire, "Left", "pad_left", "C", -90, 0);
        Button(dire, "Right", "pad_right", "C", 90, 0);
        var btn = Ui.Box(pad, "Btn", "BR/C", -200, 200, 300, 300);
        Button(btn, "X", "pad_x", "C", -94, 0);
        Button(btn, "Y", "pad_y", "C", 0, 94);
        Button(btn, "A", "pad_a", "C", 0, -94);
        Button(btn, "B", "pad_b", "C", 94, 0);
        Button(pad, "L", "pad_shoulder", "BL/C", 120, 420, 143, 62);
        Button(pad, "R", "pad_shoulder", "BR/C", -120, 420, 143, 62);
        return pad;
    }

    static void Button(Entity parent, string action, string art, string at, float x, float y, float width = 87, float height = 87)
    {
        var button = Ui.Picture(parent, action, at, x, y, width, height, Ui.Art(art)).Entity;
        button.Add<ButtonExtension>();
        if (!InputMap.IsDir(action)) Ui.Label(button, action, "S", 0, 0, 0, 0, TextSize.Main, Align.Center, art == "pad_shoulder" ? Palette.Ink : Palette.Stone6);
        // Fingers are wider than the picture.
        Ui.Box(button, "Touch", "C", 0, 0, MathF.Max(width, 110), MathF.Max(height, 110)).Add<Image>().Tint = Color.Clear;
        button.Need("Touch").Need<Image>().Catches = true;
    }
}
