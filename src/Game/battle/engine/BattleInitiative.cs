/*
 * Sorts a round's entries by band and then by speed, and can shuffle those that tie. Order works
 * out each key once, so the sort and the search for ties compare the same values. Shuffle then
 * draws an order of units within each run of equal keys.
 */
using Entry = (Vantor.Battler unit, System.Collections.Generic.List<Vantor.BattleCommand?> commands);

namespace Vantor;

/// <summary>The order in which a round's commands run.</summary>
public static class BattleInitiative
{
    /// <summary>The fastest first. Equal ones draw lots, each unit once for all its entries.</summary>
    public static List<Entry> Order(List<Entry> commands, bool playersFirst, bool randomizeTies)
    {
        // Keyed by the command list, not the unit, because a unit can have several entries; each
        // list may occur only once. The speed is negated to put the fastest first.
        var keys = commands.ToDictionary(entry => entry.commands, entry => (Band(entry.unit, playersFirst), -SpeedKey(entry)));
        // OrderBy is stable, so without lots equal entries keep their order in the queue.
        List<Entry> ordered = [.. commands.OrderBy(entry => keys[entry.commands])];
        if (!randomizeTies) return ordered;
        for (int start = 0, end; start < ordered.Count; start = end)
        {
            end = start + 1;
            while (end < ordered.Count && keys[ordered[end].commands] == keys[ordered[start].commands]) end++;
            Shuffle(ordered, start, end - start);
        }
        return ordered;
    }

    /// <summary>Lower bands come first, however fast the others are.</summary>
    public static int Band(Battler actor, bool playersFirst) => playersFirst && actor.battlerTeam == BattlerTeam.Enemy ? 1 : 0;

    /// <summary>In hundredths, since growth adds fractions.</summary>
    static long SpeedKey(Entry entry)
    {
        decimal growth = EquipmentDevourCombat.Active ? (decimal)EquipmentDevourCombat.Initiative(entry.unit, entry.commands.FirstOrDefault()) : 0;
        // Speed 12 with growth 0.35 gives 1200 + 35 = 1235.
        return entry.unit.speed * 100L + (long)Math.Round(growth * 100);
    }

    static void Shuffle(List<Entry> ordered, int start, int count)
    {
        if (count < 2) return;
        var run = ordered.GetRange(start, count);
        var units = run.Select(entry => entry.unit).Distinct().ToArray();
        // Fisher-Yates over the units, not the entries, so more entries do not mean more chances.
        for (int left = units.Length; left > 1; left--)
        {
            int pick = Dice.Range(0, left);
            (units[left - 1], units[pick]) = (units[pick], units[left - 1]);
        }
        int at = start;
        // Entries of one unit end up together in their old order: A1, B1, A2 with the draw B, A
        // become B1, A1, A2.
        foreach (var entry in run.OrderBy(entry => Array.IndexOf(units, entry.unit))) ordered[at++] = entry;
    }
}
