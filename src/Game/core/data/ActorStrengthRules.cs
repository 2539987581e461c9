namespace Vantor;

/// <summary>The strength of some professions follows from the level, whatever was rolled.</summary>
public static class ActorStrengthRules
{
    /// <summary>True when the strength was set.</summary>
    [NotBuilt] public static bool Normalize(ActorStat? actor) => false;
    public static float Value(ActorStat? actor)
    {
        Normalize(actor);
        return actor?.strength ?? 0;
    }
    /// <summary>The party, and the members kept from the last play-through.</summary>
    [NotBuilt] public static void NormalizeSave(SavePlayer? save) { }
}
