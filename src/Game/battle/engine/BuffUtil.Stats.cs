namespace Vantor;

/// <summary>
/// The rules of buffs and affixes, each named after its id. The battle asks them at fixed points; they give back the value that they
/// were handed, changed or not.
/// </summary>
public static partial class BuffUtil
{
    // ---- Added to the chance to evade ----
    public static float shengcunbenneng(Battler battler) => Holds(battler, BuffID.shengcunbenneng) ? battler.GetBuffRemarkValue(BuffID.shengcunbenneng) / 100f : 0;
    public static float shuigui2(Battler battler) => Strength(battler, BuffID.shuigui) * 15 / 100f;
    /// <summary>Who flies is out of reach for close combat.</summary>
    public static float InTheSky(BattleCommand bc, Battler defer) =>
        bc.user.Exists() && Holds(defer, BuffID.InTheSky) && DataOf(bc)?.weaponDistanceType == WeaponDistanceType.NearDistance ? 5 : 0;
    public static float UnderTheGround(BattleCommand bc, Battler defer) => bc.user.Exists() && Holds(defer, BuffID.UnderTheGround) ? 5 : 0;

    // ---- Added to the chance to hit ----
    public static float affix_jinzhun(Battler battler) => battler.GetComputerAffixNumById(BuffID.affix_jinzhun) * 5 / 100f;
    public static float shaqishoutao(Battler battler) => Holds(battler, BuffID.shaqishoutao) ? 0.05f : 0;
    public static float hitDown(Battler battler) => Holds(battler, BuffID.hitDown) ? -0.5f : 0;

    // ---- Added to the chance of a critical hit; grudges (记仇) are used up by the question ----
    public static float juji(Battler battler) => Holds(battler, BuffID.juji) ? battler.GetBuffRemarkValue(BuffID.juji) / 100f : 0;
    public static float affix_dongxi(Battler battler) => Strength(battler, BuffID.affix_dongxi) * 1.5f / 100;
    public static float affix_huixin(Battler battler) => battler.GetComputerAffixNumById(BuffID.affix_huixin) * 3 / 100f;
    public static float usingTiedan(Battler battler) => Holds(battler, BuffID.usingTiedan) ? 0.5f : 0;
    public static float affix_jichou(Battler battler)
    {
        if (!Holds(battler, BuffID.affix_jichou)) return 0;
        battler.ReduceBuff(BuffID.affix_jichou, 1);
        return 1;
    }
    public static float legend_jichou(Battler battler)
    {
        if (!Holds(battler, BuffID.legend_jichou)) return 0;
        battler.RemoveBuff(BuffID.legend_jichou);
        return 1;
    }
    public static float poyingBaoji(Battler actor) => BattleTuning.PoyingEnabled && Holds(actor, BuffID.affix_poying) ? BattleTuning.PoyingCritAdd : 0;

    // ---- Added to the factor of a critical hit ----
    public static float affix_wanmei(Battler battler) => Strength(battler, BuffID.affix_wanmei) * 3 / 100f;
    /// <summary>Grows with each whole percent of HP lost.</summary>
    public static float affix_zhenhun(Battler atker) => Strength(atker, BuffID.affix_zhenhun) * 0.001f * (int)(atker.GetHpLoseRateForThisBattle() / 0.01f);

    // ---- Enemies ----
    public static int legend_pohuai(Battler battler, int atk) => Holds(battler, BuffID.legend_pohuai) ? atk * 2 : atk;
    public static int atkUp(Battler battler, int atk) => Holds(battler, BuffID.atkUp) ? atk * Strength(battler, BuffID.atkUp) * 2 : atk;
    public static int atkUp2(Battler battler, int atk) => Holds(battler, BuffID.atkUp2) ? (int)(atk * (1 + 0.1f * Strength(battler, BuffID.atkUp2))) : atk;
    public static int madaifu(Battler battler, int atk) => atk * Math.Max(1, Strength(battler, BuffID.madaifu));
    public static int legend_tiegu(Battler battler, int def) => Holds(battler, BuffID.legend_tiegu) ? def * 2 : def;
    public static int legend_xuexing(Battler battler, int hpmax) => Holds(battler, BuffID.legend_xuexing) ? hpmax * 2 : hpmax;
    public static int legend_gaosu(Battler battler, int value) => Holds(battler, BuffID.legend_gaosu) ? value * 2 : value;

    static bool Holds(Battler? unit, string id) => unit?.GetBuffNum(id) != null;
    /// <summary>0 without the buff.</summary>
    static int Strength(Battler? unit, string id) => unit?.GetBuffNum(id)?.intensity ?? 0;
    static ItemData? DataOf(BattleCommand? command) => command?.itemInstance is { } item ? DataUtil.itemDataDic.GetValueOrDefault(item.id) : null;
}
