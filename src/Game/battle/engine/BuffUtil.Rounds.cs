namespace Vantor;

/// <summary>Rules of the round: what buffs do at its end, and how many actions a unit has.</summary>
public static partial class BuffUtil
{
    // ---- At the end of the round, one unit after another ----
    /// <summary>Acid (中酸).</summary>
    [NotBuilt] public static void zhongsuan(Battler battler, Action? onfinish) => onfinish?.Invoke();
    [NotBuilt] public static void ranshao(Battler battler, Action? onfinish) => onfinish?.Invoke();
    [NotBuilt] public static void bingdong(Battler battler, Action? onfinish) => onfinish?.Invoke();
    [NotBuilt] public static void liuxue(Battler battler, Action? onfinish) => onfinish?.Invoke();
    [NotBuilt] public static void qianshuimujing(Battler checkone) { }
    [NotBuilt] public static void affix_yiliao(Battler checkone) { }
    /// <summary>The tentacles of a plant grow anew.</summary>
    [NotBuilt] public static void ciguanhua(Battler checkone, Action? onfinish) => onfinish?.Invoke();
    /// <summary>After a won battle.</summary>
    [NotBuilt] public static void affix_yiliao2(Battler checkone) { }

    // ---- In the round ----
    [NotBuilt] public static void shuigui(Battler atker) { }
    /// <summary>A plant acts once for each tentacle.</summary>
    public static int ciguanhua2(int actionTimersLeft, Battler battler) => battler.GetBuff(BuffID.ciguanhua)?.intensity ?? actionTimersLeft;
    public static int legend_gaosu2(int actionTimersLeft, Battler battler) => legend_gaosu(battler, actionTimersLeft);
    [NotBuilt] public static void vantor_0002(BattleCommand battleCommand) { }
    /// <summary>Others shoot with the unit.</summary>
    [NotBuilt] public static void affix_xietong(BattleCommand battleCommand) { }
    [NotBuilt] public static void ClearOnBattlerTurnEnd() { }
}
