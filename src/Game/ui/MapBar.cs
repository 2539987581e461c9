namespace Vantor;

/// <summary>
/// Keys in the corner of the map for whoever plays with the mouse: the list behind the button Y, and what is wanted most of it. Seen while the leader may act.
/// </summary>
public sealed class MapBar : Component
{
    public const string Name = "GnBtnPanel";
    const float Height = 54, Gap = 10, Margin = 18;

    /// <summary>From the right.</summary>
    static readonly (string Name, string Word, Func<bool> IsThere, Action Open)[] Keys =
    [
        ("竞技场入口", "竞技场", () => VantorArenaPreview.IsOffered, () => ArenaPanel.instance.Open()),
        ("WorldBossActivityEntry", "世界BOSS活动", () => SaveManager.OnlineMode, () => WorldBossPanel.GetInstance()?.Open()),
        ("Terminal", "<key=Y> 终端", () => SaveManager.OnlineMode && HotfixBootstrap.Domain != null, () => HotfixBridge.RequestUi("menu", "")),
    ];

    /// <summary>Was clicked, and opens at the end of the leader's step.</summary>
    Action? _clicked;

    protected override void FrameTick()
    {
        var leader = GameManager.instance.Leader;
        bool isFree = !InputPlatform.UseTouchControls && leader is { IsFree: true, canOperate: true };
        float right = Margin;
        foreach (var (name, _, isThere, _) in Keys)
        {
            var key = Entity.Need(name);
            key.On = isFree && isThere();
            if (!key.On) continue;
            key.Need<Rect>().Place = new(-right, Margin);
            right += key.Need<Rect>().Width + Gap;
        }
        if (!isFree) _clicked = null;
        if (_clicked == null || leader!.isMovingFlag) return;
        AudioSEManager.instance.OnCursorOK();
        _clicked();
        _clicked = null;
    }

    public static Entity Blueprint()
    {
        var bar = Ui.Box(null, Name);
        var clicks = bar.Add<MapBar>();
        foreach (var (name, word, _, open) in Keys)
        {
            var key = Ui.Key(bar, name, "BR", -Margin, Margin, Text.WidthOf(word, TextSize.Hint) + 40, Height);
            Ui.KeyText(key, word, TextSize.Hint);
            key.Need<Plate>().Catches = true;
            key.Add<Button>().Clicked += () => clicks._clicked = open;
            key.Hide();
        }
        return bar;
    }
}
