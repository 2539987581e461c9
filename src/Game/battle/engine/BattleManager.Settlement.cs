/*
 * Turns the head count of both sides into a result, hands out the winnings and leads back to the
 * map. TrySettleBattle decides once, marked by _settleStarted, and starts a chain of messages
 * through Win or Lose; each callback opens the next step, and the last calls OnBattleEnd. An
 * escape or WatchResult can reach OnBattleEnd without that chain, so it has a guard of its own,
 * _battleEndStarted, and does the whole clean-up itself. PrepareVictoryIncome has to run before
 * the sums in BattleParam are read.
 */
namespace Vantor;

/// <summary>What a battle earns, and its end, which comes once.</summary>
public sealed partial class BattleManager
{
    /// <summary>True when the battle is over.</summary>
    /// <param name="left">Living enemies.</param>
    /// <param name="right">Members who can act.</param>
    public bool TrySettleBattle(int left, int right)
    {
        if (BattleRules.LocalArena) return VantorArenaPreview.End(this, right, left);
        if (left > 0 && right > 0) return false;
        // With both sides down at once the battle is lost: left=0, right=0 gives isAlive=false and
        // so isWin=false, while left=0, right=2 is a win.
        bool isAlive = right > 0, isWin = isAlive && left < 1;
        if (WorldBossBattle.Active)
        {
            _settleStarted = true;
            WorldBossBattle.Finish(this, isAlive, left == 0, isAlive ? "BOSS已被击败！" : "本次挑战结束");
            return true;
        }
        // A new wave turns a won battle back into a running one. It is asked for only before
        // _settleStarted is set, so none is spawned here while the result is being told.
        if (isWin && !_settleStarted && hippoRageWave.TrySpawn(this)) return false;
        if (_settleStarted)
        {
            Log.Info($"[Battle] 终局判定：本场已在结算中 → 不再推进流转（活敌={left} 可操作我方={right}）");
            return true;
        }
        _settleStarted = true;
        // Comes before the branch for the server, so that both ways of settling find the adjusted
        // sums in BattleParam.
        if (isWin) PrepareVictoryIncome();
        if (BattleServer.Instance is { } server) { server.Settle(isWin); return true; }
        Log.Info($"[Battle] ★终局判定命中：活敌={left} 可操作我方={right} ⇒ 进入结算链（不再开新的出招窗）");
        if (!_endBroadcastToMates && string.IsNullOrEmpty(BattleParam.storySoloActorId))
        {
            _endBroadcastToMates = true;
            TeamBattleClient.BroadcastEnd(isWin, isAlive);
            Log.Info($"[TeamBattle] ★胜负已定 ⇒ 立刻把结束帧发给参战端（不等本机结算演完） isWin={isWin} isAlive={isAlive}");
        }
        // Starts the messages and does not wait for them: true means that the battle is decided,
        // not that anything has been booked.
        TellResult(isWin);
        return true;
    }

    void TellResult(bool isWin)
    {
        isPause = true;
        if (Get<AudioPlayer>() is { } music) music.Mute = true;
        BattleSEManager.GetInstance()?.OnBattleEnd(isWin, BattleParam.isBoss);
        if (isWin) Win(); else Lose();
    }

    void Win()
    {
        foreach (var unit in battlers.ToArray()) BuffUtil.affix_yiliao2(unit);
        var message = BattleMsgPanel.instance;
        // A mate can win after this party has fallen, and the fallen learn nothing.
        string learned = SaveManager.GetSavePlayer()!.actors.Exists(member => member.hp > 0) ? $"获得了{BattleParam.exp}分经验值！" : "全队都倒下了，没有得到经验值。";
        message.Open("教训了敌人", true, () => message.Open(learned, false, TellGold, false), false);
    }

    void TellGold()
    {
        var (_, kept, rent) = GetGoldOnBattleWin();
        SaveManager.GetSavePlayer()!.tankRentMoney += rent;
        var text = $"{kept}G到手了！" + (rent > 0 ? $" {rent}G已扣除！" : "");
        BattleMsgPanel.instance.Open(text, false, () =>
        {
            // From here on nobody may win it again, and only now he earns something: the program can end before the last line is read.
            BattleSnapshotFeature.ClearOnBattleEnd();
            ServerBattleDropClient.PrefetchVictorySettlement();
            BookGold(kept);
            BookExperience();
            beKilledWantedList.ForEach(SaveManager.GetSavePlayer()!.OnKillWanted);
            // Experience has to be booked by now, since level-ups come from it. The battle ends
            // only in the innermost callback, after level-ups and items have been dealt with.
            ActionUtil.HandleLevelUp(() =>
            {
                TeamBattleClient.StashWinItems();
                ActionUtil.HandleBattleWinGetItem(() => OnBattleEnd(GameManager.GetInstance()?.IsAlive() == true, true), 0, true);
            }, true);
        }, true);
    }

    static void BookGold(int gold)
    {
        if (!GoldIncome.Earn("battle", gold, "战斗结算", BattleRules.NoDrop ? null : Claim)) Log.Warning("[战斗收益] 金币尚未同步，请保留本场记录");

        bool Claim() => VerifiedIncomeClient.QueueNativeBattle(gold, ServerBattleDropClient.GoldSourceId, TeamBattleClient.CurrentRoomId, GoldBattleFacts.Capture(),
            SaveManager.GetSavePlayer()!.GetTankRentedCount(), "", "");
    }

    static void BookExperience()
    {
        // Whoever stands gets the full exp, not a share: 100 exp with three standing members is
        // 100 for each. The fallen get none and lose their zhongsuan.
        foreach (var member in SaveManager.GetSavePlayer()!.actors)
            if (member.hp < 1) member.zhongsuan = 0;
            else member.OnAddExp(BattleParam.exp);
    }

    void Lose()
    {
        // The snapshot goes before the message opens, so closing the program while the message
        // stands does not leave the lost battle to be resumed.
        BattleSnapshotFeature.ClearOnBattleEnd();
        BattleMsgPanel.instance.Open("全体阵亡！", true, () =>
        {
            foreach (var member in SaveManager.GetSavePlayer()!.actors) if (member.hp < 1) (member.zhongsuan, member.paralyzed) = (0, false);
            if (GameManager.GetInstance() is { } world) world.lianzhanLegendBoss = 0;
            OnBattleEnd(false, false);
        }, true);
    }

    public void PrepareVictoryIncome()
    {
        // The sums are written back over themselves, so a second run would put them through
        // BattleIncome twice; the flag prevents that.
        if (_victoryIncomePrepared || BattleRules.Friendly || BattleRules.PvpMode || WorldBossBattle.Active) return;
        _victoryIncomePrepared = true;
        BattleParam.exp = WorldBossFailureEffects.BattleIncome(BattleParam.exp);
        BattleParam.gold = WorldBossFailureEffects.BattleIncome(BattleParam.gold);
    }

    /// <summary>Rented tanks take their share.</summary>
    public (int total, int kept, int rent) GetGoldOnBattleWin()
    {
        // Each rented tank halves what is kept, down to an eighth for three or more. The cast
        // drops the fraction and rent takes the rest, so the two add up to the total: 101 gold
        // with one rented tank is 50 kept and 51 rent.
        float share = SaveManager.GetSavePlayer()!.GetTankRentedCount() switch { 0 => 1, 1 => 0.5f, 2 => 0.25f, _ => 0.125f };
        int total = BattleParam.gold, kept = (int)(total * share);
        return (total, kept, total - kept);
    }

    /// <param name="isAlive">With a lost battle: the party has escaped.</param>
    public void OnBattleEnd(bool isAlive, bool isWin)
    {
        if (WorldBossBattle.Finish(this, isAlive, isWin, "本次挑战结束")) return;
        if (_battleEndStarted)
        {
            Log.Warning($"[Battle] OnBattleEnd 重复调用，忽略 isAlive={isAlive} isWin={isWin}");
            return;
        }
        // Sets _settleStarted as well, so that after an escape TrySettleBattle does not begin an
        // ordinary settlement on top.
        _battleEndStarted = _settleStarted = true;
        Log.Info($"[Battle] ★OnBattleEnd accepted isAlive={isAlive} isWin={isWin}");
        // Both are read now, because BattleParam.OnBattleEnd and ClearFriendly wipe their sources
        // further down.
        bool isStoryDuel = !string.IsNullOrEmpty(BattleParam.storySoloActorId), isFriendly = LastBattleFriendly = BattleRules.Friendly;
        // Reads as isAlive || (isWin && ...), so StandsUpForStory, which changes hp, runs only for
        // a win without survivors. It must precede LeaveTowedTank: a party raised for a story
        // keeps its towed tank.
        isAlive = isAlive || isWin && StandsUpForStory();

        StopWaiting();
        RuntimeEnemyGroup.DestroyLastBuilt();
        if (!isAlive && !BattleRules.LocalArena && !isFriendly) LeaveTowedTank();
        // Looks at BattleRules.Friendly itself, so it must come before ClearFriendly.
        BookAttention(isAlive, isWin);
        foreach (var tank in SaveManager.GetSavePlayer()!.tanks) tank.armorCD = 0;
        TankStat.RestoreBattleBrokenParts();
        if (isFriendly)
        {
            BattleFriendlySnapshot.Restore();
            BattleRules.ClearFriendly();
        }
        RunStoryCallback(isWin);

        ServerBattleDropClient.Reset();
        BattleParam.OnBattleEnd();
        BattleResult.Fill(isAlive, isWin);
        if (BattleRules.LocalArena) VantorArenaPreview.RestoreWorldSave();
        if (!isStoryDuel)
        {
            // Does not ask _endBroadcastToMates, so the mates also hear of an escape, which
            // TrySettleBattle never announced.
            if (!WorldBossBattle.Active) TeamBattleClient.BroadcastEnd(isWin, isAlive);
            TeamBattleClient.ReportBattleEnding();
        }
        Scenes.Unload(SceneID.Battle);
        GameManager.GetInstance()?.OnBattleEnd(isAlive, isWin);
        WorldBossBattle.Clear();
    }

    /// <summary>A rented one goes back to its owner when the map is there again.</summary>
    static void LeaveTowedTank()
    {
        var save = SaveManager.GetSavePlayer()!;
        if (save.GetTankStatById(save.qianyinTankId) is { isRent: false } towed) GameManager.GetInstance()?.QianyinOff(towed.id);
    }

    void StopWaiting()
    {
        _matePlaybackWaiting = _endBroadcastToMates = false;
        EndCommandPhase();
        // Win and Lose clear the snapshot on their own way; an escape or a forced end may arrive
        // here without having done so.
        BattleSnapshotFeature.ClearOnBattleEnd();
    }

    static void BookAttention(bool isAlive, bool isWin)
    {
        if (BattleRules.Friendly || WorldBossBattle.Active)
        {
            Log.Info($"[PVP] 友好对战收尾：跳过胜负结算（不动传说关注度） isWin={isWin} isAlive={isAlive}");
            return;
        }
        var save = SaveManager.GetSavePlayer()!;
        // An escape arrives as isWin=false and halves the attention just like a defeat.
        if (!isWin) { save.legendAttention /= 2; return; }
        save.legendAttention += save.GetLegendAttentionBase();
    }

    /// <summary>Only a guest or an animal still stands, but a story goes on here: the hero cannot be at the doctor's meanwhile.</summary>
    static bool StandsUpForStory()
    {
        if (BattleParam.onWinBattleAction == null && BattleParam.onWinBattleActionAfterChangeScene == null && TalkData.PendingResumeTalkId == "") return false;
        SaveManager.GetSavePlayer()!.actors[0].hp = 1;
        return true;
    }

    /// <summary>A story that fails does not keep the player in the battle.</summary>
    static void RunStoryCallback(bool isWin)
    {
        var callback = isWin ? BattleParam.onWinBattleAction : BattleParam.onLoseBattleAction;
        // Emptied before the call, so a callback can set new ones for a next battle without losing
        // them, and the same one does not run twice.
        BattleParam.onWinBattleAction = BattleParam.onLoseBattleAction = null;
        try { callback?.Invoke(); }
        catch (Exception error) { Log.Error($"[Battle] 战斗结束回调出错 isWin={isWin}：{error.Message}", error); }
    }

    /// <summary>Anybody of the other side; there must be one.</summary>
    public Battler GetRandomEnemySingle(Battler atker)
    {
        // Hp is not looked at, so a fallen unit that is still in battlers can be picked. With
        // nobody on the other side the index below throws.
        var others = battlers.FindAll(unit => unit.battlerTeam != atker.battlerTeam);
        return others[Dice.Range(0, others.Count)];
    }
}
