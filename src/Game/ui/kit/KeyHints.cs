namespace Vantor;

/// <summary>A key cap with the name of the key, or of the gamepad's button, that answers for a button of the game.</summary>
public sealed class KeyCap : Widget
{
    public string button = "";

    readonly Image _cap = new() { Sprite = Ui.Art("cap") };
    readonly Text _name = new() { Align = Align.Center, Wrap = false, ShrinkTo = 0.5f, Tint = Palette.Stone6 };

    public static string NameOf(string button) =>
        InputPlatform.UseTouchControls ? button : Input.KeyName(Input.GamepadUsedLast && InputMap.GetPad(button) is >= 0 and var pad ? Keys.Gamepad + pad : InputMap.GetKey(button));

    protected override void Paint(Painter painter)
    {
        _name.Content = NameOf(button);
        _name.FontSize = painter.Size.Y > 50 ? TextSize.Small : TextSize.Hint - 2;
        painter.Draw(_cap, painter.Min, painter.Max);
        painter.Draw(_name, painter.Min + new Vector2(4, 2), painter.Max - new Vector2(4, -2));
    }
}

/// <summary>
/// Says which key does what, for keys that one cannot guess. Shown while its panel reads the buttons, and never on a touch screen. A click on
/// a pair does what its key does.
/// </summary>
public sealed class HintLine : Widget, IPointer
{
    const float CapHeight = 40, ToWord = 10, BetweenPairs = 34, BetweenCaps = 4;

    public Spot spot = new();
    /// <summary>One word for each button. Buttons without one share that of the next.</summary>
    public string[] buttons = [], words = [];
    public Color WordTint = Palette.Stone4;
    /// <summary>For words that lie on the map and not on a panel.</summary>
    public Color? Outline { set => _word.Outline = value; }

    readonly KeyCap _cap = new();
    readonly Text _word = new() { FontSize = TextSize.Hint, Align = Align.Left, Wrap = false, Tint = Palette.Stone4, Shadow = Palette.Ink };

    public HintLine() => Catches = true;

    /// <param name="pairs">Of a button and a word: "A 选字".</param>
    public void Say(params string[] pairs)
    {
        buttons = [.. pairs.Select(pair => pair[..pair.IndexOf(' ')])];
        words = [.. pairs.Select(pair => pair[(pair.IndexOf(' ') + 1)..])];
    }

    protected override void Paint(Painter painter)
    {
        if (!IsSeen) return;
        foreach (var (button, word, min, max) in Pairs(painter.Min, painter.Max))
        {
            float capEnd = min.X + CapWidth(button);
            _cap.button = button;
            painter.Draw(_cap, min, new(capEnd, max.Y));
            (_word.Content, _word.Tint) = (word, WordTint);
            painter.Draw(_word, new(capEnd + ToWord, min.Y), max);
        }
    }

    bool IsSeen => !InputPlatform.UseTouchControls && Entity.GetAbove<Panel>() is not { HasFocus: false };

    /// <summary>Place and length of each pair; together they stand where the spot says.</summary>
    IEnumerable<(string Button, string Word, Vector2 Min, Vector2 Max)> Pairs(Vector2 boxMin, Vector2 boxMax)
    {
        float whole = -BetweenPairs;
        for (int i = 0; i < buttons.Length; i++) whole += LengthOf(i) + GapAfter(i);
        spot.added = new(whole, CapHeight);
        var (min, _) = spot.In(boxMin, boxMax);
        for (int i = 0; i < buttons.Length; i++)
        {
            yield return (buttons[i], words[i], min, min + new Vector2(LengthOf(i), CapHeight));
            min.X += LengthOf(i) + GapAfter(i);
        }
    }

    float LengthOf(int pair) => CapWidth(buttons[pair]) + (words[pair] == "" ? 0 : ToWord + Text.WidthOf(words[pair], TextSize.Hint));
    float GapAfter(int pair) => words[pair] == "" ? BetweenCaps : BetweenPairs;
    static float CapWidth(string button) => MathF.Max(CapHeight, Text.WidthOf(KeyCap.NameOf(button), TextSize.Hint - 2) + 20);

    void IPointer.PointerClick(int id)
    {
        if (!IsSeen || Entity.GetAbove<Canvas>() is not { } canvas || Get<Rect>() is not { } rect) return;
        var at = Entity.ToLocal(new(canvas.FromWindow(Pointer.Place(id)), 0));
        var boxMin = -rect.Size * rect.Pivot;
        foreach (var (button, _, min, max) in Pairs(boxMin, boxMin + rect.Size))
            if (at.X >= min.X && at.X < max.X && at.Y >= min.Y && at.Y < max.Y) MyJoystickController.Click(button);
    }
}

/// <summary>A click here does what a button of the game does.</summary>
public sealed class ClickPresses : Component, IPointer
{
    public string button = "A";

    void IPointer.PointerClick(int id) => MyJoystickController.Click(button);
}

/// <summary>Holds a button of the game for as long as the pointer is down here.</summary>
public sealed class HoldPresses : Component, IPointer
{
    public string button = "A";

    ButtonExtension? _held;

    void IPointer.PointerDown(int id) { if (_held == null) (_held = MyJoystickController.CurrentButton(button))?.PressPointer(id); }
    void IPointer.PointerUp(int id) => LetGo();
    void IPointer.PointerExit(int id) => LetGo();
    protected override void SwitchedOff() => LetGo();

    /// <summary>No click follows: the pad's own button may be hidden, and would never forget it.</summary>
    void LetGo()
    {
        if (_held.Exists()) _held.Release();
        _held = null;
    }
}
