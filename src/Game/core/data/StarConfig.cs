using System.Text;

namespace Vantor;

/// <summary>Colours by quality star, and how much stronger a legend enemy is by its level. Downloaded content may replace both.</summary>
public static class StarConfig
{
    public const int DefaultMaxStar = 10, DefaultLegendMaxLevel = 3;
    /// <summary>Growth for each legend level beyond the end of a table.</summary>
    public const float OverTableGrowth = 1.25f;

    static string[] _colors = BuildDefaultColors();
    public static readonly string[] DefaultRainbow = ["#FF4646", "#FF8A00", "#FFC02E", "#3DDC5A", "#00E5FF", "#B266FF"];
    static string[] _rainbow = [.. DefaultRainbow];

    /// <summary>The highest star with a colour of its own.</summary>
    public static int MaxStar = DefaultMaxStar;
    public static int LegendMaxLevel = DefaultLegendMaxLevel;

    // By legend level; level 0 is an ordinary enemy and never looked up.
    static float[] _hpFactor = [0, 3, 6, 10, 15, 21, 28, 36, 45, 55, 66];
    static float[] _atkFactor = [0, 2, 3, 5, 7, 9, 12, 15, 19, 23, 28];
    static float[] _defFactor = [0, 1.2f, 1.5f, 2, 2.5f, 3, 3.6f, 4.3f, 5, 6, 7];

    public static string[] Colors => _colors;
    public static string[] Rainbow => _rainbow;

    public static string HexOf(int star) => _colors[Math.Clamp(star, 0, _colors.Length - 1)];

    /// <summary>A gear name as profiles show it: always in the built-in colours, whatever content has replaced.</summary>
    public static string ProfileGearText(string value, int star)
    {
        if (string.IsNullOrEmpty(value)) return value;
        var colors = ConstantSet.TEXT_COLOR_QUALITY;
        if (star < colors.Length - 1)
        {
            string text = $"<color={colors[Math.Max(0, star)]}>{value}</color>";
            return star > 5 ? $"<b>{text}</b>" : text;
        }
        var rainbow = new StringBuilder("<b>");
        for (int i = 0; i < value.Length; i++) rainbow.Append($"<color={DefaultRainbow[i % DefaultRainbow.Length]}>{value[i]}</color>");
        return rainbow.Append("</b>").ToString();
    }

    public static string[] BuildDefaultColors() => [.. ConstantSet.TEXT_COLOR_QUALITY];

    /// <summary>Colours separated by commas, with or without the number sign.</summary>
    public static List<string> ParseCsv(string? csv) =>
        [.. (csv ?? "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(color => color[0] == '#' ? color : "#" + color)];

    /// <summary>Gives the number of colours; without any, nothing changes.</summary>
    public static int ApplyQualityColorsCsv(string? csv)
    {
        var colors = ParseCsv(csv);
        if (colors.Count == 0) return 0;
        _colors = [.. colors];
        MaxStar = Math.Min(MaxStar, colors.Count - 1);
        return colors.Count;
    }

    /// <summary>Gives the number of colours; without any, nothing changes.</summary>
    public static int ApplyRainbowCsv(string? csv)
    {
        var colors = ParseCsv(csv);
        if (colors.Count > 0) _rainbow = [.. colors];
        return colors.Count;
    }

    /// <summary>A table of fewer than two entries leaves the old one.</summary>
    public static void SetLegendFactors(float[]? hp, float[]? atk, float[]? def)
    {
        if (hp?.Length > 1) _hpFactor = hp;
        if (atk?.Length > 1) _atkFactor = atk;
        if (def?.Length > 1) _defFactor = def;
    }

    public static float HpFactor(int level) => FactorOf(_hpFactor, level);
    public static float AtkFactor(int level) => FactorOf(_atkFactor, level);
    public static float DefFactor(int level) => FactorOf(_defFactor, level);

    static float FactorOf(float[] table, int level)
    {
        if (level < 1) return 1;
        if (level < table.Length) return table[level];
        float factor = table[^1];
        for (int i = table.Length; i <= level; i++) factor *= OverTableGrowth;
        return factor;
    }

    public static string Describe() =>
        $"色表档数={_colors.Length} 彩虹色数={_rainbow.Length} 配色上限={MaxStar} 怪物星级上限={LegendMaxLevel}";
}
