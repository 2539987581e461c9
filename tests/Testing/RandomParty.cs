/*
 * Builds a random save for tests and judges saves after play. Begin starts a new game, then fills
 * it in a fixed order: party, tanks, loose items. Its choices are drawn from the one Random passed
 * in, so a draw that is added, dropped or moved changes what later draws give for the same seed.
 * The two static checks need no instance and return the first fault as text, or null.
 */
using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>Any party that a player could have: one to four members of any profession and level, on foot or in tanks, with any gear. The same for the same seed.</summary>
public sealed class RandomParty(Random choice)
{
    /// <summary>
    /// The index is the slot in a member's equiped array, so the order matters: the first three
    /// slots take weapons.
    /// </summary>
    static readonly ItemType[] GearOfSlot =
    [
        ItemType.HumanWeapon, ItemType.HumanWeapon, ItemType.HumanWeapon,
        ItemType.HumanHelmet, ItemType.HumanArmor, ItemType.HumanCloth, ItemType.HumanGlove, ItemType.HumanShoe, ItemType.HumanJewelry,
    ];

    const string Hero = "main1";

    public void Begin()
    {
        DataUtil.InitData();
        SaveManager.New(0);
        var save = SaveManager.GetSavePlayer()!;
        save.UpdateEventStat(SC_GameStart.Played, 1);
        (save.gold, save.legend, save.gameDifficulty) = (choice.Next(200000), choice.Next(2000), choice.Next(4));
        (save.locId, save.locX, save.locY) = (GameSetting.START_POS_LOC, GameSetting.START_POS_X, GameSetting.START_POS_Y);
        // Some only fight along in a story, and leave with it.
        var members = DataUtil.actorConfigDic.Keys.Except(["chisun", "main3Story"]).Order(StringComparer.Ordinal).ToArray();
        // The ids were sorted before, so the result hangs on the seed and not on the dictionary's
        // order.
        choice.Shuffle(members);
        int level = choice.Next(1, 71);
        // Next(4) gives 0 to 3 companions. The hero is always among them, but teamSort decides who
        // stands first.
        foreach (string id in members.Except([Hero]).Take(choice.Next(4)).Prepend(Hero).OrderBy(id => DataUtil.actorConfigDic[id].teamSort)) save.actors.Add(Member(id, level));
        foreach (var member in save.actors)
        {
            // Whoever cannot operate a tank is passed over before a number is drawn; of the
            // others, about a third walk.
            if (!DataUtil.actorConfigDic[member.id].canOperate || choice.Next(3) == 0) continue;
            var tank = Tank();
            save.tanks.Add(tank);
            member.tankId = tank.id;
        }
        // Twelve tries, not twelve items for certain: Item gives null when nothing fits. The
        // comparison relies on the order of the enum.
        for (int i = 0; i < 12; i++)
            if (Item(type => type <= ItemType.HumanBattle) is { } item) save.items.Add(item);
    }

    ActorStat Member(string id, int level)
    {
        var member = new ActorStat(id, level);
        for (int slot = 0; slot < GearOfSlot.Length; slot++)
            if (choice.Next(3) > 0) member.equiped[slot] = Item(type => type == GearOfSlot[slot]);
        return member;
    }

    TankStat Tank()
    {
        var tank = new TankStat(Any(DataUtil.tankConfigDic.Keys)!, idRandom: true);
        for (int i = 0; i < tank.holes.Length; i++)
            if (choice.Next(4) > 0) tank.holes[i] = Part(type => DataUtil.IsMatchItemTypeAndHoleType(type, tank.holeTypes[i]));
        tank.computer[0] = Part(type => type == ItemType.TankComputer);
        tank.engine[0] = Part(type => type == ItemType.TankEngine);
        for (int i = 0; i < 3; i++)
        {
            if (Item(type => type == ItemType.TankAmmo) is { } shell) tank.ammos.Add(shell);
            if (Item(type => type is ItemType.TankTool or ItemType.TankArmor) is { } tool) tank.items.Add(tool);
        }
        // The upper bound of Next is excluded, so the + 1 lets a tank start with full SP.
        tank.sp = choice.Next(tank.GetSpMax() + 1);
        return tank;
    }

    ItemInstance? Part(Func<ItemType, bool> fits)
    {
        if (Item(fits) is not { } part) return null;
        // Of the draws 0 to 5, 0 to 3 end as 0, while 4 gives 1 and 5 gives 2: two thirds of the
        // parts get situation 0.
        part.tankSituation = (TankEquipSituation)Math.Max(0, choice.Next(6) - 3);
        return part;
    }

    ItemInstance? Item(Func<ItemType, bool> fits) =>
        Any(DataUtil.itemDataDic.Values.Where(item => fits(item.itemType)).Select(item => item.id)) is { } id
            ? new ItemInstance(id, 1, needRandomLegend: choice.Next(2) == 0, choice.Next(70), choice.Next(4)) : null;

    string? Any(IEnumerable<string> ids)
    {
        // Sorted for the same reason as the members: equal seeds must pick equal ids.
        var sorted = ids.Order(StringComparer.Ordinal).ToArray();
        return sorted.Length == 0 ? null : sorted[choice.Next(sorted.Length)];
    }

    /// <summary>What no battle may leave behind.</summary>
    public static string? FindFault(SavePlayer save)
    {
        // Zero HP is allowed, since members may fall in battle.
        foreach (var member in save.actors)
            if (member.hp < 0 || member.hp > member.GetHpMax() || member.exp < 0) return $"{member.id}: HP {member.hp}/{member.GetHpMax()}, experience {member.exp}";
        foreach (var tank in save.tanks)
            if (tank.sp < 0 || tank.sp > tank.GetSpMax()) return $"{tank.dipanId}: SP {tank.sp}/{tank.GetSpMax()}";
        return FindMiscount(save);
    }

    /// <summary>What nothing at all may leave behind. A tank that lost its engine, though, has more armour than it can carry.</summary>
    public static string? FindMiscount(SavePlayer save)
    {
        // OfType leaves out the empty holes, which are null.
        var items = save.items.Concat(save.tanks.SelectMany(tank => tank.items.Concat(tank.ammos))).Concat(save.tanks.SelectMany(tank => tank.holes).OfType<ItemInstance>());
        // A used-up stack must be gone from its list, so 0 pieces is a fault; an ammoNum of -1
        // still passes.
        foreach (var item in items)
            if (item.num < 1 || item.ammoNum < -1) return $"{item.id}: {item.num} pieces, {item.ammoNum} shots";
        return save.gold < 0 ? $"{save.gold} of gold" : null;
    }
}
