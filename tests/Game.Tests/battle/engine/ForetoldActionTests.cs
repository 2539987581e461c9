/*
 * Plays enemy actions that take two turns, where the first Excute only announces and the next one
 * strikes. What was announced is kept between the calls in buffs on the target or the enemy, so
 * the order of the calls decides what each one does. Act runs one such call to its end, and the
 * dice are seeded where a strike has to land in every run.
 */
namespace Vantor.Tests;

/// <summary>Attacks that are told a round before they come, and what the party can do about them.</summary>
public class ForetoldActionTests
{
    [Fact]
    public void The_hook_hits_who_was_told_or_who_covers_him()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        BattleStage.Open();
        var (varu, one, other) = (BattleStage.Enemy("瓦鲁"), BattleStage.Member("one", 100), BattleStage.Member("other", 100));
        varu.enemyConfig!.atk = 20;
        var hook = varu.Entity.Add<Action_AimedBlow>();

        Act(hook, varu);
        Assert.Equal((100, 100), (one.GetHp(), other.GetHp()));
        var meant = Assert.Single([one, other], unit => unit.GetBuffNum(BuffID.foretold) != null);
        Assert.Contains(meant.GetBattlerName(), BattleMsgPanel.LastMsg);
        var safe = meant == one ? other : one;
        Dice.Seed(1);
        Act(hook, varu);
        Assert.Equal((true, 100), (meant.GetHp() < 100, safe.GetHp()));
        // The strike takes the mark away, which is why the next Act announces again and may choose
        // the other member.
        Assert.Null(meant.GetBuffNum(BuffID.foretold));

        one.actorStat!.hp = other.actorStat!.hp = 100;
        Act(hook, varu);
        (meant, safe) = one.GetBuffNum(BuffID.foretold) != null ? (one, other) : (other, one);
        // The cover comes after the announcement: the mark stays on meant, yet the blow goes to
        // safe.
        safe.AddBuff(BuffID.storyYanhu, 1);
        Act(hook, varu);
        Assert.Equal((100, true), (meant.GetHp(), safe.GetHp() < 100));
    }

    [Fact]
    public void Of_a_herd_one_aims_at_a_time_and_who_falls_strikes_nobody()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = BattleStage.Open();
        var (first, second, target) = (BattleStage.Enemy("first"), BattleStage.Enemy("second"), BattleStage.Member("target"));
        Act(first.Entity.Add<Action_AimedBlow>(), first);
        // An enemy whose own mark is out may still act on it, while the rest of the herd has to
        // wait.
        Assert.Equal((true, false), (ForetoldAction.MayOpen(first), ForetoldAction.MayOpen(second)));

        first.enemyHp = 0;
        bool done = false;
        // Setting the hp to 0 is not enough to free the target; the mark is checked only after the
        // death has been played out.
        battle.DeadAnimOnly([first], () => done = true);
        TestGame.Until(() => done);
        Assert.Null(target.GetBuffNum(BuffID.foretold));
        Assert.True(ForetoldAction.MayOpen(second));
    }

    [Fact]
    public void The_watchman_lets_pass_who_stands_still()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        BattleStage.Open();
        var (watchman, still, moving) = (BattleStage.Enemy("保安"), BattleStage.Member("still"), BattleStage.Member("moving"));
        watchman.enemyConfig!.atk = 20;
        var check = watchman.Entity.Add<Action_查证>();
        Dice.Seed(1);

        Act(check, watchman);
        still.AddBuff(BuffID.fangyu, 1);
        Act(check, watchman);
        Assert.Equal((100, true), (still.GetHp(), moving.GetHp() < 100));
        Assert.Null(watchman.GetBuffNum(BuffID.beituxi));

        // A new check begins here. The still one keeps the buff from the first check, so only the
        // moving one needs it, and a check that catches nobody leaves beituxi on the watchman
        // himself.
        Act(check, watchman);
        moving.AddBuff(BuffID.fangyu, 1);
        int before = moving.GetHp();
        Act(check, watchman);
        Assert.Equal((100, before), (still.GetHp(), moving.GetHp()));
        Assert.NotNull(watchman.GetBuffNum(BuffID.beituxi));
    }

    [Fact]
    public void A_gang_with_one_gun_loses_a_turn_with_whoever_held_it()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = BattleStage.Open();
        var (first, second, target) = (BattleStage.Enemy("first"), BattleStage.Enemy("second"), BattleStage.Member("target"));
        first.enemyConfig!.atk = second.enemyConfig!.atk = 20;
        // Both enemies use this one instance, as the gun is shared between them.
        var gun = new Entity("gun").Add<Action_一把枪>();
        Dice.Seed(1);

        Act(gun, first);
        Assert.Equal(100, target.GetHp());
        Act(gun, second);
        Assert.Contains("棍子", BattleMsgPanel.instance.msgList[0]);
        first.enemyHp = 0;
        // Read after the second enemy's blow with the stick, which may have cost hp. Taking over
        // the gun then uses up his turn without harm to the target.
        int before = target.GetHp();
        Act(gun, second);
        Assert.Equal((before, true), (target.GetHp(), second.GetBuffNum(BuffID.sharedGun) != null));
    }

    /// <summary>
    /// The action ends through its callback, perhaps many frames later, so the frames have to run
    /// until it comes.
    /// </summary>
    static void Act(EnemyAction action, Battler user)
    {
        bool done = false;
        action.Excute(new() { user = user }, () => done = true);
        TestGame.Until(() => done);
    }
}
