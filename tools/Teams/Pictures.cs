using Vantor;
using Vantor.Engine;
using Vantor.Engine.Desktop;
using Vantor.Testing;

/// <summary>Takes the pictures of docs/two-players.md: what each of the two players sees at the same moments.</summary>
/// <param name="enemies">With an enemy, each line and each menu of its battle is taken instead.</param>
sealed class Pictures(string role, string enemies) : IDisposable
{
    public const string Mode = "pictures";
    public const int Seed = 16;

    static readonly (string Name, Func<bool> Comes)[] Moments =
    [
        ("map", () => SameScreenAgent.Instance?.Avatars.Values.Any(mate => Math.Abs(mate.Position.X - Player.Cell.X) > 1.95f) == true),
        ("round", () => BattleMenuPanel.GetInstance() is { battler: not null, HasFocus: true } menu && menu.Entity.Parent?.Find("Countdown") is { On: true }),
        ("wait", () => BattleMenuPanel.GetInstance()?.Entity.Parent?.Find("Countdown")?.Get<Text>()?.Content.StartsWith("等待队友下达指令") == true),
        ("hit", () => Says("损伤了")),
        ("end", () => Says("经验值")),
    ];

    readonly Window _window = Open();
    int _taken, _line;

    static Window Open()
    {
        Window.DrawUnseen();
        return new("two players", (960, 540));
    }

    static bool Says(string text) => BattleMsgPanel.GetInstance() is { Entity.Shown: true } message && message.msgList.Exists(line => line.Contains(text));

    /// <summary>After each frame.</summary>
    public void Watch()
    {
        if (enemies != "") WatchLines();
        else if (_taken < Moments.Length && Moments[_taken].Comes()) Take("docs/two-players", Moments[_taken].Name);
    }

    /// <summary>A moment after it has come, when it can be read.</summary>
    void WatchLines()
    {
        if (BattleMsgPanel.GetInstance() is not { IsAnimatingNow: false } box || box.Generation == _line) return;
        _line = box.Generation;
        Take("TestResults/two-players", $"{_taken:000}");
    }

    void Take(string folder, string name)
    {
        folder = Path.Combine(Files.Content, "..", folder);
        Directory.CreateDirectory(folder);
        _window.SavePictures(Path.Combine(folder, $"{name}-{role}.png"), [_window.TakePicture()]);
        _taken++;
    }

    public void Dispose() => _window.Dispose();
}
