namespace Vantor;

/// <summary>
/// The story of the village without songs (无歌村), on each of its maps: a guard and a shopkeeper who stand in the way, and the gang that holds
/// the shop for tanks.
/// </summary>
public sealed partial class WugeVillageStory : Component
{
    const int Gate = 157, Shop = 158, Home = 159, TankShop = 161, Pub = 162;
    const string Won = "wuge-henchmen-won", Rewarded = "wuge-henchmen-reward", Leader = "wuge-161-5", Reward = "hf_shop_shenwan";
    static readonly string[] Companions = ["wuge-161-6", "wuge-161-7"];

    static WugeSource? source;

    internal DovrinTownMap map = null!;
    internal int mapId;
    /// <summary>For this visit: next time they stand in the way again.</summary>
    bool gateMoved, shopMoved;
    /// <summary>A scene goes on; nobody talks meanwhile.</summary>
    bool playing;
    /// <summary>The player can act on the map.</summary>
    bool ready;
    /// <summary>The gang was beaten just now, and its members have still to run.</summary>
    bool wonHere;
    /// <summary>Has said his line and goes on to his service.</summary>
    NpcControl? _served;

    static GameManager World => GameManager.instance;

    /// <summary>None without its file: then the village has no story.</summary>
    public static WugeSource? Source => source ??= DataFile.Read<WugeSource>("WugeChapter/Source");
    public static int Flag(string id) => EventHelper.GetEventStat(id);
    public static void Save() => StoryRuntime.SaveProgress();

    // ---- The map ----

    /// <summary>Puts the village's rules on a map of its own.</summary>
    public static void Attach(DovrinTownMap map)
    {
        if (Source?.maps.Find(entry => entry.nativeMap == map.Layout!.mapId) is not { } entry) return;
        var story = map.Entity.Add<WugeVillageStory>();
        (story.map, story.mapId) = (map, entry.id);
        story.RefreshActors();
    }

    /// <summary>The player can act on the map.</summary>
    public static void OnReady(DovrinTownMap map)
    {
        if (map.Get<WugeVillageStory>() is not { } story) return;
        story.ready = true;
        story.RefreshActors();
        if (story.wonHere) story.StartRoutine(story.RemoveCompanions());
    }

    public static void RefreshLocal(DovrinTownMap? map) => map?.Get<WugeVillageStory>()?.RefreshActors();

    void RefreshActors()
    {
        if (mapId != TankShop) return;
        foreach (string companion in Companions) map.SetActorActive(companion, Flag(Won) == 0 || wonHere);
        map.SetActorActive(Leader, Flag(Rewarded) == 0);
    }

    protected override void SwitchedOff()
    {
        ready = false;
        SolanChapterStory.Cancel(map);
        playing = false;
    }

    /// <summary>A scene during which the world stands still.</summary>
    IEnumerable<Wait> Play(IEnumerable<Wait> scene)
    {
        playing = true;
        using (World.Hold(this)) yield return Wait.For(scene);
        playing = false;
        RefreshActors();
    }

    // ---- Talks ----

    /// <param name="actorId">Ends with the number of his event.</param>
    public static void Talk(DovrinTownMap map, string actorId, Action onFinish)
    {
        if (map.Get<WugeVillageStory>() is not { ready: true, playing: false } story) onFinish();
        else if (int.TryParse(actorId[(actorId.LastIndexOf('-') + 1)..], out int id)) story.TalkEvent(id, onFinish);
        else Missing(actorId, onFinish);
    }

    static void Missing(string what, Action onFinish)
    {
        Log.Error("[无歌村] 剧情缺失：" + what);
        onFinish();
    }

    /// <summary>True when somebody has a word to say before his service; it starts the talk again afterwards.</summary>
    public static bool ServicePrelude(NpcControl npc)
    {
        if (npc.Entity.GetAbove<WugeVillageStory>() is not { ready: true, playing: false } story || story._served == npc) return false;
        var person = story.map.Layout!.actors.Find(actor => story.map.GetActor(actor.id) == npc.Entity);
        if (string.IsNullOrEmpty(person?.service) || Source!.serviceDialogues.GetValueOrDefault(person.id) is not [var from, var id]) return false;
        if (Source.Lines(from, id) is not { } lines) return false;
        story.Say(lines, () =>
        {
            if (!npc.Exists() || !npc.Entity.Shown) return;
            story._served = npc;
            try { npc.OnStartTalk(); }
            finally { story._served = null; }
        });
        return true;
    }

    void TalkEvent(int id, Action finish)
    {
        switch (mapId, id)
        {
            case (Gate, 1) when gateMoved: Say(["近来这个镇子不太平！"], finish); break;
            case (Gate, 1): Say(["站住！好像不是山贼一伙的。", "好，过去吧！"], () => StepAside("wuge-157-1", (9, 8), () => gateMoved = true, finish)); break;
            case (Shop, 1) when shopMoved: Say(["山贼好像在等什么？", "有一种不祥的预感！"], finish); break;
            case (Shop, 1): Say(["以为那些家伙来了呢！", "来！赶快进来！"], () => StepAside("wuge-158-1", (7, 8), () => shopMoved = true, finish)); break;
            case (TankShop, 5): Henchman(finish); break;
            case (TankShop, 6): Say(IsOnTank ? ["害怕我们了？", "不敢从车上下来。", "嗯？胆小鬼！"] : ["嗯？胆小鬼！"], finish); break;
            case (Home, 9): finish(); break;
            case (Pub, 1): SolanChapterStory.Bar(map, finish, [.. Source!.Drinks]); break;
            default:
                if (Source!.Lines(mapId, id) is { } lines) Say(lines, finish); else Missing($"{mapId}-{id}", finish);
                break;
        }
    }

    void Say(IEnumerable<string> lines, Action then) => SolanChapterStory.Say(map, lines, then, null);

    static bool IsOnTank => SaveManager.GetSavePlayer()!.GetOnTankHumanNum() > 0;
}
