namespace Vantor;

/// <summary>Names of the affixes and traits that strike, over the unit.</summary>
public sealed class BattleCombatText : Component
{
    public Battler? actor;

    /// <summary>The unit's own; made when it is missing.</summary>
    public static BattleCombatText? Watch(Battler? actor)
    {
        if (!actor.Exists()) return null;
        var text = actor.Entity.GetOrAdd<BattleCombatText>();
        text.actor = actor;
        return text;
    }

    [NotBuilt] public static void Trigger(Battler? actor, string id) { }
    /// <summary>Only when the value has changed; gives the new one.</summary>
    public static int Changed(Battler? actor, string id, int before, int after)
    {
        if (before != after) Trigger(actor, id);
        return after;
    }
    [NotBuilt] public static void SuperCritical(Battler? actor) { }
    [NotBuilt] public static void TriggerVehicleSkin(Battler? actor, string id) { }
    /// <summary>The affix has a text.</summary>
    [NotBuilt] public static bool ActiveProc(string? id) => AffixProc.Get(id) != null;

    /// <summary>A machine, or somebody in a tank.</summary>
    public static bool Mechanical(Battler? actor) =>
        actor != null && (actor.tankStat != null || actor.enemyConfig?.battlerType is BattlerType.Mechanical or BattlerType.Tank);
}
