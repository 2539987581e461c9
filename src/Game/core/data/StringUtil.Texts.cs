using System.Globalization;

namespace Vantor;

/// <summary>Colours in texts, numbers as texts, and measures.</summary>
public static partial class StringUtil
{
    public static string GetColorText(string str, string colorText) => $"<color={colorText}>{str}</color>";
    public static string GetColorTextGreenTanksiduation(string str) => GetColorText(str, ConstantSet.TEXT_COLOR_GREEN_TANKSIDUATION);
    public static string GetColorTextYellowTanksiduation(string str) => GetColorText(str, ConstantSet.TEXT_COLOR_YELLOW_TANKSIDUATION);
    public static string GetColorTextRedTanksiduation(string str) => GetColorText(str, ConstantSet.TEXT_COLOR_RED_TANKSIDUATION);
    public static string GetColorTextGreenNamePage(string str) => GetColorText(str, ConstantSet.TEXT_COLOR_GREEN_NAMEPAGE);

    public static string GetQualityColorHex(int star) => StarConfig.HexOf(star);
    /// <summary>The best have every colour, the next ones are bold.</summary>
    public static string GetQualityColorText(string str, int star)
    {
        if (string.IsNullOrEmpty(str)) return str;
        if (star >= StarConfig.MaxStar) return GetRainbowColorText(str);
        string text = GetColorText(str, GetQualityColorHex(Math.Max(0, star)));
        return star >= 6 ? $"<b>{text}</b>" : text;
    }
    public static string GetRainbowColorText(string str)
    {
        if (string.IsNullOrEmpty(str)) return str;
        var colors = StarConfig.Rainbow;
        return $"<b>{string.Concat(str.Select((sign, i) => GetColorText(sign.ToString(), colors[i % colors.Length])))}</b>";
    }
    /// <summary>★, from the second star on with a raised number.</summary>
    public static string GetAffixStar(int affixStar) =>
        affixStar < 2 ? "★" : "★" + string.Concat(affixStar.ToString().Select(digit => "⁰¹²³⁴⁵⁶⁷⁸⁹"[digit - '0']));

    /// <summary>What others have written carries no tags into the game's texts.</summary>
    public static string WithoutTags(string text) => text.Replace('<', '〈').Replace('>', '〉');
    /// <summary>Nor line breaks, with which one line would cover the whole window, or signs that nobody sees.</summary>
    public static string OnOneLine(string text) => string.Concat(text.Select(sign => char.GetUnicodeCategory(sign) is UnicodeCategory.Control
        or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator ? ' ' : sign)).Trim();

    public static string FormatInt(float num) => MathUtil.GetInt(num).ToString();
    public static string FormatStatFloat(float num) => Percent(num, 2);
    public static string FormatIntPercent(float num) => Percent(num, 0);
    static string Percent(float share, int digits) => MathF.Round(share * 100, digits) + "%";
    public static string GetNewLine() => "\n";
    public static string GetTaskSimpleText(string text, int maxLength) => text.Length < maxLength ? text : text[..maxLength] + "...";
    /// <summary>"A" to "Z", for enemies of one kind.</summary>
    public static string GetSortName(int tempindex) => tempindex is >= 0 and < 26 ? ((char)('A' + tempindex)).ToString() : "";
}
