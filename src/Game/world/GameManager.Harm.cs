namespace Vantor;

/// <summary>Mines, shells and acid on the map, and what happens when nobody is left: Doctor Wenbo (文博) revives the party.</summary>
public sealed partial class GameManager
{
    /// <summary>False when nobody lives any more.</summary>
    [NotBuilt] public bool OnGetMapDamage(int damage) => true;
    /// <summary>Animals count too.</summary>
    [NotBuilt] public int GetAliveNum() => 0;
    /// <summary>A person lives who can lead the party.</summary>
    public bool IsAlive() => SaveManager.GetSavePlayer()?.HasLivingPartyLeader() ?? false;
    /// <summary>Somebody has died. False when no person is left; the doctor then takes over.</summary>
    [NotBuilt] public bool OnGetMapDamageToDead() => true;
    /// <param name="sceneobj">The template of the doctor's map.</param>
    [NotBuilt] public void HandleAllDeadToWenbo(string sceneid, Entity sceneobj) { }
    /// <summary>Without the doctor everybody is back with 1 HP.</summary>
    [NotBuilt] public void ReviveTeamFallback() { }
    [NotBuilt] public void ReviveAllDeadFlow() { }
    /// <summary>Acid (中酸) at every fourth step.</summary>
    [NotBuilt] public void OnTriggerZhongsuan() { }
}
