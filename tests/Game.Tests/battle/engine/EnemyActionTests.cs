namespace Vantor.Tests;

public class EnemyActionTests
{
    [Fact]
    public void The_clam_numbs_one_at_a_time_and_never_who_is_alone()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = BattleStage.Open();
        var (clam, one) = (BattleStage.Enemy("clam"), BattleStage.Member("one"));
        clam.enemyConfig!.atk = 1;
        var spit = clam.Entity.Add<Action_麻汁>();
        void Spit()
        {
            for (int times = 0; times < 10; times++)
            {
                bool done = false;
                spit.Excute(BattleCommand.NewForEnmeyAction(clam, spit.Entity), () => done = true);
                TestGame.Until(() => done);
            }
        }
        Spit();
        Assert.False(one.actorStat!.paralyzed);
        var other = BattleStage.Member("other");
        Spit();
        Assert.Single([one, other], unit => unit.actorStat!.paralyzed);
        Assert.True(one.GetHp() > 0 && other.GetHp() > 0);

        // Alone he would wait for ever for somebody to give him 醉药.
        var (numb, helper) = one.actorStat!.paralyzed ? (one, other) : (other, one);
        helper.actorStat!.hp = 0;
        clam.StartRoutine(battle.WakeLastOne());
        TestGame.Until(() => !numb.actorStat!.paralyzed);

        // One who fell while he was numb, and was brought back to life, may stand beside another one.
        helper.actorStat!.hp = 10;
        numb.actorStat!.paralyzed = helper.actorStat!.paralyzed = true;
        clam.StartRoutine(battle.WakeLastOne());
        TestGame.Until(() => !numb.actorStat!.paralyzed || !helper.actorStat!.paralyzed);
    }
}
