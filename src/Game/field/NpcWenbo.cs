namespace Vantor;

/// <summary>Doctor Wenbo (文博), who revives the party.</summary>
public sealed class NpcWenbo : Component
{
    /// <summary>Ends with the party alive and the world running.</summary>
    [NotBuilt] public void HandleAllDeadEvent() { }
}
