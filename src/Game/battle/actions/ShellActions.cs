namespace Vantor;

/// <summary>Special shells of the main gun. An attack uses up one, however many shots it fires.</summary>
public abstract class ShellAction : TankAction
{
    protected override float Recoil => 0.2f;
    protected override bool AimsAtFeet => false;
    // The battle has looked for a gun and a shell already.
    protected override string? Refusal(BattleCommand command) => null;

    public override void Excute(BattleCommand bc, Action onActionFinish)
    {
        if (!bc.arenaReplay)
        {
            if (!TryConsumeShell(bc, out var tank)) { onActionFinish(); return; }
            TeamBattleClient.BroadcastShellCost(bc.user, tank, bc.itemInstance!.id, bc.holeIndex);
        }
        OnExcute(bc, onActionFinish);
    }

    /// <summary>From the unit's own tank, whoever it belongs to. False when the tank does not hold that very stack.</summary>
    public static bool TryConsumeShell(BattleCommand command, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out TankStat? tank)
    {
        tank = command.user?.tankStat;
        if (tank == null || command.itemInstance is not { num: >= 1 } shell || !tank.ammos.Contains(shell)) return false;
        // In a ranked match the server tells what is left by the place in the list.
        if (--shell.num == 0 && !BattleRules.LocalArena) tank.ammos.Remove(shell);
        return true;
    }
}

/// <summary>Explodes among the targets (榴弹).</summary>
public class Action_liudan : ShellAction
{
    protected override bool DrawsFirstOfShot => true;
}

/// <summary>Burns or freezes besides.</summary>
public sealed class Action_OriginalShell : Action_liudan
{
    public string statusBuff = "";

    protected override void Struck(Battler target, DamageInput hit) => Effects.AddStatus(hit, statusBuff == BuffID.bingdong ? BuffID.bingdong : BuffID.ranshao, null);
}

/// <summary>Iron (铁弹): staggers a machine that has been struck before.</summary>
public class Action_tiedan : ShellAction
{
    protected override Entity? HitEffect => null;

    protected override void Struck(Battler target, DamageInput hit)
    {
        if (!hit.isMiss && target.GetBuffNum(BuffID.tiedanFlag) is { } mark && Dice.Next() < 1 - 0.1f * mark.turnLeft) hit.defer.AddBuff(BuffID.zhongtiedan, 1);
    }
}

/// <summary>Steel (钢弹): lowers the defence against later hits.</summary>
public sealed class Action_gangdan : ShellAction
{
    protected override Entity? HitEffect => null;
    protected override void Struck(Battler target, DamageInput hit) { if (!hit.isMiss) target.AddBuffWithIntensity(BuffID.zhongGangdan, 1, 1); }
}

/// <summary>Puts creatures to sleep (催眠弹) and harms nobody.</summary>
public sealed class Action_cuimiandan : ShellAction
{
    protected override bool DrawsFirstOfShot => true;
    protected override bool DealsDamage => false;

    protected override IEnumerable<Wait> HandleDamage()
    {
        foreach (var (index, (target, hit)) in templist.Index())
        {
            if (hit.isMiss || target.GetHp() < 1 || target is not { battlerTeam: BattlerTeam.Enemy, enemyConfig.battlerType: BattlerType.Creature }) continue;
            target.AddBuffWithIntensity(BuffID.sleep, 1, 1);
            target.AddBuffWithIntensity(BuffID.beituxi, 1, 1);
            yield return BattleMsgPanel.Line(target.GetBattlerName() + "睡着了！", clear: index > 0);
            yield return Wait.Seconds(0.2f);
        }
    }
}
