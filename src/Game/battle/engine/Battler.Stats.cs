namespace Vantor;

/// <summary>The values of an enemy that grow.</summary>
public enum PropertyType { HP, ATK, DEF }

/// <summary>The unit's numbers, and the one way in which it loses HP.</summary>
public sealed partial class Battler
{
    // ---- HP, and the SP of a tank ----
    public int GetHp() => actorStat?.hp ?? enemyHp;
    public int GetSp() => tankStat?.sp ?? 0;
    public int GetHpMax() => actorStat?.GetHpMax() ?? GetEnemyHpMax();
    public int GetBattleHp(out int maxHp)
    {
        if (!UsesActorBattleRules) { maxHp = enemyHpMax; return enemyHp; }
        maxHp = actorStat!.GetHpMax();
        return actorStat.hp;
    }
    public float GetHpRate() => GetBattleHp(out int max) / (float)max;
    /// <summary>The share of its HP that a member has lost since the battle began.</summary>
    public float GetHpLoseRateForThisBattle() => UsesActorBattleRules && actorStat!.hp < playerStartHp ? (playerStartHp - actorStat.hp) / (float)actorStat.GetHpMax() : 0;
    public bool IsTankEmptySp() => UsesActorBattleRules && tankStat?.sp < 1;

    // What players in one battle tell each other: the SP of whoever drives, else the HP.
    public int GetExternalHp() => battlerTeam == BattlerTeam.Enemy && !UsesActorBattleRules ? enemyHp : tankStat?.sp ?? actorStat?.hp ?? 0;
    [NotBuilt] public void SetExternalHp(int hp) { }

    /// <summary>Gives what is left (SP in a tank) and the damage that went through the tank.</summary>
    [NotBuilt] public (int value, int overflow) TakeDamage(int damage, Battler? atker) => (GetExternalHp(), 0);
    /// <summary>More acid (中酸) on the tank, else on the member.</summary>
    public void AddZhongsuan()
    {
        if (!UsesActorBattleRules) return;
        if (tankStat != null) tankStat.zhongsuan++;
        else actorStat!.zhongsuan++;
    }

    // ---- Defence, hitting, evading ----
    [NotBuilt] public int GetDef() => 0;
    [NotBuilt] public int GetHit() => 0;
    [NotBuilt] public int GetMiss() => 0;
    /// <summary>Resistance against an element.</summary>
    [NotBuilt] public int GetRes(DamageType type) => 0;
    [NotBuilt] public void RefreshTurnSpeed() { }

    // ---- Shields ----
    [NotBuilt] public int GetShield() => shield;
    [NotBuilt] public void OnShieldBroken() { }
    /// <summary>Silver armour takes one hit whole. True when it has.</summary>
    [NotBuilt] public bool BreakSilverArmor() => false;
    [NotBuilt] public bool IsSilverArmorBroken => false;

    // ---- Chances; 暴击 is a critical hit, 暴伤 its damage ----
    [NotBuilt] public float GetMissRate(BattleCommand? bc) => 0;
    [NotBuilt] public float GetHitRate() => 1;
    /// <summary>Some buffs are used up by the question: ask only for a hit.</summary>
    public float GetBaojiRate() => GetBaojiRateCore(true);
    /// <param name="includePoying">Shadow shells (破影) count.</param>
    [NotBuilt] public float GetBaojiRateCore(bool includePoying) => 0;
    [NotBuilt] public float GetBaojiRateForCommand(BattleCommand? command) => 0;
    [NotBuilt] public float GetBaoshangRate() => 2;

    // ---- Enemies grow with legend stars and play-throughs ----
    [NotBuilt] public float GetEnmeyDataPower(PropertyType propertyType, bool legengdOnly) => 1;
    [NotBuilt] public int GetEnemyAtk() => enemyConfig?.atk ?? 0;
    [NotBuilt] public int GetEnemyHpMax() => enemyHpMax;

    // ---- Members ----
    [NotBuilt] public int GetHumanStrength() => actorStat?.GetStrength() ?? 0;
    [NotBuilt] public int GetAtkByHumanWeapon(ItemData itemData, ItemInstance itemInstance) => actorStat?.GetAtkByItem(itemData, itemInstance) ?? 0;
    /// <summary>Stars of an affix on the tank's computers together.</summary>
    [NotBuilt] public int GetComputerAffixNumById(string affixId) => 0;
    /// <summary>Stars of an affix on protective gear together.</summary>
    [NotBuilt] public int GetFangjuAffixNumById(string affixId) => 0;
}
