namespace Vantor;

/// <summary>
/// The unit's buffs, one of each id. There are four ways to add one; they differ in what happens to a buff that is there already.
/// </summary>
public sealed partial class Battler
{
    /// <summary>The longer time counts.</summary>
    [NotBuilt] public BuffInstance? AddBuff(string key, int getTurnLeft) => null;
    /// <summary>A share of the damage becomes the strength.</summary>
    [NotBuilt] public BuffInstance? AddBuff(string key, int getTurnLeft, int damage) => null;
    /// <summary>Turns and strength add up to the buff's limits.</summary>
    [NotBuilt] public BuffInstance? AddBuffWithIntensity(string key, int getTurnLeft, int getIntensity) => null;
    /// <summary>Turns add up without limit.</summary>
    [NotBuilt] public BuffInstance? AddBuffSimple(string key, int getTurnLeft) => null;
    [NotBuilt] public bool CheckBuffCanAdd(string addBuffId) => true;

    /// <summary>Takes turns off; without any left the buff goes.</summary>
    [NotBuilt] public BuffInstance? ReduceBuff(string key, int getTurnLeft) => null;
    [NotBuilt] public void RemoveBuff(string key) { }

    /// <summary>Also when the buff has no effect on this unit.</summary>
    public BuffInstance? GetBuff(string id) => battleBuffDic.GetValueOrDefault(id);
    /// <summary>What rules ask.</summary>
    [NotBuilt] public BuffInstance? GetBuffNum(string key) => GetBuff(key);
    [NotBuilt] public void NotifyBuffChanged(BuffInstance? bi, bool remove, string? idOverride = null) { }

    // ---- The numbers in a buff's remark ----
    [NotBuilt] public int GetBuffRemarkValue(string buffid) => 0;
    [NotBuilt] public int[] GetBuffRemarkValueArr(string buffid) => [];
    [NotBuilt] public static int ParseRemark(BuffInstance? bi, string buffid) => 0;

    /// <summary>A burning or bleeding buff has struck: it gets weaker or ends.</summary>
    [NotBuilt] public void OnTirggerBuff(BuffInstance bi, Action? onfinish) => onfinish?.Invoke();
    /// <summary>From skills and gear.</summary>
    [NotBuilt] public void GetBattleStartBuff() { }
    /// <summary>True when the skill gave buffs.</summary>
    [NotBuilt] public bool GetBattleBuffCommon(SkillConfig sd, SkillInstance skillInstance) => false;
    [NotBuilt] public void OnBigTurnStart() { }
}
