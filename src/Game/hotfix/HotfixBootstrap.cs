using Jint.Native;

namespace VantorNet;

/// <summary>Fetches the downloaded code once a run, and drives it from then on. No error of it reaches the game.</summary>
public sealed class HotfixBootstrap : Component
{
    const string Main = "GameHotfix.HotfixMain";
    const double Patience = 8;
    /// <summary>Bytes of the whole game, which never has a third of it. A single call is limited, but not what code keeps from call to call.</summary>
    const long MostMemory = 2L << 30;

    public static HotfixBootstrap? Instance { get; private set; }
    /// <summary>The code that runs; none until it is loaded.</summary>
    public static ScriptHost? Domain { get; private set; }
    public static int CodeVersion { get; private set; }
    /// <summary>Whether it worked or not.</summary>
    public static bool CheckFinished { get; private set; }
    /// <summary>The downloaded code runs and is new enough.</summary>
    public static bool ReadyForOnlineGame => CheckFinished && Domain != null && CodeVersion >= HotfixUpdater.MinimumSafeCodeVersion;

    static bool _running;
    static string _code = "";

    /// <summary>At the end of every check: the version or -1, and what there is to say.</summary>
    public static event Action<int, string>? OnHotfixFinished;

    protected override void Created()
    {
        Instance = this;
        Scenes.SceneLoaded += OnSceneLoaded;
    }
    protected override void Destroyed()
    {
        Scenes.SceneLoaded -= OnSceneLoaded;
        if (Instance == this) Instance = null;
    }

    public static void BeginCheck()
    {
        if (Instance == null || CheckFinished || _running) return;
        _running = true;
        Check();
    }

    public static void RetryFailedCheck()
    {
        if (_running || ReadyForOnlineGame) return;
        CheckFinished = false;
        BeginCheck();
    }

    static async void Check()
    {
        var found = await HotfixUpdater.Run(Patience);
        try
        {
            if (found.Version > 0)
            {
                Run(found.Code, $"{found.Note}（版本 {found.Version}）");
                CodeVersion = found.Version;
                Log.Info($"[Hotfix] 加载成功 v{found.Version}，{found.Note}");
            }
            else Log.Info("[Hotfix] 跳过：" + found.Note);
        }
        catch (Exception error)
        {
            Domain?.Dispose();
            (Domain, CodeVersion) = (null, 0);
            Log.Error("[Hotfix] 加载失败，暂停进入游戏", error);
            found = new("热更代码加载失败：" + error.Message);
        }
        (CheckFinished, _running) = (true, false);
        OnHotfixFinished?.Invoke(found.Version, found.Note);
    }

    /// <summary>From now on this is the code of the game.</summary>
    public static void Run(byte[] code, string note)
    {
        string text = System.Text.Encoding.UTF8.GetString(code);
        Domain = new ScriptHost(text, typeof(HotfixBridge));
        Domain.Call(Main, "OnLoaded", note);
        // Code that was stopped may be fetched once more, and nobody wants to read each line of chat twice.
        if (_code == "") HotfixBridge.ListenToChat();
        _code = text;
    }

    /// <summary>Somebody else may log in next. What the code remembers is the last player's: his letters, his friends, what he was told in private.</summary>
    static void Forget()
    {
        try { Domain = new ScriptHost(_code, typeof(HotfixBridge)); }
        catch (Exception error) { Log.Warning("[Hotfix] 热更代码没能重新开始：" + error.Message); }
    }

    protected override void FrameTick()
    {
        if (Domain == null) return;
        Call("OnTick 异常（已隔离）", Main, "OnTick", GameTime.Delta);
        if (GC.GetTotalMemory(forceFullCollection: false) > MostMemory && GC.GetTotalMemory(forceFullCollection: true) > MostMemory) Stop();
    }

    /// <summary>Before it takes all memory of this computer. The game goes on without it, as offline.</summary>
    static void Stop()
    {
        Domain!.Dispose();
        (Domain, CodeVersion) = (null, 0);
        Log.Warning("[Hotfix] 热更代码占用内存过多，已停止");
        HotfixBridge.ShowTip("服务器发来的代码占用了太多内存，已经停止运行。");
    }

    static void OnSceneLoaded(string name)
    {
        if (Domain == null) return;
        if (name == SceneID.Title) Forget();
        Call("场景事件异常（已隔离）", Main, "OnSceneLoaded", name);
        if (name == SceneID.Game) Call("场景事件异常（已隔离）", Main, "OnEnterGame");
    }

    const string Entry = "GameHotfix.HotfixEntry", PushFailed = "推送转发异常（已隔离）";

    /// <summary>What the server says unasked and the game itself does not know.</summary>
    public static void RelayPush(int op, string dataJson)
    {
        // It is said only once, and on a busy computer any call can run out of time.
        try { Domain?.Call(Entry, "OnServerPush", op, dataJson); }
        catch (TimeoutException) { Call(PushFailed, Entry, "OnServerPush", op, dataJson); }
        catch (Exception error) { Log.Warning($"[Hotfix] {PushFailed}: {error.Message}"); }
    }

    /// <summary>None when there is no code, or it fails; that is logged.</summary>
    /// <param name="failure">What to say then.</param>
    public static JsValue? Call(string failure, string type, string function, params object[] arguments)
    {
        try { return Domain?.Call(type, function, arguments); }
        catch (Exception error)
        {
            Log.Warning($"[Hotfix] {failure}: {error.Message}");
            return null;
        }
    }
}
