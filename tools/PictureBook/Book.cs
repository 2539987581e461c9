using Vantor;
using Vantor.Engine;
using Vantor.Engine.Desktop;
using Vantor.Testing;

/// <summary>So many frames after this came true for the first time.</summary>
sealed record Shot(Func<bool> Comes, int Later = 2);

/// <summary>A picture of the book. Several shots make a strip.</summary>
sealed record Moment(string Caption, params Shot[] Shots)
{
    public Moment(string caption, Func<bool> comes, int later = 2) : this(caption, new Shot(comes, later)) { }
}

/// <summary>How a part of a game went: minutes, those of them in battles, and what the hero has at its end.</summary>
sealed record Stretch(string Name, string Length, string Fought, int Battles, int Lost, int Level, int Gold);

/// <summary>Takes the pictures of a game that is played, in the order of the moments, and says how long each stretch takes.</summary>
sealed class Book : IDisposable
{
    const int FramesASecond = 60;

    readonly Window _window;
    readonly string _name;
    readonly Moment[] _moments;
    readonly List<byte[]> _strip = [];
    int _frames, _fought, _taken, _wait = -1;

    static string Folder => Path.Combine(TestGame.ProjectFolder(), "docs");

    /// <param name="name">Of the file and of the folder with its pictures.</param>
    public Book(string name, params Moment[] moments)
    {
        (_name, _moments) = (name, moments);
        Window.DrawUnseen();
        _window = new Window(name, (1280, 720));
        Directory.CreateDirectory(Path.Combine(Folder, name));
        WatchAgain();
        Player.ReadingTime = FramesASecond;
    }

    /// <summary>After the program has been started anew.</summary>
    public void WatchAgain() => Host.Post(Watch);

    public Stretch Play(string name, Action play)
    {
        var (frames, fought, battles, defeats) = (_frames, _fought, Player.Battles, Player.Defeats);
        play();
        var save = SaveManager.GetSavePlayer()!;
        var stretch = new Stretch(name, Minutes(_frames - frames), Minutes(_fought - fought), Player.Battles - battles, Player.Defeats - defeats, save.actors[0].level, save.gold);
        Console.WriteLine($"{name}: {stretch.Length} minutes, {stretch.Fought} of them in {stretch.Battles} battles, {stretch.Lost} lost; level {stretch.Level}, {stretch.Gold} G");
        return stretch;
    }

    /// <param name="more">Stands at the end.</param>
    public void Write(string title, string more = "")
    {
        if (_taken < _moments.Length) throw new InvalidOperationException($"Never seen: {_moments[_taken].Caption} ({_strip.Count} of {_moments[_taken].Shots.Length})");
        var pages = _moments.Select((moment, i) => $"{moment.Caption}\n\n![{moment.Caption}]({_name}/{i + 1:00}.png)\n");
        File.WriteAllText(Path.Combine(Folder, _name + ".md"), $"# {title}\n\nPlayed by `tools/PictureBook`.\n\n{string.Join('\n', pages)}{(more == "" ? "" : $"\n{more}\n")}");
    }

    public void Dispose() => _window.Dispose();

    // Sees every frame: each call asks for the next one.
    void Watch()
    {
        Host.Post(Watch);
        _frames++;
        if (BattleManager.GetInstance() != null) _fought++;
        if (_taken == _moments.Length) return;
        var shots = _moments[_taken].Shots;
        if (_wait < 0 && shots[_strip.Count].Comes()) _wait = shots[_strip.Count].Later;
        if (_wait < 0 || _wait-- > 0) return;
        // Frames go by faster here than a server can answer; whoever plays never sees that it is late.
        if (TipLine.Shown.StartsWith("服务器还没有回应", StringComparison.Ordinal))
        {
            Thread.Sleep(5);
            _wait = 0;
            return;
        }
        _strip.Add(_window.TakePicture());
        if (_strip.Count < shots.Length) return;
        _taken++;
        _window.SavePictures(Path.Combine(Folder, _name, $"{_taken:00}.png"), _strip);
        _strip.Clear();
    }

    static string Minutes(int frames) => $"{frames / 60.0 / FramesASecond:0.0}";
}
