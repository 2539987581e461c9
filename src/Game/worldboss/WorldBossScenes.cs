namespace Vantor;

/// <summary>The end of the event and its gifts.</summary>
public sealed class WorldBossEpilogueClient
{
    /// <summary>Never sold, composed or taken apart.</summary>
    public static bool ProtectedGift(string? id) => id == "ea_wb_luminous_pulse";
}

/// <summary>On figures that wander over the event's maps.</summary>
public sealed class WorldBossEnergyRoam : Component
{
    /// <summary>The figure that is just walking into that cell.</summary>
    [NotBuilt] public static Entity? MovingTalkTarget(Vector3 facePosition) => null;
}

/// <summary>The event among the people of the ordinary maps.</summary>
public static class WorldBossPreludeScene
{
    /// <summary>Adds the event's choices to those of a townsperson.</summary>
    [NotBuilt] public static List<ChoiceItem> MergeNativeChoices(List<ChoiceItem> native) => native;
    /// <summary>True when it has withdrawn them from the open list.</summary>
    [NotBuilt] public static bool ExpireNpcChoices(ChoicePanel panel, List<ChoiceItem> shown) => false;
}
