/*
 * Makes a tank model show the weapons that it carries. Both forms of SetTankInstance turn each
 * hole into the beginning of a part's name, or null when it is empty; ShowHoles then switches
 * hole1, hole2 and so on, with at most one part visible in each.
 */
namespace Vantor;

/// <summary>Shows a tank's picture with its weapons.</summary>
public static partial class TransformUtil
{
    public static void SetTankInstance(Entity tankobj, TankStat tankStat) =>
        ShowHoles(tankobj, [.. tankStat.holes.Select(item => DataUtil.IsNotNull(item) ? PartOf(item.itemType) : null)]);
    public static void SetTankInstance(Entity tankobj, TankWeaponType[] holeTypes) =>
        ShowHoles(tankobj, [.. holeTypes.Select(type => type == TankWeaponType.None ? null : type.ToString())]);

    /// <summary>
    /// Other types give an empty name, not null: the hole stays on, but FindHolePart returns
    /// nothing and no weapon is seen.
    /// </summary>
    static string PartOf(ItemType itemType) => itemType switch
    {
        ItemType.TankMain => "Main",
        ItemType.TankSecond => "Second",
        ItemType.TankSpecial => "Special",
        _ => "",
    };

    /// <param name="parts">What each hole shows; none hides the hole.</param>
    static void ShowHoles(Entity tank, string?[] parts)
    {
        for (int i = 0; i < parts.Length; i++)
        {
            if (tank.Find("hole" + (i + 1)) is not { } hole) continue;
            hole.On = parts[i] != null;
            if (parts[i] == null) continue;
            foreach (var part in hole.Children) part.Hide();
            FindHolePart(hole, parts[i])?.Show();
        }
        for (int i = 1; i <= 3; i++) tank.Find("Anim_maoyan" + i)?.Hide();
    }

    /// <summary>The child of that name, else the first whose name begins with it.</summary>
    public static Entity? FindHolePart(Entity? hole, string? showname)
    {
        if (hole == null || string.IsNullOrEmpty(showname)) return null;
        // The exact name goes first, so that a longer one standing earlier, such as Main2 before
        // Main, does not win.
        if (hole.Find(showname) is { } exact) return exact;
        foreach (var part in hole.Children) if (part.Name.StartsWith(showname, StringComparison.Ordinal)) return part;
        return null;
    }
}
