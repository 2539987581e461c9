namespace Vantor;

/// <summary>The game's sound effects, one call for each event.</summary>
public sealed class AudioSEManager : Component
{
    public static AudioSEManager instance = null!;
    public static AudioSEManager? GetInstance() => instance;

    protected override void Created() => instance = this;

    [NotBuilt] public void OnFinishTask() { }
    [NotBuilt] public void OnCursorOK() { }
    [NotBuilt] public void OnCursorMove() { }
    [NotBuilt] public void OnCursorCancel() { }
    [NotBuilt] public void OnPlayerTp() { }
    [NotBuilt] public void OnUpdownTank() { }
    [NotBuilt] public void OnQianyin() { }
    [NotBuilt] public void OnJoinTeam() { }
    [NotBuilt] public void OnInn() { }
    [NotBuilt] public void OnLevelUp() { }
    [NotBuilt] public void OnBattleStart(bool isBoss) { }
    [NotBuilt] public void OnEnemyShow() { }
    [NotBuilt] public void OnEnemyDead() { }
    [NotBuilt] public void OnEscape() { }
}
