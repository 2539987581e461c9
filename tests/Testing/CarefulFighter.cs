using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>Fights as somebody does who wants to live: heals who is weak, and shoots at one enemy until he falls.</summary>
public sealed class CarefulFighter(Action? step = null) : Fighter(new Random(1), step)
{
    const float Weak = 0.5f, WeakBeforeABoss = 0.35f;
    const float Danger = 0.3f;
    const int FewShots = 3, LongestFight = 15;

    readonly HashSet<Battler> _helped = [];
    int _round = -1;

    protected override bool ChangesPlace() => false;

    protected override BattleCommand Choose(Battler unit)
    {
        Host.Frames(Player.ReadingTime);
        if (_round != BattleManager.instance.turnNum) _helped.Clear();
        _round = BattleManager.instance.turnNum;
        // The next blow is meant for him, and everybody sees it.
        if (unit.GetBuffNum(BuffID.foretold) != null) return BattleCommand.NewForFangyu(unit);
        return Heal(unit) ?? (IsHopeless ? BattleCommand.NewForEscape(unit) : Shoot(unit));
    }

    /// <summary>Nobody can be hurt, or the people will not stand another round. A boss lets nobody go.</summary>
    static bool IsHopeless => !BattleParam.isBoss && !BattleParam.banEscape
        && (BattleManager.instance.turnNum > LongestFight || SaveManager.GetSavePlayer()!.actors.Sum(member => member.hp) < Danger * SaveManager.GetSavePlayer()!.actors.Sum(member => member.GetHpMax()));

    BattleCommand? Heal(Battler unit)
    {
        var medicine = unit.GetBattleCommandPageItem(0, 99).page.FindAll(item => item.CheckCanUse(false) && DataUtil.itemDataDic[item.originId!].itemType == ItemType.HumanRecover);
        if (medicine.Count == 0) return null;
        var weak = BattleManager.instance.GetCommandTargetChoices(unit, AttackRange.SingleFriend)
            .Where(friend => friend.actorStat != null && friend.GetHp() > 0 && friend.GetHp() < (BattleParam.isBoss ? WeakBeforeABoss : Weak) * friend.GetHpMax() && !_helped.Contains(friend)).MinBy(friend => friend.GetHp());
        if (weak == null) return null;
        _helped.Add(weak);
        var best = medicine.MaxBy(item => DataUtil.itemDataDic[item.originId!].value)!;
        best.targets = [weak];
        return best;
    }

    static BattleCommand Shoot(Battler unit)
    {
        var usable = AttacksOf(unit);
        if (usable.Count == 0) return BattleCommand.NewForFangyu(unit);
        // The two quickest open the way for the others: one of them may miss.
        var friends = BattleManager.instance.battlers.Where(friend => friend.battlerTeam == BattlerTeam.Player && friend.GetHp() > 0 && AttacksOf(friend).Exists(BreaksShield));
        if (Shield != null && friends.OrderByDescending(friend => friend.speed).Take(2).Contains(unit)) usable = usable.FindAll(BreaksShield);
        var enemies = BattleManager.instance.GetCommandTargetChoices(unit, AttackRange.SingleEnemy).FindAll(enemy => enemy.GetHp() > 0);
        var attack = usable.MaxBy(attack => Force(unit, attack, enemies))!;
        // It can be used only now and then: too good for a rat.
        if (BattleParam.isBoss && attack.originType == BattleCommanType.TankWeapon) TeamBattleRemote.AttachWeaponSkill(attack, TeamBattleRemote.Barrage);
        if (enemies.Count > 0) attack.targets = attack.originRange is AttackRange.SingleEnemy ? [Target(enemies)] : Cover(attack, enemies);
        return attack;
    }

    static List<BattleCommand> AttacksOf(Battler unit) =>
        [.. unit.GetBattleCommandPageAtk(0, 99).page.Concat(BattleParam.isBoss || Shield != null ? Saved(unit) : OldShells(unit)).Where(attack => attack.CheckCanUse(false))];

    static bool BreaksShield(BattleCommand attack) => ElementOf(attack) == Shield;

    /// <summary>What it falls to stands over the enemy; nothing else gets through.</summary>
    static AttackProperty? Shield => WorldBossBattle.Mechanics is { Shield: > 0 } boss ? boss.Property
        : BattleManager.instance.battlers.Select(unit => unit.Get<WorldBossRemnant>()).FirstOrDefault(remnant => remnant is { Shield: > 0 })?.Weakness;

    static AttackProperty ElementOf(BattleCommand attack) => DataUtil.TryGetItemData(attack.itemInstance?.id ?? attack.originId ?? "", out var data) ? data.attackProperty : AttackProperty.Normal;

    /// <summary>He moves the marker until the area holds as many as it can.</summary>
    static List<Battler>? Cover(BattleCommand attack, List<Battler> enemies)
    {
        if (attack.originRange is not (AttackRange.SectorEnemy or AttackRange.CircleEnemy or AttackRange.ThroughEnemy)) return null;
        List<Battler> most = [];
        foreach (var aim in enemies)
        {
            List<Battler>? held = null;
            ActionUtil.GetRandomTargetsForBC(attack, units => held = units, aim);
            while (held == null) Host.Step();
            if (held.Count > most.Count) most = held;
        }
        VantorArenaPreview.CloseAreaSelection(attack.originRange);
        return most;
    }

    /// <summary>What costs gold each time. Whatever is thrown at the boss of the event does nothing to him.</summary>
    static IEnumerable<BattleCommand> Saved(Battler unit) => (WorldBossBattle.Active ? [] : unit.GetBattleCommandPageBattleItem(0, 99).page).Concat(unit.GetBattleCommandPageAmmo(0, 99).page);

    /// <summary>Those that the next boss doesn't fear only take the room of others.</summary>
    static IEnumerable<BattleCommand> OldShells(Battler unit) => Outfitter.Shell == null || Outfitter.MixesShells ? [] : unit.GetBattleCommandPageAmmo(0, 99).page.Where(shell => shell.originId != Outfitter.Shell);

    /// <summary>A boss calls new helpers for those that fall, so one or two of them may live; but not those who make him slippery, as people say.</summary>
    static Battler Target(List<Battler> enemies) => BattleParam.isBoss && enemies.Count <= FewShots && !enemies.Exists(enemy => enemy.GetBuffNum(BuffID.shuigui) != null) ? enemies.MaxBy(enemy => enemy.GetHpMax())! : enemies.MinBy(enemy => enemy.GetHp())!;

    /// <summary>Half of the defence comes off each shot, so many weak ones do little against armour. Townspeople tell what a bounty fears.</summary>
    static float Force(Battler unit, BattleCommand attack, List<Battler> enemies)
    {
        if (enemies.Count == 0 || !DataUtil.TryGetItemData(attack.itemInstance?.id ?? attack.originId ?? "", out var data)) return 0;
        int hit = attack.itemInstance is not { } weapon || data.itemType == ItemType.HumanBattle ? data.value
            : data.itemType == ItemType.TankAmmo ? HumanGear.ValueOf(unit.tankStat!.holes[0]!)
            : unit.tankStat == null ? unit.actorStat!.GetAtkByItem(data, weapon) : HumanGear.ValueOf(weapon);
        var element = DataUtil.GetDamageType(data.attackProperty);
        double weakness = 1 - enemies.Average(enemy => enemy.enemyConfig?.GetRes(element) ?? 0) / 512;
        return (float)(Math.Max(1, hit - enemies.Average(enemy => enemy.GetDef()) / 2) * weakness) * attack.originTimes * (attack.originRange == AttackRange.SingleEnemy ? 1 : Math.Min(enemies.Count, FewShots));
    }
}
