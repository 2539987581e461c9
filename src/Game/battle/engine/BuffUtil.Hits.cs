namespace Vantor;

/// <summary>Rules of a hit. Damage passes them in the order in which they stand here.</summary>
public static partial class BuffUtil
{
    // ---- Attack, defence and element ----
    [NotBuilt] public static int ningsong(int def, Battler? atker, Battler defer) => def;
    [NotBuilt] public static int affix_wangqie(int def, Battler? atker, Battler defer) => def;
    [NotBuilt] public static int zhongGangdan(int def, Battler? atker, Battler defer) => def;
    [NotBuilt] public static int madaifu2(int def, Battler defer) => def;
    public static DamageType GetDamageType(ItemData itemData, ItemInstance? itemInstance, Battler? atker) => DataUtil.GetDamageType(itemData.attackProperty);
    [NotBuilt] public static int zisekutou(int atk, Battler atker) => atk;
    [NotBuilt] public static void dadengtoukui(Battler? atker, Battler? defer, BattleCommand bc) { }

    // ---- Damage ----
    [NotBuilt] public static int affix_chaohui(int damage, Battler? atker) => damage;
    [NotBuilt] public static int damageResist(int damage, Battler? atker, Battler defer) => damage;
    /// <summary>The rich take more.</summary>
    [NotBuilt] public static int damageGoldLegendFix(int damage, Battler? atker, Battler defer) => damage;
    [NotBuilt] public static int damageFixByGameDifficulty(int damage, Battler? atker, Battler defer) => damage;
    [NotBuilt] public static int ciguanhua3(int damage, Battler? atker, Battler defer) => damage;
    [NotBuilt] public static int bahuajia(int damage, Battler defer) => damage;
    [NotBuilt] public static int affix_yuqiang(int damage, Battler? atker, Battler defer) => damage;
    [NotBuilt] public static int affix_xiangong(int damage, Battler? atker, Battler defer) => damage;
    [NotBuilt] public static int affix_poshi(int damage, Battler? atker, Battler defer) => damage;
    [NotBuilt] public static int affix_xinyan(int damage, Battler? atker, Battler defer) => damage;
    [NotBuilt] public static int affix_poying(int damage, Battler? atker, Battler defer) => damage;
    [NotBuilt] public static int affix_saoshe(int damage, BattleCommand bc, Battler? atker, Battler defer) => damage;
    [NotBuilt] public static int jiang(int damage, Battler? atker) => damage;
    /// <summary>Grenades (榴弹) share their damage among the targets.</summary>
    [NotBuilt] public static int liudan(int damage, BattleCommand bc) => damage;
    [NotBuilt] public static int damageFix(int damage, BattleCommand bc) => damage;
    [NotBuilt] public static int sleep(int damage, Battler defer) => damage;
    [NotBuilt] public static int banshouluanwu(int damage, Battler? defer, Battler? atker) => damage;
    [NotBuilt] public static int affix_zhennv(int damage, Battler? atker, Battler defer, BattleCommand bc) => damage;

    // ---- What a hit brings about besides ----
    [NotBuilt] public static void affix_jichou2(Battler defer) { }
    [NotBuilt] public static void legend_jichou2(Battler defer) { }
    [NotBuilt] public static void jiakechong(Battler defer) { }
    [NotBuilt] public static void shaqiBlade(Battler? atker, Battler? defer) { }
    /// <summary>The unit shoots back.</summary>
    [NotBuilt] public static void affix_fanji(Battler? atker, Battler? defer) { }

    // ---- At present nobody asks these; the doubled elements are fire, ice, electricity, sound, gas and laser ----
    [NotBuilt] public static int affix_relie(int damage, Battler? atker, DamageType damageType, DamageType damageTypeOrigin) => damage;
    [NotBuilt] public static int affix_linlie(int damage, Battler? atker, DamageType damageType, DamageType damageTypeOrigin) => damage;
    [NotBuilt] public static int affix_pili(int damage, Battler? atker, DamageType damageType, DamageType damageTypeOrigin) => damage;
    [NotBuilt] public static int affix_zhener(int damage, Battler? atker, DamageType damageType, DamageType damageTypeOrigin) => damage;
    [NotBuilt] public static int affix_duwang(int damage, Battler? atker, DamageType damageType, DamageType damageTypeOrigin) => damage;
    [NotBuilt] public static int affix_jilie(int damage, Battler? atker, DamageType damageType, DamageType damageTypeOrigin) => damage;
    [NotBuilt] public static float affix_shuangdan(Battler battler) => 0;
    [NotBuilt] public static int chongzhuang(int damage, Battler? atker, Battler defer) => damage;
    [NotBuilt] public static void bianxingchong(DamageInput damageInput, Battler? atker, Battler defer) { }

    // ---- Asked by others ----
    /// <summary>The chance that acid stays on the unit.</summary>
    [NotBuilt] public static float kangsuanmianju(Battler defer, float zhongsuanRate) => zhongsuanRate;
    /// <summary>The decisive strike (终战).</summary>
    [NotBuilt] public static bool rollZhongzhan(Battler? atker) => false;
}
