namespace Vantor;

/// <summary>The way into battle and back. The battle scene lies on top of the world, which is hidden meanwhile.</summary>
public sealed partial class GameManager
{
    /// <summary>The encounter meter is full.</summary>
    [NotBuilt] public void OnStepForEnemy(AreaConfig? nowAreaConfig) { }
    /// <summary>Every battle of the game begins here.</summary>
    /// <param name="enemyGroup">Carries an <see cref="EnemyGroupConfig"/>.</param>
    [NotBuilt] public void OnBattleForEnemyGroup(Entity? enemyGroup) { }
    /// <summary>A battle is shown or on its way.</summary>
    public bool BattleSceneBusy() => battleSceneRequested || Scenes.IsLoaded(SceneID.Battle);

    /// <summary>Loads the battle scene ahead of time, for an invitation to another player's battle.</summary>
    [NotBuilt] public void PreloadBattleScene(string why) { }
    [NotBuilt] public SceneLoad? TakePreloadedBattleScene() => null;
    [NotBuilt] public IEnumerable<Wait> ClearBattleSceneRequestWhenLoaded() => [];

    public void CloseBgm() => Entity.Need<AudioPlayer>().Mute = true;
    /// <summary>Shows or hides the world after the next physics step.</summary>
    [NotBuilt] public IEnumerable<Wait> ChangeSceneToBattleCoroutine(bool v, Action? onfinish) { onfinish?.Invoke(); yield break; }
    [NotBuilt] public void EnableGameScene(bool v) { }

    /// <summary>The battle scene is gone.</summary>
    /// <param name="isAlive">With a lost battle: the party has escaped.</param>
    [NotBuilt] public void OnBattleEnd(bool isAlive, bool isWin) { }
}
