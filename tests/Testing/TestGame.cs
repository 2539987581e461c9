using Vantor.Engine;
using Xunit;

namespace Vantor.Testing;

/// <summary>The default keys of the game's buttons.</summary>
public static class Key
{
    public const int Up = Keys.Up, Down = Keys.Down, Left = Keys.Left, Right = Keys.Right;
    public const int A = 'z', B = 'x', X = 'c', Y = 'v', L = 'q', R = 'e';
}

/// <summary>The game without a window. One place puts everything back between tests: static fields, templates, clocks.</summary>
public sealed class TestGame : IDisposable
{
    static readonly Statics FirstValues = TakeFirstValues();

    readonly bool _errorsExpected;
    bool _hasWindow;

    TestGame(bool errorsExpected)
    {
        _errorsExpected = errorsExpected;
        PutBack();
        GameTime.StopRealClocks();
        // A test that fails by chance would fail for nobody else.
        Dice.Seed(1);
    }

    /// <summary>A scene with nothing in it, for tests of the engine.</summary>
    public static TestGame Bare(bool errorsExpected = false)
    {
        var game = new TestGame(errorsExpected);
        Scenes.Define("bare", () => []);
        Scenes.Load("bare");
        Host.Step();
        return game;
    }

    /// <summary>The world scene, faded in.</summary>
    public static TestGame World(bool errorsExpected = false) => World(BeginGame, errorsExpected);

    /// <summary>The world, with the save that "begin" makes.</summary>
    public static TestGame World(Action begin, bool errorsExpected = false)
    {
        var game = new TestGame(errorsExpected);
        GameStart.Prepare();
        begin();
        Scenes.Load(SceneID.Game);
        Host.Frames(60);
        return game;
    }

    /// <summary>The title, as the program starts; what the test before saved is gone.</summary>
    public static TestGame Title()
    {
        var game = new TestGame(errorsExpected: false);
        GameStart.Prepare();
        InitializeOnLoad.Initialize();
        Host.Frames(3);
        return game;
    }

    /// <summary>Closes the program, wherever the game stands, and starts it again with the files that it left.</summary>
    public static void Reopen()
    {
        AutoSaveController.FlushOnQuit();
        string errors = Errors();
        Assert.True(errors == "", errors);
        PutBackMemory();
        GameTime.StopRealClocks();
        GameStart.Prepare();
        InitializeOnLoad.Initialize();
        Host.Frames(3);
    }

    /// <summary>The world, with a party of four in tanks and everything that there is.</summary>
    public static TestGame Rich() => World(PreviewSave.Begin);

    /// <summary>A game with the hero alone, at home, after the opening. Plain numbers stand for him, so that balancing breaks no test.</summary>
    static void BeginGame()
    {
        DataUtil.InitData();
        SaveManager.New(0);
        var save = SaveManager.GetSavePlayer()!;
        save.actors.Add(new ActorStat { id = "main1", level = 1, hp = 100, hpMax = 100 });
        (save.locId, save.locX, save.locY) = ("主角家", -4.5f, 1.5f);
        save.UpdateEventStat(SC_GameStart.Played, 1);
    }

    /// <summary>Presses a key for one frame, then runs some more.</summary>
    public static void Tap(int key, int frames = 1)
    {
        Input.Press(key);
        Host.Step();
        Input.Release(key);
        Host.Frames(frames);
    }

    /// <summary>Presses one key after the other.</summary>
    public static void Taps(params ReadOnlySpan<int> keys) { foreach (int key in keys) Tap(key); }

    /// <summary>Clicks the middle of an element of the world's canvas.</summary>
    public static void Click(Entity element)
    {
        var (min, max) = element.Need<Rect>().Area;
        var at = CanvasManager.instance.Need<Canvas>().ToWindow((min + max) / 2);
        Pointer.Down(Pointer.Mouse, at);
        Host.Step();
        Pointer.Up(Pointer.Mouse, at);
        Host.Frames(2);
    }

    /// <summary>Bytes that the calls allocate. The best of some rounds counts: in the others the runtime may have compiled something.</summary>
    public static long Allocated(Action calls)
    {
        long least = long.MaxValue;
        for (int round = 0; round < 5; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            calls();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }

    /// <summary>Runs frames until the test holds; fails when it never does.</summary>
    public static void Until(Func<bool> test, int frames = 600)
    {
        for (int i = 0; i < frames && !test(); i++) Host.Step();
        Assert.True(test(), $"still waiting after {frames} frames");
    }

    /// <summary>For rules about the window itself; nothing is drawn.</summary>
    public void Open(IGameWindow window)
    {
        GameWindow.Current = window;
        _hasWindow = true;
    }

    /// <summary>Fails when the log holds an error that the test did not expect.</summary>
    public void Dispose()
    {
        string errors = Errors();
        if (_hasWindow) GameWindow.Current = null;
        PutBack();
        if (!_errorsExpected) Assert.True(errors == "", errors);
    }

    static string Errors() => string.Join("\n", Log.Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text));

    static Statics TakeFirstValues()
    {
        Files.Content = Files.FindContent();
        // The game also looks for saves in the folders beside its own, and other tests have theirs.
        var folder = Directory.CreateTempSubdirectory("rustland-test-");
        Files.Data = folder.CreateSubdirectory("data").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => folder.Delete(recursive: true);
        // A bare test may read the tables before any test has started the game.
        Templates.Know(typeof(GameStart).Assembly);
        Templates.TakeFirst();
        return Statics.Take(typeof(GameStart).Assembly);
    }

    public static string ProjectFolder() => Path.GetDirectoryName(Files.FindContent())!;

    static void PutBackMemory()
    {
        Files.Downloads = new Dictionary<string, string>();
        SaveManager.FinishWriting();
        Host.Reset();
        FirstValues.PutBack();
        Templates.PutBack();
    }

    static void PutBack()
    {
        PutBackMemory();
        // Folders too: some tests put one where the game wants to write, and a failed one would fail all after it.
        Directory.Delete(Files.Data, recursive: true);
        Directory.CreateDirectory(Files.Data);
    }
}
