namespace Vantor;

/// <summary>Both sides take their places, the enemies appear, and the first round opens.</summary>
public sealed partial class BattleManager
{
    [NotBuilt] public void InitBattlerPlayer() { }
    [NotBuilt] public void InitBattlerEnemyTeam() { }

    /// <summary>On the right, one below the other; the party's size moves them.</summary>
    public Vector2 GetPlayerInitPos(int index) => new(4.5f, playerInitCount switch { 1 => 1.6f, 2 => 2.3f, 3 => 2.9f, _ => 3.4f } - 1.5f * index);

    // Both name each enemy and its place, for the other players and for the server.
    /// <summary>Before the enemies exist.</summary>
    [NotBuilt] public static (string enemies, string positions) BuildTentativeEnemiesInfo() => ("", "");
    [NotBuilt] public (string enemies, string positions) BuildEnemiesInfo() => ("", "");
    public int GetEnemyCount() => battlers.Count(unit => unit.battlerTeam == BattlerTeam.Enemy);

    [NotBuilt] public IEnumerable<Wait> ShowEnemyCoroutine() => [];

    /// <summary>Goes on with a battle that was broken off.</summary>
    [NotBuilt] public void ApplyRestoreAtBattleStart() { }
    public void RecordSnapshotAtBattleStart() => BattleSnapshotFeature.NoteTurnStart(this);
}
