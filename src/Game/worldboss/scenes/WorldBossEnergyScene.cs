/*
 * Keeps the figures on the active map in step with the server's shadows and runs the investigation
 * of each. Tick compares the server's list with _visible, removes figures that no longer match and
 * lets Place make the new ones. Speaking to a figure prepares the investigation; Talk or Fight
 * then leads to Submit, which sends the outcome and tells the player. Tick must keep being called,
 * as it also restores the battle rules after a fight.
 */
namespace Vantor;

/// <summary>A shadow of the boss, which wanders over the map until somebody investigates it. Some only want to talk, others fight.</summary>
public sealed class WorldBossEnergyScene : Component, I_Event
{
    /// <summary>The party has arrived by then.</summary>
    const int FramesAfterArrival = 2;
    const string Name = WorldBossPhaseTwoQuest.BossName + "残影";
    const int Blinks = 7;
    const float BlinkSeconds = 0.08f;
    const string Left = "\n残念掉在它消散的地方。\n";

    /// <summary>
    /// Figures by shadowKey. An entity can be destroyed while its entry remains, so an entry alone
    /// does not prove that the figure still stands.
    /// </summary>
    static readonly Dictionary<string, Entity> _visible = [];
    static Entity? _map;
    static int _readyFrame;

    public WbEnergyShadow Shadow { get; private set; } = null!;
    WorldBossOnlineServices _owner = null!;

    // ---- On the map ----

    /// <summary>Shows the shadows that the server has put on this map.</summary>
    public static void Tick(GameManager world, WorldBossOnlineServices services)
    {
        if (world.BattleSceneBusy()) return;
        // Being out of battle means that a shadow fight is over. This comes before the map and
        // pause checks, so that they cannot hold up the return of the old rules.
        WorldBossEnergyFight.Clear();
        if (world.GetSceneActive() is not { } map) return;
        // A change of map starts the wait anew: a map first seen in frame 100 gets its figures
        // from frame 102 on.
        if (map != _map) (_map, _readyFrame) = (map, GameTime.Frame + FramesAfterArrival);
        if (world.isPause || GameTime.Frame < _readyFrame) return;

        WbEnergyShadow[] here = [.. (services.Shadows?.shadows ?? []).Where(shadow => shadow.mapId == map.Name && services.CanInvestigate(shadow))];
        // Loops over a copy, because entries are removed on the way.
        foreach (var (key, figure) in _visible.ToArray())
        {
            // The generation must match as well as the key. If a key goes from generation 3 to 4,
            // the old figure is removed here and the loop below places one that carries the new
            // Shadow.
            if (figure.Exists() && Array.Exists(here, shadow => shadow.shadowKey == key && shadow.generation == figure.Need<WorldBossEnergyScene>().Shadow.generation)) continue;
            figure.Destroy();
            _visible.Remove(key);
        }
        // Place may decline and then leaves no entry, so the same shadow is tried again on the
        // next tick.
        foreach (var shadow in here) if (!_visible.ContainsKey(shadow.shadowKey!)) Place(map, services, shadow);
    }

    static void Place(Entity map, WorldBossOnlineServices services, WbEnergyShadow shadow)
    {
        // The region is found by its spawn cell, which must be exactly the shadow's cell. Without
        // a layout or a match no figure appears.
        if (WorldBossEnergyLayout.Load()?.Find(shadow.mapId!, shadow.x, shadow.y) is not { } region) return;
        var place = map.ToWorld(region.spawn!.Center);
        // Whoever stands there goes on some time.
        if (!WorldBossPlacement.SafeForNpc(map, place, null)) return;

        var figure = WorldBossFigure.Person(map, Name, WorldBossVantorVisual.Movement);
        figure.Position = place;
        WorldBossVantorVisual.Label(figure);
        figure.Add<WorldBossEnergyRoam>().region = region;
        var scene = figure.Add<WorldBossEnergyScene>();
        (scene.Shadow, scene._owner) = (shadow, services);
        _visible[shadow.shadowKey!] = figure;
    }

    /// <summary>The account has gone.</summary>
    public static void Clear()
    {
        foreach (var figure in _visible.Values) if (figure.Exists()) figure.Destroy();
        _visible.Clear();
        WorldBossEnergyFight.Clear();
    }

    // ---- Investigating ----

    /// <summary>The leader speaks to it.</summary>
    public void ExcuteEvent(Action onFinish)
    {
        onFinish();
        if (Shadow.type == WbEnergyShadow.Fights && TeamBattleClient.InCompany) WorldBossPreludeScene.Message("请先离队调查这只残影；世界BOSS真身可组队挑战。");
        else WorldBossFeature.AskOnMap(() => _owner.PrepareInvestigation(Shadow), Shadow.type == WbEnergyShadow.Fights ? Fight : Talk);
    }

    void Talk()
    {
        string[] dialogues = WbEnergyContent.Load().dialogues;
        // There is no fight to lose, so the message's callback submits a win.
        WorldBossPreludeScene.Message(dialogues[Random.Shared.Next(dialogues.Length)], () => Submit(_owner, Shadow, isWon: true));
    }

    void Fight()
    {
        // The callback captures these two instead of this component, whose figure may be gone by
        // the time the fight ends.
        var (owner, shadow) = (_owner, Shadow);
        // False means that no result will be submitted, so the shadow stays open to another try.
        if (!WorldBossEnergyFight.Begin(WbEnergyContent.Load().monster, isWon => Submit(owner, shadow, isWon))) WorldBossPreludeScene.Message("现在打不起来。\n等会儿再按<key=A>调查。");
    }

    /// <summary>What has come of it is told when the map is back.</summary>
    static async void Submit(WorldBossOnlineServices owner, WbEnergyShadow shadow, bool isWon)
    {
        // Nobody can await an async void method, so failures inside the try are turned into text
        // for the player here.
        string result;
        try
        {
            // A lost fight is sent too, with isWon false. If this throws, the figure does not
            // vanish.
            await owner.Contribute(shadow, isWon);
            if (isWon && _visible.TryGetValue(shadow.shadowKey!, out var figure)) GameManager.instance.StartRoutine(Vanish(figure));
            bool hasDetector = SaveManager.GetSavePlayer()!.items.Exists(item => item.id == EventItem.Detector);
            result = owner.Message + (!isWon ? "" : hasDetector ? Left + "用残念探测器找找。" : Left + "要有残念探测器才找得到。\n把愤怒之残念交给猎人协会总部，就能领到。");
        }
        catch (Exception problem) { result = WorldBossFeature.ReasonOf(problem); }
        // The account may have gone during the await, and then nothing is shown.
        if (!owner.Live) return;
        // A missing receipt outranks the text prepared above, including the reason of a failure,
        // because the outcome is not known yet.
        WorldBossPreludeScene.Message(owner.AwaitsReceipt ? "调查结果未确认。\n连上服务器后会自动结算。" : result);
    }

    /// <summary>It flickers out while the player reads what it has brought.</summary>
    static IEnumerable<Wait> Vanish(Entity figure)
    {
        // Seven switches of 0.08 seconds take 0.56 seconds. The number is odd, so a figure that
        // starts visible ends hidden. Tick may destroy the figure meanwhile, hence the check
        // before each switch.
        for (int blink = 0; blink < Blinks && figure.Exists(); blink++)
        {
            figure.On = !figure.On;
            yield return Wait.Seconds(BlinkSeconds);
        }
        figure.Destroy();
    }
}

public sealed class WbEnergyContent
{
    /// <summary>Of the shadows that fight.</summary>
    public WbRemnantNumbers monster = new();
    /// <summary>Of those that talk.</summary>
    public string[] dialogues = [];

    /// <summary>
    /// Both the fight and the talk draw on this data, so a missing file throws instead of giving
    /// null.
    /// </summary>
    public static WbEnergyContent Load() => DataFile.Read<WbEnergyContent>("WorldBoss/EnergyContent") ?? throw new InvalidOperationException("WorldBoss/EnergyContent is missing");
}
