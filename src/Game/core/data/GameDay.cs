using System.Globalization;

namespace Vantor;

/// <summary>The day by which daily limits, prizes and quests come anew, in the game and on its server. It begins at midnight in UTC+8.</summary>
public static class GameDay
{
    public static DateTime Now => At(GameTime.UtcNow);
    public static string Today => Write(Now);

    public static DateTime At(DateTimeOffset time) => time.UtcDateTime.AddHours(8);
    public static string Write(DateTime day) => day.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
}
