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
    [NotBuilt] public static string GetQualityColorText(string str, int star) => str;
    [NotBuilt] public static string GetRainbowColorText(string str) => str;
    [NotBuilt] public static string GetAffixStar(int affixStar) => "★";

    public static string FormatInt(float num) => MathUtil.GetInt(num).ToString();
    [NotBuilt] public static string FormatStatFloat(float num) => "";
    [NotBuilt] public static string FormatIntPercent(float num) => "";
    public static string GetNewLine() => "\n";
    [NotBuilt] public static string GetTaskSimpleText(string text, int maxLength) => text;
    /// <summary>"A" to "Z", for enemies of one kind.</summary>
    public static string GetSortName(int tempindex) => tempindex is >= 0 and < 26 ? ((char)('A' + tempindex)).ToString() : "";
    public static string GetRandomOne(string[] ids) => ids[Dice.Range(0, ids.Length)];

    /// <summary>Width of the name in the font of that element.</summary>
    [NotBuilt] public static float GetTextWidth(Text text, string name) => 0;
    /// <summary>Height of a text block with so many signs a line.</summary>
    [NotBuilt] public static float GetHeight(string str, float width, int widthHasFontNum) => 0;
}
