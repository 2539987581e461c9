namespace Vantor;

/// <summary>
/// Maps, and the ways from one to another. A map is named by its location id; a way ends at an anchor, an object tagged "TP_END" that
/// bears the anchor's id.
/// </summary>
public sealed partial class GameManager
{
    [NotBuilt] public void OnTP(string locId, string tpId, bool needFadeIn) { }
    public void OnTP(TpsiteControl tpsiteControl) => OnTP(tpsiteControl.locId, tpsiteControl.tpId, true);
    /// <summary>The change itself, behind the black cover.</summary>
    /// <param name="dr">The way the leader faces.</param>
    [NotBuilt] public void HandleTpCommon(string locId, string tpId, string dr) { }
    /// <summary>Makes the leader anew at another place of the same map.</summary>
    [NotBuilt] public void OnTPSameScene(Vector3 targetPos, string? dr) { }

    /// <summary>None while the world is hidden.</summary>
    public Entity? GetSceneActive() => gameSceneRoot.FirstShownChild;
    public void OnChangeGameSceneDeleteTempObj()
    {
        foreach (var old in tempGameObjRoot.Children.ToArray()) old.Destroy();
    }

    /// <summary>Names a thing on the present map for good: event flags are kept under it.</summary>
    public string GetEventId(Entity eventObj) => $"{GetSceneActive()?.Name}-{eventObj.Name}";
    /// <summary>The encounter area under the leader.</summary>
    [NotBuilt] public AreaConfig? GetAreaConfigNow() => null;
    /// <summary>The town, else the area; empty for neither.</summary>
    [NotBuilt] public string GetMenuAddress() => "";

    /// <summary>Factor on all prices of the present town; renown lowers it.</summary>
    [NotBuilt] public float GetActiveTownConsumeRate() => 1;
    /// <summary>The renown in the present town is full.</summary>
    [NotBuilt] public bool GetActiveTownIfUnlockHide() => false;

    /// <summary>Lays an item where the leader stands.</summary>
    [NotBuilt] public void OnCreateMapItemAfterBattle(string getItemId, string affixId, int enemyLevel, int enemyLegend) { }
    [NotBuilt] public void OnCreateMapMine(int damage, Vector3 originPos) { }
}
