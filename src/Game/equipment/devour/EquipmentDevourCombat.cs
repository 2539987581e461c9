namespace Vantor;

/// <summary>Where devour levels take effect: on the values of a piece, and on the odds of a battle.</summary>
public static class EquipmentDevourCombat
{
    /// <summary>Never against other players, nor where another computer reckons the battle.</summary>
    public static bool Active => !BattleRules.PvpMode && !BattleRules.LocalArena && !MirrorBattleGate.Active && !TeamBattleClient.RemoteSyncMode
        && (PartyCombat ? EquipmentDevourParty.Active : EquipmentDevourOnline.BonusesActive);
    /// <summary>With a mate at another computer, all levels are as the server has told them to both.</summary>
    public static bool PartyCombat => !BattleRules.LocalArena && TeamBattleClient.InBattleNow && TeamBattleClient.HasRemoteMate;

    /// <summary>The level that counts.</summary>
    public static int Level(ItemInstance? item) => PartyCombat ? EquipmentDevourParty.Find(item)?.level ?? 0 : item?.devourLevel ?? 0;

    // ---- Values of a piece ----
    static bool Grows(ItemInstance? item) => Active && EquipmentDevourRules.Supported(item);
    public static int Attack(ItemData data, ItemInstance? item) => Grows(item) ? EquipmentDevourRules.Attack(data, Level(item)) : data.value;
    public static int Defense(ItemData data, ItemInstance? item) => item?.IsFangju() == true && Grows(item) ? EquipmentDevourRules.Defense(data, Level(item)) : data.value;
    /// <summary>Shells that it holds.</summary>
    public static int Ammo(ItemData data, ItemInstance? item) =>
        item != null && DataUtil.IsTankWeapon(item.itemType) && Grows(item) ? EquipmentDevourRules.Ammo(data, Level(item)) : data.ammoNum;
    public static float Weight(ItemData data, ItemInstance? item) =>
        item != null && EquipmentDevourRules.IsTank(item.itemType) && Grows(item) ? EquipmentDevourRules.Weight(data, Level(item)) : data.weight;

    // ---- Points of growth ----
    const int FirstGearSlot = 3, BodyArmorSlot = 4;

    public static float Points(ItemInstance? item, string stat)
    {
        if (!PartyCombat) return (float)EquipmentDevourRules.Points(item, stat, item?.devourLevel ?? 0, item?.devourSteps);
        return EquipmentDevourParty.Find(item) is { } told ? (float)EquipmentDevourRules.Points(item, stat, told.level, told.steps) : 0;
    }

    /// <summary>What a unit brings with the weapon in use: on foot also its gear, in a tank its computers and engines.</summary>
    public static float Sum(Battler? unit, string stat, ItemInstance? weapon)
    {
        if (!Active || unit is not { UsesActorBattleRules: true, actorStat: { } actor }) return 0;
        var worn = unit.tankStat is { } tank ? tank.computer.Concat(tank.engine).Where(Usable)
            : actor.equiped.Where((_, slot) => slot >= FirstGearSlot && !(slot == BodyArmorSlot && unit.IsSilverArmorBroken));
        return Points(weapon, stat) + worn.Sum(item => Points(item, stat));
    }
    public static bool Usable(ItemInstance? item) => item != null && item.tankSituation != TankEquipSituation.Broken;

    /// <summary>The weapon whose points count; for a special shell that is the main gun.</summary>
    public static ItemInstance? Weapon(BattleCommand? command)
    {
        if (command?.itemInstance is not { } item) return null;
        if (command.originType == BattleCommanType.TankAmmo) return command.user.tankStat?.holes.FirstOrDefault() is { } gun && Usable(gun) ? gun : null;
        return DataUtil.IsHumanWeapon(item.itemType) || DataUtil.IsTankWeapon(item.itemType) && Usable(item) ? item : null;
    }

    // ---- Added in battle; a difference may be negative ----
    const float RatePerPoint = 0.004f, StrongRatePerPoint = 0.005f;
    static float Rate(Battler? unit, string stat, ItemInstance? weapon, float perPoint, float most) => MathF.Min(perPoint * Sum(unit, stat, weapon), most);

    public static float Hit(Battler? attacker, Battler target, BattleCommand? command) =>
        Rate(attacker, "命中", Weapon(command), RatePerPoint, 0.2f) - Rate(target, "回避", null, RatePerPoint, 0.15f);
    public static float Crit(Battler? attacker, Battler target, BattleCommand? command) =>
        Rate(attacker, "暴击", Weapon(command), RatePerPoint, 0.2f) - Rate(target, "暴抗", null, RatePerPoint, 0.2f);

    /// <summary>The share of the damage that is taken off.</summary>
    public static float Resistance(Battler target, DamageType damageType)
    {
        string? stat = damageType switch
        {
            DamageType.Fire => "火抗",
            DamageType.Ice => "冰抗",
            DamageType.Electricity => "电抗",
            DamageType.Sound => "音波抗",
            DamageType.Gas => "毒抗",
            DamageType.Laser => "激光抗",
            _ => null,
        };
        return stat == null ? 0 : Rate(target, stat, null, StrongRatePerPoint, 0.25f);
    }

    /// <summary>Points of speed.</summary>
    public static float Initiative(Battler unit, BattleCommand? command) => MathF.Min(Sum(unit, "速度", Weapon(command)), 25);

    /// <summary>A second hit follows. Rolled once a command, whatever the number of its hits.</summary>
    public static bool TryCombo(DamageInput hit)
    {
        if (!Active || hit is not { isMiss: false, damage: >= 2, bc: { devourComboRolled: false, wbBarrageExtra: false } command }) return false;
        if (command.originType is not (BattleCommanType.HumanWeapon or BattleCommanType.TankWeapon) || Weapon(command) is not { } weapon) return false;
        command.devourComboRolled = true;
        float chance = Rate(hit.atker, "连击", weapon, StrongRatePerPoint, 0.2f) - Rate(hit.defer, "连抗", null, StrongRatePerPoint, 0.2f);
        return chance > 0 && Dice.Next() < chance;
    }
}
