namespace Vantor;

/// <summary>One line that stops nothing: news of the connection, loot that came late. A lamp says good or bad before one has read it.</summary>
public sealed class TipLine : Component
{
    /// <summary>Above everything but the notice that the game is over.</summary>
    const int Order = 40000;
    const float Widest = 1180, Margin = 124, Least = 320, LineHeight = 52, Edge = 28;
    /// <summary>Until the next one may take its place, until it fades, and how long that takes.</summary>
    const float ReadingTime = 1.5f, Seconds = 4, Fading = 0.5f;

    static TipLine? _instance;

    readonly Queue<(string Text, Color Lamp)> _waiting = new();
    float _shownFor = Seconds;
    Text _text = null!;
    Image _lamp = null!;

    /// <summary>What stands there now.</summary>
    public static string Shown => _instance is { Entity.Shown: true } line ? line._text.Content : "";

    /// <summary>While the connection is lost, the last line stays.</summary>
    public static void Show(string text, Color lamp)
    {
        if (!_instance.Exists()) Make();
        _instance!._waiting.Enqueue((text, lamp));
        _instance.Entity.Show();
    }

    static void Make()
    {
        var root = Ui.Box(null, "TipCanvas");
        root.Add<Canvas>().Order = Order;
        var box = Ui.Ground(Ui.Box(root, "Line", "T", 0, -132, Least, LineHeight + Edge), "box");
        _instance = root.Add<TipLine>();
        _instance._lamp = Ui.Picture(Ui.Inlay(box, "bed", "L", 18, 0, 44, 44), "Lamp", "L", 27, 0, 26, 26, Sprite.Get("Image/UI/dot")).Need<Image>();
        _instance._text = Ui.Write(Ui.Box(box, "Text", "S", 80, 0, 28, 0), size: TextSize.Row);
        Scenes.KeepForRun(root);
    }

    protected override void FrameTick()
    {
        _shownFor += GameTime.UnscaledDelta;
        if (_waiting.Count > 0 && _shownFor >= ReadingTime) Take();
        Line.Opacity = HotfixBridge.IsReconnecting() ? 1 : Math.Clamp((Seconds + Fading - _shownFor) / Fading, 0, 1);
        if (Line.Opacity == 0) Entity.Hide();
    }

    void Take()
    {
        (_text.Content, _lamp.Tint) = _waiting.Dequeue();
        _shownFor = 0;
        float width = _text.PreferredWidth;
        int lines = _text.Content.Split('\n').Sum(line => Math.Max(1, (int)MathF.Ceiling(Text.WidthOf(line, TextSize.Row) / Widest)));
        Line.Added = new(MathF.Max(Least, MathF.Min(width, Widest) + Margin), lines * LineHeight + Edge);
    }

    Rect Line => Entity.Need("Line").Need<Rect>();
}
