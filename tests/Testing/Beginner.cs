using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>Shoots at whatever stands first. On foot he runs from names with a star, as the watchman says.</summary>
public sealed class Beginner() : Fighter(new Random(1))
{
    static IEnumerable<Battler> Enemies => BattleManager.instance.battlers.Where(unit => unit.battlerTeam == BattlerTeam.Enemy && unit.GetHp() > 0);

    protected override bool ChangesPlace() => false;

    protected override BattleCommand Choose(Battler unit)
    {
        Host.Frames(Player.ReadingTime);
        if (unit.tankStat == null && !BattleParam.banEscape && Enemies.Any(enemy => enemy.legendLevel > 0)) return BattleCommand.NewForEscape(unit);
        if (unit.GetBattleCommandPageAtk(0, 99).page.Find(attack => attack.CheckCanUse(false)) is not { } attack) return BattleCommand.NewForFangyu(unit);
        attack.targets = [Enemies.First()];
        return attack;
    }
}
