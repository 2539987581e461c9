using System.Globalization;

namespace Vantor;

/// <summary>The slots of a tank, and how panels write what sits there.</summary>
public static class TankGear
{
    public static ItemType GetItemTypeByTankWeaponType(TankWeaponType type) => type switch
    {
        TankWeaponType.Special => ItemType.TankSpecial,
        TankWeaponType.Second => ItemType.TankSecond,
        _ => ItemType.TankMain,
    };

    /// <summary>All slots for a kind of part; weapons share the holes.</summary>
    public static ItemInstance?[] SlotsOf(TankStat tank, ItemType type) => type switch
    {
        ItemType.TankComputer => tank.computer,
        ItemType.TankEngine => tank.engine,
        _ => tank.holes,
    };

    /// <summary>The slots that the tank really has for such parts, each with its part.</summary>
    public static IEnumerable<(ItemInstance? item, int slot)> Usable(TankStat tank, ItemType type)
    {
        if (DataUtil.IsTankWeapon(type)) return Holes(tank).Where(hole => hole.type == type).Select(hole => (hole.item, hole.slot));
        bool isDouble = tank.tankCEType == (type == ItemType.TankComputer ? TankCEType.CCE : TankCEType.CEE);
        return SlotsOf(tank, type).Take(isDouble ? 2 : 1).Select((item, slot) => (Filled(item), slot));
    }

    /// <summary>Holes with a type, and the weapons that they take.</summary>
    public static IEnumerable<(ItemInstance? item, int slot, ItemType type)> Holes(TankStat tank) =>
        Enumerable.Range(0, Math.Min(tank.holeTypes.Length, tank.holes.Length)).Where(slot => tank.holeTypes[slot] != TankWeaponType.None)
            .Select(slot => (Filled(tank.holes[slot]), slot, GetItemTypeByTankWeaponType(tank.holeTypes[slot])));

    /// <summary>Special shells want a main gun that shoots once, plainly, at one enemy.</summary>
    public static bool FiresShells(ItemInstance gun) =>
        DataUtil.TryGetItemData(gun.id, out var data) && data is { itemType: ItemType.TankMain, attackTimes: 1, attackProperty: AttackProperty.Normal, attackRange: AttackRange.SingleEnemy };

    /// <summary>Old saves keep an item without an id in an empty slot.</summary>
    public static ItemInstance? Filled(ItemInstance? item) => DataUtil.IsNotNull(item) ? item : null;

    /// <summary>The part comes out of a cargo, and what was in the slot takes its place there: no cargo grows.</summary>
    public static void Exchange(TankStat tank, int slot, ItemInstance part, TankStat holder)
    {
        var slots = SlotsOf(tank, part.itemType);
        if (!holder.items.Remove(part)) return;
        if (Filled(slots[slot]) is { } old)
        {
            old.num = 1;
            ItemUtil.AddItemInstanceToTankId(old, holder.id, ignoreLimit: true);
        }
        part.num = 1;
        slots[slot] = part;
    }

    /// <summary>The part goes to the tank's own cargo. False when that is full; then it stays.</summary>
    public static bool TakeOut(TankStat tank, int slot, ItemType type)
    {
        var slots = SlotsOf(tank, type);
        if (Filled(slots[slot]) is { } part)
        {
            if (!ItemUtil.AddItemInstanceToTankId(part, tank.id, ignoreLimit: false)) return false;
            part.num = 1;
        }
        slots[slot] = null;
        return true;
    }

    /// <summary>Sums of weights are a hair off: a tank loaded to the limit has nothing left, and not less.</summary>
    public static string Tonnes(float weight) => (MathF.Abs(weight) < 0.005f ? 0 : weight).ToString("0.00", CultureInfo.InvariantCulture) + "t";

    /// <summary>What a weapon holds of what it can hold.</summary>
    public static string Shells(ItemInstance weapon, ItemData data) => data.ammoNum < 0 ? "∞" : $"{weapon.ammoNum}/{weapon.GetAmmoCapacity(data)}";
}
