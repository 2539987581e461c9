namespace Vantor;

/// <summary>What units do, as the message box tells it, and who gets on a tank or off.</summary>
public static partial class TeamBattleRemote
{
    static Wait HandleAct(BattleManager battle, ActPayload act)
    {
        switch (act.kind)
        {
            case "updown":
                FollowUpdown(act.arg);
                LeaveWreck(act.arg);
                return Wait.Frame;
            case "part":
                DamagePart(act.arg.Split('@'));
                return Wait.Frame;
            case "tankgone":
                LoseRentedTank(act.arg.Split('@'));
                return Wait.Frame;
            case "shieldbroken":
                BreakShield(Find(act.arg));
                return Wait.Frame;
            case "summon":
                Summon(battle, act.arg.Split('|'));
                return Wait.Frame;
            case "ally":
                battle.AddHostsAlly(act.arg, Followed?.accountId ?? 0);
                return Wait.Frame;
            case "cmdOpen" or "yourTurn":
                _isWindowDue = true;
                OpenDueWindow(battle);
                return Wait.Frame;
            case "cmdProgress":
                battle.HearProgress(act.arg);
                return Wait.Frame;
            case "cmdClose":
                CloseCommandWindow(battle);
                return Wait.Frame;
            case "worldBossState":
                WorldBossBattle.ReceiveMechanics(act.arg);
                return Wait.Frame;
            case "worldBossCast":
                return Wait.For(WorldBossBattle.ShowCast(int.Parse(act.arg), ResolveWhoList(act.targets) ?? []));
            case "legend":
                BecomeLegend(Find(act.who), act.arg.Split('@'));
                return Wait.Frame;
            case "say" or "add":
                return BattleMsgPanel.Line(act.arg, clear: act.kind == "say");
        }
        if (act.who == "") return Wait.Frame;
        var unit = Find(act.who);
        if (act.kind == "used" && TeamBattleClient.IsMyUnit(unit)) UseUpItem(act.arg);
        // An enemy that runs away gives nothing, though it leaves like a fallen one.
        if (act.kind == "Escape" && unit.battlerTeam == BattlerTeam.Enemy) unit.isKillBooked = true;
        return act.kind is "enemy" or "shot" ? ShowAttack(battle, unit, act) : Wait.Frame;
    }

    /// <summary>An action that never reports its end must not keep the player in the battle.</summary>
    const float LongestShow = 8;

    /// <summary>Shots fly as at the host, and hurt nobody: what they did comes in the next frames.</summary>
    static Wait ShowAttack(BattleManager battle, Battler unit, ActPayload act)
    {
        if (unit.GetHp() < 1) return Wait.Frame;
        var targets = ResolveWhoList(act.targets);
        // An attack can end before its last shot.
        battle.battlers.ForEach(ActionUtil.PutWeaponAway);
        bool isOver = false, isShown = act.kind == "enemy" ? battle.ReplayEnemyAction(unit, act.arg, targets, () => isOver = true)
            : Enum.TryParse<BattleCommanType>(act.actObj, out var kind) && battle.ReplayActionVisual(unit, (int)kind, act.arg, null, () => isOver = true, targets, 1, followUp: true, goesOn: act.times > 1);
        double end = GameTime.Unscaled + LongestShow;
        return isShown ? Wait.Until(() => isOver || GameTime.Unscaled >= end && GiveUp()) : Wait.Frame;

        bool GiveUp()
        {
            Log.Warning($"[TeamBattle] 回放动作 {act.kind} {act.arg} {LongestShow} 秒没有结束 → 不再等它");
            battle.EndArenaReplayAction();
            return true;
        }
    }

    /// <summary>The host has no bag of this player's to take it from.</summary>
    static void UseUpItem(string id)
    {
        var save = SaveManager.GetSavePlayer()!;
        if (save.items.Find(item => item?.id == id) is not { } used) return;
        used.num--;
        save.AfterUseItem(used);
    }

    static void BecomeLegend(Battler unit, string[] fields)
    {
        unit.legendLevel = int.Parse(fields[0]);
        unit.enemyHp = unit.enemyHpMax = int.Parse(fields[1]);
        if (fields[2] != "") unit.legendAffixId = fields[2];
    }

    /// <param name="fields">Enemy, place ("1.50,-1.25"), name, level of a legend.</param>
    static void Summon(BattleManager battle, string[] fields) =>
        battle.SummonAsGuest(fields[0], fields[2], int.Parse(fields[3]), PlaceOf(fields[1]) ?? throw new FormatException("the summoned enemy has no place"));

    /// <summary>Own units get on and off by themselves.</summary>
    /// <param name="entry">The unit and its tank ("7:hero@tank"); no tank when it walks.</param>
    static void FollowUpdown(string entry)
    {
        int at = entry.LastIndexOf('@');
        if (at < 1 || BattleUnitId.LegacyFindByWho(entry[..at]) is not { } unit || TeamBattleClient.IsMyUnit(unit)) return;
        string id = entry[(at + 1)..];
        if (id == (unit.tankStat?.id ?? "")) return;
        var tank = id == "" ? null : unit.remoteSpOwner?.GetTankStatById(id);
        unit.tankStat = tank?.tankSituation == TankEquipSituation.Broken ? null : tank;
        if (unit.Entity.Find(TankModel.Name) is { } model) model.On = unit.tankStat != null;
        unit.UpdateSprite();
    }

    /// <summary>The host takes this player's units off a tank only when it is wrecked.</summary>
    static void LeaveWreck(string entry)
    {
        if (TeamBattleClient.IsHostMode || entry.Split('@') is not [var who, ""] || BattleUnitId.LegacyFindByWho(who) is not { tankStat: { } wreck } unit || !TeamBattleClient.IsMyUnit(unit)) return;
        wreck.DamagePart(null, TankEquipSituation.Broken);
        GetOff(unit);
    }

    /// <param name="fields">The unit, the place among its tank's parts (-1 for the chassis), and its condition.</param>
    static void DamagePart(string[] fields)
    {
        var unit = Find(fields[0]);
        if (unit.tankStat is not { } tank) return;
        int place = int.Parse(fields[1]);
        tank.DamagePart(place < 0 ? null : tank.Parts.ElementAt(place), (TankEquipSituation)int.Parse(fields[2]));
        unit.RefreshTankMaoyanAnim();
        BattleManager.RefreshRowsOf(unit);
    }

    /// <summary>It belongs to the save of whoever has rented it.</summary>
    /// <param name="fields">The unit and its tank.</param>
    static void LoseRentedTank(string[] fields)
    {
        var unit = Find(fields[0]);
        if (!TeamBattleClient.IsMyUnit(unit) || SaveManager.GetSavePlayer()!.GetTankStatById(fields[1]) is not { isRent: true } tank) return;
        if (unit.tankStat == tank) GetOff(unit);
        BattleManager.LoseRentedTank(unit, tank);
    }

    static void GetOff(Battler unit)
    {
        unit.tankStat = null;
        unit.Entity.Find(TankModel.Name)?.Hide();
        unit.UpdateSprite();
        BattleMenuPanel.GetInstance()?.RefreshBottom();
    }

    /// <summary>Silver armour breaks for the battle only; any other changes in its owner's save.</summary>
    static void BreakShield(Battler unit)
    {
        if (!unit.BreakSilverArmor() && TeamBattleClient.IsMyUnit(unit)) unit.OnShieldBroken();
        BattleMenuPanel.GetInstance()?.RefreshBottom();
    }
}
