namespace Vantor;

/// <summary>The root of all panels over the world.</summary>
public sealed class CanvasManager : Component
{
    public static CanvasManager instance = null!;
    public static CanvasManager? GetInstance() => instance;

    /// <summary>The pictures that lead from the map into a battle.</summary>
    [NotBuilt] public void PlayBattleFlash(Entity? sceneObj, bool isBoss, Action onFinsih, bool skipIntro) => onFinsih();
    /// <summary>Takes away what such pictures have left behind.</summary>
    [NotBuilt] public void ResetEntryOverlay(string why) { }
    [NotBuilt] public void OnBattleEnd() { }
}
