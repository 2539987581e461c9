/*
 * Applies the host's messages to this side's battle: summons, turns, hits, deaths, costs, buffs,
 * heals and whole states, and also takes the battle over when this side becomes host. Handlers
 * change the battle at once and return a Wait, a single frame or, for deaths, one that hands its
 * callback to the death animation. Messages mostly carry results, such as the HP left, which
 * replace local numbers instead of being added to them. HandleState brings everything into line in
 * one go: seats first, then HP and buffs, then the fallen. Find throws on an unknown unit, while
 * HandleState skips it.
 */
namespace Vantor;

/// <summary>What each frame does to this side's copy of the battle. The host's numbers hold, and its lines come with them.</summary>
public static partial class TeamBattleRemote
{
    /// <summary>While the line was lost, enemies may have come, or have become legends.</summary>
    static Wait HandleSetupAgain(BattleManager battle, SetupPayload setup)
    {
        if (WorldBossBattle.Active) return Wait.Frame;
        foreach (var (id, legend, hp, name, place) in EnemiesOf(setup))
        {
            var unit = battle.SummonAsGuest(id, name, legend, place);
            (unit.legendLevel, unit.enemyHpMax) = (legend, hp);
        }
        return Wait.Frame;
    }

    static Wait HandleTurn(BattleManager battle, TurnPayload turn)
    {
        NoteTurn(battle, turn.turnNum);
        battle.ShowDesertRoundTrait();
        // When both games end, each can go on alone.
        BattleSnapshotFeature.NoteTurnStart(battle);
        return Wait.Frame;
    }

    static void NoteTurn(BattleManager battle, int turn)
    {
        // The beat is noted even when the turn number below 1 is then ignored, so a message
        // without a usable turn still counts as one.
        battle.NoteFlowBeat();
        if (turn < 1) return;
        battle.turnNum = turn;
        TeamBattleClient.NoteRound(turn);
    }

    static Wait HandleDamage(DamagePayload hit)
    {
        if (hit.wbKind > 0)
        {
            WorldBossBattle.ReceiveHit(hit);
            return Wait.Frame;
        }
        // The target must exist, or Find throws; the attacker may be null, and the calls below
        // receive it as such.
        var (target, attacker) = (Find(hit.who), BattleUnitId.LegacyFindByWho(hit.atk));
        BattleCombatText.ShowLabel(attacker, hit.affixText);
        BattleCombatText.ShowLabel(target, hit.defenderAffixText);
        if (hit is { critical: true, superCritical: true }) BattleCombatText.SuperCritical(attacker);
        // A miss ends here, before the tally and the HP are touched.
        if (hit.miss > 0)
        {
            BattleFloatEvent.EmitMiss(target);
            return Wait.Frame;
        }
        // The tally takes the raw damage, while the hit and its floating number use at least 1: a
        // hit of 0 adds 0 and shows 1.
        BattleDamageTally.Add(hit.atk, hit.dmg);
        BattleHitReaction.Show(target, attacker, hit.critical, 0);
        var (_, overflow) = target.TakeDamage(Math.Max(1, hit.dmg), attacker);
        // TakeDamage comes first because its overflow picks the kind of floating number; then the
        // host's HP replaces whatever it left. With 50 HP here, 10 damage and 38 from the host,
        // the unit ends at 38.
        target.SetExternalHp(hit.hp);
        BattleFloatEvent.Emit(target, Math.Max(1, hit.dmg), BattleManager.FloatKind(target, overflow), hit.critical, hit.superCritical);
        BattleManager.RefreshRowsOf(target);
        return Wait.Frame;
    }

    static Wait HandleDead(BattleManager battle, DeadPayload dead)
    {
        var unit = Find(dead.who);
        // Units with an actorStat keep their HP there, all others in enemyHp. It is zeroed before
        // the kill is booked and the animation starts.
        if (unit.actorStat != null) unit.actorStat.hp = 0;
        else unit.enemyHp = 0;
        battle.BookGuestsKill(unit);
        return Wait.Done(next => battle.DeadAnimOnly([unit], next));
    }

    static Wait HandleEnd(BattleManager battle, EndPayload end)
    {
        CloseCommandWindow(battle);
        battle.SettleAsGuest(end);
        return Wait.Frame;
    }

    static Wait TakeOverAsHost(BattleManager battle, long oldHost)
    {
        // Once settling has started there is no battle left to lead, so nothing is taken over.
        if (battle._settleStarted) return Wait.Frame;
        CloseCommandWindow(battle);
        ResetParticipantState();
        TeamBattleClient.BecomeHost(oldHost);
        if (WorldBossBattle.Active) battle.StartRoutine(WorldBossBattle.PromoteReporter(battle));
        else battle.TakeOverLocalLoopAsHost();
        return Wait.Frame;
    }

    /// <summary>Never gives anything back, unless the host lists all that is left.</summary>
    static Wait HandleCost(CostPayload cost)
    {
        var unit = Find(cost.who);
        // Normally the lower number wins: 3 here and 5 from the host stay 3. With full set to 1
        // the host's 5 is taken. Neither goes below 0.
        int Left(int here) => Math.Max(0, cost.full == 1 ? cost.value : Math.Min(here, cost.value));
        // Skill uses are followed for any unit, before the check for own units below. A negative
        // count is left alone.
        if (cost.kind == "Skill" && unit.actorStat?.skills.Find(skill => skill.id == cost.itemId) is { useTimesLeft: >= 0 } skill) skill.useTimesLeft = Left(skill.useTimesLeft);
        if (!TeamBattleClient.IsMyUnit(unit) || unit.tankStat is not { } tank) return Wait.Frame;
        // The hole named by the host counts only if it holds that very item; otherwise the first
        // hole with the item is used. An index out of range leads to that search as well.
        if (cost.kind == "Ammo" && (tank.holes.ElementAtOrDefault(cost.hole) is { } held && held.id == cost.itemId ? held : Array.Find(tank.holes, hole => hole?.id == cost.itemId)) is { ammoNum: >= 0 } weapon)
            weapon.ammoNum = Left(weapon.ammoNum);
        // The message tells how many shells remain, so the difference is used up: 12 here and 9
        // from the host take 3. A negative difference takes none.
        if (cost.kind == "Shell") UseShells(tank, cost.itemId, TeamBattleClient.CountTankAmmo(tank, cost.itemId) - Math.Max(0, cost.value));
        return Wait.Frame;
    }

    static void UseShells(TankStat tank, string id, int count)
    {
        // Runs backwards so that RemoveAt does not shift stacks still to be visited. Taking 3 from
        // stacks of 5 and 2 empties and removes the last, then leaves 4 in the first.
        for (int i = tank.ammos.Count - 1; i >= 0 && count > 0; i--)
        {
            if (tank.ammos[i] is not { } shell || shell.id != id) continue;
            int used = Math.Min(count, shell.num);
            count -= used;
            if ((shell.num -= used) < 1) tank.ammos.RemoveAt(i);
        }
    }

    // ---- Buffs ----
    static Wait HandleBuff(string[] fields)
    {
        var unit = Find(fields[0]);
        // A removal needs only the first three fields; the others are read just for a buff that is
        // set.
        if (fields[2] == "-") unit.RemoveBuff(fields[1]);
        else ApplyBuffState(unit, fields[1], int.Parse(fields[3]), int.Parse(fields[4]), fields[5], fields[6]);
        return Wait.Frame;
    }

    /// <summary>The dead take none.</summary>
    static void ApplyBuffState(Battler unit, string id, int turnLeft, int intensity, string animId, string remark)
    {
        if (unit.AddBuff(id, Math.Max(1, turnLeft)) is not { } buff) return;
        (buff.turnLeft, buff.intensity, buff.remark) = (Math.Max(1, turnLeft), intensity, remark);
        if (animId == "") return;
        buff.animId = animId;
        // A buff that is set again finds its animation object by name and gets no second one.
        if (unit.Entity.Find(animId) == null) ActionUtil.CreateBuffAnimObj(unit, animId);
    }

    /// <summary>Nobody rises from the dead by it.</summary>
    static Wait HandleHeal(string[] fields)
    {
        var unit = Find(fields[0]);
        // The field is the HP after healing, not the amount healed.
        int hp = Math.Max(1, int.Parse(fields[1]));
        if (unit.actorStat != null) unit.actorStat.hp = hp;
        else unit.enemyHp = hp;
        BattleCombatText.Trigger(unit, fields[3]);
        BattleMenuPanel.GetInstance()?.RefreshBottom();
        return Wait.Frame;
    }

    // ---- Everything at once ----
    /// <param name="isAnswer">An older one may still have been on its way when this side asked.</param>
    static Wait HandleState(BattleManager battle, StatePayload state, bool isAnswer)
    {
        NoteTurn(battle, state.turn);
        if (isAnswer) TeamBattleClient.NoteState();
        // Entries are unit, turns, intensity, buff id, animation and remark; shorter ones are
        // dropped. A unit without entries gets an empty group from the lookup and so loses all its
        // buffs below.
        var buffs = state.buffs.Split('|').Select(entry => entry.Split(',')).Where(fields => fields.Length >= 6).ToLookup(fields => fields[0]);
        List<Battler> listed = [];
        string[] seats = state.tanks.Split('|');
        foreach (var entry in seats) FollowUpdown(entry);
        foreach (var entry in state.units.Split('|'))
        {
            // The last @ splits name from HP, so a name may contain one itself: "a@b@30" gives
            // "a@b" and 30.
            int at = entry.LastIndexOf('@');
            if (at < 1 || !int.TryParse(entry[(at + 1)..], out int hp) || BattleUnitId.LegacyFindByWho(entry[..at]) is not { } unit) continue;
            listed.Add(unit);
            // The value belongs to what the unit sat in. A player here may have got off since, and a wreck's 0 must not kill him.
            if (unit.battlerTeam == BattlerTeam.Enemy || seats.Contains(TeamBattleClient.SeatOf(unit))) unit.SetExternalHp(hp);

            var there = buffs[TeamBattleClient.CleanBuffField(entry[..at])].ToList();
            // ToList finishes the search before RemoveBuff changes the dictionary being read. Ids
            // are compared in cleaned form, as the host's fields carry them.
            foreach (var id in unit.battleBuffDic.Keys.Where(id => !there.Exists(fields => fields[3] == TeamBattleClient.CleanBuffField(id))).ToList()) unit.RemoveBuff(id);
            foreach (var fields in there) ApplyBuffState(unit, fields[3], int.Parse(fields[1]), int.Parse(fields[2]), fields[4], fields[5]);
        }
        BattleMenuPanel.GetInstance()?.RefreshBottom();
        // Somebody may have fallen while the line was lost.
        var fallen = listed.Count == 0 ? [] : battle.battlers.FindAll(unit => !listed.Contains(unit) || unit.GetHp() < 1);
        // Fallen are those the host did not list and those below 1 HP. If no entry could be
        // matched, nobody counts as fallen, so an unreadable state does not wipe out the battle.
        fallen.ForEach(battle.BookGuestsKill);
        return fallen.Count == 0 ? Wait.Frame : Wait.Done(next => battle.DeadAnimOnly(fallen, next));
    }
}
