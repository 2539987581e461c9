namespace Vantor;

/// <summary>Units without HP leave the battle; then both sides are counted.</summary>
public sealed partial class BattleManager
{
    /// <summary>Dissolves a sprite from the top: 1 shows it whole, 0 nothing.</summary>
    const string Cutoff = "_CutoffHeight";

    public void CheckDeath(Action? onFinish)
    {
        WorldBossBattle.BeforeCheckDeath(this);
        var dead = battlers.FindAll(unit => unit.GetHp() < 1);
        if (dead.Count == 0) onFinish?.Invoke();
        else AfterHandleDeadAnim(dead, onFinish);
    }

    /// <summary>Does not call back when the battle ends with these deaths.</summary>
    public void AfterHandleDeadAnim(List<Battler> deadList, Action? onFinish) => StartRoutine(BattlerDeadAnimCoroutine(deadList, () =>
    {
        // The others hear of it only now: they must not lose a unit before they have seen the shot.
        foreach (var unit in deadList) TeamBattleClient.BroadcastDead(unit);
        Log.Info($"[TeamBattle] 死亡动画演完 ⇒ 广播 dead {deadList.Count} 个单位");
        CountBattleSides(out int enemies, out int party);
        Log.Info($"[Battle] 终局判定：场上活着的敌人={enemies}，能出手的我方={party}（本次阵亡 {deadList.Count} 个单位）");

        if (enemies == 0 && party > 0 && hippoRageWave.TrySpawn(this)) BattleMsgPanel.instance.Open("一群狂暴粉河马出现了！", true, () => GoOn(onFinish), false);
        else if (!TrySettleBattle(enemies, party)) GoOn(onFinish);
    }));

    void GoOn(Action? next)
    {
        isPause = false;
        next?.Invoke();
    }

    /// <summary>For deaths that another computer has decided.</summary>
    public void DeadAnimOnly(List<Battler>? deadList, Action? onFinish)
    {
        if (deadList is { Count: > 0 }) StartRoutine(BattlerDeadAnimCoroutine(deadList, onFinish));
        else onFinish?.Invoke();
    }

    public IEnumerable<Wait> BattlerDeadAnimCoroutine(List<Battler> deadList, Action? onFinishAction)
    {
        yield return Wait.Seconds(0.1f);
        var enemies = deadList.FindAll(unit => unit is { battlerTeam: BattlerTeam.Enemy, enemyConfig.isBoss: false });
        var bosses = deadList.FindAll(unit => unit is { battlerTeam: BattlerTeam.Enemy, enemyConfig.isBoss: true });
        if (enemies.Count > 0) yield return Wait.For(Blink(enemies));
        if (bosses.Count > 0) yield return Wait.For(Melt(bosses));

        foreach (var unit in deadList)
            try { TakeOut(unit); }
            catch (Exception error) { Log.Warning($"[Battle] 阵亡单位清理失败：{unit.battlerName} {error.Message}"); }
        RemoveRest(deadList);

        if (deadList.Exists(unit => unit.battlerTeam == BattlerTeam.Player)) BattleMenuPanel.GetInstance()?.RefreshBottom();
        yield return Wait.Seconds(0.1f);
        onFinishAction?.Invoke();
    }

    static IEnumerable<Wait> Blink(List<Battler> units)
    {
        AudioSEManager.GetInstance()?.OnEnemyDead();
        for (int i = 0; i < 4; i++)
        {
            foreach (var unit in units) if (unit.spriteRenderer is { } body) body.Tint = Color.White.With(i % 2 == 0 ? 0.5f : 1);
            yield return Wait.Seconds(0.1f);
        }
    }

    IEnumerable<Wait> Melt(List<Battler> bosses)
    {
        AudioSEManager.GetInstance()?.OnEnemyDead();
        if (deadBossMat is not { } material)
        {
            Log.Warning("[Battle] deadBossMat 没挂载 → 跳过 BOSS 熔化演出（**不阻断收尾**）");
            yield break;
        }
        foreach (var boss in bosses) if (boss.Get<WorldBossAppearance>() == null && boss.spriteRenderer is { } body) body.Material = material;
        for (float gone = 0; gone < 1; gone += 2 * GameTime.Delta)
        {
            Show(1 - gone);
            yield return Wait.PhysicsStep;
        }
        Show(0);

        void Show(float height)
        {
            material.Values.Set(Cutoff, height);
            foreach (var boss in bosses) boss.Get<WorldBossAppearance>()?.SetDissolve(height);
        }
    }

    /// <summary>A fallen member lies where he stood, and his tank is parked on the map; an enemy vanishes.</summary>
    void TakeOut(Battler unit)
    {
        battlers.Remove(unit);
        ClearBattlerCommand(unit);
        ForetoldAction.Forget(unit);
        if (!unit.UsesActorBattleRules) { unit.Entity.Hide(); return; }

        if (unit.spriteRenderer is { } body)
        {
            if (DataUtil.TryGetActorConfig(unit.actorStat!.id, out var config)) { body.On = true; body.Sprite = config.deadSpriteBattle; }
            else body.Tint = new(0.35f, 0.35f, 0.35f);
        }
        LeaveTank(unit, unit.actorStat!);
        foreach (var part in unit.Entity.Children.ToArray()) part.Destroy();
    }

    static void LeaveTank(Battler unit, ActorStat member)
    {
        // A friendly match takes nobody's tank.
        if (string.IsNullOrEmpty(member.tankId) || BattleRules.Friendly) return;
        var tankId = member.tankId;
        member.tankId = "";
        if (BattleRules.LocalArena || !TeamBattleClient.IsMyUnit(unit) || TeamBattleClient.IsRemoteControlled(unit))
            Log.Info($"[TeamBattle] 阵亡单位 {member.id}@{tankId} 不是本机账号的车 → 不落车不写本档（车主那边自己跑原路）");
        else GameManager.GetInstance()?.OnSomeoneDropTank(member.id, tankId);
    }

    /// <summary>A side that has fallen must be seen as fallen, whatever failed above.</summary>
    void RemoveRest(List<Battler> deadList)
    {
        foreach (var unit in deadList)
        {
            if (!battlers.Remove(unit)) continue;
            commandingBattlers.RemoveAll(entry => entry.unit == unit);
            Log.Warning($"[Battle] 死亡兜底：单位 {unit.battlerName} 没在常规清理里被摘掉（多半是那条链上抛过异常）→ 这里补摘，保证\"全灭\"判得出来");
        }
    }

    /// <param name="operablePlayer">Living people whom the player commands.</param>
    public void CountBattleSides(out int aliveEnemy, out int operablePlayer)
    {
        aliveEnemy = battlers.Count(unit => unit.battlerTeam == BattlerTeam.Enemy && unit.GetHp() > 0);
        operablePlayer = battlers.Count(unit => unit.battlerTeam == BattlerTeam.Player && !(BattleRules.LocalArena && unit.GetHp() < 1)
            && unit.actorConfig is { canOperate: true } config && config.IsPeopleRace());
        // The opponent of a match is still on his way.
        if (BattleRules.PvpMode && !BattleRules.PvpOppReady) aliveEnemy = Math.Max(1, aliveEnemy);
    }

    // ---- An object goes to a place in steps of a tenth of the way ----
    /// <param name="upFlag">Down to its lower place, else back up.</param>
    public IEnumerable<Wait> GoToPosCouroutine(Entity trans, bool upFlag, Action? onFinishAction) =>
        GoToPosCouroutine(trans, trans.LocalPosition with { Y = upFlag ? -0.5f : 0.5f }, onFinishAction);
    public IEnumerable<Wait> GoToPosCouroutine(Entity trans, Vector3 target, Action? onFinishAction)
    {
        float step = Vector3.Distance(trans.LocalPosition, target) / 10;
        while (trans.Exists() && Vector3.DistanceSquared(trans.LocalPosition, target) >= 1e-10f)
        {
            var way = target - trans.LocalPosition;
            trans.LocalPosition = way.Length() <= step ? target : trans.LocalPosition + Vector3.Normalize(way) * step;
            yield return Wait.Seconds(0.01f);
        }
        onFinishAction?.Invoke();
    }
}
