using Jint.Native;

namespace VantorNet;

/// <summary>The core of the game for downloaded code. Without a save, a world or a line each answers with nothing, and none throws.</summary>
public static partial class HotfixBridge
{
    static SavePlayer? Live => SaveManager.GetSavePlayer();
    static GameManager? World => GameManager.GetInstance();

    // ---- Texts ----

    public static void Log(string message) => Vantor.Engine.Log.Info("[Hotfix] " + message);

    /// <summary>A short message to the player. Downloaded code shows it when it can.</summary>
    public static void Tip(string text)
    {
        if (!HasScripts || HotfixBootstrap.Call("提示失败", "GameHotfix.TipFeature", "Show", text) == null) ShowTip(text);
    }

    /// <summary>In the box of the game.</summary>
    public static void ShowTip(string text)
    {
        // Whoever has opened the text that stands there waits for its end, and would do so for ever.
        if (AsidePanel.GetInstance() is { Entity.Shown: true })
        {
            CanvasManager.instance.StartRoutine(TipLater(text));
            return;
        }
        // Else the press that closes it would also speak to whoever stands there.
        if (World is { isPause: false } world)
        {
            world.isPause = true;
            world.Tell(text);
            return;
        }
        var box = AsidePanel.GetInstance();
        box?.Open(text, () => { }, box.Close, true);
    }
    static IEnumerable<Wait> TipLater(string text)
    {
        yield return Wait.Until(() => !AsidePanel.instance.Entity.Shown);
        ShowTip(text);
    }

    // ---- The account ----

    public static void ShowKickNotice(string reason) => KickNoticeDialog.Show(reason, ReturnToLogin);
    public static void ReturnToLogin() => NetManager.ReturnToLoginFromKick();
    public static bool IsReconnecting() => NetManager.Instance is { IsReconnecting: true };

    // ---- The hero ----

    public static string GetPlayerName() => Live?.nameDic.GetValueOrDefault("main1") is { Length: > 0 } name ? name : Live?.username ?? "";
    public static int GetGold() => Live?.gold ?? 0;
    public static int GetLegend() => Live?.legend ?? 0;

    // ---- The world ----

    public static string GetLocId() => World?.activeGameSceneId ?? "";
    public static bool GetGamePaused() => World is { isPause: true };
    public static void SetGamePaused(bool paused) { if (World is { } world) world.isPause = paused; }
    public static bool IsPcPlatform() => true;
    public static bool IsInBattle() => BattleManager.GetInstance().Exists();

    /// <summary>Begins a story: one that was downloaded, or one of the game.</summary>
    public static void StartStory(string talkId)
    {
        if (talkId == "") return;
        if (TalkManager.GetInstance() is { } talks) talks.StartTalk(talkId, null);
        else Log("开始剧情失败：TalkManager 尚未就绪（还没进游戏？）");
    }

    // ---- Legendary items ----

    /// <summary>The window for taking them apart, with everything up to this star ticked already. What is worn is not in the bag and stays.</summary>
    public static void OpenLegendDecompose(int maxStar) => LegendDecomposePanel.GetInstance()?.OpenMarked(maxStar);

    /// <summary>A list to choose from; its lines are the choices, and the code is told the number of the chosen one.</summary>
    public static void Choose(string lines, JsValue chosen)
    {
        if (HotfixBootstrap.Domain is not { } code || World is not { } world) return;
        world.isPause = true;
        ChoicePanel.instance.Open([.. lines.Split('\n').Select((line, index) => new ChoiceItem(line, () =>
        {
            ChoicePanel.instance.Close();
            world.isPause = false;
            code.CallBack(chosen, index);
        }))], 0);
    }
}
