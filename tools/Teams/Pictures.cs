using Vantor;
using Vantor.Engine;
using Vantor.Engine.Desktop;
using Vantor.Testing;

/// <summary>Takes the pictures of docs/two-players.md: what each of the two players sees at the same moments.</summary>
sealed class Pictures(string role) : IDisposable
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
    int _taken;

    static Window Open()
    {
        Window.DrawUnseen();
        return new("two players", (960, 540));
    }

    static bool Says(string text) => BattleMsgPanel.GetInstance() is { Entity.Shown: true } message && message.msgList.Exists(line => line.Contains(text));

    /// <summary>After each frame.</summary>
    public void Watch()
    {
        if (_taken == Moments.Length || !Moments[_taken].Comes()) return;
        string folder = Path.Combine(Files.Content, "../docs/two-players");
        Directory.CreateDirectory(folder);
        _window.SavePictures(Path.Combine(folder, $"{Moments[_taken++].Name}-{role}.png"), [_window.TakePicture()]);
    }

    public void Dispose() => _window.Dispose();
}
