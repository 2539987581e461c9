/*
 * Checks the course of a round: who acts first, how commands end, whom attacks reach and how
 * likely an escape is. Most rules are asked directly of the battle or its helpers with units
 * placed by hand; one test runs a queued round with Noting as the enemies' action, and the last
 * one plays a whole fight twice. Rules that involve chance are repeated often or seeded.
 */
using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Tests;

public class RoundTests
{
    sealed class Noting : Component, I_Action
    {
        /// <summary>
        /// Static, because the battle works with the templates it is given and the test has no
        /// other hold on what ran. A test that reads it has to empty it first.
        /// </summary>
        public static List<string> Done = [];
        public string what = "";
        public bool fails, callsTwice;

        /// <summary>
        /// With callsTwice and fails together the command reports its end and then throws, so the
        /// queue hears of two endings for one command.
        /// </summary>
        public void Excute(BattleCommand bc, Action onActionFinish)
        {
            Done.Add(what);
            if (callsTwice) onActionFinish();
            if (fails) throw new InvalidOperationException("broken on purpose");
            onActionFinish();
        }
    }

    static Entity Move(string what, bool fails = false, bool callsTwice = false)
    {
        var template = new Entity(what);
        var action = template.Add<Noting>();
        (action.what, action.fails, action.callsTwice) = (what, fails, callsTwice);
        return template;
    }

    [Fact]
    public void The_fastest_acts_first_and_equal_ones_draw_lots()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var (a, b, enemy) = (BattleStage.Member("a"), BattleStage.Member("b"), BattleStage.Enemy("e"));
        (a.speed, b.speed, enemy.speed) = (30, 30, 31);
        // a stands in the queue twice to show that lots are drawn for units, not for entries: its
        // two turns stay side by side, before or after b's.
        List<(Battler unit, List<BattleCommand?> commands)> queue = [(a, []), (b, []), (a, []), (enemy, [])];
        var firsts = new HashSet<Battler>();
        for (int i = 0; i < 50; i++)
        {
            var order = BattleInitiative.Order(queue, false, true).ConvertAll(entry => entry.unit);
            Assert.Equal(enemy, order[0]);
            Assert.Equal(1, Math.Abs(order.IndexOf(a) - order.LastIndexOf(a)));
            // The enemy with speed 31 holds place 0, so place 1 shows who won the draw. Over 50
            // rounds both must have won at least once.
            firsts.Add(order[1]);
        }
        Assert.Equal(2, firsts.Count);
        // With both flags turned round, the queue keeps its order and speed does not count.
        Assert.Equal([a, b, a, enemy], BattleInitiative.Order(queue, true, false).ConvertAll(entry => entry.unit));
    }

    [Fact]
    public void Each_command_ends_once_whatever_happens_in_it()
    {
        using var game = TestGame.World(errorsExpected: true);
        Noting.Done = [];
        var battle = BattleStage.Open();
        (BattleStage.Member("main1").actorConfig, battle.turnNum) = (DataUtil.actorConfigDic["main1"], 1);
        var enemy = BattleStage.Enemy("ant");
        // Three commands in one round, hence three bites. An ending counted twice would skip one,
        // and a lost one would keep the turn from reaching 2.
        enemy.enemyConfig!.commandTimers = 3;
        enemy.enemyConfig.enemyActionObj = [Move("bites", fails: true, callsTwice: true)];
        var sleeper = BattleStage.Enemy("bear");
        sleeper.enemyConfig!.enemyActionObj = [Move("snores")];
        // The sleeper's command must end as well, but without its action: "snores" may not appear
        // in the list.
        sleeper.AddBuffWithIntensity(BuffID.sleep, 3, 1);

        battle.ExecuteQueuedCommands();
        TestGame.Until(() => battle.turnNum == 2, frames: 2000);
        Assert.Equal(["bites", "bites", "bites"], Noting.Done);
    }

    /// <summary>
    /// Each waiting enemy takes 0.1 off the rate: 1 - 3 * 0.1 = 0.7. The surprised one, who has
    /// beituxi, is in the queue in both rows and costs nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 1f)]
    [InlineData(3, 0.7f)]
    public void Enemies_that_have_not_acted_hinder_an_escape(int waiting, float expected)
    {
        using var game = TestGame.Bare();
        var battle = BattleStage.Open();
        battle.commandingBattlers.Add((BattleStage.Member("main1"), []));
        for (int i = 0; i < waiting; i++) battle.commandingBattlers.Add((BattleStage.Enemy("e" + i), []));
        var surprised = BattleStage.Enemy("surprised");
        surprised.AddBuff(BuffID.beituxi, 1);
        battle.commandingBattlers.Add((surprised, []));
        Assert.Equal(expected, battle.GetRunawayRate(), 3);
    }

    [Fact]
    public void Cover_draws_the_attacks()
    {
        using var game = TestGame.Bare();
        var battle = BattleStage.Open();
        var (a, b, enemy) = (BattleStage.Member("a"), BattleStage.Member("b"), BattleStage.Enemy("e"));
        Assert.Equal([a, b], battle.GetTargetListByRange(enemy, AttackRange.SingleEnemy));
        a.AddBuff(BuffID.yanhu, 1);
        // yanhu works by chance: it draws most of 300 attacks, but the upper bound of 295 demands
        // that some get past it. storyYanhu below goes before it and leaves one target, while an
        // attack on all ignores both.
        int covered = Enumerable.Range(0, 300).Count(_ => battle.GetTargetListByRange(enemy, AttackRange.CircleEnemy).Count == 1);
        Assert.InRange(covered, 240, 295);
        b.AddBuff(BuffID.storyYanhu, 1);
        Assert.Equal([b], battle.GetTargetListByRange(enemy, AttackRange.SingleEnemy));
        Assert.Equal([a, b], battle.GetTargetListByRange(enemy, AttackRange.AllEnemy));
    }

    /// <summary>
    /// The dead drop out and a target named twice is shot at once. If nobody named is alive, one
    /// living unit of the dead one's side takes the place, even when no team is given; main1 is
    /// there as the wrong choice.
    /// </summary>
    [Fact]
    public void Shots_go_on_to_whoever_lives()
    {
        using var game = TestGame.Bare();
        var battle = BattleStage.Open();
        var (dead, alive, other) = (BattleStage.Enemy("a", hp: 0), BattleStage.Enemy("b"), BattleStage.Enemy("c"));
        BattleStage.Member("main1");
        Assert.Equal([alive], BaseAtkAction.LiveShotTargets([dead, alive, alive], battle.battlers, BattlerTeam.Enemy));
        var next = Assert.Single(BaseAtkAction.LiveShotTargets([dead], battle.battlers, null));
        Assert.Contains(next, new[] { alive, other });
        alive.enemyHp = other.enemyHp = 0;
        Assert.Empty(BaseAtkAction.LiveShotTargets([alive], battle.battlers, BattlerTeam.Enemy));
    }

    /// <summary>The last number too: a battle that is played again must not differ.</summary>
    [Fact]
    public void The_same_seed_gives_the_same_battle()
    {
        string Run()
        {
            using var game = TestGame.Rich();
            // Two sources of chance need a seed: the game's dice and the random choices of the
            // Fighter.
            Dice.Seed(7);
            new Fighter(new Random(7)).Fight(PrefabUtil.GetEnemyGroupObj("EG_00012")!);
            var save = SaveManager.GetSavePlayer()!;
            return string.Join(' ', save.actors.Select(actor => $"{actor.hp} {actor.exp}").Append(save.gold.ToString()).Append(Dice.State));
        }
        Assert.Equal(Run(), Run());
    }
}
