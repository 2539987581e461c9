namespace Vantor;

/// <summary>Fixed values that the whole game reads.</summary>
public static class ConstantSet
{
    /// <summary>Stamped into every new save; a slot with another number is not played.</summary>
    public const int SAVE_VERSION_LIMIT = 12;
    public const int MAX_ACTOR_LEVEL = 99;
    /// <summary>Nominal frame step in seconds, for speeds given per step.</summary>
    public const float deltaTime = 0.017f;
    /// <summary>Text of the cursor's row in a list that does not hold the input focus.</summary>
    public static readonly Color selectedRed = new(0.86f, 0.31f, 0);

    public const string TEXT_COLOR_GREEN_TANKSIDUATION = "#96F0B4";
    public const string TEXT_COLOR_YELLOW_TANKSIDUATION = "#ffa000";
    public const string TEXT_COLOR_RED_TANKSIDUATION = "#dc0000";
    public const string TEXT_COLOR_GREEN_NAMEPAGE = "#a0e646";
    public const string TEXT_COLOR_ZONE_OPEN = "#3DDC5A";
    public const string TEXT_COLOR_ZONE_MAINTENANCE = "#8C8C8C";

    public const int QUALITY_MAX_STAR = 10;
    /// <summary>By star, 0 to 10. <see cref="StarConfig"/> holds the colours in force.</summary>
    public static readonly string[] TEXT_COLOR_QUALITY =
    [
        "#FFFFFF", "#3DDC5A", "#3FA9FF", "#A855F7", "#FFC02E", "#FF7EB6", "#FF3FB4", "#FF8A00", "#00E5FF", "#C77DFF", "#FF4646",
    ];
}
