/*
 * Supplies the text keys under which battle rules look up, add and remove buffs and affixes on a
 * unit. Every constant takes its value from its own identifier through nameof, so renaming one
 * changes the key itself, and any template, name entry or stored key with the old text no longer
 * matches. The rules in BuffUtil pass these constants to calls such as AddBuff, RemoveBuff and
 * GetBuffNum. What strength and turns mean is up to the rule that reads the key.
 */
namespace Vantor;

/// <summary>Buffs and affixes that rules name; each is its own id.</summary>
public static class BuffID
{
    // Put on a unit by actions, items, skills and rules.
    public const string ranshao = nameof(ranshao), bingdong = nameof(bingdong), fangyu = nameof(fangyu), yanhu = nameof(yanhu);
    /// <summary>
    /// A sleeper that is hit gets beituxi just before its sleep is removed.
    /// </summary>
    public const string beituxi = nameof(beituxi), zhongtiedan = nameof(zhongtiedan), usingTiedan = nameof(usingTiedan);
    /// <summary>
    /// juji carries its number in the remark, written there by vantor_0002.
    /// </summary>
    public const string zhongGangdan = nameof(zhongGangdan), jupaoCD = nameof(jupaoCD), shengcunbenneng = nameof(shengcunbenneng), juji = nameof(juji);
    /// <summary>
    /// The rule of damageResist reads the turns left as its strength, not the intensity.
    /// </summary>
    public const string tiedanFlag = nameof(tiedanFlag), gupaoAmmo = nameof(gupaoAmmo), damageResist = nameof(damageResist), hpMaxUp = nameof(hpMaxUp);
    /// <summary>
    /// ciguanhua holds the count rolled at the round's end, 1 to 4, which sets both the plant's
    /// actions and the damage it takes. The intensity of shuigui is recounted from the living
    /// guards.
    /// </summary>
    public const string atkUp = nameof(atkUp), atkUp2 = nameof(atkUp2), ciguanhua = nameof(ciguanhua), shuigui = nameof(shuigui);
    public const string InTheSky = nameof(InTheSky), saniao = nameof(saniao), anshichiyao = nameof(anshichiyao), ningsong = nameof(ningsong);
    public const string bahuajia = nameof(bahuajia), qianshuimujing = nameof(qianshuimujing), shaqi = nameof(shaqi);
    public const string UnderTheGround = nameof(UnderTheGround), shaqishoutao = nameof(shaqishoutao), shaqiBlade = nameof(shaqiBlade);
    public const string liuxue = nameof(liuxue), jiang = nameof(jiang), hitDown = nameof(hitDown), dadengtoukui = nameof(dadengtoukui);
    /// <summary>
    /// xietongFlag and fanjiFlag only mark that a unit has had its shot out of turn.
    /// ClearOnBattlerTurnEnd takes both off again.
    /// </summary>
    public const string sleep = nameof(sleep), jiakechong = nameof(jiakechong), xietongFlag = nameof(xietongFlag), fanjiFlag = nameof(fanjiFlag);
    public const string bashouluanwu = nameof(bashouluanwu), madaifu = nameof(madaifu), madaifuxutuo = nameof(madaifuxutuo);
    public const string zisekutou = nameof(zisekutou), storyYanhu = nameof(storyYanhu), bianxingchong = nameof(bianxingchong);
    public const string kangsuanmianju = nameof(kangsuanmianju), chongzhuang = nameof(chongzhuang);
    public const string foretold = nameof(foretold), sharedGun = nameof(sharedGun);

    // What makes a legend enemy.
    public const string legend_xuexing = nameof(legend_xuexing), legend_tiegu = nameof(legend_tiegu), legend_pohuai = nameof(legend_pohuai);
    /// <summary>
    /// legend_jichou serves twice: it is compared with a unit's legendAffixId and is also the key
    /// of the buff that this affix builds up.
    /// </summary>
    public const string legend_gaosu = nameof(legend_gaosu), legend_bumie = nameof(legend_bumie), legend_jichou = nameof(legend_jichou);
    public const string legend_lianyu = nameof(legend_lianyu);

    // On equipment.
    public const string affix_poying = nameof(affix_poying), affix_yuqiang = nameof(affix_yuqiang), affix_poshi = nameof(affix_poshi);
    public const string affix_xinyan = nameof(affix_xinyan), affix_relie = nameof(affix_relie), affix_linlie = nameof(affix_linlie);
    public const string affix_shuangdan = nameof(affix_shuangdan), affix_jilie = nameof(affix_jilie), affix_duwang = nameof(affix_duwang);
    public const string affix_pili = nameof(affix_pili), affix_zhener = nameof(affix_zhener), affix_wangqie = nameof(affix_wangqie);
    public const string affix_zhennv = nameof(affix_zhennv), affix_zhongzhan = nameof(affix_zhongzhan), affix_shane = nameof(affix_shane);
    public const string affix_dongxi = nameof(affix_dongxi), affix_wanmei = nameof(affix_wanmei), affix_xiangong = nameof(affix_xiangong);
    public const string affix_yiliao = nameof(affix_yiliao), affix_zhenhun = nameof(affix_zhenhun), affix_kuangbiao = nameof(affix_kuangbiao);
    public const string affix_kuangzhan = nameof(affix_kuangzhan), affix_huixin = nameof(affix_huixin), affix_jinzhun = nameof(affix_jinzhun);
    /// <summary>
    /// The stars of these three are read from the tank's computers. The last two are also put on
    /// the unit as buffs under the same key.
    /// </summary>
    public const string affix_chaohui = nameof(affix_chaohui), affix_saoshe = nameof(affix_saoshe), affix_jichou = nameof(affix_jichou);
    public const string affix_xietong = nameof(affix_xietong), affix_fanji = nameof(affix_fanji), affix_kongjiang = nameof(affix_kongjiang);
    public const string affix_lunshi = nameof(affix_lunshi), affix_zhuangjia = nameof(affix_zhuangjia), affix_xuli = nameof(affix_xuli);
    public const string affix_tanxu = nameof(affix_tanxu);
}
