namespace Vantor;

/// <summary>What units do, as the message box tells it, and who gets on a tank or off.</summary>
public static partial class TeamBattleRemote
{
    static Wait HandleAct(ActPayload act)
    {
        switch (act.kind)
        {
            case "updown":
                FollowUpdown(act.arg);
                return Wait.Frame;
            case "legend":
                BecomeLegend(Find(act.who), act.arg.Split('@'));
                return Wait.Frame;
        }
        // The command window has no unit.
        if (act.who == "" || act.kind is "yourTurn" or "summon") return Wait.Frame;
        var name = Find(act.who).GetBattlerName();
        return Tell(act.kind switch
        {
            "Fangyu" => $"{name} 在防御",
            "Yanhu" => $"{name} 在掩护",
            "Escape" => $"{name} 逃跑了...",
            "EscapeFail" => $"但{name}被怪物包围了！",
            "Idel" => $"{name} 正在观望",
            "enemy" => $"{name} 发动攻击！",
            _ => $"{name} 行动！",
        });
    }

    static void BecomeLegend(Battler unit, string[] fields)
    {
        unit.legendLevel = int.Parse(fields[0]);
        unit.enemyHp = unit.enemyHpMax = int.Parse(fields[1]);
        if (fields[2] != "") unit.legendAffixId = fields[2];
    }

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
}
