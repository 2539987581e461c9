using VantorNet.WorldBoss;

namespace Vantor;

/// <summary>
/// The two fights of the story. The server's token lies on the disk before the fight begins, and its result as soon as there is one. Both go to the server
/// when the map is back, or when the program runs again: so each fight is settled once, however it has ended.
/// </summary>
public sealed partial class WorldBossPreludeNetwork
{
    const string Unconfirmed = "调查战结算未确认，请先查询任务和背包。\n连上服务器后会自动结算。";

    readonly AccountJournal<WbPreludeIntent> _journal = new((account, zone) => $"WorldBossRequests/prelude_{zone}_{account}.json");
    /// <summary>The battle's rules before the fight; none outside it.</summary>
    (bool NoDrop, string Tag)? _rulesBefore;
    /// <summary>The player knows that nobody has confirmed his victory yet.</summary>
    bool _doubtTold;

    /// <summary>The server has not settled the last fight. A new one would take its place, and a victory would be lost.</summary>
    public bool HasOpenFight => _journal.Content.token != "";

    /// <summary>The leader speaks to a remnant.</summary>
    public void Investigate(bool hospital)
    {
        if (!Active || Step != (hospital ? WbPreludeStep.Hospital : WbPreludeStep.Swamp)) return;
        if (TeamBattleClient.InCompany) { WorldBossPreludeScene.Message("请先离队调查这只残影；世界BOSS真身可组队挑战。"); return; }
        Say(Step, () => Ask(async () =>
        {
            if (Shadow(hospital) == null) throw WbException.Mismatched("残影暂不可调查，请稍后重试");
            int index = hospital ? 1 : 0;
            var leave = await _api.Engage(index);
            if (!leave.ok || !WorldBossReceiptCheckpoint.IsToken(leave.token)) throw WbException.Mismatched("调查凭据不完整，请重新调查");
            Note(new() { token = leave.token, index = index });
        }, () => Fight(hospital)));
    }

    void Note(WbPreludeIntent fight)
    {
        (_journal.Content.token, _journal.Content.index, _journal.Content.hasEnded, _journal.Content.win, _journal.Content.rounds) = (fight.token, fight.index, fight.hasEnded, fight.win, fight.rounds);
        _journal.Write();
    }

    void Fight(bool hospital)
    {
        (_rulesBefore, _doubtTold) = ((BattleRules.NoDrop, BattleRules.Tag), false);
        // The server pays for it.
        (BattleRules.NoDrop, BattleRules.Tag) = (true, "worldboss-prelude");
        var group = RuntimeEnemyGroup.Build(BattleSpec.New().Add(WorldBossRemnant.Build(hospital).id, 0, 0, 0));
        GameManager.instance.Fight(group, banEscape: true, () => End(true), onLose: () => End(false));
    }

    void End(bool isWon)
    {
        var remnant = BattleManager.GetInstance()?.battlers.Select(unit => unit.Get<WorldBossRemnant>()).FirstOrDefault(found => found != null);
        var fight = _journal.Content;
        (fight.hasEnded, fight.win, fight.rounds) = (true, isWon, remnant?.Round ?? 1);
        _journal.Write();
    }

    /// <summary>The map is back.</summary>
    void EndFight()
    {
        if (_rulesBefore is not { } before) return;
        (BattleRules.NoDrop, BattleRules.Tag, _rulesBefore, _readAt) = (before.NoDrop, before.Tag, null, 0);
    }

    /// <summary>A fight without a result was cut off, and counts as lost.</summary>
    async Task SettleFight()
    {
        var fight = _journal.Content;
        if (!HasOpenFight || _rulesBefore != null) return;
        DzResult result;
        try { result = await _api.Result(fight.index, fight.token, fight.win, Math.Max(1, fight.rounds)); }
        catch (WbException refusal) when (refusal.Code > 0 && Live)
        {
            Note(new());
            WorldBossPreludeScene.Message("上次调查凭据已失效，请按服务器任务进度回原处重新调查。");
            return;
        }
        catch (WbException) when (Live && fight.win && !_doubtTold)
        {
            _doubtTold = true;
            WorldBossPreludeScene.Message(Unconfirmed);
            throw;
        }
        if (!Live) return;
        if (!WorldBossPreludeApi.ValidBattleResult(fight.win, result)) throw WbException.Mismatched("调查结果尚未确认");
        WorldBossPreludeInventory.ApplyBattle(save, result, fight.token, () => WorldBossReceiptCheckpoint.Save(save));
        string told = fight.win ? PrizesOf(result) : fight.hasEnded ? "" : "上次调查战已中断，本次不计胜利，请回残影原处重新挑战。";
        Note(new());
        WorldBossPreludeScene.MessagePages([told]);
    }

    static string PrizesOf(DzResult result)
    {
        List<string> lines = ["调查胜利！"];
        if (!string.IsNullOrEmpty(result.dropItemId)) lines.Add($"获得「{StringUtil.GetNameById(result.dropItemId)}」×1");
        if (result is { dropItemId: EventItem.AngryRemnant, treasureClaimed: false }) lines.Add("获得「藏宝图」×1");
        // The box has room for four lines.
        lines.Add($"金币 +{result.goldGranted}　经验 +{result.expGranted}");
        return string.Join("\n", lines);
    }
}

/// <summary>The fight that the server has allowed and not settled yet; an empty token for none.</summary>
public sealed class WbPreludeIntent
{
    public string token = "";
    /// <summary>0 in the marsh, 1 in the hospital.</summary>
    public int index;
    public int rounds = 1;
    public bool hasEnded, win;
}
