using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>Fights a battle for the player: chooses commands by chance, and confirms what waits for a press.</summary>
/// <param name="step">Runs a frame, when others play along.</param>
public class Fighter(Random choice, Action? step = null)
{
    const int LongestBattle = 60 * 60 * 60, LongestFight = 50;

    /// <summary>Runs until the world is back. Gives the frames that it took; 0 when the battle was refused, as some are outside their region.</summary>
    public int Fight(Entity group) => GameManager.instance.OnBattleForEnemyGroup(group) ? Finish() : 0;

    /// <summary>Fights on in a battle that has begun. Gives the frames that it took.</summary>
    public int Finish()
    {
        for (int frame = 0; frame < LongestBattle; frame++)
        {
            Step();
            if (BattleManager.GetInstance() is { } battle && BattleMsgPanel.GetInstance() is { } message && !battle._battleEndStarted) Act(battle, message);
            else if (!GameManager.instance.BattleSceneBusy())
            {
                // The world boss's end is shown at once, and is no part of the battle.
                if (!GameManager.instance.isPause || WorldBossSettlementView.instance.Entity.Shown) return frame;
                // The doctor talks while he works, and somebody new may need a name.
                TestGame.Tap(GetnamePanel.instance.Entity.Shown ? Key.Y : Key.A, frames: 5);
            }
        }
        throw new TimeoutException($"the battle against {BattleParam.enemyGroupPrefab?.Name} does not end: round {BattleManager.instance?.turnNum}, {string.Join(" / ", BattleMsgPanel.instance?.msgList ?? [])}; {Player.State}");
    }

    protected void Step() { if (step != null) step(); else Host.Step(); }

    void Act(BattleManager battle, BattleMsgPanel message)
    {
        // In a frame, as by a key: what asks the server then goes on in frames, and not beside them.
        if (message.NeedTipNow && !message.IsAnimatingNow) { Host.Post(message.PressEnter); return; }
        if (BattleMenuPanel.instance is not { battler: { } unit } menu || !menu.HasFocus || !menu.Entity.Shown) return;
        menu.activeUI = null;
        // Who has nothing to shoot with gets off; others change places now and then.
        if (unit.tankStat != null && (ChangesPlace() || !unit.GetBattleCommandPageAtk(0, 99).page.Exists(command => command.CheckCanUse(false)))) unit.OnChangeUpdown(null);
        var command = Choose(unit);
        if (command.targets == null && command.originType is not (BattleCommanType.Fangyu or BattleCommanType.Yanhu or BattleCommanType.Escape))
        {
            var targets = battle.GetCommandTargetChoices(unit, command.originRange);
            command.targets = targets.Count == 0 ? [] : command.originRange is AttackRange.AllEnemy or AttackRange.AllFriend ? targets
                // Some bosses call new guards for each that falls.
                : [battle.turnNum > LongestFight ? targets.MaxBy(target => target.GetExternalHp())! : targets[choice.Next(targets.Count)]];
        }
        Host.Post(() =>
        {
            battle.OnNewBattleCommand(unit, command);
            menu.OnCommandGetTarget(command, command.targets?.FirstOrDefault());
        });
    }

    protected virtual bool ChangesPlace() => choice.Next(50) == 0;

    protected virtual BattleCommand Choose(Battler unit)
    {
        var attacks = unit.GetBattleCommandPageAtk(0, 99).page;
        var all = choice.Next(10) switch
        {
            0 => unit.GetBattleCommandPageSkill(0, 99).page.FindAll(skill => skill.secondMenuType == BattleCommandSecondMenuType.None),
            1 => unit.tankStat == null ? unit.GetBattleCommandPageItem(0, 99).page : unit.GetBattleCommandPageAmmo(0, 99).page,
            2 => unit.GetBattleCommandPageOthers(0, 9).page,
            // Some enemies cannot be hurt with what one carries.
            3 when choice.Next(4) == 0 || BattleManager.instance.turnNum > LongestFight => [BattleCommand.NewForEscape(unit)],
            _ => attacks,
        };
        var usable = all.FindAll(command => command.CheckCanUse(false));
        return usable.Count > 0 ? usable[choice.Next(usable.Count)] : BattleCommand.NewForFangyu(unit);
    }
}
