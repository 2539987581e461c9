/*
 * Turns a skin's family and stars into the names and descriptions that the menu shows. Name is for
 * the tank and SkinName for the paint; an unknown family falls through SkinName to the default of
 * Name. Description takes its percentages from the same tables that the battle code uses, so those
 * numbers follow a change there.
 */
namespace VantorNet.WorldBoss;

/// <summary>How skins are called, and what the player reads about them.</summary>
public static partial class WorldBossVehicleSkins
{
    /// <summary>Of the tank.</summary>
    public static string Name(string? family) => family switch
    {
        "desert" => "沙漠之舟", "crimson" => "赤色黎明", "thunder" => "雷霆裁决", _ => StringUtil.GetNameById("no6") is { Length: > 0 } name ? name : "HU",
    };
    public static string SkinName(string? family) => family switch { "crimson" => "815核爆", "thunder" => "苍雷贯星", "no6" => "HU光爆", "desert" => "漠神赐福", _ => Name(family) };
    public static string Label(WbVehicleSkin skin) => SkinName(skin.family) + (CanMerge(skin.family) ? $" · {skin.star}星" : "");

    /// <summary>
    /// At 3 stars the percent is 14, so the crimson example reads 15% + 14% = 29% and the last one
    /// 214%. The 15, the 200 and the desert line's 20% and 40% are written out here and do not
    /// follow the tables.
    /// </summary>
    public static string Description(WbVehicleSkin skin)
    {
        int percent = TraitPercent(skin.star);
        // The switch binds tighter than the plus, so it yields only the trait text and the heading
        // stands before each of them.
        return $"{SkinName(skin.family)}　{skin.star}星\n适用战车：{Name(skin.family)}\n\n" + skin.family switch
        {
            "crimson" => $"""
                特性：会心一发　　触发概率额外+{percent}%
                主炮、副炮、SE攻击命中后，按叠加后的概率判定。
                触发时，这次伤害无视目标防御。
                若目标有可大破的战车部件，还会随机大破1件未大破部件：
                武器、控制装置、发动机或底盘。该部件本场失效，战后恢复。
                目标没有可大破部件时，只生效无视防御的伤害效果。
                可与815主炮原有的15%会心概率叠加。
                例如：815主炮15%＋当前皮肤{percent}%＝{percent + 15}%。
                """,
            "thunder" => $"""
                特性：超会　　当前触发概率：{percent}%
                主炮、副炮、SE先按原本概率判定普通暴击。
                已经暴击的伤害，再以{percent}%概率判定超会。
                触发后，这次暴击伤害额外×2，并显示蓝色伤害数字。
                可与原有超会词缀叠加，两者分别判定。
                若同时触发，先计算词缀伤害，再额外×2。
                例如：原本这次暴击造成2000伤害，超会后为4000。
                未暴击及固定伤害不会触发，也不会提高普通暴击率。
                """,
            "desert" => $"""
                特性：漠灵垂恩　　全体伤害+{DesertDamagePercent(skin.star)}%
                同队不同战车可叠加，不限星级。
                满星每辆20%，两辆合计40%。
                """,
            _ => $"""
                特性：爆伤　　当前加成：+{percent}%
                主炮、副炮、SE造成暴击时，提高这次暴击的伤害倍率。
                可与原有爆伤词缀叠加，直接加到原本的暴击伤害倍率上。
                例如：原本暴击倍率为200%，装备当前皮肤后为{percent + 200}%。
                普通未暴击的伤害不变，也不会提高暴击触发概率。
                """,
        };
    }
}
