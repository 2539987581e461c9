using Jint.Native;

namespace VantorNet;

/// <summary>The core of the game for downloaded code. Without a save, a world or a line each answers with nothing, and none throws.</summary>
public static partial class HotfixBridge
{
    static SavePlayer? Live => SaveManager.GetSavePlayer();
    static GameManager? World => GameManager.GetInstance();

    // ---- Texts ----

    public static bool VerboseLog { get; private set; }
    public static void SetVerboseLog(bool on) => VerboseLog = on;
    public static void Log(string message) => Vantor.Engine.Log.Info("[Hotfix] " + message);
    /// <summary>For whoever looks for a fault in downloaded code.</summary>
    public static void LogV(string message) { if (VerboseLog) Vantor.Engine.Log.Info("[Hotfix·V] " + message); }

    /// <summary>A short message to the player. Downloaded code shows it when it can.</summary>
    public static void Tip(string text)
    {
        if (!HasScripts || HotfixBootstrap.Call("提示失败", "GameHotfix.TipFeature", "Show", text) == null) ShowTip(text);
    }

    /// <summary>A line that fades and stops nothing.</summary>
    /// <param name="mood">Below 0 bad news, above it good ones.</param>
    public static void ShowTipLine(string text, int mood) => TipLine.Show(text, mood < 0 ? Palette.Rust4 : mood > 0 ? Palette.Acid2 : Palette.Rust6);

    /// <summary>In the box of the game.</summary>
    public static void ShowTip(string text)
    {
        // Whoever has opened the text that stands there waits for its end, and would do so for ever.
        if (AsidePanel.GetInstance() is { Entity.Shown: true })
        {
            CanvasManager.instance.StartRoutine(TipLater(text));
            return;
        }
        if (AsidePanel.GetInstance() is not { } box) return;
        box.Open(text, () => { }, box.Close, true);
        box.isNotice = true;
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

    public static string GetPlayerName() => Live?.nameDic.GetValueOrDefault(ActorStat.HeroId) is { Length: > 0 } name ? name : Live?.username ?? "";
    public static bool SetPlayerName(string name)
    {
        if (name == "" || Live is not { } save) return false;
        save.nameDic[ActorStat.HeroId] = name;
        SaveManager.Save();
        Guard("刷新头顶名字失败（忽略，重登后会显示新名字）", HeadNamePlate.AssignLocalTeam);
        return true;
    }

    public static int GetGold() => Live?.gold ?? 0;
    public static void AddGold(int delta) => Change(save => save.gold = Sum(save.gold, delta));
    public static int GetLegend() => Live?.legend ?? 0;
    public static void AddLegend(int delta) => Change(save => save.legend = Sum(save.legend, delta));
    static int Sum(int owned, int delta) => (int)Math.Clamp((long)owned + delta, 0, int.MaxValue);
    static void Change(Action<SavePlayer> change)
    {
        if (Live is not { } save) return;
        change(save);
        SaveManager.Save();
    }

    // ---- The party, the living first ----

    /// <summary>Id, name, HP, most HP, whether he sits in a tank, and in which.</summary>
    public static string GetMyTeamStatText() => TextOrError(() => Lines(Live?.GetTeamOrderList().Select(member =>
        Record(member.id, StringUtil.GetNameById(member.id), member.hp, member.hpMax, !string.IsNullOrEmpty(member.tankId), member.tankId)) ?? []));

    /// <summary>Of each tank the chassis, then what can still be hit: tank, its name, part, its name, state, what is left, where it breaks, whether it is the chassis.</summary>
    public static string GetMyTankPartsText() => TextOrError(() => Lines(Live is not { } save ? [] :
        save.GetTeamOrderList().Select(member => save.GetTankStatById(member.tankId)).OfType<TankStat>().SelectMany(tank => tank.hidespList
            .Select(part => Record(tank.id, StringUtil.GetTankName(tank.id), part.itemInstance?.id, StringUtil.GetNameById(part.itemInstance?.id ?? ""),
                part.GetTankEquipSituation(), part.tehp, part.tebroken, false))
            .Prepend(Record(tank.id, StringUtil.GetTankName(tank.id), tank.dipanId, "底盘", tank.tankSituation, 0, 0, true)))));

    static string TextOrError(Func<string> read)
    {
        try { return read(); }
        catch (Exception error) { return Record("ERR", error.Message); }
    }

    // ---- The world ----

    public static string GetLocId() => World?.activeGameSceneId ?? "";
    public static bool GetGamePaused() => World is { isPause: true };
    public static void SetGamePaused(bool paused) { if (World is { } world) world.isPause = paused; }
    public static bool IsPcPlatform() => true;
    public static bool IsInBattle() => BattleManager.GetInstance().Exists();

    public static void Teleport(string locId, string tpId)
    {
        if (locId == "") return;
        if (World is { } world) world.OnTP(locId, tpId, needFadeIn: false);
        else Log("传送失败：GameManager 尚未就绪（还没进游戏？）");
    }

    public static bool HasStory(string talkId) => HotStoryRegistry.Has(talkId);
    /// <summary>Begins a story: one that was downloaded, or one of the game.</summary>
    public static void StartStory(string talkId)
    {
        if (talkId == "") return;
        if (TalkManager.GetInstance() is { } talks) talks.StartTalk(talkId, null);
        else Log("开始剧情失败：TalkManager 尚未就绪（还没进游戏？）");
    }

    // ---- Stars and downloaded content ----

    /// <summary>Colours separated by commas, from no star on. Gives their number.</summary>
    public static int SetQualityColors(string csv)
    {
        int count = StarConfig.ApplyQualityColorsCsv(csv);
        Log($"品质色表已覆盖，档数={count}（{StarConfig.Describe()}）");
        return count;
    }
    public static int SetRainbowColors(string csv) => StarConfig.ApplyRainbowCsv(csv);
    public static void SetMaxStar(int maxStar) { if (maxStar > 0) StarConfig.MaxStar = maxStar; }
    public static void SetLegendMaxLevel(int maxLevel)
    {
        if (maxLevel < 1) return;
        StarConfig.LegendMaxLevel = maxLevel;
        Log("怪物星级上限=" + maxLevel);
    }
    public static string GetQualityColorHex(int star) => StarConfig.HexOf(star);

    public static bool ReloadHotContent()
    {
        bool isApplied = HotContentRegistry.Apply(force: true);
        Log($"热更内容重载 {(isApplied ? "成功" : "失败")}：{HotContentRegistry.LastMessage}");
        return isApplied;
    }
    public static string GetHotContentInfo() => HotContentRegistry.LastMessage;

    // ---- Legendary items ----

    /// <summary>The window for taking them apart, with everything up to this star ticked already. What is worn is not in the bag and stays.</summary>
    public static void OpenLegendDecompose(int maxStar) => LegendDecomposePanel.GetInstance()?.OpenMarked(maxStar);

    /// <summary>A list to choose from; its lines are the choices, and the code is told the number of the chosen one.</summary>
    public static void Choose(string lines, JsValue chosen)
    {
        if (HotfixBootstrap.Domain is not { } code || World == null) return;
        ChoicePanel.instance.Open([.. lines.Split('\n').Select((line, index) => new ChoiceItem(line, () =>
        {
            ChoicePanel.instance.Close();
            code.CallBack(chosen, index);
        }))], 0);
    }
}
