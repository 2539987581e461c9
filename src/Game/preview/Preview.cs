namespace Vantor;

/// <summary>Shows any panel, map or battle, for pictures: with a rich save and with long sample texts.</summary>
public static partial class Preview
{
    /// <summary>The hunters' terminal, from which keys lead to every window of downloaded code.</summary>
    const string Terminal = "Terminal";
    /// <summary>What the game would download from a server.</summary>
    public static byte[] Scripts { get; set; } = [];

    /// <summary>False when there is no such panel.</summary>
    public static bool OpenPanel(string name)
    {
        if (name == Terminal) { InWorld(OpenTerminal); return true; }
        if (PreviewTitle.Open(name)) return true;
        if (typeof(Panel).Assembly.GetType("Vantor." + name) is not { } type || !type.IsSubclassOf(typeof(Panel))) return false;
        InWorld(() => ShowWhenReady(type));
        return true;
    }

    static IEnumerable<Wait> OpenTerminal()
    {
        PreviewSave.BeginDevour();
        HotfixBridge.sampleAnswers = PreviewAnswers.To;
        HotfixBootstrap.Run(Scripts, "");
        PreviewAnswers.Chat();
        HotfixBridge.RequestUi("menu", "");
        return [];
    }

    /// <summary>As soon as one sees the world.</summary>
    /// <param name="map">Where the party stands; none for where a new game begins.</param>
    static void InWorld(Func<IEnumerable<Wait>> steps, string? map = null)
    {
        PreviewSave.Begin();
        if (map != null) SaveManager.GetSavePlayer()!.locId = map;
        Scenes.Load(SceneID.Game);
        Scenes.SceneLoaded += Begin;

        void Begin(string scene)
        {
            Scenes.SceneLoaded -= Begin;
            CanvasManager.instance.StartRoutine(WhenSeen());
        }

        IEnumerable<Wait> WhenSeen()
        {
            yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
            yield return Wait.For(steps());
        }
    }

    /// <summary>A map at its first anchor, or at another one: "砂原/主角家". False when there is no such place.</summary>
    /// <param name="name">"/event" at its end puts the figures of the world event on it.</param>
    public static bool OpenMap(string name)
    {
        const string withEvent = "/event";
        if (name.EndsWith(withEvent, StringComparison.Ordinal))
        {
            if (!OpenMap(name[..^withEvent.Length])) return false;
            Scenes.SceneLoaded += Begin;
            return true;
        }
        string[] place = name.Split('/', 2);
        PreviewSave.Begin();
        if (PrefabUtil.GetGameSceneObj(place[0]) is not { } map) return false;
        if (MapAnchors.Of(map).Where(anchor => place.Length < 2 || anchor.Name == place[1]).ToArray() is not [var anchor, ..])
            throw new FormatException($"Nobody can arrive at '{name}': an object of that map needs the tag {MapAnchors.Tag}.");
        var save = SaveManager.GetSavePlayer()!;
        foreach (var member in save.actors) member.tankId = "";
        (save.locId, save.locX, save.locY) = (place[0], anchor.Position.X, anchor.Position.Y);
        Scenes.Load(SceneID.Game);
        return true;

        static void Begin(string scene)
        {
            Scenes.SceneLoaded -= Begin;
            CanvasManager.instance.StartRoutine(JoinEvent());
        }
    }

    static IEnumerable<Wait> JoinEvent()
    {
        PreviewSave.BeginDevour();
        yield return Wait.Frame;
        PreviewEvent.Begin();
        _ = WorldBossFeature.Instance!.RefreshOverview();
    }
}
