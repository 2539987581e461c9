namespace Vantor;

/// <summary>
/// The story of Dovrin镇, and who may leave a town: 兹玛 looks for 海丽, whom the owner of the tavern keeps. Flags in the save tell how far it
/// is; only one dialogue, dance or walk goes on at a time, and a map that is left in the middle ends it.
/// </summary>
public static partial class DovrinTownMission
{
    public const string TaskId = "SQ_DOVRIN_HAILI", BossId = "Enemy_DOVRIN_SINGER", Town = "Dovrin镇", Tavern = "Dovrin镇酒馆";
    public const float DanceSeconds = 8;
    const string Accepted = "dovrin-accepted", Danced = "dovrin-danced", Informed = "dovrin-informed", Won = "dovrin-won", Clear = "dovrin-clear",
        HailiLeft = "dovrin-haili-left", Reported = "dovrin-reported";

    static bool registered, busy;
    /// <summary>Counts dialogues and scenes: what an earlier one left behind does nothing more.</summary>
    static int operation;
    static DovrinTownMap? operationMap;
    static Entity? activeTalk;

    static GameManager World => GameManager.instance;
    static SavePlayer? Save => SaveManager.GetSavePlayer();

    /// <summary>The tower has fallen.</summary>
    public static bool Prerequisite => Has("ghl-clear") && Has("guanglouhuihuai");
    public static int Flag(string id) => Save == null ? 0 : EventHelper.GetEventStat(id);
    static bool Has(string id) => Flag(id) == 1;
    static void Mark(string id) => EventHelper.UpdateEventStat(id, 1);

    public static void RegisterContent()
    {
        if (registered) return;
        if (!HotStoryRegistry.RegisterFile("DovrinTown/Stories")) throw new InvalidOperationException("Dovrin镇剧情资源缺失");
        registered = true;
    }

    // ---- The map ----

    /// <summary>Shows the people whom the story wants on the map.</summary>
    public static void Refresh(DovrinTownMap map)
    {
        map.SetActorActive("zima", Prerequisite);
        map.SetActorActive("haili-waiting", Prerequisite && Has(HailiLeft));
        map.SetActorActive("owner", !Has(Clear));
        map.SetActorActive("haili", Has(Clear) && !Has(HailiLeft));
    }

    /// <summary>The player can act on the map.</summary>
    public static void OnMapReady(DovrinTownMap map)
    {
        RegisterContent();
        Refresh(map);
        if (!Current(map)) return;
        map.SnapSavedIfInvalid();
        if (busy || map.Layout!.mapId != Tavern || !Prerequisite || !Has(Accepted)) return;
        if (Has(Won) && !Has(Clear)) Surrender(map, () => { });
        else if (!Has(Danced)) Play(map, map.PlayDance(DanceSeconds), () => Mark(Danced));
    }

    public static void OnMapDisabled(DovrinTownMap map)
    {
        if (map != operationMap) return;
        (operationMap, busy) = (null, false);
        operation++;
        if (activeTalk != null)
        {
            TalkPanel.instance.Close();
            ChoicePanel.instance.Close();
            activeTalk.Destroy();
            activeTalk = null;
        }
        StoryHelper.OnEnd();
    }

    /// <summary>The party is on this map.</summary>
    static bool Current(DovrinTownMap map) =>
        map.Exists() && map.On && map.Entity.Shown && map.Layout != null && World.Exists() && World.activeGameSceneId == map.Layout.mapId;

    // ---- What goes on ----

    static int Begin(DovrinTownMap map)
    {
        (operationMap, busy) = (map, true);
        StoryHelper.OnStart();
        return ++operation;
    }

    static void End(DovrinTownMap map)
    {
        (operationMap, busy) = (null, false);
        StoryHelper.OnEnd();
        Refresh(map);
    }

    /// <summary>A scene without words. It ends with the map, and what follows from it then waits for the next time.</summary>
    static void Play(DovrinTownMap map, IEnumerable<Wait> scene, Action whenSeen, Func<bool>? isWhole = null)
    {
        int token = Begin(map);
        map.StartRoutine(scene, () =>
        {
            if (token != operation) return;
            if (Current(map) && isWhole?.Invoke() != false)
            {
                whenSeen();
                StoryRuntime.SaveProgress();
            }
            End(map);
        });
    }

    /// <param name="then">When it was heard to its end, with the world free again.</param>
    static void Dialogue(string id, DovrinTownMap map, Action onFinish, Action? then = null)
    {
        int token = Begin(map);
        var holder = activeTalk = new Entity(id);
        holder.Add<TalkData>().storyId = id;
        map.Entity.Add(holder);
        TalkManager.instance.StartTalkNotInstantiate(holder, () =>
        {
            holder.Destroy();
            if (token == operation && Current(map))
            {
                activeTalk = null;
                End(map);
                then?.Invoke();
            }
            onFinish();
        });
    }

    static void Hint(string text, Action onFinish)
    {
        StoryHelper.OnStart();
        World.Tell(text, () =>
        {
            StoryHelper.OnEnd();
            onFinish();
        });
    }

    // ---- Ways out ----

    /// <summary>True when the party has got off instead of taking the step. Nobody could get into a tank that stands in the door.</summary>
    public static bool DismountBeforeDoor(Vector3 destination)
    {
        if (Save?.GetOnTankHumanNum() is null or 0 || World.GetSceneActive()?.Get<DovrinTownMap>()?.Layout is not { } town) return false;
        if (!town.portals.Exists(portal => IsForFeet(portal) && (portal.col, portal.row) == MapLayout.CellOf(destination))) return false;
        World.DoAllActorDownTank();
        return true;
    }

    /// <param name="map">None on the open world.</param>
    public static void UsePortal(DovrinPortal portal, DovrinTownMap? map, Action onFinish)
    {
        if (!World.Exists() || busy || World.isPause || map != null && !Current(map)) onFinish();
        else if (IsForFeet(portal) && Save!.GetOnTankHumanNum() > 0)
        {
            World.DoAllActorDownTank();
            onFinish();
        }
        else if (map != null) map.UsePortalWithDoor(portal, onFinish);
        else
        {
            AudioSEManager.instance.OnPlayerTp();
            World.OnTP(portal.targetMap, portal.targetAnchor, needFadeIn: true);
            onFinish();
        }
    }

    public static bool IsForFeet(DovrinPortal portal) => portal.kind != "garage" && IsBuilding(portal.targetMap);
    static bool IsBuilding(string map) =>
        map is not ("Dovrin镇" or "无歌村" or "索岚镇" or "索岚镇周边") && new[] { "Dovrin镇", "无歌村", "索岚镇" }.Any(town => map.StartsWith(town, StringComparison.Ordinal));
}
