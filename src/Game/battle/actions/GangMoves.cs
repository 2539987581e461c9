namespace Vantor;

/// <summary>A gang with one gun: whoever holds it shoots, the others have sticks. When he falls, the next one needs a turn to pick it up.</summary>
public sealed class Action_一把枪 : Action_EnemyGun
{
    public float damageRate = 1;

    static Battler? Holder => Battle.GroupEnemies.FirstOrDefault(unit => unit.enemyHp > 0 && unit.GetBuffNum(BuffID.sharedGun) != null);

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user) => Holder == null ? PickUp(bc, user) : Attack(bc, user);

    IEnumerable<Wait> PickUp(BattleCommand bc, Battler user)
    {
        yield return Wait.For(Strike(bc));
        user.AddBuff(BuffID.sharedGun, 1);
    }

    IEnumerable<Wait> Attack(BattleCommand bc, Battler user)
    {
        if (Holder == user) bc.atkFix = (int)(damageRate * user.GetEnemyAtk());
        return base.Act(bc, user);
    }

    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits) =>
        Holder == null ? ShowPickUp(user) : Holder == user ? base.Show(user, hits) : Bite(user, hits);

    static IEnumerable<Wait> ShowPickUp(Battler user) { yield return Say(user.GetMsgAtkWithText("抢到了唯一的那把枪")); }

    protected override string Announcement(Battler user) => user.GetMsgAtkWithText(Holder == user ? "开枪" : "抡起棍子");
}

/// <summary>A second mouth that licks the wounds of the first one's owner. Fire keeps it shut.</summary>
public sealed class Action_第二张嘴 : EnemyMove
{
    public int amount;

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        yield return Say(Announcement(user));
        if (user.GetBuffNum(BuffID.ranshao) != null) yield return Add("身上着着火，舌头缩了回去！");
        else yield return Wait.For(Heal(user, amount, "伤口全长好了！", "伤口长好了一些！它怕烫！"));
        yield return Wait.Seconds(0.3f);
    }

    protected override string Announcement(Battler user) => user.GetMsgAtkWithText("用尾巴上的嘴舔伤口");
}
