namespace Vantor;

/// <summary>One line that stops nothing: news of the connection, loot that came late. A lamp says good or bad before one has read it.</summary>
public sealed class TipLine : Component
{
    /// <summary>Above everything but the notice that the game is over.</summary>
    const int Order = 40000;
    /// <summary>Above the tabs of a window, and in a battle below the names at the edge.</summary>
    const float Top = 12, TopInBattle = 132;
    const float Widest = 1180, Margin = 124, Least = 320, LineHeight = 52, Edge = 28;
    /// <summary>Until the next one may take its place, until it fades, and how long that takes.</summary>
    const float ReadingTime = 1.5f, Seconds = 4, Fading = 0.5f;

    sealed record State(string Text, Func<bool> Lasts);

    static TipLine? _instance;

    readonly Queue<(string Text, Color Lamp)> _waiting = new();
    readonly List<State> _standing = [];
    /// <summary>What stands there, unless it is news.</summary>
    State? _state;
    float _shownFor = Seconds;
    Text _text = null!;
    Image _lamp = null!;

    /// <summary>What stands there now.</summary>
    public static string Shown => _instance is { Entity.Shown: true } line ? line._text.Content : "";

    public static void Show(string text, Color lamp) => Appear()._waiting.Enqueue((text, lamp));

    /// <summary>What the player waits for, as long as he does: no screen stands still without a word. News come in between, and of several the latest counts.</summary>
    public static void Stand(string text, Func<bool> lasts) => Appear()._standing.Add(new(text, lasts));

    static TipLine Appear()
    {
        if (!_instance.Exists()) Make();
        _instance!.Entity.Show();
        return _instance;
    }

    static void Make()
    {
        var root = Ui.Box(null, "TipCanvas");
        root.Add<Canvas>().Order = Order;
        var box = Ui.Ground(Ui.Box(root, "Line", "T", 0, -Top, Least, LineHeight + Edge), "box");
        _instance = root.Add<TipLine>();
        _instance._lamp = Ui.Picture(Ui.Inlay(box, "bed", "L", 18, 0, 44, 44), "Lamp", "L", 27, 0, 26, 26, Sprite.Get("Image/UI/dot")).Need<Image>();
        _instance._text = Ui.Write(Ui.Box(box, "Text", "S", 80, 0, 28, 0), size: TextSize.Row);
        (_instance._text.Wrap, _instance._text.ShrinkTo) = (true, 1);
        Scenes.KeepForRun(root);
    }

    protected override void FrameTick()
    {
        // News can wait for seven seconds.
        if (WorldBossSettlementView.ShowsFilm) { Line.Opacity = 0; return; }
        _shownFor += GameTime.UnscaledDelta;
        _standing.RemoveAll(state => !state.Lasts());
        // What is over is no longer true, so it goes at once.
        if (_state != null && !_standing.Contains(_state)) (_state, _shownFor) = (null, MathF.Max(_shownFor, Seconds));
        if (_shownFor >= ReadingTime)
        {
            if (_waiting.TryDequeue(out var news)) Write(news.Text, news.Lamp, null);
            else if (_standing.LastOrDefault() is { } state && state != _state) Write(state.Text, Palette.Rust4, state);
        }
        Line.Opacity = _standing.Count > 0 ? 1 : Math.Clamp((Seconds + Fading - _shownFor) / Fading, 0, 1);
        Line.Place = new(0, BattleManager.GetInstance().Exists() ? -TopInBattle : -Top);
        if (Line.Opacity == 0) Entity.Hide();
    }

    void Write(string text, Color lamp, State? state)
    {
        (_text.Content, _lamp.Tint, _state, _shownFor) = (text, lamp, state, 0);
        float width = MathF.Max(Least, MathF.Min(_text.PreferredWidth, Widest) + Margin);
        Line.Added = new(width, LineHeight + Edge);      // how many lines it takes follows from the width
        Line.Added = new(width, _text.LineCount * LineHeight + Edge);
    }

    Rect Line => Entity.Need("Line").Need<Rect>();
}
