using System.Text.RegularExpressions;

namespace VantorNet;

/// <summary>Downloaded code watches a battle.</summary>
public static partial class HotfixBridge
{
    static BattleManager? Fight => BattleManager.GetInstance() is { } battle && battle.Exists() ? battle : null;

    public static int GetBattleTurnNum() => Fight?.turnNum ?? 0;
    /// <summary>How many of the party have their orders, and how many there are.</summary>
    public static string GetMyCommandProgressText() => Record(
        Fight?.commandingBattlers.Count(entry => entry.unit.battlerTeam == BattlerTeam.Player) ?? 0,
        Fight?.battlers.Count(unit => unit.battlerTeam == BattlerTeam.Player) ?? 0);
    /// <param name="unitId">Of the unit, or of the member that it is.</param>
    public static bool HasUnitCommanded(string unitId) => unitId != "" && Fight?.commandingBattlers.Exists(entry => entry.unit.id == unitId || entry.unit.actorStat?.id == unitId) == true;

    public static string GetAllyStatText() => CollectBattlerText(BattlerTeam.Player);
    public static string GetEnemyStatText() => CollectBattlerText(BattlerTeam.Enemy);
    /// <summary>Name, id, HP, most HP, whether it is down, place, stars, whether it is a boss, number in the battle.</summary>
    internal static string CollectBattlerText(BattlerTeam team) => Guard("取战斗单位摘要失败", "", () =>
        Lines(Fight?.battlers.Where(unit => unit.Exists() && unit.battlerTeam == team).Select(unit => Record(
            StripRichTags(unit.GetBattlerName()) is { Length: > 0 } name ? name : unit.id, unit.id, unit.GetHp(), unit.GetHpMax(), unit.GetHp() < 1,
            unit.Entity.Position.X, unit.Entity.Position.Y, unit.Entity.Position.Z, unit.legendLevel, unit.enemyConfig?.isBoss == true, unit.battleSeq)) ?? []));
    public static string StripRichTags(string s) => Regex.Replace(s, "<[^>]*>?", "").Trim();

    /// <summary>By account, what each has done so far.</summary>
    public static string GetBattleDamageText() => Guard(null, "", BattleDamageTally.SnapshotText);
    /// <summary>What was won so far.</summary>
    public static string GetBattleDropText() => Lines(BattleParam.getItems.Select(drop => Record(drop.Value.item?.id ?? drop.Key, drop.Value.num)));
    /// <summary>No battle runs; one has ended and nobody has asked for its result.</summary>
    public static string GetBattleEndFlagText() => Record(!IsInBattle(), BattleResult.Ended);
    /// <summary>Boss, no escape, legends only; map and place; experience and gold so far.</summary>
    public static string GetBattleParamText() => Record(BattleParam.isBoss, BattleParam.banEscape, BattleParam.isAllLegend, BattleParam.locId,
        BattleParam.locX, BattleParam.locY, BattleParam.exp, BattleParam.gold);

    public static string GetBattleMsgText() => BattleMsgPanel.LastMsg;
    /// <summary>Goes on when the battle waits for a press.</summary>
    public static bool AutoConfirmBattleMsgIfWaiting() => Guard("自动确认战斗结算对话失败", false, () =>
    {
        if (BattleMsgPanel.GetInstance() is not { Entity.Shown: true, needTip: true, isAniming: false } box) return false;
        box.PressEnter();
        return true;
    });
}
