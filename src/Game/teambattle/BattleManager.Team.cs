namespace Vantor;

/// <summary>Other players' parties in the battle, and the enemies that all of them meet.</summary>
public sealed partial class BattleManager
{
    const double RoomPatience = 1.5;
    /// <summary>For the mate's party: without a sign of him, and once he is on his way.</summary>
    const double RemoteJoinGateNoSignalWaitSec = 5, RemoteJoinGateWaitSec = 13;

    /// <summary>The host waits for its room, since a mate's battle may have taken this encounter, and then for the mate's party.</summary>
    public IEnumerable<Wait> RemoteJoinGateCoroutine()
    {
        double end = GameTime.Unscaled + RoomPatience;
        if (!TeamBattleClient.RoomConfirmed) yield return Wait.Until(() => TeamBattleClient.RoomConfirmed || GameTime.Unscaled >= end);
        if (TeamBattleClient.HasRemoteMate)
            yield return Wait.For(WaitForMate("等待队友入场", () => TeamBattleClient.RemoteSnapshot != null || TeamBattleClient.MateGoneAway, () => JoinGateWaitLimit(TeamBattleClient.RemoteHelloArrived)));
        if (!TeamBattleClient.HasRemoteMate || TakeMateIn()) yield break;

        var (reason, tip) = TeamBattleClient.MateGoneAway ? ("队友已离开本场战斗", "队友现在来不了，本场先由你独自迎战")
            : TeamBattleClient.RemoteSnapshot != null ? ("没能进入队友的战斗（整队注入失败）", "队友的队伍数据注入失败，本场先由你独自迎战")
            : TeamBattleClient.RemoteHelloArrived ? ("没能进入队友的战斗（队伍数据没送达）", "队友的队伍数据没能送达，本场先由你独自迎战")
            : ("没能进入队友的战斗（等待超时）", "没能等到队友的队伍数据，本场先由你独自迎战");
        TeamBattleClient.FightAlone(reason);
        TeamBattleClient.TipSafe(tip);
    }

    public static double JoinGateWaitLimit(bool helloArrived) => helloArrived ? RemoteJoinGateWaitSec : RemoteJoinGateNoSignalWaitSec;

    bool TakeMateIn()
    {
        if (TeamBattleClient.MateGoneAway || TeamBattleClient.RemoteSnapshot is not { } team || !Inject(team, TeamBattleClient.MateAccount)) return false;
        TellSetup();
        BattleMateTag.Refresh(this);
        return true;
    }

    /// <summary>What the mate has to build: the enemies that are there now.</summary>
    public void TellSetup()
    {
        var (enemies, places) = BuildEnemiesInfo();
        TeamBattleClient.BroadcastSetup(BattleParam.enemyGroupPrefab?.Name ?? "", BattleParam.isBoss, enemies, places);
        TellAlly();
    }

    /// <summary>What another game sends may be anything.</summary>
    bool Inject(string team, long account)
    {
        // The battle server names the mates itself.
        if (ViewerMode) return true;
        try { return InjectRemoteTeam(team, account, (int)BattlerTeam.Player); }
        catch (Exception error)
        {
            Log.Warning($"[TeamBattle] 注入队友整队抛异常（acc={account} len={team.Length}）：{error.Message}");
            return false;
        }
    }

    // ---- The guest's side ----
    /// <summary>The host's enemies and names, so that both sides mean the same.</summary>
    void RebuildEnemies(SetupPayload setup)
    {
        var group = battlerParent.Add(new Entity("EnemyGroup") { LocalPosition = enemyGroupPos });
        foreach (var (id, legend, hp, name, place) in TeamBattleRemote.EnemiesOf(setup))
        {
            var unit = AddHostsEnemy(group, id, name, legend, place);
            if (hp > 0) unit.enemyHp = unit.enemyHpMax = hp;
        }
    }

    Battler AddHostsEnemy(Entity group, string id, string name, int legend, Vector2 place)
    {
        var unit = MakeEnemy(id);
        unit.Entity.LocalPosition = new(place, 0);
        unit.battlerTeam = BattlerTeam.Enemy;
        group.Add(unit.Entity);
        unit.InitForEnemy(false);
        if (name != "") unit.battlerName = name;
        unit.legendLevel = legend;
        enemyNameDic[id] = enemyNameDic.GetValueOrDefault(id) + 1;
        battlers.Add(unit);
        return unit;
    }

    /// <summary>Somebody whom the host's enemies have called. After a lost line the guest may hear of him twice.</summary>
    public Battler SummonAsGuest(string id, string name, int legend, Vector2 place)
    {
        if (battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy && unit.battlerName == name) is { } here) return here;
        var unit = AddHostsEnemy(battlerParent.Need("EnemyGroup"), id, name, legend, place);
        unit.Entity.Show();
        AudioSEManager.GetInstance()?.OnEnemyShow();
        return unit;
    }

    public IEnumerable<Wait> RemoteSyncEnterCoroutine(SetupPayload setup)
    {
        Inject(TeamSnapshotZip.Unpack(setup.team), setup.accountId);
        yield return Wait.For(AppearKindByKind());
        BattleMsgPanel.instance.Close();
        TeamBattleRemote.StartQueue(this);
        TeamBattleClient.AskStateSync();
        Log.Info($"[TeamBattle] 参战端镜像入场完成，等待事件流 hostAcc={setup.accountId}");
    }

    /// <summary>Everybody finds drops of his own. A bounty belongs to the host: the guest still has his own to hunt.</summary>
    public void BookGuestsKill(Battler unit)
    {
        if (unit is not { battlerTeam: BattlerTeam.Enemy, isKillBooked: false } || WorldBossBattle.IsFixed(unit) || !DataUtil.TryGetEnemyConfig(unit.id, out var config)) return;
        unit.isKillBooked = true;
        // Counts only when the host drops out; else his sums come with the end.
        HandleEnemyExpGold(null, config, unit.legendLevel);
        if (!BattleRules.NoDrop) GoldBattleFacts.Record(unit.Entity.Id, config.id, unit.legendLevel, config.hpMax);
        HandleEnemyDrop(unit.legendLevel, config, GameSetting.LEGEND_DROP_ITEM, unit.legendLevel);
        if (DataUtil.wantedConfigDic.ContainsKey(config.id) && SaveManager.GetSavePlayer()!.GetWantedRecord(config.id) == null) HotfixBridge.ShowTipLine("悬赏算队友的。你那份，还得自己开打。", 0);
    }

    /// <summary>The host has decided the battle; each player settles it for his own party. Only its first word counts.</summary>
    public void SettleAsGuest(EndPayload end)
    {
        if (_settleStarted || WorldBossBattle.Finish(this, true, end.isWin > 0, reason: "")) return;
        _settleStarted = true;
        // The word of a death can be lost, and nobody repeats it now; after a victory nobody is left.
        battlers.FindAll(unit => end.isWin > 0 || unit.GetHp() < 1).ForEach(BookGuestsKill);
        (BattleParam.exp, BattleParam.gold) = (end.exp, end.gold);
        if (end.escaped > 0) OnBattleEnd(true, false);
        else TellResult(end.isWin > 0);
    }

    /// <summary>The host is gone. No round is run twice, so a new one begins.</summary>
    public void TakeOverLocalLoopAsHost()
    {
        Log.Info("[TeamBattle] ★主机迁移：本机开始本地推演（从新的大回合起，不重跑半个回合以免双倍结算）");
        BattleMateTag.Refresh(this);
        var fallen = battlers.FindAll(unit => unit.GetHp() < 1);        // whose deaths were not told any more
        fallen.ForEach(BookGuestsKill);
        DeadAnimOnly(fallen, () =>
        {
            CountBattleSides(out int enemies, out int party);
            if (!TrySettleBattle(enemies, party)) OnBattleStartPlayerOperation();
        });
    }

    public bool CanBeLeft => !_settleStarted && !BattleParam.HasStory;

    /// <summary>The battle has no result for this party.</summary>
    public IEnumerable<Wait> LeaveAsGuest(string why)
    {
        if (_settleStarted) yield break;
        _settleStarted = true;
        BattleMenuPanel.instance.CloseMenus();
        yield return BattleMsgPanel.Line(why, clear: true, needTip: true);
        OnBattleEnd(true, false);
    }
}
