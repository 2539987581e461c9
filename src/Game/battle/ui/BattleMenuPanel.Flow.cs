/*
 * Walks the party through the command phase: one battler at a time gets the menu, an automatic
 * command or a command of its own will, until the phase can close. FlowNextCommand is the hub, and
 * the other paths come back to it through OnCommandGetTarget once a command is queued. Before each
 * return Expand may swap the queued command for several others, so Battle.NextCommandBattler is
 * asked only after the swap. A guest in remote sync mode neither expands commands nor ends the
 * phase.
 */
namespace Vantor;

/// <summary>From one member to the next, until the round can begin. Some commands stand for several others.</summary>
public sealed partial class BattleMenuPanel
{
    public void FlowNextCommand()
    {
        if (BattleManager.ViewerMode) return;
        // Two cases share this branch: nobody is left to command, or the next unit belongs to a
        // remote player. Either way this player's menu has nothing more to ask.
        if (Battle.NextCommandBattler() is not { } next || TeamBattleClient.IsRemoteControlled(next))
        {
            // Must precede RefreshTop, which compares each entry with this index; -1 matches none,
            // so the cursor and the red text both go.
            cursorIndex = -1;
            RefreshTop();
            BattleCommandPanel.instance.RefreshDefaultAtk(null);
            currentFlag?.Hide();
            currentFlag = null;
            if (TeamBattleClient.RemoteSyncMode) return;       // the host runs the round when it has all commands
            // Asked again because next is not assigned when the pattern fails. A unit found here
            // is a remote one, so its player is asked and the phase stays open.
            if (Battle.NextCommandBattler() is { } mates) { Battle.AskMate(mates); return; }
            Battle.EndCommandPhase();
            Battle.OnPlayerOkAllCommand();
            return;
        }
        if (Battle.AutoRestOfPhase || Battle.IsAiTakeover(next)) { Battle.AutoConfirm(next); return; }
        if (OwnWill(next) is not { } command) Active(next);
        else if (command.targets != null) Queue(next, command);
        else ActionUtil.GetRandomTargetsForBC(command, targets => { command.targets = targets; Queue(next, command); }, null);
    }

    /// <summary>
    /// Queues first and then goes on, so the flow calls itself through OnCommandGetTarget until a
    /// unit needs the menu or the party is done.
    /// </summary>
    void Queue(Battler unit, BattleCommand command)
    {
        Battle.OnNewBattleCommand(unit, command);
        OnCommandGetTarget(command, null);
    }

    /// <summary>A dog does not always do what it is told.</summary>
    static BattleCommand? OwnWill(Battler unit)
    {
        // Only an explicit false lets a unit act by itself. A missing config also counts as
        // operable, so such a unit gets the menu.
        if (DataUtil.GetActorConfigForBattle(unit.actorStat?.id)?.canOperate != false) return null;
        var command = unit.GetBuffNum(BuffID.saniao) != null && Dice.Next() < 0.1f ? BattleCommand.NewForIdel(unit, "正在撒尿！") : null;
        // Empty, not null: FlowNextCommand draws random targets for a null list, and an idle
        // command needs none.
        if (command != null) command.targets = [];
        // The command from GetAnshichuyaoBC wins over the idle one, which stays as fallback when
        // the buff or that command is missing. Null from both opens the menu after all.
        return (unit.GetBuffNum(BuffID.anshichiyao) != null ? unit.GetAnshichuyaoBC() : null) ?? command;
    }

    /// <summary>Nobody chooses any more.</summary>
    public void CloseMenus()
    {
        // Focus is cleared last, so whatever the two panels do to it while closing, none reads the
        // buttons afterwards.
        BattleCommandPanel.instance.Close();
        if (BattleTargetPanel.instance.Entity.Shown) BattleTargetPanel.instance.Leave();
        LeaveFocus();
    }

    /// <summary>The command has its targets and is queued.</summary>
    /// <param name="targetDefault">Whom the player pointed at.</param>
    public void OnCommandGetTarget(BattleCommand lastBC, Battler? targetDefault)
    {
        // A guest's command becomes several at the host.
        if (!TeamBattleClient.RemoteSyncMode) Expand(lastBC, targetDefault);
        FlowNextCommand();
    }

    /// <summary>Puts the commands in its place for which it stands.</summary>
    public static void Expand(BattleCommand lastBC, Battler? targetDefault)
    {
        // In an online match with controls enabled the throw stays a single command.
        bool isThrow = lastBC is { originType: BattleCommanType.HumanSkill, originId: "soldier_0003" } && !(VantorArenaPreview.InOnlineMatch && VantorArenaPreview.ControlsEnabled);
        if (isThrow) ThrowSeveral(lastBC);
        else if (lastBC.originType == BattleCommanType.TankComputer) FireTwoWeapons(lastBC.user, lastBC.originId, targetDefault);
    }

    /// <summary>The soldier's wild throw (乱投): one item after the other.</summary>
    static void ThrowSeveral(BattleCommand skill)
    {
        var user = skill.user;
        Battle.ClearBattlerCommand(user);
        BattleCommand? last = null;
        // Zero or negative originTimes still gives one throw, and 3 gives three. The loop ends
        // early as soon as no command can be made from the item.
        for (int i = 0; i < Math.Max(1, skill.originTimes) && BattleCommand.NewForHumanItem(user, skill.itemInstance) is { } throwing; i++)
        {
            throwing.targets = skill.targets;
            Battle.OnNewBattleCommand(user, throwing);
            last = throwing;
        }
        // Only the last throw carries the skill instance, so the skill is tied to one command and
        // not to each throw.
        if (last != null) { last.originSkillForUseTime = skill.skillInstance; return; }
        Log.Warning($"[TeamBattle] 乱投：造不出投掷指令（道具实例为空/投掷次数为 0）→ 本回合发呆 b={user.battlerName}");
        // The user's commands were cleared above, so without this the unit would be left with
        // none.
        Idle(user);
    }

    /// <summary>A computer fires the first two weapons together (二门齐射).</summary>
    static void FireTwoWeapons(Battler user, string? affixId, Battler? targetDefault)
    {
        Battle.ClearBattlerCommand(user);
        bool fires = false;
        // Another affix, or a user without a tank, gives no holes; the loop is then skipped and
        // the unit idles.
        var holes = affixId == "affix_ermenqishe" ? user.tankStat?.holes ?? [] : [];
        // Index comes before Where, so a weapon keeps its real hole number: with holes empty, A,
        // empty, B, C the pairs are 1 with A and 3 with B. Take counts before the use check, so an
        // unusable weapon still fills one of the two places.
        foreach (var (hole, weapon) in holes.Index().Where(hole => hole.Item != null).Take(2))
        {
            var shot = BattleCommand.NewForTankWeapon(user, weapon, hole);
            if (!shot.CheckCanUse(false)) continue;
            fires = true;
            if (!BattleRules.LocalArena) ActionUtil.GetRandomTargetsForBC(shot, targets => shot.targets = targets, targetDefault);
            else
            {
                // The unit pointed at is kept only if this weapon can reach it; otherwise the
                // first choice is taken, and with no choice the shot is queued with an empty
                // target list.
                var choices = Battle.GetCommandTargetChoices(user, shot.originRange);
                shot.arenaAim = targetDefault != null && choices.Contains(targetDefault) ? targetDefault : choices.FirstOrDefault();
                shot.targets = shot.arenaAim == null ? [] : [shot.arenaAim];
            }
            Battle.OnNewBattleCommand(user, shot);
        }
        if (fires) return;
        Log.Warning($"[TeamBattle] 二门齐射：5 个穴里**没有一门可用武器**（弹药耗尽/破坏）→ 本回合发呆 b={user.battlerName}");
        BattleMsgPanel.instance.OpenAuto("二门齐射：没有可用武器，本回合发呆", false, null, 1.5f, false);
        Idle(user);
    }

    static void Idle(Battler user) => Battle.OnNewBattleCommand(user, BattleCommand.NewForIdel(user, "在发呆"));
}
