using System.Text;

namespace Vantor;

/// <summary>Sends changes of an online game to the cloud even when nobody asks for a save.</summary>
public static class AutoSaveController
{
    /// <summary>Between two pushes.</summary>
    public const double TickMinIntervalSec = 15;

    /// <summary>Every 10 seconds.</summary>
    [NotBuilt] public static void Tick() => TaskIncome.QueueOwed();
    [NotBuilt] public static void FlushOnPause() { }
    /// <summary>Never raises an error.</summary>
    [NotBuilt] public static void FlushOnQuit() { }
    /// <summary>A short text that differs when the save has changed.</summary>
    [NotBuilt] public static string Fingerprint(SavePlayer save) => "";
    [NotBuilt] public static void AppendBag(StringBuilder builder, List<ItemInstance>? list) { }
}

public static class PositionSync
{
    /// <summary>The game goes on where the leader stands.</summary>
    [NotBuilt] public static void Apply(SavePlayer? save) { }
}
