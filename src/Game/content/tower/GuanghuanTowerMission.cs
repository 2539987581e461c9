/*
 * Carries the tower mission from the first step into the hall to the planted charges. Progress
 * lives in flags of the save, while the static fields hold only what belongs to the session.
 * StartTalk locks the player and opens a talk; a story may call RunAction, which sets
 * _runningAction and leaves it to AfterTalk to wait for the panels, unlock, and begin the battle
 * or the escape. A won battle hands out the charge, and the escape takes it away again. Steps set
 * their flags first, then save, then redraw the maps.
 */
namespace Vantor;

/// <summary>
/// The mission in the tower (光环大楼). Flags of the save tell how far it is: "ghl-entry", "ghl-guide" 1 to 4, "ghl-power", "ghl-zima", "ghl-boss",
/// "ghl-escape", "ghl-planted", "ghl-clear".
/// </summary>
public static partial class GuanghuanTowerMission
{
    const string C4 = "ghl_c4", Quest = "MQ_GHL";
    /// <summary>Where the lift stops.</summary>
    static readonly int[] LiftFloors = [1, 2, 3, 4, 5, 13, 20, 21];

    static bool _registered;
    /// <summary>
    /// The save that FixOldSave has already gone through; a different one gets a pass of its own.
    /// </summary>
    static SavePlayer? _normalizedPlayer;
    /// <summary>An action of a story, or the blast, is on its way; nothing else begins meanwhile.</summary>
    static bool _runningAction;

    static GameManager World => GameManager.instance;
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>
    /// Without a save each flag reads 0, so this may be asked before one is loaded.
    /// </summary>
    public static int Flag(string id) => SaveManager.GetSavePlayer() == null ? 0 : EventHelper.GetEventStat(id);
    /// <summary>
    /// Exactly 1, which does not suit "ghl-guide": that one counts up to 4 and is read through
    /// Flag.
    /// </summary>
    static bool Is(string id) => Flag(id) == 1;
    static void SetFlag(string id, int value) => EventHelper.UpdateEventStat(id, value);
    /// <summary>The power room was found, and the lift runs.</summary>
    internal static bool HasPower => Is("ghl-power") && Flag("ghl-guide") > 3;

    public static void RegisterContent()
    {
        // The stories are registered once, the save is mended once per save. If registering fails,
        // _registered stays false and the next call tries again.
        if (!_registered)
        {
            if (!HotStoryRegistry.RegisterFile("GuanghuanTower/Stories")) throw new InvalidOperationException("光环大楼剧情资源缺失");
            _registered = true;
        }
        if (SaveManager.GetSavePlayer() is not { } save || save == _normalizedPlayer) return;
        _normalizedPlayer = save;
        FixOldSave();
    }

    /// <summary>Older saves know nothing of guides and charges.</summary>
    static void FixOldSave()
    {
        // A save with only "ghl-zima" set, for example, gets guide 4 and power 1. HasPower then
        // holds and the top floor can be entered.
        if (Flag("ghl-guide") == 0 && (Is("ghl-power") || Is("ghl-zima") || Is("ghl-boss") || Is("ghl-clear")))
        {
            SetFlag("ghl-guide", 4);
            SetFlag("ghl-power", 1);
        }
        if (Is("ghl-clear")) SetFlag("ghl-escape", 1);
        if (Is("ghl-clear")) SetFlag("ghl-planted", 1);
    }

    /// <summary>A world begins anew; whatever was on its way has gone with the old one.</summary>
    public static void ResetSession() => (_normalizedPlayer, _runningAction) = (null, false);

    /// <summary>
    /// Whoever locks must also unlock: Message does so when its panel is done, StartTalk in End or
    /// in its catch, and AfterTalk for a talk that began an action.
    /// </summary>
    static void Lock(bool locked) { if (locked) StoryHelper.OnStart(); else StoryHelper.OnEnd(); }

    static void Message(string content, Action? completed = null)
    {
        Lock(true);
        AsidePanel.instance.Open(content, () => { }, () =>
        {
            // The panel closes and the lock goes before completed runs, so completed may open
            // another message without losing that one's lock.
            AsidePanel.instance.Close();
            Lock(false);
            completed?.Invoke();
        }, needtip: true);
    }

    internal static void RefreshMaps()
    {
        // The list is copied first, so a refresh that changes the scene cannot disturb the loop.
        foreach (var map in World.gameSceneRoot.GetAll<GuanghuanTowerMap>().ToArray()) map.RefreshMission();
    }

    /// <summary>The first step into the hall.</summary>
    public static IEnumerable<Wait> PlayIntroduction()
    {
        if (Is("ghl-clear")) { World.OnTP(GuanghuanTowerMap.Outside, "mission_finish", needFadeIn: true); yield break; }
        if (Is("ghl-intro")) yield break;
        yield return Wait.Seconds(0.25f);
        Message("电梯停电了。先去2楼找女孩。", () =>
        {
            // Set only when the message is done; if it is cut short, the next visit shows it
            // again.
            SetFlag("ghl-intro", 1);
            StoryRuntime.SaveProgress();
        });
    }

    // ---- talks ----

    public static void StartTalk(string id, Action onFinish)
    {
        if (_runningAction) { onFinish(); return; }
        // Comes before the flags are read below, because it may still mend an old save.
        RegisterContent();
        if (id == "Talk_GHL_Zima" && !Is("ghl-clear") && !Is("ghl-escape") && !(HasPower && World.activeGameSceneId == GuanghuanTowerMap.Top))
        {
            Message("先跟着女孩找到供电房，恢复电梯供电，再到21楼寻找兹码。", onFinish);
            return;
        }
        // Has to precede the talk: AfterTalk lets the escape begin only while the party carries
        // the charge.
        RestoreMissingC4();
        var talk = World.Entity.Add(new Entity(id));
        talk.Add<TalkData>().storyId = id;
        Lock(true);
        try { TalkManager.instance.StartTalkNotInstantiate(talk, End); }
        catch
        {
            // End does not run when the talk fails to start, so the lock and the entity are undone
            // here and the error goes on to the caller.
            Lock(false);
            talk.Destroy();
            throw;
        }

        void End()
        {
            // An action that the story began lets go by itself.
            if (!_runningAction) Lock(false);
            talk.Destroy();
            RefreshMaps();
            onFinish();
        }
    }

    /// <summary>A guide tells her part and goes ahead.</summary>
    public static void FollowGirl(int step, GuanghuanTowerMap? map, Action onFinish)
    {
        // Each guide answers only at her own step: guide 2 needs the flag at 2 and leaves it at 3.
        // Once the lift has power none of them does.
        if (_runningAction || map == null || Flag("ghl-guide") != step || Is("ghl-power")) { onFinish(); return; }
        StartTalk("Talk_GHL_Guide" + step, () =>
        {
            // The map may have gone while the talk was running.
            if (map.Exists()) map.GuideDeparture(step);
            SetFlag("ghl-guide", step + 1);
            StoryRuntime.SaveProgress();
            // The end of the talk has already redrawn the maps, but with the old step; this shows
            // the new one.
            RefreshMaps();
            onFinish();
        });
    }

    /// <summary>A step of the mission that a story asks for.</summary>
    public static void RunAction(string action)
    {
        // Refreshing and saving work even while an action is on its way. A second battle or escape
        // is dropped without a word.
        if (action == "refresh") RefreshMaps();
        else if (action == "save_progress") StoryRuntime.SaveProgress();
        else if (_runningAction) return;
        else if (action is not ("battle" or "prepare_escape")) throw new InvalidOperationException("未知光环大楼剧情动作：" + action);
        else
        {
            // Set before the routine first waits, so that the end of the talk sees it and leaves
            // the lock to AfterTalk.
            _runningAction = true;
            World.StartRoutine(AfterTalk(action));
        }
    }

    static IEnumerable<Wait> AfterTalk(string action)
    {
        // Waits one frame at least, then until both panels are hidden.
        do yield return Wait.Frame; while (TalkPanel.instance.Entity.Shown || ChoicePanel.instance.Entity.Shown);
        _runningAction = false;
        Lock(false);
        if (action == "battle") BeginBattle();
        else if (Is("ghl-entry") && Is("ghl-zima") && Is("ghl-boss") && !Is("ghl-clear") && HasC4)
        {
            RemoveC4FromStorage();
            SetFlag("ghl-escape", 1);
            StoryRuntime.SaveProgress();
            RefreshMaps();
        }
    }

    public static void MarkChargesPlanted()
    {
        if (!Is("ghl-escape") || Is("ghl-planted")) return;
        SetFlag("ghl-planted", 1);
        StoryRuntime.SaveProgress();
        RefreshMaps();
    }

    // ---- the boss ----

    static void BeginBattle()
    {
        // A wrong stage of the mission ends this silently; the messages below are for what the
        // player can put right.
        if (World.BattleSceneBusy() || !Is("ghl-entry") || !Is("ghl-zima") || !HasPower || World.activeGameSceneId != GuanghuanTowerMap.Top || Is("ghl-boss") || Is("ghl-clear")) return;
        var first = Save.GetTeamOrderList().FirstOrDefault();
        if (TeamBattleClient.InCompany) Message("这是单人挑战。先退出组队，再来迎战。");
        else if (first is not { hp: > 0 }) Message("先恢复体力，再来迎战。");
        else if (!string.IsNullOrEmpty(first.tankId)) Message("楼内只能步行迎战，先下车吧。");
        else
        {
            var spec = BattleSpec.New().Add("Enemy_GHL_MUTANT", 0, 0, 0);
            spec.isBoss = true;
            if (RuntimeEnemyGroup.Build(spec) is { } group) World.Fight(group, banEscape: false, Win, Return);
            else Message("现在无法开战，请稍后再试。");
        }
    }

    /// <summary>
    /// Changes and saves the state; redrawing the maps and telling the player are left to Return.
    /// </summary>
    static void Win()
    {
        SetFlag("ghl-boss", 1);
        GiveC4Once();
        TaskHelper.OnTask(Quest, "recover", "return");
        StoryRuntime.SaveProgress();
    }

    static void Return()
    {
        RefreshMaps();
        Message("怪物倒下了。\n你拿回了 C4 炸药，回去交给兹码。");
    }

    // ---- the charge ----

    /// <summary>The charge: the party holds one at most, and never loses it.</summary>
    public static bool IsProtectedItem(string? itemId) => itemId == C4;

    /// <summary>
    /// Looks only at what the party carries; a charge in a tank or in the warehouse does not count.
    /// </summary>
    static bool HasC4 => Save.items.Exists(item => item.id == C4 && item.num > 0);
    static void GiveC4Once() { if (!HasC4) ItemUtil.AddItemInstanceToPlayer(new(C4, 1, false, 0, 0)); }

    static void RemoveC4FromStorage()
    {
        foreach (var place in Save.tanks.SelectMany(tank => new[] { tank.items, tank.ammos }).Append(Save.items).Append(Save.warehouseList)) place.RemoveAll(item => item.id == C4);
    }

    /// <summary>Somebody has put it away.</summary>
    static void RestoreMissingC4()
    {
        // The charge is due only between the victory and the start of the escape.
        if (!Is("ghl-boss") || Is("ghl-escape") || Is("ghl-clear") || HasC4) return;
        // Clears tanks and warehouse first, so that the new charge is the only one.
        RemoveC4FromStorage();
        GiveC4Once();
        StoryRuntime.SaveProgress();
    }
}
