namespace Vantor;

/// <summary>New members and new tanks.</summary>
public sealed partial class GameManager
{
    /// <summary>Asks for the name.</summary>
    /// <param name="obj">The partner on the map, who goes away.</param>
    [NotBuilt] public void HandleNewHumanJoin(string actorId, Entity? obj, Action? onfinish) => onfinish?.Invoke();
    [NotBuilt] public void OnNewHumanJoin(string inputName, string actorId, Action? onfinish) => onfinish?.Invoke();
    /// <summary>Asks for the name.</summary>
    [NotBuilt] public void HandleNewTank(string newTankId) { }
    /// <summary>The tank is the party's under that name.</summary>
    [NotBuilt] public void OnNewTank(string inputName, string tankId) { }

    /// <summary>For the log.</summary>
    public static string DumpActorIds(SavePlayer? save) => save?.actors == null ? "(无队伍)" : string.Join(",", save.actors.Select(actor => actor.id));
    [NotBuilt] public static void WarnIfDuplicateActors(SavePlayer? save, string where) { }
}
