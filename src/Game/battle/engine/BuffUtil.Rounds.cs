namespace Vantor;

/// <summary>Rules of the round: what buffs do at its end, and how many actions a unit has.</summary>
public static partial class BuffUtil
{
    // ---- At the end of the round, one unit after another. Who has fallen is spared ----
    /// <summary>Acid (中酸) eats a share of the tank, else of the member.</summary>
    public static void zhongsuan(Battler battler, Action? onfinish)
    {
        int percent = !battler.UsesActorBattleRules || battler.GetHp() <= 0 ? 0 : battler.tankStat?.zhongsuan ?? battler.actorStat!.zhongsuan;
        if (percent < 1) { onfinish?.Invoke(); return; }
        int max = battler.tankStat?.GetSpMax() ?? battler.actorStat!.GetHpMax();
        int damage = Math.Max(1, (int)Math.Round((double)(max * percent / 100f), MidpointRounding.ToEven));
        Hurt(battler, "被酸腐蚀", damage, DamageType.Normal, () => BattleManager.instance.WaitCommon(0.5f, () => onfinish?.Invoke()));
    }
    public static void ranshao(Battler battler, Action? onfinish) => Strike(battler, BuffID.ranshao, "被火焰包围", DamageType.Fire, buff => buff.intensity, onfinish);
    public static void bingdong(Battler battler, Action? onfinish) => Strike(battler, BuffID.bingdong, "被冷气包围", DamageType.Ice, buff => buff.intensity, onfinish);
    public static void liuxue(Battler battler, Action? onfinish) =>
        Strike(battler, BuffID.liuxue, "血流不止", DamageType.Normal, _ => Math.Max(1, (int)(battler.GetHpMax() * 0.05f)), onfinish);

    /// <summary>The buff harms its unit, then gets weaker.</summary>
    static void Strike(Battler battler, string id, string text, DamageType type, Func<BuffInstance, int> damage, Action? onfinish)
    {
        if (battler.GetHp() <= 0 || battler.GetBuffNum(id) is not { } buff) { onfinish?.Invoke(); return; }
        Hurt(battler, text, damage(buff), type, () => battler.OnTirggerBuff(buff, onfinish));
    }

    static void Hurt(Battler battler, string text, int damage, DamageType type, Action next) =>
        BattleMsgPanel.instance.Open(battler.GetBattlerName() + text, BattleManager.GetClearFlag(),
            () => BattleManager.instance.ApplyDamageCommon(new DamageInput(damage, null, battler, type), next, false), false);

    /// <summary>Heals whoever has done no harm in the round.</summary>
    public static void qianshuimujing(Battler checkone)
    {
        if (!Holds(checkone, BuffID.qianshuimujing) || checkone.causeDamageThisBigTurn != 0 || !checkone.UsesActorBattleRules) return;
        Heal(checkone, (int)(checkone.actorStat!.GetHpMax() * 0.1f), null);
    }
    /// <summary>Heals whoever has killed in the round.</summary>
    public static void affix_yiliao(Battler checkone) { if (checkone.killNumThisBigTurn > 0) affix_yiliao2(checkone); }
    /// <summary>After a won battle.</summary>
    public static void affix_yiliao2(Battler checkone)
    {
        if (Holds(checkone, BuffID.affix_yiliao) && checkone.UsesActorBattleRules)
            Heal(checkone, (int)(checkone.actorStat!.GetHpMax() * Strength(checkone, BuffID.affix_yiliao) * 0.01f), BuffID.affix_yiliao);
    }
    static void Heal(Battler unit, int amount, string? affixId)
    {
        int before = unit.actorStat!.hp;
        // Heals nobody back to life.
        if (before <= 0) return;
        unit.actorStat.OnAddHp(Math.Max(1, amount));
        int healed = unit.actorStat.hp - before;
        if (affixId != null && healed > 0) BattleCombatText.Trigger(unit, affixId);
        TeamBattleClient.BroadcastHeal(unit, unit.actorStat.hp, healed, affixId);
        BattleMenuPanel.GetInstance()?.RefreshBottom();
    }

    /// <summary>The tentacles of a plant grow anew.</summary>
    public static void ciguanhua(Battler checkone, Action? onfinish)
    {
        if (checkone.battlerTeam != BattlerTeam.Enemy || checkone.enemyHp <= 0 || checkone.GetBuff(BuffID.ciguanhua) is not { } tentacles) { onfinish?.Invoke(); return; }
        tentacles.intensity = Dice.Range(1, 5);
        BattleMsgPanel.instance.Open($"霸王花有{tentacles.intensity}根触手在蠢蠢欲动！", BattleManager.GetClearFlag(),
            () => BattleManager.instance.WaitCommon(0.5f, () => onfinish?.Invoke()), false);
    }

    // ---- In the round ----
    /// <summary>The guard of the water ghost can be called, and each living one protects it.</summary>
    public static void shuigui(Battler atker)
    {
        if (atker.GetBuffNum(BuffID.shuigui) is not { } ghost || BattleManager.instance.battlerParent.Find("EnemyGroup") is not { } group) return;
        ghost.intensity = 0;
        foreach (var child in group.Children)
        {
            if (child.Name != "Waren" || child.Get<Battler>() is not { } guard) continue;
            guard.isSummon = true;
            if (guard.enemyHp > 0) ghost.intensity++;
        }
    }
    /// <summary>A plant acts once for each tentacle.</summary>
    public static int ciguanhua2(int actionTimersLeft, Battler battler) => battler.GetBuff(BuffID.ciguanhua)?.intensity ?? actionTimersLeft;
    public static int legend_gaosu2(int actionTimersLeft, Battler battler) => legend_gaosu(battler, actionTimersLeft);

    /// <summary>The hunter aims: a higher chance of a critical hit.</summary>
    public static void vantor_0002(BattleCommand battleCommand)
    {
        if (battleCommand.skillInstance is not { id: "vantor_0002" } skill || battleCommand.user.AddBuff(BuffID.juji, 1) is not { } aim) return;
        aim.remark = NumberOf(skill.id, skill.skillLevel).ToString();
    }

    /// <summary>Other tanks shoot with the unit. What is queued later shoots first.</summary>
    public static void affix_xietong(BattleCommand battleCommand)
    {
        var user = battleCommand.user;
        if (!battleCommand.isPlayerSet || !user.UsesActorBattleRules || battleCommand.targets is not [var target, ..] || target.battlerTeam == user.battlerTeam) return;
        foreach (var unit in BattleManager.instance.battlers.ToArray())
            if (unit != user && unit.battlerTeam == user.battlerTeam && !Holds(unit, BuffID.xietongFlag))
                ShootOutOfTurn(unit, BuffID.affix_xietong, BuffID.xietongFlag, target);
    }
    public static void ClearOnBattlerTurnEnd()
    {
        foreach (var unit in BattleManager.instance.battlers)
        {
            unit.RemoveBuff(BuffID.xietongFlag);
            unit.RemoveBuff(BuffID.fanjiFlag);
        }
    }
}
