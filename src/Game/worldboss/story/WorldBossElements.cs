/*
 * Gathers the special attack properties of the weapons and shells in a save, and words the ones
 * still lacking. Scan walks bag, warehouse, worn equipment and the tanks' own lists, and fills one
 * set for people and one for tanks. Ownership.Missing then holds each set against the
 * AttackProperty enum and gives a line for each set with gaps.
 */
namespace Vantor;

/// <summary>Which elements the weapons of a save have, wherever they lie. Affixes do not count.</summary>
public static class WorldBossElements
{
    /// <param name="Tank">Of weapons and shells.</param>
    public sealed record Ownership(HashSet<AttackProperty> Human, HashSet<AttackProperty> Tank)
    {
        /// <summary>What is still to be found; empty when nothing is.</summary>
        public string Missing => string.Join('\n', new[] { Line("人员武器", Human), Line("战车武器", Tank) }.Where(line => line != ""));

        static string Line(string weapons, HashSet<AttackProperty> owned)
        {
            // Normal is left out here because Scan never adds it; otherwise it would be reported
            // as missing forever.
            var missing = Enum.GetValues<AttackProperty>().Where(element => element != AttackProperty.Normal && !owned.Contains(element)).ToArray();
            return missing.Length == 0 ? "" : $"{weapons}缺少：{string.Join('、', missing.Select(StringUtil.GetAttackProperty))}";
        }
    }

    public static Ownership Scan(SavePlayer save)
    {
        var owned = new Ownership([], []);
        var all = save.items.Concat(save.warehouseList).Concat(save.actors.SelectMany(actor => actor.equiped))
            .Concat(save.tanks.SelectMany(tank => tank.items.Concat(tank.holes).Concat(tank.ammos)));
        foreach (var item in all)
        {
            // The pattern also drops null entries, so empty slots and used-up stacks count for
            // nothing.
            if (item is not { num: > 0 } || !DataUtil.itemDataDic.TryGetValue(item.id, out var data) || data.attackProperty == AttackProperty.Normal) continue;
            if (data.itemType == ItemType.HumanWeapon) owned.Human.Add(data.attackProperty);
            else if (data.itemType == ItemType.TankAmmo || DataUtil.IsTankWeapon(data.itemType)) owned.Tank.Add(data.attackProperty);
        }
        return owned;
    }
}
