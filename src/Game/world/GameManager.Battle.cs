namespace Vantor;

/// <summary>The way into battle and back.</summary>
public sealed partial class GameManager
{
    /// <summary>A battle is shown or on its way.</summary>
    [NotBuilt] public bool BattleSceneBusy() => false;
    [NotBuilt] public void OnBattleForEnemyGroup(Entity enemyGroup) { }
}
