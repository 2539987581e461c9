namespace Vantor;

/// <summary>What the host tells the others. Everybody else's calls do nothing.</summary>
public static partial class TeamBattleClient
{
    [NotBuilt] public static void BroadcastTurnStart(int turnNum) { }
    [NotBuilt] public static void BroadcastCmdWindow(string kind, string arg) { }
    /// <summary>HP, buffs and tanks of all units.</summary>
    [NotBuilt] public static void BroadcastState() { }

    [NotBuilt] public static void BroadcastAct(Battler? who, string kind, string arg, List<Battler>? targets = null, int times = 1, int hole = 0, string? actObj = null) { }
    // An action is told when its targets are known.
    [NotBuilt] public static void BeginDeferredPlayerAct(Battler? who, string kind, string arg, int times, int hole, string? actObj, BattleCommand bc) { }
    [NotBuilt] public static void BeginDeferredEnemyAct(Battler? who, BattleCommand bc, string arg, string? actObj) { }
    [NotBuilt] public static void NoteActionTargetsResolved(BattleCommand bc) { }
    [NotBuilt] public static void FlushDeferredEnemyActIfAny(string why) { }

    /// <summary>Something was used up; the value is what is left.</summary>
    [NotBuilt] public static void BroadcastCost(Battler? who, string kind, string itemId, int value, int hole) { }
    [NotBuilt] public static void BroadcastDamage(Battler? target, Battler? atker, int dmg, int hp, bool miss, bool critical = false, bool superCritical = false) { }
    [NotBuilt] public static void BroadcastHeal(Battler? b, int hpAfter, int amount, string? procAffixId = null) { }
    [NotBuilt] public static void BroadcastBuff(Battler? b, string id, bool remove, int turnLeft, int intensity, string? animId, string? remark) { }
    [NotBuilt] public static void BroadcastUpdown(Battler? b) { }
    [NotBuilt] public static void BroadcastShieldBroken(Battler? b) { }
    /// <summary>A special shell was fired.</summary>
    [NotBuilt] public static void BroadcastShellCost(Battler? b, TankStat tank, string itemId, int hole) { }
    /// <summary>A rented tank is lost for its player.</summary>
    [NotBuilt] public static void BroadcastTankGone(Battler? b, string tankId) { }
    [NotBuilt] public static void BroadcastDead(Battler? b) { }

    /// <summary>Keeps the drops for <see cref="BroadcastEnd"/>.</summary>
    [NotBuilt] public static void StashWinItems() { }
    [NotBuilt] public static void BroadcastEnd(bool isWin, bool isAlive) { }
}
