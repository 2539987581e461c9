using VantorNet.WorldBoss;

namespace Vantor;

/// <summary>
/// The story before the boss, for one login. The server keeps the step, the things and the two fights; here the player's talks and fights become requests,
/// and its answers a quest, a bag and a text.
/// </summary>
public sealed partial class WorldBossPreludeNetwork(WorldBossClient client, WorldBossOnlineServices services, SavePlayer save) : IDisposable
{
    /// <summary>Seconds between two looks at the story, while it runs and later.</summary>
    const double PauseInStory = 8, PauseLater = 60;
    const int Collecting = 6, LastStep = 8;

    /// <summary>None while nobody is logged in.</summary>
    public static WorldBossPreludeNetwork? Current => WorldBossFeature.Instance?.prelude;

    readonly WorldBossPreludeApi _api = new(client);
    Task _reading = Task.CompletedTask;
    double _readAt;

    public DzProgress? Progress { get; private set; }
    DzActivity? _activity;
    DzShadow[] _shadows = [];

    public bool Live => services.Live;
    /// <summary>There is something new.</summary>
    public bool Red { get; private set; }
    /// <summary>The story can be played.</summary>
    public bool Active => Live && Progress != null && _activity is { enabled: true, inWindow: true, stage: > 0 } && services.Energy is not ({ open: not 1 } or { campaignEnded: true });

    /// <summary>The server counts otherwise: its fourth step is two, and the collection comes before the reward.</summary>
    public WbPreludeStep Step => Progress!.step switch
    {
        4 => Progress.hospitalClue ? WbPreludeStep.Hospital : WbPreludeStep.RockTavern,
        5 => WbPreludeStep.HospitalReport, Collecting => WbPreludeStep.CollectElements, 7 => WbPreludeStep.SonicReward, LastStep => WbPreludeStep.Complete,
        var same => (WbPreludeStep)same,
    };

    /// <summary>The remnant that stands there now.</summary>
    public DzShadow? Shadow(bool hospital) => Array.Find(_shadows, shadow => shadow.index == (hospital ? 1 : 0) && shadow is { state: 0, mapId.Length: > 0 });

    public void Dispose()
    {
        EndFight();
        WorldBossPreludeScene.Reset();
    }

    public void Tick(GameManager world)
    {
        if (world.BattleSceneBusy()) return;
        EndFight();
        WorldBossPreludeScene.Tick(world, this);
        if (GameTime.Real >= _readAt && (Progress == null || !world.isPause && !services.Working)) Refresh();
    }

    // ---- Reading ----

    /// <summary>Whoever asks meanwhile waits for the same answer. It never fails: what could not be read comes with the next look.</summary>
    Task Refresh() => _reading.IsCompleted ? _reading = Read() : _reading;

    async Task Read()
    {
        _readAt = double.PositiveInfinity;
        try
        {
            await SettleFight();
            var (activity, progress, shadows) = (await _api.Activity(), await _api.Progress(), await _api.Shadows());
            if (!Live) return;
            if (progress.step is < 0 or > LastStep) throw WbException.Mismatched("剧情进度回执不完整");
            (_activity, Progress, _shadows) = (activity, progress, shadows.shadows ?? []);
            if (WorldBossPreludeInventory.Apply(save, progress.storyFlowVersion, progress.inventoryRevision, progress.bagItems, progress.grantedInstances)
                | (Active && WorldBossPhaseTwoQuest.Follow(save, Step))) WorldBossReceiptCheckpoint.Save(save);
            Red = (await _api.Red()).red;
        }
        catch (Exception problem) { if (Live) WorldBossFeature.ReasonOf(problem); }
        finally { _readAt = GameTime.Real + (Progress?.step < Collecting ? PauseInStory : PauseLater); }
    }

    // ---- Talks ----

    /// <summary>The player has asked somebody about the strange things that happen.</summary>
    /// <param name="office">Where bounties are paid, or at the headquarters.</param>
    /// <param name="rock">In the tavern of 乌岭.</param>
    public void Talk(bool office, bool rock, bool headquarters)
    {
        if (!Active) return;
        var step = Step;
        switch (step)
        {
            case WbPreludeStep.Rumor when !office: Say(step, () => Take("bar")); break;
            case WbPreludeStep.Association when office: Say(step, () => Take("guild")); break;
            case WbPreludeStep.SwampReport when office: HandIn("有什么发现么？", "guild", WorldBossPrelude.Dialogue(step)); break;
            case WbPreludeStep.RockTavern when rock: Say(step, () => Take("rock")); break;
            case WbPreludeStep.HospitalReport when headquarters: HandIn("这次有什么收获？", "hq", [.. WorldBossPrelude.Analysis, $"获得了{StringUtil.GetNameById(EventItem.Horn)}！"]); break;
            case > WbPreludeStep.HospitalReport when headquarters: Collect(); break;
            default: WorldBossPreludeScene.Message(WorldBossPrelude.RepeatDialogue(step, office, rock)); break;
        }
    }

    static void Say(WbPreludeStep step, Action then) => WorldBossPreludeScene.Message(WorldBossPrelude.Dialogue(step), then);

    /// <summary>Goes on with the story, after whatever is being read and after the last fight. It may have gone on already, on another computer.</summary>
    void Ask(Func<Task> ask, Action then)
    {
        var step = Step;
        WorldBossFeature.AskOnMap(async () =>
        {
            await _reading;
            if (HasOpenFight) await Refresh();
            if (HasOpenFight) throw new WbException(WbException.NoAnswer, Unconfirmed);
            if (!Live || Step != step) throw WbException.Mismatched("调查状态已更新，请重新调查");
            await ask();
        }, then);
    }

    /// <param name="from">The place, by the server's name.</param>
    void Take(string from, params string[] told) => Ask(async () =>
    {
        // In 乌岭 one learns something, and the step stays.
        int next = from == "rock" ? Progress!.step : Progress!.step + 1;
        var before = Step;
        try
        {
            var receipt = await _api.Step(next, from);
            if (!receipt.ok || receipt.step != next) throw WbException.Mismatched(receipt.message ?? (from == "rock" ? "酒吧线索未确认，请重新调查" : "任务推进未确认"));
            await Refresh();
        }
        catch (WbException lost) when (lost.Code == WbException.NoAnswer && Live)
        {
            // The step may be taken all the same.
            await Refresh();
            if (Step == before) throw;
        }
        if (next == Collecting && Live) await services.RefreshEnergyPoints();
    }, () => WorldBossPreludeScene.MessagePages(told));

    void HandIn(string question, string from, params string[] told)
    {
        string item = Progress!.needSubmitItemId ?? "", name = StringUtil.GetNameById(item);
        WorldBossPreludeScene.Message(question, () => WorldBossMenu.Show(question, ($"提交「{name}」", () =>
        {
            WorldBossMenu.Close();
            if (save.items.Exists(held => held.id == item && held.num > 0)) Take(from, told);
            else WorldBossPreludeScene.Message($"没有携带「{name}」。");
        }), ("暂不提交", WorldBossMenu.Close)));
    }

    /// <summary>The association counts the elements of the party's weapons.</summary>
    void Collect()
    {
        DzCollection? counted = null;
        var owned = WorldBossElements.Scan(save);
        Ask(async () =>
        {
            counted = await _api.Collection(owned.Human, owned.Tank);
            await Refresh();
        }, () => WorldBossPreludeScene.MessagePages(
        [
            $"收集进度：人员 {counted!.humanHave}/{counted.humanNeed}　战车 {counted.tankHave}/{counted.tankNeed}\n包括背包、穿戴／车载和仓库，以任务核对结果为准。"
                + (counted.complete ? "\n属性武器已集齐，调查完成。" : "\n继续收集残念兑换不同属性武器。"),
            counted.complete ? "" : owned.Missing,
        ]));
    }
}
