namespace Vantor;

/// <summary>Affixes that strike by chance, after all other rules of a hit.</summary>
public static partial class BuffUtil
{
    /// <param name="di2">The hit being computed.</param>
    [NotBuilt] public static int affixProc(int damage, Battler? atker, Battler defer, DamageInput di2) => damage;
}
