/*
 * Turns what a guest has chosen into commands in the host's battle. OnFrameCmd checks that the
 * order fits the open command window, RebuildRemoteCommand looks for the matching command among
 * those the host's copy of the unit offers, and TakeOrder enters it or lets the battle choose one.
 * OnFrameAct takes the smaller messages: tank changes, withdrawals, and the "auto" that follows
 * each upload. BattleManager holds the entries, and HasEntry keeps a second order for the same
 * unit out until the first is withdrawn.
 */
namespace Vantor;

/// <summary>The host makes commands of its own from what the mate has chosen, so reach, shots and ammunition are those of its own copy of the unit.</summary>
public static partial class TeamBattleRemote
{
    /// <summary>Skills that are used through a tank's weapon.</summary>
    public const string AimedShot = "vantor_0002", Barrage = "vantor_0003";

    /// <summary>
    /// Null unless the key names a unit that is remote-controlled and belongs to the current mate,
    /// so his messages cannot command any other unit.
    /// </summary>
    static Battler? MatesUnit(string who) =>
        BattleUnitId.LegacyFindByWho(who) is { } unit && TeamBattleClient.IsRemoteControlled(unit) && TeamBattleClient.OwnerOf(unit) == TeamBattleClient.MateAccount ? unit : null;

    public static void OnFrameAct(ActPayload act)
    {
        if (BattleManager.GetInstance() is not { } battle) return;
        switch (act.kind)
        {
            case "updown":
                // Must come first: it leaves the unit on foot when the named tank is broken or not
                // found. The test below then answers "7:hero@tank" with "7:hero@", the form on
                // which LeaveWreck acts.
                FollowUpdown(act.arg);
                // The tank is wrecked, and his game has not heard it.
                if (act.arg.Split('@') is [var who, not ""] && MatesUnit(who) is { tankStat: null }) TeamBattleClient.BroadcastCmdWindow("updown", who + "@");
                break;
            // Sent right after each command, so it normally finds an entry and does nothing. The
            // window key keeps a late one from choosing for the unit in the next window.
            case "auto" when !battle._roundExecuting && act.arg == WorldBossBreakBenefits.CommandWindowKey && MatesUnit(act.who) is { } unit && !battle.HasEntry(unit): TakeOrder(battle, unit, null); break;
            case "cmdcancel" when !battle._roundExecuting && MatesUnit(act.who) is { } unit: battle.ClearBattlerCommand(unit); break;
        }
    }

    public static void OnFrameCmd(CmdPayload order)
    {
        // An order from an earlier window is dropped, since its choice was made for another state
        // of the battle.
        if ((order.wbRound, order.wbPhase) != WorldBossBreakBenefits.CommandWindow) return;
        if (BattleManager.GetInstance() is not { _roundExecuting: false } battle || MatesUnit(order.who) is not { } unit || battle.HasEntry(unit)) return;
        var command = RebuildRemoteCommand(unit, order);
        // Targets are set before TakeOrder, which passes the first of them to Expand.
        if (command == null) Log.Warning($"[TeamBattle] 远程指令重建失败（type={order.type} id={order.id} who={order.who}）→ 退回自动出招");
        else command.targets = ResolveWhoList(order.targets);
        TakeOrder(battle, unit, command);
    }

    /// <param name="command">None to choose one.</param>
    static void TakeOrder(BattleManager battle, Battler unit, BattleCommand? command)
    {
        if (command == null) battle.AutoConfirm(unit, driveFlow: false);
        else
        {
            battle.OnNewBattleCommand(unit, command);
            BattleMenuPanel.Expand(command, command.targets?.FirstOrDefault());
        }
        // Whoever still chooses here is not disturbed.
        if (battle.FirstPlayerBattlerThatNoCommand(false) == null) BattleMenuPanel.instance.FlowNextCommand();
    }

    /// <summary>
    /// Null means that nothing here matches the order, and OnFrameCmd then has a command chosen
    /// automatically.
    /// </summary>
    public static BattleCommand? RebuildRemoteCommand(Battler unit, CmdPayload order)
    {
        switch ((BattleCommanType)order.type)
        {
            case BattleCommanType.Fangyu: return BattleCommand.NewForFangyu(unit);
            case BattleCommanType.Yanhu: return BattleCommand.NewForYanhu(unit);
            case BattleCommanType.Escape: return BattleCommand.NewForEscape(unit);
            case BattleCommanType.Idel: return BattleCommand.NewForIdel(unit, order.text != "" ? order.text : "在观望");
            // The mate's bag is at his place.
            case BattleCommanType.HumanItem: return order.id == "" ? null : BattleCommand.NewForHumanItem(unit, ItemOf(order.id, order));
            case BattleCommanType.HumanWeapon or BattleCommanType.TankComputer: return Like(unit.GetBattleCommandPageAtk(0, 99).page);
            case BattleCommanType.TankAmmo: return Like(unit.GetBattleCommandPageAmmo(0, 99).page);
            case BattleCommanType.HumanSkill:
                var skill = Like(unit.GetBattleCommandPageSkill(0, 99).page);
                if (skill is { itemInstance: null } && order.itemId != "") skill.itemInstance = ItemOf(order.itemId, order);
                if (skill is { originId: "soldier_0003" }) skill.originTimes = DataUtil.soldier_0003(skill.skillInstance!);
                return skill;
            case BattleCommanType.TankWeapon:
                var shot = Like(unit.GetBattleCommandPageTankWeapon(0, 99).page);
                // A plain shot needs no skill. If the wanted skill cannot be attached, the whole
                // order fails instead of becoming a plain shot.
                return shot == null || order.skillId == "" || AttachWeaponSkill(shot, order.skillId) ? shot : null;
            default: return null;
        }

        BattleCommand? Like(List<BattleCommand> page)
        {
            // The same id can sit in several holes: with two alike in holes 0 and 2, an order for
            // hole 2 gets the second. The upload raises negative holes to 0, so when no hole
            // matches, the first with the id is taken.
            var alike = page.FindAll(command => OriginIdOf(command) == order.id);
            return alike.Find(command => command.holeIndex == order.hole) ?? alike.FirstOrDefault();
        }
    }

    /// <summary>His units share a stack, as one's own do: a single bottle is thrown once.</summary>
    static ItemInstance ItemOf(string id, CmdPayload order) =>
        BattleManager.instance.commandingBattlers.Where(entry => TeamBattleClient.IsRemoteControlled(entry.unit)).SelectMany(entry => entry.commands)
            .FirstOrDefault(command => command?.itemInstance?.id == id)?.itemInstance
        ?? new(id, Math.Max(1, order.num), false, 0, 0) { itemType = (ItemType)order.itemType, affixId = order.affixId, affixStar = order.affixStar };

    /// <summary>False when the unit cannot do it now.</summary>
    public static bool AttachWeaponSkill(BattleCommand command, string skillId)
    {
        // Every check comes before the first change to the command, so a false result leaves it as
        // it was.
        if (skillId is not (AimedShot or Barrage) || command is not { user: { tankStat: not null, actorStat: { } member } user, itemInstance: { } weapon }) return false;
        if (member.skills.Find(known => known.id == skillId) is not { } skill || !BattleCommand.NewForSkill(user, skill).CheckCanUse(false)) return false;
        if (!DataUtil.TryGetItemData(weapon.id, out var data)) return false;
        int shots = data.GetAttackTimes(weapon, out command.doubleAffixTriggered);
        (command.skillInstance, command.originTimesMod, command.originRange) = (skill, shots, data.attackRange);
        // Only a barrage multiplies the shots: with 3 shots and a factor of 2, originTimes is 6
        // while originTimesMod stays 3.
        command.originTimes = shots * (skillId == Barrage ? DataUtil.vantor_0003(skill) : 1);
        return true;
    }
}
