/*
 * Holds the moves of particular enemies: charging, calling or strengthening others, fleeing, and
 * the beetle's gun and lamp. Each Act is a routine that shows its message and then applies its
 * effect, or queues what follows. What must outlast a move is kept in buffs on the units. The
 * beetle's two moves share one of these: the lamp can raise turnLeft of the jiakechong buff, and
 * the gun uses it up as further shots.
 */
namespace Vantor;

/// <summary>An elephant charges. Through a tank, the hit counts twice.</summary>
public sealed class Action_大象冲撞 : EnemyAction
{
    public Entity? defAnimObj;

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        if (ChooseTarget(user) is not { } target) yield break;
        bc.atkFix = 3 * user.GetEnemyAtk();
        // The buff marks the target only for this blow. It is there before the hit is built and
        // must stay until Apply is done; without the removal below it would outlast the charge.
        target.AddBuffSimple(BuffID.chongzhuang, 1);
        var hit = new DamageInput(bc, target, DamageType.Normal);
        yield return Wait.For(Strike(bc, hit));
        yield return Apply(hit);
        target.RemoveBuff(BuffID.chongzhuang);
    }

    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits)
    {
        yield return FlashUp(user);
        user.PlaySE(atkAC);
        yield return Say(user.GetMsgAtkWithText("冲撞"));
        foreach (var hit in hits) yield return Effects.Hit(hit.defer, defAnimObj, isFeet: true);
    }
}

/// <summary>Swings its trunk at everybody who is not behind cover.</summary>
public sealed class Action_大象晃鼻子 : EnemyAction
{
    public float damageRate = 3;

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        // The cast drops the fraction: a rate of 1.5 and an attack of 25 give 37.
        bc.atkFix = (int)(damageRate * user.GetEnemyAtk());
        var hits = Candidates(user).FindAll(unit => unit.GetHp() > 0).ConvertAll(target => new DamageInput(bc, target, DamageType.Normal));
        yield return Wait.For(Strike(bc, hits));
        yield return Wait.For(ApplyAll(hits, 1));
        yield return Wait.Seconds(0.3f);
    }

    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits)
    {
        yield return FlashUp(user);
        user.PlaySE(atkAC);
        yield return Say(user.GetMsgAtkWithText("晃着鼻子"));
        // Those hit stand 0.1 to the side for 0.3 seconds, until the zero offset puts them back.
        hits.ForEach(hit => hit.defer.Offset(new(0.1f, 0, 0)));
        yield return Wait.Seconds(0.3f);
        hits.ForEach(hit => hit.defer.Offset(Vector3.Zero));
    }
}

/// <summary>Calls back whoever has fallen.</summary>
public sealed class Action_火焰炮 : EnemyMove
{
    public string actionText = "通知了同伴";

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        // Marks the whole group, the fallen included, before Call runs.
        foreach (var unit in Battle.GroupEnemies) unit.isSummon = true;
        yield return Say(user.GetMsgAtkWithText(actionText));
        yield return Wait.For(Call());
    }
}

/// <summary>Watches the party, and makes its side stronger.</summary>
public sealed class Action_jianshiqi : EnemyMove
{
    public string actionText = "正在监视我方";

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        // Fallen enemies are passed over, so they do not come by the buff.
        foreach (var unit in Battle.GroupEnemies) if (unit.enemyHp > 0) unit.AddBuffWithIntensity(BuffID.atkUp2, 1, 1);
        yield return Say(user.GetMsgAtkWithText(actionText));
        yield return Add("友方的输出功率 提高了！");
        yield return Wait.Seconds(0.3f);
    }
}

/// <summary>A scout (侦察蜂) calls others, or runs away: the weaker it is and the longer it takes, the likelier.</summary>
public sealed class Action_zhenchafeng : EnemyMove
{
    public string escapeText = "逃跑了", actionText = "通知了同伴";

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        // The chance is the share of HP lost plus 0.1 for each turn. At half HP in turn 3 it is
        // 0.5 + 0.3 = 0.8. The sum is not capped, so it can go above 1.
        bool flees = Dice.Next() < 1 - user.GetHpRate() + Battle.turnNum * 0.1f;
        yield return Say(user.GetMsgAtkWithText(flees ? escapeText : actionText));
        // Wait.Done keeps the move open until OnEnemyEscape calls next.
        if (flees) yield return Wait.Done(next => Battle.OnEnemyEscape(user, next));
        else yield return Wait.For(Call());
    }
}

public sealed class Action_侦擦蝶 : EnemyMove
{
    public string escapeText = "飞走了";

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        yield return Say(user.GetMsgAtkWithText(escapeText));
        yield return Wait.Done(next => Battle.OnEnemyEscape(user, next));
    }
}

// ---- The beetle (甲壳虫) that is as large as a tank ----

/// <summary>Fires from any of its four ports, and again while its shots last.</summary>
public sealed class Action_JiakechongSE : EnemyGun
{
    public Action_JiakechongSE() => damageRate = 3;

    /// <summary>
    /// Chooses between repair and shooting once, when it is called. While the gun is broken the
    /// whole move goes to Repair and no shot is fired.
    /// </summary>
    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        if (tiedanLimit && user.GetBuffNum(BuffID.zhongtiedan) != null) return Repair(bc, user);
        return Shoot(bc, user);
    }

    IEnumerable<Wait> Shoot(BattleCommand bc, Battler user)
    {
        yield return Wait.For(base.Act(bc, user));
        if (user.GetBuffNum(BuffID.jiakechong) is not { } shots) yield break;
        // Must be worked out before the count goes down. From turnLeft 3, the first two shots each
        // bring another for certain and leave 2, then 1. From then on each shot has an even chance
        // of one more, and turnLeft stays at 1.
        bool again = shots.turnLeft > 1 || Dice.Next() < 0.5f;
        if (shots.turnLeft > 1) shots.turnLeft--;
        // The same command is queued again, so the targets of this shot must not be carried into
        // the next.
        bc.targets = null;
        if (again && user.GetHp() > 0) Battle.OnAddBattleCommandToFirst(user, bc);
    }

    /// <summary>
    /// Rolls anew at each call, so two calls may name different ports. The four are "1" to "4"; "5"
    /// is where the lamp opens.
    /// </summary>
    protected override Vector3 Muzzle(Battler user) => user.GetFirePos(Dice.Range(1, 5).ToString());

    static IEnumerable<Wait> Repair(BattleCommand bc, Battler user)
    {
        TeamBattleClient.ForgetAct(bc);
        yield return Say(user.GetMsgAtk());
        yield return Add("装备破坏，无法攻击！");
        // If the roll fails, zhongtiedan stays on the unit, and its next Act comes back here as
        // long as that lasts.
        if (Dice.Next() < 0.6f)
        {
            user.RemoveBuff(BuffID.zhongtiedan);
            user.AddBuff(BuffID.tiedanFlag, 5, 5);
            yield return Add("装备已被修复，当心！");
        }
        yield return Wait.Seconds(0.2f);
    }
}

/// <summary>Dazzles the party.</summary>
public sealed class Action_JiakechongBigLight : EnemyMove
{
    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        yield return Say(user.GetMsgAtkWithText("闪烁着他的大灯"));
        yield return Wait.For(Show(user, []));
        // Rolls only if the buff is there. One more in turnLeft means one more certain shot for
        // the gun.
        if (user.GetBuffNum(BuffID.jiakechong) is { } shots && Dice.Next() < 0.5f) shots.turnLeft++;
        yield return Add("我方命中率下降了！");
        foreach (var unit in Battle.battlers) if (unit.battlerTeam == BattlerTeam.Player) unit.AddBuffWithIntensity(BuffID.hitDown, 2, 2);
    }

    /// <summary>
    /// Two blinks of 0.1 seconds on and 0.1 off, 0.4 in all. Without a lamp instance the waits
    /// still run, so the move takes the same time.
    /// </summary>
    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits)
    {
        for (int i = 0; i < 2; i++)
        {
            JiakechongBigLight.GetInstance()?.Open(user.GetFirePos("5"));
            yield return Wait.Seconds(0.1f);
            JiakechongBigLight.GetInstance()?.Close();
            yield return Wait.Seconds(0.1f);
        }
    }
}
