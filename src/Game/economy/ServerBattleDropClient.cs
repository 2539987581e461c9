namespace Vantor;

/// <summary>Asks the server what a battle drops.</summary>
public sealed class ServerBattleDropClient : Component
{
    /// <summary>The zone rolls the equipment that battles drop.</summary>
    public static bool Supported { get; set; }
    /// <summary>The server has still to say what the running battle drops.</summary>
    [NotBuilt] public static bool NeedServerSettlement => false;
    /// <summary>The server's name for the running battle.</summary>
    [NotBuilt] public static string? BattleId => null;
    [NotBuilt] public static string? GoldSourceId => null;

    [NotBuilt] public static void EnsureChapterSceneRun(string enemyGroup, string enemyIds) { }
    /// <summary>Chapter, town, world or dungeon.</summary>
    [NotBuilt] public static string ResolveBattleDropTag() => "";
    [NotBuilt] public static void NoteEnemyDefeated(string enemyId, int legendLevel, int hpMax) { }
    /// <summary>The server alone gives this item.</summary>
    [NotBuilt] public static bool BlockLocalEquipment(string itemId) => false;

    [NotBuilt] public static void PrefetchVictorySettlement() { }
    /// <summary>Puts the drops into <see cref="BattleParam.getItems"/>.</summary>
    [NotBuilt] public static void SettleIntoBattleParam(bool win, bool escaped, Action? onDone) => onDone?.Invoke();
    /// <param name="onDone">Gets the messages about what was found.</param>
    [NotBuilt] public static void SettleAndGrantNow(bool win, bool escaped, Action<List<string>>? onDone) => onDone?.Invoke([]);
    [NotBuilt] public static void ConfirmDeliveredDrops() { }
}
