/*
 * Replays a round's events in order, then writes the confirmed unit states over whatever the
 * replay left behind. PlayRound runs ReplayRoundEvents as a nested routine, calls ApplyRoundState,
 * and then either finishes the match by the frame's outcome or loads the next round.
 * ReplayRoundEvents draws an action through ReplayArenaAction, as a whole or shot by shot as
 * ReplayShots divides it, and its consequences through ReplayArenaEvent. Hit points and armour are
 * set from the events, not computed by fighting again.
 */
using System.Text.Json.Nodes;

namespace Vantor;

/// <summary>
/// Shows a resolved round, then gives every unit the state that the server has confirmed. So whatever fails in between, both sides go on from the same.
/// </summary>
public sealed partial class VantorArenaPreview
{
    /// <summary>
    /// Real seconds that ReplayArenaAction waits for an attack to report its end.
    /// </summary>
    const float LongestAction = 8;

    IEnumerable<Wait> PlayRound(BattleManager battle, RoundFrame frame)
    {
        // The request that has brought the round must be over when the next one is asked for, also when there is nothing to show.
        yield return Wait.Frame;
        // A step that fails ends only what is inside it.
        yield return Wait.Done(next => battle.StartRoutine(ReplayRoundEvents(battle, frame), onEnd: next));
        // Repeated here because a replay that failed midway does not reach the same call in
        // ReplayArenaAction.
        battle.EndArenaReplayAction();
        playingFrame = false;
        // Many frames have passed during the replay, so the frame is checked against the match
        // again before its state is written.
        if (!IsStill(frame.id!, battle)) yield break;
        try { ApplyRoundState(battle, frame); }
        catch (Exception error)
        {
            Log.Warning("[ArenaOnline] 回合已确认，画面同步失败：" + error);
            // With an outcome the match can still be finished below, as that needs no unit state.
            // Without one, the next round would start from units that differ from the confirmed
            // ones, so the battle is left.
            if (string.IsNullOrEmpty(frame.outcome))
            {
                Leave(battle, isAlive: true, isWin: false);
                HotfixBridge.Tip("回合已确认，重新进入竞技场可继续本场。");
                yield break;
            }
        }
        if (!string.IsNullOrEmpty(frame.outcome)) { FinishOnline(battle, frame.outcome, frame.score, frame.delta); yield break; }
        // The frame carries the turn just shown: after turn 3 the battle stands at 4 when the next
        // round is loaded.
        battle.turnNum = frame.turn + 1;
        LoadRound(battle, null);
    }

    static IEnumerable<Wait> ReplayRoundEvents(BattleManager battle, RoundFrame frame)
    {
        var events = frame.events ?? [];
        BattleEvent action = default;
        Dictionary<int, List<string>> shots = [];
        bool hasPlayedShot = false;
        for (int i = 0; i < events.Count; i++)
        {
            var entry = events[i];
            if (entry.kind == BattleEventKind.Act)
            {
                (action, hasPlayedShot, shots) = (entry, false, ReplayShots(events, i));
                // Nothing is drawn yet: each shot waits until the loop reaches the event whose
                // index is its key.
                if (shots.Count > 0) continue;
                // Aims the visual at the first unit really hit or missed. Without such an event
                // the default entry has no toUnit, and the action's own target is used.
                var impact = ActionAfter(events, i).FirstOrDefault(later => IsActionImpact(later.Event, entry));
                yield return Wait.For(ReplayArenaAction(battle, entry, impact.Event.toUnit ?? entry.toUnit, null, false));
                continue;
            }
            if (shots.TryGetValue(i, out var keys))
            {
                // Targets that have fallen or cannot be found are dropped. A shot with none left
                // is not drawn, but its event is still replayed below.
                var hit = keys.Select(BattleUnitId.Lookup).OfType<Battler>().Where(unit => Stands(battle, unit)).ToList();
                if (hit.Count > 0)
                {
                    yield return Wait.For(ReplayArenaAction(battle, action, keys[0], hit, hasPlayedShot));
                    // Set only after a shot had a standing target, so skipped shots do not turn
                    // the first visible one into a follow-up.
                    hasPlayedShot = true;
                }
            }
            yield return Wait.For(ReplayArenaEvent(battle, entry));
        }
    }

    /// <summary>
    /// Hit points alone do not suffice: ApplyRoundState takes fallen units out of the battle's
    /// list, and a key may still lead to one.
    /// </summary>
    static bool Stands(BattleManager battle, Battler unit) => unit.GetHp() > 0 && battle.battlers.Contains(unit);

    /// <summary>
    /// Yields what follows an action up to the next Act, with indices that count in the whole list.
    /// With acts at 0 and 4, action 0 gets the entries 1 to 3.
    /// </summary>
    static IEnumerable<(int Index, BattleEvent Event)> ActionAfter(List<BattleEvent> events, int action) =>
        events.Index().Skip(action + 1).TakeWhile(entry => entry.Item.kind != BattleEventKind.Act);

    /// <summary>
    /// The pattern ends before the first &amp;&amp;, so attacker and target are tested for Damage
    /// and Miss alike.
    /// </summary>
    public static bool IsActionImpact(BattleEvent entry, BattleEvent action) =>
        entry.kind is BattleEventKind.Damage or BattleEventKind.Miss && entry.fromUnit == action.fromUnit && !string.IsNullOrEmpty(entry.toUnit);

    /// <summary>Whom each shot of an action hits, by the event at which it is shown. Empty when the action is shown as a whole.</summary>
    public static Dictionary<int, List<string>> ReplayShots(List<BattleEvent> events, int actionIndex)
    {
        var action = events[actionIndex];
        // Only weapons and tank ammunition are divided into shots.
        if (string.IsNullOrEmpty(action.actionId) || (BattleCommanType)action.actionKind is not (BattleCommanType.HumanWeapon or BattleCommanType.TankWeapon or BattleCommanType.TankAmmo)) return [];
        var following = ActionAfter(events, actionIndex).ToArray();
        // Recorded shots take precedence; the guess from impacts further down is made only when
        // there are none.
        var recorded = following.Where(entry => entry.Event.kind == BattleEventKind.Shot && entry.Event.fromUnit == action.fromUnit && entry.Event.shotTargets is { Count: > 0 })
            .ToDictionary(entry => entry.Index, entry => entry.Event.shotTargets!);
        if (recorded.Count > 0) return recorded;

        // The weapon went on to another target after a kill.
        var impacts = Array.FindAll(following, entry => IsActionImpact(entry.Event, action));
        // A weapon that reaches several enemies changes target without a kill, so only
        // single-target weapons allow the conclusion below.
        if (impacts.Length < 2 || !DataUtil.TryGetItemData(action.actionId, out var data) || data.attackRange != AttackRange.SingleEnemy) return [];
        // Looks for a killing hit directly followed by an impact on somebody else. A left with 12,
        // A left with 0, then B: the second pair matches, and all three impacts become shots of
        // their own.
        bool movesOn = impacts.Zip(impacts.Skip(1)).Any(pair => pair.First.Event is { kind: BattleEventKind.Damage, hpAfter: 0 } && pair.First.Event.toUnit != pair.Second.Event.toUnit);
        return movesOn ? impacts.ToDictionary(entry => entry.Index, entry => new List<string> { entry.Event.toUnit! }) : [];
    }

    /// <param name="targets">Of one shot; none for the whole action.</param>
    /// <param name="followUp">An earlier shot of the action has been shown.</param>
    static IEnumerable<Wait> ReplayArenaAction(BattleManager battle, BattleEvent action, string? targetKey, List<Battler>? targets, bool followUp)
    {
        if (BattleUnitId.Lookup(action.fromUnit) is not { } actor || !Stands(battle, actor)) yield break;
        if (ControlsEnabled && (BattleCommanType)action.actionKind == BattleCommanType.HumanSkill)
        {
            BattleMsgPanel.instance.OpenAuto($"{actor.GetBattlerName()} 使用了「{StringUtil.GetNameById(action.actionId)}」！", true, null, 0.65f, false);
            yield return Wait.RealSeconds(0.25f);
            yield break;
        }
        bool isDone = false;
        // A shot count of 1 goes with the targets of one shot, null with the whole action. On
        // false there is no callback to wait for.
        if (!battle.ReplayActionVisual(actor, action.actionKind, action.actionId, BattleUnitId.Lookup(targetKey), () => isDone = true, targets, targets == null ? null : 1, followUp)) yield break;
        double since = GameTime.Real;
        // An attack may wait for its message line, so messages are pressed on here; otherwise it
        // could stand still until the limit.
        while (!isDone && GameTime.Real - since < LongestAction)
        {
            AdvanceMessages();
            yield return Wait.Frame;
        }
        battle.EndArenaReplayAction();
        if (isDone) yield break;
        // A timeout is no failure: the routine ends normally and the caller goes on to show the
        // hits.
        BattleMsgPanel.instance.Close();
        Log.Warning("[ArenaOnline] 攻击演出超时，继续同步已确认的命中。");
    }

    static IEnumerable<Wait> ReplayArenaEvent(BattleManager battle, BattleEvent entry)
    {
        var (actor, target) = (BattleUnitId.Lookup(entry.fromUnit), BattleUnitId.Lookup(entry.toUnit));
        // These events concern the acting unit, so they are handled before the check that drops
        // events without a target in battle.
        switch (entry.kind)
        {
            case BattleEventKind.Buff when entry.note is VantorArenaControls.MountEvent or VantorArenaControls.EjectionEvent:
                if (!ControlsEnabled || actor == null) yield break;
                bool isThrownOut = entry.note == VantorArenaControls.EjectionEvent;
                if (isThrownOut && actor.ArenaRegisteredTank is { } tank) tank.tankSituation = TankEquipSituation.Broken;
                // A value of 1 mounts the unit, any other takes it out of the tank.
                actor.SetArenaMounted(entry.value == 1);
                if (!isThrownOut) yield break;
                BattleMsgPanel.instance.OpenAuto("战车无法再乘坐，驾驶员已下车。", true, null, 0.65f, false);
                yield return Wait.RealSeconds(0.25f);
                yield break;
            case BattleEventKind.Buff when entry.note == BattleCombatText.SkinProcEvent:
                if (actor != null) BattleCombatText.ReplayVehicleSkin(actor, entry.actionId ?? "");
                yield break;
        }
        // Hit points are not asked for, so a heal can bring back a unit that fell earlier in the
        // round.
        if (target == null || !battle.battlers.Contains(target)) yield break;
        switch (entry.kind)
        {
            case BattleEventKind.Buff when entry.note == BuffID.ningsong && ControlsEnabled:
                BattleMsgPanel.instance.OpenAuto(target.GetBattlerName() + "的防御下降了！", true, null, 0.65f, false);
                yield return Wait.RealSeconds(0.35f);
                break;
            case BattleEventKind.Buff when entry.note == "silver-armor-broken":
                target.BreakSilverArmor();
                BattleMenuPanel.instance.RefreshBottom();
                break;
            case BattleEventKind.Damage:
                ShowDamage(battle, entry, target);
                yield return Wait.RealSeconds(0.15f);
                if (target.GetHp() < 1) HideDefeatedBattler(target);
                break;
            // A negative hpAfter leaves the unit as it is.
            case BattleEventKind.Heal when entry.hpAfter >= 0 && target.actorStat is { } member:
                member.hp = entry.hpAfter;
                if (member.hp > 0) target.Entity.Show();
                BattleMenuPanel.instance.RefreshBottom();
                break;
            case BattleEventKind.Miss:
                BattleFloatEvent.EmitMiss(target);
                yield return Wait.RealSeconds(0.12f);
                break;
            case BattleEventKind.Death: HideDefeatedBattler(target); break;
        }
    }

    static void ShowDamage(BattleManager battle, BattleEvent entry, Battler target)
    {
        if (target.actorStat is { } member) member.hp = Math.Max(0, entry.hpAfter);
        if (target.tankStat is { } tank)
        {
            // Uses the armour given by the event, else subtracts the damage: 300 less 120 leaves
            // 180, and 100 less 120 stops at 0.
            tank.sp = Math.Max(0, entry.armorAfter ?? tank.sp - entry.value);
            target.RefreshTankMaoyanAnim();
        }
        BattleMenuPanel.instance.RefreshBottom();
        battle.TakeDamageAnim(entry.hpAfter, target);
        BattleFloatEvent.Emit(target, entry.value, target.tankStat != null ? BattleFloatEvent.Kind.TankArmor : BattleFloatEvent.Kind.ActorHp, entry.isCrit);
        BattleMsgPanel.instance.OpenAuto($"{target.GetBattlerName()} 损伤了 {entry.value}！", true, null, 0.45f, false);
    }

    static void HideDefeatedBattler(Battler unit)
    {
        // Zero hit points make Stands fail for the rest of the replay, though the unit stays in
        // the battle's list until ApplyRoundState.
        if (unit.actorStat is { } member) member.hp = 0;
        unit.Entity.Hide();
    }

    static void ApplyRoundState(BattleManager battle, RoundFrame frame)
    {
        if (frame.units is { } units)
        {
            // Throws on a repeated key; PlayRound catches it.
            var states = units.ToDictionary(state => state.key);
            // Runs over a copy, since the loop removes units from the list.
            foreach (var unit in battle.battlers.Where(unit => unit.actorStat != null).ToArray())
                if (states.TryGetValue(BattleUnitId.KeyOf(unit), out var state) && state.hp > 0) Apply(unit, state);
                else
                {
                    // A unit that the frame does not mention counts as fallen, just like one with
                    // no hit points.
                    HideDefeatedBattler(unit);
                    battle.battlers.Remove(unit);
                }
        }
        // The first inventory event carries the bag as JSON in actionId; without one, actionId is
        // null and the bag stays.
        if (ControlsEnabled && frame.events?.Find(entry => entry.note == VantorArenaControls.InventoryEvent).actionId is { } bag)
            VantorArenaControls.SetInventory(SaveManager.GetSavePlayer()!, JsonNode.Parse(bag)!.AsObject());
        BattleMenuPanel.instance.RefreshBottom();
        Log.Info($"[ArenaOnline] 服务端回合回放完成 {frame.turn}");
    }

    static void Apply(Battler unit, UnitFrame state)
    {
        var member = unit.actorStat!;
        member.hp = state.hp;
        // Undoes a hide from the replay when the confirmed state says the unit lives.
        unit.Entity.Show();
        if (state.silverArmorBroken) unit.BreakSilverArmor();
        // The registered tank is updated even while its driver is on foot; otherwise only a tank
        // in use is.
        if ((ControlsEnabled && state.tankState != null ? unit.ArenaRegisteredTank : unit.tankStat) is { } tank)
        {
            tank.sp = Math.Max(0, state.sp);
            if (state.tankState is { } condition) tank.tankSituation = (TankEquipSituation)condition;
            // Pairs by position and stops at the shorter list, so a missing list changes nothing.
            foreach (var (weapon, shown) in tank.holes.Zip(state.holes ?? []))
                if (weapon != null && shown != null) (weapon.tankSituation, weapon.ammoNum) = ((TankEquipSituation)shown.state, shown.ammoNum);
            foreach (var (shell, left) in tank.ammos.Zip(state.ammo ?? [])) shell.num = left;
        }
        // Switches only on a difference; a missing value leaves the unit where it is.
        if (state.mounted is { } mounted && mounted != (unit.tankStat != null)) unit.SetArenaMounted(mounted);
        unit.RefreshTankMaoyanAnim();
        foreach (var (skill, left) in member.skills.Zip(state.skillUses ?? [])) skill.useTimesLeft = left;
    }
}
