/*
 * Turns the stars of two affixes on a tank's parts into percentages: the engine's raise weapon
 * attack and lower chassis defense as rounds pass, the computer's give a main gun shot a chance of
 * extra damage. PrepareShot has to run before AmmoDamage on the same command, because the bonus
 * travels between them in ammoChargePercent.
 */
namespace Vantor;

/// <summary>Affixes that charge a tank: on engines (蓄力) its weapons grow stronger round by round, on computers (弹序) its last shells do.</summary>
public static class TankChargeAffixes
{
    /// <summary>
    /// Rounds after which attack stops growing and defense stops falling. Two stars end at 100 + 2
    /// * 3 = 106 percent attack; defense ends at 100 - 3 * 10 = 70 percent.
    /// </summary>
    public const int AttackChargeRounds = 3, DefenseDropRounds = 10;

    public static int Round => BattleManager.GetInstance() is { } battle ? Math.Max(0, battle.turnNum) : 0;

    /// <summary>The part works and has the affix.</summary>
    public static bool Equipped(ItemInstance? item, string affix) => item is { affixStar: > 0 } && item.affixId == affix && item.tankSituation != TankEquipSituation.Broken;
    /// <summary>
    /// Equipped rejects empty places, so the sum never meets a null part.
    /// </summary>
    static int Stars(ItemInstance?[] parts, string affix) => parts.Where(part => Equipped(part, affix)).Sum(part => part!.affixStar);

    public static int EngineStars(Battler? actor) => actor is { UsesActorBattleRules: true, tankStat: { } tank } ? Stars(tank.engine, BuffID.affix_xuli) : 0;
    public static int WeaponAttack(int attack, BattleCommand? command) =>
        command?.itemInstance?.itemType is ItemType.TankMain or ItemType.TankSecond or ItemType.TankSpecial or ItemType.TankAmmo
            ? Scaled(attack, 100 + EngineStars(command.user) * Math.Min(Round, AttackChargeRounds)) : attack;
    /// <summary>
    /// Stars only switch the loss on; their number does not deepen it.
    /// </summary>
    public static int ChassisDefense(int defense, Battler? actor) =>
        EngineStars(actor) != 0 ? Scaled(defense, 100 - 3 * Math.Min(Round, DefenseDropRounds)) : defense;

    public static float AmmoChance(Battler? actor)
    {
        int stars = actor is { battlerTeam: BattlerTeam.Player, tankStat: { } tank } ? Stars(tank.computer, BuffID.affix_tanxu) : 0;
        // One star gives 55 percent, ten or more give certainty.
        return stars == 0 ? 0 : Math.Min((stars * 5 + 50) / 100f, 1);
    }
    /// <summary>Rolls whether this shot is charged.</summary>
    public static void PrepareShot(BattleCommand command)
    {
        // Cleared before any return, so that a command used again does not keep an old charge.
        command.ammoChargePercent = 0;
        if (command.itemInstance is not { itemType: ItemType.TankMain, ammoNum: > 0 } gun) return;
        float chance = AmmoChance(command.user);
        if (chance > 0 && chance > Dice.Next()) command.ammoChargePercent = 2 * gun.ammoNum;
    }
    public static int AmmoDamage(int damage, BattleCommand? command)
    {
        if (damage < 1 || command is not { ammoChargePercent: not 0 }) return damage;
        BattleCombatText.Trigger(command.user, BuffID.affix_tanxu);
        return Scaled(damage, 100 + command.ammoChargePercent);
    }

    /// <summary>
    /// Multiplies as long so that a big value cannot overflow, caps the result, and cuts fractions
    /// off: 55 at 103 percent gives 56.
    /// </summary>
    static int Scaled(int value, int percent) => (int)Math.Min(int.MaxValue, (long)value * percent / 100);
}
