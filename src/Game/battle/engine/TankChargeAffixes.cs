namespace Vantor;

/// <summary>Affixes that charge a tank: on engines (蓄力) its weapons grow stronger round by round, on computers (弹序) its last shells do.</summary>
public static class TankChargeAffixes
{
    public const int AttackChargeRounds = 3, DefenseDropRounds = 10;

    public static int Round => BattleManager.GetInstance() is { } battle ? Math.Max(0, battle.turnNum) : 0;

    /// <summary>The part works and has the affix.</summary>
    public static bool Equipped(ItemInstance? item, string affix) => item is { affixStar: > 0 } && item.affixId == affix && item.tankSituation != TankEquipSituation.Broken;
    [NotBuilt] public static int EngineStars(Battler? actor) => 0;
    [NotBuilt] public static int WeaponAttack(int attack, BattleCommand? command) => attack;
    [NotBuilt] public static int ChassisDefense(int defense, Battler? actor) => defense;

    [NotBuilt] public static float AmmoChance(Battler? actor) => 0;
    /// <summary>Rolls whether this shot is charged.</summary>
    [NotBuilt] public static void PrepareShot(BattleCommand command) => command.ammoChargePercent = 0;
    [NotBuilt] public static int AmmoDamage(int damage, BattleCommand? command) => damage;
}
