namespace Vantor;

/// <summary>
/// Counts of unread things, in a tree of keys: a key's total holds those of its children. They begin at 0 with every run; whoever shows the chat
/// keeps them.
/// </summary>
public static class RedDotManager
{
    static readonly Dictionary<string, int> _own = [];
    static readonly Dictionary<string, List<string>> _children = [];
    static readonly Dictionary<string, string> _parentOf = [];

    /// <summary>A key's new total; its parents follow.</summary>
    public static event Action<string, int>? OnChanged;

    static RedDotManager() => Register("chat", ["chat.world", "chat.zone", "chat.team", "chat.legion", "chat.whisper"]);

    public static void Register(string parent, params string[] childKeys)
    {
        if (!_children.TryGetValue(parent, out var children)) _children[parent] = children = [];
        children.AddRange(childKeys);
        foreach (string key in childKeys) _parentOf[key] = parent;
    }

    public static int Get(string key) => _own.GetValueOrDefault(key) + (_children.GetValueOrDefault(key)?.Sum(Get) ?? 0);

    public static int Set(string key, int value)
    {
        int own = _own[key] = Math.Max(value, 0);
        Notify(key);
        return own;
    }

    /// <summary>To the key's own count: the children keep theirs.</summary>
    public static int Add(string key, int delta) => Set(key, _own.GetValueOrDefault(key) + delta);
    public static int Clear(string key) => Set(key, 0);

    public static void ClearTree(string key)
    {
        foreach (string child in _children.GetValueOrDefault(key) ?? []) ClearTree(child);
        Clear(key);
    }

    public static void Notify(string key)
    {
        OnChanged?.Invoke(key, Get(key));
        if (_parentOf.TryGetValue(key, out string? parent)) Notify(parent);
    }
}

/// <summary>Shows a key's total as a red dot on its button.</summary>
public sealed class RedDotView : Component
{
    /// <summary>Seconds of real time between two looks at the count: it may have changed unheard.</summary>
    const double CheckEvery = 0.3;
    const int MostShown = 99;

    public string key = "chat";
    /// <summary>Made when there is none, with the number on it.</summary>
    public Entity? dot;

    Text? _number;
    int _shown = -1;
    double _nextCheck;

    protected override void SwitchedOn()
    {
        if (!dot.Exists()) MakeDot();
        Refresh(RedDotManager.Get(key));
        RedDotManager.OnChanged += Follow;
    }

    protected override void SwitchedOff() => RedDotManager.OnChanged -= Follow;

    void Follow(string changed, int total) { if (changed == key) Refresh(total); }

    protected override void FrameTick()
    {
        if (GameTime.Unscaled < _nextCheck) return;
        _nextCheck = GameTime.Unscaled + CheckEvery;
        Refresh(RedDotManager.Get(key));
    }

    void Refresh(int value)
    {
        if (!dot.Exists() || value == _shown) return;
        _shown = value;
        dot.On = value > 0;
        if (_number != null) _number.Content = Math.Min(value, MostShown).ToString();
    }

    void MakeDot()
    {
        var picture = Ui.Picture(Entity, "RedDot", "TR", 2, -2, 22, 22, Sprite.Need("Image/UI/dot"));
        picture.Tint = new(0.9f, 0.15f, 0.12f);
        dot = picture.Entity;
        _number = Ui.Text(dot, "Num", size: 12, align: Align.Center);
    }
}
