/*
 * Carries out one chosen command of a party member. HandleActionPlayer checks that the command may
 * still run, tells the team-mates, charges a skill use and branches by originType to a weapon,
 * skill, item, message or escape. A branch has to lead on to OnFinishOneCommand, through
 * FinishCommand, a message's callback or the callback given to the action, or the round stands
 * still. An escape that succeeds ends the battle instead. Affixes that a weapon lends are held
 * from just before its action until that callback.
 */
namespace Vantor;

/// <summary>What each kind of party command does, and escapes.</summary>
public sealed partial class BattleManager
{
    /// <summary>Ends with <see cref="OnFinishOneCommand"/>.</summary>
    public void HandleActionPlayer(BattleCommand? battleCommand)
    {
        if (battleCommand?.user is not { } user)
        {
            Log.Warning("[Battle] HandleActionPlayer 收到空指令/空使用者 → 直接收尾这条指令（不让流转停在这里）" + (battleCommand == null ? " (bc=null)" : $" (user=null, id={battleCommand.originId})"));
            FinishCommand();
            return;
        }
        // The pattern matches only when Refusal returns a value; null goes on. The check stands
        // before Announce and UseUp, so a refused command is not told to mates and costs no use.
        if (Refusal(battleCommand) is var (text, clear))
        {
            if (text == "") FinishCommand(); else EndWith(text, clear);
            return;
        }
        Announce(battleCommand);
        // The skill that caused the command pays here. A tank weapon's own skillInstance pays
        // later, in UseTankWeapon, once the weapon has proved usable.
        if (battleCommand.originSkillForUseTime is { } cause) UseUp(user, cause);
        BuffUtil.affix_xietong(battleCommand);

        switch (battleCommand.originType)
        {
            case BattleCommanType.HumanWeapon: UseHandWeapon(battleCommand); break;
            case BattleCommanType.TankWeapon: UseTankWeapon(battleCommand); break;
            case BattleCommanType.TankAmmo: UseShell(battleCommand); break;
            case BattleCommanType.HumanSkill:
                // The result is not checked: without a config the template is null, and
                // ExecActionOrFinish gets the originId in its text. Items go the same way.
                DataUtil.TryGetSkillConfig(battleCommand.originId, out var skill);
                ExecActionOrFinish(skill?.Entity, battleCommand, null, "人类技能 originId=" + battleCommand.originId);
                break;
            case BattleCommanType.HumanItem:
                DataUtil.TryGetItemData(battleCommand.originId, out var item);
                ExecActionOrFinish(item?.Entity, battleCommand, null, "人类道具 originId=" + battleCommand.originId);
                break;
            case BattleCommanType.Fangyu: EndWith(user.GetPersonName() + "在防御"); break;
            case BattleCommanType.Yanhu: EndWith(user.GetPersonName() + "在掩护"); break;
            case BattleCommanType.Idel: EndWith($"{user.GetPersonName()} {battleCommand.bcText}"); break;
            case BattleCommanType.Escape:
                AudioSEManager.GetInstance()?.OnEscape();
                // EndWith would finish the command when the message closes; here TryEscape must
                // first decide between a finished command and a finished battle.
                BattleMsgPanel.instance.Open(user.GetPersonName() + "逃跑了...", true, () => TryEscape(user), false);
                break;
            default:
                Log.Warning($"[Battle] 没有对应执行分支的指令类型 originType={battleCommand.originType} id={battleCommand.originId} user={user.battlerName} → 跳过演出直接收尾（否则整回合永不结算）");
                FinishCommand();
                break;
        }
    }

    void FinishCommand() => StartRoutine(OnFinishOneCommand());
    void EndWith(string text, bool clear = true) => BattleMsgPanel.instance.Open(text, clear, FinishCommand, false);

    /// <summary>What may have changed since the command was chosen. An empty text refuses in silence.</summary>
    static (string text, bool clear)? Refusal(BattleCommand command)
    {
        // && binds tighter than ||: tank weapons and shells need the tank in any case, a human
        // skill only when its type is Tank.
        bool needsTank = command.originType is BattleCommanType.TankWeapon or BattleCommanType.TankAmmo
            || command.originType == BattleCommanType.HumanSkill && command.skillInstance?.type == SkillType.Tank;
        // Outside the local arena this case passes, and UseTankWeapon or UseShell then ends the
        // command without a message.
        if (BattleRules.LocalArena && needsTank && command.user.tankStat == null) return ("战车无法行动，请在下回合选择步战指令。", true);
        if (command is { originType: BattleCommanType.HumanItem, originId: "qiangtiyao" } && !Action_Qiangtiyao.CanUse(command)) return ("", true);
        // A skill can be endless, which is written as -1.
        if (command is { originType: BattleCommanType.TankWeapon, skillInstance.useTimesLeft: 0 or < -1 }) return ("特技次数耗尽，无法使用", false);
        // Null lets the command run. A tank weapon without a skillInstance gets here too, since
        // the pattern above needs one to match.
        return null;
    }

    /// <summary>Tells the team-mates. Targets that the action chooses itself follow with its first hit.</summary>
    static void Announce(BattleCommand command)
    {
        var id = command.itemInstance?.id ?? command.originId;
        // Items are searched before skills. Neither may hold the id, so the template can stay
        // null.
        var template = DataUtil.itemDataDic.GetValueOrDefault(id ?? "")?.Entity
            ?? (command.skillInstance != null ? DataUtil.skillConfigDic.GetValueOrDefault(command.skillInstance.id)?.Entity : null);
        var action = ActionName(template);
        // Stands before the broadcasts, which send originTimes, so mates get the count as this
        // step leaves it.
        ActionUtil.FixOriginTimesByAmmoNum(command);

        var kind = command.originType.ToString();
        // Range Self counts as known even with an empty target list, so it is sent at once.
        if (command.targets is { Count: > 0 } || command.originRange == AttackRange.Self)
            TeamBattleClient.BroadcastAct(command.user, kind, id ?? "", command.targets, command.originTimes, command.holeIndex, action);
        else TeamBattleClient.BeginDeferredPlayerAct(command.user, kind, id ?? "", command.originTimes, command.holeIndex, action, command);
    }

    /// <summary>
    /// Takes one use and sends what is left: 3 becomes 2, while a negative count stays and sends
    /// nothing. Call it with a count above 0, because 0 would become -1, which reads as endless.
    /// </summary>
    public static void UseUp(Battler user, SkillInstance skill)
    {
        if (skill.useTimesLeft < 0) return;
        skill.useTimesLeft--;
        TeamBattleClient.BroadcastCost(user, "Skill", skill.id, skill.useTimesLeft, 0);
    }

    // ---- Weapons give their affixes for the length of the action ----
    void UseHandWeapon(BattleCommand command)
    {
        // A bare hand and a weapon without config both end up with playerEmptyAction and lend no
        // affix.
        if (command.itemInstance is not { } weapon || !DataUtil.TryGetItemData(weapon.id, out var data))
        {
            ExecActionOrFinish(playerEmptyAction, command, null, "空手/缺配置 originId=" + command.originId);
            return;
        }
        // Two affixes may be lent: the weapon's own, as strong as its stars, and the one from its
        // config at strength 1.
        ExecActionOrFinish(data.Entity, command, Lend(command.user, (weapon.affixId, weapon.affixStar), (data.weaponAffixId, 1)), "人类武器");
    }

    void UseTankWeapon(BattleCommand command)
    {
        var user = command.user;
        if (user.tankStat == null || command.itemInstance is not { } weapon) { FinishCommand(); return; }
        if (weapon.tankSituation == TankEquipSituation.Broken) { EndWith(StringUtil.GetNameById(weapon.id) + "被破坏，无法使用！"); return; }
        // Just 0 counts as empty; a negative ammoNum passes.
        if (weapon.ammoNum == 0) { EndWith(StringUtil.GetNameById(weapon.id) + "没有弹药，无法使用！"); return; }
        if (!DataUtil.TryGetItemData(weapon.id, out var data))
        {
            // The weapon's own affix is lent even without a template, so the callback from Lend
            // must still run to take it back.
            ExecActionOrFinish(null, command, Lend(user, (weapon.affixId, weapon.affixStar)), "战车武器(缺配置 originId=" + command.originId + ")");
            return;
        }
        if (command.skillInstance is { } skill)
        {
            // Runs before UseUp, while this use is still in useTimesLeft.
            BuffUtil.vantor_0002(command);
            UseUp(user, skill);
        }
        ExecActionOrFinish(data.Entity, command, Lend(user, (weapon.affixId, weapon.affixStar), (data.weaponAffixId, 1)), "战车武器");
    }

    void UseShell(BattleCommand command)
    {
        var user = command.user;
        if (user.tankStat is not { } tank) { FinishCommand(); return; }
        // The first hole is taken as the main gun. A tank without holes and a broken gun fail the
        // same pattern and give the same message.
        if (tank.holes.FirstOrDefault() is not { tankSituation: not TankEquipSituation.Broken } cannon) { EndWith("主炮破坏，不能使用炮弹！"); return; }
        // Shells that break shadows have an affix of their own, as strong as the gun has stars.
        (string?, int) cannonAffix = BattleTuning.IsPoyingAmmo(command.originId) ? (BuffID.affix_poying, Math.Clamp(cannon.affixStar, 0, 10)) : (cannon.affixId, cannon.affixStar);
        DataUtil.TryGetItemData(command.originId, out var shell);
        ExecActionOrFinish(shell?.Entity, command, Lend(user, cannonAffix, (shell?.weaponAffixId, 1)), shell != null ? "战车弹药" : "战车弹药(缺配置 originId=" + command.originId + ")");
    }

    /// <summary>Adds the affixes; the callback takes them away and ends the command.</summary>
    Action Lend(Battler user, params ReadOnlySpan<(string? id, int strength)> affixes)
    {
        // Remembers just the ids added here, so blank ones are neither added nor removed.
        List<string> lent = [];
        foreach (var (id, strength) in affixes)
        {
            if (string.IsNullOrEmpty(id)) continue;
            user.AddBuffWithIntensity(id, 1, strength);
            lent.Add(id);
        }
        // The buffs go before FinishCommand, so the next command does not start with them.
        return () => { lent.ForEach(user.RemoveBuff); FinishCommand(); };
    }

    // ---- Escapes ----
    void TryEscape(Battler user)
    {
        // A ban skips the roll. Otherwise three enemies still to act give a rate of 0.7, and a
        // roll below it succeeds; enemies with the beituxi buff do not lower the rate.
        if (!BattleParam.banEscape && Dice.Next() < GetRunawayRate())
        {
            // Nothing may happen to the party any more.
            _settleStarted = true;
            // FinishCommand is left out on purpose of the flow: OnBattleEnd takes over, and
            // _settleStarted, set before the wait, keeps a round tail from starting in between.
            WaitCommon(0.1f, () => OnBattleEnd(true, false));
            return;
        }
        TeamBattleClient.BroadcastAct(user, "EscapeFail", "");
        EndWith($"但{user.GetPersonName()}被怪物包围了！", clear: false);
    }

    /// <summary>The chance that an escape succeeds: a tenth less for each enemy that has not acted yet in the round.</summary>
    public float GetRunawayRate() =>
        1 - 0.1f * commandingBattlers.Count(entry => entry.unit.battlerTeam == BattlerTeam.Enemy && entry.unit.GetBuffNum(BuffID.beituxi) == null);
    /// <summary>An enemy runs away; the battle treats it like a fallen one.</summary>
    public void OnEnemyEscape(Battler user, Action? onFinish)
    {
        // Mates hear of the flight before the unit goes down the path of the fallen, which also
        // calls onFinish.
        TeamBattleClient.BroadcastAct(user, "Escape", "");
        AfterHandleDeadAnim([user], onFinish);
    }
}
