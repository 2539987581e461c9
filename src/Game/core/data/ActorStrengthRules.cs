namespace Vantor;

/// <summary>The strength of some professions follows from the level, whatever was rolled.</summary>
public static class ActorStrengthRules
{
    /// <summary>True when the strength was set.</summary>
    public static bool Normalize(ActorStat? actor)
    {
        if (actor is not { level: >= 1 and <= 40 } || !DataUtil.TryGetActorConfig(actor.id, out var config)) return false;
        float? growth = config.prof switch
        {
            ActorProfession.Vantor or ActorProfession.Dog => 2.5f,
            ActorProfession.Mechanic => 3.5f,
            ActorProfession.Soldier => 4.5f,
            _ => null,
        };
        if (growth == null) return false;
        actor.strength = growth.Value * (actor.level - 1) + 10;
        return true;
    }
    public static float Value(ActorStat? actor)
    {
        Normalize(actor);
        return actor?.strength ?? 0;
    }
    /// <summary>The party, and the members kept from the last play-through.</summary>
    public static void NormalizeSave(SavePlayer? save)
    {
        // An old file may lack either.
        foreach (var actor in save?.actors ?? []) Normalize(actor);
        foreach (var actor in save?.initActorStatDic?.Values.ToArray() ?? []) Normalize(actor);
    }
}
