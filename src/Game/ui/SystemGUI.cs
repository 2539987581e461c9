namespace Vantor;

/// <summary>Frame rate and version in the corner of the screen; F3 switches them on and off, also for the next start. Lives for the whole run.</summary>
public sealed class SystemGUI : Component
{
    const string Key = "sys_gui";
    /// <summary>Above every other canvas.</summary>
    const int Order = 60000;
    const int FontSize = 22, StartWidth = 25, StartHeight = 25;

    /// <summary>None before the first question.</summary>
    static bool? _shown;

    /// <summary>Pixels of the window at the start; the overlay then grows with the window.</summary>
    int _width, _rowHeight;
    float _timer, _fps;
    readonly List<Text> _rows = [];

    /// <summary>When the first scene begins.</summary>
    public static void Boot()
    {
        var overlay = new Entity(nameof(SystemGUI));
        overlay.Add<Rect>();
        overlay.Add<Canvas>().Order = Order;
        overlay.Add<SystemGUI>();
        Scenes.KeepForRun(overlay);
    }

    public static bool DebugGuiVisible() => _shown ??= Settings.GetInt(Key) == 1;

    protected override void Created()
    {
        (_width, int height) = GameWindow.Size;
        _rowHeight = 2 * height / 100 + 5;
        Need<Canvas>().Design = new(_width, height);
    }

    protected override void FrameTick()
    {
        if (Input.WentDown(Keys.F3)) Toggle();
        if (!DebugGuiVisible()) return;
        ShowFps(0);
        ShowVersion(1);
    }

    void Toggle()
    {
        _shown = !DebugGuiVisible();
        Settings.SetInt(Key, _shown == true ? 1 : 0);
        Settings.Write();
        foreach (var row in _rows) row.On = _shown == true;
    }

    /// <summary>The rate of one frame each second, no mean.</summary>
    public void ShowFps(int rowIndex)
    {
        if ((_timer += GameTime.UnscaledDelta) >= 1) (_timer, _fps) = (0, 1 / GameTime.UnscaledDelta);
        Show(rowIndex, $"{_fps:0.} FPS ");
    }

    public void ShowVersion(int rowIndex) => Show(rowIndex, "v" + GameWindow.Version);

    void Show(int rowIndex, string text)
    {
        while (_rows.Count <= rowIndex)
        {
            var row = Ui.Box(Entity, _rows.Count.ToString(), "TL", StartWidth, -StartHeight - _rows.Count * _rowHeight, _width, _rowHeight);
            _rows.Add(Ui.Write(row, size: FontSize, align: Align.UpperLeft, color: new(0, 1, 0)));
        }
        _rows[rowIndex].Content = text;
    }
}

/// <summary>A text that comes, stays for a second and goes.</summary>
public sealed class SupportPanel : Component
{
    /// <summary>Alpha a second.</summary>
    const float Speed = 5;

    public static SupportPanel instance = null!;

    public Text text = null!;

    protected override void Created()
    {
        instance = this;
        text = Entity.Child(0)!.Need<Text>();
        Entity.Hide();
    }

    public void SetColor(Color color) => text.Tint = color;

    public void Fade(Action? onFadeOutFinish)
    {
        SetColor(Color.White.With(0));
        Entity.Show();
        StartRoutine(ComeAndGo(onFadeOutFinish));
    }

    IEnumerable<Wait> ComeAndGo(Action? onFadeOutFinish)
    {
        for (float alpha = 0; alpha < 1;)
        {
            SetColor(Color.White.With(alpha = MathF.Min(1, alpha + Speed * GameTime.Delta)));
            yield return Wait.Seconds(GameTime.Delta);
        }
        yield return Wait.Seconds(1);
        for (float alpha = 1; alpha > 0;)
        {
            SetColor(Color.White.With(alpha = MathF.Max(0, alpha - Speed * GameTime.Delta)));
            yield return Wait.Seconds(GameTime.Delta);
        }
        onFadeOutFinish?.Invoke();
        yield return Wait.Seconds(GameTime.Delta);
        Entity.Hide();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Box(null, nameof(SupportPanel), "B", 0, 140, 1200, 60);
        panel.Add<SupportPanel>();
        var text = Ui.Text(panel, "Text", align: Align.Center);
        (text.Shadow, text.Outline) = (null, Palette.Ink);
        return panel;
    }
}
