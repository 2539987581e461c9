/*
 * Decides and plays the turns of the sand shark, the water ghost and the brawler. Act picks a move
 * from the enemy's buffs, its living helpers or a roll; a replay runs Show instead. The shark's
 * moves all go through Strike, which calls Show, so Show has to work out the same move again from
 * the buff and the hits. The other two have an empty Show and write their lines straight from Act.
 * What lasts from turn to turn sits in buffs on the unit.
 */
namespace Vantor;

/// <summary>The sand shark (沙鳍). Under the sand it heals, or leaps out at the whole party.</summary>
public sealed class Action_Shaqi : EnemyAction
{
    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user) =>
        user.GetBuffNum(BuffID.UnderTheGround) == null ? Attack(bc, user) : Dice.Next() < 0.5f ? Swim(bc, user) : Leap(bc, user);

    protected override string Announcement(Battler user) => user.GetMsgAtkWithText("攻击");
    /// <summary>
    /// With the buff, an empty hit list means a swim and a filled one a leap, so Swim strikes
    /// without hits.
    /// </summary>
    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits) =>
        user.GetBuffNum(BuffID.UnderTheGround) == null ? Bite(user, hits) : hits.Count == 0 ? ShowSwim() : ShowLeap(user, hits);

    IEnumerable<Wait> Swim(BattleCommand bc, Battler user)
    {
        yield return Wait.For(Strike(bc));
        yield return Wait.For(Heal(user, 300, "生命恢复满了！", "恢复了部分生命！"));
    }
    static IEnumerable<Wait> ShowSwim() { yield return Say(StringUtil.GetNameById("Wanted_0004") + " 在沙子里游来游去！"); }

    IEnumerable<Wait> Attack(BattleCommand bc, Battler user)
    {
        if (ChooseTarget(user) is not { } target) yield break;
        var hit = new DamageInput(bc, target, DamageType.Normal);
        yield return Wait.For(Strike(bc, hit));
        yield return Apply(hit);
    }

    IEnumerable<Wait> Leap(BattleCommand bc, Battler user)
    {
        var hits = Battle.GetTargetListByRange(user, AttackRange.AllEnemy).FindAll(unit => unit.GetHp() > 0).ConvertAll(target => new DamageInput(bc, target, DamageType.Normal));
        // An empty list would be shown as a swim.
        if (hits.Count == 0) yield break;
        yield return Wait.For(Strike(bc, hits));
        // Only after Strike, because Show still needs the buff to tell the leap from a bite.
        user.RemoveBuff(BuffID.UnderTheGround);
        yield return Wait.For(ApplyAll(hits, 0));
    }

    IEnumerable<Wait> ShowLeap(Battler user, List<DamageInput> hits)
    {
        yield return FlashUp(user);
        user.PlaySE(atkAC);
        yield return Say(user.GetMsgAtkWithText("一跃而起，砸了过来"));
        user.UpdateSpriteForIndex(0);
        yield return Wait.Seconds(0.3f);
        hits[0].defer.PlaySE(defAC);
        // These start without being waited for; the first target's knock below is, so the whole
        // party jolts together.
        foreach (var hit in hits.Skip(1)) hit.defer.OffsetAnim(null, new(0.3f, 0, 0));
        yield return Knock(hits[0].defer);
    }
}

/// <summary>The water ghost (水鬼) hides behind its frogmen (蛙人).</summary>
public sealed class Action_shuigui : EnemyMove
{
    const int MostGuards = 5;

    public string actionText = "通知了同伴";

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        int guards = Battle.GroupEnemies.Count(unit => unit.Entity.Name == "Waren" && unit.enemyHp > 0);
        // No guards: it summons. Five: it hides. One to four: 0 hides, 1 summons, 2 dives, as the
        // upper bound of Range is left out.
        int move = guards switch { 0 => 1, MostGuards => 0, _ => Dice.Range(0, 3) };
        return move switch { 0 => Hide(user), 1 => Summon(user), _ => Dive(user) };
    }

    IEnumerable<Wait> Summon(Battler user)
    {
        yield return Say(user.GetMsgAtkWithText(actionText));
        yield return Wait.For(Call());
    }
    static IEnumerable<Wait> Dive(Battler user)
    {
        yield return Say(user.GetMsgAtkWithText("潜了潜水"));
        yield return Wait.For(Heal(user, 100, "生命恢复满了！", "恢复了部分生命！"));
    }
    /// <summary>Each living guard protects it anyway.</summary>
    static IEnumerable<Wait> Hide(Battler user)
    {
        yield return Say(user.GetMsgAtkWithText("命令蛙人掩护自己"));
        yield return Add(user.GetBattlerName() + "更难被打中了！");
    }
}

/// <summary>The drinking brawler (骂大夫) grows stronger with every bottle, until it is too much.</summary>
public sealed class Action_madaifu : EnemyMove
{
    const int TooMuch = 6;

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        if (user.GetBuffNum(BuffID.madaifuxutuo) is { } collapse)
        {
            // Read before ReduceBuff changes it. The turn that uses up the last one is still lost.
            bool isLast = collapse.turnLeft == 1;
            user.ReduceBuff(BuffID.madaifuxutuo, 1);
            yield return Add(user.GetMsgAtkWithText(isLast ? "恢复了！当心！" : "虚脱中！提不上劲！"));
        }
        else
        {
            yield return Say(user.GetMsgAtkWithText("磕了一瓶"));
            yield return Add(Dice.Next() < 0.5f ? Refresh(user) : Grow(user));
        }
        yield return Wait.Seconds(0.3f);
    }

    static string Refresh(Battler user)
    {
        int before = user.enemyHp, max = user.GetEnemyHpMax();
        // With a maximum of 1000, 600 counts as full and also brings strength; 500 lands exactly
        // on 1000 and does not.
        bool isFull = before + 500 > max;
        user.enemyHp = Math.Min(before + 500, max);
        // The limit is not checked here, only in Grow, so the next bottle can find the intensity
        // already at TooMuch; hence the >= there.
        if (isFull) user.AddBuffWithIntensity(BuffID.madaifu, 1, 1);
        TeamBattleClient.BroadcastHeal(user, user.enemyHp, user.enemyHp - before);
        return isFull ? "肌肉强劲了！" : "精神抖擞了！";
    }

    static string Grow(Battler user)
    {
        // A null result, too, ends here without a collapse.
        if (user.AddBuffWithIntensity(BuffID.madaifu, 1, 1) is not { intensity: >= TooMuch }) return "肌肉强劲了！";
        user.RemoveBuff(BuffID.madaifu);
        user.AddBuff(BuffID.madaifuxutuo, 3);
        return "虚脱了！提不上劲了！";
    }
}
