/*
 * Runs the tail of a round. BeginRoundTail starts RoundTail, which takes its steps strictly in
 * turn: buffs, deaths, waking a numb party, rising legends, the big turn end and the world boss.
 * Wait.Done gives a step a callback and goes on once it is called, so a step that drops its
 * callback holds up the round. When the routine ends, OnBattleStartPlayerOperation follows, unless
 * the battle is being settled or turnNum has changed.
 */
namespace Vantor;

/// <summary>The end of a round: burning, bleeding and healing, buffs that run out, and legend enemies that rise.</summary>
public sealed partial class BattleManager
{
    /// <summary>True for the first message of a round's end only.</summary>
    public static bool GetClearFlag()
    {
        // RoundTail sets the flag before its first step; the first caller gets true and lowers it,
        // so later messages are added below.
        bool clear = BigTurnEndClearFlag;
        BigTurnEndClearFlag = false;
        return clear;
    }

    /// <summary>Once a round.</summary>
    public void BeginRoundTail()
    {
        if (_roundTailPending || _matePlaybackWaiting || _settleStarted) return;
        _roundTailPending = true;
        // Kept because turnNum may change while the routine waits; a tail whose round is over must
        // not open another one.
        int round = turnNum;
        // Also when a step of it has failed.
        StartRoutine(RoundTail(round), onEnd: () => { if (!_settleStarted && turnNum == round) OnBattleStartPlayerOperation(); });
    }

    IEnumerable<Wait> RoundTail(int round)
    {
        yield return Wait.Seconds(0.2f);
        BigTurnEndClearFlag = true;
        // A copy is passed, since CheckBuffs empties the list it is given.
        yield return Wait.Done(next => HandleCheckBuff([.. battlers], next));
        // Comes after the buffs, whose burning and bleeding may have killed, and before the steps
        // that look at who still stands.
        yield return Wait.Done(next => CheckDeath(next));
        foreach (var wait in WakeLastOne()) yield return wait;
        yield return Wait.Done(next => CheckLegendLevelUp(next));
        yield return Wait.Done(next => onBigTurnEnd(round, next));
        // The steps above may have ended the battle or moved the round on; the boss step must not
        // run then.
        if (_settleStarted || turnNum != round) yield break;
        if (WorldBossBattle.Active) yield return Wait.Done(next => WorldBossBattle.RoundEnd(this, round, next));
    }

    /// <summary>When all who still stand are numb, nobody is left who could help them, and the battle might never end.</summary>
    public IEnumerable<Wait> WakeLastOne()
    {
        var standing = battlers.FindAll(unit => unit is { battlerTeam: BattlerTeam.Player, actorStat: not null } && unit.GetHp() > 0);
        // Leaves when nobody stands or when one of them can move. Otherwise just the first in the
        // order of battlers is freed: of three numb members, two stay numb.
        if (standing is not [var first, ..] || standing.Exists(unit => !unit.actorStat!.paralyzed)) yield break;
        first.actorStat!.paralyzed = false;
        yield return BattleMsgPanel.Line($"{first.GetBattlerName()}的手脚又能动了！", clear: true);
    }

    /// <param name="checkBuffList">Is empty afterwards.</param>
    public void HandleCheckBuff(List<Battler> checkBuffList, Action? onfinish) => StartRoutine(CheckBuffs(checkBuffList), onEnd: onfinish);

    IEnumerable<Wait> CheckBuffs(List<Battler> units)
    {
        while (units.Count > 0)
        {
            var unit = units[0];
            units.RemoveAt(0);
            if (!unit.Exists()) continue;
            // Stands before the steps below, so a buff of this type with turnLeft 1 is gone before
            // they run.
            CheckBuffRemove(BuffRemoveType.BigTurnEnd, unit);
            yield return Wait.Done(next => BuffUtil.zhongsuan(unit, next));
            yield return Wait.Done(next => BuffUtil.ranshao(unit, next));
            yield return Wait.Done(next => BuffUtil.bingdong(unit, next));
            yield return Wait.Done(next => BuffUtil.liuxue(unit, next));
            BuffUtil.qianshuimujing(unit);
            BuffUtil.affix_yiliao(unit);
            yield return Wait.Done(next => BuffUtil.ciguanhua(unit, next));
        }
    }

    /// <summary>
    /// Counts down just the buffs of the given type: 2 becomes 1 and stays, 1 becomes 0 and ends.
    /// Ended ids are gathered first and removed after the loop, so the dictionary is not changed
    /// while it is read.
    /// </summary>
    public void CheckBuffRemove(BuffRemoveType buffRemoveType, Battler batter)
    {
        List<string>? ended = null;
        foreach (var buff in batter.battleBuffDic.Values)
            if (buff.buffRemoveType == buffRemoveType && --buff.turnLeft <= 0) (ended ??= []).Add(buff.id);
        ended?.ForEach(batter.RemoveBuff);
    }

    // ---- Legend enemies rise when they are hurt ----
    public void CheckLegendLevelUp(Action? onfinish)
    {
        if (WorldBossBattle.Active || IsSolanBattle) { onfinish?.Invoke(); return; }
        // The filter also does the work: HandleLegendLevelUp changes the unit, and the pattern
        // before && keeps it from units that are no legends or have risen already.
        var risen = battlers.FindAll(unit => unit is { battlerTeam: BattlerTeam.Enemy, legendLevel: >= 1, isLegendLevelUp: false } && HandleLegendLevelUp(unit));
        if (risen.Count == 0) { onfinish?.Invoke(); return; }
        foreach (var unit in risen) TeamBattleClient.BroadcastAct(unit, "legend", $"{unit.legendLevel}@{unit.enemyHpMax}@{unit.legendAffixId}");
        BattleMsgPanel.instance.Open("传说级敌人变异了", true, () => WaitCommon(0.5f, () => onfinish?.Invoke()), false);
    }

    static bool IsSolanBattle => SolanChapterContent.IsSolanEncounter(BattleParam.locId, BattleParam.enemyGroupPrefab?.Name);

    /// <summary>True when the enemy has risen.</summary>
    public bool HandleLegendLevelUp(Battler legendOne)
    {
        if (!legendOne.Exists() || legendOne.GetHpRate() >= BattleTuning.MutateHpThresholdRatio) return false;
        if (!BattleTuning.EnemyBattleMutate)
        {
            Log.Info($"[突变] 战斗中突变已关闭（BattleTuning.EnemyBattleMutate=false）→ 跳过本次突变：{legendOne.battlerName}");
            return false;
        }
        legendOne.isLegendLevelUp = true;
        float roll = Dice.Next();
        // One roll is cut into bands. With chances of 0.1 for two levels and 0.3 for one, 0.05
        // gives 2, 0.25 gives 1 and 0.6 gives 0. Even 0 still brings a new affix and full health.
        int step = roll < BattleTuning.MutateDoubleChance ? 2 : roll < BattleTuning.MutateDoubleChance + BattleTuning.MutateSingleChance ? 1 : 0;
        // A LEGEND_LEVEL above 0 overrides the roll and the cap.
        legendOne.legendLevel = GameSetting.LEGEND_LEVEL > 0 ? GameSetting.LEGEND_LEVEL : Math.Min(StarConfig.LegendMaxLevel, legendOne.legendLevel + step);
        // The old affix must go before its id is overwritten, or its buff could no longer be found
        // by it.
        if (legendOne.legendAffixId != "") legendOne.RemoveBuff(legendOne.legendAffixId);
        legendOne.legendAffixId = DataUtil.GetRandomLegendAffixId();
        legendOne.AddBuffWithIntensity(legendOne.legendAffixId, 1, 1);
        // Whoever does not perish (不灭) may rise again.
        if (legendOne.legendAffixId == BuffID.legend_bumie) legendOne.isLegendLevelUp = false;
        // Filled up last, so the maximum is asked for with the new level and affix in place.
        legendOne.enemyHp = legendOne.GetEnemyHpMax();
        return true;
    }
}
