/*
 * Runs two skills that pass through the throw inherited from Action_Huixuanbiao, and a shout that
 * hands out a buff without any attack. WrenchAction.Excute puts a wrench into the command, spends
 * a use and calls Prepare before it hands over to the base attack; the HandleDamage overrides then
 * settle what the throw does. The shout is a routine of its own and takes its targets straight
 * from the command.
 */
namespace Vantor;

/// <summary>Skills that throw the mechanic's wrench (扳手).</summary>
public abstract class WrenchAction : Action_Huixuanbiao
{
    const string Wrench = "ea_0009";

    /// <summary>Of the skill, at its level.</summary>
    protected int[] Numbers => DataUtil.GetSkillConfigNumArr(bc.skillInstance!);

    public override void Excute(BattleCommand bc, Action onActionFinish)
    {
        // Set before Prepare, because Numbers and the Prepare override read this field and not the
        // parameter.
        this.bc = bc;
        bc.itemInstance = new(Wrench, 1, false, 0, 0);
        // A skill with no uses above zero is not charged, yet the throw still goes on.
        if (bc.skillInstance!.useTimesLeft > 0) BattleManager.UseUp(bc.user, bc.skillInstance);
        Prepare();
        base.Excute(bc, onActionFinish);
    }
    protected virtual void Prepare() { }
}

/// <summary>A frenzy (扳手乱舞) that tears machines apart.</summary>
public sealed class Action_Banshouluanwu : WrenchAction
{
    protected override void Prepare()
    {
        // The first number scales strength into atkFix: strength 40 and factor 3 give 120. With
        // fewer than two numbers neither atkFix nor the buff is set, and the throw goes on without
        // them.
        if (Numbers is not [var factor, var turns, ..]) return;
        bc.atkFix = bc.user.GetHumanStrength() * factor;
        bc.user.AddBuffWithIntensity(BuffID.bashouluanwu, turns, turns);
    }

    protected override IEnumerable<Wait> HandleDamage()
    {
        yield return Wait.For(base.HandleDamage());
        // Waits for the base damage to end, so the buff from Prepare is still there while the hits
        // are settled.
        User.RemoveBuff(BuffID.bashouluanwu);
    }
}

/// <summary>Loosens the screws (拧松) of a machine. Nobody is harmed.</summary>
public sealed class Action_Ningsong : WrenchAction
{
    protected override bool DealsDamage => false;

    protected override IEnumerable<Wait> HandleDamage()
    {
        PutAway();
        // An empty list gives a null target, which Loosen answers with its first refusal.
        var target = templist.LastOrDefault().target;
        yield return BattleMsgPanel.Line(Loosen(target));
    }

    string Loosen(Battler? target)
    {
        if (target == null || target.GetHp() <= 0 || target.GetBuffNum(BuffID.ningsong) != null || !BattleCombatText.Mechanical(target)) return "没有螺丝可以拧松！";
        // A percent of 30 succeeds on a roll below 0.3. Missing numbers end in the same text as a
        // failed roll.
        if (Numbers is not [var percent, var strength, ..] || Dice.Next() >= percent / 100f) return "差点就拧到螺丝了！";
        target.AddBuffWithIntensity(BuffID.ningsong, 1, strength);
        return target.GetBattlerName() + "的防御下降了！";
    }
}

/// <summary>A battle cry (大吼) that rouses whoever hears it.</summary>
public sealed class Action_Dahou : Component, I_Action
{
    public void Excute(BattleCommand bc, Action onActionFinish) => BattleManager.instance.StartRoutine(Shout(bc), onEnd: onActionFinish);

    static IEnumerable<Wait> Shout(BattleCommand bc)
    {
        if (bc.skillInstance is { useTimesLeft: > 0 } skill) BattleManager.UseUp(bc.user, skill);
        yield return BattleMsgPanel.Line(bc.user.GetMsgAtkWithText(" 大叫了一声"), clear: true);
        yield return BattleMsgPanel.Line("大家都变得激昂起来了！");
        // Whoever has the buff already is skipped, so a second shout does not strengthen it.
        // Without a skill the strength is 1.
        foreach (var unit in bc.targets ?? [])
            if (unit.GetBuffNum(BuffID.jiang) == null) unit.AddBuffWithIntensity(BuffID.jiang, 1, bc.skillInstance?.skillLevel ?? 1);
    }
}
