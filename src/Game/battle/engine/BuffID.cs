namespace Vantor;

/// <summary>Buffs and affixes that rules name.</summary>
public static class BuffID
{
    public const string hpMaxUp = nameof(hpMaxUp);

    public const string affix_shuangdan = nameof(affix_shuangdan);
    public const string affix_kuangbiao = nameof(affix_kuangbiao), affix_kuangzhan = nameof(affix_kuangzhan);
    public const string affix_kongjiang = nameof(affix_kongjiang), affix_lunshi = nameof(affix_lunshi), affix_zhuangjia = nameof(affix_zhuangjia);
}
